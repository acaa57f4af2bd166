/*
 * Joins a stored cart to all that depends on it while a sale is open. The cart's lines first take
 * their pack prices, and from those lines come the totals, the batch faults and the reasons to
 * stop, worked out again on render and not stored. Writes go the other way, through change, whose
 * updaters build on the newest cart, so that scans in quick succession don't overwrite each other.
 * A preview puts sample lines in the cart's place and reports no stop.
 */
import { useMemo, useRef, useState } from 'react'
import { useSellerState } from '#/billing/useSeller'
import { indiaDay } from '#/billing/indiaDay'
import { millisToQtyString } from '#/billing/units'
import { findByCode } from '#/devices/scan/rules/findByCode'
import { tr, trf } from '#/i18n/tr'
import { codedPack } from '#/masters/items/rules/codedPack'
import { cachedBatches } from '#/masters/stock/batchCache'
import { useUnits } from '#/settings/business/listUnits'
import { quantityProblem } from '#/settings/business/rules/units'
import type { Product } from '#/store/records/Product'
import { moduleOn } from '#/trade/rules/templateFor'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { buyerLicenceOf, buyerLicenceState } from '#/sell/bill/rules/buyerLicence'
import { packPrinted } from '#/sell/bill/rules/packPrinted'
import { addItem, addPack, addStrip, type CartLine, discountOf } from '#/sell/till/rules/cart'
import { cartTotals, pricingFor } from '#/sell/till/rules/cartTotals'
import { useCustomer } from '#/sell/till/parts/useCustomer'
import type { StockMap } from '#/sell/till/shelf/shelfStock'
import type { Shelf } from '#/sell/till/shelf/useShelf'
import { useWaitingStock } from '#/sell/till/shelf/waitingStock'
import { useBatchRows } from '../desks/useBatchRows'
import { batchFaults } from '../rules/batchFaults'
import { cartSchedules, cartStop, needsRx, stopWords } from '../rules/cartStop'
import { pickBatchRead } from './pickBatchRead'
import { useCart } from './useCart'
import { useHeldPrices, withCustomer } from './useHeldPrices'
import { useClockStop } from '#/store/useClockStop'
import { useLawStop } from './useLawStop'
import { useMedicineWarnings } from './useMedicineWarnings'
import { usePackPrices } from './usePackPrices'
import { useShelfStop } from './useShelfStop'

const PREVIEW_LINES = 3

export type LineExtras = Parameters<typeof addItem>[4]

