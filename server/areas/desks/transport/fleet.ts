/*
 * Binds the fleet's HTTP routes to the functions in core that do the work. Each route names the
 * right it needs through `may`, has its body or query checked by a schema, hands the shop and the
 * checked values to core, and answers with what core returns or with a sheet read afterwards.
 * Vehicles and trips ask for billing rights, while advances and hire bills ask for finance rights.
 * Loading the module also registers two things outside the routes, and the table of deeds at the
 * end gives words to the routes that change something.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { unmatchEntry } from '#server/core/banking/reconcile'
import { keepInBooks } from '#server/core/books/books'
import { yearUpTo } from '#server/core/books/years'
import { advanceInput, settleInput } from '#server/core/fleet/advances'
import { driverAdvanceSource } from '#server/core/fleet/books'
import { hireBills, sentHire, sentQuote } from '#server/core/fleet/hire'
import {
  cancelHire,
  hireInput,
  makeHire,
  payHire,
  payInput,
  quoteInput,
  reasonInput,
} from '#server/core/fleet/payHire'
import { leftInDrawers, paidByDrivers } from '#server/core/fleet/purses'
import { readPaidByHolders } from '#server/core/expenses/payers'
import { fleetProfit } from '#server/core/fleet/profit'
import { advanceSheet, giveAdvance, settleDriver, voidAdvance } from '#server/core/fleet/settle'
import {
  collectInput,
  collectToPay,
  depositCash,
  toPayDue,
  toPaySheet,
} from '#server/core/fleet/toPay'
import {
  availableLrs,
  changeDriver,
  closeTrip,
  closing,
  loadLrs,
  lrChoice,
  reopenTrip,
  sentTrip,
  startTrip,
  tripChange,
  tripInput,
  tripList,
  unloadLrs,
} from '#server/core/fleet/trips'
import {
  addDriver,
  addVehicle,
  driverInput,
  drivers,
  sentVehicle,
  switchDriver,
  vehicleChange,
  vehicleInput,
  vehicles,
} from '#server/core/fleet/vehicles'
import { seedFleet } from '#server/demo/seedFleet'
import { area } from '#server/frame/area'
import { day, readInput, text } from '#server/frame/input'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

// This call and the next run once, when the module is first imported, not for each request.
// Importing the routes is thus what ties the fleet to the books and to the expenses, and an import
// that skips this module leaves both ties out.
keepInBooks(driverAdvanceSource)
// Both functions are handed over uncalled, so the expenses side can ask them for figures later
// without importing the fleet's purses itself.
readPaidByHolders(paidByDrivers, leftInDrawers)

/**
 * The ways in which the profit report can be grouped. The query's `by` is checked against this
 * list before `fleetProfit` sees it, and a missing `by` becomes 'vehicle'.
 */
const groupings = z.enum(['vehicle', 'route', 'driver'])

/** Without a first day the report begins with the financial year. */
function daysOf(shop: Shop, { from, to }: { from?: string; to?: string }) {
  // The last day is settled first because the default first day is worked out from it. Without
  // `to` it is today in India by the shop's own clock, so a shop with a set clock gets a report
  // that fits it.
  const last = to ? readInput(day, to) : indiaDay(shop.db.now())
  // The year is that of the last day asked for, not the current one: a report up to a day in an
  // earlier year begins in that earlier year. An empty `from` or `to` counts as missing.
  return { from: from ? readInput(day, from) : yearUpTo(last).from, to: last }
}

/**
 * The keys of `answers` and the strings under `deeds` have to match letter for letter, so a route
 * that is renamed must be renamed in both. The hire quote is a POST only because it carries a
 * body: it asks for a read right and has no deed. The other POST and PATCH routes each stand under
 * one deed.
 */
