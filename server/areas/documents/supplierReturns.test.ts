/*
 * Follows returns to suppliers through the routes and then looks at the same event from every
 * side: stock, dues, tax credit, profit and the books. Each test enters a bill, takes its goods
 * in, and drafts and issues debit notes against a line of it. Money is in paise and stock in
 * thousandths of a unit, so 48_000 is 48 pieces. The steps of a test build on each other, so a
 * figure further down depends on all the calls before it.
 */
import { expect, test } from 'vitest'
import type { PurchaseBill, PurchaseTotals } from '#/documents/purchases/client'
import type { SupplierStatement } from '#/documents/purchases/suppliers/client'
import type { PurchaseDebitNote } from '#/documents/sales/notes/client'
import { balancesAt } from '../../core/books/books'
import { stockAtCost } from '../../core/figures/costs'
import { earnedIn, profitLoss } from '../../core/figures/statements'
import { addCreditReceipt, creditClaims } from '../../core/purchases/creditClaims'
import { gstr3bOf } from '../../core/returns/gstr3b'
import { arrivalsOf, worthBack } from '../../core/purchases/goodsBack'
import { saveTrustSettings } from '../../core/settings/trust'
import { onHand } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'

test('goods that go back leave the stock and the dues once, and never more than came', async () => {
  const { send, make, shop } = testShop('kirana', '2026-11-14T06:00:00Z')
  const contactId = (await make('/contacts', { displayName: 'Gujarat Mills', type: 'VENDOR' })).id
  const item = async (name: string, tracksSerials = false) =>
    (await make('/products', { name, hsnCode: '3401', defaultGstRateBps: 1800, tracksSerials })).id
  const [soap, phone] = [await item('Soap'), await item('Phone', true)]
  // 3 boxes of 24 make 72 pieces in stock. A price of 333.33 divides badly by 24, which puts the
  // rounding of part returns to the test.
  const line = { unitCostPaise: 333_33, gstRateBps: 1800 }
  const { data: bill } = await send<PurchaseBill>('POST /purchases/bills', {
    billDate: '2026-11-10',
    vendorName: 'Gujarat Mills',
    vendorGstin: '24AAACC4175D1Z4',
    contactId,
    lines: [
      {
        ...line,
        description: 'Soap',
        productId: soap,
        quantity: '3',
        unit: 'BOX',
        unitFactor: '24',
      },
      { ...line, description: 'Phone', productId: phone, quantity: '2' },
    ],
  })
  const path = `/purchases/bills/${bill.id}`
  const [soapLine, phoneLine] = bill.lines.map(({ id }) => id)
  const draft = (purchaseBillLineId: string | undefined, quantity: string, more: object = {}) =>
    send<PurchaseDebitNote>('POST /debit-notes', {
      originalPurchaseBillId: bill.id,
      purchaseBillLineId,
      quantity,
      reason: 'Torn',
      ...more,
    })
  const issue = ({ data: { id } }: { data: PurchaseDebitNote }) =>
    send<PurchaseDebitNote>(`POST /debit-notes/${id}/issue`, {})
  const owed = async () => (await send<PurchaseBill>(`GET ${path}`)).data.payablePaise

  // Goods can go back only after the bill was received.
  expect((await draft(soapLine, '1')).details?.['code']).toBe('NOT_TAKEN_IN')
  await send(`POST ${path}/receive`, { serials: [{ lineNumber: 2, serials: ['A1', 'A2'] }] })

  const one = await draft(soapLine, '1')
  // The draft of one box already holds its share of the row, so all 3 boxes can no longer be
  // drafted. What is owed does not move until a note is issued.
  expect((await draft(soapLine, '3')).error).toBe('The return of Soap is drafted already.')
  expect(await owed()).toBe(bill.totalPaise)
  // Two calls at the same moment must end in one return: both get the same number, and the stock
  // falls once, from 72 to 48 pieces.
  const both = await Promise.all([issue(one), issue(one)])
  expect(both.map(({ data }) => data.debitNoteNumber)).toEqual(['DN/26-27/0001', 'DN/26-27/0001'])
  expect(onHand(shop).get(soap)).toBe(48_000)
  // One of the 3 boxes is gone, which leaves 2.
  expect((await draft(soapLine, '2.5')).error).toBe('Only 2 of "Soap" can still go back.')
  // 5 pieces of 24, as a quantity of boxes can tell them: 333.33 × 5 ÷ 24.
  const { data: some } = await issue(await draft(soapLine, '0.208'))
  // 0.208 × 24 is 4.992, which counts as 5 whole pieces. Taken literally, 0.208 of 333.33 would be
  // only 69.33.
  expect(some.taxableAmountPaise).toBe(69_44)
  expect(onHand(shop).get(soap)).toBe(43_000)
  // 0.042 × 24 is 1.008, so each round sends back one piece. 43 − 19 leaves 24, just the one box
  // that goes back next.
  for (let piece = 0; piece < 19; piece++) await issue(await draft(soapLine, '0.042'))
  expect(onHand(shop).get(soap)).toBe(24_000)
  await issue(await draft(soapLine, '1'))
  // Not a paisa of the row is left, however it was divided.
  expect(await owed()).toBe(bill.lines[1]?.totalPaise)
  // Over all bills the sums tell why less is owed than was billed.
  const { data: listed } = await send<{ summary: PurchaseTotals }>('GET /purchases/bills')
  // All that is missing from the dues so far went back, since nothing has been paid yet.
  const returnedPaise = bill.totalPaise - (await owed())
  expect(listed.summary).toMatchObject({ totalPaise: bill.totalPaise, returnedPaise })

  const unnamed = await draft(phoneLine, '1')
  // A phone is tracked by serial number, so its return can be drafted without one but not issued.
  // The draft is then cancelled, so that it takes no part in what follows.
  expect((await issue(unnamed)).details?.['code']).toBe('SERIALS_MISSING')
  await send(`POST /debit-notes/${unnamed.data.id}/cancel`, {})
  // Only the two phones are still owed for, so half of `rest` is the price of one phone with tax.
  // The bill is paid in full before a phone goes back, and the dues must then stay at 0 and not
  // drop below.
  const rest = await owed()
  await send(`POST ${path}/payments`, { amountPaise: rest, mode: 'UPI' })
  await issue(await draft(phoneLine, '1', { serialNumbers: ['A2'] }))
  expect(await owed()).toBe(0)
  // A2 has left the shop already and cannot go back a second time.
  const again = await issue(await draft(phoneLine, '1', { serialNumbers: ['A2'] }))
  expect(again.details?.['code']).toBe('SERIALS_MISSING')

  const { data } = await send<SupplierStatement>(`GET /purchases/suppliers/${contactId}/statement`)
  expect(data.totals).toMatchObject({ payablePaise: 0, paidPaise: rest })
  // All the soap and one of two phones went back, which is the whole bill less half of `rest`.
  expect(data.totals.debitNotePaise).toBe(bill.totalPaise - rest / 2)
  // Debits and credits cancel out over all accounts. The input tax left is that of the one phone
  // still here: 18% of 333.33 is 60.00, half of it CGST and half SGST.
  const sides = balancesAt(shop, '2026-12-31')
  expect(sides.reduce((sum, { paise }) => sum + paise, 0)).toBe(0)
  expect(sides.find(({ account }) => account === 'inputGst')?.paise).toBe(60_00)
  const november = { from: '2026-11-01', to: '2026-11-30' }
  expect(gstr3bOf(shop, november).eligibleItc).toMatchObject({ cgstPaise: 30_00, sgstPaise: 30_00 })
  expect(stockAtCost(shop, november.to)).toBe(333_33)
  expect((await send(`DELETE ${path}`)).details?.['code']).toBe('HAS_RETURNS')

  // A phone that went back by mistake is on the shelf again, and can go back once more.
  const { data: notes } = await send<{ debitNotes: PurchaseDebitNote[] }>('GET /debit-notes')
  // The list is newest first, so the first issued note is that of the phone. The status has to be
  // asked for, because notes that were not issued can stand before it.
  const wrong = notes.debitNotes.find(({ status }) => status === 'ISSUED')
  await send(`POST /debit-notes/${wrong?.id}/cancel`, {})
  expect(onHand(shop).get(phone)).toBe(2_000)
  const back = await issue(await draft(phoneLine, '1', { serialNumbers: ['A2'] }))
  expect(back.data).toMatchObject({ status: 'ISSUED', totalPaise: rest / 2 })
})

