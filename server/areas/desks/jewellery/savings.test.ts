/*
 * Runs the savings schemes, girvi loans and repairs of a jewellery shop through its HTTP answers,
 * and checks the books behind them. Each test opens a fresh shop with openShop and works with the
 * helpers it returns. Most steps go in as requests, while balances, figures and cash reports are
 * read straight from the shop's records. Amounts typed into requests are rupees as text; fields
 * ending in Paise are whole paise, so 4_000_00 is ₹4,000.
 */
import { expect, test } from 'vitest'
import type { Expense } from '#/documents/purchases/expenses/client'
import type { GirviLoan, GirviLoans, GoldScheme } from '#/desks/jewellery/savings/client'
import type { Business } from '#server/core/business/business'
import type { RepairTicket } from '#/desks/jewellery/repairs/client'
import { type Bill, bills } from '#server/core/bills/bills'
import type { Saved } from '#server/frame/records'
import { balancesAt } from '#server/core/books/books'
import { ALL_DAYS } from '#server/core/books/voucher'
import { figuresOf } from '#server/core/figures/figures'
import { owedInAllBy, paidAheadBy } from '#server/core/figures/owedInAll'
import { cashFlow } from '#server/core/figures/statements'
import { repairs } from '#server/core/jewellery/repairs'
import { cashByMode } from '#server/core/reports/insights/cashByMode'
import { setRegistered } from '#server/core/business/registrations'
import { testShop } from '#server/demo/testShop'
import type { Client } from '#server/frame/testServer'
import type { Gstr3b } from '#/tax/returns/client'

/**
 * 06:00 UTC is 11:30 in India, so the day is 24 December by either clock.
 */
const START = '2026-12-24T06:00:00Z'
/**
 * Balances are read as of a day well after everything the tests enter, even when the clock is
 * moved on by weeks.
 */
const LATER = '2028-03-31'
const DAY_MS = 86_400_000

/**
 * Sets up two customers and one product at ₹1,36,390 with no GST, so that the total of a bill is
 * simply that price. The helpers close over this shop and its first customer, Meena Shah, so
 * scheme and credit calls are hers unless told otherwise.
 */
async function openShop() {
  const server = testShop('jewellery', START)
  const { make, send, shop } = server
  const { id: contactId } = await make('/contacts', { displayName: 'Meena Shah', stateCode: '24' })
  const { id: otherId } = await make('/contacts', { displayName: 'Ravi', stateCode: '24' })
  const { id: productId } = await make('/products', {
    name: 'Chain',
    hsnCode: '7113',
    unit: 'PCS',
    defaultGstRateBps: 0,
    sellingPricePaise: 1_36_390_00,
  })
  // Makes a draft and issues it at once; what comes back is the issued bill, with its number.
  const bill = async (of = contactId, tradeFields?: object) => {
    const lines = [{ productId, quantity: '1' }]
    const told = { contactId: of, invoiceDate: START, lines, ...(tradeFields && { tradeFields }) }
    const { id } = await make('/invoices', told)
    return (await send<Saved<Bill>>(`POST /invoices/${id}/issue`, {})).data
  }
  // Signed paise: money held is positive, and what the shop owes or has earned is negative. An
  // account with no entries counts as 0.
  const balance = (account: string) =>
    balancesAt(shop, LATER).find((one) => one.account === account)?.paise ?? 0
  // Every entry has two equal sides, so the sum over all accounts has to be 0 after any step.
  const balanced = () => balancesAt(shop, LATER).reduce((sum, { paise }) => sum + paise, 0)
  const credit = async () =>
    (await send<{ balancePaise: number }>(`GET /store-credit/customers/${contactId}`)).data
      .balancePaise
  // By default 11 months of ₹4,000, which is ₹44,000, with a bonus of ₹4,000 on top: ₹48,000 when
  // fully paid.
  const start = async (more: object = {}) =>
    send<GoldScheme>('POST /jewellery/schemes', {
      contactId,
      monthlyRs: '4,000',
      months: 11,
      bonusRs: '4000',
      ...more,
    })
  // A refusal comes back in error and details instead of being thrown, so the same helper serves
  // the steps that must fail.
  const press = (id: string, deed: string, body: object = {}) =>
    send<GoldScheme>(`POST /jewellery/schemes/${id}/${deed}`, body)
  const pay = (id: string, amountRs = '4000', mode = 'UPI') =>
    press(id, 'instalments', { amountRs, mode })
  return { ...server, contactId, otherId, bill, balance, balanced, credit, start, press, pay }
}

