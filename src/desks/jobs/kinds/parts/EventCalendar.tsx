/*
 * Shows the open event jobs under a heading for each day that is taken. The jobs are read page by
 * page through `readWhole`, `bookingsByDay` arranges them, and pressing a booking passes its id to
 * `onOpen`.
 */
import { Fragment } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { Answer } from '#/desks/kit/Answer'
import { readWhole } from '#/desks/kit/rules/readWhole'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import { listJobOrders } from '../../client'
import type { JobListItem } from '../../rules/jobOrder'
import { bookingsByDay, LONGEST_EVENT } from '../rules/calendar'
import { slotText } from './slotText'

interface EventCalendarProps {
  onOpen: (jobId: string) => void
}

/** The days from today on that are taken. */
export function EventCalendar({ onOpen }: EventCalendarProps) {
  const today = indiaDay(useToday())
  // The query starts `LONGEST_EVENT` days back, because an event that began before today may still
  // be running. If that were 10 days, on the 15th it would ask from the 5th. Starting at today
  // would miss such a booking.
  const from = addDays(today, -LONGEST_EVENT) ?? today
  const load = useLoad(
    () =>
      readWhole((page) =>
        listJobOrders({ kind: 'EVENT', status: 'open', sort: 'due', from, page, limit: 100 }),
      ),
    [from],
  )
  return (
    <Answer load={load} rows={3}>
      {({ items }) => {
        // Grouping takes `today`, not `from`: the earlier start serves the query only.
        const days = bookingsByDay(items, today)
        if (days.length === 0) {
          return <Body dim>{tr('No bookings from today. Every day is free.')}</Body>
        }
        // A null day gathers the jobs without a date, under 'No day given'.
        return days.map(([day, jobs]) => (
          <Fragment key={day}>
            <Section>{day === null ? tr('No day given') : fmtDay(day)}</Section>
            {jobs.map((job) => (
              <Booking key={job.id} job={job} onPress={() => onOpen(job.id)} />
            ))}
          </Fragment>
        ))
      }}
    </Answer>
  )
}

function Booking({ job, onPress }: { job: JobListItem; onPress: () => void }) {
  // The customer name heads the card, or the job number if there is no name.
  const { customerName, number, venue, eventSlot, guests } = job
  return (
    <Card gap={2} onPress={onPress}>
      <Body strong>{customerName || number}</Body>
      <Body dim>
        {dotted([number, venue, slotText(eventSlot), guests != null && trf('{0} guests', guests)])}
      </Body>
    </Card>
  )
}
