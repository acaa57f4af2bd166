import type { ContactFields, ItemFields } from '#/assistant/rules/preparedAction'
import { present } from '#/billing/present'
import { soundsIn } from '../names/NameBook'
import type { ShopNames } from '../names/shopNames'
import { withoutFacts } from '../words/facts'
import { type Heard, numberAt } from '../words/numbers'
import type { Said, Word } from '../words/said'
import { scriptOfWord, soundOf, wordSet } from '../words/sound'
import { unitIn, WEIGHED } from '../words/units'
import { type Meaning, meaningsOf, SIZED } from '../words/vocabulary'
import { NUMBERED } from './amounts'
import { asName, codeIn } from './fields'
import type { Place } from './runs'

/**
 * The words of a new record as they were typed: "Type 2 charger", "20W40" and "nal 1/2 inch" are names, and no sums, and
 * the shop's own names say nothing of one that it does not have yet.
 */
interface Typed extends Heard {
  readonly means: ReadonlySet<Meaning>
}

const PIECES = /₹|@|[^\s,;:!?।₹@]+|[,;:!?।\n]/gu
const BREAK = /^[,;:!?।\n]$/
const DIGITS = /\d/

function typedIn(text: string): Typed[] {
  const words: Typed[] = []
  let isNew = false
  const plain = text
    .replace(/(?<!\p{L})(?:rs|inr|रु|રૂ)[.\s]*(?=\d)/giu, '₹')
    .replace(/(\d)(?=(?:rs|rupees?|rupaye|\/-)(?!\p{L}))/giu, '$1 ')
    .replaceAll(/(?<=\d),(?=\d{2,3}(?!\d))/g, '')
  for (const [piece] of plain.matchAll(PIECES)) {
    const word = /^(?:₹|@|\/-)$/.test(piece)
      ? piece
      : piece.replace(/^[^\p{L}\d]+|[^\p{L}\p{M}\d%]+$/gu, '')
    if (BREAK.test(piece)) isNew = true
    if (!word) continue
    const sound = soundOf(word) || word
    const means = meaningsOf(sound)
    words.push({
      text: word,
      sound,
      script: scriptOfWord(word),
      isNew: isNew && words.length > 0,
      means,
    })
    isNew = false
  }
  return words
}

/** "type 2 charger" as it is written; "i20" stays. */
export const titled = (text: string): string =>
  text.replace(/^\p{Ll}(?!\p{L}*\d)/u, (letter) => letter.toUpperCase())

const textOf = (words: readonly Typed[]): string => words.map(({ text }) => text).join(' ')
const says = (word: Typed | undefined, ...meanings: readonly Meaning[]): boolean =>
  word !== undefined && meanings.some((one) => word.means.has(one))

const ADDS = wordSet(
  'add jodo jodna umero umeri umerjo likho lakho banao banavo dalo daalo daldo nakho kholo',
)
/** They ask for a record where they begin, and are goods elsewhere: "register 200 page". */
const BEGINS = wordSet('start create register save enter')
const NEW = wordSet('new naya nayi नई naye navo navi nava navu')
const SIZES =
  /\d+(?:\.\d+)?\s*(?:kilo|kgs?|gms?|grams?|g|l|ltr|lit(?:re|er)s?|ml|m|mtr|met(?:re|er)s?|किलो|ग्राम|लीटर|કિલો|ગ્રામ|લિટર)(?![\p{L}\p{M}])/giu
/** What only says which kind of record it is; the latter begin many a name, where nothing was asked for before them. */
const ITEMS = wordSet(
  'item items aitam aaitam product prodakt saman samaan vastu chij cheez maal mal dish menu',
)
const JOBS = wordSet('kaam work rate price bhav')
const WORK = wordSet('service services sarvis seva dawai dawa dava davai medicine part')
/** They say the kind of a record, too, but "Plan 6 mahine" has no other name. */
const PLANS = wordSet('plan package pack scheme')
const PEOPLE =
  wordSet(`customer customers grahak graahak gharak client party parti supplier vendor saplayar distributor vepari vyapari wholesaler
  wholeseller patient mareez mariz dardi rogi kisan khedut farmer tenant kirayedar buyer khata account`)
