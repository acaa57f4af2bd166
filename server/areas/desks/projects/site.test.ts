/*
 * Tests what happens on a building site between measuring and profit: signed measurement sheets,
 * variation orders, muster and wages, and material that is bought, issued or sent there. Each test
 * builds its own shop through site() and then drives it over the API, so no state passes from one
 * test to the next. The amounts expected are worked out by hand from the quantities and rates
 * typed in, mostly as they show in the profit of the site. Within a test the order of the steps
 * matters, since the later figures rest on the earlier records.
 */
import { expect, test } from 'vitest'
import type { ContractProject } from '#/desks/projects/types/project'
import type {
  MeasurementSheet,
  ProjectMaterials,
  ProjectProfit,
  SheetList,
  VariationList,
  WageSheet,
} from '#/desks/projects/types/site'
import type { PurchaseBill } from '#/documents/purchases/client'
import type { Business } from '#server/core/business/business'
import { expenses } from '#server/core/expenses/entries'
import { stockAtCost } from '#server/core/figures/costs'
import { profitLoss } from '#server/core/figures/statements'
import { testShop } from '#server/demo/testShop'

const DAY = '2026-12-22'
const PNG = 'data:image/png;base64,iVBORw0KGgo='

/**
 * Gives a shop with one client and one site, whose BOQ has a single wall of 20 CUM at ₹5,340. The
 * id of the wall is known only from the reply, and began keeps the version of the BOQ as it was
 * first saved, for the test that sends an outdated copy.
 */
async function site() {
  const made = testShop('contractor', `${DAY}T06:00:00Z`)
  const { send, make } = made
  const client = await make('/contacts', { displayName: 'Kiran Patel', stateCode: '24' })
  const project = async (name: string) => {
    const body = { contactId: client.id, name, contractValuePaise: 5_00_000_00, startOn: DAY }
    const { id } = await make('/contract-projects', body)
    // The path serves as a prefix for further routes; where a test needs the bare id it takes
    // at.split('/')[2].
    return `/contract-projects/${id}` as const
  }
  const at = await project('Patel residence')
  const wall = { description: 'Wall', unit: 'CUM', contractQty: '20', ratePaise: 5_340_00 }
  const { data } = await send<ContractProject>(`PUT ${at}/boq`, { lines: [wall] })
  return { ...made, at, project, wall: { ...wall, id: data.boq[0]!.id }, began: data.boqUpdatedAt }
}

test('a signed sheet never changes, and only signed ones count', async () => {
  const { send, at, wall } = await site()
  // A negative nos deducts, here two openings from the wall.
  const row = (nos: string, length: string, breadth: string, height: string) => {
    const particulars = 'Front'
    return { boqLineId: wall.id, particulars, nos, length, breadth, height }
  }
  const body = {
    measuredOn: DAY,
    rows: [row('3', '9.45', '0.23', '2.85'), row('-2', '1.35', '0.23', '2.1')],
  }
  const { data: sheet } = await send<MeasurementSheet>(`POST ${at}/measurements`, body)
  // 3 × 9.45 × 0.23 × 2.85 = 18.583425 and -2 × 1.35 × 0.23 × 2.1 = -1.3041, each rounded to three
  // places. Together they make 17.279.
  expect(sheet.rows.map(({ qty }) => qty)).toEqual(['18.583', '-1.304'])
  expect(sheet.abstract).toMatchObject([{ qty: '17.279', unit: 'CUM' }])
  const own = `/contract-projects/measurements/${sheet.id}` as const
  const signed = async () =>
    (await send<SheetList>(`GET ${at}/measurements`)).data.signedTotals[0]?.signedQty
  expect(await signed()).toBe('0')
  const sign = { signedByName: 'R. Shah', signatureImage: PNG }
  // Text that is no image is refused, and the sheet stays unsigned, so that the proper signature
  // on the next line still works.
  expect((await send(`POST ${own}/sign`, { ...sign, signatureImage: '"><b>' })).status).toBe(400)
  expect((await send<MeasurementSheet>(`POST ${own}/sign`, sign)).data.status).toBe('SIGNED')
  expect(await signed()).toBe('17.279')
  expect((await send(`PUT ${own}`, body)).error).toContain('never changes')
  // A signed sheet cannot be edited but can be cancelled, which takes its quantity out of the
  // signed total again.
  await send(`POST ${own}/cancel`, { reason: 'Other wall' })
  expect(await signed()).toBe('0')
})

