/*
 * Runs the e-invoice and e-way bill routes against a demo retail shop on a clock that the test
 * moves by hand. Each test gets a shop of its own from openShop, whose helpers share one clock and
 * one joined member: bills are made and issued through the routes, papers are raised on them, and
 * the list row is read back to see what came of it. Because time limits decide many of the
 * answers, the order of the waits and requests is part of what is tested.
 */
import { expect, test } from 'vitest'
import { invoicesHtml } from '#/sell/issued/render/localInvoiceHtml'
import type { EInvoiceList, GspConnection, TripSheet } from '#/tax/einvoice/client'
import { bills } from '../../core/bills/bills'
import type { Business } from '../../core/business/business'
import { paperOf } from '../../core/papers/paperOf'
import { setRegistered } from '../../core/business/registrations'
import { testShop } from '../../demo/testShop'

const GSTIN = '24AAACC1206D1ZM'
const HOUR = 3_600_000

/**
 * Starts at 11:30 in the morning of 5 August in India. The member is joined again after each wait,
 * and ask and refusal read the variable when they are called, so they use the newest one.
 */
async function openShop() {
  const { shop, clock, join } = testShop('retail', '2026-08-05T06:00:00Z')
  shop.records<Business>('business').change(shop.id, { gstin: GSTIN, aatoCrore: 12 })
  let member = join(shop)
  const wait = (hours: number) => {
    clock.now += hours * HOUR
    member = join(shop)
  }
  // For requests that must succeed: an error fails the test at once, so callers need not look at
  // the answer just to know that it went through.
  const ask = async <Answer>(route: string, body?: object): Promise<Answer> => {
    const answer = await member.send<Answer>(route, body)
    expect(answer.error).toBeUndefined()
    return answer.data
  }
  // For requests that should be turned down. It gives undefined when there was no error, so
  // expecting undefined here means that the request was accepted.
  const refusal = async (route: string, body: object = {}) =>
    (await member.send(route, body)).details?.['code']
  // Makes a new product and contact for each bill, two pieces at 40,000 rupees. Code 100610 is the
  // one that gets a rate of 0. Without a gstin the buyer counts as having none.
  const bill = async (day: string, gstin?: string, hsnCode = '841370') => {
    const party = { displayName: 'Meher', stateCode: '24', gstin }
    const { id: productId } = await ask<{ id: string }>('POST /products', {
      name: 'Pump',
      hsnCode,
      sellingPricePaise: 40_000_00,
      defaultGstRateBps: hsnCode === '100610' ? 0 : 1800,
    })
    const { id: contactId } = await ask<{ id: string }>('POST /contacts', party)
    const { id } = await ask<{ id: string }>('POST /invoices', {
      contactId,
      invoiceDate: `${day}T06:30:00Z`,
      lines: [{ productId, quantity: '2' }],
    })
    await ask(`POST /invoices/${id}/issue`, {})
    return id
  }
  const rows = (named = '') => ask<EInvoiceList>(`GET /e-invoice?limit=100${named}`)
  const row = async (id: string) =>
    (await rows(`&invoiceId=${id}`)).invoices.find(({ invoiceId }) => invoiceId === id)
  return { shop, wait, ask, refusal, bill, rows, row }
}

const BUYER = '24AAACC4175D1Z4'
const why = { reasonCode: '2', remark: 'Wrong rate' }
const road = { distanceKm: 450, transportMode: 'ROAD', vehicleNumber: 'gj 01 ab 1234' }

