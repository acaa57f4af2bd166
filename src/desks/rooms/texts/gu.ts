export const gu: Readonly<Record<string, string>> = {}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Stay not found': 'તે રોકાણ મળ્યું નથી',
}
