/*
 * Raises, changes, extends and cancels the e-way bills of issued bills, and tells other code
 * whether one stands in the way of a change. Records are kept per bill and are cancelled rather
 * than removed, so the newest one speaks for the bill. Changes pass through open, which refuses a
 * cancelled record and a live one whose login is gone. What callers get back is built by sentEway
 * from the stored record. Samples and live ones share these paths, but a sample stops counting as
 * soon as the shop's login works.
 */
import { randomInt } from 'node:crypto'
import { INDIA_OFFSET_MS } from '#/billing/indiaDay'
import type { EarlierTravel, EwayBill, ExtensionBody, TransportBody } from '#/tax/einvoice/client'
import { canExtend, EWB_THRESHOLD_PAISE } from '#/tax/einvoice/rules/timeWindows'
import { refuse } from '../../frame/refusal'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { isLive, modeOf } from './gspLogin'

const DAY = 86_400_000
/**
 * As a const tuple it can be spread into refuse, so both places that use it give the same answer.
 */
const CANCEL_FIRST = [409, 'HAS_EWAY_BILL', 'Cancel the e-way bill of this bill first.'] as const
/** What a load may travel in a day. */
const KM_A_DAY = 200

/**
 * The stored form. The fields left out here are worked out by sentEway or kept inside transport.
 */
interface Eway extends Omit<
  EwayBill,
  'id' | 'cancellableUntil' | 'transportDocDate' | 'transporter' | 'earlier'
> {
  invoiceId: string
  raisedAt: string
  transport: TransportBody
  earlier: EarlierTravel[]
}

export const ewayBills = (shop: Shop): Records<Eway> => shop.records<Eway>('ewayBill', 'E-way bill')

/** The last one, also when it was cancelled. A sample takes no goods anywhere once the login works. */
export const ewayBillOf = (shop: Shop, invoiceId: string): Saved<Eway> | null => {
  // Cancelled ones are not filtered out, so a caller that needs a valid one has to look at the
  // status or use activeEwayBill.
  const [last] = ewayBills(shop).list({ where: { invoiceId }, newestFirst: true, limit: 1 })
  return !last || (last.mode === 'sample' && isLive(shop)) ? null : last
}

const activeEwayBill = (shop: Shop, invoiceId: string): Saved<Eway> | null => {
  const last = ewayBillOf(shop, invoiceId)
  return last?.status === 'ACTIVE' ? last : null
}

/** A sample takes no goods anywhere. */
export const hasRealEway = (shop: Shop, invoiceId: string): boolean =>
  ewayBills(shop).first({ invoiceId, status: 'ACTIVE', mode: 'live' }) !== null

/**
 * The end of the time for cancelling is derived from raisedAt by the same DAY that canCancel uses,
 * so what is shown and what is enforced agree. Empty transport texts go out as null.
 */
export const sentEway = (eway: Saved<Eway>): EwayBill => {
  const { id, status, ewbNumber, mode, transportMode, vehicleNumber, transportDocNumber } = eway
  const { transportDocDate, transporterName, transporterId } = eway.transport
  return {
    id,
    status,
    ewbNumber,
    mode,
    transportMode,
    vehicleNumber,
    transportDocNumber,
    distanceKm: eway.distanceKm,
    validUntil: eway.validUntil,
    cancellableUntil: new Date(Date.parse(eway.raisedAt) + DAY).toISOString(),
    transportDocDate: transportDocDate || null,
    transporter: [transporterName, transporterId].filter(Boolean).join(' · ') || null,
    earlier: eway.earlier,
    cancelReason: eway.cancelReason,
  }
}

/** Until midnight, after a day for each stretch that can be driven in one. */
function validUntil(now: number, km: number): string {
  // 450 km make 3 days, 200 km make 1 and 201 km make 2. A distance of 0 still gets one day.
  const days = Math.max(1, Math.ceil(km / KM_A_DAY))
  // Days are counted by the Indian calendar: the offset is added before dividing, and taken off
  // again when the result goes back to UTC.
  const today = Math.floor((now + INDIA_OFFSET_MS) / DAY)
  // Raised on 22 December at 11:30 in India for 450 km, it holds until 25 December, 23:59:59
  // there: the day of raising is not counted, and the last second before midnight is the end.
  return new Date((today + days + 1) * DAY - INDIA_OFFSET_MS - 1000).toISOString()
}

