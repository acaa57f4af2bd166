/*
 * Settles which HSN code, GST rate and answer an item gets when a bulk edit changes its code or
 * its rate. The rate book is asked first; the typed rate chooses among what it allows, and stands
 * by itself where the book gives none. notesOn then tells the user where the result differs from
 * what was asked, or needs a look.
 */
import {
  isSameCode,
  legalRateBps,
  optionForName,
  optionRate,
  rateAmong,
  sharedRates,
} from '#/billing/legalRate'
import type { GoodsAtRate, GstAnswerOption } from '#/billing/rateBook'
import type { Product } from '#server/core/items/items'
import { rateHere } from '#server/core/rates/rateHere'
import type { Shop } from '#server/frame/shop'

interface Wanted {
  hsnCode?: string | undefined
  defaultGstRateBps?: number | undefined
}

interface Gst {
  changes: Partial<Pick<Product, 'hsnCode' | 'defaultGstRateBps' | 'gstVariant'>>
  notes: string[]
  error?: string
}

const only = <Option>(fitting: readonly Option[]): Option | null =>
  fitting.length === 1 ? (fitting[0] ?? null) : null

/** The code, the rate and the answer that fit each other: the law's rate counts, whatever was asked for. */
export function gstFor(shop: Shop, item: Product, wanted: Wanted): Gst {
  const { hsnCode = item.hsnCode ?? '', defaultGstRateBps: typed } = wanted
  const isMoved = hsnCode !== item.hsnCode
  // An edit of other fields leaves the rate as it is, even where the book has another.
  if (!isMoved && typed === undefined) return { changes: {}, notes: [] }
  if (item.isLiquor) {
    return typed
      ? { changes: {}, notes: [], error: 'Liquor has no GST.' }
      : { changes: {}, notes: [] }
  }
  const record = rateHere(shop, hsnCode)
  const options: readonly GstAnswerOption[] = record?.options ?? []
  const before = item.defaultGstRateBps ?? undefined
  // An answer that was given for another code says nothing of this one.
  const kept = isMoved ? undefined : options.find(({ variant }) => variant === item.gstVariant)
  const fitting = options.filter((option) => optionRate(option) === (typed ?? before))
  // The order matters. The present answer wins if its rate fits, then the plain one, then a sole
  // match. If none fits, the present answer stands after all: with 40% typed on an answer of 5%,
  // the item stays at 5% and a note says so.
  const meant =
    fitting.find((option) => option === kept) ??
    // Of two answers with one rate, the plain one is what a bare rate means.
    fitting.find(({ variant }) => variant === 'default') ??
    only(fitting) ??
    kept ??
    optionForName(options, item.name)
  if (options.length > 1 && !meant) {
    const error = `HSN ${hsnCode} has more than one GST rate. Answer its question on the item.`
    return { changes: {}, notes: [], error }
  }
  const booked = record ? (record.exempt ? 0 : record.rateBps) : before
  const shared = meant ? [] : sharedRates(record)
  // The old rate counts as a choice only while the code is in essence the same: 19059040 shortened
  // to 1905 keeps its 0%.
  const isMeant = typed !== undefined || Boolean(item.hsnCode && isSameCode(item.hsnCode, hsnCode))
  const legal =
    shared.length > 0
      ? rateAmong(shared, typed ?? before ?? null, isMeant)
      : legalRateBps(record, null)
  // A rate of 0 is a real answer here, so the steps fall through on null and undefined alone.
  const rate = meant ? optionRate(meant) : (legal ?? typed ?? (isMoved ? booked : before))
  // Null wipes an answer that belonged to the old code; undefined leaves the field alone.
  const gstVariant = meant?.variant ?? (isMoved ? null : undefined)
  return {
    changes: {
      ...(isMoved && { hsnCode }),
      ...(rate !== undefined && { defaultGstRateBps: rate }),
      ...(gstVariant !== undefined && { gstVariant }),
    },
    notes: rate === undefined ? [] : notesOn(hsnCode, rate, { typed, before, shared }),
  }
}

function notesOn(
  code: string,
  rate: number,
  { typed, before, shared }: { typed?: number; before?: number; shared: readonly GoodsAtRate[] },
): string[] {
  if (shared.length > 0) {
    // The first of the shared rates, when typed, needs no second look.
    if (typed === shared[0]?.rateBps) return []
    const lawful = shared.map(({ rateBps }) => `${rateBps / 100}%`).join(' / ')
    return [`HSN ${code} has goods at ${lawful}. See that ${rate / 100}% fits this item.`]
  }
  if (rate === (typed ?? before)) return []
  return [`GST is ${rate / 100}% for HSN ${code}, so the item gets that.`]
}
