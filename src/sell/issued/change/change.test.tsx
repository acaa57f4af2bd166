/*
 * Drives the forms that correct an issued bill or a payment as a user would, against a test shop
 * that answers their requests. The bill tests first make and issue an invoice through the API,
 * then type into the form and save. What counts is read back from the server once onDone or
 * onClose was called, or from the alert when a save is refused. Alert and sync are mocked for the
 * whole file, and the confirmer is set anew for each test.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { setConfirmer } from '#/net/confirm'
import { customers, database } from '#/store/database'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { addCustomer } from '#/store/writes/parties'
import { holdTrade } from '#/trade/currentTrade'
import { CorrectPayment } from './CorrectPayment'
import { EditIssuedInvoice } from './EditIssuedInvoice'
import type { ServerInvoice } from './rules/issuedBill'

type Button = { text: string; onPress?: () => void }
/**
 * Imports run before the constants of a module, so a plain const would not be set yet when the
 * mocked module is first loaded. Hoisting creates the mock ahead of them.
 */
const alert = vi.hoisted(() =>
  vi.fn<(title: string, message?: string, buttons?: Button[]) => void>(),
)
vi.mock('#/platform/alert', () => ({ alert }))
// Without an implementation both give undefined. The test about the address supplies one for the
// single push that it needs.
vi.mock('#/store/sync/syncNow', () => ({
  syncNow: vi.fn<() => Promise<void>>(),
  pushNowAndWait: vi.fn<() => Promise<boolean>>(),
}))

let stop = () => {}
// The mock is shared, so calls left from an earlier test would satisfy the next one's
// expectations. The confirmer answers with a reason at once, with nobody there to type it.
beforeEach(() => {
  alert.mockClear()
  stop = setConfirmer(async () => ({ reason: 'Typed wrongly' }))
})
afterEach(() => stop())

type Bill = ServerInvoice & { totalPaise: number; balanceDuePaise: number }

/** 4 strips of one batch with 10 % off and 5 of another, at ₹100 with 5 % GST. */
async function soldTwoBatches() {
  const shop = await openShop('pharmacy')
  const { make, send } = shop
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const tax = { defaultGstRateBps: 500, sellingPricePaise: 100_00 }
  const productId = (await make('/products', { name: 'Crocin', hsnCode: '3004', ...tax })).id
  // Both batches open with 10 strips. Selling 4 and 5 of them leaves 6 and 5.
  for (const batchNo of ['A', 'B']) {
    const opening = { type: 'OPENING', quantityDelta: '10', batchNo, expDate: '2028-01-01' }
    await make('/stock-movements', { productId, ...opening })
  }
  const batches = async () =>
    (
      await send<{ items: { batchId: string; batchNo: string; quantityInStock: string }[] }>(
        `GET /inventory/batches?productId=${productId}`,
      )
    ).data.items
  // Relies on the list giving batch A before B, as the stock expectations below do too.
  const [a, b] = await batches()
  const { id } = await make('/invoices', {
    contactId,
    invoiceDate: '2026-12-22T06:00:00.000Z',
    lines: [
      { productId, quantity: '4', batchId: a?.batchId, discountBps: 1000 },
      { productId, quantity: '5', batchId: b?.batchId },
    ],
  })
  await make(`/invoices/${id}/issue`, {})
  // A function, like inStock, so that each call reads the server afresh and a test can compare
  // before with after.
  const bill = async () => (await send<Bill>(`GET /invoices/${id}`)).data
  const inStock = async () =>
    (await batches()).map(({ batchNo, quantityInStock }) => `${batchNo} ${quantityInStock}`)
  return { ...shop, id, contactId, bill, inStock }
}

