/*
 * Prints the same bills as a web page, a PDF and a receipt slip, reads the texts and figures back
 * out of each paper, and checks them against each other and against rows written by hand. The
 * small readers at the top turn each paper into a title, line totals and figures in paise, so that
 * papers of very different shape can be compared with plain equality. The first test runs over the
 * whole table of sample bills. The later ones mostly change a few fields of its first bill and
 * look for particular words, escapes or sums.
 */
import { describe, expect, it } from 'vitest'
import { printed, textsOf } from '#test/receiptPrinter'
import { rupeesToPaise } from '#/billing/units'
import { slipJob } from '#/devices/print/slipJob'
import { columnsFor } from '#/devices/print/slipText'
import type { LocalBill } from '../types'
import { localInvoiceHtml } from './localInvoiceHtml'
import { localInvoicePdf } from './localInvoicePdf'
import { localSlipDocument, localSlipExtras } from './localSlipDocument'
import { PAPER_BILLS } from './paperBills'
import { textsUnderLine } from './textsUnderLine'

/**
 * Strips the rupee sign and a leading minus before parsing, then puts the minus back, so "-0.49"
 * gives -49. It throws on what is no figure, because a null that slipped through would make two
 * papers look equal.
 */
const paise = (text: string): number => {
  const value = rupeesToPaise(text.replace(/^-|₹|Rs\./g, ''))
  if (value === null) throw new Error(`no figure: ${text}`)
  return text.startsWith('-') ? -value : value
}

/**
 * The figure must end the line, have two decimals and follow a blank or the line's start, so the
 * digits of a longer word are not taken for an amount.
 */
const figureAtEnd = /(?:^|\s)((?:Rs\.)?-?[\d,]+\.\d\d)$/
/**
 * A line without a figure yields an empty array, which flatMap drops, so headings and notes
 * disappear from the list.
 */
const figuresIn = (lines: readonly string[]): number[] =>
  lines.flatMap((line) => figureAtEnd.exec(line)?.[1] ?? []).map(paise)

type Rows = [label: string, paise: number][]

/**
 * Cuts the page at the totals table, so that amounts of items and amounts of totals cannot mix. An
 * item's total is recognised as the numeric cell directly before the end of its row; the earlier
 * cells of the row are passed over.
 */
function onPage(bill: LocalBill) {
  const html = localInvoiceHtml(bill)
  const [lines = '', totals = ''] = html.split('<table class="totals">')
  const rows = totals.matchAll(/<td>([^<]+)<\/td><td class="n">([^<]+)<\/td>/g)
  return {
    title: /<h1>(.+)<\/h1>/.exec(html)?.[1],
    lines: Array.from(lines.matchAll(/<td class="n">([\d,.]+)<\/td><\/tr>/g), ([, a = '']) =>
      paise(a),
    ),
    rows: Array.from(rows, ([, label = '', value = '']): Rows[number] => [label, paise(value)]),
  }
}

/**
 * Reads the strings that the PDF draws, one per "(...) Tj", and takes the backslashes off escaped
 * characters. This works on the raw file because its text streams are not compressed.
 */
function inPdf(bill: LocalBill) {
  const texts = Array.from(localInvoicePdf(bill).matchAll(/\((.*)\) Tj/g), ([, text = '']) =>
    text.replace(/\\(.)/g, '$1'),
  )
  // The rules part the paper into head, buyer, items and foot; the buyer is skipped. A rule added
  // to or taken from the PDF shifts these places, and the checks would then read the wrong
  // section.
  const [head = [], , lines = [], foot = []] = sectionsOf(texts)
  return {
    title: head.find((text) => /INVOICE|SUPPLY/.test(text)),
    lines: figuresIn(lines),
    rows: foot.flatMap((text): Rows => {
      // The label is matched lazily and the last word must be a figure, so "Round off     -0.49"
      // splits into "Round off" and -49. Rows such as the signatory's have no such ending and fall
      // away.
      const found = /^\s*(\S.*?)\s+(\S+\.\d\d)$/.exec(text)
      return found ? [[found[1] ?? '', paise(found[2] ?? '')]] : []
    }),
  }
}

/** What stands between the rules. */
function sectionsOf(texts: readonly string[]): string[][] {
  // Starts with one open section, so texts before the first rule have a place. A rule opens the
  // next section and is itself dropped.
  const sections: string[][] = [[]]
  for (const text of texts) {
    if (/^-+$/.test(text)) sections.push([])
    else sections.at(-1)?.push(text)
  }
  return sections
}

/**
 * Prints the bill for a roll of the given width and demands exactly one slip, since figures on a
 * second one would otherwise go unnoticed.
 */
