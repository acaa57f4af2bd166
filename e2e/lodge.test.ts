/*
 * Runs a lodge's front desk on one device: it books room 202 for a new guest, then takes the stay
 * in room 201 from check-in through check-out to an issued bill. The last part leaves the screen
 * and asks the server whether the bill belongs to that stay.
 */
import { describe, expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import type { RoomStay } from '../src/desks/rooms/rules/records'
import { test as anyShop } from './test'

describe('a lodge', () => {
  const test = anyShop.override('trade', 'restaurant')

  test('books a guest, and makes one bill of the stay of another', async ({ open, server }) => {
    const phone = await open('counter', { signedIn: true, route: { name: 'rooms' } })
    await phone.press(/^Room 202/)
    await phone.press('Save booking')
    await phone.sees('Pick the guest who pays.')
    await phone.press('OK')
    await phone.press('Choose customer')
    await phone.press('Anil Thakkar')
    await phone.sees('₹1,850.00 a night')
    await phone.press('Check-out')
    await phone.press('Today')
    // Even with check-out set to today, one night is counted.
    await phone.sees('Nights billed: 1 night')
    await phone.type('Guests', '3')
    await phone.press('Save booking')
    // Three guests in a room for two bring a warning, not a refusal: the booking can still be
    // saved.
    await phone.sees('Room 202 takes 2 guests.')
    await phone.press('Save anyway')
    await phone.sees('Anil Thakkar', 'Nights so far (booked)')
    await phone.press('Back')

    await phone.press(/^Room 201/)
    // The question's button says what the one below it says.
    const sure = (name: string) => phone.page.getByText(name, { exact: true }).last().click()
    await phone.press('Check in')
    await phone.sees(/^No ID proof has been taken/)
    // `sure` clicks the last exact match, because the question comes after the button that raised
    // it. A plain press could hit the wrong one.
    await sure('Check in')
    await phone.press('Check out')
    await phone.sees('A stay only moves forward')
    await sure('Check out')
    await phone.press('Make the checkout bill')
    await phone.sees(/^This makes a draft bill: 1 night/)
    await sure('Make the checkout bill')
    await phone.press('Issue bill')
    await phone.press('Issue')
    const { accessToken } = await signInToDemo(server.address, 'restaurant')
    const read = async <Data>(path: string): Promise<Data> => {
      const headers = { authorization: `Bearer ${accessToken}` }
      const reply = await fetch(`${server.address}/api/v1${path}`, { headers })
      return ((await reply.json()) as { data: Data }).data
    }
    // The search is needed only for the stay's id. The poll then reads that stay again each time,
    // until its bill is issued at ₹1,943.00.
    const [row] = (await read<{ items: RoomStay[] }>('/room-stays?search=pooja')).items
    const bill = async () => (await read<RoomStay>(`/room-stays/${row?.id}`)).invoice
    await expect.poll(bill).toMatchObject({ status: 'ISSUED', totalPaise: 1_943_00 })
  })
})
