/*
 * Plays out what happens to a phone when the rights of its user change elsewhere: invited,
 * limited, removed, or deleted along with the shop. One device or API session makes the change
 * while the phone is open or offline, and the test then looks at what the phone shows and which
 * bills reach the server. Bills made offline are followed by their printed number, which must be
 * the same on the server.
 */
import { expect } from 'vitest'
import { ownerOf, PASSWORD } from '../server/demo/signIn'
import { ACCESS_PRESETS } from '../src/settings/team/rules/accessPresets'
import type { Trade } from '../server/demo/trades'
import { asOwner, asPerson } from './asOwner'
import type { Device } from './Device'
import { codeFor } from './newAccount'
import { test as anyShop } from './test'

/**
 * The server is given two trades at once, and so two shops with an owner each. The type knows
 * single trades only, hence the cast.
 */
const test = anyShop.override('trade', 'kirana,pharmacy' as Trade)

async function signIn(phone: Device, email: string): Promise<void> {
  await phone.type('Email or mobile number', email)
  await phone.type('Password', PASSWORD)
  await phone.press('Sign In')
}

async function sell(phone: Device, item: string, price: string): Promise<void> {
  await phone.press('New Invoice')
  await phone.press('Add item')
  await phone.type('Search items…', item)
  await phone.press(item)
  await phone.press('Select or add customer')
  await phone.type('Search customers…', 'walk')
  await phone.press(/^Walk-in customer/)
  // The price is part of the button's name, so a wrong total leaves nothing to press. The helper
  // waits for no server, which lets it serve offline as well.
  await phone.press(`Save Invoice · ${price}`)
}

async function newestBill(server: string) {
  const read = await asOwner(server)
  const { items } = await read<{ items: { invoiceNumber: string; totalPaise: number }[] }>(
    'GET',
    '/invoices?limit=1',
  )
  // Undefined as long as there is no bill; a poll simply asks again.
  return items[0]
}

async function member(server: string, name: string) {
  const read = await asOwner(server)
  const people = await read<{ id: string; user: { name: string; email: string } }[]>(
    'GET',
    '/businesses/team-members',
  )
  // An unknown name fails right here, as undefined cannot be taken apart.
  const { id, user } = people.find((one) => one.user.name === name)!
  return { id, email: user.email }
}

test('a cashier invited by link sells, cancels nothing, and loses no bill when taken out of the shop', async ({
  open,
  outbox,
  server,
}) => {
  // The invited cashier is the owner of the other shop, so accepting has to move the phone from
  // one shop to another.
  const { email } = ownerOf('pharmacy')
  const office = await open('full', { route: { name: 'team' } })
  await signIn(office, ownerOf('kirana').email)
  await office.press('+ Add a team member')
  await office.type('Their email', email)
  await office.press('Cashier (suggested)')
  await office.press('Send invitation')
  await office.sees('Invitation emailed')
  await office.press('Later')
  const link = (await outbox())
    .findLast((line) => line.includes(email))
    ?.split(': ')
    .at(-1)

  const phone = await open('full')
  await phone.press('Open your invitation')
  await phone.type('Invitation link', link ?? '')
  await phone.press('Open invitation')
  await phone.press('Sign in to accept')
  await phone.press('OK')
  await signIn(phone, email)
  await phone.press('Open invitation')
  await phone.press('Join Mehta Kirana Store')
  // The page of the other shop stays until the phone is in this one.
  await phone.seesNo('Join a team')
  await phone.sees('Mehta Kirana Store')
  await sell(phone, 'Almonds 100 g', '₹105.00')
  await phone.sees(/^INV/)
  // The bill is open on the screen, yet a cashier gets no button to cancel it.
  await phone.seesNo('Cancel bill')
  await phone.press('Back')
  await phone.goOffline()
  await sell(phone, 'AA cells 2 pcs', '₹34.00')
  // The number is given while the phone is offline. It is already on the customer's paper, so it
  // may not change later.
  const printed = await phone.page.getByText(/^INV/).first().innerText()
  await office.press('Back')
  await office.press('Menu')
  await office.press('Settings')
  await office.press('Team & roles')
  // The owner, who has the same name, is none.
  await office.page.getByRole('button', { name: /Asha Mehta/ }).click()
  await office.press('Remove from this shop')
  await office.press('Remove')
  await office.sees(/ · removed$/)
  await phone.goOnline()
  // Back on the line, the phone learns of the removal and signs its user out, with one bill still
  // unsent.
  await phone.sees('Welcome back')
  await signIn(phone, ownerOf('kirana').email)
  // The cashier can no longer send the bill, but the owner, signed in on the same phone, can.
  await phone.press('Send them')
  await expect
    .poll(() => newestBill(server.address))
    .toMatchObject({ invoiceNumber: printed, totalPaise: 34_00 })
})

