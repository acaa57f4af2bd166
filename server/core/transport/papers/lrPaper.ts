/*
 * Prints a lorry receipt as HTML, one section for each copy asked for, on A4 or A5. lrPaper picks
 * the copy names and page style, and copyHtml lays out one copy from rows that goodsRows and
 * moneyRows prepare. Amounts are derived from the receipt at print time through lrTotals, while
 * parties, branches and the shop's own details are looked up as they stand now.
 */
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { CHARGE_KEYS } from '#/desks/transport/rules/lorryReceipt'
import { lrTotals } from '#/desks/transport/rules/lrMoney'
import {
  CHARGE_WORDS,
  GST_PAID_BY_WORDS,
  PAYMENT_BASIS_WORDS,
  RATE_BASIS_WORDS,
} from '#/desks/transport/rules/lrWords'
import { lrQrText } from '#/desks/transport/rules/lrScan'
import { formatAddress } from '#/billing/address'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import { businessOf } from '../../business/business'
import { type Row, rowsHtml } from '../../papers/rowsHtml'
import { qrHtml } from '../../papers/qrHtml'
import { contacts } from '../../parties/parties'
import { lrBranches } from '../branches'
import { isReverse } from '../freightTax'
import type { Receipt } from '../lorryReceipts'
import { linesHtml, page, shopHead } from './shopHead'

type Lr = Saved<Receipt>

/** One each for who sends, who receives and who drives; the rest stay in the office. */
const COPIES = ['Consignor copy', 'Consignee copy', 'Driver copy', 'Office copy']
/**
 * Follows the list above, so a further copy name raises this limit by itself.
 */
export const MOST_COPIES = COPIES.length

const AT_OWNERS_RISK =
  "Goods are carried at owner's risk. The carrier is not answerable for leakage, breakage or delay on the way."
const AT_DELIVERY = 'Shortage or damage has to be written on this receipt at delivery.'

/**
 * Whatever is not CARRIER, a missing value included, counts as the owner's risk. The Risk row in
 * goodsRows makes the same test, and the two must stay alike or the paper contradicts itself.
 */
const usualTerms = ({ riskBy }: Lr): string =>
  riskBy === 'CARRIER' ? AT_DELIVERY : `${AT_OWNERS_RISK} ${AT_DELIVERY}`

/**
 * The title goes into the HTML as it is, so it has to be fixed wording; the party's own details
 * are escaped by linesHtml. A contact that is not found leaves the cell with its title alone.
 */
function partyHtml(shop: Shop, title: string, id: string): string {
  const party = contacts(shop.whole).find(id)
  const { displayName = '', billingAddress, gstin, phone } = party ?? {}
  const address = billingAddress ? formatAddress(billingAddress) : null
  return `<td><b>${title}</b><br>${linesHtml(displayName, address, gstin && `GSTIN ${gstin}`, phone)}</td>`
}

function goodsRows(lr: Lr): Row[] {
  const { packages, packageUnit = 'packages', weightKg, declaredValuePaise } = lr
  return [
    ['Packages', packages ? `${packages} ${packageUnit}` : null],
    ['Weight', weightKg && `${weightKg} kg`],
    ['Declared value', declaredValuePaise === undefined ? null : formatPaise(declaredValuePaise)],
    [
      "Consignor's invoice",
      [
        lr.consignorInvoiceNo,
        lr.consignorInvoiceDate && dayDigits(lr.consignorInvoiceDate.slice(0, 10)),
        lr.consignorInvoiceValuePaise && formatPaise(lr.consignorInvoiceValuePaise),
      ]
        .filter(Boolean)
        .join(' · '),
    ],
    ['HSN', lr.goodsHsn],
    ['E-way bill no.', lr.ewayBillNo],
    ['Insurance policy no.', lr.insurancePolicyNo],
    ['Risk', lr.riskBy === 'CARRIER' ? "Carrier's risk" : "Owner's risk"],
  ]
}

/** Whom the tax office would ask: a party without a GSTIN cannot pay it, whatever was agreed. */
function gstPayer(shop: Shop, lr: Lr): string | null {
  // Under reverse charge the agreed payer is named. Otherwise it is the transporter, provided the
  // business has a GSTIN; without one there is no payer to name and the result is null.
  if (isReverse(shop.whole, lr)) return GST_PAID_BY_WORDS[lr.gstPaidBy]
  return businessOf(shop).gstin ? GST_PAID_BY_WORDS.TRANSPORTER : null
}

/**
 * The trim removes the space that is left over when the receipt has no rate basis.
 */
const rateText = ({ ratePaise = 0, rateBasis }: Lr): string =>
  `${formatPaise(ratePaise)} ${rateBasis ? RATE_BASIS_WORDS[rateBasis] : ''}`.trim()

