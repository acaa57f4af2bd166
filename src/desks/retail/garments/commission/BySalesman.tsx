import type { DayRange } from '#/books/reports/rules/dayRange'
import { Answer } from '#/desks/kit/Answer'
import { ExportRow } from '#/desks/kit/ExportRow'
import { Line } from '#/desks/kit/Line'
import { Lines } from '#/desks/kit/Lines'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import type { LoadState } from '#/ui/page/useLoad'
import { exportCommission, type SalesmanRow, type SalesmanSheet } from './client'
import { earnedWords, noSales, soldWords } from './words'

interface BySalesmanProps {
  /** Null while the typed days are none. */
  range: DayRange | null
  people: LoadState<SalesmanSheet>
  onBills: (row: SalesmanRow) => void
  onPay: (row: SalesmanRow) => void
}

export function BySalesman({ range, people, onBills, onPay }: BySalesmanProps) {
  const { online } = useConnection()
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
      <ExportRow
        name="salesman-commission"
        get={(format) => exportCommission(range ?? {}, format)}
        disabled={range === null}
      />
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