// 20 strips were paid for and 2 came free, so 22 can go back. The money runs out earlier: 19 and 2
// strips together reach the full total of the bill, and the last strip is worth 0.
test('free strips of a scheme go back with the others, for no more than was paid', async () => {
  const { send, make, shop } = testShop('pharmacy', '2026-11-14T06:00:00Z')
  const productId = (await make('/products', { name: 'Tablets', hsnCode: '3004' })).id
  const line = { unitCostPaise: 33_33, gstRateBps: 500, quantity: '20', freeQuantity: '2' }
  const { data: bill } = await send<PurchaseBill>('POST /purchases/bills', {
    billDate: '2026-11-10',
    vendorName: 'Medico',
    lines: [{ ...line, description: 'Tablets', productId }],
  })
  await send(`POST /purchases/bills/${bill.id}/receive`, {})
  // Gives the refusal as text or the total as a number. Where a number is expected, a refusal
  // becomes NaN in `Number` and fails the test.
  const back = async (quantity: string) => {
    const draft = await send<PurchaseDebitNote>('POST /debit-notes', {
      originalPurchaseBillId: bill.id,
      purchaseBillLineId: bill.lines[0]?.id,
      quantity,
      reason: 'Expired',
    })
    if (draft.error) return draft.error
    const { data } = await send<PurchaseDebitNote>(`POST /debit-notes/${draft.data.id}/issue`, {})
    return data.totalPaise
  }
  expect(await back('23')).toBe('Only 22 of "Tablets" can still go back.')
  const first = Number(await back('19'))
  // The order in the array matters: the 2 strips go back first and take the rest of the money,
  // then the last one.
  expect([first + Number(await back('2')), await back('1')]).toEqual([bill.totalPaise, 0])
  expect([...onHand(shop).values(), stockAtCost(shop, '2026-11-30')]).toEqual([0, 0])
})