test('bills of a phone without a connection are taken, though its user may sell no more', async ({
  open,
  server,
}) => {
  const { id, email } = await member(server.address, 'Nilesh Gohil')
  const phone = await open('full')
  await signIn(phone, email)
  // Opening the items while there is a signal makes sure the phone has them before it goes
  // offline.
  await phone.press('Items')
  await phone.sees(/^AA cells 2 pcs/)
  await phone.press('Dashboard')
  await phone.goOffline()
  await sell(phone, 'AA cells 2 pcs', '₹34.00')
  const printed = await phone.page.getByText(/^INV/).first().innerText()
  const read = await asOwner(server.address)
  const looks = { preset: 'viewer', role: 'viewer', boxes: ['billing.read'] }
  // The rights shrink while the bill waits on the phone. It was made when its user could still
  // sell, so the server has to take it.
  await read('PUT', `/businesses/team-members/${id}/access`, looks)
  await phone.goOnline()
  // The user is still a member here, so the phone delivers by itself, with no help from the owner.
  await expect
    .poll(() => newestBill(server.address))
    .toMatchObject({ invoiceNumber: printed, totalPaise: 34_00 })
})

test('what is unticked for a manager is gone from their phone with the next sync', async ({
  open,
  server,
}) => {
  const { id, email } = await member(server.address, 'Nilesh Gohil')
  const read = await asOwner(server.address)
  const { role, boxes } = ACCESS_PRESETS.find((preset) => preset.id === 'manager')!
  // Starting from the full preset of a manager makes the result independent of what the member
  // could do before.
  await read('PUT', `/businesses/team-members/${id}/access`, { preset: 'manager', role, boxes })
  const phone = await open('full')
  await signIn(phone, email)
  await phone.press('Items')
  await phone.press(/^AA cells 2 pcs\s*HSN/)
  const cost = 'Purchase price (₹) — only owners and accountants see it'
  await phone.press(/^More about this item/)
  // The field has to be seen once, or its absence at the end would prove nothing.
  await phone.page.getByLabel(cost).waitFor()

  const office = await open('full', { route: { name: 'team' } })
  await signIn(office, ownerOf('kirana').email)
  await office.press(/^Nilesh Gohil/)
  await office.press('What they can do')
  await office.page
    .getByRole('group', { name: 'Purchase prices, stock value, margin and profit' })
    .getByRole('checkbox')
    .click()
  await office.press('Save')
  await office.sees(/no longer be able to see: Purchase prices, stock value, margin and profit$/)
  await office.page.getByRole('alertdialog').getByRole('button', { name: 'Save' }).click()
  // The phone restarts only after the question has closed.
  await office.seesNo('Save these changes?')
  await phone.restart()
  await phone.press('Items')
  await phone.press(/^AA cells 2 pcs\s*HSN/)
  await phone.press(/^More about this item/)
  // A form that is not drawn yet has no purchase price either. Waiting for the MRP first shows
  // that the form is there, so the missing field means something.
  await phone.page.getByLabel('MRP (₹)').waitFor()
  await phone.page.getByLabel(cost).waitFor({ state: 'detached' })
})

