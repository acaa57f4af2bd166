/*
 * Supplies the texts customers get where a shop wrote none of its own, in English, Hindi and
 * Gujarati, and the small changes made to them. standardWording picks a text; two checks recognise
 * a standard text in any of the languages; withoutDay and withoutBill cut phrases out while the
 * words in braces still stand. Those two match literal pieces of the sentences, so whoever rewords
 * STANDARD must adjust DAY_PARTS and the pattern in withoutBill as well, or the phrases silently
 * stay in.
 */
import { formatPaise } from '#/billing/units'
import { REFILL_LANGS, type RefillLang } from '#/desks/retail/pharmacy/rules/refills'
import type { MessageChannel } from '#/money/messaging/client'
import type { MessageKind } from '#/money/messaging/rules/messageKinds'

/** Customers read these: each in the language they are written to, whatever the shop's own is. */
const STANDARD: Readonly<Record<RefillLang, Readonly<Record<MessageKind, string>>>> = {
  en: {
    invoice:
      'Namaste {party}, thank you for buying at {shop}. Your bill {invoice_no} is ₹{amount}.\nView / download: {link}\nYour account: {pay_link}',
    credit_note:
      'Namaste {party}, here is credit note {invoice_no} of ₹{amount} from {shop}.\nView / download: {link}',
    receipt: 'Namaste {party}, we received ₹{amount}. Receipt {invoice_no}. Thank you. {shop}',
    quotation:
      'Namaste {party}, here is our quotation {invoice_no} of ₹{amount}. {shop}\nView / download: {link}',
    order: 'Namaste {party}, we have your order {invoice_no} of ₹{amount}. Thank you. {shop}',
    sale_alert:
      'Namaste {party}, bill {invoice_no} of ₹{amount} is on credit, to be paid by {due_date}. You now owe ₹{balance}. {shop}\nYour account: {pay_link}',
    payment_alert:
      'Namaste {party}, we received ₹{amount}. Thank you. You now owe ₹{balance}. {shop}\nYour account: {pay_link}',
    reminder:
      'Namaste {party}, ₹{amount} on bill {invoice_no} was due on {due_date}. Please pay when you can. {shop}\nYour account: {pay_link}',
    quotation_followup:
      'Namaste {party}, have you looked at our quotation {invoice_no} of ₹{amount}? We are happy to help. {shop}\nView / download: {link}',
  },
  hi: {
    invoice:
      'नमस्ते {party}, {shop} से खरीदने के लिए धन्यवाद। आपका बिल {invoice_no} ₹{amount} का है।\nबिल देखें: {link}\nआपका हिसाब: {pay_link}',
    credit_note:
      'नमस्ते {party}, यह ₹{amount} का क्रेडिट नोट {invoice_no} है। {shop}\nक्रेडिट नोट देखें: {link}',
    receipt: 'नमस्ते {party}, ₹{amount} मिल गए। रसीद {invoice_no}। धन्यवाद। {shop}',
    quotation: 'नमस्ते {party}, यह हमारा ₹{amount} का कोटेशन {invoice_no} है। {shop}\nकोटेशन देखें: {link}',
    order: 'नमस्ते {party}, ₹{amount} का आपका ऑर्डर {invoice_no} मिल गया। धन्यवाद। {shop}',
    sale_alert:
      'नमस्ते {party}, ₹{amount} का बिल {invoice_no} उधार है, आखिरी तारीख {due_date}। अब आप पर कुल ₹{balance} बाकी हैं। {shop}\nआपका हिसाब: {pay_link}',
    payment_alert:
      'नमस्ते {party}, ₹{amount} मिल गए। धन्यवाद। अब आप पर कुल ₹{balance} बाकी हैं। {shop}\nआपका हिसाब: {pay_link}',
    reminder:
      'नमस्ते {party}, बिल {invoice_no} के ₹{amount} की आखिरी तारीख {due_date} थी। हो सके तो भुगतान कर दें। {shop}\nआपका हिसाब: {pay_link}',
    quotation_followup:
      'नमस्ते {party}, क्या आपने हमारा ₹{amount} का कोटेशन {invoice_no} देखा? कुछ पूछना हो तो ज़रूर बताएँ। {shop}\nकोटेशन देखें: {link}',
  },
  gu: {
    invoice:
      'નમસ્તે {party}, {shop} માંથી ખરીદવા બદલ આભાર. તમારું બિલ {invoice_no} ₹{amount} નું છે.\nબિલ જુઓ: {link}\nતમારો હિસાબ: {pay_link}',
    credit_note:
      'નમસ્તે {party}, આ ₹{amount} ની ક્રેડિટ નોટ {invoice_no} છે. {shop}\nક્રેડિટ નોટ જુઓ: {link}',
    receipt: 'નમસ્તે {party}, ₹{amount} મળ્યા. રસીદ {invoice_no}. આભાર. {shop}',
    quotation: 'નમસ્તે {party}, આ અમારું ₹{amount} નું ક્વોટેશન {invoice_no} છે. {shop}\nક્વોટેશન જુઓ: {link}',
    order: 'નમસ્તે {party}, ₹{amount} નો તમારો ઓર્ડર {invoice_no} મળ્યો. આભાર. {shop}',
    sale_alert:
      'નમસ્તે {party}, ₹{amount} નું બિલ {invoice_no} ઉધાર છે, છેલ્લી તારીખ {due_date}. હવે તમારા કુલ ₹{balance} બાકી છે. {shop}\nતમારો હિસાબ: {pay_link}',
    payment_alert:
      'નમસ્તે {party}, ₹{amount} મળ્યા. આભાર. હવે તમારા કુલ ₹{balance} બાકી છે. {shop}\nતમારો હિસાબ: {pay_link}',
    reminder:
      'નમસ્તે {party}, બિલ {invoice_no} ના ₹{amount} ની છેલ્લી તારીખ {due_date} હતી. અનુકૂળતાએ ચુકવણી કરશો. {shop}\nતમારો હિસાબ: {pay_link}',
    quotation_followup:
      'નમસ્તે {party}, તમે અમારું ₹{amount} નું ક્વોટેશન {invoice_no} જોયું? કંઈ પૂછવું હોય તો જરૂર કહેજો. {shop}\nક્વોટેશન જુઓ: {link}',
  },
}

