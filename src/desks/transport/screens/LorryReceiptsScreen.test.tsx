/*
 * Drives the lorry receipts desk as a user would, against a test shop that answers its requests.
 * `openDesk` prepares the shop and two parties; a test then writes receipts through `write`,
 * renders the desk with `show` and works through button names and placeholders. What the screen
 * says is often compared with what `send` reads back from the server. Receipts are found by their
 * running number, so the order in which a test writes them matters: the first is 00001.
 */
import { cleanup, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { indiaDay } from '#/billing/indiaDay'
import { setCurrentTrade } from '#/trade/useTrade'
import { LrsOnBill } from '../parts/LrsOnBill'
import { runBackGuards } from '#/shell/backGuards'
import { Desk } from '#/desks/kit/Desk'
import { LorryReceiptsScreen } from './LorryReceiptsScreen'

async function openDesk() {
  // A phone's own day has to be the server's.
  const shop = await openShop('transport', new Date().toISOString())
  const [cement, traders] = [
    await shop.make('/contacts', { displayName: 'Shree Cement' }),
    await shop.make('/contacts', { displayName: 'Patel Traders' }),
  ]
  // By default a receipt is for ₹12,000 from Anand, to be billed to Shree Cement. `more` is spread
  // last, so a test can replace any of these fields.
  const write = async (toPlace: string, more: object = {}) =>
    shop.make('/consignment-notes', {
      lrDate: indiaDay(),
      fromPlace: 'Anand',
      toPlace,
      freightPaise: 12_000_00,
      consignorContactId: cement.id,
      consigneeContactId: traders.id,
      goodsDescription: '40 bags cement',
      paymentBasis: 'TO_BE_BILLED',
      billTo: 'CONSIGNOR',
      gstPaidBy: 'CONSIGNOR',
      ...more,
    })
  // Stands in for the shell's way of opening another screen, so a test can read which bill was
  // opened.
  const open = vi.fn<(route: { name: string; serverInvoiceId?: string }) => void>()
  const show = (openId?: string) => {
    const user = showScreen(
      <Desk inputs={{}} shell={{ back: vi.fn<() => void>(), open }}>
        <LorryReceiptsScreen openId={openId} />
      </Desk>,
    )
    const press = async (...names: (string | RegExp)[]) => {
      // The buttons are pressed one after another, and each is waited for, so a later name may
      // belong to a dialog that an earlier press opens. Where several buttons share a name, the
      // last in the document is taken.
      for (const name of names) {
        const found = await screen.findAllByRole('button', { name })
        await user.click(found.at(-1)!)
      }
    }
    return { user, press }
  }
  return { ...shop, write, show, open }
}

it('moves goods on without a connection, and keeps a delivery that is refused', async () => {
  const { write, show, send, goOffline, goOnline } = await openDesk()
  const { id } = await write('Pune')
  const { press, user } = show(id)
  await press('Mark delivered')
  await user.type(await screen.findByPlaceholderText('Remarks'), 'Left with the guard')
  // Somebody else has cancelled it meanwhile.
  const other = await write('Surat')
  // Changes the status behind the open form, so that its Save is refused.
  await send(`POST /consignment-notes/${id}/status`, { status: 'CANCELLED', reason: 'Twice' })
  await press('Save')
  await screen.findByText('This lorry receipt is cancelled')
  // The typed remark has to survive the refusal.
  screen.getByDisplayValue('Left with the guard')
  await press('OK', 'Back')
  // Unsaved text is still in the form, so going back has to be confirmed.
  await screen.findByText('Leave without saving?')
  await press('Leave')

  const second = show(other.id)
  await screen.findAllByText('Anand → Surat')
  await goOffline()
  await second.press('Mark in transit', 'Save')
  // The new status has to show while there is still no connection.
  await screen.findAllByText('In transit')
  await goOnline()
  expect((await send(`GET /consignment-notes/${other.id}`)).data).toMatchObject({
    status: 'BOOKED',
  })
})

it('runs a trip from its lorry to its profit', async () => {
  const { write, show } = await openDesk()
  await write('Pune')
  const { press, user } = show()
  // Takes the first field with that placeholder, where `press` takes the last button.
  const type = async (name: string | RegExp, text: string) =>
    user.type((await screen.findAllByPlaceholderText(name))[0]!, text)
  await press('Fleet')
  await user.click(await screen.findByRole('radio', { name: 'Vehicles' }))
  await type('Vehicle no.', 'gj23at4410')
  await press('Add vehicle')
  // The vehicle number was typed in small letters and is shown in capitals.
  await screen.findByRole('switch', { name: 'GJ23AT4410 in use' })
  await user.click(screen.getByRole('radio', { name: 'Drivers' }))
  await type('Driver name', 'Ramesh')
  await press('Add driver')
  await screen.findByRole('switch', { name: 'Ramesh in use' })
  await user.click(screen.getByRole('radio', { name: 'Trips' }))
  await user.click(await screen.findByRole('radio', { name: 'GJ23AT4410' }))
  await user.click(await screen.findByRole('radio', { name: 'Ramesh' }))
  await type('From place', 'Anand')
  await type('To place', 'Pune')
  await press('Start trip', 'Add LRs')
  await user.click(await screen.findByRole('switch', { name: /00001/ }))
  await press('Put on this trip')
  // The one receipt on the trip brings in its whole freight, and no cost has been entered yet.
  await screen.findByText('Profit: ₹12,000.00')
  await type('Amount (₹)', '1,500')
  // The way back asks before the typed amount goes.
  expect(runBackGuards()).toBe(true)
  // Staying keeps the typed 1,500, which the next press then saves: 12,000 - 1,500 = 10,500.
  await press('Not now')
  await press('Add this cost')
  await screen.findByText('Profit: ₹10,500.00')
  await press('Close the trip', 'Open the trip again')
  await screen.findByRole('button', { name: 'Close the trip' })
  // He spent 1,800, and had laid them out himself.
  await type(/^Spent by the driver/, '18,000')
  await type('Paid to him now (₹)', '1,500')
  await press('Settle')
  await screen.findByText('You owe the driver ₹16,500.00.')
  // The spending is corrected, while the first payment still counts: 1,800 - 1,500 - 300 = 0.
  await user.clear(screen.getByDisplayValue('18000'))
  await type(/^Spent by the driver/, '1,800')
  await type('Paid to him now (₹)', '300')
  await press('Settle')
  await screen.findByText('Square: nothing is left with the driver or owed to him.')
})

it('takes no bill for one of other receipts after an answer that was lost', async () => {
  const { write, show, open, send } = await openDesk()
  await write('Pune')
  // The second receipt is billed to the other party, so its bill cannot be the one already made
  // for the first.
  const other = await write('Surat', { billTo: 'CONSIGNEE' })
  const { press, user } = show()
  const billOf = async (name: RegExp) => {
    await press('Pick lorry receipts for a freight bill')
    await user.click(screen.getByRole('checkbox', { name }))
    await press('Make freight bill', 'Make draft bill')
  }
  await screen.findByText('Anand → Surat')
  const answer = globalThis.fetch
  // The request does reach the server and only its answer is thrown away. The bill for the first
  // receipt may therefore exist although the screen saw a failure.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    await answer(url, init)
    throw new TypeError('Network request failed')
  })
  await billOf(/00001/)
  await press('OK')
  vi.stubGlobal('fetch', answer)
  await press('Not now')
  await billOf(/00002/)
  // The lost attempt must not have opened anything; the single call belongs to the second receipt.
  await until(() => expect(open).toHaveBeenCalledOnce())
  const { data } = await send(`GET /consignment-notes/${other.id}`)
  // The opened bill has to be the one the server put on this receipt, not the one left over from
  // the first attempt.
  expect(data).toMatchObject({ invoiceId: open.mock.calls[0]?.[0].serverInvoiceId })
})

