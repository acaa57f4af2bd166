import { changes, deskKeep, does, keptList } from '#/net/keep/rules/effects'

interface VisitPart {
  name: string
  quantity: number
  ratePaise: number
}

interface AmcVisit {
  id: string
  status: 'DUE' | 'DONE' | 'SKIPPED'
  doneOn?: string | null
  technician?: string | null
  notes?: string | null
  parts: readonly VisitPart[]
  partsTotalPaise: number
}

interface VisitBody {
  technician?: string
  notes?: string
  parts?: readonly VisitPart[]
}

/** The list holds those that are still to be made. */
const visits = keptList<AmcVisit>({
  route: '/amc/visits',
  also: ['/amc/contracts/{id}'],
  fits: ({ status }) => status === 'DUE',
})

export const maintenance = deskKeep(['/amc'], {
  'POST /amc/visits/{id}/(done|skip)': does<VisitBody>(({ id, action, day, body }) => {
    if (action === 'skip') return changes(visits, id, { status: 'SKIPPED' })
    const { parts = [], technician, notes } = body
    return changes(visits, id, {
      status: 'DONE',
      doneOn: day,
      technician: technician ?? null,
      notes: notes ?? null,
      parts,
      partsTotalPaise: parts.reduce((sum, part) => sum + part.quantity * part.ratePaise, 0),
    })
  }),
})
