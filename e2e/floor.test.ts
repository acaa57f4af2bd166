/*
 * Carries one basket from a floor phone to a counter till through two network failures: the phone
 * is offline when it sends, and the till loses the answer when it collects. The order of opening
 * matters. The till takes its seat first, the helper then fills the others, and the phone is left
 * to join the till as M1.
 */
import { signInToDemo } from '../scripts/lib/demo'
import { COUNTER_SEATS } from '../server/core/devices/seats'
import type { Device } from './Device'
import { test as anyTrade } from './test'

/** A kirana shop's floor phone sends no baskets. */
const test = anyTrade.override('trade', 'retail')

async function unlock(device: Device, name: RegExp, pin: string): Promise<void> {
  await device.press(name)
  await device.type('PIN', pin)
  await device.press('Unlock')
}

/** Other tills take every place that is left, so that the next phone has to work beside one. */
async function fillSeats(server: string): Promise<void> {
  const { accessToken } = await signInToDemo(server, 'retail')
  // Counting starts at 1 because the open till holds a seat already: with three seats, two more
  // would register.
  for (let till = 1; till < COUNTER_SEATS; till++) {
    await fetch(`${server}/api/v1/devices/register`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${accessToken}`, 'Idempotency-Key': `till-${till}` },
      body: JSON.stringify({ deviceId: `till-${till}`, platform: 'MOB', app: 'counter' }),
    })
  }
}

/** The server hands the basket over, and its answer never arrives. */
async function loseRecalls({ page }: Device): Promise<() => Promise<void>> {
  const path = '**/recall'
  await page.route(path, async (route) => {
    // The request really reaches the server before the till is told that it failed, so the basket
    // counts as handed over on one side only.
    await route.fetch()
    await route.abort()
  })
  return () => page.unroute(path)
}

test('a basket from the floor phone reaches its counter, whatever the network does', async ({
  open,
  server,
}) => {
  const till = await open('counter', { size: 'tablet', signedIn: true })
  await unlock(till, /^Meena/, '4826')
  await till.press('Menu · Online')
  await till.press('Shift')
  await till.type('Cash', '1000')
  await till.press('Open shift')
  await till.press('Close')

  await fillSeats(server.address)
  const phone = await open('counter', { size: 'phone', signedIn: true })
  await phone.press(/^Join M1$/)
  await unlock(phone, /^Ravi/, '730915')
  await phone.type('Type a name or a code', 'kettle')
  await phone.press('Electric kettle 1.5 L')
  await phone.press('Add to basket')
  await phone.press('2')
  // The button that opened the quantity has the same name, so the last one is meant.
  await phone.page.getByRole('button', { name: 'Add to basket' }).last().click()
  await phone.sees('Electric kettle 1.5 L: in the basket.')

  await phone.goOffline()
  // The restart without a connection shows that the basket is kept on the phone itself.
  await phone.restart()
  await unlock(phone, /^Ravi/, '730915')
  await phone.press('Basket for the counter (1)')
  // Two kettles at ₹899 each; the 1 on the basket button counts lines, not pieces.
  await phone.sees('₹1,798.00')
  await phone.press('Send to counter')
  await phone.sees(/^Kept on this phone\./)
  await phone.goOnline()
  await phone.seesNo(/^Waiting: it is sent/)
  await phone.seesNo(/^Kept on this phone\./)

  const hearAgain = await loseRecalls(till)
  await till.press('Held (1)')
  await till.press(/^From Ravi’s phone/)
  await till.sees(/^No internet right now/)
  // With the route gone, the same basket must be given out a second time, or the lost answer would
  // have lost the sale.
  await hearAgain()
  await till.press('Held (1)')
  await till.press(/^From Ravi’s phone/)
  await till.sees('Pay ₹1,798.00', 'Held (0)')
})
