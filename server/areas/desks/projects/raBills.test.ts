/*
 * Tests RA bills from the measuring of work to the last rupee of retention. A test usually sets up
 * a project with site(), measures quantities, turns the RA bill into an invoice and issues it,
 * then compares the figures of the project, the invoice and the registers. Quantities are
 * cumulative, so an RA bill charges what lies above the earlier ones. Several tests move the
 * shop's clock, because retention falls due by date; the expected sums are worked out by hand from
 * the rates in WORK.
 */
import { expect, test } from 'vitest'
import type { ContractProject } from '#/desks/projects/types/project'
import type { RaBill, RaPreview } from '#/desks/projects/types/raBills'
import type { ProjectProfit } from '#/desks/projects/types/site'
import { balancesAt } from '#server/core/books/books'
import type { Business } from '#server/core/business/business'
import { cancelBill } from '#server/core/bills/cancel'
import { bills, issueBill } from '#server/core/bills/bills'
import { openBills } from '#server/core/figures/dues'
import { owedInAllBy } from '#server/core/figures/owedInAll'
import { projects } from '#server/core/projects/projects'
import { retentionRegister } from '#server/core/projects/registers'
import { sentProject } from '#server/core/projects/sentProject'
import { creditBill } from '#server/demo/testCredit'
import { testShop } from '#server/demo/testShop'

const DAY = '2026-12-22'

/**
 * The three lines come to ₹32,208, ₹5,15,310 and ₹2,64,160, ₹8,11,678 in all. Most tests measure
 * just the first one, at ₹268.40 per cubic metre.
 */
const WORK = [
  { description: 'Excavation', unit: 'CUM', contractQty: '120', ratePaise: 268_40 },
  { description: 'Brick masonry', unit: 'CUM', contractQty: '96.5', ratePaise: 5_340_00 },
  { description: 'Plaster', unit: 'SQM', contractQty: '640', ratePaise: 412_75 },
]

/**
 * The clock starts at DAY, and the client and the site are both in state 24 unless the body says
 * otherwise. The body is spread last, so a test can set its retention or empty the site's state.
 * The bill of quantities is saved before anything is measured, because a measured line has to name
 * the id that this save returned.
 */
async function site(body: object = {}) {
  const made = testShop('contractor', `${DAY}T06:00:00Z`)
  const { send, make } = made
  const client = await make('/contacts', {
    displayName: 'Kiran Patel',
    billingAddress: { city: 'Anand' },
    stateCode: '24',
  })
  const { id } = await make('/contract-projects', {
    contactId: client.id,
    name: 'Patel residence',
    contractValuePaise: 14_80_000_00,
    startOn: '2026-10-01',
    siteStateCode: '24',
    ...body,
  })
  const at = `/contract-projects/${id}`
  const { data } = await send<ContractProject>(`PUT ${at}/boq`, { lines: WORK })
  const ids = data.boq.map((line) => line.id)
  // The position of a quantity picks the line: measured('20', '1') is 20 of excavation and 1 of
  // masonry. An empty string skips its line, and no arguments give a bill without lines.
  const measured = (...quantities: readonly string[]) => ({
    measuredOn: DAY,
    lines: quantities.flatMap((cumulativeQty, no) =>
      cumulativeQty ? { boqLineId: ids[no], cumulativeQty } : [],
    ),
  })
  const measure = (sent: object) => send<RaBill>(`POST ${at}/ra-bills`, sent)
  // This makes the invoice as a draft and returns its id. It is not issued yet: the tests call
  // issueBill for that, and the stages in between are checked as well.
  const bill = async (raId: string) => {
    const reply = await send<{ invoiceId: string }>(`POST /contract-ra-bills/${raId}/invoice`, {})
    return reply.data.invoiceId
  }
  const project = async () => (await send<ContractProject>(`GET ${at}`)).data
  return { ...made, at, client, ids, measured, measure, bill, project }
}

