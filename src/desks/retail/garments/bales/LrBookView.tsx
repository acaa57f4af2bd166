/*
 * Lists the lorry receipts of a period and offers the same range as a file. The period is owned by
 * the parent and shared with the dispatch by godown; its key decides when the book is loaded
 * again.
 */
import { Answer } from '#/desks/kit/Answer'
import { Filters } from '#/desks/kit/Filters'
import { Lines } from '#/desks/kit/Lines'
import type { usePeriod } from '#/desks/kit/usePeriod'
import { tr, trc } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { exportLrBook, getLrBook } from '../client'
import type { LrBookEntry } from '../types'

/**
 * One receipt can cover several bales, buyers and bills, so each list is joined into a single part
 * first: bales B1 and B2 become "B1, B2". A missing date never reaches `shortDate`.
 */
const aboutOf = (entry: LrBookEntry): string =>
  dotted([
    entry.lrDate && shortDate(entry.lrDate),
    entry.vehicleNo,
    entry.baleNos.join(', '),
    entry.buyers.join(', '),
    entry.invoiceNumbers.join(', '),
  ])

/** The lorry receipts on which bales left. */
export function LrBookView({ period }: { period: ReturnType<typeof usePeriod> }) {
  const { range, key, chosen, picker } = period
  const book = useLoad(range && (() => getLrBook(range)), [key])
  return (
    <>
      <Filters
        chosen={[chosen]}
        file={{
          name: 'lr-book',
          disabled: range === null,
          // With a null range the file is disabled, so the empty range is there for the type.
          get: (format) => exportLrBook(range ?? {}, format),
        }}
      >
        {picker}
      </Filters>
      <Answer load={book}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('No LR in this period.')}
            lineOf={(entry) => ({
              title: dotted([entry.lrNo, entry.transporterName ?? '—']),
              sub: aboutOf(entry),
              right: entry.delivered ? trc('bale', 'Delivered') : tr('On the way'),
            })}
          />
        )}
      </Answer>
    </>
  )
}
