/*
 * Checks the rules of the rentals desk as plain functions, without drawing a form: what stops a
 * booking or a return, how typed values become a request body and come back, and how goods, days
 * and instalments are worked out. The booking and return tables lay a few changed fields over a
 * valid base, so each row tests one departure from it. Where a row expects undefined, the rule
 * must find no fault.
 */
import { expect, it } from 'vitest'
import { rawOf, valuesOf } from '#/desks/kit/rules/form'
import { daysWithGoods, monthsAround } from './calendar'
import type { RentalBooking } from './booking'
import { RENTAL } from './fields'
import { isOverbooked, offeredServices } from './goods'
import { planStates } from './plan'
import { rentalProblem } from './rentalProblem'
import { returnFault } from './returned'
import { boxesOf } from './times'

/**
 * Quantities are strings, as a box holds them. The empty vendor name makes these the shop's own
 * goods, which the overbooking test relies on.
 */
const ROW = {
  serviceItemId: 'sofa',
  quantity: '6',
  description: '',
  vendorName: '',
  vendorCost: '',
}
/**
 * Valid as it stands, which the first row of the table below proves. The spread there replaces
 * whole top-level fields, so a changed `out` needs both its day and its clock.
 */
const BOOKING = {
  customer: { serverId: 'C1', name: 'Asha' },
  out: { day: '2026-11-27', clock: '16:00' },
  back: { day: '2026-11-29', clock: '16:00' },
  graceHours: '3',
  goods: [ROW],
  plan: [],
  idProofType: '',
  idProofLast4: '',
  charges: [],
}
/**
 * An empty amount passes in a booking but is refused in a return, so this one row serves both
 * tables with opposite results.
 */
const CHARGE = { serviceItemId: 'tempo', quantity: '1', amount: '', description: '' }

it.each([
  [{}, undefined],
  [{ customer: null }, 'Choose a customer'],
  [{ out: { day: '2026-11-27', clock: '9:30' } }, 'Check the times'],
  [{ back: { day: '2026-11-29', clock: '24:00' } }, 'Check the times'],
  [{ back: { day: '2026-11-27', clock: '16:00' } }, 'Check the times'],
  [{ graceHours: '24' }, 'Check the grace hours'],
  [{ goods: [] }, 'Nothing goes out yet'],
  [{ goods: [{ ...ROW, quantity: '6 ' }] }, 'Check the items'],
  [{ goods: [{ ...ROW, vendorCost: '200' }] }, 'Check the items'],
  [{ plan: [{ dueOn: '2026-11-20', amount: '0' }] }, 'Check the instalments'],
  [{ idProofType: 'PAN', idProofLast4: '12' }, 'Check the ID proof'],
  [{ charges: [CHARGE] }, undefined],
  [{ charges: [{ ...CHARGE, amount: '500/-' }] }, 'Check the amount'],
])('reads a booking, or says what is wrong with it: %j', (typed, title) => {
  // Only the title is compared, so the three rows with "Check the times" do not tell a half-typed
  // clock from a due-back time equal to the start.
  expect(rentalProblem({ ...BOOKING, ...typed })?.title).toBe(title)
})

it('sends what was typed in India as that very time, and shows it again', () => {
  // Half past midnight in India is 19:00 UTC on the day before, so a mix-up of zones would show
  // here as a wrong day.
  const sent = RENTAL.outAt.read({ day: '2026-11-27', clock: '00:30' })
  expect(sent).toBe('2026-11-27T00:30:00+05:30')
  expect(boxesOf('2026-11-26T19:00:00.000Z')).toEqual({ day: '2026-11-27', clock: '00:30' })
})

it('opens again with all that was sent of a refused booking', () => {
  const body = {
    contactId: 'C1',
    rateBasis: 'HOUR',
    outAt: '2026-11-27T16:00:00+05:30',
    lines: [{ serviceItemId: 'sofa', quantity: '6', vendorName: 'Shah', vendorCostPaise: 700_50 }],
    chargeLines: [{ serviceItemId: 'tempo', quantity: '1', unitPricePaise: 650_00 }],
    advancePlan: [{ dueOn: '2026-11-20', amountPaise: 5_000_00 }],
  }
  // The body goes to typed rows and back again. Amounts are in paise: 700_50 is ₹700.50, so a loss
  // of the paise on the way would fail.
  expect(valuesOf(RENTAL, rawOf(RENTAL, body))).toMatchObject(body)
})

