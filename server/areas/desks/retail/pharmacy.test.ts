/*
 * Plays a pharmacy's day through the ordinary product, contact, purchase, invoice and challan
 * endpoints, then checks what the pharmacy registers make of those papers. The `pharmacy` helper
 * opens a demo shop at a set time and hands back shortcuts for stocking, buying, selling and
 * reading. Register rows are not typed in by the tests: they follow from bills and stock, so a
 * changed quantity or date in the set-up moves the expected figures further down. Within a test
 * the steps build on one another, and their order matters.
 */
import { read, utils } from '@e965/xlsx'
import { expect, test } from 'vitest'
import type {
  ExpiringFromSupplier,
  FridgeReading,
  PharmacySummary,
} from '#/desks/retail/pharmacy/client'
import type {
  ControlledItem,
  FreeGoodsRow,
  H1Total,
  PharmacistRow,
  PurchaseRow,
  SaleRow,
} from '#/desks/retail/pharmacy/rules/registerRows'
import { bills } from '#server/core/bills/bills'
import { testShop } from '#server/demo/testShop'
import { chooseAccess } from '#server/frame/access'

/**
 * The shop opens at 06:00 UTC, which is 11:30 in India, so both calendars agree on this day. Tests
 * about the border between two days pass their own times instead.
 */
const TODAY = '2026-12-22'

/**
 * The helpers close over one server and one counter of purchase bills, so whatever a test buys and
 * sells through them meets in the same shop.
 */
async function pharmacy() {
  const server = testShop('pharmacy', `${TODAY}T06:00:00Z`)
  const { make, send } = server
  // `more` is spread last and therefore overrides the defaults. Tax is zero so that prices and
  // payables in the expectations stay round.
  const medicine = async (name: string, drugSchedule: string | null, more: object = {}) => {
    const item = { name, drugSchedule, hsnCode: '3004', unit: 'TAB', sellingPricePaise: 10_00 }
    return (await make('/products', { ...item, defaultGstRateBps: 0, ...more })).id
  }
  // Throws on an error answer, so that a failed read stops the test there and not at a puzzling
  // comparison later. Tests that expect a refusal use `send` and look at the status or code
  // themselves.
  const get = async <Data>(path: string) => {
    const { data, error } = await send<Data>(`GET /pharmacy${path}`)
    if (error) throw new Error(error)
    return data
  }
  // Makes a draft and issues it at once, because the tests need a finished bill. The answer to the
  // issue step supplies the line ids that a credit note or a later change of the bill refers to.
  // `more` may carry a prescription or replace the invoice date.
  const sell = async (contactId: string, lines: object[], more: object = {}) => {
    const { id } = await make('/invoices', {
      contactId,
      lines,
      invoiceDate: `${TODAY}T06:00:00.000Z`,
      ...more,
    })
    const { data, error } = await send<{ lines: { id: string }[]; invoiceNumber: string }>(
      `POST /invoices/${id}/issue`,
      {},
    )
    if (error) throw new Error(error)
    return { ...data, id }
  }
  // Numbers the purchase bills P-1, P-2 and so on in the order of the calls to `buy`; expectations
  // name them by that number.
  let bought = 0
  // Enters a purchase bill but leaves the goods on the way. Stock arrives when the caller runs the
  // returned `receive`, which lets a test hold a bill back on purpose.
  const buy = async (contactId: string, vendorName: string, lines: object[]) => {
    bought += 1
    const bill = { contactId, vendorName, billDate: TODAY, billNumber: `P-${bought}` }
    // The line is spread after the defaults, so a test can give its own description, cost or tax
    // rate.
    const priced = lines.map((line) => ({ description: 'x', unitCostPaise: 5_00, ...line }))
    const { id } = await make('/purchases/bills', {
      ...bill,
      lines: priced.map((line) => ({ gstRateBps: 0, ...line })),
    })
    return { id, receive: () => send(`POST /purchases/bills/${id}/receive`, { serials: [] }) }
  }
  return { ...server, medicine, get, sell, buy }
}

