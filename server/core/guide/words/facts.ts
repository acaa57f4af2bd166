/** What can be told by its shape alone: what stands in brackets, or all of it. */
const SHAPES = {
  email: /[\w.+-]+@[\w-]+(?:\.[\w-]+)+/,
  gstin: /\b\d{2}[a-z]{5}\d{4}[a-z][1-9a-z]z[0-9a-z]\b/i,
  phone: /(?<![\d/-])(?:\+?91[ -]?|0)?([6-9]\d{4})[ -]?(\d{5})(?!\d)/,
  vehicle: /\b[a-z]{2}[ -]?\d{1,2}[ -]?[a-z]{1,3}[ -]?\d{4}\b/i,
  // As it is printed: "INV/26-27/0041".
  document: /\b[a-z]{1,6}[/-](?:[a-z0-9]+[/-])*\d+\b/i,
  // "10 %" counts no goods.
  percent: /(\d+(?:\.\d+)?)\s*(?:%|(?:percent|per cent|pratishat|taka)\b|प्रतिशत|टका|ટકા)/i,
  pincode: /(?:pin ?code|pin|पिन ?कोड|પિન ?કોડ)\s*(?:is|hai|che|to|:)?\s*([1-9]\d{5})(?!\d)/i,
} as const

export type Facts = Record<keyof typeof SHAPES, string | null>

export const NO_FACTS = Object.fromEntries(Object.keys(SHAPES).map((name) => [name, null])) as Facts

/** Takes them out of a text, so that no phone number is read as an amount. */
export function takeFacts(text: string): { facts: Facts; rest: string } {
  const facts = { ...NO_FACTS }
  let rest = text
  for (const [name, shape] of Object.entries(SHAPES) as [keyof Facts, RegExp][]) {
    const found = shape.exec(rest)
    if (!found) continue
    const [all, ...parts] = found
    facts[name] = parts.join('') || (name === 'email' ? all : all.toUpperCase())
    // The word before it stays: it says whose number it is.
    const kept = name === 'pincode' ? all.replace(/[\s:]*[1-9]\d{5}$/, '') : ''
    rest = `${rest.slice(0, found.index)}${kept} , ${rest.slice(found.index + all.length)}`
  }
  return { facts, rest }
}

/** A text without some of them. */
export const withoutFacts = (text: string, ...names: readonly (keyof Facts)[]): string =>
  names.reduce((rest, name) => rest.replace(SHAPES[name], ' , '), text)
