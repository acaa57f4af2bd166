/*
 * Prepares stays for the screen, either one with its guest, room, advances and bill, or a page of
 * short rows. The single stay is put together from records, while the list is one SQL query that
 * joins room and guest, so that searching, sorting and counting happen in the database. The pieces
 * of that query are built once below, and `stayPage` adds conditions and named values to them.
 */
import { type RoomStayRow, stayNights } from '#/desks/rooms/rules/stay'
import type { RoomStay } from '#/desks/rooms/rules/records'
import { type Page, placeIn } from '../../frame/pages'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { soughtText } from '../../frame/soughtText'
import { billOnPage } from '../deskBills/billOnPage'
import { advancesOf, paidInAdvance } from '../orders/advances'
import { contacts } from '../parties/parties'
import { rooms, tariffOf } from './rooms'
import { stayBills } from './stayBills'
import { daysHeld, roomStays, type Stay, todayIn } from './stays'

/**
 * Where the days give no count of nights, one night is assumed.
 */
export const nightsOf = (shop: Shop, stay: Saved<Stay>): number =>
  stayNights(...daysHeld(stay, todayIn(shop))) ?? 1

/** A stay with all that its page shows. */
export function sentStay(shop: Shop, id: string): RoomStay {
  // A missing guest only leaves name and phone empty, while the stay and its room are fetched with
  // `get`.
  const stay = roomStays(shop).get(id)
  const guest = contacts(shop).find(stay.contactId)
  const room = rooms(shop).get(stay.roomId)
  const bill = stayBills.billOf(shop, stay)
  const advances = advancesOf(shop, id)
  return {
    ...stay,
    customerName: guest?.displayName ?? null,
    customerPhone: guest?.phone ?? null,
    room: {
      number: room.number,
      tariffPaise: stay.tariffPaise ?? tariffOf(shop, room),
      maxGuests: room.maxGuests,
    },
    nights: { count: nightsOf(shop, stay) },
    advancePaise: paidInAdvance(advances),
    advances,
    invoiceId: bill?.id ?? null,
    invoice: bill && billOnPage(shop, bill),
  }
}

/**
 * Both arguments become part of the SQL text itself, so they must be fixed names from the code.
 * What a user typed goes in as a named value instead.
 */
const field = (of: string, name: string): string => `json_extract(${of}.data, '$.${name}')`

/**
 * It ends inside the WHERE, so that further conditions can be joined on with AND. The left joins
 * keep a stay in the list when its room or guest is not found.
 */
const FROM_STAYS = `FROM records AS stay
  LEFT JOIN records AS room ON room.business_id = :business AND room.kind = 'room'
    AND room.id = ${field('stay', 'roomId')}
  LEFT JOIN records AS guest ON guest.business_id = :business AND guest.kind = 'contact'
    AND guest.id = ${field('stay', 'contactId')}
  WHERE stay.business_id = :business AND stay.kind = 'roomStay'`

/**
 * In SQL, joining text with a NULL gives NULL. Without the coalesce, a stay lacking one of the
 * three could not be found by the other two.
 */
const SEARCHED = [field('stay', 'number'), field('guest', 'displayName'), field('room', 'number')]
  .map((text) => `coalesce(${text}, '')`)
  .join(` || ' ' || `)

/**
 * The guest has left, and no bill was issued: who has all the money back owes nothing, though the stay is on no bill
 * any more.
 */
const UNBILLED = `${field('stay', 'status')} = 'CHECKED_OUT' AND (
    EXISTS (SELECT 1 FROM records AS bill WHERE bill.business_id = :business AND bill.kind = 'invoice'
            AND bill.id = ${field('stay', 'invoiceId')} AND ${field('bill', 'status')} = 'DRAFT')
    OR ${field('stay', 'invoiceId')} IS NULL AND stay.id NOT IN (
      SELECT value FROM records AS making, json_each(making.data, '$.creditedIds')
      WHERE making.business_id = :business AND making.kind = 'billMaking'))`

type Query = Record<string, string | undefined>

/**
 * One page of stays. Those that are open come in the order of their days, and below them who left without a bill; all
 * others the newest first.
 */
export function stayPage(shop: Shop, query: Query): Page<RoomStayRow> {
  const { status = '', search = '' } = query
  const isOpen = status === 'open'
  // Each word must be found, but in any of the three fields and in any order: "ravi 12" finds Ravi
  // in room 12. An empty search gives no words and so no condition.
  const words = search.trim().toLowerCase().split(/\s+/).filter(Boolean)
  const conditions = [
    ...(status && !isOpen ? [`${field('stay', 'status')} = :status`] : []),
    ...(isOpen ? [`(${field('stay', 'status')} IN ('BOOKED', 'CHECKED_IN') OR ${UNBILLED})`] : []),
    ...words.map((_, at) => `instr(${soughtText(SEARCHED)}, search_text(:word${at})) > 0`),
  ]
  // Only values that a condition names are passed; `open` is no stored status and gets none.
  const values = {
    ...(status && !isOpen && { status }),
    ...Object.fromEntries(words.map((word, at) => [`word${at}`, word])),
  }
  const from = [FROM_STAYS, ...conditions].join(' AND ')
  const { page, limit } = placeIn(query, 50)
  // The count uses the same conditions as the rows, so the number of pages fits the list.
  const { total } = shop.row<{ total: number }>(`SELECT count(*) AS total ${from}`, values)!
  // This is false, and sorts first, for open stays, and true for those who left without a bill. In
  // all other lists it is true throughout, so the whole list runs newest first.
  const newestFirst = isOpen ? `${field('stay', 'status')} = 'CHECKED_OUT'` : 'TRUE'
  // The time of creation settles the order among stays that start on the same day.
  const since = `${field('stay', 'checkInOn')} || stay.created_at`
  // The second key sorts open stays by day, earliest first. It is NULL for the rest, which leaves
  // them to the third key, latest first. The row id breaks the last ties in the same direction, so
  // that no stay jumps between pages. Page 3 at 50 a page skips 100 rows.
  const rows = shop.rows<RecordRow & { guest: string | null; room: string | null }>(
    `SELECT stay.*, ${field('guest', 'displayName')} AS guest, ${field('room', 'number')} AS room ${from}
     ORDER BY ${newestFirst}, iif(${newestFirst}, NULL, ${since}), ${since} DESC,
       iif(${newestFirst}, -stay.rowid, stay.rowid)
     LIMIT :limit OFFSET :offset`,
    { ...values, limit, offset: (page - 1) * limit },
  )
  return {
    items: rows.map((row) => {
      const { id, number, status: step, checkInOn, checkOutOn } = saved<Stay>(row)
      const { guest: customerName, room: roomNumber } = row
      return {
        id,
        number,
        status: step,
        checkInOn,
        checkOutOn,
        roomNumber,
        customerName: customerName ?? '',
      }
    }),
    pagination: { page, limit, total, totalPages: Math.ceil(total / limit) },
  }
}
