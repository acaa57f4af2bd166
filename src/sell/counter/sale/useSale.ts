import { useEffect, useMemo, useRef, useState } from 'react'
import { FSSAI_MISSING_WORDS } from '../../../billing/fssai'
import { SLABS_UNREAD } from '../../../billing/taxInput'
import { formatPaise } from '../../../billing/units'
import { useSellerFssai } from '../../../billing/useSeller'
import { tr, trf } from '../../../i18n/tr'
import type { Product } from '../../../store/records/Product'
import { useConnection } from '../../../store/useConnection'
import type { EnteredTag } from '../../../desks/jewellery/parts/usePiece'
import { findByCode } from '../../../devices/scan/rules/findByCode'
import { findByScaleCode, type ScaleHit } from '../../../devices/scan/rules/scaleBarcode'
import { useTradeView } from '../../../trade/useTradeView'
import { loadScaleLayout, scaleLayoutNow } from '../../bill/scaleLayout'
import { needsManager } from '../../till/staff/approvals'
import { useSteady } from '../../till/look/useSteady'
import { standingBill } from '../pay/standingBill'
import {
  addItem,
  type CartDiscount,
  type CartLine,
  discountOf,
  EMPTY_CART,
  stepQty,
} from '../../till/rules/cart'
import { cartSchedules, cartStop, needsRx, stopWords } from '../rules/cartStop'
import {
  cartTotals,
  discountOverCap,
  itemProblem,
  type ItemProblem,
} from '../../till/rules/cartTotals'
import { needsAmount } from '../rules/looseGoods'
import type { PosAction } from '../../till/rules/roleCan'
import { holding } from './holding'
import { useCart } from './useCart'
import { useHeldBills } from './useHeldBills'
import { useItemSearch } from './useItemSearch'
import { useShelf } from '../../till/shelf/useShelf'
import type { PaidSale } from '../pay/PaidSale'
import type { SellScreenInputs } from './SellScreen'

const PREVIEW_LINES = 3
/** The caller asks for a discount only when it is over the cap, so that it counts as above any. */
const OVER_ANY_CAP_BPS = 10_001

function problemNotice(problem: ItemProblem, name: string): string {
  switch (problem) {
    case 'PRICE':
      return trf('"{0}" has no price. Set it in Items first.', name)
    case 'GST':
      return trf('"{0}" has no GST rate. Set it on the item first.', name)
    case 'SLABS':
      return trf('Connect once to read the GST rate of "{0}".', name)
  }
}

const onlyOne = <T>(all: readonly T[]): T | null => (all.length === 1 ? (all[0] ?? null) : null)

type OwnPrice = Required<Pick<CartLine, 'unitPricePaise'>> & Parameters<typeof addItem>[4]

type Ask = { item: Product; qty: string }