test('a scheme pays its member’s bill with its bonus, and what was held is theirs again with that bill', async () => {
  const { bill, balance, balanced, credit, otherId, pay, press, send, shop, start } =
    await openShop()
  const { id } = (await start()).data
  for (let month = 0; month < 11; month++) await pay(id)
  // Eleven instalments have filled the scheme, so even one rupee more is refused.
  expect((await pay(id, '1')).error).toMatch(/^Only ₹0.00 is left to pay/)
  // The cash is in, and the same sum is owed to the member as a deposit.
  expect([balance('deposits'), balance('money')]).toEqual([-44_000_00, 44_000_00])

  const ring = await bill()
  const his = await bill(otherId)
  // Money still held in a running scheme cannot be spent on a bill as store credit.
  expect((await send('POST /store-credit/apply', { invoiceId: ring.id })).error).toBeDefined()
  // The bill must belong to the scheme's own member; Ravi's is refused, and the scheme stays open
  // for the next step.
  expect((await press(id, 'redeem', { invoiceNumber: his.invoiceNumber })).error).toMatch(
    /is not a bill of Meena Shah/,
  )
  // ₹44,000 paid and ₹4,000 bonus.
  const redeemed = (await press(id, 'redeem', { invoiceNumber: ring.invoiceNumber })).data
  expect(redeemed).toMatchObject({ status: 'REDEEMED', redeemedPaise: 48_000_00 })
  expect((await press(id, 'redeem')).details?.code).toBe('SCHEME_REDEEMED')
  const left = async () => (await send<Bill>(`GET /invoices/${ring.id}`)).data.balanceDuePaise
  // ₹1,36,390 less ₹48,000.
  expect(await left()).toBe(88_390_00)
  // Nothing is owed as a deposit any longer, and the only cost to the shop is the bonus.
  expect([balance('deposits'), balance('expenses'), balanced()]).toEqual([0, 4_000_00, 0])
  // What she paid stays received: nobody gave it back.
  const refunded = await send<{ items: object[] }>('GET /payments?status=REFUNDED')
  expect(refunded.data.items).toEqual([])
  // The shop has given the bonus, and collected none.
  expect(figuresOf(shop, ALL_DAYS)).toMatchObject({
    collectedPaise: 44_000_00,
    paidOutPaise: 0,
    expensesPaise: 4_000_00,
  })
  expect(cashByMode(shop, ALL_DAYS).totals).toMatchObject({ inPaise: 44_000_00, outPaise: 0 })

  await send(`POST /invoices/${ring.id}/cancel`, { reason: 'Another ring' })
  // With the bill gone, all ₹48,000 becomes her store credit, bonus included.
  expect([await credit(), balanced()]).toEqual([48_000_00, 0])
})

test('it leaves to old gold what that pays of the bill, and the rest stays the member’s', async () => {
  const { bill, contactId, credit, make, pay, press, send, start } = await openShop()
  const { id } = (await start()).data
  for (let month = 0; month < 11; month++) await pay(id)
  const gold = { oldMetal: 'GOLD', oldPurity: '22K', oldWt: '8.640', oldValuePaise: 99_379_53 }
  const ring = await bill(contactId, gold)
  const now = async () =>
    (await send<Bill & { notAskedPaise: number }>(`GET /invoices/${ring.id}`)).data
  // Old gold does not lower the balance due by itself. Its value is shown apart, as the part that
  // is not asked for in money.
  expect(await now()).toMatchObject({ balanceDuePaise: 1_36_390_00, notAskedPaise: 99_379_53 })

  await press(id, 'redeem', { invoiceNumber: ring.invoiceNumber })
  // The scheme pays only what the gold leaves over: ₹1,36,390.00 less ₹99,379.53 is ₹37,010.47. Of
  // its ₹48,000.00, that leaves ₹10,989.53 as credit.
  expect([(await now()).balanceDuePaise, await credit()]).toEqual([99_379_53, 10_989_53])
  // The gold is then entered as a payment and allocated to the bill, which settles exactly what
  // the scheme had left standing.
  const exchange = { source: 'OTHER', reference: 'Exchange', contactId, amountPaise: 99_379_53 }
  const { id: paidId } = await make('/payments', exchange)
  const allocations = [{ invoiceId: ring.id, amountPaise: 99_379_53 }]
  await make(`/payments/${paidId}/allocate`, { allocations })
  expect(await now()).toMatchObject({ balanceDuePaise: 0, notAskedPaise: 0 })
})

