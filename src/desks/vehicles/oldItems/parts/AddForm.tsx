/*
 * Records an old item bought over the counter. The chosen kind decides which boxes appear: a
 * description and an identifier for an ITEM, purity and weights for a metal. The boxes come from
 * BOUGHT, and useDeskForm passes what was typed to createOldItem.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { scanValue } from '#/trade/rules/fieldScan'
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { createOldItem } from '../client'
import { BOUGHT } from '../rules/boxes'
import { OLD_METALS } from '../rules/kinds'

/** Buys something old from whoever brings it. */
export function AddForm({ metalOnly }: { metalOnly: boolean }) {
  // The first kind must be one that Choices offers: with metalOnly the list holds metals alone, so
  // the form starts on GOLD and not on ITEM. The 22K start is seen only once a metal is chosen.
  const form = useDeskForm({
    sends: 'POST /old-items',
    record: 'new',
    fields: BOUGHT,
    start: { purity: '22K', kind: metalOnly ? 'GOLD' : 'ITEM' },
    doing: tr('buy old items'),
    send: createOldItem,
    // Told from the server's reply, since the voucher number does not exist before the item is
    // saved.
    tell: ({ voucherNumber, valuePaise }) => `${voucherNumber}, ${formatPaise(valuePaise)}`,
  })
  // The scanner's limit of 40 characters is the same as the identifier's limit in BOUGHT, so
  // change the two together.
  return (
    <>
      <Choices {...form.of('kind')} {...(metalOnly && { only: OLD_METALS })} />
      {form.values.kind === 'ITEM' ? (
        <>
          <Boxes of={form} names={['description']} />
          <TextBox {...form.of('identifier')} scan={(code) => scanValue(code, { max: 40 })} />
        </>
      ) : (
        <Boxes of={form} names={['purity', 'weightG', 'deductionPct', 'testPurityPct']} />
      )}
      <Boxes of={form} names={['valueRs', 'paidBy', 'partyName']} />
      <FormFoot form={form} />
    </>
  )
}
