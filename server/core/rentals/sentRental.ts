/*
 * Puts together what is shown of bookings: one with all its details, a searchable page of them,
 * those due back, and a month's calendar. Nothing is written here; lateness, today's rates and the
 * money held are worked out afresh at each reading. The three lists share `rowOf` for their rows.
 * The page is selected and sorted in SQL, because its search reaches into the customer's record
 * and its open list into the bills.
 */
import type {
  ChargeLine,
  RentalBooking,
  RentalCalendar,
  RentalDueBack,
  RentalPage,
  RentalRow,
} from '#/desks/rentals/rules/booking'
import { dueBackOf } from '#/desks/rentals/rules/dueBack'
import {
  RENTAL_OPEN,
  rentalOverdue,
  rentalQtyMilli,
  unbilledSince,
} from '#/desks/rentals/rules/rental'
import { placeIn } from '../../frame/pages'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { soughtText } from '../../frame/soughtText'
import { billOnPage } from '../deskBills/billOnPage'
import { heldOn } from '../held/heldMoney'
import { services } from '../items/items'
import { advancesOf, paidInAdvance } from '../orders/advances'
import { contacts } from '../parties/parties'
import { billedOf, depositOf, rentalBills } from './rentalBills'
import { heldFor, type Rental, rentals, type SavedRental } from './rentals'
import { rateOn, rentalsIn, stockOf } from './stock'

const isLate = (shop: Shop, { status, dueBackAt }: Rental): boolean =>
  rentalOverdue(status, dueBackAt, new Date(shop.db.now()).toISOString())

const nameOf = (shop: Shop, serviceItemId: string): string | null =>
  services(shop).find(serviceItemId)?.name ?? null

const depositAsked = (shop: Shop, { lines }: Rental): number =>
  lines.reduce((sum, { serviceItemId, quantity, vendorName }) => {
    const { depositPaise } = stockOf(shop, serviceItemId)
    // Goods hired from a vendor ask for no deposit. For the shop's own, 10000 paise each and a
    // quantity of 2.5 make 10000 × 2500 / 1000 = 25000. An unreadable quantity counts as 0.
    const milli = vendorName ? 0 : (rentalQtyMilli(quantity) ?? 0)
    return sum + Math.round(((depositPaise ?? 0) * milli) / 1000)
  }, 0)

/** A booking with all that its page shows. */
export function sentRental(shop: Shop, id: string): RentalBooking & { createdAt: string } {
  const whole = rentals(shop).get(id)
  // `allowOverbook` is taken out so that it is not sent along. Both lists of charges are taken out
  // to be put back with names and prices.
  const { returnCharges, chargeLines, allowOverbook: _said, ...rental } = whole
  const named = (charge: ChargeLine) => {
    const service = services(shop).find(charge.serviceItemId)
    // The charge's own price comes first, even when it is 0, then the service's present selling
    // price. Null means that neither is set.
    const pricePaise = charge.unitPricePaise ?? service?.sellingPricePaise ?? null
    return { ...charge, name: service?.name ?? null, pricePaise }
  }
  const customer = contacts(shop).find(rental.contactId)
  const bill = rentalBills.billOf(shop, whole)
  const advances = advancesOf(shop, id)
  const deposit = heldOn(shop, depositOf(id))
  // The order matters: the stored fields are spread first, so that the `lines` and `invoiceId`
  // further down replace them. The invoice id sent is thus that of the bill `billOf` finds, not
  // the one stored on the booking.
  return {
    ...rental,
    returnCharges: returnCharges.map(named),
    chargeLines: chargeLines.map(named),
    customerName: customer?.displayName ?? null,
    customerPhone: customer?.phone ?? null,
    overdue: isLate(shop, whole),
    lines: rental.lines.map((line) => ({
      ...line,
      name: nameOf(shop, line.serviceItemId),
      rateTodayPaise: rateOn(shop, line.serviceItemId, shop.db.now()).ratePaise,
      billedQuantity: rental.status === 'RETURNED' ? billedOf(whole, line) : null,
    })),
    depositHeldPaise: deposit.heldPaise,
    depositAskedPaise: depositAsked(shop, whole),
    deposits: deposit.entries.map(({ id: entryId, kind, at, amountPaise, source }) => ({
      id: entryId,
      kind,
      at,
      amountPaise,
      source,
    })),
    advancePaidPaise: paidInAdvance(advances),
    advances,
    invoiceId: bill?.id ?? null,
    invoice: bill && billOnPage(shop, bill),
  }
}

function rowOf(shop: Shop, rental: SavedRental): RentalRow {
  const { id, number, status, outAt, dueBackAt, lines, contactId } = rental
  // The customer is sought in `shop.whole`, so the name can appear even where the member's own
  // view leaves that contact out.
  return {
    id,
    number,
    status,
    customerName: contacts(shop.whole).find(contactId)?.displayName ?? null,
    outAt,
    dueBackAt,
    overdue: isLate(shop, rental),
    lines: lines.map(({ serviceItemId, quantity }) => ({
      name: nameOf(shop, serviceItemId),
      quantity,
    })),
  }
}

/**
 * Both arguments become part of the SQL text, so they must be fixed names from the code. What
 * somebody types travels as a named value such as `:word0`.
 */
const field = (of: string, name: string): string => `json_extract(${of}.data, '$.${name}')`

/**
 * The left join keeps a booking whose customer is not found. The text ends inside its WHERE, so
 * that further conditions can be joined on with AND.
 */
const FROM_RENTALS = `FROM records AS rental
  LEFT JOIN records AS customer ON customer.business_id = :business AND customer.kind = 'contact'
    AND customer.id = ${field('rental', 'contactId')}
  WHERE rental.business_id = :business AND rental.kind = 'rental'`

