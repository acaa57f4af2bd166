/*
 * Lays a bill out as rows of fixed-width text and cuts them into sheets. Head, items, totals and
 * foot are each turned into rows that are meant to fit the width of the paper, by wrapping,
 * cutting or padding. The rows are then joined and divided by the number that fits on a sheet,
 * with the last item kept beside the total. Column positions rest on counting characters, so they
 * hold only in a font whose characters are equally wide.
 */
import { amount } from '#/devices/print/amount'
import { poweredBy } from '#/money/messages'
import { LIQUOR_BAND, splitLiquor } from '#/sell/bill/rules/liquorBand'
import type { LocalBill, LocalBillLine } from '../types'
import {
  billDayText,
  cancelledText,
  isBillOfSupply,
  legalNameOf,
  numberLabelOf,
  percentText,
  placeOfSupplyText,
  reverseChargeText,
  shopNameOf,
  termsText,
  titleOf,
  zeroRatedText,
} from './billHead'
import { COMPOSITION_DECLARATION, showsCompositionDeclaration } from './documentTitle'
import { sheetFootText } from './sheetFeet'
import { textsUnderLine } from './textsUnderLine'
import { totalRows, type TotalRow } from './totalRows'

/**
 * One printed row, bold or plain as a whole; a row cannot mix the two.
 */
export interface PdfRow {
  text: string
  bold: boolean
}

/** Characters of Courier that fit between the margins. */
const WIDTH = 102
/**
 * With the figure columns these make 95 characters, and seven blanks between the eight columns
 * bring them to the full 102. Widening one column means narrowing another.
 */
const TEXT_WIDTHS = [3, 32, 9] as const
const FIGURE_WIDTHS = [10, 11, 6, 12, 12] as const

const plain = (text: string): PdfRow => ({ text, bold: false })
const bold = (text: string): PdfRow => ({ text, bold: true })
/**
 * A text longer than the row loses its end, not its beginning.
 */
const toRight = (text: string): string => text.padStart(WIDTH).slice(0, WIDTH)
const RULE = plain('-'.repeat(WIDTH))

/** Breaks at the last blank that fits: what ran on past the margin would be off the paper. */
function broken(line: string, room: number): string[] {
  const pieces: string[] = []
  let rest = line.trim()
  while (rest.length > room) {
    // The search may find a blank at the position just past the room, so a piece that fills the
    // room exactly is not broken earlier than needed.
    const blank = rest.lastIndexOf(' ', room)
    // A word longer than the room has no blank to break at and is cut hard, which also guarantees
    // that the loop moves on.
    const end = blank > 0 ? blank : room
    pieces.push(rest.slice(0, end).trimEnd())
    rest = rest.slice(end).trimStart()
  }
  // An empty line gives no piece at all, so blank lines in an address or in the terms take up no
  // row.
  return [...pieces, rest].filter(Boolean)
}

const wrapped = (text: string | null | undefined, indent = ''): PdfRow[] =>
  (text ?? '')
    .split(/\r?\n/)
    .flatMap((line) => broken(line, WIDTH - indent.length))
    .map((piece) => plain(indent + piece))

/** The cells of the line table. Figures that are too wide for their columns get a row of their own. */
function tableRow(texts: readonly string[], figures: readonly string[]): string[] {
  const left = TEXT_WIDTHS.map((width, i) => {
    const text = texts[i] ?? ''
    // A cut text ends in a full stop in place of its last characters: 40 letters in the item
    // column become 31 and a stop.
    return (text.length > width ? `${text.slice(0, width - 1)}.` : text).padEnd(width)
  }).join(' ')
  // One figure that is too wide moves all of the row's figures to the next row, set to the right
  // with two blanks between them. Empty figures are dropped there, as there are no columns left to
  // hold open.
  if (figures.some((text, i) => text.length > (FIGURE_WIDTHS[i] ?? 0))) {
    return [left.trimEnd(), figures.filter(Boolean).join('  ').padStart(WIDTH)]
  }
  return [[left, ...FIGURE_WIDTHS.map((width, i) => (figures[i] ?? '').padStart(width))].join(' ')]
}

function lineRows(line: LocalBillLine, place: number, bill: LocalBill): PdfRow[] {
  const gst = isBillOfSupply(bill) ? '' : percentText(line.gstRateBps)
  const cells = tableRow(
    [String(place + 1), line.name, line.hsnCode],
    [
      line.isCharge ? '' : `${line.qty} ${line.unit}`.trim(),
      line.isCharge ? '' : amount(line.unitPricePaise),
      line.isLiquor ? 'No GST' : gst,
      line.isLiquor ? '-' : amount(line.taxablePaise),
      amount(line.totalPaise),
    ],
  )
  const notes = textsUnderLine(line, bill).flatMap((note) => wrapped(note, '    '))
  return [...cells.map(plain), ...notes]
}

/** The rows of each item. */
function itemRows(bill: LocalBill): PdfRow[][] {
  // Liquor goes below the other items under its own band, and the numbering runs on through both
  // groups.
  const { food, liquor } = splitLiquor(bill.lines)
  return [...food, ...liquor].map((line, i) => [
    ...(liquor.length > 0 && i === food.length ? [bold(LIQUOR_BAND)] : []),
    ...lineRows(line, i, bill),
  ])
}