it('takes one of two batches off a finished bill, and leaves the other what it is', async () => {
  const { id, bill, inStock, goOffline, goOnline } = await soldTwoBatches()
  const before = await bill()
  // 4 × ₹100 less 10 % is ₹360, and 5 × ₹100 is ₹500. Together ₹860, with 5 % GST ₹903.
  expect(before.totalPaise).toBe(903_00)
  expect(await inStock()).toEqual(['A 6', 'B 5'])

  const onDone = vi.fn<() => void>()
  const user = showScreen(
    <EditIssuedInvoice serverInvoiceId={id} onBack={vi.fn<() => void>()} onDone={onDone} />,
  )
  // Both lines carry the same product name, so the buttons can be told apart by position alone.
  // The first belongs to batch A, the one with the discount.
  await user.click((await screen.findAllByRole('button', { name: 'Remove Crocin' }))[0]!)
  await user.type(screen.getByPlaceholderText('Note (optional)'), 'One batch came back')

  // A lost connection takes nothing away that was typed.
  await goOffline()
  await screen.findByText(/^Editing an issued bill needs the internet/)
  // queryByText gives null for a missing button, where getByText would throw.
  expect(screen.queryByText('Save changes')).toBeNull()
  await goOnline()
  await user.click(await screen.findByText('Save changes'))
  await waitFor(() => expect(onDone).toHaveBeenCalledOnce())

  // What is left is 5 × ₹100 with 5 % GST, ₹525. The line must keep its own id and still have no
  // discount: were lines matched by position, it would inherit the id and the 10 % of the one
  // removed above it.
  const after = await bill()
  expect(after).toMatchObject({
    invoiceNumber: before.invoiceNumber,
    totalPaise: 525_00,
    notes: 'One batch came back',
    lines: [{ id: before.lines[1]?.id, batchNo: 'B', quantity: '5', discountBps: null }],
  })
  // The 4 strips of batch A are back on the shelf, 6 + 4 = 10, while B has not moved.
  expect(await inStock()).toEqual(['A 10', 'B 5'])
})

it('says why a bill was not changed, and stays open with what was typed', async () => {
  const { id, make, contactId, bill } = await soldTwoBatches()
  // ₹600 lies between the ₹903 of the whole bill and the ₹525 it would come to without batch A, so
  // taking A off must be refused.
  const money = { source: 'CASH', amountPaise: 600_00, contactId }
  const { id: paymentId } = await make('/payments', money)
  await make(`/payments/${paymentId}/allocate`, {
    allocations: [{ invoiceId: id, amountPaise: 600_00 }],
  })
  const onDone = vi.fn<() => void>()
  const user = showScreen(
    <EditIssuedInvoice serverInvoiceId={id} onBack={vi.fn<() => void>()} onDone={onDone} />,
  )
  // Looked up anew at each use, since the buttons change with the lines. After the first removal,
  // the first button is that of batch B.
  const remove = () => screen.findAllByRole('button', { name: 'Remove Crocin' })
  await user.click((await remove())[0]!)
  await user.click(screen.getByText('Save changes'))
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith(
      'Could not save it',
      'The bill would come to less than was already paid on it. Press "Return (credit note)" instead: the goods and the money go back with it.',
    ),
  )
  // The customer is waiting, and a cashier's menu has no way back.
  act(() => holdTrade({ industryType: 'pharmacy', myBoxes: ['billing.write'] }))
  // Runs even when an expectation fails, so the cashier's rights do not leak into the tests that
  // follow.
  onTestFinished(() => act(() => holdTrade({})))
  await user.click(screen.getByText('Save changes'))
  // The alert of the first try is still among the calls, so the last one is compared. The same
  // refusal now names someone to ask, as this user may not make the credit note.
  await waitFor(() =>
    expect(alert).toHaveBeenLastCalledWith(
      'Could not save it',
      'The bill would come to less than was already paid on it. Ask the owner or a manager: they can take the goods back.',
    ),
  )
  // Takes off the one line that is left. The alert is expected without waitFor, because an empty
  // bill is stopped before there is an answer to wait for.
  await user.click((await remove())[0]!)
  await user.click(screen.getByText('Save changes'))
  expect(alert).toHaveBeenLastCalledWith('Check the items', 'Add at least one item.')
  expect(onDone).not.toHaveBeenCalled()
  // None of the three tries has changed the bill on the server.
  expect((await bill()).totalPaise).toBe(903_00)
})

