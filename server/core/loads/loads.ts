/*
 * Keeps truckloads of goods from entry to departure or cancellation. Input passes loadInput, then
 * contentOf fills it from contacts, items and stock before it is stored. The status is never
 * stored: it follows from the cancel reason and the linked challan, so a challan cancelled
 * elsewhere opens the load again. Changing and dispatching go through openLoad, while cancelling
 * also works on a load that has left.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type { LoadKind, MfgLoad, PackKind } from '#/desks/loads/client'
import { PACKS } from '#/desks/loads/rules/packs'
import { bps, day, paise, someWords } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { cancelChallan, challans, dispatchChallan, writeChallan } from '../challans/challans'
import { ewayBill } from '../factory/inputs'
import { someMillis, threeDecimals } from '../factory/quantities'
import { products } from '../items/items'
import { giveNumber } from '../documents/numbers'
import { contacts } from '../parties/parties'
import { batchesOf } from '../stock/pieces'

export interface LoadLine {
  id: string
  productId: string
  /**
   * Copied from the item when the line is written, like the unit, so the load keeps the wording it
   * had then.
   */
  productName: string
  unit: string
  /**
   * Thousandths of the unit: 2500 is 2.5.
   */
  millis: number
  /**
   * Null means not known yet, which is different from zero: it makes the value of the whole load
   * unknown.
   */
  ratePaise: number | null
  shade: string | null
  calibre: string | null
  grade: string | null
  /**
   * In the spelling of the stock where the batch is known there, otherwise as typed.
   */
  batchNo: string | null
  /**
   * Null whenever there is no packCount.
   */
  packKind: PackKind | null
  packCount: number | null
  /**
   * Pallets under the goods, counted beside the packs: 40 cartons may stand on 2 pallets.
   */
  palletCount: number | null
  packSize: string | null
}

/** One truck of tiles or chemicals for one customer. */
export interface Load {
  number: string
  kind: LoadKind
  contactId: string
  /**
   * As typed by the user. Commission goes by the day of the challan instead.
   */
  loadedOn: string
  truckNo: string | null
  driverName: string | null
  /** Who brought the order, and gets a share of what the goods are worth. */
  brokerContactId: string | null
  /**
   * In basis points, and 0 when the load has no broker.
   */
  brokerBps: number
  brokerPaidOn: string | null
  /** Without it, all that the load was worth to him then. */
  brokerPaidPaise?: number
  certificateNo: string | null
  safetySheetRef: string | null
  hazardNote: string | null
  ewayBillNumber: string | null
  notes: string | null
  lines: readonly LoadLine[]
  /** With which the goods left. It may be cancelled at its own desk: then they are here again. */
  challanId: string | null
  /**
   * Anything but null makes the load cancelled, whatever its challan says.
   */
  cancelReason: string | null
}

export const loads = (shop: Shop): Records<Load> => shop.records<Load>('goodsLoad', 'Load')

/**
 * The least number differs: a pack count starts at 1, while 0 pallets is a valid answer.
 */
const count = (least: number) => z.int().min(least).max(999_999_999).nullish()

const line = z.object({
  productId: z.string(),
  quantity: someMillis,
  ratePaise: paise.nullish(),
  shade: someWords(30),
  calibre: someWords(30),
  grade: someWords(30),
  batchNo: someWords(40),
  packKind: z.enum(['CARTON', 'PALLET', 'DRUM', 'BAG', 'BOX']).nullish(),
  packCount: count(1),
  palletCount: count(0),
  packSize: someWords(40),
})

/**
 * The last check spans fields: each pack kind must be among those that PACKS lists for the kind of
 * load. A line without a pack kind passes.
 */
export const loadInput = z
  .object({
    kind: z.enum(['TILES', 'CHEMICALS']),
    contactId: z.string(),
    loadedOn: day,
    brokerContactId: z.string().nullish(),
    brokerBps: bps.nullish(),
    truckNo: someWords(20),
    driverName: someWords(60),
    certificateNo: someWords(40),
    safetySheetRef: someWords(80),
    hazardNote: someWords(240),
    ewayBillNumber: ewayBill,
    notes: someWords(240),
    lines: z.array(line).min(1, 'Add the goods').max(200),
  })
  .refine(
    ({ kind, lines }) =>
      lines.every(({ packKind }) => !packKind || PACKS[kind].some(([one]) => one === packKind)),
    'These goods are not packed like that.',
  )