test('what was measured is billed, kept back, and asked for on its own day', async () => {
  const { at, send, shop, clock, client, measured, measure, bill, project } = await site({
    retentionBps: 800,
    retentionDueOn: '2027-06-30',
  })
  // These two rates are put on the stored project directly. They have to be there before the
  // preview, since the cess and the GST TDS below are worked out from them.
  projects(shop).change(at.split('/')[2]!, { labourCessBps: 100, gstTdsBps: 200 })
  const advance = await send<ContractProject>(`POST ${at}/advance`, {
    amountPaise: 1_50_000_00,
    source: 'BANK',
  })
  // The advance includes its GST: ₹1,50,000 × 18 / 118 = ₹22,881.36.
  expect(advance.data.figures.advanceGstPaise).toBe(22_881_36)

  // The work is 64.25 × 268.40 = ₹17,244.70, 17.279 × 5,340 = ₹92,269.86 and 88.5 × 412.75 =
  // ₹36,528.38, together ₹1,46,042.94.
  const first = measured('64.25', '17.279', '88.5')
  const ask = async (body: object) =>
    (await send<RaPreview>(`POST ${at}/ra-bills/preview`, body)).data
  const { suggestedAdvancePaise } = await ask({ ...first, advancePercentBps: 1200 })
  // The suggestion is 12 % of the gross less the retention: ₹1,72,331 − ₹13,786.48 = ₹1,58,544.52,
  // and 12 % of that is ₹19,025.34.
  expect(suggestedAdvancePaise).toBe(19_025_34)
  const sent = { ...first, advanceRecoveredPaise: suggestedAdvancePaise }
  // With 18 % GST the work comes to ₹1,72,330.67, rounded to ₹1,72,331. The retention is 8 % of
  // this gross, but the cess of 1 % and the GST TDS of 2 % are taken from the work without tax.
  // Less these three and the advance, ₹1,35,137.89 is payable.
  const figures = {
    workDonePaise: 1_46_042_94,
    grossPaise: 1_72_331_00,
    retentionPaise: 13_786_48,
    advanceRecoveredPaise: 19_025_34,
    labourCessPaise: 1_460_43,
    gstTdsPaise: 2_920_86,
    netPayablePaise: 1_35_137_89,
  }
  // A preview reserves nothing, so the whole advance is still left here. Once the RA bill is
  // stored, ₹19,025.34 is set aside and ₹1,30,974.66 remains.
  expect(await ask(sent)).toMatchObject({ figures, problems: [], advanceLeftPaise: 1_50_000_00 })
  const { data: ra } = await measure(sent)
  expect(ra).toMatchObject({ ra: 'RA-1', figures, draft: { figures }, editable: true })
  expect((await project()).figures).toMatchObject({
    advanceReservedPaise: 19_025_34,
    advanceLeftPaise: 1_30_974_66,
  })

  const invoiceId = await bill(ra.id)
  // Asking a second time returns the same invoice, so a repeated request does not bill the work
  // twice.
  expect(await bill(ra.id)).toBe(invoiceId)
  // What was measured is changed where it was measured.
  const line = { description: 'Excavation', hsnCode: '995411', gstRateBps: 1800, quantity: '70' }
  const byHand = () =>
    send(`PATCH /invoices/${invoiceId}`, { lines: [{ ...line, unitPricePaise: 268_40 }] })
  expect((await byHand()).error).toContain('Cancel it, and the RA bill can be changed')
  const issued = issueBill(shop, invoiceId)
  expect((await byHand()).status).toBe(409)
  expect(issued.totalPaise).toBe(figures.grossPaise)
  // This gives one sum for each open bill, as asked for on the clock's present day. The retention
  // is not in it until its due day has passed.
  const owed = () => openBills(shop, client.id).map(({ balanceDuePaise }) => balanceDuePaise)
  expect(owed()).toEqual([figures.netPayablePaise])
  // The bill itself offers to take no more than that.
  const { data: asked } = await send<{ notAskedPaise: number }>(`GET /invoices/${invoiceId}`)
  // The cess and the GST TDS are not in this sum, as the invoice already counts them as paid once
  // it is issued.
  expect(asked.notAskedPaise).toBe(13_786_48 + 19_025_34)
  const paper = `/billing-deliveries/documents/INVOICE/${invoiceId}/preview`
  const { data: printed } = await send<{ slip: object }>(`GET ${paper}`)
  expect(printed.slip).toMatchObject({
    kept: [
      ['Labour welfare cess, kept back', figures.labourCessPaise],
      ['GST TDS, kept back', figures.gstTdsPaise],
      ['Advance recovered', 19_025_34],
      ['Retention, paid later', 13_786_48],
      ['Net payable', figures.netPayablePaise],
    ],
    stillToPayPaise: figures.netPayablePaise,
    tradePairs: expect.arrayContaining([['Project / site', expect.stringMatching(/^RA-1 · ./)]]),
  })
  // Nor does its card count the retention as due.
  const { data: waits } = await send<{ advance: object }>(`GET /invoices/${invoiceId}/advance`)
  expect(waits.advance).toMatchObject({
    availablePaise: 19_025_34,
    balanceDuePaise: figures.netPayablePaise + 19_025_34,
    stillDuePaise: figures.netPayablePaise,
  })
  // Nothing has been paid in cash yet. The ₹2,920.86 received is the GST TDS, which the client
  // kept but which counts as money towards the bill.
  expect((await project()).figures).toMatchObject({
    advanceLeftPaise: 1_30_974_66,
    retentionHeldPaise: 13_786_48,
    dueOnBillsPaise: 1_35_137_89,
    tdsKeptPaise: 2_920_86,
    receivedOnBillsPaise: 2_920_86,
  })
  // Nobody claims GST with the income tax.
  const { data: claimed } = await send(
    `GET /accounting/tds?direction=receivable&from=${DAY}&to=${DAY}`,
  )
  expect(claimed).toMatchObject({
    totalTdsPaise: 0,
    sections: [{ section: 'GST 51', tdsPaise: 2_920_86 }],
  })

  // Until now the advance was only planned for this bill. Applying it lowers the invoice's
  // balance, and a second attempt gets 409 so that it cannot come off twice.
  const applied = await send<RaBill>(`POST /contract-ra-bills/${ra.id}/apply-advance`, {})
  expect(applied.data).toMatchObject({
    advanceAppliedPaise: 19_025_34,
    advanceBlockedBecause: 'ALREADY_APPLIED',
  })
  expect((await send(`POST /contract-ra-bills/${ra.id}/apply-advance`, {})).status).toBe(409)
  const paid = await send<{ id: string }>('POST /payments', {
    contactId: client.id,
    source: 'BANK',
    amountPaise: figures.netPayablePaise,
  })
  const allocations = [{ invoiceId, amountPaise: figures.netPayablePaise }]
  await send(`POST /payments/${paid.data.id}/allocate`, { allocations })
  const receipt = await send(`POST /payments/${paid.data.id}/receipt`, {})
  expect(receipt.data['documentSnapshot']).toMatchObject({ allocations: [{ raBillNumber: '1' }] })
  // The net payable, the applied advance, the cess and the GST TDS are off the gross, which leaves
  // exactly the retention. It is an open balance, yet nothing is owed before the due day.
  expect(bills(shop).get(invoiceId).balanceDuePaise).toBe(13_786_48)
  expect(owed()).toEqual([])
  // The due day is 30 June 2027, and on 1 July the same balance is asked for. The clock then goes
  // back, so that the releases below happen on DAY.
  clock.now = Date.parse('2027-07-01T06:00:00Z')
  expect(owed()).toEqual([13_786_48])
  clock.now = Date.parse(`${DAY}T06:00:00Z`)

  const release = (amountPaise: number) =>
    send<ContractProject>(`POST ${at}/retention-release`, { amountPaise, source: 'BANK' })
  // One paisa more than is held is refused. Of the ₹13,786.48, a release of ₹10,000 then leaves
  // ₹3,786.48.
  expect((await release(13_786_49)).error).toContain('Only ₹13,786.48 of retention is held')
  const { data: after } = await release(10_000_00)
  expect(after).toMatchObject({
    retentionReleases: [{ amountPaise: 10_000_00, bills: [{ ra: 'RA-1' }] }],
    figures: { retentionReleasedPaise: 10_000_00, retentionHeldPaise: 3_786_48 },
  })

  // Cancelled, the bill gives back all that was kept for good, and its work waits for another one.
  cancelBill(shop, invoiceId, 'Wrong site')
  // The cess that the client kept was a cost of the bill and has to be gone with it. The account
  // can be missing from the balances, and that counts as zero.
  const costs = balancesAt(shop, DAY).find(({ account }) => account === 'expenses')
  expect(costs?.paise ?? 0).toBe(0)
  expect((await project()).figures).toMatchObject({
    retentionHeldPaise: 0,
    unbilledRaBills: 1,
    advanceReservedPaise: 19_025_34,
    advanceLeftPaise: 1_30_974_66,
  })
  // The RA bill outlives its cancelled invoice, so the same work gets a new one with the same
  // total.
  expect(issueBill(shop, await bill(ra.id)).totalPaise).toBe(figures.grossPaise)
})

