import { expect, onTestFinished, test } from 'vitest'
import type { DashboardReport } from '#/money/dues/client'
import type { NotificationPage } from '#/settings/account/alerts/client'
import type {
  CalendarEntry,
  Cmp08Draft,
  FilingStatus,
  Gstr3bPreview,
  Gstr4Draft,
  Gstr9Draft,
  ImsMonth,
  ItcStock,
  LateFeeAnswer,
  LossReversal,
  PortalFiling,
  RcmPeriod,
  SelfInvoiceDoc,
} from '#/tax/compliance/client'
import type { ClosePeriodPreview, Gstr3b, ItcMatch } from '#/tax/returns/client'
import type { PurchaseBill } from '#/documents/purchases/client'
import type { Business } from '../../core/business/business'
import { bills } from '../../core/bills/bills'
import { setOutbox } from '../../core/alerts/outbox'
import { setRegistered } from '../../core/business/registrations'
import { setOff } from '../../core/returns/setOff'
import { testShop } from '../../demo/testShop'
import { runClockwork } from '../../frame/clockwork'
import { AREAS } from '../table'

const MILL = '24AAACC4175D1Z4'
const august = 'from=2026-08-01&to=2026-08-31'

function openShop() {
  const { shop, clock, join } = testShop('kirana', '2026-08-05T06:00:00Z')
  let member = join(shop)
  const ask = async <Answer>(path: string, body?: object): Promise<Answer> => {
    const answer = await member.send<Answer>(body ? `POST ${path}` : `GET ${path}`, body)
    expect(answer.error).toBeUndefined()
    return answer.data
  }
  const refusal = async (path: string, body: object) =>
    (await member.send(`POST ${path}`, body)).details?.['code']
  /** Bought in July, in rupees. */
  const buy = async (billNumber: string, rupees: number, gst: number, more: object = {}) => {
    const { productId = null, quantity = '1', ...bill } = more as Record<string, string | null>
    const unitCostPaise = (rupees * 100) / Number(quantity)
    const line = { description: 'Goods', quantity, unitCostPaise, gstRateBps: gst * 100, productId }
    return ask<{ id: string }>('/purchases/bills', {
      vendorName: 'Mill',
      vendorGstin: MILL,
      billNumber,
      billDate: '2026-07-10',
      lines: [line],
      ...bill,
    })
  }
  const wait = (minutes: number) => {
    clock.now += minutes * 60_000
    member = join(shop)
  }
  return { shop, wait, ask, refusal, buy, join, send: member.send }
}