test('redeemed early it gives no bonus, and cancelled it hands back what was paid, the way it came', async () => {
  const { balance, balanced, credit, pay, press, send, start } = await openShop()
  const { id } = (await start()).data
  let last: GoldScheme | undefined
  for (let month = 0; month < 11; month++) last = (await pay(id)).data
  // Instalments are listed oldest first, so the last one is the eleventh, the one that filled the
  // scheme.
  const struck = last?.instalments.at(-1)?.id
  const after = (await press(id, `instalments/${struck}/void`, { reason: 'Not paid' })).data
  // Striking it out takes ₹44,000 back to ₹40,000, and the scheme no longer counts as matured.
  expect(after).toMatchObject({ matured: false, figures: { paidPaise: 40_000_00 } })
  // An unfilled scheme has to be redeemed early on purpose, and then it pays what was paid in and
  // no bonus.
  expect((await press(id, 'redeem')).details?.code).toBe('SCHEME_NOT_PAID')
  expect((await press(id, 'redeem', { early: true })).data.redeemedPaise).toBe(40_000_00)
  expect(await credit()).toBe(40_000_00)

  const second = (await start()).data
  // One instalment in cash and one by UPI. The cancellation below names no way of paying, and both
  // sums still leave the shop's money.
  await pay(second.id, '4000', 'CASH')
  await pay(second.id)
  // Taken before the cancellation, because the first scheme's money is still in the shop and would
  // hide the ₹8,000 that goes out.
  const before = balance('money')
  const cancelled = (await press(second.id, 'cancel', { reason: 'Moved away' })).data
  expect(cancelled).toMatchObject({ status: 'CANCELLED', refundedPaise: 8_000_00 })
  expect([before - balance('money'), balance('deposits'), balanced()]).toEqual([8_000_00, 0, 0])

  // More was paid than somebody had typed, of a scheme that is over: it is the member's to spend.
  for (const { instalments } of [after, cancelled]) {
    // Both first instalments were ₹4,000, so each correction adds ₹500.
    const right = { amountPaise: 4_500_00 }
    expect((await send(`PATCH /payments/${instalments[0]?.id}`, right)).error).toBeUndefined()
  }
  // ₹40,000 from the early redemption and twice ₹500 make ₹41,000. The deposits stay at 0, because
  // neither scheme is open to hold the extra.
  expect([await credit(), balance('deposits'), balanced()]).toEqual([41_000_00, 0, 0])
})

