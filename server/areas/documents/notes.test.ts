import { expect, test } from 'vitest'
import { qtyToMillis } from '#/billing/units'
import type { CashFlow } from '#/books/accounting/client'
import { goesBackPaise } from '#/documents/sales/credit/rules/payBack'
import type { BillForNote } from '#/documents/sales/notes/client'
import type { ContactLedger } from '#/masters/parties/client'
import type { ActivityEvent } from '#/money/dues/client'
import { bills, type Bill } from '../../core/bills/bills'
import { fitsOn } from '../../core/bills/fitsOn'
import type { Business } from '../../core/business/business'
import { sumsOf, balancesAt, soldLines, vouchersOf } from '../../core/books/books'
import { ALL_DAYS } from '../../core/books/voucher'
import { owedAt } from '../../core/figures/figures'
import { paidAheadBy, toAskOn } from '../../core/figures/owedInAll'
import { creditNotes, type CreditNote } from '../../core/notes/creditNotes'
import { correctRate } from '../../core/notes/correctRate'
import { type SalesDebitNote, salesDebitNotes } from '../../core/notes/debitNotes'
import { noteLockOf } from '../../core/notes/noteLock'
import { qtyForAmount } from '#/documents/sales/credit/rules/amounts'
import { creditNoteOnPaper } from '../../core/notes/paper'
import { payBackOf } from '../../core/notes/payBack'
import { payments } from '../../core/payments/payments'
import { gstr1Of } from '../../core/returns/gstr1'
import { savePreferences } from '../../core/settings/preferences'
import { onHandOf } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'
import type { Trade } from '../../demo/trades'
import type { Saved } from '../../frame/records'

const DAY = '2026-12-22T06:00:00.000Z'
const sum = (numbers: number[]) => numbers.reduce((all, number) => all + number, 0)

const REASON = { 'X-Edit-Reason': 'Typed%20wrongly' }

interface PayBack {
  status: string
  owedPaise: number
  paidBackPaise: number
}

async function open(trade: Trade = 'retail', roundOff = false) {
  const server = testShop(trade, DAY)
  const { make, send, shop } = server
  savePreferences(shop, { invoiceRoundOffEnabled: roundOff, negativeStockPolicy: 'ALLOW' })
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const item = async (sellingPricePaise: number, more: object = {}) =>
    (
      await make('/products', {
        name: 'Tea',
        hsnCode: '0902',
        sellingPricePaise,
        defaultGstRateBps: 500,
        ...more,
      })
    ).id
  const sell = async (lines: object[], header: object = {}) => {
    const draft = await make('/invoices', { contactId, invoiceDate: DAY, lines, ...header })
    return (await send<Saved<Bill>>(`POST /invoices/${draft.id}/issue`, {})).data
  }
  const pay = async (bill: Saved<Bill>, amountPaise: number, source = 'UPI') => {
    const { id } = await make('/payments', { source, amountPaise, contactId: bill.contactId })
    await send(`POST /payments/${id}/allocate`, {
      allocations: [{ invoiceId: bill.id, amountPaise }],
    })
    return id
  }
  const draft = (bill: Saved<Bill>, lines: object[]) =>
    send<Saved<CreditNote>>('POST /credit-notes', {
      originalInvoiceId: bill.id,
      reason: 'Damaged',
      lines: lines.map((line, at) => ({ originalInvoiceLineId: bill.lines[at]?.id, ...line })),
    })
  const credit = async (bill: Saved<Bill>, lines: object[]) => {
    const { data, details, error } = await draft(bill, lines)
    if (error) return { note: data, code: details?.code, error }
    const { data: now } = await send<BillForNote>(`GET /invoices/${bill.id}`)
    const issued = await send<Saved<CreditNote>>(`POST /credit-notes/${data.id}/issue`, {})
    if (!issued.error) {
      // What is told before "Issue" is what is given back after it.
      const { owedPaise } = payBackOf(shop, issued.data)
      expect(goesBackPaise(data.totalPaise, now)).toBe(owedPaise)
    }
    return { note: issued.data, code: issued.details?.code, error: issued.error }
  }
  const billNow = (bill: Saved<Bill>) => bills(shop).get(bill.id)
  return { ...server, contactId, item, sell, pay, draft, credit, billNow }
}

test.each([
  ['all of it is paid', 3_100_00, [2_100_00, 2_100_00]],
  ['a part is owed', 1_000_00, [0, 2_100_00]],
])(
  'what was paid in advance goes back with the goods, and was told before: %s',
  async (_, paidPaise, back) => {
    const { contactId, item, make, send, pay, credit, shop } = await open()
    const lines = [{ productId: await item(2_000_00), quantity: '2' }]
    const { id } = await make('/sales-orders', { contactId, lines })
    await send(`POST /sales-orders/${id}/advance`, { amountPaise: 1_100_00, source: 'CASH' })
    const path = `POST /sales-orders/${id}/convert-to-invoice`
    const { invoiceId } = (await send<{ invoiceId: string }>(path, {})).data
    const bill = (await send<Saved<Bill>>(`POST /invoices/${invoiceId}/issue`, {})).data
    await pay(bill, paidPaise)
    const given = []
    for (const _one of back) {
      const { note } = await credit(bill, [{ quantity: '1' }])
      given.push(payBackOf(shop, note).owedPaise)
    }
    expect(given).toEqual(back)
  },
)

test('returns add up to the bill, however it comes back', async () => {
  const { item, sell, credit, billNow, shop } = await open()
  const tea = await item(14_30)
  const lines = [{ productId: tea, quantity: '3' }]
  const bill = await sell(lines)
  expect(bill.totalPaise).toBe(45_04)
  const one = [{ quantity: '1' }]
  const totals = []
  for (const _ of [1, 2, 3]) totals.push((await credit(bill, one)).note.totalPaise)
  expect(totals).toEqual([15_02, 15_02, 15_00])
  expect(billNow(bill)).toMatchObject({ creditedPaise: 45_04, balanceDuePaise: 0 })
  expect((await credit(bill, one)).error).toBe('Tea: all of it came back already.')

  // Free pieces come back too, each at its share of what was paid.
  const offer = await sell([{ productId: tea, quantity: '5', freeQuantity: '1' }])
  expect((await credit(offer, [{ quantity: '7' }])).code).toBe('MORE_THAN_BILLED')
  const { note } = await credit(offer, [{ quantity: '6' }])
  expect(note.totalPaise).toBe(offer.totalPaise)
  expect(creditNoteOnPaper(shop, note.id).bill.lines[0]?.description).toBe('1 of 6 were free')
})

