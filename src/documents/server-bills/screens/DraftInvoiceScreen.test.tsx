/*
 * Runs the draft bill screen against a shop whose server records the tests can read directly. A
 * test makes its customer, items and draft first, mounts the screen, presses buttons by their
 * labels, and then compares the callbacks and the stored bill. Reading the bill from the server
 * shows that a press was carried out and not merely drawn. The trade held and the person at the
 * till outlive a screen, so the tests that set them put them back when they finish.
 */
import { act, cleanup, fireEvent, renderHook, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { bills } from '#server/core/bills/bills'
import type { Business } from '#server/core/business/business'
import { makeDraft } from '#server/core/bills/makeDraft'
import { serials } from '#server/core/stock/pieces'
import { chooseAccess } from '#server/frame/access'
import { savePreferences } from '#server/core/settings/preferences'
import { answerQuestion, useQuestion } from '#/sell/till/staff/askManager'
import { goUnasked, setAtTheTill } from '#/sell/till/staff/atTheTill'
import { PartyDetails } from '#/masters/parties/parts/PartyDetails'
import { setSession } from '#/net/session'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { eq } from '#/store/clauses'
import { customers, database, invoices } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { holdTrade } from '#/trade/currentTrade'
import { dotted } from '#/ui/dotted'
import { DraftInvoiceScreen } from './DraftInvoiceScreen'

/**
 * Makes a shop that blocks sales over the credit limit, a customer, and a draft of two teas: 2 ×
 * 120.00 plus 5% GST is 252.00, the sum that later tests count on. `more` is spread last, so it
 * can override the customer's fields. With an empty `presses` the screen is left as it opened.
 */
async function open(hsnCode: string, presses = ['Issue bill', 'Issue'], more = {}) {
  const { make, shop, send } = await openShop()
  savePreferences(shop, { creditLimitAction: 'BLOCK' })
  const hotel = { displayName: 'Hotel Sagar', stateCode: '24', ...more }
  const { id: contactId } = await make('/contacts', hotel)
  const tea = { name: 'Tea', hsnCode, sellingPricePaise: 120_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', tea)
  const draft = makeDraft(shop, 'RECURRING', { contactId, lines: [{ productId, quantity: '2' }] })
  const [onIssued, onEditItem, none] = [
    vi.fn<(id: string) => void>(),
    vi.fn<(id: string) => void>(),
    vi.fn<() => void>(),
  ]
  const ways = { onBack: none, onIssued, onEditItem }
  const user = showScreen(<DraftInvoiceScreen serverInvoiceId={draft.id} {...ways} />)
  // The buttons are awaited one after another because pressing one brings up the next: 'Issue
  // bill' leads to the question that holds 'Issue'.
  for (const name of presses) await user.click(await screen.findByRole('button', { name }))
  return { user, shop, send, draft, productId, onBack: none, onIssued, onEditItem }
}

it('lets a cashier type where the customer of a large quotation lives, and change nothing else', async () => {
  const { make, shop, join, send } = await openShop('retail')
  // The preset gives both the role and the boxes. The boxes are set twice, on the server by
  // chooseAccess and on the phone by holdTrade, so that both sides hold the same rights for this
  // cashier.
  const { boxes, role } = ACCESS_PRESETS.find(({ id }) => id === 'cashier')!
  const ravi = join(shop, role, 'ravi')
  chooseAccess(shop, ravi.id, { boxes })
  const customer = { displayName: 'Jignesh Rana', pan: 'AAKPR4821M' }
  const { id: contactId } = await make('/contacts', customer)
  const tv = { name: 'Television', hsnCode: '8528', priceIncludesTax: true }
  const price = { sellingPricePaise: 54_900_00, defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', { ...tv, ...price })
  const lines = [{ productId, quantity: '1' }]
  const quotation = await make('/estimates', { contactId, lines })
  await send(`POST /estimates/${quotation.id}/send`, {})
  await send(`POST /estimates/${quotation.id}/accept`, {})
  // From here the phone is signed in as the cashier. The sync comes after the sign-in, so it runs
  // with the cashier's session and not with the owner's.
  await setSession(ravi.signIn('phone-1').accessToken, 'for tests')
  await syncNow()
  holdTrade({ industryType: 'retail', myBoxes: boxes })
  onTestFinished(() => holdTrade({}))
  // Sent as the cashier, so the conversion has to pass with the cashier's own rights.
  const { data } = await ravi.send<{ invoiceId: string }>(
    `POST /estimates/${quotation.id}/convert-to-invoice`,
    {},
  )
  const onIssued = vi.fn<(id: string) => void>()
  const ways = { onBack: vi.fn<() => void>(), onIssued }
  const user = showScreen(<DraftInvoiceScreen serverInvoiceId={data.invoiceId} {...ways} />)
  const issue = async () => {
    for (const name of ['Issue bill', 'Issue']) {
      await user.click(await screen.findByRole('button', { name }))
    }
  }
  // This first try is meant to fail: the customer has no address yet, and the refusal brings up
  // the form that is filled in next.
  await issue()
  await user.type(await screen.findByPlaceholderText('City'), 'Thrissur')
  const state = screen.getByRole('button', { name: 'State' })
  expect(state.textContent).toContain('Gujarat')
  await user.click(state)
  await user.click(screen.getByRole('radio', { name: '32 · Kerala' }))
  await user.click(screen.getByRole('button', { name: 'Save on this customer' }))
  // The second try waits until the request for an address is gone; pressed earlier, it could still
  // meet the old state.
  await waitFor(() => expect(screen.queryByText(/needs the customer’s address/)).toBeNull())
  await issue()
  await waitFor(() => expect(onIssued).toHaveBeenCalled())
  // The price includes 18% tax: 54,900.00 / 1.18 leaves 46,525.42, and the other 8,374.58 is tax.
  // Kerala as place of supply makes all of it IGST.
  expect(bills(shop).get(data.invoiceId)).toMatchObject({
    status: 'ISSUED',
    totalPaise: 54_900_00,
    placeOfSupplyStateCode: '32',
    igstPaise: 8_374_58,
    buyerSnapshot: { billingAddress: { city: 'Thrissur' } },
  })

  // Takes the draft screen away first, so that the labels looked up below can belong only to the
  // customer's details.
  cleanup()
  const known = (await customers.query(eq('name', 'Jignesh Rana')).fetch())[0]!
  const onSaved = vi.fn<() => void>()
  showScreen(<PartyDetails customer={known} onSaved={onSaved} />)
  // Typing adds to what a box holds. City still reading 'Thrissur' therefore shows that it took no
  // keys, while GSTIN did. The GSTIN typed contains the PAN the customer was made with,
  // AAKPR4821M.
  await user.type(screen.getByLabelText('City'), 'Nadiad')
  await user.type(screen.getByLabelText('GSTIN'), '24AAKPR4821M1Z8')
  expect(screen.getByLabelText('City')).toHaveProperty('value', 'Thrissur')
  expect(screen.queryByRole('button', { name: 'State' })).toBeNull()
  expect(screen.getByLabelText('GSTIN')).toHaveProperty('value', '24AAKPR4821M1Z8')
})

it('can be cancelled, which frees what it was made from', async () => {
  const { shop, draft, onBack } = await open('0902', ['Cancel this draft'])
  // The question that follows the press has a button of the same name, so the last one found is
  // the one that confirms.
  await userEvent.click(
    (await screen.findAllByRole('button', { name: 'Cancel this draft' })).at(-1)!,
  )
  await waitFor(() => expect(onBack).toHaveBeenCalled())
  // No number is used up: the draft is cancelled without ever having had one.
  expect(bills(shop).get(draft.id)).toMatchObject({ status: 'CANCELLED', invoiceNumber: null })
})

it('asks a manager for what a cashier takes off a draft beyond the shop’s limit', async () => {
  const cashier = { id: 'c', name: 'Pooja', posRole: 'cashier', pin: null, isActive: true } as const
  act(() => setAtTheTill(cashier))
  // Cancelling is the one action refused without asking. Both settings outlive this test, hence
  // the two resets below.
  goUnasked((action) => action !== 'void', 1000)
  onTestFinished(() => setAtTheTill(null))
  onTestFinished(() => goUnasked(() => false))
  const { user, shop, draft } = await open('0902', [])
  // Reads the waiting question straight from its hook, so the test can see and answer it without a
  // dialog on the screen.
  const { result: question } = renderHook(useQuestion)
  // Fetches the bill again at each call, so it gives what the server has stored and not what the
  // boxes show.
  const linePaise = () =>
    bills(shop)
      .get(draft.id)
      .lines.map((line) => line.taxableAmountPaise)
  // Clears before typing, since typing adds to the old text: '110' after '120' would give
  // '120110'.
  const write = async (label: string, text: string) => {
    await user.click(await screen.findByRole('button', { name: 'Change items or prices' }))
    await user.clear(screen.getByLabelText(label))
    await user.type(screen.getByLabelText(label), text)
    await user.click(screen.getByRole('button', { name: 'Save changes' }))
  }
  // 120 down to 110 is about 8% off and goes through with no question. The line is then 2 ×
  // 110.00.
  await write('Rate ₹ (list price) Tea', '110')
  await screen.findByRole('button', { name: 'Issue bill' })
  expect(linePaise()).toEqual([220_00])

  // A tenth again would be a fifth in all.
  await write('Rate ₹ (list price) Tea', '100')
  // The discount is counted from the first price, not from the last one saved: 2 × 20.00 is 40.00,
  // and 42.00 with 5% GST. Counted from 110 it would have been 21.00.
  await waitFor(() => expect(question.current?.about).toContain('Discount: ₹42'))
  // A null answer is a refusal. Nothing is saved, and the boxes stay open with what was typed,
  // which is why the next lines can go on in them.
  act(() => answerQuestion(null))
  expect(linePaise()).toEqual([220_00])
  await user.clear(screen.getByLabelText('Rate ₹ (list price) Tea'))
  await user.type(screen.getByLabelText('Rate ₹ (list price) Tea'), '110')
  // The price alone passed before; now one piece less makes the save ask again. Once a manager has
  // answered, one tea at 110.00 is stored.
  await user.clear(screen.getByLabelText('Qty (PCS) Tea'))
  await user.type(screen.getByLabelText('Qty (PCS) Tea'), '1')
  await user.click(screen.getByRole('button', { name: 'Save changes' }))
  await waitFor(() => expect(question.current).not.toBeNull())
  act(() => answerQuestion({ ...cashier, posRole: 'manager' }))
  await screen.findByRole('button', { name: 'Issue bill' })
  expect(linePaise()).toEqual([110_00])

  // Without its bill the money would be missed by nobody.
  await user.click(screen.getByRole('button', { name: 'Cancel this draft' }))
  await user.click(screen.getAllByRole('button', { name: 'Cancel this draft' }).at(-1)!)
  await waitFor(() => expect(question.current?.action).toBe('void'))
  act(() => answerQuestion(null))
  // The refused question leaves the draft as it was, although the cashier had already confirmed
  // the cancelling.
  expect(bills(shop).get(draft.id).status).toBe('DRAFT')
})

it('issues the bill and opens it on the phone', async () => {
  const { shop, draft, onIssued } = await open('0902')
  await waitFor(() => expect(onIssued).toHaveBeenCalled())
  // The inner default keeps the destructuring from throwing when there was no call. The id handed
  // over is that of the phone's own copy, which points to the server's bill by its serverId.
  const [[id] = []] = onIssued.mock.calls
  expect((await invoices.find(id!)).serverId).toBe(draft.id)
  expect(bills(shop).get(draft.id).invoiceNumber).toBe('INV/26-27/0001')
})

it.each(['pays', 'is lent more'])('over the limit a customer %s', async (how) => {
  // A limit of 0 puts any unpaid bill over it, and `open` has set the shop to block. Undefined
  // keeps the usual two presses, so the screen has already tried to issue when the test goes on.
  const { user, shop, draft } = await open('0902', undefined, { creditLimitPaise: 0 })
  await screen.findByText('This customer is over the credit limit or has overdue bills.')
  // The stop comes before anything is issued; the bill is still a draft while the user chooses a
  // way on.
  expect(bills(shop).get(draft.id).status).toBe('DRAFT')
  if (how === 'pays') {
    await user.click(screen.getByRole('radio', { name: 'UPI' }))
    await user.click(screen.getByRole('button', { name: 'Take ₹252.00 and issue it' }))
  } else {
    await user.type(await screen.findByPlaceholderText('Why? (kept on the bill)'), 'Old friend')
    await user.click(screen.getByRole('button', { name: 'Bill anyway' }))
  }
  // Paying the whole 252.00 leaves nothing due, so the limit no longer matters. Lending more needs
  // a reason, and that is stored with the bill.
  const issued = how === 'pays' ? { balanceDuePaise: 0 } : { creditOverrideReason: 'Old friend' }
  await waitFor(() =>
    expect(bills(shop).get(draft.id)).toMatchObject({ status: 'ISSUED', ...issued }),
  )
})

it('leads from a code with too few digits to its item', async () => {
  // '09' has two digits where at least four are needed. The refusal names the item, and the button
  // hands that item's id to the caller.
  const { user, shop, draft, productId, onEditItem } = await open('09')
  await screen.findByText('"Tea" needs an HSN code of at least 4 digits.')
  await user.click(screen.getByRole('button', { name: 'Edit the item' }))
  expect(onEditItem).toHaveBeenCalledWith(productId)
  expect(bills(shop).get(draft.id).status).toBe('DRAFT')
})

it('leads a food shop without its FSSAI number to where that is typed', async () => {
  const { make, shop } = await openShop()
  // Takes the number off the shop's record before the draft is issued, so that issuing tea, a
  // food, is refused for that reason.
  shop.records<Business>('business').change(shop.id, { fssaiNumber: null })
  const { id: contactId } = await make('/contacts', { displayName: 'Hotel Sagar', stateCode: '24' })
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 120_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', tea)
  const draft = makeDraft(shop, 'RECURRING', { contactId, lines: [{ productId, quantity: '2' }] })
  const [onOpenBusiness, none] = [vi.fn<() => void>(), vi.fn<() => void>()]
  const ways = { onBack: none, onIssued: none, onOpenBusiness }
  const user = showScreen(<DraftInvoiceScreen serverInvoiceId={draft.id} {...ways} />)
  // The third button is there only after the refusal, so the order of the three names matters.
  for (const name of ['Issue bill', 'Issue', 'Add the FSSAI number']) {
    await user.click(await screen.findByRole('button', { name }))
  }
  expect(onOpenBusiness).toHaveBeenCalled()
})

it('changes items and prices, and leaves each line its own rate', async () => {
  const { make, shop, phone } = await openShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Hotel Sagar', stateCode: '24' })
  const service = { name: 'Room', sacCode: '996311', defaultGstRateBps: 500 }
  // The item's own price and rate, 1 paisa and 5%, differ from those on the draft. If saving took
  // them from the item again, the sums at the end would show it.
  const { id: serviceItemId } = await make('/service-items', { ...service, sellingPricePaise: 1 })
  const text = { description: 'Laundry', hsnCode: '999712', gstRateBps: 1800, quantity: '1' }
  const draft = makeDraft(shop, 'RECURRING', {
    contactId,
    lines: [
      { serviceItemId, quantity: '1', unitPricePaise: 8_000_00, gstRateBps: 1800 },
      { ...text, unitPricePaise: 100_00 },
      { ...text, description: 'Tea', unitPricePaise: 50_00 },
    ],
    additionalCharges: [{ name: 'Taxi', amountPaise: 400_00, gstRateBps: 0, pureAgent: true }],
  })
  const onBack = vi.fn<() => void>()
  const user = showScreen(
    <DraftInvoiceScreen
      serverInvoiceId={draft.id}
      onBack={onBack}
      onIssued={vi.fn<() => void>()}
    />,
  )
  await user.click(await screen.findByRole('button', { name: 'Change items or prices' }))
  // A function because the same changes are made twice: the first set is lost when the bill is
  // loaded again.
  const write = async () => {
    const price = screen.getByLabelText('Rate ₹ (list price) Laundry')
    await user.clear(price)
    await user.type(price, '300')
    await user.click(screen.getByRole('button', { name: 'Remove Tea' }))
  }
  await write()
  // The first 'Not now' asks to leave the lines and brings up a question; the last one found
  // declines it, so the typed changes are still there to be saved.
  await user.click(screen.getByRole('button', { name: 'Not now' }))
  // What was typed does not go without a question.
  await user.click((await screen.findAllByRole('button', { name: 'Not now' })).at(-1)!)

  // Another phone changes the bill while its lines are open here. Saving then meets a newer bill
  // and offers to show that one instead of writing over it.
  await phone('phone-2')(`PATCH /invoices/${draft.id}`, { notes: 'Seat 12' })
  await user.click(await screen.findByRole('button', { name: 'Save changes' }))
  await user.click(await screen.findByRole('button', { name: 'Show it as it is now' }))
  await user.click(await screen.findByRole('button', { name: 'Change items or prices' }))
  await write()
  await user.click(screen.getByRole('button', { name: 'Save changes' }))
  await screen.findByRole('button', { name: 'Issue bill' })
  // Leaving or saving the lines returns to the bill, never to the screen before it.
  expect(onBack).not.toHaveBeenCalled()
  const bill = bills(shop).get(draft.id)
  // The other phone's note has survived the save.
  expect(bill).toMatchObject({ notes: 'Seat 12' })
  // The room keeps 18%: 8,000.00 becomes 9,440.00. Laundry at its new 300.00 becomes 354.00, the
  // taxi stays at 400.00 without tax, and the tea is gone.
  expect(bill.lines.map((line) => [line.sourceName, line.gstRateBps, line.lineTotalPaise])).toEqual(
    [
      ['Room', 1800, 9_440_00],
      ['Laundry', 1800, 354_00],
      ['Taxi', 0, 400_00],
    ],
  )
})

it('takes lorry, e-way bill and charges of goods that were ordered, by one press', async () => {
  act(() => holdTrade({ industryType: 'other' }))
  onTestFinished(() => act(() => holdTrade({})))
  const { shop, draft, send } = await open('0902', [])
  // `open` has already mounted a screen with the bill as it was. It is removed, and a second one
  // is mounted after the PATCH, so that the form starts from the lorry and the order date.
  cleanup()
  const ordered = { poDate: '2026-12-20T00:00:00.000Z', vehicleNumber: 'GJ06AZ1180' }
  await send(`PATCH /invoices/${draft.id}`, ordered)
  const ways = { onBack: vi.fn<() => void>(), onIssued: vi.fn<(id: string) => void>() }
  const user = showScreen(<DraftInvoiceScreen serverInvoiceId={draft.id} {...ways} />)
  await user.click(await screen.findByRole('button', { name: 'Change items or prices' }))
  await user.click(await screen.findByText(/^\+ Transport/))
  const [lorry, eway] = ['Vehicle number', 'E-way bill number (12 digits)']
  await user.clear(screen.getByLabelText(lorry))
  // Two digits are refused on saving and stay in the box. The ten typed afterwards are added to
  // them, which makes the twelve of 991234567890.
  await user.type(screen.getByLabelText(eway), '99')
  await user.click(screen.getByRole('button', { name: 'Save changes' }))
  expect(screen.getAllByText('E-way bill number is exactly 12 digits.')).not.toHaveLength(0)
  await user.type(screen.getByLabelText(eway), '1234567890')
  await user.click(screen.getByRole('button', { name: '+ Delivery' }))
  await user.type(screen.getByLabelText('Amount for Delivery'), '800')
  await user.click(screen.getByRole('button', { name: 'Save changes' }))
  await screen.findByRole('button', { name: 'Issue bill' })
  // The emptied lorry is stored as null. The order date was not touched and keeps its full
  // midnight form, although the form itself works with the day alone.
  const head = { ...ordered, vehicleNumber: null, ewayBillNumber: '991234567890' }
  // It takes the rate of the goods: 252 of them, and 840.
  expect(bills(shop).get(draft.id)).toMatchObject({ ...head, totalPaise: 1_092_00 })

  await user.click(screen.getByRole('button', { name: 'Change items or prices' }))
  const amount = screen.getByLabelText('Amount for Delivery')
  expect(amount).toHaveProperty('value', '800')
  // Pressed before the last key is drawn, it takes that, too.
  act(() => {
    // Both events fall into one act, so the press comes before the new amount is drawn. Saving
    // must read the latest text: 80.00 with 5% is 84.00, and 252.00 more makes 336.00.
    fireEvent.change(amount, { target: { value: '80' } })
    fireEvent.click(screen.getByRole('button', { name: 'Save changes' }))
  })
  await screen.findByRole('button', { name: 'Issue bill' })
  expect(bills(shop).get(draft.id)).toMatchObject({ ...head, totalPaise: 336_00 })
})

it.each([
  ['workshop', 'Serial / IMEI: 0 of 1 — tap to choose', null],
  ['vehicles', 'Chassis no.: 0 of 1 — tap to choose', { vChassisNo: 'EX101', vEngineNo: 'N101' }],
])('issues no numbered piece without its number: %s', async (section, choose, tradeFields) => {
  // The section decides how a piece is named on the button, and whether its chassis and engine
  // numbers are also stored as trade fields.
  holdTrade({ industryType: 'automobile', sections: [section] })
  onTestFinished(() => holdTrade({}))
  // Another shop's phone.
  await database.reset()
  // Goes with the reset above: cached queries could otherwise still answer with rows that are
  // gone.
  clearQueryCache()
  const { make, shop } = await openShop('automobile')
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const battery = { name: 'Battery', hsnCode: '8507', sellingPricePaise: 4_000_00 }
  const numbered = { ...battery, defaultGstRateBps: 1800, tracksSerials: true }
  const { id: productId } = await make('/products', numbered)
  const pieces = { productId, quantity: '2', serials: ['EX100', 'EX101'] }
  await make('/inventory/stock-entries', { direction: 'IN', lines: [pieces] })
  // Gives each piece an engine number made from its serial, so EX101 gets N101. The sync follows,
  // so that it runs with these numbers already in place.
  for (const { id, serialNo } of serials(shop).list()) {
    serials(shop).change(id, { engineNo: serialNo.replace('EX', 'N') })
  }
  await syncNow()
  const draft = makeDraft(shop, 'JOB_ORDER', { contactId, lines: [{ productId, quantity: '1' }] })
  const onIssued = vi.fn<(id: string) => void>()
  const ways = { onBack: vi.fn<() => void>(), onIssued }
  const user = showScreen(<DraftInvoiceScreen serverInvoiceId={draft.id} {...ways} />)
  // Takes the last match, since a dialog may repeat the label of a button that lies under it.
  const press = async (name: string) =>
    user.click((await screen.findAllByRole('button', { name })).at(-1)!)
  // Without a chosen number the bill stops at once; the 'Issue' question is not reached.
  await press('Issue bill')
  await screen.findByText('Choose the serial numbers for "Battery" — one for each piece.')
  await press('Change items or prices')
  await press(choose)
  // The first one was tapped by mistake, and nothing of it stays.
  for (const at of ['100', '101']) await press(dotted([`EX${at}`, `N${at}`]))
  // The order counts: one piece is needed and two were tapped, so EX100 comes off before 'Done'.
  // After saving, the bill is issued in the usual two presses.
  for (const name of ['Remove EX100', 'Done', 'Save changes', 'Issue bill', 'Issue']) {
    await press(name)
  }
  await waitFor(() => expect(onIssued).toHaveBeenCalled())
  expect(bills(shop).get(draft.id).lines).toMatchObject([{ serialNumbers: ['EX101'], tradeFields }])
})