test('a wrong return is withdrawn: its goods, its debt and the credit for it are as before', async () => {
  const { send, make, shop } = testShop('kirana', '2026-11-14T06:00:00Z')
  const productId = (await make('/products', { name: 'Tin', hsnCode: '1905' })).id
  const line = { unitCostPaise: 200_00, gstRateBps: 500, quantity: '36' }
  const { data: bill } = await send<PurchaseBill>('POST /purchases/bills', {
    billDate: '2026-11-10',
    vendorName: 'Gujarat Mills',
    vendorGstin: '24AAACC4175D1Z4',
    lines: [{ ...line, description: 'Tin', productId }],
  })
  const path = `/purchases/bills/${bill.id}`
  await send(`POST ${path}/receive`, {})
  const sendBack = async (quantity: string) => {
    const { id } = await make('/debit-notes', {
      originalPurchaseBillId: bill.id,
      purchaseBillLineId: bill.lines[0]?.id,
      quantity,
      reason: 'Dented',
    })
    return (await send<PurchaseDebitNote>(`POST /debit-notes/${id}/issue`, {})).data
  }
  // Pieces on hand, paise owed, and the stock at cost. At first these are 36 tins, 7,200.00 with
  // 5% tax, and 7,200.00 without it.
  const stands = async () => [
    (onHand(shop).get(productId) ?? 0) / 1000,
    (await send<PurchaseBill>(`GET ${path}`)).data.payablePaise,
    stockAtCost(shop, '2026-11-30'),
  ]
  const before = await stands()
  expect(before).toEqual([36, 7_560_00, 7_200_00])

  const wrong = await sendBack('20')
  // 20 tins less leave 16: 3,200.00 at cost, and 3,360.00 owed with tax.
  expect(await stands()).toEqual([16, 3_360_00, 3_200_00])
  addCreditReceipt(shop, wrong.id, { amountPaise: 500_00, mode: 'CREDIT_NOTE', reference: null })
  expect(creditClaims(shop, false).items).toMatchObject([{ receivedPaise: 500_00 }])
  // From here on an issued note cannot be cancelled without a reason, and the call without one is
  // answered with 428. The reason travels in a header, so it is encoded.
  saveTrustSettings(shop, { requireCancelReason: true })
  const why = { 'X-Edit-Reason': encodeURIComponent('Wrong strip') }
  expect((await send(`POST /debit-notes/${wrong.id}/cancel`, {})).status).toBe(428)
  const withdraw = () => send(`POST /debit-notes/${wrong.id}/cancel`, {}, why)
  // Cancelling twice at once must bring the 20 tins back only once. Both answers show the same
  // reason.
  const answers = await Promise.all([withdraw(), withdraw()])
  expect(answers.map(({ data }) => data)).toMatchObject([
    { status: 'CANCELLED', withdrawReason: 'Wrong strip' },
    { status: 'CANCELLED', withdrawReason: 'Wrong strip' },
  ])
  expect(await stands()).toEqual(before)
  // The 500.00 that had come for the return goes with it, so no claim is left over.
  expect(creditClaims(shop, false).items).toEqual([])

  await sendBack('2')
  // Counts from 36 again, so the cancelled return leaves no trace: 34 × 200.00 is 6,800.00, with
  // tax 7,140.00.
  expect(await stands()).toEqual([34, 7_140_00, 6_800_00])
})

