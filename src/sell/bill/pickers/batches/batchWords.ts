import { getLang, trf } from '#/i18n/tr'
import { hasExpiry } from '#/trade/rules/expiryDay'
import {
  expiredPicked,
  isSoldOut,
  mmYy,
  sellFirstNote,
  type SellFirstNote,
} from '#/sell/till/rules/batches'
import { noBatchWords } from '#/sell/till/rules/rowFacts'
import { type FefoChoice, soldFrom, type StockBatch } from '#/sell/bill/rules/fefoPick'
import { dateText } from '#/ui/dates'
import { dotted } from '#/ui/dotted'

/** MM/YY; null for goods that do not expire. */
export function expiryOf(date: string | number | null | undefined): string | null {
  const time = typeof date === 'number' ? date : Date.parse(date ?? '')
  if (!Number.isFinite(time)) return null
  return hasExpiry(new Date(time).toISOString()) ? mmYy(time) : null
}

const sellsFrom = (batchNo: string, expiry: string | null): string =>
  expiry === null
    ? trf('Sells from lot {0}', batchNo)
    : trf('Sells from batch {0} (exp {1})', batchNo, expiry)

/** Which batch a line sells from, picked or by itself. */
export function batchSummary(
  picked: StockBatch | undefined,
  auto: FefoChoice | null,
  batches: readonly StockBatch[],
): string {
  if (picked) return sellsFrom(picked.batchNo, expiryOf(picked.expDate))
  if (!auto) return noBatchWords(isSoldOut(batches))
  const expiry = expiryOf(auto.exp)
  return auto.expired
    ? trf('Only EXPIRED stock left — batch {0}, {1}. Do not sell it.', auto.batchNo, expiry ?? '—')
    : sellsFrom(auto.batchNo, expiry)
}

export const sellFirstWords = (note: SellFirstNote): string =>
  note.kind === 'short'
    ? trf('Short expiry - sell batch {0} first', note.batchNo)
    : trf('Batch {0} expires sooner (short expiry) - sell it first', note.batchNo)

/** What speaks against the batch of a closed line: that there is none, or that it has to go soon. */
export function batchWarning(
  batches: readonly StockBatch[],
  pickedId: string | undefined,
): string | null {
  if (isSoldOut(batches)) return noBatchWords(true)
  const note = sellFirstNote(batches, pickedId)
  if (!note) return null
  const day = note.kind === 'sooner' ? note.expDate : soldFrom(batches, pickedId)?.expDate
  return dotted([sellFirstWords(note), day && trf('Expires {0}', dateText(day, getLang()))])
}

/** An expired batch may not be sold, whatever reason somebody gives. */
export const expiredNeedsReason = (
  batches: readonly StockBatch[] | null | undefined,
  batchId: string | null | undefined,
  _reason?: string,
): boolean => expiredPicked(batches, batchId)
