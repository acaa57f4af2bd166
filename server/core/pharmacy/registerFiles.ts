/*
 * Turns register rows that the caller has already gathered into a downloadable response, in the
 * asked format and language. Each builder maps its rows to cells and pairs them with a head, so
 * cells and head must keep the same order of columns. Registers of one table go through fileOf to
 * tableFile, the others hand several tables to tablesFile. On both ways pageOf translates the
 * column labels and subtitleOf names the shop. The asked days are only printed here; no row is
 * filtered by them.
 */
import { dayLabel } from '#/billing/upcomingRate'
import type { Cell } from '#/books/reports/rules/reportTable'
import {
  controlledCells,
  CONTROLLED_HEAD,
  FREE_GOODS_HEAD,
  freeGoodsCells,
  H1_TOTAL_HEAD,
  LEDGER_HEAD,
  ledgerCells,
  PURCHASE_REG_HEAD,
  purchaseRegCells,
  REGISTER_HEAD,
  registerCells,
  registerHeading,
} from '#/desks/retail/pharmacy/rules/registerCells'
import type {
  ControlledItem,
  FreeGoodsRow,
  H1Total,
  PurchaseRow,
  SaleRow,
} from '#/desks/retail/pharmacy/rules/registerRows'
import type { PaperLanguage } from '#/i18n/languageOf'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import type { AskedFile } from '../reports/askedFile'
import { tableFile, tablesFile } from '../reports/tableFile'

/**
 * An empty string counts as no day, like null and undefined, and leaves the cell blank.
 */
export const writeDay = (day: string | null | undefined): string => (day ? dayLabel(day) : '')

/** Whose register it is, under which licence, and of which days: a page by itself has to say so. */
export function subtitleOf(shop: Shop, { days: { from, to }, language }: AskedFile): string {
  const { trf } = language
  const { tradeName, legalName, gstin, drugLicenseNumber } = businessOf(shop)
  // Whatever the shop has not filled in drops out before the join, so no separator is left
  // dangling: with neither GSTIN nor licence, two parts and one dot remain.
  return [
    tradeName || legalName,
    gstin && `GSTIN ${gstin}`,
    drugLicenseNumber && trf('Drug licence {0}', drugLicenseNumber),
    trf('{0} to {1}', dayLabel(from), dayLabel(to)),
  ]
    .filter(Boolean)
    .join(' · ')
}

interface Page {
  title: string
  head: readonly string[]
  rows: readonly (readonly Cell[])[]
}

/**
 * Takes the language first so that the result can be handed straight to map over several tables.
 * Rows pass through as they are, so words inside cells must be translated earlier, which is why
 * registerCells and ledgerCells are given tr.
 */
export const pageOf =
  ({ tr }: PaperLanguage) =>
  ({ title, head, rows }: Page) => ({
    title: tr(title),
    rows,
    columns: head.map((label) => ({ label: tr(label) })),
  })

const fileOf = (shop: Shop, asked: AskedFile, page: Page): Promise<Response> =>
  tableFile({
    ...pageOf(asked.language)(page),
    subtitle: subtitleOf(shop, asked),
    format: asked.format,
  })

export function saleFile(
  shop: Shop,
  asked: AskedFile & { schedule: string | undefined },
  rows: readonly SaleRow[],
): Promise<Response> {
  // The schedule shapes only the title; the rows have to match it already. Template and filling
  // stay apart until trf, so that the template is what gets translated.
  const [heading, filled] = registerHeading(asked.schedule)
  return fileOf(shop, asked, {
    title: asked.language.trf(heading, filled),
    head: REGISTER_HEAD,
    rows: rows.map((row) => registerCells(row, writeDay, asked.language.tr)),
  })
}

/** What each medicine comes to, and then its ledger. */
export const controlledFile = (
  shop: Shop,
  asked: AskedFile,
  items: readonly ControlledItem[],
): Promise<Response> =>
  tablesFile({
    title: asked.language.tr('Schedule X / NDPS stock register'),
    subtitle: subtitleOf(shop, asked),
    format: asked.format,
    tables: [
      { title: 'All medicines', head: CONTROLLED_HEAD, rows: items.map(controlledCells) },
      ...items
        .filter(({ entries }) => entries.length > 0)
        .map((item) => ({
          title: controlledCells(item)[0],
          head: LEDGER_HEAD,
          rows: item.entries.map((entry) => ledgerCells(entry, writeDay, asked.language.tr)),
        })),
    ].map(pageOf(asked.language)),
  })

export const purchaseFile = (
  shop: Shop,
  asked: AskedFile,
  rows: readonly PurchaseRow[],
): Promise<Response> =>
  fileOf(shop, asked, {
    title: 'Schedule H1 / X / NDPS purchase register',
    head: PURCHASE_REG_HEAD,
    rows: rows.map((row) => purchaseRegCells(row, writeDay)),
  })

/**
 * Sales and totals arrive separately and are not compared here, so they must cover the same days.
 * Both tables are written even when empty, unlike the ledgers of controlledFile.
 */
export const h1File = (
  shop: Shop,
  asked: AskedFile,
  { sales, totals }: { sales: readonly SaleRow[]; totals: readonly H1Total[] },
): Promise<Response> =>
  tablesFile({
    title: asked.language.tr('Monthly H1 return'),
    subtitle: subtitleOf(shop, asked),
    format: asked.format,
    tables: [
      {
        title: 'Total of each medicine',
        head: H1_TOTAL_HEAD,
        rows: totals.map(({ drug, sold, bills, purchased }) => [
          drug,
          sold,
          String(bills),
          purchased,
        ]),
      },
      {
        title: 'Sales',
        head: REGISTER_HEAD,
        rows: sales.map((row) => registerCells(row, writeDay, asked.language.tr)),
      },
    ].map(pageOf(asked.language)),
  })

/**
 * freeGoodsCells is passed to map by itself, so a second parameter added to it would receive the
 * row's index.
 */
export const freeGoodsFile = (
  shop: Shop,
  asked: AskedFile,
  rows: readonly FreeGoodsRow[],
): Promise<Response> =>
  fileOf(shop, asked, {
    title: 'Free goods received',
    head: FREE_GOODS_HEAD,
    rows: rows.map(freeGoodsCells),
  })
