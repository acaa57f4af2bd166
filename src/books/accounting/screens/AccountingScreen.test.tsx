/*
 * Runs the accounting screen against a test shop and follows what a user would do: post an entry,
 * pick Tally files, page through long lists, look at a past balance sheet and open the closing of
 * a year. Most data is written straight into the shop's books before the screen is shown, while
 * the first test makes its entry through the form. Checks are made on the texts that appear, and
 * in the first test also on the journals stored.
 */
import { screen, within } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { journals, writeJournal } from '#server/core/books/journals'
import { AccountingScreen } from './AccountingScreen'

it('posts an entry by hand, keeps it while the line is gone, and shows it in the day book', async () => {
  const { shop, goOffline, goOnline } = await openShop()
  const user = showScreen(<AccountingScreen onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('Write a journal entry'))
  const form = within(await screen.findByRole('dialog'))
  await user.click(form.getByText('Operating expenses'))
  // The list holds only the lines still without an account, so the first match is the next one to
  // fill.
  await user.click(form.getAllByRole('button', { name: 'Choose the account' })[0]!)
  await user.click(form.getByText('Cash and bank'))
  const [debit, credit] = form.getAllByLabelText('AMOUNT, ₹')
  await user.type(debit!, '1,250.50')
  // The connection goes while the form is half filled. The rest is typed offline, and the later
  // steps work only if both parts are still there.
  await goOffline()
  await user.type(credit!, '1250')
  await user.type(form.getByLabelText('WHY (NARRATION)'), 'Shop sign')
  await user.clear(form.getByLabelText('DATE (YYYY-MM-DD)'))
  await user.type(form.getByLabelText('DATE (YYYY-MM-DD)'), '2026-12-20')
  await goOnline()
  await user.click(form.getByText('Post entry'))
  await user.click(form.getByText('Post entry'))
  await form.findByText('Debits and credits must come to the same amount. Check the amounts.')
  // The refusal has to leave nothing behind in the books.
  expect(journals(shop).count()).toBe(0)

  // Typing adds to the 1250 already in the field, which makes 1250.50 and matches the other side.
  await user.type(credit!, '.50')
  await user.click(form.getByText('Post entry'))
  await user.click(form.getByText('Post entry'))
  await screen.findByText('JV/26-27/0001 posted: 2 lines, ₹1,250.50 each side.')
  await user.click(await screen.findByText('Shop sign'))
  await screen.findByText('WHERE IT POSTED')
})

it('offers the accountant’s program the years before the last one, each as a file', async () => {
  const { shop } = await openShop()
  // One entry in each of two years, which makes both of them booked years older than the last one.
  for (const year of [2023, 2024]) {
    const lines = [
      { account: 'expenses' as const, paise: 100 },
      { account: 'money' as const, paise: -100 },
    ]
    writeJournal(shop, { day: `${year}-05-20`, narration: 'Tea', lines })
  }
  const user = showScreen(<AccountingScreen onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('Tally'))
  await screen.findByText('Importing for the first time? Take every year since you began here.')
  await user.click(await screen.findByText('Last financial year'))
  await user.click(await screen.findByText('Earlier years'))
  // The masters, this financial year that is on from the start, the last one, and the two earlier
  // years make five.
  await screen.findByText('5 files, sent together as one ZIP')
})

it('reads the day book and an account on, to their end', async () => {
  const { shop } = await openShop()
  // 120 entries are more than two pages of 50, so the last page is a short one of 20.
  for (let at = 1; at <= 120; at++) {
    writeJournal(shop, {
      day: '2026-12-20',
      narration: `Entry ${at}.`,
      lines: [
        { account: 'expenses', paise: 100 },
        { account: 'money', paise: -100 },
      ],
    })
  }
  const user = showScreen(<AccountingScreen onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('Show more (50 of 120)'))
  await user.click(await screen.findByText('Show more (100 of 120)'))
  await screen.findByText('Entry 1.')
  // Earlier pages must stay when more are read, with no entry lost or shown twice.
  expect(screen.getAllByText(/^Entry \d+\.$/)).toHaveLength(120)
  // The button has to go once the end is reached.
  expect(screen.queryByText(/^Show more/)).toBeNull()
  await user.click(screen.getByText('Accounts'))
  await user.click(await screen.findByText('Cash and bank'))
  // The account begins with 100 lines, so one press is enough here.
  await user.click(await screen.findByText('Show more (100 of 120)'))
  await screen.findByText('Entry 1.')
})

it('shows the last 31 March and any other day, and the files follow', async () => {
  const { shop } = await openShop()
  const journal = { narration: 'Till money', lines: [] }
  // One entry on each side of the year's end. A balance sheet at 31 March must hold the first and
  // leave out the second.
  for (const [day, paise] of [
    ['2026-03-31', 700_00],
    ['2026-04-01', 50_00],
  ] as const) {
    const lines = [
      { account: 'money', paise },
      { account: 'otherIncome', paise: -paise },
    ] as const
    // The lines given here replace the empty list spread from journal.
    writeJournal(shop, { ...journal, day, lines: [...lines] })
  }
  const user = showScreen(<AccountingScreen onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('P&L & balance sheet'))
  await user.click(await screen.findByText('31 Mar 2026'))
  await screen.findByText('1 APR 2025 – 31 MAR 2026')
  // The selector keeps to the tab or radio, as the same words may stand elsewhere on the screen.
  await user.click(screen.getByText('Balance sheet', { selector: '[role=tab] *, [role=radio] *' }))
  await screen.findByText('AS AT 31 MAR 2026')
  // With the entry of 1 April counted in, the sum would be ₹750.00.
  expect(screen.getAllByText('₹700.00').length).toBeGreaterThan(0)
})

it('says before a year is closed that the goods of a bill are not in stock yet', async () => {
  const { make } = await openShop()
  const { id: productId } = await make('/products', { name: 'Helmet', defaultGstRateBps: 1800 })
  // The cost is in paise, so 430_00 is ₹430 for each of the ten.
  const goods = { productId, description: 'Helmet', quantity: '10', unitCostPaise: 430_00 }
  // The bill is dated 28 March 2026, inside the year 2025-26 that the screen offers to close. It
  // is entered but not received into stock, which is what the warning counts.
  await make('/purchases/bills', {
    vendorName: 'Pune Safety',
    billDate: '2026-03-28',
    lines: [{ ...goods, gstRateBps: 1800 }],
  })
  const user = showScreen(<AccountingScreen onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('Years'))
  await screen.findByText(/^Purchase bills not taken into stock: 1\. Once the year is closed/)
  // getByText throws when nothing matches, so this line is a check in itself: the warning does not
  // take the closing away.
  screen.getByText('Close 2025-26')
})
