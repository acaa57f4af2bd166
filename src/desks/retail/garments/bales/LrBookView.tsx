import { Answer } from '#/desks/kit/Answer'
import { ExportRow } from '#/desks/kit/ExportRow'
import { Lines } from '#/desks/kit/Lines'
import type { usePeriod } from '#/desks/kit/usePeriod'
import { tr, trc } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { exportLrBook, getLrBook } from '../client'
import type { LrBookEntry } from '../types'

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
  const { range, key, picker } = period
  const book = useLoad(range && (() => getLrBook(range)), [key])
  return (
    <>
      {picker}
      <ExportRow
        name="lr-book"
        get={(format) => exportLrBook(range ?? {}, format)}
        disabled={range === null}
      />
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
