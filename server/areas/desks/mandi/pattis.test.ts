/*
 * Follows the farmer's settlement, the patti, from the sold lot to the books. Each test sets up
 * its own yard, makes lots with sales, settles them over HTTP and compares the patti with the
 * farmer's page, the payables, the reports and the ledgers. The same money is looked at from
 * several sides on purpose, since commission, fee and hamali are the shop's income while the
 * produce, the advances and the old balances are not. Most sums rest on one small case: 1 quintal
 * at ₹1,000 leaves ₹953 after ₹47 of charges.
 */
import { expect, test } from 'vitest'
import type { CreditLine, MandiCreditPass } from '#/desks/mandi/types/bills'
import type { FeeReturn } from '#/desks/mandi/types/committee'
import type { MandiReportFigures } from '#/desks/mandi/types/reports'
import type { CommissionRule } from '#/desks/mandi/types/settings'
import type { MandiPatti, PattiPreview, PattiRow } from '#/desks/mandi/types/pattis'
import type { ContactLedger } from '#/masters/parties/client'
import type { ProfitLoss } from '#/books/accounting/client'
import { type Bill, createDraft } from '#server/core/bills/bills'
import type { CreditNote } from '#server/core/notes/creditNotes'
import { trialBalance } from '#server/core/books/trialBalance'
import { closeYear } from '#server/core/books/yearEnd'
import { profitOf } from '#server/core/figures/profit'
import { profitLoss } from '#server/core/figures/statements'
import { lots } from '#server/core/mandi/lots'
import { mandiSettingsOf, saveMandiSettings } from '#server/core/mandi/settings'
import type { PayablesBySupplier } from '#/documents/purchases/suppliers/client'
import type { Saved } from '#server/frame/records'
import { onHandOf } from '#server/core/stock/stock'
import { testYard, YARD_DAY as DAY } from '#server/demo/testYard'

test('a patti takes off what the shop may take, and the farmer is paid the rest once', async () => {
  const { send, farmer, lot, patti, pay, page } = await testYard()
  // 10 quintals at 2,000: 2.5% commission, 1% fee, 20 bags at 5 and 10 quintals at 2.
  const { data } = await patti([lot(10, [4, 2000], [6, 2000])], {
    deductions: [
      { head: 'Kasar (quality cut)', key: 'KASAR', bps: 50 },
      { head: 'Tea', paise: 10_00 },
    ],
  })
  // Kasar is 50 bps of 20,000, which is 100, and with 10 for tea the other deductions are 110. So
  // 20,000 - 500 - 200 - 120 - 110 = 19,070. The 500 owed from before is shown beside the patti
  // and is not added to its net.
  expect(data).toMatchObject({
    number: 'PT/26-27/0001',
    grossPaise: 20_000_00,
    commissionPaise: 500_00,
    marketFeePaise: 200_00,
    hamaliPaise: 120_00,
    otherDeductionsPaise: 110_00,
    netPaise: 19_070_00,
    duePaise: 19_070_00,
    hamaliKg: '1000',
    canCancel: true,
    previousBalancePaise: 500_00,
  })
  // One paisa above the due is refused and nothing is booked, so the two payments that follow can
  // still add up to exactly 19,070.
  expect((await pay(`pattis/${data.id}/pay`, 19_070_01)).status).toBe(409)
  await pay(`pattis/${data.id}/pay`, 9_070_00)
  await pay(`pattis/${data.id}/pay`, 10_000_00)
  // The shop still owes him 500 from before, yet not even one paisa more can be paid on this
  // patti: the earlier balance has its own route, used below.
  expect((await pay(`pattis/${data.id}/pay`, 1)).details).toMatchObject({ code: 'MORE_THAN_DUE' })
  const { data: paid } = await send<MandiPatti>(`GET /mandi/pattis/${data.id}`)
  expect(paid).toMatchObject({ paidPaise: 19_070_00, duePaise: 0, canPay: false, canCancel: false })
  expect(
    (await send(`POST /mandi/pattis/${data.id}/cancel`, { reason: 'x' })).details,
  ).toMatchObject({ code: 'PATTI_PAID' })

  await pay(`farmers/${farmer.id}/earlier-payment`, 200_00)
  // 200 of the 500 has been paid, so 300 is the most that is left and one paisa more is refused.
  expect((await pay(`farmers/${farmer.id}/earlier-payment`, 300_01)).status).toBe(409)
  const { khata, earlier, duePaise } = await page()
  expect([khata?.balancePaise, earlier?.remainingPaise, duePaise]).toEqual([300_00, 300_00, 0])
  // His account in the books is the same, seen from the shop.
  const { data: ledger } = await send<ContactLedger>(`GET /contacts/${farmer.id}/ledger`)
  // The ledger has the opposite sign: 300 that the shop owes him is +300 on his khata and -300
  // here.
  expect(ledger.closingBalancePaise).toBe(-300_00)
  await patti([lot(1, [1, 1000])])
  const { data: owed } = await send<PayablesBySupplier>('GET /purchases/suppliers/payables')
  expect(owed.totalPayablePaise).toBe(300_00 + 953_00)
  // Gives the last digit of each patti's number in the order listed, so '2 1' means that both are
  // there with the newer one first.
  const listed = async (status: string) => {
    const { data: page } = await send<{ items: PattiRow[] }>(`GET /mandi/pattis?status=${status}`)
    return page.items.map(({ number }) => number.slice(-1)).join(' ')
  }
  const lists = await Promise.all(['', 'due', 'paid', 'cancelled'].map(listed))
  expect(lists).toEqual(['2 1', '2', '1', ''])
})