test('what a client pays is for the bill that asks for it, and not for the retention of an older one', async () => {
  const opened = await site({ retentionBps: 500 })
  const { send, make, shop, client, project, measured, measure, bill } = opened
  // Each call raises the cumulative quantity by 10, so the three bills are alike: ₹2,684 of work,
  // ₹3,167 with GST, ₹158.35 of retention and ₹3,008.65 payable. The result carries an invoiceId
  // and an amountPaise and can be sent as an allocation as it is.
  const owed = async (quantity: string) => {
    const { data: ra } = await measure(measured(quantity))
    const { id: invoiceId } = issueBill(shop, await bill(ra.id))
    return { invoiceId, raId: ra.id, amountPaise: ra.figures?.netPayablePaise ?? 0 }
  }
  const pay = (amountPaise: number) =>
    make('/payments', { contactId: client.id, source: 'BANK', amountPaise })
  const first = await owed('10')
  const { id } = await pay(first.amountPaise)
  await send(`POST /payments/${id}/allocate`, { allocations: [first] })
  const { invoiceId, amountPaise } = await owed('20')
  // The exact net payable of the second bill is a strong match, and ₹100 less a weaker one. Both
  // times the second bill comes first, although the older one still has its retention open.
  // Neither payment is allocated, so both stay on account for what follows.
  for (const [paid, confidenceBps] of [
    [amountPaise, 7500],
    [amountPaise - 100_00, 4000],
  ] as const) {
    const path = `POST /payments/${(await pay(paid)).id}/reconcile` as const
    const { data } = await send<{ suggestions: object[] }>(path, {})
    expect(data.suggestions[0]).toMatchObject({ invoiceId, confidenceBps })
  }

  // One transfer for two bills leaves the retention of both with the client.
  const third = await owed('30')
  const both = await pay(amountPaise + third.amountPaise)
  const { data } = await send<{ suggestions: object[] }>(`POST /payments/${both.id}/reconcile`, {})
  // Both bills are suggested with their net payable as the balance, so the transfer is split
  // without touching either retention.
  expect(data.suggestions.slice(0, 2)).toMatchObject(
    [{ invoiceId, amountPaise }, third].map((bill) => ({
      invoiceId: bill.invoiceId,
      invoice: { balanceDuePaise: bill.amountPaise },
    })),
  )
  // Nor is he asked for what he has paid on account.
  expect((await project()).figures).toMatchObject({
    receivedOnBillsPaise: first.amountPaise + amountPaise + third.amountPaise,
    dueOnBillsPaise: 0,
  })
  const { data: ra } = await send<RaBill>(`GET /contract-ra-bills/${third.raId}`)
  // Money on account fills the third bill up to its net payable and stops there, which leaves its
  // retention as the balance.
  expect(ra.invoice?.balanceDuePaise).toBe(ra.figures?.retentionPaise)
  // What a credit note leaves over on a paid bill is on account: it counts with the bill that it pays next.
  await creditBill(send, bills(shop).get(first.invoiceId), 0.5)
  // What the credit note leaves of the first bill now counts as received in full. The other two
  // still count with their net payable.
  const { totalPaise, creditedPaise } = bills(shop).get(first.invoiceId)
  expect((await project()).figures.receivedOnBillsPaise).toBe(
    totalPaise - creditedPaise + amountPaise + third.amountPaise,
  )
})

