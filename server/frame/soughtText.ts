/**
 * A text as a search compares it, in SQL. Most are in plain letters, which SQLite makes small by itself five times as
 * fast: no other till waits while a shop of many years is searched.
 */
export const soughtText = (text: string): string =>
  `CASE WHEN ${text} GLOB '*[^ -~]*' THEN search_text(${text}) ELSE lower(${text}) END`
