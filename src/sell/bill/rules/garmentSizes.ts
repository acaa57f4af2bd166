import type { Product } from '#/store/records/Product'

const LETTERS = ['XXS', 'XS', 'S', 'M', 'L', 'XL', 'XXL', 'XXXL', 'XXXXL']
const AGE = /^(\d{1,2})(?:\s*-\s*\d{1,2})?\s*(M|MO|MON|MONTH|MONTHS|Y|YR|YRS|YEAR|YEARS)$/

const LETTER = 0
const NUMBER = 1
const CHILD = 2
const WORD = 3
const NONE = 4

/** Kinds of sizes stand apart; within one kind they go by the number, then by what is written. */
export type SizeKey = readonly [family: number, number: number, text: string]

export function sizeKey(size: string | null | undefined): SizeKey {
  const text = (size ?? '').trim().toUpperCase().replace(/\s+/g, ' ')
  if (text === '') return [NONE, 0, text]
  const letter = LETTERS.indexOf(text)
  if (letter >= 0) return [LETTER, letter, text]
  const many = /^(\d{1,2})XL$/.exec(text)
  // 2XL is what others write as XXL.
  if (many) return [LETTER, LETTERS.indexOf('XL') - 1 + Number(many[1]), text]
  if (/^\d+(\.\d+)?$/.test(text)) return [NUMBER, Number(text), text]
  const [, age, unit] = AGE.exec(text) ?? []
  if (age && unit) return [CHILD, Number(age) * (unit.startsWith('M') ? 1 : 12), text]
  return [WORD, 0, text]
}

function compareKeys([famA, numA, textA]: SizeKey, [famB, numB, textB]: SizeKey): number {
  return famA - famB || numA - numB || (textA < textB ? -1 : Number(textA > textB))
}

export const compareSizes = (a: string | null | undefined, b: string | null | undefined): number =>
  compareKeys(sizeKey(a), sizeKey(b))

export const sortedSizes = (sizes: readonly (string | null | undefined)[]): string[] =>
  [...new Set(sizes.map((size) => (size ?? '').trim()))]
    .filter((size) => size !== '')
    .sort(compareSizes)

type Variant = Pick<Product, 'variantSize' | 'variantColour'>

/** By size; within one size in the order in which the colours first come. */
export function inSizeOrder<V extends Variant>(variants: readonly V[]): V[] {
  const colourOf = ({ variantColour }: Variant) => (variantColour ?? '').trim().toUpperCase()
  const colours = [...new Set(variants.map(colourOf))]
  return variants
    .map((variant) => ({
      variant,
      size: sizeKey(variant.variantSize),
      colour: colours.indexOf(colourOf(variant)),
    }))
    .sort((a, b) => compareKeys(a.size, b.size) || a.colour - b.colour)
    .map(({ variant }) => variant)
}

/** Brings the variants of an article together, where its first one stands. */
export function sizesTogether<Item extends Variant & Pick<Product, 'parentProductId'>>(
  items: readonly Item[],
): Item[] {
  const families = new Map<string, Item[]>()
  for (const item of items) {
    const parent = item.parentProductId
    if (parent !== null) families.set(parent, [...(families.get(parent) ?? []), item])
  }
  return items.flatMap((item) => {
    const family = families.get(item.parentProductId ?? '')
    if (!family) return [item]
    return family[0] === item ? inSizeOrder(family) : []
  })
}
