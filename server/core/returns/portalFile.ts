/*
 * Lays out a prepared GSTR-1 as the object that the portal takes: short field names, amounts in
 * rupees, rates in percent. Control starts in gstr1File, which hands each section to the small row
 * functions above it. Invoices, notes and advances come from the Gstr1 argument, while the untaxed
 * sums and the HSN summary are reckoned from the sold lines, so both arguments have to cover the
 * same days. Money is added up in whole paise and divided by 100 only when a row is drawn, so that
 * sums gather no fractions. The shop is read for the GSTIN, the turnover and the shipping bills.
 */
import { dayDigits } from '#/billing/dayDigits'
import { nearestOver } from '#/billing/rounding'
import type { HsnRow } from '#/tax/returns/client'
import type { Shop } from '../../frame/shop'
import type { Days, Sold } from '../books/voucher'
import { signedQuantity } from '../stock/stock'
import { yearUpTo } from '../books/years'
import { businessOf, filingGstin } from '../business/business'
import { turnoverOf } from '../figures/passedOn'
import { type AtRate, isUntaxed, type ReturnDocument, type Taxes } from './documents'
import type { DocumentSeries } from './documentSeries'
import { type AppSales, type Gstr1, hsnSummary, type SmallSales } from './gstr1'
import { portalUnit } from './portalUnits'

/** The portal's own names, in rupees. */

const rupees = (paise: number): number => paise / 100

/**
 * A row carries either iamt or the pair camt and samt, never both, and the caller's interState
 * decides which, not the amounts. Union territory tax has no field of its own and goes into samt.
 * Cess is given either way, even at zero.
 */
const taxes = ({ IGST, CGST, SGST, UTGST, CESS }: Taxes, interState: boolean) => ({
  ...(interState ? { iamt: rupees(IGST) } : { camt: rupees(CGST), samt: rupees(SGST + UTGST) }),
  csamt: rupees(CESS),
})

/**
 * One entry for each rate on the document, numbered from 1. Basis points become percent: 1800 is
 * written as 18. The taxes of a rate are renamed to paid because the function taxes would
 * otherwise be hidden here.
 */
const items = (rates: readonly AtRate[], interState: boolean) =>
  rates.map(({ rateBps, taxablePaise, taxes: paid }, at) => ({
    num: at + 1,
    itm_det: { txval: rupees(taxablePaise), rt: rateBps / 100, ...taxes(paid, interState) },
  }))

const isSez = ({ supplyType }: ReturnDocument): boolean => supplyType === 'SEZ'

/**
 * For a supply to an SEZ the type tells whether tax was charged: SEWP with it, SEWOP without. Any
 * other document is R, taxed or not.
 */
const kindOf = (document: ReturnDocument): string =>
  isSez(document) ? (hasTax(document) ? 'SEWP' : 'SEWOP') : 'R'

const invoice = (document: ReturnDocument) => ({
  inum: document.number,
  idt: dayDigits(document.day),
  val: rupees(document.totalPaise),
  pos: document.place,
  rchrg: document.reverseCharge ? 'Y' : 'N',
  inv_typ: kindOf(document),
  itms: items(document.rates, document.interState),
})

/**
 * Holds what notes to registered and unregistered buyers have in common; gstr1File adds the fields
 * in which the two sections differ.
 */
const note = (document: ReturnDocument) => ({
  ntty: document.type === 'credit-note' ? 'C' : 'D',
  nt_num: document.number,
  nt_dt: dayDigits(document.day),
  val: rupees(document.totalPaise),
  pos: document.place,
  itms: items(document.rates, document.interState),
})

/**
 * Unlike the other rows, this one names all the tax heads, since one operator's sum has no single
 * place of supply that would choose between them.
 */
const throughApp = ({ etin, taxablePaise, taxes: paid }: AppSales) => ({
  etin,
  suppval: rupees(taxablePaise),
  igst: rupees(paid.IGST),
  cgst: rupees(paid.CGST),
  sgst: rupees(paid.SGST + paid.UTGST),
  cess: rupees(paid.CESS),
  flag: 'N',
})

/**
 * Looks at IGST alone, which is enough for the exports and SEZ supplies it is asked about: those
 * count as inter-state. It would say no for a local sale with CGST and SGST.
 */
const hasTax = ({ rates }: ReturnDocument): boolean => rates.some(({ taxes: { IGST } }) => IGST > 0)

/** Documents of one buyer or one state stand together. */
const grouped = <Row>(
  documents: readonly ReturnDocument[],
  by: (document: ReturnDocument) => string,
  draw: (name: string, group: ReturnDocument[]) => Row,
): Row[] => [...Map.groupBy(documents, by)].map(([name, group]) => draw(name, group))

const small = ({ place, interState, rateBps, taxablePaise, taxes: paid }: SmallSales) => ({
  sply_ty: interState ? 'INTER' : 'INTRA',
  pos: place,
  typ: 'OE',
  rt: rateBps / 100,
  txval: rupees(taxablePaise),
  ...taxes(paid, interState),
})