test('the registers hold each scheduled sale once, and account for every tablet', async () => {
  const { make, send, medicine, get, sell, buy } = await pharmacy()
  // A strip is ten tablets and the registers count tablets: one strip sold has to appear as 10,
  // and three bought with one free as 40.
  const strip = [{ unit: 'STRIP', factor: '10', ratePaise: 90_00 }]
  const morphine = await medicine('Morphine', 'NDPS', {
    tracksBatches: true,
    unitRates: strip,
    tradeFields: { manufacturer: 'Govt. Works' },
  })
  const alprazolam = await medicine('Alprazolam', 'H1')
  const amoxicillin = await medicine('Amoxicillin', 'H')
  const cotton = await medicine('Cotton', null)
  // This licence ran out the day before today. The purchase register is still expected to show its
  // number for the supplier.
  const licence = { drugLicenceNo: 'DL-77', dlValidTill: '2026-12-21' }
  const medico = (
    await make('/contacts', { displayName: 'Medico', type: 'VENDOR', tradeFields: licence })
  ).id
  const kiran = (await make('/contacts', { displayName: 'Kiran Patel' })).id
  const clinic = (
    await make('/contacts', {
      displayName: 'City Clinic',
      tradeFields: { ...licence, dlValidTill: '2027-03-31' },
    })
  ).id

  // Both medicines come in under the same batch number and expiry, so a batch has to be told apart
  // by its product as well.
  const batch = { batchNo: 'M1', batchExpDate: '2028-01-31' }
  const came = await buy(
    medico,
    'Medico',
    [
      { productId: morphine, quantity: '3', unit: 'STRIP', unitFactor: '10', freeQuantity: '1' },
      { productId: alprazolam, quantity: '50', freeQuantity: '5', schemeText: '10+1' },
    ].map((line) => ({ ...line, ...batch })),
  )
  // It is still on the way.
  await buy(medico, 'Medico', [{ productId: morphine, quantity: '999' }])
  await came.receive()

  const prescription = {
    patientName: 'Asha Patel',
    patientAge: 61,
    doctorName: 'Dr. Rao',
    doctorRegNo: 'G-7',
    tradeFields: { patientAddress: '4 Station Road', pharmacistName: 'Meena Shah' },
  }
  // Cotton has no schedule and shares the bill with morphine, which shows that the register picks
  // lines and not whole bills.
  const lines = [
    { productId: morphine, quantity: '1', unit: 'STRIP' },
    { productId: cotton, quantity: '1' },
  ]
  const sale = await sell(kiran, lines, prescription)
  // This sale is cancelled straight away. Its 5 tablets must be missing from the sales and from
  // the running balance, or morphine would close at 29 instead of 34.
  const wrong = await sell(kiran, [{ productId: morphine, quantity: '5' }], prescription)
  await send(`POST /invoices/${wrong.id}/cancel`, { reason: 'Wrong customer' })
  await sell(clinic, [{ productId: alprazolam, quantity: '20' }])
  // Half past eleven at night in India, and the last day of November in UTC.
  await sell(kiran, [{ productId: amoxicillin, quantity: '2' }], {
    invoiceDate: '2026-11-30T18:00:00.000Z',
  })
  await sell(kiran, [{ productId: amoxicillin, quantity: '3' }], {
    invoiceDate: '2026-11-30T19:00:00.000Z',
  })
  // Codeine is sold while it has no schedule and gets one afterwards. The sale is expected in the
  // register all the same, so the product's present schedule decides, not the one it had when the
  // bill was made.
  const late = await medicine('Codeine', null)
  await sell(kiran, [{ productId: late, quantity: '1' }])
  await send(`PATCH /products/${late}`, { drugSchedule: 'X' })
  // The bill line was sold as a strip, so 0.4 of it is 4 tablets coming back.
  const { data: note } = await send<{ id: string }>('POST /credit-notes', {
    originalInvoiceId: sale.id,
    reason: 'Not needed any more',
    lines: [{ originalInvoiceLineId: sale.lines[0]?.id, quantity: '0.4' }],
  })
  await send(`POST /credit-notes/${note.id}/issue`, {})

  interface Sales {
    items: SaleRow[]
    byPharmacist: PharmacistRow[]
  }
  const register = await get<Sales>('/schedule-register')
  // No dates are asked for, and the rows begin with December. The amoxicillin sold at 18:00 UTC on
  // 30 November is left out, while the one sold at 19:00 UTC is half past midnight in India and
  // counts as 1 December.
  expect(register.items.map(({ date, drug, quantity }) => [date, drug, quantity])).toEqual([
    ['2026-12-01', 'Amoxicillin', '3'],
    [TODAY, 'Morphine', '10'],
    [TODAY, 'Alprazolam', '20'],
    [TODAY, 'Codeine', '1'],
  ])
  expect(register.items[1]).toMatchObject({
    patientName: 'Asha Patel',
    patientAge: 61,
    patientAddress: '4 Station Road',
    doctorName: 'Dr. Rao',
    doctorRegNo: 'G-7',
    buyerLicenceNo: null,
    manufacturer: 'Govt. Works',
    batchNo: 'M1',
    unit: 'TAB',
  })
  // A buyer with a drug licence is recorded by its number, and the doctor stays empty; the
  // morphine row above has it the other way round.
  expect(register.items[2]).toMatchObject({ buyerLicenceNo: 'DL-77', doctorName: null })
  // The lines here add up to three while the register has four rows, so this tally is not a plain
  // count of the rows above.
  expect(register.byPharmacist).toEqual([
    { pharmacist: 'Not recorded', bills: 2, lines: 2 },
    { pharmacist: 'Meena Shah', bills: 1, lines: 1 },
  ])
  expect((await get<Sales>('/schedule-register?schedule=H1')).items).toHaveLength(1)
  // A schedule outside the known list is refused and does not quietly give an empty register.
  expect((await send('GET /pharmacy/schedule-register?schedule=Z')).status).toBe(400)

  const stock = await get<{ items: ControlledItem[] }>('/controlled-register')
  // Morphine: 30 paid and 10 free tablets make 40, less 10 sold is 30, plus 4 returned is 34.
  // Codeine was sold without any purchase, and its balance goes to -1 and is not held at zero. The
  // bill for 999 was not received and adds nothing.
  expect(stock.items).toMatchObject([
    { drug: 'Codeine', opening: '0', sold: '1', closing: '-1' },
    {
      drug: 'Morphine',
      opening: '0',
      received: '40',
      sold: '10',
      other: '4',
      closing: '34',
      entries: [
        { kind: 'RECEIVED', reference: 'P-1', party: 'Medico', qtyIn: '40', balance: '40' },
        { kind: 'SOLD', party: 'Asha Patel', batchNo: 'M1', qtyOut: '10', balance: '30' },
        { kind: 'RETURNED_IN', party: 'Asha Patel', qtyIn: '4', balance: '34' },
      ],
    },
  ])
  const past = await get<{ items: ControlledItem[] }>(
    '/controlled-register?from=2027-01-01&to=2027-01-31&schedule=NDPS',
  )
  // A later period opens with what the earlier one closed on, and a medicine without movements
  // keeps its row.
  expect(past.items).toMatchObject([{ opening: '34', closing: '34', entries: [] }])

  const purchases = await get<{ items: PurchaseRow[] }>('/purchase-register')
  // Paid and free goods stand apart here, both turned into tablets: 3 strips become 30 and the
  // free strip 10. The unreceived bill is missing from this register too.
  expect(purchases.items).toMatchObject([
    { drug: 'Morphine', quantity: '30', freeQuantity: '10', expiry: '2028-01-31' },
    { drug: 'Alprazolam', quantity: '50', freeQuantity: '5', supplierLicenceNo: 'DL-77' },
  ])
  const free = await get<{ items: FreeGoodsRow[] }>('/free-goods')
  // The scheme text is copied from the purchase line. Morphine came with free goods but no text,
  // so its list is empty and its row remains.
  expect(free.items).toMatchObject([
    { drug: 'Alprazolam', paidQuantity: '50', freeQuantity: '5', schemeTexts: ['10+1'] },
    { drug: 'Morphine', paidQuantity: '30', freeQuantity: '10', schemeTexts: [] },
  ])
  const h1 = await get<{ sales: SaleRow[]; totals: H1Total[] }>(
    '/schedule-register/h1-return?month=2026-12',
  )
  expect(h1.sales).toHaveLength(1)
  // Free tablets count as purchased in this return: 50 and 5 make 55.
  expect(h1.totals).toEqual([{ drug: 'Alprazolam', sold: '20', bills: 1, purchased: '55' }])
  // The summary counts today alone, so the amoxicillin of 1 December drops out and three of the
  // four register rows are left.
  expect((await get<PharmacySummary>('/summary')).schedule).toEqual({ bills: 3, lines: 3 })

  // It was another distributor's all along, whose licence nobody has typed.
  await make('/contacts', { displayName: 'Sun Agency', type: 'VENDOR' })
  // The vendor is changed on a bill that was already received. The register has to follow to the
  // new supplier, and must not keep the licence number of the old one.
  await send(`PATCH /purchases/bills/${came.id}`, { vendorName: 'Sun Agency' })
  const corrected = await get<{ items: PurchaseRow[] }>('/purchase-register')
  const { supplier, supplierLicenceNo } = corrected.items[1]!
  expect([supplier, supplierLicenceNo]).toEqual(['Sun Agency', null])
})