test('money that a supplier takes off moves no goods: what stayed is cheaper, what was sold earns more', async () => {
  const { send, make, shop } = testShop('retail', '2026-11-14T06:00:00Z')
  const contactId = (await make('/contacts', { displayName: 'Tapi Mobile', type: 'VENDOR' })).id
  const buyer = (await make('/contacts', { displayName: 'Farida', type: 'CUSTOMER' })).id
  const productId = (
    await make('/products', {
      name: 'Nova 5',
      hsnCode: '8517',
      defaultGstRateBps: 1800,
      tracksSerials: true,
    })
  ).id
  const buy = async (description: string, more: object) => {
    const { data: bill } = await send<PurchaseBill>('POST /purchases/bills', {
      billDate: '2026-11-12',
      vendorName: 'Tapi Mobile',
      vendorGstin: '24AAACC4175D1Z4',
      contactId,
      lines: [{ description, gstRateBps: 1800, ...more }],
    })
    return bill
  }
  // Each phone needs a serial number when it is taken in. N0 to N2 are sold first, so N11 is still
  // there to go back later.
  const serials = Array.from({ length: 12 }, (_, at) => `N${at}`)
  const bill = await buy('Nova 5', { productId, quantity: '12', unitCostPaise: 13_500_00 })
  const path = `/purchases/bills/${bill.id}`
  await send(`POST ${path}/receive`, { serials: [{ lineNumber: 1, serials }] })
  const sell = async (serialNumbers: string[]) => {
    const quantity = String(serialNumbers.length)
    const line = { productId, quantity, unitPricePaise: 15_000_00, serialNumbers }
    const bill = { contactId: buyer, invoiceDate: '2026-11-13T06:00:00.000Z', lines: [line] }
    const { id } = await make('/invoices', bill)
    await make(`/invoices/${id}/issue`, {})
  }
  await sell(serials.slice(0, 3))

  // Quantity 0 with an amount is a credit in money alone. `more` comes last, so a test can put a
  // real quantity in its place.
  const draft = (more: object) =>
    send<PurchaseDebitNote>('POST /debit-notes', {
      originalPurchaseBillId: bill.id,
      purchaseBillLineId: bill.lines[0]?.id,
      quantity: '0',
      reason: 'Rate difference',
      ...more,
    })
  const issue = async (more: object) => {
    const { data } = await draft(more)
    return (await send<PurchaseDebitNote>(`POST /debit-notes/${data.id}/issue`, {})).data
  }
  const cancel = ({ id }: PurchaseDebitNote) => send(`POST /debit-notes/${id}/cancel`, {})
  const owed = async (of = path) => (await send<PurchaseBill>(`GET ${of}`)).data.payablePaise
  const days = { from: '2026-11-01', to: '2026-11-30' }
  const standing = async () => ({
    owed: await owed(),
    credit: gstr3bOf(shop, days).eligibleItc.cgstPaise * 2,
    inStock: [onHand(shop).get(productId), stockAtCost(shop, days.to)],
    profit: [profitLoss(shop, days).netProfitPaise, earnedIn(shop, days).paise],
  })
  const before = await standing()
  const note = await issue({ amountPaise: 6_903_00 })
  // 6,903.00 holds 1,053.00 of tax at 18%, which leaves 5,850.00. The credit falls from 29,160.00
  // to 28,107.00. The 9 phones still here bear all of the 5,850.00, 1,21,500.00 less that being
  // 1,15,650.00, so the profit on the 3 sold ones stays as it was.
  expect(await standing()).toEqual({
    owed: 1_84_257_00,
    credit: 28_107_00,
    inStock: [9_000, 1_15_650_00],
    profit: before.profit,
  })
  expect(creditClaims(shop, true).items).toEqual([])
  const { data: moves } = await send<{ items: object[] }>(
    `GET /stock-movements?productId=${productId}`,
  )
  // One movement for the arrival and one for the sale. The note in money adds none.
  expect(moves.items).toHaveLength(2)
  // The next phone to go back is worth less by its share of the note: 1,84,257.00 ÷ 12 =
  // 15,354.75.
  expect(worthBack(arrivalsOf(shop)({ productId }), 1000)).toBe(15_354_75)
  const back = await issue({ quantity: '1', serialNumbers: ['N11'] })
  expect(back.totalPaise).toBe(15_354_75)
  await cancel(back)
  await cancel(note)
  expect(await standing()).toEqual(before)

  // Now no phone is left and their bill is paid, so a further credit can lower neither the stock
  // nor the dues of that bill.
  await sell(serials.slice(3))
  await send(`POST ${path}/payments`, { amountPaise: bill.totalPaise, mode: 'UPI' })
  const covers = await buy('Covers', { quantity: '100', unitCostPaise: 86_00 })
  const sold = await standing()
  // Without GST the limit is the taxable value, 12 × 13,500.00. One paisa more is refused.
  const most = (await draft({ amountPaise: 1_62_000_01, withoutGst: true })).error
  expect(most).toBe('Nova 5: only ₹1,62,000.00 is left to credit on this bill.')
  await issue({ amountPaise: 2_345_00, withoutGst: true })
  // The credit goes to another open bill of the same supplier: 100 × 86.00 with 18% is 10,148.00,
  // less 2,345.00 is 7,803.00.
  expect(await owed(`/purchases/bills/${covers.id}`)).toBe(7_803_00)
  // With no stock to make cheaper, the whole 2,345.00 is profit. The tax credit stays, as the note
  // was made without GST.
  expect(await standing()).toEqual({
    ...sold,
    profit: sold.profit.map((paise) => paise + 2_345_00),
  })
})