it('asks for the address once the bill has grown to fifty thousand rupees, and saves it then', async () => {
  const { make, send } = await openShop('retail')
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  // With 18 % GST, two phones come to ₹49,560, just below the limit, and three to ₹74,340. The one
  // step in quantity is what brings up the question.
  const phone = { hsnCode: '8517', defaultGstRateBps: 1800, sellingPricePaise: 21_000_00 }
  const { id: productId } = await make('/products', { name: 'Phone', ...phone })
  const invoiceDate = new Date().toISOString()
  const lines = [{ productId, quantity: '2' }]
  const { id } = await make('/invoices', { contactId, invoiceDate, lines })
  await make(`/invoices/${id}/issue`, {})
  // The address is saved on the device's own customer, so one is needed here as well. Its
  // server_id ties it to the contact on the bill.
  const kiran = await addCustomer({ name: 'Kiran', stateCode: '24' })
  await database.write(() => kiran.update({ server_id: contactId }))
  // Takes the place of the sync for one call: it reads the address that the form has just stored
  // on the device and sends it to the contact. True tells the form that the server has it.
  vi.mocked(pushNowAndWait).mockImplementationOnce(async () => {
    const { billingAddress } = await customers.find(kiran.id)
    return (await send(`PATCH /contacts/${contactId}`, { billingAddress })).status === 200
  })

  const onDone = vi.fn<() => void>()
  const user = showScreen(
    <EditIssuedInvoice serverInvoiceId={id} onBack={vi.fn<() => void>()} onDone={onDone} />,
  )
  const quantity = await screen.findByDisplayValue('2')
  await user.clear(quantity)
  await user.type(quantity, '3')
  await user.click(screen.getByText('Save changes'))
  // The first save does not finish but brings up the address fields. The quantity typed before
  // stays in the form for the second save.
  await user.type(await screen.findByPlaceholderText('City'), 'Anand')
  await user.click(screen.getByText('Save on this customer'))
  await waitFor(() => expect(screen.queryByText(/needs the customer’s address/)).toBeNull())
  await user.click(screen.getByText('Save changes'))
  await waitFor(() => expect(onDone).toHaveBeenCalledOnce())
  expect((await send<Bill>(`GET /invoices/${id}`)).data.totalPaise).toBe(74_340_00)
  // The missing address was asked for within the form, not reported as a failure.
  expect(alert).not.toHaveBeenCalled()
})

it('does not undo what another device changed meanwhile', async () => {
  const { id, bill, send } = await soldTwoBatches()
  const onDone = vi.fn<() => void>()
  const user = showScreen(
    <EditIssuedInvoice serverInvoiceId={id} onBack={vi.fn<() => void>()} onDone={onDone} />,
  )
  const note = await screen.findByPlaceholderText('Note (optional)')
  // Read before the tablet's change, so it is the line of batch B with the id that it has on the
  // bill.
  const second = (await bill()).lines[1]
  const fromTablet = { 'X-Device-Id': 'tablet', 'X-Edit-Reason': 'x' }
  // Leaves batch A off while the open form still shows both lines. From here on the form rests on
  // an outdated bill, and saving it would bring A back.
  await send(`PATCH /invoices/${id}`, { lines: [second] }, fromTablet)

  await user.type(note, 'Deliver on Monday')
  await user.click(screen.getByText('Save changes'))
  await waitFor(() => expect(alert).toHaveBeenCalled())
  // The save was refused as a whole: the note did not reach the server, and what was typed is
  // still in its box.
  expect((await bill()).notes).toBeFalsy()
  expect(note).toHaveProperty('value', 'Deliver on Monday')

  // The mock draws no buttons, so the last one is pressed by calling its handler. One Crocin left
  // shows that the form has taken over the tablet's bill.
  alert.mock.lastCall?.[2]?.at(-1)?.onPress?.()
  await waitFor(() => expect(screen.getAllByText('Crocin')).toHaveLength(1))
  // Typed without clearing the box first. That the saved note is these words alone shows that the
  // reload has emptied it.
  await user.type(note, 'On Monday')
  await user.click(screen.getByText('Save changes'))
  await waitFor(() => expect(onDone).toHaveBeenCalledOnce())
  expect(await bill()).toMatchObject({ totalPaise: 525_00, notes: 'On Monday' })
})