test('credit on the portal is compared with the books, answered, and final once the month is filed', async () => {
  const { shop, ask, refusal, buy, send } = openShop()
  await send(`PATCH /businesses/${shop.id}`, { gstin: '24AAACC1206D1ZM' })
  await buy('INV/0042', 10_000, 18)
  await buy('B-7', 5_000, 5)
  await buy('E-1', 1_000, 18)
  // A transporter tells the portal of a bill on which the shop pays the tax; another does not.
  for (const number of ['T-9', 'T-10']) await buy(number, 1_000, 5, { reverseCharge: true })
  const portalBill = (invoiceNumber: string, taxableValue: number, tax: number) => ({
    supplierGstin: MILL,
    supplierName: 'MILL',
    invoiceNumber,
    invoiceDate: '2026-07-10',
    taxableValue,
    igst: 0,
    cgst: tax / 2,
    sgst: tax / 2,
    cess: 0,
    itcAvailable: true,
  })
  const file = {
    period: '072026',
    sourceLabel: 'july.json',
    gstin: '24AAACC1206D1ZM',
    invoices: [
      portalBill('inv-42', 10_000, 1800),
      portalBill('B7', 4_000, 200.5),
      portalBill('X1', 900, 162),
      portalBill('T-9', 1_000, 50),
    ],
  }
  const waiting = async () =>
    (
      await ask<{ items: { billNumber: string; in2b: string | null }[] }>('/purchases/bills')
    ).items.flatMap(({ billNumber, in2b }) => (in2b ? [billNumber, in2b] : []))
  expect(await waiting()).toEqual([])
  expect(await refusal('/gst-returns/2b/import', { ...file, gstin: MILL })).toBe('OTHER_GSTIN')
  expect(await ask('/gst-returns/2b/import', file)).toMatchObject({
    alreadyImported: false,
    invoiceCount: 4,
    totalItcPaise: 2212_50,
  })
  expect(await ask('/gst-returns/2b/import', file)).toMatchObject({ alreadyImported: true })
  expect(await ask('/gst-returns/2b?period=Q22026')).toMatchObject({
    imported: true,
    totals: { invoiceCount: 4, taxablePaise: 15_900_00 },
  })
  expect(await ask<ItcMatch>('/gst-returns/itc-match?period=072026')).toMatchObject({
    matched: { count: 2, bookItcPaise: 1850_00 },
    mismatched: { count: 1, rows: [{ bookItcPaise: 250_00, portalItcPaise: 200_50 }] },
    missingIn2b: { count: 1, rows: [{ billNumber: 'E-1' }] },
    missingInBooks: { count: 1, portalItcPaise: 162_00 },
    totals: { ledgerItcPaise: 2280_00, portalItcPaise: 2212_50 },
  })
  expect(await waiting()).toEqual(['E-1', 'NOT_YET'])

  const reject = {
    period: '072026',
    action: 'REJECTED',
    items: [{ supplierGstin: MILL, invoiceNumber: 'X1' }],
  }
  expect(await ask<ImsMonth>('/gst-compliance/ims/actions', reject)).toMatchObject({
    locked: false,
    gspConnected: false,
    totals: { itcCountedPaise: 2050_50, itcRejectedPaise: 162_00, itcDeferredPaise: 0 },
  })
  const sinceJuly = 'from=2026-07-01&to=2026-08-31'
  const claimed = async () =>
    (await ask<Gstr3b>(`/billing-reports/gstr-3b?${sinceJuly}`)).notAccepted?.map(
      (one) => one.number,
    )
  expect(await claimed()).toEqual([])
  const answer = (action: string) => ({
    ...reject,
    action,
    items: ['B7', 'T-9'].map((invoiceNumber) => ({ supplierGstin: MILL, invoiceNumber })),
  })
  await ask('/gst-compliance/ims/actions', answer('PENDING'))
  expect(await claimed()).toEqual(['B-7'])
  const preview = '/gst-compliance/filing/gstr-3b/preview?period=072026'
  expect((await ask<Gstr3bPreview>(preview)).warnings).toContain('NOT_ACCEPTED')
  await ask('/gst-compliance/ims/actions', answer('ACCEPTED'))
  expect(await claimed()).toEqual([])

  const push = '/gst-compliance/ims/push'
  expect(await refusal(push, { period: '072026' })).toBe('AVAILABLE_AFTER_REGISTRATION')
  setRegistered(shop, 'gstfiling')
  expect(await ask(push, { period: '072026' })).toEqual({ pushed: 3 })
  expect(await ask(push, { period: '072026' })).toEqual({ pushed: 0 })
  await ask('/gst-returns/prepare', { returnType: 'GSTR3B', period: '072026' })
  await ask('/gst-returns/GSTR3B-072026/mark-filed', { arn: 'AA2407260012345' })
  expect(await refusal('/gst-compliance/ims/actions', reject)).toBe('RETURN_FILED')
})

test('a return names what is paid without the credit of which suppliers have told nothing', async () => {
  const { shop, ask, buy, send } = openShop()
  const gstin = '24AAACC1206D1ZM'
  await send(`PATCH /businesses/${shop.id}`, { gstin })
  const item = { name: 'Pump', hsnCode: '8413', defaultGstRateBps: 1800 }
  const { id: productId } = await ask<{ id: string }>('/products', {
    ...item,
    sellingPricePaise: 24_000_00,
  })
  const { id: contactId } = await ask<{ id: string }>('/contacts', { displayName: 'Ram' })
  const sold = { contactId, invoiceDate: '2026-07-12T06:00:00Z' }
  const { id } = await ask<{ id: string }>('/invoices', {
    ...sold,
    lines: [{ productId, quantity: '1' }],
  })
  await ask(`/invoices/${id}/issue`, {})
  await buy('A-1', 12_500, 18)
  const { id: billId } = await buy('A-2', 16_000, 18, { quantity: '32' })
  // One of its 32 pieces has gone back since.
  const bill = await ask<PurchaseBill>(`/purchases/bills/${billId}`)
  const note = await ask<{ id: string }>('/debit-notes', {
    originalPurchaseBillId: billId,
    purchaseBillLineId: bill.lines[0]?.id,
    quantity: '1',
    reason: 'Torn',
  })
  await ask(`/debit-notes/${note.id}/issue`, {})
  // The shop pays the tax on this one itself, and has its credit whoever tells of it.
  await buy('T-9', 1_000, 5, { reverseCharge: true })

  const sinceJuly = 'from=2026-07-01&to=2026-08-31'
  const told = async () => {
    const { warnings } = await ask<ClosePeriodPreview>(
      `/billing-reports/close-period-preview?${sinceJuly}`,
    )
    const { untoldCredit } = await ask<Gstr3b>(`/billing-reports/gstr-3b?${sinceJuly}`)
    expect(warnings.filter((one) => one.startsWith('Suppliers'))).toEqual(
      untoldCredit ? [untoldCredit] : [],
    )
    return untoldCredit?.match(/₹[\d,.]*\d/g)
  }
  const bring = (...invoices: [number: string, taxable: number, tax: number][]) =>
    ask('/gst-returns/2b/import', {
      period: '072026',
      sourceLabel: 'july.json',
      gstin,
      invoices: invoices.map(([invoiceNumber, taxableValue, tax]) => ({
        supplierGstin: MILL,
        invoiceNumber,
        invoiceDate: '2026-07-10',
        taxableValue,
        cgst: tax / 2,
        sgst: tax / 2,
        itcAvailable: true,
      })),
    })
  expect(await told()).toBeUndefined()
  await bring(['A-1', 12_500, 2250])
  expect(await told()).toEqual(['₹2,790.00', '₹50.00', '₹2,070.00'])
  await bring(['A-1', 12_500, 2250], ['A-2', 16_000, 2880])
  expect(await told()).toBeUndefined()
})

