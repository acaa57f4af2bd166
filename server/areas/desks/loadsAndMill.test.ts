/*
 * Runs loads, brokers' commissions, the weighbridge and the flour mill through their HTTP routes,
 * each test in a new shop built by works. Most tests tell one long story, in which a sum depends
 * on the dispatches, payments and cancellations before it, so steps can't be reordered freely.
 * Money is in paise, commission and tax rates are in hundredths of a percent, and stock is read in
 * thousandths of a unit.
 */
import { expect, test } from 'vitest'
import type {
  BrokerMonth,
  GrindJob,
  GrindList,
  LoadDetail,
  MillSlip,
  RecoveryRow,
  SlipList,
  TruckDay,
} from '#/desks/loads/client'
import { type Bill, issueBill } from '../../core/bills/bills'
import { grinding } from '../../core/mill/grinding'
import { onHandOf } from '../../core/stock/stock'
import { creditBill } from '../../demo/testCredit'
import { testShop } from '../../demo/testShop'

const TODAY = '2026-12-22'

/**
 * Builds a manufacturing shop at ten in the morning, India time, and adds helpers for products,
 * parties and stock. Products sell at ₹410, so a load that has a rate of its own can be told from
 * one that fell back on the product's.
 */
async function works() {
  const server = testShop('manufacturing', `${TODAY}T10:00:00+05:30`)
  const { make, shop } = server
  const item = async (name: string, unit: string) => {
    const { id } = await make('/products', {
      name,
      unit,
      hsnCode: '6907',
      defaultGstRateBps: 1800,
      purchasePricePaise: 30_00,
      sellingPricePaise: 410_00,
    })
    return id
  }
  const party = async (displayName: string, type: string) => {
    const { id } = await make('/contacts', { displayName, type, stateCode: '24' })
    return id
  }
  return { ...server, item, party, stockOf: (id: string) => onHandOf(shop, id) }
}