/** Everything that a sale over the counter is made of, and every step that it can take. */
export function useSale(props: SellScreenInputs) {
  const { config, shop, preview, sessionId, askManager } = props
  const { layout, rules } = config
  const { online } = useConnection()
  const trade = useTradeView()
  const shelf = useShelf(layout, online)
  const { pricing, byId } = shelf

  const [notice, setNotice] = useState<string | null>(null)
  const [ask, setAsk] = useState<Ask | null>(null)
  const [parent, setParent] = useState<Product | null>(null)
  const [scanned, setScanned] = useState<Product | null>(null)
  const [expiredKeys, setExpiredKeys] = useState<ReadonlySet<string>>(new Set())
  const [tag, setTag] = useState<EnteredTag | null>(null)
  const added = useRef(0)
  useEffect(() => void loadScaleLayout(), [])

  const { cart, paid, restored, change, finish, closePaid } = useCart(shop, preview)
  const held = useHeldBills(shop, sessionId, online, preview)
  const search = useItemSearch(shop, shelf, online, preview)
  const clearSearch = () => search.field.current?.clear()

  const sample = useMemo(
    () =>
      shelf.items
        .slice(0, PREVIEW_LINES)
        .map(({ id }, i): CartLine => ({ key: id, productId: id, qty: String(i + 1) })),
    [shelf.items],
  )
  const lines = preview ? sample : cart.lines
  useEffect(() => search.field.current?.beginAnew(), [lines, search.field])
  const discount = preview ? {} : discountOf(cart)
  const { bps = 0, paise = 0 } = discount
  const priced = useMemo(
    () => (pricing ? cartTotals(lines, byId, pricing, { bps, paise }) : null),
    [lines, byId, pricing, bps, paise],
  )

  const fssai = useSellerFssai(trade.prefOn('shop.sellsFood'))
  // Bills without the number are refused long after the customers have left.
  const lawNotice = !preview && fssai === 'missing' ? tr(FSSAI_MISSING_WORDS) : null

  const scheduleH = trade.prefOn('bill.scheduleHRx')
  const schedules = cartSchedules(lines, byId)
  const asksRx = !preview && needsRx(schedules, scheduleH)
  const stop = preview
    ? null
    : cartStop(lines, byId, { rx: cart.rx, scheduleH, discountBps: bps || paise, expiredKeys })
  const isWaiting = !preview && !trade.ready && schedules.includes('H')
  const stopText = isWaiting ? tr('Reading your shop settings…') : stop && stopWords(stop)

  const setLines = (next: CartLine[]) => change((now) => ({ ...now, lines: next }))
  const lineKey = (id: string): string => `${id}:${Date.now()}:${++added.current}`
  const add = (...[item, qty, extras]: [Product, string?, Parameters<typeof addItem>[4]?]) =>
    change((now) => ({ ...now, lines: addItem(now.lines, item.id, qty, lineKey(item.id), extras) }))

  function pick(item: Product, qty?: string): void {
    if (preview || !pricing) return
    setNotice(null)
    if (shelf.parents.has(item.id)) {
      setParent(item)
      return
    }
    const problem = itemProblem(item, pricing)
    if (problem) setNotice(problemNotice(problem, item.name))
    else if (qty === undefined && needsAmount(item)) setAsk({ item, qty: '' })
    else add(item, qty)
  }

  /** Sizes and colours of one article, chosen together. */
  function addVariants(chosen: readonly { product: Product; qty: string }[]): void {
    if (!pricing) return
    const isSold = ({ product }: { product: Product }) => !itemProblem(product, pricing)
    for (const { product, qty } of chosen.filter(isSold)) add(product, qty.trim())
    const left = chosen.filter((one) => !isSold(one)).map(({ product }) => product.name)
    setParent(null)
    setNotice(
      left.length > 0 ? trf('Not added (no price or GST rate): {0}', left.join(', ')) : null,
    )
  }

  /** At a price that the catalogue does not know, as an ornament has. False when it cannot be sold. */
  function addAtPrice(item: Product, extras: OwnPrice, qty: string): boolean {
    const problem = pricing && itemProblem(item, pricing, true)
    if (!pricing || problem) {
      setNotice(problem === 'GST' ? problemNotice(problem, item.name) : tr(SLABS_UNREAD))
      return false
    }
    setNotice(null)
    add(item, qty, extras)
    return true
  }

  function hitOf(code: string, isTyped: boolean): ScaleHit<Product> | null {
    // Before the scale's stickers: a shop's own codes for sizes begin with the same digits.
    const own = findByCode(shelf.items, code) ?? findByCode(shelf.sizes, code)
    if (own) return { item: own }
    const weighed = findByScaleCode(shelf.items, code, scaleLayoutNow())
    if (weighed) return weighed
    const item = isTyped ? onlyOne(search.find(code)) : null
    return item && { item }
  }

  /** From the camera, or typed: then the only item in sight may be meant. */
  function scan(code: string, isTyped: boolean): string | null {
    if (!code.trim() || !shelf.ready) return null
    if (layout.family === 'weight') {
      setTag({ code: code.trim() })
      return null
    }
    const hit = hitOf(code, isTyped)
    if (!hit) {
      setNotice(tr('No item with that code.'))
      return null
    }
    const { item, qty, pricePaise } = hit
    if (pricePaise === undefined) pick(item, qty)
    else addAtPrice(item, { unitPricePaise: pricePaise, priceIncludesTax: true }, '1')
    setScanned(item)
    clearSearch()
    return item.name
  }

  const scannedLine = scanned ? lines.find(({ productId }) => productId === scanned.id) : undefined
  function stepScanned(itemId: string, step: 1 | -1): void {
    change((now) => {
      const first = now.lines.findIndex(({ productId }) => productId === itemId)
      const next = now.lines.map((line, i) =>
        i === first ? { ...line, qty: stepQty(line.qty, step) } : line,
      )
      return { ...now, lines: next }
    })
  }

  async function allowed(action: PosAction, isOverCap = false): Promise<boolean> {
    const asks = needsManager(action, rules, isOverCap ? OVER_ANY_CAP_BPS : 0)
    return !asks || askManager(action)
  }

  async function removeLine(key: string): Promise<void> {
    if (!(await allowed('deleteLine'))) return
    change((now) => ({ ...now, lines: now.lines.filter((line) => line.key !== key) }))
  }

  /** The next customer's items are all there, and nothing that was said of the last one's. */
  function beginAnew(): void {
    setNotice(null)
    clearSearch()
  }

  async function clear(): Promise<boolean> {
    if (!(await allowed('void'))) return false
    const standing = cart.bill ? await standingBill(cart.bill) : null
    change(() => EMPTY_CART)
    beginAnew()
    setNotice(
      standing && standing.owedPaise > 0
        ? trf(
            'Bill {0} for {1} stays among your bills, unpaid.',
            standing.bill.displayNumber,
            formatPaise(standing.owedPaise),
          )
        : null,
    )
    return true
  }

  async function applyDiscount(next: CartDiscount): Promise<string | null> {
    const isOver =
      pricing !== null && discountOverCap(lines, byId, pricing, next, rules.discountCapBps)
    if (!(await allowed('discountOverCap', isOver))) {
      return tr('A manager’s PIN is needed for this much discount.')
    }
    change(({ discountBps: _bps, discountPaise: _paise, ...now }) => ({
      ...now,
      ...(next.bps ? { discountBps: next.bps } : {}),
      ...(next.paise ? { discountPaise: next.paise } : {}),
    }))
    return null
  }

  return {
    online,
    trade,
    shelf,
    ready: shelf.ready && restored,
    search,
    clearSearch,
    notice: notice ?? lawNotice,
    ask,
    setAsk,
    parent,
    setParent,
    cart,
    lines,
    discount,
    priced,
    stopText,
    rxProblem: stop?.code === 'RX' ? stop.text : null,
    asksRx,
    change,
    setLines,
    setBlocked: (key: string, blocked: boolean) =>
      setExpiredKeys((keys) => {
        if (keys.has(key) === blocked) return keys
        const next = new Set(keys)
        if (blocked) next.add(key)
        else next.delete(key)
        return next
      }),
    pick,
    /** For lists, which are not drawn again for it. */
    steadyPick: useSteady((item: Product) => pick(item)),
    /** For the search, which is not either. */
    steadyEnter: useSteady((text: string) => scan(text, true) !== null),
    addVariants,
    addOrnament: addAtPrice,
    scan,
    tag,
    scanned,
    scannedLine,
    stepScanned,
    removeLine,
    clear,
    applyDiscount,
    held,
    ...holding({ cart, change, held, sessionId, setNotice, beginAnew }),
    paid,
    finish: (done: PaidSale) => {
      finish(done)
      beginAnew()
    },
    closePaid,
  }
}

export type Sale = ReturnType<typeof useSale>
