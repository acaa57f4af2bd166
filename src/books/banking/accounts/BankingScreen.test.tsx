/*
 * Drives the banking screen as a user would, against a test shop's server and the local database.
 * `openDesk` opens the shop, lets a test prepare data, and only then renders the screen; it
 * returns helpers for filling a dialog and for pressing a button through its question. The tests
 * cover accounts and transfers, the life of a cheque, and a connection that fails before the first
 * load. They find things by their visible English text, so rewording a label breaks them.
 */
import { screen, waitFor, within } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { transfers } from '#server/core/banking/transfers'
import { customers, database } from '#/store/database'
import { SYNC_SYNCED } from '#/store/schema'
import { BankingScreen } from './BankingScreen'

async function openDesk(
  before?: (server: Awaited<ReturnType<typeof openShop>>) => Promise<unknown>,
) {
  // A form begins with the phone's day, which must not be tomorrow for the server.
  const server = await openShop('kirana', new Date().toISOString())
  // Runs before the screen is rendered, so that whatever it makes or cuts off is already in force
  // at the first load.
  await before?.(server)
  const user = showScreen(<BankingScreen onBack={vi.fn<() => void>()} />)
  // A function, not a value: each call looks up the dialog that is open now, as dialogs come and
  // go during a test.
  const form = () => within(screen.getByRole('dialog'))
  return {
    ...server,
    user,
    form,
    // Waits for the dialog and the field, then clears it first, because `type` adds to what is
    // already there.
    fill: async (label: string, text: string) => {
      const field = await within(await screen.findByRole('dialog')).findByLabelText(label)
      await user.clear(field)
      await user.type(field, text)
    },
    /** A form's button asks once more. */
    pressTwice: async (label: string) => {
      // The first press swaps the button for a question whose confirming button has the same
      // label, so the second press lands on that one.
      await user.click(form().getByText(label))
      await user.click(form().getByText(label))
    },
  }
}

it('adds accounts, moves money and shows the last movements of one', async () => {
  const { fill, form, pressTwice, shop, user } = await openDesk()
  await user.click(await screen.findByText('Add an account'))
  await fill('NAME', 'Drawer')
  await user.click(form().getByText('Cash'))
  await fill('OPENING BALANCE, ₹ (OPTIONAL)', '2,000')
  await pressTwice('Add account')
  await screen.findByText('Drawer added.')
  await screen.findByText(/UPI, card and bank money is counted in your cash/)
  await user.click(screen.getByText('Add account'))
  await fill('NAME', 'HDFC')
  await fill('ACCOUNT NUMBER (OPTIONAL)', '123')
  // Three digits are too few, and the form says so before anything is sent.
  form().getByText('An account number is 6 to 20 digits.')
  await fill('ACCOUNT NUMBER (OPTIONAL)', '50200012348821')
  await pressTwice('Add account')
  await screen.findByText('HDFC added.')
  // The note goes only after the list has been reloaded with the bank account in it, hence the
  // wait.
  await waitFor(() => expect(screen.queryByText(/is counted in your cash/)).toBeNull())

  await user.click(await screen.findByText('HDFC'))
  await user.click(await screen.findByText('Show full number'))
  await user.click(screen.getByText('Show number'))
  await screen.findByText('5020 0012 3488 21')
  await user.click(screen.getByText('Hide it now'))
  expect(screen.queryByText('5020 0012 3488 21')).toBeNull()

  await user.click(screen.getAllByLabelText('Back').at(-1)!)
  await user.click(await screen.findByText('Move money'))
  const [from, to] = within(await screen.findByRole('dialog')).getAllByRole('radiogroup')
  await user.click(within(from!).getByText('Drawer'))
  // The account chosen as the source must no longer be offered as the target.
  expect(within(to!).queryByText('Drawer')).toBeNull()
  await user.click(within(to!).getByText('HDFC'))
  // One paisa more than the ₹2,000.00 the drawer opened with, the smallest amount that brings up
  // the warning.
  await fill('AMOUNT, ₹', '2000.01')
  form().getByText(/^Drawer holds ₹2,000.00 in the books/)
  await fill('AMOUNT, ₹', '1500')
  await pressTwice('Move money')
  await screen.findByText('Moved ₹1,500.00 from Drawer to HDFC.')
  // 2,000 less the 1,500 moved leaves ₹500.00 in the drawer.
  await screen.findByText('₹500.00')
  await user.click(screen.getByText('Drawer'))
  await screen.findByText('−₹1,500.00')
  // Looks at the server's own records: the two presses must have made one transfer, not two.
  expect(transfers(shop).list()).toHaveLength(1)
})

