/*
 * Puts the main figures of a period beside those of the period before it. Both go through
 * figuresFor, so a figure added there is worked out alike on both sides, but must also be paired
 * in compareInsight to be returned.
 */
import type { CompareInsight } from '#/books/reports/client'
import type { Shop } from '#server/frame/shop'
import type { Days } from '../../books/voucher'
import { figuresOf, purchasesOf } from '../../figures/figures'
import { sameLengthBefore } from '../../figures/periods'
import { newCustomers } from './newCustomers'

function figuresFor(shop: Shop, days: Days) {
  const { salesPaise, collectedPaise, expensesPaise } = figuresOf(shop, days)
  return {
    salesPaise,
    expensesPaise,
    collectionsPaise: collectedPaise,
    purchasesPaise: purchasesOf(shop, days),
    newCustomers: newCustomers(shop, days),
  }
}

/** A period beside as many days before it. */
export function compareInsight(shop: Shop, days: Days): CompareInsight {
  const before = sameLengthBefore(days)
  const [now, prior] = [figuresFor(shop, days), figuresFor(shop, before)]
  // Typed by the keys of figuresFor, so a misspelt name does not compile.
  const pair = (name: keyof typeof now) => ({ current: now[name], prior: prior[name] })
  return {
    period: days,
    prior: before,
    salesPaise: pair('salesPaise'),
    collectionsPaise: pair('collectionsPaise'),
    purchasesPaise: pair('purchasesPaise'),
    expensesPaise: pair('expensesPaise'),
    newCustomers: pair('newCustomers'),
  }
}