test('a patti is made with the figures that were looked at, or not at all', async () => {
  const { send, farmer, lot } = await testYard()
  const body = {
    contactId: farmer.id,
    lotIds: [lot(1, [1, 1000])],
    pattiDate: DAY,
    advanceRecoveredPaise: 0,
  }
  // X-Base-Version carries the net in paise that the user saw, not a record's version. 95000
  // differs from the real 95300 and is refused.
  const make = (seen: string) =>
    send<MandiPatti>('POST /mandi/pattis', body, { 'X-Base-Version': seen })
  expect((await make('95000')).details).toMatchObject({ code: 'FIGURES_CHANGED' })
  // The same lot can be used because the refused attempt made no patti and did not hold on to it.
  expect((await make('95300')).data.netPaise).toBe(953_00)
})

test('an advance comes back over several pattis, never more than was given or is there', async () => {
  const { lot, body, send, patti, pay, page, farmer } = await testYard()
  // 1,500 is more than one small patti can give back, so the recovery has to be spread.
  await pay(`farmers/${farmer.id}/advance`, 1_500_00)
  const first = lot(1, [1, 1000])
  const preview = async (advanceRecoveredPaise: number) =>
    (
      await send<PattiPreview>(
        'POST /mandi/pattis/preview',
        body([first], { advanceRecoveredPaise }),
      )
    ).data
  // 1,000 less 25 commission, 10 fee, 10 for bags and 2 by weight.
  expect(await preview(0)).toMatchObject({ suggestedAdvancePaise: 953_00, problems: [] })
  // 953.01 breaks one limit, what this patti can give. 1,500.01 breaks that and also exceeds the
  // advance, hence two problems.
  expect((await preview(953_01)).problems).toHaveLength(1)
  expect((await preview(1_500_01)).problems).toHaveLength(2)
  const { data: one } = await patti([first], { advanceRecoveredPaise: 953_00 })
  expect(one).toMatchObject({ netPaise: 0, duePaise: 0, canPay: false })
  // 1,500 - 953 leaves 547 of the advance. The khata sets that against the 500 the shop owed him
  // from before: 500 - 547 = -47.
  expect(await page()).toMatchObject({ advanceLeftPaise: 547_00, khata: { balancePaise: -47_00 } })

  const [advance] = (await page()).advances
  // An advance already taken back, even in part, cannot be voided, or the patti would have
  // recovered money that was never given.
  const withdrawn = await send(`POST /finance/expenses/${advance?.id}/void`, { reason: 'Wrong' })
  expect(withdrawn.details).toMatchObject({ code: 'ADVANCE_RECOVERED' })

  // Cancelled, it frees the advance and the lot, which is settled again in another one.
  await send(`POST /mandi/pattis/${one.id}/cancel`, { reason: 'Wrong rate' })
  expect(await page()).toMatchObject({ advanceLeftPaise: 1_500_00, lotsToSettle: [{ id: first }] })
  // Two lots of 953 make 1,906, enough to take the whole advance of 1,500 and leave 406 to pay.
  const again = await patti([first, lot(1, [1, 1000])], { advanceRecoveredPaise: 1_500_00 })
  expect(again.data.netPaise).toBe(406_00)
  // The lot is now in a live patti and cannot be settled twice; only cancelling had freed it.
  expect((await patti([first])).details).toMatchObject({ code: 'PATTI_PROBLEM' })
})

