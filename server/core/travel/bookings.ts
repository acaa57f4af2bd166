/*
 * Keeps travel bookings and bills them in two directions: the fare and fee to the customer, and
 * the commission to the supplier. Each direction has its own DeskBills and its own bill field on
 * the booking, so one can be billed without the other. Booking, billing and cancelling change the
 * records, while the list filters and mayPayJourney work out from bookings and bills what is still
 * due.
 */
import { indiaDay } from '#/billing/indiaDay'
import { dayLabel } from '#/billing/upcomingRate'
import {
  about,
  isBillDue,
  isCommissionDue,
  type NewTravelBooking,
  planOf,
  type TravelBooking,
} from '#/desks/travel/rules/booking'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Contents } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import { onCredited, onDraft } from '../deskBills/onDraft'
import { isCalled } from '../parties/calledSo'
import { type Contact, contacts } from '../parties/parties'
import { phoneOf } from '../parties/phones'

interface Booking extends NewTravelBooking {
  number: string
  /** Not when the server heard of it; older ones do not say. */
  bookedOn?: string
  status: 'BOOKED' | 'CANCELLED'
  /** The customer's bill. */
  invoiceId: string | null
  /** The supplier's. */
  commissionInvoiceId: string | null
}

export const bookings = (shop: Shop): Records<Booking> =>
  shop.records<Booking>('travelBooking', 'Booking')

/** As the shop can call whoever travels. */
export function withPhone(shop: Shop, booking: Saved<Booking>): Saved<Booking> {
  // The phone is put on a copy for the answer; the stored booking stays as it is.
  const customerPhone = phoneOf(shop, booking.customerPhone, booking.contactId)
  return customerPhone ? { ...booking, customerPhone } : booking
}

type ListedBooking = Saved<Booking> & Pick<TravelBooking, 'isDraft' | 'isCommissionDraft'>

/**
 * The bookings on drafts are looked up once for each kind of bill, before the list is walked. A
 * flag is added only where it is true and is otherwise absent.
 */
function listBookings(shop: Shop): ListedBooking[] {
  const drafts = onDraft(shop, 'travelBooking')
  const commissionDrafts = onDraft(shop, 'travelBooking', 'commissionInvoiceId')
  return bookings(shop)
    .list({ newestFirst: true })
    .map((booking) => ({
      ...booking,
      ...(drafts.has(booking.id) && { isDraft: true }),
      ...(commissionDrafts.has(booking.id) && { isCommissionDraft: true }),
    }))
}

/** Arranging travel for others. */
const AGENT_SAC = '998551'
/**
 * In basis points, so 1800 is 18 percent.
 */
const AGENT_RATE_BPS = 1800

const taxed = (description: string, unitPricePaise: number) => ({
  description,
  unitPricePaise,
  quantity: '1',
  hsnCode: AGENT_SAC,
  gstRateBps: AGENT_RATE_BPS,
})

/**
 * Takes the place of AGENT_SAC on the lines of a tour, together with the booking's own GST rate.
 */
const TOUR_SAC = '998555'

/** Whoever sells a whole tour is no agent, and his fee is a part of it. */
const asTour = ({ kind, passThrough, gstRateBps }: Booking) =>
  kind === 'TOUR' && !passThrough && gstRateBps ? { hsnCode: TOUR_SAC, gstRateBps } : {}

/**
 * A passed-through fare becomes an extra charge at 0 GST, marked as pure agent, and any other fare
 * becomes a taxed line. The fee is a taxed line in both cases. A passed-through fare of 500000
 * paise with a fee of 20000 gives one charge of 500000 and one line of 20000.
 */
