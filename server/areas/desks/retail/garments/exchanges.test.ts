/*
 * Sells goods in a demo garments shop, swaps some of them over the exchange route, and compares
 * the money, stock and credit that result. An exchange leaves a credit note for what came back and
 * a new bill for what went out, and what was paid on the old bill moves to the new one. Several
 * tests also work out the same sums with the rules the page uses and expect both to agree. The two
 * helpers that open a shop return steps bound to it, and no test takes over another's shop.
 * Amounts are in paise, grouped so that 1_050_00 reads as ₹1,050.
 */
import { expect, test } from 'vitest'
import type { ExchangeResult, ServerBill } from '#/desks/retail/offers/exchange/client'
import {
  asSwapped,
  cameBack,
  comingBackPaise,
  exchangeOn,
  exchangeOutcome,
  goingOutPaise,
} from '#/desks/retail/rules/exchange'
import { billedPieces } from '#/documents/sales/credit/rules/pieces'
import { type Bill, bills } from '#server/core/bills/bills'
import { fitsOn } from '#server/core/bills/fitsOn'
import { balancesAt } from '#server/core/books/books'
import { contactLedger } from '#server/core/figures/contactLedger'
import { creditNotes } from '#server/core/notes/creditNotes'
import { payBackOf } from '#server/core/notes/payBack'
import { payments } from '#server/core/payments/payments'
import { products } from '#server/core/items/items'
import { savePreferences } from '#server/core/settings/preferences'
import { onHandOf } from '#server/core/stock/stock'
import { testShop } from '#server/demo/testShop'
import type { Saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'

/**
 * Opens a shop with one customer and two items, and returns the steps that act on it. Each call
 * makes a new shop, so a loop that calls it in every round starts from the same ten pieces and no
 * debts.
 */
async function open(customer = 'Asha') {
  const server = testShop('garments', '2027-01-10T06:00:00Z')
  const { make, send, shop, clock } = server
  const { id: contactId } = await make('/contacts', { displayName: customer, stateCode: '24' })
  const item = async (name: string, rupees: number, more: object = {}) => {
    const { id } = await make('/products', {
      name,
      hsnCode: '6204',
      defaultGstRateBps: 500,
      sellingPricePaise: rupees * 100,
      priceIncludesTax: true,
      ...more,
    })
    await send('POST /stock-movements', { productId: id, type: 'OPENING', quantityDelta: '10' })
    return id
  }
  const [kurti, saree] = [await item('Kurti', 840), await item('Saree', 1_050)]
  // Drafts a bill of kurtis, issues it, then takes a cash payment and allocates it to that bill.
  // The terms go with the issue and not the draft, which is how a godown is chosen. The bill
  // returned is the answer to the issue, from before the payment, so read it again where its paid
  // sum matters.
  const sell = async (quantity: string, paidPaise: number, terms: object = {}) => {
    const lines = [{ productId: kurti, quantity, priceIncludesTax: true }]
    const draft = await make('/invoices', {
      contactId,
      invoiceDate: new Date(clock.now).toISOString(),
      lines,
      tradeFields: { agentName: 'Dinesh' },
    })
    const { data } = await send<Saved<Bill>>(`POST /invoices/${draft.id}/issue`, terms)
    // With nothing paid no payment is made at all, and the bill stays open in full.
    if (paidPaise > 0) {
      const paid = { source: 'CASH', amountPaise: paidPaise, contactId }
      const { id } = await make('/payments', paid)
      const allocations = [{ invoiceId: data.id, amountPaise: paidPaise }]
      await send(`POST /payments/${id}/allocate`, { allocations })
    }
    return data
  }
  // Returns pieces of the bill's first line and bills sarees for them. The terms are spread last,
  // so they can add a way of paying or a reason for going over the limit. Without a key no header
  // is sent, and each call then counts as a new exchange.
  const swap = (bill: Saved<Bill>, back: string, out: string, key?: string, terms: object = {}) =>
    send<ExchangeResult>(
      'POST /exchanges',
      {
        originalInvoiceId: bill.id,
        returnLines: [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: back }],
        newBill: { contactId, lines: [{ productId: saree, quantity: out }] },
        reason: 'Size issue',
        ...terms,
      },
      key ? { 'Idempotency-Key': key } : {},
    )
  // Stock is counted in thousandths of a piece, so 8,000 on hand is 8 here.
  const stock = () => [onHandOf(shop, kurti) / 1000, onHandOf(shop, saree) / 1000]
  // The date lies well after the shop's clock, so what the test books falls before it.
  const money = () => balancesAt(shop, '2027-03-31').find(({ account }) => account === 'money')
  return { ...server, contactId, sell, swap, stock, money }
}

