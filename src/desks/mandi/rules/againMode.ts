import type { MandiMode } from './modes'

/** The writes that may wait for a connection and have a form. */
export const FORM_WRITES = [
  'POST /mandi/lots',
  'PATCH /mandi/lots/{id}',
  'POST /mandi/lots/{id}/sales',
  'POST /mandi/pattis/{id}/pay',
  'POST /mandi/farmers/{id}/advance',
] as const

/** Where the form of a refused write stands. */
export function againMode({ method, path }: { method: string; path: string }): MandiMode {
  const [, , family, id, action] = path.split('?')[0]!.split('/')
  if (!id) return { mode: 'newLot' }
  if (family === 'pattis') return { mode: 'patti', id }
  if (family === 'farmers') return { mode: 'farmer', id }
  return { mode: method === 'PATCH' && !action ? 'editLot' : 'lot', id }
}
