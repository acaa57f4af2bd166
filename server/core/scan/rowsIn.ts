import type { LayoutPage } from '#/documents/scan/rules/layoutRows'

export const BETWEEN_CELLS = '  '

/** The rows of text on a paper, from its first page to its last. */
export const rowsIn = (pages: readonly LayoutPage[]): string[] =>
  pages.flatMap((page) =>
    page.rows.map(({ cells }) => cells.map(({ text }) => text).join(BETWEEN_CELLS)),
  )