type Sent = z.output<typeof loadInput>

/**
 * The batch of the item that a load names. A number that the stock does not know would print on the challan, while
 * the bill takes another batch.
 */
function batchIn(
  shop: Shop,
  { productId, productName, batchNo }: Pick<LoadLine, 'productId' | 'productName' | 'batchNo'>,
) {
  if (!batchNo) return null
  const known = batchesOf(shop, productId)
  // An item without any batches in stock is let through, and lineOf then keeps the number as
  // typed.
  if (known.length === 0) return null
  // Capitals make no difference, so "ab1" finds "AB1".
  const named = known.find((one) => one.batchNo.toUpperCase() === batchNo.toUpperCase())
  return (
    named ??
    refuse(
      422,
      'NO_BATCH',
      `"${productName}" has no batch ${batchNo} in stock. Check the number, or enter that batch first.`,
    )
  )
}

/** A tile has its shade and grade from the item, where the load does not say another. */
function lineOf(shop: Shop, kind: LoadKind, sent: Sent['lines'][number]): LoadLine {
  // The defaults turn missing fields into null, so the stored line has no undefined counts.
  const { quantity: millis, ratePaise = null, packCount = null, palletCount = null, ...rest } = sent
  const { name: productName, unit, tradeFields } = products(shop).get(sent.productId)
  // Chemicals get an empty object, so nothing is filled in from the item for them.
  const known = (kind === 'TILES' && tradeFields) || {}
  const ofItem = (field: 'shadeNo' | 'calibre' | 'grade') => {
    const value = known[field]
    return typeof value === 'string' ? value : null
  }
  // The named fields come after the spread and replace what was sent. The id is new at each call,
  // so changing a load gives its lines new ids; do not hold on to them.
  return {
    ...rest,
    id: randomUUID(),
    productName,
    unit: unit ?? '',
    millis,
    ratePaise,
    shade: rest.shade ?? ofItem('shadeNo'),
    calibre: rest.calibre ?? ofItem('calibre'),
    grade: rest.grade ?? ofItem('grade'),
    batchNo: batchIn(shop, { ...rest, productName })?.batchNo ?? rest.batchNo,
    packKind: packCount === null ? null : (rest.packKind ?? null),
    packCount,
    palletCount,
  }
}

/**
 * The part of a load that the user may set, shared by creating and changing. The contacts are
 * fetched for the check alone, as the results go unused. A share sent without a broker is stored
 * as 0.
 */
function contentOf(shop: Shop, { brokerContactId = null, brokerBps, lines, ...sent }: Sent) {
  contacts(shop).get(sent.contactId)
  if (brokerContactId) contacts(shop).get(brokerContactId)
  return {
    ...sent,
    brokerContactId,
    brokerBps: brokerContactId ? (brokerBps ?? 0) : 0,
    lines: lines.map((one) => lineOf(shop, sent.kind, one)),
  }
}

export function createLoad(shop: Shop, sent: Sent): Saved<Load> {
  // Made up front because the number is given for this id and the load is stored under it. The
  // content comes before the number, so a refused line uses none up.
  const id = randomUUID()
  const content = contentOf(shop, sent)
  return loads(shop).add(
    {
      ...content,
      // The truck may be loaded tomorrow, and its day mistyped: neither belongs in the number.
      number: giveNumber(shop, {
        documentType: 'goods-load',
        id,
        date: indiaDay(shop.madeAt()),
      }),
      brokerPaidOn: null,
      challanId: null,
      cancelReason: null,
    },
    id,
  )
}

/**
 * A cancelled challan counts as none. Callers thereby see the goods as back in the shop.
 */
export const challanOf = (shop: Shop, { challanId }: Load) => {
  const challan = challanId ? challans(shop.whole).find(challanId) : null
  return challan && challan.status !== 'CANCELLED' ? challan : null
}