test('a supplier’s bill that was kept waiting stands in the file of two months, and is one bill', async () => {
  const { shop, wait, ask, buy, send } = openShop()
  const gstin = '24AAACC1206D1ZM'
  await send(`PATCH /businesses/${shop.id}`, { gstin })
  await buy('A-1', 1_000, 18)
  const named = { supplierGstin: MILL, invoiceNumber: 'A-1' }
  const bill = { ...named, invoiceDate: '2026-07-10', taxableValue: 1000, cgst: 90, sgst: 90 }
  const told = (period: string) =>
    ask('/gst-returns/2b/import', {
      period,
      sourceLabel: period,
      gstin,
      invoices: [{ ...bill, itcAvailable: true }],
    })
  await told('072026')
  await ask('/gst-compliance/ims/actions', { period: '072026', action: 'PENDING', items: [named] })
  wait(30 * 24 * 60)
  await told('082026')
  expect(await ask<ItcMatch>('/gst-returns/itc-match?period=082026')).toMatchObject({
    matched: { count: 1 },
    missingInBooks: { count: 0 },
  })
  expect(await ask<Gstr9Draft>('/gst-compliance/gstr-9?fy=FY2026')).toMatchObject({
    table8: { A: 180_00, D: 0 },
  })
})

test('a month in which the shop got another GSTIN has a file of each', async () => {
  const { shop, ask, refusal, wait, join } = openShop()
  const [first, second] = ['24AAACC1206D1ZM', '24AAACC1206D2ZL']
  const change = (body: object) => join(shop).send(`PATCH /businesses/${shop.id}`, body)
  await change({ gstin: first })
  wait(5 * 24 * 60)
  await change({ registrationType: 'unregistered' })
  wait(5 * 24 * 60)
  await change({ gstin: second, registrationType: 'regular', gstRegisteredOn: '2026-08-15' })
  const fileOf = (gstin: string, invoiceNumber: string, period = '082026') => {
    const bill = { supplierGstin: MILL, supplierName: 'MILL', invoiceNumber }
    const worth = { taxableValue: 1_000, igst: 0, cgst: 90, sgst: 90, cess: 0, itcAvailable: true }
    const invoices = [{ ...bill, ...worth, invoiceDate: '2026-08-10' }]
    return { period, sourceLabel: 'a.json', gstin, invoices }
  }
  for (const [gstin, number] of [
    [first, 'A-1'],
    [second, 'B-1'],
    [first, 'A-2'],
  ] as const) {
    expect(await ask('/gst-returns/2b/import', fileOf(gstin, number))).toMatchObject({
      invoiceCount: 1,
      replacedPrevious: number === 'A-2',
    })
  }
  expect(await ask<ItcMatch>('/gst-returns/itc-match?period=082026')).toMatchObject({
    missingInBooks: { count: 2, portalItcPaise: 360_00 },
  })
  const late = fileOf(first, 'A-3', '092026')
  expect(await refusal('/gst-returns/2b/import', late)).toBe('OTHER_GSTIN')
})

