/*
 * Joins the built-in makes and models with what a shop has added, and looks up vehicles, variants
 * and colours in the result. Entries come as one flat list, told apart by level and tied together
 * by parent; null or undefined counts as none.
 */
import { VEHICLES } from './makes'

export type VehicleKind = '2W' | '3W' | '4W'

export interface VehicleMake {
  readonly id: string
  readonly name: string
  readonly kind: VehicleKind
  readonly models: readonly (readonly [slug: string, name: string])[]
}

/** What a shop has added to the list. */
export interface VehicleEntry {
  id: string
  level: 'MAKE' | 'MODEL' | 'VARIANT' | 'COLOUR'
  slug: string
  name: string
  kind?: VehicleKind | null
  /** Of a model its make's id, of a variant "make/model". */
  parent?: string | null
}

type Entries = readonly VehicleEntry[] | null | undefined

export function vehiclesWith(entries: Entries): VehicleMake[] {
  // Keyed by id, so built-in makes come first and a make keeps its place when it is replaced
  // below.
  const makes = new Map(VEHICLES.map((make) => [make.id, make]))
  for (const { level, slug, name, kind } of entries ?? []) {
    // A make already known keeps its name and kind; a new one without a kind becomes '2W'.
    if (level === 'MAKE' && !makes.has(slug)) {
      makes.set(slug, { id: slug, name, kind: kind ?? '2W', models: [] })
    }
  }
  // A second pass, because a model may stand before its make in the entries. One whose parent is
  // unknown is left out.
  for (const { level, slug, name, parent } of entries ?? []) {
    const make = level === 'MODEL' && parent ? makes.get(parent) : undefined
    if (make && !make.models.some(([known]) => known === slug)) {
      // Copied, not changed in place: the map holds the very objects of VEHICLES, which later
      // calls share.
      makes.set(make.id, { ...make, models: [...make.models, [slug, name]] })
    }
  }
  return [...makes.values()]
}

/**
 * Marks are kept because vowel signs of Indian scripts are marks. "Scorpio-N" and "scorpio n" both
 * become "scorpion".
 */
const plain = (text: string): string => text.toLowerCase().replace(/[^\p{L}\p{M}\p{N}]/gu, '')

/** The make and model that two typed texts name exactly. */
export function findVehicle(
  makes: readonly VehicleMake[],
  makeText: string,
  modelText: string,
): { make: VehicleMake; model: VehicleMake['models'][number] | null } | null {
  const isNamed = (typed: string, ...names: string[]) =>
    plain(typed) !== '' && names.some((name) => plain(name) === plain(typed))
  const make = makes.find(({ id, name }) => isNamed(makeText, name, id))
  if (!make) return null
  return { make, model: make.models.find((model) => isNamed(modelText, ...model)) ?? null }
}

export const variantsOf = (entries: Entries, makeId: string, modelSlug: string): string[] =>
  (entries ?? [])
    .filter(({ level, parent }) => level === 'VARIANT' && parent === `${makeId}/${modelSlug}`)
    .map(({ name }) => name)

/**
 * modelVariant.ts reads these too: a colour added here also becomes a word that may follow a model
 * on a bill without naming another one.
 */
export const DEFAULT_COLOURS: readonly string[] = [
  'White',
  'Black',
  'Silver',
  'Grey',
  'Red',
  'Blue',
  'Green',
  'Yellow',
  'Orange',
  'Brown',
  'Maroon',
  'Gold',
]

export function coloursWith(entries: Entries): string[] {
  const own = (entries ?? []).filter(({ level }) => level === 'COLOUR').map(({ name }) => name)
  const known = new Map<string, string>()
  for (const name of [...DEFAULT_COLOURS, ...own]) {
    // The first spelling stays, so a shop's "white" does not replace or double "White".
    if (!known.has(name.toLowerCase())) known.set(name.toLowerCase(), name)
  }
  return [...known.values()]
}
