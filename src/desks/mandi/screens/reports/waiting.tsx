/*
 * Two reports on money still outstanding: ageing, and pattis waiting to be paid. Neither has a
 * period or a filter, so ReportBody gets a loader and no question list. The ageing answer goes
 * straight into tables, while the pattis answer is shown as a card of totals, a calendar by day
 * and a table of rows.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { mandiAgeing, mandiPattisDue } from '#/desks/mandi/client'
import { Lines } from '#/desks/kit/Lines'
import { TablesBlock } from '#/desks/mandi/parts/TablesBlock'
import { ageingTables, pattisDueTable } from '#/desks/mandi/rules/tables/waiting'
import { pattiCount } from '#/desks/mandi/rules/counts'
import { WORDS } from './registers'
import { ReportBody } from './ReportBody'

export function AgeingView() {
  return (
    <ReportBody load={mandiAgeing}>
      {(answer) => <TablesBlock items={ageingTables(answer, WORDS)} />}
    </ReportBody>
  )
}

export function PattisDueView() {
  // The arrow makes sure the request is called without arguments, whatever ReportBody may hand to
  // its loader.
  return (
    <ReportBody load={() => mandiPattisDue()}>
      {(answer) => {
        // The calendar and the table are tested separately: no days hides the calendar, no rows
        // puts a note in place of the table, and the totals card stays in both cases. In the
        // calendar, an entry without a day gathers what is overdue from earlier. The number of
        // days in the upcoming label comes from the answer, so label and sum belong together.
        const { totals, ahead, days, rows } = answer
        return (
          <>
            <Card gap={8}>
              <KV label={tr('Overdue')} value={formatPaise(totals.overduePaise)} strong />
              <KV label={tr('Due today')} value={formatPaise(totals.todayPaise)} />
              <KV label={trf('Next {0} days', ahead)} value={formatPaise(totals.upcomingPaise)} />
            </Card>
            {days.length > 0 && (
              <Lines
                title={tr('Calendar')}
                items={days}
                none=""
                lineOf={({ day, pattis, duePaise }) => ({
                  title: day ? fmtDay(day) : tr('Earlier (overdue)'),
                  sub: pattiCount(pattis),
                  right: formatPaise(duePaise),
                })}
              />
            )}
            {rows.length === 0 ? (
              <Note>{tr('No patti is waiting to be paid.')}</Note>
            ) : (
              <TablesBlock items={[{ key: 'due', table: pattisDueTable(answer, WORDS) }]} />
            )}
          </>
        )
      }}
    </ReportBody>
  )
}