test('one kurti back, a saree out: what was paid moves along, once, and the rest is to pay', async () => {
  const { sell, swap, stock, money, shop, contactId } = await open()
  // Three kurtis cost ₹2,520, of which ₹2,000 is paid. With one back the bill is worth ₹1,680, so
  // ₹320 is too much on it and moves along. The saree costs ₹1,050, which leaves ₹730 to pay.
  const bill = await sell('3', 2_000_00)
  const first = await swap(bill, '1', '1', 'once')
  expect(first.data).toMatchObject({
    returnedPaise: 840_00,
    newBillPaise: 1_050_00,
    movedPaidPaise: 320_00,
    balanceDuePaise: 730_00,
    refundDuePaise: 0,
  })
  // The same key gives the first answer again. The counts below, one credit note and two bills,
  // show that the repeat booked nothing.
  expect((await swap(bill, '1', '1', 'once')).data).toEqual(first.data)
  // Who brought the buyer goes on earning.
  expect(bills(shop).get(first.data.invoice.id)).toHaveProperty('tradeFields.agentName', 'Dinesh')
  expect([bills(shop).get(bill.id).balanceDuePaise, stock()]).toEqual([0, [8, 9]])
  expect([creditNotes(shop).count(), bills(shop).count()]).toEqual([1, 2])
  // Moving money between bills is no new income: the books still hold ₹2,000. The ledger comes to
  // the same ₹730 another way: 2,520 less 840, plus 1,050, less 2,000.
  expect([money()?.paise, contactLedger(shop, contactId, {}).closingBalancePaise]).toEqual([
    2_000_00, 730_00,
  ])
  // Two are left of the three: nothing of a refused exchange stays behind.
  const refused = await swap(bill, '3', '1')
  expect([refused.status, stock(), bills(shop).count()]).toEqual([422, [8, 9], 2])
})

test('what goes out has the price of the customer’s list, as what came back had', async () => {
  const { sell, swap, make, send, contactId } = await open()
  const { id: priceListId } = await make('/price-lists', { name: 'Wholesale' })
  // 2,000 basis points are 20% off, so a saree of ₹1,050 goes out at ₹840. Billed past the
  // customer's list, it would leave a higher total than the one expected below.
  await send(`PUT /price-lists/${priceListId}/rate-card`, { defaultOffBps: 2000, brandOffs: [] })
  await send(`PATCH /contacts/${contactId}`, { priceListId })
  const { data } = await swap(await sell('1', 840_00), '1', '1')
  expect(data).toMatchObject({ newBillPaise: 840_00, balanceDuePaise: 0 })
})

test('money on account is off what is still to pay, as the page says before', async () => {
  // What was paid on the bill, on account, and is owed on another one; then moved, to pay, to give back.
  for (const [paid, aheadPaise, other, ...sums] of [
    [840_00, 100_00, '', 840_00, 110_00, 0],
    [0, 840_00, '', 840_00, 210_00, 0],
    [0, 1_000_00, '1', 160_00, 890_00, 0],
    [500_00, 2_000_00, '1', 840_00, 0, 0],
  ] as const) {
    // Worked for the third row: the other bill needs ₹840 of the ₹1,000 on account, so ₹160 is
    // left to move and 1,050 less 160 is ₹890 to pay. In the fourth, 1,160 is left after the other
    // bill. Of that, 340 completes the old bill's 840, and the remaining 820 more than covers the
    // 210 still missing.
    const { sell, swap, make, send, contactId } = await open()
    const bill = await sell('1', paid)
    if (other) await sell(other, 0)
    // This payment is not allocated to a bill, which is what keeps it on account.
    await make('/payments', { source: 'UPI', amountPaise: aheadPaise, contactId })
    const { data: standing } = await send<ServerBill>(`GET /invoices/${bill.id}`)
    // The bill is read and the page's sums are made before the swap, because the swap changes what
    // stands on the bill.
    const told = exchangeOn(standing, 1_050_00, 840_00)
    const { data } = await swap(bill, '1', '1')
    expect([data.movedPaidPaise, data.balanceDuePaise, data.refundDuePaise]).toEqual(sums)
    expect([told.movedPaise, told.payNowPaise, told.giveBackPaise]).toEqual(sums)
  }
})

