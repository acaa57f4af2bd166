import { useCallback, useEffect, useState } from 'react'
import { withTimeout } from '#/auth/parts/withTimeout'
import { previewInvoice } from '#/billing/client'
import { indiaDay } from '#/billing/indiaDay'
import { knowsTradeFields } from '#/billing/invoiceBody'
import type { PricedPreview } from '#/billing/pricedPreview'
import { listPriceListRecords } from '#/masters/items/prices/client'
import { listForBill } from '#/masters/items/prices/rules/season'
import { stockRuleFor } from '#/masters/stock/rules/stockRule'
import type { StockMap } from '#/sell/till/shelf/shelfStock'
import { heldBusiness } from '#/store/sync/business'
import { useLoad } from '#/ui/page/useLoad'
import type { BillDraft } from '../draft/BillDraft'
import { type BillChange, changeBill, type ChangeBill } from '../draft/changeBill'
import type { BillShop } from '../estimate/BillShop'
import { deriveBill } from '../estimate/deriveBill'
import { type ListPrices, listPricesFrom } from '../estimate/listPrices'
import { previewBody } from '../estimate/previewBody'

/** Longer than that nobody holds up a queue: the prices that are on the screen stand. */
const WAIT_MS = 3000

const priceLists = async () => (await listPriceListRecords()).items

/** The bill with the list of its customer, or that of the season. */
function withList({ customer, billDay }: BillDraft, lists: Awaited<ReturnType<typeof priceLists>>) {
  const list = listForBill(lists, customer?.priceListId, billDay || indiaDay())
  return { do: 'list', customerId: customer?.id ?? '', priceListId: list?.id } satisfies BillChange
}

/**
 * A new bill has its customer's prices as soon as there is a customer, and before money is taken. The
 * prices of its list are kept while the server is asked anew: a price told is not taken back.
 */
export function useListPrices(draft: BillDraft, online: boolean, change: ChangeBill) {
  const [listPrices, setListPrices] = useState<ListPrices | null>(null)
  const { bill, customer, billDay, isListChosen } = draft
  const isOpen = online && bill === null && !isListChosen && Boolean(customer?.serverId)
  // Asked for each customer: a list that the owner changes counts from the next bill on.
  const lists = useLoad(isOpen ? priceLists : null, [isOpen, customer?.id])
  const known = lists.data
  useEffect(() => {
    if (known) change(withList(draft, known))
    // What else is typed has no say in it.
  }, [known, customer, billDay, change]) // oxlint-disable-line react/exhaustive-deps
  const isWaiting = isOpen && lists.loading

  /** Before a bill is saved that the server has not looked at yet. */
  const askPreview = useCallback(
    async (typed: BillDraft, shop: BillShop): Promise<Priced> => {
      const { stock } = shop
      const ask = async (): Promise<Priced> => {
        const now = isWaiting ? changeBill(typed, withList(typed, await priceLists())) : typed
        const hasList = Boolean(now.options.priceListId)
        if (!hasList && !isStockAsked(now, shop)) return { draft: now, listPrices: null, stock }
        const priced = deriveBill(now, shop)
        const body = previewBody(now, shop, priced, knowsTradeFields(heldBusiness()))
        if (!body) return { draft: now, listPrices: shop.listPrices, stock }
        // Of a bill with a coupon or points that it cannot have the server would tell nothing else.
        const { couponCode: _code, loyaltyPointsRedeem: _points, ...goods } = body
        const preview = await previewInvoice(goods)
        const prices = listPricesFrom(now, priced, preview)
        setListPrices(prices)
        return { draft: now, listPrices: prices, stock: shelfOf(preview) }
      }
      const known = { draft: typed, listPrices: shop.listPrices, stock }
      return withTimeout(ask(), WAIT_MS, 'slow').catch(() => known)
    },
    [isWaiting],
  )
  return { listPrices, setListPrices, askPreview, isWaiting }
}

type Priced = Pick<BillShop, 'listPrices' | 'stock'> & { draft: BillDraft }

/** Some of it is not sold once it is gone: the server would refuse the bill after the customer has left with it. */
const isStockAsked = ({ bill, rows }: BillDraft, { prefs, trade }: BillShop): boolean =>
  bill === null &&
  rows.some(
    ({ product }) =>
      product &&
      stockRuleFor({
        itemRule: product.negativeStockPolicy,
        shopRule: prefs?.negativeStockPolicy,
        trade: trade.trade,
        tracksSerials: product.tracksSerials,
      }) === 'BLOCK',
  )

/** What is there of the goods on a bill, as the server has looked. */
export const shelfOf = ({ checks }: PricedPreview): StockMap =>
  Object.fromEntries(
    (checks?.stock ?? []).map(({ productId, onHandQuantity: onHand }) => [
      productId,
      { onHand, reorderLevel: null },
    ]),
  )