test('no credit is claimed on a rejected bill whose goods are back with the supplier', async () => {
  const { shop, ask, buy, send } = openShop()
  const gstin = '24AAACC1206D1ZM'
  await send(`PATCH /businesses/${shop.id}`, { gstin })
  const bucket = { name: 'Bucket', hsnCode: '3924', sellingPricePaise: 200_00 }
  const { id: productId } = await ask<{ id: string }>('/products', bucket)
  const goods = { productId, quantity: '10', billDate: '2026-08-04' }
  const { id } = await buy('A-1', 1_000, 18, goods)
  const { lines } = await ask<PurchaseBill>(`/purchases/bills/${id}/receive`, {})
  const named = { supplierGstin: MILL, invoiceNumber: 'A-1' }
  const bill = { ...named, invoiceDate: '2026-08-04', taxableValue: 1000, cgst: 90, sgst: 90 }
  const invoices = [{ ...bill, itcAvailable: true }]
  await ask('/gst-returns/2b/import', { period: '082026', sourceLabel: 'a', gstin, invoices })
  await ask('/gst-compliance/ims/actions', { period: '082026', action: 'REJECTED', items: [named] })
  const claimed = async () =>
    (await ask<Gstr3b>(`/billing-reports/gstr-3b?${august}`)).notAccepted?.map(
      ({ creditPaise }) => creditPaise,
    )
  expect(await claimed()).toEqual([180_00])
  const sendBack = async (quantity: string) => {
    const back = { originalPurchaseBillId: id, purchaseBillLineId: lines[0]?.id, quantity }
    const note = await ask<{ id: string }>('/debit-notes', { ...back, reason: 'Cracked' })
    await ask(`/debit-notes/${note.id}/issue`, {})
  }
  await sendBack('4')
  expect(await claimed()).toEqual([108_00])
  await sendBack('6')
  expect(await claimed()).toEqual([])
})

test('numbers that look alike are two bills, and an expense is found without one', async () => {
  const { shop, ask, buy, send } = openShop()
  await send(`PATCH /businesses/${shop.id}`, { gstin: '24AAACC1206D1ZM' })
  await send('POST /contacts', { displayName: 'Fast Net', type: 'VENDOR', gstin: MILL })
  await buy('1-12', 1_000, 18)
  await buy('11-2', 2_000, 18)
  for (const day of ['2026-06-10', '2026-07-10']) {
    await ask('/finance/expenses', {
      taxablePaise: 550_00,
      gstRateBps: 1800,
      expenseDate: `${day}T06:00:00Z`,
      category: 'Phone & internet',
      vendorName: 'Fast Net',
      paymentSource: 'UPI',
    })
  }
  const portalBill = (invoiceNumber: string, tax: number) => ({
    supplierGstin: MILL,
    supplierName: 'MILL',
    invoiceNumber,
    invoiceDate: '2026-07-09',
    taxableValue: tax,
    igst: tax,
    cgst: 0,
    sgst: 0,
    cess: 0,
    itcAvailable: true,
  })
  await ask('/gst-returns/2b/import', {
    period: '072026',
    sourceLabel: 'july.json',
    gstin: '24AAACC1206D1ZM',
    invoices: [portalBill('11/2', 360), portalBill('1/12', 180), portalBill('FN-7781', 99)],
  })
  expect(await ask<ItcMatch>('/gst-returns/itc-match?period=072026')).toMatchObject({
    matched: { count: 3, bookItcPaise: 639_00 },
    mismatched: { count: 0 },
    missingIn2b: { count: 0 },
    missingInBooks: { count: 0 },
  })
  // Without the file of a month nobody says that a supplier has not filed.
  expect(await ask<ItcMatch>('/gst-returns/itc-match?period=062026')).toMatchObject({
    missingIn2b: { count: 0 },
    totals: { ledgerItcPaise: 99_00 },
  })
})