test('no medicine that needs a doctor slips onto a bill that has none', async () => {
  const { make, send, medicine, sell } = await pharmacy()
  const [cotton, tramadol] = [await medicine('Cotton', null), await medicine('Tramadol', 'NDPS')]
  const licence = { drugLicenceNo: 'DL-77', dlValidTill: '2027-03-31' }
  const clinic = await make('/contacts', { displayName: 'Clinic', tradeFields: licence })
  const kiran = await make('/contacts', { displayName: 'Kiran Patel' })
  const doctor = { patientName: 'Kiran', doctorName: 'Dr. Rao', doctorRegNo: 'G-7' }
  // Issues a harmless bill first and then tries to add the scheduled medicine by changing it. The
  // first line is sent back with its id because the change carries the full list of lines. What
  // comes back is the refusal code, or undefined when the change went through.
  const added = async (contactId: string, header: object) => {
    const { id, lines } = await sell(contactId, [{ productId: cotton, quantity: '1' }], header)
    const both = [
      { id: lines[0]?.id, productId: cotton, quantity: '1' },
      { productId: tramadol, quantity: '1' },
    ]
    return (await send(`PATCH /invoices/${id}`, { lines: both })).details?.['code']
  }
  expect(await added(kiran.id, {})).toBe('NO_PRESCRIPTION')
  // Either a doctor on the bill or a drug licence of the buyer is enough; the first case has
  // neither.
  expect(await added(kiran.id, doctor)).toBeUndefined()
  expect(await added(clinic.id, {})).toBeUndefined()

  // Takes the other road to a bill: goods leave on a challan, which is then turned into an
  // invoice. The code is read from the answer to the issue step, so that is where the sale has to
  // be stopped.
  const billed = async (contactId: string) => {
    const lines = [{ productId: tramadol, quantity: '1' }]
    const { id } = await make('/delivery-challans', { contactId, reason: 'LINE_SALE', lines })
    await send(`POST /delivery-challans/${id}/dispatch`, {})
    const { data } = await send<{ invoiceId: string }>(
      `POST /delivery-challans/${id}/convert-to-invoice`,
      {},
    )
    return (await send(`POST /invoices/${data.invoiceId}/issue`, {})).details?.['code']
  }
  expect(await billed(kiran.id)).toBe('NO_PRESCRIPTION')
  expect(await billed(clinic.id)).toBeUndefined()
})

