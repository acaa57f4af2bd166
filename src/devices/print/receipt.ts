/*
 * Turns a bill and its extras into the commands for one printed receipt, top to bottom: heading,
 * buyer, lines, totals and foot. `writeReceipt` settles once whether GST is shown, bundles that
 * with the writer, document and extras, and passes the bundle down, so the parts agree. Output
 * goes only through the writer, which also holds the current style and notes texts that need
 * drawing. The same code runs once to collect those texts and again to print them, so both runs
 * must write the same words in the same style or a picture's key will not match. Money stays in
 * paise until it is written.
 */
import { paidLabel } from '#/sell/issued/render/paidSource'
import { STILL_TO_PAY } from '#/sell/issued/render/standingRows'
import { formatAddress } from '#/billing/address'
import { isPaidForVehicle } from '#/billing/paidOnBehalf'
import { typed } from '#/billing/present'
import { ODD_PAISA_NOTE, showsOddPaisaNote } from '#/billing/registrationWords'
import { othersPayNote } from '#/billing/reverseCharge'
import { LIQUOR_BAND, splitLiquor } from '#/sell/bill/rules/liquorBand'
import type { LabelledField, SlipDocument, SlipExtras, SlipLine } from '#/sell/issued/types'
import { amount } from './amount'
import { FEED_AND_CUT, INITIALISE } from './escpos'
import {
  isWalkIn,
  istParts,
  millisOf,
  mrpSavedPaise,
  party,
  receiptRatePaise,
  upiAmountPaise,
} from './slipFigures'
import type { SlipWriter } from './slipWriter'

export interface ReceiptOptions {
  slip?: SlipExtras | null | undefined
  copyLabel?: string | null | undefined
}

interface Receipt {
  writer: SlipWriter
  document: SlipDocument
  slip: SlipExtras
  showGst: boolean
}

/**
 * Any type not listed here, such as INVOICE, is headed TAX INVOICE by `writeHead`, unless the
 * extras bring their own title.
 */
const TITLES: Readonly<Record<string, string>> = {
  ESTIMATE: 'ESTIMATE',
  CREDIT_NOTE: 'CREDIT NOTE',
  BILL_OF_SUPPLY: 'BILL OF SUPPLY',
}

const SOURCES: Readonly<Record<string, string>> = {
  CASH: 'Cash',
  UPI: 'UPI',
  BANK: 'Bank transfer',
  CARD: 'Card',
  CHEQUE: 'Cheque',
  OTHER: 'Other',
}

const rupees = (paise: number): string => `Rs.${amount(paise)}`

function writeFields({ writer }: Receipt, fields: readonly LabelledField[] | undefined): void {
  for (const { label, value } of fields ?? []) writer.text(`${label}: ${value}`)
}

function writeHead(receipt: Receipt, copyLabel: string | null | undefined): void {
  const { writer, document, slip, showGst } = receipt
  const seller = party(document.sellerSnapshot)
  // `cut` keeps a long copy label to one line, where `text` would wrap it.
  if (copyLabel) writer.bold(() => writer.cut(copyLabel.toUpperCase()))
  if (seller.name) writer.bold(() => writer.text(seller.name))
  const { address } = document.sellerSnapshot
  writer.text(typeof address === 'string' ? address : formatAddress(address))
  writer.text(document.sellerSnapshot.phone)
  if (seller.gstin) writer.line(`GSTIN ${seller.gstin}`)
  for (const pair of slip.registrations ?? []) writer.text(pair.join(' '))

  const title = slip.title ?? TITLES[document.documentType] ?? 'TAX INVOICE'
  writer.bold(() => writer.line(title))
  const day = istParts(document.documentDate).date
  const billed = document.billedAt ? istParts(document.billedAt) : null
  // With GST shown the number stands alone, as "INV/7"; without it the row reads "Bill no. INV/7".
  const label = showGst ? '' : `${slip.numberLabel ?? 'Bill no.'} `
  // The time is printed only when billing fell on the document's own day in India. Billed at 09:37
  // UTC on 1 July, a bill of that day shows 03:07 pm; billed the day before, it shows no time,
  // which would otherwise seem to belong to the printed date.
  const time = billed?.date === day ? ` ${billed.time}` : ''
  writer.line(`${label}${document.documentNumber}  ${day}${time}`)
  if (document.status === 'CANCELLED') writer.line('*** CANCELLED ***')
}

function writeBuyer(receipt: Receipt): void {
  const { writer, document, slip } = receipt
  const buyer = party(document.buyerSnapshot)
  // A walk-in name with a GSTIN is still printed, because `isWalkIn` holds only when there is no
  // GSTIN.
  if (buyer.name && !isWalkIn(buyer)) writer.cut(`To: ${buyer.name}`)
  if (buyer.gstin) writer.line(`GSTIN ${buyer.gstin}`)
  writeFields(receipt, document.partyCustomFields)

  const references: [string, string | null | undefined][] = [
    ['PO', document.poNumber],
    ['Delivery', document.deliveryDate && istParts(document.deliveryDate).date],
    ['LR no.', document.dispatchNumber],
    ['Vehicle', document.vehicleNumber],
    ['Transporter', document.transporterName],
    ['E-way bill', document.ewayBillNumber],
    ['Salesperson', slip.showSalesperson ? document.salesperson : null],
  ]
  for (const [label, value] of references) if (value) writer.pair(label, value)
  for (const [label, value] of slip.tradePairs ?? []) if (value) writer.text(`${label}: ${value}`)
}

