/*
 * Checks that what the phone reckons a customer to owe agrees with the server's books, by running
 * the phone's own sync against a test server in the same process. Each test changes something on
 * the server, some on the phone as well, lets passes run with pushNowAndWait and then compares the
 * figures worked out from the phone's tables. A negative old balance means that the shop holds or
 * owes that much. The server lives through the whole file while the phone's database is emptied
 * before each test, so the tests make contacts of their own.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { bills } from '#server/core/bills/bills'
import { type Business, businessOf } from '#server/core/business/business'
import { payments as paymentsIn } from '#server/core/payments/payments'
import { testShop } from '#server/demo/testShop'
import { chooseAccess } from '#server/frame/access'
import { decodeOptions } from '#/billing/billOptions'
import { localCredit } from '#/billing/localCredit'
import {
  invoiceBadge,
  oldBalanceLeft,
  outstandingPaise,
  paidByInvoice,
} from '#/billing/paymentState'
import { indiaDay } from '#/billing/indiaDay'
import { refreshSeller } from '#/billing/seller'
import { clearSession, setSession } from '#/net/session'
import type { ContactLedger } from '#/masters/parties/client'
import { setNetworkState } from '#/platform/network.node'
import { advanceWaiting } from '#/sell/counter/rules/advanceWaiting'
import { leftToPayOut } from '#/sell/issued/detail/rules/oldItem'
import { paidAhead } from '#/sell/issued/rules/paidAhead'
import { eq } from '../clauses'
import { customers, database, invoices, payments, products } from '../database'
import { createLocalInvoice, notDeleted } from '../writes/bills'
import { recordCashPayment } from '../writes/payments'
import { forgetBusiness } from './business'
import { retrySync } from './retrySync'
import { pushNowAndWait } from './syncNow'
import { fitsOn } from '#server/core/bills/fitsOn'

const server = testShop()

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  // Requests go straight into the server's app: the host is cut off, while path and query stay.
  // The address must be a whole one, since new URL throws on a bare path.
  vi.stubGlobal('fetch', (url: string, init: RequestInit) => {
    const { pathname, search } = new URL(url)
    return server.app.request(pathname + search, init)
  })
  // One test takes the phone offline for a while; should it stop there, the next one would
  // otherwise begin without a line.
  setNetworkState({ connected: true, reachable: true })
  // Tables and remembered shop go before the new sign-in, so that nothing of the last test's
  // session is taken for this one's.
  await database.reset()
  forgetBusiness()
  const session = server.owner.signIn('phone-1')
  await setSession(session.accessToken, session.refreshToken)
  await refreshSeller()
})
afterEach(async () => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  await clearSession()
})

/**
 * A linear congruential generator: the same seed gives the same rolls, so a failing run can be
 * repeated by its seed. A roll lies between 0 and sides − 1; roll(9) gives 0 to 8, hence
 * quantities of 1 to 9.
 */
function dice(seed: number) {
  let state = seed
  return (sides: number): number => {
    // Math.imul keeps the low 32 bits exactly, where an ordinary product could pass 2^53 and lose
    // them. The shift by zero makes the state unsigned; a negative one would give negative rolls.
    state = (Math.imul(state, 1_103_515_245) + 12_345) >>> 0
    return Math.floor((state / 2 ** 32) * sides)
  }
}

