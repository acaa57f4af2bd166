import type { ContactFields } from '#/assistant/rules/preparedAction'
import { present } from '#/billing/present'
import { HONOURS } from '../names/NameBook'
import { withoutFacts } from '../words/facts'
import { wordSet } from '../words/sound'
import { unitIn } from '../words/units'
import { NUMBERED } from './amounts'
import { asName } from './fields'
import {
  ADDS,
  BEGINS,
  CAME,
  DIGITS,
  isLittle,
  LABEL,
  NEW,
  PEOPLE,
  says,
  startOf,
  textOf,
  type Typed,
  typedIn,
} from './newRecord'

const PLACES: ReadonlySet<string> = new Set([
  ...NUMBERED,
  ...wordSet(
    'फ्लैट ફ્લેટ ब्लॉक બ્લોક शॉप શોપ cabin ward sector lane gali makan quarter floor ghar plot society office gala wing',
  ),
])
const FLOORS = wordSet('floor lane phase cross main street')
/** What a firm deals in, which is nobody's name: "Sector 21 Hardware" is called so, and "Block 14 Trivedi" lives there. */
const FIRMS =
  wordSet(`hardware medical medicals pharmacy chemist kirana general provision store stores mart bazaar bazar supermarket traders trading agency
  enterprise dairy bakery sweets farsan cafe restaurant hotel dhaba canteen parlour salon saloon gym club garage motors auto tyres tyre electricals
  electric electronics mobile mobiles computers stationery books tailor tailors garments textiles saree footwear furniture jewellers plywood paints
  steel cement marble tiles granite glass timber clinic hospital school academy classes temple mandir trust office bank petrol pump pan paan juice dukan`)
/** What a house is called after: "Sunrise tower", "Om residency". */
const HOUSES =
  wordSet(`society soc tower towers apartment apartments residency heights complex flats villa villas bungalow bungalows manzil kunj bhavan niwas
  enclave chawl colony vihar plaza arcade center centre chambers nagar सोसायटी सोसाइटी સોસાયટી टावर ટાવર अपार्टमेंट એપાર્ટમેન્ટ रेजीडेंसी રેસિડેન્સી
  कॉलोनी કોલોની`)

const isCode = (word: Typed | undefined): boolean =>
  word !== undefined && /^\p{L}{0,2}[-/]?\d+\p{L}?$/u.test(word.text)
/** "B-404", "A/704" and "12/B" are flats, also where nobody says so. */
const isFlat = (word: Typed | undefined): boolean =>
  word !== undefined &&
  /^(?:(?:\p{L}\p{M}*){1,2}[-/]\d+\p{L}?|\d+[-/]\p{L}|\p{L}\d{3,4})$/u.test(word.text)

/**
 * Where the number of a flat, a shop or a lane ends that begins here: "Flat 302", "B-404", "in Nilkanth 502".
 *
 * @param hasOthers whether somebody is named elsewhere
 */
function addressAt(words: readonly Typed[], at: number, hasOthers: boolean): number {
  const word = words[at]
  if (!word) return at
  if (isFlat(word)) return at + 1
  const next = words[at + 1]
  if (/^\d+(?:st|nd|rd|th)$/i.test(word.text) && next && FLOORS.has(next.sound)) return at + 2
  // "Flat no 7"
  if (PLACES.has(word.sound) && next?.means.has('number') && isCode(words[at + 2])) return at + 3
  // "D wing 504"
  const isLetter = /^\p{L}$/u.test(word.text)
  if (isLetter && PLACES.has(next?.sound ?? '') && isCode(words[at + 2])) return at + 3
  // "Rashmi B 402"
  if (isLetter && at > 0 && /^\d{3,4}$/.test(next?.text ?? '')) return at + 2
  // "7 number gali"
  if (isCode(word) && next?.means.has('number') && PLACES.has(words[at + 2]?.sound ?? ''))
    return at + 3
  if (PLACES.has(word.sound))
    return isCode(next)
      ? at + 2
      : /^[a-z]$/i.test(next?.text ?? '') && isCode(words[at + 2])
        ? at + 3
        : at
  const isIn = /^in$/i.test(words[at - 1]?.text ?? '')
  // "Vimal Jain 301 Sai Darshan", "601 Coral, Ashok Pillai"; "Cafe 365" is called so.
  const isRoom =
    /^\d{3,4}$/.test(word.text) && (at > 1 ? words[at + 2] : at === 0 && hasOthers && next)
  return isRoom ? at + 1 : isIn && isCode(next) ? at + 2 : at
}