test('an approved order changes the work once, and an older copy does not undo it', async () => {
  const { send, phone, at, wall, began } = await site()
  const order = {
    orderedOn: DAY,
    title: 'Gate',
    lines: [
      { kind: 'ADD', description: 'Gate', unit: 'NOS', qty: '1', ratePaise: 9_000_00 },
      { kind: 'CHANGE', boqLineId: wall.id, qty: '-2.5' },
    ],
  }
  const { data } = await send<{ id: string }>(`POST ${at}/variations`, order)
  const decide = (decidedByName: string) =>
    send(`POST /contract-projects/variations/${data.id}/decide`, {
      decision: 'APPROVED',
      decidedByName,
      decidedOn: DAY,
    })
  expect((await decide('Patel')).status).toBe(200)
  // The second approval is refused. Had it gone through, the wall would lose 2.5 CUM twice and the
  // BOQ below would show 15 and not 17.5.
  expect((await decide('Patel')).status).toBe(409)
  const { data: list } = await send<VariationList>(`GET ${at}/variations`)
  // The gate adds ₹9,000 and the wall loses 2.5 × ₹5,340 = ₹13,350, which makes -₹4,350. The
  // contract value follows from ₹5,00,000 to ₹4,95,650.
  expect(list).toMatchObject({ variationPaise: -4_350_00, contractValuePaise: 4_95_650_00 })
  const old = { lines: [{ ...wall, contractQty: '20' }] }
  // A second phone sends the BOQ as it stood before the order, together with the version of that
  // time. Approving the order has moved the version on, so the wall is not set back to 20 and the
  // gate is not lost.
  const late = await phone('phone-2')(`PUT ${at}/boq`, old, { 'X-Base-Version': began ?? '' })
  expect(late.details?.code).toBe('CHANGED_MEANWHILE')
  const { data: project } = await send<ContractProject>(`GET ${at}`)
  expect(project.boq.map(({ contractQty }) => contractQty)).toEqual(['17.5', '1'])
})

