/** The code of the language that the phone itself speaks, as "gu". */
export const phoneLanguage = (): string =>
  new Intl.DateTimeFormat().resolvedOptions().locale.slice(0, 2)
