/*
 * Runs the collection screen against a test shop whose bills and payments are made by the server's
 * own code. The cases cover the figures and the order of customers, the difference between nothing
 * owed and nothing read, and the reminder for a balance without a bill. The phone's database, the
 * query cache and the clock are shared, so they are put back after each case.
 */
import { screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { bills, createDraft, issueBill } from '#server/core/bills/bills'
import { products } from '#server/core/items/items'
import { contacts } from '#server/core/parties/parties'
import { allocate } from '#server/core/payments/apply'
import { takePayment } from '#server/core/payments/take'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import type { PartyDues } from '../client'
import { CollectionScreen } from './CollectionScreen'

afterEach(async () => {
  vi.useRealTimers()
  clearQueryCache()
  await database.reset()
})

it('names everybody who owes, the longest overdue first, after any number of paid sales', async () => {
  const today = '2026-11-14T06:00:00Z'
  // Only `Date` is faked. The timers keep running, as `waitFor` and the `findBy` queries need them
  // to poll.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(today) })
  const { shop, goOffline } = await openShop('kirana', today)
  // At 100 paise a unit and no GST, the quantity sold is the bill's total in rupees.
  const rice = products(shop).add({
    name: 'Rice',
    hsnCode: '1006',
    isActive: true,
    sellingPricePaise: 100,
    defaultGstRateBps: 0,
  }).id
  const party = (displayName: string) =>
    contacts(shop).add({ displayName, type: 'CUSTOMER', stateCode: '24', isActive: true }).id
  // Takes rupees. With nothing paid the bill stays open in full; otherwise the payment is
  // allocated to this very bill, so that its balance falls.
  const sell = (contactId: string, rupees: number, paid: number, day: string, due?: string) => {
    const draft = createDraft(shop, {
      contactId,
      invoiceDate: `${day}T10:00:00+05:30`,
      dueDate: due ? `${due}T00:00:00+05:30` : null,
      lines: [{ productId: rice, quantity: String(rupees) }],
    })
    const { id } = issueBill(shop, draft.id)
    if (paid === 0) return
    const amountPaise = paid * 100
    const payment = takePayment(shop, { source: 'UPI', amountPaise, contactId })
    allocate(shop, payment.id, [{ invoiceId: id, amountPaise }])
  }
  const [a, b, c] = ['Asha Patel', 'Bharat', 'Chetan'].map(party) as [string, string, string]
  // Leaves 952 and 840 open for Asha, 3,000 for Bharat and 630 for Chetan: 5,422 in all. Only the
  // 840 is not due yet, which makes 4,582 overdue.
  sell(a, 1652, 700, '2026-10-01', '2026-10-30')
  sell(a, 840, 0, '2026-11-01', '2026-11-24')
  sell(b, 3540, 540, '2026-07-01', '2026-08-01')
  // Without a due date the days count from the bill's own: 10 September to 14 November is 65.
  sell(c, 630, 0, '2026-09-10')
  // These are newer than any unpaid bill that is overdue, yet must neither hide one nor add to
  // Chetan's count.
  for (let sale = 0; sale < 150; sale++) sell(c, 10, 10, '2026-11-13')
  expect(bills(shop).count()).toBe(154)
  await syncNow()

  const onPaid = vi.fn<(party: PartyDues) => void>()
  const user = showScreen(<CollectionScreen onBack={() => {}} onRecordPayment={onPaid} />)
  await screen.findByText('PENDING FROM 3 CUSTOMERS')
  screen.getByText('₹5,422.00')
  screen.getByText('₹4,582.00 is past its due date')
  // Only the line that ends in a count of bills matches, once for each customer; from there it
  // climbs to the card's button.
  const owing = () =>
    screen.getAllByText(/ · \d bills?$/).map((line) => line.closest('[role=button]'))
  await waitFor(() =>
    expect(owing().map((row) => row?.textContent)).toEqual([
      'BHBharat105 days overdue · 1 bill₹3,000.00',
      'CHChetan65 days overdue · 1 bill₹630.00',
      'APAsha Patel15 days overdue · 2 bills₹1,792.00',
    ]),
  )
  await user.type(screen.getByLabelText('Search customers'), 'asha')
  expect(owing()).toHaveLength(1)
  await user.click(screen.getByText('Asha Patel'))
  await screen.findByText('15 days overdue · ₹700.00 paid')
  screen.getByText('Due in 10 days')
  await user.click(screen.getByText('They paid — record it'))
  expect(onPaid.mock.lastCall?.[0]).toMatchObject({ name: 'Asha Patel', owedPaise: 1792_00 })

  // What was read before stays on screen beside the offline note.
  await goOffline()
  screen.getByText(/Reconnect to see it/)
  screen.getByText('Asha Patel')
})

it('does not tell what it could not read as nothing owed', async () => {
  const { goOffline, goOnline } = await openShop()
  await goOffline()
  // Stubbed before the screen is shown, so no read can succeed, not even once the connection is
  // back.
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Network request failed')))
  showScreen(<CollectionScreen onBack={() => {}} />)
  await screen.findByText(/Reconnect to see it/)
  expect(screen.queryByText('Nobody owes you anything')).toBeNull()
  await goOnline()
  await screen.findByText("That didn't load")
  expect(screen.queryByText('Nobody owes you anything')).toBeNull()
})

it('asks for an old balance with a link to the account', async () => {
  const { make } = await openShop('kirana', '2026-11-14T06:00:00Z')
  // An opening balance with no bill behind it, so the reminder has no invoice to name.
  await make('/contacts', { displayName: 'Harsha', openingBalancePaise: 3200_00 })
  const user = showScreen(<CollectionScreen onBack={() => {}} />)
  await user.click(await screen.findByText('Harsha'))
  await user.click(await screen.findByRole('button', { name: 'Remind' }))
  // The `s` flag lets the pattern run over line breaks between the amount and the link.
  await waitFor(async () =>
    expect(await navigator.clipboard.readText()).toMatch(/old balance — ₹3,200.00 .*\/balance\//s),
  )
})
