import { trk } from '#/i18n/tr'

/** The codes are the portals' own: 2 and 3 mean the opposite for an IRN and an e-way bill. */
export const IRN_CANCEL_REASONS = [
  ['1', trk('Duplicate')],
  ['2', trk('Data entry mistake')],
  ['3', trk('Order cancelled')],
  ['4', trk('Other')],
] as const

export const EWB_CANCEL_REASONS = [
  ['1', trk('Duplicate')],
  ['2', trk('Order cancelled')],
  ['3', trk('Data entry mistake')],
  ['4', trk('Other')],
] as const

export const EXTEND_REASONS = [
  ['1', trk('Natural calamity')],
  ['2', trk('Law and order')],
  ['4', trk('Transhipment')],
  ['5', trk('Accident')],
  ['99', trk('Other')],
] as const

export const VEHICLE_REASONS = [
  ['1', trk('Broke down')],
  ['2', trk('Transhipment')],
  ['3', trk('Other')],
  ['4', trk('First vehicle')],
] as const

/** Why a vehicle changed that carries several bills. */
export const ON_TRIP_SHEET = trk('Put on a trip sheet')

/** A reason as it is kept, "2 Wrong rate", in words: the portal's own, and what was typed. */
export function reasonWords(
  reasons: readonly (readonly [string, string])[],
  kept: string,
  tr: (text: string) => string,
): string {
  const [code, ...typed] = kept.split(' ')
  const label = reasons.find(([one]) => one === code)?.[1]
  return label ? [tr(label), typed.join(' ')].filter(Boolean).join(' · ') : tr(kept)
}