/**
 * Codes that begin with 99 are services. A line without a code counts as goods, and one such line
 * is enough for the whole bill.
 */
const isGoods = ({ lines }: Bill): boolean =>
  lines.some(({ hsnCode, isCharge }) => !isCharge && !hsnCode?.startsWith('99'))

export const mayRaise = (bill: Bill): boolean => isGoods(bill)

/**
 * The first digit is drawn from 1 to 9, so the number never begins with a zero.
 */
export const portalNumber = (digits: number): string =>
  Array.from({ length: digits }, (_, at) => randomInt(at === 0 ? 1 : 0, 10)).join('')

export function raiseEway(
  shop: Shop,
  invoiceId: string,
  transport: TransportBody,
  isIrnCancelled: boolean,
): EwayBill {
  const bill = bills(shop).get(invoiceId)
  if (bill.status !== 'ISSUED') refuse(409, 'NOT_ISSUED', 'Only an issued bill can travel.')
  if (activeEwayBill(shop, invoiceId)) {
    refuse(409, 'HAS_EWAY_BILL', 'This bill has an e-way bill already.')
  }
  if (isIrnCancelled) refuse(409, 'IRN_CANCELLED', 'Goods cannot move on a cancelled IRN.')
  if (!isGoods(bill)) refuse(422, 'NO_GOODS', 'An e-way bill is for goods, not for services.')
  // The threshold itself still counts as too little: only a higher total, or the wish to have one
  // anyway, gets past this.
  if (bill.totalPaise <= EWB_THRESHOLD_PAISE && !transport.voluntary) {
    refuse(422, 'NOT_REQUIRED', 'Goods worth ₹50,000 or less need no e-way bill.')
  }
  // What was only tried makes room for the real one.
  const sample = ewayBills(shop).first({ invoiceId, status: 'ACTIVE' })
  // activeEwayBill has let this one pass, so it is a sample from before the login worked.
  // Cancelling it first leaves one ACTIVE record per bill, which the lookups by status count on.
  if (sample) ewayBills(shop).change(sample.id, { status: 'CANCELLED', cancelReason: 'Sample' })
  const { transportMode, distanceKm, vehicleNumber = null, transportDocNumber = null } = transport
  const raised = ewayBills(shop).add({
    invoiceId,
    transport,
    transportMode,
    distanceKm,
    vehicleNumber,
    transportDocNumber,
    status: 'ACTIVE',
    ewbNumber: portalNumber(12),
    mode: modeOf(shop),
    earlier: [],
    raisedAt: shop.db.stamp(),
    validUntil: validUntil(shop.db.now(), distanceKm),
    cancelReason: null,
  })
  return sentEway(raised)
}

/** One that may still change: a real one only while the portal can be reached. */
function open(shop: Shop, id: string): Saved<Eway> {
  const eway = ewayBills(shop).get(id)
  if (eway.status !== 'ACTIVE') refuse(409, 'CANCELLED', 'This e-way bill was cancelled.')
  if (eway.mode === 'live' && !isLive(shop)) {
    refuse(409, 'NOT_CONNECTED', 'This e-way bill is at the portal. Connect your login first.')
  }
  return eway
}

/**
 * One without an end counts as ended, and so does one whose end is this very moment.
 */
const hasEnded = ({ validUntil: until }: Eway, now: number): boolean =>
  until === null || Date.parse(until) <= now

/** One that has run out holds nothing any more. */
export function isOnTheRoad(shop: Shop, invoiceId: string): boolean {
  // A sample counts here as long as the shop has no working login. Cancelling an IRN waits for
  // this to become false.
  const eway = activeEwayBill(shop, invoiceId)
  return eway !== null && !hasEnded(eway, shop.db.now())
}