/** A web link does not fit in an approved SMS. */
export function standardWording(
  kind: MessageKind,
  channel: MessageChannel,
  lang: RefillLang,
): string {
  const wording = STANDARD[lang][kind]
  // Every link in STANDARD stands after the first line break, so the first line is a whole message
  // without one. The English invoice ends for SMS at "Your bill {invoice_no} is ₹{amount}." A new
  // wording must keep to this: what an SMS has to say comes before the first break, and links come
  // after it. Receipts and orders have no break and stay as they are.
  return channel === 'sms' ? (wording.split('\n')[0] ?? '') : wording
}

/**
 * Compares with all languages, because a text may have been shown in another one than the shop
 * speaks now. The channel counts, too: for SMS only the first line is the standard, so the full
 * text with its links is not recognised there. Spaces around the text make no difference, but any
 * other change makes it the shop's own.
 */
export const isStandardWording = (
  kind: MessageKind,
  channel: MessageChannel,
  body: string,
): boolean =>
  REFILL_LANGS.some((lang) => standardWording(kind, channel, lang).trim() === body.trim())

/** What is owed from before the shop billed here, after the numbers of bills or in their place. */
const OLD_BALANCE: Readonly<Record<RefillLang, readonly [and: string, name: string]>> = {
  en: ['and', 'the old balance'],
  hi: ['और', 'पुराने बाकी'],
  gu: ['અને', 'જૂની બાકી'],
}

/**
 * "INV-7" in English becomes "INV-7 and the old balance"; with no bill numbers at all the result
 * is just "the old balance", without the joining word.
 */
export function withOldBalance(numbers: string, lang: RefillLang): string {
  const [and, name] = OLD_BALANCE[lang]
  return numbers ? `${numbers} ${and} ${name}` : name
}

/** Below a reminder: whoever sells to the shop, too, would read only that he has to pay. */
const OWED_TO_THEM: Readonly<Record<RefillLang, string>> = {
  en: '\nWe owe you: {amount}.',
  hi: '\nहमें आपको देने हैं: {amount}।',
  gu: '\nઅમારે તમને આપવાના છે: {amount}.',
}

/**
 * Zero or a negative amount leaves the message as it is. The added text begins with its own line
 * break, so it stands on a line below whatever the message ends with. Its {amount} is what the
 * shop owes and is filled in right here, apart from the {amount} of the wording, which is what the
 * customer is asked for.
 */
export const withOwedToThem = (message: string, paise: number, lang: RefillLang): string =>
  paise > 0 ? message + OWED_TO_THEM[lang].replace('{amount}', formatPaise(paise)) : message

/** A reminder rule begins with the same words, but for the shop's name. */
export const hasStandardWords = (body: string): boolean =>
  REFILL_LANGS.some((lang) =>
    Object.values(STANDARD[lang]).some((wording) => wording.startsWith(body.trim())),
  )

/**
 * For each language the first pair fits the reminder and the second the sale alert. "₹{amount} on
 * bill {invoice_no} was due on {due_date}." becomes "₹{amount} on bill {invoice_no} is still
 * open.", and "is on credit, to be paid by {due_date}." becomes "is on credit." The pieces include
 * spaces and full stops, so the sentence around them stays whole. All pairs are tried on each
 * text, as no language is passed along; one that does not occur changes nothing.
 */
const DAY_PARTS: readonly (readonly [part: string, instead: string])[] = [
  [' was due on {due_date}.', ' is still open.'],
  [', to be paid by {due_date}.', '.'],
  [' की आखिरी तारीख {due_date} थी।', ' अभी बाकी हैं।'],
  [', आखिरी तारीख {due_date}।', '।'],
  [' ની છેલ્લી તારીખ {due_date} હતી.', ' હજી બાકી છે.'],
  [', છેલ્લી તારીખ {due_date}.', '.'],
]

/** For a bill whose customer was named no day: a standard wording says that it was due on the day it was written. */
export const withoutDay = (wording: string): string =>
  DAY_PARTS.reduce((text, [part, instead]) => text.replace(part, instead), wording)

/** "₹700 on bill {invoice_no}" is "₹700 of {invoice_no}", where that is a balance and no bill. */
export const withoutBill = (wording: string): string =>
  wording.replace(/(on )?(bill|बिल|બિલ) (?=\{invoice_no\})/, (_, on?: string) => (on ? 'of ' : ''))
