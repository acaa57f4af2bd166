/*
 * Takes money through the payment routes of a demo shop and checks what each step leaves on the
 * payment and on its bill, down to the single paisa. The tests start from open, which issues one
 * bill and returns helpers bound to that bill and its customer: pay takes money without using it,
 * apply puts it on the bill, and due reads back what is still owed. Within a test the steps build
 * on each other, so changing one amount shifts the figures after it. Refusals come back as an
 * answer with a code in details, which the tests compare, and not as a thrown error.
 */
import { expect, test } from 'vitest'
import { formatPaise } from '#/billing/units'
import type { BankAccount } from '#/books/banking/client'
import type { Bill } from '../core/bills/bills'
import { cancelBill } from '../core/bills/cancel'
import { type Receipt, receiptPage } from '../core/papers/receipts'
import type { Payment } from '../core/payments/payments'
import { testShop } from '../demo/testShop'
import type { Trade } from '../demo/trades'
import { chooseAccess } from '../frame/access'
import type { Saved } from '../frame/records'

/**
 * The product carries no GST and the quantity is 1, so the bill comes to exactly pricePaise and
 * the tests can reckon with round figures. The bill has to be issued before it is returned, as the
 * tests pay it at once.
 */
async function open(trade: Trade, pricePaise: number) {
  const server = testShop(trade)
  const { make, send } = server
  const contactId = (await make('/contacts', { displayName: 'Kiran Patel' })).id
  const item = {
    name: 'Ring',
    hsnCode: '7113',
    sellingPricePaise: pricePaise,
    defaultGstRateBps: 0,
  }
  const productId = (await make('/products', item)).id
  const bill = await make('/invoices', {
    contactId,
    invoiceDate: '2026-12-22T06:00:00.000Z',
    lines: [{ productId, quantity: '1' }],
  })
  await send(`POST /invoices/${bill.id}/issue`, {})
  // Takes money from the customer of the bill but names no bill, so the whole amount stays
  // unapplied until apply is called.
  const pay = (amountPaise: number, source = 'CASH', receivedAt?: string) =>
    send<Saved<Payment>>('POST /payments', { source, amountPaise, contactId, receivedAt })
  const apply = (paymentId: string, amountPaise: number) =>
    send<Saved<Payment>>(`POST /payments/${paymentId}/allocate`, {
      allocations: [{ invoiceId: bill.id, amountPaise }],
    })
  // Asks the server anew on each call, because the bill that open got back was made before any
  // payment and its balance would be stale.
  const due = async () => (await send<Saved<Bill>>(`GET /invoices/${bill.id}`)).data.balanceDuePaise
  return { ...server, bill, pay, apply, due }
}

test('money is applied to a bill once, never beyond what is due or left, and comes back', async () => {
  const { send, bill, pay, apply, due, shop } = await open('kirana', 10_000)
  // Two payments of 6000 and 9000 stand against a bill of 10,000. The first can be used up whole,
  // which leaves 4000 due, so the second is held back by the bill and not by its own amount.
  const first = (await pay(6000)).data
  const second = (await pay(9000, 'UPI')).data
  expect((await apply(first.id, 6001)).details?.code).toBe('MORE_THAN_PAID')
  expect(await due()).toBe(10_000)
  expect((await apply(first.id, 6000)).data).toMatchObject({
    status: 'MATCHED',
    unappliedAmountPaise: 0,
  })
  // The refusal names the balance that is left, 10,000 - 6000 = 4000, so that a caller can offer
  // the right amount.
  expect((await apply(second.id, 4001)).details).toEqual({
    code: 'MORE_THAN_DUE',
    balanceDuePaise: 4000,
  })
  // Of 9000 the bill took 4000, so 5000 is left over and the payment counts as partly used
  // although the bill is now paid in full.
  expect((await apply(second.id, 4000)).data.status).toBe('PARTIALLY_ALLOCATED')
  expect(await due()).toBe(0)

  // Cancelling twice must give the 6000 back to the bill once. The 4000 of the second payment
  // stays on it, so 6000 is due and not 12,000.
  await send(`POST /payments/${first.id}/cancel`, {})
  await send(`POST /payments/${first.id}/cancel`, {})
  expect(await due()).toBe(6000)
  // The route refuses while 4000 still lies on the bill. The direct call to cancelBill below gets
  // past that refusal, and has to free the money itself.
  expect((await send(`POST /invoices/${bill.id}/cancel`, {})).details?.code).toBe('BILL_PAID')
  // As a desk does that writes its bill anew.
  cancelBill(shop, bill.id, null)
  // The 4000 returned to the payment beside the 5000 that was never used, which makes it whole
  // again at 9000 with no allocation left.
  expect((await send(`GET /payments/${second.id}`)).data).toMatchObject({
    status: 'UNMATCHED',
    unappliedAmountPaise: 9000,
    allocations: [],
  })
})

