/*
 * Builds the shown name of a variant from its main item's name, size and colour, and checks that
 * these attributes fit the item.
 */
import { trk } from '#/i18n/tr'

type Text = string | null | undefined

/**
 * An empty or blank text becomes null too, which a ?? would let through as ''.
 */
const trimmedOrNull = (text: Text): string | null => text?.trim() || null

/** "Kurta · M · Blue" */
export const variantName = (mainName: string, size: Text, colour: Text): string =>
  [mainName, trimmedOrNull(size), trimmedOrNull(colour)].filter((part) => part !== null).join(' · ')

interface Named {
  name: string
  variantSize: string | null
  variantColour: string | null
}

/** The name of a size says mostly which one it is; where it does not, this adds it. */
export function nameWithSize({ name, variantSize, variantColour }: Named): string {
  // The added spaces make this match whole words: "XL Shirt" does not hold " L ", so size L still
  // gives "XL Shirt · L".
  const lacks = (part: string | null) => part && !` ${name} `.includes(` ${part.trim()} `)
  return variantName(
    name,
    lacks(variantSize) ? variantSize : null,
    lacks(variantColour) ? variantColour : null,
  )
}

/**
 * Null means that the attributes are fine; otherwise the answer is the text to show.
 */
export function variantAttrsError(isVariant: boolean, size: Text, colour: Text): string | null {
  const told = trimmedOrNull(size) !== null || trimmedOrNull(colour) !== null
  if (isVariant && !told) {
    return trk('A size or a colour is needed to tell this apart from the main item')
  }
  return !isVariant && told ? trk('Choose which item this is a size or colour of') : null
}
