import { inPacks } from '#/billing/packUnits'
import type { HsnRow } from '#/tax/returns/client'
import { signedQuantity } from '../stock/stock'
import type { Shop } from '../../frame/shop'
import type { Days, Sold } from '../books/voucher'
import { businessOf } from '../business/business'
import type { AdvanceTax } from '../orders/advanceTax'
import { rateOf } from '../rates/rateBook'
import {
  addTaxes,
  asWritten,
  type AtRate,
  documentsOf,
  isNote,
  isUntaxed,
  noTaxes,
  type ReturnDocument,
  type Taxes,
  turned,
} from './documents'
import { documentSeries, type DocumentSeries } from './documentSeries'
import { gstr1Advances, gstr1Income, gstr1Lines } from './lateSales'

/** From this on, a sale to an unregistered buyer in another state is told by itself. */
const LARGE_PAISE = 1_00_000_00

/** Small sales in one state at one rate, less what came back. */
export interface SmallSales extends AtRate {
  place: string
  interState: boolean
}

export interface Gstr1 {
  b2b: ReturnDocument[]
  b2cl: ReturnDocument[]
  b2cs: SmallSales[]
  exp: ReturnDocument[]
  cdnr: ReturnDocument[]
  cdnur: ReturnDocument[]
  /** Orders of apps that pay their GST, less what was given back. */
  supeco: AppSales[]
  /** Taken for services that no bill of the period has. */
  advances: SmallSales[]
  /** Of the periods before, what bills have had since, or customers were given back. */
  adjusted: SmallSales[]
  hsn: HsnRow[]
  docs: DocumentSeries[]
}

const isLarge = ({ interState, billTotalPaise }: ReturnDocument): boolean =>
  interState && billTotalPaise > LARGE_PAISE

/** What was sold through one app. */
export interface AppSales {
  etin: string
  taxablePaise: number
  taxes: Taxes
}

type Section = 'supeco' | 'b2b' | 'b2cl' | 'b2cs' | 'exp' | 'cdnr' | 'cdnur'

function sectionOf(document: ReturnDocument): Section {
  const { gstin, supplyType, ecoGstin } = document
  if (ecoGstin) return 'supeco'
  if (isNote(document)) {
    if (gstin) return 'cdnr'
    return supplyType === 'EXPORT' || isLarge(document) ? 'cdnur' : 'b2cs'
  }
  if (supplyType === 'EXPORT') return 'exp'
  if (gstin) return 'b2b'
  return isLarge(document) ? 'b2cl' : 'b2cs'
}

/** What a period has left of the advances that came in it, and has used of those from before. */
function advancesOf(shop: Shop, days: Days): Pick<Gstr1, 'advances' | 'adjusted'> {
  const all = gstr1Advances(shop, days)
  const isNew = ({ day, receivedOn, taxablePaise }: AdvanceTax) =>
    // Of a month whose return was made: it waits again, or its bill came late.
    day < days.from ? taxablePaise > 0 : day === receivedOn || receivedOn >= days.from
  const rowsOf = (some: typeof all): SmallSales[] =>
    smallSales(some.map(({ rateBps, ...one }) => ({ ...one, rates: [{ rateBps, ...one }] })))
  return {
    advances: rowsOf(all.filter(isNew)),
    adjusted: rowsOf(all.filter((one) => !isNew(one))).map((row) => ({
      ...row,
      taxablePaise: 0 - row.taxablePaise,
      taxes: turned(row.taxes),
    })),
  }
}

type Small = Pick<ReturnDocument, 'place' | 'interState' | 'rates'>

/** What came in without a bill was taken in the shop. */
function incomeOf(shop: Shop, days: Days): Small[] {
  const place = businessOf(shop).stateCode
  return gstr1Income(shop, days).map(({ gstRateBps: rateBps, taxablePaise, taxes }) => ({
    place,
    interState: false,
    rates: [{ rateBps, taxablePaise, taxes }],
  }))
}

function smallSales(documents: readonly Small[]): SmallSales[] {
  const groups = new Map<string, SmallSales>()
  for (const { place, interState, rates } of documents) {
    for (const { rateBps, taxablePaise, taxes } of rates) {
      const name = `${place} ${interState} ${rateBps}`
      let group = groups.get(name)
      if (!group) {
        group = { place, interState, rateBps, taxablePaise: 0, taxes: noTaxes() }
        groups.set(name, group)
      }
      group.taxablePaise += taxablePaise
      addTaxes(group.taxes, taxes)
    }
  }
  return [...groups.values()].filter(({ taxablePaise }) => taxablePaise !== 0)
}