// The three amounts are read before billing, on a draft bill and after the bill is issued. ₹8,000
// is left although 400 of 8,000 was paid, because the balance starts from 8,400: 5% above the
// freight, the same step as from 12,000 to 12,600 in the to-pay test below.
it.each([
  ['TO_BE_BILLED', ['₹8,000.00', '₹8,000.00', undefined]],
  ['TO_PAY', [undefined, undefined, undefined]],
])('tells what a "%s" receipt leaves to pay as long as nothing else does', async (basis, told) => {
  const { write, send, show } = await openDesk()
  const paid = { paymentBasis: basis, advancePaise: 400_00, paidAtBookingMode: 'CASH' }
  const { id } = await write('Pune', { ...paid, freightPaise: 8_000_00 })
  // Renders the record afresh for each reading. It waits for the advance line first, so a missing
  // balance means that none is shown and not that the record is still loading.
  const balance = async () => {
    cleanup()
    show(id)
    await screen.findByText('Advance paid at booking')
    return screen.queryByText('Balance')?.nextSibling?.textContent ?? undefined
  }
  const seen = [await balance()]
  const { data } = await send<{ invoiceId: string }>('POST /consignment-notes/freight-bill', {
    ids: [id],
  })
  seen.push(await balance())
  // Only issuing the bill takes the balance off the receipt; the draft left it standing.
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  seen.push(await balance())
  expect(seen).toEqual(told)
})