test('what a farmer owed from before comes back on his pattis, and is no income', async () => {
  const { lot, send, patti, pay, page, farmer, shop } = await testYard()
  // A negative opening balance means that the farmer owes the shop. With the advance of 500, there
  // is 1,700 to recover.
  await send(`PATCH /contacts/${farmer.id}`, { openingBalancePaise: -1_200_00 })
  await pay(`farmers/${farmer.id}/advance`, 500_00)
  expect((await patti([lot(1, [1, 1000])], { advanceRecoveredPaise: 953_00 })).data).toMatchObject({
    netPaise: 0,
    previousBalancePaise: -247_00,
  })
  // The old balance is recovered first: 1,200 - 953 leaves 247 of it, while the advance of 500 is
  // untouched. Together they are the 747 still to recover.
  expect(await page()).toMatchObject({
    earlier: { remainingPaise: -247_00 },
    advanceLeftPaise: 500_00,
    toRecoverPaise: 747_00,
  })
  const second = lot(1, [1, 1000])
  // The limit is now the 747 he owes and not the 953 the patti could give.
  expect((await patti([second], { advanceRecoveredPaise: 747_01 })).status).toBe(422)
  const { data: two } = await patti([second], { advanceRecoveredPaise: 747_00 })
  // 953 - 747 = 206, which settles both the old balance and the advance.
  expect(two).toMatchObject({ netPaise: 206_00, previousBalancePaise: 0 })
  await pay(`pattis/${two.id}/pay`, 206_00)
  expect(await page()).toMatchObject({ khata: { balancePaise: 0 }, toRecoverPaise: 0 })
  const { data: owed } = await send<PayablesBySupplier>('GET /purchases/suppliers/payables')
  expect(owed.totalPayablePaise).toBe(0)
  // Twice 47 of commission, fee and hamali.
  const { data } = await send<ProfitLoss>(
    `GET /accounting/reports/profit-loss?from=${DAY}&to=${DAY}`,
  )
  // The 1,700 recovered is missing from the profit on purpose: it only brings back money that was
  // already his debt.
  expect(data.netProfitPaise).toBe(94_00)
  expect(trialBalance(shop, DAY).balanced).toBe(true)
})

