import type { Gstr1Draft } from '#/tax/returns/client'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days, Sold } from '../books/voucher'
import { documentsOf, isNote, taxOf } from './documents'
import { filingId } from './filings'
import { type Gstr1, gstr1Of } from './gstr1'
import { gstr1Advances, gstr1Income, gstr1Lines, toldAdvances } from './lateSales'
import { daysOfPeriod, periodOfMonth } from './periods'
import { gstr1File } from './portalFile'
import { blockersOf } from './warnings'

/** A GSTR-1 as its page shows it, with the file for the portal. */
export interface SalesReturn {
  rows: Gstr1
  draft: Gstr1Draft
  netTaxPaise: number
  /** What keeps the portal from taking it. */
  blockers: string[]
  file: object
}

/** As they were prepared, by the return's id: bills that come or are cancelled later change no file that was made. */
export const keptSales = (shop: Shop): Records<SalesReturn> =>
  shop.records<SalesReturn>('gstFilingSales')

function draftOf(lines: readonly Sold[]): Gstr1Draft {
  const documents = documentsOf(lines).map((document) => ({
    document,
    documentId: document.documentId,
    number: document.number,
    totalTaxPaise: Math.abs(document.rates.reduce((sum, { taxes }) => sum + taxOf(taxes), 0)),
  }))
  return {
    b2b: documents.flatMap(({ document: { gstin, ...document }, ...row }) =>
      gstin && !isNote(document) ? { ...row, gstin } : [],
    ),
    creditNotes: documents.flatMap(({ document: { type }, ...row }) =>
      type === 'credit-note' ? row : [],
    ),
  }
}

const netTaxOf = (lines: readonly Sold[]): number =>
  documentsOf(lines)
    .filter(({ reverseCharge }) => !reverseCharge)
    .flatMap(({ rates }) => rates)
    .reduce((sum, { taxes }) => sum + taxOf(taxes), 0)

/** Each of them is worked out when it is read: most who ask want one alone. */
function fromBooks(shop: Shop, days: Days): SalesReturn {
  let read: Sold[] | undefined
  const lines = () => (read ??= [...gstr1Lines(shop, days)])
  let grouped: Gstr1 | undefined
  const rows = () => (grouped ??= gstr1Of(shop, days, lines()))
  return {
    get rows() {
      return rows()
    },
    get draft() {
      return draftOf(lines())
    },
    get netTaxPaise() {
      const billless = [...gstr1Advances(shop, days), ...gstr1Income(shop, days)]
      return billless.reduce((sum, { taxes }) => sum + taxOf(taxes), netTaxOf(lines()))
    },
    get blockers() {
      return blockersOf(shop, lines())
    },
    get file() {
      return gstr1File(shop, days, lines(), rows())
    },
  }
}

/** Whoever sees a part of the sales gets that part, also of a return that was prepared. */
export function salesReturn(shop: Shop, days: Days): SalesReturn {
  const month = days.from.slice(0, 7)
  const period = [false, true]
    .map((isQuarterly) => periodOfMonth(month, isQuarterly))
    .find((one) => {
      const { from, to } = daysOfPeriod(one)
      return from === days.from && to === days.to
    })
  const prepared = period && !shop.isLimited && keptSales(shop).find(filingId('GSTR1', period))
  return prepared || fromBooks(shop, days)
}

export function keepSales(shop: Shop, period: string): void {
  const id = filingId('GSTR1', period)
  const days = daysOfPeriod(period)
  const { rows, draft, netTaxPaise, blockers, file } = fromBooks(shop, days)
  const made = { rows, draft, netTaxPaise, blockers, file }
  const advances = gstr1Advances(shop, days)
  keptSales(shop).put(id, made, made)
  toldAdvances(shop).put(id, { advances }, { advances })
}

export function forgetSales(shop: Shop, id: string): void {
  keptSales(shop).remove(id)
  toldAdvances(shop).remove(id)
}

/** Asked every minute: the record itself may name thousands of bills. */
export const hasKeptSales = (shop: Shop, id: string): boolean =>
  shop.row(
    `SELECT id FROM records WHERE business_id = :business AND kind = 'gstFilingSales' AND id = :id`,
    { id },
  ) !== undefined