it.each([1, 2, 3])('owes on the phone what it owes in the books (%i)', async (seed) => {
  const { make, phone, shop } = server
  const office = phone('office')
  const roll = dice(seed)
  // An empty list gives undefined, since roll(0) is 0. Early deeds may thus find no bill or
  // payment and send a path with the word undefined in it; the roll is used up all the same.
  const one = <Thing>(things: readonly Thing[]) => things[roll(things.length)]
  const contacts = [
    (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id,
    (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id,
  ]
  // Makes rounding count: tax comes on top, and for one to nine pieces it is never whole paise.
  // Three cost 9999 paise, of which 5% are 499.95.
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 3333, defaultGstRateBps: 500 }
  const productId = (await make('/products', tea)).id
  const lines = () => [{ productId, quantity: String(1 + roll(9)) }]
  const billed = () => one(bills(shop).list({ where: { status: 'ISSUED' } }))
  const paid = () => one(paymentsIn(shop).list())
  const here = async () => one(await invoices.query(notDeleted).fetch())

  // Most of these happen in the office, straight on the server. A pass is just one deed among
  // them, so the phone may act on figures that are out of date.
  const deeds = [
    async () => {
      const invoiceDate = new Date(shop.db.now()).toISOString()
      const bill = { contactId: one(contacts), invoiceDate, lines: lines() }
      await make(`/invoices/${(await make('/invoices', bill)).id}/issue`, {})
    },
    async () => {
      const bill = billed()
      const amountPaise = 1 + roll(20_000)
      const payment = await make('/payments', { source: 'UPI', amountPaise })
      // No more is set against the bill than fits on it; the rest of the payment stays free. A
      // payment of 150.00 on a bill with room for 100.00 gives a part of 100.00, and without a
      // bill the part is 0.
      const part = Math.min(amountPaise, bill ? fitsOn(bill) : 0)
      const allocations = [{ invoiceId: bill?.id, amountPaise: part }]
      await office(`POST /payments/${payment.id}/allocate`, { allocations })
    },
    () => office(`PATCH /invoices/${billed()?.id}`, { lines: lines(), contactId: one(contacts) }),
    () => office(`PATCH /payments/${paid()?.id}`, { amountPaise: 1 + roll(20_000) }),
    () =>
      office(`POST /payments/${paid()?.id}/refund`, { amountPaise: 1 + roll(9000), reason: 'x' }),
    () => roll(3) === 0 && office(`POST /payments/${paid()?.id}/cancel`, {}),
    () => roll(3) === 0 && office(`POST /invoices/${billed()?.id}/cancel`, { reason: 'x' }),
    async () => {
      // Here the phone itself takes money, for the whole sum that it believes to be owed. The
      // office may have changed or cancelled that bill since the last pass.
      const bill = await here()
      const taken = await payments.query(notDeleted).fetch()
      const owedPaise = bill && outstandingPaise(bill, paidByInvoice(taken))
      if (bill && owedPaise) await recordCashPayment(bill, owedPaise)
    },
    () => pushNowAndWait(),
  ]
  // One after another, since the deeds share the dice: side by side they would roll in an order
  // that differs from run to run.
  for (let deed = 0; deed < 90; deed++) await one(deeds)!()

  await pushNowAndWait()
  // Payments that are still in error after the first pass get another try, with a pass of its own,
  // before the two sides are compared.
  for (const refused of await payments.query(eq('sync_status', 'error'), notDeleted).fetch()) {
    await retrySync(refused)
  }
  await pushNowAndWait()
  const taken = await payments.query(notDeleted).fetch()
  const paidHere = paidByInvoice(taken)
  // Keyed by number, so the order of the bills is of no matter, but both sides must hold the same
  // ones: a bill cancelled in the books may not be left among the phone's undeleted ones.
  const onPhone = (await invoices.query(notDeleted).fetch()).map((bill) => [
    bill.invoiceNumber,
    outstandingPaise(bill, paidHere),
  ])
  const inBooks = bills(shop)
    .list({ where: { status: 'ISSUED' } })
    .map((bill) => [bill.invoiceNumber, bill.balanceDuePaise])
  // Keeps the comparison from passing on next to nothing: the rolls must have left at least four
  // issued bills.
  expect(inBooks.length).toBeGreaterThan(3)
  expect(Object.fromEntries(onPhone)).toEqual(Object.fromEntries(inBooks))
})

it('knows that a supplier who buys here, too, has got his old balance, and owes his bills', async () => {
  const { make, phone } = server
  const owed = { type: 'BOTH', openingBalancePaise: -5_000_00 }
  const { id } = await make('/contacts', { displayName: 'Shah', ...owed })
  const left = async () => {
    await pushNowAndWait()
    const [shah] = await customers.query(eq('server_id', id)).fetch()
    // No payments or bills are handed in, so the figure can come from the customer's row alone:
    // the pass must have brought the change there.
    return shah && oldBalanceLeft(shah, [], [])
  }
  expect(await left()).toBe(-5_000_00)
  const paid = { amountPaise: 4_000_00, mode: 'CASH' }
  const { data } = await phone('office')<{ payment: { id: string } }>(
    `POST /purchases/suppliers/${id}/payments`,
    paid,
  )
  // The shop owed him 5,000.00 and has paid 4,000.00; voiding that payment brings the whole sum
  // back.
  expect(await left()).toBe(-1_000_00)
  await phone('office')(`POST /purchases/payments/${data.payment.id}/void`, { reason: 'x' })
  expect(await left()).toBe(-5_000_00)
})

it('knows that money taken here no longer pays its bill, once that came back', async () => {
  const { make, phone, shop } = server
  const office = phone('office')
  const { id: buyerId } = await make('/contacts', { displayName: 'Usha', stateCode: '24' })
  const lamp = { name: 'Lamp', hsnCode: '9405', sellingPricePaise: 100_00, defaultGstRateBps: 0 }
  const { id: lampId } = await make('/products', lamp)
  // Buyer and lamp were made on the server, so a pass has to bring them here before the phone can
  // sell with them.
  await pushNowAndWait()
  const [usha] = await customers.query(eq('server_id', buyerId)).fetch()
  const [product] = await products.query(eq('server_id', lampId)).fetch()
  if (!usha || !product) throw new Error('They are not on this phone')
  const sold = await createLocalInvoice(usha, [{ product, qty: '1' }])
  const taken = await recordCashPayment(sold, 100_00)
  await pushNowAndWait()
  // Read again after the pass, because the bill gets the server's id only by being sent.
  const { serverId } = await invoices.find(sold.id)
  const bill = bills(shop).get(serverId ?? '')
  const why = { 'X-Edit-Reason': 'x' }
  const payment = (await payments.find(taken.id)).serverId
  // The payment is now 20.00 more than the bill of 100.00 that it was taken for.
  await office(`PATCH /payments/${payment}`, { amountPaise: 120_00 }, why)
  const lines = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }]
  const note = await make('/credit-notes', { originalInvoiceId: bill.id, reason: 'Torn', lines })
  await make(`/credit-notes/${note.id}/issue`, {})
  await make(`/credit-notes/${note.id}/pay-back`, { source: 'CASH' })
  await pushNowAndWait()
  const left = oldBalanceLeft(
    usha,
    await payments.query(eq('contact_id', usha.id)).fetch(),
    await invoices.query(eq('customer_id', usha.id)).fetch(),
  )
  // 120.00 came in and 100.00 went back with the lamp, so 20.00 of hers is still with the shop.
  expect(left).toBe(-20_00)
})

