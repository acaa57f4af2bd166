import type { BaleBody, BaleDispatch } from '#/desks/retail/garments/client'
import type { Bale, BaleLine, BaleStatus } from '#/desks/retail/garments/types'
import { HEADER_TEXT_FIELDS } from '#/billing/billOptions'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, inputs } from '../bills/bills'
import { godowns } from '../stock/godowns'
import { products } from '../items/items'
import { contacts } from '../parties/parties'
import { signedMillis, signedQuantity } from '../stock/stock'

/** A cancelled one keeps its number: no other bale may have it, since it may stand on the cloth. */
export interface KeptBale {
  number: number
  status: BaleStatus | 'CANCELLED'
  contactId: string | null
  invoiceId: string | null
  godownId: string | null
  notes: string | null
  lines: BaleLine[]
  lrNo: string | null
  transporterName: string | null
  vehicleNo: string | null
  sentAt: string | null
}

export const bales = (shop: Shop): Records<KeptBale> => shop.records<KeptBale>('bale', 'Bale')

export const baleNo = ({ number }: KeptBale): string => `B-${number}`

/** How much of each unit: metres and pieces are never added up. */
export const totalsOf = (lines: readonly BaleLine[]): Bale['totals'] =>
  [...Map.groupBy(lines, ({ unit }) => unit.trim().toUpperCase()).values()].map((same) => ({
    unit: same[0]!.unit,
    quantity: signedQuantity(
      same.reduce((sum, { quantity }) => sum + (signedMillis(quantity) ?? 0), 0),
    ),
  }))

export const buyerName = (shop: Shop, { contactId }: KeptBale): string | null =>
  contactId ? (contacts(shop).find(contactId)?.displayName ?? null) : null

/** The bill that went with it. One that was cancelled since sold nothing: the bale waits for another. */
export function billWith(shop: Shop, { invoiceId }: KeptBale): Saved<Bill> | null {
  const bill = invoiceId ? bills(shop).find(invoiceId) : null
  return bill?.status === 'CANCELLED' ? null : bill
}

export function sentBale(shop: Shop, bale: Saved<KeptBale>): Bale {
  const bill = billWith(shop, bale)
  return {
    id: bale.id,
    baleNo: baleNo(bale),
    status: bale.status as BaleStatus,
    contactId: bale.contactId,
    buyerName: buyerName(shop, bale),
    invoiceId: bill?.id ?? null,
    invoiceNumber: bill?.invoiceNumber ?? null,
    godownId: bale.godownId,
    godownName: bale.godownId ? (godowns(shop).find(bale.godownId)?.name ?? null) : null,
    notes: bale.notes,
    lrNo: bale.lrNo,
    transporterName: bale.transporterName,
    lines: bale.lines,
    totals: totalsOf(bale.lines),
  }
}

const OPEN: readonly KeptBale['status'][] = ['PACKED', 'DISPATCHED']

export const listBales = (shop: Shop, status: BaleStatus | 'OPEN'): Bale[] =>
  (status === 'OPEN' ? OPEN : [status])
    .flatMap((one) => bales(shop).list({ where: { status: one } }))
    .toSorted((a, b) => b.number - a.number)
    .map((bale) => sentBale(shop, bale))

const refuseGone = (bale: KeptBale): never =>
  refuse(409, 'BALE_GONE', `Bale ${baleNo(bale)} is not waiting to go out any more.`)

/** One that can still be changed. */
function waiting(shop: Shop, id: string): Saved<KeptBale> {
  const bale = bales(shop).get(id)
  return bale.status === 'PACKED' ? bale : refuseGone(bale)
}

/** A bill that goes with the goods is the buyer's, and issued. One that went with them already stays. */
function billOf(shop: Shop, { contactId, invoiceId }: BaleBody, before: KeptBale | null) {
  if (!invoiceId || (before?.invoiceId === invoiceId && before.contactId === contactId)) {
    return { invoiceId: invoiceId ?? null, contactId: contactId ?? null }
  }
  const bill = bills(shop).get(invoiceId)
  if (bill.status !== 'ISSUED') refuse(409, 'BILL_NOT_ISSUED', 'This bill is not issued.')
  if (contactId && bill.contactId !== contactId) {
    refuse(409, 'OTHER_BUYER', 'This bill is another customer’s.')
  }
  return { invoiceId, contactId: bill.contactId }
}

const known = (records: Records<object>, id: string | null | undefined): string | null =>
  id ? records.get(id).id : null