test('a week’s wages are one expense of the site, and are open again without it', async () => {
  const { send, make, shop, at, project } = await site()
  // Without otHour the field is left out of the body altogether, so Asha has no overtime rate of
  // her own while Ravi has ₹110 an hour.
  const worker = (name: string, rupees: number, otHour?: number) =>
    make('/contract-projects/labour/workers', {
      name,
      dailyWagePaise: rupees * 100,
      ...(otHour && { otHourPaise: otHour * 100 }),
    })
  const [asha, ravi] = [await worker('Asha', 925), await worker('Ravi', 640.5, 110)]
  const days = ['2026-12-14', '2026-12-15', '2026-12-16', '2026-12-17', '2026-12-18', '2026-12-19']
  const mark = (to: string, day: string, ...marks: readonly [string, number, number][]) =>
    send(`PUT ${to}/muster`, {
      day,
      marks: marks.map(([workerId, halfDays, otMinutes]) => ({ workerId, halfDays, otMinutes })),
    })
  // Asha gets five full days and a half, with 60 and 70 minutes of overtime. Ravi gets four full
  // days and a half, with 45 minutes, and is not marked on the last day.
  for (const [no, day] of days.entries()) {
    const isLast = no === 5
    await mark(at, day, [asha.id, isLast ? 1 : 2, no === 0 ? 60 : no === 1 ? 70 : 0])
    if (no < 5) await mark(at, day, [ravi.id, no === 4 ? 1 : 2, no === 0 ? 45 : 0])
  }
  const other = await project('Shed')
  // A worker has two half days to give per date, over all sites. On the first day Asha has spent
  // both here, so Shed cannot have her; on the last day one half is left, and Shed gets it.
  expect((await mark(other, days[0]!, [asha.id, 1, 0])).error).toContain('marked 1 day')
  expect((await mark(other, days[5]!, [asha.id, 1, 0])).status).toBe(200)
  // The clock of the shop stands at 22 December, and a day still to come cannot be marked.
  expect((await mark(at, '2026-12-23', [asha.id, 2, 0])).status).toBe(422)

  const make1 = (paise: number) =>
    send<WageSheet>(`POST ${at}/wage-sheets`, {
      weekFrom: days[0],
      deductions: [{ workerId: asha.id, paise }],
    })
  // One paisa above what Asha earned is already too much. Her 5.5 days at ₹925 are ₹5,087.50, and
  // 130 minutes at an eighth of the day's wage per hour are ₹250.52.
  expect((await make1(5_338_03)).error).toContain('is more than the ₹5,338.02 earned')
  const { data: sheet } = await make1(750_00)
  // Ravi earned 4.5 × ₹640.50 = ₹2,882.25 and ¾ hour × ₹110 = ₹82.50. The net is ₹5,338.02 +
  // ₹2,964.75 less the ₹750 deducted.
  expect(sheet).toMatchObject({
    netPaise: 7_552_77,
    lines: [{ earnedPaise: 5_338_02 }, { earnedPaise: 2_964_75 }],
  })
  // Sending the same mark again is harmless even when the day is on a sheet; only a mark that
  // differs is refused.
  expect((await mark(at, days[0]!, [asha.id, 2, 60])).status).toBe(200)
  expect((await mark(at, days[0]!, [asha.id, 1, 0])).error).toContain('already on a wage sheet')
  const own = `/contract-projects/wage-sheets/${sheet.id}` as const
  const pay = () => send<WageSheet>(`POST ${own}/pay`, { source: 'CASH', paidOn: DAY })
  expect((await pay()).data.status).toBe('PAID')
  expect((await pay()).status).toBe(409)
  const profit = async () => (await send<ProjectProfit>(`GET ${at}/profit`)).data
  // Labour is counted at the net that was paid out, after the deduction.
  expect(await profit()).toMatchObject({ labourPaise: 7_552_77, totalCostPaise: 7_552_77 })

  const [expense] = expenses(shop).list()
  // The sheet would go on saying that all of it was paid.
  const less = await send(`PATCH /finance/expenses/${expense?.id}`, { taxablePaise: 7_000_00 })
  expect(less.details?.code).toBe('PAYS_RECORD')
  // Voiding the expense is the way back: the sheet becomes a draft, the cost leaves the site, and
  // after the sheet is cancelled its days can be marked anew.
  await send(`POST /finance/expenses/${expense?.id}/void`, { reason: 'Wrong day' })
  expect((await send<WageSheet>(`GET ${own}`)).data.status).toBe('DRAFT')
  expect(await profit()).toMatchObject({ labourPaise: 0 })
  expect((await send(`POST ${own}/cancel`, { reason: 'Again' })).status).toBe(200)
  expect((await mark(at, days[0]!, [asha.id, 1, 0])).status).toBe(200)
})

test('a week that was all taken in advance can be taken back, also once it is marked as paid', async () => {
  const { send, make, at } = await site()
  const asha = await make('/contract-projects/labour/workers', {
    name: 'Asha',
    dailyWagePaise: 900_00,
  })
  const day = '2026-12-14'
  const mark = (halfDays: number) =>
    send(`PUT ${at}/muster`, { day, marks: [{ workerId: asha.id, halfDays, otMinutes: 0 }] })
  await mark(2)
  // One full day earns ₹900 and all of it is deducted, so the sheet comes to nothing and there is
  // no money to pay out.
  const deductions = [{ workerId: asha.id, paise: 900_00 }]
  const { id } = await make(`${at}/wage-sheets`, { weekFrom: day, deductions })
  const own = `/contract-projects/wage-sheets/${id}` as const
  await make(`${own}/pay`, { source: 'CASH', paidOn: DAY })
  expect((await mark(1)).status).toBe(409)
  // The sheet is cancelled straight from its paid state, with no expense voided first as in the
  // test before.
  await make(`${own}/cancel`, { reason: 'Wrong day' })
  expect((await send<WageSheet>(`GET ${own}`)).data.status).toBe('CANCELLED')
  expect((await mark(1)).status).toBe(200)
})