/**
 * Builds the left half of a line's figures, such as "2 PCS + 1 Free x 50.00 5% 1006", where 500
 * basis points become 5%. A charge has no quantity or rate to show. Liquor says "No GST" even when
 * the receipt hides GST.
 */
function lineDetail(line: SlipLine, showGst: boolean): string {
  const free = millisOf(line.freeQuantity) > 0 ? ` + ${line.freeQuantity} Free` : ''
  const unit = line.unit ? ` ${line.unit}` : ''
  const sold = line.isCharge
    ? 'Charge'
    : `${line.quantity}${unit}${free} x ${amount(receiptRatePaise(line))}`
  const gst = showGst ? ` ${line.gstRateBps / 100}%` : ''
  const code = line.hsnCode ?? line.sacCode
  return `${sold}${line.isLiquor ? ' No GST' : gst}${code ? ` ${code}` : ''}`
}

function writeLines(receipt: Receipt): void {
  const { writer, document, slip, showGst } = receipt
  // Notes are matched to lines by position, so they must be attached before `splitLiquor` regroups
  // the lines.
  const lines = document.lines.map((line, i) => ({ ...line, notes: slip.lines?.[i]?.notes ?? [] }))
  const { food, liquor } = splitLiquor(lines)
  for (const line of [...food, ...liquor]) {
    // Compares by identity, so the band comes once, above the first liquor line. Without liquor,
    // `liquor[0]` is undefined and matches nothing.
    if (line === liquor[0]) writer.text(LIQUOR_BAND)
    writer.text(line.sourceName)
    writer.text(typed(line.description))
    writer.pair(lineDetail(line, showGst), amount(line.lineTotalPaise))
    // Only an explicit false hides the MRP; an unset option shows it.
    if (line.mrpPaise != null && slip.showMrp !== false) {
      writer.line(`  MRP ${amount(line.mrpPaise)}`)
    }
    for (const note of line.notes) writer.text(note)
    writeFields(receipt, line.customFields)
  }
}

function writeDiscounts({ writer, document }: Receipt): void {
  const { discountPaise = 0, billDiscountPaise = 0 } = document
  const off = (label: string, paise: number) => {
    if (paise > 0) writer.pair(label, `-${amount(paise)}`)
  }
  // `discountPaise` includes the bill discount, so 300 with a bill discount of 100 prints 2.00 off
  // items and 1.00 off the bill. A bill discount larger than the whole would make the item part
  // negative, so then one row shows the total discount.
  if (billDiscountPaise > 0 && billDiscountPaise <= discountPaise) {
    off('Item discount', discountPaise - billDiscountPaise)
    off('Bill discount', billDiscountPaise)
  } else off('Discount', discountPaise)
}

/** While a state is not known the tax has no heads, but it is in the total. */
function headlessTaxPaise(document: SlipDocument): number {
  const { cgstPaise, sgstPaise, utgstPaise = 0, igstPaise } = document
  // A single amount under any head means the tax is already split, and adding the line taxes would
  // count it twice.
  if (cgstPaise + sgstPaise + utgstPaise + igstPaise > 0) return 0
  return document.lines.reduce((sum, line) => sum + (line.taxPaise ?? 0), 0)
}

function writeTax({ writer, document }: Receipt, liquorPaise: number): void {
  const { cgstPaise, sgstPaise, utgstPaise = 0, igstPaise, cessPaise = 0 } = document
  const headlessPaise = headlessTaxPaise(document)
  // Liquor has its own row in `writeTotals`, so it is taken out of the taxable figure here.
  writer.pair('Taxable', amount(document.taxableAmountPaise - liquorPaise))
  // An interstate bill shows IGST even at zero. Otherwise tax without heads becomes one GST row,
  // and only after that come CGST with UTGST or SGST.
  if (igstPaise > 0 || document.interState) writer.pair('IGST', amount(igstPaise))
  else if (headlessPaise > 0) writer.pair('GST', amount(headlessPaise))
  else {
    writer.pair('CGST', amount(cgstPaise))
    if (utgstPaise > 0) writer.pair('UTGST', amount(utgstPaise))
    else writer.pair('SGST', amount(sgstPaise))
  }
  if (cessPaise > 0) writer.pair('Cess', amount(cessPaise))
}

/** In large letters, unless the figure would break. */
function writeTotal(writer: SlipWriter, total: string): void {
  const write = () => writer.pair('TOTAL', total)
  // Large letters halve the columns. On 32 columns, "Rs.1,23,456.00" has 14 characters and fits in
  // 16, though TOTAL then moves to a row of its own; a figure of 17 or more would be split, so it
  // stays at normal width.
  if (total.length > writer.columns / 2) write()
  else writer.large(write)
}

