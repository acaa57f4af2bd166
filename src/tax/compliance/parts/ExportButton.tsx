/*
 * Draws a ghost button that hands the caller's make function and the label to the share hook, and
 * shows the hook's problem under it. The button is busy as long as the hook reports something
 * being shared.
 */
import { useShare } from '#/books/reports/parts/useShare'
import { Btn } from '#/ui/compact/Btn'
import { ErrorNote } from '#/ui/form/ErrorNote'
import type { CsvExport } from '../client'

interface ExportButtonProps {
  label: string
  /**
   * Passed on uncalled, so drawing the button makes no file.
   */
  make: () => Promise<CsvExport>
}

/** Shares the figures on the screen as a spreadsheet. */
export function ExportButton({ label, make }: ExportButtonProps) {
  // The type argument limits this hook to one kind, so any value in sharing other than null means
  // this export.
  const { sharing, problem, share } = useShare<'csv'>()
  return (
    <>
      <Btn
        kind="ghost"
        label={label}
        busy={sharing !== null}
        onPress={() => void share('csv', label, 'text/csv', make)}
      />
      <ErrorNote message={problem} />
    </>
  )
}
