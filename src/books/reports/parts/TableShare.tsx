/*
 * Offers a table as files: the chosen format goes both to the renderer and into the file name,
 * which also carries the present day in India.
 */
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { renderReportTable } from '../client'
import { reportFileName, type ReportTable, stampTable } from '../rules/reportTable'
import { FileButtons } from './FileButtons'

export function TableShare({ table }: { table: ReportTable }) {
  const stamped = stampTable(table, tr)
  return (
    <FileButtons
      make={(format) => renderReportTable(stamped, format)}
      nameOf={(format) => reportFileName(stamped, indiaDay(Date.now()), format)}
    />
  )
}