function writeTotals(receipt: Receipt): void {
  const { writer, document, slip, showGst } = receipt
  const { cgstPaise, sgstPaise, utgstPaise = 0, igstPaise, cessPaise = 0 } = document
  // Missing, zero and negative amounts leave no row.
  const above0 = (label: string, paise: number | undefined) => {
    if (paise && paise > 0) writer.pair(label, amount(paise))
  }
  const liquorPaise = splitLiquor(document.lines).liquor.reduce(
    (sum, line) => sum + line.lineTotalPaise,
    0,
  )
  writeDiscounts(receipt)
  if (showGst) writeTax(receipt, liquorPaise)
  above0('Liquor (no GST)', liquorPaise)
  above0(document.landLabel ?? 'Land (1/3, no GST)', document.landDeductionPaise)
  above0(
    isPaidForVehicle(document.lines) ? 'Paid to RTO/insurer' : 'Paid on your behalf',
    document.pureAgentPaise,
  )
  const headsPaise = cgstPaise + sgstPaise + utgstPaise + igstPaise
  // The note needs some tax to speak of: under heads, without heads, or as cess.
  if (document.reverseCharge && headsPaise + headlessTaxPaise(document) + cessPaise > 0) {
    writer.text(othersPayNote(document))
  }
  const roundOff = document.roundOffPaise ?? 0
  // Rounding can go down as well as up, so it is tested against zero and not passed to `above0`.
  if (roundOff !== 0) writer.pair('Round off', amount(roundOff))
  if (showsOddPaisaNote(cgstPaise, sgstPaise, roundOff)) writer.text(ODD_PAISA_NOTE)
  above0('TCS (income tax)', document.tcsPaise)
  writer.bold(() => writeTotal(writer, rupees(document.totalPaise)))

  for (const [label, paise] of slip.kept ?? []) writer.pair(label, rupees(paise))
  for (const { source, amountPaise } of document.paidBy ?? []) {
    if (amountPaise > 0) writer.pair(paidLabel(source, SOURCES[source]), rupees(amountPaise))
  }
  for (const [label, paise] of slip.balance ?? []) writer.pair(label, rupees(paise))
  const { stillToPayPaise } = slip
  if (stillToPayPaise) writer.bold(() => writer.pair(STILL_TO_PAY, rupees(stillToPayPaise)))
  writer.text(slip.oldBalance)
}

function writePayment({ writer, slip }: Receipt): void {
  if (slip.upiUri) {
    const paise = upiAmountPaise(slip.upiUri)
    // `upiAmountPaise` reads only amounts with two decimals: am=105.00 gives Rs.105.00, while
    // am=250 gives null and the line names no sum.
    writer.bold(() => writer.line(paise === null ? 'Scan to pay' : `Scan to pay ${rupees(paise)}`))
    // Smaller modules keep the code narrower on the 32-column paper.
    writer.qr(slip.upiUri, writer.columns === 48 ? 6 : 5)
    writer.line('with any UPI app')
    if (slip.upiId) writer.cut(`UPI ${slip.upiId}`)
  }
  if (slip.payLink) writer.text(`Or pay online: ${slip.payLink}`)
  if (slip.reviewUrl) {
    writer.raw(10)
    writer.qr(slip.reviewUrl, 4)
    writer.text('Happy with us? Scan to review us on Google')
  }
}

function writeFoot(receipt: Receipt): void {
  const { writer, document, slip } = receipt
  writer.text(slip.pharmacist)
  const terms = typed(document.terms)
  if (terms) {
    writer.bold(() => writer.line(document.documentType === 'CREDIT_NOTE' ? 'Reason' : 'Terms'))
    writer.text(terms)
    writer.rule()
  }
  // Pharmacist and terms are written before this and stay left-aligned; everything after it is
  // centred.
  writer.centre(true)
  writer.text(slip.declaration)
  // Free pieces count at full MRP: 3 pieces at 60.00 sold for 105.00 save 75.00.
  const savedPaise = mrpSavedPaise(document.lines)
  if (savedPaise > 0) writer.bold(() => writer.text(`You saved ${rupees(savedPaise)} on MRP`))
  writePayment(receipt)
  writer.line('Thank you, visit again')
  writer.text(slip.poweredBy)
}

/** One copy, from the first command to the cut. */
export function writeReceipt(
  writer: SlipWriter,
  document: SlipDocument,
  { slip, copyLabel }: ReceiptOptions,
): void {
  // The extras decide when they say either true or false; only without their word does a bill of
  // supply hide GST.
  const showGst = slip?.showGst ?? document.documentType !== 'BILL_OF_SUPPLY'
  const receipt: Receipt = { writer, document, slip: slip ?? {}, showGst }
  writer.raw(...INITIALISE)
  writer.centre(true)
  writeHead(receipt, copyLabel)
  writer.centre(false)
  writeBuyer(receipt)
  writer.rule()
  writeLines(receipt)
  writer.rule()
  writeTotals(receipt)
  writer.rule()
  writeFoot(receipt)
  // Every copy ends in its own cut, so several copies in one job come out as separate slips.
  writer.raw(...FEED_AND_CUT)
}
