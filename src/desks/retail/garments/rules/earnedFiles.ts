import { trk } from '#/i18n/tr'

/** How the files are headed that say what people earned; the server writes them. */
export const SALESMEN_FILE = { title: trk('Salesman commission'), who: trk('Salesman') }

export const AGENTS_FILE = {
  title: trk('Agent commission'),
  who: trk('Agent'),
  note: trk(
    'Commission is on the bill value before GST, less goods returned. An agent not in your list earns nothing until you add him with a rate.',
  ),
}