test('of a ticket, and of work that a desk has written in words, any amount can be given back', async () => {
  const { sell, credit, billNow } = await open('services')
  const fee = { description: 'Booking fee', hsnCode: '998551', gstRateBps: 1800 }
  const flight = { pureAgent: true, receiptNo: 'IX-55120', receiptAmountPaise: 8_150_00 }
  const bill = await sell(
    [{ ...fee, quantity: '1', unitPricePaise: 400_00, priceIncludesTax: false }],
    { additionalCharges: [{ name: 'Flight', amountPaise: 8_150_00, gstRateBps: 0, ...flight }] },
  )
  expect(bill.totalPaise).toBe(8_622_00)
  const back = async (at: number, amountPaise: number) => {
    const line = bill.lines[at]!
    const quantity = qtyForAmount(line.quantity, line.lineTotalPaise, amountPaise)
    const { note } = await credit(bill, [{ originalInvoiceLineId: line.id, quantity, amountPaise }])
    return [note.totalPaise, note.totalTaxPaise]
  }
  expect([await back(1, 5_300_00), await back(0, 118_00)]).toEqual([
    [5_300_00, 0],
    [118_00, 18_00],
  ])
  // A phone with the older form sends it without a quantity.
  const older = [{ quantity: '0', amountPaise: 118_00 }]
  expect((await credit(bill, older)).note.totalPaise).toBe(118_00)
  expect(billNow(bill).creditedPaise).toBe(5_536_00)
})

test('tablets of a strip come back one by one, at what each cost', async () => {
  const { item, sell, credit, shop, billNow } = await open('pharmacy')
  const strip = (factor: number) => ({
    hsnCode: '3004',
    defaultGstRateBps: 0,
    unitRates: [{ unit: 'STRIP', factor, ratePaise: 45_00 }],
  })
  const sold = async (factor: number) => {
    const productId = await item(5_00, strip(factor))
    const bill = await sell([{ productId, quantity: '1', unit: 'STRIP' }])
    return { productId, bill, back: (quantity: string) => credit(bill, [{ quantity }]) }
  }
  const ten = await sold(10)
  const { note } = await ten.back('0.4')
  expect([note.totalPaise, onHandOf(shop, ten.productId)]).toEqual([18_00, -6_000])
  expect(creditNoteOnPaper(shop, note.id).bill.lines).toMatchObject([
    { quantity: '4', unit: 'PCS', unitPricePaise: 4_50 },
  ])

  // Seven of fifteen are no whole thousandths of a strip; nor is a sixth, of which there are six.
  const fifteen = await sold(15)
  expect((await fifteen.back('0.467')).note.totalPaise).toBe(21_00)
  const six = await sold(6)
  for (let tablet = 1; tablet <= 6; tablet++) {
    expect((await six.back('0.167')).note.totalPaise).toBe(7_50)
  }
  expect([billNow(six.bill).creditedPaise, onHandOf(shop, six.productId)]).toEqual([45_00, 0])
  expect((await six.back('0.167')).code).toBe('MORE_THAN_BILLED')
})

test('money off for paying early lowers the GST, and brings no cloth back', async () => {
  const { item, sell, credit, billNow, shop } = await open('garments')
  const cloth = await item(100_00, { name: 'Suiting', unit: 'MTR' })
  const bill = await sell([{ productId: cloth, quantity: '100' }])
  const { note } = await credit(bill, [{ quantity: '0', amountPaise: 210_00 }])
  expect(note).toMatchObject({ totalPaise: 210_00, taxableAmountPaise: 200_00, cgstPaise: 5_00 })
  expect([billNow(bill).balanceDuePaise, onHandOf(shop, cloth)]).toEqual([10_290_00, -100_000])
  expect((await credit(bill, [{ quantity: '0' }])).code).toBe('BAD_QUANTITY')
  // All of it can come back still, at what was paid for it.
  expect((await credit(bill, [{ quantity: '100' }])).note.totalPaise).toBe(10_290_00)
  expect([billNow(bill).balanceDuePaise, onHandOf(shop, cloth)]).toEqual([0, 0])
})

test('a note has the bags of a line that came back whole, not of a part', async () => {
  const { item, sell, draft } = await open('mandi')
  const productId = await item(17_50, { defaultGstRateBps: 0 })
  const tradeFields = { lotNo: '1', bagCount: 40 }
  const bill = await sell([{ productId, quantity: '2000', tradeFields }])
  const fieldsOf = async (quantity: string) =>
    (await draft(bill, [{ quantity }])).data.lines[0]?.tradeFields
  expect([await fieldsOf('200'), await fieldsOf('2000')]).toEqual([{ lotNo: '1' }, tradeFields])
})

