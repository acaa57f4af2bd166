/*
 * Tests the path from a bank statement to entries in the books, partly through the whole banking
 * screen and partly through the form alone. The first two tests run against a shop opened by
 * openShop, whose records are made through its make function, and check what ends up saved. The
 * last two render DraftForm with hand-made drafts and look at its words and at the body it would
 * send. State that outlives a test, such as the language or the held trade, is put back through
 * onTestFinished.
 */
import { act, cleanup, screen, waitFor, within } from '@testing-library/react'
import { useState } from 'react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { setLang } from '#/i18n/tr'
import { holdTrade } from '#/trade/currentTrade'
import { setChosenFile } from '#/platform/pickFile.node'
import { customers, database } from '#/store/database'
import { SYNC_SYNCED } from '#/store/schema'
import { statementRows, takeLines } from '#server/core/banking/statementLines'
import { BankingScreen } from '../accounts/BankingScreen'
import type { LineDraft } from '../client'
import { lineDraftBody, type LineForm, startLine } from '../rules/lineDraftBody'
import { DraftForm, DraftSheet } from './DraftForm'

/**
 * The first line mirrors the payment that the test makes, the third its purchase bill, and the
 * second has nothing in the books.
 */
const STATEMENT = [
  'When,What,Out,In',
  '05/06/2026,UPI ASHA 7781,,500.00',
  '06/06/2026,SMS CHARGES,17.70,',
  '06/06/2026,NEFT GUPTA MILL,1200.00,',
].join('\n')