test('a phone that lies open shows no more than its user may see', async ({ open, server }) => {
  const { id, email } = await member(server.address, 'Nilesh Gohil')
  const ask = await asOwner(server.address)
  // The owner makes and issues a bill for a customer of their own, which gives the member
  // something to see that is not theirs.
  const { id: contactId } = await ask<{ id: string }>('POST', '/contacts', {
    displayName: 'Ramila',
  })
  const { items } = await ask<{ items: { id: string }[] }>('GET', '/products?limit=1')
  const bill = await ask<{ id: string }>('POST', '/invoices', {
    contactId,
    invoiceDate: new Date().toISOString(),
    lines: [{ productId: items[0]?.id, quantity: '1' }],
  })
  await ask('POST', `/invoices/${bill.id}/issue`, {})

  const phone = await open('full')
  await signIn(phone, email)
  await sell(phone, 'AA cells 2 pcs', '₹34.00')
  await phone.sees(/^INV/)
  await phone.press('Back')
  await phone.press('Invoices')
  // One bill is the owner's and one the member's.
  await phone.sees('2 total', 'Ramila')

  await ask('PUT', `/businesses/team-members/${id}/record-scope`, {
    recordScope: 'OWN',
    billAnyCustomer: false,
  })
  // Nobody touches the phone after the change: the open list has to drop the other bill by itself.
  await phone.page.getByText('Ramila').waitFor({ state: 'detached' })
  await phone.sees('1 total', 'Walk-in customer')
})

test('no printed bill holds a phone for ever when its maker’s account, or its shop, is deleted', async ({
  open,
  outbox,
  server,
}) => {
  /** Deletes it from another device. */
  async function erase(email: string, scope: 'account' | 'business'): Promise<void> {
    const ask = await asPerson(server.address, email)
    // The code goes out by mail, so the outbox may be read only after this request.
    await ask('POST', '/auth/erasure/code', { scope })
    const code = codeFor(await outbox(), email)
    if (scope === 'account') return ask('DELETE', '/auth/users/me', { code })
    const [{ id, tradeName, legalName }] = await ask<
      [{ id: string; tradeName: string | null; legalName: string }]
    >('GET', '/businesses/me')
    // Deleting a shop asks for its name as confirmation: the trade name, or the legal name where
    // the first is null.
    const confirmName = tradeName ?? legalName
    return ask('DELETE', `/auth/businesses/${id}/data`, { code, confirmName })
  }

  const cashier = await member(server.address, 'Nilesh Gohil')
  const phone = await open('full')
  await signIn(phone, cashier.email)
  await phone.press('Items')
  await phone.sees(/^AA cells 2 pcs/)
  await phone.press('Dashboard')
  await phone.goOffline()
  await sell(phone, 'AA cells 2 pcs', '₹34.00')
  const printed = await phone.page.getByText(/^INV/).first().innerText()
  // The account ends while its bill is still on the phone. The shop lives on, so its owner can
  // send the bill after signing in there.
  await erase(cashier.email, 'account')
  await phone.goOnline()
  await phone.sees('Welcome back')
  await signIn(phone, ownerOf('kirana').email)
  await phone.press('Send them')
  await expect
    .poll(() => newestBill(server.address))
    .toMatchObject({ invoiceNumber: printed, totalPaise: 34_00 })

  await phone.goOffline()
  await sell(phone, 'AA cells 2 pcs', '₹34.00')
  await phone.sees(/^INV/)
  // Now the shop itself goes, and with it everyone who could have sent the second bill.
  await erase(ownerOf('kirana').email, 'business')
  await phone.goOnline()
  await phone.sees('Welcome back')
  await signIn(phone, ownerOf('pharmacy').email)
  // The owner of the other shop is told why these bills cannot be sent and may clear them away,
  // after which the phone sells again.
  await phone.sees('That business was deleted, so nobody can send them any more.')
  await phone.press('Clear this phone')
  await phone.press('Clear')
  await phone.sees('New Invoice')
})