test('what a client pays on account is for his bills, and then for the retention that he owes', async () => {
  const opened = await site({ retentionBps: 500, retentionDueOn: '2026-12-31' })
  const { at, make, shop, clock, client, project, measured, measure, bill } = opened
  const { data: ra } = await measure(measured('10'))
  issueBill(shop, await bill(ra.id))
  const { netPayablePaise = 0, retentionPaise = 0 } = ra.figures ?? {}
  // The income tax is 1 % of the work: ₹26.84 of ₹2,684.
  const tax = { tdsPaise: 26_84, tdsSection: '194C' }
  const pay = (amountPaise: number, more = {}) =>
    make('/payments', { contactId: client.id, source: 'BANK', amountPaise, ...more })
  await pay(netPayablePaise, tax)
  expect((await project()).figures).toMatchObject({
    receivedOnBillsPaise: netPayablePaise,
    tdsKeptPaise: tax.tdsPaise,
    dueOnBillsPaise: 0,
  })

  // The retention is due on 31 December, so the clock goes to 2 January for both readings and back
  // to DAY afterwards. The project page and the register are read together because they must
  // agree.
  const overdue = () => {
    clock.now = Date.parse('2027-01-02T06:00:00Z')
    const { retentionDue } = sentProject(shop, at.split('/')[2]!)
    const { overduePaise } = retentionRegister(shop).totals
    clock.now = Date.parse(`${DAY}T06:00:00Z`)
    return [retentionDue, overduePaise]
  }
  expect(overdue()).toEqual(['OVERDUE', retentionPaise])
  // Nor does money for other work release it, though that is due later.
  const gate = { description: 'Gate', hsnCode: '7308', quantity: '1', unitPricePaise: 9_000_00 }
  // Without GST the gate costs ₹9,000, exactly what is paid next. It falls due on 15 January,
  // later than the retention, so sorting by due day alone would give the money to the wrong one.
  const sold = { lines: [{ ...gate, gstRateBps: 0 }], dueDate: '2027-01-15T06:00:00Z' }
  const { id: gateId } = await make('/invoices', { contactId: client.id, ...sold })
  issueBill(shop, gateId)
  await pay(9_000_00)
  expect(overdue()).toEqual(['OVERDUE', retentionPaise])
  // With both bills covered, a further payment on account does reach the retention.
  await pay(retentionPaise)
  expect(overdue()).toEqual(['NONE', 0])
  // Once it is back, no later bill asks for it again.
  clock.now = Date.parse('2027-01-01T06:00:00Z')
  const next = { contactId: client.id, lines: sold.lines }
  // The new invoice is made by someone who joins after the clock has moved. It is left unpaid, so
  // it would show at once if a later bill could draw the money away from the retention.
  const { data } = await opened.join(shop).send<{ id: string }>('POST /invoices', next)
  issueBill(shop, data.id)
  expect(overdue()).toEqual(['NONE', 0])
})

test('what a client pays a day before its bill is made releases no retention either', async () => {
  const opened = await site({ retentionBps: 500, retentionDueOn: DAY })
  const { shop, clock, join, client, measured, measure, bill } = opened
  const { data: ra } = await measure(measured('10'))
  issueBill(shop, await bill(ra.id))
  const { netPayablePaise = 0, retentionPaise } = ra.figures ?? {}
  const on = (day: string) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    return join(shop)
  }
  // The payment covers the first bill and ₹9,000 more, for a gate that has no invoice until the
  // next day. The retention is already due on DAY, so it is the one open claim that the extra
  // money could be mistaken for.
  const paid = { contactId: client.id, source: 'BANK', amountPaise: netPayablePaise + 9_000_00 }
  await on('2026-12-24').send('POST /payments', paid)
  const gate = { description: 'Gate', hsnCode: '7308', quantity: '1', unitPricePaise: 9_000_00 }
  const sold = { contactId: client.id, lines: [{ ...gate, gstRateBps: 0 }] }
  const { data } = await on('2026-12-25').send<{ id: string }>('POST /invoices', sold)
  issueBill(shop, data.id)
  const held = () => retentionRegister(shop).totals.heldPaise
  // The ₹9,000 is now matched with the gate's invoice, and the retention is held in full.
  expect(held()).toBe(retentionPaise)
  // The retention itself is known by its sum, also while another bill is open.
  const { data: other } = await on('2026-12-26').send<{ id: string }>('POST /invoices', sold)
  issueBill(shop, other.id)
  // This payment is exactly the sum of the retention, so it releases that and leaves the second
  // gate's ₹9,000 owed, although its invoice was made the day before.
  await on('2026-12-27').send('POST /payments', { ...paid, amountPaise: retentionPaise })
  expect([held(), owedInAllBy(shop, client.id)]).toEqual([0, 9_000_00])
})