/**
 * In SQL, joining text to NULL gives NULL, so without `coalesce` a booking with no site address
 * could not be found by its number either.
 */
const SEARCHED = [
  field('rental', 'number'),
  field('customer', 'displayName'),
  field('rental', 'siteAddress'),
]
  .map((text) => `coalesce(${text}, '')`)
  .join(` || ' ' || `)

/**
 * The goods are back, and no bill was issued: who has all the money back owes nothing, though the booking is on no bill
 * any more.
 */
const UNBILLED = `${field('rental', 'status')} = 'RETURNED' AND (
    EXISTS (SELECT 1 FROM records AS bill WHERE bill.business_id = :business AND bill.kind = 'invoice'
            AND bill.id = ${field('rental', 'invoiceId')} AND ${field('bill', 'status')} = 'DRAFT')
    OR ${field('rental', 'invoiceId')} IS NULL AND ${field('rental', 'returnedAt')} >= :since
      AND rental.id NOT IN (
        SELECT value FROM records AS making, json_each(making.data, '$.creditedIds')
        WHERE making.business_id = :business AND making.kind = 'billMaking'))`

/** One page of bookings, the newest first. Below those that are open stands what came back and is not billed. */
export function rentalPage(shop: Shop, query: Record<string, string | undefined>): RentalPage {
  const { status = '', search = '' } = query
  const isOpen = status === 'open'
  // Each word must occur, but in any of the searched fields: "ram 12" becomes `:word0` and
  // `:word1`, and may match a name and a number.
  const words = search.trim().toLowerCase().split(/\s+/).filter(Boolean)
  // "open" is no stored status but a mix of two conditions. Its outer brackets are needed: AND
  // binds tighter than OR, so without them unbilled bookings would escape the business and search
  // conditions.
  const conditions = [
    ...(status && !isOpen ? [`${field('rental', 'status')} = :status`] : []),
    ...(isOpen ? [`(${field('rental', 'status')} IN ('BOOKED', 'OUT') OR ${UNBILLED})`] : []),
    ...words.map((_, at) => `instr(${soughtText(SEARCHED)}, search_text(:word${at})) > 0`),
  ]
  // These follow the same tests as the conditions above, so that each placeholder there gets its
  // value. Change the two together.
  const values = {
    ...(status && !isOpen && { status }),
    ...(isOpen && { since: new Date(unbilledSince(shop.db.now())).toISOString() }),
    ...Object.fromEntries(words.map((word, at) => [`word${at}`, word])),
  }
  const from = [FROM_RENTALS, ...conditions].join(' AND ')
  const { page, limit } = placeIn(query, 50)
  const { total } = shop.row<{ total: number }>(`SELECT count(*) AS total ${from}`, values)!
  // The comparison gives 0 or 1, and 0 sorts first, which puts returned bookings after those still
  // booked or out.
  const last = isOpen ? `${field('rental', 'status')} = 'RETURNED', ` : ''
  // `rowid` settles bookings made at the same moment; without it one could show up on two pages or
  // on none. With a limit of 50, page 3 starts at offset 100.
  const rows = shop.rows<RecordRow>(
    `SELECT rental.* ${from} ORDER BY ${last}rental.created_at DESC, rental.rowid DESC
     LIMIT :limit OFFSET :offset`,
    { ...values, limit, offset: (page - 1) * limit },
  )
  // The open counts ignore the search and the chosen status, while `total` follows both.
  return {
    items: rows.map((row) => rowOf(shop, saved<Rental>(row))),
    pagination: { total, totalPages: Math.ceil(total / limit) },
    openCounts: {
      BOOKED: rentals(shop).count({ status: 'BOOKED' }),
      OUT: rentals(shop).count({ status: 'OUT' }),
    },
  }
}

export function dueBack(shop: Shop): RentalDueBack {
  const open = RENTAL_OPEN.flatMap((status) => rentals(shop).list({ where: { status } }))
  return dueBackOf(
    open.map((rental) => rowOf(shop, rental)),
    shop.db.now(),
  )
}

/** Bookings with goods out in a month, "2026-11". */
export function calendarOf(shop: Shop, month: string): RentalCalendar {
  // The month runs from midnight to midnight in India. For "2026-12" that is from
  // 2026-11-30T18:30Z to 2026-12-31T18:30Z; the step to the next month is made in UTC, so the
  // server's own time zone cannot shift the date, and December rolls over into January.
  const from = Date.parse(`${month}-01T00:00:00+05:30`)
  const last = new Date(`${month}-01T00:00:00Z`)
  last.setUTCMonth(last.getUTCMonth() + 1)
  const to = Date.parse(`${last.toISOString().slice(0, 10)}T00:00:00+05:30`)
  const now = shop.db.now()
  // `rentalsIn` reads the bookings of the whole shop, so each is sought again through the member's
  // own view, and those not found there are dropped.
  const mine = (id: string) => rentals(shop).find(id) !== null
  return {
    items: rentalsIn(shop, { from, to })
      .filter(({ id }) => mine(id))
      .toSorted((one, other) => one.outAt.localeCompare(other.outAt))
      .map((rental) => {
        // Goods that are late end just after the present moment instead of on their due date. The
        // span is not cut to the month, so `start` may lie before it and `end` after it.
        const held = heldFor(rental, now)
        const { id, number, customerName, lines } = rowOf(shop, rental)
        const [start, end] = [held.from, held.to].map((at) => new Date(at).toISOString())
        return { id, number, customerName, lines, start: start!, end: end! }
      }),
  }
}
