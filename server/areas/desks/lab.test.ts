/*
 * Takes lab orders through the clinic's routes, from the order and its results to the report, the
 * bill and the reports built on bills. The tests pin down the order of the steps: results before
 * the report, a correction mark once it is out, and an issued bill before anything is owed. They
 * also check where a patient's name may appear and where it may not. Each test opens its own
 * clinic with the clock at a fixed time.
 */
import { expect, test } from 'vitest'
import type { LabOrder } from '#/desks/lab/rules/sample'
import type { PartyDuesBills } from '#/money/dues/client'
import type { TradeReport } from '#/books/reports/client'
import type { Bill } from '../../core/bills/bills'
import type { Gstr1 } from '../../core/returns/gstr1'
import { testShop } from '../../demo/testShop'

test('a report comes out once each test has its result, and health care bears no GST', async () => {
  const { make, send } = testShop('clinic', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Sunrise Hospital' })
  const sugar = { sample: 'Blood', ratePaise: 85_00, hours: 5, unit: 'mg/dL', range: null }
  // Sends the whole list of tests with the same price, sample and hours, so only the names differ.
  const list = (names: string[]) =>
    send('PUT /lab/settings', { tests: names.map((name) => ({ ...sugar, name })) })
  // Names that differ only in case or in spaces at the end count as the same.
  expect((await list(['Blood sugar', 'blood sugar '])).details?.code).toBe('NAME_TWICE')
  await list(['Sugar before food', 'Sugar after food'])

  const tests = [{ name: 'Sugar before food' }, { name: 'Sugar after food' }]
  const sample = { patientName: 'Imran Shaikh', tests }
  // ECG is not on the list, and is accepted because it brings its own price. X-ray below has
  // neither, and is refused.
  const { id } = await make('/lab/orders', {
    ...sample,
    tests: [...tests, { name: 'ECG', ratePaise: 300_00 }],
  })
  const unknown = await send('POST /lab/orders', { ...sample, tests: [{ name: 'X-ray' }] })
  expect(unknown.details?.code).toBe('NO_PRICE')

  const move = (status: string, reason?: string) =>
    send<LabOrder>(`POST /lab/orders/${id}/status`, { status, reason })
  const results = (...typed: [string, string][]) =>
    send<LabOrder>(`POST /lab/orders/${id}/results`, {
      results: typed.map(([name, result]) => ({ name, result, flag: '' })),
    })
  await results(['Sugar before food', '92'])
  // Only one of the three results is in, so the report is held back.
  expect((await move('REPORTED')).details?.code).toBe('RESULTS_MISSING')
  await results(['Sugar after food', '141'], ['ECG', 'normal'])
  const { data: reported } = await move('REPORTED')
  expect(reported.tests.map(({ result }) => result)).toEqual(['92', '141', 'normal'])
  // The order was made at 06:00 UTC and the listed tests take 5 hours, which gives 11:00.
  expect(reported.reportDueOn).toBe('2026-12-22T11:00:00.000Z')
  expect((await results(['ECG', 'odd'])).details?.code).toBe('REPORT_OUT')
  expect((await move('DELIVERED')).data.status).toBe('DELIVERED')
  // Moving a delivered order back to reported is not an error, but changes nothing.
  expect((await move('REPORTED')).data.status).toBe('DELIVERED')

  // The order was made without a contact, so the bill has to be told whom to charge.
  expect((await send(`POST /lab/orders/${id}/bill`, {})).details?.code).toBe('NO_CUSTOMER')
  const { data } = await send<{ invoiceId: string }>(`POST /lab/orders/${id}/bill`, { contactId })
  const { data: bill } = await send<Bill>(`GET /invoices/${data.invoiceId}`)
  // Two listed tests at 85 rupees and the ECG at 300 make 470, with no tax on top.
  expect([bill.totalPaise, bill.totalTaxPaise]).toEqual([470_00, 0])
})

test('the dues of a walk-in say whose each bill was, and the return does not', async () => {
  const { make, send } = testShop('clinic', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Walk-in customer' })
  for (const patientName of ['Leela Rana', 'Omkar Joshi']) {
    const tests = [{ name: 'Potassium', ratePaise: 380_00 }]
    const { id } = await make('/lab/orders', { patientName, tests })
    const { data } = await send<{ invoiceId: string }>(`POST /lab/orders/${id}/bill`, { contactId })
    // The bills are issued, so that they count in the dues and in the return.
    await make(`/invoices/${data.invoiceId}/issue`, {})
  }
  const { data } = await send<PartyDuesBills>(`GET /billing-reports/dues/${contactId}`)
  const names = data.bills.map(({ patientName }) => patientName)
  // Compared as sets, because the order in which the two bills come does not matter here.
  expect(new Set(names)).toEqual(new Set(['Leela Rana', 'Omkar Joshi']))
  // Nobody tells the tax office who had which test.
  const { data: told } = await send<Gstr1>('GET /billing-reports/gstr-1?period=122026')
  // Both bills fall under one general description, so the name of the test stays out as well.
  expect(told.hsn.map(({ description }) => description)).toEqual(['Health care'])
})

test('a result is put right on a report that is out, and only by whoever knows that it is', async () => {
  const { make, send, clock, join, shop } = testShop('clinic', '2026-12-22T06:00:00Z')
  const tests = ['Potassium', 'Sodium'].map((name) => ({ name, ratePaise: 120_00 }))
  const { id } = await make('/lab/orders', { patientName: 'Imran Shaikh', tests })
  const type = (result: string, more = {}) => {
    const results = [{ name: 'Potassium', result, flag: 'HIGH' }]
    // Each result is sent from a newly joined device, not from the one that releases the report.
    return join(shop).send<LabOrder>(`POST /lab/orders/${id}/results`, { results, ...more })
  }
  await type('5.4')
  await send(`POST /lab/orders/${id}/results`, {
    results: [{ name: 'Sodium', result: '139', flag: '' }],
  })
  await send(`POST /lab/orders/${id}/status`, { status: 'REPORTED' })
  const { data: out } = await send<LabOrder>(`POST /lab/orders/${id}/status`, {
    status: 'DELIVERED',
  })
  const cancelled = await make('/lab/orders', { patientName: 'Imran Shaikh', tests })
  await send(`POST /lab/orders/${cancelled.id}/status`, { status: 'CANCELLED', reason: 'Twice' })
  clock.now = Date.parse('2026-12-23T06:00:00Z')
  // Typed on another phone before the release.
  expect((await type('5.5')).details?.code).toBe('REPORT_OUT')
  const correction = { isCorrection: true }
  // A correction may not blank a result, and one of spaces alone counts as blank.
  expect((await type(' ', correction)).details?.code).toBe('RESULTS_MISSING')
  const { data: corrected } = await type('4.5', correction)
  // Only Potassium was sent, so the Sodium result stays as it was.
  expect(corrected.tests.map(({ result }) => result)).toEqual(['4.5', '139'])
  expect(corrected).toMatchObject({ status: 'DELIVERED', reportNo: out.reportNo })
  // The report keeps its number and status. The day of correction is absent before and is then
  // taken from the clock, which was moved on by a day.
  expect([out.correctedOn, corrected.correctedOn?.slice(0, 10)]).toEqual([undefined, '2026-12-23'])

  const late = await join(shop).send(`POST /lab/orders/${cancelled.id}/results`, {
    results: [],
    ...correction,
  })
  // The correction mark opens a report that is out, not a cancelled order.
  expect(late.details?.code).toBe('REPORT_OUT')
})

test('a doctor’s patients are found by their number, and count for the doctor once they are billed', async () => {
  const { make, send } = testShop('clinic', '2026-12-22T06:00:00Z')
  const phone = '9825044102'
  const { id: contactId } = await make('/contacts', { displayName: 'Imran Shaikh', phone })
  const patient = { patientName: 'Imran Shaikh', contactId, patientAge: '34' }
  const tests = [{ name: 'ECG', ratePaise: 300_00 }]
  const { id } = await make('/lab/orders', { ...patient, referredBy: 'Dr Mehta', tests })
  // The order was given no phone. The number comes from its contact, and the first digits are
  // enough to find it.
  const found = (await send<{ items: LabOrder[] }>('GET /lab/orders?search=98250')).data.items
  expect(found).toMatchObject([{ id, phone }])
  const owed = async () => (await send<LabOrder>(`GET /lab/orders/${id}`)).data.toPayPaise
  const unbilled = async () =>
    (await send<{ items: LabOrder[] }>('GET /lab/orders?status=unbilled')).data.items.length
  const { data } = await send<{ invoiceId: string }>(`POST /lab/orders/${id}/bill`, {})
  // The bill exists but is not issued, so nothing is owed yet and the order still counts as
  // unbilled.
  expect([await owed(), await unbilled()]).toEqual([0, 1])
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  expect([await owed(), await unbilled()]).toEqual([300_00, 0])
  // On account, as a till takes it that knows nothing of the bill.
  await make('/payments', { source: 'CASH', amountPaise: 120_00, contactId })
  // The payment names only the contact, and still lowers what this order owes: 300 - 120 = 180
  // rupees.
  expect(await owed()).toBe(180_00)
  const bill = await send<Bill>(`GET /invoices/${data.invoiceId}`)
  // The age was typed as text and stands on the bill as a number.
  expect(bill.data).toMatchObject({ patientName: 'Imran Shaikh', patientAge: 34 })
  const { data: report } = await send<TradeReport>('GET /insights/trade/doctorSales')
  // The doctor is credited with the full 300 rupees billed, not with the part that has been paid.
  expect(report.rows).toMatchObject([{ doctor: 'Dr Mehta', netPaise: 300_00 }])
})
