/*
 * Shows one day of the salon: the form for a booking or a walk-in, the counts, the appointments
 * and the queue. The chosen day drives both the load and the form, whereas the touch-up list below
 * loads by itself and does not follow the day. Starting a visit is passed up through `onVisit`,
 * with the appointment it is for or null.
 */
import { todayIso } from '#/billing/calendarDay'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { CloseForm } from '#/desks/kit/useDeed'
import { useOpenForm } from '#/desks/kit/useOpenForm'
import { useVisitDay } from '#/desks/kit/useVisitDay'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Here } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { salonDay } from '../client'
import type { SalonAppointment } from '../rules/salon'
import { AddAppointment } from './AddAppointment'
import { AppointmentCard } from './AppointmentCard'
import { TouchUps } from './TouchUps'

interface TodayTabProps {
  /** Of nobody who was booked, without an appointment. */
  onVisit: (appointment: SalonAppointment | null) => void
}

export function TodayTab({ onVisit }: TodayTabProps) {
  const [day, setDay] = useVisitDay('day')
  // The day is a dependency, so choosing another one loads again; without it the list would stay
  // on the day shown first.
  const load = useLoad(() => salonDay(day), [day])
  // `openId` is "booking", "walkIn" or null here, so one form serves both buttons and the two are
  // not open together. `close` is handed down for the form to put itself away.
  const { place, openId, toggle, close } = useOpenForm()
  // The day changes inside `place.leave`, because the key of the open form contains the day:
  // another day mounts a new form, and what was typed in the old one is gone. A cleared date falls
  // back to today. Further down, `startTime` alone decides the list: an item with a time is an
  // appointment, one without it stands in the queue.
  return (
    <>
      <DatePick
        label={tr('Day')}
        value={day}
        onChange={(next) => place.leave(() => setDay(next || todayIso()))}
      />
      <BtnRow>
        <Btn flex={1} label={tr('+ Appointment')} onPress={() => toggle('booking')} />
        <Btn flex={1} kind="ghost" label={tr('+ Walk-in')} onPress={() => toggle('walkIn')} />
        <Btn flex={1} kind="ghost" label={tr('Start a visit')} onPress={() => onVisit(null)} />
      </BtnRow>
      <Here value={place}>
        <CloseForm value={close}>
          {openId !== null && (
            <AddAppointment key={`${openId} ${day}`} isWalkIn={openId === 'walkIn'} day={day} />
          )}
        </CloseForm>
      </Here>
      <Answer load={load} rows={3}>
        {({ items, counts }) => (
          <>
            {counts && (
              <Words tone="quiet">
                {trf(
                  '{0} booked · {1} waiting · {2} in the chair · {3} done',
                  counts.booked,
                  counts.waiting,
                  counts.inChair,
                  counts.done,
                )}
              </Words>
            )}
            {items.length === 0 && (
              <Note>
                {`${tr('Nobody booked for this day')}. ${tr(
                  'Add an appointment with a time, or a walk-in who is waiting. A walk-in gets a token number.',
                )}`}
              </Note>
            )}
            <Group
              title={tr('Appointments')}
              items={items.filter(({ startTime }) => startTime)}
              onVisit={onVisit}
            />
            <Group
              title={tr('Walk-in queue')}
              items={items.filter(({ startTime }) => !startTime)}
              onVisit={onVisit}
            />
          </>
        )}
      </Answer>
      <TouchUps />
    </>
  )
}

interface GroupProps extends TodayTabProps {
  title: string
  items: readonly SalonAppointment[]
}

function Group({ title, items, onVisit }: GroupProps) {
  // An empty group leaves out its heading too.
  if (items.length === 0) return null
  // The appointment is bound to `onVisit` here, so a card calls it without arguments. Null comes
  // only from the "Start a visit" button.
  return (
    <>
      <Section>{title}</Section>
      {items.map((appointment) => (
        <AppointmentCard
          key={appointment.id}
          appointment={appointment}
          onVisit={() => onVisit(appointment)}
        />
      ))}
    </>
  )
}
