/*
 * Runs the suppliers screen against a test shop with a server behind it, from the list to the
 * payment forms. Most cases make contacts and bills through the server, call `syncNow` so that the
 * phone has them, and only then show the screen. Sums are checked as the text a shopkeeper reads,
 * and a few cases also look at what the server or the local store kept.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { activityOf } from '#server/frame/activity'
import { eq } from '#/store/clauses'
import { customers, database } from '#/store/database'
import { pushNowAndWait, syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { deleteCustomer } from '#/store/writes/parties'
import { setCurrentTrade } from '#/trade/useTrade'
import { SuppliersScreen } from './SuppliersScreen'

// The clock and the trade outlive a test, as do cached answers and stored rows, so each is put
// back. Real timers return before the reset is awaited.
afterEach(async () => {
  vi.useRealTimers()
  setCurrentTrade(null)
  clearQueryCache()
  await database.reset()
})

// The heading is waited for to go, since the card stands there until the aging has been read as
// empty.
it('begins with what can be done, not with sums and headings of nothing', async () => {
  await openShop()
  showScreen(<SuppliersScreen onBack={() => {}} />)
  await screen.findByText('No suppliers yet')
  await waitFor(() => expect(screen.queryByText('YOU OWE')).toBeNull())
  expect(screen.queryByText(/₹0\.00|^SUPPLIERS$/)).toBeNull()
})

it('says which new supplier the server refused', async () => {
  await openShop()
  // Written straight into the phone's store as already refused, so no server answer is needed.
  await database.write(() => {
    const refused = { sync_status: 'error', sync_error: 'GSTIN is not valid' } as const
    customers.create({ ...refused, type: 'VENDOR', name: 'Shakti Soap' })
    // A refused customer, who must not be counted: the notice below speaks of one supplier.
    customers.create({ ...refused, type: 'CUSTOMER', name: 'Asha' })
  })
  showScreen(<SuppliersScreen onBack={() => {}} />)
  await screen.findByText('1 supplier the server would not accept')
  screen.getByText('GSTIN is not valid')
})

it('drops a deleted supplier at once, whom the server’s earlier answer still has', async () => {
  const { make } = await openShop()
  for (const displayName of ['Shakti Soap', 'Navrang']) {
    await make('/contacts', { displayName, type: 'VENDOR' })
  }
  // Brings both contacts to the phone, where the deletion below looks one up by name.
  await syncNow()
  showScreen(<SuppliersScreen onBack={() => {}} />)
  await screen.findByText('Navrang')
  const [shakti] = await customers.query(eq('name', 'Shakti Soap')).fetch()
  // The deletion is pushed and awaited, so that the check below sees a finished sync and not a
  // waiting one.
  await act(async () => {
    await deleteCustomer(shakti!)
    await pushNowAndWait()
  })
  // The record can still be found by its id after the deletion; `synced` tells that the server
  // took it.
  expect((await customers.find(shakti!.id)).syncState).toBe('synced')
  await waitFor(() => expect(screen.queryByText('Shakti Soap')).toBeNull())
})

it('tells what each supplier is owed, by when, and what is on names alone', async () => {
  const today = '2026-11-14T06:00:00Z'
  // Only `Date` is faked. Timers run on, so waiting for text still works while the day stays at 14
  // November.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(today) })
  const { make, goOffline } = await openShop('kirana', today)
  // The opening balance is dated 31 March and counts as overdue from that day: 228 days by 14
  // November.
  const shakti = await make('/contacts', {
    displayName: 'Shakti Soap',
    type: 'VENDOR',
    phone: '9825010011',
    openingBalancePaise: 250_00,
    openingBalanceDate: '2026-03-31',
  })
  // Made without a type, and expected to be missing from the list further down.
  await make('/contacts', { displayName: 'Asha Patel' })
  await make('/contacts', { displayName: 'Mehta Traders', type: 'BOTH', paymentTermsDays: 30 })
  const buy = (vendorName: string, rupees: number, billDate: string, more: object = {}) =>
    make('/purchases/bills', {
      vendorName,
      billDate,
      ...more,
      lines: [{ description: 'Soap', quantity: '1', unitCostPaise: rupees * 100, gstRateBps: 0 }],
    })
  const contactId = shakti.id
  // 1,000 less the 400 paid leaves ₹600.00, due the next day.
  await buy('Shakti Soap', 1000, '2026-10-20', {
    contactId,
    billNumber: 'SS/1',
    dueDate: '2026-11-15',
    paidPaise: 400_00,
  })
  // Has no due date, so it is listed by the day it was billed.
  await buy('Shakti Soap', 500, '2026-11-11', { contactId, billNumber: 'SS/2' })
  // Carries no contact id. The name still matches, in spite of the small letters and the space at
  // its end.
  await buy('shakti soap ', 70, '2026-11-14')
  // One letter is missing, so this bill fits nobody and becomes the ₹30.00 that the aging card
  // sets apart.
  await buy('Shakti Sop', 30, '2026-11-14')
  // 2,750 ahead less a bill of 2,200 leaves the supplier owing ₹550.00.
  const kamal = { displayName: 'Kamal Tools', type: 'VENDOR', openingBalancePaise: -2750_00 }
  await buy('Kamal Tools', 2200, '2026-11-01', { contactId: (await make('/contacts', kamal)).id })
  await syncNow()

  const user = showScreen(<SuppliersScreen onBack={() => {}} />)
  const rowOf = (name: string) => screen.getByRole('button', { name: new RegExp(name) })
  // 250 from before, 600 and 500 on linked bills and 70 by name make ₹1,420.00. With the 30 that
  // match nobody the shop owes ₹1,450.00; Kamal's 550 is not taken off.
  await waitFor(() => expect(rowOf('Shakti Soap').textContent).toContain('₹1,420.00'))
  screen.getByText('₹1,450.00')
  screen.getByText(/^₹30.00 of this sits on bills whose vendor name matches no supplier here/)
  // The text begins with the initials drawn in front of the name.
  expect(rowOf('Mehta').textContent).toBe(
    'MTMehta TradersCustomer and supplier · No phone on file₹0.00Credit 30 days',
  )
  expect(screen.queryByText('Asha Patel')).toBeNull()
  // He had money ahead, which makes nobody else's sum smaller.
  expect(rowOf('Kamal').textContent).toContain('₹0.00They owe you ₹550.00')

  await user.click(screen.getByText('Shakti Soap'))
  await screen.findByText('31 Mar 26 · Overdue by 228 days')
  screen.getByText('₹250.00 is past its due date.')
  screen.getByText('15 Nov 26 · Due tomorrow')
  // Among what falls due, and among the open bills.
  expect(screen.getAllByText('Billed 11 Nov 26, no due date')).toHaveLength(2)
  // Found among the open bills, whereas the line above it comes from the calendar.
  screen.getByText('Due 15 Nov 26 · ₹400.00 paid')
  screen.getByText(/^₹70.00 of this is on bills that carry only the name/)

  // What was owed from before has no bill, and is paid here.
  await user.click(screen.getByText('Pay supplier'))
  // The field may already hold a sum, so it is cleared before typing.
  const amount = screen.getByPlaceholderText('Amount paid (₹)')
  await user.clear(amount)
  await user.type(amount, '100')
  await user.click(screen.getByText('Record payment'))
  // 100 of the 250 is paid, which leaves the ₹150.00 past due that is checked next.
  await screen.findByText('Owed before 31 Mar 26 · ₹100.00 paid')
  await screen.findByText('₹150.00 is past its due date.')

  await user.click(screen.getByText('Pay these bills, the oldest first'))
  const forBills = screen.getByPlaceholderText<HTMLInputElement>('Amount paid (₹)')
  // The two linked bills, 600 and 500. The opening balance and the bill matched by name are not in
  // it.
  expect(forBills.value).toBe('1100')
  await user.clear(forBills)
  await user.type(forBills, '600')
  await user.click(screen.getByText('Record payment'))
  // 600 pays off SS/1 exactly, as the oldest, so its line goes and SS/2 stays open.
  await waitFor(() => expect(screen.queryByText('Due 15 Nov 26 · ₹400.00 paid')).toBeNull())

  // The statement stays on screen without a connection, though balances and bills can no longer be
  // read.
  await goOffline()
  screen.getByText('Bills need a connection.')
  screen.getByText('Balances need a connection.')
  expect(screen.getAllByText('Billed 11 Nov 26, no due date')).toHaveLength(2)
})

it('takes what a supplier gives back, until they owe nothing', async () => {
  const { make, send } = await openShop()
  // A negative opening balance is money that the supplier owes the shop.
  const kamal = { displayName: 'Kamal Tools', type: 'VENDOR', openingBalancePaise: -550_00 }
  const { id } = await make('/contacts', kamal)
  await syncNow()
  const user = showScreen(<SuppliersScreen onBack={() => {}} />)
  await user.click(await screen.findByRole('button', { name: /Kamal/ }))
  await user.click(await screen.findByText('They gave it back'))
  const amount = screen.getByLabelText('Amount (₹)')
  await user.clear(amount)
  await user.type(amount, '500')
  await user.click(screen.getByText('Save'))
  // 550 less 500. The sum is expected in more than one place.
  await screen.findAllByText('They owe you ₹50.00')
  // No amount is typed this time: the form starts from the ₹50.00 that is left, as the stored
  // payment shows.
  await user.click(screen.getByText('They gave it back'))
  await user.click(screen.getByText('UPI'))
  await user.type(screen.getByLabelText('Reference (UTR, cheque no.)'), '612204')
  await user.click(screen.getByText('Save'))
  await waitFor(() => expect(screen.queryByText(/They owe you|gave it back/)).toBeNull())
  const { data } = await send<{ items: object[] }>(`GET /purchases/payments?contactId=${id}`)
  // The later payment comes first. Money given back is kept as a negative payment, and its mode is
  // cash unless another is picked.
  expect(data.items).toMatchObject([
    { amountPaise: -50_00, mode: 'UPI', reference: '612204' },
    { amountPaise: -500_00, mode: 'CASH' },
  ])
})

it('gives a supplier money before his bill, and takes it back when that is undone', async () => {
  const { make } = await openShop()
  const lines = [{ description: 'Soap', quantity: '1', unitCostPaise: 900_00, gstRateBps: 0 }]
  await make('/purchases/bills', { vendorName: 'Mill', billDate: '2026-11-01', lines })
  const kamal = { displayName: 'Kamal Tools', type: 'VENDOR', openingBalancePaise: -550_00 }
  await make('/contacts', kamal)
  await syncNow()
  const user = showScreen(<SuppliersScreen onBack={() => {}} />)
  await user.click(await screen.findByRole('button', { name: /Kamal/ }))
  await user.click(await screen.findByText('Give advance'))
  const amount = screen.getByPlaceholderText<HTMLInputElement>('Amount paid (₹)')
  // Nothing is owed to this supplier, so there is no sum to begin with.
  expect(amount.value).toBe('')
  await user.type(amount, '5000')
  // The 550 already ahead and the new 5,000 make ₹5,550.00; undoing the payment brings back 550.
  screen.getByText('They will then still owe you ₹5,550.00.')
  await user.click(screen.getByText('Record payment'))
  await screen.findAllByText('They owe you ₹5,550.00')
  await user.click(screen.getByText('Undo'))
  await user.click(screen.getByText('Undo payment'))
  await screen.findAllByText('They owe you ₹550.00')
})

it('keeps an account number apart, and shows the owner the whole of it for a moment', async () => {
  // The faked clock also moves with real time, so typing and waiting go on, yet the test can jump
  // ahead 30 seconds later.
  vi.useFakeTimers({ shouldAdvanceTime: true })
  const { make, shop } = await openShop()
  await make('/contacts', { displayName: 'Shakti Soap', type: 'VENDOR' })
  await syncNow()
  const user = showScreen(<SuppliersScreen onBack={() => {}} />)
  await user.click(await screen.findByText('Shakti Soap'))
  await user.click(await screen.findByText('Add payment details'))
  const fill = (label: string, text: string) => user.type(screen.getByLabelText(label), text)
  await fill('IFSC', 'hdfc0001234')
  // Eight digits are one too few. The next four make twelve, and the spaces do not count.
  await fill('Account number', '1234 5678')
  screen.getByText('An account number has 9 to 18 digits.')
  await fill('Account number', '9012')

  // Held before the stub replaces it, so that other calls still get through. Only saving the
  // account number is refused.
  const toServer = fetch
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.endsWith('/payout-account')
      ? Promise.resolve(
          Response.json({ success: false, error: 'The vault is shut.' }, { status: 400 }),
        )
      : toServer(url, init),
  )
  await user.click(screen.getByText('Save'))
  await screen.findByText('Saved, but the account number was not: The vault is shut.')
  vi.stubGlobal('fetch', toServer)
  // The typed number was kept after the refusal, so the second save sends it without typing it
  // again.
  await user.click(screen.getByText('Save'))
  await screen.findByText('A/c ••••9012')
  screen.getByText('HDFC0001234')

  await user.click(await screen.findByText('Show full number'))
  await user.click(screen.getByText('Show number'))
  await screen.findByText('123456789012')
  // Showing the whole number leaves an entry in the shop's activity, the newest being first.
  expect(activityOf(shop)[0]?.deed).toMatchObject({
    type: 'PAYOUT_ACCOUNT_SEEN',
    subject: 'Shakti Soap',
  })
  await act(() => vi.advanceTimersByTimeAsync(30_000))
  expect(screen.queryByText('123456789012')).toBeNull()

  await user.click(screen.getByText('Edit payment details'))
  // With no new number typed, `numberToSend` gives null here, which removes the saved one, and not
  // undefined, which would leave it.
  await user.click(screen.getByText('Remove the saved number'))
  await user.click(screen.getByText('Save'))
  await screen.findByText('Edit payment details')
  expect(screen.queryByText('A/c ••••9012')).toBeNull()
})

it('says what a tailor is owed for his work, of whom there is no bill', async () => {
  const { make } = await openShop('garments')
  // The screen reads the trade from the app and not from the server's shop, and labour shows only
  // for trades that have workers.
  setCurrentTrade('garments')
  const { id: contactId } = await make('/contacts', { displayName: 'Rafiq', type: 'VENDOR' })
  const job = await make('/job-work', { contactId, kind: 'JOB_WORK', title: 'Kurtas' })
  // 1,450 for the work less the 250 paid next leaves the ₹1,200.00 that is looked for.
  await make(`/job-work/${job.id}/receive`, { unit: 'PCS', labourPaise: 1450_00 })
  await make(`/job-work/${job.id}/pay`, { amountPaise: 250_00 })
  await syncNow()
  const user = showScreen(<SuppliersScreen onBack={() => {}} />)
  await user.click(await screen.findByText('Rafiq'))
  await screen.findByText('For work you owe them ₹1,200.00. Pay it on the job.')
})