it('keeps cheques until the bank has said', async () => {
  const { fill, form, pressTwice, user } = await openDesk(async ({ make }) => {
    const meena = { name: 'Meena Joshi', type: 'CUSTOMER', sync_status: SYNC_SYNCED } as const
    // Two customers share one name on purpose. `findByText` throws on more than one match, so the
    // later search for "meena" passes only if a single suggestion is shown.
    await database.write(() => [customers.create(meena), customers.create(meena)])
    await make('/bank-accounts', { name: 'HDFC', type: 'BANK' })
    // Amounts are in paise: `700_00` is ₹700.00. This is cheque 11, which bounces further down.
    await make('/payments', { source: 'CHEQUE', amountPaise: 700_00, reference: '11' })
  })
  await screen.findByText(/^₹700.00 more is on an uncleared cheque/)

  await user.click(screen.getByText('Cheques'))
  await user.click(await screen.findByText('Record a cheque'))
  await fill('CHEQUE NUMBER', '12/3')
  form().getByText('Letters, digits and hyphens only, up to 20.')
  await fill('CHEQUE NUMBER', '12')
  await fill('FROM (CUSTOMER)', 'meena')
  await user.click(await form().findByText('Meena Joshi'))
  expect(form().getByLabelText('FROM (CUSTOMER)')).toHaveProperty('value', 'Meena Joshi')
  // Once picked, the name stands in the field as its value, and the suggestion is gone.
  expect(form().queryByText('Meena Joshi')).toBeNull()
  await fill('AMOUNT, ₹', '60')
  // Far ahead of the server's day, so the cheque is recorded as post-dated.
  await fill('DATE ON THE CHEQUE (YYYY-MM-DD)', '2099-01-01')
  await pressTwice('Record cheque')
  await screen.findByText('Cheque 12 recorded as post-dated.')

  // Both cheques may offer this button; the last one belongs to cheque 11, as the sentence below
  // confirms.
  await user.click((await screen.findAllByRole('button', { name: 'Bounced' })).at(-1)!)
  await user.type(screen.getByLabelText("WHY (FROM THE BANK'S MEMO)"), 'No')
  // Two letters are refused. The next line types on without clearing, which makes the reason "No
  // funds".
  screen.getByText('At least three letters.')
  await user.type(screen.getByLabelText("WHY (FROM THE BANK'S MEMO)"), ' funds')
  await user.click(screen.getByText('Mark bounced'))
  await screen.findByText(
    'Cheque 11 bounced. ₹700.00 of receipts was reversed and 0 bills are unpaid again.',
  )
  await screen.findByText('Bounced · No funds')
  expect(screen.queryByText('Mark bounced')).toBeNull()
})

it('says nothing of accounts that it could not read, and keeps what was typed', async () => {
  let isCut = true
  const { fill, form, goOffline, goOnline, user } = await openDesk(async (server) => {
    // Keeps the `fetch` in place before the stub, so that requests can pass through again once
    // `isCut` is false.
    const reach = globalThis.fetch
    vi.stubGlobal('fetch', async (...asked: Parameters<typeof fetch>) => {
      if (isCut) throw new TypeError('Network request failed')
      return reach(...asked)
    })
    await server.goOffline()
  })
  await screen.findByText(/^Balances are worked out from your books/)
  // A failed load must not look like a shop without accounts.
  expect(screen.queryByText('No cash or bank accounts yet')).toBeNull()
  // Must come before `goOnline`, or the load that follows reconnecting would fail as well.
  isCut = false
  await goOnline()
  await user.click(await screen.findByText('Add an account'))
  await fill('NAME', 'HDFC')
  await goOffline()
  // Losing the connection must leave the open dialog and its draft in place.
  expect(form().getByLabelText('NAME')).toHaveProperty('value', 'HDFC')
})