const appSales = (documents: readonly ReturnDocument[]): AppSales[] =>
  [...Map.groupBy(documents, ({ ecoGstin = '' }) => ecoGstin)].map(([etin, group]) => {
    const sum: AppSales = { etin, taxablePaise: 0, taxes: noTaxes() }
    for (const { taxablePaise, taxes } of group.flatMap(({ rates }) => rates)) {
      sum.taxablePaise += taxablePaise
      addTaxes(sum.taxes, taxes)
    }
    return sum
  })

/** The same for the other return, which asks for their value alone. */
export function soldThroughApps(shop: Shop, days: Days): number {
  let paise = 0
  for (const line of gstr1Lines(shop, days)) {
    if (line.ecoGstin && !isUntaxed(line)) paise += line.taxablePaise
  }
  return paise
}

interface HsnSum {
  line: Sold
  /** In thousandths of the unit that it was sold in, which the row names. */
  millis: number
  taxablePaise: number
  taxes: Taxes
}

/** What was typed on a bill alone may name a patient with his test: then it says what the code stands for. */
const describes = ({ productId, serviceItemId, name, hsnCode }: Sold): string =>
  productId || serviceItemId
    ? name
    : (rateOf(hsnCode, hsnCode.startsWith('99') ? 'SAC' : 'HSN')?.description ?? name)

/** @param isOf the portal wants what registered buyers bought apart from the rest */
export function hsnSummary(
  lines: readonly Sold[],
  isOf: (line: Sold) => boolean = () => true,
): HsnRow[] {
  const rows = new Map<string, HsnSum>()
  for (const line of lines) {
    if (line.onBehalf || !isOf(line)) continue
    const name = JSON.stringify([line.hsnCode, line.unit, line.gstRateBps])
    let row = rows.get(name)
    if (!row) {
      row = { line, millis: 0, taxablePaise: 0, taxes: noTaxes() }
      rows.set(name, row)
    }
    row.millis += inPacks(line.millis, line.packFactor)
    row.taxablePaise += line.taxablePaise
    addTaxes(row.taxes, line.taxes)
  }
  return (
    [...rows.values()]
      // Sold in one state and taken back from another, goods come to nothing, and their taxes do not.
      .filter(
        ({ millis, taxablePaise, taxes }) =>
          millis !== 0 || taxablePaise !== 0 || Object.values(taxes).some((paise) => paise !== 0),
      )
      .toSorted((a, b) => (a.line.hsnCode < b.line.hsnCode ? -1 : 1))
      .map(({ line, millis, taxablePaise, taxes }) => ({
        code: line.hsnCode,
        description: describes(line),
        unit: line.unit ?? '',
        gstRateBps: line.gstRateBps,
        quantity: signedQuantity(millis),
        taxableAmountPaise: taxablePaise,
        igstPaise: taxes.IGST,
        cgstPaise: taxes.CGST,
        sgstPaise: taxes.SGST,
        utgstPaise: taxes.UTGST,
        cessPaise: taxes.CESS,
      }))
  )
}

/**
 * What a shop sold in a period, as the return's tables group it.
 * @param lines who has them saves reading the bills again
 */
export function gstr1Of(
  shop: Shop,
  days: Days,
  lines: readonly Sold[] = [...gstr1Lines(shop, days)],
): Gstr1 {
  const sections = Map.groupBy(documentsOf(lines), sectionOf)
  const taxed = (section: Section): ReturnDocument[] =>
    (sections.get(section) ?? []).filter(({ rates }) => rates.length > 0).map(asWritten)
  return {
    b2b: taxed('b2b'),
    b2cl: taxed('b2cl'),
    b2cs: smallSales([...(sections.get('b2cs') ?? []), ...incomeOf(shop, days)]),
    exp: taxed('exp'),
    cdnr: taxed('cdnr'),
    cdnur: taxed('cdnur'),
    supeco: appSales(sections.get('supeco') ?? []),
    ...advancesOf(shop, days),
    hsn: hsnSummary(lines),
    docs: documentSeries(shop, days),
  }
}
