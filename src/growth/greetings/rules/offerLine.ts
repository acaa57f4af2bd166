/*
 * Reads the percentage typed for an offer and builds the sentence that carries its code in
 * English, Hindi or Gujarati. The last valid day is worked out in Indian time, and the sentence
 * closes without it when there is no readable date.
 */
import { INDIA_OFFSET_MS } from '#/billing/indiaDay'

const MONTHS = {
  en: ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'],
  hi: ['जन॰', 'फ़र॰', 'मार्च', 'अप्रै॰', 'मई', 'जून', 'जुल॰', 'अग॰', 'सित॰', 'अक्तू॰', 'नव॰', 'दिस॰'],
  gu: ['જાન્યુ', 'ફેબ્રુ', 'માર્ચ', 'એપ્રિલ', 'મે', 'જૂન', 'જુલાઈ', 'ઑગ', 'સપ્ટે', 'ઑક્ટો', 'નવે', 'ડિસે'],
} as const

/** A whole number from 1 to 100, or null. */
export function offerPercent(text: string): number | null {
  // "10.5" and "1000" fail the pattern and become 0, which the range check then refuses like a
  // typed "0".
  const typed = text.trim()
  const percent = /^\d{1,3}$/.test(typed) ? Number(typed) : 0
  return percent >= 1 && percent <= 100 ? percent : null
}

function dayOf(validTo: string | null | undefined, language: keyof typeof MONTHS): string {
  const time = Date.parse(validTo ?? '')
  if (Number.isNaN(time)) return ''
  // Shifting the time and then reading it with the UTC getters gives the Indian date whatever time
  // zone the device is in: 18:30 UTC on 29 December reads as 30 December.
  const inIndia = new Date(time + INDIA_OFFSET_MS)
  return `${inIndia.getUTCDate()} ${MONTHS[language][inIndia.getUTCMonth()]}`
}

/** What a wish says of the code that comes with it, in the language of the wish. */
export function offerLine(
  code: string,
  percent: number,
  validTo: string | null | undefined,
  language: string,
): string {
  if (language === 'hi') {
    const day = dayOf(validTo, 'hi')
    return `दुकान पर यह कोड दिखाइए: ${code} — ${percent}% छूट${day && `, ${day} तक`}।`
  }
  if (language === 'gu') {
    const day = dayOf(validTo, 'gu')
    return `દુકાન પર આ કોડ બતાવો: ${code} — ${percent}% છૂટ${day && `, ${day} સુધી`}.`
  }
  // Any language other than "hi" and "gu" gets the English sentence.
  const day = dayOf(validTo, 'en')
  return `Show this code at the shop: ${code} for ${percent}% off${day && `, valid till ${day}`}.`
}
