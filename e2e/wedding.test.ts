/*
 * Follows one hire of sofas from booking to paid bill, mostly through the phone's screens, with
 * the API used to set up the stock and to check what the server holds. The return is recorded
 * offline, so the test first proves that the server knows nothing of it and then waits for it and
 * its photo to arrive. The sums build on each other: rent, extras, tax, advance and deposit all
 * meet in the last balance.
 */
import { describe, expect } from 'vitest'
import { ownerOf } from '../server/demo/signIn'
import { indiaDay } from '../src/billing/indiaDay'
import { monthBefore } from '../src/books/reports/rules/dayRange'
import type { RentalBooking, RentalPage } from '../src/desks/rentals/rules/booking'
import { asPerson } from './asOwner'
import { test as anyShop } from './test'

const PHOTO = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==',
  'base64',
)

/** Days of last month, which every calendar shows whole. */
const lastMonth = monthBefore(indiaDay()).from.slice(0, 8)
const [OUT, BACK] = [`${lastMonth}20`, `${lastMonth}22`] as const

/**
 * Turns a day such as 2025-03-22 into 22-03-2025, as the calendar names its days.
 */
const onPaper = (day: string): string => day.split('-').reverse().join('-')

describe('a tent house', () => {
  const test = anyShop.override('trade', 'services')

  test('hires sofas out for a wedding, and bills the days that they were really away', async ({
    open,
    server,
  }) => {
    const ask = await asPerson(server.address, ownerOf('services').email)
    const service = async (name: string, sellingPricePaise: number) => {
      const item = { name, sellingPricePaise, sacCode: '997319', defaultGstRateBps: 1800 }
      return (await ask<{ id: string }>('POST', '/service-items', item)).id
    }
    const sofa = await service('Red sofa', 900_00)
    await service('Tempo', 650_00)
    await service('Cleaning', 300_00)
    // The season covers the whole hire, so a sofa costs ₹1,150 a day instead of its usual ₹900.
    const season = { label: 'Weddings', from: OUT, to: BACK, ratePaise: 1_150_00 }
    await ask('PUT', `/rentals/stock/${sofa}`, { ownedQty: '8', seasons: [season] })
    // Gives undefined as long as the server has no booking for that venue, so it can be polled.
    const booking = async () => {
      const { items } = await ask<RentalPage>('GET', '/rentals?search=Navrangpura')
      return items[0] && ask<RentalBooking>('GET', `/rentals/${items[0].id}`)
    }

    const start = {
      outDay: OUT,
      backDay: BACK,
      lines: [{ serviceItemId: sofa, quantity: '6' }],
    }
    const route = { name: 'rentals', start }
    const phone = await open('full', { signedIn: true, route })
    await phone.press('Choose customer')
    await phone.press('Hotel Sagar')
    await phone.type('Goes out: Time', '16:00')
    await phone.type('Due back: Time', '18:00')
    await phone.type('Grace hours on the last day', '3')
    await phone.type('Where it goes (venue / site)', 'Hall, Navrangpura')
    await phone.press('Tempo')
    // From the 20th at 16:00 to the 22nd at 18:00 is two days and two hours, and the three hours
    // of grace swallow the rest.
    await phone.sees('Billed for: 2 days', 'Free on these dates: 8 of 8')
    await phone.press('Save booking')

    await phone.press('Take rent advance')
    await phone.type('Amount ₹', '5,000')
    await phone.press('UPI')
    await phone.press('Save rent advance')
    await phone.press('Take a deposit')
    await phone.type('Amount ₹', '3000')
    await phone.press('Save deposit')
    await phone.press('Mark the goods out')
    await phone.press(/ 16:00, as planned$/)
    await phone.press('Goods are out')
    await phone.sees('Out with customer')

    // The goods come back where there is no signal.
    await phone.goOffline()
    await phone.press('Record the return')
    await phone.press('Came back at')
    // The booking lies in last month, one page back in the calendar.
    await phone.press('Previous')
    await phone.press(onPaper(BACK))
    await phone.type('Came back at: Time', '18:45')
    // Five whole and one damaged make up the six that went out.
    await phone.type('Came back', '5')
    await phone.type('Damaged', '1')
    await phone.type('Amount ₹', '1400')
    await phone.press('Cleaning')
    // The damage has an 'Amount ₹' as well; the last one belongs to the cleaning just added, here
    // ₹350 instead of the listed ₹300.
    await phone.page.getByLabel('Amount ₹').last().fill('350')
    // Waited for before the press, or the event could pass unheard.
    const camera = phone.page.waitForEvent('filechooser')
    await phone.press('Photo of damage')
    await (await camera).setFiles({ name: 'seat.png', mimeType: 'image/png', buffer: PHOTO })
    // The button that takes one, and then the photo itself.
    await phone.page.getByRole('button', { name: 'Photo of damage' }).nth(1).waitFor()
    await phone.press('Save the return')
    // ₹3,000 of deposit less ₹1,400 for the damage.
    await phone.sees('Returned', 'Deposit held', '₹1,600.00')
    // The phone already says 'Returned', but the server has not heard of it.
    expect((await booking())?.status).toBe('OUT')

    await phone.goOnline()
    // 18:45 in India is 13:15 UTC. That is 2 hours 45 minutes over, still within the grace, so two
    // days are billed.
    await expect
      .poll(booking)
      .toMatchObject({ status: 'RETURNED', returnedAt: `${BACK}T13:15:00.000Z` })
    const { id } = (await booking())!
    const photos = () => ask<{ items: object[] }>('GET', `/rentals/${id}/photos`)
    await expect.poll(async () => (await photos()).items.length).toBe(1)

    await phone.press('Make the bill')
    const question = phone.page.getByRole('alertdialog')
    await question.getByRole('button', { name: 'Make the bill' }).click()
    await phone.sees('Hotel Sagar')
    await phone.press('Issue bill')
    await phone.press('Issue')
    // Six sofas for two days at ₹1,150 are ₹13,800; with Tempo ₹650 and cleaning ₹350 that is
    // ₹14,800, and with 18 % GST ₹17,464. The advance of ₹5,000 leaves ₹12,464.
    await expect
      .poll(async () => (await booking())?.invoice)
      .toMatchObject({ totalPaise: 17_464_00, balanceDuePaise: 12_464_00 })
    await ask('POST', `/rentals/${id}/apply-deposit`, {})
    // The ₹1,600 left of the deposit comes off the ₹12,464.
    expect((await booking())?.invoice?.balanceDuePaise).toBe(10_864_00)
  })
})