function writeCustomers(booking: Saved<Booking>): Contents {
  if (booking.status === 'CANCELLED') refuse(409, 'BOOKING_CANCELLED', 'This booking is cancelled.')
  const { fare, fee } = planOf(booking)
  if (!fare && !fee) {
    refuse(422, 'NOTHING_TO_BILL', 'There is no fare and no fee on this booking.')
  }
  const isAgents = fare?.mode === 'PASS_THROUGH'
  const journey = [fare?.name, booking.travelOn && dayLabel(booking.travelOn)]
    .filter(Boolean)
    .join(' · ')
  // Spread after the agent's values, so a tour's code and rate replace them. When asTour returns
  // an empty object the agent's values stay.
  const tour = asTour(booking)
  return {
    contactId: booking.contactId,
    lines: [
      ...(fare && !isAgents ? [{ ...taxed(journey, fare.amountPaise), ...tour }] : []),
      ...(fee ? [{ ...taxed(fee.name, fee.amountPaise), ...tour }] : []),
    ],
    additionalCharges:
      fare && isAgents
        ? [
            {
              name: journey,
              amountPaise: fare.amountPaise,
              gstRateBps: 0,
              pureAgent: true,
              receiptNo: fare.receiptNo,
            },
          ]
        : [],
  }
}

/**
 * One bill is for one booking: write reads just the first of those it is given, and billCustomer
 * passes a single id.
 */
export const customerBills = new DeskBills<Booking>({
  origin: 'TRAVEL',
  records: bookings,
  nameOf: ({ number }) => number,
  customerOf: ({ contactId }) => contactId,
  write: (_shop, [booking]) => writeCustomers(booking),
})

/**
 * Several bookings can share one commission bill. The supplier is given by the caller, since the
 * booking holds no contact for him, and each line names its booking in "of".
 */
export const commissionBills = new DeskBills<Booking, { contactId: string }>({
  origin: 'TRAVEL_COMMISSION',
  field: 'commissionInvoiceId',
  records: bookings,
  nameOf: ({ number }) => number,
  write: (_shop, picked, { contactId }) => ({
    contactId,
    lines: picked.map((booking) => {
      const { id, number, status, commissionPaise } = booking
      // One cancelled booking, or one without commission, refuses the whole bill and not just its
      // own line.
      if (status === 'CANCELLED' || commissionPaise === 0) {
        refuse(422, 'NO_COMMISSION', `There is no commission to bill on ${number}.`)
      }
      return { ...taxed(`Commission: ${about(booking)}`, commissionPaise), of: id }
    }),
  }),
})

/**
 * The whole fare was credited and only the fee is kept: no supplier pays for such a journey, and on its issued bill it
 * can't be cancelled. A commission that is on a draft can be taken off there.
 */
function isGivenBack(shop: Shop, booking: Saved<Booking>): boolean {
  const { fare, fee } = planOf(booking)
  if (!fare || booking.commissionInvoiceId) return false
  // The fee is recognised by its wording, which writeCustomers copies from the plan's fee name
  // into the line. A change to that description there has to be made here too, or the fee would be
  // taken for a part of the fare.
  const isFee = (part: object) => 'description' in part && part.description === fee?.name
  return customerBills.isBack(shop, booking, (part) => !isFee(part))
}

/** The bill that there is, unless that is another supplier's. */
export function billCommission(shop: Shop, ids: readonly string[], contactId: string): string {
  const bill = commissionBills.make(shop, ids, { contactId })
  // make may hand back a bill that exists already, so its contact is compared with the one asked
  // for. The message names the first of the bookings.
  if (bill.contactId !== contactId) {
    const { number } = bookings(shop).get(ids[0] ?? '')
    refuse(409, 'BILLED', `${number} is on a bill already.`, { invoiceId: bill.id })
  }
  return bill.id
}

/**
 * Finds the word anywhere in the category, in English, Devanagari or Gujarati spelling, so
 * "Commission income" counts. A missing category does not.
 */
const isCommission = (category: string | null): boolean =>
  /commission|कमीशन|कमिशन|કમિશન|કમીશન/i.test(category ?? '')

/** Whether money may be for a journey before its bill: a customer's ticket, or what its supplier earns the shop. */
export function mayPayJourney(
  { whole: shop }: Shop,
  { id: contactId, displayName }: Saved<Contact>,
  category: string | null,
): boolean {
  // A booking waits as long as it is not cancelled and its bill is absent or not yet issued, so a
  // draft still lets money in.
  const waits = (on: typeof customerBills | typeof commissionBills, booking: Saved<Booking>) =>
    booking.status === 'BOOKED' && on.billOf(shop, booking)?.status !== 'ISSUED'
  // The supplier is a typed name on the booking, not a contact id, so he is matched by what he is
  // called.
  if (isCommission(category)) {
    return bookings(shop)
      .list({ where: { status: 'BOOKED' } })
      .some(
        (booking) =>
          booking.commissionPaise > 0 &&
          isCalled(booking.supplier ?? '', displayName) &&
          waits(commissionBills, booking) &&
          !isGivenBack(shop, booking),
      )
  }
  // Cancelled bookings are in this list too and are dropped by waits. A journey with neither fare
  // nor fee takes no money.
  return bookings(shop)
    .list({ where: { contactId } })
    .some(
      (booking) => booking.farePaise + booking.serviceFeePaise > 0 && waits(customerBills, booking),
    )
}

