/*
 * Gathers what one line of the bill needs to draw itself and to send changes. The settings that
 * are the same for all lines are built once by lineSetting and passed in for each row; linePropsOf
 * then adds the row's own view, batches and warnings. Views are matched by position and item data
 * by key, so the rows must come in the order in which the bill was worked out.
 */
import { isSoldOut } from '#/sell/till/rules/batches'
import { pieceClash } from '#/trade/rules/jewels/huidClash'
import type { BillRow } from '../draft/BillDraft'
import { itemKeyOf } from '../draft/billRow'
import type { BillLineView } from '../estimate/Bill'
import { NO_OFFER } from '../estimate/deriveBill'
import { huidOf, tagNoOf } from '../rules/jewelWords'
import type { SectionProps } from '../sections/SectionProps'
import type { LineProps, LineSetting, StockCheck } from './LineProps'

/**
 * Preferences may not be there yet. Until they are, prices count as without tax, past prices are
 * remembered and the making discount has no cap.
 */
export const lineSetting = ({ draft, shop, bill }: SectionProps): LineSetting => ({
  day: bill.day,
  now: shop.now,
  online: shop.online,
  inclusiveDefault: shop.prefs?.priceIncludesTaxDefault ?? false,
  remembersPrices: shop.prefs?.partyPriceMemoryEnabled !== false,
  modes: bill.modes,
  sections: bill.sections,
  trade: shop.trade,
  customer: draft.customer,
  questions: shop.questions,
  hasRateBoard: shop.rateBoard !== null,
  makingCapBps: shop.prefs?.jewelStaffMakingDiscMaxBps ?? null,
})

/** For a row that the bill has not been worked out with yet. */
const UNKNOWN: BillLineView = {
  pricePaise: null,
  cataloguePaise: null,
  isListed: false,
  inclusive: false,
  factorMillis: 1000,
  amounts: null,
  rateBps: null,
  offer: NO_OFFER,
  jewel: null,
  costPaise: null,
  marginPaise: null,
  isBelowMin: false,
  batch: null,
  soldBatch: null,
  batchMrpPaise: null,
  batchPackMillis: null,
  batchFault: null,
}

/** Lines that sell one ornament more than once; worked out once for all lines of the bill. */
const clashesOf = new WeakMap<readonly BillRow[], ReturnType<typeof pieceClash<string>>>()

/**
 * The rows array itself is the key: the first line to ask fills the map and the others read from
 * it. A changed row must therefore arrive in a new array; one altered in place would keep the old
 * answer. An entry goes when its array is no longer held elsewhere.
 */
function clashOf({ draft, bill }: SectionProps, { rowId }: BillRow) {
  if (!bill.modes.jewellery) return undefined
  const { rows } = draft
  const known =
    clashesOf.get(rows) ??
    pieceClash(
      rows.map((row) => ({
        key: row.rowId,
        huid: huidOf(row),
        tagNo: tagNoOf(row),
        qty: row.qty,
      })),
    )
  clashesOf.set(rows, known)
  return known.get(rowId)
}

function shortOf({ preview }: SectionProps, { product }: BillRow): StockCheck | null {
  // Stock checks go by the server's id, so an item without one is never reported short, nor is
  // anything before a preview has come.
  const checks = product?.serverId ? (preview?.checks?.stock ?? []) : []
  return checks.find((check) => check.short && check.productId === product?.serverId) ?? null
}

/**
 * The number is the row's place in the bill. A row just added has no view there yet and gets
 * UNKNOWN, whose null price reads as not priced.
 */
export const linePropsOf = (
  section: SectionProps,
  setting: LineSetting,
  row: BillRow,
  at: number,
): LineProps => {
  const { draft, shop, bill, change } = section
  // The key belongs to the item, not the row: two lines with the same key share description,
  // batches and picked batch.
  const key = itemKeyOf(row)
  const batches = shop.batches.get(key)
  return {
    row,
    view: bill.views[at] ?? UNKNOWN,
    setting,
    description: draft.descriptions[key],
    // The last packs may have gone on this very bill, which keeps their batch.
    batches: draft.bill && isSoldOut(batches) ? undefined : batches,
    pickedBatch: draft.batches[key],
    clash: clashOf(section, row),
    short: shortOf(section, row),
    change,
  }
}
