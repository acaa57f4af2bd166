import { trk } from '#/i18n/tr'

/** What a wording may say, in the order in which the screen offers it. */
export const MESSAGE_VARIABLES = [
  'party',
  'amount',
  'invoice_no',
  'due_date',
  'balance',
  'pay_link',
  'link',
  'shop',
  'review_link',
] as const

export type MessageVariable = (typeof MESSAGE_VARIABLES)[number]
export type MessageValues = Readonly<Partial<Record<MessageVariable, string | null>>>

export const SAMPLE_VALUES: Readonly<Record<MessageVariable, string>> = {
  party: 'Meera Shah',
  amount: '1,180.00',
  invoice_no: 'INV/0042',
  due_date: '05/10/2026',
  balance: '3,540.00',
  pay_link: 'https://kelmora.example/balance/…',
  link: 'https://kelmora.example/share/billing/…',
  shop: 'Shree Stores',
  review_link: 'https://g.page/r/shree-stores/review',
}

export const SMS_NAME_CUT_NOTE = trk(
  'An SMS word such as the customer’s name or your shop name is cut at 30 characters. A web link does not fit in an SMS word, so keep links out of the approved SMS text.',
)

const LONGEST_VALUE = 300
const LONGEST_MESSAGE = 1000
const WORD = /\{([a-z_]+)\}/g
/** What introduces a link, and is left alone when there is none. */
const LINK_LABELS = [
  'View / download:',
  'View:',
  'Pay by UPI:',
  'Pay:',
  'Your account:',
  'बिल देखें:',
  'क्रेडिट नोट देखें:',
  'कोटेशन देखें:',
  'आपका हिसाब:',
  'બિલ જુઓ:',
  'ક્રેડિટ નોટ જુઓ:',
  'ક્વોટેશન જુઓ:',
  'તમારો હિસાબ:',
]
const BARE_LABEL = new RegExp(`\\s*(?:${LINK_LABELS.join('|')})\\s*-(?=\\s|$)`, 'g')

export const isMessageVariable = (name: string): name is MessageVariable =>
  MESSAGE_VARIABLES.some((known) => known === name)

/** A value cannot break the lines of the message that it stands in, nor fill it by itself. */
export const escapeValue = (value: string): string =>
  value
    // oxlint-disable-next-line no-control-regex -- these are what must not come through
    .replace(/[\u0000-\u001F\u007F]/g, ' ')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, LONGEST_VALUE)

/** What a customer reads. In one pass: a value that looks like a word stays what it is. */
export const renderMessage = (wording: string, values: MessageValues): string =>
  wording
    .replace(WORD, (written, name: string) =>
      isMessageVariable(name) ? escapeValue(values[name] ?? '') || '-' : written,
    )
    .replace(BARE_LABEL, '')
    .slice(0, LONGEST_MESSAGE)

export const unknownWords = (wording: string): string[] =>
  [...wording.matchAll(WORD)].flatMap(([, name = '']) => (isMessageVariable(name) ? [] : name))

/** As a template is handed in for approval at WhatsApp. */
export function numberedPreview(wording: string): string {
  let count = 0
  return wording.replace(WORD, (written, name: string) =>
    isMessageVariable(name) ? `{{${++count}}}` : written,
  )
}