function onSlip(bill: LocalBill, width: number) {
  const job = slipJob(localSlipDocument(bill), width, { slip: localSlipExtras(bill) })
  const [slip, ...more] = printed(job, width)
  if (!slip || more.length > 0) throw new Error('not one slip')
  const [head = [], lines = [], foot = []] = sectionsOf(textsOf(slip))
  // Payments begin at the first "Paid by" and are cut off, as the expected rows end with the
  // total. Where nothing was paid findIndex gives -1, which must become undefined: slice(0, -1)
  // would lose the last row. Discount rows go too, because the expected rows have none.
  const end = foot.findIndex((text) => text.startsWith('Paid by'))
  return {
    title: head.find((text) => /INVOICE|SUPPLY/.test(text)),
    // A rate can end a line, too, but only an amount stands at the edge of the paper.
    lines: figuresIn(lines.filter((text) => text.length === columnsFor(width))),
    figures: figuresIn(
      foot.slice(0, end === -1 ? undefined : end).filter((text) => !text.startsWith('Discount')),
    ),
  }
}

describe('a bill has the same figures on every paper', () => {
  it.each(PAPER_BILLS)('$name', ({ bill, rows, title }) => {
    const page = onPage(bill)
    const pdf = inPdf(bill)
    const paid = bill.paidBy.map((part) => part.amountPaise)
    // The page shows the expected rows first and the payments after them, so the list is cut at
    // the number of expected rows and the two halves are checked apart.
    expect(page.rows.slice(0, rows.length)).toEqual(rows)
    expect(page.rows.slice(rows.length).map(([, value]) => value)).toEqual(paid)
    expect(pdf.rows).toEqual(page.rows)

    const figures = rows.map(([, value]) => value)
    // Compared in sorted order, because a paper may group its items, as the PDF does by putting
    // liquor last. The comparator is needed: a plain sort would order numbers as text, 10000
    // before 9500.
    const lineTotals = [...page.lines].sort((a, b) => a - b)
    for (const width of [58, 80]) {
      const slip = onSlip(bill, width)
      // A bill of supply has no taxable value on its slip, so its first expected figure is left
      // out there.
      expect(slip.figures).toEqual(title === 'BILL OF SUPPLY' ? figures.slice(1) : figures)
      expect([...slip.lines].sort((a, b) => a - b)).toEqual(lineTotals)
      expect(slip.title).toBe(title)
    }
    expect([page.title, pdf.title]).toEqual([title, title])
    expect(lineTotals).toHaveLength(bill.lines.length)

    // Checks the hand-written rows themselves: everything before the total must add up to it.
    // Under reverse charge the tax is shown but not asked for, so its rows are left out: 10,049 -
    // 49 = 10,000, with 905 and 904 of tax ignored.
    const taxRows = /GST$/
    const summed = rows
      .slice(0, -1)
      .filter(([label]) => !(bill.reverseCharge && taxRows.test(label)))
      .reduce((sum, [, value]) => sum + value, 0)
    expect(summed).toBe(figures.at(-1))
  })
})

/**
 * The cast is for the type checker, which cannot know that the table has a first entry. The tests
 * below rely on that bill being inside the state, paid partly in cash, and with a tax of its own.
 */
const BILL = PAPER_BILLS[0]?.bill as LocalBill
const LINE = BILL.lines[0] as LocalBill['lines'][number]

it('says below a name what a roll has no columns for', () => {
  const katli = { ...LINE, qty: '0.35', unit: 'KGS', unitPricePaise: 640_00, gstRateBps: 500 }
  const charge = { ...katli, isCharge: true, gstRateBps: 1800 }
  const below = (bill: Partial<LocalBill>) =>
    Array.from(
      localInvoiceHtml({ ...BILL, ...bill }).matchAll(/<div class="s narrow">(.+?)<\/div>/g),
      ([, text]) => text,
    )
  // Goods show quantity, price and rate; a charge has no quantity to show, so its rate stands
  // alone; liquor shows no rate.
  expect(below({ lines: [katli, charge, { ...katli, isLiquor: true }] })).toEqual([
    '0.35 KGS × 640.00 · GST 5%',
    'GST 18%',
    '0.35 KGS × 640.00',
  ])
  const untaxed = { documentType: 'BILL_OF_SUPPLY', lines: [katli, charge] } as const
  // On a bill of supply the rate goes as well, which leaves nothing to say below the charge, so
  // one note remains of two lines.
  expect(below(untaxed)).toEqual(['0.35 KGS × 640.00'])
})