test('a load leaves on a challan at its own rates, and the broker gets his share once', async () => {
  const { send, make, item, party, stockOf, shop } = await works()
  const tile = await item('Tile', 'SQM')
  const [contactId, brokerContactId] = [
    await party('Shah Ceramics', 'CUSTOMER'),
    await party('Morbi Brokers', 'VENDOR'),
  ]
  // 43.2 at ₹395 is ₹17,064, and 1.5 % of that is the ₹255.96 that the broker gets.
  const line = { productId: tile, quantity: '43.2', ratePaise: 395_00, shade: 'V12' }
  // What a test passes comes last and replaces the usual fields, lines included.
  const load = (more: object) =>
    make('/manufacturing/loads', {
      kind: 'TILES',
      contactId,
      loadedOn: TODAY,
      truckNo: 'GJ36T4410',
      brokerContactId,
      brokerBps: 150,
      lines: [{ ...line, packKind: 'CARTON', packCount: 30, palletCount: 1 }],
      ...more,
    })
  const { id } = await load({ hazardNote: 'Sharp edges' })
  // Has no rate, so it can earn no commission, and the broker's month counts it as unpriced.
  const unpriced = await load({ lines: [{ productId: tile, quantity: '1' }] })
  const brokers = async () =>
    (await send<BrokerMonth>('GET /manufacturing/loads/brokers?month=2026-12')).data
  // Both loads exist by now, but neither has left, so nothing is due.
  expect((await brokers()).items).toEqual([])

  const sent = await send<LoadDetail>(`POST /manufacturing/loads/${id}/dispatch`, {})
  expect(sent.data).toMatchObject({
    status: 'DISPATCHED',
    commissionPaise: 255_96,
    totals: { cartons: 30, pallets: 1, valuePaise: 17_064_00 },
  })
  await send(`PATCH /products/${tile}`, { priceIncludesTax: true })
  const within = (await send<LoadDetail>(`GET /manufacturing/loads/${id}`)).data
  // 1.5% of the ₹14,461.02 that are without the GST.
  expect(within.commissionPaise).toBe(216_92)
  // Put back because the commission follows this setting even after the load has left, and the
  // sums below are without GST.
  await send(`PATCH /products/${tile}`, { priceIncludesTax: false })
  // Stock is in thousandths and began at nothing, so sending 43.2 leaves it below zero instead of
  // being refused.
  expect(stockOf(tile)).toBe(-43_200)
  const again = await send(`POST /manufacturing/loads/${id}/dispatch`, {})
  expect(again.error).toContain('has left already')
  await send(`POST /manufacturing/loads/${unpriced.id}/dispatch`, {})

  const challans = await send<{ items: { id: string; notes: string }[] }>('GET /delivery-challans')
  // The second load has a challan too, and the hazard note tells them apart.
  const challan = challans.data.items.find(({ notes }) => notes.includes('Sharp edges'))!
  const bill = await send<{ invoiceId: string }>(
    `POST /delivery-challans/${challan.id}/convert-to-invoice`,
    {},
  )
  expect(bill.error).toBeUndefined()
  const draft = await send<{ lines: { unitPricePaise: number }[] }>(
    `GET /invoices/${bill.data.invoiceId}`,
  )
  // The rate agreed for the load, not the ₹410 of the product.
  expect(draft.data.lines[0]?.unitPricePaise).toBe(395_00)

  expect(await brokers()).toMatchObject({
    totalDuePaise: 255_96,
    items: [{ broker: 'Morbi Brokers', unpricedLoads: 1, duePaise: 255_96 }],
  })
  const paid = { month: '2026-12', brokerContactId }
  // He is due ₹255.96, so a caller who still sees ₹100 is refused and nothing is marked.
  const late = await send('POST /manufacturing/loads/brokers/paid', { ...paid, duePaise: 100_00 })
  expect(late.error).toContain('changed meanwhile')
  const after = await send<BrokerMonth>('POST /manufacturing/loads/brokers/paid', paid)
  expect(after.data).toMatchObject({ totalDuePaise: 0, totalCommissionPaise: 255_96 })

  // Half of it comes back after he was paid.
  const credit = await creditBill(send, issueBill(shop, bill.data.invoiceId), 0.5)
  // Half of ₹255.96 is ₹127.98. He was paid the whole, so the other half shows as a negative sum
  // due.
  expect(await brokers()).toMatchObject({ totalCommissionPaise: 127_98, totalDuePaise: -127_98 })
  await credit(0.25)
  // Now a quarter counts as returned, not three quarters: ₹255.96 less ₹63.99 is ₹191.97.
  expect(await brokers()).toMatchObject({ totalCommissionPaise: 191_97, totalDuePaise: -63_99 })

  const trucks = await send<{ items: TruckDay[] }>(
    `GET /manufacturing/loads/trucks?kind=TILES&from=${TODAY}&to=${TODAY}`,
  )
  // Both loads went on the same truck that day and share one row. One of them has no price, so the
  // row gives no value instead of one that is too low.
  expect(trucks.data.items).toMatchObject([
    { truckNo: 'GJ36T4410', totals: { cartons: 30, valuePaise: null }, loads: [{}, {}] },
  ])

  await send(`POST /manufacturing/loads/${unpriced.id}/cancel`, { reason: 'Wrong truck' })
  // Of the 44.2 sent, the cancelled load brings back 1 and the credited quarter 10.8, which leaves
  // 32.4 out.
  expect(stockOf(tile)).toBe(-32_400)
  const cancel = () => send(`POST /manufacturing/loads/${id}/cancel`, { reason: 'Came back' })
  expect((await cancel()).error).toContain('A bill was made')
  // The bill has to go first, as a load can't be cancelled while one made from it stands.
  await send(`POST /invoices/${bill.data.invoiceId}/cancel`, { reason: 'Came back' })
  await cancel()
  expect(stockOf(tile)).toBe(0)

  // What the broker has for it is taken off the next one.
  expect(await brokers()).toMatchObject({ totalCommissionPaise: 0, totalDuePaise: -255_96 })
  const next = await load({ lines: [{ ...line, quantity: '100' }] })
  await send(`POST /manufacturing/loads/${next.id}/dispatch`, {})
  // 100 at ₹395 earns ₹592.50. Less the ₹255.96 he already has, ₹336.54 is due.
  expect(await brokers()).toMatchObject({ totalDuePaise: 592_50 - 255_96 })
  await send('POST /manufacturing/loads/brokers/paid', paid)
  expect(await brokers()).toMatchObject({ totalCommissionPaise: 592_50, totalDuePaise: 0 })
})

