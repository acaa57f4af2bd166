/*
 * Turns a stored item, or none, into the values its form edits. Plain columns get a default when
 * missing: an empty string for typed texts, null for choices. Members stored as JSON are checked
 * one by one, because their types are not assured, and what does not fit is dropped or read as
 * null.
 */
import type { Product } from '#/store/records/Product'
import type { AutoPart } from '#/store/writes/itemValues'
import { cleanTradeFields } from '#/trade/rules/cleanTradeFields'
import type { TradeValues } from '#/trade/rules/tradeField'

/** An item's facts beside its price and tax, as its form holds them. */
export interface ItemExtras {
  categoryId: string | null
  /** Other names, with commas between them. */
  aliases: string
  notForSale: boolean
  customFields: Record<string, string>
  saltComposition: string
  drugSchedule: string | null
  articleNo: string
  brand: string
  season: string
  gender: string | null
  autoPart: AutoPart | null
  tradeFields: TradeValues | null
  description: string
  cessRateBps: number | null
}

type Stored = Readonly<Record<string, unknown>>

const isText = (value: unknown): value is string => typeof value === 'string'

const textIn = (stored: Stored, key: string): string | null => {
  const value = stored[key]
  return isText(value) ? value : null
}

/**
 * Entries that are not texts are dropped: ["A1", 7, "B2"] gives ["A1", "B2"]. An empty list stays
 * a list, and only something that is no list gives null.
 */
const textsIn = (stored: Stored, key: string): string[] | null => {
  const value = stored[key]
  return Array.isArray(value) ? value.filter(isText) : null
}

/** The record is stored as JSON, so a member may hold anything. */
function autoPartOf(stored: Stored | null | undefined): AutoPart | null {
  // No record stays null, whereas an empty one gives a part with each member null.
  if (!stored) return null
  // Only a number is taken, so a stored text "12" reads as null.
  const months = stored['warrantyMonths']
  return {
    partNo: textIn(stored, 'partNo'),
    oemNo: textIn(stored, 'oemNo'),
    otherNos: textsIn(stored, 'otherNos'),
    replacedById: textIn(stored, 'replacedById'),
    rack: textIn(stored, 'rack'),
    fits: textsIn(stored, 'fits'),
    warrantyMonths: typeof months === 'number' ? months : null,
  }
}

/** Custom values are texts; whatever else a record holds would not survive a text field. */
export const fieldTexts = (stored: Stored | null | undefined): Record<string, string> =>
  Object.fromEntries(
    Object.entries(stored ?? {}).flatMap(([id, value]) =>
      isText(value) ? [[id, value]] : typeof value === 'number' ? [[id, String(value)]] : [],
    ),
  )

/**
 * Called without an item it gives the start of a new one: for sale, without a category and with
 * empty texts. The cess rate uses || where the others use ??, so a stored 0 becomes null as well.
 */
export const itemExtrasOf = (item?: Product): ItemExtras => ({
  categoryId: item?.categoryId ?? null,
  aliases: item?.aliases ?? '',
  notForSale: item?.notForSale ?? false,
  customFields: fieldTexts(item?.customFields),
  saltComposition: item?.saltComposition ?? '',
  drugSchedule: item?.drugSchedule ?? null,
  articleNo: item?.articleNo ?? '',
  brand: item?.brand ?? '',
  season: item?.season ?? '',
  gender: item?.gender ?? null,
  autoPart: autoPartOf(item?.autoPart),
  tradeFields: cleanTradeFields('item', item?.tradeFields),
  description: item?.description ?? '',
  cessRateBps: item?.ownCessRateBps || null,
})