/** The cart: what is in it, what it comes to, and why it cannot be paid yet. */
export function useSaleCart(
  shop: string | null,
  shelf: Shelf,
  stock: StockMap | null,
  preview: boolean,
) {
  const { pricing, byId, items } = shelf
  const trade = useTradeView()
  // Keys reported through setBlocked. They are kept outside the cart and joined below with the
  // expired lines that batchFaults finds.
  const [expiredKeys, setExpiredKeys] = useState<ReadonlySet<string>>(new Set())
  const added = useRef(0)
  const { cart, change, ...kept } = useCart(shop, preview)
  const held = useHeldPrices(cart, change, byId, preview)

  // The quantities differ by position: three items give lines of 1, 2 and 3. A shelf with fewer
  // items gives fewer lines.
  const sample = useMemo(
    () =>
      items
        .slice(0, PREVIEW_LINES)
        .map(({ id }, i): CartLine => ({ key: id, productId: id, qty: String(i + 1) })),
    [items],
  )
  // Taken apart into plain numbers because the memo below compares by identity: a new discount
  // object with the same values then causes no new totals.
  const discount = preview ? {} : discountOf(cart)
  const { bps = 0, paise = 0 } = discount
  const buyer = useCustomer(preview ? null : cart.customerId)
  // From here on, lines are the priced ones and cart.lines those that are stored. Changes must
  // start from the stored lines, or a price worked out for this buyer would be saved with them.
  const { lines, agreedPct, asPriced } = usePackPrices(preview ? sample : cart.lines, shelf, buyer)
  const sellerState = useSellerState()
  const buyerPricing = useMemo(
    () => pricing && pricingFor(pricing, sellerState, buyer),
    [pricing, sellerState, buyer],
  )
  const { tcsRateBps = null, tcsSection = null } = buyer ?? {}
  const priced = useMemo(
    () =>
      buyerPricing &&
      cartTotals(lines, byId, buyerPricing, { bps, paise }, { tcsRateBps, tcsSection }),
    [lines, byId, buyerPricing, bps, paise, tcsRateBps, tcsSection],
  )

  // A line whose product is not on the shelf drops out here, so positions in sold need not match
  // those in lines. A product on two lines appears twice.
  const sold = useMemo(
    () => lines.flatMap(({ productId }) => byId.get(productId) ?? []),
    [lines, byId],
  )
  useBatchRows(sold, !preview, pricing?.online ?? false, Infinity)
  const waiting = useWaitingStock(shop)
  const faults = batchFaults(preview ? [] : lines, byId, cachedBatches, {
    shopRule: pricing?.negativeStock,
    trade: trade.trade,
    waiting,
  })
  // Without this module a short batch neither stops the sale nor gives a warning; an expired one
  // still stops it.
  const isCounted = moduleOn(useTemplate(), 'stockPro')
  const scheduleH = trade.prefOn('bill.scheduleHRx')
  const schedules = cartSchedules(lines, byId)
  const buyerLicence = buyerLicenceState(buyerLicenceOf(buyer?.tradeFields), indiaDay())
  const stop = preview
    ? null
    : cartStop(lines, byId, {
        rx: cart.rx,
        scheduleH,
        buyerLicence,
        discountBps: bps || paise,
        expiredKeys: new Set([...expiredKeys, ...faults.expired]),
        shortKeys: isCounted ? faults.short : new Set(),
      })
  // Only the first warned line is named, even if several are short.
  const [short] = isCounted ? faults.warned : []
  const shortLine = lines.find(({ key }) => key === short)
  const medicineWarnings = useMedicineWarnings(sold, preview ? null : cart.customerId)
  const lawStop = useLawStop(sold, trade.prefOn('shop.sellsFood'))
  const shelfWords = useShelfStop(shop, preview ? [] : lines, shelf, stock)
  // Until the shop's settings are ready, scheduleH can't be relied on, so a cart with an H item
  // waits. Other carts go on.
  const isWaiting = !preview && !trade.ready && schedules.includes('H')

  const units = useUnits()
  // Gives the first problem in line order. A line whose item is unknown is passed over.
  const unitStop = (): string | null => {
    for (const { productId, qty } of lines) {
      const item = byId.get(productId)
      const problem = item && quantityProblem(units, { name: item.name, unit: item.unit, qty })
      if (problem) return problem
    }
    return null
  }
  const clockStop = useClockStop(!preview && lines.length > 0)
  // The order decides which single reason the cashier reads: clock, law, settings, cart, units,
  // shelf. Units and shelf are looked at only when cartStop found nothing.
  const whyStopped = (): string | null => {
    if (preview) return null
    if (clockStop) return clockStop
    if (lawStop) return lawStop
    if (isWaiting) return tr('Reading your shop settings…')
    return stop ? stopWords(stop) : (unitStop() ?? shelfWords.stop)
  }

  /** What so much of an item costs this customer, with its GST; null while it has no price. */
  const costOf = (item: Product, qtyMillis: number): number | null => {
    // A cart of one line, totalled without the bill's discount or TCS. Its key is used nowhere
    // else, so the item's id will do.
    const line = { key: item.id, productId: item.id, qty: millisToQtyString(qtyMillis) }
    const alone = buyerPricing && cartTotals([asPriced(line)], byId, buyerPricing)
    return alone?.items[0]?.totalPaise ?? null
  }

  // The counter tells apart two lines of one item added in the same millisecond, as in p7:1000:1
  // and p7:1000:2. The time does so after a remount, when the counter starts again at 0 beside
  // restored lines.
  const lineKey = (id: string): string => `${id}:${Date.now()}:${++added.current}`
  return {
    ...kept,
    cart,
    lines,
    discount,
    priced,
    ownTcsBps: tcsRateBps,
    agreedPct,
    costOf,
    lawStop: preview ? null : lawStop,
    stopText: whyStopped(),
    /** Said, and sold all the same. */
    warning: shortLine
      ? trf('{0}: its batch holds less than that.', byId.get(shortLine.productId)?.name ?? '')
      : shelfWords.warning,
    medicineWarnings,
    rxProblem: stop?.code === 'RX' ? stopWords(stop) : null,
    asksRx: !preview && buyerLicence !== 'ok' && needsRx(schedules, scheduleH),
    change,
    /** One line alone: a scan that is not drawn yet has its own by then. */
    patchLine: (key: string, patch: Partial<CartLine>) =>
      change((now) => ({
        ...now,
        lines: now.lines.map((line) => (line.key === key ? { ...line, ...patch } : line)),
      })),
    held,
    // Customer and lines change in one step, so that no rate held for the last customer stays on
    // the new one's bill. useHeldPrices puts in the new rates once they are known.
    setCustomer: (customerId: string | null) =>
      change((now) => withCustomer(now, customerId, byId)),
    add: (item: Product, qty?: string, extras?: LineExtras) =>
      change((now) => ({
        ...now,
        lines: addItem(now.lines, item.id, qty, lineKey(item.id), extras),
      })),
    /** Read by a reader. False for a piece that is on the bill already. */
    addRead(item: Product, code: string): boolean {
      const { batchNo, serial } = packPrinted(item, code)
      // A name that somebody typed is on no strip. A grocer's sachets have the code of their strip.
      const isStrip = pricing?.isPharmacy && findByCode([item], code)
      const strip = isStrip ? codedPack(item) : null
      // A coded pack with factor 10 adds 10; without a pack or a factor, one read adds 1.
      const tablets = Number(strip?.factor ?? 1)
      // Set inside the updater and read after it: the answer is right only if change runs the
      // updater before it returns.
      let isNew = true
      change((now) => {
        const key = lineKey(item.id)
        const lines = serial
          ? addPack(now.lines, item.id, serial, key)
          : addStrip(now.lines, item.id, tablets, key)
        // Null means that nothing was added: the same cart goes back unchanged, and the caller
        // gets false.
        isNew = lines !== null
        return lines ? { ...now, lines } : now
      })
      // Comes after the line is added and is not waited for; it gets change to write its result
      // later. A repeated piece skips it.
      if (batchNo && isNew) void pickBatchRead(item, batchNo, change)
      return isNew
    },
    setBlocked: (key: string, blocked: boolean) =>
      setExpiredKeys((keys) => {
        // The same set tells React that nothing changed. Otherwise a copy is needed, since a set
        // altered in place would not be noticed.
        if (keys.has(key) === blocked) return keys
        const next = new Set(keys)
        if (blocked) next.add(key)
        else next.delete(key)
        return next
      }),
  }
}

export type SaleCart = ReturnType<typeof useSaleCart>
