/*
 * Runs the expenses screen against a shop with a server side, and checks both what is shown and
 * what was booked. Each test opens its own shop, acts as a user would, and then reads the screen,
 * the stored records or the reports. Two things are swapped out where needed: alert is a mock
 * whose buttons the tests press themselves, and fetch is stubbed to lose answers after the server
 * has done its work. The main concern is that money is booked once, however often Save is pressed.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { ProfitLoss } from '#/books/accounting/client'
import { setLang, tr } from '#/i18n/tr'
import { expenses } from '#server/core/expenses/entries'
import { purchaseBills } from '#server/core/purchases/bills'
import { supplierPayments } from '#server/core/purchases/payments'
import { alert } from '#/platform/alert'
import { ExpensesScreen } from './ExpensesScreen'

// No dialog opens in these tests. The mock records title, text and buttons, and a test answers by
// calling onPress of a recorded button.
vi.mock(import('#/platform/alert'), () => ({ alert: vi.fn<typeof alert>() }))

const onBack = () => {}

it('books what was paid once, corrects it, and cancels it with a reason', async () => {
  // The form is dated by the phone's own day, which the server must not take for one to come.
  const { shop } = await openShop(undefined, new Date().toISOString())
  const user = showScreen(<ExpensesScreen onBack={onBack} />)
  await screen.findByText('No expenses yet')
  await user.click(screen.getAllByText('Record an expense')[0]!)
  await user.click(screen.getByText('18%'))
  // The switch changes what the amount means and also the placeholder of its box, by which the
  // next steps find it.
  await user.click(screen.getByRole('switch', { name: /already includes the GST/ }))
  const fill = (box: string, text: string) => user.type(screen.getByPlaceholderText(box), text)
  // 100002 paise is a total that 18% cannot make: 84747 comes to 100001 and 84748 to 100003.
  await fill('Amount paid, GST included (₹) *', '1000.02')
  screen.getByText(/^No amount before GST makes that total/)
  await user.clear(screen.getByPlaceholderText('Amount paid, GST included (₹) *'))
  // 64900 × 10000 / 11800 gives 55000, and 18% of that is 9900, which adds up to 64900 again.
  await fill('Amount paid, GST included (₹) *', '649')
  screen.getByText(/^Paid ₹649.00: ₹550.00 before GST plus ₹99.00 GST at 18%/)
  await user.click(screen.getByText('Phone & internet'))
  await fill('Paid to (optional)', 'Fast Net')

  // The server books it, and its answer gets lost.
  const answered = globalThis.fetch
  // The real request is awaited before the error is thrown. Thrown earlier, it would test a
  // request that never arrived instead of an answer that was lost.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    await answered(url, init)
    throw new TypeError('Network request failed')
  })
  // More than one button can carry this name; the last is the one in the form. It is looked up
  // anew on each call, since the form renders again between presses.
  const save = () => screen.getAllByRole('button', { name: 'Record an expense' }).at(-1)!
  await user.click(save())
  await screen.findByText(/^The answer got lost/)
  vi.stubGlobal('fetch', answered)
  await user.click(save())
  await screen.findByText('₹649.00 recorded under Phone & internet.')
  // Two presses, one entry: the second one did not book the expense again.
  expect(expenses(shop).count()).toBe(1)

  await user.click(await screen.findByText('Phone & internet'))
  await user.clear(screen.getByPlaceholderText('Paid to (optional)'))
  await user.click(screen.getByText('Save the correction'))
  await screen.findByText('₹649.00 corrected under Phone & internet.')
  // In a correction an emptied box is sent as null, so the name is really removed. The amount
  // stays at what it was before GST.
  expect(expenses(shop).list()).toMatchObject([{ partyName: null, taxablePaise: 550_00 }])

  await user.click(await screen.findByText('Phone & internet'))
  await user.click(screen.getByText('Cancel this expense'))
  // Without a reason the alert has just a title and a text. There is no button yet that could
  // cancel anything.
  expect(alert).toHaveBeenLastCalledWith('Why are you cancelling it?', expect.any(String))
  await fill('Why are you cancelling it?', 'Entered twice')
  await user.click(screen.getByText('Cancel this expense'))
  // The third argument holds the buttons; the second of them is "Cancel it", as the first keeps
  // the entry.
  vi.mocked(alert).mock.lastCall?.[2]?.[1]?.onPress?.()
  // It stays in sight, and counts no more.
  await screen.findByText('Entered twice')
  expect(screen.getAllByText('₹0.00').length).toBeGreaterThan(0)
  expect(expenses(shop).list()).toMatchObject([{ voidReason: 'Entered twice' }])
})

it('asks whether money pays what is owed, and pays it once, though the answer gets lost', async () => {
  const { make, shop } = await openShop(undefined, new Date().toISOString())
  // Two suppliers are owed ₹18,400 each, so that a payment which went to the wrong one would show
  // in what is left.
  for (const vendorName of ['Kaveri Traders', 'Om Packaging']) {
    await make('/purchases/bills', {
      vendorName,
      billDate: new Date().toISOString().slice(0, 10),
      lines: [{ description: 'Rice', quantity: '1', unitCostPaise: 18_400_00, gstRateBps: 0 }],
    })
  }
  const user = showScreen(<ExpensesScreen onBack={onBack} />)
  await screen.findByText('No expenses yet')
  const open = async (rupees: string) => {
    await user.click(screen.getAllByText('Record an expense')[0]!)
    await user.type(screen.getByPlaceholderText(/^Amount/), rupees)
    await user.type(screen.getByPlaceholderText('Paid to (optional)'), 'Kaveri Traders')
  }
  const save = () =>
    user.click(screen.getAllByRole('button', { name: 'Record an expense' }).at(-1)!)
  // Presses Save, checks that the question about the debt came up, and gives the named answer. The
  // mock is cleared first, or an alert from an earlier step would pass for the new one. The button
  // is pressed inside act because its handler changes state outside a user event.
  const answer = async (word: string) => {
    vi.mocked(alert).mockClear()
    await save()
    await waitFor(() => expect(alert).toHaveBeenCalled())
    const [title, question, buttons] = vi.mocked(alert).mock.lastCall!
    expect([title, question]).toEqual([
      'What is this for?',
      expect.stringMatching(/^\w+ \w+ is owed ₹.*\. Does this pay it\?$/),
    ])
    await act(async () => buttons?.find(({ text }) => text === word)?.onPress?.())
  }
  const paid = () =>
    supplierPayments(shop)
      .list()
      .map(({ amountPaise }) => amountPaise / 100)
  const reach = globalThis.fetch
  // Loses the answer only of a request that says "paysDebt":true. Other answers come through,
  // among them the one that leads to the question.
  const loseAnswers = () =>
    vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
      const answered = await reach(url, init)
      const isYes = typeof init?.body === 'string' && init.body.includes('"paysDebt":true')
      if (isYes) throw new TypeError('Network request failed')
      return answered
    })

  await open('5000')
  await answer('Not now')
  // Nobody has failed: the form stands as it was.
  expect([paid(), screen.queryByText(/Does this pay it/)]).toEqual([[], null])
  loseAnswers()
  await answer('Yes')
  await screen.findByText(/^The answer got lost/)
  vi.stubGlobal('fetch', reach)
  // Pressed without answering anything: the "Yes" from before still holds, and the payment is
  // found to be made already.
  await save()
  await screen.findByText('₹5,000.00 paid to Kaveri Traders.')
  expect(paid()).toEqual([5000])

  // The key stays while the form changes: nobody else is paid unasked.
  await open('700')
  loseAnswers()
  await answer('Yes')
  await screen.findByText(/^The answer got lost/)
  vi.stubGlobal('fetch', reach)
  await user.clear(screen.getByPlaceholderText('Paid to (optional)'))
  await user.type(screen.getByPlaceholderText('Paid to (optional)'), 'Om Packaging')
  await save()
  // The first press had already paid ₹700 to Kaveri Traders when the name was changed. The user is
  // told so, and is then asked afresh about Om Packaging.
  await screen.findByText(/^Your first press was booked: ₹700.00./)
  await answer('No, this is new')
  await screen.findByText('₹700.00 recorded.')
  // The 700 stands once as a payment to the first supplier. The "No" for the second name books a
  // plain expense, the only one so far.
  expect([paid(), expenses(shop).count()]).toEqual([[5000, 700], 1])

  // A colleague pays them while the question stands: what is left is another one.
  await open('600')
  await save()
  // Of ₹18,400 owed, 5,000 and 700 are paid, which leaves ₹12,700.
  await waitFor(() => expect(vi.mocked(alert).mock.lastCall?.[1]).toContain('₹12,700.00'))
  const [, , asked] = vi.mocked(alert).mock.lastCall!
  const [bill] = purchaseBills(shop).list({ where: { vendorName: 'Kaveri Traders' } })
  await make(`/purchases/bills/${bill?.id}/payments`, { amountPaise: 12_500_00, mode: 'CASH' })
  // This "Yes" was meant for a debt of ₹12,700, but the colleague's ₹12,500 has left ₹200. It is
  // not taken for the new sum: the question comes again, and no 600 is paid.
  await act(async () => asked?.find(({ text }) => text === 'Yes')?.onPress?.())
  await waitFor(() => expect(vi.mocked(alert).mock.lastCall?.[1]).toContain('₹200.00'))
  expect(paid()).toEqual([5000, 700, 12_500])
})

it('takes a “Yes” in every language', async () => {
  const { make, shop } = await openShop(undefined, new Date().toISOString())
  await make('/purchases/bills', {
    vendorName: 'Kaveri Traders',
    billDate: new Date().toISOString().slice(0, 10),
    lines: [{ description: 'Rice', quantity: '1', unitCostPaise: 18_400_00, gstRateBps: 0 }],
  })
  await setLang('hi')
  // The language outlives a single test, so it is set back even when an expectation fails.
  onTestFinished(() => setLang('en'))
  const user = showScreen(<ExpensesScreen onBack={onBack} />)
  await user.click((await screen.findAllByText(tr('Record an expense')))[0]!)
  await user.type(screen.getByPlaceholderText(tr('Amount spent (₹) *')), '5000')
  await user.type(screen.getByPlaceholderText(tr('Paid to (optional)')), 'Kaveri Traders')
  vi.mocked(alert).mockClear()
  await user.click(screen.getAllByRole('button', { name: tr('Record an expense') }).at(-1)!)
  await waitFor(() => expect(alert).toHaveBeenCalled())
  const [, , buttons] = vi.mocked(alert).mock.lastCall!
  // The button is found by its translated text, which shows that the Hindi label works as the
  // answer.
  await act(async () => buttons?.find(({ text }) => text === tr('Yes'))?.onPress?.())
  await waitFor(() => expect(supplierPayments(shop).count()).toBe(1))
  // A second alert would mean that the "Yes" was not understood and the question was put again.
  expect(alert).toHaveBeenCalledOnce()
})

it('asks about a name that is added later, and cancels the entry that paid', async () => {
  const { make, shop } = await openShop(undefined, new Date().toISOString())
  const today = new Date().toISOString().slice(0, 10)
  const lines = [{ description: 'Rice', quantity: '1', unitCostPaise: 5_000_00, gstRateBps: 0 }]
  await make('/purchases/bills', { vendorName: 'Kaveri Traders', billDate: today, lines })
  // Neither category nor name is given, which is why the list shows the entry as "Uncategorised".
  const spent = { taxablePaise: 5_000_00, gstRateBps: 0, paymentSource: 'CASH' }
  await make('/finance/expenses', { ...spent, expenseDate: today })
  const user = showScreen(<ExpensesScreen onBack={onBack} />)
  await user.click(await screen.findByText('Uncategorised'))
  await user.type(screen.getByPlaceholderText('Paid to (optional)'), 'Kaveri Traders')
  vi.mocked(alert).mockClear()
  await user.click(screen.getByText('Save the correction'))
  await waitFor(() => expect(alert).toHaveBeenCalled())
  const [, , buttons] = vi.mocked(alert).mock.lastCall!
  await act(async () => buttons?.find(({ text }) => text === 'Yes')?.onPress?.())
  // The expense turns into a supplier payment: the old entry stays in the list as cancelled, with
  // the next text as its reason, so the money counts once.
  await screen.findByText('₹5,000.00 paid to Kaveri Traders.')
  await screen.findByText('This paid what was owed.')
  expect(supplierPayments(shop).count()).toBe(1)
})

it('tells that an entry still stands where what it is called belongs elsewhere', async () => {
  const { make } = await openShop(undefined, new Date().toISOString())
  const today = new Date().toISOString().slice(0, 10)
  const spent = { taxablePaise: 20_000_00, gstRateBps: 0, paymentSource: 'CASH' }
  await make('/finance/expenses', { ...spent, expenseDate: today })
  const user = showScreen(<ExpensesScreen onBack={onBack} />)
  await user.click(await screen.findByText('Uncategorised'))
  await user.type(screen.getByPlaceholderText('Or type a category'), 'Bank deposit')
  await user.click(screen.getByText('Save the correction'))
  // The correction is refused with a pointer to Move money. The message must also mention the
  // saved entry, which would otherwise go on counting as an expense.
  await screen.findByText(
    /with Move money\. Cancel this entry, too\. If this was for something else/,
  )
})

it('fills in a receipt once, and keeps what is typed when the connection drops', async () => {
  const { goOffline } = await openShop()
  const scan = {
    party: 'Sai Stationery',
    date: '2026-12-20',
    amountPaise: 118_00,
    gstRateBps: 1200,
    amountIsPrintedTotal: true,
  }
  const user = showScreen(<ExpensesScreen onBack={onBack} scan={scan} />)
  await screen.findByDisplayValue('118')
  // 12% is no slab to choose from here, so the form names the rate it read and leaves the choice
  // to the user.
  screen.getByText(/shows 12% GST — pick the nearest rate/)
  await user.click(screen.getByText('18%'))
  // 11800 paise at 18% come apart into 10000 and 1800.
  screen.getByText(/^Paid ₹118.00: ₹100.00 before GST/)
  await goOffline()
  screen.getByDisplayValue('Sai Stationery')
  const save = screen.getAllByRole('button', { name: 'Record an expense' }).at(-1)
  // Offline the typed values stay in their boxes, but Save is locked.
  expect(save?.getAttribute('aria-disabled')).toBe('true')
})

it('shows the other side as soon as it is chosen, and no late answer under it', async () => {
  const { make } = await openShop()
  const entry = { taxablePaise: 500_00, gstRateBps: 0 }
  await make('/finance/expenses', {
    ...entry,
    category: 'Rent',
    expenseDate: '2026-12-22',
    paymentSource: 'CASH',
  })
  await make('/finance/other-income', {
    ...entry,
    category: 'Scrap sale',
    incomeDate: '2026-12-22',
    receiptSource: 'CASH',
  })
  const user = showScreen(<ExpensesScreen onBack={onBack} />)
  await screen.findByText('Rent')
  await user.click(screen.getByText('Money in (not sales)'))
  await screen.findByText('Scrap sale')
  // Waits until the expense has left the screen, so that the two sides do not end up mixed in one
  // list.
  await waitFor(() => expect(screen.queryByText('Rent')).toBeNull())
})

it("books last month's receipt in last month", async () => {
  // The shop's clock stands in July while the receipt is from June, so a booking by the day of
  // saving would land in the wrong month.
  const { send } = await openShop(undefined, '2026-07-02T06:00:00Z')
  const profitOf = async (from: string, to: string) => {
    const path = `GET /accounting/reports/profit-loss?from=${from}&to=${to}`
    return (await send<ProfitLoss>(path)).data.netProfitPaise
  }
  const profits = async () => [
    await profitOf('2026-06-01', '2026-06-30'),
    await profitOf('2026-07-01', '2026-07-31'),
  ]
  // Taken before the entry is booked, so that the check at the end compares differences and does
  // not depend on what the shop starts with.
  const [june = 0, july] = await profits()
  const scan = {
    party: 'Shree Petroleum',
    date: '2026-06-29',
    amountPaise: 3_480_00,
    gstRateBps: null,
    amountIsPrintedTotal: true,
  }
  const user = showScreen(<ExpensesScreen onBack={onBack} scan={scan} />)
  await screen.findByDisplayValue('3480')
  screen.getByText('29-06-2026')
  await user.click(screen.getAllByRole('button', { name: 'Record an expense' }).at(-1)!)
  await screen.findByText('₹3,480.00 recorded.')
  // No rate was read, so the full 348000 paise count as cost in June, and July stays as it was.
  expect(await profits()).toEqual([june - 3_480_00, july])
})
