/*
 * Holds the words and limits for damage a vehicle already has, and checks marks before a job keeps
 * them. MARKS describes the editor's rows, damageMarksBody trims them for sending, and
 * cleanDamageMarks checks input of unknown shape and drops repeats. damageMarkText makes a kept
 * mark readable. All of them share the two code tables, so a new place or kind is added there.
 */
import { choice, words } from '#/desks/kit/rules/fields'
import { rows } from '#/desks/kit/rules/rows'
import type { PaperLanguage } from '#/i18n/languageOf'
import { tr as shown, trk } from '#/i18n/tr'

/**
 * The code is what a job stores and the word is only shown, so a word can change freely, but a
 * changed code would no longer match saved marks.
 */
const DAMAGE_AREAS = [
  ['FRONT_BUMPER', trk('Front bumper')],
  ['REAR_BUMPER', trk('Rear bumper')],
  ['BONNET', trk('Bonnet / front panel')],
  ['BOOT', trk('Boot / rear panel')],
  ['ROOF', trk('Roof')],
  ['LEFT_SIDE', trk('Left side / doors')],
  ['RIGHT_SIDE', trk('Right side / doors')],
  ['GLASS', trk('Windscreen / glass')],
  ['LIGHTS', trk('Headlights / tail lights')],
  ['MIRRORS', trk('Mirrors')],
  ['WHEELS', trk('Wheels / tyres')],
  ['SEATS', trk('Seats / inside')],
  ['TANK_BODY', trk('Tank / body (bike)')],
  ['CONTROLS', trk('Handle / controls (bike)')],
  ['OTHER', trk('Other (say in the note)')],
] as const

const DAMAGE_KINDS = [
  ['SCRATCH', trk('Scratch')],
  ['DENT', trk('Dent')],
  ['CRACK', trk('Crack / broken')],
  ['MISSING', trk('Missing')],
  ['PAINT', trk('Paint peeling / rust')],
] as const

/**
 * The sentence in cleanDamageMarks has the number 30 written out, so the two must change together.
 */
export const DAMAGE_MAX = 30
export const INTAKE_PHOTOS_MAX = 8
/**
 * The sentence about long notes likewise names 120.
 */
const NOTE_MAX = 120

/** A scratch or dent that the vehicle had when it came in. */
export interface DamageMark {
  /**
   * A code from DAMAGE_AREAS, though typed as any string; damageMarkText shows an unknown code as
   * it stands.
   */
  area: string
  kind: string
  note?: string
}

export const MARKS = rows(trk('Damage the vehicle already has'), {
  area: choice('', DAMAGE_AREAS, 'FRONT_BUMPER'),
  kind: choice('', DAMAGE_KINDS, 'SCRATCH'),
  note: words(trk('Note'), NOTE_MAX),
})

/** The marks as they are sent. */
export const damageMarksBody = (marks: readonly DamageMark[]): DamageMark[] =>
  marks.map(({ area, kind, note }) => ({ area, kind, ...(note?.trim() && { note: note.trim() }) }))

const wordOf = (table: readonly (readonly [string, string])[], code: string): string | undefined =>
  table.find(([one]) => one === code)?.[1]

/** The marks as a job keeps them, each once, or what is wrong with one of them, in English. */
export function cleanDamageMarks(input: unknown): {
  value: DamageMark[] | null
  problem: string | null
} {
  const wrong = (problem: string) => ({ value: null, problem })
  // No marks at all is fine: both value and problem are null, so a caller must look at problem to
  // tell it from a refusal.
  if (input == null) return { value: null, problem: null }
  if (!Array.isArray(input)) return wrong(trk('The damage marks must be a list'))
  // Counted before repeats are dropped, so 31 entries are refused even if two are the same.
  if (input.length > DAMAGE_MAX) {
    return wrong(trk('At most 30 marks of damage can be written on one job'))
  }
  const kept = new Map<string, DamageMark>()
  for (const mark of input as (Partial<Record<keyof DamageMark, unknown>> | null)[]) {
    // A null entry is read as an empty object and so fails the check of the area instead of
    // throwing.
    const { area, kind, note } = mark ?? {}
    if (typeof area !== 'string' || wordOf(DAMAGE_AREAS, area) === undefined) {
      return wrong(trk('Say where on the vehicle each mark is'))
    }
    if (typeof kind !== 'string' || wordOf(DAMAGE_KINDS, kind) === undefined) {
      return wrong(trk('Say what each mark is: scratch, dent, crack, missing or paint'))
    }
    // A note that is not text counts as no note. The length is measured after trimming, so spaces
    // at the ends do not use it up.
    const text = typeof note === 'string' ? note.trim() : ''
    if (text.length > NOTE_MAX) {
      return wrong(trk('A note on a mark can be 120 characters at most'))
    }
    // "Other" names no place by itself, so this is the one area where the note is required.
    if (area === 'OTHER' && !text) {
      return wrong(trk('For "Other", say in the note where the mark is'))
    }
    // Place, kind and note together make a mark, ignoring the case of the note. 'Near the light'
    // and 'near the light' on the same dent are kept once, in the first spelling. JSON keeps the
    // three parts distinct in the key.
    const key = JSON.stringify([area, kind, text.toLowerCase()])
    if (!kept.has(key)) kept.set(key, { area, kind, ...(text && { note: text }) })
  }
  // An empty list becomes null, the same as no marks given.
  return { value: kept.size > 0 ? [...kept.values()] : null, problem: null }
}

/** Front bumper - Dent (near the left light) */
export const damageMarkText = (
  { area, kind, note }: DamageMark,
  { tr }: Pick<PaperLanguage, 'tr'> = { tr: shown },
): string =>
  `${tr(wordOf(DAMAGE_AREAS, area) ?? area)} - ${tr(wordOf(DAMAGE_KINDS, kind) ?? kind)}${note ? ` (${note})` : ''}`