test('store credit that has paid the old bill pays the new one, and is no money to give back', async () => {
  // Sarees out for two kurtis; then moved, to pay, to give back.
  for (const [out, ...sums] of [
    ['1', 1_050_00, 0, 230_00],
    ['2', 1_280_00, 420_00, 0],
  ] as const) {
    const { sell, swap, send } = await open()
    // The kurti costs ₹840 and ₹400 of it is paid. Returned whole, it leaves those ₹400 owed to
    // the customer, and keeping the note turns them into store credit.
    const first = await sell('1', 400_00)
    const lines = [{ originalInvoiceLineId: first.lines[0]?.id, quantity: '1' }]
    const back = { originalInvoiceId: first.id, reason: 'Torn', lines }
    const { data: note } = await send<{ id: string }>('POST /credit-notes', back)
    await send(`POST /credit-notes/${note.id}/issue`, {})
    await send(`POST /store-credit/credit-notes/${note.id}/keep`, {})
    // Two kurtis cost ₹1,680: ₹1,280 in money and the ₹400 of store credit.
    const bill = await sell('2', 1_280_00)
    const { data: standing } = await send<ServerBill>(`GET /invoices/${bill.id}`)
    const told = exchangeOn(standing, Number(out) * 1_050_00, 1_680_00)
    const { data } = await swap(bill, '2', out)
    // One saree takes 1,050 of the 1,280 in money, so 230 goes back and the credit is not part of
    // it. Two sarees cost 2,100: all 1,280 moves, the freed 400 pays its share, and 420 is left to
    // pay.
    expect([data.movedPaidPaise, data.balanceDuePaise, data.refundDuePaise]).toEqual(sums)
    expect([told.movedPaise, told.payNowPaise, told.giveBackPaise]).toEqual(sums)
    expect([told.offOldPaise, data.freedPaise]).toEqual([0, 400_00])
  }
})

test('what is to give back stays owed on the credit note, for a walk-in customer too', async () => {
  const { sell, swap, shop, send, money, stock } = await open('Walk-in customer')
  const bill = await sell('3', 2_520_00)
  // All three kurtis come back, worth the ₹2,520 that was paid. The saree takes ₹1,050 of it and
  // ₹1,470 is owed back.
  const { data } = await swap(bill, '3', '1')
  expect(data).toMatchObject({
    movedPaidPaise: 1_050_00,
    refundDuePaise: 1_470_00,
    balanceDuePaise: 0,
  })
  const note = creditNotes(shop).get(data.creditNote.id)
  expect(payBackOf(shop, note).owedPaise).toBe(1_470_00)
  await send(`POST /credit-notes/${note.id}/pay-back`, { source: 'CASH' })
  // Only paying back takes cash out: 2,520 less 1,470 leaves 1,050 in the books.
  expect([payBackOf(shop, note).owedPaise, money()?.paise]).toEqual([0, 1_050_00])

  // The new bill was a slip: its money waits, and is nobody's gift.
  await send(`POST /invoices/${data.invoice.id}/cancel`, { reason: 'Slip' })
  // Cancelling the new bill leaves its ₹1,050 unapplied on the payments. Its saree goes back on
  // the shelf too, so both items stand at ten again.
  const waiting = payments(shop)
    .list()
    .reduce((sum, { unappliedAmountPaise }) => sum + unappliedAmountPaise, 0)
  expect([waiting, stock()]).toEqual([1_050_00, [10, 10]])
})