// The same line without tax gives two titles: supplied at home it is a bill of supply, and marked
// as an export it is a tax invoice.
it('calls work for a customer abroad a tax invoice, also without tax', () => {
  const exempt = { ...LINE, hsnCode: '998599', gstRateBps: 0, taxPaise: 0 }
  const bill = { ...BILL, dateMs: Date.parse('2026-11-06T00:00:00+05:30'), lines: [exempt] }
  expect(onPage(bill).title).toBe('BILL OF SUPPLY')
  expect(onPage({ ...bill, supplyType: 'EXPORT' }).title).toBe('TAX INVOICE')
})

const COPIES = ['Original for recipient', 'Duplicate for transporter', 'Triplicate for supplier']

// Puts the same markup into the fields that people fill in, so one field written without escaping
// is enough to fail the test. The PDF needs other escapes than the page: angle brackets stay,
// while round brackets get a backslash because they delimit its strings.
it('takes what somebody typed as text', () => {
  const script = `<script>alert("it's")</script> & co`
  const bill: LocalBill = {
    ...BILL,
    number: script,
    terms: `${script}\nsecond line`,
    seller: { ...BILL.seller, tradeName: script, registrations: [[script, script]] },
    buyer: { name: script, gstin: script, address: script, phone: script },
    tradePairs: [[script, script]],
    lines: [{ ...LINE, name: script, hsnCode: script, unit: script, notes: [script] }],
  }
  const html = localInvoiceHtml(bill, [script])
  expect(html).not.toMatch(/<script|"it's"/i)
  expect(html).toContain(
    '&lt;script&gt;alert(&quot;it&#39;s&quot;)&lt;/script&gt; &amp; co<br>second',
  )
  expect(localInvoicePdf(bill)).toContain(`<script>alert\\("it's"\\)</script> & co`)
})

// A hundred lines make a copy run over several pages. Three copies must have three times the pages
// of one, which fails if a copy begins on the last page of the one before.
it('starts every copy on a page of its own', () => {
  const long: LocalBill = { ...BILL, lines: Array.from({ length: 100 }, () => LINE) }
  const pdf = localInvoicePdf(long, COPIES)
  const pagesOf = (text: string) => Number(/\/Count (\d+)/.exec(text)?.[1])
  expect(pagesOf(pdf)).toBe(3 * pagesOf(localInvoicePdf(long, COPIES.slice(0, 1))))
  // The pattern has no multiline flag and a dot stops at a line end, so the label counts only in
  // the first row of a page.
  const starts = pdf
    .split('stream\n0 g\n')
    .filter((page) => /^.*(?:ORIGINAL|DUPLICATE|TRIPLICATE) FOR/.test(page))
  expect(starts).toHaveLength(3)
  const labels = localInvoiceHtml(long, COPIES).match(/(?<=class="copy">)[^<]+/g)
  expect(labels).toEqual(COPIES.map((copy) => copy.toUpperCase()))
})

// The buyer's name holds an accent, an emoji and round brackets, the characters most likely to
// upset offsets and lengths.
it('writes a PDF whose table finds every object, in single bytes', () => {
  for (const { bill } of PAPER_BILLS) {
    const pdf = localInvoicePdf(
      { ...bill, buyer: { ...bill.buyer, name: 'José 😀 (Goa)' } },
      COPIES,
    )
    // With every character below 256 and written as one byte, an index in the string equals an
    // offset in the file. The checks of the table below depend on that.
    expect(pdf).toMatch(/^[\n\x20-\x7e\xa0-\xff]+$/)
    const table = pdf.slice(Number(/startxref\n(\d+)/.exec(pdf)?.[1]))
    const offsets = Array.from(table.matchAll(/^(\d{10}) 00000 n $/gm), ([, at]) => Number(at))
    // The table counts one entry more than there are objects, because entry 0 is the head of the
    // free list.
    expect(table).toMatch(new RegExp(`^xref\n0 ${offsets.length + 1}\n0000000000 65535 f \n`))
    // Each offset must land exactly where its object begins, numbered from 1 in the order of the
    // table.
    offsets.forEach((at, i) => expect(pdf.slice(at)).toMatch(new RegExp(`^${i + 1} 0 obj\n`)))
    for (const [, length, stream = ''] of pdf.matchAll(
      /\/Length (\d+) >>\nstream\n([^]*?)\nendstream/g,
    )) {
      expect(stream).toHaveLength(Number(length))
    }
  }
})

