import { dayLabel } from '#/billing/upcomingRate'
import type { Cell, FileFormat } from '#/books/reports/rules/reportTable'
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
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { businessOf } from '../business/business'
import { tableFile, tablesFile } from '../reports/tableFile'

export const writeDay = (day: string | null | undefined): string => (day ? dayLabel(day) : '')

/** Whose register it is, under which licence, and of which days: a page by itself has to say so. */
export function subtitleOf(shop: Shop, { from, to }: Days): string {
  const { tradeName, legalName, gstin, drugLicenseNumber } = businessOf(shop)
  return [
    tradeName || legalName,
    gstin && `GSTIN ${gstin}`,
    drugLicenseNumber && `Drug licence ${drugLicenseNumber}`,
    `${dayLabel(from)} to ${dayLabel(to)}`,
  ]
    .filter(Boolean)
    .join(' · ')
}

interface Page {
  title: string
  head: readonly string[]
  rows: readonly (readonly Cell[])[]
}

export const pageOf = ({ title, head, rows }: Page) => ({
  title,
  rows,
  columns: head.map((label) => ({ label })),
})

interface Asked {
  days: Days
  format: FileFormat
}

const fileOf = (shop: Shop, { days, format }: Asked, page: Page): Promise<Response> =>
  tableFile({ ...pageOf(page), subtitle: subtitleOf(shop, days), format })

export function saleFile(
  shop: Shop,
  asked: Asked & { schedule: string | undefined },
  rows: readonly SaleRow[],
): Promise<Response> {
  const [heading, filled] = registerHeading(asked.schedule)
  return fileOf(shop, asked, {
    title: heading.replace('{0}', filled),
    head: REGISTER_HEAD,
    rows: rows.map((row) => registerCells(row, writeDay)),
  })
}

/** What each medicine comes to, and then its ledger. */
export const controlledFile = (
  shop: Shop,
  { days, format }: Asked,
  items: readonly ControlledItem[],
): Promise<Response> =>
  tablesFile({
    title: 'Schedule X / NDPS stock register',
    subtitle: subtitleOf(shop, days),
    format,
    tables: [
      { title: 'All medicines', head: CONTROLLED_HEAD, rows: items.map(controlledCells) },
      ...items
        .filter(({ entries }) => entries.length > 0)
        .map((item) => ({
          title: controlledCells(item)[0],
          head: LEDGER_HEAD,
          rows: item.entries.map((entry) => ledgerCells(entry, writeDay)),
        })),
    ].map(pageOf),
  })

export const purchaseFile = (
  shop: Shop,
  asked: Asked,
  rows: readonly PurchaseRow[],
): Promise<Response> =>
  fileOf(shop, asked, {
    title: 'Schedule H1 / X / NDPS purchase register',
    head: PURCHASE_REG_HEAD,
    rows: rows.map((row) => purchaseRegCells(row, writeDay)),
  })

export const h1File = (
  shop: Shop,
  { days, format }: Asked,
  { sales, totals }: { sales: readonly SaleRow[]; totals: readonly H1Total[] },
): Promise<Response> =>
  tablesFile({
    title: 'Monthly H1 return',
    subtitle: subtitleOf(shop, days),
    format,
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
        rows: sales.map((row) => registerCells(row, writeDay)),
      },
    ].map(pageOf),
  })

export const freeGoodsFile = (
  shop: Shop,
  asked: Asked,
  rows: readonly FreeGoodsRow[],
): Promise<Response> =>
  fileOf(shop, asked, {
    title: 'Free goods received',
    head: FREE_GOODS_HEAD,
    rows: rows.map(freeGoodsCells),
  })