/**
 * Keeps the last ten digits, so "+91 99999 00000" and "9999900000" both become 9999900000 and a
 * country code does not hinder the match.
 */
const digitsOf = (text: string | null | undefined): string =>
  (text ?? '').replace(/\D/g, '').slice(-10)
/**
 * Without this minimum, a booking with no phone would match the first contact with no phone, since
 * both give empty text.
 */
const FEWEST_DIGITS = 6

/** Whoever walked in becomes a customer with his first bill; by his number he is known again. */
function customerOf(shop: Shop, { contactId, customerName, customerPhone }: Booking): string {
  // A contact already on the booking is taken as it is. Otherwise active contacts are searched by
  // phone, and a new one is added only if none matches.
  if (contactId) return contactId
  const digits = digitsOf(customerPhone)
  const known =
    digits.length >= FEWEST_DIGITS &&
    contacts(shop)
      .list({ where: { isActive: true } })
      .find(({ phone }) => digitsOf(phone) === digits)
  if (known) return known.id
  const party = { displayName: customerName, type: 'CUSTOMER', isActive: true } as const
  return contacts(shop).add({ ...party, ...(customerPhone && { phone: customerPhone }) }).id
}

export function billCustomer(shop: Shop, id: string): string {
  const booking = bookings(shop).get(id)
  // The contact is saved on the booking before the bill is made, because make is given only the id
  // and the bill takes its customer from the booking.
  if (!booking.contactId) bookings(shop).change(id, { contactId: customerOf(shop, booking) })
  return customerBills.make(shop, [id]).id
}

export function book(shop: Shop, sent: NewTravelBooking): Saved<Booking> {
  // A given contact is looked up before anything is saved. The number is the count over the whole
  // shop plus one, padded to four digits: after 41 bookings comes TB-0042, and after 9999 comes
  // TB-10000.
  if (sent.contactId) contacts(shop).get(sent.contactId)
  // None is ever removed.
  const number = `TB-${String(bookings(shop.whole).count() + 1).padStart(4, '0')}`
  // What was sent is spread first, so the number, status and empty bill fields set here win over
  // fields of the same name in it.
  return bookings(shop).add({
    ...sent,
    number,
    bookedOn: indiaDay(shop.madeAt()),
    status: 'BOOKED',
    invoiceId: null,
    commissionInvoiceId: null,
  })
}

export function cancelBooking(shop: Shop, id: string): Saved<Booking> {
  const booking = bookings(shop).get(id)
  // Cancelling twice changes nothing and returns the booking as it stands.
  if (booking.status === 'CANCELLED') return booking
  // Checked before the customer's bill is touched, so a refusal here leaves that bill as it was.
  // The status changes last, after the booking has been taken off.
  if (commissionBills.billOf(shop, booking)) {
    refuse(409, 'COMMISSION_BILLED', 'Its commission is on a bill. Cancel that bill first.')
  }
  customerBills.takeOff(shop, booking, 'The booking is cancelled')
  return bookings(shop).change(id, { status: 'CANCELLED' })
}

/** What a filter of the list leaves. */
export function shownBookings(shop: Shop, filter: string | undefined): ListedBooking[] {
  // A missing or unknown filter leaves the whole list.
  const listed = listBookings(shop)
  if (filter === 'open') return listed.filter(isBillDue)
  if (filter !== 'commission') return listed
  // The set of credited bookings is asked first, so isGivenBack runs only for bookings found in
  // it.
  const credited = onCredited(shop, 'travelBooking')
  return listed.filter(
    (booking) =>
      isCommissionDue(booking) && !(credited.has(booking.id) && isGivenBack(shop, booking)),
  )
}