it('bills the receipts of one party together, and no others', async () => {
  const { write, show, send, open } = await openDesk()
  const [pune, surat] = [await write('Pune'), await write('Surat')]
  await write('Indore', { billTo: 'CONSIGNEE' })
  const { press, user } = show()
  await press('Pick lorry receipts for a freight bill')
  const row = (name: RegExp) => screen.getByRole('checkbox', { name })
  await user.click(row(/00001/))
  // Once a receipt of Shree Cement is picked, the one billed to the consignee can no longer join
  // it.
  expect(row(/00003/).getAttribute('aria-disabled')).toBe('true')
  // A search for the next one hides the first, which stays picked.
  await user.type(screen.getByPlaceholderText(/^Search LR no/), 'Surat')
  await until(() => expect(screen.queryByText('Anand → Pune')).toBeNull())
  await user.click(await screen.findByRole('checkbox', { name: /00002/ }))
  // The count includes the receipt that the search is hiding.
  screen.getByText('Freight bill to Shree Cement · 2 picked')
  await user.clear(screen.getByPlaceholderText(/^Search LR no/))
  await press('Make freight bill', 'Make draft bill')
  await until(() => expect(open).toHaveBeenCalledOnce())
  const lr = await send(`GET /consignment-notes/${surat.id}`)
  // Both receipts must carry the same bill, the one that was opened.
  expect(lr.data).toMatchObject({ invoiceId: open.mock.calls[0]?.[0].serverInvoiceId })
  expect((await send(`GET /consignment-notes/${pune.id}`)).data).toMatchObject({
    invoiceId: lr.data['invoiceId'],
  })
  // Nobody owes what stands on a draft: it stays in the list, and goes on no second bill.
  await until(() => expect(screen.getAllByText('Draft')).toHaveLength(2))
  await press('Pick lorry receipts for a freight bill')
  const isOff = (name: RegExp) => row(name).getAttribute('aria-disabled') === 'true'
  // The third is free again, as nothing is picked yet in this new round.
  expect([/00001/, /00002/, /00003/].map(isOff)).toEqual([true, true, false])

  // From here on the bill's own list of receipts is tested, rendered without the desk around it,
  // so the trade is set by hand.
  cleanup()
  setCurrentTrade('transport')
  const onOpen = vi.fn<(id: string) => void>()
  const bill = showScreen(
    <LrsOnBill invoiceId={open.mock.calls[0]![0].serverInvoiceId!} onOpen={onOpen} />,
  )
  await bill.click(await screen.findByText('Anand → Surat'))
  expect(onOpen).toHaveBeenCalledWith(surat.id)
})

it('picks all that goes to the same party and is paid in the same way', async () => {
  const { write, show } = await openDesk()
  for (const to of ['Pune', 'Surat', 'Rajkot']) await write(to)
  await write('Indore', { billTo: 'CONSIGNEE' })
  // Goes to the same party as the first three but is paid differently, so it stays out of the 3.
  await write('Bhuj', { paymentBasis: 'TO_PAY', billTo: 'CONSIGNOR' })
  const { press, user } = show()
  await press('Pick lorry receipts for a freight bill')
  await user.click(screen.getByRole('checkbox', { name: /00001/ }))
  await press('Pick all 3 of Shree Cement')
  screen.getByText('Freight bill to Shree Cement · 3 picked')
  // With nothing more to add, the button goes away.
  expect(screen.queryByRole('button', { name: /^Pick all/ })).toBeNull()
})

it('tells in the list what was collected on the receipt beside it', async () => {
  const { write, show } = await openDesk()
  await write('Pune', { paymentBasis: 'TO_PAY' })
  const { press, user } = show()
  await press('Fleet')
  await user.click(await screen.findByRole('radio', { name: 'To-pay due' }))
  // The amount to collect is 600 more than the freight of 12,000.
  await screen.findByText('Still to collect: ₹12,600.00')
  await user.click(screen.getByText(/00001 · ₹12,600/))
  await user.type(await screen.findByPlaceholderText(/^Amount taken/), '5,000')
  await press('Collect')
  // 12,600 - 5,000 = 7,600 has to appear both in the total of the list and on the receipt itself.
  await screen.findByText('Still to collect: ₹7,600.00')
  await screen.findByText('Collected: ₹5,000.00 · Still due: ₹7,600.00')
})
