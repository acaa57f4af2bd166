/*
 * Takes the devices screen through two crossed edits and a remote sign-out, against a test shop
 * with several phones. Two devices change the same product, and then the same party, from one base
 * version, which leaves a conflict for each. The test keeps one as it is, puts the other back, and
 * checks the price in this phone's own database and the session on the server.
 */
import { screen, waitFor, within } from '@testing-library/react'
import { afterEach, expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { eq } from '#/store/clauses'
import { database, products } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { DevicesScreen } from './DevicesScreen'

// Cached query results go together with the database they came from, so a later test starts with
// neither.
afterEach(async () => {
  clearQueryCache()
  await database.reset()
})

/**
 * Waits for the button, and fails if more than one has that name.
 */
const press = (name: string) => screen.findByRole('button', { name })

it('puts an earlier price back here too, and signs another phone out there', async () => {
  const { shop, make, phone, join } = await openShop('retail')
  const meena = join(shop, 'staff', 'meena')
  const theirs = { 'X-Device-Id': 'phone-2' }
  meena.signIn('phone-2')
  // Registered with a label, which the sign-out link and its dialog use to name the phone.
  await meena.send(
    'POST /devices/register',
    { deviceId: 'phone-2', platform: 'MOB', label: 'Meena’s phone' },
    theirs,
  )
  const { id, updatedAt } = await make('/products', {
    name: 'Tea',
    hsnCode: '0902',
    sellingPricePaise: 40_00,
    defaultGstRateBps: 500,
  })
  // Both edits carry the same base version, so the second to arrive crosses the first.
  const edit = (device: string, sellingPricePaise: number) =>
    phone(device)(`PATCH /products/${id}`, { sellingPricePaise }, { 'X-Base-Version': updatedAt })
  // The order matters: 45.00 becomes the earlier value and 50.00 the one in use.
  await edit('phone-2', 45_00)
  await edit('phone-3', 50_00)
  const party = await make('/contacts', { displayName: 'Asha' })
  // Changes an address and a trade field together, to check how nested values are worded.
  const move = (device: string, city: string) => {
    const tradeFields = { allergy: city === 'Anand' ? 'Penicillin' : 'Dust' }
    const changes = { billingAddress: { line1: '4 Station Road', city }, tradeFields }
    const base = { 'X-Base-Version': party.updatedAt }
    return phone(device)(`PATCH /contacts/${party.id}`, changes, base)
  }
  await move('phone-2', 'Anand')
  await move('phone-3', 'Nadiad')
  // Brings the later price to this phone before the screen opens.
  await syncNow()
  // Reads the local database, not the server, as bills are priced from here.
  const priceHere = async () =>
    (await products.query(eq('server_id', id)).fetch())[0]?.sellingPricePaise
  expect(await priceHere()).toBe(50_00)

  const user = showScreen(<DevicesScreen onBack={() => {}} />)
  await screen.findByText('Item · Tea')
  screen.getByText('Earlier: ₹45.00')
  screen.getByText('In use: ₹50.00')
  screen.getByText('Earlier: 4 Station Road, Anand')
  screen.getByText('Earlier: Allergy: Penicillin')
  // Both cards have this button; the first is expected to be the party's, as the next line checks.
  await user.click(screen.getAllByRole('button', { name: 'Keep what is in use' })[0]!)
  await waitFor(() => expect(screen.queryByText('Party · Asha')).toBeNull())
  // Only the item's card is left, so the name is unique now.
  await user.click(await press('Put the earlier back'))
  await waitFor(() => expect(screen.queryByText('Item · Tea')).toBeNull())
  // No wait is needed: settling syncs before the list is reloaded and the card goes.
  expect(await priceHere()).toBe(45_00)

  await user.click(await press('Sign out: Meena’s phone'))
  // Looked up inside the dialog, since the row behind it has the same words.
  await user.click(within(await screen.findByRole('alertdialog')).getByText('Sign out'))
  await screen.findByText(/Signed out · Phone|Phone · Signed out/)
  expect(shop.db.row("SELECT 1 FROM sessions WHERE device = 'phone-2'")).toBeUndefined()
})