test('a wage that was typed wrong is put right, and stays a cost of its site', async () => {
  const { send, make, shop, at, project } = await site()
  const body = { name: 'Asha', dailyWagePaise: 72_00 }
  const { id: workerId } = await make('/contract-projects/labour/workers', body)
  const mark = (day: string, halfDays: number) =>
    send(`PUT ${at}/muster`, { day, marks: [{ workerId, halfDays, otMinutes: 0 }] })
  const monday = '2026-12-14'
  // Monday is marked as absent and Tuesday as a full day while the wage is still ₹72, so both an
  // empty and a worked mark exist before the correction.
  await mark(monday, 0)
  await mark('2026-12-15', 2)
  const right = { dailyWagePaise: 720_00 }
  await send(`PATCH /contract-projects/labour/workers/${workerId}`, right)
  await mark(monday, 2)
  // Marked again as he was, the day takes the wage that is right.
  await mark('2026-12-15', 2)
  const { data: sheet } = await send<WageSheet>(`POST ${at}/wage-sheets`, { weekFrom: monday })
  // Both days count at ₹720. Had Tuesday kept its first wage, the sum would be ₹792.
  expect(sheet.netPaise).toBe(2 * 720_00)
  const payment = { source: 'CASH', paidOn: DAY }
  await send(`POST /contract-projects/wage-sheets/${sheet.id}/pay`, payment)

  // A raise is for the weeks from now on, also where a day is marked late.
  await send(`PATCH /contract-projects/labour/workers/${workerId}`, { dailyWagePaise: 800_00 })
  // A further sheet for the same week takes in only the days that are on no sheet yet, so the net
  // it returns is the wage of the one day just marked.
  const paidFor = async (day: string, weekFrom: string) => {
    await mark(day, 2)
    return (await send<WageSheet>(`POST ${at}/wage-sheets`, { weekFrom })).data.netPaise
  }
  // The 18th lies before the raise and is paid at the old ₹720, though it is marked after it; the
  // 22nd, the day of the raise, gets ₹800.
  expect(await paidFor('2026-12-18', monday)).toBe(720_00)
  expect(await paidFor(DAY, '2026-12-21')).toBe(800_00)
  // Unless it was agreed on last week, and is typed only now.
  const agreed = { dailyWagePaise: 850_00, pastDays: true }
  await send(`PATCH /contract-projects/labour/workers/${workerId}`, agreed)
  // With pastDays the new wage also reaches a day that is already over.
  expect(await paidFor('2026-12-19', monday)).toBe(850_00)

  const [expense] = expenses(shop).list()
  const change = (changes: object) => send(`PATCH /finance/expenses/${expense?.id}`, changes)
  const other = (await project('Shed')).split('/')[2]
  // The expense that pays wages can neither be put on another site nor be sent with a blank one,
  // as the labour cost would then leave the site where the work was done.
  for (const contractProjectId of [other, '']) {
    expect((await change({ contractProjectId })).details?.code).toBe('WAGES_OF_SITE')
  }
  const own = { contractProjectId: at.split('/')[2] }
  expect((await change({ paymentSource: 'BANK' })).error).toBeUndefined()
  // A form that sends all its fields, the unchanged site among them, must still pass.
  expect((await change({ paymentSource: 'BANK', ...own })).error).toBeUndefined()
  expect(expenses(shop).get(expense!.id)).toMatchObject({ mode: 'BANK', ...own })
})

