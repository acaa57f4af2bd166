/*
 * Shows the salesmen of one period, each with sales, returns, commission and what is still due,
 * with the totals and the server's note beneath. The period and the loaded sheet are handed in by
 * the parent, so this component fetches nothing for the list itself. Pressing a row changes
 * nothing yet: it opens an alert, and the choice made there calls back to the parent with that
 * row. The same range that the parent loads by also goes into the exported file.
 */
import { Answer } from '#/desks/kit/Answer'
import { Filters } from '#/desks/kit/Filters'
import { Line } from '#/desks/kit/Line'
import { Lines } from '#/desks/kit/Lines'
import type { usePeriod } from '#/desks/kit/usePeriod'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import type { LoadState } from '#/ui/page/useLoad'
import { exportCommission, type SalesmanRow, type SalesmanSheet } from './client'
import { earnedWords, noSales, soldWords } from './words'

interface BySalesmanProps {
  period: ReturnType<typeof usePeriod>
  people: LoadState<SalesmanSheet>
  onBills: (row: SalesmanRow) => void
  onPay: (row: SalesmanRow) => void
}

export function BySalesman({ period, people, onBills, onPay }: BySalesmanProps) {
  const { online } = useConnection()
  const { range, chosen, picker } = period
  // Payment is offered while there is a connection and something is owed. With duePaise at 0 or
  // below, or offline, the alert holds just See bills and Close.
  const ask = (row: SalesmanRow) =>
    alert(row.name, undefined, [
      { text: tr('See bills'), onPress: () => onBills(row) },
      ...(online && row.duePaise > 0
        ? [{ text: tr('Pay commission'), onPress: () => onPay(row) }]
        : []),
      { text: tr('Close'), style: 'cancel' },
    ])
  return (
    <>
      <Filters
        chosen={[chosen]}
        file={{
          name: 'salesman-commission',
          disabled: range === null,
          // The empty range satisfies the type: disabled is set in exactly the case where range is
          // null.
          get: (format) => exportCommission(range ?? {}, format),
        }}
      >
        {picker}
      </Filters>
      <Answer load={people}>
        {({ items, totalCommissionPaise, totalDuePaise, note }) => (
          <Lines
            items={items}
            none={noSales()}
            lineOf={(row) => ({
              title: row.name,
              sub: soldWords(row),
              right: earnedWords(row.commissionPaise, row.duePaise),
              onPress: () => ask(row),
            })}
          >
            <Line
              title={tr('Total commission')}
              right={earnedWords(totalCommissionPaise, totalDuePaise)}
            />
            <Body dim>{tr(note)}</Body>
            <Body dim>
              {tr('A sale at the counter counts for whoever has signed that counter in.')}
            </Body>
            <Body dim>{tr('Commission is a shop expense and is not printed on the bill.')}</Body>
          </Lines>
        )}
      </Answer>
    </>
  )
}
