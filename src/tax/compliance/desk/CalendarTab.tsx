/*
 * Shows the tax returns due from today, by the Indian calendar, up to a number of days ahead. The
 * tab loads the entries once for that window and hands them to ComplianceFigures, which draws
 * either a note that nothing is due or a card with one line per return. Each line names the form
 * and period and states whether it is filed, due or overdue.
 */
import { useState } from 'react'
import { periodOfEntry } from '#/tax/returns/rules/returnPeriods'
import { StyleSheet, Text, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { getLang, tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Foot } from '#/ui/compact/Foot'
import { dateText } from '#/ui/dates'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type CalendarEntry, FORM_LABEL, getCalendar } from '../client'
import { ComplianceFigures } from '../parts/ComplianceFigures'
import { TabCard } from '../parts/TabCard'

/**
 * India has no daylight saving time, so adding this many milliseconds moves the Indian date by
 * exactly one day.
 */
const DAY_MS = 86_400_000

/** The returns that fall due next, and whatever is overdue. */
export function CalendarTab({ days = 90 }: { days?: number }) {
  // Date.now is passed, not called, so React runs it once on mount. The window then stays the same
  // across renders; a tab left open past midnight keeps its first day.
  const [now] = useState(Date.now)
  const from = indiaDay(now)
  const load = useLoad(() => getCalendar(from, indiaDay(now + days * DAY_MS)), [from, days])
  return (
    <ComplianceFigures load={load} rows={4}>
      {({ items }) =>
        items.length === 0 ? (
          <EmptyState
            title={tr('Nothing due')}
            body={tr('No returns fall due in the next three months.')}
          />
        ) : (
          <>
            <TabCard>
              {items.map((entry, at) => (
                <Entry key={entry.key} entry={entry} isFirst={at === 0} />
              ))}
            </TabCard>
            <Foot>{tr('You get a reminder in Notifications 3 days before and on the day.')}</Foot>
          </>
        )
      }
    </ComplianceFigures>
  )
}

/**
 * A filed return shows no date, so the due date is formatted only for the others.
 */
function stateOf({ filed, overdue, dueDate }: CalendarEntry): string {
  if (filed) return tr('Filed')
  const day = dateText(dueDate, getLang())
  return overdue ? trf('Overdue — was due {0}', day) : trf('Due {0}', day)
}

function Entry({ entry, isFirst }: { entry: CalendarEntry; isFirst: boolean }) {
  const t = useTheme()
  const { form, optional, overdue, filed } = entry
  // The divider sits above a row, so the first one goes without; `false` in a style array is
  // ignored.
  const line = !isFirst && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.divider }
  return (
    <View style={[styles.row, line]}>
      <Text style={[styles.title, { color: t.textPrimary }]}>
        {`${tr(FORM_LABEL[form] ?? form)} · ${periodOfEntry(entry)}${optional ? ` ${tr('(optional)')}` : ''}`}
      </Text>
      <Text
        style={[styles.small, { color: overdue ? t.danger : filed ? t.success : t.textTertiary }]}
      >
        {stateOf(entry)}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { paddingVertical: 10 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 1 },
})
