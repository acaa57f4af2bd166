import { getLang, type Lang } from '#/i18n/tr'

export interface Reminder {
  name: string
  /** Money and day as they are to be read. */
  amount: string
  invoice?: string | null | undefined
  dueDate?: string | null | undefined
  shop: string
  /** In which the customer is written to; without one, that of whoever writes. */
  lang?: Lang | null | undefined
}

const part = (given: string | null | undefined, words: (given: string) => string): string =>
  given ? words(given) : ''

/** Customers read these, each in their own language. */
const SENTENCES: Readonly<Record<Lang, (reminder: Reminder) => string>> = {
  en: ({ name, amount, invoice, dueDate, shop }) =>
    `Dear ${name}, this is a gentle reminder that ${amount} is pending${part(invoice, (no) => ` for invoice ${no}`)}${part(dueDate, (day) => `, due on ${day}`)}. Please pay at your convenience. Thank you — ${shop}`,
  hi: ({ name, amount, invoice, dueDate, shop }) =>
    `नमस्ते ${name}, ${part(invoice, (no) => `बिल ${no} के `)}${amount} बाकी हैं${part(dueDate, (day) => `, आखिरी तारीख ${day}`)}। हो सके तो भुगतान कर दें। धन्यवाद — ${shop}`,
  gu: ({ name, amount, invoice, dueDate, shop }) =>
    `નમસ્તે ${name}, ${part(invoice, (no) => `બિલ ${no} ના `)}${amount} બાકી છે${part(dueDate, (day) => `, છેલ્લી તારીખ ${day}`)}. અનુકૂળતાએ ચુકવણી કરશો. આભાર — ${shop}`,
}

export const reminderText = (reminder: Reminder): string =>
  SENTENCES[reminder.lang ?? getLang()](reminder)