function headings(bill: LocalBill): PdfRow[] {
  const gst = isBillOfSupply(bill) ? '' : 'GST%'
  const figures = ['Qty', 'Rate', gst, 'Taxable', 'Amount']
  return tableRow(['#', 'Item', 'HSN/SAC'], figures).map(bold)
}

function totalRow({ label, value, strong }: TotalRow): PdfRow[] {
  // A total without a value is a sentence, so it is wrapped from the left margin and not set in
  // the column of figures.
  if (!value) return wrapped(label)
  const text = toRight(`${label.padEnd(18)}${value.replace('₹', 'Rs.').padStart(16)}`)
  return [{ text, bold: strong }]
}

function numberRow(bill: LocalBill): string {
  const date = `Date ${billDayText(bill)}`
  const room = WIDTH - date.length
  // The number is cut to one character less than the room, so a long one still leaves a blank
  // before the date, which stays whole at the right edge.
  return `${numberLabelOf(bill)} ${bill.number}`.slice(0, room - 1).padEnd(room) + date
}

function headRows(bill: LocalBill): PdfRow[] {
  const { seller, buyer } = bill
  const shopName = shopNameOf(bill)
  const state = seller.stateCode ? `   State code ${seller.stateCode}` : ''
  return [
    ...(shopName ? [bold(shopName)] : []),
    ...wrapped(legalNameOf(bill)),
    ...wrapped(seller.address),
    ...wrapped(seller.phone),
    ...wrapped(seller.gstin && `GSTIN ${seller.gstin}${state}`),
    ...(seller.registrations ?? []).map((pair) => plain(pair.join(' '))),
    plain(''),
    bold(titleOf(bill)),
    ...(bill.cancelled ? [bold(cancelledText(bill))] : []),
    plain(numberRow(bill)),
    ...wrapped(placeOfSupplyText(bill)),
    plain(reverseChargeText(bill)),
    ...wrapped(zeroRatedText(bill)),
    ...bill.tradePairs.flatMap((pair) => wrapped(pair.join(': '))),
    ...(showsCompositionDeclaration(bill.sellerRegistrationType)
      ? [bold(COMPOSITION_DECLARATION)]
      : []),
    RULE,
    bold(bill.heading ? 'To' : 'Billed to'),
    plain(buyer.name),
    ...wrapped(buyer.address),
    ...wrapped(buyer.phone),
    ...wrapped(buyer.gstin && `GSTIN ${buyer.gstin}`),
    ...(buyer.facts ?? []).flatMap((pair) => wrapped(pair.join(': '))),
    RULE,
  ]
}

function footRows(bill: LocalBill): PdfRow[] {
  const terms = termsText(bill)
  const shopName = shopNameOf(bill)
  const powered = poweredBy(' - ')
  const signatory = 'Authorised signatory'
  return [
    ...(terms === null ? [] : [plain(''), bold('Terms'), ...wrapped(terms)]),
    plain(''),
    ...(shopName ? [plain(toRight(`For ${shopName}`))] : []),
    plain(''),
    // In a row of its own it used to print a sheet for itself.
    plain(powered + signatory.padStart(WIDTH - powered.length)),
  ]
}

function cutInSheets(bill: LocalBill, label: string | null, perSheet: number): PdfRow[][] {
  const items = itemRows(bill)
  // Everything up to the last item may break anywhere; the last item, the totals and the foot form
  // the end, which is kept together where possible.
  const before = [
    ...(label ? [bold(toRight(label.toUpperCase()))] : []),
    ...headRows(bill),
    ...headings(bill),
    ...items.slice(0, -1).flat(),
  ]
  const end = [
    ...items.slice(-1).flat(),
    RULE,
    ...totalRows(bill).flatMap(totalRow),
    ...footRows(bill),
  ]
  // The remainder is the number of rows already on the sheet where the end would begin. At 60 rows
  // a sheet, 50 before and 15 at the end do not fit, so the end starts a new sheet. An end longer
  // than a sheet cannot be kept whole and simply runs on.
  const fits = (before.length % perSheet) + end.length <= perSheet || end.length > perSheet
  const parts = fits ? [[...before, ...end]] : [before, end]
  return parts.flatMap((rows) =>
    Array.from({ length: Math.ceil(rows.length / perSheet) }, (_, sheet) =>
      rows.slice(sheet * perSheet, (sheet + 1) * perSheet),
    ),
  )
}

/** The sheet's own number, and the row that keeps it apart. */
const SHEET_FOOT = 2

/** One copy of the bill, sheet by sheet: the last one has the total, and the item before it. */
export function sheetsOf(bill: LocalBill, label: string | null, perSheet: number): PdfRow[][] {
  // A bill that fits on one sheet gets no sheet number. Otherwise it is cut again with two rows
  // fewer, since the foot needs room on each sheet.
  const one = cutInSheets(bill, label, perSheet)
  if (one.length === 1) return one
  const sheets = cutInSheets(bill, label, perSheet - SHEET_FOOT)
  // Blank rows fill the sheet up to its last row, which takes the number. At least one is added,
  // because the cut left two rows free.
  return sheets.map((rows, at) => [
    ...rows,
    ...Array.from({ length: perSheet - 1 - rows.length }, () => plain('')),
    plain(toRight(sheetFootText(bill.number, at + 1, sheets.length))),
  ])
}