test('a part-sold lot is paid for what was sold, and its bags are charged once', async () => {
  const { lot, patti, send, page, shop } = await testYard()
  // Ten quintals came in, and four of them were sold at 1,000 in 8 bags. The other six quintals
  // and 12 bags are unsold when the patti is made.
  const part = lot(10, [4, 1000, 8])
  const { data: one } = await patti([part])
  expect(one).toMatchObject({ grossPaise: 4_000_00, bags: 8 })
  // Settling splits the lot: the unsold part moves to a new lot that points back to this one and
  // keeps its arrival date, so the patti charges 8 bags and the remaining 12 are left for a later
  // one.
  const [rest] = lots(shop).list({ where: { carriedFromLotId: part } })
  expect(rest).toMatchObject({ netMilli: 6000, bags: 12, arrivalDate: DAY, pattiId: null })

  // The rest stays a lot of its own when the patti is cancelled: it may be sold by then.
  await send(`POST /mandi/pattis/${one.id}/cancel`, { reason: 'Again' })
  // The old lot comes back as fully sold, with nothing left. Were the six quintals put back on it
  // as well, they would exist twice.
  expect((await page()).lotsToSettle).toMatchObject([{ id: part, status: 'SOLD', leftQty: '0' }])
  const { data: two } = await patti([part])
  expect(two).toMatchObject({ grossPaise: 4_000_00, bags: 8 })

  const home = lot(10, [4, 1000, 8])
  await patti([home], { unsoldPart: 'RETURN' })
  expect(lots(shop).get(home).returned).toMatchObject({ milli: 6000, bags: 12 })
  // Sent home, the rest is written on the lot itself and no carried lot is made, so it cannot be
  // sold or charged later.
  expect(lots(shop).count({ carriedFromLotId: home })).toBe(0)
})

test('a farmer’s produce is what the shop owes him, not what it earned', async () => {
  const { lot, patti, pay, send, farmer, shop } = await testYard()
  const bill = {
    contactId: farmer.id,
    invoiceDate: `${DAY}T06:00:00.000Z`,
    origin: 'MANDI',
    lines: [{ quantity: '10', unitPricePaise: 2_000_00, gstRateBps: 0, productId: '' }],
    additionalCharges: [{ name: 'Commission', amountPaise: 400_00, gstRateBps: 0 }],
  }
  // This lot is made only to learn which product the yard sells; it has no sales and is in no
  // patti.
  bill.lines[0]!.productId = lots(shop).get(lot(1)).productId
  const draft = createDraft(shop, bill)
  expect((await send(`POST /invoices/${draft.id}/issue`, {})).error).toBeUndefined()
  const { data: one } = await patti([lot(10, [10, 2000])])
  await pay(`pattis/${one.id}/pay`, 5_000_00)
  await pay(`farmers/${farmer.id}/advance`, 100_00)
  const { data } = await send<ProfitLoss>(
    `GET /accounting/reports/profit-loss?from=${DAY}&to=${DAY}`,
  )
  // The buyer's commission, and the farmer's commission, fee and hamali. What he is paid costs nothing.
  expect(data).toMatchObject({
    netProfitPaise: 1_220_00,
    income: { totalPaise: 1_220_00 },
    farmerProduce: { soldPaise: 20_000_00 },
  })
  expect(trialBalance(shop, DAY).balanced).toBe(true)
  // Profit by item holds only the buyer's 400. Missing at 0 means that no line was left without a
  // cost, although the goods were never purchased in the usual way.
  expect(profitOf(shop, { from: DAY, to: DAY }, 'item')).toMatchObject({
    totals: { profitPaise: 400_00 },
    lines: { missing: 0 },
  })
})

