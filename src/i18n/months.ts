import { getLang, trk } from './tr'

/** In English; whoever shows one passes it to `tr`. */
export const MONTHS_LONG = [
  trk('January'),
  trk('February'),
  trk('March'),
  trk('April'),
  trk('May'),
  trk('June'),
  trk('July'),
  trk('August'),
  trk('September'),
  trk('October'),
  trk('November'),
  trk('December'),
]

/** Of "2026-12", with its year, in the reader's language. */
export const monthAndYear = (month: string, tr: (text: string) => string): string =>
  `${tr(MONTHS_LONG[Number(month.slice(5)) - 1] ?? '')} ${month.slice(0, 4)}`

export const MONTHS_SHORT = {
  en: ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'],
  hi: ['जन॰', 'फ़र॰', 'मार्च', 'अप्रैल', 'मई', 'जून', 'जुल॰', 'अग॰', 'सित॰', 'अक्तू॰', 'नव॰', 'दिस॰'],
  gu: ['જાન્યુ', 'ફેબ્રુ', 'માર્ચ', 'એપ્રિલ', 'મે', 'જૂન', 'જુલાઈ', 'ઑગસ્ટ', 'સપ્ટે', 'ઑક્ટો', 'નવે', 'ડિસે'],
} as const

const OF_A_YEAR = new RegExp(`\\b(${MONTHS_SHORT.en.join('|')})(?= \\d{4}\\b)`, 'g')

/** The days in what the server says, which are English, as the current language writes them. */
export const withOwnMonths = (text: string): string =>
  text.replace(
    OF_A_YEAR,
    (month) =>
      MONTHS_SHORT[getLang()][MONTHS_SHORT.en.findIndex((name) => name === month)] ?? month,
  )
