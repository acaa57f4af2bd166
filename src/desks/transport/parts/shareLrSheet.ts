/*
 * Reads receipts through the caller's `read`, turns them into a CSV file and offers it for
 * sharing. A failed read and a file that could not be shared are told in different words.
 */
import { indiaDay } from '#/billing/indiaDay'
import { exportAndShare } from '#/books/reports/files/appFiles'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { csvOf } from '#/settings/data/rules/csvOf'
import { forSpreadsheet } from '#/settings/data/rules/sheets'
import { errText } from '#/ui/doc/errText'
import type { LorryReceipt } from '../rules/lorryReceipt'
import { LR_CSV_HEAD, lrCsvRows } from '../rules/lrList'

const sheetOf = (receipts: readonly LorryReceipt[], today: string): string =>
  forSpreadsheet(csvOf([LR_CSV_HEAD, ...lrCsvRows(receipts, today)]))

export async function shareLrSheet(
  read: () => Promise<{ items: readonly LorryReceipt[] }>,
): Promise<void> {
  // Taken once, before the read, so that the file name and the rows go by the same day even when
  // midnight passes meanwhile.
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
