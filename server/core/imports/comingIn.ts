/*
 * Sums up a plan for the screen: a few examples, the totals, and the fields whose absence may
 * explain a total of nothing. Both functions work from the plan alone and are not handed the shop.
 * Money is in whole paise and stock in thousandths of a unit.
 */
import { kindOf } from '#/billing/gstQuestions'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import {
  type ComingItems,
  type ComingParties,
  examplesOf,
} from '#/settings/data/tools/rules/comingIn'
import { signedQuantity } from '../stock/stock'
import type { NewItem } from './planItems'
import type { PartyPlan } from './planParties'

/** What the good rows of a list would put into the books, for the shop to compare with it. */
export function itemsComing(ready: readonly NewItem[], isTaxed: boolean): ComingItems {
  // A batch's paidPaise is for the whole batch, while the purchase price is for one unit. With a
  // price of 2000, a first opening of 10000 millis is worth 20000, and a second one with 11000
  // paid brings the item to 31000.
  const all = ready.map(({ item, openings }) => {
    const millis = sumOf(openings, (one) => one.millis)
    const costPaise = item.purchasePricePaise ?? 0
    const worthPaise = sumOf(
      openings,
      (one) => one.paidPaise ?? timesOver(one.millis, costPaise, 1000),
    )
    return { item, millis, costPaise, worthPaise }
  })
  const stockedCount = all.filter(({ millis }) => millis > 0).length
  // A cost or stock of 0 is given as null, so that it reads as not stated. Whether tax is in the
  // price is null for a shop that charges no GST.
  return {
    items: examplesOf(
      all.map(({ item, millis, costPaise }) => ({
        name: item.name,
        pricePaise: item.sellingPricePaise ?? 0,
        rateBps: item.defaultGstRateBps ?? null,
        isWithTax: isTaxed ? item.priceIncludesTax === true : null,
        costPaise: costPaise || null,
        stock: millis ? `${signedQuantity(millis)} ${item.unit ?? ''}`.trim() : null,
      })),
    ),
    stockedCount,
    stockPaise: sumOf(all, ({ worthPaise }) => worthPaise),
    // Services have neither.
    missing: all.some(({ item }) => kindOf(item.hsnCode ?? '') === 'HSN')
      ? [
          ...(stockedCount > 0 ? [] : (['openingStock'] as const)),
          ...(all.some(({ costPaise }) => costPaise) ? [] : (['purchasePriceRupees'] as const)),
        ]
      : [],
  }
}

/**
 * Examples from each side, so at most four parties are shown when some are owed and some owe.
 */
const MOST_OF_A_SIDE = 2

/**
 * One signed figure holds both directions: a customer with 50000 becomes 50000, a VENDOR with
 * 20000 becomes -20000.
 */
export function partiesComing({ ready, namesAlone }: PartyPlan): ComingParties {
  const all = ready.map(({ displayName: name, type, openingBalancePaise }) => ({
    name,
    // What a supplier has is owed by the shop.
    owedPaise: (type === 'VENDOR' ? -1 : 1) * (openingBalancePaise ?? 0),
  }))
  // Multiplying by the sign lets the same steps serve both sides. For -1, debts of -20000 and
  // -70000 are sorted with -70000 first and add up to 90000. The sum covers the whole side and not
  // just the examples, and a balance of 0 is on neither side.
  const side = (sign: 1 | -1) => {
    const owed = all
      .filter(({ owedPaise }) => sign * owedPaise > 0)
      .toSorted((a, b) => sign * (b.owedPaise - a.owedPaise))
    const paise = sumOf(owed, ({ owedPaise }) => sign * owedPaise)
    return { largest: owed.slice(0, MOST_OF_A_SIDE), paise }
  }
  const [receive, pay] = [side(1), side(-1)]
  const largest = [...receive.largest, ...pay.largest]
  return {
    // A nought beside a name that the shop knows tells more than silence.
    parties: largest.length > 0 ? largest : all.slice(0, MOST_OF_A_SIDE),
    receivePaise: receive.paise,
    payPaise: pay.paise,
    namesAlone,
    missing: largest.length > 0 ? [] : ['openingBalanceRupees'],
  }
}