test('the last return takes the round-off along, and no return is worth more than the bill', async () => {
  const { item, sell, credit } = await open('retail', true)
  const [a, b] = [
    await item(10_19, { defaultGstRateBps: 0 }),
    await item(30, { defaultGstRateBps: 0 }),
  ]
  const bill = await sell([
    { productId: a, quantity: '1' },
    { productId: b, quantity: '1' },
  ])
  expect(bill.totalPaise).toBe(10_00)
  const first = await credit(bill, [{ quantity: '1' }])
  expect(first.note).toMatchObject({ totalPaise: 10_00, roundOffPaise: -19 })
  const last = await credit(bill, [{ originalInvoiceLineId: bill.lines[1]?.id, quantity: '1' }])
  expect(last.note).toMatchObject({ totalPaise: 0, roundOffPaise: -30 })

  // Cash that a drawer can pay.
  const untaxed = { defaultGstRateBps: 0 }
  const goods = [await item(639_01, untaxed), await item(60_00, untaxed)]
  const cashBill = await sell(goods.map((productId) => ({ productId, quantity: '1' })))
  const back = await credit(cashBill, [{ quantity: '1' }])
  expect([cashBill.totalPaise, back.note.totalPaise]).toEqual([699_00, 639_00])

  // What was paid for one of three comes back, though a third of each tax falls short of it by a paisa.
  const sachet = await item(22_50, { priceIncludesTax: true })
  const three = await sell([{ productId: sachet, quantity: '3' }])
  const one = (await credit(three, [{ quantity: '1' }])).note
  expect([one.totalPaise, one.roundOffPaise]).toEqual([23_00, 50])

  // A bill of some tablets has its paise, and so has the one that comes back.
  const few = await sell([{ productId: await item(2_37, untaxed), quantity: '3' }])
  expect([few.totalPaise, (await credit(few, [{ quantity: '1' }])).note.totalPaise]).toEqual([
    7_11, 2_37,
  ])
})

test('a note that rounding has left nothing of is no sale in the GST return', async () => {
  const { item, sell, credit, make, shop } = await open('retail', true)
  const clinic = { displayName: 'Clinic', gstin: '24AAACC4175D1Z4', stateCode: '24' }
  const { id: contactId } = await make('/contacts', clinic)
  const lines = [{ productId: await item(9_70) }, { productId: await item(28) }]
  const bill = await sell(
    lines.map((line) => ({ ...line, quantity: '1' })),
    { contactId },
  )
  await credit(bill, [{ quantity: '1' }])
  const last = await credit(bill, [{ originalInvoiceLineId: bill.lines[1]?.id, quantity: '1' }])
  expect(last.note.totalPaise).toBe(0)
  const { cdnr } = gstr1Of(shop, { from: '2026-12-01', to: '2026-12-31' })
  expect(cdnr.flatMap(({ rates }) => rates.map((rate) => rate.taxablePaise))).toEqual([9_70, 28])
})

test('a refunded dish is gone, and the last one takes the service charge along', async () => {
  const { item, sell, credit, draft, shop } = await open('restaurant')
  const [dal, paneer] = [await item(180_00), await item(240_00)]
  const bill = await sell(
    [
      { productId: dal, quantity: '2' },
      { productId: paneer, quantity: '1' },
    ],
    { additionalCharges: [{ name: 'Service charge', amountPaise: 60_00, gstRateBps: 500 }] },
  )
  expect(bill.totalPaise).toBe(693_00)
  const charge = { originalInvoiceLineId: bill.lines[2]?.id, quantity: '1' }
  expect((await draft(bill, [charge])).error).toBe(
    'The service charge cannot be refunded on its own.',
  )
  expect((await credit(bill, [{ quantity: '2' }])).note.totalPaise).toBe(378_00)
  const rest = await credit(bill, [{ ...charge, originalInvoiceLineId: bill.lines[1]?.id }])
  expect(rest.note.totalPaise).toBe(315_00)
  expect(onHandOf(shop, dal)).toBe(-2000)
})

test('work is credited by an amount, with its GST', async () => {
  const { make, sell, credit } = await open()
  const service = await make('/service-items', {
    name: 'Repair',
    sacCode: '998719',
    sellingPricePaise: 1000_00,
    defaultGstRateBps: 1800,
  })
  const bill = await sell([{ serviceItemId: service.id, quantity: '1' }])
  const by = (amountPaise: number) => credit(bill, [{ quantity: '0.333', amountPaise }])
  const { note } = await by(393_33)
  expect(note).toMatchObject({ totalPaise: 393_33, cgstPaise: 30_00, sgstPaise: 30_00 })
  await by(393_33)
  expect((await by(393_35)).error).toBe('Repair: only ₹393.34 is left to credit on this bill.')
  expect((await by(393_34)).note).toMatchObject({ totalPaise: 393_34, cgstPaise: 30_00 })
})

test('only pieces of the line come back, once, and may be sold again', async () => {
  const { item, sell, credit, send, shop } = await open()
  const phone = await item(100_00, { hsnCode: '8517', tracksSerials: true })
  const sold = (...serialNumbers: string[]) => [
    { productId: phone, quantity: String(serialNumbers.length), serialNumbers },
  ]
  const bill = await sell(sold('A1', 'A2', 'A3'))
  const back = (quantity: string, ...serialNumbers: string[]) =>
    credit(bill, [{ quantity, serialNumbers }])
  expect((await back('1')).code).toBe('SERIALS_MISSING')
  expect((await back('1', 'B9')).code).toBe('SERIAL_NOT_BILLED')
  const { note } = await back('1', 'A2')
  expect((await back('1', 'A2')).error).toBe('A2 is not on this line, or came back already.')
  const again = await sell(sold('A2'))
  expect(again.status).toBe('ISSUED')

  // Neither a change of the note nor the end of its bill takes the piece away from who has it now.
  const lines = [{ ...note.lines[0], serialNumbers: ['A1'] }]
  const changed = await send(
    `PATCH /credit-notes/${note.id}`,
    { reason: 'Another one', lines },
    REASON,
  )
  expect(changed.details?.code).toBe('SERIAL_SOLD')
  expect((await back('2')).note.lines[0]?.serialNumbers).toEqual(['A1', 'A3'])
  await send(`POST /invoices/${bill.id}/cancel`, {}, REASON)
  expect(onHandOf(shop, phone)).toBe(-1000)
  const draft = await send<{ id: string }>('POST /invoices', {
    contactId: bill.contactId,
    invoiceDate: DAY,
    lines: sold('A2'),
  })
  expect((await send(`POST /invoices/${draft.data.id}/issue`, {})).details?.code).toBe(
    'SERIAL_SOLD',
  )
})

