/** What can be open over the list of units. */
export type UnitMode = { mode: 'new' } | { mode: 'edit'; id: string } | { mode: 'open'; id: string }

/** The writes that may wait for a connection: what the server refuses of them is entered again. */
export const FORM_WRITES = [
  'POST /realty/units',
  'PATCH /realty/units/{id}',
  'POST /realty/units/{id}/(book|completion|possession)',
  'PUT /realty/units/{id}/schedule',
] as const

/** Where the form of a refused write stands. */
export function againMode({ method, path }: { method: string; path: string }): UnitMode {
  const id = path.split('?')[0]!.split('/')[3]
  if (!id) return { mode: 'new' }
  return { mode: method === 'PATCH' ? 'edit' : 'open', id }
}
