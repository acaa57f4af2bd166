import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'
import {
  type CareDueVisit,
  type CarePlan,
  type CareProcedure,
  type CareVisit,
  daysFrom,
  type NewPlan,
  type PlannedVisit,
  type RecordedVisit,
  type RepeatedVisits,
} from './plan'

const plans = keptList<CarePlan>({
  route: '/care/plans',
  fits: (plan, { section, status, search }) =>
    isAsked(section, plan.section) &&
    (status === 'unbilled'
      ? plan.unbilled > 0
      : !status || status === 'all' || status.toUpperCase() === plan.status) &&
    hasWords(search, plan.number, plan.patientName, plan.animalName, plan.phone),
})

/** They stand on their plan, and come there under its id. */
const visits = keptList<CareVisit>({
  route: '/care/visits',
  also: ['/care/plans/{id}'],
  fits: () => true,
})

const planned = (newId: string, some: readonly PlannedVisit[], before = 0): readonly CareVisit[] =>
  some.map((visit, place) => ({
    ...visit,
    ratePaise: visit.ratePaise ?? null,
    id: `${newId}${place}`,
    seq: before + place + 1,
    status: 'PLANNED',
  }))

const withVisits = (id: string, newId: string, some: readonly PlannedVisit[]) =>
  changes(plans, id, (plan) => ({
    planned: plan.planned + some.length,
    ...(plan.visits && {
      visits: [...plan.visits, ...planned(newId, some, plan.visits.length)],
    }),
  }))

const repeated = ({
  startOn,
  everyDays,
  times,
  ...visit
}: RepeatedVisits): readonly PlannedVisit[] =>
  daysFrom(startOn, everyDays, times).map((plannedOn) => ({ ...visit, plannedOn }))

const skipped = (visit: CareVisit): CareVisit =>
  visit.status === 'PLANNED' ? { ...visit, status: 'SKIPPED' } : visit

export const care = deskKeep(['/care'], {
  'PUT /care/settings/(dental|physio|vet)': does<{ procedures: readonly CareProcedure[] }>(
    ({ action, body: { procedures } }) =>
      rewrites<{ procedures: readonly CareProcedure[] }>('/care/settings', (now, { section }) => {
        if (section) return section === action ? { procedures } : {}
        const others = now.procedures.filter((one) => one.section !== action)
        return { procedures: [...others, ...procedures] }
      }),
  ),
  'POST /care/plans': does<NewPlan>(({ body, day, newId }) => {
    const { visits: some = [], ...plan } = body
    return adds(plans, {
      ...plan,
      number: '',
      status: 'OPEN',
      startedOn: day,
      done: 0,
      planned: some.length,
      unbilled: 0,
      visits: planned(newId, some),
    })
  }),
  'POST /care/plans/{id}/(visits|repeat)': does<
    RepeatedVisits & { visits?: readonly PlannedVisit[] }
  >(({ id, newId, action, body }) =>
    withVisits(id, newId, action === 'repeat' ? repeated(body) : (body.visits ?? [])),
  ),
  'POST /care/visits/{id}/complete': does<RecordedVisit>(({ id, body }) => [
    changes(visits, id, body),
    rewrites<{ items: readonly CareDueVisit[] }>('/care/due', ({ items }) => ({
      items: items.filter(({ visitId }) => visitId !== id),
    })),
  ]),
  'POST /care/plans/{id}/close': does(({ id }) =>
    changes(plans, id, ({ visits }): Partial<CarePlan> => ({
      status: 'CLOSED',
      planned: 0,
      ...(visits && { visits: visits.map(skipped) }),
    })),
  ),
})