const LITTLE = `aur ane and more another biju bijo biji dusra dusri ek one a an the me mein main ma in to ka ke ki ko ne no nu ni na naam nam
  name called hai he che is list wala wale wali vala vali valu kar karo kardo karna do de dena ap apo please plz for on our my hamara naya bana
  banao`
const LITTLE_SOUNDS = wordSet(LITTLE)
const LITTLE_TEXTS = new Set(LITTLE.split(/\s+/))
/** In Latin letters as it is typed: "car" and "Co" sound like "kar" and "ko". */
const isLittle = ({ text, sound, script }: Typed): boolean =>
  script === 'latin' ? LITTLE_TEXTS.has(text.toLowerCase()) : LITTLE_SOUNDS.has(sound)

/** Where the name begins: behind what asks for the record, and what only says its kind. */
function startOf(words: readonly Typed[], kinds: ReadonlySet<string>): number {
  const isName = (word: Typed) =>
    !isLittle(word) &&
    ![ADDS, NEW, kinds, WORK].some((set) => set.has(word.sound)) &&
    !(kinds === PEOPLE && LABEL.test(word.text))
  const hasName = (from: number) => words.slice(from).some(isName)
  const isKindWord = (sound: string) => kinds.has(sound) || WORK.has(sound)
  if (!hasName(0)) return words.length
  let start = 0
  words.forEach(({ sound }, at) => {
    const isKind = isKindWord(sound) && NEW.has(words[at - 1]?.sound ?? '')
    if ((ADDS.has(sound) || isKind) && hasName(at + 1)) start = at + 1
  })
  // "Naya item New Balance" is called so.
  let isToldKind = start > 0 && isKindWord(words[start - 1]!.sound)
  for (; start < words.length && hasName(start + 1); start += 1) {
    const { sound } = words[start]!
    const isPlan = kinds === ITEMS && PLANS.has(sound) && !DIGITS.test(words[start + 1]!.text)
    // "Naya kaam: kurta stitching"
    const isJob = kinds === ITEMS && JOBS.has(sound) && words[start + 1]!.isNew
    const isKind =
      !isToldKind && (kinds.has(sound) || isJob || (start > 0 && (WORK.has(sound) || isPlan)))
    const isAsking =
      ADDS.has(sound) || (start === 0 && BEGINS.has(sound)) || (NEW.has(sound) && !isToldKind)
    if (!isKind && !isAsking && !isLittle(words[start]!)) break
    isToldKind ||= isKind
  }
  return start
}

/** "… navi aavi che", "… aaj se rakhenge": behind the name they say that the shop has it now. */
const CAME =
  wordSet(`aaya aayi aaye aya ayi aavi aavyo aavyu aavya avi avyo avyu avya shuru start aaj se thi rakhenge rakhna rakha rakhi rakhe bechenge
  milega milegi lenge`)

const isAdding = ({ sound }: Typed): boolean => ADDS.has(sound)
const SUPPLIERS = wordSet(
  'supplier vendor saplayar distributor wholesaler wholeseller kisan khedut farmer',
)
const EITHER = wordSet('vepari vyapari party parti khata account')

