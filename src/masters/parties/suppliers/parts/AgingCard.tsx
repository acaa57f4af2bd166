/*
 * Draws the shop's total debt to its suppliers, split by age, from figures that may still be
 * loading or may not come at all. AgingCard shows either the sums or, through whyNot, one sentence
 * on why there are none.
 */
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import type { PayablesAging } from '#/documents/purchases/suppliers/client'
import { tr, trf } from '#/i18n/tr'
import { AGING_BUCKETS } from '#/money/dues/rules/aging'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/compact/Card'
import { Money } from '#/ui/Money'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { Told } from '../useSupplierMoney'
import { Line } from './Line'

interface AgingCardProps {
  aging: Told<PayablesAging>
  /** Owed to names that no supplier has. */
  unmatchedPaise: number
}

/** All that the shop owes, and since when. */
export function AgingCard({ aging, unmatchedPaise }: AgingCardProps) {
  const t = useTheme()
  // Every state but 'ok' leaves here, and this narrowing is what lets the code below read data.
  if (aging.is !== 'ok') {
    return (
      <Card>
        <Words>{whyNot(aging)}</Words>
      </Card>
    )
  }
  const { data } = aging
  // The counts serve the sentence alone: 1 bill from 1 supplier takes the singular words, and with
  // 0 bills the sentence is left out while the total still stands.
  const { totalPayablePaise, billCount, vendorCount } = data
  // The unmatched sum is told as a part of the total and must not be added to it. A late bucket is
  // marked bad only above 0, so an empty one looks like the rest.
  return (
    <Card style={styles.card}>
      <Money style={[styles.total, { color: t.textPrimary }]} paise={totalPayablePaise} />
      {/* What was owed before the shop came here is on no bill. */}
      {billCount > 0 && (
        <Words>
          {trf(
            'Across {0} open {1} from {2} {3}.',
            billCount,
            billCount === 1 ? tr('bill') : tr('bills'),
            vendorCount,
            vendorCount === 1 ? tr('supplier') : tr('suppliers'),
          )}
        </Words>
      )}
      {AGING_BUCKETS.map(({ key, label, overdue }) => (
        <Line
          key={key}
          label={overdue ? trf('Late {0}', tr(label)) : tr(label)}
          paise={data[key]}
          isBad={overdue && data[key] > 0}
        />
      ))}
      {unmatchedPaise > 0 && (
        <Words tone="quiet">
          {trf(
            '{0} of this sits on bills whose vendor name matches no supplier here — usually a bill typed with a slightly different name. Add a supplier with the name on the bill, and it will attach itself.',
            formatPaise(unmatchedPaise),
          )}
        </Words>
      )}
    </Card>
  )
}

/**
 * There is no default case: a further state in Told would leave a path without a string, which
 * strict type checking reports.
 */
function whyNot(aging: Exclude<Told<PayablesAging>, { is: 'ok' }>): string {
  switch (aging.is) {
    case 'loading':
      return tr('Checking…')
    case 'denied':
      return trf('Your account can see suppliers but not the money owed to them. {0}', aging.why)
    case 'failed':
      return tr("That didn't load. Your data is safe — pull back and try again.")
    case 'offline':
      return tr('Balances need a connection.')
  }
}

const styles = StyleSheet.create({
  card: { gap: 6 },
  total: { fontFamily: fonts.heading, fontSize: 26 },
})