test('a farmer bears his part of a buyer’s credit once, on his next patti', async () => {
  const { send, lot, patti, page, buyer, shop, wheat } = await testYard()
  const first = lot(10, [10, 1000])
  // Saved before the bill is made, so that the bill gets a commission line: 1% of 10,000 is 100.
  saveMandiSettings(shop, { ...mandiSettingsOf(shop), buyerCommissionBps: 100 })
  const { data: made } = await send<{ invoiceId: string }>('POST /mandi/buyer-bills', {
    contactId: buyer.id,
    day: DAY,
  })
  await send(`POST /invoices/${made.invoiceId}/issue`, {})
  await patti([first])
  const { data: bill } = await send<Saved<Bill>>(`GET /invoices/${made.invoiceId}`)
  const [produce, commission] = bill.lines.map(({ id }) => id)
  const returned = [{ originalInvoiceLineId: produce, quantity: '2' }]
  const { data: suggested } = await send<{ lines: CreditLine[] }>('POST /mandi/credit-suggest', {
    invoiceId: made.invoiceId,
    lines: returned,
  })
  // Two of ten quintals come back, so a fifth of the commission line does too: 0.2 of its
  // quantity, which is 20 of the 100.
  expect(suggested.lines).toEqual([{ originalInvoiceLineId: commission, quantity: '0.2' }])

  const note = { originalInvoiceId: made.invoiceId, reason: 'Short weight' }
  const lines = [...returned, ...suggested.lines]
  const { data: draft } = await send<{ id: string }>('POST /credit-notes', { ...note, lines })
  const pass = (method: 'GET' | 'POST') =>
    send<MandiCreditPass>(`${method} /mandi/credit-notes/${draft.id}/pass`)
  // A draft can still change, so nothing can be passed to a farmer until the note is issued.
  expect((await pass('GET')).data).toMatchObject({ eligible: false, farmers: [] })
  await send(`POST /credit-notes/${draft.id}/issue`, {})
  // The two returned quintals do not become the shop's own stock.
  expect(onHandOf(shop, wheat.id)).toBe(0)
  // 2,000 of produce, on which 2.5% commission and 1% fee had been taken.
  const borne = { producePaise: 2_000_00, commissionPaise: 50_00, marketFeePaise: 20_00 }
  // The farmer gives back the price less what was taken from him on it: 2,000 - 50 - 20 = 1,930.
  // His patti is already made, so it must come off a later one.
  expect((await pass('GET')).data.farmers).toMatchObject([
    { ...borne, amountPaise: 1_930_00, passed: false, inPatti: true },
  ])
  await pass('POST')
  // Passing it a second time must not double the debt: 1,930 is expected below, not 3,860.
  await pass('POST')
  expect((await page()).creditToRecover).toEqual({ paise: 1_930_00 })

  // The next patti has only 953 to take it from; the one after takes the rest.
  const { data: small } = await patti([lot(1, [1, 1000])])
  // The credit takes all of the 953 and stops there, so the net is 0 and never negative. 1,930 -
  // 953 = 977 is carried forward.
  expect(small).toMatchObject({ netPaise: 0, otherDeductionsPaise: 953_00 })
  expect((await pass('GET')).data.farmers[0]?.pattiNumber).toBe(small.number)
  // Part of the credit is now in a patti, so the note can no longer be changed beneath it.
  const changed = await send(`PATCH /credit-notes/${draft.id}`, { ...note, lines: returned })
  expect(changed.details).toMatchObject({ code: 'CREDIT_IN_PATTI' })
  // With the bill its notes would go, and the farmer would have borne them for nothing.
  const cancelled = await send(`POST /invoices/${made.invoiceId}/cancel`, { reason: 'Wrong' })
  expect(cancelled.details).toMatchObject({ code: 'CREDIT_IN_PATTI' })
  const { data: large } = await patti([lot(10, [10, 1000])])
  // 10,000 less 250 commission, 100 fee and 120 hamali is 9,530, and the remaining 977 comes off
  // that.
  expect(large.netPaise).toBe(9_530_00 - 977_00)
  expect((await page()).creditToRecover).toEqual({ paise: 0 })

  // With the produce, commission and fee came down: in the reports, for the committee and in the books.
  const { data: report } = await send<MandiReportFigures>('GET /mandi/reports')
  const { commission: earned, marketFee, hamali } = report
  // Three pattis earned 250 + 25 + 250, less the 50 given back: 475. The buyer's 100 less 20 is
  // 80.
  expect(earned).toMatchObject({ fromFarmersPaise: 475_00, fromBuyersPaise: 80_00 })
  const { data: fees } = await send<FeeReturn>('GET /mandi/forms/market-fee-return?month=2026-12')
  // The fee is 100 + 10 + 100 - 20 = 190, and the report, the committee's return and its account
  // must agree on it.
  expect([marketFee.totalPaise, fees.rows[0]?.feePaise]).toEqual([190_00, 190_00])
  expect(fees.account.owedAtMonthEndPaise).toBe(190_00)
  const { data: books } = await send<ProfitLoss>(
    `GET /accounting/reports/profit-loss?from=${DAY}&to=${DAY}`,
  )
  // The hamali total may be absent, and then counts as nothing in the sum.
  const all = earned.totalPaise + marketFee.totalPaise + (hamali.totalPaise ?? 0)
  expect(books.netProfitPaise).toBe(all)
})

