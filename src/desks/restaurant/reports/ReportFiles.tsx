/*
 * Fetches the report of the chosen period as a PDF to print or a CSV to share. A press works out
 * the days, asks for the address and headers of the file, and passes them to the printing or
 * sharing helper. Both formats share one busy flag, so a second file cannot be started before the
 * first is done.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { downloadAndPrint } from '#/sell/issued/files/printFiles'
import { downloadAndShare } from '#/sell/issued/files/shareFiles'
import type { FileResult } from '#/sell/issued/types'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { reportFileSource } from '../client'
import { daysOf, type ReportPeriod } from './daysOf'

interface ReportFilesProps {
  period: ReportPeriod
  disabled: boolean
}

/** The report on paper, or as a list for a spreadsheet. */
export function ReportFiles({ period, disabled }: ReportFilesProps) {
  const [busy, setBusy] = useState(false)
  async function get(format: 'pdf' | 'csv'): Promise<void> {
    // After midnight it is another day.
    const { from, to } = daysOf(period)
    setBusy(true)
    // A rejection at either step becomes a failed result, so the lines below still run and the
    // buttons come back on.
    const result = await reportFileSource(format, from, to)
      .then(({ url, headers }) =>
        format === 'pdf'
          ? downloadAndPrint(url, headers, 'restaurant-reports.pdf')
          : downloadAndShare(url, headers, 'restaurant-reports.csv', 'text/csv'),
      )
      .catch((): FileResult => ({ ok: false, reason: 'failed' }))
    setBusy(false)
    // A result with the reason 'shared' is not ok either, but it raises no alert.
    if (!result.ok && result.reason !== 'shared') {
      alert(tr('Could not get the report'), tr('Check your internet and try again.'))
    }
  }
  const isOff = disabled || busy
  return (
    <BtnRow>
      <Btn
        flex={1}
        kind="ghost"
        label={tr('Print / PDF')}
        disabled={isOff}
        onPress={() => void get('pdf')}
      />
      <Btn flex={1} kind="ghost" label="CSV" disabled={isOff} onPress={() => void get('csv')} />
    </BtnRow>
  )
}