test('money goes back once, or stays for the next bill', async () => {
  const { item, sell, pay, credit, send, billNow, shop, make } = await open()
  const tea = await item(100_00, { defaultGstRateBps: 0 })
  const five = [{ productId: tea, quantity: '5' }]
  const bill = await sell(five)
  await pay(bill, 400_00)
  const { note } = await credit(bill, [{ quantity: '2' }])
  const state = async (id = note.id) =>
    (await send<PayBack>(`GET /credit-notes/${id}/pay-back`)).data
  // One of the two pieces had not been paid yet.
  expect(await state()).toMatchObject({ status: 'ISSUED', owedPaise: 100_00, paidBackPaise: 0 })

  const payBack = (key: string, id = note.id) =>
    send<PayBack>(
      `POST /credit-notes/${id}/pay-back`,
      { source: 'CASH' },
      { 'Idempotency-Key': key },
    )
  expect((await payBack('k1')).data).toMatchObject({ owedPaise: 0, paidBackPaise: 100_00 })
  expect((await payBack('k1')).data.paidBackPaise).toBe(100_00)
  expect((await payBack('k2')).details?.code).toBe('NOTHING_OWED')
  expect(billNow(bill)).toMatchObject({ paidPaise: 300_00, balanceDuePaise: 0 })
  const money = vouchersOf(shop, ALL_DAYS).flatMap(({ type, postings }) =>
    postings.flatMap(({ account, mode, paise }) =>
      account === 'money' ? [[type, mode, paise]] : [],
    ),
  )
  expect(money).toEqual([
    ['payment', 'UPI', 400_00],
    ['refund', 'CASH', -100_00],
  ])

  const second = (await credit(bill, [{ quantity: '2' }])).note
  const credits = async () =>
    (
      await send<{ balancePaise: number; keepable: object[]; spent: object[]; vouchers: object[] }>(
        `GET /store-credit/customers/${bill.contactId}`,
      )
    ).data
  expect((await credits()).keepable).toEqual([
    {
      creditNoteId: second.id,
      creditNoteNumber: second.creditNoteNumber,
      owedPaise: 200_00,
    },
  ])
  await send(`POST /store-credit/credit-notes/${second.id}/keep`, {})
  expect(await credits()).toMatchObject({ balancePaise: 200_00, keepable: [] })
  expect(await state(second.id)).toMatchObject({ owedPaise: 0, paidBackPaise: 0 })
  expect((await payBack('k3', second.id)).details?.code).toBe('NOTHING_OWED')
  const { data: activity } = await send<{ events: ActivityEvent[] }>(
    'GET /billing-reports/activity',
  )
  const received = activity.events.filter(({ kind }) => kind === 'PAYMENT_RECEIVED')
  expect(received.map(({ amountPaise }) => amountPaise)).toEqual([400_00])
  const [voucher] = payments(shop).list({ where: { source: 'OTHER' } })
  expect((await send(`POST /payments/${voucher?.id}/cancel`, {}, REASON)).details?.code).toBe(
    'STORE_CREDIT',
  )

  const next = await sell([{ productId: tea, quantity: '1' }])
  const spend = (amountPaise: number) =>
    send('POST /store-credit/apply', { invoiceId: next.id, amountPaise })
  expect((await spend(150_00)).details?.code).toBe('MORE_THAN_CREDIT')
  expect((await spend(80_00)).status).toBeLessThan(300)
  expect(billNow(next).balanceDuePaise).toBe(20_00)
  expect(await credits()).toMatchObject({
    balancePaise: 120_00,
    spent: [{ invoiceId: next.id, amountPaise: 80_00 }],
    vouchers: [{ amountPaise: 200_00, leftPaise: 120_00 }],
  })

  const walkIn = (await make('/contacts', { displayName: 'Walk-in' })).id
  const nameless = await sell(five, { contactId: walkIn })
  await pay(nameless, 500_00)
  const { note: third } = await credit(nameless, [{ quantity: '1' }])
  const kept = await send(`POST /store-credit/credit-notes/${third.id}/keep`, {})
  expect(kept.details?.code).toBe('WALK_IN_CREDIT')
})

test('goods whose bill was paid on account are paid back, and once', async () => {
  const { item, sell, pay, credit, send, make, shop, clock, join, contactId } = await open()
  const fan = await item(600_00, { name: 'Fan', hsnCode: '8414', defaultGstRateBps: 1800 })
  const give = async (amountPaise: number, bill?: Saved<Bill>) =>
    bill ? pay(bill, amountPaise) : make('/payments', { source: 'UPI', amountPaise, contactId })
  const owed = async (id: string) =>
    (await send<PayBack>(`GET /credit-notes/${id}/pay-back`)).data.owedPaise
  const payBack = (id: string) => send(`POST /credit-notes/${id}/pay-back`, { source: 'CASH' })
  const keepable = async () =>
    (
      await send<{ keepable: { owedPaise: number }[] }>(`GET /store-credit/customers/${contactId}`)
    ).data.keepable.map(({ owedPaise }) => owedPaise)

  const bill = await sell([{ productId: fan, quantity: '5' }])
  await give(1000_00, bill)
  await give(2540_00)
  const { note } = await credit(bill, [{ quantity: '1' }])
  expect([await owed(note.id), await keepable()]).toEqual([708_00, [708_00]])
  expect((await payBack(note.id)).data).toMatchObject({ owedPaise: 0, paidBackPaise: 708_00 })
  expect((await payBack(note.id)).details?.code).toBe('NOTHING_OWED')
  // It is no advance for the next bill either.
  expect(paidAheadBy(shop, contactId)).toBe(0)

  // Of two notes the money is for both, and not for each.
  clock.now += 1000
  const second = (await credit(bill, [{ quantity: '1' }])).note
  clock.now += 1000
  const third = (await credit(bill, [{ quantity: '2' }])).note
  expect([await owed(note.id), await owed(second.id), await owed(third.id)]).toEqual([
    0, 708_00, 1416_00,
  ])
  await send(`POST /store-credit/credit-notes/${third.id}/keep`, {})
  expect([await owed(third.id), await keepable()]).toEqual([0, [708_00]])
  const next = await sell([{ productId: fan, quantity: '4' }])
  expect([await owed(second.id), await keepable()]).toEqual([0, []])
  expect(toAskOn(shop, next)).toBe(708_00)

  // Store credit is given back already: of a note that is worth more, nothing more is owed for it.
  const { id: gita } = await make('/contacts', { displayName: 'Gita', stateCode: '24' })
  const hers = await sell([{ productId: fan, quantity: '5' }], { contactId: gita })
  await sell([{ productId: fan, quantity: '1' }], { contactId: gita })
  await make('/payments', { source: 'UPI', amountPaise: 3648_00, contactId: gita })
  const { note: part } = await credit(hers, [{ quantity: '1' }])
  expect(await owed(part.id)).toBe(108_00)
  await send(`POST /store-credit/credit-notes/${part.id}/keep`, {})
  expect(await owed(part.id)).toBe(0)

  // What somebody pays ahead later is for what they buy next.
  clock.now += 86_400_000
  const nextDay = join(shop)
  const ahead = { source: 'UPI', amountPaise: 5000_00, contactId }
  await nextDay.send('POST /payments', ahead)
  expect(payBackOf(shop, second).owedPaise).toBe(0)
  expect(sum(balancesAt(shop, '9999-12-31').map(({ paise }) => paise))).toBe(0)
  const { data: ledger } = await nextDay.send<ContactLedger>(`GET /contacts/${contactId}/ledger`)
  expect(ledger.closingBalancePaise).toBe(708_00 - 5000_00)
})