/** Packs a bale, or changes one that still waits. No stock moves: it leaves on the bill. */
export function saveBale(shop: Shop, id: string | null, body: BaleBody): Bale {
  const before = id === null ? null : waiting(shop, id)
  const { invoiceId, contactId } = billOf(shop, body, before)
  const packed = {
    contactId: known(contacts(shop), contactId),
    invoiceId,
    godownId: known(godowns(shop), body.godownId),
    notes: body.notes ?? null,
    lines: body.lines.map((line) => ({
      ...line,
      productId: known(products(shop), line.productId),
    })),
  }
  const saved = before
    ? bales(shop).change(before.id, packed)
    : bales(shop).add({
        ...packed,
        number: bales(shop.whole).count() + 1,
        status: 'PACKED',
        lrNo: null,
        transporterName: null,
        vehicleNo: null,
        sentAt: null,
      })
  return sentBale(shop, saved)
}

export function cancelBale(shop: Shop, id: string): void {
  bales(shop).change(waiting(shop, id).id, { status: 'CANCELLED' })
}

/** As the bill's form keeps it, each with its longest text there. */
interface Carried {
  dispatchNumber?: string | null
  transporterName?: string | null
  vehicleNumber?: string | null
}
const MOST = Object.fromEntries(HEADER_TEXT_FIELDS)

/** What of a bale's journey the bill still lacks. What somebody typed there stays. */
function lackedBy(bill: Carried, { lrNo, transporterName, vehicleNo }: KeptBale): Carried {
  const journey = { dispatchNumber: lrNo, transporterName, vehicleNumber: vehicleNo }
  return Object.fromEntries(
    Object.entries(journey).filter(
      ([field, text]) =>
        text && text.length <= MOST[field]! && !bill[field as keyof Carried]?.trim(),
    ),
  )
}

/** Several bales of a bill may leave on several lorries: it has each receipt, as far as there is room for all of one. */
function withReceipt(numbers: readonly string[], { lrNo }: KeptBale): Carried {
  if (!lrNo || numbers.includes(lrNo)) return {}
  const dispatchNumber = [...numbers, lrNo].join(', ')
  return dispatchNumber.length <= MOST['dispatchNumber']! ? { dispatchNumber } : {}
}

/** The buyer fetches his bale by the number of its lorry receipt, which comes after the bill: his paper says it, too. */
function tellBill({ whole: shop }: Shop, bale: Saved<KeptBale>): void {
  const bill = billWith(shop, bale)
  if (!bill) return
  const known: Carried = shop.records<Carried>('invoice').get(bill.id)
  const numbers = known.dispatchNumber?.split(', ') ?? []
  const isSecond = bales(shop)
    .list({ where: { invoiceId: bill.id } })
    .some(({ id, lrNo }) => id !== bale.id && lrNo && numbers.includes(lrNo))
  const changes = isSecond ? withReceipt(numbers, bale) : lackedBy(known, bale)
  if (Object.keys(changes).length === 0) return
  shop.records<Carried>('invoice').change(bill.id, changes)
  // By this it is written anew when something else of it changes.
  if (inputs(shop).find(bill.id)) shop.records<Carried>('invoiceInput').change(bill.id, changes)
}

/** Sends bales on one lorry receipt. Without a godown each leaves from where it lies. */
export function dispatchBales(shop: Shop, { baleIds, godownId, ...receipt }: BaleDispatch) {
  const from = known(godowns(shop), godownId)
  const sentAt = new Date(shop.madeAt()).toISOString()
  const sent = [...new Set(baleIds)]
    .map((id) => waiting(shop, id))
    .map((bale) =>
      bales(shop).change(bale.id, {
        status: 'DISPATCHED',
        sentAt,
        lrNo: receipt.lrNo,
        transporterName: receipt.transporterName ?? null,
        vehicleNo: receipt.vehicleNo ?? null,
        ...(from && { godownId: from }),
      }),
    )
  for (const bale of sent) tellBill(shop, bale)
  return { items: sent.map((bale) => sentBale(shop, bale)) }
}

/** Told twice, by two phones, it is as true as once. */
export function deliverBale(shop: Shop, id: string): Bale {
  const bale = bales(shop).get(id)
  if (bale.status !== 'DISPATCHED' && bale.status !== 'DELIVERED') {
    refuse(409, 'BALE_NOT_SENT', `Bale ${baleNo(bale)} is not on the way.`)
  }
  return sentBale(shop, bales(shop).change(id, { status: 'DELIVERED' }))
}
