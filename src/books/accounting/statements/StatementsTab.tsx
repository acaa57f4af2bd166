/*
 * Shows the profit and loss or the balance sheet up to a chosen day, and offers the statements as
 * files for that same day. The choice of day is turned into one date string here and passed down
 * to whichever statement is showing and to the file buttons, so they agree. Each of those passes
 * it through asked, which drops the date when it is today, before building its request.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { fyStartYear } from '#/billing/lawDays'
import { getLang, tr } from '#/i18n/tr'
import { dateText } from '#/ui/dates'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Label } from '#/ui/compact/Label'
import { Button } from '#/ui/form/Button'
import { DatePick } from '#/ui/form/DatePick'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { useShare } from '#/books/reports/parts/useShare'
import { EXPORT_MIME, exportStatement, getBalanceSheet, getProfitLoss } from '../client'
import { BooksLoaded } from '../parts/BooksLoaded'
import { BalanceSheetCard } from './BalanceSheetCard'
import { ProfitLossCard } from './ProfitLossCard'

type Statement = 'pl' | 'bs'
/**
 * Keeps the choice and not a date, so "today" is worked out afresh at each render and is not
 * frozen at the day the tab was opened.
 */
type Until = 'today' | 'year' | 'other'

/** The day on which the last whole financial year ended. */
const lastYearEnd = (today: string): string => `${fyStartYear(today) ?? today.slice(0, 4)}-03-31`

export function StatementsTab() {
  const [statement, setStatement] = useState<Statement>('pl')
  const [compared, setCompared] = useState<'no' | 'yes'>('no')
  const [until, setUntil] = useState<Until>('today')
  // Empty means that no day has been picked yet. It is kept while another chip is chosen, so
  // coming back to "Another day" finds the earlier pick.
  const [otherDay, setOtherDay] = useState('')
  const today = todayIso()
  // With today at 2025-02-10 the running financial year started in 2024, so this is 2024-03-31;
  // from April 2025 on it becomes 2025-03-31. The same value labels the chip and is sent as the
  // date.
  const yearEnd = lastYearEnd(today)
  // Choosing "Another day" changes nothing until a day is picked, because the empty string falls
  // back to today, as the picker's hint says.
  const dayOf = { today, year: yearEnd, other: otherDay || today }
  const day = dayOf[until]
  return (
    <>
      <Chips<Statement>
        items={[
          { key: 'pl', label: tr('Profit & loss') },
          { key: 'bs', label: tr('Balance sheet') },
        ]}
        value={statement}
        onChange={setStatement}
      />
      <Chips<Until>
        items={[
          { key: 'today', label: tr('Today') },
          { key: 'year', label: dateText(yearEnd, getLang()) },
          { key: 'other', label: tr('Another day') },
        ]}
        value={until}
        onChange={setUntil}
      />
      {until === 'other' && (
        <DatePick
          label={tr('Up to which day')}
          hint={tr('Today')}
          value={otherDay}
          onChange={setOtherDay}
        />
      )}
      {statement === 'pl' ? (
        <>
          <Chips
            items={[
              {
                key: 'no',
                label: asked(day) ? tr('That year up to then') : tr('This year so far'),
              },
              { key: 'yes', label: tr('Compare with the period before') },
            ]}
            value={compared}
            onChange={setCompared}
          />
          <ProfitLossOf day={day} isCompared={compared === 'yes'} />
        </>
      ) : (
        <BalanceSheetOf day={day} />
      )}
      <StatementFiles day={day} />
    </>
  )
}

/** Today is the server's own day: a phone whose clock is ahead would ask for one that is still to come. */
const asked = (day: string): string | undefined => (day === todayIso() ? undefined : day)

/**
 * The load depends on the date as it is sent, not on the day as it is shown. Moving from "Today"
 * to "Another day" with no pick, or with today picked, leaves it undefined both times, so the
 * dependencies stay the same.
 */
function ProfitLossOf({ day, isCompared }: { day: string; isCompared: boolean }) {
  const to = asked(day)
  const load = useLoad(() => getProfitLoss(isCompared, to ? { to } : {}), [isCompared, to])
  return <BooksLoaded load={load}>{(answer) => <ProfitLossCard statement={answer} />}</BooksLoaded>
}

function BalanceSheetOf({ day }: { day: string }) {
  // Undefined here asks for the sheet without naming a day, under the same rule as the profit and
  // loss.
  const asOf = asked(day)
  const load = useLoad(() => getBalanceSheet(asOf), [asOf])
  return <BooksLoaded load={load}>{(answer) => <BalanceSheetCard sheet={answer} />}</BooksLoaded>
}

/**
 * The first word of each pair is at once the format sent in the request, the ending of the file
 * name and the key into EXPORT_MIME, so a new format needs an entry there as well. The second is
 * the button's label.
 */
const FORMATS = [
  ['pdf', 'PDF'],
  ['xlsx', 'Excel'],
] as const

/** What the shop sends to its chartered accountant. */
function StatementFiles({ day }: { day: string }) {
  // The three reports take the same upper date, the balance sheet and trial balance included.
  const to = asked(day)
  const t = useTheme()
  const { sharing, problem, share } = useShare()
  const files = [
    ['profit-loss', tr('Profit & loss')],
    ['balance-sheet', tr('Balance sheet')],
    ['trial-balance', tr('Trial balance')],
  ] as const
  return (
    <View style={styles.files}>
      <Label>{tr('SEND TO YOUR CA')}</Label>
      <Card>
        {files.map(([report, name]) => (
          <View key={report} style={styles.file}>
            <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
            {FORMATS.map(([format, label]) => {
              // Names one button out of the six, such as "trial-balance.xlsx". Comparing it with
              // sharing shows the busy state on the pressed button alone, while any value other
              // than null disables them all, so a second file can't be started before the first is
              // done.
              const kind = `${report}.${format}`
              // The name carries the day even when the request leaves it out, so a file made for
              // today still says which day it was.
              const fileName = `kelmora-${report}-${day}.${format}`
              return (
                <Button
                  key={format}
                  kind="ghost"
                  label={label}
                  busy={sharing === kind}
                  disabled={sharing !== null}
                  onPress={() =>
                    void share(kind, fileName, EXPORT_MIME[format], () =>
                      exportStatement(report, format, to ? { to } : {}),
                    )
                  }
                />
              )
            })}
          </View>
        ))}
      </Card>
      <ErrorNote message={problem} />
    </View>
  )
}

const styles = StyleSheet.create({
  files: { marginTop: 18 },
  file: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
})
