/*
 * Asks the API for the papers of several trades and checks the words on them: that labels come in
 * Gujarati, and that challans, vouchers and lab reports carry what they must. The browser's
 * drawing step is replaced, so that a response holds the HTML itself and can be searched as text.
 * Each test makes its records through the same API in a shop of its own, with the clock set to a
 * fixed time.
 */
import { expect, test, vi } from 'vitest'
import { testShop } from '../../demo/testShop'
import { savePrintSettings } from '../settings/printSettings'

// What the browser would draw.
vi.mock('./browserPaper', async (original) => ({
  ...(await original<object>()),
  // Hands the HTML back as bytes in place of a PDF; the rest of the module stays real.
  browserPdf: async (html: string) => new TextEncoder().encode(html),
}))

const ramesh = { customerName: 'Ramesh', customerPhone: '9825010011' }
const car = { make: 'Maruti', model: 'Swift', bookedOn: '2026-12-01', onRoadRs: '8,40,000' }
const device = { itemName: 'Phone', problem: 'Screen' }
const wedding = { itemName: 'Wedding', problem: 'Hall', kind: 'EVENT' }
const event = { ...wedding, dueDate: '2026-12-24', eventDays: 2, guests: 90 }
/**
 * Amounts are in paise, with the underscore before the last two digits: 349_00 is 349 rupees.
 */
const recharge = { kind: 'DTH', provider: 'Tarang', facePaise: 349_00, feePaise: 11_00 }
const ticket = { kind: 'BUS', description: 'Surat', passengers: 2, farePaise: 700_00 }
const lorry = { direction: 'IN', vehicleNo: 'GJ05AB1234', material: 'Bajra' }
const weighed = { ...lorry, tareKg: '6180', weighedOn: '2026-12-01' }

/** What stands on a paper beside what was typed. */
async function labelsOf({ app, owner }: ReturnType<typeof testShop>, paper: string) {
  const drawn = await app.request(`/api/v1${paper}?lang=gu`, {
    headers: { Authorization: `Bearer ${owner.token}` },
  })
  const html = await drawn.text()
  // Takes the text of headings, of spans and of the first cell in each row. From a row with the
  // cells "નામ" and "Ramesh" only "નામ" is taken, since typed values may be in any language. Empty
  // elements do not match.
  return [...html.matchAll(/<(?:h1|tr[^>]*><td|span)>([^<]+)/g)].map(([, words]) => words ?? '')
}

/**
 * One Gujarati letter is enough to pass, so a label may hold digits or a Latin abbreviation beside
 * it.
 */
const isForeign = (words: string): boolean => !/\p{Script=Gujarati}/u.test(words)

test.each([
  ['/job-orders', 'pdf', 'retail', device],
  ['/job-orders', 'challan', 'retail', device],
  ['/job-orders', 'pdf', 'services', event],
  ['/vehicle-deals', 'paper/booking-slip', 'automobile', { ...ramesh, ...car }],
  ['/vehicle-deals', 'paper/delivery-note', 'automobile', { ...ramesh, ...car }],
  [
    '/recharge/jobs',
    'slip',
    'services',
    { ...recharge, commissionPaise: 0, useWallet: false, payMode: 'CASH' },
  ],
  [
    '/travel/bookings',
    'slip',
    'services',
    { ...ramesh, ...ticket, serviceFeePaise: 50_00, commissionPaise: 0, passThrough: false },
  ],
  ['/manufacturing/mill/slips', 'pdf', 'manufacturing', weighed],
] as const)(
  'the paper of %s (%s, %s) says its words in Gujarati',
  async (path, paper, trade, sent) => {
    const server = testShop(trade, '2026-12-01T06:00:00Z')
    const { id: contactId } = await server.make('/contacts', { displayName: 'Ramesh' })
    const { id } = await server.make(path, { ...sent, contactId })
    const labels = await labelsOf(server, `${path}/${id}/${paper}`)
    // Without a least number of labels, a page where the pattern finds nothing would pass the next
    // check.
    expect(labels.length).toBeGreaterThan(3)
    expect(labels.filter(isForeign)).toEqual([])
  },
)

test('so do the papers that go with hired goods', async () => {
  const server = testShop('services', '2026-12-01T06:00:00Z')
  const { make, send } = server
  const { id: contactId } = await make('/contacts', { displayName: 'Ramesh' })
  // The name is typed in Gujarati, because an English one would count as foreign wherever it stood
  // in a first cell.
  const { id: serviceItemId } = await make('/service-items', { name: 'ખુરશી', sacCode: '997319' })
  const { id } = await make('/rentals', {
    contactId,
    rateBasis: 'DAY',
    graceHours: 0,
    outAt: '2026-12-01T10:00:00+05:30',
    dueBackAt: '2026-12-02T10:00:00+05:30',
    lines: [{ serviceItemId, quantity: '40' }],
    siteAddress: 'Town hall',
    vehicleNo: 'GJ05AB1234',
    driverName: 'Vinod',
    notes: 'Red ones',
  })
  // Deposit, handing out and return are all entered before any slip is read, so the three slips
  // are drawn from one finished rental.
  await send(`POST /rentals/${id}/deposit`, { amountPaise: 500_00, source: 'CASH' })
  await send(`POST /rentals/${id}/status`, { status: 'OUT' })
  await send(`POST /rentals/${id}/return`, {
    lines: [{ back: '40', damaged: '0', missing: '0' }],
    note: 'All clean',
  })
  for (const [kind, rows] of [
    ['tag', 2],
    ['dispatch', 8],
    ['return', 6],
  ] as const) {
    const labels = await labelsOf(server, `/rentals/${id}/${kind}-slip`)
    // The kind is compared along with the rest so that a failure names the slip it came from.
    expect([kind, labels.length >= rows, labels.filter(isForeign)]).toEqual([kind, true, []])
  }
})