test('an exchange lends nobody more than the shop does, unless the owner lets it through', async () => {
  const { shop, send, join, contactId, sell, swap, stock } = await open()
  savePreferences(shop, { creditLimitAction: 'BLOCK' })
  await send(`PATCH /contacts/${contactId}`, { creditLimitPaise: 1_000_00 })
  // The unpaid ₹840 is within the limit of ₹1,000. The swap would raise the debt to ₹1,050, and
  // that is what stops it.
  const bill = await sell('1', 0)
  const stopped = await swap(bill, '1', '1')
  expect(stopped.details).toMatchObject({ code: 'CREDIT_STOP', unpaidPaise: 1_050_00 })
  // The stop must come before anything is booked: no credit note exists, and the kurti still
  // counts as sold.
  expect([creditNotes(shop).count(), stock()]).toEqual([0, [9, 10]])
  const creditOverrideReason = 'Pays on Friday'
  // Giving a reason is not enough: the override belongs to the owner, and an admin who sends one
  // is refused.
  const staff = await join(shop, 'admin').send('POST /exchanges', {
    originalInvoiceId: bill.id,
    returnLines: [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }],
    newBill: { contactId, lines: [{ productId: bill.lines[0]?.productId, quantity: '1' }] },
    reason: 'Size issue',
    creditOverrideReason,
  })
  expect(staff.status).toBe(403)
  const lent = await swap(bill, '1', '1', 'let', { creditOverrideReason })
  expect(lent.data.balanceDuePaise).toBe(1_050_00)

  // Over the limit as he is, one for another of the same price lends him nothing more.
  const again = bills(shop).get(lent.data.invoice.id)
  expect((await swap(again, '1', '1')).status).toBeLessThan(300)
  // Bills whose goods were swapped away are still ISSUED. The one that still has room for money is
  // the one that holds the debt.
  const last = bills(shop)
    .list({ where: { status: 'ISSUED' } })
    .find((bill) => fitsOn(bill) > 0)!
  // Two sarees for one would add ₹1,050 to the debt and are stopped. Paid on the spot, the same
  // exchange lends nothing and goes through.
  expect((await swap(last, '1', '2')).details?.code).toBe('CREDIT_STOP')
  const paid = await swap(last, '1', '2', 'paid', { paidBy: 'UPI' })
  expect(paid.data.balanceDuePaise).toBe(0)
})

test('of two shops, the one that sold the goods gives others for them', async () => {
  const { make, send, sell, swap } = await open()
  await make('/godowns', { name: 'Bharuch' })
  const second = await make('/godowns', { name: 'Ankleshwar' })
  await send(`POST /godowns/${second.id}/place-all`, {})
  // The sale is issued from the second godown, so the exchange has to work there as well. Kurtis
  // go from 10 to 9 and back to 10, and sarees from 10 to 8. Had the goods moved through another
  // godown, these counts would differ.
  await swap(await sell('1', 840_00, { godownId: second.id }), '1', '2')
  const { data } = await send<{ items: { name: string; quantity: string }[] }>(
    `GET /godowns/${second.id}/stock`,
  )
  expect(data.items).toMatchObject([
    { name: 'Kurti', quantity: '10' },
    { name: 'Saree', quantity: '8' },
  ])
})

/** Who pays whom by the estimate that the phone shows before. */
function estimate(shop: Shop, bill: Saved<Bill>, out: { id: string; quantity: string }[]) {
  // Each line is marked as coming back with all of its billed pieces, so the estimate holds for
  // whole bills only.
  const typed = Object.fromEntries(bill.lines.map((line) => [line.id, billedPieces(line)]))
  const itemOf = (id: string) => products(shop).find(id)
  const goods = asSwapped(out, cameBack(bill.lines, typed), itemOf)
  // A piece that takes the place of a returned one carries the price paid for that one. The others
  // have no such price and fall back to the list.
  const lines = goods.map(({ id, quantity, paidPaise }) => ({
    quantity,
    unitPricePaise: paidPaise ?? itemOf(id)?.sellingPricePaise ?? 0,
    gstRateBps: 500,
    cessRateBps: 0,
    priceIncludesTax: true,
    gstRateSlabs: null,
  }))
  const outcome = exchangeOutcome(goingOutPaise(lines, true), comingBackPaise(bill.lines, typed), 0)
  return [outcome.payNowPaise, outcome.giveBackPaise]
}

