/*
 * Checks the mandi reports against small days of trade whose figures can be worked out by hand.
 * Each test takes a fresh yard from `testYard`, sets the rates it needs, sells lots, makes bills
 * and pattis, and then reads the reports over the same routes as the desk. The order matters: a
 * bill or a patti takes in what is there when it is made, so a lot added later stays open in the
 * figures. Amounts are in paise, written with the last two digits set apart, so 4_000_00 is 4,000
 * rupees.
 */
import { expect, test } from 'vitest'
import type { FeeReturn } from '#/desks/mandi/types/committee'
import type {
  ArrivalRegister,
  BuyerStatement,
  CommissionByProduce,
  FarmerStatement,
  MandiAgeing,
  MandiReportFigures,
  PattisDue,
  ProduceDaily,
  SaleRegister,
} from '#/desks/mandi/types/reports'
import type { TurnoverCash } from '#/money/dues/client'
import { mandiSettingsOf, saveMandiSettings } from '#server/core/mandi/settings'
import { testYard, YARD_DAY as DAY } from '#server/demo/testYard'

test('all reports tell the same of one day', async () => {
  const { shop, send, farmer, buyer, wheat, lot, patti, pay } = await testYard()
  // Set before anything is sold or billed, so that the bill carries the 1%: 4,000 of produce and
  // 40 of commission make the 4,040 due.
  saveMandiSettings(shop, { ...mandiSettingsOf(shop), buyerCommissionBps: 100 })
  const ask = async <Answer>(path: string) => (await send<Answer>(`GET /mandi/${path}`)).data
  // 4 of 10 quintals are sold and paid for, the rest goes on; 1 more is sold, and 2 wait.
  await patti([lot(10, [4, 1000, 8])])
  const { data: made } = await send<{ invoiceId: string }>('POST /mandi/buyer-bills', {
    contactId: buyer.id,
    day: DAY,
  })
  await send(`POST /invoices/${made.invoiceId}/issue`, {})
  // Added only after the bill is issued, so these 2,000 of sales are on no bill and no patti. The
  // unbilled and unsettled figures below rest on that.
  lot(1, [1, 2000, 2])
  lot(2)

  const figures = await ask<MandiReportFigures>('reports')
  expect(figures).toMatchObject({
    totals: { lots: 3, saleValuePaise: 6_000_00, buyerDuePaise: 4_040_00 },
    // 2.5% of the farmer, 1% of the buyer.
    commission: { fromFarmersPaise: 100_00, fromBuyersPaise: 40_00, totalPaise: 140_00 },
    marketFee: {
      fromFarmersPaise: 40_00,
      fromBuyersPaise: 0,
      billedSaleValuePaise: 4_000_00,
      settledSaleValuePaise: 4_000_00,
      unbilledSaleValuePaise: 2_000_00,
    },
    arrivals: [{ day: DAY, unit: 'QTL', lots: 3, bags: 26, netQty: '13' }],
    arrivalTotals: { weightKg: '1300', weightQtl: '13', otherUnits: [] },
    salesByBuyer: [{ buyerName: 'Asha Mills', sales: 2, unbilledPaise: 2_000_00 }],
  })
  // Arrivals and pattis belong to the farmers' side, so a filter by buyer leaves them empty, and
  // `scope` says which side the figures cover.
  expect(await ask(`reports?buyerId=${buyer.id}`)).toMatchObject({
    arrivals: [],
    pattisByFarmer: [],
    scope: { buyerSide: true, farmerSide: false },
  })
  // A filter by produce leaves the farmers' side whole, but shows 0 from buyers here. Both sides
  // for one produce stand in commission-by-produce, which gives 140 further down.
  const ofWheat = await ask<MandiReportFigures>(`reports?productId=${wheat.id}`)
  expect(ofWheat.pattisByFarmer).toEqual(figures.pattisByFarmer)
  expect(ofWheat.commission).toMatchObject({ fromFarmersPaise: 100_00, fromBuyersPaise: 0 })

  // 4 and 1 quintals make 5, and 8 and 2 bags make 10. The second sale has no bill yet, hence the
  // null.
  const register = await ask<SaleRegister>('sale-register')
  expect(register.totals).toMatchObject({ valuePaise: 6_000_00, weightQtl: '5', bags: 10 })
  expect(register.rows.map(({ billNumber }) => billNumber)).toEqual(['INV/26-27/0001', null])
  // What is left of the first lot shows as a carried row, yet the totals stay at 3 lots and 13
  // quintals: produce carried on is not counted as arriving twice.
  const arrivals = await ask<ArrivalRegister>('arrival-register')
  expect(arrivals.rows.map(({ carried }) => carried)).toContain(true)
  expect(arrivals.totals).toMatchObject({ lots: 3, byProduce: [{ lots: 3, quantity: '13' }] })
  // The average is weighted by quantity: 6,000 over 5 quintals is 1,200, whereas the plain middle
  // of 1,000 and 2,000 would be 1,500.
  expect((await ask<ProduceDaily>('produce-daily')).rows).toMatchObject([
    { day: DAY, lots: 3, soldQty: '5', lowRatePaise: 1000_00, avgRatePaise: 1200_00 },
  ])
  expect((await ask<MandiAgeing>('ageing')).totals).toEqual({
    lots: 3,
    soldNotSettledPaise: 2_000_00,
    unbilledSales: 1,
    unbilledPaise: 2_000_00,
  })
  expect((await ask<CommissionByProduce>('commission-by-produce')).rows).toMatchObject([
    { produce: 'Wheat', saleValuePaise: 4_000_00, totalPaise: 140_00 },
  ])

  await pay(`farmers/${farmer.id}/advance`, 1000_00)
  // The net of the patti is 4,000 - 100 - 40 - 40 - 8 = 3,812. From the opening 500 that leads to
  // 500 + 3,812 - 1,000 = 3,312.
  const statement = await ask<FarmerStatement>(`statements/farmer/${farmer.id}?from=${DAY}`)
  // 4,000 less commission, fee, 8 bags at 5 and 4 quintals at 2.
  expect(statement).toMatchObject({ openingPaise: 500_00, closingPaise: 3_312_00 })
  expect(statement.entries.map(({ kind }) => kind)).toEqual(['PATTI', 'ADVANCE'])
  // Paid before the day from which his balance is known: each period goes on from the one before.
  const early = { amountPaise: 100_00, source: 'CASH', paidOn: '2026-11-30' }
  await send(`POST /mandi/farmers/${farmer.id}/earlier-payment`, early)
  const december = `statements/farmer/${farmer.id}?from=2026-12-01`
  // The opening is now the 100 paid on 30 November, with a minus. The 500 he began with has become
  // the first entry, so its balance is -100 + 500 = 400, and the patti and the advance follow.
  expect(await ask<FarmerStatement>(december)).toMatchObject({
    openingPaise: -100_00,
    entries: [{ balancePaise: 400_00 }, {}, {}],
  })
  // The 2,000 not yet billed counts as sold but not as due.
  const ofBuyer = await ask<BuyerStatement>(`statements/buyer/${buyer.id}`)
  expect(ofBuyer.totals).toEqual({
    salePaise: 6_000_00,
    billedPaise: 4_040_00,
    billsDuePaise: 4_040_00,
    dueNowPaise: 4_040_00,
  })
})

