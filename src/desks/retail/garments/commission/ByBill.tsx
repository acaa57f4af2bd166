/*
 * Lists commission bill by bill for a period, for one salesman or for everybody, with the total
 * and a note below. The caller owns both the period and the chosen person: a chip reports through
 * `onPerson`, and the new `userId` comes back as a prop and loads the bills again. The names on
 * the chips come from `people`, a separate load with its own Answer, so the bills don't wait for
 * it.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Filters } from '#/desks/kit/Filters'
import { Line } from '#/desks/kit/Line'
import { Lines } from '#/desks/kit/Lines'
import type { usePeriod } from '#/desks/kit/usePeriod'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { type LoadState, useLoad } from '#/ui/page/useLoad'
import { exportCommissionBills, getCommissionBills, type SalesmanSheet } from './client'
import { billWords, noSales, soldWords } from './words'

interface ByBillProps {
  period: ReturnType<typeof usePeriod>
  /**
   * Loaded by the caller; here it supplies only the chips and the name shown among the chosen
   * filters.
   */
  people: LoadState<SalesmanSheet>
  /** Whose bills; null for everybody's. */
  userId: string | null
  /**
   * Gets null when Everyone is chosen, matching what `userId` means. The component keeps no copy,
   * so a caller that ignores the call leaves the old choice in place.
   */
  onPerson: (userId: string | null) => void
}

export function ByBill({
  period: { range, key, chosen, picker },
  people,
  userId,
  onPerson,
}: ByBillProps) {
  const person = people.data?.items.find((row) => row.userId === userId)
  // Person and period key both trigger a reload, and a null range means no fetch function is
  // given. The person is passed to the server, so the total belongs to the same selection as the
  // rows.
  const bills = useLoad(range && (() => getCommissionBills(range, userId)), [key, userId])
  return (
    <>
      <Filters
        chosen={[person?.name ?? tr('Everyone'), chosen]}
        file={{
          name: 'salesman-commission-by-bill',
          disabled: range === null,
          // Takes the same person as the list, so the file is narrowed in the same way. The empty
          // range applies only while the file is disabled.
          get: (format) => exportCommissionBills(range ?? {}, format, userId),
        }}
      >
        <Answer load={people}>
          {({ items }) => (
            <Chips
              options={[
                ['', tr('Everyone')],
                ...items.map((row) => [row.userId, row.name] as const),
              ]}
              value={userId ?? ''}
              onChange={(id) => onPerson(id || null)}
            />
          )}
        </Answer>
        {picker}
      </Filters>
      <Answer load={bills}>
        {({ items, totalCommissionPaise, note }) => (
          <Lines
            items={items}
            none={noSales()}
            lineOf={(bill) => ({
              title: dotted([bill.invoiceNumber ?? '—', bill.name]),
              sub: dotted([billWords(bill), soldWords(bill)]),
              right: formatPaise(bill.commissionPaise),
            })}
          >
            <Line title={tr('Total commission')} right={formatPaise(totalCommissionPaise)} />
            <Body dim>{tr(note)}</Body>
          </Lines>
        )}
      </Answer>
    </>
  )
}
