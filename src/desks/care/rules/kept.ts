import { addDays } from '#/billing/lawDays'
import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'

interface VisitBody {
  plannedOn: string
  procedure: string
  ratePaise?: number
  toothNo?: string
}

interface Visit extends Omit<VisitBody, 'ratePaise'> {
  id: string
  seq: number
  /** The procedure list's, where none was typed. */
  ratePaise: number | null
  doneOn?: string | null
  status: 'PLANNED' | 'DONE' | 'SKIPPED'
  invoiceId?: string | null
  note?: string | null
}

interface PlanBody {
  section: string
  patientName: string
  contactId?: string
  phone?: string
  animalName?: string
  diagnosis?: string
  visits?: readonly VisitBody[]
}

interface Plan extends Omit<PlanBody, 'visits'> {
  id: string
  number: string
  status: 'OPEN' | 'CLOSED'
  startedOn: string
  done: number
  planned: number
  unbilled: number
  /** Of one plan alone. */
  visits?: readonly Visit[]
}

interface DueVisit {
  visitId: string
  planId: string
}

interface RepeatBody extends Omit<VisitBody, 'plannedOn'> {
  startOn: string
  everyDays: number
  times: number
}

const plans = keptList<Plan>({
  route: '/care/plans',
  fits: (plan, { section, status, search }) =>
    isAsked(section, plan.section) &&
    (status === 'unbilled'
      ? plan.unbilled > 0
      : !status || status === 'all' || status.toUpperCase() === plan.status) &&
    hasWords(search, plan.number, plan.patientName, plan.animalName, plan.phone),
})

/** They stand on their plan, and come there under its id. */
const visits = keptList<Visit>({
  route: '/care/visits',
  also: ['/care/plans/{id}'],
  fits: () => true,
})

const planned = (newId: string, some: readonly VisitBody[], before = 0): readonly Visit[] =>
  some.map((visit, place) => ({
    ...visit,
    ratePaise: visit.ratePaise ?? null,
    id: `${newId}${place}`,
    seq: before + place + 1,
    status: 'PLANNED',
  }))

const withVisits = (id: string, newId: string, some: readonly VisitBody[]) =>
  changes(plans, id, (plan) => ({
    planned: plan.planned + some.length,
    ...(plan.visits && {
      visits: [...plan.visits, ...planned(newId, some, plan.visits.length)],
    }),
  }))

const repeated = ({ startOn, everyDays, times, ...visit }: RepeatBody): readonly VisitBody[] =>
  Array.from({ length: times }, (_, turn) => ({
    ...visit,
    plannedOn: addDays(startOn, turn * everyDays) ?? startOn,
  }))

export const care = deskKeep(['/care'], {
  'PUT /care/settings/(dental|physio|vet)': does<{ procedures: readonly object[] }>(
    ({ action, body: { procedures } }) =>
      rewrites<{ procedures: readonly object[] }>('/care/settings', (now, { section }) => {
        if (section) return section === action ? { procedures } : {}
        const others = now.procedures.filter((one) => !('section' in one) || one.section !== action)
        return { procedures: [...others, ...procedures] }
      }),
  ),
  'POST /care/plans': does<PlanBody>(({ body, day, newId }) => {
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
  'POST /care/plans/{id}/(visits|repeat)': does<RepeatBody & { visits?: readonly VisitBody[] }>(
    ({ id, newId, action, body }) =>
      withVisits(id, newId, action === 'repeat' ? repeated(body) : (body.visits ?? [])),
  ),
  'POST /care/visits/{id}/complete': does<{
    status: 'DONE' | 'SKIPPED'
    doneOn?: string
    note?: string
    toothNo?: string
  }>(({ id, body }) => [
    changes(visits, id, body),
    rewrites<{ items: readonly DueVisit[] }>('/care/due', ({ items }) => ({
      items: items.filter(({ visitId }) => visitId !== id),
    })),
  ]),
  'POST /care/plans/{id}/close': does(({ id }) => changes(plans, id, { status: 'CLOSED' })),
})