test('a bill that was tried as a sample is reported once the login works, and then stays as it is', async () => {
  const { shop, wait, ask, refusal, bill, rows, row } = await openShop()
  const [first, small] = [await bill('2026-08-04', BUYER), await bill('2026-08-04')]
  const late = await bill('2026-07-01', BUYER)
  const { counts, invoices } = await rows()
  // The first and the late bill are pending, and the small one does not apply since its buyer gave
  // no GSTIN. The late one is 35 days old, yet it still counts as pending here; its age shows in
  // the order below and in the bulk run.
  expect(counts).toEqual({ generated: 0, pending: 2, cancelled: 0, not_applicable: 1 })
  // What the portal does not take any more stands behind.
  expect(invoices.map(({ invoiceId }) => invoiceId)).toEqual([first, small, late])
  expect((await row(small))?.irnReason).toBe('NO_BUYER_GSTIN')
  await ask(`POST /e-invoice/${first}/generate`, {})
  expect(await row(first)).toMatchObject({ irnStatus: 'generated', irnMode: 'sample' })
  // A function and not a value, because the same bill is drawn again after the live report. A
  // sample IRN must not reach the paper.
  const onPaper = () => invoicesHtml([paperOf(shop, bills(shop).get(first))], [], 'A4')
  expect(onPaper()).not.toContain('IRN')
  await ask(`POST /e-way-bill/${first}/generate`, road)
  const mayTravel = async () =>
    (await ask<{ hasEwayBill: boolean }>(`GET /invoices/${first}`)).hasEwayBill
  // The sample e-way bill was raised without an error, yet the invoice does not count as having
  // one. After the live one below, the same question gives true.
  expect(await mayTravel()).toBe(false)

  setRegistered(shop, 'einvoice')
  const login = { gstin: GSTIN, username: 'asha_api', password: 'secret!' }
  // A login for another GSTIN than the shop's comes back as a normal answer with status error, and
  // the shop stays in sample mode.
  expect(await ask<GspConnection>('PUT /gsp/connection', { ...login, gstin: BUYER })).toMatchObject(
    { status: 'error', mode: 'sample' },
  )
  expect(await ask<GspConnection>('PUT /gsp/connection', login)).toMatchObject({
    connected: true,
    status: 'connected',
    mode: 'live',
    usernameMasked: 'as••••••',
  })
  // Searches all the columns of the shop's records at once, so a password kept under any name
  // would be found.
  expect(
    JSON.stringify(shop.rows('SELECT * FROM records WHERE business_id = :business')),
  ).not.toContain(login.password)

  // Going live sets the sample results aside: the bill is pending again and shows no e-way bill,
  // so both can be made for real.
  expect(await row(first)).toMatchObject({ irnStatus: 'pending', ewayBill: null })
  // One bill goes through although the two others are refused, the late one for its age and the
  // small one for its missing GSTIN.
  expect(
    await ask('POST /e-invoice/bulk-generate', { invoiceIds: [first, late, small] }),
  ).toMatchObject({ generated: 1, failed: 2 })
  const irn = (await row(first))?.irn
  expect(irn).toMatch(/^[0-9a-f]{64}$/)
  expect(onPaper()).toContain(`IRN<br>${irn?.slice(0, 32)}<br>${irn?.slice(32)}`)
  expect(await refusal(`POST /e-invoice/${first}/generate`)).toBe('HAS_IRN')
  expect(await refusal(`PATCH /invoices/${first}`, { notes: 'x' })).toBe('BILL_REPORTED')
  expect(await refusal(`POST /invoices/${first}/cancel`, { reason: 'Wrong' })).toBe('BILL_REPORTED')

  await ask(`POST /e-way-bill/${first}/generate`, road)
  expect(await mayTravel()).toBe(true)
  // The e-way bill has to go first. Once it is cancelled, the IRN can be cancelled too, but not
  // while the shop is disconnected, hence the new login in between.
  expect(await refusal(`POST /e-invoice/${first}/cancel`, why)).toBe('HAS_EWAY_BILL')
  const eway = (await row(first))?.ewayBill
  await ask(`POST /e-way-bill/${eway?.id}/cancel`, why)
  await ask('DELETE /gsp/connection')
  expect(await refusal(`POST /e-invoice/${first}/cancel`, why)).toBe('NOT_CONNECTED')
  await ask('PUT /gsp/connection', login)
  await ask(`POST /e-invoice/${first}/cancel`, why)
  expect(await row(first)).toMatchObject({
    irnStatus: 'cancelled',
    irnCancelReason: '2 Wrong rate',
    ewayBill: { cancelReason: '2 Wrong rate' },
  })
  // The portal takes no number twice.
  expect(await refusal(`POST /e-invoice/${first}/generate`)).toBe('HAS_IRN')
  // A cancelled IRN still keeps the bill from being edited. Cancelling the bill itself, refused
  // while the IRN stood, now works.
  expect(await refusal(`PATCH /invoices/${first}`, { notes: 'x' })).toBe('BILL_REPORTED')
  await ask(`POST /invoices/${first}/cancel`, { reason: 'Wrong' })

  const second = await bill('2026-08-05', BUYER)
  await ask(`POST /e-invoice/${second}/generate`, {})
  // One hour past the 24 within which the portal lets an IRN be cancelled.
  wait(25)
  expect(await refusal(`POST /e-invoice/${second}/cancel`, why)).toBe('TOO_LATE')
})