/**
 * Serves both advances received and advances adjusted. Each place and rate gets a row of its own,
 * with a single entry in itms.
 */
const paidAhead = ({ place, interState, rateBps, taxablePaise, taxes: paid }: SmallSales) => ({
  sply_ty: interState ? 'INTER' : 'INTRA',
  pos: place,
  itms: [{ rt: rateBps / 100, ad_amt: rupees(taxablePaise), ...taxes(paid, interState) }],
})

/**
 * The fields that are added when two HSN rows become one. Code, unit and rate are missing because
 * they form the key, and quantity because it is no plain number of paise; inPortalUnits handles it
 * apart.
 */
const SUMS = [
  'taxableAmountPaise',
  'igstPaise',
  'cgstPaise',
  'sgstPaise',
  'utgstPaise',
  'cessPaise',
] as const satisfies (keyof HsnRow)[]

/** Units that the portal does not tell apart stand in one row: it takes no two that are alike. */
function inPortalUnits(rows: readonly HsnRow[]): HsnRow[] {
  const known = new Map<string, HsnRow>()
  for (const row of rows) {
    // Codes that begin with 99 are services, which have no unit of quantity. Goods go through
    // portalUnit, where different units can end as the same one, such as OTH.
    const unit = row.code.startsWith('99') ? 'NA' : portalUnit(row.unit)
    const name = `${row.code} ${unit} ${row.gstRateBps}`
    const sum = known.get(name)
    if (!sum) {
      // The row is copied because later rows are added into it; without the copy the caller's own
      // rows would change. The description stays that of the first row.
      known.set(name, { ...row, unit })
      continue
    }
    for (const field of SUMS) sum[field] += row[field]
    // Quantities are added as whole thousandths to keep binary fractions out of the sum: 1.5 and
    // 0.25 become 1500 and 250, together 1750.
    const millis = [sum, row].map(({ quantity }) => Math.round(Number(quantity) * 1000))
    sum.quantity = signedQuantity(millis.reduce((all, one) => all + one, 0))
  }
  return [...known.values()]
}

/** The portal takes two decimals, and may refuse the whole return for a third. */
export const portalQuantity = (quantity: number): number =>
  nearestOver(Math.round(quantity * 1000), 10) / 100

/**
 * Rows are numbered after the merging, so num runs without gaps. The description is cut to 30
 * characters.
 */
const hsn = (rows: readonly HsnRow[]) =>
  inPortalUnits(rows).map((row, at) => ({
    num: at + 1,
    hsn_sc: row.code,
    desc: row.description.slice(0, 30),
    uqc: row.unit,
    qty: portalQuantity(Number(row.quantity)),
    rt: row.gstRateBps / 100,
    txval: rupees(row.taxableAmountPaise),
    iamt: rupees(row.igstPaise),
    camt: rupees(row.cgstPaise),
    samt: rupees(row.sgstPaise + row.utgstPaise),
    csamt: rupees(row.cessPaise),
  }))

/**
 * Document type in the books, number in the portal's table, and the portal's wording. The number
 * is fixed and not the position in this list: 3 is not used here, so debit notes are 4 although
 * they stand third.
 */
const SERIES_KINDS = [
  ['invoice', 1, 'Invoices for outward supply'],
  ['self-invoice', 2, 'Invoices for inward supply from unregistered person'],
  ['sales-debit-note', 4, 'Debit Note'],
  ['credit-note', 5, 'Credit Note'],
  ['receipt', 6, 'Receipt Voucher'],
  ['payment-voucher', 7, 'Payment Voucher'],
] as const

const series = (all: readonly DocumentSeries[]) =>
  SERIES_KINDS.flatMap(([kind, number, name]) => {
    // A kind may have several series, which become numbered entries under one heading; a kind
    // without any is left out. The count takes in cancelled numbers: 50 with 3 cancelled gives
    // totnum 50, cancel 3 and net_issue 47.
    const mine = all.filter(({ documentType }) => documentType === kind)
    if (mine.length === 0) return []
    return {
      doc_num: number,
      doc_typ: name,
      docs: mine.map(({ from, to, count, cancelled }, at) => ({
        num: at + 1,
        from,
        to,
        totnum: count,
        cancel: cancelled,
        net_issue: count - cancelled,
      })),
    }
  })

/**
 * The part of an invoice record that concerns customs. Each field is optional, as an export can be
 * reported before its shipping bill is known.
 */
interface ShippingBill {
  shippingBillNumber?: string
  shippingBillDate?: string
  portCode?: string
}

