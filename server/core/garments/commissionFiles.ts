/*
 * Lays out commission and sales figures that the caller has already worked out, as tables for a
 * period: earnings by person, a salesman's commission bill by bill, and sales by an attribute of
 * clothes. Amounts arrive in paise and stay so, with their columns marked as money for tableFile.
 * Sales and returns are summed here from the rows, while commission and due totals are taken over
 * from the caller.
 */
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import type { SalesmanBills } from '#/desks/retail/garments/commission/client'
import type { AttributeSales } from '#/desks/retail/garments/attributes/client'
import { ATTRIBUTE_NOTE, type ATTRIBUTES } from '#/desks/retail/garments/rules/attributes'
import type { Shop } from '../../frame/shop'
import { type AskedFile, periodWords } from '../reports/askedFile'
import { ofShop, tableFile } from '../reports/tableFile'

/**
 * Spread into the columns that hold paise. A new paise column needs it too, and a count such as
 * Sold must go without it.
 */
const MONEY = { money: true } as const

interface EarnedRow {
  name: string
  salesPaise: number
  returnsPaise: number
  commissionPaise: number
  duePaise: number
}

/**
 * The title, who and note go through tr, so a caller passes the untranslated texts.
 */
interface EarnedSheet {
  title: string
  /** What those are called who earned it. */
  who: string
  note: string
  items: readonly EarnedRow[]
  /**
   * Printed as given, not added up from the items, so the caller must keep it in step with the
   * rows.
   */
  totalCommissionPaise: number
  totalDuePaise: number
}

/** What people earned in a period, and what is due to them of all days. */
export const earnedFile = (
  shop: Shop,
  { title, who, note, items, totalCommissionPaise, totalDuePaise }: EarnedSheet,
  asked: AskedFile,
): Promise<Response> => {
  const { tr } = asked.language
  // Labels, row cells and totals are matched by position alone: a column added here needs its cell
  // at the same place in all three.
  return tableFile(
    ofShop(shop, {
      title: tr(title),
      subtitle: periodWords(asked),
      note: tr(note),
      format: asked.format,
      columns: [
        { label: tr(who) },
        { label: tr('Sales'), ...MONEY },
        { label: tr('Returns'), ...MONEY },
        { label: tr('Commission'), ...MONEY },
        { label: tr('commission|Still due'), ...MONEY },
      ],
      rows: items.map((row) => [
        row.name,
        row.salesPaise,
        row.returnsPaise,
        row.commissionPaise,
        row.duePaise,
      ]),
      totals: [
        tr('Total'),
        sumOf(items, (row) => row.salesPaise),
        sumOf(items, (row) => row.returnsPaise),
        totalCommissionPaise,
        totalDuePaise,
      ],
    }),
  )
}

/**
 * Commission is shown bill by bill, without what is still due, which the sheet of earnings has.
 */
export const salesmanBillsFile = (
  shop: Shop,
  { items, totalCommissionPaise, note }: SalesmanBills,
  asked: AskedFile,
): Promise<Response> => {
  const { tr } = asked.language
  // The three nulls in the totals stand under Date, Customer and Salesman. Without them the sum of
  // sales, the fifth cell, would slide to the left under Date.
  return tableFile(
    ofShop(shop, {
      title: tr('Salesman commission by bill'),
      subtitle: periodWords(asked),
      note: tr(note),
      format: asked.format,
      columns: [
        { label: tr('Bill') },
        { label: tr('Date') },
        { label: tr('Customer') },
        { label: tr('Salesman') },
        { label: tr('Sales'), ...MONEY },
        { label: tr('Returns'), ...MONEY },
        { label: tr('Commission'), ...MONEY },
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
        tr('Total'),
        null,
        null,
        null,
        sumOf(items, (row) => row.salesPaise),
        sumOf(items, (row) => row.returnsPaise),
        totalCommissionPaise,
      ],
    }),
  )
}

/**
 * The attribute gives just the heading and the label of the first column. The items must already
 * be grouped by that same attribute, as nothing here checks it.
 */
export const attributeFile = (
  shop: Shop,
  by: (typeof ATTRIBUTES)[number],
  items: readonly AttributeSales[],
  asked: AskedFile,
): Promise<Response> => {
  const { tr } = asked.language
  // Sold is a quantity but Returned is an amount in paise. Sold gets no total, and its null keeps
  // the two sums under their own columns.
  return tableFile(
    ofShop(shop, {
      title: tr(by.heading),
      subtitle: periodWords(asked),
      note: tr(ATTRIBUTE_NOTE),
      format: asked.format,
      columns: [
        { label: tr(`clothes|${by.label}`) },
        { label: tr('Sold') },
        { label: tr('Returned'), ...MONEY },
        { label: tr('Sales'), ...MONEY },
      ],
      rows: items.map((row) => [row.value, row.quantity, row.returnedPaise, row.salesPaise]),
      totals: [
        tr('Total'),
        null,
        sumOf(items, (row) => row.returnedPaise),
        sumOf(items, (row) => row.salesPaise),
      ],
    }),
  )
}
