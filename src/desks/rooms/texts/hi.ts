export const hi: Readonly<Record<string, string>> = {}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Stay not found': 'वह ठहराव नहीं मिला',
}