test('a builder who never named a retention asks for all that was measured', async () => {
  const made = testShop('contractor', `${DAY}T06:00:00Z`)
  // Without a registration no GST is added, so the gross is the bare ₹3,15,000 of the stage.
  const without = { registrationType: 'unregistered', gstin: null, gstRegisteredOn: null } as const
  made.shop.records<Business>('business').change(made.shop.id, without)
  const { id: contactId } = await made.make('/contacts', { displayName: 'Meena Rathod' })
  const stage = { description: 'Slab', unit: 'LS', contractQty: '1', ratePaise: 3_15_000_00 }
  // Each call makes a project of its own with its own advance, so the two results do not influence
  // each other.
  const asked = async (typed: object) => {
    const house = { contactId, name: 'House', contractValuePaise: 6_30_000_00, startOn: DAY }
    const at = `/contract-projects/${(await made.make('/contract-projects', { ...house, ...typed })).id}`
    const { data } = await made.send<ContractProject>(`PUT ${at}/boq`, { lines: [stage] })
    await made.send(`POST ${at}/advance`, { amountPaise: 85_000_00, source: 'BANK' })
    const measured = await made.send<RaBill>(`POST ${at}/ra-bills`, {
      measuredOn: DAY,
      lines: [{ boqLineId: data.boq[0]?.id, cumulativeQty: '1' }],
      advanceRecoveredPaise: 85_000_00,
    })
    return measured.data.figures?.netPayablePaise
  }
  // Without a retention ₹3,15,000 less the advance of ₹85,000 is payable. With 5 % another ₹15,750
  // stays with the client, which gives ₹2,14,250.
  expect(await asked({})).toBe(2_30_000_00)
  expect(await asked({ retentionBps: 500 })).toBe(2_14_250_00)
})

test('the advance of one client pays no bill of another', async () => {
  const { at, send, make } = await site()
  const { id: contactId } = await make('/contacts', { displayName: 'Somebody else' })
  // Before an advance is taken the client may still be changed. Afterwards another client is
  // refused, but sending the same contactId together with a new name passes, so a form that sends
  // all its fields still works.
  expect((await send(`PATCH ${at}`, { contactId })).status).toBe(200)
  await send(`POST ${at}/advance`, { amountPaise: 10_000_00, source: 'BANK' })
  const { id: third } = await make('/contacts', { displayName: 'Third' })
  const moved = await send(`PATCH ${at}`, { contactId: third })
  expect(moved.error).toContain('An advance was taken from this client')
  expect((await send(`PATCH ${at}`, { contactId, name: 'Villa' })).status).toBe(200)
})

test('the advance of a closed project comes off what is owed once', async () => {
  const { at, send, shop, client, measured, measure, bill } = await site()
  await send(`POST ${at}/advance`, { amountPaise: 20_000_00, source: 'BANK' })
  const { data: ra } = await measure({ ...measured('120'), advanceRecoveredPaise: 15_000_00 })
  const { totalPaise } = issueBill(shop, await bill(ra.id))
  // What the contact owes is read together with the bill's retention, so the sum can be compared
  // with the invoice's total. This project keeps no retention, so that part is 0 here.
  const owed = () => owedInAllBy(shop, client.id) + Number(ra.figures?.retentionPaise)
  expect(owed()).toBe(totalPaise - 15_000_00)
  for (const status of ['COMPLETED', 'CLOSED']) await send(`POST ${at}/status`, { status })
  // While the project was open, just the ₹15,000 planned for the bill came off. Closing it frees
  // the other ₹5,000 as well: of ₹38,005, first ₹23,005 and then ₹18,005 is owed. Applying the
  // advance afterwards must not take it off again.
  expect(owed()).toBe(totalPaise - 20_000_00)
  await send(`POST /contract-ra-bills/${ra.id}/apply-advance`, {})
  expect(owed()).toBe(totalPaise - 20_000_00)
})

