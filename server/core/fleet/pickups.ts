/*
 * Follows a customer's request for goods to be fetched until a lorry receipt is booked from it. A
 * request goes from REQUESTED to CONFIRMED to CONVERTED, though it can be booked without being
 * confirmed, or cancelled while it waits. The stored status is not the last word: asItStands first
 * checks whether the linked receipt is still live. Changes pass through waiting and readings
 * through sentPickup, and both use that corrected view.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type { PickupRequest } from '#/desks/transport/fleet/records'
import { day, paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { receiptInput, writeReceipt } from '../transport/lorryReceipts'
import { payMode } from './advances'
import { numbered } from './numbered'
import { findLr, isLive } from './receipts'

/** A customer who wants goods fetched. */
export interface Pickup extends Omit<
  PickupRequest,
  'id' | 'lrNumber' | 'consignorName' | 'consigneeName'
> {
  year: string
}

export const pickups = (shop: Shop): Records<Pickup> => shop.records<Pickup>('pickup', 'Request')

export const pickupInput = z.object({
  source: z.enum(['PHONE', 'WHATSAPP', 'WALK_IN', 'OTHER']),
  contactName: text(80),
  contactPhone: text(20).nullish(),
  pickupAddress: text(200).nullish(),
  fromPlace: text(80),
  toPlace: text(80),
  goodsDescription: text(300),
  packages: z.int().min(1).max(9_999_999).nullish(),
  weightKg: receiptInput.shape.weightKg.nullish(),
  pickupOn: day.nullish(),
  consignorContactId: z.string().nullish(),
  consigneeContactId: z.string().nullish(),
})

export const confirmInput = z.object({ pickupOn: day.nullish(), vehicleNo: text(20).nullish() })

const party = z.enum(['CONSIGNOR', 'CONSIGNEE'])

/**
 * The two contacts are a fallback for a request that does not name its parties. What the request
 * already holds wins over them.
 */
export const convertInput = z.object({
  freightPaise: paise,
  paymentBasis: z.enum(['PAID', 'TO_PAY', 'TO_BE_BILLED']),
  billTo: party,
  gstPaidBy: z.enum([...party.options, 'TRANSPORTER']),
  consignorContactId: z.string().nullish(),
  consigneeContactId: z.string().nullish(),
  paidAtBookingMode: payMode.nullish(),
})

export function addPickup(shop: Shop, sent: z.output<typeof pickupInput>): Saved<Pickup> {
  // The contact found is not used. The look-up comes ahead of the add, so it runs before anything
  // is stored.
  for (const id of [sent.consignorContactId, sent.consigneeContactId]) {
    if (id) contacts(shop).get(id)
  }
  const requestedOn = indiaDay(shop.madeAt())
  return pickups(shop).add({
    ...sent,
    ...numbered(pickups(shop), 'PU', requestedOn),
    requestedOn,
    status: 'REQUESTED',
  })
}

/** Where its lorry receipt was cancelled, the goods still wait to be booked. */
function asItStands(shop: Shop, request: Saved<Pickup>): Saved<Pickup> {
  // Only the returned copy is altered; the stored request keeps CONVERTED and the old receipt's id
  // until something changes it. A receipt that cannot be found leaves the request as it is.
  const lr = request.lrId ? findLr(shop, request.lrId) : null
  return lr && !isLive(lr) ? { ...request, status: 'CONFIRMED', lrId: null } : request
}

/**
 * The filter runs after the mapping because the status shown can differ from the stored one.
 * Filtering in the store would list a request with a cancelled receipt under CONVERTED and miss it
 * under CONFIRMED.
 */
export const pickupList = (shop: Shop, status: Pickup['status'] | undefined): PickupRequest[] =>
  pickups(shop)
    .list({ newestFirst: true })
    .map((request) => sentPickup(shop, request))
    .filter((request) => !status || request.status === status)

/** A request that nobody has booked or cancelled. */
function waiting(shop: Shop, id: string): Saved<Pickup> {
  // Judged by the corrected view, so a request whose receipt was cancelled can be booked again.
  const request = asItStands(shop, pickups(shop).get(id))
  if (request.status === 'CONVERTED') {
    refuse(409, 'PICKUP_BOOKED', 'A lorry receipt was booked from this request already.')
  }
  if (request.status === 'CANCELLED') {
    refuse(409, 'PICKUP_CANCELLED', 'This request is cancelled.')
  }
  return request
}

export function confirmPickup(
  shop: Shop,
  id: string,
  { pickupOn, vehicleNo }: z.output<typeof confirmInput>,
): Saved<Pickup> {
  // Called for its refusals alone. A request that is already confirmed passes, so its day or lorry
  // can still be changed.
  waiting(shop, id)
  // A day or lorry left out keeps the value stored before, because nothing is spread for it.
  return pickups(shop).change(id, {
    status: 'CONFIRMED',
    ...(pickupOn && { pickupOn }),
    ...(vehicleNo && { vehicleNo: vehicleNo.toUpperCase() }),
  })
}

export function cancelPickup(shop: Shop, id: string, cancelReason: string): Saved<Pickup> {
  waiting(shop, id)
  return pickups(shop).change(id, { status: 'CANCELLED', cancelReason })
}

export function convertPickup(
  shop: Shop,
  id: string,
  sent: z.output<typeof convertInput>,
): Saved<Pickup> {
  const request = waiting(shop, id)
  // Each party is settled by itself: the request may name the sender while the receiver comes from
  // the form.
  const consignorContactId = request.consignorContactId ?? sent.consignorContactId
  const consigneeContactId = request.consigneeContactId ?? sent.consigneeContactId
  if (!consignorContactId || !consigneeContactId) {
    return refuse(422, 'NO_PARTIES', 'Choose who sends the goods and who receives them.')
  }
  const { fromPlace, toPlace, goodsDescription, packages, weightKg, vehicleNo } = request
  const { freightPaise, paymentBasis, billTo, gstPaidBy, paidAtBookingMode } = sent
  // Written before the request is changed, since its id is needed below and a refusal here leaves
  // the request waiting. Empty or missing packages, weight and lorry are left out, not sent as
  // null. The way of paying goes along only for freight that is PAID; for any other basis it is
  // dropped even if sent.
  const lr = writeReceipt(shop, {
    lrDate: indiaDay(shop.madeAt()),
    consignorContactId,
    consigneeContactId,
    fromPlace,
    toPlace,
    goodsDescription,
    freightPaise,
    paymentBasis,
    billTo,
    gstPaidBy,
    ...(packages && { packages }),
    ...(weightKg && { weightKg }),
    ...(vehicleNo && { vehicleNo }),
    ...(paymentBasis === 'PAID' && paidAtBookingMode && { paidAtBookingMode }),
  })
  // The parties are stored too, so a second booking after a cancelled receipt starts with them.
  return pickups(shop).change(id, {
    status: 'CONVERTED',
    lrId: lr.id,
    consignorContactId,
    consigneeContactId,
  })
}

export function sentPickup(shop: Shop, kept: Saved<Pickup>): PickupRequest {
  // A request from pickupList or straight from the store is corrected here, so a cancelled
  // receipt's number is not shown.
  const request = asItStands(shop, kept)
  // Gives null for a party not chosen or not found, so one missing contact does not spoil the
  // whole list.
  const nameOf = (id: string | null | undefined) =>
    id ? (contacts(shop).find(id)?.displayName ?? null) : null
  return {
    ...request,
    lrNumber: request.lrId ? (findLr(shop, request.lrId)?.number ?? null) : null,
    consignorName: nameOf(request.consignorContactId),
    consigneeName: nameOf(request.consigneeContactId),
  }
}