it('knows that an advance is free once its order was cancelled, or its bill was paid otherwise', async () => {
  const { make, phone } = server
  const office = phone('office')
  const { id: contactId } = await make('/contacts', { displayName: 'Lata', stateCode: '24' })
  const cake = { name: 'Cake', hsnCode: '1905', sellingPricePaise: 500_00, defaultGstRateBps: 0 }
  const lines = [{ productId: (await make('/products', cake)).id, quantity: '1' }]
  const order = async (amountPaise: number) => {
    const sent = { kind: 'SALE_ORDER', contactId, customerName: 'Lata', lines }
    const { id } = await make('/sales-orders', sent)
    await make(`/sales-orders/${id}/advance`, { amountPaise, source: 'UPI' })
    return `/sales-orders/${id}`
  }
  // Set anew by each call of left(), so it must be read after it. In [await left(), waiting] that
  // holds, as elements are evaluated from left to right.
  let waiting = 0
  const left = async () => {
    await pushNowAndWait()
    const [lata] = await customers.query(eq('server_id', contactId)).fetch()
    if (!lata) throw new Error('She is not on this phone')
    const paid = await payments.query(eq('contact_id', lata.id)).fetch()
    // What a till tells whoever takes money from her.
    waiting = advanceWaiting(lata, paid)?.paise ?? 0
    return oldBalanceLeft(
      lata,
      paid,
      await invoices.query(eq('customer_id', lata.id), notDeleted).fetch(),
    )
  }
  const [cancelled, billed] = [await order(70_00), await order(200_00)]
  // Both advances, 70.00 and 200.00, still wait for their orders, so none of it counts as free
  // money.
  expect([await left(), waiting]).toEqual([0, 270_00])
  await make(`${cancelled}/cancel`, {})
  // Cancelling the first order frees its 70.00; the other 200.00 goes on waiting.
  expect([await left(), waiting]).toEqual([-70_00, 200_00])

  const { data } = await office<{ invoiceId: string }>(`POST ${billed}/convert-to-invoice`, {})
  await make(`/invoices/${data.invoiceId}/issue`, {})
  // The bill asks for the rest alone, before anybody sets the advance against it.
  expect([await left(), waiting]).toEqual([-270_00, 0])
  // Other money pays the bill in full, so the advance of 200.00 stays free beside the 70.00.
  // Cancelling this payment must not change that figure either.
  const { id } = await make('/payments', { source: 'CASH', amountPaise: 500_00, contactId })
  const allocations = [{ invoiceId: data.invoiceId, amountPaise: 500_00 }]
  await make(`/payments/${id}/allocate`, { allocations })
  expect(await left()).toBe(-270_00)
  await make(`/payments/${id}/cancel`, {})
  expect(await left()).toBe(-270_00)
  const { id: otherId } = await make('/contacts', { displayName: 'Usha', stateCode: '24' })
  const moveTo = (buyer: string) =>
    office(`PATCH /invoices/${data.invoiceId}`, { contactId: buyer }, { 'X-Edit-Reason': 'x' })
  await moveTo(otherId)
  // While the bill is another buyer's, the 200.00 does not count as free for her: 270.00 − 200.00
  // leaves the 70.00 of the cancelled order.
  expect(await left()).toBe(-70_00)
  await moveTo(contactId)
  await make(`${billed}/apply-advance`, {})
  // Back with her, the bill has now taken the 200.00 for good, and again just the 70.00 is free.
  expect(await left()).toBe(-70_00)
})