test('an RA bill is refused by the sentence that says what to do', async () => {
  const { at, send, ids, measured, measure, bill, shop } = await site()
  const problem = async (body: object) =>
    (await send<RaPreview>(`POST ${at}/ra-bills/preview`, body)).data.problems[0]
  // The certification lies one day before DAY. The damages of ₹400 are more than one cubic metre
  // brings, which is ₹317 with GST. The last case names a line id that the project does not have.
  const cases: readonly [object, string][] = [
    [measured(), 'Nothing is measured on this RA bill'],
    [measured('120.001'), 'Line 1: 120.001 is more than the contract quantity 120'],
    [{ ...measured('1'), certifiedOn: '2026-12-21' }, 'The certification day cannot be before'],
    [{ ...measured('1'), advanceRecoveredPaise: 1 }, 'No unapplied mobilisation advance'],
    [{ ...measured('1'), liquidatedDamagesPaise: 400_00 }, 'The liquidated damages cannot be'],
    [{ measuredOn: DAY, lines: [{ boqLineId: 'x', cumulativeQty: '1' }] }, 'Line 1: not a line'],
  ]
  // The preview and the real request have to give the same sentence. As nothing is stored on a
  // refusal, each case still starts from a project without RA bills.
  for (const [body, sentence] of cases) {
    expect(await problem(body)).toContain(sentence)
    expect((await measure(body)).error).toContain(sentence)
  }

  // A final bill blocks any further one. With that mark taken off, the next refusal appears: the
  // earlier RA bill has to be billed first.
  const { data: one } = await measure({ ...measured('10'), isFinal: true })
  expect((await measure(measured('20'))).error).toContain('The final bill of this project')
  const change = (id: string, body: object) => send<RaBill>(`PATCH /contract-ra-bills/${id}`, body)
  expect((await change(one.id, { isFinal: false })).data).toMatchObject({ isFinal: false })
  expect((await measure(measured('20'))).error).toContain('has no bill yet')
  const invoiceId = await bill(one.id)
  // A draft invoice is enough to lock the RA bill, even for a mere note.
  expect((await change(one.id, { notes: 'x' })).error).toContain('cancel the bill first')
  issueBill(shop, invoiceId)
  // 10 is what was billed already, so measuring 10 again adds nothing and 9 would go backwards.
  expect(await problem(measured('10'))).toBe('Nothing is measured since the last RA bill')
  expect(await problem(measured('9'))).toContain('less than the 10 already billed')
  // The quantities sent are totals to date: 20 less the 10 billed makes 10, while the masonry
  // starts from 0.
  const { data: two } = await measure(measured('20', '1'))
  expect(two.lines).toMatchObject([
    { previousQty: '10', thisQty: '10' },
    { previousQty: '0', thisQty: '1' },
  ])
  issueBill(shop, await bill(two.id))

  // The earlier one loses its bill: it can be neither changed nor cancelled, but billed again.
  cancelBill(shop, invoiceId, 'Wrong')
  // The second RA bill was built on this one's quantity of 10. Changing or cancelling the first
  // would pull that from under it, so it stays locked, while its draft has no problems and can be
  // billed.
  const { data: again } = await send<RaBill>(`GET /contract-ra-bills/${one.id}`)
  expect(again).toMatchObject({
    lockedBecause: 'NOT_LATEST',
    invoice: null,
    draft: { problems: [] },
  })
  issueBill(shop, await bill(one.id))

  // The known lines are sent with their ids so that they remain the same lines. The fourth has no
  // id and is therefore new, with a state of its own.
  await send(`PUT ${at}/boq`, {
    lines: [
      ...WORK.map((line, no) => ({ ...line, id: ids[no] })),
      { ...WORK[0], description: 'Compound in Mumbai', siteStateCode: '27' },
    ],
  })
  const { data } = await send<ContractProject>(`GET ${at}`)
  const mumbai = { boqLineId: data.boq[3]?.id, cumulativeQty: '5' }
  // One invoice cannot carry work in two states, so this pair is refused and the line in state 27
  // is measured by itself.
  const both = { measuredOn: DAY, lines: [...measured('21').lines, mumbai] }
  expect(await problem(both)).toContain('lines for 2 states (24, 27)')
  const { data: far } = await measure({ measuredOn: DAY, lines: [mumbai] })
  // The work is 5 × ₹268.40 = ₹1,342, and its 18 % is charged as IGST because the site lies in
  // another state: ₹241.56.
  expect(issueBill(shop, await bill(far.id)).igstPaise).toBe(241_56)
})

test('a draft moves with its site, since that decides whose tax it is', async () => {
  // The site's state is emptied, so the tax depends on the client's state, which is 32 for the
  // contact created next.
  const { at, send, shop, make, measured, measure, bill } = await site({ siteStateCode: '' })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha Menon', stateCode: '32' })
  const work = [{ description: 'Masonry', unit: 'CUM', contractQty: '30', ratePaise: 7_400_00 }]
  await send(`PATCH ${at}`, { contactId })
  const { data: project } = await send<ContractProject>(`PUT ${at}/boq`, { lines: work })
  // Lines left out of a saved list can stay in it as inactive, so the new line is looked up by
  // isActive and not by its place.
  const line = project.boq.find(({ isActive }) => isActive)!
  const { data: ra } = await measure({
    ...measured(),
    lines: [{ boqLineId: line.id, cumulativeQty: '25' }],
  })
  const draft = bills(shop).get(await bill(ra.id))
  // 25 × ₹7,400 is ₹1,85,000 of work with ₹33,300 of IGST. Once the site is in state 24, the same
  // tax is split into two halves of ₹16,650.
  expect(draft).toMatchObject({ igstPaise: 33_300_00, cgstPaise: 0, sgstPaise: 0 })
  await send(`PATCH ${at}`, { siteStateCode: '24' })
  // The line keeps its id and changes its wording, so the draft takes over the new name without
  // being made again.
  await send(`PUT ${at}/boq`, { lines: [{ ...work[0], id: line.id, description: 'Brickwork' }] })
  const after = bills(shop).get(draft.id)
  expect(after).toMatchObject({ igstPaise: 0, cgstPaise: 16_650_00, sgstPaise: 16_650_00 })
  expect(after.lines).toMatchObject([{ sourceName: 'Brickwork' }])

  // Without a site state it is the client's, as it is on the day on which the bill is issued.
  await send(`PATCH ${at}`, { siteStateCode: '' })
  expect(bills(shop).get(draft.id)).toMatchObject({ igstPaise: 33_300_00, cgstPaise: 0 })
  // The contact's new state reaches the draft when it is issued, and the tax is decided anew at
  // that moment.
  await send(`PATCH /contacts/${contactId}`, { stateCode: '24' })
  await send(`POST /invoices/${draft.id}/issue`, {})
  expect(bills(shop).get(draft.id)).toMatchObject({ igstPaise: 0, cgstPaise: 16_650_00 })
})

