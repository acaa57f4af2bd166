/*
 * Lists what the shop has to pay a supplier, first summed by bucket and then day by day, with a
 * button that shares the statement as text. The wording comes from the statementText helpers,
 * which the shared text uses too. Where there are no days to list, the card gives way to the
 * button alone or to nothing.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { DUE_BUCKET_LABEL, DUE_BUCKETS } from '#/documents/purchases/rules/dueBuckets'
import type { SupplierStatement } from '#/documents/purchases/suppliers/client'
import { tr } from '#/i18n/tr'
import { shareText } from '#/platform/share'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { FactRow } from '#/masters/parties/parts/FactRow'
import { billNames, creditWords, dueWords, statementText } from '../statementText'
import { Line } from './Line'

interface DueCalendarProps {
  name: string
  statement: SupplierStatement
}

/** What has to be paid by which day; nothing while nothing is owed on either side. */
export function DueCalendar({ name, statement }: DueCalendarProps) {
  const { dueCalendar, creditDays } = statement
  // Closing the sheet without a choice is no failure, and nothing was changed by one.
  const share = () => void shareText(statementText(name, statement)).catch(() => undefined)
  // Made ahead of the branches, since it stands either under the calendar or by itself.
  const shareButton = <Btn kind="ghost" label={tr('Share statement')} onPress={share} />
  // A missing calendar and an empty one are treated alike. What the statement says of owesPaise
  // then decides: 52600 leaves the button, 0 leaves nothing.
  if (!dueCalendar || dueCalendar.days.length === 0) {
    return statement.totals.owesPaise ? <View style={styles.section}>{shareButton}</View> : null
  }
  // A day's key joins the date with isUndated, so that a dated and an undated entry of the same
  // day stay apart. An entry with daysFromToday at 0 is not late yet; one at -1 is.
  return (
    <View style={styles.section}>
      <Label>{tr('WHAT FALLS DUE, AND WHEN')}</Label>
      <Card flush>
        <View style={styles.sums}>
          <Words>{creditWords(creditDays)}</Words>
          {DUE_BUCKETS.map((bucket) => (
            <Line
              key={bucket}
              label={tr(DUE_BUCKET_LABEL[bucket])}
              paise={dueCalendar.buckets[bucket]}
            />
          ))}
        </View>
        {dueCalendar.days.map((due) => (
          <FactRow
            key={`${due.day} ${due.isUndated}`}
            label={dueWords(due, ' · ')}
            about={billNames(due)}
            figure={formatPaise(due.totalPaise)}
            isLate={due.daysFromToday < 0}
          />
        ))}
        <View style={styles.share}>{shareButton}</View>
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { marginTop: 20 },
  sums: { padding: 14, gap: 4 },
  share: { padding: 14 },
})
