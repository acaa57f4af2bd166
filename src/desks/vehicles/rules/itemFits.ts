import { FITS_ALL, parseFitTag } from './fitTag'
import type { VehicleMake } from './vehicleList'

const MOST_TAGS = 200

interface Fitting {
  fits?: readonly string[] | null | undefined
}

type WithFits<Part> = Part & { fits: string[] }

const tagsOf = (part: Fitting | null): readonly string[] => part?.fits ?? []

/** The part's record with other vehicles; all that it has besides stays. */
const having = <Part extends Fitting>(
  part: Part | null,
  fits: readonly string[],
): WithFits<Part | object> => ({ ...part, fits: [...fits] })

export const addFit = <Part extends Fitting>(part: Part | null, tag: string) =>
  having(part, [...new Set([...tagsOf(part), tag])].slice(0, MOST_TAGS))

export const removeFitTag = <Part extends Fitting>(part: Part | null, tag: string) =>
  having(
    part,
    tagsOf(part).filter((one) => one !== tag),
  )

/** Whatever the years. A part that fitted the vehicle because it fits all fits all no longer. */
export function removeFits<Part extends Fitting>(part: Part | null, make: string, model: string) {
  const tags = tagsOf(part)
  const left = tags.filter((text) => {
    const tag = parseFitTag(text)
    return tag?.make !== make || tag.model !== model
  })
  return having(part, left.length < tags.length ? left : tags.filter((tag) => tag !== FITS_ALL))
}

/** "Maruti Suzuki Swift 2018-2022"; null for what is not on the list of vehicles. */
export function fitWords(text: string, makes: readonly VehicleMake[]): string | null {
  const tag = parseFitTag(text)
  const make = makes.find(({ id }) => id === tag?.make)
  const model = make?.models.find(([slug]) => slug === tag?.model)
  if (!tag || !make || !model) return null
  const years = tag.from === null && tag.to === null ? '' : ` ${tag.from ?? ''}-${tag.to ?? ''}`
  return `${make.name} ${model[1]}${years}`
}

/** A year as it is typed; null for any other text, which means any year. */
export const typedYear = (text: string): number | null =>
  /^\d{4}$/.test(text.trim()) ? Number(text) : null

/** Whether a box for a year can be read: it is empty, or the year is whole. */
export const isYearBox = (text: string): boolean => text.trim() === '' || typedYear(text) !== null