it('reads a statement, matches its lines and makes the entry that the books lack', async () => {
  const { make } = await openShop('kirana', '2026-06-05T06:00:00Z')
  const { id } = await make('/bank-accounts', { name: 'HDFC', type: 'BANK' })
  // Amount and reference are those of the UPI line, 500.00 and 7781, so that a match can be
  // suggested for it.
  const paid = { source: 'UPI', amountPaise: 500_00, reference: '7781', payerName: 'Asha' }
  await make('/payments', { ...paid, bankAccountId: id })
  // One unit at 120000 paise without GST makes a bill of 1200.00, just what the NEFT line pays
  // out.
  const rice = { description: 'Rice', quantity: '1', unitCostPaise: 1_200_00, gstRateBps: 0 }
  const bill = { billDate: '2026-06-04', billNumber: 'G-7', vendorName: 'Gupta Mill' }
  await make('/purchases/bills', { ...bill, lines: [rice] })
  const user = showScreen(<BankingScreen onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('HDFC'))
  await user.click(await screen.findByText('Import bank statement'))
  // The file must be set before the button is pressed, since the press is what asks for it.
  setChosenFile('june.csv', STATEMENT)
  await user.click(screen.getByText('Choose the statement file'))

  // The heading line is not counted: four lines of text give three rows.
  await screen.findByText(/^Pick which column holds what. · 3 rows in/)
  screen.getByText('Pick the Date column.')
  // Each radiogroup offers the same column names, so the search is narrowed to the group with this
  // label.
  const pick = (label: string, column: string) =>
    user.click(within(screen.getByRole('radiogroup', { name: label })).getByText(column))
  await pick('Date', 'When')
  await pick('Narration', 'What')
  await pick('Withdrawal (money out)', 'Out')
  await pick('Deposit (money in)', 'In')
  await user.click(screen.getByText('Import these lines'))
  await screen.findByText('3 lines added')

  await user.click(screen.getByText('Go to matching'))
  await screen.findByText(/^Very likely — Same amount/)
  const reach = globalThis.fetch
  // The request reaches the server and only its answer is lost. The app therefore reports a
  // failure although the match may already stand, which is the case a second press has to survive.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    await reach(url, init)
    throw new TypeError('Network request failed')
  })
  await user.click(screen.getByText('Confirm match'))
  await screen.findByText(/not confirmed yet. Press again/)
  vi.stubGlobal('fetch', reach)
  // Pressed again with the network restored, the same match must end as done and not as a conflict
  // with the first attempt.
  await user.click(screen.getByText('Confirm match'))
  await screen.findByText('Matched.')
  const formFor = async (narration: string) => {
    const lines = await screen.findAllByText(/^(SMS CHARGES|NEFT GUPTA MILL)$/)
    // Narrations and "Make entry" buttons are paired by their order on the screen, so the pattern
    // above must name all the lines that still have such a button.
    const at = lines.findIndex(({ textContent }) => textContent === narration)
    await user.click(screen.getAllByText('Make entry')[at]!)
    return within(await screen.findByRole('dialog'))
  }
  const debt = await formFor('NEFT GUPTA MILL')
  await debt.findByText('Owed to Gupta Mill')
  debt.getByText('Bill G-7')
  // For something else it would be an expense.
  await user.click(debt.getByText('It was for something else'))
  // Once the settlement is declined, the form asks for a category as for an expense. Going back
  // afterwards checks that the choice can be reversed before anything is saved.
  debt.getByLabelText('CATEGORY')
  await user.click(debt.getByText('Put it against what you owe'))
  await user.click(debt.getByText('Save'))
  await screen.findByText('Payment saved and matched.')
  // Whoever may only look at the bank is offered nothing that the server would refuse.
  onTestFinished(() => act(() => holdTrade({})))
  // The reset registered above runs even when an expectation fails, so the narrowed rights do not
  // leak into a later test.
  act(() => holdTrade({ myBoxes: ['banking.read'] }))
  screen.getByText('Your account cannot change bank matching. Ask the owner.')
  // The SMS charge is still unmatched here, so "Make entry" is absent because of the rights and
  // not because no line is left.
  for (const deed of ['Make entry', 'Ignore', 'Import bank statement']) {
    expect(screen.queryByText(deed)).toBeNull()
  }
  act(() => holdTrade({}))
  const form = await formFor('SMS CHARGES')
  // The category is filled in before anything is typed, from a line whose narration is "SMS
  // CHARGES".
  expect(await form.findByLabelText('CATEGORY')).toHaveProperty('value', 'Bank charges')
  await user.click(form.getByText('Save'))
  await screen.findByText('Expense saved and matched.')
  await screen.findByText('Every bank line is matched or ignored.')

  await user.click(screen.getAllByLabelText('Back').at(-1)!)
  await screen.findByText('−₹17.70')
  await user.click(screen.getByText('Bank reconciliation'))
  await screen.findByText('Not in the statement')
})

it('pays a supplier whom the bank calls by another name, once he is chosen', async () => {
  const { make, send, shop } = await openShop('kirana', '2026-06-05T06:00:00Z')
  const { id } = await make('/bank-accounts', { name: 'SBI', type: 'BANK' })
  const mill = { displayName: 'Gupta Mill', type: 'VENDOR' }
  const { id: contactId } = await make('/contacts', mill)
  const rice = { description: 'Rice', quantity: '1', unitCostPaise: 800_00, gstRateBps: 0 }
  const bill = { billDate: '2026-06-04', billNumber: 'G-7', vendorName: 'Gupta Mill', contactId }
  await make('/purchases/bills', { ...bill, lines: [rice] })
  // The local database gets the same supplier as the server. server_id carries the contactId,
  // which links the one picked on the screen to the one the bill belongs to.
  const party = { name: 'Gupta Mill', type: 'VENDOR', server_id: contactId }
  const synced = { sync_status: SYNC_SYNCED, created_at: 1, updated_at: 1 }
  await database.write(() => customers.create({ ...synced, ...party }))
  // The narration names Mahesh and nothing of Gupta Mill, so the supplier has to be chosen by
  // hand.
  const line = { txnDate: '2026-06-05', narration: 'UPI/DR/6155/MAHESH G', reference: null }
  const lines = [{ ...line, creditPaise: 0, debitPaise: 800_00, balancePaise: null }]
  // Puts the line straight into the shop, without going through a file or the choice of columns.
  takeLines(shop, id, { lines, skipped: 0, errors: [] })
  const [{ id: lineId } = { id: '' }] = statementRows(shop).list()
  const onDone = vi.fn<(sentence: string) => void>()
  const user = showScreen(
    <DraftSheet accountId={id} lineId={lineId} onDone={onDone} onClose={vi.fn<() => void>()} />,
  )
  await user.type(await screen.findByLabelText('PAID TO'), 'Mahesh')
  await user.click(screen.getByText('Choose supplier'))
  await user.click(await screen.findByText('Gupta Mill'))
  await screen.findByText('Bill G-7')
  await user.click(screen.getByText('Save'))
  await waitFor(() => expect(onDone).toHaveBeenCalledWith('Payment saved and matched.'))
  // The words on the screen would not show who was paid. The stored payment must carry the chosen
  // contact's id, although "Mahesh" was typed first.
  const { data } = await send<{ items: object[] }>('GET /purchases/payments')
  expect(data.items).toMatchObject([{ contactId, amountPaise: 800_00 }])
})

