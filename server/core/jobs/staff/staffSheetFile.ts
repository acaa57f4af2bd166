/*
 * Turns a finished staff sheet into a downloadable table in the format asked for. Nothing is
 * looked up again: the rows come from the sheet in its order, and so do the totals of commission
 * and due. Lines and sales have no total there and are added up here. Columns, rows and totals
 * must keep the same five places, or amounts land under the wrong heading.
 */
import type { FileFormat } from '#/books/reports/rules/reportTable'
import type { StaffSheet } from '#/desks/jobs/people/client'
import type { PaperLanguage } from '#/i18n/languageOf'
import type { Shop } from '#server/frame/shop'
import { ofShop, tableFile } from '../../reports/tableFile'

/**
 * Gives 0 for a sheet without rows.
 */
const sum = (paise: readonly number[]): number => paise.reduce((total, one) => total + one, 0)

/** The month as a file, as it is on the screen. */
export const staffSheetFile = (
  shop: Shop,
  sheet: StaffSheet,
  { month, format }: { month: string; format: FileFormat },
  { tr }: PaperLanguage,
): Promise<Response> =>
  tableFile(
    ofShop(shop, {
      title: tr('Staff commission'),
      subtitle: month,
      note: tr(sheet.note),
      format,
      columns: [
        { label: tr('Name') },
        { label: tr('Lines') },
        ...[tr('Sales'), tr('Commission'), tr('commission|Still due')].map((label) => ({
          label,
          money: true as const,
        })),
      ],
      rows: sheet.items.map((row) => [
        row.name,
        row.lines,
        row.salesPaise,
        row.commissionPaise,
        row.duePaise,
      ]),
      totals: [
        tr('Total'),
        sum(sheet.items.map(({ lines }) => lines)),
        sum(sheet.items.map(({ salesPaise }) => salesPaise)),
        sheet.totalCommissionPaise,
        sheet.totalDuePaise,
      ],
    }),
  )