test.each(['store credit', 'an earlier return', 'a credit from older books'])(
  'what a bill was paid with beside money stands again, and goes back with no goods: %s',
  async (kind) => {
    const { contactId, item, sell, pay, credit, send, shop } = await open('garments')
    const one = [{ quantity: '1' }]
    const buy = async (paise: number, toPayPaise: number) => {
      const saree = await item(paise, { defaultGstRateBps: 0 })
      const bill = await sell([{ productId: saree, quantity: '1' }])
      expect(toAskOn(shop, bill)).toBe(toPayPaise)
      await pay(bill, toPayPaise)
      return (await credit(bill, one)).note
    }
    if (kind === 'a credit from older books') {
      await send(`PATCH /contacts/${contactId}`, { openingBalancePaise: -150_00 })
    } else {
      const { id } = await buy(150_00, 150_00)
      if (kind === 'store credit') await send(`POST /store-credit/credit-notes/${id}/keep`, {})
    }
    for (const _ of [1, 2]) {
      const note = await buy(850_00, 700_00)
      expect(payBackOf(shop, note).owedPaise).toBe(700_00)
      await send(`POST /credit-notes/${note.id}/pay-back`, { source: 'CASH' })
      expect(paidAheadBy(shop, contactId)).toBe(150_00)
    }
  },
)

test('what a finance company has not paid yet is owed to nobody when the goods come back', async () => {
  const { contactId, item, make, sell, credit, shop } = await open()
  await make('/payments', { source: 'UPI', amountPaise: 450_00, contactId })
  const lines = [{ productId: await item(7_500_00), quantity: '1' }]
  const bill = await sell(lines, { tradeFields: { emiFinancer: 'Tapti Finance' } })
  const { note } = await credit(bill, [{ quantity: '1' }])
  expect([payBackOf(shop, note).owedPaise, paidAheadBy(shop, contactId)]).toEqual([0, 450_00])
})

test('a bill that was made dearer by a debit note, and paid on account, gives back all that comes back', async () => {
  const { contactId, item, make, send, sell, credit, shop, clock } = await open()
  const bill = await sell([{ productId: await item(1_000_00), quantity: '1' }])
  const draft = await make('/sales-debit-notes', {
    originalInvoiceId: bill.id,
    reason: 'Fitting',
    lines: [{ originalInvoiceLineId: bill.lines[0]!.id, additionalUnitPricePaise: 1_000_00 }],
  })
  await send(`POST /sales-debit-notes/${draft.id}/issue`, {})
  clock.now += 1000
  const amountPaise = toAskOn(shop, bills(shop).get(bill.id))
  await make('/payments', { source: 'UPI', amountPaise, contactId })
  const { note } = await credit(bill, [{ quantity: '1' }])
  expect(payBackOf(shop, note).owedPaise).toBe(bill.totalPaise)
})

test('money of returned goods that a later bill is paid with is not given a second time', async () => {
  const { item, sell, pay, credit, send, make, shop, clock } = await open()
  const fan = await item(600_00, { name: 'Fan', hsnCode: '8414', defaultGstRateBps: 1800 })
  const returned = async (displayName: string) => {
    const { id: contactId } = await make('/contacts', { displayName, stateCode: '24' })
    const buy = (quantity: string) => {
      const invoiceDate = new Date((clock.now += 1000)).toISOString()
      return sell([{ productId: fan, quantity }], { contactId, invoiceDate })
    }
    const bill = await buy('3')
    await pay(bill, 2124_00)
    clock.now += 1000
    const { note } = await credit(bill, [{ quantity: '3' }])
    const spendable = async (on: Saved<Bill>) =>
      (
        await send<{ balancePaise: number }>(
          `GET /store-credit/customers/${contactId}?invoiceId=${on.id}`,
        )
      ).data.balancePaise
    return { note, buy, spendable }
  }
  const kiran = await returned('Kiran Shah')
  const other = await kiran.buy('1')
  expect(toAskOn(shop, other)).toBe(0)
  const back = await send<PayBack>(`POST /credit-notes/${kiran.note.id}/pay-back`, {
    source: 'CASH',
  })
  expect(back.data).toMatchObject({ owedPaise: 0, paidBackPaise: 1416_00 })
  expect(toAskOn(shop, other)).toBe(0)

  // A bill takes the money of the note before it, and a later note is paid out whole: neither gives the other's again.
  const mira = await returned('Mira')
  const paid = await mira.buy('3')
  const second = await mira.buy('1')
  await pay(second, 708_00)
  clock.now += 1000
  const { note: latest } = await credit(second, [{ quantity: '1' }])
  const owed = [mira.note, latest].map((note) => payBackOf(shop, note).owedPaise)
  expect([owed, toAskOn(shop, paid)]).toEqual([[0, 708_00], 0])

  const gita = await returned('Gita')
  await send(`POST /store-credit/credit-notes/${gita.note.id}/keep`, {})
  const next = await gita.buy('2')
  expect([toAskOn(shop, next), await gita.spendable(next)]).toEqual([0, 2124_00])
  const last = await gita.buy('2')
  expect([toAskOn(shop, last), await gita.spendable(last)]).toEqual([708_00, 708_00])
  const spend = { invoiceId: last.id, amountPaise: 1416_00 }
  expect((await send('POST /store-credit/apply', spend)).details?.code).toBe('MORE_THAN_CREDIT')
})

