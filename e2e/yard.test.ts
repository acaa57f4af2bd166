/*
 * Records an arrival and its sale offline, restarting the phone after each save, and checks that
 * both outlive the restarts and reach the server once the line is back. The second entry builds on
 * the first, which the server has not seen yet.
 */
import { describe, expect } from 'vitest'
import type { MandiLot } from '../src/desks/mandi/types/lots'
import { asPerson } from './asOwner'
import { ownerOf } from '../server/demo/signIn'
import { test as anyShop } from './test'

describe('a commission agent’s yard', () => {
  const test = anyShop.override('trade', 'mandi')

  test('sells what came in without a signal, and has it all when the phone dies at "saved"', async ({
    open,
    server,
  }) => {
    const ask = await asPerson(server.address, ownerOf('mandi').email)
    // The farmer may have other lots, so this one is known by its net weight; undefined means that
    // the server does not have it.
    const wheat = async () => {
      const { items } = await ask<{ items: MandiLot[] }>('GET', '/mandi/lots?search=Savitaben')
      return items.find(({ netQty }) => netQty === '1234')
    }
    const phone = await open('full', { signedIn: true, route: { name: 'mandi' } })
    await phone.press('New')
    await phone.press('Choose farmer')
    await phone.press(/Savitaben Parmar/)
    await phone.press('Wheat, onion, cotton…')
    await phone.press('Wheat loose')
    await phone.goOffline()
    await phone.type('Net weight', '1234')
    await phone.press('Save lot')
    await phone.sees('1 saved on this phone, waiting to be sent: New arrival')
    await phone.restart()

    await phone.press('Menu')
    await phone.press('Mandi')
    await phone.press('Arrivals, sales and pattis')
    await phone.press(/^New arrival.*Wheat loose/)
    await phone.press('Choose customer')
    await phone.press(/Jai Ambe Traders/)
    await phone.type('Rate (₹)', '28')
    await phone.press('Save sale')
    await phone.sees(/^2 saved on this phone/)
    await phone.restart()
    // The menu stands as it was left.
    await phone.press('Menu')
    await phone.press('Arrivals, sales and pattis')
    // 1234 at ₹28 each, worked out on the phone alone.
    await phone.sees('₹34,552.00')
    expect(await wheat()).toBeUndefined()

    await phone.goOnline()
    await phone.sees(/^Lot \d+.*Wheat loose/)
    // Sold at once: both entries have arrived, the lot and the sale that needs it.
    await expect.poll(wheat).toMatchObject({ status: 'SOLD', saleValuePaise: 34_552_00 })
  })
})