// Optional fields must be absent from the document when the bill has no such amount. The first
// bill is paid by cash and UPI, so one cash part is enough to count as paid in cash, and UPI alone
// is not.
it('leaves out of a slip what the bill does not have', () => {
  const document = localSlipDocument(BILL)
  for (const field of ['landDeductionPaise', 'landLabel', 'pureAgentPaise', 'tcsPaise']) {
    expect(document).not.toHaveProperty(field)
  }
  expect(document.paidInCash).toBe(true)
  const upi = [{ source: 'UPI', amountPaise: 100 }]
  expect(localSlipDocument({ ...BILL, paidBy: upi }).paidInCash).toBe(false)
})

it('says on a slip what stands under the items and about the bill', () => {
  const bill: LocalBill = {
    ...BILL,
    tradePairs: [['Doctor', 'Dr Shah']],
    lines: [LINE, { ...LINE, notes: ['Batch B7'] }],
  }
  const slip = { slip: localSlipExtras(bill) }
  const texts = printed(slipJob(localSlipDocument(bill), 58, slip), 58).flatMap(textsOf)
  expect(texts.filter((text) => /Shah|Batch/.test(text))).toEqual(['Doctor: Dr Shah', 'Batch B7'])
})

// The PDF writes single-byte text, so it keeps ×, · and é but replaces curly quotes, the long dash
// and the rupee sign. The slip replaces all of them.
it('names on every paper how a sale leaves the country, and writes signs that the printer lacks', () => {
  const sign = 'Men’s “Slim” – 2 × 3 · ₹5 café'
  const bill = { ...BILL, supplyType: 'EXPORT', exportType: 'WITH_IGST' } as const
  const noted: LocalBill = { ...bill, lines: [{ ...LINE, notes: [sign] }] }
  const slip = { slip: localSlipExtras(noted) }
  const slips = printed(slipJob(localSlipDocument(noted), 80, slip), 80).flatMap(textsOf)
  const words = 'Supply meant for export on payment of integrated tax'
  // Slip rows are joined with blanks and runs of blanks made one, since a narrow paper may break
  // the sentence anywhere between words.
  for (const paper of [localInvoiceHtml(noted), localInvoicePdf(noted), slips.join(' ')]) {
    expect(paper.replace(/ +/g, ' ')).toContain(words)
  }
  expect(slips).toContain(`Men's "Slim" - 2 x 3 - Rs.5 cafe`)
  expect(localInvoicePdf(noted)).toContain(`Men's "Slim" - 2 × 3 · Rs.5 café`)
})

it('names on every paper the state to which goods leave', () => {
  const bill = { ...BILL, placeOfSupply: '27' }
  const texts = printed(slipJob(localSlipDocument(bill), 58, { slip: localSlipExtras(bill) }), 58)
  for (const paper of [
    localInvoiceHtml(bill),
    localInvoicePdf(bill),
    texts.flatMap(textsOf).join(' '),
  ]) {
    expect(paper).toMatch(/Place of supply:? 27.{1,20}Maharashtra/)
  }
  expect(localInvoiceHtml(BILL)).toContain('Place of supply 24 (intra-state)<')
})

it('says on every paper that a bill was cancelled, and what was taken off its price', () => {
  const line = { ...LINE, priceIncludesTax: false, discountPaise: 1250 }
  const bill: LocalBill = { ...BILL, cancelled: true, lines: [line] }
  const slip = { slip: localSlipExtras(bill) }
  const texts = printed(slipJob(localSlipDocument(bill), 58, slip), 58).flatMap(textsOf)
  for (const paper of [localInvoiceHtml(bill), localInvoicePdf(bill), texts.join('\n')]) {
    expect(paper).toContain('*** CANCELLED ***')
    expect(paper).toMatch(/discount\s+-?12\.50/i)
  }
})

// The discount is stored before tax, 10.00, but is shown on the same footing as the price. With 5
// per cent inside, 105.00 falls to 94.50, so the paper says 10.50; with tax on top it says 10.00.
it('tells a discount as the price beside it is told', () => {
  const one = { ...LINE, priceIncludesTax: false, qty: '1' }
  const line = { ...one, unitPricePaise: 10_500, gstRateBps: 500, discountPaise: 1000 }
  const under = (more: Partial<LocalBill['lines'][number]>, cessPaise = 0) =>
    textsUnderLine({ ...line, ...more }, { ...BILL, cessPaise }).find((text) =>
      text.startsWith('Less'),
    )
  const inside = { priceIncludesTax: true, taxablePaise: 9000, taxPaise: 450, totalPaise: 9450 }
  expect(under(inside)).toBe('Less discount 10.50')
  const slip = localSlipDocument({ ...BILL, cessPaise: 0, lines: [{ ...line, ...inside }] })
  expect(slip.discountPaise).toBe(1050)
  expect(under({ taxablePaise: 9500, taxPaise: 475, totalPaise: 9975 })).toBe('Less discount 10.00')
  // 28 per cent and 12 of cess: 140.00 less 14.00.
  const withCess = {
    taxablePaise: 9000,
    taxPaise: 2520,
    totalPaise: 11_520,
    unitPricePaise: 14_000,
  }
  // The cess is known for the bill and not for the line: 90.00 + 25.20 + 10.80 = 126.00, which is
  // 14.00 below 140.00. The line still carries its rate of 5 per cent, so the answer cannot come
  // from the rate.
  expect(under({ ...withCess, priceIncludesTax: true }, 1080)).toBe('Less discount 14.00')
})