test('an agent’s turnover is told both ways: what was sold, and what he earned on it', async () => {
  const { shop, send, buyer, lot, patti } = await testYard()
  // Together 398 basis points. On 100 quintals at 2,500, that is 2,50,000, they give 3,750 from
  // the farmer and 6,200 from the buyer, 9,950 in all. The bill is issued and the patti made
  // before the report is asked, so both parts are in.
  const takes = { farmerCommissionBps: 150, buyerCommissionBps: 248 }
  saveMandiSettings(shop, { ...mandiSettingsOf(shop), ...takes })
  const wheat = lot(100, [100, 2500])
  const { data: made } = await send<{ invoiceId: string }>('POST /mandi/buyer-bills', {
    contactId: buyer.id,
    day: DAY,
  })
  await send(`POST /invoices/${made.invoiceId}/issue`, {})
  await patti([wheat])
  const { data } = await send<TurnoverCash>('GET /billing-reports/turnover-cash')
  expect(data.mandi).toEqual({ grossSaleValuePaise: 2_50_000_00, commissionPaise: 9_950_00 })
})

test('what a credit note gives back is off every report', async () => {
  const { shop, send, buyer, lot } = await testYard()
  const charged = { buyerCommissionBps: 200, marketFeePaidBy: 'BUYER' as const }
  saveMandiSettings(shop, { ...mandiSettingsOf(shop), ...charged })
  lot(10, [10, 1000, 20])
  const { data: made } = await send<{ invoiceId: string }>('POST /mandi/buyer-bills', {
    contactId: buyer.id,
    day: DAY,
  })
  await send(`POST /invoices/${made.invoiceId}/issue`, {})
  const { data: bill } = await send<{ lines: { id: string }[] }>(`GET /invoices/${made.invoiceId}`)
  const giveBack = async (...quantities: string[]) => {
    // Quantities go by the order of the bill's lines: produce, commission, market fee. A line that
    // gets none counts as '0' and is left out of the note below.
    const lines = bill.lines.map(({ id }, at) => ({
      originalInvoiceLineId: id,
      quantity: quantities[at] ?? '0',
    }))
    const { data: draft } = await send<{ id: string }>('POST /credit-notes', {
      originalInvoiceId: made.invoiceId,
      reason: 'Short weight',
      lines: lines.filter(({ quantity }) => quantity !== '0'),
    })
    expect((await send(`POST /credit-notes/${draft.id}/issue`, {})).error).toBeUndefined()
  }
  // A fifth of the produce with its charges, and a tenth of the charges alone.
  await giveBack('2', '0.2', '0.2')
  await giveBack('0', '0.1', '0.1')

  const ask = async <Answer>(path: string) => (await send<Answer>(`GET /mandi/${path}`)).data
  // The charges were 200 and 100 on 10,000 of produce. Three tenths of them went back in the two
  // notes, which leaves 140 and 70. Only the first note took produce, so 8,000 stays billed.
  expect(await ask<MandiReportFigures>('reports')).toMatchObject({
    commission: { fromBuyersPaise: 140_00 },
    marketFee: { fromBuyersPaise: 70_00, billedSaleValuePaise: 8_000_00 },
  })
  expect((await ask<CommissionByProduce>('commission-by-produce')).rows).toMatchObject([
    { produce: 'Wheat', fromBuyersPaise: 140_00 },
  ])
  expect(await ask<FeeReturn>('forms/market-fee-return?month=2026-12')).toMatchObject({
    rows: [{ produce: 'Wheat', feePaise: 70_00 }],
    totals: { feeFromBuyersPaise: 70_00 },
  })
})

