/*
 * Answers the requests of the floor screen: one read that gathers the whole state of the evening,
 * and the writes that change bookings, the waiting list, the settings and the finished dishes.
 * Each write checks its body against a schema and hands it to a core function with the shop.
 * Changing the settings needs the right to write the catalogue; everything else, marking dishes as
 * finished included, needs only the right to read it. The deeds at the end tie every write to the
 * words that describe it.
 */
import { z } from 'zod'
import type { RestaurantFloor } from '#/desks/restaurant/types/floor'
import { billCalls } from '#server/core/restaurant/billCalls'
import { billedTwice } from '#server/core/restaurant/billedTwice'
import {
  bookingsOn,
  bookTable,
  endBooking,
  joinQueue,
  partyLeft,
  reservationInput,
  seatBooking,
  seatInput,
  seatParty,
  waitingInput,
  waitingNow,
} from '#server/core/restaurant/bookings'
import {
  finishedNow,
  finishToday,
  floorSettings,
  saveSettings,
  settingsInput,
} from '#server/core/restaurant/floorSettings'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { may } from '#server/frame/rights'

/**
 * A booking can be ended only in these two ways here. Seating it has a request of its own, because
 * that needs a table and an order.
 */
const ended = z.object({ status: z.enum(['NO_SHOW', 'CANCELLED']) })

/** Who comes, who waits, and what holds for tonight. Waiters do all of it; prices are the owner's. */
export const answers = area({
  answers: {
    'GET /restaurant/floor': may('catalog.read', ({ shop }): RestaurantFloor => {
      // Only these two settings are passed on by name, so a new one has to be added here before
      // the screen gets it. The finished dishes are spread into a plain array for the answer, and
      // the time is that of the shop's database clock.
      const { waitAlertMinutes, priceRules } = floorSettings(shop)
      return {
        settings: { waitAlertMinutes, priceRules, soldOutProductIds: [...finishedNow(shop)] },
        reservations: bookingsOn(shop),
        waiting: waitingNow(shop),
        billRequests: billCalls(shop),
        billedTwice: billedTwice(shop),
        serverNow: new Date(shop.db.now()).toISOString(),
      }
    }),
    'PUT /restaurant/floor/settings': may('catalog.write', ({ shop, body }) =>
      saveSettings(shop, body(settingsInput)),
    ),
    'PUT /restaurant/sold-out': may('catalog.read', ({ shop, body }) =>
      finishToday(shop, body(z.object({ productIds: z.array(text(60)) })).productIds),
    ),

    'POST /restaurant/reservations': may('catalog.read', ({ shop, body }) =>
      bookTable(shop, body(reservationInput)),
    ),
    'PATCH /restaurant/reservations/{id}': may('catalog.read', ({ shop, params, body }) =>
      endBooking(shop, params.id, body(ended).status),
    ),
    'POST /restaurant/reservations/{id}/seat': may('catalog.read', ({ shop, params, body }) =>
      seatBooking(shop, params.id, body(seatInput)),
    ),
    'POST /restaurant/waiting': may('catalog.read', ({ shop, body }) =>
      joinQueue(shop, body(waitingInput)),
    ),
    'PATCH /restaurant/waiting/{id}': may('catalog.read', ({ shop, params, body }) => {
      // Read only for the check: a body with any status but LEFT is refused before the party is
      // taken off, and the value itself is not used.
      body(z.object({ status: z.literal('LEFT') }))
      partyLeft(shop, params.id)
    }),
    'POST /restaurant/waiting/{id}/seat': may('catalog.read', ({ shop, params, body }) =>
      seatParty(shop, params.id, body(seatInput)),
    ),
  },

  deeds: {
    'changed table alerts or price rules': ['PUT /restaurant/floor/settings'],
    'changed which dishes are finished today': ['PUT /restaurant/sold-out'],
    'booked a table': ['POST /restaurant/reservations'],
    'changed the booking of a table': ['PATCH /restaurant/reservations/{id}'],
    'gave guests a table': [
      'POST /restaurant/reservations/{id}/seat',
      'POST /restaurant/waiting/{id}/seat',
    ],
    'changed the waiting list': ['POST /restaurant/waiting', 'PATCH /restaurant/waiting/{id}'],
  },
})