test('a return is filed by the codes of the portal, and only then has a number', async () => {
  const { shop, wait, ask, refusal } = openShop()
  const codes: string[] = []
  onTestFinished(() => setOutbox(() => {}))
  setOutbox((_, text) => codes.push(/: (\d{6})\./.exec(text)?.[1] ?? ''))
  const which = { period: '072026', returnType: 'GSTR1' }
  const filing = '/gst-compliance/filing'
  const step = (name: string, body = {}) =>
    ask<PortalFiling>(`${filing}/gstr-1/${name}`, { period: which.period, ...body })
  const status = async () =>
    (await ask<FilingStatus>(`${filing}?period=072026&returnType=GSTR1`)).session
  const logIn = () => ask<PortalFiling>(`${filing}/otp`, { ...which, username: 'ravi_1' })
  const verify = (otp = codes.at(-1)) => ask<PortalFiling>(`${filing}/verify`, { ...which, otp })
  expect(await refusal(`${filing}/otp`, { ...which, username: 'ravi_1' })).toBe(
    'AVAILABLE_AFTER_REGISTRATION',
  )
  setRegistered(shop, 'gstfiling')

  expect(await logIn()).toMatchObject({ stage: 'OTP_SENT', portalUsername: 'ravi_1' })
  wait(11)
  expect(await verify()).toMatchObject({ stage: 'ERROR', tokenValid: false })
  expect((await status())?.lastError).toMatch(/lapsed/)
  await logIn()
  const wrong = codes.at(-1) === '000000' ? '000001' : '000000'
  expect(await refusal(`${filing}/verify`, { ...which, otp: wrong })).toBe('WRONG_OTP')
  expect(await verify()).toMatchObject({ stage: 'AUTHENTICATED', tokenValid: true })
  expect(await refusal(`${filing}/gstr-1/submit`, { period: '072026' })).toBe('OTHER_STEP')
  expect((await step('save')).stage).toBe('SAVED')
  // The login lapses; after a new one the filing goes on where it was.
  wait(7 * 60)
  expect(await status()).toMatchObject({ stage: 'SAVED', tokenValid: false })
  expect(await refusal(`${filing}/gstr-1/submit`, { period: '072026' })).toBe('LOGIN_LAPSED')
  await logIn()
  expect((await verify()).stage).toBe('SAVED')
  expect((await step('submit')).stage).toBe('SUBMITTED')
  expect((await step('evc')).stage).toBe('EVC_SENT')
  // The portal has the figures from before.
  const { id: contactId } = await ask<{ id: string }>('/contacts', { displayName: 'Asha' })
  const { id: productId } = await ask<{ id: string }>('/products', {
    name: 'Tin',
    hsnCode: '7310',
    sellingPricePaise: 100_00,
    defaultGstRateBps: 1800,
  })
  const sell = async () => {
    const { id } = await ask<{ id: string }>('/invoices', {
      contactId,
      invoiceDate: '2026-07-20T06:30:00Z',
      lines: [{ productId, quantity: '1' }],
    })
    await ask(`/invoices/${id}/issue`, {})
    await ask('/gst-returns/prepare', which)
  }
  wait(1)
  await sell()
  expect(await step('file', { otp: codes.at(-1) })).toMatchObject({
    stage: 'AUTHENTICATED',
    lastError: expect.stringMatching(/Upload it again/),
  })
  await step('save')
  wait(1)
  await sell()
  expect((await step('submit')).stage).toBe('AUTHENTICATED')
  for (const name of ['save', 'submit', 'evc']) await step(name)
  const done = await step('file', { otp: codes.at(-1) })
  expect(done).toMatchObject({ stage: 'FILED', arn: expect.stringMatching(/^AA24072026\d{7}$/) })
  expect(await refusal(`${filing}/otp`, { ...which, username: 'ravi_1' })).toBe('RETURN_FILED')
})

test('a return that was uploaded goes on while its figures stay as they were, however often they are taken', async () => {
  const { shop, wait, ask, buy } = openShop()
  onTestFinished(() => setOutbox(() => {}))
  let code = ''
  setOutbox((_, text) => (code = /: (\d{6})\./.exec(text)?.[1] ?? code))
  setRegistered(shop, 'gstfiling')
  const period = '072026'
  const filing = '/gst-compliance/filing'
  await buy('B-1', 1_000, 18)
  await buy('B-2', 2_000, 5)
  const which = { period, returnType: 'GSTR3B' }
  await ask(`${filing}/otp`, { ...which, username: 'ravi_1' })
  await ask(`${filing}/verify`, { ...which, otp: code })
  const step = async (name: string) =>
    (await ask<PortalFiling>(`${filing}/gstr-3b/${name}`, { period })).stage
  await step('save')
  // The GSTR-1 is filed in between, and the other takes its sales from that.
  wait(1)
  await ask('/gst-returns/prepare', { period, returnType: 'GSTR1' })
  await ask(`/gst-returns/GSTR1-${period}/mark-filed`, { arn: 'AA2407260012345' })
  expect(await step('submit')).toBe('SUBMITTED')
  wait(1)
  await ask('/gst-returns/prepare', which)
  expect(await step('evc')).toBe('EVC_SENT')
  await buy('B-3', 3_000, 18)
  await ask('/gst-returns/prepare', which)
  const status = await ask<FilingStatus>(`${filing}?period=${period}&returnType=GSTR3B`)
  expect(status.session?.stage).toBe('AUTHENTICATED')
})

test('credit of IGST is used first, and that of CGST never for SGST', () => {
  const heads = (igst: number, cgst: number, sgst: number) => ({ igst, cgst, sgst, cess: 0 })
  expect(setOff(heads(100, 80, 80), heads(150, 90, 10))).toEqual({
    cash: heads(0, 0, 20),
    left: heads(0, 10, 0),
  })
  expect(setOff(heads(100, 20, 20), heads(0, 70, 60))).toEqual({
    cash: heads(10, 0, 0),
    left: heads(0, 0, 0),
  })
})

