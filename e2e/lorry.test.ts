/*
 * Writes a lorry receipt on a phone without a connection, lets it reach the server, and turns it
 * into a freight bill. The phone is driven as its user would, while `read` asks the server
 * directly, which shows when the receipt arrived and what was booked.
 */
import { describe, expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import type { LorryReceipt } from '../src/desks/transport/rules/lorryReceipt'
import { test as anyShop } from './test'

describe('a transporter', () => {
  const test = anyShop.override('trade', 'transport')

  test('books goods without a connection, and bills them once they have their number', async ({
    open,
    server,
  }) => {
    const { accessToken } = await signInToDemo(server.address, 'transport')
    const read = async <Data>(path: string): Promise<Data> => {
      const headers = { authorization: `Bearer ${accessToken}` }
      const reply = await fetch(`${server.address}/api/v1${path}`, { headers })
      return ((await reply.json()) as { data: Data }).data
    }
    // Finds the receipt by the goods typed below, and gives undefined as long as the server has
    // none.
    const newest = async () =>
      (await read<{ items: LorryReceipt[] }>('/consignment-notes?search=sesame')).items[0]

    const phone = await open('full', { signedIn: true, route: { name: 'lorryReceipts' } })
    await phone.press('New')
    // Each name must be showing before the next round begins, so that the second choice does not
    // start while the first is still being made.
    for (const party of ['Hotel Sagar', 'Indore Snacks House']) {
      await phone.press('Choose customer')
      await phone.press(party)
      await phone.sees(party)
    }
    await phone.goOffline()
    await phone.type('From', 'Anand')
    await phone.type('To', 'Indore')
    await phone.type('What is carried', '20 bags sesame')
    await phone.type('Weight (kg)', '1000')
    await phone.press('per quintal (100 kg)')
    await phone.type('Rate per unit', '450')
    // 1000 kg are 10 quintals, and 10 times ₹450 is ₹4,500.
    await phone.sees('Freight worked out: ₹4,500.00')
    await phone.type('Advance paid at booking', '1,000')
    await phone.press('Cash')
    await phone.press('Save lorry receipt')
    await phone.sees('Not billed')
    // Proves that the receipt exists on the phone alone, so what the poll finds later was sent
    // after the connection came back.
    expect(await newest()).toBeUndefined()

    await phone.goOnline()
    await expect.poll(newest).toMatchObject({ freightPaise: 4_500_00, advancePaise: 1_000_00 })
    // The phone has shown it all along, and can bill it now.
    await phone.sees(new RegExp(`^${(await newest())?.number}`), '₹4,500.00')
    await phone.press('Anand → Indore')
    await phone.press('Make freight bill')
    await phone.press('Make draft bill')
    await phone.sees('Hotel Sagar')
    await phone.press('Issue bill')
    await phone.press('Issue')
    // The party pays the GST itself, and has paid a part at booking.
    const billed = async () => read<object>(`/invoices/${(await newest())?.invoiceId}`)
    // The total is the bare freight with no tax added, and the ₹1,000 advance leaves ₹3,500 due.
    await expect.poll(billed).toMatchObject({
      status: 'ISSUED',
      reverseCharge: true,
      totalPaise: 4_500_00,
      balanceDuePaise: 3_500_00,
    })
  })
})
