/*
 * Holds the state behind the floor tools and hands the components one object of values and
 * actions. Typing, scanning and picking all end in `found`, from which the item on the card is
 * derived, and panels open over it one at a time. Labels are queued on the phone and then flushed,
 * a basket goes through `sendBasket`, and a price is written to the local store before a sync is
 * asked for. Actions behind a form answer null when done, or the text that says why not.
 */
import { useCallback, useMemo, useRef, useState } from 'react'
import { formatPaise } from '#/billing/units'
import { useCanScan } from '#/devices/scan/useCanScan'
import { tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { syncNow } from '#/store/sync/syncNow'
import { applyToSizes, updateProduct } from '#/store/writes/items'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import { useStock } from '../shelf/useStock'
import type { CartLine } from '../rules/cart'
import { cartTotals } from '../rules/cartTotals'
import { searchHits } from '../rules/searchHits'
import type { SearchField } from '../parts/SearchRow'
import { ownPrice } from '../shelf/shelfPrice'
import { usePricing } from '../shelf/useShelf'
import type { VariantLine } from '#/sell/bill/pickers/variants/variantGrid'
import { type Basket, basketWith, basketWithMore, EMPTY_BASKET } from '../rules/baskets'
import { variantParents } from '../rules/counterItems'
import { type CardButton, cardButtons, hubTools } from '../rules/hubTools'
import { LABEL_MAX_QTY } from '../rules/labels'
import { type Found, itemOfCode, submitted } from '../rules/lookUp'
import { changeFloor, queuedId } from './floorFile'
import { floorChanged } from './floorSignal'
import { flushFloor } from './flushFloor'
import { sendBasket, type SendNote } from './sendBasket'
import { useBasket } from './useBasket'
import { useFlash } from './useFlash'
import { useFloorItems } from './useFloorItems'
import { useFloorQueue } from './useFloorQueue'
import type { FloorHubInputs } from './FloorHub'

/** What stands open over the hub; one at a time. */
export type HubPanel =
  | { is: 'menu' | 'scan' | 'count' | 'label' | 'labels' | 'price' | 'basket' | 'customer' }
  | { is: 'basketQty' | 'basketSizes'; item: Product }
  | { is: 'qr'; paise?: number }
  | { is: 'itemForm'; barcode?: string }
  | { is: 'stockCount' | 'expiry' }

const MOST_HITS = 30

/**
 * Digits alone, so `2.5`, `-1` and an empty field fail the pattern before the range is looked at;
 * `007` passes and counts as 7.
 */
const isWholeLabels = (typed: string): boolean =>
  /^\d+$/.test(typed) && Number(typed) >= 1 && Number(typed) <= LABEL_MAX_QTY

export type Hub = ReturnType<typeof useFloorHub>

/** What the floor tools hold and do; the components beside it draw it. */
export function useFloorHub(inputs: FloorHubInputs) {
  const { shop, trade, sections, seat, role, noPinStaff, online, guard } = inputs
  const { items, byId } = useFloorItems()
  const articles = useMemo(() => variantParents(items ?? []), [items])
  const canScan = useCanScan()
  const stock = useStock(shop, online, false)
  const pricing = usePricing(online)
  const { queue } = useFloorQueue(shop)
  const { basket, change: changeBasket } = useBasket(shop)
  const [flash, showFlash] = useFlash()
  const [search, setSearch] = useState('')
  const searchField = useRef<SearchField>(null)
  const [found, setFound] = useState<Found>(null)
  const [panel, setPanel] = useState<HubPanel | null>(null)
  const [note, setNote] = useState<SendNote | null>(null)
  const { busy: sending, book } = useBooking()
  const [hadWaiting, setHadWaiting] = useState(false)
  const hasWaiting = queue.baskets.length > 0
  // Set while rendering, not in an effect: React renders again at once with the flag caught up, so
  // this branch runs once for each change and the outdated note is not painted first.
  if (hadWaiting !== hasWaiting) {
    setHadWaiting(hasWaiting)
    // The last one has gone out while the basket lay open.
    if (!hasWaiting && note?.waits) setNote(null)
  }

  const { myBoxes } = useMyBoxes()
  const tools = hubTools(trade, sections, role, noPinStaff, myBoxes)
  const seatKind = seat.kind
  const buttons = cardButtons({ trade, sections, role, noPinStaff, seatKind, myBoxes })
  /** An article itself lies on no shelf: its sizes are counted and labelled, and may cost more than others. */
  const buttonsOf = (of: Product): CardButton[] => {
    const sizes = items?.filter(({ parentProductId }) => parentProductId === of.id) ?? []
    // Counts the different prices among the sizes. With 500 and 500 there is one, and the price
    // button stays; with 500 and 550 there are two, and it goes, because `changePrice` gives every
    // size the same new price.
    const isOnePrice = new Set(sizes.map((size) => size.sellingPricePaise)).size < 2
    return buttons.filter((button) => {
      // A carrier bag or a display piece is counted and labelled, and stands on no bill.
      if (button === 'basket') return !of.notForSale
      return sizes.length === 0 || (button === 'price' && isOnePrice)
    })
  }
  const hits = useMemo(
    () => (search.trim() ? searchHits(items ?? [], search).slice(0, MOST_HITS) : []),
    [items, search],
  )
  // Looked up by id at each render instead of being kept in state, so the card follows a changed
  // price and goes away when the item leaves the list.
  const item = found && 'itemId' in found ? (byId.get(found.itemId) ?? null) : null
  const close = () => setPanel(null)
  // Not waited for: what cannot be sent now stays on the phone for a later run.
  const flush = () => void flushFloor(shop, seat)

  const show = (next: Found) => {
    setFound(next)
    setSearch('')
    searchField.current?.clear()
  }
  // A ref, because `type` is created once and still has to see the latest submit. After Enter on
  // `soap`, a late report of `soap` keeps what was found, while `soaps` clears it.
  const submittedText = useRef('')
  const type = useCallback((text: string) => {
    setSearch(text)
    // A busy phone tells of the typing after its Enter: what that has found stays.
    if (text && text !== submittedText.current) setFound(null)
  }, [])
  const submit = (text: string): boolean => {
    // The list under the field follows a moment later: whoever types fast means this text, not that list.
    const all = items ?? []
    submittedText.current = text
    const next = submitted(all, searchHits(all, text), text)
    if (next) show(next)
    return next !== null
  }
  /** Answers the camera with the name of what it has read. */
  const scanned = (code: string): string | null => {
    const match = itemOfCode(items ?? [], code)
    close()
    // A code that no item has is kept as well, trimmed, and comes out below as `missing`.
    show(match ? { itemId: match.id } : { code: code.trim() })
    return match?.name ?? null
  }

  const addLabels = async (of: Product, typed: string): Promise<string | null> => {
    if (!isWholeLabels(typed)) return tr('Type how many labels, from 1 to 999.')
    const label = {
      clientId: queuedId('lbl'),
      productId: of.id,
      name: of.name,
      qty: Number(typed),
    }
    // Appends to the queue as it is stored at that moment, not to `queue` from this render, which
    // may be behind.
    const isKept = await changeFloor(shop, (now) => ({ ...now, labels: [...now.labels, label] }))
    if (!isKept) return tr('This phone could not keep it. Try again.')
    // Comes after the write, since it makes `useFloorQueue` read the stored queue again.
    floorChanged()
    close()
    showFlash(trf('{0}: added to the label list.', of.name))
    flush()
    return null
  }

  const changePrice = async (of: Product, paise: number): Promise<string | null> => {
    // Zero or no price is shown as a dash, so a first price reads as a dash, an arrow and the new
    // amount.
    const prices = [of.sellingPricePaise, paise].map((one) => (one ? formatPaise(one) : '—'))
    const about = dotted([of.name, prices.join(' → ')])
    // The guard is given the item's name with the old and new price, and nothing is written before
    // it agrees.
    if (!(await guard('editItemPrice', about))) return tr('The price was not changed.')
    try {
      await updateProduct(of, { sellingPricePaise: paise })
      // The till sells these, and not the article.
      if (articles.has(of.id)) {
        const { gstRateBps, priceIncludesTax } = of
        // Just the tax flag for the sizes; inside this block it hides the shelf pricing of the
        // same name.
        const pricing = { priceIncludesTax }
        await applyToSizes(of, { sellingPricePaise: paise, gstRateBps, pricing })
      }
    } catch (error) {
      return (error instanceof Error && error.message) || tr('Something went wrong')
    }
    void syncNow()
    close()
    showFlash(trf('{0}: the price is now {1}.', of.name, formatPaise(paise)))
    return null
  }

  const putInBasket = async (of: Product, typed: string): Promise<string | null> => {
    // Negated so that NaN fails too: `abc` gives NaN and an empty field gives 0, while `2.5`
    // passes.
    if (!(Number(typed) > 0)) return tr('Type a number, like 12 or 2.5.')
    const problem = await changeBasket((now) => basketWith(now, of.id, typed))
    if (problem) return problem
    close()
    showFlash(trf('{0}: in the basket.', of.name))
    return null
  }

  const putSizesInBasket = async (of: Product, chosen: readonly VariantLine[]) => {
    // All chosen sizes go in as one change, each step building on the basket the step before
    // returned, so there is one write and one possible problem to report.
    const problem = await changeBasket((now) =>
      chosen.reduce((all, { product, qty }) => basketWithMore(all, product.id, qty), now),
    )
    if (problem) {
      setNote({ text: problem, bad: true })
      // Set directly and not through `open`, which would clear the note that was just written.
      setPanel({ is: 'basket' })
      return
    }
    close()
    showFlash(trf('{0}: in the basket.', of.name))
  }

  /** For changes that the open basket shows by itself. */
  const editBasket = async (change: (basket: Basket) => Basket) => {
    const problem = await changeBasket(change)
    if (problem) setNote({ text: problem, bad: true })
  }

  const send = async () => {
    setNote(null)
    // The basket is emptied as soon as `sendBasket` has it kept, while the note waits for the end
    // of the sending. The basket and total passed in are those of the render in which send was
    // pressed.
    await book(async () =>
      setNote(await sendBasket(inputs, basket, totalPaise, () => changeBasket(() => EMPTY_BASKET))),
    )
  }

  const dropWaiting = async (id: string) => {
    await changeFloor(shop, (now) => ({
      ...now,
      baskets: now.baskets.filter((one) => one.id !== id),
    }))
    floorChanged()
  }

  const added = (name: string) => {
    showFlash(trf('{0} added — it will sync when you are online.', name))
    void syncNow()
  }

  // Null stands for a total that is not known: no pricing yet, an empty basket, or no result from
  // `cartTotals`. `sendBasket` then leaves the total out instead of sending a zero.
  const totalPaise = useMemo(() => {
    if (!pricing || basket.lines.length === 0) return null
    const lines = basket.lines.map((line): CartLine => {
      const item = byId.get(line.productId)
      const own = item && ownPrice(item, pricing, line.qty)
      // The price is asked for with the line's quantity. It is spread in only when its unit price
      // is there and not zero; otherwise the line goes on as the basket has it.
      return { key: line.productId, ...line, ...(own?.unitPricePaise && own) }
    })
    return cartTotals(lines, byId, pricing)?.bill.totalPaise ?? null
  }, [pricing, basket, byId])

  return {
    items,
    byId,
    /** By the server's id, as stock counts have it. */
    itemOf: (serverId: string) => items?.find((one) => one.serverId === serverId) ?? null,
    canScan,
    stock,
    queue,
    tools,
    buttons,
    buttonsOf,
    hits,
    search,
    searchField,
    type,
    submit,
    scanned,
    item,
    missing: found && 'code' in found ? found.code : null,
    pick: (of: Product) => show({ itemId: of.id }),
    flash,
    panel,
    // Opening the basket starts without the note of an earlier send or failed change.
    open: (next: HubPanel) => {
      if (next.is === 'basket') setNote(null)
      setPanel(next)
    },
    close,
    flush,
    counted: (of: Product, total: string) => {
      close()
      showFlash(trf('{0}: counted {1} so far.', of.name, total))
      // A flush sends counted stock as well as labels and baskets.
      flush()
    },
    addLabels,
    changePrice,
    basket,
    pricing,
    totalPaise,
    note,
    sending,
    putInBasket,
    /** An article itself is nothing that the counter can sell. */
    toBasket: (of: Product) =>
      setPanel({ is: articles.has(of.id) ? 'basketSizes' : 'basketQty', item: of }),
    putSizesInBasket,
    removeFromBasket: (id: string) => void editBasket((now) => basketWith(now, id, '')),
    setCustomer: (customerId: string | null) => void editBasket((now) => ({ ...now, customerId })),
    send: () => void send(),
    dropWaiting: (id: string) => void dropWaiting(id),
    itemAdded: (of: Product) => {
      close()
      // The card stays empty until the item query has brought the new item into `byId`.
      show({ itemId: of.id })
      added(of.name)
    },
    customerAdded: (name: string) => {
      close()
      added(name)
    },
  }
}