it('counts the goods of the shop alone as wanted', () => {
  const free = [{ serviceItemId: 'sofa', freeQty: '10', ownedQty: '12' }]
  // Two rows of 6 want 12 sofas and 10 are free. With a vendor on the second row only 6 are wanted
  // from the shop, which fits.
  expect(isOverbooked([ROW, ROW], free)).toBe(true)
  expect(isOverbooked([ROW, { ...ROW, vendorName: 'Shah Tents' }], free)).toBe(false)
  const services = [
    { id: 'sofa', name: 'Sofa' },
    { id: 'tent', name: 'Tent' },
    { id: 'fee', name: 'Late fee' },
  ]
  const offered = (isAll: boolean, stock = free) =>
    offeredServices(services, [], stock, isAll).map(({ id }) => id)
  // With stock known, only the stocked sofa is offered; with none known, the tent joins it; the
  // late fee appears only when everything is asked for.
  expect([offered(false), offered(false, []), offered(true)]).toEqual([
    ['sofa'],
    ['sofa', 'tent'],
    ['sofa', 'tent', 'fee'],
  ])
})

/**
 * The goods leave at 10:30 UTC, which is 16:00 in India, and the deposit is ₹3,000. The cast is
 * needed because only the fields that returnFault reads are filled in.
 */
const OUT = {
  lines: [{ serviceItemId: 'sofa', name: 'Sofa', quantity: '2' }],
  outAt: '2026-11-27T10:30:00.000Z',
  depositHeldPaise: 3_000_00,
} as unknown as RentalBooking
/**
 * Adds up to the 2 that went out (1 + 0.5 + 0.5), leaves the time empty and keeps exactly the
 * whole deposit, all of which is allowed.
 */
const BACK = {
  counts: [{ back: '1', damaged: '0.5', missing: '0.5' }],
  at: { day: '', clock: '' },
  charge: null,
  recovery: '3000',
}

it.each([
  [{}, undefined],
  [
    { counts: [{ back: '1', damaged: '0', missing: '0' }] },
    'Sofa: Back + damaged + missing must be 2',
  ],
  [{ at: { day: '2026-11-27', clock: '15:59' } }, 'before they went out'],
  [{ at: { day: '2026-12-02', clock: '10:00' } }, 'in the future'],
  [{ charge: CHARGE }, 'Write a rupee amount'],
  [{ recovery: '3000.01' }, 'more than the deposit held'],
])('reads a return, or says what is wrong with it: %j', (typed, text) => {
  // The present is passed in, so the row about the future does not depend on the day on which the
  // tests run.
  const fault = returnFault(OUT, { ...BACK, ...typed }, Date.parse('2026-12-01T10:00:00Z'))
  if (text) expect(fault?.text).toContain(text)
  else expect(fault).toBeNull()
})

it('shows goods on each day on which they are out, by the months around this one', () => {
  expect(monthsAround('2027-01-05')).toEqual(['2026-12', '2027-01', '2027-02', '2027-03'])
  const tent = { id: 'R1', number: 'RB-1', lines: [] }
  // In India this runs from 10:00 on 30 June to 01:30 on 2 July. July therefore shows the 1st and
  // the 2nd, though the end is still 1 July in UTC.
  const span = { start: '2026-06-30T04:30:00Z', end: '2026-07-01T20:00:00Z' }
  const days = daysWithGoods('2026-07', [{ ...tent, ...span }]).map(({ day }) => day)
  expect(days).toEqual(['2026-07-01', '2026-07-02'])
})

it('pays the earliest instalment first', () => {
  const plan = [
    { dueOn: '2026-11-20', amountPaise: 2_000_00 },
    { dueOn: '2026-11-01', amountPaise: 1_000_00 },
    { dueOn: '2026-12-20', amountPaise: 1_000_00 },
  ]
  // ₹1,500 covers the ₹1,000 due on 1 November and leaves ₹500 towards the ₹2,000 due on the 20th,
  // which is overdue by the 25th. The states come in order of due day, not in the order given.
  const states = planStates(plan, 1_500_00, '2026-11-25').map(({ state }) => state)
  expect(states).toEqual(['paid', 'overdue', 'open'])
})
