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

export const nightsOf = (shop: Shop, stay: Saved<Stay>): number =>
  stayNights(...daysHeld(stay, todayIn(shop))) ?? 1

/** A stay with all that its page shows. */
export function sentStay(shop: Shop, id: string): RoomStay {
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

const field = (of: string, name: string): string => `json_extract(${of}.data, '$.${name}')`

const FROM_STAYS = `FROM records AS stay
  LEFT JOIN records AS room ON room.business_id = :business AND room.kind = 'room'
    AND room.id = ${field('stay', 'roomId')}
  LEFT JOIN records AS guest ON guest.business_id = :business AND guest.kind = 'contact'
    AND guest.id = ${field('stay', 'contactId')}
  WHERE stay.business_id = :business AND stay.kind = 'roomStay'`

const SEARCHED = [field('stay', 'number'), field('guest', 'displayName'), field('room', 'number')]
  .map((text) => `coalesce(${text}, '')`)
  .join(` || ' ' || `)

type Query = Record<string, string | undefined>

/** One page of stays. Those that are open come in the order of their days, all others the newest first. */
export function stayPage(shop: Shop, query: Query): Page<RoomStayRow> {
  const { status = '', search = '' } = query
  const isOpen = status === 'open'
  const words = search.trim().toLowerCase().split(/\s+/).filter(Boolean)
  const conditions = [
    ...(status ? [`${field('stay', 'status')} IN (SELECT value FROM json_each(:statuses))`] : []),
    ...words.map((_, at) => `instr(${soughtText(SEARCHED)}, search_text(:word${at})) > 0`),
  ]
  const values = {
    ...(status && { statuses: JSON.stringify(isOpen ? ['BOOKED', 'CHECKED_IN'] : [status]) }),
    ...Object.fromEntries(words.map((word, at) => [`word${at}`, word])),
  }
  const from = [FROM_STAYS, ...conditions].join(' AND ')
  const { page, limit } = placeIn(query, 50)
  const { total } = shop.row<{ total: number }>(`SELECT count(*) AS total ${from}`, values)!
  const way = isOpen ? 'ASC' : 'DESC'
  const rows = shop.rows<RecordRow & { guest: string | null; room: string | null }>(
    `SELECT stay.*, ${field('guest', 'displayName')} AS guest, ${field('room', 'number')} AS room ${from}
     ORDER BY ${field('stay', 'checkInOn')} ${way}, stay.created_at ${way}, stay.rowid ${way}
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
