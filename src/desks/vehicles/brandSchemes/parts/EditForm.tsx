/*
 * Edits what has come of one scheme: the money received, the notes and the status. The form and
 * the status buttons both go through updateBrandScheme, while deleting has its own call. Which
 * buttons appear follows from the scheme as loaded, not from what is typed in the boxes.
 */
import { paiseToInput } from '#/billing/units'
import {
  type BrandScheme,
  deleteBrandScheme,
  updateBrandScheme,
} from '#/documents/purchases/suppliers/client'
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Body } from '#/ui/page/Body'
import { RECEIVED } from '../rules/boxes'

/**
 * An OPEN scheme can be marked claimed or lapsed, a CLAIMED one only lapsed, and the other
 * statuses get neither button. Delete is offered only while receivedPaise is 0.
 */
export function EditForm({ scheme }: { scheme: BrandScheme }) {
  const { id, updatedAt, status, receivedPaise, notes } = scheme
  const sends = `PATCH /brand-schemes/${id}` as const
  const doing = tr('add schemes')
  // The received box starts out as null when nothing has come in, instead of showing a zero.
  const form = useDeskForm({
    sends,
    fields: RECEIVED,
    start: { receivedRs: receivedPaise > 0 ? paiseToInput(receivedPaise) : null, notes },
    began: updatedAt,
    doing,
    send: (changes, keyed) => updateBrandScheme(id, changes, keyed),
  })
  // The target status serves as the record, so the two buttons stay distinct although they share
  // one sends text.
  const mark = (to: 'CLAIMED' | 'LAPSED', label: string) => (
    <DeedButton
      label={label}
      sends={sends}
      record={to}
      doing={doing}
      send={(keyed) => updateBrandScheme(id, { status: to }, keyed)}
    />
  )
  return (
    <>
      <Boxes of={form} names={['receivedRs']} />
      <Body dim>
        {tr(
          'This keeps track of the promise. The money itself belongs in your income or bank entries.',
        )}
      </Body>
      <Boxes of={form} names={['notes']} />
      <FormFoot form={form}>{status === 'OPEN' && mark('CLAIMED', tr('Mark claimed'))}</FormFoot>
      <BtnRow>
        {(status === 'OPEN' || status === 'CLAIMED') && mark('LAPSED', tr('Mark lapsed'))}
        {receivedPaise === 0 && (
          <DeedButton
            kind="danger"
            label={tr('Delete')}
            asks={`${scheme.brandName} · ${scheme.title}`}
            sends={`DELETE /brand-schemes/${id}`}
            doing={doing}
            send={(keyed) => deleteBrandScheme(id, keyed)}
          />
        )}
      </BtnRow>
    </>
  )
}