it('asks nobody for what an insurer pays of a bill, or an advance that waits for it', async () => {
  const { make, phone, shop } = server
  const office = phone('office')
  const { industryType } = businessOf(shop)
  shop.records<Business>('business').change(shop.id, { industryType: 'automobile' })
  const { id: contactId } = await make('/contacts', { displayName: 'Nisha', stateCode: '24' })
  const bumper = { name: 'Bumper', hsnCode: '8708', sellingPricePaise: 900_00 }
  const { id: productId } = await make('/products', { ...bumper, defaultGstRateBps: 0 })
  const lines = [{ productId, quantity: '1' }]
  const claim = { claimType: 'CASHLESS', insurerSharePaise: 700_00 }
  const work = { contactId, itemName: 'Car', problem: 'Dent', ...claim, lines }
  const { id: jobId } = await make('/job-orders', work)
  const read = async () => {
    await pushNowAndWait()
    const [nisha] = await customers.query(eq('server_id', contactId)).fetch()
    if (!nisha) throw new Error('She is not on this phone')
    const bills = await invoices.query(eq('customer_id', nisha.id), notDeleted).fetch()
    return { nisha, bills, paid: await payments.query(eq('contact_id', nisha.id)).fetch() }
  }
  const asked = async () => {
    const { nisha, bills, paid } = await read()
    // The sign is turned because oldBalanceLeft gives money paid ahead as a minus, while the terms
    // take it as a plus.
    const aheadPaise = -oldBalanceLeft(nisha, paid, bills)
    const terms = { termsDays: null, now: Date.now(), billPaise: 0, limitPaise: null, aheadPaise }
    return localCredit(bills, paidByInvoice(paid), terms).outstandingPaise
  }
  const issue = async (path: string) => {
    const { data } = await office<{ invoiceId: string }>(`POST ${path}/convert-to-invoice`, {})
    await make(`/invoices/${data.invoiceId}/issue`, {})
  }
  await issue(`/job-orders/${jobId}`)
  // Of the 900.00 the insurer bears 700.00, which leaves 200.00 for her.
  expect(await asked()).toBe(200_00)
  // The insurer has looked at it.
  await office(`PATCH /job-orders/${jobId}`, { insurerSharePaise: 650_00 })
  // The bill was issued before the share fell to 650.00, yet the phone has to follow: 900.00 −
  // 650.00 is 250.00.
  expect(await asked()).toBe(250_00)

  const { id: orderId } = await make('/sales-orders', { kind: 'SALE_ORDER', contactId, lines })
  const order = `/sales-orders/${orderId}`
  await make(`${order}/advance`, { amountPaise: 300_00, source: 'UPI' })
  await issue(order)
  // The order's bill of 900.00 adds only 600.00, as its advance of 300.00 counts already, though
  // nobody has applied it yet.
  expect(await asked()).toBe(250_00 + 600_00)
  // It pays the bill of its own order, though the other one is due first.
  const { nisha, bills, paid } = await read()
  const onAccount = paidAhead([nisha], bills, paid)
  // Both bills total 900.00, so their places tell them apart: first the repair, which gets
  // nothing, then the order's bill with its 300.00.
  expect(bills.map(({ id, totalPaise }) => [totalPaise, onAccount.get(id)])).toEqual([
    [900_00, 0],
    [900_00, 300_00],
  ])
  await make(`${order}/apply-advance`, {})
  // Applying the advance must not take the 300.00 off a second time.
  expect(await asked()).toBe(250_00 + 600_00)
  // The shop is shared with the tests that follow, so its industry has to be put back.
  shop.records<Business>('business').change(shop.id, { industryType })
})

