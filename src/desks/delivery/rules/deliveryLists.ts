import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { DeliverySheet } from '../types/round'
import { type DeliveryMark, shownMark } from './deliveryMarks'

export const LISTS_FILE = 'delivery-lists.json'
export const LISTS_KEPT = 12
export const SHEETS_KEPT = 12

/** An answer of the server, and when it was read. */
export interface KeptList<Data = unknown> {
  at: number
  data: Data
  /** It holds what fits a word that somebody has typed. */
  isSearched?: boolean
}

interface OfShop {
  /** By the day: each is of all routes. */
  sheets: Readonly<Record<string, KeptList<DeliverySheet>>>
  lists: Readonly<Record<string, KeptList>>
}

/** What can be looked at without a signal. It can all be read again: a file that is damaged counts as empty. */
export interface DeliveryListsStore {
  v: 2
  shops: Readonly<Record<string, OfShop>>
}

export const emptyLists = (): DeliveryListsStore => ({ v: 2, shops: {} })

export function parseLists(text: string): DeliveryListsStore | null {
  try {
    const { v, shops } = JSON.parse(text) as Partial<DeliveryListsStore>
    if (v === 2 && isValueObject(shops)) return { v, shops }
  } catch {
    // Nothing that could not be read again.
  }
  return null
}

const NONE: OfShop = { sheets: {}, lists: {} }

/** The newest, once those that are only looked at now and then are gone: they pushed out the others before. */
const newest = <Data>(
  all: Readonly<Record<string, KeptList<Data>>>,
  most: number,
  isSpare: (key: string, list: KeptList<Data>) => boolean,
): Record<string, KeptList<Data>> =>
  Object.fromEntries(
    Object.entries(all)
      .sort(([aKey, a], [bKey, b]) => {
        const spare = Number(isSpare(aKey, a)) - Number(isSpare(bKey, b))
        return spare || b.at - a.at
      })
      .slice(0, most),
  )

const withShop = (
  store: DeliveryListsStore,
  shop: string,
  changes: Partial<OfShop>,
): DeliveryListsStore => ({
  ...store,
  shops: { ...store.shops, [shop]: { ...NONE, ...store.shops[shop], ...changes } },
})

export const keptList = (store: DeliveryListsStore, shop: string, key: string): KeptList | null =>
  store.shops[shop]?.lists[key] ?? null

export const keepList = (
  store: DeliveryListsStore,
  shop: string,
  key: string,
  list: KeptList,
): DeliveryListsStore =>
  withShop(store, shop, {
    // Each pause in a name adds one.
    lists: newest(
      { ...store.shops[shop]?.lists, [key]: list },
      LISTS_KEPT,
      (_, { isSearched = false }) => isSearched,
    ),
  })

export const sheetFor = (
  store: DeliveryListsStore,
  shop: string,
  day: string,
): KeptList<DeliverySheet> | null => store.shops[shop]?.sheets[day] ?? null

export const keepSheet = (
  store: DeliveryListsStore,
  shop: string,
  day: string,
  sheet: KeptList<DeliverySheet>,
): DeliveryListsStore => {
  // The round goes on without a signal on the days ahead, and yesterday's may still be marked.
  const yesterday = dayPlus(indiaDay(sheet.at), -1)
  return withShop(store, shop, {
    sheets: newest(
      { ...store.shops[shop]?.sheets, [day]: sheet },
      SHEETS_KEPT,
      (of) => of < yesterday,
    ),
  })
}

/** The server has these marks now, and the sheets that lie here do not know it yet. */
export function layOver(
  store: DeliveryListsStore,
  shop: string,
  marks: readonly DeliveryMark[],
): DeliveryListsStore {
  const sheets = store.shops[shop]?.sheets ?? {}
  const days = new Set(marks.map(({ day }) => day))
  const marked = Object.entries(sheets).map(([day, kept]) => {
    if (!days.has(day)) return [day, kept]
    const items = kept.data.items.map((row) => {
      const shown = shownMark(row, day, marks, row.usualQuantity)
      return shown?.waiting
        ? { ...row, mark: { status: shown.status, quantity: shown.quantity } }
        : row
    })
    return [day, { ...kept, data: { ...kept.data, items } }]
  })
  return withShop(store, shop, { sheets: Object.fromEntries(marked) })
}
