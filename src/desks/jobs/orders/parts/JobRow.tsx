/*
 * Draws one job of the list as a card, with the customer and the item on the left, and the money,
 * the status and the warnings on the right. It keeps no state: everything follows from the job,
 * the day passed in and one preference of the shop. Pressing the card calls onPress.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, paiseOrDash } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Money } from '#/ui/Money'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Tag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { useTradeView } from '#/trade/useTradeView'
import { shownName } from '#/masters/parties/rules/partyName'
import { isUnbilled, type JobListItem } from '../../rules/jobOrder'
import { jobOverdue } from '../../rules/jobSteps'
import { stateTag } from '../rules/stepWords'

interface JobRowProps {
  job: JobListItem
  /** "YYYY-MM-DD" */
  today: string
  onPress: () => void
}

export function JobRow({ job, today, onPress }: JobRowProps) {
  const t = useTheme()
  const { prefOn } = useTradeView()
  // A job that comes without duePaise counts as owing nothing.
  const {
    customerName,
    itemName,
    serialNo,
    number,
    dueDate,
    estimatePaise,
    status,
    duePaise = 0,
  } = job
  const isDue = duePaise > 0
  // The same words serve as the main figure or as a tag, and are used only where isDue holds.
  const due = trf('{0} due', formatPaise(duePaise))
  // The preference is handed on to jobOverdue, so that the shop's own choice has a say in what
  // counts as late.
  const isLate = jobOverdue(status, dueDate, today, prefOn('job.lateUntilDelivered'))
  // The amount due appears in one place at most. With no estimate and 50000 paise due, the figure
  // itself reads ₹500 due, and no tag repeats it. With an estimate of 80000, the figure is ₹800,
  // and the ₹500 due becomes a tag once the job is delivered. With neither, paiseOrDash gets the
  // null.
  return (
    <Card onPress={onPress}>
      <View style={styles.row}>
        <View style={styles.left}>
          <Text numberOfLines={1} style={[styles.name, { color: t.textPrimary }]}>
            {customerName ? shownName(customerName) : tr('Customer')}
          </Text>
          <Text numberOfLines={1} style={[styles.item, { color: t.textSecondary }]}>
            {dotted([itemName, serialNo])}
          </Text>
          <Words tone="quiet">
            {dotted([number, dueDate && trf('Promised {0}', fmtDay(dueDate))])}
          </Words>
        </View>
        <View style={styles.right}>
          <Money style={[styles.figure, { color: t.textPrimary }]}>
            {isDue && estimatePaise === null ? due : paiseOrDash(estimatePaise)}
          </Money>
          <Tag {...stateTag(status)} />
          {status === 'DELIVERED' && isUnbilled(job) && <Tag label={tr('Not billed')} tone="bad" />}
          {status === 'DELIVERED' && isDue && estimatePaise !== null && (
            <Tag label={due} tone="bad" />
          )}
          {isLate && <Tag label={tr('Overdue')} tone="bad" />}
        </View>
      </View>
    </Card>
  )
}

/**
 * minWidth 0 lets the left column become narrower than its text, so a long name is cut to one line
 * and does not push the figure out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  left: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  item: { fontFamily: fonts.medium, fontSize: 12.5 },
  right: { alignItems: 'flex-end', gap: 4 },
  figure: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
