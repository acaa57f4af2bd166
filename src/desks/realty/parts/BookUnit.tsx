/*
 * Books a free unit: a buyer, a booking day and a schedule of stages are gathered in one desk form
 * and sent in one call. ScheduleEditor holds nothing itself; it edits the form's stages and gives
 * the changed rows back.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { PartyField } from '#/desks/kit/PartyField'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { bookRealtyUnit } from '../client'
import { BOOKING } from '../rules/bookingFields'
import { draftOfTemplate, stagesOfDraft } from '../rules/stages'
import { nameOfUnit } from '../rules/unitWords'
import type { RealtyUnit } from '../types'
import { ScheduleEditor } from './ScheduleEditor'

/**
 * Turns the rows of the construction plan, which hold text to be typed over, into stages; a
 * template that gives none leaves an empty schedule.
 */
const usualStages = () => stagesOfDraft(draftOfTemplate('construction', tr)).stages ?? []

/** Sells a unit: who gets it, and when he pays. */
export function BookUnit({ unit: { id } }: { unit: RealtyUnit }) {
  // Worked out once, when the form appears, so a later render cannot change the day or the stages
  // it started from.
  const [start] = useState(() => ({ bookedOn: todayIso(), stages: usualStages() }))
  const form = useDeskForm({
    sends: `POST /realty/units/${id}/book`,
    fields: BOOKING,
    start,
    doing: tr('book units'),
    send: (booking, keyed) => bookRealtyUnit(id, booking, keyed),
    tell: nameOfUnit,
  })
  const stages = form.of('stages')
  return (
    <>
      <Section>{tr('Book this unit')}</Section>
      <Card>
        <PartyField {...form.of('buyerContactId')} />
        <Boxes of={form} names={['bookedOn']} />
      </Card>
      <ScheduleEditor draft={stages.value} onChange={stages.onChange} disabled={form.busy} />
      <FormFoot form={form} label={tr('Book the unit')} />
    </>
  )
}