export function changeVehicle(
  shop: Shop,
  id: string,
  { vehicleNumber, ...why }: { vehicleNumber: string; reason: string; place: string },
): EwayBill {
  const eway = open(shop, id)
  if (eway.transportMode !== 'ROAD') refuse(422, 'NO_VEHICLE', 'These goods go by no vehicle.')
  if (hasEnded(eway, shop.db.now())) refuse(409, 'EXPIRED', 'This e-way bill has expired.')
  // The history takes the vehicle that is being left, with the time of the change; the new one
  // stands on the record itself. The end of validity stays as it was.
  const earlier = [
    ...eway.earlier,
    { vehicleNumber: eway.vehicleNumber, at: shop.db.stamp(), ...why },
  ]
  return sentEway(ewayBills(shop).change(id, { vehicleNumber, earlier }))
}

export function extendEway(shop: Shop, id: string, extension: ExtensionBody): EwayBill {
  const eway = open(shop, id)
  const now = shop.db.now()
  if (!canExtend(eway.validUntil, now)) {
    refuse(409, 'NOT_NOW', 'It can be extended only in the 8 hours before and after its end.')
  }
  const { remainingDistanceKm, reasonCode, remark, fromPlace: place } = extension
  // Without a new vehicle in the request, the load goes on with the present one.
  const vehicleNumber = extension.vehicleNumber ?? eway.vehicleNumber
  // A null vehicle in this entry means that the extension did not change it.
  const before: EarlierTravel = {
    vehicleNumber: vehicleNumber === eway.vehicleNumber ? null : eway.vehicleNumber,
    at: shop.db.stamp(),
    reason: `${reasonCode} ${remark}`,
    place,
    isExtension: true,
  }
  // The new end is counted from now and not from the old end: 300 km left on 22 December give 2
  // days, until the end of the 24th.
  const extended = ewayBills(shop).change(id, {
    validUntil: validUntil(now, remainingDistanceKm),
    vehicleNumber,
    earlier: [...eway.earlier, before],
  })
  return sentEway(extended)
}

export function cancelEway(shop: Shop, id: string, cancelReason: string): EwayBill {
  const eway = ewayBills(shop).get(id)
  // This has to come before open, which would refuse a cancelled one. Cancelling twice thus gives
  // the same answer and keeps the first reason.
  if (eway.status === 'CANCELLED') return sentEway(eway)
  open(shop, id)
  if (!canCancel(eway, shop.db.now())) {
    refuse(409, 'TOO_LATE', 'An e-way bill can be cancelled only for 24 hours.')
  }
  return sentEway(ewayBills(shop).change(id, { status: 'CANCELLED', cancelReason }))
}

/**
 * Exactly 24 hours after raising it is already too late.
 */
const canCancel = ({ raisedAt }: Eway, now: number): boolean => Date.parse(raisedAt) + DAY > now

/**
 * Goods that travel with another bill than their e-way bill tells of are stopped on the road, and fined. Once it cannot
 * be cancelled any more, they have gone with the bill as it was.
 */
export function checkEwayTells(shop: Shop, before: Saved<Bill>, after: Bill): void {
  // Quantities are compared as numbers, so "2" and "2.0" are the same. The order of the lines
  // counts: swapping two different ones is a change.
  const told = ({ totalPaise, contactId, lines }: Bill): string =>
    JSON.stringify([
      totalPaise,
      contactId,
      lines.map(({ hsnCode, quantity }) => [hsnCode, Number(quantity)]),
    ])
  if (told(before) === told(after)) return
  const eway = activeEwayBill(shop, before.id)
  // A sample never blocks the change of a bill. A live one does so even while the login is gone.
  if (eway?.mode === 'live' && canCancel(eway, shop.db.now())) refuse(...CANCEL_FIRST)
}

/** Goods that are back need no paper for the road; a real one has to be cancelled at the portal. */
export function withdrawEway(shop: Shop, invoiceId: string): void {
  // Looked up by status and not through activeEwayBill, which would hide a sample once the login
  // works and leave it ACTIVE.
  const eway = ewayBills(shop).first({ invoiceId, status: 'ACTIVE' })
  if (!eway) return
  // A live one that has run out is closed here without a refusal.
  if (eway.mode === 'live' && !hasEnded(eway, shop.db.now())) {
    refuse(...CANCEL_FIRST)
  }
  ewayBills(shop).change(eway.id, { status: 'CANCELLED', cancelReason: 'Bill cancelled' })
}
