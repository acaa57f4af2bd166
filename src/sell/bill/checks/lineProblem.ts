import { trf } from '#/i18n/tr'
import { hasGst } from '#/store/numbers/documentKind'
import { checkLines, ratesProblem } from '#/store/writes/priceDraft'
import { unpricedWords } from '../addons/line/jewelNote'
import { nameOf } from '../draft/billRow'
import type { BillCheck } from './BillCheck'

/** What the bill would be refused for when it is written, said before. */
export const lineProblem: BillCheck = ({ draft, shop, bill }) => {
  const unpriced = draft.rows.findIndex((_, i) => bill.views[i]?.pricePaise === null)
  const named = draft.rows[unpriced]
  if (named) {
    const jewel = bill.views[unpriced]?.jewel
    // An ornament's price is worked out; what is missing is its weight, or the day's rate.
    return jewel?.ok === false
      ? `${nameOf(named)}: ${unpricedWords(jewel, shop.rateBoard !== null)}`
      : trf('Type a price for {0}', `"${nameOf(named)}"`)
  }
  try {
    checkLines(bill.lines, hasGst(shop.seller, bill.day))
  } catch (error) {
    return error instanceof Error ? error.message : null
  }
  return ratesProblem(bill.lines, bill.modes.billOfSupply, bill.day)
}
