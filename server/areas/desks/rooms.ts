/*
 * Answers the calls by which a desk keeps rooms, stays and the advances taken for them, and names
 * the deeds, pickable names, tables and demo seed that go with them. A call passes the right named
 * in may, any body it has is parsed by a schema, and core/rooms does the work. Changes to a single
 * stay are answered by sentStay from its id, so the caller sees the stay as it stands afterwards.
 * Billing a stay answers with an invoice id, and a group with its own record.
 */
import { z } from 'zod'
import { GUESTS_MAX, isStayDay, type StayStatus } from '#/desks/rooms/rules/stay'
import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import { checkSeen } from '../../core/changes/edits'
import { noteVersion } from '../../core/changes/history'
import { tradeReports } from '../../core/reports/trade/tradeReports'
import * as reports from '../../core/rooms/reports'
import { boardOn } from '../../core/rooms/board'
import { bookStay, changeStay, newStay, stayChange } from '../../core/rooms/bookStay'
import { moveStay } from '../../core/rooms/moveStay'
import { checkRoom, rooms, roomsInOrder, sentRoom } from '../../core/rooms/rooms'
import { sentStay, stayPage } from '../../core/rooms/sentStay'
import {
  applyGroupAdvance,
  applyStayAdvance,
  billStay,
  roomGroups,
  takeStayAdvance,
} from '../../core/rooms/stayBills'
import { roomStays, STAY_INDEXES, todayIn } from '../../core/rooms/stays'
import { contacts } from '../../core/parties/parties'
import { seedLodge } from '../../demo/seedLodge'
import { area } from '../../frame/area'
import { day, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { may } from '../../frame/rights'
import { words } from '../../frame/typedInput'

/**
 * A room sent without isActive counts as active. A missing roomType or floor passes here and is
 * turned into null by POST /rooms.
 */
const newRoom = z.object({
  number: text(20),
  serviceItemId: text(100),
  maxGuests: z.int().min(1).max(GUESTS_MAX),
  isActive: z.boolean().default(true),
  roomType: words(60).optional(),
  floor: words(20).optional(),
})
/**
 * isActive is declared again without its default. With the default kept, a change of the floor
 * alone would also carry isActive as true and bring an inactive room back.
 */
const roomChange = newRoom.extend({ isActive: z.boolean() }).partial()

const step = z.object({
  status: z.enum(['BOOKED', 'CHECKED_IN', 'CHECKED_OUT', 'NO_SHOW', 'CANCELLED']),
  reason: text(300).optional(),
  confirmEarly: z.boolean().optional(),
  confirmWarnings: z.boolean().optional(),
  happenedOn: day.optional(),
  leftOn: day.optional(),
})

/**
 * The Record over StayStatus makes the type check fail when a status is added without its words.
 */
const STEP_DEEDS: Readonly<Record<StayStatus, string>> = {
  BOOKED: 'booked a room',
  CHECKED_IN: 'checked a guest in',
  CHECKED_OUT: 'checked a guest out',
  NO_SHOW: 'noted that a guest did not come',
  CANCELLED: 'cancelled the booking of a room',
}

/**
 * Amounts are whole paise, so 500 rupees arrive as 50000 and zero is turned away. ADVANCE_SOURCES
 * holds tuples, and only the first item of each is accepted as a source.
 */
const money = z.object({
  amountPaise: z.int().min(1),
  source: z.enum(ADVANCE_SOURCES.map(([source]) => source)),
})

export const answers = area({
  answers: {
    ...tradeReports(reports),

    'GET /rooms': may('billing.read', ({ shop }) => ({
      items: roomsInOrder(shop).map((room) => sentRoom(shop, room)),
    })),

    'GET /rooms/board': may('billing.read', ({ shop, query }) =>
      boardOn(shop, isStayDay(query.day) ? query.day : todayIn(shop)),
    ),

    'POST /rooms': may('catalog.write', ({ shop, body }) => {
      const { roomType = null, floor = null, ...room } = body(newRoom)
      // The check stands before add, so a room it throws on is not stored.
      checkRoom(shop, room)
      return sentRoom(shop, rooms(shop).add({ ...room, roomType, floor }))
    }),

    'PATCH /rooms/{id}': may('catalog.write', ({ shop, params, body, header }) => {
      checkSeen(shop, rooms(shop), params.id, header('X-Base-Version'))
      // The number is read before the change, so the refusal below names the room as it is known
      // now, even if the same call renumbers it.
      const { id, number } = rooms(shop).get(params.id)
      const changes = body(roomChange)
      // The id goes along because this room is already stored; a new room has none to give.
      checkRoom(shop, changes, id)
      const guest = roomStays(shop.whole).first({ roomId: id, status: 'CHECKED_IN' })
      // Only an explicit false is held back by a guest. A change that leaves isActive out passes,
      // and so does closing a room whose stays are merely BOOKED.
      if (changes.isActive === false && guest) {
        refuse(409, 'ROOM_TAKEN', `There is a guest in room ${number}. Check them out first.`)
      }
      return sentRoom(shop, rooms(shop).change(id, changes))
    }),

    'GET /room-stays': may('billing.read', ({ shop, query }) => stayPage(shop, query)),

    'POST /room-stays': may('billing.write', ({ shop, body }) =>
      sentStay(shop, bookStay(shop, body(newStay)).id),
    ),

    'GET /room-stays/{id}': may('billing.read', ({ shop, params }) => sentStay(shop, params.id)),

    'PATCH /room-stays/{id}': may('billing.write', ({ shop, params, body, header }) => {
      checkSeen(shop, roomStays(shop), params.id, header('X-Base-Version'))
      return sentStay(shop, changeStay(shop, params.id, body(stayChange)).id)
    }),

    'POST /room-stays/{id}/status': may('billing.write', ({ shop, params, body, log }) => {
      const { id, number, status } = moveStay(shop, params.id, body(step))
      // The words follow the status that moveStay gives back, so one route is logged as a
      // check-in, a cancellation and so on. A move that throws is not logged.
      log({ summary: STEP_DEEDS[status], subject: number })
      return sentStay(shop, id)
    }),

    'POST /room-stays/{id}/advance': may('payments.write', (call) => {
      const { shop, params, body } = call
      // The advance is taken first, as the argument, and the payment it gives back is then noted
      // as the original version.
      noteVersion(call, 'payment', 'original', takeStayAdvance(shop, params.id, body(money)))
      return sentStay(shop, params.id)
    }),

    'POST /room-stays/{id}/apply-advance': may('payments.write', ({ shop, params }) => {
      applyStayAdvance(shop, params.id)
      return sentStay(shop, params.id)
    }),

    'POST /room-stays/{id}/convert-to-invoice': may('billing.write', ({ shop, params }) => ({
      invoiceId: billStay(shop, params.id).id,
    })),

    'POST /room-groups/{id}/apply-advance': may('payments.write', ({ shop, params }) => {
      applyGroupAdvance(shop, params.id)
      return roomGroups(shop).get(params.id)
    }),
  },

  deeds: {
    'added a room': ['POST /rooms'],
    'changed a room': ['PATCH /rooms/{id}'],
    'changed how far a stay is': ['POST /room-stays/{id}/status'],
    'booked a room': ['POST /room-stays'],
    'changed the booking of a room': ['PATCH /room-stays/{id}'],
    'took an advance for a room': ['POST /room-stays/{id}/advance'],
    'set an advance against the bill of a room': [
      'POST /room-stays/{id}/apply-advance',
      'POST /room-groups/{id}/apply-advance',
    ],
    'made the bill of a room': ['POST /room-stays/{id}/convert-to-invoice'],
  },

  nameables: {
    // The id offered here is that of a room, since no stay is chosen yet; for room_checkout it is
    // that of the stay.
    room_checkin: (shop) =>
      boardOn(shop, todayIn(shop)).items.flatMap(({ room, state }) =>
        state === 'FREE' ? { id: room.id, label: room.number } : [],
      ),
    room_checkout: (shop) =>
      roomStays(shop)
        .list({ where: { status: 'CHECKED_IN' } })
        .map(({ id, roomId, contactId }) => {
          const { number } = rooms(shop).get(roomId)
          // A contact that is not found leaves the label as the number alone, "101" instead of
          // "101 · Asha".
          const guest = contacts(shop).find(contactId)?.displayName
          return {
            id,
            label: [number, guest].filter(Boolean).join(' · '),
            words: [number],
            contactId,
          }
        }),
  },

  tables: STAY_INDEXES,
  seed: seedLodge,
})
