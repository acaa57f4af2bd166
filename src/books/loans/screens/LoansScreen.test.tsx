/*
 * Drives the loans screen from end to end against a test shop: a loan is added, an instalment is
 * paid, repeated, undone and paid again, a lump sum is left half typed across a lost connection,
 * and the loan is closed. It is one long story, so each step rests on the shop state the earlier
 * ones left behind. Messages on screen are awaited as the sign that a step has finished, and the
 * stored loan and repayments are then read straight from the server's own functions.
 */
import { screen, within } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { loans, repaymentsOf } from '#server/core/loans/loans'
import { LoansScreen } from './LoansScreen'

// The test swaps out the global Date, so the real one has to come back even when an assertion
// fails halfway.
afterEach(() => void vi.useRealTimers())

it('adds a loan, pays an instalment once however often it is typed, and closes it', async () => {
  const today = '2026-12-24T06:00:00Z'
  // Only Date is faked. Real timers keep running, which the waiting in findBy queries relies on.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(today) })
  const { shop, goOffline, goOnline } = await openShop('kirana', today)
  const user = showScreen(<LoansScreen onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('Add a loan'))
  // Queries are scoped to the dialog because the screen behind it stays mounted.
  const form = within(await screen.findByRole('dialog'))
  const fill = async (label: string, text: string) => {
    await user.clear(form.getByLabelText(label))
    await user.type(form.getByLabelText(label), text)
  }
  await fill('LENDER', 'SBI')
  await fill('AMOUNT BORROWED, ₹', '2,40,000')
  await fill('INTEREST, % A YEAR', '9.5')
  await fill('TERM, MONTHS', '18')
  await fill('START DATE (YYYY-MM-DD)', '2026-11-30')
  await user.click(form.getByText('Record loan'))
  await user.click(form.getByText('Record loan'))
  await screen.findByText('SBI added. The instalment works out to ₹14,358.51 a month.')

  // A string query matches the whole text of an element, so this finds the loan's row and not the
  // longer message that starts with the same name.
  await user.click(await screen.findByText('SBI'))
  await user.click(await screen.findByText("Record this month's instalment"))
  // Types the same day every time and leaves the amount as the form offers it, so a second call
  // repeats the first payment exactly.
  const pay = async () => {
    const day = screen.getByLabelText('Paid on — YYYY-MM-DD')
    await user.clear(day)
    await user.type(day, '2026-12-20')
    await user.click(screen.getByText('Record payment'))
  }
  await pay()
  // A month's interest on ₹2,40,000 at 9.5% is 2,40,000 × 0.095 / 12 = ₹1,900.00. The rest of the
  // ₹14,358.51 instalment, ₹12,458.51, comes off the principal.
  await screen.findByText('Recorded. ₹12,458.51 came off what you owe, and ₹1,900.00 was interest.')
  await screen.findByText('₹12,458.51 off what you owe · ₹1,900.00 interest')
  await user.click(screen.getByText("Record this month's instalment"))
  await pay()
  await screen.findByText('This payment was already recorded — nothing was paid twice.')
  const [loan] = loans(shop).list()
  // The message alone would not prove it: the store must hold one repayment after two submissions.
  expect(repaymentsOf(shop, loan!.id)).toHaveLength(1)

  await user.click(screen.getByText('Undo'))
  await user.click(screen.getByText('Undo payment'))
  await screen.findByText('Payment undone.')
  await screen.findByText('No repayments yet')
  // Once undone, the same day and amount count as a new payment, not a repeat. The split is the
  // same as before because the balance is back at ₹2,40,000.
  await user.click(screen.getByText("Record this month's instalment"))
  await pay()
  await screen.findByText('Recorded. ₹12,458.51 came off what you owe, and ₹1,900.00 was interest.')

  await user.click(screen.getByText('Pay a lump sum off the principal'))
  await user.type(screen.getByLabelText('Amount paid, in rupees'), '50000')
  // Going offline takes the payment form off the screen, yet the typed amount must be there again
  // once the connection returns.
  await goOffline()
  expect(screen.queryByLabelText('Amount paid, in rupees')).toBeNull()
  await goOnline()
  expect(await screen.findByDisplayValue('50000')).toBeTruthy()
  // The lump sum is dropped here without being recorded, so it plays no part in the final balance.
  await user.click(screen.getByText('Cancel'))

  await user.click(screen.getByText('Close loan'))
  await user.click(screen.getByText('Close loan'))
  await screen.findByText('Loan closed.')
  // Closing does not clear the debt: 2,40,00,000 − 12,45,851 = 2,27,54,149 paise are still left,
  // from the single instalment that stands.
  expect(loans(shop).get(loan!.id)).toMatchObject({ status: 'CLOSED', leftPaise: 2_27_541_49 })
})
