import { isoDay } from '#/billing/isoDay'

/** Midnight UTC of a typed "YYYY-MM-DD", or nothing where that is no real day. */
export function dateInputToIso(text: string): string | undefined {
  // A year below 100 is a slip of the finger.
  return text.trim() < '0100' ? undefined : (isoDay(text) ?? undefined)
}

export const isoToDateInput = (iso: string): string => iso.slice(0, 10)
