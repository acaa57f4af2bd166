import { tr, trf } from '#/i18n/tr'
import type { RateBoard } from '#/trade/rules/jewels/jewelLine'
import { oldGoldEstimate } from '#/trade/rules/jewels/oldGoldEstimate'
import { pieceClash } from '#/trade/rules/jewels/huidClash'
import { makingDiscOver } from '#/trade/rules/jewels/jewelLocks'
import { textIn } from '../rules/given'
import { huidOf, overCapWords, pieceClashWords, tagNoOf } from '../rules/jewelWords'
import type { BillDraft } from '../draft/BillDraft'
import { hasOldGold, isOldGoldStored } from '../estimate/oldGold'
import type { BillCheck } from './BillCheck'

/** Nobody could tell later what the customer got for it. */
function oldGoldProblem(draft: BillDraft, board: RateBoard | null): string | null {
  const { tradeFields } = draft.options
  if (!hasOldGold(tradeFields) || isOldGoldStored(draft)) return null
  // Whatever is wrong with the weight is told with the other fields.
  if (oldGoldEstimate({ ...tradeFields, oldWt: '1', oldDeduct: '' }, board)) return null
  if (!board) return tr('Rate board not read yet — connect once to price an ornament.')
  const purity = textIn(tradeFields?.['oldPurity'])
  if (!purity) return tr('Type the purity of the old gold, like 22K.')
  return trf(
    'No {0} {1} rate on the board. Set today’s rate on the Rate board first.',
    textIn(tradeFields?.['oldMetal']) ?? 'GOLD',
    purity,
  )
}

/** One HUID on two pieces, or more off the making charge than staff may give. */
export const jewelProblem: BillCheck = ({ draft, shop, bill }) => {
  if (!bill.modes.jewellery) return null
  const { rows } = draft
  const gold = oldGoldProblem(draft, shop.rateBoard)
  if (gold) return gold
  const capBps = shop.prefs?.jewelStaffMakingDiscMaxBps ?? null
  // Whoever sees the cost decides on the price.
  const isStaff = !shop.seesCost
  const isOver = rows.some(({ tradeFields }) =>
    makingDiscOver(capBps, tradeFields?.['makingDisc'], isStaff),
  )
  if (capBps !== null && isOver) return overCapWords(capBps)
  const clashes = pieceClash(
    rows.map((row) => ({ key: row, huid: huidOf(row), tagNo: tagNoOf(row), qty: row.qty })),
  )
  const [first] = clashes
  return first ? pieceClashWords(first[1], first[0]) : null
}
