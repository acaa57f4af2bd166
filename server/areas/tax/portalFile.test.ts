/*
 * Checks the GSTR-1 file that the shop exports for the portal: its units, rows, document counts,
 * rounding and the values of notes. The tests go through the shop's own requests, as a till would,
 * then read the export for July 2026 and compare its rows with sums done by hand. The helper at
 * the end opens a shop whose clock stands on 5 July 2026 and gives it a GSTIN first. Requests take
 * paise, while the exported file holds rupees, so expected values differ by a factor of 100.
 */
import { expect, test } from 'vitest'
import { UNITS } from '#/masters/items/form/rules/units'
import type { ClosePeriodPreview } from '#/tax/returns/client'
import { roundPortalQuantities } from '../../core/older/portalQuantities'
import { keptSales } from '../../core/returns/salesReturn'
import { testShop } from '../../demo/testShop'

/**
 * A row of the HSN summary. The value is in rupees and the quantity is a number in the unit beside
 * it.
 */
interface HsnLine {
  hsn_sc: string
  uqc: string
  qty: number
  txval: number
}

/**
 * Just the parts of the export that these tests look at; toMatchObject passes over further fields.
 */
interface PortalFile {
  b2cs: { txval: number; camt: number; samt: number }[]
  exp: { inv: object[] }[]
  hsn: { hsn_b2c: HsnLine[] }
  doc_issue: { doc_det: { doc_num: number; docs: { totnum: number; cancel: number }[] }[] }
}

/** As the portal lists them. */
const PORTAL_UNITS =
  'BAG BAL BDL BKL BOU BOX BTL BUN CAN CBM CCM CMS CTN DOZ DRM GGK GMS GRS GYD KGS KLR KME LTR MLT MTR MTS NOS OTH PAC PCS PRS QTL ROL SET SQF SQM SQY TBS TGM THD TON TUB UGS UNT YDS'

// Sells one product in every unit the shop knows, and adds one of each other paper that the file
// counts, so that a unit or a document without a word for the portal would show up here.
test('the portal knows every word of its file', async () => {
  const { make, ask } = await shop()
  const party = { displayName: 'Kiran', stateCode: '24' }
  const { id: contactId } = await make('/contacts', party)
  // Outside the units of length, the code is 39 and the unit's place plus 10, so each of these
  // units has an HSN code of its own. The four units of length share 7214, which makes the summary
  // decide which of them belong together.
  const products = await Promise.all(
    UNITS.map((unit) =>
      make('/products', {
        name: unit,
        unit,
        // One code for what is sold by length, another for the rest.
        hsnCode: ['FEET', 'INCH', 'MTR', 'RMT'].includes(unit)
          ? '7214'
          : `39${UNITS.indexOf(unit) + 10}`,
        sellingPricePaise: 100_00,
        defaultGstRateBps: 1800,
      }),
    ),
  )
  const invoiceDate = '2026-07-05T06:00:00Z'
  // The quantity is the place in the list plus one. As the quantities differ, the sum in a row
  // tells which units were added up in it; the helper "at" below finds them again.
  const lines = products.map(({ id: productId }, at) => ({ productId, quantity: `${at + 1}` }))
  const { id } = await make('/invoices', { contactId, invoiceDate, lines })
  await make(`/invoices/${id}/issue`, {})

  // Income without a bill: it has tax but names no HSN code, and the close preview at the end of
  // this test warns about it.
  await make('/finance/other-income', {
    taxablePaise: 250_15,
    gstRateBps: 1800,
    incomeDate: '2026-07-05',
    receiptSource: 'CASH',
    category: 'Scrap',
  })

  // Under reverse charge the shop writes two papers itself, the self-invoice and the payment
  // voucher. The list of documents has to count both.
  const bought = await make('/purchases/bills', {
    vendorName: 'Raju Transport',
    billDate: '2026-07-05',
    reverseCharge: true,
    paidPaise: 100_00,
    lines: [{ description: 'Freight', quantity: '1', unitCostPaise: 2000_00, gstRateBps: 500 }],
  })
  await make(`/gst-compliance/rcm/${bought.id}/self-invoice`, {})
  await make(`/gst-compliance/rcm/${bought.id}/payment-voucher`, {})

  // Money taken before the goods are billed gets a receipt voucher, which is a further kind of
  // document in the count.
  const order = { kind: 'SALE_ORDER', contactId, customerName: 'Kiran', lines: lines.slice(0, 1) }
  const { id: orderId } = await make('/sales-orders', order)
  await make(`/sales-orders/${orderId}/advance`, { amountPaise: 50_00, source: 'CASH' })

  // State code 96 stands for a place outside India. The shipping bill's number, day and port must
  // come through to the export rows, with the day turned round from 2026-07-06 to 06-07-2026.
  const abroad = await make('/invoices', {
    contactId: (await make('/contacts', { displayName: 'Al Noor', stateCode: '96' })).id,
    invoiceDate,
    supplyType: 'EXPORT',
    exportType: 'WITH_IGST',
    shippingBillNumber: '4512345',
    shippingBillDate: '2026-07-06',
    portCode: 'INMUN1',
    lines: lines.slice(0, 1),
  })
  await make(`/invoices/${abroad.id}/issue`, {})

  const { b2cs, exp, hsn, doc_issue } = await ask<PortalFile>(
    '/billing-reports/gstr-1-export?period=072026',
  )
  const rows = hsn.hsn_b2c
  expect(rows.filter(({ uqc }) => !PORTAL_UNITS.split(' ').includes(uqc))).toEqual([])
  // No two rows may have the same code and unit: a set of the pairs is as large as the list.
  expect(new Set(rows.map(({ hsn_sc, uqc }) => `${hsn_sc} ${uqc}`)).size).toBe(rows.length)
  const at = (unit: string) => UNITS.indexOf(unit) + 1
  // Metres and running metres are added up as MTR. Feet and inches have no word of their own on
  // the portal and go together as OTH, where the value is the quantity times the price of 100
  // rupees.
  expect(rows.filter(({ hsn_sc }) => hsn_sc === '7214')).toMatchObject([
    { uqc: 'MTR', qty: at('MTR') + at('RMT') },
    { uqc: 'OTH', qty: at('FEET') + at('INCH'), txval: (at('FEET') + at('INCH')) * 100 },
  ])
  // One row holds the sales at 18% within the state. The tax on 250.15 is 45.027, which cannot be
  // halved in whole paise, yet CGST and SGST must come out equal.
  expect(b2cs.map(({ camt, samt }) => camt - samt)).toEqual([0])
  expect(exp[0]?.inv).toMatchObject([{ sbnum: '4512345', sbdt: '06-07-2026', sbpcode: 'INMUN1' }])
  // Kinds of document with their counts: 1 is the two invoices, 2 the self-invoice, 6 the receipt
  // voucher for the advance and 7 the payment voucher.
  expect(doc_issue.doc_det.map(({ doc_num, docs }) => [doc_num, docs[0]?.totnum])).toEqual([
    [1, 2],
    [2, 1],
    [6, 1],
    [7, 1],
  ])

  const days = 'from=2026-07-01&to=2026-07-31'
  const { warnings } = await ask<ClosePeriodPreview>(
    `/billing-reports/close-period-preview?${days}`,
  )
  expect(warnings).toEqual([expect.stringContaining('Scrap (₹250.15)')])
})

