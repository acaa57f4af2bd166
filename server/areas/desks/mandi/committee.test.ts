/*
 * Checks the committee's registers, the market fee, the payouts and the licence on the forms
 * against one day of trade. The yard is made once and shared by the tests, which run in order and
 * change it: the second pays part of the fee and issues a credit note. A check on opening figures
 * therefore belongs before that. The amounts follow from the settings and the one sale in yard().
 */
import { beforeAll, expect, test } from 'vitest'
import type { ProfitLoss } from '#/books/accounting/client'
import type { MandiPayouts, MandiSummary } from '#/desks/mandi/types/bills'
import type {
  AamadForm,
  CollectionList,
  FeeReturn,
  HisabPatrak,
  KharidBills,
  MarketFeeAccount,
  Tds194qYear,
} from '#/desks/mandi/types/committee'
import type { Bill } from '#server/core/bills/bills'
import { testShop } from '#server/demo/testShop'

const TODAY = '2026-12-22'
const MONTH = 'from=2026-12-01&to=2026-12-31'

/**
 * Taken from what yard() resolves to, so a value added to its return needs no second change here.
 */
type Yard = Awaited<ReturnType<typeof yard>>

/** A day of the yard: onions sold to one buyer, billed, settled with the farmer, and a lot that still waits. */
async function yard() {
  const shop = testShop('mandi')
  const { make, send } = shop
  // In hundredths of a percent, the farmer gives 2 % commission, and the buyer 1 % commission and
  // 1 % market fee. Loading costs the farmer 5 rupees a bag. The figures expected in the tests
  // rest on these rates.
  await send('PUT /mandi/settings', {
    farmerCommissionBps: 200,
    buyerCommissionBps: 100,
    marketFeeBps: 100,
    marketFeePaidBy: 'BUYER',
    farmerHamaliPerBagPaise: 5_00,
    buyerHamaliPerBagPaise: 0,
    weighingPerBagPaise: 0,
    commissionRules: [],
  })
  const farmer = await make('/contacts', {
    displayName: 'Ramesh Patel',
    type: 'VENDOR',
    billingAddress: { city: 'Sojitra' },
    payoutIfsc: 'SBIN0001234',
    stateCode: '24',
  })
  // The account number goes in by a request of its own, apart from the contact. The bank file
  // checked below must show it in full.
  await send(`PUT /contacts/${farmer.id}/payout-account`, { accountNumber: '123456789012' })
  const buyer = await make('/contacts', { displayName: 'Shah Traders', stateCode: '24' })
  const onions = await make('/products', {
    name: 'Onions',
    hsnCode: '0703',
    defaultGstRateBps: 0,
    unit: 'KGS',
  })
  const lot = (netQty: string, bags: number) =>
    make('/mandi/lots', {
      contactId: farmer.id,
      productId: onions.id,
      arrivalDate: TODAY,
      netQty,
      bags,
      moisturePct: '',
      sampleCut: '',
      grade: '',
      tarePerBagGm: 0,
      driverName: '',
      driverPhone: '',
    })
  const first = await lot('1000', 20)
  await lot('500', 10)
  // The sale takes the first lot whole: 1000 at 20 rupees is 20,000. The second lot of 500 stays
  // unsold, so the registers have a balance to show.
  await make(`/mandi/lots/${first.id}/sales`, {
    contactId: buyer.id,
    quantity: '1000',
    bags: 20,
    ratePaise: 20_00,
    saleDate: TODAY,
  })
  const asked = { contactId: buyer.id, day: TODAY }
  const { data } = await send<{ invoiceId: string }>('POST /mandi/buyer-bills', asked)
  // The bill is issued before the patti is made, so the tests start with the fee charged and the
  // farmer still unpaid.
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  await make('/mandi/pattis', {
    contactId: farmer.id,
    lotIds: [first.id],
    pattiDate: TODAY,
    advanceRecoveredPaise: 0,
  })
  const get = async <Data>(path: string) => (await send<Data>(`GET /mandi/${path}`)).data
  return { ...shop, get, invoiceId: data.invoiceId }
}

let made: Yard
beforeAll(async () => {
  made = await yard()
})

test('the registers agree with what was sold, billed and settled', async () => {
  const { get } = made
  const aamad = await get<AamadForm>(`forms/aamad?${MONTH}`)
  expect(
    aamad.rows.map(({ netQty, soldQty, balanceQty }) => [netQty, soldQty, balanceQty]),
  ).toEqual([
    ['1000', '1000', '0'],
    ['500', '0', '500'],
  ])
  // Both lots count for weight, 1500 kg or 15 quintals, but the value comes from the sold one
  // alone.
  expect(aamad.totals).toEqual({
    lots: 2,
    bags: 30,
    weightKg: '1500',
    weightQtl: '15',
    valuePaise: 20_000_00,
  })
  expect(aamad.jins).toMatchObject([{ arrivedQty: '1500', soldQty: '1000', differenceQty: '500' }])

  const { bills } = await get<KharidBills>(`forms/kharid-bills?${MONTH}`)
  // The farmer's 2 % is 400 rupees and 20 bags at 5 make 100, so 19,500 of 20,000 is left. The
  // market fee is zero here because the buyer bears it.
  expect(bills).toMatchObject([
    {
      village: 'Sojitra',
      grossPaise: 20_000_00,
      netPaise: 19_500_00,
      lines: [{ lot: '1', quantity: '1000', amountPaise: 20_000_00 }],
      deductions: { commissionPaise: 400_00, hamaliPaise: 100_00, marketFeePaise: 0 },
    },
  ])
  // Commission adds both sides, 400 from the farmer and 200 from the buyer.
  expect((await get<HisabPatrak>(`forms/hisab-patrak?${MONTH}`)).rows).toMatchObject([
    {
      day: TODAY,
      salesPaise: 20_000_00,
      commissionPaise: 600_00,
      marketFeePaise: 200_00,
      hamaliPaise: 100_00,
      pattiNetPaise: 19_500_00,
      paidFarmersPaise: 0,
    },
  ])
  expect(await get<CollectionList>('collection-list')).toMatchObject({
    // Due on its own day.
    totals: { dueTodayPaise: 20_400_00, overduePaise: 0, duePaise: 20_400_00 },
    parties: [{ buyerName: 'Shah Traders', collectToday: true }],
  })
  // What the buyer owes is 20,000 plus 200 commission and 200 fee, and that whole sum counts as
  // the purchase.
  expect((await get<Tds194qYear>('tds-194q')).rows).toMatchObject([
    { purchasesPaise: 20_400_00, expectedTdsPaise: 0, state: 'BELOW' },
  ])
})