/** Jumpers and leggings in sizes, and a scarf. */
async function withSizes() {
  const { make, send, shop, clock } = testShop('garments', '2027-01-10T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Kavita', stateCode: '24' })
  const item = async (name: string, rupees: number, more: object = {}) => {
    const taxed = { hsnCode: '6110', defaultGstRateBps: 500, priceIncludesTax: true }
    // No opening stock is booked for these items, so selling below zero has to be allowed.
    const priced = { sellingPricePaise: rupees * 100, negativeStockPolicy: 'ALLOW' }
    return (await make('/products', { name, ...taxed, ...priced, ...more })).id
  }
  // Takes the parent item first and then each size, so that the sizes of one article share a
  // parent. Each size can also be sold as a set of four for ₹800, which is less than four single
  // leggings at ₹220.
  const sizeOf = (name: string, parentProductId: string) => (size: string, rupees: number) =>
    item(`${name} · ${size}`, rupees, {
      parentProductId,
      variantSize: size,
      unitRates: [{ unit: 'SET', factor: '4', ratePaise: 800_00 }],
    })
  const jumper = sizeOf('Jumper', await item('Jumper', 1_240))
  const leggings = sizeOf('Leggings', await item('Leggings', 220))
  // Each bill is paid in full, so what an exchange leaves to pay or give back comes from the
  // prices alone. A line may replace the quantity of one, because its own fields are spread last.
  const sell = async (lines: object[], header: object = {}) => {
    const sold = lines.map((line) => ({ quantity: '1', priceIncludesTax: true, ...line }))
    const invoiceDate = new Date(clock.now).toISOString()
    const { id } = await make('/invoices', { contactId, invoiceDate, lines: sold, ...header })
    const { data: bill } = await send<Saved<Bill>>(`POST /invoices/${id}/issue`, {})
    const paid = await make('/payments', {
      source: 'CASH',
      amountPaise: bill.totalPaise,
      contactId,
    })
    const allocations = [{ invoiceId: id, amountPaise: bill.totalPaise }]
    await send(`POST /payments/${paid.id}/allocate`, { allocations })
    return bill
  }
  /** All of a line comes back, and others go out. */
  const swap = (bill: Saved<Bill>, at: number, productId: string, quantity = '1') =>
    send<ExchangeResult>('POST /exchanges', {
      originalInvoiceId: bill.id,
      returnLines: [
        { originalInvoiceLineId: bill.lines[at]?.id, quantity: billedPieces(bill.lines[at]!) },
      ],
      newBill: { contactId, lines: [{ productId, quantity }] },
      reason: 'Size issue',
    })
  return {
    shop,
    sell,
    swap,
    small: await jumper('S', 1_240),
    large: await jumper('L', 1_240),
    wide: await jumper('XXL', 1_364),
    thin: await leggings('28', 220),
    thick: await leggings('32', 220),
    scarf: await item('Scarf', 350),
  }
}

