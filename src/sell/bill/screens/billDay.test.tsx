/*
 * Plays bills of another day through the real screen, against a shop server that runs within the
 * test. `contractor` sets up the shop and syncs it to the phone, `open` shows the screen and fills
 * a new bill, and the `save` that it returns presses the button and pushes the bill to the server.
 * The tests then compare what the server holds with what the phone kept. The clock stands in
 * April, so that one month back lies in the year before, which ends in March.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { Bill } from '#server/core/bills/bills'
import { closeYear } from '#server/core/books/yearEnd'
import { products } from '#server/core/items/items'
import { contacts } from '#server/core/parties/parties'
import type { Payment } from '#server/core/payments/payments'
import { gstr1Of } from '#server/core/returns/gstr1'
import type { Trade } from '#server/demo/trades'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { indiaDay } from '#/billing/indiaDay'
import { eq } from '#/store/clauses'
import { database, invoices, payments } from '#/store/database'
import { pushNowAndWait, syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { holdTrade } from '#/trade/currentTrade'
import { refreshBoard } from '#/trade/jewels/rateBoard'
import { setCurrentTrade } from '#/trade/useTrade'
import { NewInvoiceScreen } from './NewInvoiceScreen'

/**
 * Half past eleven in the morning in India, so the day is the same there and in UTC.
 */
const TODAY = '2027-04-19T06:00:00Z'

beforeEach(() => {
  // Just `Date` is faked: timers stay real, or waiting for the screen would hang. The clock moves
  // on by itself from there.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse(TODAY), shouldAdvanceTime: true })
})
afterEach(async () => {
  clearQueryCache()
  await database.reset()
  // Takes back what a test granted or refused its user, which would otherwise reach the next one.
  await act(async () => holdTrade({}))
  vi.useRealTimers()
})

/**
 * The pump costs ₹12,500, or ₹14,750 with 18% GST, and is due after 20 days. `item` is spread
 * last, so a test can turn the pump into something else while it keeps its name.
 */
async function contractor(trade: Trade = 'retail', item = {}) {
  const shop = await openShop(trade, TODAY)
  const party = { displayName: 'Harish Builders', stateCode: '24', paymentTermsDays: 20 }
  await shop.make('/contacts', { ...party, type: 'CUSTOMER' })
  const pump = { name: 'Pump', hsnCode: '8413', defaultGstRateBps: 1800, unit: 'PCS' }
  await shop.make('/products', { ...pump, sellingPricePaise: 12_500_00, ...item })
  // Brings the customer and the item to the phone, where the pickers look for them.
  await syncNow()
  return shop
}

type User = ReturnType<typeof showScreen>

/** Opens the bill, or a new one over a pump; gives what saves it. */
async function open(editId?: string) {
  // Catches the id under which the phone saved the bill; `save` finds the bill by it.
  const onDone = vi.fn<(id: string) => void>()
  const user = showScreen(<NewInvoiceScreen editId={editId} onBack={() => {}} onDone={onDone} />)
  // A bill that is opened again has its customer and its line already.
  if (!editId) {
    await user.click(await screen.findByText('Select or add customer'))
    await user.click(await screen.findByRole('button', { name: /Harish/ }))
    await user.click(await screen.findByText('Add item'))
    await user.click(await screen.findByRole('button', { name: /^Pump/ }))
  }
  const save = async () => {
    await user.click(await screen.findByRole('button', { name: /^Save/ }))
    await waitFor(() => expect(onDone).toHaveBeenCalled())
    // Takes the screen down before the push, so that a test can open the bill again without
    // finding two screens at once.
    cleanup()
    await pushNowAndWait()
    // Read after the push, so it carries the server's id or the reason for which it was refused.
    return invoices.find(onDone.mock.calls[0]?.[0] ?? '')
  }
  return { user, save }
}

/**
 * Turns the calendar by one month, starting from the day that is set: from 19 April 'Previous'
 * leads to March, and from 30 March 'Next' leads to April.
 */
async function pick(user: User, day: string, leaf: 'Previous' | 'Next') {
  await user.click(await screen.findByRole('button', { name: 'Bill date' }))
  await user.click(screen.getByRole('button', { name: leaf }))
  await user.click(screen.getByRole('button', { name: day }))
}

const openDetails = async (user: User) => user.click(await screen.findByText(/^\+ Bill details/))

it('makes what was sold in March a bill of March, with its number, its due day and its money', async () => {
  const { shop, send } = await contractor()
  const { user, save } = await open()
  await openDetails(user)
  await pick(user, '28-03-2027', 'Previous')
  // `getByText` throws when the warning is missing, so this line is a check too.
  screen.getByText(/^If the GST return of this month is filed/)
  await user.click(screen.getByText('Paid that day'))
  const { serverId, id } = await save()

  const { data: bill } = await send<Bill>(`GET /invoices/${serverId}`)
  expect(bill).toMatchObject({ invoiceNumber: 'INV/26-27/0001', totalPaise: 14_750_00 })
  // Due 20 days after the bill's own day and not after today: 28 March and 20 days make 17 April.
  expect([bill.invoiceDate, bill.dueDate ?? ''].map((day) => indiaDay(day))).toEqual([
    '2027-03-28',
    '2027-04-17',
  ])
  // The sale belongs in the return of March, at its value before tax.
  const { b2cs } = gstr1Of(shop, { from: '2027-03-01', to: '2027-03-31' })
  expect(b2cs).toMatchObject([{ taxablePaise: 12_500_00 }])
  const [money] = await payments.query(eq('invoice_id', id)).fetch()
  const { data: paid } = await send<Payment>(`GET /payments/${money?.serverId}`)
  expect([indiaDay(paid.receivedAt), paid.status]).toEqual(['2027-03-28', 'MATCHED'])
})

