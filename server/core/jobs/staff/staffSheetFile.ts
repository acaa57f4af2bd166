import type { FileFormat } from '#/books/reports/rules/reportTable'
import type { StaffSheet } from '#/desks/jobs/people/client'
import type { Shop } from '#server/frame/shop'
import { ofShop, tableFile } from '../../reports/tableFile'

const sum = (paise: readonly number[]): number => paise.reduce((total, one) => total + one, 0)

/** The month as a file, as it is on the screen. */
export const staffSheetFile = (
  shop: Shop,
  sheet: StaffSheet,
  { month, format }: { month: string; format: FileFormat },
): Promise<Response> =>
  tableFile(
    ofShop(shop, {
      title: 'Staff commission',
      subtitle: month,
      note: sheet.note,
      format,
      columns: [
        { label: 'Name' },
        { label: 'Lines' },
        ...['Sales', 'Commission', 'Still due'].map((label) => ({ label, money: true as const })),
      ],
      rows: sheet.items.map((row) => [
        row.name,
        row.lines,
        row.salesPaise,
        row.commissionPaise,
        row.duePaise,
      ]),
      totals: [
        'Total',
        sum(sheet.items.map(({ lines }) => lines)),
        sum(sheet.items.map(({ salesPaise }) => salesPaise)),
        sheet.totalCommissionPaise,
        sheet.totalDuePaise,
      ],
    }),
  )
