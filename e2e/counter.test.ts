/*
 * Takes a till through a cashier's shift with the network lost and a restart in between, and joins
 * a phone to a till when the shop has no seat left. The first test carries one shift from opening
 * to closing, so its steps build on each other.
 */
import { expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import { COUNTER_SEATS } from '../server/core/devices/seats'
import { test } from './test'

test('a cashier unlocks the till, opens a shift, and goes on without a network', async ({
  open,
}) => {
  const till = await open('counter', { signedIn: true })
  await till.sees('Who is at the counter?')
  // Some press their name twice, and type at once.
  await till.pressTwice(/^Meena/, () => till.page.getByLabel('PIN').waitFor())
  await till.page.keyboard.type('6173')
  await till.page.keyboard.press('Enter')
  await till.sees('That PIN is not right.')
  // Typed without touching the field: after a wrong PIN it must be empty again and still have the
  // focus, or these digits would go astray.
  await till.page.keyboard.type('4826')
  await till.page.keyboard.press('Enter')

  await till.press(/^Menu/)
  await till.press('Shift')
  await till.type('Cash', '1,000')
  await till.press('Open shift')
  await till.sees('Cash that should be in the till: ₹1,000.00')
  await till.press('Close')

  await till.goOffline()
  await till.restart()
  await till.sees('Who is at the counter?', /Offline — sales are kept on this phone$/)
  await till.press(/^Ravi/)
  await till.type('PIN', '730915')
  await till.press('Unlock')
  await till.press(/^Menu/)
  await till.press('Sign out')
  await till.page.getByRole('alertdialog').getByText('Sign out', { exact: true }).click()
  // Signing out is refused while offline, and the later steps need the till to be signed in still.
  await till.sees(/^Connect to the internet first/)
  await till.press('OK')

  await till.goOnline()
  await till.press(/^Menu/)
  await till.press('Shift')
  await till.type('Cash', '990')
  await till.press('Close shift')
  // The shift opened with ₹1,000.00 and nothing was sold, so ₹990.00 counted is ₹10.00 short.
  await till.sees('Shift closed', 'Difference: ₹10.00 too little')
  till.expectNoFaults()
})

test('one phone more than the shop has tills works beside one of them', async ({
  open,
  server,
}) => {
  const { accessToken } = await signInToDemo(server.address)
  // Takes all the seats through the API, each with its own key and device id, so that the phone
  // opened next finds none free.
  for (let till = 0; till < COUNTER_SEATS; till++) {
    const answer = await fetch(`${server.address}/api/v1/devices/register`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${accessToken}`, 'Idempotency-Key': `till-${till}` },
      body: JSON.stringify({ deviceId: `till-${till}`, platform: 'MOB', app: 'counter' }),
    })
    expect(answer.ok).toBe(true)
  }
  const phone = await open('counter', { size: 'phone', signedIn: true })
  await phone.sees('Join M1 as its phone?')
  await phone.press(/^Join M1/)
  await phone.seesNo('Join M1 as its phone?')
  await phone.restart()
  await phone.sees(/^M1 · /)
})
