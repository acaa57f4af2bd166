/*
 * Checks the reading of bills at two levels: `columnsIn` and `lineReader` on single rows of text,
 * and the whole way through the test server, from a page of cells or an uploaded file to a kept
 * scan with its draft. Amounts are in paise, so 450_00 is ₹450.00. The server tests begin with
 * `openShop`, because both reading routes ask for consent to AI processing first. The photo beside
 * the tests serves twice, cut short as a broken file and whole as a real one.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import type { DocScan } from '#/documents/scan/client'
import { columnsIn, lineReader } from '../../core/scan/tableRow'
import { testShop } from '../../demo/testShop'

/**
 * The figures agree with each other, and the tests that expect no `checks` rest on that: 1,350.00
 * + 825.00 = 2,175.00, twice 195.75 is 391.50, and together they make 2,566.50.
 */
const PAPER = `Shakti Soap Agency
12 Station Road, Anand 388001
GSTIN: 24AAQFS1190M1ZQ
Bill to: Test Shop
Invoice No: SSA/2041 | Date: 18/12/2026
Sr Description | HSN | Qty Unit | Rate | GST% | Amount
1 | Neem Soap 100 g | 3401 | 3 BOX | 450.00 | 18% | 1,350.00
2 | Washing Powder 1 kg | 3402 | 10 PCS | 82.50 | 18% | 825.00
Taxable Value | 2,175.00
CGST 9% | 195.75
SGST 9% | 195.75
Grand Total | 2,566.50`

/**
 * Cells get x 0, 10, 20 and so on. In `PAPER` the heading has six cells and a row of goods seven,
 * so figures do not stand under their headings: HSN is at 10, but 3401 at 20.
 */
const pageOf = (text: string) => ({
  rows: text.split('\n').map((row) => ({
    cells: row.split(' | ').map((words, at) => ({ x: at * 10, text: words })),
  })),
})

async function openShop() {
  const server = testShop()
  const { send } = server
  await send('PUT /consent', { purposeCode: 'AI_PROCESSING', granted: true })
  const read = async (paper: string | ReturnType<typeof pageOf>) => {
    const page = typeof paper === 'string' ? pageOf(paper) : paper
    return (await send<DocScan>('POST /doc-scan/extract-text', { pages: [page] })).data
  }
  return { ...server, read }
}

// The amount decides what a bare 5 means. 10 × 20.00 is 200.00, so an amount of 195.00 makes it
// five rupees and 190.00 makes it five per cent, which is 10.00. With 795.00 nothing fits, and the
// row is still read but with `addsUp` false.
test.each([
  ['1 Neem Soap 100 g 3401 3 BOX 450.00 18% 1,350.00', 3401, '3', 450_00, 0, true],
  // No HSN code, no unit, five rupees off; five per cent off; a misread figure.
  ['2 Neem Soap 10 20.00 5 195.00', null, '10', 20_00, 5_00, true],
  ['3 Neem Soap 10 20.00 5 190.00', null, '10', 20_00, 10_00, true],
  ['4 Neem Soap 10 20.00 795.00', null, '10', 20_00, 0, false],
])('a row of goods: %s', (row, hsn, quantity, unitCostPaise, discountPaise, addsUp) => {
  const columns = columnsIn('Sr Description  HSN/SAC  Qty  Unit  Rate  Disc  GST%  Amount')!
  expect(lineReader(columns)(row)).toMatchObject({
    hsnCode: hsn && String(hsn),
    quantity,
    unitCostPaise,
    discountPaise,
    addsUp,
    description: expect.stringMatching(/^Neem Soap/),
  })
})

// Each row must add up in its own way. 12 × 198.00 = 2,376.00, and 9% twice gives 1800 basis
// points. 12 × 32.00 less 19.20 is 364.80, and 65.66 of tax makes 430.46. 20 × 24.00 less 5% is
// 456.00: the 2 free strips cost nothing, and the 12% of tax is not in that amount.
test.each([
  [
    'S.No.  Item  HSN  Qty  Rate  Taxable Value  CGST %  CGST Amt  SGST %  SGST Amt  Total',
    '2 Surf 1kg 3402 12 198.00 2,376.00 9 213.84 9 213.84 2,803.68',
    { unitCostPaise: 198_00, gstRateBps: 1800, discountPaise: 0 },
  ],
  [
    'Item Name  HSN/SAC  MRP  Quantity  Unit  Price/Unit  Discount  GST  Amount',
    'Lux Soap 3401 40.00 12 PCS 32.00 19.20 (5%) 65.66 (18%) 430.46',
    { unitCostPaise: 32_00, gstRateBps: 1800, discountPaise: 19_20 },
  ],
  [
    'Product  Pack  Mfg  HSN  Batch  Exp  MRP  Qty  Free  Rate  Disc%  GST%  Amount',
    'DOLO 650 15S MICR 3004 DL2291 08/28 33.60 20 2 24.00 5 12 456.00',
    { unitCostPaise: 24_00, gstRateBps: 1200, discountPaise: 24_00 },
  ],
])('rows under the heading: %s', (heading, row, figures) => {
  expect(lineReader(columnsIn(heading)!)(row)).toMatchObject({ ...figures, addsUp: true })
})