test.each(['bill', 'challan'])(
  'strips of two packs stand in the register with both batches, sold on a %s',
  async (paper) => {
    const { shop, make, send, medicine, get, sell, buy } = await pharmacy()
    const productId = await medicine('Alprazolam', 'H1', { tracksBatches: true })
    const medico = (await make('/contacts', { displayName: 'Medico', type: 'VENDOR' })).id
    // The pack that expires first holds a single tablet, so a sale of 3 has to take 1 from A1 and
    // 2 from A2, leaving 0 and 7.
    const packs = [
      { productId, quantity: '1', batchNo: 'A1', batchExpDate: '2027-05-31' },
      { productId, quantity: '9', batchNo: 'A2', batchExpDate: '2028-05-31' },
    ]
    await (await buy(medico, 'Medico', packs)).receive()
    const tradeFields = { drugLicenceNo: 'DL-77' }
    const contactId = (await make('/contacts', { displayName: 'City Clinic', tradeFields })).id
    const lines = [{ productId, quantity: '3' }]
    // Both ways of selling must end in the same row. The challan takes the goods out at dispatch,
    // before there is an invoice, so the batches have to find their way from there to the bill.
    if (paper === 'bill') await sell(contactId, lines)
    else {
      const { id } = await make('/delivery-challans', { contactId, reason: 'LINE_SALE', lines })
      await send(`POST /delivery-challans/${id}/dispatch`, {})
      const bill = await send<{ invoiceId: string }>(
        `POST /delivery-challans/${id}/convert-to-invoice`,
        {},
      )
      await send(`POST /invoices/${bill.data.invoiceId}/issue`, {})
    }
    const register = await get<{ items: SaleRow[] }>('/schedule-register')
    // One line sold stays one row with both batch numbers in it, and its quantity is the whole 3.
    expect(register.items).toMatchObject([{ batchNo: 'A1, A2', quantity: '3' }])
    expect(bills(shop).list()[0]?.lines).toMatchObject([{ batchNo: 'A1, A2' }])
    expect(await get(`/inspector/${productId}`)).toMatchObject({
      batches: [{ quantityInStock: '0' }, { quantityInStock: '7' }],
      sales: [{ batchNo: 'A1, A2', quantity: '3' }],
    })
  },
)