test('material that was bought for a site and then issued to it costs once', async () => {
  const { send, make, shop, at, project } = await site()
  const contractProjectId = at.split('/')[2]
  const item = {
    hsnCode: '252329',
    defaultGstRateBps: 1800,
    sellingPricePaise: 400_00,
    purchasePricePaise: 350_00,
  }
  const cement = await make('/products', { ...item, name: 'Cement', unit: 'BAG' })
  const line = { productId: cement.id, description: 'Cement', gstRateBps: 1800, unit: 'BAG' }
  // Inside this helper project is the id of a site and hides the function of the same name.
  // Without it the bill belongs to no site.
  const buy = (quantity: string, project?: string) =>
    send<PurchaseBill>('POST /purchases/bills', {
      vendorName: 'Ambica',
      vendorGstin: '24AAACC4175D1Z4',
      billDate: DAY,
      lines: [{ ...line, quantity, unitCostPaise: 350_00 }],
      ...(project && { contractProjectId: project }),
    })
  // The shop needs 20 bags of its own first, because 14 are issued before the ten that were bought
  // for the site are taken in.
  await make('/inventory/stock-entries', {
    direction: 'IN',
    lines: [{ productId: cement.id, quantity: '20' }],
  })
  const { data: bill } = await buy('10', contractProjectId)
  const issue = (id: string | undefined) =>
    send('POST /inventory/stock-entries', {
      direction: 'OUT',
      reason: 'ISSUED_SITE',
      contractProjectId: id,
      lines: [{ productId: cement.id, quantity: '14' }],
    })
  // Charged to a site that is not there, the cost would be lost.
  expect((await issue('gone')).status).toBe(404)
  await issue(contractProjectId)
  // Until they are taken in, the ten were brought straight to the site, and the shop's own went there besides.
  const material = async () => (await send<ProjectMaterials>(`GET ${at}/materials`)).data.items
  // Ten bags on the bill and 14 issued are both counted in full: 24 × ₹350 = ₹8,400. The flag
  // warns that some of them may be the same bags.
  expect(await material()).toMatchObject([{ totalPaise: 8_400_00, possibleDoubleCount: true }])
  await send(`POST /purchases/bills/${bill.id}/receive`, {})
  // Once the bill is taken into stock, ten of the 14 issued are known to be the bought ones. Only
  // four more come from the shop, so the cost is 14 × ₹350 = ₹4,900.
  expect(await material()).toMatchObject([
    { boughtQty: '10', issuedQty: '14', totalPaise: 4_900_00, possibleDoubleCount: false },
  ])
  expect((await send<ProjectProfit>(`GET ${at}/profit`)).data).toMatchObject({
    purchasesPaise: 3_500_00,
    materialsPaise: 1_400_00,
    totalCostPaise: 4_900_00,
  })

  // Four torn bags go back to the supplier: the site has six of its own, and eight of the shop's.
  const { data: note } = await send<{ id: string }>('POST /debit-notes', {
    originalPurchaseBillId: bill.id,
    purchaseBillLineId: bill.lines[0]?.id,
    quantity: '4',
    reason: 'Torn',
  })
  await send(`POST /debit-notes/${note.id}/issue`, {})
  // The total stays the same and only its split moves: 6 × ₹350 = ₹2,100 bought, 8 × ₹350 = ₹2,800
  // from the shop.
  expect((await send<ProjectProfit>(`GET ${at}/profit`)).data).toMatchObject({
    purchasesPaise: 2_100_00,
    materialsPaise: 2_800_00,
    totalCostPaise: 4_900_00,
  })

  // What was left over is back in the shop, and no cost of anybody.
  const earned = () => profitLoss(shop, { from: '2026-04-01', to: DAY }).netProfitPaise
  // Taken before the bags come back, so that the check below sees only the effect of the return.
  const before = earned()
  const back = {
    direction: 'IN',
    contractProjectId,
    lines: [{ productId: cement.id, quantity: '3' }],
  }
  await make('/inventory/stock-entries', back)
  // A plain adjustment that names the site counts as a return too, just like the stock entry
  // before it.
  const typed = { productId: cement.id, type: 'ADJUSTMENT', quantityDelta: '1', contractProjectId }
  await make('/stock-movements', typed)
  // Three bags and one make four, at ₹350 each. The shop's profit rises by the same ₹1,400 by
  // which the cost of the site falls.
  expect(earned() - before).toBe(1_400_00)
  expect((await send<ProjectProfit>(`GET ${at}/profit`)).data).toMatchObject({
    materialsPaise: 1_400_00,
    totalCostPaise: 3_500_00,
  })
  expect(await material()).toMatchObject([{ issuedQty: '10', totalPaise: 3_500_00 }])

  // The bill was for another site after all.
  const other = await project('Shed')
  const right = { contractProjectId: other.split('/')[2] }
  await send(`PATCH /purchases/bills/${bill.id}`, right, { 'X-Edit-Reason': 'Wrong site' })
  // The cost follows the bill to the new site, net of the four bags returned: 6 × ₹350. The old
  // site keeps nothing of it.
  expect((await send<ProjectProfit>(`GET ${other}/profit`)).data.purchasesPaise).toBe(2_100_00)
  expect((await send<ProjectProfit>(`GET ${at}/profit`)).data.purchasesPaise).toBe(0)
})