test('challans, vouchers and lab reports say what the law wants of them', async () => {
  const { app, owner, make, send, shop } = testShop('clinic', '2026-12-22T06:00:00Z')
  // The name is looked for on the voucher below, and the name with the designation on the lab
  // report.
  savePrintSettings(shop, { signatoryName: 'Dr Mehta', signatoryDesignation: 'Pathologist' })
  const read = async (path: string) => {
    const headers = { Authorization: `Bearer ${owner.token}` }
    return (await app.request(`/api/v1${path}`, { headers })).text()
  }
  const { id: contactId } = await make('/contacts', {
    displayName: 'Kiran',
    stateCode: '27',
    billingAddress: { line1: '4 Hill Road', city: 'Mumbai' },
  })
  // 500 rupees, at a tax rate in hundredths of a percent: 500 is 5%.
  const cake = { name: 'Cake', hsnCode: '1905', sellingPricePaise: 500_00, defaultGstRateBps: 500 }
  const lines = [{ productId: (await make('/products', cake)).id, quantity: '1' }]

  const challan = await make('/delivery-challans', { contactId, reason: 'LINE_SALE', lines })
  const copies = 'copies=ORIGINAL,DUPLICATE,TRIPLICATE'
  const paper = `/billing-deliveries/documents/DELIVERY_CHALLAN/${challan.id}/pdf?${copies}`
  // The lookbehind leaves the tag out of the match, so the list holds just the captions, in the
  // order of the pages.
  expect((await read(paper)).match(/(?<=class="copy">)[^<]+/g)).toEqual([
    'ORIGINAL FOR CONSIGNEE',
    'DUPLICATE FOR TRANSPORTER',
    'TRIPLICATE FOR CONSIGNOR',
  ])

  const order = await make('/sales-orders', { contactId, lines })
  const money = { amountPaise: 100_00, source: 'CASH' }
  // The answer lists the order's advances, and the voucher is asked for by the id of the advance,
  // not of the order.
  const { data } = await send<{ advances: { id: string }[] }>(
    `POST /sales-orders/${order.id}/advance`,
    money,
  )
  const voucher = await read(`/advance-vouchers/${data.advances[0]?.id}/pdf`)
  // The contact has only the state code 27; the voucher must add the state's name to it.
  for (const part of ['4 Hill Road, Mumbai', 'Place of supply 27 · Maharashtra', 'Dr Mehta']) {
    expect(voucher).toContain(part)
  }

  const tests = [{ name: 'ECG', ratePaise: 300_00 }]
  const sample = await make('/lab/orders', { patientName: 'Imran', tests })
  const results = [{ name: 'ECG', result: 'normal', flag: '' }]
  await send(`POST /lab/orders/${sample.id}/results`, { results })
  // Results are entered first and the report is released after them; the correction further down
  // comes after the release.
  await send(`POST /lab/orders/${sample.id}/status`, { status: 'REPORTED' })
  const report = await read(`/lab/orders/${sample.id}/slip?kind=report`)
  // The clock stands at 06:00 UTC, which is 11:30 in India, so the date is the 22nd in both.
  expect(report).toMatch(/Released on<\/td><td class="n">22-12-2026/)
  expect(report).toContain('Dr Mehta, Pathologist')
  const corrected = [{ name: 'ECG', result: 'odd', flag: '' }]
  // The same route as for the first results, now marked as a correction because the report is
  // already out.
  await send(`POST /lab/orders/${sample.id}/results`, { results: corrected, isCorrection: true })
  const anew = await read(`/lab/orders/${sample.id}/slip?kind=report`)
  // A dot does not match a line break, so the release, the correction with its date and the new
  // result must follow each other in this order on one line of the HTML.
  expect(anew).toMatch(/Released on.*Corrected<\/td><td class="n">22-12-2026.*odd/)
})

test('a lab report has every line of a blood count', async () => {
  const { app, owner, make, send } = testShop('clinic', '2026-12-22T06:00:00Z')
  const tests = [{ name: 'Blood count', ratePaise: 250_00 }]
  const { id } = await make('/lab/orders', { patientName: 'Imran', tests })
  // Forty lines in a single result, from "Value 1" to "Value 40".
  const values = Array.from({ length: 40 }, (_, at) => `Value ${at + 1}: 13.2 g/dL`)
  const results = [{ name: 'Blood count', result: values.join('\n'), flag: '' }]
  await send(`POST /lab/orders/${id}/results`, { results })
  await send(`POST /lab/orders/${id}/status`, { status: 'REPORTED' })
  const headers = { Authorization: `Bearer ${owner.token}` }
  const paper = await app.request(`/api/v1/lab/orders/${id}/slip?kind=report`, { headers })
  // Compares the whole text with its line breaks, so a line that is cut off, joined to the next or
  // out of order fails.
  expect(await paper.text()).toContain(values.join('\n'))
})

// Both are job orders on the same path and differ in their kind, which decides the title. The %#
// in the name prints the number of the case.
test.each([
  [event, 'પ્રસંગનું બુકિંગ'],
  [{ ...device, kind: 'TAILOR' }, 'જોબ કાર્ડ'],
])('what a customer signs is named after what was agreed: %#', async (sent, title) => {
  const server = testShop('services', '2026-12-01T06:00:00Z')
  const { id: contactId } = await server.make('/contacts', { displayName: 'Ramesh' })
  const { id } = await server.make('/job-orders', { ...sent, contactId })
  // The labels are a list, so one of them must equal the title in full; a longer heading that
  // contains it would not do.
  expect(await labelsOf(server, `/job-orders/${id}/pdf`)).toContain(title)
})