test('whoever sees only their own bills is shown no half of a register', async () => {
  const { shop, join, medicine, sell, make } = await pharmacy()
  const kiran = await make('/contacts', { displayName: 'Kiran Patel' })
  const productId = await medicine('Tramadol', 'NDPS')
  await sell(kiran.id, [{ productId, quantity: '1' }])
  const meena = join(shop, 'staff')
  // Gathers the codes of three answers in a set. A set with one member shows that the three agree,
  // whether that is no code at all or the same refusal.
  const codes = async () => {
    const paths = ['schedule-register', 'controlled-register', `inspector/${productId}`]
    const answers = await Promise.all(paths.map((path) => meena.send(`GET /pharmacy/${path}`)))
    return new Set(answers.map(({ details }) => details?.['code']))
  }
  expect(await codes()).toEqual(new Set([undefined]))
  // The same person asks again after the change of access. The answer is a refusal and not a
  // shorter list, since a register with some bills left out would look complete.
  chooseAccess(shop, meena.id, { recordScope: 'OWN' })
  expect(await codes()).toEqual(new Set(['OWN_BILLS_ONLY']))
})

test('a register is shared with the rows of the screen, and says whose it is', async () => {
  const { app, owner, make, medicine, sell } = await pharmacy()
  // The name begins with an equals sign, which a spreadsheet could take for a formula. The row
  // below expects it back as plain text.
  const kiran = (await make('/contacts', { displayName: '=Kiran' })).id
  await sell(kiran, [{ productId: await medicine('Alprazolam', 'H1'), quantity: '2' }])
  // Asks the app directly because the answer is a workbook and not JSON. `&format=xlsx` is
  // appended, so the path passed in must already contain a question mark.
  const rowsOf = async (path: string) => {
    const answer = await app.request(`/api/v1/pharmacy/${path}&format=xlsx`, {
      headers: { Authorization: `Bearer ${owner.token}` },
    })
    expect(answer.status).toBe(200)
    const sheet = read(new Uint8Array(await answer.arrayBuffer())).Sheets['Sheet1']!
    return utils.sheet_to_json<string[]>(sheet, { header: 1 })
  }
  const sales = await rowsOf('schedule-register/export?schedule=H1')
  expect(sales[0]?.slice(0, 3)).toEqual(['Date', 'Bill no.', 'Patient'])
  // The date and bill number are cut off. A dash fills each cell for which the bill or the product
  // has nothing to show.
  expect(sales[1]?.slice(2)).toEqual([
    '=Kiran',
    '—',
    '—',
    '—',
    'Alprazolam',
    '—',
    'H1',
    '—',
    '2',
    'TAB',
  ])
  expect(sales.flat()).toContainEqual(
    expect.stringMatching(
      /^Mehta Medical Store · GSTIN \w{15} · Drug licence GJ-AND-104233 · 1 Dec/,
    ),
  )
  for (const path of [
    'controlled-register/export?schedule=X',
    'purchase-register/export?from=2026-12-01&to=2026-12-31',
    'schedule-register/h1-return/export?month=2026-12',
    'free-goods/export?from=2026-12-01',
  ]) {
    // Nothing was bought here and no medicine has schedule X, yet these files must still hold more
    // than a single row.
    expect((await rowsOf(path)).length).toBeGreaterThan(1)
  }
  // Looks for the column titles among the first 80 cells, so the test does not depend on how many
  // lines stand above them.
  const headOf = async (lang: string) =>
    (await rowsOf(`controlled-register/export?lang=${lang}`)).flat().slice(0, 80)
  expect(await headOf('en')).toEqual(expect.arrayContaining(['Medicine', 'Received', 'Closing']))
  expect(await headOf('gu')).toEqual(expect.arrayContaining(['દવા']))
})

