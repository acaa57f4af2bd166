/*
 * Works out what each care request changes in the answers kept on the phone, so that they show a
 * deed without waiting for the server. The care table maps routes to handlers, and these return
 * changes to the plans, to /care/due and to /care/settings. Changes to the visits of an existing
 * plan go through withVisits and a new plan uses countsOf and expected directly, so counts and due
 * visits move together with the visits.
 */
import {
  adds,
  type Change,
  changes,
  deskKeep,
  does,
  keptList,
  rewrites,
  type Written,
} from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'
import {
  type CareDueVisit,
  type CarePlan,
  type CareProcedure,
  type CareVisit,
  countsOf,
  daysFrom,
  dueOf,
  inTurn,
  isUnbilled,
  listedProcedure,
  type NewPlan,
  type PlannedVisit,
  type RecordedVisit,
  type RepeatedVisits,
} from './plan'

const plans = keptList<CarePlan>({
  route: '/care/plans',
  // The word unbilled is no status of a plan, so it is tested before the comparison. No status, or
  // all, lets any plan through, and open is compared as OPEN.
  fits: (plan, { section, status, search }) =>
    isAsked(section, plan.section) &&
    (status === 'unbilled'
      ? isUnbilled(plan)
      : !status || status === 'all' || status.toUpperCase() === plan.status) &&
    hasWords(search, plan.number, plan.patientName, plan.animalName, plan.phone, plan.diagnosis),
})

type Due = { items: readonly CareDueVisit[] }

/** Who is expected, with the visits of a plan as they are now. */
const expected = (plan: CarePlan, day: string): Change =>
  rewrites<Due>('/care/due', ({ items }, { section, days }) => {
    // The plan's due visits are all taken out and reckoned afresh, which handles visits that were
    // added, moved, done or skipped in one way. dueOf gives none for a closed plan, so closing it
    // empties its share.
    const others = items.filter(({ planId }) => planId !== plan.id)
    const own = !section || section === plan.section ? dueOf(plan, day, Number(days ?? 7)) : []
    return { items: inTurn([...others, ...own]) }
  })

/** The visits of a plan, and all that is counted by them. */
const withVisits = (
  plan: CarePlan | undefined,
  day: string,
  become: (visits: readonly CareVisit[]) => readonly CareVisit[],
  fields: Partial<CarePlan> = {},
): Change[] => {
  // A plan that is not found here has nothing to rewrite, so the request leaves the kept answers
  // alone.
  if (!plan) return []
  // Runs once on the plan that changes hands over and once on the one found here, so become must
  // work from its argument alone and change nothing. The counts are spread last and so follow from
  // the new visits.
  const changed = ({ visits = [] }: CarePlan): Partial<CarePlan> => {
    const after = become(visits)
    return { ...fields, visits: after, ...countsOf(after) }
  }
  return [changes(plans, plan.id, changed), expected({ ...plan, ...changed(plan) }, day)]
}

/** Each has the price of the procedure list, unless one was typed. */
function planned(
  { rowId, answer }: Written<unknown>,
  section: CarePlan['section'],
  some: readonly PlannedVisit[],
): readonly CareVisit[] {
  const path = `/care/settings?section=${section}`
  const { procedures = [] } = answer<{ procedures: readonly CareProcedure[] }>(path) ?? {}
  // seq counts from 1 within this batch; whoever adds it to an existing plan has to shift it.
  return some.map((visit, place) => {
    // An unlisted procedure without a typed price gets null, which later makes the total unknown.
    // The GST rate comes from the list even beside a typed price.
    const { ratePaise = null, gstRateBps } = listedProcedure(procedures, visit.procedure) ?? {}
    return {
      ...visit,
      ratePaise: visit.ratePaise ?? ratePaise,
      ...(gstRateBps && { gstRateBps }),
      id: rowId(place),
      seq: place + 1,
      status: 'PLANNED',
    }
  })
}

const repeated = ({
  startOn,
  everyDays,
  times,
  ...visit
}: RepeatedVisits): readonly PlannedVisit[] =>
  daysFrom(startOn, everyDays, times).map((plannedOn) => ({ ...visit, plannedOn }))

/** With the GST that the server has told of the same code before. */
const withGst = (
  sent: readonly CareProcedure[],
  before: readonly CareProcedure[],
): readonly CareProcedure[] =>
  sent.map((one) => {
    // Matched by code, not by name, so a renamed procedure keeps its rate. A code not seen before
    // has none until the server tells it.
    const gstRateBps = one.sac && before.find(({ sac }) => sac === one.sac)?.gstRateBps
    return gstRateBps ? { ...one, gstRateBps } : one
  })

export const care = deskKeep(['/care'], {
  'PUT /care/settings/(dental|physio|vet)': does<{ procedures: readonly CareProcedure[] }>(
    ({ action, body }) =>
      rewrites<{ procedures: readonly CareProcedure[] }>('/care/settings', (now, { section }) => {
        // An answer asked for another section stays as it is. One asked without a section holds
        // several, so just this section's procedures are replaced.
        if (section && section !== action) return {}
        const others = now.procedures.filter((one) => one.section !== action)
        return { procedures: [...others, ...withGst(body.procedures, now.procedures)] }
      }),
  ),
  'POST /care/plans': does<NewPlan>((write) => {
    const { visits: some = [], ...sent } = write.body
    const visits = planned(write, sent.section, some)
    // A typed phone wins over the customer's, which is used only if that customer is known here.
    const phone = sent.phone ?? write.known(sent.contactId)?.phone
    const plan = {
      ...sent,
      ...(phone && { phone }),
      number: '',
      status: 'OPEN',
      startedOn: write.day,
      visits,
      ...countsOf(visits),
    } as const
    // The plan has no id of its own yet, so the due visits are given the new one to point to.
    return [adds(plans, plan), expected({ ...plan, id: write.newId }, write.day)]
  }),
  'POST /care/plans/{id}/(visits|repeat)': does<
    RepeatedVisits & { visits?: readonly PlannedVisit[] }
  >((write) => {
    const { id, action, body, day, find } = write
    const plan = find(plans, id)
    // A repeat sends a rule instead of visits: every 7 days, 3 times becomes visits on the first
    // day and 7 and 14 days after it.
    const some = action === 'repeat' ? repeated(body) : (body.visits ?? [])
    // At the prices of now: the list may be changed before they are sent.
    const more = planned(write, plan?.section ?? 'dental', some)
    // Numbering goes on from the visits already there: after four, a batch of two becomes 5 and 6.
    return withVisits(plan, day, (visits) => [
      ...visits,
      ...more.map((visit) => ({ ...visit, seq: visits.length + visit.seq })),
    ])
  }),
  'POST /care/visits/{id}/complete': does<RecordedVisit>(({ id, day, body, holderOf }) =>
    withVisits(holderOf(plans, id), day, (visits) =>
      visits.map((visit) => (visit.id === id ? { ...visit, ...body } : visit)),
    ),
  ),
  'POST /care/plans/{id}/close': does(({ id, day, find }) =>
    withVisits(
      find(plans, id),
      day,
      (visits) =>
        visits.map((visit) =>
          visit.status === 'PLANNED' ? { ...visit, status: 'SKIPPED' } : visit,
        ),
      { status: 'CLOSED' },
    ),
  ),
})
