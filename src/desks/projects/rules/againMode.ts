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
  'POST /contract-projects',
  'PATCH /contract-projects/{id}',
  'PUT /contract-projects/{id}/boq',
  'POST /contract-projects/{id}/ra-bills',
  // These stand on the page of their project.
  'POST /contract-projects/{id}/wastage',
  'PUT /contract-projects/{id}/(deductions|completion)',
  // And these under the list.
  'POST /contract-projects/gov/(tenders|rate-books|securities)',
] as const

/** Where the form of a refused write stands: on the page of its project, if nowhere else. */
export function againMode(
  { method, path }: { method: string; path: string },
  { projectId }: Readonly<Record<string, unknown>> = {},
): ProjectMode | null {
  const [, , id, action] = path.split('?')[0]!.split('/')
  if (id === 'gov') return typeof projectId === 'string' ? { mode: 'open', id: projectId } : null
  if (!id) return { mode: 'new' }
  if (action === 'boq') return { mode: 'boq', id }
  if (action === 'ra-bills') return { mode: 'ra', projectId: id }
  return method === 'PATCH' ? { mode: 'edit', id } : { mode: 'open', id }
}
