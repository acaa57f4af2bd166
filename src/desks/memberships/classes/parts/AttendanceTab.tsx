/*
 * Shows the attendance sheet of one day for the gym or for coaching. The chosen section, day and
 * class drive a single load, whose answer goes to DaySheet. The gym also gets the door card and
 * the day pass sale, coaching a choice of class. The sheet and the day pass write to the same
 * note, so a later message replaces the earlier one.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { useVisitDay } from '#/desks/kit/useVisitDay'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { listEnrolmentClasses } from '../../client'
import { type EnrolmentSection, SECTION_WORDS } from '../../rules/enrolment'
import { attendanceDay } from '../client'
import { DayPass } from './DayPass'
import { DaySheet } from './DaySheet'
import { DoorCard } from './DoorCard'

interface AttendanceTabProps {
  shop: string
  sections: readonly EnrolmentSection[]
}

/**
 * The order matters: a shop with both sections starts on the gym, as the first one offered.
 */
const MARKED = ['gym', 'coaching'] as const

/** Who is here today, or was on another day. */
export function AttendanceTab({ shop, sections }: AttendanceTabProps) {
  // With only one of the two there is nothing to choose and the chips are left out. With neither,
  // the section falls back to 'gym'.
  const offered = MARKED.filter((one) => sections.includes(one))
  const [section, setSection] = useVisitState<(typeof MARKED)[number]>(
    'attendance of',
    () => offered[0] ?? 'gym',
  )
  const [day, setDay] = useVisitDay('attendance day')
  const [classBatch, setClass] = useVisitState<string>('attendance of class', () => '')
  const [note, setNote] = useState('')
  const isClass = section === 'coaching'
  // Classes are fetched for coaching only. Until they arrive `names` is empty, which keeps the
  // class chips hidden.
  const classes = useLoad(isClass ? () => listEnrolmentClasses(true) : null, [isClass])
  const names = classes.data?.items.map(({ name }) => name) ?? []
  // The last key is false for the gym, so a class remembered from coaching does not affect its
  // reloads. `attendanceDay` leaves the class out of the gym's request as well.
  const load = useLoad(
    () => attendanceDay({ day, section, classBatch }),
    [day, section, isClass && classBatch],
  )
  return (
    <>
      {offered.length > 1 && (
        <Chips
          options={offered.map((one) => [one, tr(SECTION_WORDS[one])] as const)}
          value={section}
          onChange={setSection}
        />
      )}
      {!isClass && <DoorCard />}
      <DatePick label={tr('Day')} value={day} onChange={(next) => setDay(next || todayIso())} />
      {isClass && names.length > 0 && (
        <Chips
          options={[['', tr('All classes')], ...names.map((name) => [name, name] as const)]}
          value={classBatch}
          onChange={setClass}
        />
      )}
      {note !== '' && <Note whole>{note}</Note>}
      <Answer load={load}>
        {(sheet) => (
          <DaySheet sheet={sheet} day={day} isClass={isClass} shop={shop} onNote={setNote} />
        )}
      </Answer>
      {!isClass && <DayPass onSold={setNote} />}
    </>
  )
}