test('of what was brought straight to a site some goes back, though no item of the shop is on its bill', async () => {
  const { send, at } = await site()
  const { data: bill } = await send<PurchaseBill>('POST /purchases/bills', {
    vendorName: 'Ambica',
    billDate: DAY,
    contractProjectId: at.split('/')[2],
    lines: [{ description: 'Bricks', quantity: '1000', unitCostPaise: 9_00, gstRateBps: 0 }],
  })
  const { data: note } = await send<{ id: string }>('POST /debit-notes', {
    originalPurchaseBillId: bill.id,
    purchaseBillLineId: bill.lines[0]?.id,
    quantity: '200',
    reason: 'Broken',
  })
  // The line has no productId and the bill was never taken into stock, yet the return must go
  // through.
  expect((await send(`POST /debit-notes/${note.id}/issue`, {})).status).toBe(200)
  const { data } = await send<PurchaseBill>(`GET /purchases/bills/${bill.id}`)
  // 800 bricks at ₹9 are left, and both the debt to the supplier and the cost of the site come
  // down to them.
  expect(data.payablePaise).toBe(7_200_00)
  expect((await send<ProjectProfit>(`GET ${at}/profit`)).data.purchasesPaise).toBe(7_200_00)
})

test('material that is taken off on the page of its item costs its site as by Stock out', async () => {
  const { send, make, at } = await site()
  const cement = { name: 'Cement', unit: 'BAG', purchasePricePaise: 350_00 }
  const { id: productId } = await make('/products', cement)
  await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '20' })
  // The reason together with the site is what makes this adjustment a cost of the site; 4 × ₹350 =
  // ₹1,400.
  const issued = { productId, type: 'ADJUSTMENT', quantityDelta: '-4', reason: 'ISSUED_SITE' }
  const issue = (contractProjectId?: string) =>
    send('POST /stock-movements', { ...issued, notes: 'Issued to site', contractProjectId })
  // An unknown site is refused before stock is charged to it, as with a stock entry.
  expect((await issue('gone')).status).toBe(404)
  expect((await issue(at.split('/')[2])).error).toBeUndefined()
  expect((await send<ProjectMaterials>(`GET ${at}/materials`)).data.items).toMatchObject([
    { issuedQty: '4', totalPaise: 1_400_00 },
  ])
})

test('material that a challan took to the site costs as what was issued to it', async () => {
  const { send, make, at, shop } = await site()
  const contractProjectId = at.split('/')[2]
  const { id: productId } = await make('/products', {
    name: 'Cement',
    unit: 'BAG',
    hsnCode: '2523',
    defaultGstRateBps: 1800,
    purchasePricePaise: 400_00,
    sellingPricePaise: 450_00,
  })
  await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '50' })
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran Patel' })
  // A challan takes material out only when it is dispatched, so each one is made and sent off in
  // one go.
  const sent = async (reason: string) => {
    const lines = [{ productId, quantity: '10' }]
    const challan = { contactId, reason, contractProjectId, lines }
    const { id } = await make('/delivery-challans', challan)
    await make(`/delivery-challans/${id}/dispatch`, {})
    return id
  }
  const cost = async () => (await send<ProjectProfit>(`GET ${at}/profit`)).data.materialsPaise
  const own = await sent('OWN_USE')
  const sold = await sent('OTHER')
  // Scaffolding comes back.
  await sent('JOB_WORK')
  // The challans for own use and for other reasons count, 20 bags at ₹400, and the one for job
  // work does not. The stock check after it expects 30 × ₹400: the ten bags out on job work are
  // still the shop's.
  expect(await cost()).toBe(8_000_00)
  // What the site has cost is no stock of the shop any more.
  expect(stockAtCost(shop, DAY)).toBe(12_000_00)

  await make(`/delivery-challans/${own}/cancel`, { reason: 'Wrong site' })
  // Bags that were invoiced are sold, and so no longer a cost of the site. With the other challan
  // cancelled nothing is left to charge.
  await make(`/delivery-challans/${sold}/convert-to-invoice`, {})
  expect(await cost()).toBe(0)
})

