/*
 * Books courier parcels, moves them until they are delivered, returned or cancelled, bills their
 * freight and hands on the cash that receivers paid. That cash is not trusted to the parcel's
 * record: it lies as held money under the parcel's id, and withCash lays what is still held over
 * the record before a move, a handing on or the report. Handing on gives the held money back and
 * writes a remittance id on the parcel, and from then on the amount in the record counts. Bills go
 * through parcelBills, which moveParcel has to tell of a return or a cancellation.
 */
import { indiaDay } from '#/billing/indiaDay'
import { dayLabel } from '#/billing/upcomingRate'
import {
  COURIER_GST_BPS,
  codFeeOf,
  commissionOf,
  type CourierParcel,
  type CourierQuote,
  type CourierRemittance,
  type CourierReport,
  type CourierSettings,
  isOnItsWay,
  type NewParcel,
  type ParcelMove,
  quoteFor,
  type QuoteRequest,
} from '#/desks/transport/courier/rules/parcel'
import type { PayMode } from '#/desks/transport/fleet/records'
import { weightWords } from '#/trade/rules/typedUnits'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { placeOfWork } from '../bills/placeOfWork'
import { type Days, isWithin } from '../books/voucher'
import { DatedSettings } from '../settings/datedSettings'
import { DeskBills } from '../deskBills/DeskBills'
import { onDraft } from '../deskBills/onDraft'
import { giveBackHeld, heldBySource, holdMoney } from '../held/heldMoney'
import { contacts } from '../parties/parties'
import type { HeldFor } from '../payments/payments'

/**
 * Keeps only the ids of its bill and remittance. sentParcel looks both up when a parcel is sent
 * out.
 */
export interface Parcel extends Omit<CourierParcel, 'id' | 'invoice' | 'remittance'> {
  invoiceId: string | null
  remittanceId: string | null
}

export const parcels = (shop: Shop): Records<Parcel> =>
  shop.records<Parcel>('courierParcel', 'Parcel')

interface Remittance extends Omit<CourierRemittance, 'id'> {
  reference: string | null
}

const remittances = (shop: Shop): Records<Remittance> =>
  shop.records<Remittance>('courierRemittance')

const settings = new DatedSettings<CourierSettings>('courierSettings', {
  chart: { zones: [] },
  commissionBps: 0,
  codFeeBps: 0,
  codFeeMinPaise: 0,
})

/**
 * Read as of shop.madeAt(), the moment that bookedOn is taken from too, so a parcel is priced by
 * the chart of its own booking.
 */
export const settingsOf = (shop: Shop): CourierSettings => settings.at(shop, shop.madeAt())

export const saveSettings = (shop: Shop, sent: CourierSettings, began?: string): CourierSettings =>
  settings.save(shop, sent, began)

export const quoteOf = (shop: Shop, asked: QuoteRequest): CourierQuote =>
  quoteFor(settingsOf(shop), asked)

export function bookParcel(shop: Shop, sent: NewParcel): Saved<Parcel> {
  const { consignorContactId = null, zone, weightGrams, codPaise = 0 } = sent
  const sender = consignorContactId ? contacts(shop).get(consignorContactId) : null
  const consignorPhone = sent.consignorPhone ?? sender?.phone
  const chart = settingsOf(shop)
  const quote = quoteFor(chart, { zone, weightGrams, codPaise })
  // One that was typed was asked of the sender, as where a phone without a signal showed no price.
  const freightPaise = sent.freightPaise ?? quote.freightPaise
  // Only null is refused: a typed freight of 0 is a price, and passes.
  if (freightPaise === null) {
    return refuse(422, 'NO_FREIGHT', 'The rate chart cannot price this parcel. Type its freight.')
  }
  // Freight, fee and commission are written down here, so a chart that changes later does not
  // alter them. The commission is on the freight that is charged, typed or not. With 41 parcels in
  // the whole shop, the next one is CP-00042.
  return parcels(shop).add({
    ...sent,
    ...(consignorPhone && { consignorPhone }),
    consignorContactId,
    codPaise,
    freightPaise,
    freightTyped: sent.freightPaise !== undefined,
    codFeePaise: quote.codFeePaise,
    commissionPaise: commissionOf(chart, freightPaise),
    codCollectedPaise: 0,
    // None is ever removed.
    number: `CP-${String(parcels(shop.whole).count() + 1).padStart(5, '0')}`,
    status: 'BOOKED',
    bookedOn: indiaDay(shop.madeAt()),
    deliveredAt: null,
    receiverName: null,
    returnReason: null,
    remittanceId: null,
    invoiceId: null,
  })
}

/**
 * Taking the cash and giving it back must name the same kind and id, and withCash looks for this
 * kind: with another one the parcel would seem unpaid.
 */