it('goes on where it was left before the answer came', async () => {
  const { id, bill } = await soldTwoBatches()
  const open = () =>
    showScreen(
      <EditIssuedInvoice
        serverInvoiceId={id}
        onBack={vi.fn<() => void>()}
        onDone={vi.fn<() => void>()}
      />,
    )
  const note = () => screen.findByPlaceholderText('Note (optional)')
  // Kept so that requests other than PATCH still get through, and so that the network can be
  // restored below.
  const toServer = fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // A TypeError is what fetch rejects with when the network fails. The form cannot tell from it
    // whether the bill was saved.
    if (init?.method === 'PATCH') throw new TypeError('Failed to fetch')
    return toServer(url, init)
  })
  const user = open()
  await user.type(await note(), 'Ring twice')
  await user.click(screen.getByText('Save changes'))
  await waitFor(() => expect(alert).toHaveBeenCalled())
  // Unmounts the form and its state with it, so the note found in the next one must have been kept
  // outside the component.
  cleanup()

  vi.stubGlobal('fetch', toServer)
  const later = open()
  expect(await note()).toHaveProperty('value', 'Ring twice')
  await later.click(screen.getByText('Save changes'))
  await waitFor(async () => expect((await bill()).notes).toBe('Ring twice'))
  cleanup()
  // Opened a third time, after the save got its answer: the note must show now as well.
  open()
  expect(await note()).toHaveProperty('value', 'Ring twice')
})

// The last entry of each row is what may differ afterwards. It is laid over the bill as it was, so
// a change to the other number fails the test. It replaces tradeFields as a whole, which is why
// kmReading is repeated there.
it.each([
  ['other', 'Vehicle number', { vehicleNumber: 'GJ03BV7701' }],
  ['automobile', 'Vehicle no.', { tradeFields: { vehicleRegNo: 'GJ03BV7701', kmReading: 41_200 } }],
] as const)('puts the number of a vehicle right: %s', async (trade, label, right) => {
  // Set before the form is drawn, since the trade held decides which of the two boxes it shows.
  act(() => holdTrade({ industryType: trade }))
  onTestFinished(() => act(() => holdTrade({})))
  const { make, send } = await openShop(trade)
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const oil = { name: 'Oil', hsnCode: '2710', defaultGstRateBps: 1800, sellingPricePaise: 400_00 }
  const { id: productId } = await make('/products', oil)
  // The same wrong number stands in both places, so the test can tell which of them was put right.
  const { id } = await make('/invoices', {
    contactId,
    lines: [{ productId, quantity: '1' }],
    vehicleNumber: 'GJ03BV7710',
    tradeFields: { vehicleRegNo: 'GJ03BV7710', kmReading: 41_200 },
  })
  await make(`/invoices/${id}/issue`, {})
  const before = (await send<Bill>(`GET /invoices/${id}`)).data
  const onDone = vi.fn<() => void>()
  const user = showScreen(
    <EditIssuedInvoice serverInvoiceId={id} onBack={vi.fn<() => void>()} onDone={onDone} />,
  )
  const box = await screen.findByLabelText(label)
  await user.clear(box)
  await user.type(box, 'GJ03BV7701')
  await user.click(screen.getByText('Save changes'))
  await waitFor(() => expect(onDone).toHaveBeenCalledOnce())
  const { vehicleNumber, tradeFields } = (await send<Bill>(`GET /invoices/${id}`)).data
  const { vehicleNumber: lorry, tradeFields: fields } = before
  expect({ vehicleNumber, tradeFields }).toEqual({
    vehicleNumber: lorry,
    tradeFields: fields,
    ...right,
  })
})