test('material that was on the site before its first bill costs what that says', async () => {
  const { shop, at, clock, ...first } = await site()
  // The item has no purchase price, so until a bill arrives there is nothing to value it by.
  const item = { name: 'Cement', unit: 'BAG', hsnCode: '2523', defaultGstRateBps: 1800 }
  const { id: productId } = await first.make('/products', item)
  const { id: contactId } = await first.make('/contacts', { displayName: 'Kiran Patel' })
  // This is a let because buy puts a new send in its place after moving the clock. The helpers
  // read the variable when they are called, so they go on with the newest one.
  let { send } = first
  const post = async (path: string, body: object = {}) =>
    (await send<{ id: string }>(`POST ${path}`, body)).data.id
  const use = async (quantity: string) => {
    const contractProjectId = at.split('/')[2]
    const challan = { contactId, reason: 'OWN_USE', contractProjectId }
    const id = await post('/delivery-challans', { ...challan, lines: [{ productId, quantity }] })
    await post(`/delivery-challans/${id}/dispatch`)
  }
  // The clock has to move first, so that the bill is dated on the shop's current day. It is then
  // taken into stock at once.
  const buy = async (billDate: string, unitCostPaise: number) => {
    clock.now = Date.parse(`${billDate}T06:00:00Z`)
    ;({ send } = first.join(shop))
    const line = { productId, description: 'Cement', quantity: '40', unitCostPaise }
    const lines = [{ ...line, gstRateBps: 1800 }]
    const mill = { vendorName: 'Mill', vendorGstin: '24AAACC4175D1Z4' }
    const id = await post('/purchases/bills', { ...mill, billDate, lines })
    await post(`/purchases/bills/${id}/receive`)
  }
  const told = async () => {
    const { data } = await send<ProjectProfit>(`GET ${at}/profit`)
    return [data.materialsPaise, data.materialsWithoutCost]
  }
  await use('3')
  // Three bags went out with no known cost: they count as zero, and the second figure reports one
  // item that is without a cost.
  expect(await told()).toEqual([0, 1])
  await buy('2026-12-25', 350_00)
  await use('20')
  // The first bill also prices the three bags used before it, so all 23 cost ₹350 each.
  expect(await told()).toEqual([23 * 350_00, 0])
  // What it costs later is no matter of those.
  await buy('2026-12-28', 440_00)
  // The dearer bill of ₹440 leaves the sum as it was; a price once found for used material stays.
  expect(await told()).toEqual([23 * 350_00, 0])
})

test('GST that nobody gives back is a cost of the site', async () => {
  const { send, make, at, shop } = await site()
  const contractProjectId = at.split('/')[2]
  const { id: productId } = await make('/products', { name: 'Sand', hsnCode: '2505' })
  const sand = { productId, description: 'Sand', quantity: '2', unitCostPaise: 500_00 }
  const { data: bill } = await send<PurchaseBill>('POST /purchases/bills', {
    vendorName: 'Ambica',
    vendorGstin: '24AAACC4175D1Z4',
    billDate: DAY,
    lines: [{ ...sand, gstRateBps: 1800 }],
    contractProjectId,
  })
  await make('/finance/expenses', {
    category: 'Machine hire',
    taxablePaise: 100_00,
    gstRateBps: 1800,
    expenseDate: `${DAY}T06:00:00Z`,
    paymentSource: 'CASH',
    contractProjectId,
  })
  // At first this gives ₹18 and ₹1,118: sand for ₹1,000, hire for ₹100 and the GST on the hire.
  // The ₹180 on the sand is left out, as its supplier has a GSTIN and the shop can claim it.
  const told = async () => {
    const { data } = await send<ProjectProfit>(`GET ${at}/profit`)
    return [data.lostGstPaise, data.totalCostPaise]
  }
  // Who hired out the machine gave no number.
  expect(await told()).toEqual([18_00, 1_118_00])
  // The record is changed directly, and the bill entered earlier is judged by it at once: now the
  // ₹180 is lost as well, which makes ₹198.
  shop.records<Business>('business').change(shop.id, { registrationType: 'unregistered' })
  expect(await told()).toEqual([198_00, 1_298_00])
  await make(`/purchases/bills/${bill.id}/receive`, {})
  const [line] = bill.lines
  const back = { originalPurchaseBillId: bill.id, purchaseBillLineId: line?.id, quantity: '1' }
  const { id } = await make('/debit-notes', { ...back, reason: 'Wet' })
  await make(`/debit-notes/${id}/issue`, {})
  // Half the sand went back and took its GST along: ₹90 + ₹18 is lost, and ₹500 + ₹100 + ₹108 =
  // ₹708 in all.
  expect(await told()).toEqual([108_00, 708_00])
})