/**
 * The bill total falls back to the total before GST when the receipt has no billed amount, and its
 * row is filled just where the two differ. With a total of 100000 paise, 118000 billed and an
 * advance of 20000, the bill total shows 118000 and the balance 98000. A receipt with the basis
 * PAID shows neither advance nor balance.
 */
function moneyRows(shop: Shop, lr: Lr): Row[] {
  const { freightPaise, totalPaise, advancePaise } = lrTotals(lr)
  const { billedPaise = totalPaise } = lr
  const isPaid = lr.paymentBasis === 'PAID'
  return [
    [lr.ratePaise ? `Freight at ${rateText(lr)}` : 'Freight', formatPaise(freightPaise)],
    ...CHARGE_KEYS.map((key): Row => {
      // A note typed for the other charge replaces the standard wording of that one row.
      const note = key === 'otherChargePaise' ? lr.otherChargeNote : null
      return [note || CHARGE_WORDS[key], lr[key] ? formatPaise(lr[key]) : null]
    }),
    ['Total before GST', formatPaise(totalPaise)],
    ['Bill total', billedPaise === totalPaise ? null : formatPaise(billedPaise)],
    ['Advance', !isPaid && advancePaise > 0 ? formatPaise(advancePaise) : null],
    ['Balance', !isPaid && advancePaise > 0 ? formatPaise(billedPaise - advancePaise) : null],
    ['Payment', PAYMENT_BASIS_WORDS[lr.paymentBasis]],
    ['GST payable by', gstPayer(shop, lr)],
  ]
}

function copyHtml(shop: Shop, lr: Lr, copy: string): string {
  // A missing id and an unknown branch both end as empty text. A branch without an address prints
  // its name with no trailing comma.
  const branch = (id: string | undefined) => {
    const { name, address } = (id && lrBranches(shop).find(id)) || {}
    return [name, address].filter(Boolean).join(', ')
  }
  const place = (name: string, pin = '') => `<b>${escapeHtml(name)}</b> ${escapeHtml(pin)}`
  const isCancelled = lr.status === 'CANCELLED'
  const facts: Row[] = [
    ['LR no.', lr.number],
    ['Date', dayDigits(lr.lrDate)],
    ['Vehicle no.', lr.vehicleNo],
    ['Driver', [lr.driverName, lr.driverPhone].filter(Boolean).join(', ')],
    ['Booked at', branch(lr.bookingBranchId)],
    ['Delivery at', branch(lr.deliveryBranchId)],
  ]
  // The terms are escaped before their line breaks become br tags; the other way round the tags
  // would be printed as text. Terms saved as empty text count as given, so the usual ones step in
  // only for null or undefined.
  return `<section>${shopHead(shop)}
    <table class="plain"><tr><td><h2>Consignment note (lorry receipt)${isCancelled ? ' — CANCELLED' : ''}</h2></td>
      <td class="n">${escapeHtml(copy)}</td></tr></table>
    <table><tr><td class="half"><table class="plain">${rowsHtml(facts)}</table></td>
      <td class="route">${place(lr.fromPlace, lr.fromPin)} to ${place(lr.toPlace, lr.toPin)}</td>
      <td class="code">${qrHtml(lrQrText(lr.id))}</td></tr></table>
    <table><tr>${partyHtml(shop, 'Consignor', lr.consignorContactId)}${partyHtml(shop, 'Consignee', lr.consigneeContactId)}</tr></table>
    <table><tr><td class="half"><b>Goods</b><br>${linesHtml(lr.goodsDescription)}<table class="plain">${rowsHtml(goodsRows(lr))}</table></td>
      <td><table class="plain">${rowsHtml(moneyRows(shop, lr))}</table></td></tr></table>
    <p class="quiet">${escapeHtml(lr.terms ?? usualTerms(lr)).replace(/\r?\n/g, '<br>')}</p>
    <table class="plain sign"><tr><td>Received in good order</td><td class="n">For the carrier</td></tr></table>
  </section>`
}

export function lrPaper(shop: Shop, lr: Lr, copies: number, size: 'A4' | 'A5'): string {
  // These rules come after the shared style in page, which is why the body size of 8pt wins over
  // the shared 10pt on A5.
  const style = `
    @page { size: ${size}; margin: ${size === 'A4' ? 12 : 7}mm; }
    ${size === 'A5' ? 'body { font-size: 8pt; }' : ''}
    .half { width: 50%; }
    .plain .n { white-space: normal; }
    .route { font-size: 1.2em; vertical-align: middle; }
    .code { width: 24mm; }
    .qr { display: block; width: 20mm; }
    .sign td { padding-top: 14mm; }`
  // A single copy carries no copy name. Three copies are for consignor, consignee and driver, and
  // a number above the length of the list gives no more than the list holds.
  const names = copies > 1 ? COPIES.slice(0, copies) : ['']
  return page(style, names.map((name) => copyHtml(shop, lr, name)).join(''))
}