test('a buyer gets back the commission on what he returns, with the GST that stood on it', async () => {
  const { send, make, lot, buyer, shop } = await testYard()
  // Onions have no GST, nor has the commission on them; cumin has both.
  const cumin = await make('/products', {
    name: 'Cumin',
    hsnCode: '0909',
    unit: 'QTL',
    defaultGstRateBps: 500,
  })
  // Hamali and weighing are set to 0, so that commission is the one charge that can change the
  // credited totals.
  const settings = { buyerCommissionBps: 200, buyerHamaliPerBagPaise: 0, weighingPerBagPaise: 0 }
  saveMandiSettings(shop, { ...mandiSettingsOf(shop), ...settings })
  // Makes and issues one bill for wheat and cumin under the given commission rules, and returns a
  // function that credits part of it. The settings can therefore be changed between the bill and
  // the credit, as is done at the end.
  const sold = async (commissionRules: CommissionRule[] = []) => {
    saveMandiSettings(shop, { ...mandiSettingsOf(shop), commissionRules })
    lot(20, [20, 2500])
    const spice = lot(4, [4, 25_000])
    // The lot helper makes every lot with the yard's own product, so this one is turned into cumin
    // before the bill is made.
    lots(shop).change(spice, { productId: cumin.id })
    const { data: made } = await send<{ invoiceId: string }>('POST /mandi/buyer-bills', {
      contactId: buyer.id,
      day: DAY,
    })
    await send(`POST /invoices/${made.invoiceId}/issue`, {})
    const { data: bill } = await send<Saved<Bill>>(`GET /invoices/${made.invoiceId}`)
    return async (name: string, quantity: string) => {
      // Charge lines are left out, so that the line returned is the produce and the commission
      // comes only through the suggestion.
      const produce = bill.lines.find((line) => line.sourceName === name && !line.isCharge)
      const returned = [{ originalInvoiceLineId: produce?.id, quantity }]
      const { data: suggested } = await send<{ lines: CreditLine[] }>(
        'POST /mandi/credit-suggest',
        { invoiceId: bill.id, lines: returned },
      )
      const note = await make('/credit-notes', {
        originalInvoiceId: bill.id,
        reason: 'Rotten',
        lines: [...returned, ...suggested.lines],
      })
      const { data } = await send<CreditNote>(`POST /credit-notes/${note.id}/issue`, {})
      return [data.totalPaise / 100, data.totalTaxPaise / 100]
    }
  }
  const back = await sold()
  // 5 quintals at 2,500 are 12,500, and 2% commission on them is 250, with no GST on either.
  expect(await back('Wheat', '5')).toEqual([12_750, 0])
  // 25,000 with 5 %, and 500 of commission with 18 %.
  expect(await back('Cumin', '1')).toEqual([26_840, 1340])

  // Wheat has a commission of its own, as long as this bill is made.
  const { productId } = lots(shop).list()[0]!
  const onions = await make('/products', { name: 'Onions', hsnCode: '0703', unit: 'QTL' })
  // Onions are also free of GST but pay the usual 2%, so the next bill has untaxed commission at
  // two rates. Averaged over both, it would be 3,750 on 87,500, about 4.3%, and the credit for
  // wheat would be wrong.
  lots(shop).change(lot(10, [10, 3750]), { productId: onions.id })
  const own = await sold([{ productId, side: 'BUYER', slabs: [{ upToPaise: null, bps: 600 }] }])
  // The rule is removed before the credit is made. Wheat must still get back the 6% it was billed,
  // 750 on 12,500, and not the 2% now in the settings.
  saveMandiSettings(shop, { ...mandiSettingsOf(shop), commissionRules: [] })
  expect(await own('Wheat', '5')).toEqual([13_250, 0])
})

