/*
 * Drives the unit screens as a user would, against a shop opened for the realty desk, and checks
 * both what is shown and what is stored. Each test starts from openFlat, which makes a shop with
 * one flat, and reads the unit back through the same calls the screens use. The clock is fixed and
 * the database reset after each test, so they do not lean on one another.
 */
import { cleanup, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { UnitEdit } from './parts/UnitEdit'
import { UnitView } from './parts/UnitView'
import type { RealtyUnit } from './types'

/**
 * 06:00 UTC is 11:30 in India, so both clocks agree on the calendar day.
 */
const NOW = '2026-12-24T06:00:00Z'

// Only Date is faked. Real timers must go on running, or the waits of the tests and the pauses in
// the screens would hang.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  await database.reset()
})

/**
 * Makes a flat that passes the affordable rule. 839.59 sq ft is about 78 sq m, under the limit of
 * 90 outside a metropolitan city, and Rs 42 lakh is under 45. Amounts are in paise and grouped in
 * the Indian way, the last two digits being the paise.
 */
async function openFlat() {
  const shop = await openShop('realty', NOW)
  const { id } = await shop.make('/realty/units', {
    projectName: 'Shanti Heights',
    unitNo: '101',
    kind: 'FLAT',
    agreementPaise: 42_00_000_00,
    carpetSqftX100: 839_59,
    notes: 'Corner',
    affordable: true,
    metro: false,
  })
  // Asks for the unit anew on each call, so a test sees what is stored and not what the screen
  // holds.
  const read = async () => (await shop.send<RealtyUnit>(`GET /realty/units/${id}`)).data
  return { ...shop, id, read }
}

it('says why a flat is not booked yet', async () => {
  const { id, read } = await openFlat()
  const user = showScreen(<UnitView id={id} onEdit={() => undefined} />)
  // The plan button swaps the usual stages for a single row, so getByLabelText finds exactly one
  // "Stage" and one "Percent" box below.
  await user.click(await screen.findByRole('button', { name: 'One payment' }))
  expect(screen.getByLabelText('Stage')).toHaveProperty('value', 'Full payment')
  await user.clear(screen.getByLabelText('Percent'))
  await user.type(screen.getByLabelText('Percent'), '90')
  screen.getByText('Adds up to 90%')
  await user.click(screen.getByRole('button', { name: 'Book the unit' }))
  // No buyer was chosen, and the message names the field. The status read afterwards shows that
  // the unit was not booked.
  await screen.findByText('Buyer: Choose the buyer.')
  expect((await read()).status).toBe('AVAILABLE')
})

it('takes away what was emptied, and keeps the rest of a unit', async () => {
  const { id, read } = await openFlat()
  const user = showScreen(<UnitEdit id={id} />)
  await user.clear(await screen.findByLabelText('Notes'))
  await user.clear(screen.getByLabelText('Amount in the agreement (₹)'))
  // Typed with Indian commas: the form must read 43,00,000 as rupees and store 43_00_000_00 paise.
  await user.type(screen.getByLabelText('Amount in the agreement (₹)'), '43,00,000')
  await user.click(screen.getByRole('button', { name: 'Save the unit' }))
  // Saving takes a moment, so the unit is read until it fits. An emptied note must be stored as
  // null, while the area and the affordable mark, which were not touched, must survive the change.
  await until(async () => {
    expect(await read()).toMatchObject({
      notes: null,
      agreementPaise: 43_00_000_00,
      affordable: true,
      carpetSqftX100: 839_59,
    })
  })
})

it('says how a booking is changed once a stage is on a bill', async () => {
  const { id, make, send } = await openFlat()
  const { id: buyerContactId } = await make('/contacts', { displayName: 'Kiran Patel' })
  // Shares are in hundredths of a percent: 1000 is 10% and 9000 is 90%, 10000 together.
  const stages = [
    { label: 'Booking', shareBps: 1000 },
    { label: 'Rest', shareBps: 9000 },
  ]
  const booking = { buyerContactId, bookedOn: '2026-12-24', stages }
  const { data } = await send<RealtyUnit>(`POST /realty/units/${id}/book`, booking)
  const show = () => showScreen(<UnitView id={id} onEdit={() => undefined} />)
  show()
  await screen.findByRole('button', { name: 'Change the schedule' })
  // Takes the old screen away before the next show, which then reads the unit again. Left in
  // place, it would put its texts and buttons in the document a second time.
  cleanup()
  const bill = await send<{ invoiceId: string }>(
    `POST /realty/stages/${data.stages[0]?.id}/bill`,
    {},
  )
  show()
  await screen.findByText(/^To change the schedule or cancel the booking, cancel the bills/)
  // The note was awaited just above, so the unit has loaded and a missing button means that it is
  // withheld, not late.
  expect(screen.queryByRole('button', { name: 'Cancel the booking' })).toBeNull()
  cleanup()
  await send(`POST /invoices/${bill.data.invoiceId}/issue`, {})
  // Cancelling the issued bill must free its stage again: the button comes back only if no stage
  // counts as billed here.
  await send(`POST /invoices/${bill.data.invoiceId}/cancel`, { reason: 'Other stages' })
  show()
  await screen.findByRole('button', { name: 'Cancel the booking' })
  expect(screen.queryByText(/^To change the schedule or cancel/)).toBeNull()
})