test('the papers of reverse charge are raised once, and the credit on lost goods goes back once', async () => {
  const { ask, refusal, buy, send } = openShop()
  const { id: bill } = await buy('T-9', 4_000, 18, {
    vendorGstin: null,
    reverseCharge: true as never,
  })
  const paper = (kind: string) => `/gst-compliance/rcm/${bill}/${kind}`
  expect(await ask<RcmPeriod>('/gst-compliance/rcm?period=072026')).toMatchObject({
    totals: { taxablePaise: 4000_00, rcmTaxPaise: 720_00 },
    bills: [{ needsSelfInvoice: true, needsPaymentVoucher: false }],
  })
  expect(await refusal(paper('payment-voucher'), {})).toBe('NOT_PAID')
  const first = await ask(paper('self-invoice'), {})
  expect(await ask(paper('self-invoice'), {})).toEqual(first)
  expect(await ask<SelfInvoiceDoc>(paper('self-invoice'))).toMatchObject({
    selfInvoiceNumber: 'SI/26-27/0001',
    totals: { taxPaise: 720_00, totalPaise: 4720_00 },
    lines: [{ cgstPaise: 360_00, sgstPaise: 360_00 }],
  })
  // Each payment has a voucher of its own.
  const pay = (amountPaise: number) =>
    ask(`/purchases/bills/${bill}/payments`, { amountPaise, mode: 'CASH' })
  const raise = async () =>
    (await ask<{ paymentVoucherNumber: string }>(paper('payment-voucher'), {})).paymentVoucherNumber
  await pay(1000_00)
  expect([await raise(), await raise()]).toEqual(['PV/26-27/0001', 'PV/26-27/0001'])
  await pay(500_00)
  await pay(2500_00)
  expect([await raise(), await raise()]).toEqual(['PV/26-27/0002', 'PV/26-27/0003'])
  const totals = (paidPaise: number, taxPayablePaise: number) => ({
    totals: { paidPaise, taxableValuePaise: paidPaise, taxPayablePaise },
  })
  expect(await ask(paper('payment-voucher'))).toMatchObject({
    paymentVoucherNumber: 'PV/26-27/0003',
    ...totals(2500_00, 450_00),
    earlier: [totals(1000_00, 180_00), totals(500_00, 90_00)],
  })
  expect((await ask<RcmPeriod>('/gst-compliance/rcm?period=072026')).bills).toMatchObject([
    { needsPaymentVoucher: false, paymentVoucherNumber: 'PV/26-27/0003' },
  ])

  const item = await ask<{ id: string }>('/products', {
    name: 'Bucket',
    hsnCode: '3924',
    sellingPricePaise: 100_00,
    defaultGstRateBps: 1800,
  })
  const goods = await buy('G-1', 5_000, 18, { productId: item.id, quantity: '100' })
  await ask(`/purchases/bills/${goods.id}/receive`, {})
  await ask('/stock-movements', {
    productId: item.id,
    type: 'ADJUSTMENT',
    quantityDelta: '-10',
    reason: 'DAMAGED',
    movementDate: '2026-08-05',
  })
  const lost = '/billing-reports/gstr-3b/loss-reversal'
  // 10 pieces at ₹50, of which 18 % were claimed.
  expect(await ask<LossReversal>(`${lost}?${august}`)).toMatchObject({
    suggestedPaise: 90_00,
    confirmed: null,
    items: [{ quantity: '10', itcPaise: 90_00 }],
  })
  const month = { from: '2026-08-01', to: '2026-08-31' }
  const credit = async () => {
    const { eligibleItc } = await ask<Gstr3b>(`/billing-reports/gstr-3b?${august}`)
    return [eligibleItc.cgstPaise, eligibleItc.sgstPaise, eligibleItc.igstPaise]
  }
  const before = await credit()
  const [cgst = 0, sgst = 0, igst] = before
  expect(await refusal(lost, { ...month, amountPaise: 50_00 })).toBe('RULE_OVERRIDE_NEEDED')
  await ask(lost, month)
  expect(await refusal(lost, month)).toBe('CONFIRMED')
  expect(await credit()).toEqual([cgst - 45_00, sgst - 45_00, igst])
  // The portal has a row of its own for it.
  expect((await ask<Gstr3b>(`/billing-reports/gstr-3b?${august}`)).itcPaidBack).toEqual({
    igstPaise: 0,
    cgstPaise: 45_00,
    sgstPaise: 45_00,
  })
  await send(`DELETE ${lost}?${august}`)
  expect(await credit()).toEqual(before)

  // 90 of the 100 pieces are there still, and what they carry can be claimed for a year.
  expect(
    await ask<ItcStock>('/billing-reports/itc-stock?kind=ITC-01&asOn=2026-08-05'),
  ).toMatchObject({ totals: { creditPaise: 810_00 }, deadline: '2026-09-05', daysLeft: 31 })

  // 50 pieces at twice the price, of which 30 went back: 20 of them are there, and the 90.
  const dearer = await buy('G-2', 5_000, 18, {
    productId: item.id,
    quantity: '50',
    billDate: '2026-08-01',
  })
  const { lines } = await ask<PurchaseBill>(`/purchases/bills/${dearer.id}/receive`, {})
  const { id: note } = await ask<{ id: string }>('/debit-notes', {
    originalPurchaseBillId: dearer.id,
    purchaseBillLineId: lines[0]?.id,
    quantity: '30',
    reason: 'Cracked',
  })
  await ask(`/debit-notes/${note}/issue`, {})
  const creditOn = async (day: string) =>
    (await ask<ItcStock>(`/billing-reports/itc-stock?kind=ITC-03&asOn=${day}`)).totals.creditPaise
  expect(await creditOn('2026-08-05')).toBe(1170_00)
})

