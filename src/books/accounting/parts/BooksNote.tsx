/*
 * Renders a fixed footnote on how a journal entry is made up and where the statements and year
 * closing are found.
 */
import { tr } from '#/i18n/tr'
import { Foot } from '#/ui/compact/Foot'

export function BooksNote() {
  return (
    <Foot>
      {tr(
        'A journal entry you write yourself is one account debited and one credited, the same amount on both. The profit & loss, the balance sheet and the files you send your CA are under P&L & balance sheet; closing a year is under Years.',
      )}
    </Foot>
  )
}
