const LONGEST_NAME = 30

/** What the file of a paper is called, on whatever phone it ends up. */
export const paperName = (kind: string, customerName: string): string =>
  `${kind}-${customerName.replace(/[^A-Za-z0-9_-]+/g, '-').slice(0, LONGEST_NAME)}.pdf`
