import { expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import { OWNER, PASSWORD } from '../server/demo/signIn'
import { test } from './test'
import { books, unlock } from './tillBooks'

const OTHER_SHOP = {
  legalName: 'Mehta Sweets',
  industryType: 'kirana',
  stateCode: '24',
  registrationType: 'unregistered',
  tosAccepted: true,
  privacyAccepted: true,
  ageConfirmed: true,
  aiProcessingConsent: false,
  marketingConsent: false,
}

test('bills of one shop are sent although its owner was last in another', async ({
  open,
  server,
}) => {
  const till = await open('counter', { size: 'tablet', signedIn: true })
  await unlock(till)
  const before = (await books(server.address)).bills.length
  await till.goOffline()
  await till.type('Scan or search', 'soap')
  await till.press('Soap')
  await till.press(/^Pay /)
  await till.type('Cash given', '500')
  await till.press(/^Save sale /)
  await till.press('New sale')

  const elsewhere = await signInToDemo(server.address)
  const send = async (path: string, body: object) => {
    const answer = await fetch(`${server.address}/api/v1${path}`, {
      method: 'POST',
      headers: {
        'content-type': 'application/json',
        Authorization: `Bearer ${elsewhere.accessToken}`,
      },
      body: JSON.stringify(body),
    })
    expect([path, answer.ok]).toEqual([path, true])
  }
  await send('/auth/sessions/log-out-others', {})
  await send('/businesses', OTHER_SHOP)

  await till.goOnline()
  await till.sees('Welcome back')
  await till.type('Email or mobile number', OWNER.email)
  await till.type('Password', PASSWORD)
  await till.press('Sign In')
  await till.sees('Mehta Kirana Store')
  await expect.poll(async () => (await books(server.address)).bills.length).toBe(before + 1)
})