test('dearer material is a line of the bill; a later formula does not touch it', async () => {
  const { at, send, measured, measure } = await site()
  // 70 % of the price is fixed and 30 % follows the steel index, counted from 120.
  const formula = {
    kind: 'INDEX',
    fixedBps: 7000,
    parts: [{ name: 'Steel', weightBps: 3000, baseIndex: '120' }],
  }
  await send(`PUT ${at}/escalation`, { formula })
  const first = measured('100')
  const rise = (currentIndex: string) => ({ escalation: [{ name: 'Steel', currentIndex }] })
  const preview = async (body: object) =>
    (await send<RaPreview>(`POST ${at}/ra-bills/preview`, body)).data
  // At 108 the index is 10 % down: ₹26,840 × 30 % × −10 % = −₹805.20. The fall is shown but not
  // billed, so the tax is still 18 % of the full ₹26,840, which is ₹4,831.20.
  expect(await preview({ ...first, ...rise('108') })).toMatchObject({
    escalation: { paise: -805_20, billed: false },
    totals: { totalTaxPaise: 4_831_20 },
  })
  const { data: ra } = await measure({ ...first, ...rise('132') })
  // At 132 the same ₹805.20 is added: ₹27,645.20 with GST, rounded, is ₹32,621. The work done
  // stays at ₹26,840, since the rise is kept apart from it.
  expect(ra).toMatchObject({
    figures: { workDonePaise: 26_840_00, grossPaise: 32_621_00 },
    escalation: [{ name: 'Steel', currentIndex: '132' }],
  })
  // The RA bill goes on with the formula it was measured by, even when it is changed later.
  // Sending null for its own escalation is what removes the rise and brings the gross down to
  // ₹31,671.
  await send(`PUT ${at}/escalation`, { formula: null })
  const { data: noted } = await send<RaBill>(`PATCH /contract-ra-bills/${ra.id}`, { notes: 'Slab' })
  expect(noted.figures?.grossPaise).toBe(32_621_00)
  const { data: without } = await send<RaBill>(`PATCH /contract-ra-bills/${ra.id}`, {
    escalation: null,
  })
  expect(without.figures?.grossPaise).toBe(31_671_00)
})

test('work of a closed year that was credited is billed again, and its site has earned it once', async () => {
  const { at, send: sendNow, join, shop, clock, measured, measure, bill } = await site()
  // Each request is sent by someone who joins at that moment, so it also works after the clock has
  // moved by months.
  const send: typeof sendNow = (...request) => join(shop).send(...request)
  projects(shop).change(at.split('/')[2]!, { labourCessBps: 100, gstTdsBps: 200 })
  const { data: ra } = await measure(measured('100'))
  const issued = issueBill(shop, await bill(ra.id))
  const profit = async () => (await send<ProjectProfit>(`GET ${at}/profit`)).data.profitPaise
  // The cess of 1 % is a cost of the site and comes off its profit. The GST TDS does not, as it
  // counts as paid.
  expect(await profit()).toBe(26_840_00 - 268_40)

  clock.now = Date.parse('2027-04-02T06:00:00Z')
  await send('POST /financial-year/close', { label: '2026-27' })
  // The whole bill is credited after its year was closed. The returned function sets the same
  // credit note to another share, which the steps below rely on.
  const credit = await creditBill(send, issued)
  expect(await profit()).toBe(0)
  // What the client has paid, with the GST in our name, is his; the cess was never owed.
  expect(bills(shop).get(issued.id).balanceDuePaise).toBe(-536_80)
  // Lowered, the note leaves half of the work on its bill, and the client keeps what he kept.
  expect((await credit(0.5)).error).toBeUndefined()
  // Cess and GST TDS together are ₹268.40 + ₹536.80 = ₹805.20, as before the credit.
  expect(bills(shop).get(issued.id).paidPaise).toBe(805_20)
  // The note comes to whole rupees.
  expect(await profit()).toBe(13_419_58 - 268_40)
  await credit(1)
  expect(await profit()).toBe(0)
  const { data: free } = await send<RaBill>(`GET /contract-ra-bills/${ra.id}`)
  // Fully credited, the work is free again: the RA bill has no invoice and can be changed or
  // billed anew.
  expect(free).toMatchObject({ invoice: null, editable: true })
  const { data: anew } = await send<{ invoiceId: string }>(
    `POST /contract-ra-bills/${ra.id}/invoice`,
    {},
  )
  // From here on the old credit note may not be lowered, because the work would then stand on two
  // bills at once. The last profit shows that it is earned once.
  expect((await credit(0.5)).details?.code).toBe('BILLED_ANEW')
  issueBill(shop, anew.invoiceId)
  expect(await profit()).toBe(26_840_00 - 268_40)
})