/** Which record is asked for by its kind, with what makes one: "naya item … 260", "new client … 98250…". */
export function recordAsked(said: Said): 'item' | 'customer' | 'supplier' | null {
  // "Paneer 65 jodo" are no pairs.
  const isAsked = ({ sound, unitSound = '' }: Word) =>
    NEW.has(sound) || ADDS.has(sound) || ADDS.has(unitSound)
  if (!said.words.some(isAsked)) return null
  const { text, facts } = said
  const words = typedIn(text)
  // "Menu me Chicken 65 dalo 210 ka"
  const isInMenu = (at: number) =>
    words[at]!.sound === 'menu' && says(words[at + 1], 'in') && words.some(isAdding)
  const asksFor = (kinds: ReadonlySet<string>) =>
    words.find(
      ({ sound }, at) =>
        // "Vivo Y21 cover 180 naya item"
        (at < 4 || at === words.length - 1) &&
        kinds.has(sound) &&
        (isInMenu(at) ||
          [words[at - 1], words[at + 1]].some(
            (beside) =>
              beside &&
              (ADDS.has(beside.sound) || (beside === words[at - 1] && NEW.has(beside.sound))),
          )),
    )
  if (asksFor(ITEMS) ?? asksFor(WORK) ?? asksFor(PLANS)) {
    const { name, sellingPricePaise } = newItem(text)
    return name && sellingPricePaise ? 'item' : null
  }
  const kind = asksFor(PEOPLE)
  const { name, city } = kind ? newContact(text) : {}
  if (!kind || !name || EITHER.has(kind.sound) || !(facts.phone ?? city ?? said.has('city')))
    return null
  return SUPPLIERS.has(kind.sound) ? 'supplier' : 'customer'
}

/** They put something on a list, and never write down what was spent or sold. */
const PUTS = wordSet('add jodo jodna umero umeri umerjo')
const GOES_INTO = 'in bill stock expense order staff owed'.split(' ') as Meaning[]

/**
 * Goods that the shop lacks, with what they cost, where the first word or the last is "add" or "new": "gym bag 25 L 899
 * add". To what the shop has "add" may speak of the shelf.
 */
export function isNewGoods(said: Said, { items, services, parties }: ShopNames): boolean {
  const words = typedIn(said.text)
  const isNewWord = ({ sound }: Typed) => NEW.has(sound)
  const isPut = ({ sound }: Typed) => PUTS.has(sound)
  const last = words.findLast((word) => isNewWord(word) || isPut(word) || !isLittle(word))
  const ends = [words[0], last].filter((word) => word !== undefined)
  if (
    said.facts.phone ||
    said.has(...GOES_INTO) ||
    !ends.some((one) => isNewWord(one) || isPut(one))
  )
    return false
  const { name, sellingPricePaise } = newItem(said.text)
  // "5 kilo besan 90 add" counts them.
  if (!name || !sellingPricePaise || !/^\d*\p{L}/u.test(name)) return false
  // "Sugar 2 kilo 90 add" is sugar.
  const called = soundsIn(name.replaceAll(SIZES, ' '))
  const isOwn = [items, services].some((book) => book.holding(called).length > 0)
  const isOther = called.some((word) => !items.hears(word) && !services.hears(word))
  return !isOwn && (ends.some(isNewWord) || isOther) && parties.fit(called).score === 0
}

/** "… add karo", "… ka", "… naya grahak", "… to menu" */
function withoutEnd(words: readonly Typed[]): readonly Typed[] {
  const isKind = ({ sound }: Typed, at: number) =>
    [ITEMS, WORK, PEOPLE].some((kinds) => kinds.has(sound)) &&
    (NEW.has(words[at - 1]?.sound ?? '') || /^(?:to|in)$/i.test(words[at - 1]?.text ?? ''))
  const last = words.findLastIndex(
    (word, at) =>
      !isLittle(word) && ![ADDS, NEW, CAME].some((set) => set.has(word.sound)) && !isKind(word, at),
  )
  return words.slice(0, last + 1)
}

interface Amount extends Place {
  paise: number
}

const PRICES = wordSet('price rate bhav bhave bhaav bhaw daam dam kimat keemat selling')
/** "रेट" sounds like "रेत", which is sand. */
const isPriceWord = (word: Typed | undefined): boolean =>
  word !== undefined && (PRICES.has(word.sound) || /^(?:रेट|રેટ|at|@)$/i.test(word.text))
const PER = wordSet('per a ek ka ke ki prati har no nu ni')
const isRupees = (word: Typed | undefined): boolean =>
  word !== undefined && (word.text === '/-' || word.text === '₹' || says(word, 'amount'))

