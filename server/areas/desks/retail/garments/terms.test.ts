/*
 * Checks when bills fall due under payment plans and what paying early takes off. The tests sell
 * through the routes of a shop that starts on `DAY`, move its clock by whole days, and read due
 * days from the open bills and discounts from the dues route. A bill comes to 1,000 rupees without
 * tax, so percentages can be checked by eye. The order of selling and saving a plan matters, since
 * a bill issued before there was a plan is treated differently.
 */
import { expect, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { PlanBody, TermPlan, TermsDues } from '#/desks/retail/garments/terms/client'
import { bills } from '#server/core/bills/bills'
import { openBills } from '#server/core/figures/dues'
import { testShop } from '#server/demo/testShop'

const DAY = '2027-01-10'
/**
 * The base plan, from which tests change single fields: 2% off within 10 days, otherwise due after
 * 45.
 */
const NET_45: PlanBody = {
  name: 'Net 45, 2% in 10',
  netDays: 45,
  earlyDays: 10,
  earlyBps: 200,
  isDefault: false,
  contactIds: [],
}

async function open() {
  const server = testShop('garments', `${DAY}T06:00:00Z`)
  const { make, send, shop, clock, join } = server
  const party = async (displayName: string, more: object = {}) =>
    (await make('/contacts', { displayName, stateCode: '24', ...more })).id
  // No GST and 100 rupees a unit: ten units make a bill of exactly 1,000, and 2% of it is 20.
  const cloth = {
    name: 'Suiting',
    hsnCode: '5208',
    defaultGstRateBps: 0,
    sellingPricePaise: 100_00,
  }
  const { id: productId } = await make('/products', { ...cloth, negativeStockPolicy: 'ALLOW' })
  // Issues the bill too, as a draft would not be due. The invoice date follows the shop's clock,
  // so `later` decides on which day a bill is written.
  const sell = async (contactId: string, more: object = {}) => {
    const invoiceDate = new Date(clock.now).toISOString()
    const lines = [{ productId, quantity: '10' }]
    const { id } = await make('/invoices', { contactId, invoiceDate, lines, ...more })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  const plan = async (more: Partial<PlanBody>) =>
    (await send<TermPlan>('POST /garments/textile/terms', { ...NET_45, ...more })).data
  const later = (days: number) => {
    clock.now += days * 86_400_000
  }
  // Due day by bill id, worked out afresh at each call, so a change of plan shows at once.
  const dueDays = () => new Map(openBills(shop).map(({ id, dueDay }) => [id, dueDay]))
  const dues = async () => (await join(shop).send<TermsDues>('GET /garments/textile/dues')).data
  return { ...server, party, sell, plan, later, dueDays, dues }
}

test('a bill keeps the plan of its day; a typed day wins over it, and it over the customer’s own', async () => {
  const { party, sell, plan, dueDays, send, later, shop } = await open()
  const [asha, ravi] = [await party('Asha'), await party('Ravi', { paymentTermsDays: 7 })]
  // Sold before any plan exists, so the customer's own 7 days count: the 10th plus 7 is the 17th.
  const before = await sell(ravi)
  expect(dueDays().get(before)).toBe('2027-01-17')
  const { id } = await plan({ contactIds: [ravi], isDefault: true })
  const typed = await sell(ravi, { dueDate: '2027-01-13T06:00:00Z' })
  // One customer is named in the plan and the other gets it as the default; both come to 45 days.
  const [his, hers] = [await sell(ravi), await sell(asha)]
  const after45 = addDays(DAY, 45)
  // The last one is the bill from before the plan. It had the 17th and now follows the plan as
  // well, while the typed day stays as typed.
  expect(['2027-01-13', after45, after45, after45]).toEqual(
    [typed, his, hers, before].map((bill) => dueDays().get(bill)),
  )
  // What is printed is what will be asked for.
  const printed = [typed, his, hers].map((bill) => indiaDay(bills(shop).get(bill).dueDate ?? ''))
  expect(printed).toEqual(['2027-01-13', after45, after45])
  // A phone goes by the day on the bill, but for those from before there was a plan.
  type Sent = {
    changes: { invoices: { id: string; payTerms: { dueDay?: string } | null }[] }
    nextCursor: { since: string; sinceId: string }
  }
  let cursor = ''
  // Each call moves the cursor on, so the next one hears only what changed since. That is how the
  // test sees a bill being sent again.
  const hear = async () => {
    const { changes, nextCursor } = (await send<Sent>(`GET /sync/changes${cursor}`)).data
    cursor = `?since=${nextCursor.since}&sinceId=${nextCursor.sinceId}`
    return new Map(changes.invoices.map((bill) => [bill.id, bill.payTerms?.dueDay]))
  }
  // Only the old bill carries a due day of its own here. The other two have the right day printed
  // on them already.
  const told = await hear()
  expect([before, typed, his].map((bill) => told.get(bill))).toEqual([
    after45,
    undefined,
    undefined,
  ])
  // The plan changes, and goes: what was issued under it stays; what was before any takes today's.
  await send(`PUT /garments/textile/terms/${id}`, { ...NET_45, netDays: 60, contactIds: [ravi] })
  expect(dueDays().get(his)).toBe(after45)
  expect(dueDays().get(before)).toBe(addDays(DAY, 60))
  // The bill itself was not touched, yet it is sent again, because its due day moved with the
  // plan.
  expect((await hear()).get(before)).toBe(addDays(DAY, 60))
  await send(`DELETE /garments/textile/terms/${id}`)
  later(2)
  // With the plan gone, the old bill falls back to the customer's 7 days, counted from the bill
  // and not from today, two days later. The one issued under the plan keeps its 45.
  expect([his, before].map((bill) => dueDays().get(bill))).toEqual([after45, '2027-01-17'])
})

test('paying early takes the discount off until its last day, and a plan has each customer once', async () => {
  const { party, sell, plan, later, dues, send, join, shop } = await open()
  const asha = await party('Asha')
  await plan({ name: 'Old', contactIds: [asha], isDefault: true })
  // The second plan names the customer twice and is the default too. She is listed once, and the
  // first plan loses both her and its default.
  await plan({ contactIds: [asha, asha], isDefault: true })
  expect((await send('GET /garments/textile/terms')).data).toMatchObject({
    items: [
      { name: 'Old', contacts: [], isDefault: false },
      { contacts: [{ name: 'Asha' }], isDefault: true },
    ],
  })
  await sell(asha)
  // The 20th is the tenth day and still counts as early: 2% of 1,000 is 20, leaving 980 to pay.
  later(10)
  expect(await dues()).toMatchObject({
    items: [
      { state: 'EARLY', earlyUntil: '2027-01-20', discountPaise: 20_00, payByEarlyPaise: 980_00 },
    ],
    totalEarlyDiscountPaise: 20_00,
  })
  later(1)
  expect(await dues()).toMatchObject({ items: [{ state: 'OPEN', discountPaise: 0 }] })
  // 10 + 1 + 35 = 46 days after a bill due in 45, so one day overdue.
  later(35)
  expect(await dues()).toMatchObject({ items: [{ state: 'OVERDUE', daysOverdue: 1 }] })
  expect(indiaDay(shop.db.now())).toBe(addDays(DAY, 46))
  // The plan still gives 2%, so leaving out the days is refused.
  const noDays = { ...NET_45, earlyDays: null }
  const refused = await join(shop).send('POST /garments/textile/terms', noDays)
  expect(refused.error).toBe('Say within how many days the discount is given.')
})

test('the discount for early payment is offered once, of what stayed sold', async () => {
  const { party, sell, plan, dues, make, shop } = await open()
  const asha = await party('Asha')
  await plan({ earlyBps: 300, contactIds: [asha] })
  // Credits an amount with quantity 0, as when nothing comes back; passing a quantity instead
  // credits returned goods.
  const credit = async (billId: string, more: object) => {
    const [line] = bills(shop).get(billId).lines
    const lines = [{ originalInvoiceLineId: line!.id, quantity: '0', ...more }]
    const sent = { originalInvoiceId: billId, reason: 'Rate difference', lines }
    await make(`/credit-notes/${(await make('/credit-notes', sent)).id}/issue`, {})
  }
  // A payment counts for a bill only once it is allocated, hence two calls.
  const pay = async (invoiceId: string, amountPaise: number) => {
    const { id } = await make('/payments', { contactId: asha, source: 'BANK', amountPaise })
    await make(`/payments/${id}/allocate`, { allocations: [{ invoiceId, amountPaise }] })
  }
  const offered = async (billId: string) =>
    (await dues()).items.find(({ invoiceId }) => invoiceId === billId)?.discountPaise

  // Four equal bills, so that each way of lowering one is seen alone. At 3% each offers 30.
  const [given, paid, rate, back] = [
    await sell(asha),
    await sell(asha),
    await sell(asha),
    await sell(asha),
  ]
  expect(await offered(given)).toBe(30_00)
  await credit(given, { amountPaise: 30_00 })
  // A credit of exactly the 30 offered is taken as the discount already given.
  expect(await offered(given)).toBe(0)
  await pay(paid, 970_00)
  expect(await offered(paid)).toBe(30_00)
  await pay(paid, 10_00)
  // After 980 paid just 20 is open, and no more than that can be taken off.
  expect(await offered(paid)).toBe(20_00)
  await credit(rate, { amountPaise: 100_00 })
  // A credit of 100 is more than the discount could be, so it lowers the bill instead: 3% of 900
  // is 27.
  expect(await offered(rate)).toBe(27_00)
  await credit(back, { quantity: '2' })
  // Two of ten units came back, so 3% of 800 is 24.
  expect(await offered(back)).toBe(24_00)
  await credit(back, { amountPaise: 10_00 })
  // The further 10 count as discount given, 24 - 10 = 14; as a lower bill it would have been 3% of
  // 790.
  expect(await offered(back)).toBe(14_00)
})

test('whoever sews, the bill of his job is due by its plan', async () => {
  const { party, plan, make, send, shop } = await open()
  const contactId = await party('Ravi', { paymentTermsDays: 20 })
  // The plan's 60 days stand against the customer's own 20, so the printed day shows which was
  // used.
  await plan({ netDays: 60, contactIds: [contactId] })
  const { id: estimateServiceItemId } = await make('/service-items', {
    name: 'Stitching',
    sacCode: '998822',
    defaultGstRateBps: 500,
    sellingPricePaise: 900_00,
  })
  const sewn = { contactId, itemName: 'Suit', problem: 'To measure', estimatePaise: 900_00 }
  const { id } = await make('/job-orders', { ...sewn, technician: 'Rafiq' })
  const { data } = await send<{ invoiceId: string }>(`POST /job-orders/${id}/convert-to-invoice`, {
    estimateServiceItemId,
  })
  await make(`/invoices/${data.invoiceId}/issue`, {})
  // The job is changed after its bill was issued. That must be allowed and must leave the due day
  // alone.
  expect((await send(`PATCH /job-orders/${id}`, { technician: 'Salim' })).error).toBeUndefined()
  const printed = indiaDay(bills(shop).get(data.invoiceId).dueDate ?? '')
  expect(printed).toBe(addDays(DAY, 60))
})
