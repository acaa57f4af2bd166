export type Words = readonly string[]

/** Packets, doctors and patients write sulphamethoxazole and sulfamethoxazole, amoxycillin and amoxicillin. */
export const oneSpelling = (text: string): string =>
  text.toLowerCase().replaceAll('ph', 'f').replaceAll('y', 'i')

export const list = (text: string): Words => oneSpelling(text).split(', ')

export const PAIN_KILLERS = list(
  'ibuprofen, diclofenac, naproxen, ketorolac, aceclofenac, etoricoxib, piroxicam, mefenamic, nimesulide, indomethacin, aspirin',
)

/** Spironolactone is no iron, salbutamol sulfate no sulfa, and acefylline no cephalosporin. */
const NOT_EVERYWHERE: Readonly<Record<string, RegExp>> = {
  iron: /\biron\b/,
  sulfa: /sulfa(?!te)/,
  cef: /\bcef/,
}

/** Whether one of some names, in one spelling, has a word of a group in it. */
export const holds = (names: Words, group: Words): boolean =>
  names.some((name) =>
    group.some((word) => NOT_EVERYWHERE[word]?.test(name) ?? name.includes(word)),
  )