test('a payment that was typed wrong is corrected on the bills that it paid', async () => {
  const { send, pay, apply, due } = await open('kirana', 10_000)
  const { id } = (await pay(10_000)).data
  await apply(id, 10_000)
  const correct = (changes: object) => send<Saved<Payment>>(`PATCH /payments/${id}`, changes)
  // Lowering the payment from 10,000 to 1000 must shrink its allocation too, otherwise the bill
  // would stay paid with money that never came. The bill then owes 9000.
  expect((await correct({ amountPaise: 1000 })).data).toMatchObject({
    status: 'MATCHED',
    allocations: [{ amountPaise: 1000 }],
  })
  expect(await due()).toBe(9000)
  // Raising it again fills the bill up first: 10,000 goes to the bill and 2000 stays unapplied.
  expect((await correct({ amountPaise: 12_000, source: 'UPI' })).data).toMatchObject({
    source: 'UPI',
    unappliedAmountPaise: 2000,
  })
  expect(await due()).toBe(0)
  // A slip in the year puts the receipt far into the future, which is refused.
  const mistyped = await correct({ receivedAt: '2062-12-22T00:00:00.000Z' })
  expect(mistyped.details?.code).toBe('DAY_TO_COME')
  await send(`POST /payments/${id}/cancel`, {})
  expect((await correct({ amountPaise: 1 })).details?.code).toBe('PAYMENT_CANCELLED')
})

test('what paid a bill in two parts pays no more than that when it is corrected to more', async () => {
  const { send, pay, apply, due } = await open('kirana', 10_000)
  const { id } = (await pay(9000)).data
  // The same payment lies on the same bill twice, with 4000 and 5000, and 1000 is still due. When
  // the payment grows to 18,000, that 1000 may be filled once and not once for each part: 18,000 -
  // 10,000 leaves 8000 unapplied.
  await apply(id, 4000)
  await apply(id, 5000)
  const { data } = await send<Saved<Payment>>(`PATCH /payments/${id}`, { amountPaise: 18_000 })
  expect([data.unappliedAmountPaise, await due()]).toEqual([8000, 0])
})

