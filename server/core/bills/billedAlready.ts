import { baseUnitOf } from '#/billing/packUnits'
import { sumOf } from '#/billing/sumOf'
import type { AlreadyBilled, PaperOfGoods } from '#/documents/client'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { challans, sentChallan } from '../challans/challans'
import { isStranger } from '../figures/owedInAll'
import { products } from '../items/items'
import { runBefore } from '../orders/plans'
import { signedQuantity } from '../stock/stock'
import { billedSince, type Deal, isSince } from './billedSince'
import type { Bill } from './bills'
import { challanOf, goodsToTake, stockChecks } from './goods'
import { madeAs } from './madeHere'
import { notBilled } from './outOnChallan'
import { type Goods, haveSameGoods } from './sameGoods'

/**
 * One deal can reach a bill on several ways: by its quotation, by the challans on which it went out, or typed at the
 * till. Nothing but the goods ties these together, so whoever bills it is told of them, and decides.
 */
export function billedAlready({ whole }: Shop, deal: Deal): Pick<AlreadyBilled, 'billed' | 'sent'> {
  const { contactId, lines, origin } = deal
  if (isStranger(whole, contactId)) return { billed: [], sent: [] }
  const isWanted = (line: Goods): boolean => haveSameGoods([line], lines)
  const billed = billedSince(whole, deal).map(({ bill, goods }): PaperOfGoods => ({
    number: bill.invoiceNumber ?? '',
    goods: goods.map(({ line: { sourceName: name, unit }, left }) => ({
      name,
      unit,
      quantity: signedQuantity(left),
    })),
  }))
  const out =
    origin === 'CHALLAN'
      ? []
      : challans(whole).list({ where: { contactId, status: 'DISPATCHED' }, newestFirst: true })
  const sent = out
    .filter((one) => !one.receivedBackAt && !sentChallan(whole, one).invoice)
    .filter(({ dispatchedAt }) => dispatchedAt !== null && isSince(dispatchedAt, deal))
    .map((challan): PaperOfGoods => ({
      number: challan.challanNumber ?? '',
      goods: challan.lines
        .filter(isWanted)
        .map(({ sourceName: name, quantity, unit }) => ({ name, quantity, unit })),
    }))
  const hasGoods = ({ goods }: PaperOfGoods): boolean => goods.length > 0
  return { billed: billed.filter(hasGoods), sent: sent.filter(hasGoods) }
}

/** What a draft leaves of the goods on its challan: the shop has them again once it is issued. */
function comesBack({ whole }: Shop, draft: Saved<Bill>): PaperOfGoods['goods'] {
  const [challanId] = challanOf(whole, draft.id, draft)
  if (!challanId) return []
  const back = Map.groupBy(
    notBilled(whole, challanId, draft.lines).goods,
    ({ productId }) => productId,
  )
  return [...back].map(([productId, places]) => {
    const item = products(whole).get(productId)
    const quantity = signedQuantity(sumOf(places, ({ millis }) => millis))
    return { name: item.name, unit: baseUnitOf(item), quantity }
  })
}

/** The same for a draft, with what the shelves lack for it, and what comes back to them. */
export function beforeIssue(shop: Shop, draft: Saved<Bill>): AlreadyBilled {
  const { id, contactId, lines, origin, createdAt, invoiceDate } = draft
  const madeOf = origin === 'RECURRING' ? runBefore(shop, id) : madeAs(draft)?.since?.(shop, id)
  const since = madeOf ?? createdAt
  // The produce is a farmer's, and never on the shop's shelves.
  const taken = isMandiBill(origin) ? [] : goodsToTake(shop, id, lines)
  const short = stockChecks(shop, { lines: taken, invoiceDate }, id)
    .filter((check) => check.short)
    .map(({ productId, onHandQuantity }) => ({
      name: lines.find((line) => line.productId === productId)?.sourceName ?? '',
      onHandQuantity,
    }))
  const back = comesBack(shop, draft)
  return {
    ...billedAlready(shop, { contactId, since, lines, origin }),
    short,
    ...(back.length > 0 && { back }),
  }
}
