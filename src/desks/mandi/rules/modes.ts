import { trk } from '#/i18n/tr'

/** What the desk shows over its lots: another list, one record, or the form of a new one. */
export type MandiMode =
  | { mode: 'sales' | 'bills' | 'pattis' | 'reports' | 'settings' | 'newLot' }
  /** The server's id of the lot, the patti or the farmer. */
  | { mode: 'lot' | 'editLot' | 'patti' | 'farmer'; id: string }
  | { mode: 'makePatti'; farmerId: string }

export type ModeName = MandiMode['mode']

export const MODE_TITLES: Readonly<Record<ModeName | 'lots', string>> = {
  lots: trk('Arrivals'),
  sales: trk('Auction sales'),
  bills: trk('Buyer bills'),
  pattis: trk('Pattis'),
  reports: trk('Mandi reports'),
  settings: trk('Commission & charges'),
  newLot: trk('New arrival'),
  lot: trk('Lot'),
  editLot: trk('Lot'),
  patti: trk('Patti'),
  makePatti: trk('Patti'),
  farmer: trk('Farmer'),
}

const TABS = ['sales', 'bills', 'pattis', 'reports', 'settings', 'newLot'] as const

/** What a route opens over the lots. A mode that shows one record has no id then: the lots stand for it. */
export function firstMode(tab: string | undefined, hasStart: boolean): MandiMode | null {
  const mode = TABS.find((known) => known === tab) ?? (hasStart && !tab ? 'newLot' : null)
  return mode && { mode }
}
