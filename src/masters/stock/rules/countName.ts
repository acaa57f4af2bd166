import { tr } from '#/i18n/tr'

/** The server names a count of everything in English: "All items, 22-12-2026". */
export const countName = (name: string): string =>
  name.replace(/^All items(?=, \d)/, tr('All items'))