const FIELDS = [
  'phone',
  'email',
  'pincode',
  'gstin',
  'limit',
  'owed',
  'days',
  'city',
  'address',
  'state',
] as const
const OTHERS = wordSet(
  'birthday janamdin janmdin contact credit udhari udhaar regular male female roz roj daily age umar ummar ઉંમર उम्र pickup plan membership',
)
const isField = (word: Typed | undefined): boolean =>
  word !== undefined &&
  (OTHERS.has(word.sound) || (says(word, ...FIELDS) && !/^\p{Lu}/u.test(word.text)))

const YEARS = String.raw`(?:saal|sal|years?|yrs?|varas|varsh|साल|वर्ष|વર્ષ|વરસ)`
/** "45 saal", "age 45", "34 M", "M/34" */
const AGE = new RegExp(
  [
    String.raw`(?<![\p{L}\d/-])\d{1,3}\s*${YEARS}(?:\s+(?:old|ke|ki|ka|na|ni|no))?(?![\p{L}\p{M}])`,
    String.raw`(?<![\p{L}\d/-])\d{1,2}\s*(?:months?|mahine|महीने|મહિના)(?:\s+(?:old|k[aei]|n[aio]))?(?=\s*(?:,|$))`,
    String.raw`(?<!\p{L})(?:aged?|umar|umr|ummar|ઉંમર|उम्र)\s*(?:is|hai|che|:|-)?\s*\d{1,3}(?!\d)`,
    String.raw`(?<![\p{L}\d/-])(?:\d{1,3}\s*/?\s*[mf]|[mf]\s*/?\s*\d{1,3})(?=\s*(?:,|$))`,
  ].join('|'),
  'giu',
)

const RELATED =
  wordSet(`behen bahen behan bhai beta beti wife patni husband pati son daughter papa pita mummy maa brother sister father mother
  dost friend`)
/** What somebody does or wants is none of the name: "Kunal Bajaj wants a flat", but "Gupta Daily Needs" is called so. */
const DOES =
  wordSet(`is was has wants want wanted needs need looking interested booked lives living stays staying came budget
  chahiye chahie joiye joie rehta rehte rehti rahta rahte rahti rahe aaya aayi aaye`)
const NEEDS = wordSet('needs')
function isDoing(words: readonly Typed[], at: number): boolean {
  const { sound } = words[at]!
  const next = words[at + 1]
  const isOfName = NEEDS.has(sound) && (!next || FIRMS.has(next.sound))
  return at > 0 && DOES.has(sound) && !isOfName
}
const MUCH = wordSet(
  'lakh crore karod hazar hajar thousand bhk sq rupees rupaye wala wali wale tarikh baje',
)
const SINCE = /^(?:se|thi|से|થી)$/i
/** "Save him as customer", "… likh lo" */
const ASKS = wordSet(
  'please plz save him her them as likh lo lena dal daal dijiye rakh rakho kariye number',
)
const isAsking = (word: Typed): boolean =>
  isLittle(word) || [ADDS, NEW, CAME, ASKS, BEGINS].some((set) => set.has(word.sound))

/** No firm is called so, as a steel supplier is. */
const CUSTOMERS = wordSet('customer grahak patient mareez dardi member')
const SORTS = wordSet('sugar bp diabetes diabetic thyroid heart wholesale retail cash vip')
/** "… naya grahak", "… ko customer bana do", "… as a customer" */
function withoutAsking(words: readonly Typed[]): readonly Typed[] {
  const isKind = ({ sound }: Typed, at: number) =>
    PEOPLE.has(sound) &&
    (CUSTOMERS.has(sound) ||
      at < words.length - 1 ||
      NEW.has(words[at - 1]?.sound ?? '') ||
      /^(?:to|in|as|an?)$/i.test(words[at - 1]?.text ?? ''))
  const last = words.findLastIndex((word, at) => !isAsking(word) && !isKind(word, at))
  return words.slice(0, last + 1)
}

const WHEN =
  wordSet(`kal aaj parso somvar mangalvar budhvar guruvar shukravar shanivar ravivar monday tuesday wednesday thursday friday saturday sunday
  january february march april may june july august september october november december diwali mahine month`)
/** "… village Bilaspur"; "Village Cafe" is called so. */
const isVillage = (words: readonly Typed[], at: number): boolean =>
  at > 0 &&
  /^village$/i.test(words[at]!.text) &&
  words[at + 1] !== undefined &&
  !FIRMS.has(words[at + 1]!.sound)

