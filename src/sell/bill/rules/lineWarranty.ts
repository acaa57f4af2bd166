import type { TradeFieldDef, TradeValues } from '#/trade/rules/tradeField'
import { warrantyEndsOn, warrantyMonthsOf } from '#/trade/rules/warranty'
import { type FieldValues, withField } from '#/trade/rules/withField'
import { isGiven } from './given'
import type { LineItem } from './lineDefaults'

/** Marks a date that somebody typed: the bill's day does not move it any more. */
export function typedWarranty(before: FieldValues, after: FieldValues): TradeValues | null {
  if (!after) return null
  return after['warrantyTill'] === before?.['warrantyTill']
    ? after
    : { ...after, warrantyAuto: false }
}

/** Back to the date that follows from the bill's day. */
export const resetWarranty = (line: FieldValues): TradeValues | null =>
  withField(withField(line, 'warrantyTill', undefined), 'warrantyAuto', undefined)

/** A warranty runs from the bill's own day, and not from that on which it was put aside. */
export function warrantyFrom<Row extends { readonly tradeFields: TradeValues | null }>(
  row: Row,
  day: string,
): Row {
  const { warrantyAuto, warrantyMonths } = row.tradeFields ?? {}
  const warrantyTill = warrantyAuto === true ? warrantyEndsOn(day, Number(warrantyMonths)) : null
  return warrantyTill ? { ...row, tradeFields: { ...row.tradeFields, warrantyTill } } : row
}

export function warrantyBeforeBill(line: FieldValues, billDay: string): boolean {
  const till = line?.['warrantyTill']
  return typeof till === 'string' && till !== '' && till < billDay
}

/** Most of what a shop sells has no warranty, and its lines need no box for one. */
export function lineBoxesFor(
  fields: readonly TradeFieldDef[],
  item: LineItem | null | undefined,
  line: FieldValues,
  hideWarranty = true,
): readonly TradeFieldDef[] {
  const isWanted = !hideWarranty || warrantyMonthsOf(item) || isGiven(line?.['warrantyTill'])
  return isWanted ? fields : fields.filter(({ key }) => key !== 'warrantyTill')
}
