import { tr } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'

/** The party as a document keeps it, whatever has become of the party since. */
export interface PartySnapshot {
  displayName?: string | null
  legalName?: string | null
}

export const partyName = (
  snapshot: PartySnapshot | null | undefined,
  fallback = tr('Customer'),
): string => shownName(snapshot?.displayName || snapshot?.legalName || fallback)

export const buyerName = (note: { buyerSnapshot?: PartySnapshot | null }): string =>
  partyName(note.buyerSnapshot)
