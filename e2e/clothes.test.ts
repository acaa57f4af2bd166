/*
 * Exchanges a kurti from an unpaid bill for a shirt while the first answer of the server is thrown
 * away. The cashier presses again, the exchange completes, and its payment is recorded. The
 * server's credit notes then tell whether the goods came back once or twice.
 */
import { describe, expect } from 'vitest'
import { asPerson } from './asOwner'
import { test as anyShop } from './test'

describe('a clothes shop', () => {
  const test = anyShop.override('trade', 'garments')

  test('swaps a kurti for a shirt once, though the answer was lost', async ({ open, server }) => {
    const phone = await open('full', { signedIn: true, route: { name: 'invoices' } })
    await phone.press(/Pooja Bhatt/)
    await phone.press('Exchange — goods back, new goods out')
    await phone.type('Quantity of Cotton kurti M coming back', '1')
    await phone.press('Size issue')
    await phone.press('+ Add item')
    await phone.type('Search items…', 'shirt m')
    await phone.press('Cotton shirt M')
    // Nothing was paid on the old bill, so nothing moves.
    await phone.sees('− ₹749.00', 'Customer pays (about)')

    const exchanges = '**/api/v1/exchanges'
    await phone.page.route(exchanges, async (route) => {
      // The server gets the request and answers it; only then is the phone told that it failed.
      // Aborting at once would leave nothing to repeat.
      await route.fetch()
      await route.abort()
    })
    // A reason is called the same.
    const exchange = phone.page.getByRole('button', { name: 'Exchange', exact: true })
    await exchange.click()
    await phone.sees(/not confirmed|safe/i)
    await phone.page.unroute(exchanges)
    await exchange.click()
    await phone.sees('Exchange done', 'Customer pays now')
    await phone.press('Receive payment')
    await phone.press('Record ₹899.00')
    await phone.sees('Payment recorded')
    await phone.press('Done')
    await phone.sees('Exchange done', '₹0.00')
    await phone.press('Done')

    const ask = await asPerson(server.address, 'garments@demo.shop')
    const notes = await ask<{ items: { totalPaise: number }[] }>('GET', '/credit-notes')
    // One note of ₹749.00: had the second press counted as a new exchange, there would be two.
    expect(notes.items.map(({ totalPaise }) => totalPaise)).toEqual([749_00])
  })
})
