/*
 * The quantity, bags, rate and rate unit boxes of a sale, bound to a form that the caller owns.
 * The lot supplies the unit, the quantity left and the checks; without one the boxes still work,
 * but with general labels and no lot checks. Typing a quantity can also fill in the bags.
 */
import { rs } from '#/billing/moneySymbol'
import { TextBox } from '#/desks/kit/TextBox'
import type { DeskForm } from '#/desks/kit/useDeskForm'
import { rateUnitsFor, rateUnitWord } from '#/desks/mandi/rules/rateUnits'
import {
  areBagsReckoned,
  bagsByWeight,
  quantityProblem,
  rateUnitOf,
  SALE,
  type SoldFrom,
} from '#/desks/mandi/rules/saleEntry'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { FormLabel } from '#/ui/form/FormLabel'

interface SaleFieldsProps {
  form: DeskForm<typeof SALE>
  /** Null while none is chosen. */
  lot: SoldFrom | null
}

/**
 * Stands in while no lot is chosen, so that the rate chips have a unit to be built from.
 */
const USUAL_UNIT = { unit: 'KGS' }

/** How much, and at which rate: the same wherever a lot is sold. */
export function SaleFields({ form, lot }: SaleFieldsProps) {
  const quantity = form.of('quantity')
  const rateUnit = form.of('rateUnit')
  const { unit } = lot ?? USUAL_UNIT
  const type = (text: string) => {
    // What the old quantity would reckon to, for comparison with the bags box. If it gave 4 and
    // the box holds 4, a new quantity that gives 5 changes the box to 5; if somebody typed 6, the
    // 6 stays.
    const before = lot && bagsByWeight(lot, form.values.quantity)
    quantity.onChange(text)
    // Bags that somebody has counted stay.
    if (lot && form.values.bags === before) {
      // Reads the fresh text directly, as form.values in this call still holds the quantity from
      // before the keystroke.
      form.put({ bags: bagsByWeight(lot, SALE.quantity.read(text)) })
    }
  }
  // The field's own problem comes first, and the check against the lot is shown when there is
  // none.
  return (
    <>
      <TextBox
        {...quantity}
        onChange={type}
        label={lot ? trf('Quantity ({0})', unit) : quantity.label}
        problem={quantity.problem ?? ((lot && quantityProblem(lot, form.values)) || undefined)}
        hint={lot ? trf('{0} {1} left of this lot', lot.leftQty, unit) : undefined}
      />
      <TextBox
        {...form.of('bags')}
        hint={
          lot && areBagsReckoned(lot, form.values)
            ? tr('Reckoned by weight. Type how many bags go with it.')
            : undefined
        }
      />
      <TextBox
        {...form.of('ratePaise')}
        label={trf('Rate ({0})', rs())}
        example={tr('e.g. 2450')}
      />
      <FormLabel>{rateUnit.label}</FormLabel>
      <Chips
        options={rateUnitsFor(unit).map((one) => [one, rateUnitWord(one, unit, tr)] as const)}
        value={rateUnitOf({ unit }, form.values)}
        onChange={rateUnit.onChange}
      />
    </>
  )
}