test('the market fee is owed until it is paid, and a credit note takes its part back', async () => {
  const { get, send, make, invoiceId } = made
  const account = () => get<MarketFeeAccount>(`market-fee?${MONTH}`)
  expect(await account()).toMatchObject({ fromBuyersPaise: 200_00, owedPaise: 200_00 })
  const pay = (amountPaise: number) =>
    send('POST /mandi/market-fee/payments', { amountPaise, source: 'BANK', paidOn: TODAY })
  // One paisa above the 200 rupees owed is enough to refuse the payment, and nothing of it is
  // booked: the next payment still finds the full 200.
  expect((await pay(200_01)).error).toBe('Only ₹200.00 of market fee is still owed to the APMC')
  expect((await pay(150_00)).status).toBe(200)
  expect(await account()).toMatchObject({
    paidPaise: 150_00,
    owedPaise: 50_00,
    payments: [{ source: 'BANK' }],
  })
  const { data: profit } = await send<ProfitLoss>('GET /accounting/reports/profit-loss')
  // The profit report shows what is still owed, 50 rupees, and not the 200 collected.
  expect(profit.marketFeePaise).toBe((await account()).owedPaise)
  const month = await get<FeeReturn>('forms/market-fee-return?month=2026-12')
  expect(month).toMatchObject({
    rows: [{ produce: 'Onions', quantity: '1000', feePaise: 200_00 }],
    account: { openingOwedPaise: 0, paidInMonthPaise: 150_00, owedAtMonthEndPaise: 50_00 },
  })
  // The month needs two digits; 2026-1 is refused, not read as January.
  expect((await send('GET /mandi/forms/market-fee-return?month=2026-1')).status).toBe(400)

  // A tenth of the onions were wet, and the fee on them goes back with them.
  const { data: bill } = await send<Bill>(`GET /invoices/${invoiceId}`)
  // The pattern leaves the commission line out of the credit. Goods go back by weight, 100 of
  // 1000, while a charge goes back as a share of itself, so 0.1 is a tenth of the fee.
  const lines = bill.lines
    .filter(({ sourceName }) => /^(Onions|Market fee)/.test(sourceName))
    .map((line) => ({
      originalInvoiceLineId: line.id,
      quantity: line.isCharge ? '0.1' : '100',
    }))
  const note = await make('/credit-notes', {
    originalInvoiceId: invoiceId,
    reason: 'Wet or spoiled',
    lines,
  })
  await send(`POST /credit-notes/${note.id}/issue`, {})
  // A tenth of 200 is 20, so 180 remains charged. With 150 paid, 30 is owed.
  expect(await account()).toMatchObject({ fromBuyersPaise: 180_00, owedPaise: 30_00 })
})

test('the day in a few figures, and the farmers who wait for their money', async () => {
  const { app, get, owner } = made
  // The credit note issued before has not touched the farmer's 19,500, since nothing here passed
  // it on to him.
  expect(await get<MandiSummary>('summary')).toEqual({
    arrivalsToday: { lots: 2, bags: 30 },
    unbilled: { valuePaise: 0, sales: 0, buyers: 0, earlierSales: 0, oldestDay: null },
    pattisToPay: { duePaise: 19_500_00, count: 1 },
    lotsToSell: 1,
    lotsToSettle: 0,
  })
  expect(await get<MandiPayouts>('payouts')).toMatchObject({
    rows: [{ method: 'BANK', farmerName: 'Ramesh Patel' }],
    totals: { bankPaise: 19_500_00, bankPattis: 1 },
  })
  // The file is CSV, so it is asked for with a plain request carrying the owner's token, and its
  // text is read directly.
  const file = await app.request('/api/v1/mandi/payouts/file', {
    headers: { Authorization: `Bearer ${owner.token}` },
  })
  expect(file.headers.get('Content-Type')).toContain('text/csv')
  // The bank file gives rupees with two decimals, where the other answers count paise.
  expect(await file.text()).toContain('Ramesh Patel,123456789012,SBIN0001234,19500.00')
})

test('the forms bear the licence that the shop has, not one that was removed', async () => {
  const { make, send, get } = made
  const licence = async () => (await get<AamadForm>(`forms/aamad?${MONTH}`)).header.licence
  const paper = { category: 'APMC_AGENT_LICENCE', name: 'Licence', remindDaysBefore: 30 }
  await make('/documents', { ...paper, documentNumber: 'ANAND/114' })
  const wrong = await make('/documents', { ...paper, documentNumber: 'ANAND/141' })
  // With two licences on file, the one added last goes on the forms.
  expect(await licence()).toBe('ANAND/141')
  await send(`DELETE /documents/${wrong.id}`)
  // Once that one is deleted, the earlier number comes back.
  expect(await licence()).toBe('ANAND/114')
})