test('corrected to cash, a payment leaves the bank account, and its receipt says so', async () => {
  const { make, send, pay, apply } = await open('kirana', 10_000)
  const bank = await make('/bank-accounts', { name: 'HDFC', type: 'BANK' })
  await make('/bank-accounts', { name: 'Drawer', type: 'CASH' })
  const { id } = (await pay(10_000, 'UPI')).data
  // This payment names its bank account, while the one above leaves the choice to the shop. Both
  // are corrected below, to show that a named account does not hold money back once it is called
  // cash.
  const { id: named } = await make('/payments', {
    source: 'UPI',
    amountPaise: 700,
    bankAccountId: bank.id,
  })
  await apply(id, 10_000)
  // Asks for the receipt by the same call before and after the correction, so a snapshot kept from
  // the first time would show up as a wrong source.
  const receipt = async () =>
    (await send<Receipt>(`POST /payments/${id}/receipt`, {})).data.documentSnapshot
  expect(await receipt()).toMatchObject({ source: 'UPI' })
  const held = async () => {
    const { data } = await send<{ accounts: BankAccount[] }>('GET /bank-accounts')
    return data.accounts.map(({ name, balancePaise }) => [name, balancePaise])
  }
  const correct = (payment: string, source: string) =>
    send(`PATCH /payments/${payment}`, { source, receivedAt: '2026-12-20T06:00:00.000Z' })
  // "Other" tells of no other place.
  for (const source of ['BANK', 'OTHER']) await correct(named, source)
  // HDFC holds 10,000 + 700. The second payment went through BANK and then OTHER, and neither
  // correction moved it out of its account.
  expect(await held()).toEqual([
    ['HDFC', 10_700],
    ['Drawer', 0],
  ])
  // Cash belongs in the drawer, so both payments leave the bank together and the sum of 10,700 is
  // kept across the two accounts.
  for (const payment of [id, named]) await correct(payment, 'CASH')
  expect(await held()).toEqual([
    ['HDFC', 0],
    ['Drawer', 10_700],
  ])
  expect(await receipt()).toMatchObject({
    source: 'CASH',
    receivedAt: '2026-12-20T06:00:00.000Z',
  })
})

test('a jeweller may not take two lakh in cash; every other shop is warned', async () => {
  const jeweller = await open('jewellery', 30_000_000)
  // Two lakh rupees are 20,000,000 paise. The limit itself is already refused, and one paisa less
  // is accepted.
  expect((await jeweller.pay(20_000_000)).details?.code).toBe('CASH_LIMIT_DAY')
  const cash = (await jeweller.pay(19_999_999)).data
  expect((await jeweller.apply(cash.id, 19_999_999)).status).toBe(200)
  // One paisa on the next day is fine for the day, but the bill would then have taken 19,999,999 +
  // 1 in cash. So taking the money succeeds and applying it is what fails.
  const next = (await jeweller.pay(1, 'CASH', '2026-12-23T06:00:00.000Z')).data
  expect((await jeweller.apply(next.id, 1)).details?.code).toBe('CASH_LIMIT')
  // Nor may what was typed otherwise become so much.
  const transfer = (await jeweller.pay(20_000_000, 'UPI', '2026-12-21T06:00:00.000Z')).data
  // Three ways to reach the limit by correction: a transfer of two lakh is called cash, a small
  // amount is raised to two lakh, or one paisa is moved to the day that already has 19,999,999.
  for (const [id, changes] of [
    [transfer.id, { source: 'CASH' }],
    [next.id, { amountPaise: 20_000_000 }],
    [next.id, { receivedAt: '2026-12-22T06:00:00.000Z' }],
  ] as const) {
    const corrected = await jeweller.send(`PATCH /payments/${id}`, changes)
    // The changes are compared along with the code so that a failure shows which of the cases
    // broke.
    expect([changes, corrected.details?.code]).toEqual([changes, 'CASH_LIMIT_DAY'])
  }
  // Being close to the limit does not freeze a payment: a correction that stays below it goes
  // through.
  const { data } = await jeweller.send(`PATCH /payments/${cash.id}`, { amountPaise: 19_999_998 })
  expect(data).toMatchObject({ amountPaise: 19_999_998 })

  // Three people without a name, one after the other.
  const { id: contactId } = await jeweller.make('/contacts', { displayName: 'Walk-in customer' })
  // Three times 8,000,000 makes 24,000,000, which is over the limit for one person. Under the
  // walk-in contact the amounts are not added up, so each is accepted.
  const cash80 = { source: 'CASH', amountPaise: 8_000_000, contactId }
  for (const _ of [1, 2, 3])
    expect(await jeweller.send('POST /payments', cash80)).toMatchObject({ status: 200 })

  const grocer = await open('kirana', 30_000_000)
  // The same amount that a jeweller is refused is taken here, and the warning travels with the
  // saved payment.
  expect((await grocer.pay(20_000_000)).data).toMatchObject({
    cashWarning: { code: 'CASH_RECEIPT_LINE', todayPaise: 20_000_000, limitPaise: 20_000_000 },
  })
})

