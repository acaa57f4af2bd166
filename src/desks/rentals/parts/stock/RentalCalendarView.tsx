/*
 * Shows one month of bookings, grouped under the days on which their goods are out. The chosen
 * month is the state that drives the view: a tap on a chip sets it, the calendar is loaded again
 * for it, and daysWithGoods sorts the answer into days. Tapping a booking passes its id to the
 * caller, which does the opening.
 */
import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { fmtMonth } from '#/ui/doc/fmtMonth'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { rentalCalendar } from '../../client'
import { daysWithGoods, monthsAround } from '../../rules/calendar'
import { goodsText } from '../rentalTexts'

interface RentalCalendarViewProps {
  onOpen: (id: string) => void
}

/** On which days goods are out, and with whom. */
export function RentalCalendarView({ onOpen }: RentalCalendarViewProps) {
  // The day in India, whatever the zone of the phone.
  const today = indiaDay(useToday())
  const months = monthsAround(today)
  // The month is the first seven characters of the day: "2026-11-27" gives "2026-11". This is just
  // the starting value; a new day does not move a month already on screen.
  const [month, setMonth] = useState(today.slice(0, 7))
  // The month is the dependency, so another chip asks the server anew.
  const load = useLoad(() => rentalCalendar(month), [month])
  return (
    <>
      <Chips
        options={months.map((one) => [one, fmtMonth(one)])}
        value={month}
        onChange={setMonth}
      />
      <Words>
        {tr('Each day shows the bookings that have goods out on it. Tap one to open it.')}
      </Words>
      <Answer load={load}>
        {({ items }) => {
          // Grouped for the month on screen. An empty result gets a note in place of a blank page.
          const days = daysWithGoods(month, items)
          if (days.length === 0) return <Note>{tr('No bookings this month.')}</Note>
          // One booking may stand under several days, so its id is a key within a day, not across
          // the list.
          return days.map(({ day, bookings }) => (
            <Day key={day} day={day}>
              {bookings.map(({ id, number, customerName, lines }) => (
                <DocRow
                  key={id}
                  title={customerName || number}
                  sub={dotted([number, goodsText(lines)])}
                  onPress={() => onOpen(id)}
                />
              ))}
            </Day>
          ))
        }}
      </Answer>
    </>
  )
}

const Day = ({ day, children }: { day: string; children: React.ReactNode }) => (
  <>
    <Section>{fmtDay(day)}</Section>
    {children}
  </>
)