test('a patti is due when the farmer has agreed to be paid', async () => {
  const { owner, send, farmer, lot, patti, clock } = await testYard()
  await patti([lot(1, [1, 1000])])
  const due = async () => {
    // Signed in afresh for each question, because the clock is moved on by 12 days between two of
    // them.
    const Authorization = `Bearer ${owner.signIn('phone-1').accessToken}`
    return (await send<PattisDue>('GET /mandi/pattis-due', undefined, { Authorization })).data
  }
  expect(await due()).toMatchObject({ rows: [{ state: 'TODAY' }], days: [{ day: DAY }] })
  // The terms are changed after the patti was made and still move its due day, so the day is
  // worked out when the report is read. Ten days is beyond the week shown by default: the row
  // stays, but `days` is empty.
  await send(`PATCH /contacts/${farmer.id}`, { paymentTermsDays: 10 })
  expect(await due()).toMatchObject({ rows: [{ state: 'LATER' }], days: [] })
  // Ten days of terms end on 1 January, and twelve days on it is the 3rd, so 2 days overdue.
  // Overdue pattis are gathered under a null day.
  clock.now += 12 * 86_400_000
  expect(await due()).toMatchObject({
    rows: [{ dueDay: '2027-01-01', state: 'OVERDUE', overdueDays: 2 }],
    days: [{ day: null, pattis: 1 }],
    totals: { overduePaise: 953_00 },
  })
})
