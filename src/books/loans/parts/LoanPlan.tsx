/*
 * Explains how a loan will run out, in a few sentences and, on request, a list of its instalments.
 * The first sentence needs only the loan, while the others wait for the schedule that the parent
 * loads and passes in as load. The error and loading views appear only when online without any
 * schedule; otherwise the card is drawn with what there is.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { shortDate } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { Words } from '#/ui/Words'
import { problemText } from '#/ui/page/failures'
import type { LoadState } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { Loan, LoanSchedule, ScheduleRow } from '../client'

/** How the loan will run out. */
export function LoanPlan({ loan, load }: { loan: Loan; load: LoadState<LoanSchedule> }) {
  const t = useTheme()
  // The list starts hidden, as a loan over 120 months would otherwise draw 120 rows at once.
  const [isWhole, setWhole] = useState(false)
  // This hook and those above must stay ahead of the early returns below, because React needs the
  // same hooks to run on each render.
  const { online } = useConnection()
  const { data, error, loading, reload } = load
  // A schedule that is already there stays visible when a reload fails. Offline and without one,
  // both early returns are passed over, and the card still shows the monthly amount, term and
  // start.
  if (!data && online && error) {
    return <ErrorState error={error} body={problemText(error)} onRetry={() => void reload()} />
  }
  if (!data && online && loading) return <LoadingRows rows={2} />
  const text = [styles.text, { color: t.textSecondary }]
  // Taken from the original plan and not from what remains. It is undefined while there is no
  // schedule or it has no rows, and its sentence is then left out.
  const last = data?.original.rows.at(-1)
  const remaining = data?.remaining
  // A single remaining payment has its own sentence, since the other is worded for a plural. The
  // instalments are keyed by due date, so two rows of a schedule must not fall on the same day.
  return (
    <Card>
      <Money style={text}>
        {trf(
          '{0} a month for {1} months, starting {2}.',
          formatPaise(loan.emiPaise),
          loan.tenureMonths,
          shortDate(loan.startDate),
        )}
      </Money>
      {remaining && (
        <Money style={text}>
          {remaining.rows.length === 1
            ? trf(
                'At this instalment, 1 more payment would clear it, with {0} of interest still to pay.',
                formatPaise(remaining.totalInterestPaise),
              )
            : trf(
                'At this instalment, {0} more payments would clear it, with {1} of interest still to pay.',
                remaining.rows.length,
                formatPaise(remaining.totalInterestPaise),
              )}
        </Money>
      )}
      {last && (
        <Money style={text}>
          {trf(
            'The last instalment, due {0}, is {1} — it clears whatever is left over rather than letting a few paise go missing.',
            shortDate(last.dueDate),
            formatPaise(last.totalPaise),
          )}
        </Money>
      )}
      {data && (
        <>
          <Btn
            kind="ghost"
            label={isWhole ? tr('Hide the instalments') : tr('Show every instalment')}
            onPress={() => setWhole(!isWhole)}
          />
          {isWhole && data.original.rows.map((row) => <Instalment key={row.dueDate} {...row} />)}
        </>
      )}
    </Card>
  )
}

/**
 * Takes the fields of a ScheduleRow as its props, so a row can be spread into it. The interest is
 * shown as a share of the total, not as something to add to it.
 */
function Instalment({ dueDate, totalPaise, interestPaise }: ScheduleRow) {
  const t = useTheme()
  return (
    <View style={[styles.row, { borderTopColor: t.divider }]}>
      <View style={styles.day}>
        <Words>{shortDate(dueDate)}</Words>
        <Words tone="quiet">{trf('{0} of it interest', formatPaise(interestPaise))}</Words>
      </View>
      <Money style={[styles.amount, { color: t.textPrimary }]} paise={totalPaise} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  day: { flex: 1 },
  amount: { fontFamily: fonts.semibold, fontSize: textSize.body },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 19, marginBottom: 6 },
})