test('produce on a bill that came after its year was closed is sold when the books have that bill', async () => {
  const { send, make, shop, clock, join, buyer, lot } = await testYard()
  // The later issue names this device in X-Device-Id, so it is registered first.
  await make('/devices/register', { deviceId: 'phone-1', platform: 'MOB' })
  lot(10, [10, 2000])
  const { data } = await send<{ invoiceId: string }>('POST /mandi/buyer-bills', {
    contactId: buyer.id,
    day: DAY,
  })
  // The bill is still a draft when the clock moves past the end of March and the year is closed.
  clock.now = Date.parse('2027-04-20T06:00:00Z')
  closeYear(shop, '2026-27')
  const closed = trialBalance(shop, '2027-03-31')
  // The bill was issued offline on the yard's day, as X-Made-At says, but reaches the server in
  // April, after the closing.
  const issued = await join(shop).send(
    `POST /invoices/${data.invoiceId}/issue`,
    { offline: { sequence: 1, number: 'INVM1/26/0001' } },
    { 'X-Device-Id': 'phone-1', 'X-Made-At': `${DAY}T08:00:00.000Z` },
  )
  expect(issued.error).toBeUndefined()
  // The closed year must stay exactly as it was, though the bill bears a date within it.
  expect(trialBalance(shop, '2027-03-31')).toEqual(closed)
  const april = profitLoss(shop, { from: '2027-04-01', to: '2027-04-30' })
  // The sale and what is owed for the produce must fall in the same period. Were only the sale
  // booked in April, the produce would show up as profit.
  expect(april.netProfitPaise).toBe(0)
})

test('interest on a buyer’s late bill is neither commission nor a farmer’s produce', async () => {
  const { send, lot, buyer, shop, clock, join } = await testYard()
  saveMandiSettings(shop, { ...mandiSettingsOf(shop), buyerCommissionBps: 200 })
  // The commission has GST, as taxed produce has: each of them bears a part of the interest.
  await send(`PATCH /products/${lots(shop).get(lot(10, [10, 2000])).productId}`, {
    defaultGstRateBps: 500,
  })
  const { data: made } = await send<{ invoiceId: string }>('POST /mandi/buyer-bills', {
    contactId: buyer.id,
    day: DAY,
  })
  await send(`POST /invoices/${made.invoiceId}/issue`, {})
  // 1825 bps is 18.25% a year, which over 365 days is 0.05% a day.
  await send('PUT /accounting/interest-overdue/settings', { defaultRateBps: 1825 })
  clock.now = Date.parse('2027-01-21T06:00:00Z')
  const later = join(shop).send
  const { data: note } = await later<{ id: string }>(
    'POST /accounting/interest-overdue/debit-note',
    made,
  )
  const { data: charged } = await later<{ totalPaise: number; totalTaxPaise: number }>(
    `POST /sales-debit-notes/${note.id}/issue`,
    {},
  )
  // The tax on the note is not the shop's income, so it is taken off before the interest is
  // compared with profit.
  const interestPaise = charged.totalPaise - charged.totalTaxPaise
  expect(interestPaise).toBeGreaterThan(300_00)
  const days = { from: DAY, to: '2027-01-21' }
  const { data: report } = await later<MandiReportFigures>(
    `GET /mandi/reports?from=${days.from}&to=${days.to}`,
  )
  // Commission stays at 2% of 20,000 and the billed produce at 20,000: the interest raises
  // neither, though it was split over both lines.
  expect(report).toMatchObject({
    commission: { fromBuyersPaise: 400_00 },
    marketFee: { billedSaleValuePaise: 20_000_00 },
  })
  // The interest is still earned, so it is added to the profit in full beside the 400 of
  // commission.
  expect(profitOf(shop, days, 'item').totals.profitPaise).toBe(400_00 + interestPaise)
})