const cashOf = (id: string): HeldFor => ({ kind: 'courier-cash', sourceId: id })

/**
 * With what the receiver paid. A payment that was cancelled was never made, or was given back: then nobody has taken
 * the parcel either, and it is on its way until somebody does.
 */
export function withCash({ whole }: Shop): (parcel: Saved<Parcel>) => Saved<Parcel> {
  // Read once for all parcels that the returned function is given. It does not see money that is
  // taken or given back afterwards, so ask for a new one then.
  const waiting = heldBySource(whole, 'courier-cash')
  return (parcel) => {
    // Its money was given back when it was handed on, so nothing is held for it. Without this line
    // it would count as unpaid and be on its way again.
    if (parcel.remittanceId) return parcel
    const codCollectedPaise = waiting.get(parcel.id) ?? 0
    // A parcel with nothing to collect stays delivered. One with 50000 paise to collect and none
    // held goes back to IN_TRANSIT, so it can be delivered, and paid, once more.
    const isUnpaid = parcel.status === 'DELIVERED' && parcel.codPaise > 0 && codCollectedPaise === 0
    const onItsWay = { status: 'IN_TRANSIT', deliveredAt: null, receiverName: null } as const
    return { ...parcel, codCollectedPaise, ...(isUnpaid && onItsWay) }
  }
}

/** What was pressed before, and arrives late, changes nothing. */
export function moveParcel(shop: Shop, id: string, move: ParcelMove): Saved<Parcel> {
  const parcel = withCash(shop)(parcels(shop).get(id))
  const { number, codPaise, consigneeName } = parcel
  const { status, receiverName = null, reason = null, mode = 'CASH' } = move
  // Must come before the check for closed parcels: a second DELIVERED then takes no cash twice and
  // is not refused either.
  if (parcel.status === status) return parcel
  if (status === 'IN_TRANSIT' && parcel.status !== 'BOOKED') return parcel
  if (!isOnItsWay(parcel)) {
    refuse(409, 'PARCEL_CLOSED', `Parcel ${number} is not on its way any more.`)
  }
  if (status === 'DELIVERED') {
    if (codPaise > 0 && !receiverName) refuse(422, 'NO_PAYER', 'Type who paid the cash.')
    if (codPaise > 0) {
      holdMoney(shop, cashOf(id), {
        contactId: null,
        payerName: receiverName ?? consigneeName,
        amountPaise: codPaise,
        source: mode,
        reference: number,
      })
    }
    const deliveredAt = indiaDay(shop.madeAt())
    // The amount is kept here as well, because after the handing on it is the only one that
    // withCash leaves to read.
    return parcels(shop).change(id, {
      status,
      receiverName,
      deliveredAt,
      codCollectedPaise: codPaise,
    })
  }
  if (status === 'IN_TRANSIT') return parcels(shop).change(id, { status })
  // Delivery and departure have returned by now. What is left ends the trip without a delivery,
  // and needs a reason.
  if (!reason) refuse(422, 'NO_REASON', 'Type the reason.')
  if (status === 'CANCELLED') {
    if (parcel.status !== 'BOOKED') {
      refuse(409, 'PARCEL_SENT', `Parcel ${number} is out already: it can only come back.`)
    }
    // Done while the parcel still has its old status: write below refuses to bill a cancelled one.
    parcelBills.takeOff(shop, parcel, 'The parcel is cancelled')
  }
  const after = parcels(shop).change(id, { status, returnReason: reason })
  // Gets the record as changed, not the one read above, which still has the old status.
  parcelBills.follow(shop, after)
  return after
}

const COURIER = { hsnCode: '996812', gstRateBps: COURIER_GST_BPS, quantity: '1' }

/** Bills of before were asked for without a word. */
export const parcelBills = new DeskBills<Parcel, { contactId?: string } | undefined>({
  origin: 'COURIER',
  records: parcels,
  nameOf: ({ number }) => number,
  customerOf: ({ consignorContactId }) => consignorContactId,
  placeOf: placeOfWork,
  write(_shop, picked, asked) {
    // All picked parcels go on one bill, to the sender of the first. The contact asked for counts
    // only where that parcel has none.
    const contactId = picked[0].consignorContactId ?? asked?.contactId
    return {
      contactId,
      lines: picked.flatMap((parcel) => {
        const { id: of, number, status, partnerAwb, weightGrams } = parcel
        const codFeePaise = codFeeOf(parcel)
        if (status === 'CANCELLED') refuse(409, 'PARCEL_CANCELLED', `${number} is cancelled.`)
        // A firm checks its bill by the day, and by the number that the courier company gave.
        const about = [
          number,
          ...(partnerAwb ? [partnerAwb] : []),
          dayLabel(parcel.bookedOn),
          parcel.consigneeName,
          parcel.zone,
          weightWords(weightGrams),
        ].join(', ')
        // Both lines carry the parcel's id. A freight of 8000 paise with a fee of 2000 gives two
        // lines, and with a fee of 0 just one.
        return [
          { ...COURIER, of, description: `Parcel ${about}`, unitPricePaise: parcel.freightPaise },
          ...(codFeePaise > 0
            ? [
                {
                  ...COURIER,
                  of,
                  description: `Cash on delivery fee, ${number}`,
                  unitPricePaise: codFeePaise,
                },
              ]
            : []),
        ]
      }),
    }
  },
})

