/*
 * Records a new promise from a brand. The boxes and their checks come from SCHEME, and submitting
 * hands the values to createBrandScheme; the title box is drawn apart from the two groups of Boxes
 * so that it can carry a placeholder.
 */
import { createBrandScheme } from '#/documents/purchases/suppliers/client'
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { SCHEME } from '../rules/boxes'

export function AddForm() {
  const form = useDeskForm({
    sends: 'POST /brand-schemes',
    record: 'new',
    fields: SCHEME,
    doing: tr('add schemes'),
    send: createBrandScheme,
    tell: ({ brandName, title }) => `${brandName} · ${title}`,
  })
  return (
    <>
      <Boxes of={form} names={['brandName']} />
      <TextBox {...form.of('title')} placeholder={tr('e.g. Diwali sell-out target')} />
      <Boxes of={form} names={['kind', 'fromDate', 'toDate', 'expectedRs']} />
      <FormFoot form={form} />
    </>
  )
}