// Columns may be missing from a row, so the ways to share out its figures can grow fast with the
// columns. A heading with 22 of them must still be read within a second, and one with 104 is
// turned down with null.
test('a heading of dozens of columns keeps nobody waiting', () => {
  const columns = columnsIn(`Description Qty Rate Amount ${'Disc GST% '.repeat(9)}`)!
  const begun = performance.now()
  lineReader(columns)('1 Neem Soap 3 450.00 1,350.00')
  expect(performance.now() - begun).toBeLessThan(1000)
  expect(columnsIn(`Description Qty Rate Amount ${'Disc GST% '.repeat(50)}`)).toBeNull()
})

test('a paper becomes a draft with its items, and asks what it does not say', async () => {
  const { read, make, send } = await openShop()
  // The product has to exist before the paper is read, or the first line could not be matched to
  // it. Its name differs from the paper's in one capital letter.
  const soap = await make('/products', { name: 'Neem soap 100 g', hsnCode: '3401' })
  const { draftV2, id, failureReason } = await read(PAPER)
  expect(failureReason).toBeNull()
  expect(draftV2).toMatchObject({
    documentKind: 'PURCHASE_BILL',
    invoiceNumber: 'SSA/2041',
    invoiceDate: '2026-12-18',
    supplier: { name: 'Shakti Soap Agency', gstin: '24AAQFS1190M1ZQ' },
    totals: { taxablePaise: 2_175_00, totalPaise: 2_566_50 },
    questions: [{ code: 'PACK_SIZE', lineIndex: 0 }],
    checks: [],
    lines: [
      { quantity: '3', unit: 'BOX', unitCostPaise: 450_00, matchedProductId: soap.id },
      { description: 'Washing Powder 1 kg', quantity: '10', gstRateBps: 1800 },
    ],
  })
  // Imitates a bill of two pages: after the first row come a page total and the heading once more.
  // Neither may become a line of goods or upset the sums.
  const pages = PAPER.replace(
    /^2 /m,
    'Page total | 1,350.00\nSr Description | HSN | Qty | Rate | Amount\n2 ',
  )
  expect((await read(pages)).draftV2).toMatchObject({ checks: [], lines: [{}, {}] })
  // Without the second row the goods come to 1,350.00, against a taxable value of 2,175.00.
  const short = await read(PAPER.replace(/^2 .*\n/m, ''))
  expect(short.draftV2?.checks).toMatchObject([{ code: 'ROWS_DONT_ADD_UP' }])

  // Three papers were read above, and each was kept as a scan of its own. Discarding the first
  // leaves two in the list.
  const recent = async () => (await send<{ data: DocScan[] }>('GET /doc-scan/recent')).data.data
  expect(await recent()).toHaveLength(3)
  await send(`POST /doc-scan/${id}/discard`, {})
  expect(await recent()).toHaveLength(2)
})