function amountsIn(words: readonly Typed[]): Amount[] {
  const found: Amount[] = []
  for (let at = 0; at < words.length; at += 1) {
    const number = numberAt(words, at, () => false)
    if (!number) continue
    found.push({ at, end: at + number.length, paise: Math.round(number.millis / 10) })
    at += number.length - 1
  }
  return found
}

const GST = '(?:gst|tax|जीएसटी|જીએસટી|टैक्स|ટેક્સ)'
const SHARE = String.raw`\d+(?:\.\d+)?\s*(?:%|percent|taka|टका|ટકા)`
const TAX = new RegExp(
  String.raw`${GST}\s*(?:rate|at|@)?\s*${SHARE}|${SHARE}\s*${GST}(?!\s*\d)`,
  'giu',
)
/** The rate of tax follows the HSN code; "Betadine 5%" is called so. */
const withoutTax = (text: string): string => text.replaceAll(TAX, ' , ')

/** What a new item is called and costs: the price is said to be one, or stands at the end; what is before it is the name. */
export function newItem(text: string): ItemFields {
  const code = codeIn(text)
  const words = typedIn(withoutTax(text.replace(code?.[0] ?? '', ' , ')))
  const amounts = amountsIn(words)
  const behind = (meaning: Meaning) =>
    amounts.find(
      ({ at }) =>
        says(words[at - 1], meaning) || (isRupees(words[at - 1]) && says(words[at - 2], meaning)),
    )
  const [mrp, cost] = [behind('mrp'), behind('cost')]
  const left = amounts.filter((one) => one !== mrp && one !== cost)
  const isSaid = ({ at }: Amount) =>
    isPriceWord(words[at - 1]) ||
    (isPriceWord(words[at - 2]) && (isLittle(words[at - 1]!) || isRupees(words[at - 1])))
  const isMoney = ({ at, end }: Amount) => isRupees(words[at - 1]) || isRupees(words[end])
  // "3500 jodo" are no pairs.
  const isLast = ({ end }: Amount) =>
    withoutEnd(words.slice(end)).length === 0 &&
    (unitIn(words[end]?.text ?? '') === null || ADDS.has(words[end]!.sound))
  /** "2.5 sqmm 1850 coil" */
  const isOfPack = ({ end }: Amount) => {
    const pack = unitIn(words[end]?.text ?? '')
    return pack !== null && !WEIGHED.has(pack) && withoutEnd(words.slice(end + 1)).length === 0
  }
  const isRate = ({ end }: Amount) => words[end]?.sound === 'per'
  const price =
    left.find(isSaid) ??
    left.findLast(isMoney) ??
    left.find(isRate) ??
    left.findLast(isLast) ??
    left.slice(1).findLast(isOfPack)

  // "95 rupaye kilo", "25 per foot"; "1500 per day" has no unit.
  let until = price?.end ?? words.length
  while (isRupees(words[until])) until += 1
  const isPer = PER.has(words[until]?.sound ?? '') && unitIn(words[until + 1]?.text ?? '') !== null
  if (price && (isPer || isRate(price))) until += 1
  const isTold = price !== undefined && (until > price.end || isOfPack(price))
  const per = isTold ? unitIn(words[until]?.text ?? '') : null
  if (per || (price && isRate(price))) until += 1

  const isField = (at: number) =>
    [mrp, cost].some((one) => one && at >= one.at - 1 && at < one.end) || isRupees(words[at])
  const isOfPrice = (at: number) => price !== undefined && at >= price.at && at < until
  const told = words.filter(
    (word, at) =>
      !isField(at) &&
      !isOfPrice(at) &&
      !(isPriceWord(word) && price && at < price.at && at >= price.at - 2),
  )
  const ahead = told.filter((word) => !price || words.indexOf(word) < price.at)
  const named = ahead.slice(startOf(ahead, ITEMS))
  const isBehind = withoutEnd(named).length === 0
  const rest = isBehind ? told.filter((word) => !ahead.includes(word)) : named
  // "1 kilo ka 180" tells what a kilo costs; "Tata namak 1 kilo 28" is a packet.
  const isOf = says(price && words[price.at - 1], 'of')
  const name = [...withoutEnd(isBehind ? rest.slice(startOf(rest, ITEMS)) : rest)]

  // "Canvas no 10 metre 90", "besan 1 kilo ka 60" and "12 wala dabba" are sold so; "500 gm" is a size, and a school bag no bag.
  const [before, number, last] = [name.at(-3), name.at(-2), name.at(-1)]
  const isCounted = number !== undefined && /^\d[\d./]*$/.test(number.text)
  // "Parle G" is no gram.
  const isUnit = last && name.length > 1 && (isCounted || last.text.length > 1)
  const unit = isUnit ? unitIn(last.text) : null
  const isNumbered = isCounted && before?.sound === 'no'
  const isOne = number?.text === '1' && !isNumbered && isOf
  const isMeasured = WEIGHED.has(unit ?? '') && (!isCounted || isNumbered || isOne)
  // "Chawal 25 kg bori"
  const isBagged = unit !== null && !isCounted && isSize(number?.text ?? '', before)
  const isApart =
    isMeasured || isBagged || unit === 'STRIP' || (unit !== null && SIZED.has(number?.sound ?? ''))
  if (isApart) name.pop()
  if (isMeasured && isOne) name.pop()
  const plain = withoutEnd(name)
  const isSized =
    !per && !isApart && plain.some(({ text: size }, at) => isSize(size, plain[at - 1]))
  // "Parle G 5 wala", at a price of its own
  const end = rest.indexOf(plain.at(-1)!) + 1
  const isOfSize = !isApart && SIZED.has(rest[end]?.sound ?? '') && DIGITS.test(rest[end - 1]!.text)
  const called = textOf(isOfSize ? [...plain, rest[end]!] : plain)
  return present({
    name: titled(called),
    sellingPricePaise: price?.paise,
    unit: per ?? (isApart ? unit : isSized ? 'PCS' : undefined) ?? undefined,
    hsnCode: code?.[1],
    purchasePricePaise: cost?.paise,
    mrpPaise: mrp?.paise,
  })
}

