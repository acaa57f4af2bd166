import type { ContactFields, ItemFields } from '#/assistant/rules/preparedAction'
import { present } from '#/billing/present'
import { STATES } from '#/masters/parties/rules/states'
import { soundsIn } from '../names/NameBook'
import type { Said, Word } from '../words/said'
import { soundOf, wordSet } from '../words/sound'
import { unitIn } from '../words/units'
import { type Meaning, meaningsOf } from '../words/vocabulary'
import { numberNear, paiseNear } from './amounts'
import { type Run, soundsOf, textOf } from './runs'

const STATE_NAMES = new Map(STATES.map(([, name]) => [soundOf(name), name]))

/** What is said of a party besides its name. */
export const CONTACT_WORDS = [
  'phone',
  'email',
  'address',
  'city',
  'pincode',
  'state',
  'gstin',
  'limit',
] as const

/** "ravi kirana" as a name is written. */
export const asName = (text: string): string =>
  text.replace(/(^|\s)([a-z])/g, (_, blank: string, letter: string) => blank + letter.toUpperCase())

/** The HSN code that was said, with its word; a barcode scanner for 4500 has none. */
export const codeIn = (text: string): RegExpExecArray | null =>
  /(?:(?:hsn|एचएसएन|એચએસએન)\D{0,12}|(?<!\p{L})code\s*(?:is|hai|no|:)?[\s.]*)(\d{4,8})/iu.exec(text)

/** The names behind a word such as "city" or "naam", up to the next thing that was said. */
export function namedAfter({ words }: Said, meaning: Meaning): string | null {
  const at = words.findIndex(({ means, isName }) => !isName && means.has(meaning))
  if (at < 0) return null
  const rest = words.slice(at + 1)
  const start = rest.findIndex((word) => word.means.size === 0 || word.isName)
  if (start < 0 || start > 2) return null
  const isEnd = (word: Word, place: number) =>
    place > start &&
    (word.isNew || word.millis !== undefined || (word.means.size > 0 && !word.isName))
  const length = rest.findIndex(isEnd)
  const found = rest.slice(start, length < 0 ? undefined : length)
  return found.every(({ millis }) => millis === undefined) ? textOf(found) || null : null
}

/** "… Station Road karo", "… rakh dijiye" */
const VERB_BEHIND =
  /(?:\s+(?:kar|kar[ou]|kardo|karna|karvu|karjo|kijiye|kariye|do|de|dena|dijiye|rakh|rakho|rakhna|rakhjo|likh|likho|likhna|badlo|hai|hain|che|chhe|please|pls|plz|कर|करो|करना|कीजिए|कीजिये|दो|दे|दीजिए|दीजिये|रख|रखो|रखना|लिख|लिखो|बदलो|है|हैं|કર|કરો|કરી|કરવું|કરજો|દો|આપો|રાખ|રાખો|રાખવું|લખો|બદલો|છે))+[.।!]?$/iu

const CALLED =
  /(?<!\p{L})(?:name|naam|nam|नाम|નામ)(?![\p{L}\p{M}])\s*(?:(?:is|to|as|ko|now|badlo|badal (?:do|kar|ke)|badalkar|change|set|update|(?:on|in) (?:the |my )?bills?|bill (?:par|pe|me|ma)|को|बदलो|बदलकर|बिल (?:पर|में)|બદલો|બદલીને|બિલ (?:પર|માં))(?=[\s:])\s*|[:,]\s*)*([^,;\n]+)/iu
/** "Raj Mobile Shop phone 98250…", "… and address" */
const NEXT_FIELD =
  /\s+(?:(?:and|aur|ane|और|અને)\s+(?:(?:his|her|the|uska|iska|ka|ki)\s+)?(?:phone|mobile|number|no|fon|address|pata|city|gst|gstin|email|फोन|फ़ोन|मोबाइल|नंबर|पता|ફોન|મોબાઇલ|નંબર|સરનામું)(?![\p{L}\p{M}])|(?:phone|mobile|number|fon|contact|gst|gstin|email|फोन|फ़ोन|मोबाइल|नंबर|ફોન|મોબાઇલ|નંબર)(?:\s+(?:number|no|नंबर|નંબર))?\s*[:.]?\s*[+\d]).*$/iu
