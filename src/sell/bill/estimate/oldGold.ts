import { type BillOptions, decodeOptions } from '#/billing/billOptions'
import type { RateBoard } from '#/trade/rules/jewels/jewelLine'
import { oldGoldEstimate } from '#/trade/rules/jewels/oldGoldEstimate'
import type { BillDraft } from '../draft/BillDraft'
import { sameValues } from '#/billing/sameValues'

type Fields = BillOptions['tradeFields']
type Priced = Pick<BillDraft, 'bill' | 'options'>

/** What its value depends on, besides the day's rates. */
const typedIn = (fields: Fields) =>
  ['oldMetal', 'oldPurity', 'oldWt', 'oldDeduct'].map((key) => fields?.[key])

export const hasOldGold = (fields: Fields): boolean => Boolean(fields?.['oldWt'])

/** A bill that is changed a day later still gives for old gold what its customer was told. */
export const isOldGoldStored = ({ bill, options }: Priced): boolean =>
  bill !== null &&
  sameValues(typedIn(decodeOptions(bill.billOptions).tradeFields), typedIn(options.tradeFields))

/**
 * What was typed at the head of the bill, with what its customer gets for old gold. By that the gold is taken
 * into the register, and pays the bill: without it the gold would be given for nothing.
 */
export function withOldGold(draft: Priced, board: RateBoard | null): Fields {
  const { tradeFields } = draft.options
  const { oldValuePaise: before, ...typed } = tradeFields ?? {}
  if (isOldGoldStored(draft)) return tradeFields
  const value = oldGoldEstimate(typed, board)
  if (value) return { ...typed, oldValuePaise: value.valuePaise }
  return before === undefined ? tradeFields : typed
}
