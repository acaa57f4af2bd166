import { trk } from '../i18n/tr'

export const GSTIN_SHAPE = /^\d{2}[A-Z]{5}\d{4}[A-Z][1-9A-Z]Z[0-9A-Z]$/

const stateCodes = (from: number, to: number): string[] =>
  Array.from({ length: to - from + 1 }, (_, i) => String(from + i).padStart(2, '0'))

/** 96 is abroad, 97 other territory, 99 the centre. */
export const GSTIN_STATE_CODES: readonly string[] = [...stateCodes(1, 38), '96', '97', '99']

export const GSTIN_STATE_CLASH_WORDS = trk(
  'The first two digits of the GSTIN do not match the state chosen — fix one of them',
)

const ALPHABET = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ'

const normal = (text: string | null | undefined): string => (text ?? '').trim().toUpperCase()

/** The last character of a GSTIN, worked out of the 14 before it. */
export function gstinCheckChar(first14: string): string | null {
  if (!/^[0-9A-Z]{14}$/.test(first14)) return null
  let sum = 0
  for (let place = 0; place < first14.length; place++) {
    const product = ALPHABET.indexOf(first14.charAt(place)) * (place % 2 === 0 ? 1 : 2)
    sum += Math.floor(product / 36) + (product % 36)
  }
  return ALPHABET.charAt((36 - (sum % 36)) % 36)
}

/** The sentence for a GSTIN that cannot be right; an empty one is the caller's business. */
export function gstinProblem(text: string | null | undefined): string | null {
  const gstin = normal(text)
  if (gstin === '') return null
  if (!GSTIN_SHAPE.test(gstin)) {
    return trk('A GSTIN is 15 letters and digits, like 24ABCDE1234F1Z6 — check what you typed')
  }
  if (!GSTIN_STATE_CODES.includes(gstin.slice(0, 2))) {
    return trk('The first two digits of this GSTIN are not a state — check them')
  }
  return gstinCheckChar(gstin.slice(0, 14)) === gstin.charAt(14)
    ? null
    : trk('This GSTIN is not valid — check the last character')
}

export const isValidGstin = (text: string | null | undefined): boolean =>
  normal(text) !== '' && gstinProblem(text) === null

/** Both are given, and the GSTIN belongs to another state. */
export function gstinStateClash(
  gstin: string | null | undefined,
  stateCode: string | null | undefined,
): boolean {
  const registeredIn = /^\d{2}/.exec((gstin ?? '').trim())?.[0]
  const chosen = (stateCode ?? '').trim()
  return registeredIn !== undefined && /^\d{2}$/.test(chosen) && registeredIn !== chosen
}
