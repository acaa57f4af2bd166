/*
 * Shows the periods of one class with a form to add one and a button on each row to remove it. The
 * class chosen in the chips is passed down to both the form and the load, so what is added belongs
 * to the class on show. Periods are drawn in the order they arrive, with no sorting here.
 */
import { View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { ActRow } from '../../parts/ActRow'
import { PERIOD, WEEKDAYS } from '../../rules/classBoxes'
import type { ClassPeriod } from '../../rules/classDesk'
import { addPeriod, listPeriods, removePeriod } from '../client'
import { ClassChips } from './ClassChips'
import { Hint } from '../../parts/Hint'

/** The week of each class. */
export const TimetableTab = () => (
  <ClassChips>{(className) => <Week key={className} className={className} />}</ClassChips>
)

/**
 * Keyed by class from above, so switching classes mounts a new form and a new load together.
 */
function Week({ className }: { className: string }) {
  const load = useLoad(() => listPeriods(className), [className])
  return (
    <>
      <PeriodForm className={className} />
      <Answer load={load} rows={3}>
        {({ items }) =>
          items.length === 0 ? (
            <Hint>{tr('No period yet.')}</Hint>
          ) : (
            <Card>
              {items.map((period, at) => (
                <PeriodRow key={period.id} period={period} first={at === 0} />
              ))}
            </Card>
          )
        }
      </Answer>
    </>
  )
}

/**
 * The class is no box of its own: it goes out with the period and also serves as the record and as
 * the name told.
 */
function PeriodForm({ className }: { className: string }) {
  const form = useDeskForm({
    sends: 'POST /member-desk/timetable',
    record: className,
    fields: PERIOD,
    start: { startTime: '16:00', endTime: '17:00' },
    keeps: ['weekday', 'startTime', 'endTime'],
    isEntry: true,
    doing: tr('change the timetable'),
    // Compares the times as text, which works as long as both have two-digit hours: '17:00'
    // against '16:00' passes, while '16:00' against '16:00' is refused. A period cannot run over
    // midnight, since '00:30' sorts before '23:30'. If either time is empty, this check has no
    // objection.
    check: ({ startTime, endTime }) =>
      startTime && endTime && endTime <= startTime ? tr('The period ends before it begins.') : null,
    // The weekday box gives text, so it is taken out of the rest and sent as a number: '3' goes
    // out as 3.
    send: ({ weekday, ...period }, keyed) =>
      addPeriod({ ...period, className, weekday: Number(weekday) }, keyed),
    tell: () => className,
    onSaved: () => undefined,
  })
  return (
    <Card gap={4} label={tr('Add period')}>
      <Boxes of={form} names={['weekday']} />
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <View style={{ flex: 1, minWidth: 0 }}>
          <Boxes of={form} names={['startTime']} />
        </View>
        <View style={{ flex: 1, minWidth: 0 }}>
          <Boxes of={form} names={['endTime']} />
        </View>
      </View>
      <Boxes of={form} names={['subject', 'teacher']} />
      <FormFoot form={form} label={tr('Add period')} />
    </Card>
  )
}

/**
 * The weekday is used as a position in WEEKDAYS, and the second part of that entry is the word
 * shown. The order of that list must therefore match the stored numbers. A number outside the list
 * gives an empty word instead of an error.
 */
function PeriodRow({ period, first }: { period: ClassPeriod; first: boolean }) {
  const { id, weekday, startTime, endTime, subject, teacher } = period
  return (
    <ActRow
      first={first}
      title={dotted([tr(WEEKDAYS[weekday]?.[1] ?? ''), `${startTime} – ${endTime}`])}
      sub={dotted([subject, teacher])}
    >
      <DeedButton
        label={tr('Remove')}
        sends={`DELETE /member-desk/timetable/${id}`}
        doing={tr('change the timetable')}
        tell={() => subject}
        send={(keyed) => removePeriod(id, keyed)}
      />
    </ActRow>
  )
}
