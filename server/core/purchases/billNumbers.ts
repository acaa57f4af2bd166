/** Suppliers and shops write one number in many ways: "INV/0042", "inv-42". */
export const partsOf = (number: string): string[] =>
  number
    .toUpperCase()
    .split(/[^A-Z0-9]+/)
    .map((part) => part.replace(/^0+(?=.)/, ''))
    .filter((part) => part !== '')

/** Where no letter or figure is read, the numbers have to be the same as they stand. */
export function isSameNumber(one: string, other: string): boolean {
  const name = partsOf(one).join('/')
  return name === partsOf(other).join('/') && (name !== '' || one === other)
}

/** "SCA/1077" is copied in as "1077", too. A part counts whole: "7" is not the end of "17". */
export function isEndOfNumber(one: string, other: string): boolean {
  const [short = [], long = []] = [partsOf(one), partsOf(other)].toSorted(
    (a, b) => a.length - b.length,
  )
  return short.length > 0 && short.join('/') === long.slice(-short.length).join('/')
}