test('only a registered buyer pays the tax of a bill, and one that was printed is named', async () => {
  const { make, send, ask } = await shop()
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const goods = { name: 'Work', hsnCode: '998313', defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', { ...goods, sellingPricePaise: 10_000_00 })
  const invoiceDate = '2026-07-05T06:00:00Z'
  const write = async (reverseCharge: boolean) => {
    const lines = [{ productId, quantity: '1' }]
    return (await make('/invoices', { contactId, invoiceDate, reverseCharge, lines })).id
  }
  // A draft may be marked for reverse charge although its buyer has no GSTIN. The refusal comes
  // when it is issued.
  const [taxed, marked] = [await write(false), await write(true)]
  const refused = { details: { code: 'BUYER_NOT_REGISTERED' } }
  expect(await send(`POST /invoices/${marked}/issue`, {})).toMatchObject(refused)
  await make(`/invoices/${taxed}/issue`, {})
  const headers = { 'X-Edit-Reason': 'Typed%20wrongly' }
  // The other way to the same result, marking a bill that is already issued, is refused with the
  // same code.
  const edited = await send(`PATCH /invoices/${taxed}`, { reverseCharge: true }, headers)
  expect(edited).toMatchObject(refused)

  const number = 'INVM1/26/0001'
  await make('/devices/register', { deviceId: 'phone-1', platform: 'MOB' })
  // The draft that was refused above now comes with a number that a phone gave it offline. Such a
  // bill may already be in the buyer's hands, so it is taken, and the close preview names it as a
  // blocker instead.
  await make(`/invoices/${marked}/issue`, { offline: { sequence: 1, number } })
  const { blockers } = await ask<ClosePeriodPreview>(
    '/billing-reports/close-period-preview?from=2026-07-01&to=2026-07-31',
  )
  expect(blockers).toEqual([expect.stringContaining(`Nobody pays the GST of ${number}`)])
})

test('boxes are filed as so many boxes, beside the pieces that were sold', async () => {
  const { make, ask } = await shop()
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  // A box is 12 pieces, and 12 times 136.50 is its price of 1,638. Converted to pieces, the two
  // lines would merge into one row; the test wants them apart.
  const { id: productId } = await make('/products', {
    name: 'Sunflower oil 1 L',
    unit: 'PCS',
    unitRates: [{ unit: 'BOX', factor: '12', ratePaise: 1638_00 }],
    hsnCode: '1512',
    sellingPricePaise: 136_50,
    defaultGstRateBps: 500,
  })
  const boxes = { productId, quantity: '5', unit: 'BOX' }
  const lines = [boxes, { productId, quantity: '7' }]
  const { id } = await make('/invoices', { contactId, lines })
  await make(`/invoices/${id}/issue`, {})
  const bill = await ask<{ lines: { id: string }[] }>(`/invoices/${id}`)
  // One of the five boxes comes back. The file must show 4 boxes at 1,638, which is 6,552, while
  // the 7 loose pieces stay at 955.50.
  const note = await make('/credit-notes', {
    originalInvoiceId: id,
    reason: 'Leaking',
    lines: [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }],
  })
  await make(`/credit-notes/${note.id}/issue`, {})
  const { hsn } = await ask<PortalFile>('/billing-reports/gstr-1-export?period=072026')
  expect(hsn.hsn_b2c).toMatchObject([
    { uqc: 'BOX', qty: 4, txval: 6552 },
    { uqc: 'PCS', qty: 7, txval: 955.5 },
  ])
})

