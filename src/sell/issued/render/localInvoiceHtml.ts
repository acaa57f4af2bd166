import { poweredBy } from '#/money/messages'
import type { LocalBill, PayBox } from '../types'
import {
  billDayText,
  cancelledText,
  legalNameOf,
  numberLabelOf,
  placeOfSupplyText,
  reverseChargeText,
  shopNameOf,
  termsText,
  titleOf,
  totalInWordsText,
  zeroRatedText,
} from './billHead'
import { billSplit } from './billSplit'
import { billStyle, type PaperSize } from './billStyle'
import { COMPOSITION_DECLARATION, showsCompositionDeclaration } from './documentTitle'
import { escapeHtml } from './escapeHtml'
import { hsnSummaryHtml } from './hsnSummaryHtml'
import { lineTableHtml } from './lineTableHtml'
import { sheetFeet, type Sheets } from './sheetFeet'
import { pictureHtml, signHtml } from './signHtml'
import { totalRows } from './totalRows'

/** With the lines in which it was typed. */
const typedHtml = (text: string): string => escapeHtml(text).replace(/\r?\n/g, '<br>')

/** A block with a text, or nothing for an empty one. */
const block = (text: string | null | undefined, className = ''): string =>
  text ? `<div${className && ` class="${className}"`}>${typedHtml(text)}</div>` : ''

const sellerGstin = ({ gstin, stateCode }: LocalBill['seller']): string =>
  gstin ? `GSTIN ${gstin}${stateCode ? ` · State code ${stateCode}` : ''}` : ''

function buyerHtml({ buyer, heading }: LocalBill): string {
  const rows = [
    buyer.name,
    buyer.address,
    buyer.phone,
    buyer.gstin && `GSTIN ${buyer.gstin}`,
    ...(buyer.facts ?? []).map((pair) => pair.join(': ')),
  ]
  const texts = rows.filter((text, i) => i === 0 || text).map((text) => escapeHtml(text ?? ''))
  return `<div class="to"><b>${heading ? 'To' : 'Billed to'}</b><br>${texts.join('<br>')}</div>`
}

function totalsHtml(bill: LocalBill): string {
  const rows = totalRows(bill).map(({ label, value, strong }) => {
    if (!value) return `<tr><td class="s" colspan="2">${escapeHtml(label)}</td></tr>`
    const cells = `<td>${escapeHtml(label)}</td><td class="n">${escapeHtml(value)}</td>`
    return strong ? `<tr class="b">${cells}</tr>` : `<tr>${cells}</tr>`
  })
  return `<table class="totals">${rows.join('')}</table>`
}

function termsHtml(bill: LocalBill): string {
  const terms = termsText(bill)
  if (terms === null) return ''
  return `<div class="terms"><b>Terms</b><br>${typedHtml(terms)}</div>`
}

const payBoxHtml = ({ qr, lines }: PayBox, className = 'pay'): string =>
  `<div class="${className}"><svg viewBox="0 0 ${qr.size} ${qr.size}"><path d="${escapeHtml(qr.path)}"/></svg>` +
  `<div>${lines.map(escapeHtml).join('<br>')}</div></div>`

/** What only a second phone can read. */
const SCANNED = 'pay scan'

/** Where the money goes at the left, who answers for the bill at the right. */
function footHtml({ furniture }: LocalBill, shopName: string): string {
  const { bank, irnBox, upiBox, reviewBox } = furniture ?? {}
  const sign = signHtml(shopName, furniture)
  const pay = [
    irnBox && payBoxHtml(irnBox),
    bank && `<div>${bank.map(escapeHtml).join('<br>')}</div>`,
    upiBox && payBoxHtml(upiBox, SCANNED),
    reviewBox && payBoxHtml(reviewBox, SCANNED),
  ]
  const left = pay.filter(Boolean).join('\n')
  // Between the two it takes no height of its own: it used to print a sheet for itself.
  const columns = [left && `<div class="pays">${left}</div>`, block(poweredBy(), 'powered'), sign]
  return `<div class="row foot">${columns.filter(Boolean).join('\n')}</div>`
}

const join = (blocks: readonly string[]): string => blocks.filter(Boolean).join('\n')

/** So many lines have room on the smallest sheet beside the total and the signature. */
const MOST_KEPT_LINES = 45
const LETTERS_PER_LINE = 100

/** About how many lines the terms take. */
const linesOfTerms = (bill: LocalBill, lettersPerLine = LETTERS_PER_LINE): number =>
  (termsText(bill) ?? '')
    .split('\n')
    .reduce((lines, { length }) => lines + Math.max(1, Math.ceil(length / lettersPerLine)), 0)