test('a bill whose boxes are named above them is read, misread letters and all', async () => {
  const { read } = await openShop()
  const cells = (text: string) =>
    text.split(' | ').map((cell) => {
      // Only the first colon parts x from the words. The others are put back, so `8:GSTIN/UIN: 24`
      // gives x 8 and the text `GSTIN/UIN: 24`.
      const [x = '', ...words] = cell.split(':')
      return { x: Number(x), text: words.join(':') }
    })
  // Invoice number and date stand below their labels, at the same x. The misreadings are an A for
  // a 4 and a 2 for a Z in the supplier's GSTIN, ¥ for ₹, and a stray stroke after 38.50. The sums
  // still hold: 5 × 4,250.00 less 5% is 20,187.50, a discount of 1,062.50.
  const rows = `45:Tax Invoice
50:Invoice No. | 68:Dated
8:Krishna Cycle Agency | 50:KCA/1187 | 68:19-Dec-26
8:GSTIN/UIN: 24AAACCA175D124 | 50:Delivery Note | 68:Mode of Payment
8:Buyer (Bill to)
8:GSTIN/UIN : 24AAKFS4821M1ZW
9:o | 18:Description of Goods | 38:HSN/SAC | 48:Quantity | 59:Rate | 67:per | 73:Disc. % | 83:Amount
8:1 | 13:Ranger Bicycle 26T | 35:87120010 | 52:5PCS | 60:4,250.00 PCS | 77:5% | 86:20,187.50
8:2: | 13:Brake Shoe Set | 35:87149400 | 52:24 SET | 62:38.50| SET | 87:924.00
86:21,111.50
32:CGST | 63:2.50 % | 87:527.79
32:SGST | 63:2.50 % | 87:527.79
29:Round Off | 88:(-)0.08
32:Total | 85:¥ 22,167.00`
  const page = { rows: rows.split('\n').map((row) => ({ cells: cells(row) })) }
  const { draftV2 } = await read(page)
  expect(draftV2).toMatchObject({
    documentKind: 'PURCHASE_BILL',
    invoiceNumber: 'KCA/1187',
    invoiceDate: '2026-12-19',
    supplier: { name: 'Krishna Cycle Agency', gstin: '24AAACC4175D1Z4' },
    totals: { totalPaise: 22_167_00 },
    checks: [],
    questions: [],
    lines: [
      { description: 'Ranger Bicycle 26T', quantity: '5', unit: 'PCS', discountPaise: 1_062_50 },
      { description: 'Brake Shoe Set', quantity: '24', unit: 'SET', unitCostPaise: 38_50 },
    ],
  })
})

test('a receipt asks what it is for, and what says nothing gives no draft', async () => {
  const { read, send } = await openShop()
  const receipt = await read('City Petrol\nReceipt no: 88123\n18/12/2026\nDiesel\nTotal 500.00')
  expect(receipt.draftV2).toMatchObject({
    documentKind: 'EXPENSE_RECEIPT',
    relevance: 'UNCLEAR',
    lines: [],
    supplier: { name: 'City Petrol' },
    totals: { totalPaise: 500_00 },
  })
  // The name must be found below a line with nothing but a phone number, and without the number
  // that follows it.
  const lunch = PAPER.replace(
    'Shakti Soap Agency',
    'Mobile: 98250 12345\nHotel Annapurna Ph. 2692-255001',
  )
  expect((await read(lunch)).draftV2).toMatchObject({
    relevance: 'UNCLEAR',
    lines: [{}, {}],
    supplier: { name: 'Hotel Annapurna' },
  })
  const nothing = await read('Happy Diwali\nto all our customers')
  expect(nothing).toMatchObject({ draftV2: null, failureReason: expect.any(String) })
  // Consent is looked at on each call, so taking it back stops the very next reading.
  await send('PUT /consent', { purposeCode: 'AI_PROCESSING', granted: false })
  const refused = await send('POST /doc-scan/extract-text', { pages: [pageOf(PAPER)] })
  expect(refused.details?.['code']).toBe('AI_CONSENT')
})

/**
 * Goes to the app directly, as a file travels in a form. The content type is left unset, because
 * the form has to supply it with its own boundary. No corners are sent, so the server gets null
 * for them.
 */
async function upload({ app, owner }: Awaited<ReturnType<typeof openShop>>, file: BlobPart) {
  const form = new FormData()
  form.append('file', new Blob([file]), 'scan')
  const answer = await app.request('/api/v1/doc-scan/extract', {
    method: 'POST',
    body: form,
    headers: { Authorization: `Bearer ${owner.token}` },
  })
  return (await answer.json()) as { data: DocScan }
}

test('a file that is broken says so, and the server goes on', async () => {
  const shop = await openShop()
  // The first 400 bytes still begin like a JPEG, but the picture itself is missing. That the
  // second upload is answered too shows that the first did no harm.
  const cut = readFileSync(join(import.meta.dirname, 'scan.test.jpg')).subarray(0, 400)
  expect((await upload(shop, cut)).data).toMatchObject({
    draftV2: null,
    failureReason: expect.stringMatching(/^No text could be read/),
  })
  expect((await upload(shop, '%PDF-1.7 cut off')).data).toMatchObject({
    draftV2: null,
    failureReason: expect.stringMatching(/^This PDF is only a picture/),
  })
})

test('a tilted photo is read for real', async () => {
  const photo = readFileSync(join(import.meta.dirname, 'scan.test.jpg'))
  const { data } = await upload(await openShop(), photo)
  expect(data.draftV2).toMatchObject({
    invoiceDate: '2026-12-18',
    totals: { totalPaise: 2_566_50 },
    lines: [
      { description: 'Neem Soap 100 g', quantity: '3', unitCostPaise: 450_00 },
      { quantity: '10', unitCostPaise: 82_50 },
    ],
  })
})