const digitsIn = (text: string): number[] =>
  (text.replaceAll(/(?<=\d),(?=\d)/g, '').match(/\d+(?:\.\d+)?/g) ?? []).map(Number)

/** A number that a new item is neither called by nor costs: "Rin rate 20 stock 50". */
export function numberLost(text: string, item: ItemFields): string | null {
  const { name, hsnCode, sellingPricePaise, mrpPaise, purchasePricePaise } = item
  // "24 lakh"
  const sums = [sellingPricePaise, mrpPaise, purchasePricePaise].flatMap((paise) =>
    [1, 1000, 100_000, 10_000_000].map((by) => (paise ?? 0) / 100 / by),
  )
  // "1 kilo ka 180"
  const held = [1, ...sums, ...digitsIn(`${name} ${hsnCode}`)]
  const lost = digitsIn(withoutTax(text)).find((one) => !held.includes(one))
  return lost === undefined ? null : String(lost)
}

/** "500ml", "500 gm" */
const isSize = (text: string, before: Typed | undefined): boolean => {
  const [, unit = ''] = /^\d[\d.]*(\p{L}+)$/u.exec(text) ?? []
  const said = unit || (/^\d/.test(before?.text ?? '') ? text : '')
  return said !== '' && WEIGHED.has(unitIn(said) ?? '')
}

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
const isCode = (word: Typed | undefined): boolean =>
  word !== undefined && /^\p{L}{0,2}-?\d+\p{L}?$/u.test(word.text)
/** "B-404" is a flat, also where nobody says so. */
const isFlat = (word: Typed | undefined): boolean =>
  word !== undefined && /^(?:\p{L}\p{M}*){1,2}-\d+$/u.test(word.text)