interface HandedOn {
  ids: readonly string[]
  toName: string
  reference?: string | undefined
  mode: PayMode
}

/** Cash leaves the drawer, unless it went another way, or a bank reference says so. */
export function handOn(shop: Shop, { ids, toName, reference, mode }: HandedOn): Saved<Remittance> {
  // An id that was sent twice would give its cash back twice and double the remittance: 50000
  // paise would become 100000.
  const picked = [...new Set(ids)].map((id) => parcels(shop).get(id)).map(withCash(shop))
  for (const { id, number, codCollectedPaise, remittanceId } of picked) {
    if (codCollectedPaise === 0 || remittanceId) {
      refuse(409, 'NO_CASH', `No cash of parcel ${number} is waiting.`)
    }
    giveBackHeld(shop, cashOf(id), {
      reason: `Handed on to ${toName}`,
      reference,
      source: mode === 'CASH' && reference ? 'BANK' : mode,
    })
  }
  // The sum is of the amounts read before the loop gave the money back. Read again now, they would
  // be gone.
  const remittance = remittances(shop).add({
    remittedOn: indiaDay(shop.madeAt()),
    toName,
    amountPaise: picked.reduce((sum, { codCollectedPaise }) => sum + codCollectedPaise, 0),
    parcels: picked.map(({ number }) => number),
    reference: reference ?? null,
  })
  // This is what stops the same cash from being handed on again, and what keeps the parcel
  // delivered in withCash.
  for (const { id } of picked) parcels(shop).change(id, { remittanceId: remittance.id })
  return remittance
}

export const handedOn = (shop: Shop): Saved<Remittance>[] =>
  remittances(shop).list({ newestFirst: true })

export function sentParcel(shop: Shop, saved: Saved<Parcel>): CourierParcel {
  const { remittanceId, ...parcel } = saved
  const remittance = remittanceId ? remittances(shop.whole).get(remittanceId) : null
  const bill = parcel.invoiceId ? bills(shop.whole).find(parcel.invoiceId) : null
  // A bill that is not found is sent as null, and one that has no number yet goes without it.
  return {
    ...parcel,
    remittance: remittance && { toName: remittance.toName, remittedOn: remittance.remittedOn },
    invoice: bill ? { id: bill.id, invoiceNumber: bill.invoiceNumber ?? null } : null,
  }
}

export function report(shop: Shop, days: Days): CourierReport {
  // The days are those of booking, not of delivery. Cash is laid over before the counting, so a
  // delivery whose payment was cancelled counts as in transit.
  const all = parcels(shop)
    .list()
    .map(withCash(shop))
    .filter(({ bookedOn, status }) => isWithin(bookedOn, days) && status !== 'CANCELLED')
  const drafts = onDraft(shop, 'courierParcel')
  const countOf = (status: Parcel['status']) => all.filter((one) => one.status === status).length
  const sum = (paise: (parcel: Parcel) => number) =>
    all.reduce((total, parcel) => total + paise(parcel), 0)
  // A parcel on a draft still counts as unbilled. Each parcel's cash is either waiting or
  // remitted, so those two add up to what was collected: 50000 waiting and 30000 remitted make
  // 80000.
  return {
    parcels: all.length,
    delivered: countOf('DELIVERED'),
    booked: countOf('BOOKED'),
    inTransit: countOf('IN_TRANSIT'),
    returned: countOf('RETURNED'),
    unbilledParcels: all.filter(({ id, invoiceId }) => !invoiceId || drafts.has(id)).length,
    freightPaise: sum(({ freightPaise }) => freightPaise),
    codFeePaise: sum(codFeeOf),
    commissionPaise: sum(({ commissionPaise }) => commissionPaise),
    codCollectedPaise: sum(({ codCollectedPaise }) => codCollectedPaise),
    codWaitingPaise: sum((one) => (one.remittanceId ? 0 : one.codCollectedPaise)),
    codRemittedPaise: sum((one) => (one.remittanceId ? one.codCollectedPaise : 0)),
  }
}
