import type { BillOptions } from '#/billing/billOptions'
import { needsPrescription, prescriptionProblem } from '#/billing/prescription'
import { qtyToMillis } from '#/billing/units'
import { onePieceTwice } from '#/desks/jewellery/rules/counterPiece'
import { tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import type { buyerLicenceState } from '#/sell/bill/rules/buyerLicence'
import { isNoDiscountSchedule } from '#/sell/bill/rules/noDiscountSchedules'
import type { CartLine } from '#/sell/till/rules/cart'
import { rxBillOptions, type CounterRx } from '#/sell/till/rules/prescription'

type Line = Pick<
  CartLine,
  'key' | 'productId' | 'qty' | 'serials' | 'batchId' | 'note' | 'tradeFields'
>
type Items = ReadonlyMap<string, Pick<Product, 'name' | 'drugSchedule' | 'tracksSerials'>>

/** Why a cart cannot be paid. */
export type SaleStop =
  | {
      code: 'QUANTITY' | 'SERIALS' | 'EXPIRED' | 'BATCH_TWICE' | 'BATCH_SHORT'
      key: string
      name: string
    }
  | { code: 'RX'; text: string }
  | { code: 'RX_DISCOUNT' }
  | { code: 'HUID' | 'TAG' }

export interface StopContext {
  rx?: CounterRx | null | undefined
  /** The shop asks for the prescription of Schedule H medicine too. */
  scheduleH: boolean
  /** Who sells medicines too needs neither patient nor doctor. */
  buyerLicence?: ReturnType<typeof buyerLicenceState>
  /** In basis points or paise: only whether there is one counts. */
  discountBps: number
  /** Lines of which only expired stock is left. */
  expiredKeys: ReadonlySet<string>
  /** Lines that ask for more than their batch holds, where the shop sells no more than it has. */
  shortKeys?: ReadonlySet<string>
}

/** One serial number for each piece; null for a quantity that is no number of pieces. */
export function serialsNeeded(qty: string): number | null {
  const millis = qtyToMillis(qty)
  return millis !== null && millis % 1000 === 0 ? millis / 1000 : null
}

/** Each schedule of which there is a medicine in the cart; most carts have none. */
export function cartSchedules(lines: readonly Line[], items: Items): string[] {
  const schedules = new Set<string>()
  for (const { productId } of lines) {
    const schedule = items.get(productId)?.drugSchedule
    if (schedule) schedules.add(schedule)
  }
  return [...schedules]
}

export const needsRx = (schedules: readonly string[], scheduleH: boolean): boolean =>
  needsPrescription(schedules, { scheduleH })

/** The items that are on lines with different batches. */
function inTwoBatches(lines: readonly Line[]): Set<string> {
  const first = new Map<string, string>()
  const twice = new Set<string>()
  for (const { productId, batchId = '' } of lines) {
    const known = first.get(productId)
    if (known === undefined) first.set(productId, batchId)
    else if (known !== batchId) twice.add(productId)
  }
  return twice
}

function lineStop(
  line: Line,
  items: Items,
  expiredKeys: ReadonlySet<string>,
  shortKeys: ReadonlySet<string>,
  twice: ReadonlySet<string>,
): SaleStop | null {
  const item = items.get(line.productId)
  if (!item) return null
  const { key } = line
  const { name } = item
  // Emptied, or "1/2": the whole bill has no total then.
  if (qtyToMillis(line.qty) === null) return { code: 'QUANTITY', key, name }
  if (item.tracksSerials && serialsNeeded(line.qty) !== (line.serials?.length ?? 0)) {
    return { code: 'SERIALS', key, name }
  }
  if (expiredKeys.has(key)) return { code: 'EXPIRED', key, name }
  if (shortKeys.has(key)) return { code: 'BATCH_SHORT', key, name }
  return twice.has(line.productId) ? { code: 'BATCH_TWICE', key, name } : null
}

export function cartStop(
  lines: readonly Line[],
  items: Items,
  {
    rx,
    scheduleH,
    buyerLicence = 'none',
    discountBps,
    expiredKeys,
    shortKeys = new Set(),
  }: StopContext,
): SaleStop | null {
  const twice = inTwoBatches(lines)
  for (const line of lines) {
    const stop = lineStop(line, items, expiredKeys, shortKeys, twice)
    if (stop) return stop
  }
  const piece = onePieceTwice(lines)
  if (piece) return { code: piece }
  const schedules = cartSchedules(lines, items)
  const text = prescriptionProblem(schedules, rxBillOptions(rx, true), {
    scheduleH,
    buyerLicence,
    patientAddress: rx?.patientAddress ?? '',
  })
  if (text) return { code: 'RX', text }
  return discountBps > 0 && schedules.some(isNoDiscountSchedule) ? { code: 'RX_DISCOUNT' } : null
}

export function stopWords(stop: SaleStop): string {
  switch (stop.code) {
    case 'QUANTITY':
      return trf('Invalid quantity for {0}', stop.name)
    case 'SERIALS':
      return trf('Choose the serial numbers for {0} — one for each piece.', stop.name)
    case 'EXPIRED':
      return trf('{0}: expired medicine cannot be sold. Pick another batch.', stop.name)
    case 'BATCH_SHORT':
      return trf(
        '{0}: its batch holds less than that. Sell less, or pick another batch.',
        stop.name,
      )
    case 'BATCH_TWICE':
      return trf(
        '{0} is on two lines with different batches. A bill takes one batch for each medicine.',
        stop.name,
      )
    case 'HUID':
      return tr('One HUID is one piece: it can be on only one line, with quantity 1.')
    case 'TAG':
      return tr('One tag is one piece: it can be on only one line, with quantity 1.')
    case 'RX':
      return tr(stop.text)
    case 'RX_DISCOUNT':
      return tr(
        'A Schedule H, H1 or X medicine is sold at its price: no discount, coupon or loyalty points on it. Clear them or bill the medicine on its own.',
      )
  }
}

const LONGEST_DESCRIPTION = 500

/** The batches and notes of a cart's lines as its bill takes them: one of each for an item. */
export function lineBillOptions(
  lines: readonly Line[],
): Pick<BillOptions, 'lineBatches' | 'lineDescriptions'> {
  const lineBatches: NonNullable<BillOptions['lineBatches']> = {}
  const lineDescriptions: Record<string, string> = {}
  for (const { productId, batchId, note } of lines) {
    if (batchId) lineBatches[productId] = { batchId }
    const text = [lineDescriptions[productId], note?.trim()].filter(Boolean).join('; ')
    if (text) lineDescriptions[productId] = text.slice(0, LONGEST_DESCRIPTION)
  }
  return {
    ...(Object.keys(lineBatches).length ? { lineBatches } : {}),
    ...(Object.keys(lineDescriptions).length ? { lineDescriptions } : {}),
  }
}
