/** What can be told by its shape alone. */
export interface Facts {
  phone: string | null
  email: string | null
  gstin: string | null
  pincode: string | null
  /** "10 %" counts no goods. */
  percent: string | null
  vehicle: string | null
  /** A number of a document as it is printed: "INV/26-27/0041". */
  document: string | null
}

const SHAPES: readonly (readonly [keyof Facts, RegExp, ((found: RegExpExecArray) => string)?])[] = [
  ['email', /[\w.+-]+@[\w-]+(?:\.[\w-]+)+/],
  ['gstin', /\b\d{2}[a-z]{5}\d{4}[a-z][1-9a-z]z[0-9a-z]\b/i, ([found]) => found.toUpperCase()],
  [
    'phone',
    /(?<![\d/-])(?:\+?91[ -]?|0)?([6-9]\d{4})[ -]?(\d{5})(?!\d)/,
    (found) => `${found[1]}${found[2]}`,
  ],
  [
    'vehicle',
    /\b[a-z]{2}[ -]?\d{1,2}[ -]?[a-z]{1,3}[ -]?\d{4}\b/i,
    ([found]) => found.toUpperCase(),
  ],
  ['document', /\b[a-z]{1,6}[/-](?:[a-z0-9]+[/-])*\d+\b/i, ([found]) => found.toUpperCase()],
  [
    'percent',
    /(\d+(?:\.\d+)?)\s*(?:%|(?:percent|per cent|pratishat|taka)\b|प्रतिशत|टका|ટકા)/i,
    (found) => found[1] ?? '',
  ],
  [
    'pincode',
    /(?:pin ?code|pin|पिन ?कोड|પિન ?કોડ)\s*(?:is|hai|che|to|:)?\s*([1-9]\d{5})(?!\d)/i,
    (found) => found[1] ?? '',
  ],
]

/** Takes them out of a text, so that no phone number is read as an amount. */
export function takeFacts(text: string): { facts: Facts; rest: string } {
  const facts = Object.fromEntries(SHAPES.map(([name]) => [name, null])) as unknown as Facts
  let rest = text
  for (const [name, shape, read = ([found]: RegExpExecArray) => found] of SHAPES) {
    const found = shape.exec(rest)
    if (!found) continue
    facts[name] = read(found)
    // The word before it stays: it says whose number it is.
    const kept = name === 'pincode' ? found[0].replace(/[\s:]*[1-9]\d{5}$/, '') : ''
    rest = `${rest.slice(0, found.index)}${kept} , ${rest.slice(found.index + found[0].length)}`
  }
  return { facts, rest }
}