test('goods kept as store credit move no money, in the statement and in the cash flow', async () => {
  const { item, sell, pay, credit, send, shop, clock, join } = await open()
  const bolts = await item(240_00, { name: 'Bolt', hsnCode: '8302', defaultGstRateBps: 1800 })
  const bill = await sell([{ productId: bolts, quantity: '5' }])
  await pay(bill, 1416_00)
  const { note } = await credit(bill, [{ quantity: '5' }])
  await send(`POST /store-credit/credit-notes/${note.id}/keep`, {})
  const [voucher] = payments(shop).list({ where: { storeCreditOf: note.id } })
  clock.now += 86_400_000
  const nextDay = join(shop)
  const back = { amountPaise: 600_00, reason: 'Needs cash', source: 'CASH' }
  await nextDay.send(`POST /payments/${voucher?.id}/refund`, back)

  const { data: ledger } = await nextDay.send<ContactLedger>(
    `GET /contacts/${bill.contactId}/ledger`,
  )
  expect(
    ledger.lines.map((line) => [line.voucherType, line.debitPaise - line.creditPaise]),
  ).toEqual([
    ['invoice', 1416_00],
    ['payment', -1416_00],
    ['credit-note', -1416_00],
    ['refund', 600_00],
  ])
  expect(ledger).toMatchObject({ closingBalancePaise: -816_00, advancesHeldPaise: 816_00 })
  const { data: flow } = await nextDay.send<CashFlow>('GET /accounting/reports/cash-flow')
  const moved = flow.sections
    .flatMap(({ lines }) => lines)
    .flatMap(({ key, amountPaise }) => (amountPaise === 0 ? [] : [[key, amountPaise]]))
  expect(moved).toEqual([
    ['customers', 1416_00],
    ['refunds', -600_00],
  ])
  expect(flow.tiesOut).toBe(true)
})

/** The same numbers at every run: a failure can be looked at. */
function dice(seed: number): (sides: number) => number {
  let state = seed
  return (sides) => {
    state = (Math.imul(state, 1_103_515_245) + 12_345) >>> 0
    return Math.floor((state / 2 ** 32) * sides)
  }
}

test.each([
  { fromBps: 500, toBps: 1800, firstBack: null, restPaise: 1179_99 },
  { fromBps: 1800, toBps: 500, firstBack: null, restPaise: 1049_99 },
  { fromBps: 500, toBps: 1800, firstBack: '1', restPaise: 786_66 },
  { fromBps: 1800, toBps: 500, firstBack: '1', restPaise: 699_98 },
])(
  'what was corrected from $fromBps to $toBps comes back with the GST that it bears by now',
  async ({ fromBps, toBps, firstBack, restPaise }) => {
    const { shop, item, sell, credit, billNow, clock } = await open()
    const heater = await item(333_33, { defaultGstRateBps: fromBps })
    const bill = await sell([{ productId: heater, quantity: '3' }])
    const correct = (rateBps: number) =>
      correctRate(shop, {
        billId: bill.id,
        lineId: bill.lines[0]!.id,
        rateBps,
        hsnCode: '8516',
        reason: 'Heater',
      })
    const first = firstBack && (await credit(bill, [{ quantity: firstBack }])).note
    clock.now += 1000
    correct(toBps)
    clock.now += 1000
    const rest = await credit(bill, [{ quantity: firstBack ? '2' : '3' }])
    expect(rest.note).toMatchObject({ totalPaise: restPaise, lines: [{ gstRateBps: toBps }] })
    expect(billNow(bill).balanceDuePaise).toBe(0)
    // The return tells them under the right code, and nothing is left under either.
    const left = new Map<string, number>()
    for (const { hsnCode, gstRateBps, taxablePaise } of soldLines(shop, ALL_DAYS)) {
      const name = `${hsnCode} ${gstRateBps}`
      left.set(name, (left.get(name) ?? 0) + taxablePaise)
    }
    expect([...left]).toEqual([
      [`0902 ${fromBps}`, 0],
      [`8516 ${toBps}`, 0],
    ])
    expect(() => correct(fromBps)).toThrow('There is nothing to correct.')
    if (first) expect(noteLockOf(shop, first)).toMatchObject({ editable: false })
  },
)

test('what was sold without GST has no rate to correct', async () => {
  const { shop, item, sell } = await open()
  const lines = [{ productId: await item(333_33), quantity: '1' }]
  const bill = await sell(lines, { supplyType: 'EXPORT', exportType: 'WITHOUT_IGST_LUT' })
  const wrong = { billId: bill.id, lineId: bill.lines[0]!.id, rateBps: 1800, reason: 'Tea' }
  expect(() => correctRate(shop, wrong)).toThrow('was sold without GST')
})

test('a lower rate on reverse charge is told as a credit, though the buyer owes as much as before', async () => {
  const { shop, item, sell, make } = await open()
  shop.records<Business>('business').change(shop.id, { gstin: '24AAACC1206D1ZM' })
  const mill = { displayName: 'Mill', gstin: '24AAACC4175D1Z4', stateCode: '24' }
  const { id: contactId } = await make('/contacts', mill)
  const lines = [{ productId: await item(100_00, { defaultGstRateBps: 1800 }), quantity: '1' }]
  const bill = await sell(lines, { contactId, reverseCharge: true })
  const lineId = bill.lines[0]!.id
  correctRate(shop, { billId: bill.id, lineId, rateBps: 500, reason: 'Tea' })
  expect(gstr1Of(shop, ALL_DAYS).cdnr).toMatchObject([
    { totalPaise: 0, rates: [{ taxablePaise: 0, taxes: { CGST: 6_50, SGST: 6_50 } }] },
  ])
})