test('work that was found to be less comes off once, and is billed when it is done', async () => {
  const { send, shop, measured, measure, bill } = await site()
  const first = issueBill(shop, await bill((await measure(measured('100'))).data.id))
  // A tenth of 100 is credited, so 90 remain billed. The next RA bill counts from there and
  // charges 30, which includes the 10 that came off.
  await creditBill(send, first, 0.1)
  const { data: next } = await measure(measured('120'))
  expect(next.lines).toMatchObject([{ previousQty: '90', thisQty: '30' }])
})

test('work that was measured anew is not lost on a bill whose credit note was lowered', async () => {
  const { send, shop, measured, measure, bill } = await site()
  const { data: ra } = await measure(measured('100'))
  const credit = await creditBill(send, issueBill(shop, await bill(ra.id)))
  const { lines } = measured('110')
  // With its bill credited in full, the RA bill can be measured anew, here with 110 instead of
  // 100.
  expect((await send(`PATCH /contract-ra-bills/${ra.id}`, { lines })).error).toBeUndefined()
  // Lowering the note to a tenth brings 90 of the old bill back. The next RA bill must count from
  // those 90, not from the 110 noted in between, or 20 cubic metres would never be billed.
  expect((await credit(0.1)).error).toBeUndefined()
  const { data: next } = await measure(measured('110'))
  expect(next.lines).toMatchObject([{ previousQty: '90', thisQty: '20' }])
})

test('a rise in prices that the client did not agree to takes no work off its site', async () => {
  const { at, send, shop, measured, measure, bill, project } = await site()
  // The whole price follows the index, so a move from 100 to 150 adds half of the work, ₹13,420,
  // as a line of its own.
  const parts = [{ name: 'Steel', weightBps: 10_000, baseIndex: '100' }]
  await send(`PUT ${at}/escalation`, { formula: { kind: 'INDEX', fixedBps: 0, parts } })
  const escalation = [{ name: 'Steel', currentIndex: '150' }]
  const { data: ra } = await measure({ ...measured('100'), escalation })
  const { id, lines } = issueBill(shop, await bill(ra.id))
  // The first line of the invoice is the work, so slice(1) credits the price rise alone.
  await creditBill(send, { id, lines: lines.slice(1) })
  // Bill and note come to whole rupees.
  expect((await project()).figures.workBilledPaise).toBeCloseTo(26_840_00, -2)
})

test('work that a client refused for good does not stop its site', async () => {
  const { send, shop, measured, measure, bill } = await site()
  const billed = async (quantity: string) =>
    issueBill(shop, await bill((await measure(measured(quantity))).data.id))
  const first = await billed('10')
  await billed('20')
  // The older of two bills is credited in full while the later one stands. That must not count as
  // unbilled work which blocks the next measurement.
  await creditBill(send, first)
  expect((await measure(measured('30'))).error).toBeUndefined()
})

test('an RA bill takes off no advance that was paid back, and asks for what a debit note added', async () => {
  const { at, send, shop, measured, measure, bill, project } = await site({ retentionBps: 500 })
  const { data: taken } = await send<ContractProject>(`POST ${at}/advance`, {
    amountPaise: 10_000_00,
    source: 'BANK',
  })
  // 50 cubic metres at ₹268.40, with 18 % GST: ₹15,835.60, which the bill rounds.
  const { data: ra } = await measure({ ...measured('50'), advanceRecoveredPaise: 4_000_00 })
  const figures = async () => (await send<RaBill>(`GET /contract-ra-bills/${ra.id}`)).data.figures
  const [paid] = shop.records<{ isAdvance?: boolean }>('payment').list()
  expect(taken.figures.advanceLeftPaise).toBe(10_000_00)
  // The RA bill had planned ₹4,000, but after this refund just ₹3,000 of the ₹10,000 is left to
  // take off.
  await send(`POST /payments/${paid?.id}/refund`, { amountPaise: 7_000_00, reason: 'Asked back' })
  // The retention is 5 % of ₹15,836, which is ₹791.80, so ₹12,044.20 is payable. Issuing the bill
  // must not change that.
  const net = 15_836_00 - 791_80 - 3_000_00
  expect(await figures()).toMatchObject({ advanceRecoveredPaise: 3_000_00, netPayablePaise: net })

  const issued = issueBill(shop, await bill(ra.id))
  expect(await figures()).toMatchObject({ advanceRecoveredPaise: 3_000_00, netPayablePaise: net })
  // The debit note adds ₹100 on each of 50 cubic metres, ₹5,900 with GST. No further retention is
  // kept from it, so the net payable rises by the full amount.
  const [line] = issued.lines
  const { data: note } = await send<{ id: string }>('POST /sales-debit-notes', {
    originalInvoiceId: issued.id,
    reason: 'Rate revised',
    lines: [{ originalInvoiceLineId: line?.id, quantity: '50', additionalUnitPricePaise: 100_00 }],
  })
  await send(`POST /sales-debit-notes/${note.id}/issue`, {})
  expect(await figures()).toMatchObject({ netPayablePaise: net + 5_900_00 })
  expect((await project()).figures).toMatchObject({
    grossBilledPaise: 15_836_00 + 5_900_00,
    dueOnBillsPaise: net + 5_900_00,
  })
  const { data: profit } = await send<ProjectProfit>(`GET ${at}/profit`)
  // ₹13,420 and ₹5,000, but for what the bill was rounded.
  expect(profit.workBilledPaise).toBe(18_419_87)
})