/** Whoever is named here: the name ends at the next thing that is said, and at what he does. */
function nameIn(part: readonly Typed[]): readonly Typed[] {
  const begin = part.findIndex((word) => !ASKS.has(word.sound))
  if (begin < 0) return []
  const asked = part.slice(begin)
  let start = startOf(asked, PEOPLE)
  // "A B Patel"
  while (start > 0 && start < asked.length && /^\p{Lu}$/u.test(asked[start - 1]!.text)) start -= 1
  const own = asked.slice(start)
  const related = own.findIndex(
    ({ sound }, at) => at > 1 && RELATED.has(sound) && says(own[at - 1], 'of') && own[at + 1],
  )
  const whose = own.slice(related + 1)
  const isRestAsking = (at: number) => withoutAsking([whose[0]!, ...whose.slice(at)]).length < 2
  // "2 litre daily", "60 lakh", "i20 wale"
  const isMuch = (word: Typed, at: number) =>
    at > 0 &&
    DIGITS.test(word.text) &&
    (unitIn(whose[at + 1]?.text ?? '') !== null || MUCH.has(whose[at + 1]?.sound ?? ''))
  // "March se"
  const isWhen = (word: Typed, at: number) =>
    at > 0 && WHEN.has(word.sound) && SINCE.test(whose[at + 1]?.text ?? '')
  const isEnd = (word: Typed, at: number) =>
    (isField(word) &&
      !NEEDS.has(whose[at + 1]?.sound ?? '') &&
      !/^old$/i.test(whose[at - 1]?.text ?? '')) ||
    isMuch(word, at) ||
    // "… sugar patient"
    (at > 0 && SORTS.has(word.sound) && whose[at + 1] !== undefined && isRestAsking(at + 1)) ||
    isWhen(word, at) ||
    isDoing(whose, at) ||
    isVillage(whose, at) ||
    (at > 0 && /^(?:ko|को|ને)$/i.test(word.text)) ||
    (LABEL.test(word.text) && isRestAsking(at + 1)) ||
    /^from$/i.test(word.text) ||
    (isLittle(word) && says(word, 'of', 'to') && isRestAsking(at + 1))
  const end = whose.findIndex(isEnd)
  return withoutAsking(whose.slice(0, end < 0 ? undefined : end))
}

/** Whether nothing but what a firm deals in stands from here to the next thing that is said. */
function isOfFirm(words: readonly Typed[], at: number): boolean {
  const end = words.findIndex(
    (word, place) => place >= at && (isField(word) || LABEL.test(word.text) || isLittle(word)),
  )
  const rest = words.slice(at, end < 0 ? undefined : end)
  return rest.length > 0 && rest.every(({ sound }) => FIRMS.has(sound))
}

/** What stands between two commas or numbers. */
interface Part {
  /** Who may be meant. */
  name: readonly Typed[]
  /** The number of the flat, with the house where it is called one. */
  flat: readonly Typed[]
  /** What stands behind it: the house, the city behind a house, or whoever lives there. */
  behind: readonly Typed[]
  hasHouse: boolean
  words: readonly Typed[]
}

function partOf(words: readonly Typed[], hasOthers: boolean): Part {
  const at = words.findIndex((_, place) => {
    const end = addressAt(words, place, hasOthers)
    return end > place && !isOfFirm(words, end)
  })
  if (at < 0) return { name: nameIn(words), flat: [], behind: [], hasHouse: false, words }
  const end = addressAt(words, at, hasOthers)
  const rest = words.slice(end)
  const length = rest.findIndex(
    (word) => isField(word) || isAsking(word) || LABEL.test(word.text) || PEOPLE.has(word.sound),
  )
  const behind = rest.slice(0, length < 0 ? undefined : length)
  const house = behind.findLastIndex(({ sound }) => HOUSES.has(sound)) + 1
  return {
    name: nameIn(words.slice(0, at)),
    flat: words.slice(at, end + house),
    behind: behind.slice(house),
    hasHouse: house > 0,
    words,
  }
}

const TITLES = wordSet('mr mrs ms miss dr shri smt shrimati')
/** "Mr Dutta", "Rita ben", "Anita Roy"; one word alone may be a place. */
const isPerson = (words: readonly Typed[]): boolean => words.length > 1 || hasTitle(words)
const hasTitle = (words: readonly Typed[]): boolean =>
  words.some(
    ({ sound, text }) => TITLES.has(sound) || HONOURS.has(sound) || /.(?:bhai|ben)$/i.test(text),
  )
const isHouse = ({ words, flat }: Part): boolean =>
  flat.length === 0 && words.some(({ sound }) => HOUSES.has(sound))
/** "5 years old girl" */
const CHILDREN = wordSet('girl boy child ladka ladki')
/** Behind a comma a word or two that mean nothing else are a place. */
function isPlace({ name, words }: Part): boolean {
  const end = words.findIndex((word) => isField(word) || LABEL.test(word.text))
  const isAll = name.length === (end < 0 ? words.length : end)
  const isPlain = (word: Typed) =>
    word.means.size === 0 &&
    !DIGITS.test(word.text) &&
    !DOES.has(word.sound) &&
    !CHILDREN.has(word.sound)
  return isAll && name.length > 0 && name.length < 3 && name.every(isPlain)
}

