/*
 * Turns the loosely typed `autoPart` of a record into a full `AutoPart`, checking each value's
 * type at run time.
 */
import type { Product } from '#/store/records/Product'
import type { AutoPart } from '#/store/writes/itemValues'

/**
 * Drops what is not a string: `['a', 3]` gives `['a']`, and anything but an array gives an empty
 * list.
 */
const textsOf = (value: unknown): string[] =>
  Array.isArray(value) ? value.filter((one): one is string => typeof one === 'string') : []

const textOf = (value: unknown): string | null => (typeof value === 'string' ? value : null)

/** An item's record as a part, as the item's write takes it. */
export function partOf({ autoPart }: Pick<Product, 'autoPart'>): AutoPart {
  // Without `autoPart` this is undefined and ends as null.
  const months = autoPart?.['warrantyMonths']
  return {
    partNo: textOf(autoPart?.['partNo']),
    oemNo: textOf(autoPart?.['oemNo']),
    otherNos: textsOf(autoPart?.['otherNos']),
    replacedById: textOf(autoPart?.['replacedById']),
    rack: textOf(autoPart?.['rack']),
    fits: textsOf(autoPart?.['fits']),
    warrantyMonths: typeof months === 'number' ? months : null,
  }
}