/** The same with the list of codes, where the shop wants it. */
function linesBelow(bill: LocalBill): number {
  const codes = bill.furniture?.hsnSummary
    ? new Set(bill.lines.map(({ hsnCode }) => hsnCode))
    : null
  return linesOfTerms(bill) + (codes?.size ?? 0) * 1.5
}

/** The totals leave half a sheet empty at their left: so much of the terms stands there, and two more items fit. */
const MOST_BESIDE = 7
const isBeside = (bill: LocalBill): boolean =>
  termsText(bill) !== null && linesOfTerms(bill, LETTERS_PER_LINE / 2) <= MOST_BESIDE

/**
 * All that comes after the items: what stands on one sheet with the last of them, and what follows. Terms that fill a
 * sheet by themselves would leave that item alone on another.
 */
function endHtml(bill: LocalBill, shopName: string): [kept: string, rest: string] {
  const hsnSummary = hsnSummaryHtml(bill)
  const terms = termsHtml(bill)
  const sums = join([totalsHtml(bill), block(totalInWordsText(bill.furniture), 'words')])
  const foot = footHtml(bill, shopName)
  const [ends, below] = isBeside(bill)
    ? [`<div class="ends"><div class="sums">${sums}</div>${terms}</div>`, [hsnSummary, foot]]
    : [sums, [hsnSummary, terms, foot]]
  return linesBelow(bill) > MOST_KEPT_LINES ? [ends, join(below)] : [join([ends, ...below]), '']
}

function sectionHtml(bill: LocalBill, copy: string | null): string {
  const { seller } = bill
  const salesperson = bill.furniture?.salesperson
  const shopName = shopNameOf(bill)
  const [kept, rest] = endHtml(bill, shopName)
  const number = `${numberLabelOf(bill)} <b>${escapeHtml(bill.number)}</b>`
  return [
    '<section>',
    block(copy?.toUpperCase(), 'copy'),
    pictureHtml(bill.furniture?.logo, 'logo'),
    block(shopName, 'shop'),
    block(legalNameOf(bill), 'head'),
    block(seller.address, 'head'),
    block(seller.phone, 'head'),
    block(sellerGstin(seller), 'head'),
    ...(seller.registrations ?? []).map((pair) => block(pair.join(' '), 'head')),
    `<h1>${escapeHtml(titleOf(bill))}</h1>`,
    block(cancelledText(bill), 'decl'),
    `<div class="row"><span>${number}</span><span>Date ${billDayText(bill)}</span></div>`,
    block(placeOfSupplyText(bill)),
    block(reverseChargeText(bill)),
    block(zeroRatedText(bill), 'decl'),
    ...bill.tradePairs.map((pair) => block(pair.join(': '))),
    showsCompositionDeclaration(bill.sellerRegistrationType)
      ? block(COMPOSITION_DECLARATION, 'decl')
      : '',
    buyerHtml(bill),
    block(salesperson && `Salesperson: ${salesperson}`),
    lineTableHtml(bill, billSplit(bill), kept),
    rest,
    '</section>',
  ]
    .filter(Boolean)
    .join('\n')
}

/** Bills as one document to print, a section for each copy of each; `look` is more rules of style. */
export function invoicesHtml(
  bills: readonly LocalBill[],
  copies: readonly string[],
  size: PaperSize,
  look = '',
  sheets: Sheets = [],
): string {
  const labels = copies.length > 0 ? copies : [null]
  const sections = bills.flatMap((bill) => labels.map((copy) => sectionHtml(bill, copy)))
  const numbers = bills.flatMap(({ number }) => labels.map(() => number))
  // A viewer shows it above the file.
  const title = [...new Set([numbers[0], numbers.at(-1)])].join(' – ')
  return `<!doctype html>
<html>
<head><meta charset="utf-8"><title>${escapeHtml(title)}</title>
<style>${billStyle(size)}${look}${sheets.length > 0 ? sheetFeet(numbers, sheets) : ''}</style></head>
<body>
${sections.join('\n')}
</body>
</html>
`
}

export const localInvoiceHtml = (
  bill: LocalBill,
  copies: readonly string[] = [],
  size: PaperSize = 'A4',
): string => invoicesHtml([bill], copies, size, '', isSurelyOneSheet(bill, size) ? [] : 'alike')

const SURELY_ON_ONE_SHEET = 8

/** A bill of few lines has one of A4, which need not be counted. */
export const isSurelyOneSheet = (bill: LocalBill, size: PaperSize): boolean =>
  size === 'A4' &&
  bill.lines.length <= SURELY_ON_ONE_SHEET &&
  linesBelow(bill) <= SURELY_ON_ONE_SHEET
