/** What the desk shows over its lots: another list, one record, or the form of a new one. */
export type MandiMode =
  | { mode: 'sales' | 'bills' | 'pattis' | 'reports' | 'settings' | 'newLot' }
  /** The server's id of the lot, the patti or the farmer. */
  | { mode: 'lot' | 'editLot' | 'patti' | 'farmer'; id: string }
  | { mode: 'makePatti'; farmerId: string }

const TABS = ['sales', 'bills', 'pattis', 'reports', 'settings', 'newLot'] as const

/** What a route opens over the lots. A mode that shows one record has no id then: the lots stand for it. */
export function firstMode(tab: string | undefined, hasStart: boolean): MandiMode | null {
  const mode = TABS.find((known) => known === tab) ?? (hasStart && !tab ? 'newLot' : null)
  return mode && { mode }
}
