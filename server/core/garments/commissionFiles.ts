import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import type { FileFormat } from '#/books/reports/rules/reportTable'
import type { SalesmanBills } from '#/desks/retail/garments/commission/client'
import type { AttributeSales } from '#/desks/retail/garments/attributes/client'
import { ATTRIBUTE_NOTE, type ATTRIBUTES } from '#/desks/retail/garments/rules/attributes'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { ofShop, tableFile } from '../reports/tableFile'

export interface AskedFile {
  days: Days
  format: FileFormat
}

export const periodWords = ({ from, to }: Days): string => `${from} to ${to}`

const MONEY = { money: true } as const

interface EarnedRow {
  name: string
  salesPaise: number
  returnsPaise: number
  commissionPaise: number
  duePaise: number
}

interface EarnedSheet {
  title: string
  /** What those are called who earned it. */
  who: string
  note: string
  items: readonly EarnedRow[]
  totalCommissionPaise: number
  totalDuePaise: number
}

/** What people earned in a period, and what is due to them of all days. */
export const earnedFile = (
  shop: Shop,
  { title, who, note, items, totalCommissionPaise, totalDuePaise }: EarnedSheet,
  { days, format }: AskedFile,
): Promise<Response> =>
  tableFile(
    ofShop(shop, {
      title,
      subtitle: periodWords(days),
      note,
      format,
      columns: [
        { label: who },
        ...['Sales', 'Returns', 'Commission', 'Still due'].map((label) => ({ label, ...MONEY })),
      ],
      rows: items.map((row) => [
        row.name,
        row.salesPaise,
        row.returnsPaise,
        row.commissionPaise,
        row.duePaise,
      ]),
      totals: [
        'Total',
        sumOf(items, (row) => row.salesPaise),
        sumOf(items, (row) => row.returnsPaise),
        totalCommissionPaise,
        totalDuePaise,
      ],
    }),
  )

export const salesmanBillsFile = (
  shop: Shop,
  { items, totalCommissionPaise, note }: SalesmanBills,
  { days, format }: AskedFile,
): Promise<Response> =>
  tableFile(
    ofShop(shop, {
      title: 'Salesman commission by bill',
      subtitle: periodWords(days),
      note,
      format,
      columns: [
        ...['Bill', 'Date', 'Customer', 'Salesman'].map((label) => ({ label })),
        ...['Sales', 'Returns', 'Commission'].map((label) => ({ label, ...MONEY })),
      ],
      rows: items.map((row) => [
        row.invoiceNumber,
        indiaDay(row.invoiceDate),
        row.customerName,
        row.name,
        row.salesPaise,
        row.returnsPaise,
        row.commissionPaise,
      ]),
      totals: [
        'Total',
        null,
        null,
        null,
        sumOf(items, (row) => row.salesPaise),
        sumOf(items, (row) => row.returnsPaise),
        totalCommissionPaise,
      ],
    }),
  )

export const attributeFile = (
  shop: Shop,
  by: (typeof ATTRIBUTES)[number],
  items: readonly AttributeSales[],
  { days, format }: AskedFile,
): Promise<Response> =>
  tableFile(
    ofShop(shop, {
      title: by.heading,
      subtitle: periodWords(days),
      note: ATTRIBUTE_NOTE,
      format,
      columns: [
        { label: by.label },
        { label: 'Sold' },
        { label: 'Returned', ...MONEY },
        { label: 'Sales', ...MONEY },
      ],
      rows: items.map((row) => [row.value, row.quantity, row.returnedPaise, row.salesPaise]),
      totals: [
        'Total',
        null,
        sumOf(items, (row) => row.returnedPaise),
        sumOf(items, (row) => row.salesPaise),
      ],
    }),
  )
