/*
 * Keeps a shop's register of the second-hand vehicles it buys: lists them, takes one in, changes
 * its papers and deletes it. Loading the module also ties the register to the books, the cost
 * figures and the checks on sales. Taking in and deleting mirror each other: both check that the
 * year is open, write to the register and then call bookBoughtBack, and paidFromShiftId remembers
 * the shift that paid, so that deleting can put the money back. Whether a vehicle is sold is
 * looked up through standingVehicles.
 */
import { z } from 'zod'
import { cleanRegNo, USED_VEHICLE_PAPER_STAGES } from '#/billing/marginScheme'
import { indiaDay } from '#/billing/indiaDay'
import { PAID_BY } from '#/desks/kit/rules/paidBy'
import { NOC_STAGES, SELLER_IDS } from '#/desks/vehicles/usedVehicles/rules/papers'
import { businessOf } from '#server/core/business/business'
import { followBills, guardSales, keepApart } from '#server/core/bills/followers'
import { keepInBooks } from '#server/core/books/books'
import { checkYearOpen } from '#server/core/books/closedYears'
import { checkSeen } from '#server/core/changes/edits'
import { keepAtCost } from '#server/core/figures/costs'
import { costByPiece } from '#server/core/figures/profit'
import { countInRegisters } from '#server/core/registers/apart'
import { bookBoughtBack } from '#server/core/registers/bookBoughtBack'
import { checkCreditSaid, tellOfCredit, tellOfLateEntry } from '#server/core/registers/creditTaken'
import { joinVehicle } from '#server/core/registers/exchangedVehicles'
import { costSecondHand } from '#server/core/registers/paidSecondHand'
import { putOnShelf } from '#server/core/registers/putOnShelf'
import {
  checkInHand,
  sentVehicle,
  standingVehicles,
  summaryOf,
  type UsedVehicle,
  usedVehicles,
  usedVehiclesAtCost,
  usedVehicleSource,
  withChassis,
} from '#server/core/registers/usedVehicles'
import { paidOutHere, putBack } from '#server/core/till/shiftRecords'
import { area } from '#server/frame/area'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import { rupeesAboveZero, typedDay, words } from '#server/frame/typedInput'

keepInBooks(usedVehicleSource)
keepAtCost({ held: usedVehiclesAtCost, takenOut: putOnShelf })
costByPiece(costSecondHand)
guardSales(checkInHand)
guardSales(checkCreditSaid)
followBills(tellOfCredit)
keepApart(countInRegisters)

const OLDEST_YEAR = 1950
const MOST_KM = 9_999_999

const newVehicle = z.object({
  chassisNo: words(25),
  source: z.enum(['PRIVATE', 'REGISTERED']),
  sellerName: words(191),
  purchaseRs: rupeesAboveZero,
  purchasedOn: typedDay,
  paidBy: z.enum(PAID_BY.map(([way]) => way)).default('BANK'),
  regNo: words(20).optional(),
  engineNo: words(25).optional(),
  make: words(40).optional(),
  model: words(60).optional(),
  colour: words(25).optional(),
  sellerPhone: words(20).optional(),
  yearOfMfg: z.int().optional(),
  kmReading: z
    .number()
    .refine((km) => Number.isInteger(km) && km >= 0 && km <= MOST_KM, 'Check the km reading.')
    .optional(),
  sellerIdKind: z.enum(SELLER_IDS).optional(),
  sellerIdLast4: words(4).optional(),
  itcClaimed: z.boolean(),
  rcReceived: z.boolean(),
})

/**
 * partial() makes each key optional, so a request may carry a single field. Price, seller, chassis
 * number and day of purchase have no key here and cannot be changed this way.
 */
const papers = z
  .object({
    regNo: words(20),
    rcReceived: z.boolean(),
    transferStage: z.enum(USED_VEHICLE_PAPER_STAGES),
    transferOn: typedDay.nullable(),
    nocStage: z.enum(NOC_STAGES),
    nocNo: words(40),
    loanBank: words(80),
    insuranceTill: typedDay.nullable(),
    notes: words(500),
  })
  .partial()

/**
 * Spread before the typed values, so that a detail nobody sent is stored as null.
 */
const NO_DETAILS = {
  engineNo: null,
  make: null,
  model: null,
  colour: null,
  kmReading: null,
  sellerPhone: null,
  sellerIdKind: null,
  sellerIdLast4: null,
}
const NO_PAPERS = {
  transferStage: 'NOT_STARTED',
  transferOn: null,
  nocStage: 'NOT_NEEDED',
  nocNo: null,
  loanBank: null,
  insuranceTill: null,
  notes: null,
} as const satisfies Partial<UsedVehicle>