test('what a member had saved before is owed to her, and no money of today', async () => {
  const { balance, balanced, join, pay, press, send, shop, start } = await openShop()
  // Eleven months of ₹2,500 make ₹27,500 to be paid in all.
  const { id } = (await start({ monthlyRs: '2500' })).data
  const before = { amountRs: '2500', mode: 'BEFORE' }
  const cashier = join(shop, 'staff', 'ravi')
  // A cashier may take instalments, but not enter one as paid before.
  expect((await cashier.send(`POST /jewellery/schemes/${id}/instalments`, before)).status).toBe(403)
  for (let month = 0; month < 6; month++) await pay(id, '2500', 'BEFORE')
  // Six entered as BEFORE and then one in cash. The list in this last answer gives the ids that
  // are struck out below.
  const { instalments } = (await pay(id, '2500', 'CASH')).data
  const strike = (at: number) =>
    press(id, `instalments/${instalments[at]?.id}/void`, { reason: 'Slip' })
  // The cash instalment goes first, then the sixth of the earlier ones, so five of ₹2,500 stay:
  // ₹12,500 paid and ₹15,000 left. The two struck ones remain in the list, which is why seven
  // entries are expected.
  await strike(6)
  expect((await strike(5)).data).toMatchObject({
    figures: { paidPaise: 12_500_00, leftPaise: 15_000_00 },
    instalments: [{ mode: 'BEFORE', amountPaise: 2_500_00 }, {}, {}, {}, {}, {}, { mode: 'CASH' }],
  })
  const moved = () => cashByMode(shop, ALL_DAYS).totals
  // Lines of 0 are dropped, so an empty list means that no cash moved at all.
  const flows = () =>
    cashFlow(shop, ALL_DAYS)
      .sections.flatMap(({ lines }) => lines)
      .filter(({ amountPaise }) => amountPaise !== 0)
  const sums = () => [balance('deposits'), balance('money'), balance('expenses'), balanced()]
  // The debt to the member is in the books, yet money, expenses and cash flow show nothing, since
  // those sums did not come in through this shop's till.
  expect([sums(), moved().inPaise, flows()]).toEqual([[-12_500_00, 0, 0, 0], 0, []])
  expect(figuresOf(shop, ALL_DAYS)).toMatchObject({
    collectedPaise: 0,
    paidOutPaise: 0,
    expensesPaise: 0,
  })
  const { items } = (await send<{ items: Expense[] }>('GET /finance/expenses')).data
  // The other side of each earlier instalment is an entry under Drawings, one for each of the five
  // that still stand.
  expect(items.map(({ category }) => category)).toEqual(Array(5).fill('Drawings'))

  // An older phone names no way.
  expect((await press(id, 'cancel', { reason: 'Moved away' })).data.refundedPaise).toBe(12_500_00)
  // Now real money does go out: the debt is cleared and the till is ₹12,500 lower, though nothing
  // had come in to match it.
  expect(sums()).toEqual([0, -12_500_00, 0, 0])
  expect(figuresOf(shop, ALL_DAYS).collectedPaise).toBe(-12_500_00)
  // With no way named, money that has no way to go back by is counted as cash.
  expect(cashByMode(shop, ALL_DAYS).byMode).toMatchObject([{ mode: 'CASH', netPaise: -12_500_00 }])
  expect(flows()).toMatchObject([{ key: 'refunds', amountPaise: -12_500_00 }])
})

test('a scheme of a year is for the owner, with who agreed to it', async () => {
  const { start, shop, contactId, join } = await openShop()
  // Eleven months is the most without a note, so twelve is the smallest case that needs one.
  expect((await start({ months: 12 })).error).toMatch(/^Write who agreed/)
  expect((await start({ months: 12, longTermNote: 'CA Shah, by mail' })).data.months).toBe(12)
  const cashier = join(shop, 'staff')
  // The note is long enough to be accepted, so the refusal comes from the cashier's role and
  // nothing else.
  const long = { contactId, monthlyRs: '1000', months: 12, longTermNote: 'I agreed to this' }
  expect((await cashier.send('POST /jewellery/schemes', long)).status).toBe(403)
})