test('goods travel on one paper each, which can be extended around its end and put on one trip', async () => {
  const { wait, ask, refusal, bill, row } = await openShop()
  const [first, second] = [await bill('2026-08-04', BUYER), await bill('2026-08-04')]
  const raise = (id: string) => `POST /e-way-bill/${id}/generate`
  const by = { transporterName: 'VRL', transporterId: BUYER }
  await ask(raise(first), { ...road, ...by })
  expect(await refusal(raise(first), road)).toBe('HAS_EWAY_BILL')
  await ask(raise(second), road)
  // 450 km take three days; the last one ends at midnight in India.
  const eway = (await row(first))?.ewayBill
  // Made on 5 August, so three days run to the end of 8 August: 23:59:59 in India is 18:29:59 UTC.
  // The vehicle was typed in small letters with spaces and is kept without them in capitals.
  expect(eway).toMatchObject({
    vehicleNumber: 'GJ01AB1234',
    validUntil: '2026-08-08T18:29:59.000Z',
  })
  const extend = `POST /e-way-bill/${eway?.id}/extend`
  const extension = {
    fromPlace: 'Surat',
    fromStateCode: '24',
    fromPincode: '395001',
    remainingDistanceKm: 90,
    consignmentStatus: 'M',
    reasonCode: '5',
    remark: 'Accident',
    vehicleNumber: 'GJ05XY9',
  }
  // More than three days before the end it is too early to extend. The same request is accepted
  // later, after the wait.
  expect(await refusal(extend, extension)).toBe('NOT_NOW')

  const trip = { vehicleNumber: 'GJ01ZZ9999', fromPlace: 'Anand', fromStateCode: '24' }
  const ewayBillIds = [eway?.id, (await row(second))?.ewayBill?.id]
  await ask('POST /e-way-bill/consolidated', { ...trip, ewayBillIds })
  const sheets = async () =>
    (await ask<{ consolidated: TripSheet[] }>('GET /e-way-bill/consolidated')).consolidated
  const [sheet] = await sheets()
  const move = { ...trip, vehicleNumber: 'GJ02AA1111', reasonCode: '1', remark: 'Broke down' }
  await ask(`POST /e-way-bill/consolidated/${sheet?.id}/regenerate`, move)
  // Moving a trip does not change its sheet: a new one comes first in the list and the old one is
  // marked as superseded. The new vehicle also reaches the e-way bills on the trip.
  expect((await sheets()).map(({ status }) => status)).toEqual(['ACTIVE', 'SUPERSEDED'])
  expect((await row(second))?.ewayBill?.vehicleNumber).toBe('GJ02AA1111')
  // The goods of one bill stay behind, and the others go on.
  await ask(`POST /e-way-bill/${ewayBillIds[1]}/cancel`, why)
  await ask(`POST /e-way-bill/consolidated/${(await sheets())[0]?.id}/regenerate`, {
    ...move,
    vehicleNumber: 'GJ03BB2222',
  })
  expect((await sheets())[0]).toMatchObject({ ewbNumbers: [eway?.ewbNumber] })

  // 87 hours after the start it is 02:30 on 9 August in India, two and a half hours past the end.
  // The 90 km left take one day, so the new end is midnight of 10 August.
  wait(87)
  await ask(extend, extension)
  // Each earlier entry names a vehicle that was left, with the place and reason of the change that
  // ended its part. So GJ01ZZ9999 bears the breakdown that put GJ02AA1111 in its place. The
  // transporter from the first request outlasts all the changes.
  expect((await row(first))?.ewayBill).toMatchObject({
    vehicleNumber: 'GJ05XY9',
    validUntil: '2026-08-10T18:29:59.000Z',
    transporter: 'VRL · 24AAACC4175D1Z4',
    earlier: [
      { vehicleNumber: 'GJ01AB1234', place: 'Anand' },
      { vehicleNumber: 'GJ01ZZ9999', place: 'Anand', reason: '1 Broke down' },
      { vehicleNumber: 'GJ02AA1111' },
      { vehicleNumber: 'GJ03BB2222', place: 'Surat', reason: '5 Accident', isExtension: true },
    ],
  })
  expect(await refusal(`POST /e-way-bill/${eway?.id}/cancel`, why)).toBe('TOO_LATE')
})