export const answers = area({
  answers: {
    'GET /used-vehicles': may('purchases.read', ({ shop, query }) => {
      // The summary counts the whole register, before the status filter, so its figures stay the
      // same whichever status is asked for.
      const all = standingVehicles(shop).map(sentVehicle)
      return {
        summary: summaryOf(all),
        items: all.filter(({ status }) => !query.status || status === query.status),
      }
    }),

    'POST /used-vehicles': may('purchases.write', ({ shop, body, log }) => {
      // The parsed price is handled as paise from here on, for the log, the till and the record.
      const { purchaseRs: purchasePaise, ...sent } = body(newVehicle)
      const { chassisNo, sellerName, purchasedOn, yearOfMfg = null } = sent
      const today = indiaDay(shop.madeAt())
      if (!chassisNo) return refuse(422, 'NO_CHASSIS', 'Type the chassis number.')
      if (!sellerName) return refuse(422, 'NO_SELLER', 'Type who sold the vehicle.')
      if (purchasedOn > today) {
        refuse(422, 'DAY_AHEAD', 'That day has not come yet: type the day it was bought.')
      }
      // Both ends are allowed: in 2026 the years 1950 and 2026 pass, 1949 and 2027 do not. A year
      // that was not sent is stored as null and skips the check.
      if (
        yearOfMfg !== null &&
        (yearOfMfg < OLDEST_YEAR || yearOfMfg > Number(today.slice(0, 4)))
      ) {
        refuse(422, 'BAD_YEAR', 'Check the year in which the vehicle was made.')
      }
      const number = chassisNo.toUpperCase()
      // A vehicle may come back after its sale, so an earlier record with this number blocks the
      // purchase only while it has no sale.
      const same = withChassis(standingVehicles(shop), number)
      if (same.some(({ sale }) => !sale))
        refuse(409, 'VEHICLE_THERE', 'A vehicle with this chassis number is in stock.')
      checkYearOpen(shop, purchasedOn)
      log({ summary: 'bought a used vehicle', subject: number, amountPaise: purchasePaise })
      const isPaidInCash = sent.source === 'PRIVATE' && sent.paidBy === 'CASH'
      // Later keys win: the cleaned numbers must follow sent, which still holds them as typed. Tax
      // credit is kept for a REGISTERED seller alone, and a shift is charged only when a PRIVATE
      // seller is paid in CASH.
      const vehicle = usedVehicles(shop).add({
        ...NO_DETAILS,
        ...NO_PAPERS,
        ...sent,
        chassisNo: number,
        sellerName,
        purchasePaise,
        yearOfMfg,
        regNo: cleanRegNo(sent.regNo ?? ''),
        itcClaimed: sent.itcClaimed && sent.source === 'REGISTERED',
        ...(isPaidInCash && { paidFromShiftId: paidOutHere(shop, purchasePaise, purchasedOn) }),
      })
      bookBoughtBack(shop, vehicle, number)
      joinVehicle(shop, vehicle.id)
      // A purchase can be entered after the vehicle was billed, so a sale may exist already. The
      // reply reads the record afresh, to include what the calls above changed in it.
      const sale = standingVehicles(shop).find(({ id }) => id === vehicle.id)?.sale ?? null
      tellOfLateEntry(shop, sale?.invoiceId)
      return sentVehicle({ ...usedVehicles(shop).get(vehicle.id), sale })
    }),

    'PATCH /used-vehicles/{id}': may('purchases.write', ({ shop, params, body, header }) => {
      checkSeen(shop, usedVehicles(shop), params.id, header('X-Base-Version'))
      const { regNo, ...sent } = body(papers)
      // A regNo that was not sent leaves the stored one alone; one sent empty is still written, as
      // cleanRegNo returns it.
      return usedVehicles(shop).change(params.id, {
        ...sent,
        ...(regNo !== undefined && { regNo: cleanRegNo(regNo ?? '') }),
      })
    }),

    'DELETE /used-vehicles/{id}': may('purchases.write', ({ shop, params }) => {
      // Read before the removal, because the bookings after it still need the vehicle, its price
      // and its shift.
      const vehicle = usedVehicles(shop).get(params.id)
      const { id, purchasedOn, paidFromShiftId, purchasePaise } = vehicle
      const sale = standingVehicles(shop).find((one) => one.id === id)?.sale
      if (sale) refuse(409, 'VEHICLE_SOLD', `It is sold already, on bill ${sale.invoiceNumber}.`)
      checkYearOpen(shop, purchasedOn)
      usedVehicles(shop).remove(id)
      bookBoughtBack(shop, vehicle, null)
      putBack(shop, paidFromShiftId, purchasePaise)
    }),
  },

  seed: (shop) => {
    if (businessOf(shop).industryType !== 'automobile') return
    // Days are counted from now, so the sample stays current whenever it is seeded: bought 18 days
    // ago, insured for another 140.
    const dayIn = (days: number) => indiaDay(shop.db.now() + days * 86_400_000)
    const papers = { ...NO_PAPERS, rcReceived: true, loanBank: 'Bank of Baroda' }
    usedVehicles(shop).add({
      ...NO_DETAILS,
      ...papers,
      nocStage: 'PENDING',
      insuranceTill: dayIn(140),
      chassisNo: 'MA3EYD81S00123456',
      regNo: 'GJ23AB4521',
      make: 'Maruti',
      model: 'Swift',
      yearOfMfg: 2019,
      source: 'PRIVATE',
      sellerName: 'Ramesh Patel',
      itcClaimed: false,
      purchasedOn: dayIn(-18),
      purchasePaise: 3_85_000_00,
    })
  },

  deeds: {
    'took in a used vehicle': ['POST /used-vehicles'],
    'changed a used vehicle': ['PATCH /used-vehicles/{id}'],
    'deleted a used vehicle': ['DELETE /used-vehicles/{id}'],
  },
})