test.each([2, 3, 4, 5])(
  'notes, bills, money and stock agree after random work (%i)',
  async (seed) => {
    const { shop, send, clock, item, sell, pay, credit } = await open('retail', seed % 2 === 0)
    const roll = dice(seed)
    const one = <Thing>(things: readonly Thing[]) => things[roll(things.length)]
    const items = await Promise.all([14_30, 99, 333_33].map((price) => item(price)))
    const billed = () => one(bills(shop).list({ where: { status: 'ISSUED' } }))
    const noted = () => one(creditNotes(shop).list())
    const owing = () => {
      const all = creditNotes(shop).list({ where: { status: 'ISSUED' } })
      return one(all.filter((note) => fitsOn(bills(shop).get(note.originalInvoiceId)) < 0))
    }
    const key = () => ({ ...REASON, 'Idempotency-Key': `key-${roll(40)}` })
    const some = () => ({ quantity: `${roll(4)}.${1 + roll(9)}` })
    const deeds = [
      async () => {
        const lines = items
          .slice(roll(3))
          .map((productId) => ({ productId, quantity: `${1 + roll(6)}` }))
        await sell(lines)
      },
      async () => {
        const bill = billed()
        if (bill && fitsOn(bill) > 0) await pay(bill, fitsOn(bill) - roll(2) * roll(fitsOn(bill)))
      },
      async () => {
        const bill = billed()
        if (bill) await credit(bill, [roll(2) ? some() : { quantity: `${1 + roll(6)}` }])
      },
      async () => {
        const note = noted()
        const lines = note?.lines.map((line) => ({ ...line, ...some() }))
        await send(`PATCH /credit-notes/${note?.id}`, { reason: 'x', lines }, REASON)
      },
      () => send(`POST /credit-notes/${owing()?.id}/pay-back`, { source: 'CASH' }, key()),
      () => send(`POST /store-credit/credit-notes/${owing()?.id}/keep`, {}, key()),
      () => send('POST /store-credit/apply', { invoiceId: billed()?.id }),
      async () => {
        const bill = billed()
        const lines = [
          { originalInvoiceLineId: bill?.lines[0]?.id, additionalUnitPricePaise: 1 + roll(500) },
        ]
        const note = await send<{ id: string }>('POST /sales-debit-notes', {
          originalInvoiceId: bill?.id,
          reason: 'Short',
          lines,
        })
        await send(`POST /sales-debit-notes/${note.data?.id}/issue`, {})
      },
      () =>
        send(
          `PATCH /payments/${one(payments(shop).list())?.id}`,
          { amountPaise: 1 + roll(9000) },
          REASON,
        ),
      () => roll(4) === 0 && send(`POST /invoices/${billed()?.id}/cancel`, {}, REASON),
      () => send(`PATCH /invoices/${billed()?.id}`, { notes: `${roll(99)}` }, REASON),
      async () => {
        const bill = billed()
        const rate = { rateBps: one([0, 500, 1800])!, reason: 'Another rate' }
        clock.now += 1000
        try {
          if (bill) correctRate(shop, { billId: bill.id, lineId: one(bill.lines)!.id, ...rate })
        } catch (refusal) {
          expect(refusal).toMatchObject({ code: 'RATE_IS_RIGHT' })
        }
        clock.now += 1000
      },
    ]
    for (let deed = 0; deed < 500; deed++) {
      clock.now += roll(3) * 1000
      await one(deeds)!()
    }

    const issued = bills(shop).list({ where: { status: 'ISSUED' } })
    const notes = creditNotes(shop).list({ where: { status: 'ISSUED' } })
    const extra = salesDebitNotes(shop).list({ where: { status: 'ISSUED' } })
    expect(Math.min(issued.length, notes.length, extra.length)).toBeGreaterThan(3)
    for (const bill of issued) {
      const own = notes.filter(({ originalInvoiceId }) => originalInvoiceId === bill.id)
      const added = extra.filter(({ originalInvoiceId }) => originalInvoiceId === bill.id)
      const applied = payments(shop)
        .list()
        .flatMap(({ allocations }) => allocations)
        .filter(({ invoiceId }) => invoiceId === bill.id)
      expect(bill.creditedPaise).toBe(sum(own.map((note) => note.totalPaise)))
      expect(bill.debitedPaise).toBe(sum(added.map((note) => note.totalPaise)))
      expect(bill.paidPaise).toBe(sum(applied.map((part) => part.amountPaise)))
      expect(bill.balanceDuePaise).toBe(
        bill.totalPaise + bill.debitedPaise - bill.creditedPaise - bill.paidPaise,
      )
      const isCorrected = (lineId: string) =>
        [...own, ...added].some(({ lines }) =>
          lines.some(({ id, corrects }) => corrects && id === lineId),
        )
      for (const line of bill.lines) {
        const charged = isCorrected(line.id)
          ? added.flatMap(({ lines }) => lines.filter(({ id }) => id === line.id))
          : []
        const full = sum([line, ...charged].map(({ lineTotalPaise }) => lineTotalPaise))
        const back = own.flatMap(({ lines }) => lines.filter(({ id }) => id === line.id))
        const millis = sum(back.map(({ quantity }) => qtyToMillis(quantity) ?? 0))
        const worth = sum(back.map(({ lineTotalPaise }) => lineTotalPaise))
        expect(millis).toBeLessThanOrEqual(qtyToMillis(line.quantity)!)
        expect(worth).toBeLessThanOrEqual(full)
        // What is charged on an item after it came back stays.
        if (millis === qtyToMillis(line.quantity) && !isCorrected(line.id)) {
          expect(worth).toBe(line.lineTotalPaise)
        }
      }
    }
    for (const { unappliedAmountPaise } of payments(shop).list()) {
      expect(unappliedAmountPaise).toBeGreaterThanOrEqual(0)
    }
    for (const productId of items) {
      const out = [...soldLines(shop, ALL_DAYS)].filter((line) => line.productId === productId)
      expect(onHandOf(shop, productId)).toBe(0 - sum(out.map(({ millis }) => millis)))
    }
    const back = sum(issued.map((bill) => Math.max(0, -fitsOn(bill))))
    expect(owedAt(shop)).toEqual({
      receivablePaise: sum(issued.map((bill) => Math.max(0, fitsOn(bill)))),
      openingPaise: 0,
      advancesPaise:
        back +
        sum(
          payments(shop)
            .list()
            .map((one) => one.unappliedAmountPaise),
        ),
    })
    const owed = await Promise.all(
      notes.map(async ({ id }) => (await send<PayBack>(`GET /credit-notes/${id}/pay-back`)).data),
    )
    expect(sum(owed.map((note) => note.owedPaise))).toBe(back)
    const givenBack = payments(shop)
      .list()
      .flatMap(({ refunds }) => refunds)
    expect(givenBack.length).toBeGreaterThan(0)
    expect(sum(balancesAt(shop, '9999-12-31').map(({ paise }) => paise))).toBe(0)
    expect(sumsOf(shop, ALL_DAYS).map(({ type }) => type)).toContain('credit-note')
  },
)

