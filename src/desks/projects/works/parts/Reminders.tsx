/*
 * Puts what runs out soon on one screen: reminders first, then the defect-liability periods. The
 * two lists are loaded side by side with the same span of days, but nothing is drawn until both
 * have come. Each card sets its facts in one line and takes its tag from the state and the days
 * left.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { tr, trc, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { defectLiabilityList, govReminders } from '../../client'
import { Titled } from '../../parts/Titled'
import type { DefectLiabilityList, GovReminders } from '../../types/works'
import { runOutTag, SOON_DAYS } from '../rules/runOut'

/**
 * Keyed by the reminder's kind. The words are translated when a card is drawn, and a kind that is
 * not listed here shows its own key.
 */
const KINDS: Readonly<Record<string, string>> = {
  SECURITY_EMD: trk('Earnest money'),
  SECURITY_SECURITY_DEPOSIT: trk('Security deposit'),
  SECURITY_PERFORMANCE_GUARANTEE: trk('Performance bank guarantee'),
  EMD_REFUND: trk('Ask for the earnest money back'),
  TENDER_LAST_DATE: trk('Last date to submit a tender'),
  DEFECT_LIABILITY: trk('Defect-liability period ends'),
}

/** What runs out soon, or should be asked back. */
export function Reminders() {
  // The note for an empty list spells out its number of days and does not take it from SOON_DAYS,
  // so the two have to be changed together.
  const reminders = useLoad(() => govReminders(SOON_DAYS))
  // Called here and not inside the first answer, so it does not wait for the reminders before it
  // starts.
  const liabilities = useLoad(() => defectLiabilityList(SOON_DAYS))
  return (
    <Answer load={reminders} rows={3}>
      {({ items }) => (
        <Answer load={liabilities} rows={3}>
          {(periods) => (
            <>
              {items.length === 0 && <Note>{tr('Nothing needs a look in the next 30 days.')}</Note>}
              {items.map((reminder) => (
                <ReminderCard key={`${reminder.kind} ${reminder.refId}`} reminder={reminder} />
              ))}
              {periods.items.length > 0 && <Section>{tr('Defect-liability periods')}</Section>}
              {periods.items.map((period) => (
                <PeriodCard key={period.projectId} period={period} />
              ))}
            </>
          )}
        </Answer>
      )}
    </Answer>
  )
}

/**
 * The list keys these by kind and refId together, so one record can appear under two kinds without
 * a clash.
 */
function ReminderCard({ reminder }: { reminder: GovReminders['items'][number] }) {
  const { kind, title, detail, amountPaise, dueOn, state, daysLeft } = reminder
  // Facts that are missing become falsy and are filtered out. The amount is tested by type, so an
  // amount of 0 is still written.
  const facts = [
    title,
    detail,
    typeof amountPaise === 'number' && formatPaise(amountPaise),
    dueOn && fmtDay(dueOn),
  ]
  // ASK_BACK is a call to act and not a date running out, so it gets its own tag; the other states
  // go to runOutTag with the days left.
  return (
    <Card>
      <Titled
        title={tr(KINDS[kind] ?? kind)}
        sub={facts.filter(Boolean).join(' · ')}
        tag={
          state === 'ASK_BACK'
            ? { label: tr('Ask for it back'), tone: 'wait' }
            : runOutTag(state, daysLeft)
        }
      />
    </Card>
  )
}

/**
 * Has no case for ASK_BACK, so the state goes straight to runOutTag.
 */
function PeriodCard({ period }: { period: DefectLiabilityList['items'][number] }) {
  const { name, code, completedOn, endsOn, state, daysLeft } = period
  return (
    <Card>
      <Titled
        title={`${name} · ${code}`}
        sub={`${trc('work', 'Handed over on')} ${fmtDay(completedOn)} · ${tr('Ends on')} ${fmtDay(endsOn)}`}
        tag={runOutTag(state, daysLeft)}
      />
    </Card>
  )
}
