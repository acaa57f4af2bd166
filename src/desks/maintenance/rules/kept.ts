import { changes, deskKeep, does, keptList } from '#/net/keep/rules/effects'
import { type AmcVisit, type ClosedVisit, partsPaise } from './contract'

/** The list holds those that are still to be made. */
const visits = keptList<AmcVisit>({
  route: '/amc/visits',
  also: ['/amc/contracts/{id}'],
  fits: ({ status }) => status === 'DUE',
})

export const maintenance = deskKeep(['/amc'], {
  'POST /amc/visits/{id}/(done|skip)': does<Partial<ClosedVisit>>(({ id, action, day, body }) => {
    if (action === 'skip') return changes(visits, id, { status: 'SKIPPED' })
    const { parts = [], technician, notes } = body
    return changes(visits, id, {
      status: 'DONE',
      doneOn: day,
      technician: technician ?? null,
      notes: notes ?? null,
      parts,
      partsTotalPaise: partsPaise(parts),
    })
  }),
})