it('knows that freight waits for its own bill, and is free once its goods do not travel', async () => {
  const { make } = server
  const { id: contactId } = await make('/contacts', { displayName: 'Mill', stateCode: '24' })
  const { id: lrId } = await make('/consignment-notes', {
    lrDate: indiaDay(server.shop.db.now()),
    fromPlace: 'Anand',
    toPlace: 'Pune',
    freightPaise: 900_00,
    consignorContactId: contactId,
    consigneeContactId: contactId,
    goodsDescription: 'Flour',
    paymentBasis: 'TO_PAY',
    billTo: 'CONSIGNOR',
    gstPaidBy: 'CONSIGNOR',
  })
  await make('/fleet/to-pay/collect', { lrId, amountPaise: 400_00, mode: 'CASH' })
  const left = async () => {
    await pushNowAndWait()
    const [mill] = await customers.query(eq('server_id', contactId)).fetch()
    const paid = await payments.query(eq('contact_id', mill?.id ?? '')).fetch()
    // The number of payments goes along to show that the freight money did reach the phone;
    // without it, a balance of 0 could also mean that nothing had arrived.
    return [paid.length, mill && oldBalanceLeft(mill, paid, [])]
  }
  expect(await left()).toEqual([1, 0])
  await make(`/consignment-notes/${lrId}/status`, { status: 'CANCELLED', reason: 'No truck' })
  // The same payment of 400.00 is hers to use again, now that there will be no freight to bill.
  expect(await left()).toEqual([1, -400_00])
})

