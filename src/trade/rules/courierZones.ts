/*
 * Converts a courier rate chart between its stored form, in whole units of grams and paise, and
 * the text in the boxes of its form. `draftOfZones` fills the boxes; `zonesOfDraft` reads them
 * back through `zoneOf` and `slabOf`. A problem found at any depth is handed up unchanged, so the
 * caller gets either the complete chart or one sentence to show.
 */
import { trf, trk } from '#/i18n/tr'
import { gramsOfText, kgOfGrams, paiseOfText, textOfPaise } from './typedUnits'

/** A zone of the courier rate chart. */
export interface CourierZone {
  readonly name: string
  readonly slabs: readonly { readonly upToGrams: number; readonly ratePaise: number }[]
  /** Above the last slab each further step of this weight costs the price below. */
  readonly extraStepGrams: number | null
  /**
   * Null exactly when `extraStepGrams` is null in zones made by `zoneOf`: a step without a price,
   * or a price without a step, is refused there.
   */
  readonly extraStepPaise: number | null
}

/** The same as it stands in the boxes. */
export interface CourierZoneDraft {
  readonly name: string
  readonly slabs: readonly { readonly upToKg: string; readonly price: string }[]
  readonly extraKg: string
  readonly extraPrice: string
}

/**
 * A missing extra step becomes two empty boxes, which `zoneOf` reads back as null, so an untouched
 * chart keeps its meaning.
 */
export const draftOfZones = (zones: readonly CourierZone[]): CourierZoneDraft[] =>
  zones.map(({ name, slabs, extraStepGrams, extraStepPaise }) => ({
    name,
    slabs: slabs.map(({ upToGrams, ratePaise }) => ({
      upToKg: kgOfGrams(upToGrams),
      price: textOfPaise(ratePaise),
    })),
    extraKg: extraStepGrams === null ? '' : kgOfGrams(extraStepGrams),
    extraPrice: extraStepPaise === null ? '' : textOfPaise(extraStepPaise),
  }))

/**
 * Callers tell the two apart with `'problem' in`, so a value must stay wrapped in `value`.
 */
type Checked<Value> = { value: Value } | { problem: string }

type Slab = CourierZone['slabs'][number]

function slabOf(zone: string, { upToKg, price }: CourierZoneDraft['slabs'][number]): Checked<Slab> {
  const upToGrams = gramsOfText(upToKg)
  if (upToGrams === null) {
    return { problem: trf("Zone {0}: type each slab's weight in kg, like 0.5", zone) }
  }
  const ratePaise = paiseOfText(price)
  return ratePaise === null
    ? { problem: trf("Zone {0}: type each slab's price in rupees", zone) }
    : { value: { upToGrams, ratePaise } }
}

function zoneOf(draft: CourierZoneDraft): Checked<CourierZone> {
  // The trimmed name is the one stored, shown in messages and compared for duplicates.
  const name = draft.name.trim()
  if (name === '') return { problem: trk('Every zone needs a name') }
  if (draft.slabs.length === 0) {
    return { problem: trf('The zone {0} needs at least one weight slab', name) }
  }
  const slabs: Slab[] = []
  for (const typed of draft.slabs) {
    const slab = slabOf(name, typed)
    if ('problem' in slab) return slab
    slabs.push(slab.value)
  }

  // Trimmed before the comparison, so boxes holding nothing but blanks count as empty and mean
  // that there is no extra step.
  const [kg, price] = [draft.extraKg.trim(), draft.extraPrice.trim()]
  if (kg === '' && price === '') {
    return { value: { name, slabs, extraStepGrams: null, extraStepPaise: null } }
  }
  if (kg === '' || price === '') {
    return {
      problem: trf('Zone {0}: give both the extra weight step and its price, or neither', name),
    }
  }
  // Both boxes hold text by now, so a null here means that it could not be read, not that it was
  // left out.
  const [extraStepGrams, extraStepPaise] = [gramsOfText(kg), paiseOfText(price)]
  return extraStepGrams === null || extraStepPaise === null
    ? { problem: trf('Zone {0}: check the extra weight step and its price', name) }
    : { value: { name, slabs, extraStepGrams, extraStepPaise } }
}

/** The rate chart as typed, or the first thing that is wrong with it. */
export function zonesOfDraft(
  drafts: readonly CourierZoneDraft[],
): { zones: CourierZone[] } | { problem: string } {
  const zones: CourierZone[] = []
  for (const draft of drafts) {
    const zone = zoneOf(draft)
    if ('problem' in zone) return zone
    zones.push(zone.value)
  }
  // Names are compared without regard to case: 'Local' and ' local ' clash, and the message shows
  // the later one as typed, less its outer blanks. This runs after every zone has been read, so a
  // faulty box is reported before a repeated name.
  const seen = new Set<string>()
  for (const { name } of zones) {
    if (seen.has(name.toLowerCase())) {
      return { problem: trf('The zone {0} is listed twice', name) }
    }
    seen.add(name.toLowerCase())
  }
  return { zones }
}
