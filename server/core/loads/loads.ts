import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { computeLine } from '#/billing/computeLine'
import { timesOver } from '#/billing/rounding'
import { lineSubtotalPaise } from '#/billing/units'
import type {
  BrokerMonth,
  LoadDetail,
  LoadKind,
  LoadTotals,
  MfgLoad,
  MfgLoadLine,
  PackKind,
  TruckDay,
} from '#/desks/loads/client'
import { PACKS } from '#/desks/loads/rules/packs'
import { bps, day, paise } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import {
  cancelChallan,
  challans,
  dispatchChallan,
  millisBack,
  sentChallan,
  writeChallan,
} from '../challans'
import { ewayBill, someWords } from '../factory/inputs'
import { someMillis, threeDecimals } from '../factory/quantities'
import { products } from '../items'
import { preferencesOf } from '../preferences'
import { chargesGst } from '../bills/chargesGst'
import { giveNumber } from '../numbers'
import { contacts } from '../parties'
import { batchesOf } from '../pieces'

interface LoadLine {
  id: string
  productId: string
  productName: string
  unit: string
  millis: number
  ratePaise: number | null
  shade: string | null
  calibre: string | null
  grade: string | null
  batchNo: string | null
  packKind: PackKind | null
  packCount: number | null
  palletCount: number | null
  packSize: string | null
}

/** One truck of tiles or chemicals for one customer. */
interface Load {
  number: string
  kind: LoadKind
  contactId: string
  loadedOn: string
  truckNo: string | null
  driverName: string | null
  /** Who brought the order, and gets a share of what the goods are worth. */
  brokerContactId: string | null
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
  cancelReason: string | null
}

export const loads = (shop: Shop): Records<Load> => shop.records<Load>('goodsLoad', 'Load')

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
  if (known.length === 0) return null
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
  const { quantity: millis, ratePaise = null, packCount = null, palletCount = null, ...rest } = sent
  const { name: productName, unit, tradeFields } = products(shop).get(sent.productId)
  const known = (kind === 'TILES' && tradeFields) || {}
  const ofItem = (field: 'shadeNo' | 'calibre' | 'grade') => {
    const value = known[field]
    return typeof value === 'string' ? value : null
  }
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

const challanOf = (shop: Shop, { challanId }: Load) => {
  const challan = challanId ? challans(shop.whole).find(challanId) : null
  return challan && challan.status !== 'CANCELLED' ? challan : null
}

function statusOf(shop: Shop, load: Load): MfgLoad['status'] {
  if (load.cancelReason !== null) return 'CANCELLED'
  return challanOf(shop, load) ? 'DISPATCHED' : 'OPEN'
}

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
  return loads(shop).change(id, contentOf(shop, { ...sent, kind }))
}

/** A broker brings the price of the goods, and no GST that may be inside it. */
function earnsOn(shop: Shop): (line: LoadLine) => number | null {
  const usual = preferencesOf(shop).priceIncludesTaxDefault === true
  const isTaxed = chargesGst(shop)
  return ({ productId, ratePaise, millis }) => {
    if (ratePaise === null) return null
    const { priceIncludesTax, defaultGstRateBps } = products(shop.whole).get(productId)
    return computeLine({
      qtyMillis: millis,
      unitPricePaise: ratePaise,
      gstRateBps: isTaxed ? (defaultGstRateBps ?? 0) : 0,
      priceIncludesTax: priceIncludesTax ?? usual,
    }).taxablePaise
  }
}

const valueOf = ({ ratePaise, millis }: LoadLine): number | null =>
  ratePaise === null ? null : lineSubtotalPaise(millis, ratePaise)

/** Nobody knows a sum of which a part is unknown. */
const sumOf = (amounts: readonly (number | null)[]): number | null =>
  amounts.reduce((sum, one) => (sum === null || one === null ? null : sum + one), 0)

