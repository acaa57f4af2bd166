import { trk } from '#/i18n/tr'
import { type Field, quantity } from '#/desks/kit/rules/fields'

export const SCRAP_KINDS = ['BATTERY', 'TYRE', 'OTHER'] as const
export type ScrapKind = (typeof SCRAP_KINDS)[number]

export const SCRAP_WORDS: Readonly<Record<ScrapKind, string>> = {
  BATTERY: trk('Battery'),
  TYRE: trk('Tyre'),
  OTHER: trk('Other'),
}

/** A weight as it is typed in kilograms; null for what is none. */
export function kgToGrams(text: string): number | null {
  const found = /^(\d{1,6})(?:\.(\d{1,3}))?$/.exec(text.trim())
  return found ? Number(found[1]) * 1000 + Number((found[2] ?? '').padEnd(3, '0')) : null
}

/** "12.500 kg" */
export const kgText = (grams: number): string =>
  `${Math.floor(grams / 1000)}.${String(grams % 1000).padStart(3, '0')} kg`

/** Typed in kilograms, sent in grams. */
export const weight = (label: string): Field<number, string, 'decimal'> & { isNeeded: false } => ({
  ...quantity(label),
  read: (raw) => (raw.trim() === '' ? null : (kgToGrams(raw) ?? undefined)),
  write: (grams) => String(grams / 1000),
})
