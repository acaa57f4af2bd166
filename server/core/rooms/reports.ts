/*
 * Builds four tables about the rooms: how many nights were let, what their bills brought in, who
 * comes and goes, and who is in now. The first three keep to the days asked for, while the last
 * shows the present. Occupancy and movements are counted from the stays themselves, but revenue
 * starts from the bills and looks up the stays on each, so a stay without a bill brings in nothing
 * there.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import { ROOM_SAC } from '#/billing/roomNights'
import { ID_PROOF_WORDS, MOVES, STAY_STATUS_WORDS } from '#/desks/rooms/rules/words'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { leftOfBill, NOTHING_BACK, takenBackOf } from '../bills/takenBack'
import { isWithin } from '../books/voucher'
import { advancesOf, paidInAdvance } from '../orders/advances'
import { contacts } from '../parties/parties'
import { beforeGst, tradeBills } from '../reports/trade/billFacts'
import { percent, type Report, type Row, table } from '../reports/trade/table'
import { rooms, roomsInOrder } from './rooms'
import { nightsOf } from './sentStay'
import { stayBills } from './stayBills'
import { daysHeld, nightsSlept, roomStays, type Stay } from './stays'

const todayOf = (shop: Shop): string => indiaDay(shop.db.now())

/** Of all nights in which a room could be let, up to tonight, those in which somebody slept there. */
export const roomOccupancy: Report = (shop, { days }) => {
  const today = todayOf(shop)
  // Nights still to come are left out, or they would count as free. Asked on the 10th for the 1st
  // to the 30th, the report covers the 1st to the 10th.
  const past = { from: days.from, to: days.to < today ? days.to : today }
  // Both ends are nights: from the 1st to the 10th are 9 days between, so 10 nights. A span that
  // lies wholly ahead, or cannot be worked out, gives 0.
  const possible = Math.max(0, (daysBetween(past.from, past.to) ?? -1) + 1)
  // A guest of the day and the one of the night are in one room, which is let once.
  const slept = new Map<string, Set<string>>()
  for (const stay of roomStays(shop).list()) {
    // The end handed over is tomorrow, so that tonight counts for a guest who is in. Each night
    // comes with the room it was slept in, so a guest who moved counts for both rooms.
    for (const { night, roomId } of nightsSlept(stay, addDays(today, 1) ?? today)) {
      if (isWithin(night, past)) slept.set(roomId, (slept.get(roomId) ?? new Set()).add(night))
    }
  }
  return table({
    columns: ['room', 'roomType', 'nightsLet', 'nightsFree', 'letShare'],
    rows: roomsInOrder(shop).map(({ id, number, roomType }) => {
      // A room nobody slept in has no entry in the map, but still gets its row with 0.
      const nightsLet = slept.get(id)?.size ?? 0
      return {
        room: number,
        roomType,
        nightsLet,
        nightsFree: possible - nightsLet,
        letShare: percent(nightsLet, possible),
      }
    }),
    sums: ['nightsLet', 'nightsFree'],
  })
}

