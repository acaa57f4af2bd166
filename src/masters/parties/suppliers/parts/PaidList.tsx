/*
 * Shows the last eight lines of a supplier's statement that are not bills, the last one on top,
 * and draws nothing when there are none.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import type { SupplierStatement } from '#/documents/purchases/suppliers/client'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { FactRow } from '#/masters/parties/parts/FactRow'
import { shortDate } from '../statementText'

const LATEST = 8

/**
 * The order of the checks matters: whatever is neither "not-allowed" nor "payment" reads as
 * returned goods, which holds because PaidList has dropped the bills before. A payment of -5000 is
 * money back, and one of 0 still reads as paid.
 */
function nameOf(kind: string, paise: number): string {
  if (kind === 'not-allowed') return tr('Not allowed')
  if (kind !== 'payment') return tr('Goods returned')
  return paise < 0 ? tr('Money back') : tr('Paid')
}

/** The latest payments and returns. */
export function PaidList({ lines }: Pick<SupplierStatement, 'lines'>) {
  // Relies on the lines standing oldest first, as slice keeps the end of the list. Of 11 such
  // lines the 4th to the 11th stay, and the 11th is drawn first. reverse works in place, but on a
  // copy, so the statement is not turned round.
  const latest = lines
    .filter(({ kind }) => kind !== 'bill')
    .slice(-LATEST)
    .reverse()
  if (latest.length === 0) return null
  return (
    <View style={{ marginTop: 20 }}>
      <Label>{tr('WHAT YOU HAVE PAID THEM')}</Label>
      <Card flush>
        {latest.map(({ id, kind, date, reference, settledPaise }, at) => (
          <FactRow
            key={id}
            label={nameOf(kind, settledPaise)}
            about={[shortDate(date), reference].filter(Boolean).join(' · ')}
            figure={formatPaise(settledPaise)}
            tone="success"
            isFirst={at === 0}
          />
        ))}
      </Card>
    </View>
  )
}
