/** What can be open over the list of projects. */
export type ProjectMode =
  | { mode: 'new' }
  | { mode: 'edit'; id: string }
  | { mode: 'open'; id: string }
  | { mode: 'boq'; id: string }
  /** An RA bill is measured, or measured anew. */
  | { mode: 'ra'; projectId: string }
  | { mode: 'raChange'; projectId: string; raId: string }
  | { mode: 'raOpen'; id: string }
  | { mode: 'bills' }
  | { mode: 'retention' }
  | { mode: 'settings' }

/** The writes that may wait for a connection and have a form in a view of their own. */
export const FORM_WRITES = [
  // What government clients ask for: on the page of its project,
  'POST /contract-projects/{id}/wastage',
  'PUT /contract-projects/{id}/(deductions|completion)',
  // and under the list.
  'POST /contract-projects/gov/(tenders|rate-books|securities)',
  'POST /contract-projects',
  'PATCH /contract-projects/{id}',
  'PUT /contract-projects/{id}/boq',
  'POST /contract-projects/{id}/ra-bills',
  'PATCH /contract-ra-bills/{id}',
  'POST /contract-projects/{id}/measurements',
  'POST /contract-projects/{id}/variations',
  'PUT /contract-projects/{id}/escalation',
  'POST /contract-projects/{id}/advance',
] as const

/** Where the form of a refused write stands: on the page of its project, if nowhere else. */
export function againMode({ method, path }: { method: string; path: string }): ProjectMode | null {
  const [, records, id, action] = path.split('?')[0]!.split('/')
  if (!id) return { mode: 'new' }
  // It says itself which project it is of.
  if (records === 'contract-ra-bills') return { mode: 'raChange', projectId: '', raId: id }
  if (action === 'boq') return { mode: 'boq', id }
  if (action === 'ra-bills') return { mode: 'ra', projectId: id }
  return method === 'PATCH' ? { mode: 'edit', id } : { mode: 'open', id }
}

/** The same, of what names its project in its body alone; what is of none stands under the list. */
export function modeOfAgain({ write, body }: Again): ProjectMode | null {
  if (!write.path.startsWith('/contract-projects/gov/')) return againMode(write)
  const { projectId } = body
  return typeof projectId === 'string' ? { mode: 'open', id: projectId } : null
}

interface Again {
  write: { method: string; path: string }
  body: Readonly<Record<string, unknown>>
}