test('girvi: interest runs on what is owed, and the ornaments wait until nothing is', async () => {
  const { balance, balanced, clock, contactId, join, shop } = await openShop()
  // Nobody stays signed in for weeks.
  const send: Client['send'] = (...request) => join(shop).send(...request)
  const loan = {
    contactId,
    items: [{ description: 'Chain', metal: 'GOLD', purity: '22K', weightG: '12.5' }],
    principalRs: '80000',
    ratePctMonth: '1.5',
  }
  // Lending is closed until the shop is registered for it. The same request passes after the next
  // line.
  expect((await send('POST /jewellery/girvi', loan)).error).toBe('Available after registration')
  setRegistered(shop, 'girvi')
  const { id } = (await send<GirviLoan>('POST /jewellery/girvi', loan)).data
  // A cashier lends nobody the shop's cash, and takes what comes back.
  const cashier = join(shop, 'staff')
  expect((await cashier.send('POST /jewellery/girvi', loan)).status).toBe(403)
  const position = async () =>
    (await send<GirviLoans>('GET /jewellery/girvi')).data.items[0]?.position
  // Interest and principal are paid apart, and each is held to its own kind.
  const pay = (kind: string, amountRs: string) =>
    send<GirviLoan>(`POST /jewellery/girvi/${id}/payments`, { kind, amountRs })
  const release = () => send<GirviLoan>(`POST /jewellery/girvi/${id}/release`, {})

  clock.now += 40 * DAY_MS
  // 1.5% of ₹80,000 is ₹1,200 for 30 days, so 40 days come to ₹1,600. Days count in part; a begun
  // month is not charged whole.
  expect((await position())?.interestDuePaise).toBe(1_600_00)
  expect((await pay('INTEREST', '1,601')).error).toBe('Only ₹1,600.00 of interest is due.')
  await pay('INTEREST', '1,600')
  const back = { kind: 'PRINCIPAL', amountRs: '30,000' }
  const taken = await join(shop, 'staff').send(`POST /jewellery/girvi/${id}/payments`, back)
  expect(taken.status).toBe(200)
  // Interest was paid up and ₹30,000 came back on the same day, so 18 days run on ₹50,000: ₹750 ×
  // 18 / 30 is ₹450.
  clock.now += 18 * DAY_MS
  expect(await position()).toEqual({
    principalOwedPaise: 50_000_00,
    interestDuePaise: 450_00,
    totalToReleasePaise: 50_450_00,
  })
  expect((await release()).error).toMatch(/^₹50,450.00 is still owed/)
  // The borrower pays in cash.
  await pay('INTEREST', '449.01')
  await pay('PRINCIPAL', '50000')
  expect((await release()).data.status).toBe('RELEASED')
  // ₹80,000 went out and came back whole, so what stays is the interest: ₹1,600.00 and ₹449.01. It
  // is income, hence the negative sign.
  expect([balance('money'), balance('otherIncome'), balance('advancesGiven'), balanced()]).toEqual([
    2_049_01, -2_049_01, 0, 0,
  ])
})

test('a repair’s advance is somebody’s, and the final charge takes the place of the estimate', async () => {
  const { send, shop } = await openShop()
  const ticket = (
    await send<RepairTicket>('POST /jewellery/repairs', {
      customerName: 'Kavita ',
      kind: 'REPAIR',
      description: 'Ring, stone loose',
      weightInG: '4.2',
      estimateRs: '600',
      advanceRs: '200',
    })
  ).data
  // ₹600 with 18% GST is ₹708, less the advance of ₹200.
  expect(ticket).toMatchObject({ advancePaise: 200_00, gst: { balanceDuePaise: 508_00 } })
  const move = (body: object) =>
    send<RepairTicket>(`POST /jewellery/repairs/${ticket.id}/status`, body)
  // A piece that was only received cannot be delivered; it has to be READY first.
  expect((await move({ status: 'DELIVERED' })).details?.code).toBe('TICKET_MOVED')
  // The ₹900 replaces the estimate of ₹600: with 18% GST it is ₹1,062. The weight out is 0.05 g
  // less than the weight in.
  const ready = (await move({ status: 'READY', weightOutG: '4.15', finalRs: '900' })).data
  expect(ready).toMatchObject({ weightDiffGrams: '-0.050', gst: { totalPaise: 1_062_00 } })
  shop.records<Business>('business').change(shop.id, { registrationType: 'unregistered' })
  const open = await send<{ items: RepairTicket[] }>('GET /jewellery/repairs?status=OPEN')
  // A shop without registration charges no GST, and the open ticket follows at once.
  expect(open.data.items).toMatchObject([{ gst: { gstPaise: 0, totalPaise: 900_00 } }])

  // One that was delivered while its bill was still written by hand: it comes off whatever bill that is.
  const contactId = repairs(shop).get(ticket.id).contactId ?? ''
  // While the ticket is open its advance is not counted as paid ahead; once it is delivered
  // without a bill, it is.
  expect(paidAheadBy(shop, contactId)).toBe(0)
  // Set on the record itself, past the deliver step, so that no bill gets made.
  repairs(shop).change(ticket.id, { status: 'DELIVERED' })
  expect(paidAheadBy(shop, contactId)).toBe(200_00)
  expect((await move({ status: 'DELIVERED' })).data).toMatchObject({
    invoiceId: null,
    waitsForBill: false,
  })
})

