import { FITS_ALL, parseFitTag } from './fitTag'
import { areVariant } from './modelVariant'
import type { VehicleMake } from './vehicleList'

/** The vehicle that a bill's words name. */
export interface BillVehicle {
  /** More than one where the words do not tell them apart: "Honda" makes cars and scooters. */
  makes: readonly string[]
  /** Null for any model of the makes; none where the typed one is not on the list. */
  models: readonly string[] | null
  year: number | null
}

const wordsOf = (text: string): string[] =>
  text
    .toLowerCase()
    .replace(/\([^)]*\)/g, ' ')
    .split(/[^\p{L}\p{M}\p{N}]+/u)
    .filter(Boolean)

const nameKey = (text: string): string => wordsOf(text).join('')

const SHORT_KEY = 2

/**
 * Whether a name stands in the typed words, however they are split: "Scorpio N" is a Scorpio-N.
 * It begins where a word begins, and a very short one is a word: a Pleasure or a Renault is no "RE".
 */
const isNamed = (words: readonly string[], key: string): boolean =>
  words.some((_, at) => beginsWith(words.slice(at), key))

const beginsWith = (words: readonly string[], key: string): boolean =>
  key !== '' && (key.length > SHORT_KEY ? words.join('').startsWith(key) : words[0] === key)

/** The words behind a name that they begin with; of "Activa6G" it is "6g". */
function wordsAfter(words: readonly string[], name: string): string[] {
  let length = name.length
  return words.flatMap((word) => {
    const left = word.slice(length)
    length = Math.max(0, length - word.length)
    return left === '' ? [] : [left]
  })
}

/** Whether the words begin with a model and name no other one by what follows: a Swift Dzire is no Swift. */
const beginsWithModel: typeof beginsWith = (words, key) =>
  beginsWith(words, key) && areVariant(wordsAfter(words, key))

const isModelNamed: typeof isNamed = (words, key) =>
  words.some((_, at) => beginsWithModel(words.slice(at), key))

function longestModel(
  all: readonly VehicleMake[],
  words: readonly string[],
  isThere: typeof isNamed,
): { make: string; slug: string } | null {
  let best: { make: string; slug: string; length: number } | null = null
  for (const { id, models } of all) {
    for (const [slug, name] of models) {
      for (const key of [nameKey(name), nameKey(slug)]) {
        if (key.length > (best?.length ?? 0) && isThere(words, key)) {
          best = { make: id, slug, length: key.length }
        }
      }
    }
  }
  return best
}

/** Words beside a maker's name that name no model: "Tata Motors", "Bajaj Auto". */
const COMPANY = ['motor', 'motors', 'motocorp', 'auto', 'car', 'cars', 'india', 'ltd', 'limited']

/** What was typed besides the makes' names. */
function modelTyped(
  named: readonly VehicleMake[],
  words: readonly string[],
  modelWords: readonly string[],
): string {
  const ofMakes = new Set(named.flatMap(({ id, name }) => [...wordsOf(name), ...wordsOf(id)]))
  return (named.length > 0 && modelWords.length > 0 ? modelWords : words)
    .filter((word) => !ofMakes.has(word) && !COMPANY.includes(word))
    .join('')
}

/** Which of several makes is meant where no model tells: the one that the words begin with. */
function meantOf(named: readonly VehicleMake[], words: readonly string[]): readonly VehicleMake[] {
  const first = named.filter(({ name }) => beginsWith(words, nameKey(name)))
  return first.length > 0 ? first : named
}

/**
 * The makes and models whose name begins with what was typed: a Splendor is a Splendor Plus of Hero, though people
 * write "Hero Honda". Brakes of the maker's other vehicles must not be offered for one that is not on the list.
 */
function begunWith(
  all: readonly VehicleMake[],
  named: readonly VehicleMake[],
  words: readonly string[],
  modelWords: readonly string[],
): Pick<BillVehicle, 'makes' | 'models'> {
  const typed = modelTyped(named, words, modelWords)
  const idsOf = (makes: readonly VehicleMake[]) => makes.map(({ id }) => id)
  if (typed === '') return { makes: idsOf(meantOf(named, words)), models: null }
  const begun = (named.length > 0 ? named : all).flatMap((make) =>
    make.models
      .filter(([, name]) => nameKey(name).startsWith(typed))
      .map(([slug]) => ({ make, slug })),
  )
  const makes = begun.length > 0 ? new Set(begun.map(({ make }) => make)) : meantOf(named, words)
  return { makes: idsOf([...makes]), models: begun.map(({ slug }) => slug) }
}

const yearOf = (typed: string): number | null => {
  const year = /^\d{4}$/.test(typed.trim()) ? Number(typed) : 0
  return year >= 1950 && year <= 2100 ? year : null
}

export function billVehicle(
  all: readonly VehicleMake[],
  make: string,
  model: string,
  year = '',
): BillVehicle | null {
  const words = wordsOf(`${make} ${model}`)
  const named = all.filter(({ id, name }) =>
    [nameKey(name), nameKey(id)].some((key) => isNamed(words, key)),
  )
  // A TVS Star City is no Honda City: another maker's model has to be what somebody began with.
  const best =
    longestModel(named, words, isModelNamed) ??
    longestModel(all, wordsOf(model.trim() ? model : make), beginsWithModel)
  const found = best
    ? { makes: makesWith(named, best), models: [best.slug] }
    : begunWith(all, named, words, wordsOf(model))
  return found.makes.length > 0 ? { ...found, year: yearOf(year) } : null
}

/** The model tells more than a make that does not have it. */
function makesWith(named: readonly VehicleMake[], best: { make: string; slug: string }): string[] {
  const having = named.filter(({ models }) => models.some(([slug]) => slug === best.slug))
  return having.length > 0 ? having.map(({ id }) => id) : [best.make]
}

type Part = Readonly<Record<string, unknown>> | null

export function fitsBillVehicle(part: Part, vehicle: BillVehicle | null): boolean {
  const tags = part?.['fits']
  if (!vehicle || !Array.isArray(tags)) return false
  const { makes, models, year } = vehicle
  return tags.some((text: unknown) => {
    if (text === FITS_ALL) return true
    const tag = typeof text === 'string' ? parseFitTag(text) : null
    return (
      tag !== null &&
      makes.includes(tag.make) &&
      (models === null || models.includes(tag.model)) &&
      (year === null || (year >= (tag.from ?? year) && year <= (tag.to ?? year)))
    )
  })
}

/** The parts that fit before the others, each group in its order. */
export function fitsFirst<Item extends { readonly autoPart: Part }>(
  items: readonly Item[],
  vehicle: BillVehicle | null,
): readonly Item[] {
  if (!vehicle) return items
  const fitting = new Set(items.filter(({ autoPart }) => fitsBillVehicle(autoPart, vehicle)))
  return [...fitting, ...items.filter((item) => !fitting.has(item))]
}