test('a trader under composition pays on what is taxed, and a maker on all', async () => {
  const { shop, ask, send } = openShop()
  await send(`PATCH /businesses/${shop.id}`, { registrationType: 'composition' })
  const make = async (path: string, body: object) => (await ask<{ id: string }>(path, body)).id
  const item = (name: string, defaultGstRateBps: number) =>
    make('/products', { name, hsnCode: '0403', defaultGstRateBps })
  const [curd, shampoo] = [await item('Curd', 0), await item('Shampoo', 1800)]
  const contactId = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const lines = [
    { productId: curd, quantity: '10', unitPricePaise: 36_000_00 },
    { productId: shampoo, quantity: '10', unitPricePaise: 15_000_00 },
  ]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-08-04T06:30:00Z', lines })
  const issued = await ask<{ lines: { id: string }[] }>(`/invoices/${bill}/issue`, {})
  const back = [{ originalInvoiceLineId: issued.lines[0]?.id, quantity: '1' }]
  const credited = { originalInvoiceId: bill, reason: 'Sour', lines: back }
  await ask(`/credit-notes/${await make('/credit-notes', credited)}/issue`, {})

  const taxed = async () => {
    const { outward } = await ask<Cmp08Draft>('/gst-compliance/cmp-08?period=Q22026')
    const { table5 } = await ask<Gstr4Draft>('/gst-compliance/gstr-4?fy=FY2026')
    const paise = outward.cgstPaise + outward.sgstPaise
    expect(table5[1]).toMatchObject({ outwardValuePaise: outward.valuePaise, cgstPaise: paise / 2 })
    return [outward.valuePaise, paise]
  }
  expect(await taxed()).toEqual([4_74_000_00, 1_500_00])
  // What the item is by now changes nothing on the bill; an older one did not say it, and asks the item.
  await send(`PATCH /products/${shampoo}`, { defaultGstRateBps: 0 })
  expect(await taxed()).toEqual([4_74_000_00, 1_500_00])
  const older = bills(shop).get(bill)
  const unsaid = older.lines.map((line) => {
    const { isExempt: _, ...rest } = line
    return rest
  })
  bills(shop).change(bill, { lines: unsaid })
  expect(await taxed()).toEqual([4_74_000_00, 0])
  await send(`PATCH /businesses/${shop.id}`, { tradeSections: ['general', 'manufacturing'] })
  expect(await taxed()).toEqual([4_74_000_00, 4_740_00])
})

test('a year and a quarter add up, also for a shop of the composition scheme', async () => {
  const { shop, wait, ask, buy, send } = openShop()
  const item = await ask<{ id: string }>('/products', {
    name: 'Bucket',
    hsnCode: '3924',
    sellingPricePaise: 1000_00,
    defaultGstRateBps: 1800,
  })
  const { id: contactId } = await ask<{ id: string }>('/contacts', {
    displayName: 'Kiran',
    stateCode: '24',
  })
  const sell = async (day: string) => {
    const { id } = await ask<{ id: string }>('/invoices', {
      contactId,
      invoiceDate: `${day}T06:30:00Z`,
      lines: [{ productId: item.id, quantity: '10', unitPricePaise: 1000_00 }],
    })
    await ask(`/invoices/${id}/issue`, {})
  }
  await buy('P-1', 2_000, 18)
  await sell('2026-07-10')
  await sell('2026-08-04')
  const rent = { category: 'Rent', taxablePaise: 500_00, gstRateBps: 1800, receiptSource: 'CASH' }
  await ask('/finance/other-income', { ...rent, incomeDate: '2026-08-01T06:30:00Z' })
  const gstr9 = await ask<Gstr9Draft>('/gst-compliance/gstr-9?fy=FY2026')
  expect(gstr9.turnoverPaise).toBe(20_500_00)
  expect(gstr9.table4.N.taxablePaise + gstr9.table5.N).toBe(20_500_00)
  expect(gstr9.table6.B.cgstPaise).toBe(180_00)

  await send(`PATCH /businesses/${shop.id}`, { registrationType: 'composition' })
  const quarter = () => ask<Cmp08Draft>('/gst-compliance/cmp-08?period=Q22026')
  expect(await quarter()).toMatchObject({ rateBps: 100, totalTaxPaise: 200_00 })
  await send('PUT /gst-compliance/tcs/settings', { compositionRateBps: 500 })
  expect(await quarter()).toMatchObject({ rateBps: 500, totalTaxPaise: 1000_00 })
  const late = '/gst-compliance/late-fee?returnType=CMP08&period=Q22026&filedOn=2026-11-03'
  expect((await ask<LateFeeAnswer>(late)).interest).toMatchObject({
    days: 16,
    cashTaxPaise: 1000_00,
  })
  const { csv } = await ask<{ csv: string }>('/gst-compliance/cmp-08?period=Q22026&format=csv')
  expect(csv).toContain('Tax to pay,1000.00')
  expect(
    await ask<Gstr3bPreview>('/gst-compliance/filing/gstr-3b/preview?period=072026'),
  ).toBeTruthy()

  // Nobody can say here that it was filed, so that it is never called overdue.
  wait(88 * 24 * 60)
  const { items } = await ask<{ items: CalendarEntry[] }>(
    '/gst-compliance/calendar?from=2026-11-01&to=2027-01-20',
  )
  expect(items.map(({ key, overdue }) => `${key} ${overdue}`)).toEqual([
    'CMP08-Q22026 false',
    'CMP08-Q32026 false',
  ])
})

