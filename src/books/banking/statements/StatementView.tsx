/*
 * Shows the money movements of one account over a chosen range of days: a card of totals, then the
 * entries. The range from useReportPeriod feeds useLoadOnline, and Loaded passes what arrives to
 * the render function. An empty list returns early with an empty state, so totals are drawn only
 * when there are rows. A credit card takes the same path with other words.
 */
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Screen } from '#/ui/compact/Screen'
import { Row } from '#/ui/form/Row'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { useReportPeriod } from '#/books/reports/parts/useReportPeriod'
import { Loaded } from '../accounts/Loaded'
import { type BankAccount, getAccountStatement, isOwedCard } from '../client'
import { EntryRow } from './EntryRow'

interface StatementViewProps {
  account: Pick<BankAccount, 'id' | 'name' | 'type'>
  onBack: () => void
}

/** What went in and out of an account over some days: for a card, what was spent and paid off. */
export function StatementView({ account, onBack }: StatementViewProps) {
  const { id, name, type } = account
  const { range, key, picker } = useReportPeriod(tr('Last 30 days'))
  // While range is falsy no loader is handed over, and the Loaded block below is left out, so the
  // picker stands alone. The loader is a new function on each render, which is why id and key are
  // listed as what a reload depends on.
  const load = useLoadOnline(range && (() => getAccountStatement(id, range)), [id, key])
  const isCard = type === 'CREDIT_CARD'
  return (
    <Screen
      title={isCard ? tr('Card statement') : tr('Statement')}
      sub={name}
      onBack={onBack}
      online={load.online}
    >
      {picker}
      {range && (
        <Loaded load={load}>
          {({ rows, inPaise, outPaise, closingBalancePaise }) => {
            if (rows.length === 0) {
              return (
                <EmptyState
                  of="money"
                  title={tr('Nothing in these dates')}
                  body={
                    isCard
                      ? tr('Expenses paid by this card and card bills you pay show here.')
                      : tr('Money in and out of this account shows here.')
                  }
                />
              )
            }
            // When this is true the balance is negated for display: a closing balance of −50000
            // paise would show under "You owe" as 50000, without a minus sign.
            const isOwed = isOwedCard({ type, balancePaise: closingBalancePaise })
            // toReversed copies the list, so the loaded rows keep their own order. The index is
            // taken after the turn, so first marks the topmost entry shown. The key joins kind and
            // id, so entries of two kinds may share an id.
            return (
              <>
                <Card style={styles.card}>
                  <Row
                    label={isCard ? tr('Spent') : tr('Money out')}
                    value={formatPaise(outPaise)}
                  />
                  <Row
                    label={isCard ? tr('Paid off') : tr('Money in')}
                    value={formatPaise(inPaise)}
                  />
                  <Row
                    strong
                    label={isOwed ? tr('You owe') : tr('Balance')}
                    value={formatPaise(isOwed ? -closingBalancePaise : closingBalancePaise)}
                    tone={isOwed ? 'danger' : undefined}
                  />
                </Card>
                <Card>
                  {rows.toReversed().map((row, at) => (
                    <EntryRow key={`${row.kind} ${row.id}`} entry={row} first={at === 0} />
                  ))}
                </Card>
              </>
            )
          }}
        </Loaded>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({ card: { marginBottom: 14 } })
