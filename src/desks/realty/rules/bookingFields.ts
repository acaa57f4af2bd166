/*
 * Field sets for the forms that book a unit, change its schedule and record completion or
 * handover. The schedule is one field: stagesOfDraft turns its typed rows into stages to send, and
 * draftOf turns stages back into rows.
 */
import { day, needed, own } from '#/desks/kit/rules/fields'
import type { Fault } from '#/desks/kit/rules/form'
import { party } from '#/desks/kit/rules/picks'
import { trk } from '#/i18n/tr'
import type { StageBody } from '../types'
import { percentOfBps, type StageDraftRow, stagesOfDraft } from './stages'

const LABEL = trk('Payment schedule by stage')

const draftOf = (stages: readonly StageBody[]): StageDraftRow[] =>
  stages.map(({ label, shareBps, dueOn, billedBefore }) => ({
    label,
    pct: percentOfBps(shareBps),
    dueOn: dueOn ?? '',
    ...(billedBefore && { billedBefore }),
  }))

const stages = {
  ...own<readonly StageBody[], readonly StageDraftRow[]>(
    LABEL,
    '',
    [],
    (rows) => stagesOfDraft(rows).stages ?? null,
    draftOf,
  ),
  // Reading a bad schedule gives only null, so the rows are checked once more here for the reason.
  faultIn(rows: readonly StageDraftRow[]): Fault | null {
    const { problem } = stagesOfDraft(rows)
    return problem === undefined ? null : { label: LABEL, ask: problem }
  },
}

export const SCHEDULE = { stages: needed(stages) }

export const BOOKING = {
  buyerContactId: needed(party(trk('Buyer')), trk('Choose the buyer.')),
  bookedOn: needed(day(trk('Booked on'))),
  ...SCHEDULE,
}

/**
 * Not wrapped in needed, unlike the day of handover: a completion may be sent without a day.
 */
export const COMPLETION = { on: day(trk('Completion certificate issued on')) }

export const POSSESSION = { on: needed(day(trk('Handed over on'))) }
