import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import type { DocScan } from '../../../src/documents/scan/client'
import { columnsIn, lineReader } from '../../core/scan/tableRow'
import { testShop } from '../../demo/testShop'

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

const pageOf = (text: string) => ({
  rows: text.split('\n').map((row) => ({
    cells: row.split(' | ').map((words, at) => ({ x: at * 10, text: words })),
  })),
})

async function openShop() {
  const server = testShop()
  const { send } = server
  await send('PUT /consent', { purposeCode: 'AI_PROCESSING', granted: true })
  const read = async (...papers: string[]) =>
    (await send<DocScan>('POST /doc-scan/extract-text', { pages: papers.map(pageOf) })).data
  return { ...server, read }
}

test.each([
  ['1 Neem Soap 100 g 3401 3 BOX 450.00 18% 1,350.00', 3401, '3', 450_00, 0, true],
  // No HSN code, no unit, five rupees off; five per cent off; a misread figure.
  ['2 Neem Soap 10 20.00 5 195.00', null, '10', 20_00, 5_00, true],
  ['3 Neem Soap 10 20.00 5 190.00', null, '10', 20_00, 10_00, true],
  ['4 Neem Soap 10 20.00 795.00', null, '10', 20_00, 0, false],
])('a row of goods: %s', (row, hsn, quantity, unitCostPaise, discountPaise, addsUp) => {
  const columns = columnsIn('Sr Description  HSN/SAC  Qty  Unit  Rate  Disc  GST%  Amount')!
  expect(lineReader(columns)(row)).toMatchObject({
    ...{ hsnCode: hsn && String(hsn), quantity, unitCostPaise, discountPaise, addsUp },
    description: expect.stringMatching(/^Neem Soap/),
  })
})

test('a heading of dozens of columns keeps nobody waiting', () => {
  const columns = columnsIn(`Description Qty Rate Amount ${'Disc GST% '.repeat(10)}`)!
  const begun = performance.now()
  lineReader(columns)('1 Neem Soap 3 450.00 1,350.00')
  expect(performance.now() - begun).toBeLessThan(1000)
  expect(columnsIn(`Description Qty Rate Amount ${'Disc GST% '.repeat(50)}`)).toBeNull()
})

test('a paper becomes a draft with its items, and asks what it does not say', async () => {
  const { read, make, send } = await openShop()
  const soap = await make('/products', { name: 'Neem soap 100 g', hsnCode: '3401' })
  const { draftV2, id, failureReason } = await read(PAPER)
  expect(failureReason).toBeNull()
  expect(draftV2).toMatchObject({
    ...{ documentKind: 'PURCHASE_BILL', invoiceNumber: 'SSA/2041', invoiceDate: '2026-12-18' },
    supplier: { name: 'Shakti Soap Agency', gstin: '24AAQFS1190M1ZQ' },
    totals: { taxablePaise: 2_175_00, totalPaise: 2_566_50 },
    questions: [{ code: 'PACK_SIZE', lineIndex: 0 }],
    checks: [],
    lines: [
      { quantity: '3', unit: 'BOX', unitCostPaise: 450_00, matchedProductId: soap.id },
      { description: 'Washing Powder 1 kg', quantity: '10', gstRateBps: 1800 },
    ],
  })
  const short = await read(PAPER.replace(/^2 .*\n/m, ''))
  expect(short.draftV2?.checks).toMatchObject([{ code: 'ROWS_DONT_ADD_UP' }])

  const recent = async () => (await send<{ data: DocScan[] }>('GET /doc-scan/recent')).data.data
  expect(await recent()).toHaveLength(2)
  await send(`POST /doc-scan/${id}/discard`, {})
  expect(await recent()).toHaveLength(1)
})

test('a receipt asks what it is for, and what says nothing gives no draft', async () => {
  const { read, send } = await openShop()
  const receipt = await read('City Petrol\nReceipt no: 88123\n18/12/2026\nDiesel\nTotal 500.00')
  expect(receipt.draftV2).toMatchObject({
    ...{ documentKind: 'EXPENSE_RECEIPT', relevance: 'UNCLEAR', lines: [] },
    ...{ supplier: { name: 'City Petrol' }, totals: { totalPaise: 500_00 } },
  })
  const nothing = await read('Happy Diwali\nto all our customers')
  expect(nothing).toMatchObject({ draftV2: null, failureReason: expect.any(String) })
  await send('PUT /consent', { purposeCode: 'AI_PROCESSING', granted: false })
  const refused = await send('POST /doc-scan/extract-text', { pages: [pageOf(PAPER)] })
  expect(refused.details?.['code']).toBe('AI_CONSENT')
})

async function upload({ app, owner }: Awaited<ReturnType<typeof openShop>>, file: BlobPart) {
  const form = new FormData()
  form.append('file', new Blob([file]), 'scan')
  const answer = await app.request('/api/v1/doc-scan/extract', {
    ...{ method: 'POST', body: form, headers: { Authorization: `Bearer ${owner.token}` } },
  })
  return (await answer.json()) as { data: DocScan }
}

test('a file that is broken says so, and the server goes on', async () => {
  const shop = await openShop()
  const cut = readFileSync(join(import.meta.dirname, 'scan.test.jpg')).subarray(0, 400)
  expect((await upload(shop, cut)).data).toMatchObject({
    ...{ draftV2: null, failureReason: expect.stringMatching(/^No text could be read/) },
  })
  expect((await upload(shop, '%PDF-1.7 cut off')).data).toMatchObject({
    ...{ draftV2: null, failureReason: expect.stringMatching(/^This PDF is only a picture/) },
  })
}, 60_000)

test('a tilted photo is read for real', async () => {
  const photo = readFileSync(join(import.meta.dirname, 'scan.test.jpg'))
  const { data } = await upload(await openShop(), photo)
  expect(data.draftV2).toMatchObject({
    ...{ invoiceDate: '2026-12-18', totals: { totalPaise: 2_566_50 } },
    lines: [
      { description: 'Neem Soap 100 g', quantity: '3', unitCostPaise: 450_00 },
      { quantity: '10', unitCostPaise: 82_50 },
    ],
  })
}, 60_000)