/** "Flat 302", "B-404", "in Nilkanth 502" */
function addressAt(words: readonly Typed[], at: number): number {
  const word = words[at]
  if (!word) return at
  if (isFlat(word)) return at + 1
  const next = words[at + 1]
  if (/^\d+(?:st|nd|rd|th)$/i.test(word.text) && next && FLOORS.has(next.sound)) return at + 2
  // "Flat no 7"
  if (PLACES.has(word.sound) && next?.means.has('number') && isCode(words[at + 2])) return at + 3
  // "D wing 504"
  if (/^\p{L}$/u.test(word.text) && PLACES.has(next?.sound ?? '') && isCode(words[at + 2]))
    return at + 3
  // "7 number gali"
  if (isCode(word) && next?.means.has('number') && PLACES.has(words[at + 2]?.sound ?? ''))
    return at + 3
  if (PLACES.has(word.sound) && !next?.isNew) {
    const end = isCode(words[at + 1])
      ? at + 2
      : /^[a-z]$/i.test(words[at + 1]?.text ?? '') && isCode(words[at + 2])
        ? at + 3
        : at
    return end
  }
  const isIn = /^in$/i.test(words[at - 1]?.text ?? '')
  // "Vimal Jain 301 Sai Darshan"; "Cafe 365" is called so.
  const isRoom =
    at > 2 && /^\d{3,4}$/.test(word.text) && !word.isNew && words[at + 2]?.isNew === false
  return isRoom ? at + 1 : isIn && isCode(words[at + 1]) ? at + 2 : at
}

/** What a house is called after: "Sunrise tower", "Om residency". */
const HOUSES =
  wordSet(`society soc tower towers apartment apartments residency heights complex flats villa villas bungalow bungalows manzil kunj bhavan niwas
  enclave chawl colony vihar plaza arcade center centre chambers सोसायटी सोसाइटी સોસાયટી टावर ટાવર अपार्टमेंट એપાર્ટમેન્ટ रेजीडेंसी રેસિડેન્સી कॉलोनी કોલોની`)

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
  'birthday janamdin janmdin age umar ummar contact ઉંમર उम्र credit udhari udhaar regular male female purush mahila roz roj daily',
)
const isField = (word: Typed | undefined): boolean =>
  word !== undefined &&
  (OTHERS.has(word.sound) || (says(word, ...FIELDS) && !/^\p{Lu}/u.test(word.text)))
/** "45 saal", "45 yrs" */
const AGE =
  /(?<![\p{L}\d-])\d{1,3}\s*(?:saal|sal|years?|yrs?|varas|varsh|साल|वर्ष|વર્ષ|વરસ)(?:\s+(?:old|ke|ki|ka|na|ni|no))?(?![\p{L}\p{M}])/giu
/** "Kirti Phone 98250…", "A1 Spares GST 24…": it stands last once the number is taken out. */
const LABEL = /^(?:gst(?:in)?|ph(?:one)?|mob|num?ber|nambar|नंबर|નંબર)$/i
const RELATED =
  wordSet(`behen bahen behan bhai beta beti wife patni husband pati son daughter papa pita mummy maa brother sister father mother
  dost friend`)

/** Whether nothing but what a firm deals in stands from here to the next thing that is said. */
function isOfFirm(words: readonly Typed[], at: number): boolean {
  const end = words.findIndex(
    (word, place) =>
      place >= at && (word.isNew || isField(word) || LABEL.test(word.text) || isLittle(word)),
  )
  const rest = words.slice(at, end < 0 ? undefined : end)
  return rest.length > 0 && rest.every(({ sound }) => FIRMS.has(sound))
}

/**
 * The house behind a flat: "flat 12 Om residency", "C-1002 Palm Greens". One word alone may be the city, or whoever lives
 * there, where nobody was named before.
 */
