import { indiaDay } from '../../../billing/indiaDay'
import { exportAndShare } from '../../../books/reports/files/appFiles'
import { tr } from '../../../i18n/tr'
import { alert } from '../../../platform/alert'
import { csvCell } from '../../../settings/data/rules/csvCell'
import { errText } from '../../../ui/doc/errText'
import type { LorryReceipt } from '../rules/lorryReceipt'
import { LR_CSV_HEAD, lrCsvRows } from '../rules/lrList'

/** The list as a file for a spreadsheet, which needs the mark in front to read its letters rightly. */
const sheetOf = (receipts: readonly LorryReceipt[], today: string): string =>
  `\uFEFF${[LR_CSV_HEAD, ...lrCsvRows(receipts, today)]
    .map((row) => row.map(csvCell).join(','))
    .join('\r\n')}`

export async function shareLrSheet(
  read: () => Promise<{ items: readonly LorryReceipt[] }>,
): Promise<void> {
  const today = indiaDay()
  try {
    const { items } = await read()
    const name = `lorry-receipts-${today}.csv`
    const shared = await exportAndShare(name, sheetOf(items, today), 'text/csv')
    if (!shared.ok) {
      alert(tr('Could not share the file'), 'detail' in shared ? shared.detail : undefined)
    }
  } catch (error) {
    alert(tr('Could not export'), errText(error))
  }
}