test('what expires goes back to its distributor, and a marked batch is sold first', async () => {
  const { make, send, medicine, get, buy } = await pharmacy()
  const productId = await medicine('Insulin', 'H', { tracksBatches: true })
  const medico = (await make('/contacts', { displayName: 'Medico', type: 'VENDOR' })).id
  // Seen from 22 December, the first batch expires in 40 days and the second in 160. Both fall
  // within the 180 days asked for below, but the second lies outside the 90 of the summary.
  for (const [batchNo, batchExpDate] of [
    ['SOON', '2027-01-31'],
    ['LATER', '2027-05-31'],
  ]) {
    const line = { productId, quantity: '6', batchNo, batchExpDate }
    await (await buy(medico, 'Medico', [line])).receive()
  }
  // This batch enters as opening stock without a purchase bill and has already expired, so there
  // is no supplier to return it to.
  const opening = { productId, type: 'OPENING', quantityDelta: '2', batchNo: 'OWN' }
  await send('POST /stock-movements', { ...opening, expDate: '2026-12-01' })

  const batches = async () =>
    (await get<{ items: ExpiringFromSupplier[] }>('/near-expiry?days=180')).items.flatMap(
      (supplier) => supplier.batches,
    )
  const found = await batches()
  // The first batch counts as short by its date alone. The second does not yet, and the expired
  // one is not marked as short either.
  expect(found.map(({ batchNo, ...one }) => [batchNo, one.returnable, one.shortExpiry])).toEqual([
    ['SOON', true, true],
    ['LATER', true, false],
    ['OWN', false, false],
  ])
  // The two batches are the one expiring in January and the one already expired; the expired one
  // is counted in both figures.
  expect((await get<PharmacySummary>('/summary')).nearExpiry).toEqual({
    batches: 2,
    expired: 1,
    days: 90,
  })

  const [soon, later] = found
  const mark = (on: boolean) => send(`PUT /pharmacy/batches/${later?.batchId}/short-expiry`, { on })
  await mark(true)
  // `shortExpiryTicked` tells a mark set by hand from one that follows from the date. The billing
  // screen's batch list, read next, has to show the mark as well.
  expect((await batches())[1]).toMatchObject({ shortExpiry: true, shortExpiryTicked: true })
  const onBill = await send<{ items: object[] }>(`GET /inventory/batches?productId=${productId}`)
  expect(onBill.data.items).toContainEqual(
    expect.objectContaining({ batchNo: 'LATER', shortExpiry: true }),
  )
  await mark(false)
  expect((await batches())[1]).toMatchObject({ shortExpiryTicked: false })
  expect((await send('PUT /pharmacy/batches/none/short-expiry', { on: true })).status).toBe(404)

  const { data } = await send<{ items: object[] }>('POST /pharmacy/near-expiry/return-drafts', {
    items: [{ batchId: soon?.batchId, quantity: '4' }, { batchId: found[2]?.batchId }],
  })
  // Items succeed or fail one by one: the batch without a purchase bill gets an error in its own
  // place, and the draft for the other one is still made.
  expect(data.items).toEqual([
    { debitNoteId: expect.any(String) },
    { error: 'No purchase bill is left on which Insulin can go back.' },
  ])
})

