/*
 * Keeps the state of reordering and turns it into draft purchase orders. Suggestions are loaded
 * for a number of lead days, sorted by reorderView and flattened into rows, which are then joined
 * with what was typed and what was left out. Out of that comes wanted, the list that make sends
 * off. The drafts that come back are held in made, and confirm marks them there one by one. Pack
 * sizes are saved on their own path, one after another, and each successful save loads the
 * suggestions again.
 */
import { qtyText } from '#/billing/units'
import { useRef, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { useBooking } from '#/ui/page/useBooking'
import { dotted } from '#/ui/dotted'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { usePaused } from '#/ui/page/usePaused'
import {
  confirmPurchaseOrder,
  type DraftOrders,
  makeDraftOrders,
  type ReorderItem,
  reorderSuggestions,
  savePackSize,
} from '../inventory/client'
import { leadDaysOf, USUAL_DAYS } from './rules/leadDays'
import { isAboveZero, orderableSizes, reorderQtyOk, reorderView } from './rules/reorderView'

const TYPING_MS = 500

const namesOf = ({ orders }: DraftOrders): string =>
  orders.map(({ orderNumber, vendorName }) => `${orderNumber} · ${vendorName}`).join(', ')

/** What is suggested, what the shop makes of it, and the orders that come of that. */
export function useReorder() {
  const [days, setDays] = useState(String(USUAL_DAYS))
  // This number, not the raw text, is what both the suggestions and the draft orders are asked
  // with. An empty box counts as 7 days, and 500 as 180.
  const leadDays = leadDaysOf(usePaused(days, TYPING_MS))
  const load = useLoadOnline(() => reorderSuggestions(leadDays), [leadDays])
  const { items = [], articles = [] } = load.data ?? {}
  const view = reorderView(items, articles)
  // An article gives one row for each size with a supplier, also for sizes that do not run low, so
  // from here on everything goes by the productId of a size.
  const rows = [
    ...view.orderItems,
    ...view.orderArticles.flatMap((article) =>
      orderableSizes(article).map((row) => ({
        ...row,
        name: dotted([article.name, row.size, row.colour]),
      })),
    ),
  ]

  /** Only what somebody has typed: the other quantities follow what is suggested. */
  const [typed, setTyped] = useState<Readonly<Record<string, string>>>({})
  // The ids taken out are kept, not the ticked ones, so a row that first turns up after a reload
  // starts out ticked.
  const [leftOut, setLeftOut] = useState<ReadonlySet<string>>(new Set())
  // An emptied box is '' and stays empty, because ?? falls back to the suggestion only where
  // nothing was ever typed.
  const quantityOf = ({ productId, suggested }: { productId: string; suggested: string }): string =>
    typed[productId] ?? qtyText(suggested)

  const [made, setMade] = useState<DraftOrders | null>(null)
  const booking = useBooking<DraftOrders>({
    form: 'reorder',
    doing: tr('make purchase orders'),
    tell: namesOf,
    onFound: setMade,
  })
  const confirming = useBooking({ form: 'reorder confirmed', doing: tr('make purchase orders') })
  const packing = useBooking({ form: 'pack sizes', doing: tr('change stock') })
  /** The next box may be left before the last one is saved. */
  const lastPack = useRef<Promise<unknown>>(undefined)
  const [packProblem, setPackProblem] = useState('')

  const ticked = rows
    .filter(({ productId }) => !leftOut.has(productId))
    .map((row) => ({ ...row, quantity: quantityOf(row).trim() }))
  // A 0 passes reorderQtyOk but falls at isAboveZero, so it goes on no order and is not named in
  // unread either.
  const wanted = ticked
    .filter(({ quantity }) => reorderQtyOk(quantity) && isAboveZero(quantity))
    .map(({ productId, quantity }) => ({ productId, quantity }))

  async function savePack({ productId, packSize }: ReorderItem, text: string): Promise<void> {
    const pack = text.trim()
    if (pack === qtyText(packSize ?? '')) return
    setPackProblem(
      pack === '' || isAboveZero(pack)
        ? ''
        : reorderQtyOk(pack)
          ? tr('The pack size must be more than zero.')
          : tr('The pack size is a number, like 10.'),
    )
    // An empty box goes on from here and is saved as null, which takes the pack size away. '0' and
    // 'x' stop, each with its own message set above.
    if (pack !== '' && !isAboveZero(pack)) return
    // The older promise is read and the new one stored with no await in between. An await there
    // would let two saves wait for the same older one and run side by side.
    const older = lastPack.current
    const saving = (async () => {
      await older
      return packing.book((keyed) => savePackSize(productId, pack || null, keyed), {
        step: productId,
        replaces: true,
      })
    })()
    lastPack.current = saving
    if (await saving) await load.reload()
  }

  const missing = made?.noSupplier.map(({ name }) => name).join(', ')
  return {
    load,
    view,
    rows,
    days,
    setDays,
    quantityOf,
    wanted,
    savePack: (...typed: Parameters<typeof savePack>) => void savePack(...typed),
    /** Ticked, and yet on no order: what was typed is no quantity. */
    unread: ticked
      .filter(({ quantity }) => quantity !== '' && !reorderQtyOk(quantity))
      .map(({ name }) => name),
    isLeftOut: (id: string) => leftOut.has(id),
    // A new Set is built each time, since React would not render again for the same one changed in
    // place.
    toggle: (id: string) =>
      setLeftOut(
        (now) => new Set(now.has(id) ? [...now].filter((one) => one !== id) : [...now, id]),
      ),
    type: (id: string, quantity: string) => setTyped((now) => ({ ...now, [id]: quantity })),
    orders: made?.orders ?? [],
    isMaking: booking.busy,
    isConfirming: confirming.busy,
    problem:
      packProblem ||
      booking.problem ||
      packing.problem ||
      confirming.problem ||
      (missing
        ? trf(
            'No supplier on record for: {0}. Buy them once with a purchase bill, or order them by hand.',
            missing,
          )
        : ''),
    make: async (): Promise<void> => {
      setPackProblem('')
      // Only a booking that returns drafts replaces made; otherwise the earlier orders stay as
      // they are.
      const drafted = await booking.book((keyed) => makeDraftOrders(leadDays, wanted, keyed))
      if (drafted) setMade(drafted)
    },
    confirm: async (id: string): Promise<void> => {
      const isDone = await confirming.book((keyed) => confirmPurchaseOrder(id, keyed), { step: id })
      if (!isDone) return
      // The order is marked in the drafts already held, as the reload below fetches suggestions
      // and does not touch made.
      setMade(
        (now) =>
          now && {
            ...now,
            orders: now.orders.map((one) => (one.id === id ? { ...one, confirmed: true } : one)),
          },
      )
      await load.reload()
    },
  }
}

export type ReorderDesk = ReturnType<typeof useReorder>