test('money is given back once, what no bill has used first, and then its bill is owed again', async () => {
  const { send, bill, pay, apply, due } = await open('kirana', 10_000)
  const { id } = (await pay(12_000)).data
  await apply(id, 10_000)
  // The key is sent as a header, and only when given, so that a repeat of the same request can be
  // told from a second refund of the same amount.
  const refund = (amountPaise: number, key?: string) =>
    send<Saved<Payment>>(
      `POST /payments/${id}/refund`,
      { amountPaise, reason: 'Paid twice' },
      key ? { 'Idempotency-Key': key } : undefined,
    )
  expect((await refund(12_001)).details).toEqual({ code: 'MORE_THAN_PAID', leftPaise: 12_000 })
  // Sent twice under one key, the refund counts once. Of 12,000 the bill had used 10,000, so the
  // 3000 takes the free 2000 first and then 1000 off the bill, which leaves 9000 on it and 1000
  // due.
  await refund(3000, 'refund-1')
  expect((await refund(3000, 'refund-1')).data).toMatchObject({
    status: 'MATCHED',
    unappliedAmountPaise: 0,
    allocations: [{ amountPaise: 9000 }],
    refunds: [{ amountPaise: 3000, reason: 'Paid twice' }],
  })
  expect(await due()).toBe(1000)
  // Once money has gone back, the payment can be neither cancelled nor corrected to less than the
  // 3000 already refunded. Otherwise more would have gone out than ever came in.
  expect((await send(`POST /payments/${id}/cancel`, {})).details?.code).toBe('PAYMENT_REFUNDED')
  const less = await send(`PATCH /payments/${id}`, { amountPaise: 2999 })
  expect(less.details?.code).toBe('MORE_REFUNDED')
  expect((await refund(9001)).details?.code).toBe('MORE_THAN_PAID')
  // What is left is 12,000 - 3000 = 9000. Giving that back empties the payment, and the bill owes
  // its full 10,000 again.
  expect((await refund(9000)).data).toMatchObject({ status: 'REFUNDED', allocations: [] })
  expect(await due()).toBe(10_000)
  // Cancelling the bill frees the payments on it, and that must not turn a refunded payment back
  // into usable money.
  await send(`POST /invoices/${bill.id}/cancel`, {})
  expect((await send(`GET /payments/${id}`)).data).toMatchObject({ status: 'REFUNDED' })
})

test('a bill that goes to another customer takes its own money along, and none that the first one had', async () => {
  const { send, make, bill, pay, apply, due } = await open('kirana', 10_000)
  // This money came on 10 December, before the bill of the 22nd, so it belongs to the first
  // customer and stays with them when the bill moves. The 4000 paid afterwards goes along, which
  // leaves 6000 due.
  const ahead = (await pay(6000, 'UPI', '2026-12-10T06:00:00.000Z')).data
  await apply(ahead.id, 6000)
  const now = (await pay(4000)).data
  await apply(now.id, 4000)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const moved = await send(`PATCH /invoices/${bill.id}`, { contactId })
  expect([moved.error, await due()]).toEqual([undefined, 6000])
  const { data } = await send<{ items: Saved<Payment>[] }>('GET /payments')
  expect(data.items).toMatchObject([
    { id: now.id, contactId, status: 'MATCHED' },
    { id: ahead.id, contactId: ahead.contactId, unappliedAmountPaise: 6000, allocations: [] },
  ])
})