/** Customs tell of it too: only an export that is found there gets its tax back. */
function shippingBill(shop: Shop, { documentId }: ReturnDocument) {
  const bill = shop.records<ShippingBill>('invoice').find(documentId)
  // Without a record all three names are undefined, and a missing or empty value leaves its key
  // out of the row instead of sending a blank.
  const { shippingBillNumber: sbnum, shippingBillDate: day, portCode: sbpcode } = bill ?? {}
  return {
    ...(sbpcode && { sbpcode }),
    ...(sbnum && { sbnum }),
    ...(day && { sbdt: dayDigits(day) }),
  }
}

/** Sales without tax, in one sum for each kind of buyer. */
function untaxed(lines: readonly Sold[]) {
  const rows = new Map<string, { nil: number; outside: number }>()
  for (const line of lines) {
    // Sales made on behalf of somebody else are left out of these sums, as are lines that bear
    // tax.
    if (line.onBehalf || !isUntaxed(line)) continue
    // Makes one of four keys, such as INTRB2B for a registered buyer in another state or INTRAB2C
    // for a consumer in the same one.
    const kind = `${line.interState ? 'INTR' : 'INTRA'}${line.gstin ? 'B2B' : 'B2C'}`
    const row = rows.get(kind) ?? { nil: 0, outside: 0 }
    rows.set(kind, row)
    // Liquor is outside GST and is summed apart from the other untaxed sales. The exempt amount
    // below is always 0, so exempt goods are told under nil.
    row[line.isLiquor ? 'outside' : 'nil'] += line.taxablePaise
  }
  return [...rows].map(([kind, { nil, outside }]) => ({
    sply_ty: kind,
    nil_amt: rupees(nil),
    expt_amt: 0,
    ngsup_amt: rupees(outside),
  }))
}

/** The return as the portal and its offline tool take it. */
export function gstr1File(
  shop: Shop,
  days: Days,
  lines: readonly Sold[],
  { b2b, b2cl, b2cs, exp, cdnr, cdnur, supeco, advances, adjusted, docs }: Gstr1,
): object {
  // Splits the HSN summary in two. The second half uses the exact opposite of this test, so a line
  // cannot fall into both halves or into neither.
  const isRegistered = ({ gstin }: Sold): boolean => gstin !== null
  const year = yearUpTo(days.to)
  // The return is named by the month it ends in: days up to 2026-06-30 give "062026", for June
  // alone as for the whole quarter.
  const lastMonth = `${days.to.slice(5, 7)}${days.to.slice(0, 4)}`
  return {
    gstin: filingGstin(businessOf(shop), days.to) ?? '',
    fp: lastMonth,
    cur_gt: rupees(turnoverOf(shop, year)),
    b2b: grouped(
      b2b,
      ({ gstin }) => gstin ?? '',
      (ctin, group) => ({ ctin, inv: group.map(invoice) }),
    ),
    b2cl: grouped(
      b2cl,
      ({ place }) => place,
      (pos, group) => ({
        pos,
        inv: group.map((document) => {
          // The group already names the place, so pos is dropped from the single invoices, along
          // with the reverse charge mark and the type.
          const { inum, idt, val, itms } = invoice(document)
          return { inum, idt, val, itms }
        }),
      }),
    ),
    b2cs: b2cs.map(small),
    exp: grouped(
      exp,
      (document) => (hasTax(document) ? 'WPAY' : 'WOPAY'),
      (exp_typ, group) => ({
        exp_typ,
        inv: group.map((document) => ({
          inum: document.number,
          idt: dayDigits(document.day),
          val: rupees(document.totalPaise),
          ...shippingBill(shop, document),
          itms: document.rates.map((rate) => ({
            txval: rupees(rate.taxablePaise),
            rt: rate.rateBps / 100,
            iamt: rupees(rate.taxes.IGST),
            csamt: rupees(rate.taxes.CESS),
          })),
        })),
      }),
    ),
    cdnr: grouped(
      cdnr,
      ({ gstin }) => gstin ?? '',
      (ctin, group) => ({
        ctin,
        nt: group.map((document) => ({
          ...note(document),
          rchrg: document.reverseCharge ? 'Y' : 'N',
          inv_typ: kindOf(document),
        })),
      }),
    ),
    cdnur: cdnur.map((document) => ({
      typ: document.supplyType === 'EXPORT' ? (hasTax(document) ? 'EXPWP' : 'EXPWOP') : 'B2CL',
      ...note(document),
      // No state of India has taken it in.
      ...(document.supplyType === 'EXPORT' && { pos: undefined }),
    })),
    nil: { inv: untaxed(lines) },
    at: advances.map(paidAhead),
    txpd: adjusted.map(paidAhead),
    ...(supeco.length > 0 && { supeco: { paytx: supeco.map(throughApp) } }),
    hsn: {
      hsn_b2b: hsn(hsnSummary(lines, isRegistered)),
      hsn_b2c: hsn(hsnSummary(lines, (line) => !isRegistered(line))),
    },
    doc_issue: { doc_det: series(docs) },
  }
}