/** The bills of the rooms, without what was credited: what was paid for the nights, and what for all else. */
export const roomRevenue: Report = (shop, { days }) => {
  const rows: Row[] = []
  for (const bill of tradeBills(shop, days)) {
    const stays = stayBills.recordsOn(shop, bill)
    // A bill without any stay belongs to another part of the business.
    if (stays.length === 0) continue
    // Rooms that a guest moved out of are on the bill too, so their numbers and tariffs are needed
    // here.
    const roomIds = stays.flatMap(({ roomsLeft = [], roomId }) => [
      ...roomsLeft.map((left) => left.roomId),
      roomId,
    ])
    const stayedIn = [...new Set(roomIds)].map((id) => rooms(shop).get(id))
    const tariffs = new Set(stayedIn.map(({ serviceItemId }) => serviceItemId))
    // Credits are looked up only where the bill has some; otherwise each line has nothing taken
    // back.
    const takenBack = bill.creditedPaise ? takenBackOf(shop, bill) : () => NOTHING_BACK
    const sums = { roomPaise: 0, besidePaise: 0 }
    for (const line of bill.lines) {
      // The room may have another tariff by now.
      const isNight = tariffs.has(line.serviceItemId ?? '') || line.hsnCode === ROOM_SAC
      // Both columns are without GST and less what was credited: a night of 2,00,000 paise with
      // 50,000 credited adds 1,50,000 to `roomPaise`.
      sums[isNight ? 'roomPaise' : 'besidePaise'] += beforeGst(line) - takenBack([line.id]).paise
    }
    // Tax and total are also what is left after credits, so they fit the two sums above.
    const { totalTaxPaise: gstPaise, totalPaise: amountPaise } = leftOfBill(shop, bill)
    rows.push({
      ...sums,
      day: indiaDay(bill.invoiceDate),
      number: bill.invoiceNumber,
      room: stayedIn.map(({ number }) => number).join(', '),
      customer: contacts(shop).find(bill.contactId)?.displayName ?? null,
      nights: stays.reduce((sum, stay) => sum + nightsOf(shop, stay), 0),
      gstPaise,
      amountPaise,
    })
  }
  return table({
    columns: [
      ...(['day', 'number', 'room', 'customer', 'nights'] as const),
      ...(['roomPaise', 'besidePaise', 'gstPaise', 'amountPaise'] as const),
    ],
    rows,
    sums: ['nights', 'roomPaise', 'besidePaise', 'gstPaise', 'amountPaise'],
  })
}

/**
 * A contact that is not found leaves name and phone empty, and the row still appears.
 */
function guestRow(shop: Shop, { contactId, roomId, number, guests }: Saved<Stay>): Row {
  const guest = contacts(shop).find(contactId)
  return {
    room: rooms(shop).get(roomId).number,
    customer: guest?.displayName ?? null,
    phone: guest?.phone ?? null,
    guests,
    stayNo: number,
  }
}

/** Who comes and who goes, as it was or as it is booked. */
export const roomMovements: Report = (shop, { days }) => {
  const rows = roomStays(shop)
    .list()
    .filter(({ status }) => status !== 'CANCELLED' && status !== 'NO_SHOW')
    .flatMap((stay): Row[] => {
      // One stay gives two rows, and each is later kept or dropped by its own day. A stay from the
      // 30th to the 2nd shows only its arrival in a report that ends on the 31st.
      const [from, until] = daysHeld(stay, todayOf(shop))
      const about = { ...guestRow(shop, stay), status: STAY_STATUS_WORDS[stay.status][0] }
      return [
        { ...about, day: from, kind: MOVES.comes },
        { ...about, day: until, kind: MOVES.goes },
      ]
    })
  return table({
    columns: ['day', 'kind', 'room', 'customer', 'phone', 'guests', 'stayNo', 'status'],
    rows: rows
      .filter(({ day }) => isWithin(String(day), days))
      .toSorted((a, b) => String(a.day).localeCompare(String(b.day))),
  })
}

/** Who sleeps in the house, for the register and for whoever asks. */
export const roomInHouse: Report = (shop) =>
  table({
    columns: [
      ...(['room', 'customer', 'phone', 'guests', 'idProof', 'cameOn', 'leavesOn'] as const),
      ...(['nights', 'advancePaise', 'stayNo'] as const),
    ],
    rows: roomStays(shop)
      .list({ where: { status: 'CHECKED_IN' } })
      .map((stay): Row => {
        // Without a type of ID the cell stays null. With a type but no last characters, the trim
        // takes off the space that the join leaves.
        const { idProofType, idProofLast4, cameOn, checkOutOn } = stay
        const advances = advancesOf(shop, stay.id)
        return {
          ...guestRow(shop, stay),
          idProof: idProofType && [ID_PROOF_WORDS[idProofType], idProofLast4].join(' ').trim(),
          cameOn,
          leavesOn: checkOutOn,
          nights: nightsOf(shop, stay),
          advancePaise: paidInAdvance(advances),
        }
      })
      .toSorted((a, b) => String(a.room).localeCompare(String(b.room), 'en', { numeric: true })),
    sums: ['guests', 'advancePaise'],
  })