test('a payment finds the bills that it may be for', async () => {
  const { make, send, bill, pay, apply, shop, join } = await open('kirana', 10_000)
  const { data: issued } = await send<Saved<Bill>>(`GET /invoices/${bill.id}`)
  // Flattens an answer into its status followed by the reasons of all suggestions, so that one
  // comparison covers both.
  const suggested = async (payment: object) => {
    const { id } = await make('/payments', { source: 'UPI', ...payment })
    const { data } = await send<Saved<Payment>>(`POST /payments/${id}/reconcile`, {})
    return [data.status, ...data.suggestions.flatMap(({ reasons }) => reasons)]
  }
  const [exact, part] = ['amount_matches_balance_due', 'partial_amount_possible']
  expect(await suggested({ amountPaise: 10_000 })).toEqual(['SUGGESTED', exact])
  expect(await suggested({ amountPaise: 9999 })).toEqual(['UNMATCHED'])
  // The amount alone gave no match for 9999, but a payer's name does, whatever its case and the
  // blanks around it.
  expect(await suggested({ amountPaise: 9999, payerName: ' kiran patel' })).toEqual([
    'SUGGESTED',
    part,
  ])
  // Writes the bill number as a bank statement might: in small letters, with blanks for the
  // slashes. It must still be recognised, even for a payment of one paisa.
  const reference = `UPI 4411 ${issued.invoiceNumber?.toLowerCase().replaceAll('/', ' ')}`
  expect(await suggested({ amountPaise: 1, reference })).toEqual([
    'SUGGESTED',
    part,
    'reference_mentions_invoice_number',
  ])
  // The amount fits exactly, but the payment belongs to another customer, and that rules the bill
  // out.
  const { id: stranger } = await make('/contacts', { displayName: 'Asha' })
  expect(await suggested({ amountPaise: 10_000, contactId: stranger })).toEqual(['UNMATCHED'])
  // To a colleague who sees only their own the bill would be shown, and then refused.
  const ravi = join(shop, 'accountant')
  chooseAccess(shop, ravi.id, { recordScope: 'OWN' })
  const { data: money } = await ravi.send('POST /payments', { source: 'UPI', amountPaise: 10_000 })
  const { data: found } = await ravi.send(`POST /payments/${String(money['id'])}/reconcile`, {})
  expect(found).toMatchObject({ status: 'UNMATCHED', suggestions: [] })

  // A bill with nothing due is no longer suggested, even for the amount that matched it at the
  // start.
  await apply((await pay(10_000)).data.id, 10_000)
  expect(await suggested({ amountPaise: 10_000 })).toEqual(['UNMATCHED'])
})

// The digits are grouped as rupees and paise, so 43_700_00 is 43,700 rupees. In the second case
// 60,000 - 43,700 = 16,300 rupees stay on account.
test.each([
  ['all of it for a bill', 43_700_00, undefined],
  ['some of it on account', 60_000_00, 16_300_00],
])(
  'a receipt tells what came in, and what the customer kept for the tax office: %s',
  async (_, amountPaise, onAccountPaise) => {
    const { make, send, bill, apply, shop } = await open('services', 43_700_00)
    const { data: owed } = await send<Saved<Bill>>(`GET /invoices/${bill.id}`)
    const paid = { source: 'BANK', amountPaise, contactId: owed.contactId }
    // The tax kept back is part of amountPaise and not on top of it, so what reached the shop is
    // the amount less 37 rupees.
    const { id } = await make('/payments', { ...paid, tdsPaise: 37_00, tdsSection: '194C' })
    await apply(id, 43_700_00)
    const { data } = await send<Saved<Receipt>>(`POST /payments/${id}/receipt`, {})
    const { documentSnapshot: told } = data
    // In both cases the receipt gives as its amount what went to the bill, also where the payment
    // itself was 60,000 rupees.
    expect(told).toMatchObject({ amountPaise: 43_700_00, tdsPaise: 37_00, tdsSection: '194C' })
    expect([told.cashPaise, told.onAccountPaise]).toEqual([amountPaise - 37_00, onAccountPaise])
    const paper = receiptPage(shop, data.id, 'A5')
    // Money on account is missing in the first case. It becomes 0 here and is skipped, as there is
    // no such figure to find on the paper.
    for (const paise of [amountPaise, amountPaise - 37_00, onAccountPaise ?? 0]) {
      if (paise > 0) expect(paper).toContain(formatPaise(paise))
    }
  },
)
