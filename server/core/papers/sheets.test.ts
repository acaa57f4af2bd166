/*
 * Checks how bills break over sheets, by printing them to PDF and reading the text of each sheet
 * back. Most of the tests print through a browser and are skipped where there is none; the plain
 * PDF is made without one and held to the same rule for the end of a bill. The helpers build bills
 * of rising length, group sheets by bill and pick out the line at the foot that counts pages.
 */
import { extractText } from 'unpdf'
import { expect, test } from 'vitest'
import { findBrowser } from './findBrowser'
import { latin1Bytes } from '#/devices/pdf/latin1Bytes'
import { invoicesHtml, localInvoiceHtml } from '#/sell/issued/render/localInvoiceHtml'
import { invoicesPdf } from '#/sell/issued/render/localInvoicePdf'
import { PAPER_BILLS } from '#/sell/issued/render/paperBills'
import type { LocalBill } from '#/sell/issued/types'
import { browserPdf, sheetCounts } from './browserPaper'
import { qrCode } from './qrCode'
import { billFile } from './renderings'

/**
 * The cast promises a first entry, so that BILL is not possibly undefined to the type checker.
 */
const [{ bill: BILL }] = PAPER_BILLS as [(typeof PAPER_BILLS)[number]]
const NAMES = ['Rice', 'Sunflower oil, refined, family pack of 5 litres']
const PLAIN = { totalInWords: null, bank: null, signatory: null, upiBox: null }
const upiBox = { qr: qrCode('upi://pay?pa=patelstore@okaxis&am=330.00'), lines: ['Scan to pay'] }

/** Bills of 1 to 40 items. */
const billsWith = (furniture: LocalBill['furniture']): LocalBill[] =>
  Array.from({ length: 40 }, (_, at) => ({
    ...BILL,
    number: `BILL${at + 1}.`,
    furniture,
    lines: Array.from({ length: at + 1 }, (_, i) => ({ ...BILL.lines[0]!, name: NAMES[i % 2]! })),
  }))

/** The sheets of each bill, as texts. */
async function sheetsIn(pdf: Uint8Array): Promise<string[][]> {
  // Unmerged, the text comes as one string for each sheet.
  const { text } = await extractText(pdf, { mergePages: false })
  const bills: string[][] = []
  for (const sheet of text) {
    // A sheet that shows a bill's number in its heading begins a new bill; a sheet without it is
    // added to the bill before.
    if (/no\. BILL\d+\./.test(sheet)) bills.push([])
    bills.at(-1)?.push(sheet)
  }
  return bills
}

function expectWholeEnds(bills: readonly string[][]): void {
  expect(bills).toHaveLength(40)
  for (const sheets of bills) {
    // The last sheet has to hold at least one item, known by its unit PCS, besides the total and
    // the closing lines. The plain PDF writes Rs. because Latin-1 has no rupee sign.
    for (const part of ['PCS', /Total\s+(₹|Rs\.)/, 'signatory', 'Powered by']) {
      expect(sheets.at(-1)).toMatch(part)
    }
  }
}

test.runIf(findBrowser()).for([
  ['A4', PLAIN],
  ['A4', { ...PLAIN, upiBox }],
  ['A5', PLAIN],
  ['A5', { ...PLAIN, upiBox }],
] as const)(
  'no sheet is printed for less than an item and the total: %s',
  async ([size, furniture]) => {
    const html = invoicesHtml(billsWith(furniture), [], size)
    const printed = await sheetsIn(await browserPdf(html))
    expectWholeEnds(printed)
    // The same bills without their last line show the fewest sheets they need. Equal counts prove
    // that this line never costs a sheet of its own.
    const without = html.replaceAll(/<div class="powered">.*?<\/div>/g, '')
    const least = await sheetsIn(await browserPdf(without))
    expect(printed.map((sheets) => sheets.length)).toEqual(least.map((sheets) => sheets.length))
  },
)

test.runIf(findBrowser())('terms that fill a sheet leave no item alone before them', async () => {
  const terms = Array.from({ length: 70 }, (_, at) => `${at + 1}. The hall is given back clean.`)
  // Index 2 is the bill of three items.
  const bill = { ...billsWith(PLAIN)[2]!, terms: terms.join('\n') }
  const [sheets = []] = await sheetsIn(await browserPdf(invoicesHtml([bill], [], 'A4')))
  expect(sheets).toHaveLength(2)
  // The first sheet must carry an item, the total and the beginning of the terms, in that order;
  // [^] also matches line breaks.
  expect(sheets[0]).toMatch(/PCS[^]*Total\s+₹[^]*1\. The hall/)
})

const BANK = [
  'Jalaram Provision Store',
  'State Bank of India, Anand',
  'A/c 30214',
  'IFSC SBIN0000321',
]

test.runIf(findBrowser())('bank details, code and terms leave room for 14 items', async () => {
  const furniture = { ...PLAIN, totalInWords: 'Rupees Four Hundred Only', bank: BANK, upiBox }
  const more = { terms: 'Taken back within 7 days.\nAnand', paidBy: [], roundOffPaise: 0 }
  // Index 13 is the bill of 14 items. They are all renamed to a short name below, so that no long
  // one wraps and takes more room.
  const bill = { ...billsWith(furniture)[13]!, ...more }
  const lines = bill.lines.map((line) => ({ ...line, name: 'Rice' }))
  const pdf = await browserPdf(invoicesHtml([{ ...bill, lines }], [], 'A4'))
  expect(sheetCounts(pdf)).toEqual([1])
})

const feetIn = async (pdf: Uint8Array): Promise<(string | undefined)[]> => {
  const { text } = await extractText(pdf, { mergePages: false })
  // Gives undefined for a sheet that has no such foot.
  return text.map((sheet) => /BILL\d+\. · Page \d+ of \d+/.exec(sheet)?.[0])
}

const COPIES = ['Original', 'Duplicate']

test.runIf(findBrowser())(
  'each of several sheets names its bill, and each copy begins anew',
  async () => {
    // Bills of 1 and of 40 items, which take one sheet and two.
    const [short, long] = [billsWith(PLAIN)[0]!, billsWith(PLAIN)[39]!]
    const one = ['BILL40. · Page 1 of 2', 'BILL40. · Page 2 of 2']
    const wanted = { copies: 'ORIGINAL,DUPLICATE,TRIPLICATE' }
    const pdf = new Uint8Array(await billFile([short, long], wanted, '').arrayBuffer())
    const none = [undefined, undefined, undefined]
    // Nine sheets: three copies of the short bill, without a foot, then three of the long one,
    // each counting again from page 1.
    expect(await feetIn(pdf)).toEqual([...none, ...one, ...one, ...one])
    // As phones print it: they print once, and do not know before how long it is.
    for (const paper of [
      await browserPdf(localInvoiceHtml(long, COPIES)),
      latin1Bytes(invoicesPdf([long], COPIES)),
    ]) {
      expect(await feetIn(paper)).toEqual([...one, ...one])
    }
  },
)

test('nor in plain type', async () => {
  expectWholeEnds(await sheetsIn(latin1Bytes(invoicesPdf(billsWith(PLAIN), []))))
})