it('keeps a category that is typed again in Gujarati as the one it was', async () => {
  await act(() => setLang('gu'))
  onTestFinished(() => act(() => setLang('en')))
  const line = { amountPaise: 5_000_00, date: '2026-06-05', narration: 'ATM WDL' }
  const draft: LineDraft = {
    ...line,
    kind: 'expense',
    category: 'Cash withdrawn',
    reading: { kind: 'cash' },
  }
  // Collects the form of each render, so that at(-1) is the latest state and the body can be
  // checked without saving.
  const kept: LineForm[] = []
  function Typed() {
    // Holds the form as a parent would: DraftForm takes its value from outside, and typing would
    // have no effect without this state.
    const [form, onChange] = useState(startLine(draft))
    kept.push(form)
    const onDone = vi.fn<() => void>()
    return (
      <DraftForm
        ids={['bank', 'line']}
        {...{ draft, form, onChange, onDone }}
        onPick={onDone}
        onClose={onDone}
      />
    )
  }
  const user = showScreen(<Typed />)
  const field = screen.getByDisplayValue('બેંકમાંથી ઉપાડેલી રોકડ')
  await user.type(field, 'x')
  // One more letter makes it a category of its own, sent as typed. When the letter is taken away,
  // the text is the known Gujarati name again and the English "Cash withdrawn" is sent.
  expect(lineDraftBody(draft, kept.at(-1)!)).toMatchObject({ category: 'બેંકમાંથી ઉપાડેલી રોકડx' })
  await user.type(field, '{Backspace}')
  expect(field).toHaveProperty('value', 'બેંકમાંથી ઉપાડેલી રોકડ')
  expect(lineDraftBody(draft, kept.at(-1)!)).toMatchObject({ category: 'Cash withdrawn' })
  // Letters that are a category in English stay as they are typed.
  await user.clear(field)
  // user.type enters one letter at a time, so the field holds "Rent" on the way. Were that
  // translated at once, the rest would be added to a Gujarati word.
  await user.type(field, 'Rent a van')
  expect(field).toHaveProperty('value', 'Rent a van')
})

