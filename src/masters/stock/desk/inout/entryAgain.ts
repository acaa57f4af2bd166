/*
 * Turns the body of an entry, as it was or would be sent, back into the text fields of a draft.
 * The body is treated as unknown data: a field of the wrong type becomes empty and does not throw.
 * Products are looked up in the local store.
 */
import { paiseToInput } from '#/billing/units'
import { isRecord } from '#/net/isRecord'
import { formatExpiry } from '#/sell/bill/rules/batchExpiry'
import { findLocalProduct } from '#/sell/bill/localFinders'
import { STOCK_REASONS } from '#/masters/stock/rules/stockReason'
import { EMPTY_ENTRY, type EntryDraft, type StockLine } from '../rules/stockEntry'

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '')
/**
 * A price of 0 is still a number and is kept as text; a missing one becomes empty.
 */
const priceOf = (value: unknown): string => (typeof value === 'number' ? paiseToInput(value) : '')

/**
 * Gives null when the product is not found, which entryAgain filters out.
 */
async function lineOf(sent: unknown): Promise<StockLine | null> {
  const line = isRecord(sent) ? sent : {}
  const product = await findLocalProduct(textOf(line['productId']))
  if (!product) return null
  const { serials } = line
  // A missing date parses to NaN, and the fallback leaves the expiry empty.
  return {
    product,
    qty: textOf(line['quantity']),
    batchNo: textOf(line['batchNo']),
    expiry: formatExpiry(Date.parse(textOf(line['expDate']))) ?? '',
    mrp: priceOf(line['mrpPaise']),
    ptr: priceOf(line['ptrPaise']),
    pts: priceOf(line['ptsPaise']),
    serials: Array.isArray(serials) ? serials.map(textOf) : [],
    batchId: textOf(line['batchId']),
  }
}

/** What was typed of an entry that the server refused. Items that are gone by now are left out. */
export async function entryAgain(body: Readonly<Record<string, unknown>>): Promise<EntryDraft> {
  // Lookups run side by side, yet the lines keep the order in which they were sent.
  const sent = Array.isArray(body['lines']) ? body['lines'] : []
  const lines = await Promise.all(sent.map(lineOf))
  return {
    ...EMPTY_ENTRY,
    direction: body['direction'] === 'OUT' ? 'OUT' : 'IN',
    reason: STOCK_REASONS.find((reason) => reason === body['reason']) ?? null,
    note: textOf(body['notes']),
    project: textOf(body['contractProjectId']),
    lines: lines.filter((line) => line !== null),
  }
}