export function statusOf(shop: Shop, load: Load): MfgLoad['status'] {
  if (load.cancelReason !== null) return 'CANCELLED'
  return challanOf(shop, load) ? 'DISPATCHED' : 'OPEN'
}

/**
 * The gate for changes and dispatch: returns the load if it is open and refuses otherwise, naming
 * the reason.
 */
function openLoad(shop: Shop, id: string): Saved<Load> {
  const load = loads(shop).get(id)
  const status = statusOf(shop, load)
  if (status === 'OPEN') return load
  return refuse(
    409,
    'LOAD_NOT_OPEN',
    status === 'CANCELLED'
      ? `Load ${load.number} is cancelled.`
      : `Load ${load.number} has left already.`,
  )
}

export function updateLoad(shop: Shop, id: string, sent: Sent): Saved<Load> {
  const { kind } = openLoad(shop, id)
  // The stored kind overrides the one sent, so tiles never turn into chemicals. Number, challan
  // and payment are not part of the content and stay.
  return loads(shop).change(id, contentOf(shop, { ...sent, kind }))
}

/** Nobody knows a sum of which a part is unknown. */
export const sumIfKnown = (amounts: readonly (number | null)[]): number | null =>
  amounts.reduce((sum, one) => (sum === null || one === null ? null : sum + one), 0)

/**
 * Gives an empty string for a contact that is not found, so lists can still be shown.
 */
export const nameOf = (shop: Shop, id: string): string =>
  contacts(shop.whole).find(id)?.displayName ?? ''

/** "Shade 12, 40 cartons": what the driver and the customer count by. */
export function packingOf(kind: LoadKind, one: LoadLine): string {
  // PACKS pairs a code with its label. A count prints when its label is found too, and zero
  // pallets drop out with the other empty parts.
  const pack = PACKS[kind].find(([code]) => code === one.packKind)?.[1].toLowerCase()
  return [
    // A bare "12" would be read as a number of cartons.
    [one.shade && `Shade ${one.shade}`, one.calibre, one.grade].filter(Boolean).join(' '),
    one.batchNo && `Batch ${one.batchNo}`,
    one.packCount && pack && `${one.packCount} ${pack}`,
    one.palletCount && `${one.palletCount} pallets`,
    one.packSize,
  ]
    .filter(Boolean)
    .join(', ')
}

/** The goods leave on a delivery challan like any others, at the rates of the load. */
export function dispatchLoad(shop: Shop, id: string): void {
  // Writes a draft challan, sends it off, and links it last. The link is what makes the load count
  // as dispatched.
  const load = openLoad(shop, id)
  const { certificateNo, hazardNote, kind, lines, notes, number, safetySheetRef } = load
  // Batches are looked up again here, as the stock may have changed since the load was written; an
  // unknown one refuses before any challan exists.
  const draft = writeChallan(shop, {
    contactId: load.contactId,
    reason: 'LINE_SALE',
    vehicleNumber: load.truckNo,
    ewayBillNumber: load.ewayBillNumber,
    notes: [
      `Load ${number}`,
      hazardNote && `Hazardous goods: ${hazardNote}`,
      certificateNo && `Test certificate ${certificateNo}`,
      safetySheetRef && `Safety sheet ${safetySheetRef}`,
      notes,
    ]
      .filter(Boolean)
      .join('. '),
    lines: lines.map((one) => ({
      productId: one.productId,
      quantity: threeDecimals(one.millis),
      ratePaise: one.ratePaise,
      description: packingOf(kind, one) || null,
      batchId: batchIn(shop, one)?.batchId ?? null,
    })),
  })
  dispatchChallan(shop, draft.id, null)
  loads(shop).change(id, { challanId: draft.id })
}

export function cancelLoad(shop: Shop, id: string, cancelReason: string): void {
  const load = loads(shop).get(id)
  // A second cancellation changes nothing, and the first reason stands.
  if (load.cancelReason !== null) return
  const challan = challanOf(shop, load)
  // The goods come back by cancelling the challan, with the same reason. A load that never left,
  // or whose challan is cancelled already, skips this.
  if (challan) cancelChallan(shop.whole, challan.id, cancelReason)
  loads(shop).change(id, { cancelReason })
}