/** What stands below the total on each of a bill's papers. */
function endsOf(bill: LocalBill): Record<'sheet' | 'pdf' | 'slip', string> {
  const slip = slipJob(localSlipDocument(bill), 80, { slip: localSlipExtras(bill) })
  const sheet = localInvoiceHtml(bill).replaceAll(/<[^>]+>/g, ' ')
  const pdf = Array.from(localInvoicePdf(bill).matchAll(/\((.*)\) Tj/g), ([, text]) => text)
  // Drops currency signs, evens out blanks and keeps what follows the last separate word "Total",
  // so one expected string fits all three papers.
  const after = (text: string) =>
    text
      .replaceAll(/₹|Rs\./g, ' ')
      .replaceAll(/\s+/g, ' ')
      .split(/ Total /i)
      .at(-1) ?? ''
  return {
    sheet: after(sheet),
    pdf: after(pdf.join(' ')),
    slip: after(printed(slip, 80).flatMap(textsOf).join(' ')),
  }
}

it('ends every paper with what is still to pay, and names an old balance beside it', () => {
  const bill: LocalBill = {
    ...BILL,
    totalPaise: 4130_00,
    paidBy: [{ source: 'CASH', amountPaise: 1500_00 }],
    creditedPaise: 590_00,
    onAccountPaise: 640_00,
    oldBalancePaise: 2250_00,
  }
  // 4,130.00 - 1,500.00 - 590.00 - 640.00 = 1,400.00. The old balance of 2,250.00 is named but not
  // added.
  const rows =
    '4,130.00 Paid by Cash 1,500.00 Less credit notes 590.00 Paid on account 640.00 ' +
    'Still to pay 1,400.00 Old balance, besides this bill: 2,250.00 '
  for (const end of Object.values(endsOf(bill))) expect(end).toContain(rows)
  // The total says it already, or nothing is left.
  const plain = { ...BILL, paidBy: [] }
  const all = [{ source: 'UPI', amountPaise: BILL.totalPaise }]
  // Three bills without the row: nothing paid, everything paid, and cancelled with money still
  // open.
  for (const other of [plain, { ...BILL, paidBy: all }, { ...bill, cancelled: true }]) {
    for (const end of Object.values(endsOf(other))) expect(end).not.toContain('Still to pay')
  }
  // Nothing is paid here either, but a part is not due yet, so the amount to pay differs from the
  // total and the row returns.
  const later = { ...plain, laterPaise: 10_00, toCustomerPaise: 8_621_00 }
  for (const end of Object.values(endsOf(later))) {
    expect(end).toMatch(
      /Not to be paid now 10\.00 To be paid to the customer 8,621\.00 Still to pay/,
    )
  }
})

it('names what a client keeps back of a builder’s bill, and what he then has to pay', () => {
  const bill: LocalBill = {
    ...BILL,
    totalPaise: 2_83_200_00,
    keptBack: [
      { as: 'CESS', source: 'OTHER', amountPaise: 2400_00 },
      { as: 'GST_TDS', source: 'OTHER', amountPaise: 4800_00 },
    ],
    advancePaise: 30_000_00,
    laterPaise: 14_160_00,
    paidBy: [{ source: 'BANK', amountPaise: 1_50_000_00 }],
  }
  // 2,83,200 - 2,400 - 4,800 - 30,000 - 14,160 = 2,31,840 is what the client has to pay; less the
  // 1,50,000 already paid, 81,840 stays open.
  const kept =
    '2,83,200.00 Labour welfare cess, kept back 2,400.00 GST TDS, kept back 4,800.00 ' +
    'Advance recovered 30,000.00 Retention, paid later 14,160.00 Net payable 2,31,840.00 Paid by '
  for (const end of Object.values(endsOf(bill))) {
    expect(end).toContain(kept)
    expect(end).toContain('1,50,000.00 Still to pay 81,840.00 ')
  }
})
