/*
 * The same rate correction built on the desk form: RATE describes the fields, useDeskForm keeps
 * the values and does the sending, and the boxes are bound through form.of. The unit chips are
 * drawn by hand because their choices depend on the unit of the sale.
 */
import { rs } from '#/billing/moneySymbol'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { aboveZero, choice, money, needed, words } from '#/desks/kit/rules/fields'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { updateMandiSaleRate } from '#/desks/mandi/client'
import { type RateUnit, rateUnitsFor, rateUnitWord } from '#/desks/mandi/rules/rateUnits'
import type { MandiSale } from '#/desks/mandi/types/sales'
import { tr, trf, trk } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { FormLabel } from '#/ui/form/FormLabel'

/**
 * The rate is required and must be above zero. The unit field gets an empty list of options here;
 * those on offer come from rateUnitsFor when the form is drawn. The rate label still holds its
 * {0}, which is why the render passes a label with the currency sign filled in.
 */
const RATE = {
  ratePaise: needed(aboveZero(money(trk('New rate ({0})')))),
  rateUnit: choice<RateUnit>(trk('The rate is'), [], 'LOT'),
  reason: words(trk('Why? (optional)'), 300),
}

/** Puts right what was written down wrongly at the auction. */
export function RateForm({ sale }: { sale: MandiSale }) {
  const form = useDeskForm({
    sends: `PATCH /mandi/sales/${sale.id}/rate`,
    fields: RATE,
    // As it was called: 352 for 20 kg, put right for one, would make the sale twenty times as dear.
    start: { rateUnit: sale.rateUnit },
    doing: tr('change this rate'),
    // Both belong together, whichever of them was changed.
    send: (_, keyed, { ratePaise, rateUnit, reason }) =>
      updateMandiSaleRate(
        sale.id,
        {
          ratePaise: ratePaise ?? 0,
          ...(rateUnit !== 'LOT' && { rateUnit }),
          ...(reason && { reason }),
        },
        keyed,
      ),
  })
  // This is the form field for the rate's unit, with label, value and onChange; sale.unit below is
  // the unit in which the lot was sold.
  const unit = form.of('rateUnit')
  return (
    <>
      <TextBox {...form.of('ratePaise')} label={trf('New rate ({0})', rs())} />
      <FormLabel>{unit.label}</FormLabel>
      <Chips
        options={rateUnitsFor(sale.unit).map(
          (one) => [one, rateUnitWord(one, sale.unit, tr)] as const,
        )}
        value={unit.value}
        onChange={unit.onChange}
      />
      <Boxes of={form} names={['reason']} />
      <FormFoot form={form} label={tr('Save the rate')} />
    </>
  )
}