test('another size costs what the old one did, here and on the phone', async () => {
  const { shop, sell, swap, small, large, wide, thin, thick, scarf } = await withSizes()
  // Sold at ₹1,100 instead of ₹1,240. A dearer size keeps that ratio: 1,364 × 1,100 / 1,240 is
  // 1,210, so ₹110 is to pay. A second piece has no returned one to match and costs the full
  // ₹1,240. A scarf is another article, so its own ₹350 counts and ₹750 goes back.
  const typed = { productId: small, unitPricePaise: 1_100_00 }
  const off = { billDiscountBps: 1200 }
  // Four leggings for the set's ₹800 make an even exchange, and a fifth costs its list price of
  // ₹220.
  const set = { productId: thin, unit: 'SET' }
  // One paid and one free piece go for two of another size at no charge, so the free piece counts
  // as returned goods too.
  const onTop = { productId: small, freeQuantity: '1' }
  // What was sold, and what goes out for all of it; then what there is to pay, or to give back, in rupees.
  const cases: [line: object, header: object, out: string, quantity: string, number, number][] = [
    [typed, {}, large, '1', 0, 0],
    [typed, {}, small, '1', 0, 0],
    [typed, {}, wide, '1', 110, 0],
    [typed, {}, large, '2', 1_240, 0],
    [typed, {}, scarf, '1', 0, 750],
    [{ productId: small }, off, large, '1', 0, 0],
    [set, {}, thick, '4', 0, 0],
    [set, {}, thick, '5', 220, 0],
    [onTop, {}, large, '2', 0, 0],
  ]
  for (const [line, header, id, quantity, pays, getsBack] of cases) {
    const bill = await sell([line], header)
    const { balanceDuePaise, refundDuePaise, invoice } = (await swap(bill, 0, id, quantity)).data
    const due = [pays * 100, getsBack * 100]
    // The estimate and the server's answer are held to the same expected pair, so a case fails
    // when either one drifts.
    expect([estimate(shop, bill, [{ id, quantity }]), [balanceDuePaise, refundDuePaise]]).toEqual([
      due,
      due,
    ])
    // Phones offer a customer's own price again, and this is none.
    const [{ inclusivePricePaise, ownPricePaise } = {}] = bills(shop).get(invoice.id).lines
    expect(ownPricePaise).toBe(inclusivePricePaise)
  }
})

test('whoever swaps the sizes of a bill one after the other owes no rupee for it', async () => {
  const { sell, swap, small, large, thin, thick } = await withSizes()
  // ₹1,091.20 and ₹290.40 come to ₹1,382: rounded by themselves, to a rupee less.
  const lines = [{ productId: small }, { productId: thin, unitPricePaise: 330_00 }]
  const bill = await sell(lines, { billDiscountBps: 1200 })
  // The order matters. The first swap rounds 1,091.20 to ₹1,091, and the second has to take the
  // rest of the old bill, 1,382 less 1,091, which is ₹291. Rounding its 290.40 alone would give
  // ₹290 and lose a rupee.
  const swaps = [(await swap(bill, 0, large)).data, (await swap(bill, 1, thick)).data]
  const money = { refundDuePaise: 0, balanceDuePaise: 0 }
  expect(swaps).toMatchObject([
    { newBillPaise: 1_091_00, ...money },
    { newBillPaise: 291_00, ...money },
  ])
})

test('who brings the first bill a second time is told where the goods are now', async () => {
  const { shop, sell, swap, small, large, thin, thick } = await withSizes()
  const old = await sell([{ productId: small }, { productId: thin }], { billDiscountBps: 1200 })
  const [jumper, leggings] = [await swap(old, 0, large), await swap(old, 1, thick)]
  // Tries to return the same line again and gives the refusal. What is asked for in exchange plays
  // no part in the message expected.
  const told = async (at: number) => (await swap(old, at, large)).error
  const on = ({ data }: typeof jumper) =>
    `What went out instead is on ${data.invoice.invoiceNumber}.`
  // Each line names the bill of its own exchange. With only one swap done before, a message that
  // named just the latest one would pass too.
  expect([await told(0), await told(1)]).toEqual([
    `Jumper · S: all of it came back already. ${on(jumper)}`,
    `Leggings · 28: all of it came back already. ${on(leggings)}`,
  ])
  // Goods from an exchange can be swapped again through their new bill. The discounted price
  // carries on: ₹1,240 less 12% is 1,091.20, billed as ₹1,091.
  const again = await swap(bills(shop).get(jumper.data.invoice.id), 0, small)
  expect(again.data).toMatchObject({
    newBillPaise: 1_091_00,
    balanceDuePaise: 0,
    refundDuePaise: 0,
  })
})