test('what bears no GST is not reported, and an e-way bill that has run out holds no IRN', async () => {
  const { wait, ask, refusal, bill, rows, row } = await openShop()
  const [pump, rice] = [await bill('2026-08-04', BUYER), await bill('2026-08-04', BUYER, '100610')]
  // The buyer has a GSTIN here, so the rate of 0 alone is what keeps the bill from being reported.
  expect(await row(rice)).toMatchObject({ irnStatus: 'not_applicable', irnReason: 'NO_GST' })
  expect((await rows()).counts).toMatchObject({ pending: 1, not_applicable: 1 })

  await ask(`POST /e-way-bill/${pump}/generate`, { ...road, distanceKm: 20 })
  // 20 km take one day, up to midnight of 6 August in India. 60 hours on it is 23:30 on 7 August,
  // so the e-way bill has ended without being cancelled. The IRN is made only now and is therefore
  // still fresh enough to cancel.
  wait(60)
  await ask(`POST /e-invoice/${pump}/generate`, {})
  expect(await refusal(`POST /e-invoice/${pump}/cancel`, why)).toBeUndefined()
})

test('goods go with the bill that their e-way bill tells of', async () => {
  const { shop, wait, ask, refusal, bill, row } = await openShop()
  setRegistered(shop, 'einvoice')
  await ask('PUT /gsp/connection', { gstin: GSTIN, username: 'asha_api', password: 'secret!' })
  const id = await bill('2026-08-04', undefined, '100610')
  const { lines } = bills(shop).get(id)
  const edit = `PATCH /invoices/${id}`
  // Spreads the stored line, so that the quantity is the one thing that differs.
  const more = { lines: [{ ...lines[0], quantity: '3' }] }
  const raise = () => ask(`POST /e-way-bill/${id}/generate`, road)
  await raise()
  expect(await refusal(edit, more)).toBe('HAS_EWAY_BILL')
  // A note says nothing about the goods, so it may change while the e-way bill stands.
  await ask(edit, { notes: 'Gate 2' })
  await ask(`POST /e-way-bill/${(await row(id))?.ewayBill?.id}/cancel`, why)
  await ask(edit, more)
  await raise()
  // After 25 hours the second e-way bill still runs, 450 km lasting until 8 August, but it no
  // longer keeps the lines from changing. Back at two pieces the bill comes to 2 × 40,000 = 80,000
  // rupees.
  wait(25)
  await ask(edit, { lines: [{ ...lines[0], quantity: '2' }] })
  expect(bills(shop).get(id).totalPaise).toBe(80_000_00)
})

test('small bills on one vehicle count together, however its number is typed', async () => {
  const { ask, rows } = await openShop()
  const item = { name: 'Fan', hsnCode: '8414', sellingPricePaise: 25_000_00, defaultGstRateBps: 0 }
  const { id: productId } = await ask<{ id: string }>('POST /products', item)
  const party = { displayName: 'Meher', stateCode: '24' }
  const { id: contactId } = await ask<{ id: string }>('POST /contacts', party)
  // Three of the five share both day and vehicle, one of them typed with spaces. The first is a
  // day earlier and the fourth is on another vehicle, so neither may be added.
  for (const [day, vehicleNumber] of [
    ['2026-08-03', 'GJ01AB1234'],
    ['2026-08-04', 'GJ01AB1234'],
    ['2026-08-04', 'gj 01 ab 1234'],
    ['2026-08-04', 'GJ05XY9999'],
    ['2026-08-04', 'GJ01AB1234'],
  ]) {
    const { id } = await ask<{ id: string }>('POST /invoices', {
      contactId,
      vehicleNumber,
      invoiceDate: `${day}T06:30:00Z`,
      lines: [{ productId, quantity: '1' }],
    })
    await ask(`POST /invoices/${id}/issue`, {})
  }
  // Each of the three rows bears the sum of the group, 3 × 25,000 = 75,000 rupees, while the two
  // single bills have none and fall out in the filter.
  const sums = (await rows()).invoices.map(({ ewayVehicleSum }) => ewayVehicleSum)
  expect(sums.filter(Boolean)).toMatchObject(
    Array.from({ length: 3 }, () => ({ billCount: 3, totalPaise: 75_000_00 })),
  )
})