export const answers = area({
  // The consignments that it carries are there by then.
  seed: seedFleet,
  answers: {
    'GET /fleet/vehicles': may('billing.read', ({ shop }) => ({
      items: vehicles(shop)
        .list()
        .map((one) => sentVehicle(shop, one)),
    })),
    'POST /fleet/vehicles': may('billing.write', ({ shop, body }) =>
      sentVehicle(shop, addVehicle(shop, body(vehicleInput))),
    ),
    'PATCH /fleet/vehicles/{id}': may('billing.write', ({ shop, params, body }) =>
      sentVehicle(shop, vehicles(shop).change(params.id, body(vehicleChange))),
    ),
    'GET /fleet/drivers': may('billing.read', ({ shop }) => ({ items: drivers(shop).list() })),
    'POST /fleet/drivers': may('billing.write', ({ shop, body }) =>
      addDriver(shop, body(driverInput)),
    ),
    'PATCH /fleet/drivers/{id}': may('billing.write', ({ shop, params, body }) =>
      switchDriver(shop, params.id, body(z.object({ isActive: z.boolean() })).isActive),
    ),

    'GET /fleet/trips': may('billing.read', ({ shop, query: { status } }) => ({
      items: tripList(shop, status ? readInput(z.enum(['OPEN', 'CLOSED']), status) : undefined),
    })),
    'GET /fleet/trips/{id}': may('billing.read', ({ shop, params }) => sentTrip(shop, params.id)),
    'POST /fleet/trips': may('billing.write', ({ shop, body }) =>
      sentTrip(shop, startTrip(shop, body(tripInput)).id),
    ),
    'PATCH /fleet/trips/{id}': may('billing.write', ({ shop, params, body }) =>
      sentTrip(shop, changeDriver(shop, params.id, body(tripChange).driverId).id),
    ),
    'POST /fleet/trips/{id}/close': may('billing.write', ({ shop, params, body }) =>
      sentTrip(shop, closeTrip(shop, params.id, body(closing).endDate).id),
    ),
    'POST /fleet/trips/{id}/reopen': may('billing.write', ({ shop, params }) =>
      sentTrip(shop, reopenTrip(shop, params.id).id),
    ),
    'GET /fleet/trips/{id}/available-lrs': may('billing.read', ({ shop, params }) => ({
      items: availableLrs(shop, params.id),
    })),
    'POST /fleet/trips/{id}/lrs': may('billing.write', ({ shop, params, body }) => {
      // What `loadLrs` returns is not used. The trip is read again after it, so the answer shows
      // the consignments as they stand once loaded.
      loadLrs(shop, params.id, body(lrChoice).lrIds)
      return sentTrip(shop, params.id)
    }),
    'POST /fleet/trips/{id}/lrs/remove': may('billing.write', ({ shop, params, body }) => {
      // Takes the same body as loading does, a list of `lrIds`, and likewise reads the trip only
      // after the change.
      unloadLrs(shop, params.id, body(lrChoice).lrIds)
      return sentTrip(shop, params.id)
    }),

    'GET /fleet/trips/{id}/advances': may('finance.read', ({ shop, params }) =>
      advanceSheet(shop, params.id),
    ),
    'POST /fleet/trips/{id}/advances': may('finance.write', ({ shop, params, body }) =>
      giveAdvance(shop, params.id, body(advanceInput)),
    ),
    'POST /fleet/trips/{id}/advances/{advanceId}/void': may('finance.write', ({ shop, params }) => {
      // The bank reconciliation knows the advance by its own id. Its match is undone before the
      // advance is voided, so that no match is left pointing at an advance that no longer counts.
      unmatchEntry(shop, params.advanceId)
      return voidAdvance(shop, params.id, params.advanceId)
    }),
    'POST /fleet/trips/{id}/settle': may('finance.write', ({ shop, params, body }) => {
      // The settlement has to come before the sheet is read, or the answer would still show the
      // trip as unsettled.
      settleDriver(shop, params.id, body(settleInput))
      return advanceSheet(shop, params.id)
    }),

    'POST /fleet/hire-quote': may('finance.read', ({ shop, body }) =>
      sentQuote(shop, body(quoteInput)),
    ),
    'GET /fleet/hire-bills': may('finance.read', ({ shop }) => ({
      items: hireBills(shop)
        .list({ newestFirst: true })
        .map((bill) => sentHire(shop, bill)),
    })),
    'POST /fleet/hire-bills': may('finance.write', ({ shop, body }) =>
      sentHire(shop, makeHire(shop, body(hireInput))),
    ),
    'POST /fleet/hire-bills/{id}/pay': may('finance.write', ({ shop, params, body }) =>
      sentHire(shop, payHire(shop, params.id, body(payInput))),
    ),
    'POST /fleet/hire-bills/{id}/cancel': may('finance.write', ({ shop, params, body }) =>
      sentHire(shop, cancelHire(shop, params.id, body(reasonInput).reason)),
    ),

    'GET /fleet/reports/profit': may('reports.read', ({ shop, query }) =>
      fleetProfit(shop, readInput(groupings, query['by'] ?? 'vehicle'), daysOf(shop, query)),
    ),

    'GET /fleet/to-pay/due': may('billing.read', ({ shop }) => toPayDue(shop)),
    'GET /fleet/to-pay/lr/{id}': may('billing.read', ({ shop, params }) =>
      toPaySheet(shop, params.id),
    ),
    'POST /fleet/to-pay/collect': may('payments.write', ({ shop, body }) => {
      // The warning is taken out of the result so that its content does not go to the caller. Only
      // whether there was one is sent: null becomes false, and anything else becomes true.
      const { cashWarning, ...collected } = collectToPay(shop, body(collectInput))
      return { ...collected, cashWarning: cashWarning !== null }
    }),
    'POST /fleet/to-pay/collections/{id}/deposit': may('payments.write', (call) => {
      // The note may be left out or sent as null. Both reach `depositCash` as null, so it never
      // has to deal with undefined.
      const { note } = call.body(z.object({ note: text(200).nullish() }))
      return depositCash(call.shop, call.params.id, note ?? null)
    }),
  },

  deeds: {
    'handed in to-pay money': ['POST /fleet/to-pay/collections/{id}/deposit'],
    'changed the lorries or drivers': [
      'POST /fleet/vehicles',
      'PATCH /fleet/vehicles/{id}',
      'POST /fleet/drivers',
      'PATCH /fleet/drivers/{id}',
    ],
    'started a trip': ['POST /fleet/trips'],
    'changed a trip': [
      'PATCH /fleet/trips/{id}',
      'POST /fleet/trips/{id}/reopen',
      'POST /fleet/trips/{id}/lrs',
      'POST /fleet/trips/{id}/lrs/remove',
    ],
    'closed a trip': ['POST /fleet/trips/{id}/close'],
    'gave a driver an advance': ['POST /fleet/trips/{id}/advances'],
    'took back a driver’s advance': ['POST /fleet/trips/{id}/advances/{advanceId}/void'],
    'settled a trip with its driver': ['POST /fleet/trips/{id}/settle'],
    'wrote a hire bill': ['POST /fleet/hire-bills'],
    'paid a truck owner': ['POST /fleet/hire-bills/{id}/pay'],
    'cancelled a hire bill': ['POST /fleet/hire-bills/{id}/cancel'],
    'collected to-pay freight': ['POST /fleet/to-pay/collect'],
  },
})