test('a supplier allows less than went back: the rest is owed, can be paid, and is lost', async () => {
  const { send, make, shop } = testShop('pharmacy', '2026-11-14T06:00:00Z')
  const contactId = (await make('/contacts', { displayName: 'Medico', type: 'VENDOR' })).id
  const productId = (await make('/products', { name: 'Cetzine', hsnCode: '3004' })).id
  const line = { unitCostPaise: 46_00, gstRateBps: 500, quantity: '30' }
  const { data: bill } = await send<PurchaseBill>('POST /purchases/bills', {
    billDate: '2026-11-10',
    vendorName: 'Medico',
    vendorGstin: '24AAACC4175D1Z4',
    contactId,
    lines: [{ ...line, description: 'Cetzine', productId }],
  })
  const path = `/purchases/bills/${bill.id}`
  await send(`POST ${path}/receive`, {})
  const { id } = await make('/debit-notes', {
    originalPurchaseBillId: bill.id,
    purchaseBillLineId: bill.lines[0]?.id,
    quantity: '9',
    reason: 'Expired',
  })
  await send(`POST /debit-notes/${id}/issue`, {})
  addCreditReceipt(shop, id, { amountPaise: 310_00, mode: 'CREDIT_NOTE', reference: null })
  const days = { from: '2026-11-01', to: '2026-11-30' }
  const profit = () => profitLoss(shop, days).netProfitPaise
  // Taken after the return was issued, so that it differs later only by what the supplier does not
  // allow.
  const before = profit()

  const allow = (amountPaise: number) => send(`POST /debit-notes/${id}/allowed`, { amountPaise })
  // 9 × 46.00 with 5% tax is 434.70. The allowed sum may not be below the 310.00 that came, and
  // must be below 434.70. The 124.70 between them is what is lost.
  expect((await allow(309_99)).error).toBe('₹310.00 came for this return already.')
  expect((await allow(434_70)).error).toBe('Type less than the ₹434.70 that went back.')
  expect((await allow(310_00)).data).toMatchObject({ notAllowedPaise: 124_70 })
  expect((await allow(310_00)).details?.['code']).toBe('ALLOWED_ALREADY')
  const read = async () => (await send<PurchaseBill>(`GET ${path}`)).data
  // 1,449.00 less 310.00 is owed. The rest not allowed stands among the payments with a link to
  // its note, but it does not count as paid.
  expect(await read()).toMatchObject({
    payablePaise: 1_139_00,
    paidPaise: 0,
    returnedPaise: 310_00,
    payments: [{ restOf: id }],
  })
  expect(profit()).toBe(before - 124_70)
  expect(creditClaims(shop, true).totals.outstandingPaise).toBe(0)
  const { data } = await send<SupplierStatement>(`GET /purchases/suppliers/${contactId}/statement`)
  expect(data.totals).toMatchObject({
    payablePaise: 1_139_00,
    paidPaise: 0,
    debitNotePaise: 310_00,
  })
  await send(`POST ${path}/payments`, { amountPaise: 1_139_00, mode: 'CASH' })
  const sides = balancesAt(shop, '2026-11-30')
  expect(sides.find(({ account }) => account === 'money')?.paise).toBe(-1_139_00)
  // A settled account may be missing from the balances, which counts as 0.
  expect(sides.find(({ account }) => account === 'payables')?.paise ?? 0).toBe(0)

  await send(`POST /debit-notes/${id}/cancel`, {})
  const payments = [{ amountPaise: 1_139_00 }]
  // Cancelling the return also removes the entry for its rest, so only the cash payment remains.
  // The 310.00 is owed again, and the loss is gone from the profit.
  expect(await read()).toMatchObject({ payablePaise: 1_449_00 - 1_139_00, payments })
  expect(profit()).toBe(before)
})