test('quantities go to the portal with two decimals, also in a file that was prepared before', async () => {
  const { make, ask, own } = await shop()
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const lines = await Promise.all(
    ['0.455', '1.25', '0.312'].map(async (quantity) => {
      const item = {
        name: `Sweet ${quantity}`,
        unit: 'KG',
        hsnCode: '2106',
        defaultGstRateBps: 500,
      }
      const { id } = await make('/products', { ...item, sellingPricePaise: 400_00 })
      return { productId: id, quantity }
    }),
  )
  const { id } = await make('/invoices', { contactId, lines })
  await make(`/invoices/${id}/issue`, {})
  const quantities = async () =>
    (await ask<PortalFile>('/billing-reports/gstr-1-export?period=072026')).hsn.hsn_b2c.map(
      ({ qty }) => qty,
    )
  // 0.455, 1.25 and 0.312 make 2.017 kg, which goes out as 2.02.
  expect(await quantities()).toEqual([2.02])

  await make('/gst-returns/prepare', { returnType: 'GSTR1', period: '072026' })
  // Puts a quantity with three decimals into the file that was kept when the return was prepared.
  // The export then shows 2.017, which proves that it hands out the kept file and does not count
  // again; so the stored files themselves have to be rounded, as roundPortalQuantities does.
  const { file } = keptSales(own).get('GSTR1-072026') as unknown as { file: PortalFile }
  const hsn_b2c = file.hsn.hsn_b2c.map((row) => ({ ...row, qty: 2.017 }))
  keptSales(own).change('GSTR1-072026', { file: { ...file, hsn: { ...file.hsn, hsn_b2c } } })
  expect(await quantities()).toEqual([2.017])
  roundPortalQuantities(own.db)
  expect(await quantities()).toEqual([2.02])
})

test('a credit note is worth on the portal what its buyer has on paper', async () => {
  const { make, ask } = await shop()
  // The buyer has a GSTIN, so the note is listed under cdnr.
  const buyer = { displayName: 'Steel Works', stateCode: '24', gstin: '24AAACC4175D1Z4' }
  const { id: contactId } = await make('/contacts', buyer)
  const helmet = { name: 'Helmet', hsnCode: '6506', defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', { ...helmet, sellingPricePaise: 849_50 })
  const bill = await make('/invoices', { contactId, lines: [{ productId, quantity: '7' }] })
  await make(`/invoices/${bill.id}/issue`, {})
  const { lines } = await ask<{ lines: { id: string }[] }>(`/invoices/${bill.id}`)
  const back = [{ originalInvoiceLineId: lines[0]?.id, quantity: '2' }]
  const sent = { originalInvoiceId: bill.id, reason: 'Broken', lines: back }
  const { id } = await make('/credit-notes', sent)
  await make(`/credit-notes/${id}/issue`, {})
  // 1,699 and 18 % are 2,004.82, and the note is rounded like the bill.
  expect(await ask(`/credit-notes/${id}`)).toMatchObject({ totalPaise: 2005_00 })
  const { cdnr } = await ask<{ cdnr: object[] }>('/billing-reports/gstr-1-export?period=072026')
  // Two helmets at 849.50 are 1,699 before tax. The taxable value stays exact, and the value of
  // the note is the rounded 2,005 that is printed on it.
  expect(cdnr).toMatchObject([{ nt: [{ val: 2005, itms: [{ itm_det: { txval: 1699 } }] }] }])
})

/**
 * The GSTIN begins with 24, the state of the buyers in these tests, so their bills bear CGST and
 * SGST. The shop itself is handed out as "own" for tests that reach into its records.
 */
async function shop() {
  const { send, make, shop: own } = testShop('retail', '2026-07-05T06:00:00Z')
  await send(`PATCH /businesses/${own.id}`, { gstin: '24AAACC1206D1ZM' })
  return {
    make,
    send,
    own,
    ask: async <Answer>(path: string) => (await send<Answer>(`GET ${path}`)).data,
  }
}