test.each([
  ['composition', 'COMPOSITION', 150_00_000, 'The composition scheme has ended for your shop'],
  ['unregistered', 'REGISTRATION', 40_00_000, 'Your shop must register for GST'],
] as const)(
  'a %s shop that outgrows it is told the day',
  async (registrationType, code, limit, title) => {
    const { shop, database, clock, make, join } = testShop('kirana', '2026-06-13T06:00:00Z')
    shop.records<Business>('business').change(shop.id, { registrationType })
    const { id: contactId } = await make('/contacts', { displayName: 'Hotel', stateCode: '24' })
    const goods = {
      name: 'Rice',
      hsnCode: '1006',
      sellingPricePaise: limit * 45,
      defaultGstRateBps: 0,
    }
    const { id: productId } = await make('/products', goods)
    const ask = async <Answer>(route: string, body?: object) =>
      (await join(shop).send<Answer>(route, body)).data
    const sell = async () => {
      const bill = { contactId, lines: [{ productId, quantity: '1' }] }
      const { id } = await ask<{ id: string }>('POST /invoices', bill)
      await ask(`POST /invoices/${id}/issue`, {})
      return id
    }
    const told = async () => {
      runClockwork(database, AREAS)
      const { notifications } = await ask<NotificationPage>('GET /notifications')
      const { gstPayable } = await ask<DashboardReport>('GET /billing-reports/dashboard')
      const { compositionLapsedOn } = shop.records<Business>('business').get(shop.id)
      return {
        home: gstPayable.turnoverWarnings?.map((one) => [one.code, one.passedOn]),
        isInAlerts: notifications.some((alert) => alert.title === title),
        lapsedOn: compositionLapsedOn ?? null,
      }
    }
    await sell()
    await sell()
    expect(await told()).toEqual({ home: [[code, null]], isInAlerts: false, lapsedOn: null })
    clock.now += 86_400_000
    const last = await sell()
    expect(await told()).toEqual({
      home: [[code, '2026-06-14']],
      isInAlerts: true,
      lapsedOn: code === 'COMPOSITION' ? '2026-06-14' : null,
    })
    await ask(`POST /invoices/${last}/cancel`, { reason: 'Typed wrong' })
    expect(await told()).toEqual({ home: [[code, null]], isInAlerts: false, lapsedOn: null })
  },
)

test('the year in which a shop began here may lack its first months, and both drafts say so', async () => {
  const { clock, join, shop } = testShop('retail', '2027-01-05T06:00:00Z')
  await join(shop).send(`PATCH /businesses/${shop.id}`, { registrationType: 'composition' })
  clock.now = Date.parse('2028-04-20T06:00:00Z')
  const { send } = join(shop)
  for (const draft of ['gstr-4', 'gstr-9']) {
    const ofYear = async (year: number) => {
      const path = `GET /gst-compliance/${draft}?fy=FY${year}`
      const { notes } = (await send<Gstr4Draft>(path)).data
      const { csv } = (await send<{ csv: string }>(`${path}&format=csv`)).data
      return [notes.join(' '), csv.trimEnd().split('\n').at(-1)]
    }
    const began = expect.stringContaining('Months before you began here may be missing')
    expect(await ofYear(2026)).toEqual([began, began])
    expect(await ofYear(2027)).not.toContainEqual(began)
  }
})