test('of two packs with one number, the one that expires goes back on its own bill', async () => {
  const { make, send, medicine, get, buy } = await pharmacy()
  const productId = await medicine('Insulin', 'H', { tracksBatches: true })
  const medico = (await make('/contacts', { displayName: 'Medico', type: 'VENDOR' })).id
  // The batch number is the same on both bills, so only the expiry tells the packs apart. The
  // first has 6 paid and 1 free, 7 in stock.
  for (const [quantity, freeQuantity, batchExpDate] of [
    ['6', '1', '2026-12-31'],
    ['9', null, '2028-12-31'],
  ]) {
    const line = { productId, quantity, freeQuantity, batchNo: 'B1', batchExpDate }
    await (await buy(medico, 'Medico', [line])).receive()
  }
  const near = async () =>
    (await get<{ items: ExpiringFromSupplier[] }>('/near-expiry?days=90')).items[0]?.batches ?? []
  // The second pack expires in 2028, far beyond the 90 days, so a single batch is listed.
  const [soon] = await near()
  expect(soon).toMatchObject({ quantityInStock: '7', billNumber: 'P-1', drafted: false })
  // No quantity is given, which stands for all that is left of the batch, here 7.
  const { data } = await send<{ items: { debitNoteId: string }[] }>(
    'POST /pharmacy/near-expiry/return-drafts',
    { items: [{ batchId: soon?.batchId }] },
  )
  // Until the draft is issued the goods lie here, and are worth as much.
  const drafted = { returnable: false, drafted: true, valuePaise: soon?.valuePaise }
  expect(await near()).toMatchObject([drafted])
  const { data: note } = await send(`POST /debit-notes/${data.items[0]?.debitNoteId}/issue`, {})
  // The free pack goes too, and is worth nothing.
  const { data: bills } = await send<{ items: object[] }>('GET /purchases/bills')
  expect(note).toMatchObject({ quantity: '7' })
  // Six paid tablets at 5 rupees make a bill of 30 rupees, and the return takes off just that. Had
  // the free one been valued too, the return would have come to 35.
  expect(bills.items).toContainEqual(
    expect.objectContaining({ billNumber: 'P-1', payablePaise: 0 }),
  )
  // With the goods gone no supplier is left in the answer, which is why `near` falls back to an
  // empty list.
  expect(await near()).toEqual([])
  const left = await send<{ items: object[] }>(`GET /inventory/batches?productId=${productId}`)
  expect(left.data.items).toMatchObject([{ quantityInStock: '0' }, { quantityInStock: '9' }])
})

test('a fridge reading counts on the day and in the state that it was read in', async () => {
  const { send, get, join, shop } = await pharmacy()
  // Temperatures are whole tenths of a degree, so 80 is 8.0. Readings are sent by a staff member
  // and not by the owner.
  const add = (tempTenths: number, readAt: string) =>
    join(shop, 'staff').send('POST /pharmacy/fridge-log', { tempTenths, readAt })
  // Exactly 8.0 is still in order and 8.1 is too warm. In India this reading falls on 1 December,
  // so it belongs to the month although its UTC date is in November.
  await add(80, '2026-11-30T19:00:00.000Z')
  await add(81, '2026-12-02T06:00:00.000Z')
  // A phone whose clock runs a day ahead.
  await add(19, '2026-12-23T06:00:00.000Z')
  expect((await add(601, '2026-12-02T06:00:00.000Z')).status).toBe(400)
  const log = await get<{ items: FridgeReading[]; out: number }>('/fridge-log?')
  // The reading from the fast phone is expected under today's date and not tomorrow's.
  expect(log.items.map(({ readAt, state }) => [readAt.slice(0, 10), state])).toEqual([
    [TODAY, 'TOO_COLD'],
    ['2026-12-02', 'TOO_WARM'],
    ['2026-11-30', 'OK'],
  ])
  expect(log.out).toBe(2)
  // From 3 December on, the reading of 1.9 is the one left that counts as out of range.
  expect((await send('GET /pharmacy/fridge-log?from=2026-12-03')).data).toMatchObject({ out: 1 })
})

test('an agreed part off the MRP leaves no price of the customer’s own behind', async () => {
  const { make, medicine, sell, send } = await pharmacy()
  const tradeFields = { mrpDiscountPct: 10 }
  const { id } = await make('/contacts', { displayName: 'Asha', tradeFields })
  // A tablet out of this strip costs 145 rupees divided by 15, which is 9.66 with the rest of a
  // paisa dropped.
  const strip = { unit: 'STRIP', factor: '15', ratePaise: 145_00 }
  const productId = await medicine('Dolo', null, {
    mrpPaise: 12_00,
    sellingPricePaise: 12_00,
    unitRates: [strip],
  })
  const priced = (unitPricePaise: number) => ({
    productId,
    quantity: '1',
    unitPricePaise,
    priceIncludesTax: true,
  })
  // Three prices for one tablet: 10.80 is the printed 12.00 less the agreed tenth, 9.66 is the
  // strip's share, and 10.00 follows from neither. For that one `ownPricePaise` gives the usual
  // 12.00, so it differs from the price charged.
  const bill = await sell(id, [priced(10_80), priced(10_00), priced(9_66)])
  const { data } = await send(`GET /invoices/${bill.id}`)
  // By this a phone knows which of them somebody gave her. The last one is a tablet of a whole strip.
  expect(data).toMatchObject({
    lines: [{ ownPricePaise: 10_80 }, { ownPricePaise: 12_00 }, { ownPricePaise: 9_66 }],
  })
})