test('a repair that goes back to its customer is billed, and its advance pays for it', async () => {
  const { send, shop } = await openShop()
  // Takes in a piece, makes it READY, and returns the function that moves that ticket on.
  const take = async (estimateRs: string, advanceRs: string) => {
    const piece = { customerName: 'Farida', kind: 'REPAIR', description: 'Gold chain' }
    const sent = { ...piece, estimateRs, advanceRs }
    const { id } = (await send<RepairTicket>('POST /jewellery/repairs', sent)).data
    const move = async (status: string) =>
      (await send<RepairTicket>(`POST /jewellery/repairs/${id}/status`, { status })).data
    await move('READY')
    return move
  }
  const move = await take('650', '300')
  const first = (await move('DELIVERED')).invoiceId
  // Delivering twice must not bill twice.
  expect((await move('DELIVERED')).invoiceId).toBe(first)
  // ₹650 with 18% GST. The bill starts as a draft.
  expect((await send(`GET /invoices/${first}`)).data).toMatchObject({
    status: 'DRAFT',
    totalPaise: 767_00,
  })

  await send(`POST /invoices/${first}/cancel`, { reason: 'Wrong customer' })
  // Once its bill is cancelled, delivering the ticket again makes a new one.
  const { invoiceId } = await move('DELIVERED')
  expect(invoiceId).not.toBe(first)
  await send(`POST /invoices/${invoiceId}/issue`, {})
  // Issuing sets the advance of ₹300 against ₹767.
  expect((await send(`GET /invoices/${invoiceId}`)).data).toMatchObject({
    status: 'ISSUED',
    balanceDuePaise: 467_00,
  })
  const contactId = bills(shop).get(invoiceId ?? '').contactId
  expect(owedInAllBy(shop, contactId)).toBe(467_00)
  const month = 'GET /billing-reports/gstr-3b?from=2026-12-01&to=2026-12-31'
  // The GST on ₹650 is ₹117, half to each side. The cancelled bill adds nothing.
  expect((await send<Gstr3b>(month)).data.netPayable).toMatchObject({
    cgstPaise: 58_50,
    sgstPaise: 58_50,
  })

  // With no charge there is nothing to bill, so the piece goes back without one.
  const free = await take('0', '0')
  expect(await free('DELIVERED')).toMatchObject({ invoiceId: null, waitsForBill: false })

  // Who pays first is asked for nothing when the piece goes back.
  const paid = await take('500', '100')
  const open = async () =>
    (await send<{ items: RepairTicket[] }>('GET /jewellery/repairs?status=OPEN')).data.items[0]
  const ready = await open()
  // ₹500 with GST is ₹590, less ₹100 paid.
  expect(ready).toMatchObject({ waitsForBill: true, gst: { balanceDuePaise: 490_00 } })
  // Also on account, and before there is a bill.
  const ahead = { source: 'UPI', amountPaise: 467_00 + 400_00, contactId }
  const { id: aheadId } = (await send<{ id: string }>('POST /payments', ahead)).data
  // The earlier bill takes ₹467 of the payment, and the ₹400 left over lowers the ₹490 to ₹90.
  expect((await open())?.gst.balanceDuePaise).toBe(90_00)
  await send(`POST /payments/${aheadId}/cancel`, {})
  const made = (await send<RepairTicket>(`POST /jewellery/repairs/${ready?.id}/bill`)).data
  // With that payment cancelled, the full ₹490 is due again.
  expect(made.gst.balanceDuePaise).toBe(490_00)
  await send(`POST /invoices/${made.invoiceId}/issue`, {})
  const path = `POST /jewellery/repairs/${ready?.id}/status`
  // A ticket with an issued bill can no longer be cancelled.
  const cancelled = await send(path, { status: 'CANCELLED', reason: 'Not wanted' })
  expect(cancelled.details?.code).toBe('BILLED')
  const to = bills(shop).get(made.invoiceId ?? '').contactId
  const money = { source: 'CASH', amountPaise: 467_00 + 490_00, contactId: to }
  await send('POST /payments', money)
  expect((await open())?.gst.balanceDuePaise).toBe(0)
  // Delivery takes up the bill that was made beforehand instead of making a second.
  expect((await paid('DELIVERED')).invoiceId).toBe(made.invoiceId)
})