/** Who of the parts it is: null where it may be the house or whoever lives there. */
function whoIn(parts: readonly Part[]): readonly Typed[] | null {
  const named = parts.filter((part) => part.name.length > 0)
  const first = named.find((part) => !isHouse(part))
  const flat = parts.find(({ behind }) => behind.length > 0)
  if (!flat) {
    // "Shanti Apartment, Surat" is called so; "Rahul Computer Centre, Ring Road" may be, too.
    const isSure = !first || first === named[0] || hasTitle(first.name) || !isPerson(first.name)
    const isNamed = first && (first === named[0] || hasTitle(first.name))
    return isSure ? ((isNamed ? first : named[0])?.name ?? []) : null
  }
  if (!first) return flat.behind
  // "Flat 9 Mr Sen, pickup on Sunday"
  if (hasTitle(flat.behind) && !hasTitle(first.name)) return flat.behind
  // "Flat 602 Iris, Mr Dutta"
  if (parts.indexOf(first) <= parts.indexOf(flat) || isPerson(first.name)) return first.name
  return null
}

/** "Meenal Joshi Nashik se", "… from Nashik", "… village Bilaspur" */
function cityFrom(words: readonly Typed[], parts: readonly Part[]): Typed | undefined {
  const from = words.findIndex(({ text }, at) => /^from$/i.test(text) || isVillage(words, at))
  if (from >= 0) return words[from + 1]
  const city = words[words.findIndex(({ text }) => SINCE.test(text)) - 1]
  const isCity = city && city.means.size === 0 && parts.some(({ name }) => name.at(-1) === city)
  return isCity && !DIGITS.test(city.text) ? city : undefined
}

/** "રાજકોટથી" is "Rajkot se". */
const FROM_BEHIND = /(?<=\p{L}[\p{L}\p{M}]{3,})(?=થી(?![\p{L}\p{M}]))/gu

/** What somebody new is called and where he lives. */
export function newContact(text: string): Pick<ContactFields, 'name' | 'address' | 'city'> {
  const plain = withoutFacts(text, 'email', 'gstin', 'phone', 'vehicle', 'pincode')
  const all = typedIn(plain.replaceAll(AGE, ' , ').replaceAll(FROM_BEHIND, ' '))
  const begins = all.flatMap(({ isNew }, at) => (at === 0 || isNew ? [at] : []))
  const said = begins.map((at, part) => all.slice(at, begins[part + 1]))
  const named = said.filter((words) => nameIn(words).length > 0)
  const parts = said.map((words) =>
    partOf(
      words,
      named.some((one) => one !== words),
    ),
  )
  const from = cityFrom(all, parts)
  const who = whoIn(parts)
  const name = who?.filter((word, at) => at === 0 || word !== from)
  const others = parts.filter((part) => part.name !== who && part.behind !== who)
  const houses = others.filter(isHouse)
  const isBehind = (part: Part) => who !== null && part.behind !== who && part.behind.length > 0
  const address = parts.flatMap((part) => [
    ...part.flat,
    ...(isBehind(part) && !part.hasHouse ? part.behind : []),
    ...(houses.includes(part) ? part.name : []),
  ])
  const at = parts.findIndex((part) => part.name === who || part.behind === who)
  const behindHouse = parts.find((part) => isBehind(part) && part.hasHouse)?.behind
  const place = parts.slice(at + 1).find((part) => isPlace(part) && !houses.includes(part))?.name
  const city = from ? [from] : who === null ? undefined : (behindHouse ?? place)
  // "B-404 Sunrise society" alone is what the customer is called.
  const isAll = who?.length === 0 && address.length > 0
  return present({
    name: asName(textOf(isAll ? address : (name ?? []))),
    address: isAll ? undefined : textOf(address) || undefined,
    city: city && asName(textOf(city)),
  })
}

const LONGEST = 6
const OF = wordSet('ka ki ke no ni nu')
const SAYS_MORE = wordSet(
  'liye lie for booking enquiry inquiry joined ordered today tomorrow kal aaj',
)

/** What hardly belongs to a name: a number, where no firm is called after it, or whatever makes it a sentence. */
export function oddInName(name: string): string | null {
  const words = typedIn(name)
  const isFirm = words.some(({ sound }) => FIRMS.has(sound))
  const isOdd = ({ sound, text }: Typed, at: number) =>
    at > 0 &&
    (SAYS_MORE.has(sound) || (!isFirm && (OF.has(sound) || DIGITS.test(text) || at === LONGEST)))
  return words.find(isOdd)?.text ?? null
}