it('asks nobody again for what somebody else was paid, whose payments this person does not see', async () => {
  const { make, phone, shop, join } = server
  const salesman = join(shop, 'sales')
  chooseAccess(shop, salesman.id, { recordScope: 'OWN' })
  const signIn = async ({ signIn: enter }: typeof salesman) => {
    // The phone passes from one person to another here, so what the last one could see must not
    // remain in its tables.
    await database.reset()
    forgetBusiness()
    const session = enter('phone-1')
    await setSession(session.accessToken, session.refreshToken)
    await refreshSeller()
    await pushNowAndWait()
  }
  const { id: contactId } = await make('/contacts', { displayName: 'Rupal', stateCode: '24' })
  const fan = { name: 'Fan', hsnCode: '8414', sellingPricePaise: 2_700_00 }
  const { id: productId } = await make('/products', { ...fan, defaultGstRateBps: 1800 })
  const invoiceDate = new Date(shop.db.now()).toISOString()
  const lines = [{ productId, quantity: '1' }]
  const draft = { contactId, invoiceDate, lines, salespersonUserId: salesman.id }
  const { id } = await make('/invoices', draft)
  await make(`/invoices/${id}/issue`, {})
  const { id: early } = await make('/invoices', { ...draft, invoiceDate: '2025-01-10T06:00:00Z' })
  await make(`/invoices/${early}/issue`, {})
  const pay = async (invoiceId: string, amountPaise: number) => {
    const payment = await make('/payments', { source: 'UPI', amountPaise, contactId })
    const allocations = [{ invoiceId, amountPaise }]
    await phone('office')(`POST /payments/${payment.id}/allocate`, { allocations })
  }
  await signIn(salesman)
  // Each bill is 2,700.00 and 18% tax, 3,186.00 in all. This one is paid in part, which leaves
  // 2,006.00; the early one is paid in full.
  await pay(id, 1_180_00)
  await pay(early, 3_186_00)
  await pushNowAndWait()

  const standing = async () => {
    const [bill] = await invoices.query(eq('server_id', id)).fetch()
    if (!bill) throw new Error('The bill is not on this phone')
    const paid = paidByInvoice(await payments.query(notDeleted).fetch())
    const label = invoiceBadge(bill, paid)?.label
    return { bill, owedPaise: outstandingPaise(bill, paid), label }
  }
  const { bill, ...before } = await standing()
  expect(before).toEqual({ owedPaise: 2_006_00, label: 'Part paid' })
  const khata = await salesman.send<ContactLedger>(`GET /contacts/${contactId}/ledger`)
  expect(khata.data).toMatchObject({ openingBalancePaise: 0, closingBalancePaise: 2_006_00 })
  // The early bill and its payment cancel out and add no line. What remains is the newer bill of
  // 3,186.00, then the 1,180.00 paid on it.
  expect(khata.data.lines.map((line) => line.runningBalancePaise)).toEqual([3_186_00, 2_006_00])

  setNetworkState({ connected: false, reachable: false })
  await recordCashPayment(bill, 2_006_00)
  // Offline, the phone's own record of the cash must be enough to show the bill as paid.
  expect(await standing()).toMatchObject({ owedPaise: 0, label: 'Paid' })
  setNetworkState({ connected: true, reachable: true })
  await pushNowAndWait()
  expect(bills(shop).get(id)).toMatchObject({ paidPaise: 3_186_00, balanceDuePaise: 0 })
  // The server now knows of the cash as well, and the 2,006.00 may neither count twice nor drop
  // out.
  expect(await standing()).toMatchObject({ owedPaise: 0, label: 'Paid' })
  await signIn(server.owner)
  expect(await standing()).toMatchObject({ owedPaise: 0, label: 'Paid' })

  // What the owner takes back, or charges more, is in his khata, too.
  const note = async (path: string, line: object) => {
    const { data } = await server.send<{ lines: { id: string }[] }>(`GET /invoices/${id}`)
    const noted = [{ originalInvoiceLineId: data.lines[0]?.id, ...line }]
    const made = await make(path, { originalInvoiceId: id, reason: 'Dented', lines: noted })
    await make(`${path}/${made.id}/issue`, {})
  }
  // 100.00 more on one fan makes 118.00 with its tax of 18%.
  await note('/sales-debit-notes', { additionalUnitPricePaise: 100_00 })
  const balance = async () =>
    (await salesman.send<ContactLedger>(`GET /contacts/${contactId}/ledger?to=2027-03-31`)).data
      .closingBalancePaise
  expect(await balance()).toBe(118_00)
  await note('/credit-notes', { quantity: '1' })
  // The fan goes back at its first price with tax: 118.00 − 3,186.00 is −3,068.00, in the ledger
  // as on the bill.
  expect([await balance(), bills(shop).get(id).balanceDuePaise]).toEqual([-3_068_00, -3_068_00])
})

it('knows on each phone what was paid out for an old item that was worth more than the bill', async () => {
  const { make, phone, shop } = server
  const { id: contactId } = await make('/contacts', { displayName: 'Leela', stateCode: '24' })
  const ring = { name: 'Ring', hsnCode: '7113', sellingPricePaise: 8_000_00 }
  const { id: productId } = await make('/products', { ...ring, defaultGstRateBps: 300 })
  const { id } = await make('/invoices', {
    contactId,
    invoiceDate: new Date(shop.db.now()).toISOString(),
    tradeFields: { oldMetal: 'GOLD', oldPurity: '22K', oldWt: '1', oldValuePaise: 11_000_00 },
    lines: [{ productId, quantity: '1' }],
  })
  await make(`/invoices/${id}/issue`, {})
  const left = async () => {
    await pushNowAndWait()
    const [bill] = await invoices.query(eq('server_id', id)).fetch()
    return bill && leftToPayOut(decodeOptions(bill.billOptions).tradeFields, bill)
  }
  // The ring costs 8,000.00 and 3% tax, 8,240.00 in all, so the old gold of 11,000.00 is worth
  // 2,760.00 more.
  const worthMore = 11_000_00 - 8_240_00
  expect(await left()).toBe(worthMore)
  await phone('office')(`PATCH /old-items/old-${id}`, { paidOutRs: '2000' })
  expect(await left()).toBe(worthMore - 2_000_00)
  // paidOutRs is in rupees and holds the whole sum paid out so far, not a further part: 2760 after
  // 2000 leaves nothing to pay.
  await phone('office')(`PATCH /old-items/old-${id}`, { paidOutRs: '2760' })
  expect(await left()).toBe(0)
})