const NO_NAME = wordSet('galat ghalat wrong khotu khota khoti incorrect nahi nahin nathi not')

/** What somebody, or the shop, is to be called: all that stands behind the word; "naam hatao" and "naam galat hai" hold none. */
export function newName({ text }: Said): string | null {
  const all = CALLED.exec(text)?.[1]?.replace(NEXT_FIELD, '').replace(VERB_BEHIND, '') ?? ''
  const name = all.replaceAll(/["“”]/g, '').trim()
  const sounds = soundsIn(name)
  // "Naam aur number badlo" holds none either.
  const isSaid = sounds.some((sound) => meaningsOf(sound).size === 0)
  const isWrong = sounds.some((sound) => NO_NAME.has(sound) || meaningsOf(sound).has('remove'))
  return isSaid && !isWrong ? name : null
}

/** What was said of a party, beside its name. @param others names that are not the party's own */
export function contactFields(said: Said, others: readonly Run[]): ContactFields {
  const { facts, text } = said
  const days = numberNear(said, 'days')
  // "Credit 20000 15 days"; "udhaar 500" is owed already.
  const credit = said.words.find(
    ({ millis }, at) =>
      millis !== undefined &&
      said.words[at - 1]?.sound === soundOf('credit') &&
      !said.words[at + 1]?.means.has('days'),
  )?.millis
  const state = others.map(({ words }) => STATE_NAMES.get(soundsOf(words).join(''))).find(Boolean)
  const place = others.find(({ words }) => !STATE_NAMES.has(soundsOf(words).join('')))
  const address =
    /(?<!\p{L})(?:address|adres|pata|पता|સરનામું)(?![\p{L}\p{M}])\s*(?:(?:is|hai|che|to|badlo|change|karo|kar do|update|नया|બદલો|बदलो|करो|કરો|है|છે)(?=[\s:,])\s*|[:,]\s*)*(.{4,120})$/iu.exec(
      text,
    )
  const street = address?.[1]?.replace(VERB_BEHIND, '').trim() ?? ''
  // "Pata badlo" does not say where to.
  const isVerb = soundsIn(street).every((word) => meaningsOf(word).has('change'))
  return present({
    phone: facts.phone ?? undefined,
    gstin: facts.gstin ?? undefined,
    email: facts.email ?? undefined,
    pincode: facts.pincode ?? undefined,
    address: isVerb ? undefined : street,
    city: address
      ? undefined
      : (namedAfter(said, 'city') ?? (place && asName(textOf(place.words)))),
    state: state ?? namedAfter(said, 'state') ?? undefined,
    creditLimitPaise: paiseNear(said, 'limit') ?? (credit && Math.round(credit / 10)),
    creditDays: days === null ? undefined : Math.round(days / 1000),
  })
}

export function itemFields(said: Said): ItemFields {
  const { words, text } = said
  // A price of its own has a word in front: "MRP 60", "cost 48".
  const [mrp, cost] = [paiseNear(said, 'mrp'), paiseNear(said, 'cost')]
  const code = codeIn(text)?.[1]
  const isPrice = ({ millis, unit, sound }: Word) =>
    millis !== undefined &&
    !unit &&
    sound === '' &&
    ![mrp, cost].includes(Math.round(millis / 10)) &&
    millis !== Number(code) * 1000
  const first = words.findIndex(isPrice)
  // "15 se 20 kar do" and "15 ka 20 kar do" tell the old price first.
  const isOld =
    /^(se|thi|to|k[aei]|n[aiou])$/.test(words[first + 1]?.sound ?? '') && words[first + 2]
  const later = isOld && isPrice(isOld) ? isOld : undefined
  const price = later ?? words.find((word) => word.isMoney && isPrice(word)) ?? words[first]
  const measured = words.find(({ unit }) => unit)
  // "Parle G" is no gram.
  const spoken = words.find(
    (word) => !word.isName && word.means.size === 0 && word.text.length > 1 && unitIn(word.text),
  )
  const unit = price?.per ?? measured?.unit ?? (spoken && unitIn(spoken.text))
  return present({
    sellingPricePaise: price?.millis === undefined ? undefined : Math.round(price.millis / 10),
    unit: unit ?? undefined,
    hsnCode: code,
    purchasePricePaise: cost ?? undefined,
    mrpPaise: mrp ?? undefined,
  })
}