it('calls what a line pays by its name', async () => {
  const line = { amountPaise: 1_450_00, date: '2026-06-05', narration: 'NEFT' }
  // The name doubles as contactId, which is enough here because nothing is saved.
  const [ramu, mill] = ['Ramu', 'Gupta Mill'].map((name) => ({ contactId: name, name }))
  const part = { isOpening: false, billNumber: null, amountPaise: 725_00 }
  const draw = (draft: Omit<LineDraft, keyof typeof line>) => {
    // Removes the form drawn before, else its texts would still be found and the checks for
    // absence would fail.
    cleanup()
    const whole = { ...line, ...draft }
    const onDone = vi.fn<() => void>()
    const rest = {
      form: startLine(whole),
      onChange: onDone,
      onPick: onDone,
      onDone,
      onClose: onDone,
    }
    showScreen(<DraftForm ids={['bank', 'line']} draft={whole} {...rest} />)
  }
  const parts = [
    { ...part, kind: 'patti', billNumber: 'PT-4' },
    { ...part, kind: 'advance' },
  ] as const
  // The line pays 145000 while only 72500 is owed. The advance among the parts covers the other
  // 72500, so no warning may show.
  draw({ kind: 'expense', reading: { kind: 'debts', to: ramu!, owedPaise: 725_00, parts } })
  screen.getByText('Patti PT-4')
  screen.getByText('Advance')
  expect(screen.queryByText(/A bill is missing/)).toBeNull()
  // Nothing is owed and an advance is the only part, which turns the sentence from paying a debt
  // to giving an advance.
  draw({
    kind: 'expense',
    reading: { kind: 'debts', to: ramu!, owedPaise: 0, parts: [parts[1]] },
  })
  screen.getByText(/It is an advance:$/)
  draw({ kind: 'receipt', reading: { kind: 'refund', from: mill!, owesPaise: 1_450_00 } })
  screen.getByText(/The supplier gives it back:$/)
  screen.getByText('Gupta Mill owes you')
  const name = 'Kiran Patel'
  const bounced = { kind: 'bounced', chequeId: 'cheque', chequeNumber: '004512', name } as const
  draw({ kind: 'expense', reading: bounced })
  screen.getByText(/its bill is unpaid again:$/)
  screen.getByText('004512 · Kiran Patel')
  const failed = { kind: 'failed', wentLineId: 'line', reference: '000731', name } as const
  draw({ kind: 'receipt', reading: failed })
  screen.getByText(/Your payment failed, and is owed again:$/)
  // The figures belong together: 147200 taken less a fee of 2200 leaves the 145000 that came into
  // the bank.
  const fee = { takenPaise: 1_472_00, feePaise: 22_00 }
  draw({ kind: 'receipt', reading: { kind: 'cards', day: '2026-06-04', ...fee } })
  screen.getByText(/The card machine has kept its fee:$/)
  screen.getByText('₹22.00')
  // The money comes from the card machine, so the form must not ask for a payer.
  expect(screen.queryByLabelText('RECEIVED FROM')).toBeNull()
  // In the books it pays a debt, and stands under no expenses.
  draw({ kind: 'expense', category: 'GST payment', reading: { kind: 'tax' } })
  screen.getByText(/It pays what you owe:$/)
  expect(screen.queryByText('Choose supplier')).toBeNull()
  draw({ kind: 'expense', category: 'Bank charges', reading: { kind: 'charges' } })
  expect(screen.queryByText('Choose supplier')).toBeNull()
  // A supplier may be called "Power Tools", and a customer may bring cash to the bank.
  draw({ kind: 'expense', category: 'Electricity', reading: { kind: 'other' } })
  screen.getByText('Choose supplier')
  draw({ kind: 'receipt', reading: { kind: 'cash' } })
  screen.getByText(/This is your own cash/)
  screen.getByText('Choose customer')
  // The entry in the books is for 1,540.00 and the line for 1,450.00. The amounts differ, so the
  // form is expected to ask whether they are the same money.
  const known = { kind: 'payment', id: 'typed', date: '2026-06-04', description: 'Money received' }
  draw({
    kind: 'receipt',
    reading: { kind: 'other' },
    known: [{ ...known, inPaise: 1_540_00, outPaise: 0 }],
    otherAccounts: [{ id: 'icici', name: 'ICICI' }],
  })
  screen.getByText(/no bank line has it yet. Is it the same money/)
  screen.getByText(/₹1,540.00/)
  screen.getByRole('radio', { name: 'ICICI' })
})