it('corrects a payment on its day in India, and sends only what is different', async () => {
  const { make, send } = await openShop()
  // One o'clock at night in India is still the day before in London.
  const receivedAt = '2026-12-21T19:30:00.000Z'
  const { id } = await make('/payments', { source: 'CASH', amountPaise: 700_00, receivedAt })
  // Collects the body of each PATCH before passing it on, to show what was sent and that refused
  // input sent nothing.
  const sent: unknown[] = []
  const toServer = fetch
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) => {
    if (init?.method === 'PATCH') sent.push(JSON.parse(init.body as string))
    return toServer(url, init)
  })
  const onClose = vi.fn<() => void>()
  const user = showScreen(<CorrectPayment serverPaymentId={id} onClose={onClose} />)
  const day = await screen.findByLabelText('Date')
  // 19:30 in UTC is 01:00 on the next day in India, 5 hours 30 minutes ahead, so the box must show
  // the 22nd.
  expect(day).toHaveProperty('value', '2026-12-22')
  const amount = screen.getByPlaceholderText('Amount (₹)')

  // Replaces the text of one box and presses Save at once, so each call is one try.
  const type = async (box: HTMLElement, text: string) => {
    await user.clear(box)
    await user.type(box, text)
    await user.click(screen.getByText('Save'))
  }
  await type(amount, '0')
  expect(alert).toHaveBeenLastCalledWith('Type the amount in rupees.')
  // Changed without saving, so that the next try has a good amount and can fail on its date alone.
  await user.clear(amount)
  await user.type(amount, '1,500')
  // February has no 30th: the date has the right form but is no real day.
  await type(day, '2026-02-30')
  expect(alert).toHaveBeenLastCalledWith('Check the date', expect.any(String))
  expect(sent).toEqual([])

  await type(day, '2026-12-21')
  await waitFor(() => expect(onClose).toHaveBeenCalled())
  // The comma in 1,500 is accepted. The new day goes out as midnight in UTC, and source is left
  // out because it was not touched; the read below shows that it stayed CASH.
  expect(sent[0]).toEqual({ amountPaise: 1500_00, receivedAt: '2026-12-21T00:00:00.000Z' })
  const { data } = await send(`GET /payments/${id}`)
  expect(data).toMatchObject({ amountPaise: 1500_00, source: 'CASH', status: 'UNMATCHED' })
})

it('takes old goods off a finished bill whose customer keeps them after all', async () => {
  const { make, send } = await openShop('retail')
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran' })
  const lamp = { name: 'Lamp', hsnCode: '9405', defaultGstRateBps: 0, sellingPricePaise: 1000_00 }
  const { id: productId } = await make('/products', lamp)
  const { id } = await make('/invoices', {
    contactId,
    lines: [{ productId, quantity: '1' }],
    tradeFields: { oldModel: 'Redmi 9', oldItemRs: '300' },
  })
  await make(`/invoices/${id}/issue`, {})
  const asked = async () =>
    (await send<{ askedPaise: number }>(`GET /contacts/${contactId}/ledger`)).data.askedPaise
  // The lamp is ₹1,000 without tax, and the old phone pays ₹300 of it, so ₹700 is asked. Once it
  // is taken off, the full ₹1,000 is.
  expect(await asked()).toBe(700_00)
  const onDone = vi.fn<() => void>()
  const user = showScreen(
    <EditIssuedInvoice serverInvoiceId={id} onBack={vi.fn<() => void>()} onDone={onDone} />,
  )
  await user.click(await screen.findByText('Take old goods off the bill'))
  await user.click(screen.getByText('Save changes'))
  await waitFor(() => expect(onDone).toHaveBeenCalledOnce())
  expect(await asked()).toBe(1000_00)
  // The old item's two keys were all the trade fields there were, so the bill ends with null and
  // not with an empty object.
  expect((await send<Bill>(`GET /invoices/${id}`)).data.tradeFields).toBeNull()
})