test('what a broker has for goods that came back next month is taken off that one', async () => {
  const { item, party, clock, join, shop, ...first } = await works()
  // Can be reassigned because leave joins anew after moving the clock, and the helpers below use
  // whichever sender is current.
  let { send } = first
  const tile = await item('Tile', 'SQM')
  const contactId = await party('Shah Ceramics', 'CUSTOMER')
  const brokerContactId = await party('Morbi Brokers', 'VENDOR')
  const lines = [{ productId: tile, quantity: '10', ratePaise: 500_00 }]
  const load = { kind: 'TILES', contactId, brokerContactId, brokerBps: 200, lines }
  // Makes and sends a load on the given day. Each is worth ₹5,000, so at 2 % it earns ₹100.
  const leave = async (loadedOn: string) => {
    clock.now = Date.parse(`${loadedOn}T06:00:00Z`)
    ;({ send } = join(shop))
    const { data } = await send<LoadDetail>('POST /manufacturing/loads', { ...load, loadedOn })
    await send(`POST /manufacturing/loads/${data.id}/dispatch`, {})
    return data.id
  }
  const pay = (month: string) =>
    send<BrokerMonth>('POST /manufacturing/loads/brokers/paid', { month, brokerContactId })
  // Gives commission, sum due and what was taken off for the broker, the last undefined in a month
  // that has no row for him.
  const told = async (month: string) => {
    const { data } = await send<BrokerMonth>(`GET /manufacturing/loads/brokers?month=${month}`)
    return [data.totalCommissionPaise, data.totalDuePaise, data.items[0]?.takenOffPaise]
  }
  const [back] = [await leave('2026-12-28'), await leave('2026-12-29')]
  expect((await pay('2026-12')).data).toMatchObject({ totalCommissionPaise: 200_00 })
  await leave('2027-01-05')
  await leave('2027-01-06')
  expect(await told('2027-01')).toEqual([200_00, 200_00, 0])
  await send(`POST /manufacturing/loads/${back}/cancel`, { reason: 'Came back' })
  // December was paid at ₹200 and is now worth ₹100. The ₹100 too much is taken off January's due,
  // while January's commission stays whole.
  expect(await told('2027-01')).toEqual([200_00, 100_00, 100_00])
  // Where there is nothing to take it off, it waits.
  expect(await told('2027-02')).toEqual([0, 0, undefined])
  await pay('2027-01')
  expect(await told('2027-01')).toEqual([200_00, 0, 0])
  // Paying January settled the difference, so December no longer shows the broker as owing.
  expect(await told('2026-12')).toEqual([100_00, 0, 0])
})

test('the bill of a load names the batch that its papers name', async () => {
  const { send, make, item, party } = await works()
  const productId = await item('Acetic acid', 'KGS')
  // A-1 expires a year earlier, so a batch chosen by expiry instead of by name would show up as
  // the wrong one.
  for (const [batchNo, expDate] of [
    ['A-1', '2027-06-30'],
    ['B-1', '2028-06-30'],
  ]) {
    const batch = { batchNo, expDate, quantityDelta: '100' }
    await make('/stock-movements', { productId, type: 'OPENING', ...batch })
  }
  const contactId = await party('Gujarat Dyes', 'CUSTOMER')
  // Uses send and not make because the first call is meant to fail and its error is read.
  const load = (batchNo: string) =>
    send<LoadDetail>('POST /manufacturing/loads', {
      kind: 'CHEMICALS',
      contactId,
      loadedOn: TODAY,
      lines: [{ productId, quantity: '30', batchNo }],
    })
  expect((await load('Z-9')).error).toContain('has no batch Z-9')
  const { data } = await load('b-1')
  // The batch was typed in small letters and is kept the way the stock writes it.
  expect(data.lines[0]?.batchNo).toBe('B-1')
  await send(`POST /manufacturing/loads/${data.id}/dispatch`, {})
  const challans = await send<{ items: { lines: object[] }[] }>('GET /delivery-challans')
  expect(challans.data.items[0]?.lines).toMatchObject([{ batchNo: 'B-1' }])
})

test('a truck is weighed twice, and never lighter when it is loaded', async () => {
  const { send } = await works()
  const slip = {
    direction: 'IN',
    vehicleNo: 'GJ01BT7702',
    material: 'Wheat',
    weighedOn: TODAY,
    partyName: 'Ramesh',
    tareKg: '6180',
    bagKg: '50',
  }
  const first = await send<MillSlip>('POST /manufacturing/mill/slips', slip)
  const { id } = first.data
  // The empty truck was weighed first, so the full weight comes next and there is no net weight
  // yet.
  expect(first.data).toMatchObject({ status: 'OPEN', next: 'GROSS', netKg: null })
  const weigh = (kg: string) => send<MillSlip>(`POST /manufacturing/mill/slips/${id}/weigh`, { kg })
  // A weight equal to the empty truck's is refused as well. The slip stays open, so the next try
  // succeeds.
  expect((await weigh('6180')).error).toContain('has to weigh more')
  // 16,420 less 6,180 is 10,240 kg, or 102.4 quintals. At 50 kg a bag that is 204.8, given as 205
  // bags.
  expect((await weigh('16420')).data).toMatchObject({
    status: 'DONE',
    netKg: '10240.000',
    quintals: '102.400',
    bags: 205,
  })
  expect((await weigh('17000')).error).toContain('no weighing left')
  const list = async () => (await send<SlipList>('GET /manufacturing/mill/slips')).data.inKg
  expect(await list()).toBe('10240.000')
  await send(`POST /manufacturing/mill/slips/${id}/cancel`, { reason: 'Twice' })
  // A cancelled slip no longer counts in the total that came in.
  expect(await list()).toBe('0.000')
})