function totalsOf(lines: readonly LoadLine[]): LoadTotals {
  const packs = (kind: PackKind) =>
    lines.reduce((sum, one) => sum + (one.packKind === kind ? (one.packCount ?? 0) : 0), 0)
  return {
    cartons: packs('CARTON'),
    pallets: lines.reduce((sum, one) => sum + (one.palletCount ?? 0), packs('PALLET')),
    drums: packs('DRUM'),
    bags: packs('BAG'),
    boxes: packs('BOX'),
    valuePaise: sumOf(lines.map(valueOf)),
  }
}

const nameOf = (shop: Shop, id: string): string => contacts(shop.whole).find(id)?.displayName ?? ''

export const sentLoad = (shop: Shop, load: Saved<Load>): MfgLoad => ({
  id: load.id,
  number: load.number,
  kind: load.kind,
  customerName: nameOf(shop, load.contactId),
  loadedOn: load.loadedOn,
  truckNo: load.truckNo,
  totals: totalsOf(load.lines),
  status: statusOf(shop, load),
  certificateNo: load.certificateNo,
  hazardNote: load.hazardNote,
})

/** What of a load came back with a credit note: nobody has brought that to a buyer. */
function backPaise(shop: Shop, load: Load): number {
  const challan = challanOf(shop, load)
  if (!challan) return 0
  return [...Map.groupBy(load.lines, ({ productId }) => productId)].reduce(
    (sum, [productId, own]) => {
      const millis = own.reduce((all, one) => all + one.millis, 0)
      const back = Math.min(millis, millisBack(shop, challan, productId))
      return sum + timesOver(sumOf(own.map(earnsOn(shop))) ?? 0, back, millis)
    },
    0,
  )
}

const commissionOf = (shop: Shop, load: Load) => {
  const { brokerBps, lines } = load
  const worthPaise = sumOf(lines.map(earnsOn(shop)))
  const basePaise = worthPaise === null ? null : worthPaise - backPaise(shop, load)
  return {
    basePaise,
    commissionPaise: basePaise === null ? null : timesOver(basePaise, brokerBps, 10_000),
  }
}

export function loadDetail(shop: Shop, id: string): LoadDetail {
  const load = loads(shop).get(id)
  const { brokerContactId } = load
  const challan = challanOf(shop, load)
  return {
    ...sentLoad(shop, load),
    driverName: load.driverName,
    challanId: challan?.id ?? null,
    challanNumber: challan?.challanNumber ?? null,
    invoiceId: challan && (sentChallan(shop.whole, challan).invoice?.id ?? null),
    ewayBillNumber: load.ewayBillNumber,
    safetySheetRef: load.safetySheetRef,
    notes: load.notes,
    brokerName: brokerContactId && nameOf(shop, brokerContactId),
    brokerBps: load.brokerBps,
    commissionPaise: brokerContactId ? commissionOf(shop, load).commissionPaise : null,
    brokerPaidOn: load.brokerPaidOn,
    cancelReason: load.cancelReason,
    lines: load.lines.map(
      ({ productId: _product, ratePaise: _rate, millis, ...one }): MfgLoadLine => ({
        ...one,
        quantity: threeDecimals(millis),
        valuePaise: valueOf({ ...one, productId: '', ratePaise: _rate, millis }),
      }),
    ),
  }
}

/** "Shade 12, 40 cartons": what the driver and the customer count by. */
export function packingOf(kind: LoadKind, one: LoadLine): string {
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
  const load = openLoad(shop, id)
  const { certificateNo, hazardNote, kind, lines, notes, number, safetySheetRef } = load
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
  if (load.cancelReason !== null) return
  const challan = challanOf(shop, load)
  if (challan) cancelChallan(shop.whole, challan.id, cancelReason)
  loads(shop).change(id, { cancelReason })
}