it('counts no money on account for a bill of then that came later, or that an older bill has used', async () => {
  const { make, shop } = await contractor()
  // The shop was just set up, so the first contact and the first product are the ones made above.
  const [contactId, productId] = [contacts(shop), products(shop)].map((all) => all.list()[0]?.id)
  const lines = [{ productId, quantity: '1' }]
  const before = await make('/invoices', { contactId, invoiceDate: '2027-03-10T06:00:00Z', lines })
  await make(`/invoices/${before.id}/issue`, {})
  const onAccount = { source: 'UPI', contactId }
  // Pays for exactly the bill of 10 March, so nothing of it is left for the new one.
  await make('/payments', { ...onAccount, amountPaise: 14_750_00, receivedOn: '2027-03-20' })
  // Came after 28 March, so it was not yet there on the bill's day. Counted in, it would bring the
  // cash down to ₹14,450.
  await make('/payments', { ...onAccount, amountPaise: 300_00, receivedOn: '2027-04-15' })
  await syncNow()
  const { user, save } = await open()
  await openDetails(user)
  await pick(user, '28-03-2027', 'Previous')
  await user.click(screen.getByText('Paid that day'))
  const { id } = await save()
  const [money] = await payments.query(eq('invoice_id', id)).fetch()
  expect(money?.amountPaise).toBe(14_750_00)
})

it('moves a bill that a closed year refuses to another day, with its money', async () => {
  const { shop, send } = await contractor()
  // Closed on the server before the phone makes its bill: saving goes through on the phone, and
  // the refusal comes with the push.
  closeYear(shop, '2026-27')
  const { user, save } = await open()
  await openDetails(user)
  await pick(user, '30-03-2027', 'Previous')
  await user.click(screen.getByText('Paid that day'))
  const refused = await save()
  expect(refused.syncError).toMatch(/^2027-03-30 is in 2026-27, and that year is closed/)

  const again = await open(refused.id)
  // The panel with the day is open by itself.
  await pick(again.user, '10-04-2027', 'Next')
  const { serverId, id } = await again.save()
  const { data: bill } = await send<Bill>(`GET /invoices/${serverId}`)
  // The number is the first of the new year, and nothing is left to pay, so the money reached the
  // server with the bill.
  expect([bill.invoiceNumber, bill.balanceDuePaise]).toEqual(['INV/27-28/0001', 0])
  expect(indiaDay(bill.dueDate ?? '')).toBe('2027-04-30')
  const [money] = await payments.query(eq('invoice_id', id)).fetch()
  expect(indiaDay(money?.receivedAt)).toBe('2027-04-10')
  // Moving the day changed the refused bill and did not add another beside it.
  expect(await invoices.query().count()).toBe(1)
})

it('lets only those who may refund say that a bill, and its cash, is of another day', async () => {
  await contractor()
  // Writing bills and payments is allowed, refunding is not among the rights held.
  await act(async () => holdTrade({ myBoxes: ['billing.write', 'payments.write'] }))
  const { user } = await open()
  await openDetails(user)
  // The details do open, so it is the date alone that is kept from this user.
  expect(screen.queryByText('Bill date')).toBeNull()
})

it('sells an ornament at the metal rate of the day on which it was sold', async () => {
  // 2 g at today's ₹12,600 make ₹25,200, and 3% GST brings that to ₹25,956.
  const tradeFields = { metal: 'GOLD', purity: '22K', netWt: '2' }
  const ring = { hsnCode: '7113', defaultGstRateBps: 300, tradeFields }
  const { send } = await contractor('jewellery', ring)
  setCurrentTrade('jewellery')
  // The first rate is for 18K, so a 22K ring finds none of its own before 20 March.
  for (const [day, purity, rupees] of [
    ['2027-03-10', '18K', 9_000],
    ['2027-03-20', '22K', 12_000],
    ['2027-04-19', '22K', 12_600],
  ] as const) {
    const rate = { metal: 'GOLD', purity, kind: 'SELL', ratePerGramPaise: rupees * 100 }
    await send('PUT /metal-rates', { day, rates: [rate] })
  }
  await refreshBoard()
  const { user, save } = await open()
  await screen.findByRole('button', { name: 'Save Invoice · ₹25,956.00' })
  await openDetails(user)
  // That day had no rate for it: today's has to do.
  await pick(user, '12-03-2027', 'Previous')
  await screen.findByRole('button', { name: 'Save Invoice · ₹25,956.00' })
  // The calendar is in March already, so the day is pressed without turning a month, which `pick`
  // would do.
  await user.click(await screen.findByRole('button', { name: 'Bill date' }))
  await user.click(screen.getByRole('button', { name: '28-03-2027' }))
  // The rate of 20 March still held on the 28th: 2 g at ₹12,000 make ₹24,000, and ₹24,720 with
  // GST.
  await screen.findByRole('button', { name: 'Save Invoice · ₹24,720.00' })
  expect(screen.queryByText(/^The metal rate has changed/)).toBeNull()
  const { serverId } = await save()
  // The server arrives at the same total that the button showed.
  expect((await send<Bill>(`GET /invoices/${serverId}`)).data.totalPaise).toBe(24_720_00)
})
