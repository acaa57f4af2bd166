import { useEffect, useState } from 'react'
import { SLABS_UNREAD } from '#/billing/taxInput'
import type { EnteredTag } from '#/desks/jewellery/parts/usePiece'
import { findByCode } from '#/devices/scan/rules/findByCode'
import { itemCodeIn } from '#/devices/scan/rules/gs1'
import { findByScaleCode, type ScaleHit } from '#/devices/scan/rules/scaleBarcode'
import { weighedFor } from '#/devices/scan/rules/weighedFor'
import { tr, trf } from '#/i18n/tr'
import { beep } from '#/platform/beep'
import { syncNow } from '#/store/sync/syncNow'
import { useArriving } from '#/store/useArriving'
import type { Product } from '#/store/records/Product'
import { useScaleLayout } from '#/sell/bill/scaleLayout'
import { useSteady } from '#/sell/till/look/useSteady'
import { type CartLine, stepQty } from '#/sell/till/rules/cart'
import { itemProblem, type ItemProblem } from '#/sell/till/rules/cartTotals'
import { shelfPrice } from '#/sell/till/shelf/shelfPrice'
import type { Shelf } from '#/sell/till/shelf/useShelf'
import { needsAmount } from '../rules/looseGoods'
import type { ItemSearch } from './useItemSearch'
import type { LineExtras, SaleCart } from './useSaleCart'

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

/** No part of a name, for which another item could be found later. */
const LOOKS_READ = /^(?=.*\d)\S{4,}$/

const onlyOne = <T>(all: readonly T[]): T | null => (all.length === 1 ? (all[0] ?? null) : null)

type OwnPrice = Required<Pick<CartLine, 'unitPricePaise'>> & LineExtras

type Ask = { item: Product; qty: string }

interface ScanningInputs {
  shelf: Shelf
  search: ItemSearch
  bill: SaleCart
  /** A code is the tag of a piece, which the ornament panel looks up. */
  readsTags: boolean
  preview: boolean
  /** The items and the cart are there. */
  isReady: boolean
  setNotice: (notice: string | null) => void
}