/** What each truck took on each day, the newest first. */
export function truckDays(shop: Shop, kind: LoadKind, { from, to }: Days): TruckDay[] {
  const standing = loads(shop)
    .list({ where: { kind }, newestFirst: true })
    .filter(
      ({ loadedOn, cancelReason }) => cancelReason === null && loadedOn >= from && loadedOn <= to,
    )
  const trucks = Map.groupBy(standing, (load) => `${load.loadedOn} ${load.truckNo ?? ''}`)
  return [...trucks.values()]
    .map((all): TruckDay => ({
      day: all[0]?.loadedOn ?? '',
      truckNo: all[0]?.truckNo ?? '',
      driverName: all.find(({ driverName }) => driverName)?.driverName ?? null,
      totals: totalsOf(all.flatMap(({ lines }) => lines)),
      loads: all.map(({ id, number, contactId }) => ({
        id,
        number,
        customerName: nameOf(shop, contactId),
      })),
    }))
    .toSorted((a, b) => b.day.localeCompare(a.day))
}

/**
 * The loads of a month that left with a broker, by the day on which they left. One that came back after he was paid
 * stays: that is taken off what he gets next.
 */
function brokered(shop: Shop, month: string) {
  return loads(shop)
    .list()
    .flatMap((load) => {
      const { brokerContactId, brokerPaidOn, challanId } = load
      const challan = challanId ? challans(shop.whole).find(challanId) : null
      const on = challan && indiaDay(challan.dispatchedAt ?? challan.challanDate)
      if (!brokerContactId || !on?.startsWith(month)) return []
      const { basePaise, commissionPaise } = commissionOf(shop, load)
      const isBack = statusOf(shop, load) !== 'DISPATCHED'
      const paidPaise = brokerPaidOn === null ? 0 : (load.brokerPaidPaise ?? commissionPaise ?? 0)
      if (isBack && paidPaise === 0) return []
      const earnedPaise = isBack ? 0 : commissionPaise
      return { ...load, brokerContactId, on, isBack, basePaise, earnedPaise, paidPaise }
    })
}

type Brokered = ReturnType<typeof brokered>

const dueOn = (some: Brokered): number =>
  some.reduce((sum, { earnedPaise, paidPaise }) => sum + (earnedPaise ?? 0) - paidPaise, 0)

export function brokerMonth(shop: Shop, month: string): BrokerMonth {
  const brokers = Map.groupBy(brokered(shop, month), ({ brokerContactId }) => brokerContactId)
  const items = [...brokers].map(([brokerContactId, all]) => ({
    brokerContactId,
    broker: nameOf(shop, brokerContactId),
    commissionPaise: all.reduce((sum, { earnedPaise }) => sum + (earnedPaise ?? 0), 0),
    duePaise: dueOn(all),
    unpricedLoads: all.filter(({ earnedPaise }) => earnedPaise === null).length,
    rows: all.map((load) => ({
      id: load.id,
      number: load.number,
      on: load.on,
      customerName: nameOf(shop, load.contactId),
      basePaise: load.basePaise,
      bps: load.brokerBps,
      commissionPaise: load.earnedPaise,
      paidOn: load.brokerPaidOn,
      isBack: load.isBack,
    })),
  }))
  return {
    month,
    totalCommissionPaise: items.reduce((sum, one) => sum + one.commissionPaise, 0),
    totalDuePaise: items.reduce((sum, one) => sum + one.duePaise, 0),
    items,
  }
}

interface Paid {
  brokerContactId: string
  /** What stood on the screen as due. */
  duePaise?: number | null | undefined
}

/** What nobody could work out yet stays due. */
export function markBrokerPaid(shop: Shop, month: string, { brokerContactId, duePaise }: Paid) {
  const loadsIn = (some: Shop) =>
    brokered(some, month).filter((load) => load.brokerContactId === brokerContactId)
  const own = loadsIn(shop)
  const sum = dueOn(own)
  if (typeof duePaise === 'number' && duePaise !== dueOn(loadsIn(shop.seen))) {
    refuse(409, 'DUE_CHANGED', 'The commission has changed meanwhile. Look at it again.')
  }
  if (sum <= 0) return
  const today = indiaDay(shop.madeAt())
  for (const { id, isBack, earnedPaise, brokerPaidOn } of own) {
    if (earnedPaise === null) continue
    loads(shop).change(id, {
      brokerPaidOn: isBack ? null : (brokerPaidOn ?? today),
      brokerPaidPaise: earnedPaise,
    })
  }
}
