const NO_BREAK = '\u00a0'

/** "Class 5 · 3 items", without the parts that are not there. No line of a narrow column begins with a dot. */
export const dotted = (parts: readonly (string | false | null | undefined)[]): string =>
  parts.filter(Boolean).join(`${NO_BREAK}· `)