test('grain that is ready is a fee to bill, and a run tells what came out of it', async () => {
  const { send, make, item, party, stockOf, shop } = await works()
  const contactId = await party('Kamla', 'CUSTOMER')
  const job = await send<GrindJob>('POST /manufacturing/mill/grinds', {
    contactId,
    grain: 'Bajra',
    receivedKg: '42.5',
    ratePerKgPaise: 3_50,
    receivedOn: TODAY,
  })
  const { id, feePaise } = job.data
  // 42.5 kg at ₹3.50 are ₹148.75: the fee goes by what was received, not by what is given back.
  expect(feePaise).toBe(148_75)
  const step = (status: string, more = {}) =>
    send<GrindJob>(`POST /manufacturing/mill/grinds/${id}/status`, { status, ...more })
  // Reads the total still to be billed. It is asked after each step to show which of them bring
  // the fee in and which take it out.
  const fee = async () =>
    (await send<GrindList>('GET /manufacturing/mill/grinds')).data.feeToBillPaise
  expect(await fee()).toBe(0)
  // No more than the 42.5 kg received can go back. The refusal leaves the job as it was, so it can
  // still be made ready.
  expect((await step('READY', { returnedKg: '50' })).error).toContain('More was given back')
  await step('READY', { returnedKg: '41.8' })
  expect(await fee()).toBe(148_75)
  // The weight given when it became ready is kept, though delivery doesn't send it again.
  expect((await step('DELIVERED')).data).toMatchObject({ returnedKg: '41.800', next: [] })
  expect(await fee()).toBe(148_75)
  const { data: made } = await send<{ invoiceId: string }>(
    `POST /manufacturing/mill/grinds/${id}/bill`,
    {},
  )
  // A draft doesn't settle the fee; issuing the bill does.
  expect(await fee()).toBe(148_75)
  const billed = () => send(`POST /manufacturing/mill/grinds/${id}/billed`, {})
  // A job that is on a bill can't also be marked as billed by hand. Once that bill is cancelled,
  // the same call is accepted below.
  expect((await billed()).details?.code).toBe('BILLED')
  const { data: bill } = await send<Bill>(`POST /invoices/${made.invoiceId}/issue`, {})
  // The tax is 5 % of ₹148.75, rounded to ₹7.44. Together that is ₹156.19, and the bill comes to
  // whole rupees.
  expect([bill.lines[0]?.quantity, bill.totalTaxPaise, bill.totalPaise]).toEqual([
    '42.5',
    7_44,
    156_00,
  ])
  expect(await fee()).toBe(0)
  await send(`POST /invoices/${made.invoiceId}/cancel`, { reason: 'Wrong price' })
  expect(await fee()).toBe(148_75)
  await billed()
  expect(await fee()).toBe(0)
  // One that was given back before all this was billed by hand.
  const { invoiceId: _bill, isBilledByHand: _said, ...older } = grinding(shop).get(id)
  // Both fields are missing from the record, not set to null, and the job is still delivered.
  grinding(shop).replace(id, older)
  expect(await fee()).toBe(0)

  const [wheat, flour, bran] = [
    await item('Wheat', 'KGS'),
    await item('Flour', 'KGS'),
    await item('Bran', 'KGS'),
  ]
  // 1,000 kg of wheat give 752 kg of flour and, entered as scrap, 228 kg of bran. It is isMillRun
  // that brings the run into the recovery report.
  await make('/manufacturing/production', {
    productId: flour,
    quantity: '752',
    producedOn: TODAY,
    lines: [{ kind: 'CONSUME', productId: wheat, quantity: '1000' }],
    scrap: [{ productId: bran, quantity: '228' }],
    isMillRun: true,
  })
  expect([wheat, flour, bran].map(stockOf)).toEqual([-1_000_000, 752_000, 228_000])
  // Biscuits of the same house are no run of the mill.
  await make('/manufacturing/production', {
    productId: await item('Biscuits', 'KGS'),
    quantity: '1',
    producedOn: TODAY,
    lines: [{ kind: 'CONSUME', productId: flour, quantity: '2' }],
  })
  const recovery = await send<{ items: RecoveryRow[] }>(
    `GET /manufacturing/mill/recovery?from=${TODAY}&to=${TODAY}`,
  )
  // Flour is 75.2 % and bran 22.8 % of the wheat, which leaves 20 kg or 2 % lost. The biscuits
  // weren't marked as a mill run and add no row.
  expect(recovery.data.items).toMatchObject([
    { outputBps: 7520, byproductBps: 2280, lossKg: '20.000', lossBps: 200, exceeds: false },
  ])
})