test('a debit note charges what its bill says when it is issued, not when it was drafted', async () => {
  const { shop, make, send, item, sell } = await open()
  await send(`PATCH /businesses/${shop.id}`, { gstin: '24AAACC1206D1ZM' })
  const [tea, coffee] = [await item(500_00), await item(500_00, { name: 'Coffee' })]
  const party = { displayName: 'Meera', stateCode: '24', gstin: '24AAACC4175D1Z4' }
  const { id: contactId } = await make('/contacts', party)
  const chargeMore = async () => {
    const bill = await sell([{ productId: tea, quantity: '6' }], { contactId })
    const lines = [{ originalInvoiceLineId: bill.lines[0]?.id, additionalUnitPricePaise: 40_00 }]
    const draft = { originalInvoiceId: bill.id, reason: 'Price went up', lines }
    const { id } = await make('/sales-debit-notes', draft)
    return {
      correct: async (productId: string, quantity: string) => {
        const line = { id: bill.lines[0]?.id, productId, quantity, gstRateBps: 1800 }
        const { error } = await send(`PATCH /invoices/${bill.id}`, { lines: [line] }, REASON)
        expect(error).toBeUndefined()
      },
      sayFour: () =>
        send(`PATCH /sales-debit-notes/${id}`, {
          ...draft,
          lines: lines.map((line) => ({ ...line, quantity: '4' })),
        }),
      issue: async () => {
        const issued = await send<SalesDebitNote>(`POST /sales-debit-notes/${id}/issue`, {})
        return issued.error ?? issued.data.totalPaise
      },
    }
  }
  const [whole, fewer, other] = [await chargeMore(), await chargeMore(), await chargeMore()]
  await send(`PATCH /contacts/${contactId}`, { stateCode: '08', gstin: '08AAACC4175D1ZY' })
  await whole.correct(tea, '6')
  expect(await whole.issue()).toBe(283_20)
  const { data: file } = await send('GET /billing-reports/gstr-1-export?period=122026')
  expect(file).toMatchObject({
    cdnr: [{ ctin: '08AAACC4175D1ZY', nt: [{ itms: [{ itm_det: { rt: 18, iamt: 43.2 } }] }] }],
  })
  await fewer.correct(tea, '4')
  expect(await fewer.issue()).toBe('Tea: only 4 was billed.')
  await fewer.sayFour()
  expect(await fewer.issue()).toBe(188_80)
  await other.correct(coffee, '6')
  expect(await other.issue()).toMatch('Tea is not on this bill any more.')
})

test('a note has a paper of its own, which names its bill, once it is issued', async () => {
  const { item, sell, draft, send, app } = await open()
  const bill = await sell([{ productId: await item(100_00), quantity: '3' }])
  const { data: credit } = await draft(bill, [{ quantity: '2' }])
  const { data: debit } = await send<Saved<Bill>>('POST /sales-debit-notes', {
    originalInvoiceId: bill.id,
    reason: 'Price revised',
    lines: [{ originalInvoiceLineId: bill.lines[0]?.id, additionalUnitPricePaise: 10_00 }],
  })
  const paper = (type: string, id: string) =>
    send<{ document: { totalPaise: number }; slip: { balance?: unknown } }>(
      `GET /billing-deliveries/documents/${type}/${id}/preview`,
    )
  expect((await paper('CREDIT_NOTE', credit.id)).details?.['code']).toBe('NOT_ISSUED')
  await send(`POST /credit-notes/${credit.id}/issue`, {})
  await send(`POST /sales-debit-notes/${debit.id}/issue`, {})
  expect((await paper('CREDIT_NOTE', credit.id)).data.document.totalPaise).toBe(210_00)
  expect((await paper('SALES_DEBIT_NOTE', debit.id)).data.document.totalPaise).toBe(31_50)
  // The bill, printed again, says why it asks for another sum than its total; the note has no notes.
  expect((await paper('INVOICE', bill.id)).data.slip.balance).toEqual([
    ['Less credit notes', 210_00],
    ['Debit notes', 31_50],
  ])
  expect((await paper('CREDIT_NOTE', credit.id)).data.slip.balance).toBeUndefined()
  const { data } = await send<{ shareUrl: string }>(
    `POST /billing-deliveries/documents/CREDIT_NOTE/${credit.id}/share-link`,
    {},
  )
  const page = await (await app.request(data.shareUrl)).text()
  expect(page).toContain('CREDIT NOTE')
  expect(page).toContain(`${bill.invoiceNumber} of 22-12-2026`)
})