/** How items get on the bill: pressed, searched for, typed or read by a scanner. */
export function useScanning({
  shelf,
  search,
  bill,
  readsTags,
  preview,
  isReady,
  setNotice,
}: ScanningInputs) {
  const { pricing } = shelf
  const isArriving = useArriving('products')
  const [ask, setAsk] = useState<Ask | null>(null)
  /** Articles of which a size is to be chosen, one after the other. */
  const [parents, setParents] = useState<readonly Product[]>([])
  const parent = parents[0] ?? null
  const leaveParent = () => setParents(([, ...others]) => others)
  const [scanned, setScanned] = useState<Product | null>(null)
  const [waiting, setWaiting] = useState<readonly string[]>([])
  const [tag, setTag] = useState<EnteredTag | null>(null)
  const layout = useScaleLayout()

  function pick(item: Product, qty?: string, code?: string): void {
    if (preview || !pricing) return
    setNotice(null)
    if (shelf.parents.has(item.id)) {
      setParents((asked) => [...asked, item])
      return
    }
    const problem = itemProblem(item, pricing)
    if (problem) setNotice(problemNotice(problem, item.name))
    else if (qty === undefined && needsAmount(item)) setAsk({ item, qty: '' })
    else if (qty !== undefined || code === undefined) bill.add(item, qty)
    else if (!bill.addRead(item, code)) {
      setNotice(trf('This piece of {0} is on the bill already.', item.name))
    }
  }

  /** Sizes and colours of one article, chosen together. */
  function addVariants(chosen: readonly { product: Product; qty: string }[]): void {
    if (!pricing) return
    const isSold = ({ product }: { product: Product }) => !itemProblem(product, pricing)
    for (const { product, qty } of chosen.filter(isSold)) bill.add(product, qty.trim())
    const left = chosen.filter((one) => !isSold(one)).map(({ product }) => product.name)
    leaveParent()
    setNotice(
      left.length > 0 ? trf('Not added (no price or GST rate): {0}', left.join(', ')) : null,
    )
  }

  /** Asks for the sizes of what was put into a basket without one, and gives the other lines. */
  function askSizes(lines: readonly CartLine[]): CartLine[] {
    const asked = lines.filter(({ productId }) => shelf.parents.has(productId))
    if (asked.length === 0) return [...lines]
    const articles = asked.flatMap(({ productId }) => shelf.byId.get(productId) ?? [])
    setParents((before) => [...before, ...articles])
    return lines.filter((line) => !asked.includes(line))
  }

  /** At a price that the catalogue does not know, as an ornament has. False when it cannot be sold. */
  function addAtPrice(item: Product, extras: OwnPrice, qty: string): boolean {
    const problem = pricing && itemProblem(item, pricing, true)
    if (!pricing || problem) {
      setNotice(problem === 'GST' ? problemNotice(problem, item.name) : tr(SLABS_UNREAD))
      return false
    }
    setNotice(null)
    bill.add(item, qty, extras)
    return true
  }

  /** One that is on the bill by now; without a code, all of them. */
  const closeMissed = (code?: string): void =>
    bill.change(({ missed = [], ...now }) => {
      const others = missed.filter((one) => code !== undefined && one !== code)
      return others.length > 0 ? { ...now, missed: others } : now
    })

  function hitOf(code: string, isTyped: boolean): ScaleHit<Product> | null {
    // Before the scale's stickers: a shop's own codes for sizes begin with the same digits.
    const own = findByCode(shelf.items, code) ?? findByCode(shelf.sizes, code)
    if (own) return { item: own }
    const weighed = findByScaleCode(shelf.items, code, layout)
    if (weighed) return weighed
    const item = isTyped ? onlyOne(search.find(code)) : null
    return item && { item }
  }

  /**
   * From the camera, or typed: then the only item in sight may be meant. What stands in the search may be a
   * word, too.
   */
  function scan(code: string, isTyped: boolean, isSought = false): string | null {
    if (!code.trim() || !shelf.ready) return null
    if (readsTags && !isArriving) {
      setTag({ code: code.trim() })
      return null
    }
    // The server knows a piece by its tag, the phone only by its item.
    const hit = readsTags ? null : hitOf(code, isTyped)
    if (!hit) {
      // Several items have the word, and are in sight.
      if (isSought && !LOOKS_READ.test(code) && search.find(code, 1).length > 0) return null
      if (isArriving && isTyped && LOOKS_READ.test(code)) setWaiting((codes) => [...codes, code])
      // The camera does this itself.
      if (isTyped && !isArriving) beep()
      if (isArriving) {
        setNotice(tr('Getting your items… What you scan goes on the bill as soon as it is here.'))
      } else if (LOOKS_READ.test(code)) {
        // The next scan takes a notice away, and the packet would leave with its customer.
        bill.change((now) => ({ ...now, missed: [...new Set(now.missed).add(itemCodeIn(code))] }))
        setNotice(null)
        // The owner may have entered it a minute ago: read once more, it is found.
        void syncNow()
      } else setNotice(tr('No item with that code.'))
      return null
    }
    if (bill.cart.missed?.includes(itemCodeIn(code))) closeMissed(itemCodeIn(code))
    const { item, qty, pricePaise } = hit
    if (pricePaise === undefined) pick(item, qty, code)
    else {
      const unitPaise = pricing && shelfPrice(item, pricing)
      const { unitPricePaise, ...weighed } = weighedFor(pricePaise, item, unitPaise)
      addAtPrice(item, { unitPricePaise, priceIncludesTax: true }, weighed.qty)
    }
    setScanned(item)
    search.clear()
    return item.name
  }

  // What comes before the items are there, or while it is asked how much of the last one, has its turn.
  const canScan = isReady && ask === null && parent === null
  const scanWaiting = useSteady(() => {
    // On a new phone some may be among the items that are still to come.
    const next = waiting.find((code) => !isArriving || (!readsTags && hitOf(code, true)))
    if (next === undefined) return
    setWaiting((codes) => codes.filter((_code, at) => at !== codes.indexOf(next)))
    scan(next, true)
  })
  useEffect(() => {
    if (canScan && waiting.length > 0) scanWaiting()
  }, [waiting, canScan, isArriving, shelf.items, scanWaiting])

  return {
    pick,
    /** A code that a reader typed, whatever lay over the sale. */
    take: (code: string) => {
      if (canScan) scan(code, true)
      else setWaiting((codes) => [...codes, code])
    },
    /** For lists, which are not drawn again for it. */
    steadyPick: useSteady((item: Product) => pick(item)),
    /** For the search, which is not either. */
    steadyEnter: useSteady((text: string) => scan(text, true, true) !== null),
    scan,
    closeMissed,
    /** What was read last, and its line. */
    scanned,
    scannedLine: scanned ? bill.lines.find(({ productId }) => productId === scanned.id) : undefined,
    stepScanned: (itemId: string, step: 1 | -1) =>
      bill.change((now) => {
        const first = now.lines.findIndex(({ productId }) => productId === itemId)
        const lines = now.lines.map((line, i) =>
          i === first ? { ...line, qty: stepQty(line.qty, step) } : line,
        )
        return { ...now, lines }
      }),
    tag,
    addAtPrice,
    ask,
    setAsk,
    parent,
    leaveParent,
    askSizes,
    addVariants,
  }
}

export type Scanning = ReturnType<typeof useScanning>
