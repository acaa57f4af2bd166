/**
 * How many sheets each copy in a file takes, by its place there. Copies of one bill take as many as each other, and the
 * browser that prints them counts them itself: `'alike'`.
 */
export type Sheets = readonly number[] | 'alike'

/** More than anybody prints of one bill. */
const MOST_SHEETS = 40

const styleText = (text: string): string =>
  `"${text.replace(/[^\w /-]/gu, (letter) => `\\${letter.codePointAt(0)?.toString(16)} `)}"`

/** Of all sheets in the file, how many are of one copy. */
const alike = (copies: number): string => {
  const symbols = Array.from(
    { length: MOST_SHEETS * copies },
    (_, at) => `"${Math.ceil((at + 1) / copies)}"`,
  )
  return `@counter-style alike { system: fixed; symbols: ${symbols.join(' ')}; }`
}

export const sheetFootText = (number: string, page: number, of: number): string =>
  `${number} · Page ${page} of ${of}`

/** A loose sheet with a total and a signature would fit any bill: where there are several, each names its own. */
export function sheetFeet(numbers: readonly string[], sheets: Sheets): string {
  const footOf = (number: string, at: number): string => {
    const count = sheets === 'alike' ? null : (sheets[at] ?? 1)
    if (count === 1) return ''
    const of = count === null ? 'counter(pages, alike)' : `"${count}"`
    return `@page copy${at} { counter-increment: copy${at}; @bottom-right {
  content: ${styleText(`${number} · Page `)} counter(copy${at}) " of " ${of}; font: 9px sans-serif; } }
section:nth-of-type(${at + 1}) { page: copy${at}; }`
  }
  return [sheets === 'alike' ? alike(numbers.length) : '', ...numbers.map(footOf)].join('\n')
}
