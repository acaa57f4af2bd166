/*
 * Takes a builder's sales through the routes of a test shop: a unit is added, booked on a plan of
 * stages and billed stage by stage, and the taxes, dues and books are compared with worked
 * figures. `builder` sets up the shop and a buyer, and hands out helpers that lean on one another:
 * `bill` issues what `draft` made, and both need a stage that `book` or `read` returned. Stage
 * amounts can move after a booking, so a unit is often read again before it is checked. Tests that
 * need a later day move the shop's clock themselves. Amounts are in paise, shares in hundredths of
 * a percent.
 */
import { expect, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import type { InterestOverdue } from '#/books/accounting/client'
import type { RealtyStage, RealtyTotals, RealtyUnit } from '#/desks/realty/types'
import { statementRows } from '../../core/banking/statementLines'
import { type Bill, changeDraft, inputs } from '../../core/bills/bills'
import { balancesAt } from '../../core/books/books'
import { owedInAllBy } from '../../core/figures/owedInAll'
import { setInterestRate } from '../../core/books/lateInterest'
import { redraftOlder } from '../../core/older/lockedDrafts'
import { payments } from '../../core/payments/payments'
import { creditBill } from '../../demo/testCredit'
import { testShop } from '../../demo/testShop'

/**
 * The shop's clock starts on this day at 06:00 UTC, which is 11:30 in India, so both calendars
 * agree on the date. The plinth stage, due on 1 December, is therefore already late when a unit is
 * booked.
 */
const DAY = '2026-12-22'
/** 78 square metres. */
const FLAT = {
  projectName: 'Shanti Heights',
  block: 'A',
  unitNo: '101',
  kind: 'FLAT',
  agreementPaise: 42_00_000_00,
  carpetSqftX100: 839_59,
  affordable: true,
  metro: false,
}
/**
 * The shares add up to 10,000, the whole price. Of the 42 lakh of FLAT they make ₹6,30,000,
 * ₹8,40,000 and ₹27,30,000, the amounts that most of the figures below start from.
 */
const STAGES = [
  { label: 'Booking', shareBps: 1500 },
  { label: 'Plinth', shareBps: 2000, dueOn: '2026-12-01' },
  { label: 'On possession', shareBps: 6500 },
]

/**
 * The buyer is made first because `book` puts his id into the booking. The helpers work on one
 * shop, so what a test bills, cancels or credits through one of them is seen through the others.
 */
async function builder() {
  const made = testShop('realty', `${DAY}T06:00:00Z`)
  const { make, join, shop } = made
  // Days pass: nobody stays signed in for that long.
  const send: typeof made.send = (...request) => join(shop).send(...request)
  // His state code, 33, differs from the 24 that bills carry for a unit without a site state, so a
  // bill that took its place of supply from the buyer would show.
  const buyer = (
    await make('/contacts', {
      displayName: 'Kiran Patel',
      billingAddress: { city: 'Anand' },
      stateCode: '33',
    })
  ).id
  // Fields in `unit` win over those of FLAT. The answer of the booking is returned, not that of
  // the new unit, because it has the stages with the ids that `draft` and `bill` need.
  async function book(unit: object = {}, stages: readonly object[] = STAGES) {
    const { id } = await make('/realty/units', { ...FLAT, ...unit })
    const booking = { buyerContactId: buyer, bookedOn: DAY, stages }
    const { data } = await send<RealtyUnit>(`POST /realty/units/${id}/book`, booking)
    return data
  }
  const read = async (id: string) => (await send<RealtyUnit>(`GET /realty/units/${id}`)).data
  // Billing a stage answers with no more than the id of the invoice, so the bill itself is fetched
  // after it. Asking again for a stage that already has a draft gives the same draft, with its
  // amounts brought up to date.
  const draft = async ({ id }: RealtyStage) => {
    const { data } = await send<{ invoiceId: string }>(`POST /realty/stages/${id}/bill`, {})
    return (await send<Bill & { id: string }>(`GET /invoices/${data.invoiceId}`)).data
  }
  // Issuing fixes the amount of the stage: a later price no longer moves it, whereas a draft
  // follows the price.
  async function bill(stage: RealtyStage) {
    const { id } = await draft(stage)
    return (await send<Bill & { id: string }>(`POST /invoices/${id}/issue`, {})).data
  }
  // `send` has to come after the spread, or the one of `made`, with its single sign-in, would win.
  return { ...made, send, book, read, draft, bill }
}

test('a draft of before, with GST on the land, is put right by the next version', async () => {
  const { book, draft, shop, database, send } = await builder()
  const unit = { kind: 'SHOP', affordable: false, agreementPaise: 27_30_000_00 }
  const { id } = await draft((await book(unit)).stages[0]!)
  const shown = async () => (await send<Bill>(`GET /invoices/${id}`)).data.totalTaxPaise
  const right = await shown()
  // As it was written then.
  const making = shop.records<{ lines: { part: object }[] }>('billMaking')
  // The variant is kept twice, in the `billMaking` record and in the inputs of the draft. Both are
  // emptied, so that neither still carries it when the bill is worked out.
  const lines = making.get(id).lines.map((line) => ({
    ...line,
    part: { ...line.part, gstVariant: null },
  }))
  making.change(id, { lines })
  changeDraft(shop, id, {
    lines: inputs(shop)
      .get(id)
      .lines.map((line) => ({ ...line, gstVariant: null })),
  })
  // The stage is 15 % of ₹27,30,000, so ₹4,09,500. With a third off for the land, ₹2,73,000 is
  // taxed, and 18 % of that is ₹49,140; on the full amount it is ₹73,710. Seeing the wrong tax
  // here first proves that the redraft below is what changes it.
  expect([right, await shown()]).toEqual([49_140_00, 73_710_00])
  redraftOlder(database)
  expect(await shown()).toBe(49_140_00)
})

test('a shop pays no GST on its land, also once its stage is billed anew or on an ordinary bill', async () => {
  const { make, book, bill, read, send } = await builder()
  const shares = [2500, 7500].map((shareBps) => ({ label: 'Stage', shareBps }))
  const unit = { kind: 'SHOP', affordable: false, agreementPaise: 36_60_000_00 }
  const { id, stages } = await book(unit, shares)
  // A quarter of ₹36,60,000 is ₹9,15,000. Two thirds of it, ₹6,10,000, are taxed at 18 %, which is
  // ₹1,09,800. The total is the whole ₹9,15,000 plus that tax, since the buyer still pays for the
  // land.
  const figures = {
    taxableAmountPaise: 6_10_000_00,
    totalTaxPaise: 1_09_800_00,
    totalPaise: 10_24_800_00,
  }
  const issued = await bill(stages[0]!)
  expect(issued).toMatchObject(figures)
  const credit = await creditBill(send, issued)
  // Half a credit leaves the stage with its bill. It takes the full credit further down to free it
  // for a new one.
  await credit(0.5)
  const first = async () => (await read(id)).stages[0]!
  expect(await first()).toMatchObject({ amountPaise: 9_15_000_00, invoiceId: issued.id })
  await credit(1)
  const again = await bill(await first())
  expect(again).toMatchObject(figures)
  // Cancelling is the other way to free a stage. Its amount must come back as the price with the
  // land, ₹9,15,000, and not as the taxed ₹6,10,000, or the next bill would take the land off a
  // second time.
  await send(`POST /invoices/${again.id}/cancel`, { reason: 'Wrong name' })
  expect(await first()).toMatchObject({ amountPaise: 9_15_000_00, status: 'PENDING' })
  expect(await bill(await first())).toMatchObject(figures)

  // Here the variant comes from a service item and no stage is involved, yet the same price has to
  // give the same three figures.
  const service = await make('/service-items', {
    name: 'Shop 4',
    sacCode: '995412',
    gstVariant: 'promoter_commercial',
    defaultGstRateBps: 1800,
    sellingPricePaise: 9_15_000_00,
  })
  const { id: contactId } = await make('/contacts', {
    displayName: 'Asha',
    billingAddress: { city: 'Anand' },
    stateCode: '24',
  })
  const lines = [{ serviceItemId: service.id, quantity: '1' }]
  const invoiceDate = `${DAY}T06:00:00Z`
  expect(await make('/invoices', { contactId, invoiceDate, lines })).toMatchObject(figures)
})

// After the name come the changes to FLAT, the amount of the first stage, its tax, its TDS and,
// where it differs from the amount, the taxable part. On ₹6,30,000 a rate of 1 % gives ₹6,300 and
// 5 % gives ₹31,500. The office is taxed at 18 % on two thirds: ₹4,20,000 gives ₹75,600. At 58
// lakh the stage is ₹8,70,000, with ₹43,500 of tax and 1 % of TDS, ₹8,700.
test.each([
  ['78 sq m elsewhere is affordable', {}, 6_30_000_00, 6_300_00, 0],
  // A flat in Chennai belongs to Chennai's state, whoever sells it.
  [
    'but not in Chennai',
    { affordable: false, metro: true, siteStateCode: '33' },
    6_30_000_00,
    31_500_00,
    0,
  ],
  [
    'a dear one has its TDS on the bill',
    { affordable: false, agreementPaise: 58_00_000_00 },
    8_70_000_00,
    43_500_00,
    8_700_00,
  ],
  [
    'an office has the rate of the rate book',
    { kind: 'OFFICE', affordable: false },
    6_30_000_00,
    75_600_00,
    0,
    4_20_000_00,
  ],
  ['land bears none', { kind: 'PLOT', affordable: false }, 6_30_000_00, 0, 0],
])('%s', async (_, unit, amountPaise, taxPaise, tdsPaise, taxablePaise = amountPaise) => {
  const { book, draft } = await builder()
  const { stages, ...booked } = await book(unit)
  expect(stages[0]).toMatchObject({ amountPaise, tdsPaise })
  // Rounding the shares may neither lose nor add a paisa: together the stages are exactly the
  // agreed price.
  expect(stages.reduce((sum, stage) => sum + stage.amountPaise, 0)).toBe(booked.agreementPaise)
  const bill = await draft(stages[0]!)
  // The place of supply goes by the site and not by the buyer, whose own code is 33. Where a unit
  // has no site state, 24 is expected.
  expect(bill).toMatchObject({
    taxableAmountPaise: taxablePaise,
    totalTaxPaise: taxPaise,
    placeOfSupplyStateCode: booked.siteStateCode ?? '24',
  })
  // On the paper, where the buyer reads it.
  expect(bill.terms ?? '').toMatch(tdsPaise > 0 ? /TDS of 1%.*8,700/ : /^$/)
})

// The bill is ₹8,70,000 plus 5 %, so ₹9,13,500. TDS is 1 % of the price without the tax, ₹8,700,
// which makes ₹9,04,800 a full payment. In the third row 60 paise less arrive, and the TDS is
// taken as ₹8,700.60 so that nothing stays open. ₹5,00,000 is too far off for that: no TDS is
// booked, and ₹4,13,500 is still owed.
test.each<[string, number, boolean, { tdsPaise?: number; owed: number }]>([
  ['₹1 in a hundred kept back', 9_04_800_00, true, { tdsPaise: 8_700_00, owed: 0 }],
  [
    'the same, on the bill that the bank names',
    9_04_800_00,
    false,
    { tdsPaise: 8_700_00, owed: 0 },
  ],
  ['rounded up to a rupee', 9_04_799_40, true, { tdsPaise: 8_700_60, owed: 0 }],
  ['a part', 5_00_000_00, true, { owed: 4_13_500_00 }],
])('of a stage reach the bank, %s', async (_, creditPaise, isOnAccount, expected) => {
  const { make, book, bill, shop, send } = await builder()
  const dear = { affordable: false, agreementPaise: 58_00_000_00 }
  const { id: invoiceId, contactId } = await bill((await book(dear)).stages[0]!)
  const { id: accountId } = await make('/bank-accounts', { name: 'HDFC', type: 'BANK' })
  const line = statementRows(shop).add({
    accountId,
    creditPaise,
    debitPaise: 0,
    balancePaise: null,
    txnDate: DAY,
    narration: 'NEFT KIRAN PATEL',
    reference: null,
    order: 1,
    isIgnored: false,
    matched: [],
  })
  const path = `/bank-accounts/${accountId}/reconciliation/lines/${line.id}/post`
  // On account, the post names a contact but no bill, so the TDS has to be recognised from what
  // this contact owes.
  await make(path, { kind: 'receipt', contactId, ...(!isOnAccount && { invoiceId }) })
  const { owed, ...kept } = expected
  expect(owedInAllBy(shop, contactId)).toBe(owed)
  const [payment] = payments(shop).list()
  // The payment counts with the TDS in it: ₹9,04,800 from the bank and ₹8,700 kept back settle
  // ₹9,13,500. The money account, checked last, holds just what the bank received.
  expect(payment).toMatchObject({ amountPaise: creditPaise + (kept.tdsPaise ?? 0), ...kept })
  expect(payment?.tdsSection).toBe(kept.tdsPaise ? '194-IA' : undefined)
  if (!isOnAccount) {
    expect((await send<Bill>(`GET /invoices/${invoiceId}`)).data.balanceDuePaise).toBe(0)
  }
  expect(balancesAt(shop, DAY).find(({ account }) => account === 'money')?.paise).toBe(creditPaise)
})

test('who paid a token before the bill, and the rest by cheque, is not asked for the TDS either', async () => {
  const { make, book, bill, shop } = await builder()
  const dear = { affordable: false, agreementPaise: 58_00_000_00 }
  const { contactId } = await bill((await book(dear)).stages[0]!)
  await make('/payments', { contactId, amountPaise: 51_000_00, source: 'UPI' })
  const written = { direction: 'INBOUND', chequeNumber: '204', chequeDate: DAY }
  // The cheque names its party by text and has no contact id. It must still reach the right
  // account, or the sum owed below would not come to zero.
  const rest = { partyName: 'Kiran Patel', amountPaise: 8_53_800_00 }
  const cheque = await make('/cheques', { ...written, ...rest })
  expect(await make(`/cheques/${cheque.id}/clear`, {})).toMatchObject(rest)
  // Neither payment alone looks like a bill less its TDS. Together ₹51,000 and ₹8,53,800 make
  // ₹9,04,800, which is ₹9,13,500 less ₹8,700.
  expect(owedInAllBy(shop, contactId)).toBe(0)
  expect(balancesAt(shop, DAY).find(({ account }) => account === 'money')?.paise).toBe(9_04_800_00)
})

test('a buyer owes the GST of a stage, too, before it is billed', async () => {
  const { book, send } = await builder()
  await book({ affordable: false, agreementPaise: 62_00_000_00 })
  const { data } = await send('GET /insights/trade/instalmentsDue')
  // Of the three stages just the plinth has a day that is past: 20 % of 62 lakh is ₹12,40,000, and
  // with 5 % GST ₹13,02,000 is owed. The booking stage has no day and is not counted.
  expect(data).toMatchObject({ totals: { owedPaise: (12_40_000_00 * 105) / 100 } })
})

test('who sells a large flat as affordable answers for it', async () => {
  const { send, join, shop } = await builder()
  const staff = join(shop, 'sales', 'sales-1')
  // With 78 square metres this flat is above the 60 that the answer below names for it, though it
  // is still marked affordable. Staff are refused outright, and the owner until he gives a reason.
  const inMetro = { ...FLAT, metro: true }
  expect((await staff.send('POST /realty/units', inMetro)).error).toMatch(
    /Only the owner or an admin/,
  )
  expect((await send('POST /realty/units', inMetro)).error).toMatch(/in at least 10 letters/)
  const affordableReason = 'The plan was approved with 60 sq m'
  const { data } = await send<RealtyUnit>('POST /realty/units', { ...inMetro, affordableReason })
  // A reason lets the unit through, but the problem stays listed on it.
  expect(data.affordableProblems).toEqual(['the carpet area is above 60 sq m'])
  // A note is nobody's decision about GST.
  const noted = await staff.send(`PATCH /realty/units/${data.id}`, { notes: 'Corner' })
  expect(noted.status).toBe(200)
})

test('a flat that was billed while it was built keeps its GST, one that was not has none', async () => {
  const { book, bill, read, send, clock } = await builder()
  // The two flats are alike but for one thing: the first has an issued bill before the completion
  // day, the second has none.
  const [first, second] = [await book(), await book({ unitNo: '102' })]
  await bill(first.stages[0]!)
  clock.now = Date.parse('2026-12-24T06:00:00Z')
  for (const { id } of [first, second]) {
    const { error } = await send(`POST /realty/units/${id}/completion`, { on: '2026-12-23' })
    expect(error).toBeUndefined()
  }
  const [stage] = (await read(first.id)).stages.slice(1)
  expect(stage).toMatchObject({ gst: { treatment: 'AFFORDABLE' }, overdue: true })
  // The plinth is 20 % of 42 lakh, ₹8,40,000, still at 1 % after completion because of the earlier
  // bill.
  expect((await bill(stage!)).totalTaxPaise).toBe(8_400_00)
  // A day that was written down for the wrong flat is taken back, as long as no bill goes by it.
  const complete = (on: string | null) =>
    send<RealtyUnit>(`POST /realty/units/${second.id}/completion`, { on })
  expect((await complete(null)).data.stages[0]?.gst.treatment).toBe('AFFORDABLE')
  expect((await complete('2026-12-23')).data.stages[0]?.gst.treatment).toBe('OUTSIDE')
  // Once this bill without GST is issued, the completion day is what justifies it. From here on
  // the day can be neither removed nor moved.
  expect((await bill((await read(second.id)).stages[0]!)).totalTaxPaise).toBe(0)
  expect((await complete(null)).error).toMatch(/has no GST, as of a complete building/)
  // That bill would be wrong if the house had been complete later.
  clock.now += 86_400_000
  const later = await send(`POST /realty/units/${second.id}/completion`, { on: '2026-12-25' })
  expect(later.error).toMatch(/has no GST, as of a complete building/)
})

test('stages are billed in their order, each once, and a new amount moves what is still to come', async () => {
  const { book, bill, read, send } = await builder()
  const { id, stages } = await book()
  const [booking, plinth, last] = stages as [RealtyStage, RealtyStage, RealtyStage]
  expect((await send(`POST /realty/stages/${last.id}/bill`, {})).error).toMatch(
    /^Bill "Booking" first/,
  )
  const issued = await bill(booking)
  // A stage that is already billed answers with the id of its bill, so asking twice makes no
  // second invoice.
  const again = await send<{ invoiceId: string }>(`POST /realty/stages/${booking.id}/bill`, {})
  expect(again.data.invoiceId).toBe(issued.id)
  expect((await send(`POST /realty/units/${id}/cancel-booking`, {})).status).toBe(409)

  await send(`PATCH /realty/units/${id}`, { agreementPaise: 43_00_000_01 })
  const after = await read(id)
  // The billed ₹6,30,000 stays. What is left of the new price, ₹36,70,000.01, is split 2000 to
  // 6500 between the other two: ₹8,63,529.41 and ₹28,06,470.60, which add up to it to the paisa.
  expect(after.stages.map(({ amountPaise }) => amountPaise)).toEqual([
    6_30_000_00, 8_63_529_41, 28_06_470_60,
  ])
  expect(after).toMatchObject({ billedPaise: 6_30_000_00, toBillPaise: 36_70_000_01 })
  const { data: totals } = await send<RealtyTotals>('GET /realty/summary')
  expect(totals).toMatchObject({ booked: 1, agreedPaise: 43_00_000_01, overdueStages: 1 })

  const handOver = () => send(`POST /realty/units/${id}/possession`, { on: DAY })
  // Possession waits until the last stage has its bill, and the message names the first one that
  // is missing.
  expect((await handOver()).error).toMatch(/^"Plinth" is not billed yet/)
  await bill(plinth)
  await bill(last)
  expect((await handOver()).status).toBe(200)
  // A bill that is cancelled after that is made again.
  await send(`POST /invoices/${issued.id}/cancel`, { reason: 'Wrong name' })
  expect((await read(id)).stages[0]).toMatchObject({ status: 'PENDING', invoiceId: null })
  // With the other two billed, the stage gets what remains of ₹43,00,000.01, which is ₹6,30,000
  // again. The GST of 1 % adds ₹6,300.
  expect((await bill(booking)).totalPaise).toBe(6_36_300_00)
})

test('a flat whose buyer has gone is sold again, also when its bill lies in a closed year', async () => {
  const { make, book, bill, read, send, clock } = await builder()
  const { id: buyerContactId } = await make('/contacts', {
    displayName: 'Asha',
    billingAddress: { city: 'Anand' },
    stateCode: '24',
  })
  const { id, stages } = await book()
  const issued = await bill(stages[0]!)
  clock.now = Date.parse('2027-04-02T06:00:00Z')
  await send('POST /financial-year/close', { label: '2026-27' })
  // A bill in a closed year can't be cancelled any more, so a credit note is the way to free the
  // flat.
  expect((await send(`POST /invoices/${issued.id}/cancel`, { reason: 'Gone' })).status).toBe(409)
  const credit = await creditBill(send, issued)
  // Issued by mistake, the note is lowered: the flat is his again.
  await credit(0.5)
  expect((await send(`POST /realty/units/${id}/cancel-booking`, {})).status).toBe(409)
  await credit(1)
  expect((await send(`POST /realty/units/${id}/cancel-booking`, {})).error).toBeUndefined()
  const booking = { buyerContactId, bookedOn: '2027-04-02', stages: STAGES }
  expect((await send(`POST /realty/units/${id}/book`, booking)).error).toBeUndefined()
  // Lowering the note would give the flat back to the first buyer while the second has it. That is
  // refused as soon as the flat is booked again, before the new bill is made.
  expect((await credit(0.5)).details?.code).toBe('BILLED_ANEW')
  expect((await bill((await read(id)).stages[0]!)).taxableAmountPaise).toBe(6_30_000_00)
})

test('a new price is in the drafts, and in each stage whose bill is taken back', async () => {
  const { book, draft, bill, read, send } = await builder()
  const flat = { agreementPaise: 40_00_000_00 }
  const shares = [1500, 2500, 6000].map((shareBps, at) => ({ label: `Stage ${at + 1}`, shareBps }))
  const { id, stages } = await book(flat, shares)
  const amounts = async () => (await read(id)).stages.map(({ amountPaise }) => amountPaise)
  const price = (agreementPaise: number) =>
    send(`PATCH /realty/units/${id}`, { agreementPaise, affordable: false })
  const cancel = (billId: string) => send(`POST /invoices/${billId}/cancel`, { reason: 'Wrong' })
  const first = await draft(stages[0]!)
  expect(first.taxableAmountPaise).toBe(6_00_000_00)
  await price(46_00_000_00)
  // The draft is asked for again after the price has changed: 15 % of 46 lakh is ₹6,90,000.
  expect((await draft(stages[0]!)).taxableAmountPaise).toBe(6_90_000_00)
  expect(await amounts()).toEqual([6_90_000_00, 11_50_000_00, 27_60_000_00])
  await cancel(first.id)
  expect(await amounts()).toEqual([6_90_000_00, 11_50_000_00, 27_60_000_00])

  const issued = await bill(stages[0]!)
  await price(50_00_000_00)
  expect((await amounts())[0]).toBe(6_90_000_00)
  // This draft is made while ₹6,90,000 is fixed by the issued bill, so stages two and three share
  // the other ₹43,10,000. Cancelling the first bill puts all three back on their shares of 50
  // lakh, and the draft has to follow, to ₹12,50,000.
  const second = await draft(stages[1]!)
  await cancel(issued.id)
  expect(await amounts()).toEqual([7_50_000_00, 12_50_000_00, 30_00_000_00])
  expect((await draft(stages[1]!)).taxableAmountPaise).toBe(12_50_000_00)
  // The draft was changed in place: it keeps its id, and the stage has not gained a second one.
  expect((await draft(stages[1]!)).id).toBe(second.id)
})

test('a builder without GST writes down a certificate after the first bill, too', async () => {
  const { book, bill, read, send, shop, clock } = await builder()
  // The registration is changed straight in the records, before the booking, so the stages are
  // outside GST from the start.
  shop
    .records<object>('business')
    .change(shop.id, { registrationType: 'unregistered', gstin: null })
  const { id, stages } = await book()
  expect(stages[1]).toMatchObject({ gst: { treatment: 'OUTSIDE' } })
  await bill(stages[0]!)
  clock.now += 5 * 86_400_000
  // A bill without GST is already issued, yet the day is accepted: that bill had no GST for want
  // of a registration, not because the building was complete.
  const { error } = await send(`POST /realty/units/${id}/completion`, { on: '2026-12-26' })
  expect(error).toBeUndefined()
  expect((await read(id)).completionOn).toBe('2026-12-26')
})

test('a shop in a block of flats bears 5 %, also once its stage is billed anew', async () => {
  const { book, draft, bill, send } = await builder()
  const shares = [2500, 2500, 5000].map((shareBps) => ({ label: 'Stage', shareBps }))
  const unit = { kind: 'SHOP', affordable: false, agreementPaise: 31_60_000_00 }
  const { id, stages } = await book(unit, shares)
  const issued = await bill(stages[0]!)
  const second = async () => (await draft(stages[1]!)).totalPaise
  // A quarter is ₹7,90,000. At 18 % on two thirds the tax is ₹94,800, which gives ₹8,84,800; at 5
  // % on the whole it is ₹39,500, which gives ₹8,29,500.
  expect([issued.totalPaise, await second()]).toEqual([8_84_800_00, 8_84_800_00])

  await send(`PATCH /realty/units/${id}`, { amongHomes: true })
  expect(await second()).toBe(8_29_500_00)
  // The changed rate reaches the draft but not the bill that was issued before it. That one has to
  // be cancelled and made again.
  expect((await send<Bill>(`GET /invoices/${issued.id}`)).data.totalPaise).toBe(8_84_800_00)
  // As an older phone saves it.
  await send(`PATCH /realty/units/${id}`, { ...FLAT, ...unit, notes: 'Corner' })
  expect(await second()).toBe(8_29_500_00)
  await send(`POST /invoices/${issued.id}/cancel`, { reason: 'Wrong GST' })
  expect((await bill(stages[0]!)).totalPaise).toBe(8_29_500_00)
})

test('a flat that was partly billed elsewhere goes on with the next stage', async () => {
  const { book, draft, read, send, clock } = await builder()
  const unit = { affordable: false, agreementPaise: 62_47_700_00 }
  const plan = [
    { label: 'Booking', shareBps: 1000, billedBefore: true },
    { label: 'On agreement', shareBps: 2000, billedBefore: true, dueOn: '2026-12-01' },
    { label: 'Plinth', shareBps: 1500 },
    { label: 'On possession', shareBps: 5500 },
  ]
  const { id, stages, billedPaise } = await book(unit, plan)
  const free = await book({ ...unit, unitNo: '102' }, plan)
  const [booking, , plinth, last] = stages
  // Stages billed before count as billed: 10 % and 20 % of ₹62,47,700 are ₹18,74,310. The second
  // has a day that is past, and is still not overdue.
  expect([billedPaise, stages.filter(({ overdue }) => overdue)]).toEqual([18_74_310_00, []])
  const elsewhere = await send(`POST /realty/stages/${booking!.id}/bill`, {})
  expect(elsewhere.error).toBe('"Booking" was billed before you began here.')

  await send(`PATCH /realty/units/${id}`, { agreementPaise: 63_50_000_00 })
  // The two stages billed before keep their amounts. The remaining ₹44,75,690 is split 1500 to
  // 5500 between the others.
  expect((await read(id)).stages.map(({ amountPaise }) => amountPaise)).toEqual([
    6_24_770_00, 12_49_540_00, 9_59_076_43, 35_16_613_57,
  ])
  await send(`PATCH /realty/units/${id}`, { agreementPaise: 62_47_700_00 })
  // Bought while it was being built, it keeps its GST.
  clock.now += 86_400_000
  await send(`POST /realty/units/${id}/completion`, { on: DAY })
  expect((await read(id)).stages[2]?.gst.treatment).toBe('RESIDENTIAL')

  // Nothing is on a bill here yet: the plan may still be another one, and the buyer go.
  const replan = await send(`PUT /realty/units/${free.id}/schedule`, { stages: plan })
  expect([replan.error, (await read(free.id)).billedPaise]).toEqual([undefined, 18_74_310_00])
  expect((await send(`POST /realty/units/${free.id}/cancel-booking`, {})).error).toBeUndefined()

  const bill = await draft(plinth!)
  // 15 % is ₹9,37,155, and 5 % GST adds ₹46,857.75. The sum of ₹9,84,012.75 is rounded to the
  // rupee. The TDS in the terms is 1 % of the price, unrounded.
  expect(bill.totalPaise).toBe(9_84_013_00)
  expect(bill.terms).toContain('9,371.55')
  const handOver = () => send(`POST /realty/units/${id}/possession`, { on: DAY })
  expect((await handOver()).error).toMatch(/^"Plinth" is not billed yet/)
  for (const { id: stageId } of [plinth!, last!]) {
    const { data } = await send<{ invoiceId: string }>(`POST /realty/stages/${stageId}/bill`, {})
    await send(`POST /invoices/${data.invoiceId}/issue`, {})
  }
  expect((await handOver()).error).toBeUndefined()
})

test('nobody is late before the day in his plan, nor with a draft that lay until it was over', async () => {
  const { shop, book, draft, bill, send, clock } = await builder()
  const plan = [
    { label: 'Plinth', shareBps: 1500, dueOn: '2027-02-25' },
    { label: 'Rest', shareBps: 8500 },
  ]
  const unit = { affordable: false, agreementPaise: 62_47_700_00 }
  const [first, second] = [await book(unit, plan), await book({ ...unit, unitNo: '102' }, plan)]
  clock.now = Date.parse('2027-02-11T06:00:00Z')
  const [issued, lain] = [await bill(first.stages[0]!), await draft(second.stages[0]!)]
  const dueOf = ({ dueDate }: Bill) => dueDate && indiaDay(dueDate)
  // The bills are made on 11 February and take their due day from the plan, which is two weeks
  // later.
  expect([issued, lain].map(dueOf)).toEqual(['2027-02-25', '2027-02-25'])
  clock.now = Date.parse('2027-03-03T06:00:00Z')
  const { data: late } = await send<Bill>(`POST /invoices/${lain.id}/issue`, {})
  // The day in the plan is past when this draft is issued, so the bill gets no due day at all and
  // doesn't start out late.
  expect(dueOf(late) ?? null).toBeNull()

  setInterestRate(shop, 1800)
  clock.now = Date.parse('2027-03-12T06:00:00Z')
  const { data } = await send<InterestOverdue>('GET /accounting/interest-overdue')
  const charged = data.parties.flatMap(({ invoices }) => invoices)
  // 18 % a year on ₹9,84,013 for the 15 days from 25 February to 12 March: 9,84,013 × 0.18 × 15 /
  // 365 is ₹7,279.00.
  expect(charged.find(({ invoiceId }) => invoiceId === issued.id)?.interestPaise).toBe(7_279_00)
})