function houseEnd(words: readonly Typed[], at: number, isNamed: boolean): number {
  const isEnd = (word: Typed) =>
    word.isNew ||
    isField(word) ||
    isLittle(word) ||
    LABEL.test(word.text) ||
    DIGITS.test(word.text) ||
    [ADDS, NEW, BEGINS, PEOPLE].some((set) => set.has(word.sound))
  const length = words.slice(at).findIndex(isEnd)
  const behind = words.slice(at, length < 0 ? undefined : at + length)
  const house = behind.findLastIndex(({ sound }) => HOUSES.has(sound)) + 1
  // "B-404 Sunrise society" alone is what the customer is called.
  const isOther = isNamed || words.slice(at + house).some((word) => word.isNew && !isField(word))
  return at + (house > 0 && isOther ? house : isNamed && behind.length > 1 ? behind.length : 0)
}

/** What somebody new is called and where he lives. The name ends at a phone number or a comma, and never at another number. */
export function newContact(text: string): Pick<ContactFields, 'name' | 'address' | 'city'> {
  const plain = withoutFacts(text, 'email', 'gstin', 'phone', 'vehicle', 'pincode')
  const all = typedIn(plain.replaceAll(AGE, ' , '))
  const address: Typed[] = []
  const words: Typed[] = []
  for (let at = 0; at < all.length;) {
    const place = addressAt(all, at)
    const isPlace = place > at && !isOfFirm(all, place)
    const isNamed = startOf(words, PEOPLE) < words.length
    const end = isPlace ? houseEnd(all, place, isNamed) : at
    if (end === at) words.push(all[at]!)
    else address.push(...all.slice(at, end))
    // What follows it is no more of the name, nor behind a comma before it.
    if (end > at && (isNamed || all[at]!.isNew) && all[end]) all[end] = { ...all[end], isNew: true }
    at = Math.max(end, at + 1)
  }
  const begins = words.flatMap(({ isNew }, at) => (at === 0 || isNew ? [at] : []))
  const parts = begins.map((at, part) => words.slice(at, begins[part + 1]))
  const named = parts.map((part) => {
    const own = part.slice(startOf(part, PEOPLE))
    const related = own.findIndex(
      ({ sound }, at) => at > 1 && RELATED.has(sound) && says(own[at - 1], 'of') && own[at + 1],
    )
    const whose = own.slice(related + 1)
    const isEnd = (word: Typed, at: number) =>
      isField(word) ||
      (LABEL.test(word.text) && whose.slice(at + 1).every((one) => says(one, 'number'))) ||
      /^from$/i.test(word.text) ||
      (isLittle(word) &&
        says(word, 'of', 'to') &&
        whose
          .slice(at + 1)
          .every(
            (one) =>
              isLittle(one) || NEW.has(one.sound) || ADDS.has(one.sound) || PEOPLE.has(one.sound),
          ))
    const end = whose.findIndex(isEnd)
    return withoutEnd(whose.slice(0, end < 0 ? undefined : end))
  })
  const first = named.findIndex((part) => part.length > 0)
  /** Behind a comma a word or two that mean nothing else are a place. */
  const isPlace = (part: readonly Typed[]) =>
    part.length > 0 &&
    part.length < 3 &&
    part.every(
      (word) => word.means.size === 0 && !DIGITS.test(word.text) && !OTHERS.has(word.sound),
    )
  const isHouse = (part: readonly Typed[]) => part.some(({ sound }) => HOUSES.has(sound))
  const behind = parts.slice(first + 1).map((part) => {
    const end = part.findIndex((word) => isField(word) || LABEL.test(word.text))
    return part.slice(0, end < 0 ? undefined : end)
  })
  const from = words.findIndex((word) => /^from$/i.test(word.text))
  const city =
    from < 0
      ? behind.find((part) => isPlace(part) && !isHouse(part))
      : words.slice(from + 1, from + 2)
  return present({
    name: asName(textOf(named[first] ?? [])),
    address: textOf([...address, ...behind.filter(isHouse).flat()]) || undefined,
    city: city && asName(textOf(city)),
  })
}