it('hands back what was billed before when the schedule is changed', async () => {
  const { id, make, send, read } = await openFlat()
  const { id: buyerContactId } = await make('/contacts', { displayName: 'Kiran Patel' })
  const stages = [
    { label: 'Booking', shareBps: 1000, billedBefore: true },
    { label: 'Plinth', shareBps: 9000 },
  ]
  await send(`POST /realty/units/${id}/book`, { buyerContactId, bookedOn: '2026-12-24', stages })
  const user = showScreen(<UnitView id={id} onEdit={() => undefined} />)
  // The mark is the last of a stage's facts, hence the dot before it and the end of the text after
  // it.
  await screen.findByText(/· Billed before I began here$/)
  await user.click(await screen.findByRole('button', { name: 'Change the schedule' }))
  const switches = await screen.findAllByRole<HTMLInputElement>('switch', {
    name: 'Billed before I began here',
  })
  // The saved mark has reached the editor; the second stage, which had none, falls back to false.
  expect(switches.map(({ checked }) => checked)).toEqual([true, false])
  // Only the second stage is renamed. The first is left alone to show that its mark is sent back
  // with the whole list.
  const name = screen.getAllByLabelText('Stage')[1]!
  await user.clear(name)
  await user.type(name, 'Rest')
  await user.click(screen.getByRole('button', { name: 'Save the schedule' }))
  await until(async () => {
    // Booking still being BILLED proves that the mark went along with the new schedule.
    const [booking, rest] = (await read()).stages
    expect([booking?.status, rest?.label]).toEqual(['BILLED', 'Rest'])
  })
})

it('says what the stages billed before keep of a price that is put right', async () => {
  const { id, make, send, read } = await openFlat()
  // The affordable mark is taken off as well, since the price later goes to Rs 51.2 lakh, past the
  // limit of 45.
  const price = { agreementPaise: 31_20_000_00, affordable: false }
  await send(`PATCH /realty/units/${id}`, price)
  const { id: buyerContactId } = await make('/contacts', { displayName: 'Kiran Patel' })
  const stages = [
    { label: 'Booking', shareBps: 2500, billedBefore: true },
    { label: 'Plinth', shareBps: 1500 },
    { label: 'Rest', shareBps: 6000 },
  ]
  await send(`POST /realty/units/${id}/book`, { buyerContactId, bookedOn: '2026-12-24', stages })
  const user = showScreen(<UnitEdit id={id} />)
  const amount = await screen.findByLabelText('Amount in the agreement (₹)')
  // The box holds the saved price at first, so there is nothing to warn of yet.
  expect(screen.queryByText(/^The stages billed before/)).toBeNull()
  await user.clear(amount)
  await user.type(amount, '51,20,000')
  // 25% of the old Rs 31,20,000 is Rs 7,80,000, the amount that the stage billed before holds.
  await screen.findByText(/^The stages billed before keep ₹7,80,000.00\./)
  await user.click(screen.getByRole('button', { name: 'Save the unit' }))
  const plinth = async () => (await read()).stages[1]?.amountPaise
  // Booking keeps its 7.8 lakh, so 43.4 of the 51.2 lakh are left for shares of 15 and 60. Plinth
  // gets 15/75 of that, 8.68 lakh.
  await until(async () => expect(await plinth()).toBe(8_68_000_00))
  await send(`PUT /realty/units/${id}/schedule`, { stages })
  // Saving the schedule again shares out the whole new price, so Plinth is a plain 15% of 51.2
  // lakh, 7.68 lakh.
  expect(await plinth()).toBe(7_68_000_00)
})
