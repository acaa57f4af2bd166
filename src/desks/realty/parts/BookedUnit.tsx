/*
 * Offers what can still be done with a booked unit: change its schedule, cancel the booking,
 * record the completion day, hand it over. The stages decide which of these are open: a bill made
 * here closes the first two, and hand-over waits until every stage is billed. Each form sends its
 * own call, so saving one does not send what is typed in another.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useAgain } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Words } from '#/ui/Words'
import {
  cancelRealtyBooking,
  realtyPossession,
  setRealtyCompletion,
  setRealtySchedule,
} from '../client'
import { COMPLETION, POSSESSION, SCHEDULE } from '../rules/bookingFields'
import { nameOfUnit } from '../rules/unitWords'
import type { RealtyUnit } from '../types'
import { ScheduleEditor } from './ScheduleEditor'

interface BookedProps {
  unit: RealtyUnit
}

/** What can be done with a unit between its booking and the day on which the buyer gets the keys. */
export function BookedUnit({ unit }: BookedProps) {
  // A stage billed before the business began here has no bill to cancel, so it does not count. One
  // such stage plus a PENDING one gives true; a single stage billed here gives false and shows the
  // note instead of the buttons.
  const isUnbilled = unit.stages.every(
    ({ status, billedBefore }) => status === 'PENDING' || billedBefore,
  )
  return (
    <>
      {isUnbilled ? (
        <BeforeBills unit={unit} />
      ) : (
        <Note>
          {tr(
            'To change the schedule or cancel the booking, cancel the bills of its stages first. One that is paid needs a credit note for all of it.',
          )}
        </Note>
      )}
      {/* Saved, it begins anew with its day. */}
      <Completion key={unit.completionOn ?? ''} unit={unit} />
      <Possession unit={unit} />
    </>
  )
}

/**
 * Shown only while no stage has been billed here, as both deeds would otherwise pull the schedule
 * from under a bill.
 */
function BeforeBills({ unit }: BookedProps) {
  const { id } = unit
  // This text must equal the one ScheduleForm sends, or the earlier attempt at this unit's
  // schedule is not found.
  const isRefused = useAgain(`PUT /realty/units/${id}/schedule`) !== undefined
  // With something to send again, the sheet starts open, because the form that deals with it is
  // mounted only inside the sheet. Later changes of isRefused do not open or close it.
  const [isOpen, setOpen] = useState(isRefused)
  return (
    <>
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Change the schedule')}
          onPress={() => setOpen(true)}
        />
        <DeedButton
          kind="danger"
          title={tr('Take this booking back?')}
          asks={nameOfUnit(unit)}
          label={tr('Cancel the booking')}
          sends={`POST /realty/units/${id}/cancel-booking`}
          doing={tr('book units')}
          tell={nameOfUnit}
          send={(keyed) => cancelRealtyBooking(id, keyed)}
        />
      </BtnRow>
      {isOpen && (
        <FormSheet title={tr('Change the schedule')} onClose={() => setOpen(false)}>
          <ScheduleForm unit={unit} />
        </FormSheet>
      )}
    </>
  )
}

/**
 * Starts from the stages as they are saved, but takes over just what can be edited: ids, amounts
 * and bill details stay out. An empty due day and a false billedBefore are left out altogether. A
 * true billedBefore must go along, since the call carries the whole list and the mark would be
 * lost from it.
 */
function ScheduleForm({ unit: { id, stages } }: BookedProps) {
  const form = useDeskForm({
    sends: `PUT /realty/units/${id}/schedule`,
    fields: SCHEDULE,
    start: {
      stages: stages.map(({ label, shareBps, dueOn, billedBefore }) => ({
        label,
        shareBps,
        ...(dueOn && { dueOn }),
        ...(billedBefore && { billedBefore }),
      })),
    },
    doing: tr('book units'),
    // The client takes the bare list of stages, not the form's object around it.
    send: (sent, keyed) => setRealtySchedule(id, sent.stages, keyed),
    tell: nameOfUnit,
  })
  const draft = form.of('stages')
  return (
    <>
      <ScheduleEditor draft={draft.value} onChange={draft.onChange} disabled={form.busy} />
      <FormFoot form={form} label={tr('Save the schedule')} />
    </>
  )
}

/**
 * Sets, moves or clears the day of the completion certificate.
 */
function Completion({ unit: { id, completionOn } }: BookedProps) {
  const form = useDeskForm({
    sends: `POST /realty/units/${id}/completion`,
    fields: COMPLETION,
    start: { on: completionOn },
    doing: tr('book units'),
    // An empty box is refused only when no day was saved either. With a saved day, emptying the
    // box is a real change: it takes that day away.
    check: ({ on }) => (on || completionOn ? null : tr('Choose a day.')),
    // A missing day becomes null, which tells the call to clear it; undefined would leave the
    // field out of a JSON body.
    send: ({ on = null }, keyed) => setRealtyCompletion(id, on, keyed),
    tell: nameOfUnit,
  })
  return (
    <Card gap={4}>
      <Boxes of={form} names={['on']} />
      <FormFoot form={form} kind="ghost" label={tr('Save the date')} />
      <Note>
        {tr(
          'Stages billed on or after the completion certificate day carry no GST (a completed building is outside GST), but only if nothing was billed before that day. Else the unit keeps its GST to the last stage. Hand-over needs every stage billed.',
        )}
      </Note>
    </Card>
  )
}

/**
 * Hands the unit over on a chosen day, today to begin with. The day can be picked early, but the
 * button that sends stays disabled until the stages allow it.
 */
function Possession({ unit: { id, stages } }: BookedProps) {
  const [start] = useState(() => ({ on: todayIso() }))
  const form = useDeskForm({
    sends: `POST /realty/units/${id}/possession`,
    fields: POSSESSION,
    start,
    doing: tr('book units'),
    send: ({ on }, keyed) => realtyPossession(id, on, keyed),
    tell: nameOfUnit,
  })
  // Stages billed before count here too, as they carry the status BILLED. One PENDING stage is
  // enough to block the hand-over.
  const isReady = stages.every(({ status }) => status === 'BILLED')
  return (
    <Card gap={4}>
      <Boxes of={form} names={['on']} />
      {isReady ? (
        <FormFoot form={form} label={tr('Hand over the unit')} />
      ) : (
        <>
          <Words>{tr('Hand-over needs every stage billed.')}</Words>
          <Btn disabled label={tr('Hand over the unit')} onPress={() => undefined} />
        </>
      )}
    </Card>
  )
}
