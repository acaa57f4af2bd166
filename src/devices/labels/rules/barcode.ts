import { isEan13 } from '#/devices/scan/rules/scaleBarcode'

export type Symbology = 'code128' | 'ean13'

export interface Bar {
  /** In modules, the thinnest bar's width, from the left end. */
  x: number
  w: number
}

/** Widths of bars and spaces in turn, for each value: six to a sign, and seven for the stop. */
const CODE_128 = (
  '212222 222122 222221 121223 121322 131222 122213 122312 132212 221213 221312 231212 112232 ' +
  '122132 122231 113222 123122 123221 223211 221132 221231 213212 223112 312131 311222 321122 ' +
  '321221 312212 322112 322211 212123 212321 232121 111323 131123 131321 112313 132113 132311 ' +
  '211313 231113 231311 112133 112331 132131 113123 113321 133121 313121 211331 231131 213113 ' +
  '213311 213131 311123 311321 331121 312113 312311 332111 314111 221411 431111 111224 111422 ' +
  '121124 121421 141122 141221 112214 112412 122114 122411 142112 142211 241211 221114 413111 ' +
  '241112 134111 111242 121142 121241 114212 124112 124211 411212 421112 421211 212141 214121 ' +
  '412121 111143 111341 131141 114113 114311 411113 411311 113141 114131 311141 411131 211412 ' +
  '211214 211232'
).split(' ')
const STOP = '2331112'
const LOWEST_LETTER = 32

/** Two ways to write: each letter for itself, or two digits at a time. */
const LETTERS = { start: 104, change: 100 }
const PAIRS = { start: 105, change: 99 }

/** Four digits and more in a row, of an odd number all but the first. */
const PARTS = /(?:\d\d){2,}(?!\d)|./g

/**
 * Element widths of a printable ASCII text; null for any other, and for none. Digits go in pairs: a barcode of
 * thirteen would else have bars on a small label that its printer cannot set apart.
 */
export function code128(text: string): number[] | null {
  if (!/^[ -~]+$/.test(text)) return null
  const values: number[] = []
  let way: typeof LETTERS | null = null
  for (const part of text.match(PARTS) ?? []) {
    const next = part.length > 1 ? PAIRS : LETTERS
    if (way !== next) values.push(way === null ? next.start : next.change)
    way = next
    values.push(
      ...(next === PAIRS
        ? (part.match(/../g) ?? []).map(Number)
        : [part.charCodeAt(0) - LOWEST_LETTER]),
    )
  }
  const check = values.reduce((sum, value, at) => sum + value * Math.max(at, 1), 0) % 103
  const signs = [...values, check].map((value) => CODE_128[value])
  return Array.from([...signs, STOP].join(''), Number)
}

const DIGITS =
  '0001101 0011001 0010011 0111101 0100011 0110001 0101111 0111011 0110111 0001011'.split(' ')
/** How the left half is drawn for each first digit, which has no bars of its own: G is turned round. */
const LEFT = 'LLLLLL LLGLGG LLGGLG LLGGGL LGLLGG LGGLLG LGGGLL LGLGLG LGLGGL LGGLGL'.split(' ')

const turned = (modules: string): string => Array.from(inverse(modules)).reverse().join('')

const inverse = (modules: string): string =>
  Array.from(modules, (module) => (module === '1' ? '0' : '1')).join('')

/** 95 modules, "1" for a dark one; null for a text that is no EAN-13. */
export function ean13(text: string): string | null {
  if (!isEan13(text)) return null
  const [first = 0, ...digits] = Array.from(text, Number)
  const drawn = digits.map((digit, at) => {
    const left = DIGITS[digit] ?? ''
    if (at >= 6) return inverse(left)
    return LEFT[first]?.[at] === 'G' ? turned(left) : left
  })
  return `101${drawn.slice(0, 6).join('')}01010${drawn.slice(6).join('')}101`
}

/** The widths of bars and spaces in turn, beginning with a bar. */
function elementsOf(code: string, symbology: Symbology): number[] | null {
  if (symbology !== 'ean13') return code128(code)
  return (
    ean13(code)
      ?.match(/1+|0+/g)
      ?.map((run) => run.length) ?? null
  )
}

export function bars(code: string, symbology: Symbology): Bar[] | null {
  const elements = elementsOf(code, symbology)
  if (!elements) return null
  let x = 0
  return elements.flatMap((w, at) => {
    const bar = { x, w }
    x += w
    return at % 2 === 0 ? bar : []
  })
}

/** In modules; 0 for a code that cannot be drawn. */
export const barcodeWidth = (code: string, symbology: Symbology): number =>
  elementsOf(code, symbology)?.reduce((sum, width) => sum + width, 0) ?? 0
