/*
 * Works out the input credit to pay back on goods that left stock unsold, and books it once a
 * month's amount is confirmed. The suggestion is computed afresh from stock at each call, while a
 * confirmed amount is kept in a record under the month's key. That record is what blocks a second
 * confirmation. Confirming writes a journal and then the record; withdrawing writes the opposite
 * journal and removes the record, after which the month can be confirmed again.
 */
import type { LossReversal } from '#/tax/compliance/client'
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { STOCK_OUT_NOT_LOSS } from '#/trade/data/reasons'
import { overrideReasonOk, overrideRedLine } from '#/billing/ruleRefusal'
import { RULE_OVERRIDES } from '#/billing/ruleOverrides'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { boughtLines } from '../books/books'
import { checkYearOpen } from '../books/closedYears'
import { writeJournal } from '../books/journals'
import type { Days } from '../books/voucher'
import { costsOf } from '../figures/costs'
import { products } from '../items/items'
import { goneUnsold } from '../stock/lostGoods'
import { creditOnGoods } from '../purchases/creditOnGoods'
import { signedQuantity } from '../stock/stock'
import { gstOn } from '../stock/stockWorth'
import { isFiled } from './filings'
import { monthsOf } from './periods'
import { type Reversal, reversals } from './reversals'
import { tellAccountant } from '../settings/rulesSetAside'

/** Goods that left without being sold or sent back carry no credit. */
function suggestion(shop: Shop, days: Days) {
  const lost = goneUnsold(shop, days).filter(({ reason }) => !STOCK_OUT_NOT_LOSS.includes(reason))
  const hasCredit = creditOnGoods(shop)
  const costOf = costsOf(shop)
  const items = new Map<string, LossReversal['items'][number] & { millis: number }>()
  let missingCostEntries = 0
  for (const { productId, reason, day, millis } of lost) {
    const costPaise = costOf(productId, day, millis)
    // An unknown cost enters the sum as 0 paise, so the count tells how many entries the
    // suggestion could not value.
    if (costPaise === null) missingCostEntries++
    const item = products(shop).get(productId)
    const { name, unit } = item
    const itcPaise = hasCredit(productId, day) ? gstOn(costPaise ?? 0, item, millis) : 0
    // Cost and credit depend on the day, so they are worked out for each entry before entries of
    // the same product and reason are merged.
    const key = `${productId} ${reason}`
    const sofar = items.get(key)
    const all = (sofar?.millis ?? 0) + millis
    items.set(key, {
      productId,
      name,
      reason,
      unit,
      millis: all,
      quantity: signedQuantity(all),
      itcPaise: (sofar?.itcPaise ?? 0) + itcPaise,
    })
  }
  const found = [...items.values()]
  return {
    items: found.toSorted((a, b) => b.itcPaise - a.itcPaise),
    suggestedPaise: found.reduce((sum, { itcPaise }) => sum + itcPaise, 0),
    missingCostEntries,
  }
}

/** The month's return takes it by its key. */
function monthOf(days: Days): string {
  // The days must match one month exactly: 2026-07-01 to 2026-07-15 is refused.
  const [month, ...others] = monthsOf(days)
  return month && others.length === 0 && month.days.from === days.from && month.days.to === days.to
    ? month.key
    : refuse(400, 'BAD_PERIOD', 'That is not a month.')
}

export function lossReversal(shop: Shop, days: Days): LossReversal {
  const month = monthOf(days)
  return {
    ...suggestion(shop, days),
    confirmed: reversals(shop).find(month),
    returnFiled: isFiled(shop, 'GSTR3B', month),
  }
}

/** Credit is paid back in the taxes in which it was lately claimed. */
function inHeads(shop: Shop, to: string, paise: number): Reversal['taxes'] {
  const claimed = { IGST: 0, other: 0 }
  // The same date a year earlier: 2026-07-31 looks back to 2025-07-31.
  const from = `${Number(to.slice(0, 4)) - 1}${to.slice(4)}`
  for (const { taxes, unclaimed } of boughtLines(shop, { from, to })) {
    if (unclaimed) continue
    claimed.IGST += taxes.IGST
    claimed.other += taxes.CGST + taxes.SGST + taxes.UTGST
  }
  const all = claimed.IGST + claimed.other
  // With no claimed IGST everything goes to the two halves. If 300 of 1,000 claimed was IGST,
  // 1,001 paise split into IGST 300, CGST 351 and SGST 350: CGST takes the odd paisa, so the heads
  // add up to the whole.
  const igst = claimed.IGST > 0 && all > 0 ? timesOver(paise, claimed.IGST, all) : 0
  const half = Math.floor((paise - igst) / 2)
  return { IGST: igst, CGST: paise - igst - half, SGST: half }
}

/** Also once the month's return is filed: what changes then goes into the next one, like a bill that came late. */
function openMonth(shop: Shop, days: Days): string {
  checkYearOpen(shop, days.to)
  return monthOf(days)
}

/**
 * The two lines cancel out. A positive amount moves credit into cost of goods, a negative one
 * moves it back.
 */
const writeInBooks = (shop: Shop, day: string, narration: string, paise: number) =>
  writeJournal(shop, {
    day,
    narration,
    lines: [
      { account: 'costOfGoods', paise },
      { account: 'inputGst', paise: -paise },
    ],
  })

/**
 * The month's last day, or today while the month is still running, so no entry is dated ahead.
 */
const dayIn = (shop: Shop, { to }: Days): string => {
  const today = indiaDay(shop.db.now())
  return to < today ? to : today
}

export function confirmReversal(
  shop: Shop,
  days: Days,
  { amountPaise, reason = null }: { amountPaise?: number; reason?: string | null },
): void {
  const month = openMonth(shop, days)
  if (reversals(shop).find(month)) {
    refuse(409, 'CONFIRMED', 'The credit of this month is paid back already.')
  }
  const { suggestedPaise } = suggestion(shop, days)
  // An amount of 0 is kept as a choice and not replaced by the suggestion; being less than
  // suggested, it needs a reason. Paying back more needs none.
  const paise = amountPaise ?? suggestedPaise
  const ruleCode = 'ITC_LOSS_REVERSAL_SKIPPED'
  if (paise < suggestedPaise && !overrideReasonOk(reason)) {
    refuse(409, 'RULE_OVERRIDE_NEEDED', 'Say why less credit is paid back than was lost.', {
      ruleCode,
      redLine: overrideRedLine(ruleCode),
    })
  }
  if (paise < suggestedPaise && reason) {
    tellAccountant(shop, RULE_OVERRIDES[ruleCode], { reason, about: month })
  }
  const narration = `Input credit on lost stock paid back, ${days.from.slice(0, 7)}`
  // The journal comes first because the record keeps its id.
  const { id: journalId } = writeInBooks(shop, dayIn(shop, days), narration, paise)
  reversals(shop).add(
    {
      paise,
      suggestedPaise,
      reason,
      journalId,
      at: shop.db.stamp(),
      taxes: inHeads(shop, days.to, paise),
    },
    month,
  )
}

/**
 * Does nothing when the month has no confirmation, but a closed year or a wrong period is still
 * refused first.
 */
export function withdrawReversal(shop: Shop, days: Days): void {
  const month = openMonth(shop, days)
  const confirmed = reversals(shop).find(month)
  if (!confirmed) return
  const narration = `Taken back: input credit on lost stock, ${days.from.slice(0, 7)}`
  writeInBooks(shop, dayIn(shop, days), narration, -confirmed.paise)
  reversals(shop).remove(month)
}
