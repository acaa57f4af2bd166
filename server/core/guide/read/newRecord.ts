import type { ItemFields } from '#/assistant/rules/preparedAction'
import { present } from '#/billing/present'
import { type Heard, numberAt } from '../words/numbers'
import { scriptOfWord, soundOf, wordSet } from '../words/sound'
import { unitIn, WEIGHED } from '../words/units'
import { type Meaning, meaningsOf, SIZED } from '../words/vocabulary'
import { codeIn } from './fields'
import type { Place } from './runs'

/**
 * The words of a new record as they were typed: "Type 2 charger", "20W40" and "nal 1/2 inch" are names, and no sums, and
 * the shop's own names say nothing of one that it does not have yet.
 */
export interface Typed extends Heard {
  readonly means: ReadonlySet<Meaning>
}

const PIECES = /₹|@|[^\s,;:!?।₹@]+|[,;:!?।\n]/gu
const BREAK = /^[,;:!?।\n]$/
export const DIGITS = /\d/

/** "Menu me daal do" */
const PUT_IN = /\bdaa?l (?:do|dena|dijiye)\b/i

export function typedIn(text: string): Typed[] {
  const words: Typed[] = []
  let isNew = false
  const plain = text
    .replace(/(?<!\p{L})(?:rs|inr|रु|રૂ)[.\s]*(?=\d)/giu, '₹')
    .replace(/(\d)(?=(?:rs|rupees?|rupaye|\/-)(?!\p{L}))/giu, '$1 ')
    // "Dal" alone is a dish.
    .replace(PUT_IN, 'daldo')
    // A dish, which sounds like "vangi bath".
    .replace(/(?<!\p{L})વાનગી(?![\p{L}\p{M}])|(?<=\bnavi )va+ngi(?= (?!bh?a+th?\b))/giu, 'item')
    // "૩૦ રૂપિયાનું"
    .replace(/(?<=\d\s*રૂપિયા)(?=ન)/gu, ' ')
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

export const textOf = (words: readonly Typed[]): string => words.map(({ text }) => text).join(' ')
export const says = (word: Typed | undefined, ...meanings: readonly Meaning[]): boolean =>
  word !== undefined && meanings.some((one) => word.means.has(one))

export const ADDS = wordSet(
  'add jodo jodna umero umeri umerjo likho lakho banao banavo dalo daalo daldo nakho kholo',
)
/** They ask for a record where they begin, and are goods elsewhere: "register 200 page". */
export const BEGINS = wordSet('start create register save enter')
export const NEW = wordSet('new naya nayi नई naye nayu navo navi nava navu')
/** What only says which kind of record it is; the latter begin many a name, where nothing was asked for before them. */
export const ITEMS = wordSet(
  'item items aitam aaitam product prodakt saman samaan vastu chij cheez maal mal dish menu menuma',
)
const JOBS = wordSet('kaam work rate price bhav')
export const RENT = wordSet('rent rental kiraya kiraye bhade bhada hire')
export const WORK = wordSet('service services sarvis seva dawai dawa dava davai medicine part')
/** They say the kind of a record, too, but "Plan 6 mahine" has no other name. */
export const PLANS = wordSet('plan package pack scheme')
export const PEOPLE =
  wordSet(`customer customers कस्टमर કસ્ટમર grahak graahak gharak client party parti supplier vendor saplayar distributor vepari vyapari wholesaler
  wholeseller patient mareez mariz dardi rogi kisan khedut farmer tenant kirayedar buyer khata account
  member sabhya sadasya sender consignor consignee`)
/** "Kirti Phone 98250…", "A1 Spares GST 24…": it stands last once the number is taken out. */
export const LABEL = /^(?:gst(?:in)?|ph(?:one)?|mob|num?ber|nambar|नंबर|નંબર)$/i
const LITTLE = `aur ane and more another biju bijo biji dusra dusri ek one a an the me mein main ma in to ka ke ki ko ne no nu ni na naam nam
  name called hai he che is list wala wale wali vala vali valu kar karo kardo karna do de dena ap apo please plz for on our my hamara naya bana
  banao lo lena karlo`
const LITTLE_SOUNDS = wordSet(LITTLE)
const LITTLE_TEXTS = new Set(LITTLE.split(/\s+/))
/** In Latin letters as it is typed: "car" and "Co" sound like "kar" and "ko". */
export const isLittle = ({ text, sound, script }: Typed): boolean =>
  script === 'latin' ? LITTLE_TEXTS.has(text.toLowerCase()) : LITTLE_SOUNDS.has(sound)

/** Where the name begins: behind what asks for the record, and what only says its kind. */
export function startOf(words: readonly Typed[], kinds: ReadonlySet<string>): number {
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
    const isNewRate = isPriceWord(words[start]) && NEW.has(words[start - 1]?.sound ?? '')
    const isJob = kinds === ITEMS && ((JOBS.has(sound) && words[start + 1]!.isNew) || isNewRate)
    // "New on rent: …", "kiraye ka saman …"
    const isRent =
      kinds === ITEMS &&
      RENT.has(sound) &&
      (words[start + 1]!.isNew || says(words[start + 1], 'of', 'in'))
    const isKind =
      !isToldKind &&
      (kinds.has(sound) || isJob || isRent || (start > 0 && (WORK.has(sound) || isPlan)))
    const isAsking =
      ADDS.has(sound) || (start === 0 && BEGINS.has(sound)) || (NEW.has(sound) && !isToldKind)
    if (!isKind && !isAsking && !isLittle(words[start]!)) break
    isToldKind ||= isKind
  }
  return start
}

/** "… navi aavi che", "… aaj se rakhenge": behind the name they say that the shop has it now. */
export const CAME =
  wordSet(`aaya aayi aaye aya ayi aavi aavyo aavyu aavya avi avyo avyu avya shuru start aaj se thi rakhenge rakhna rakha rakhi rakhe bechenge
  milega milegi lenge starting sirf only`)

/** "… add karo", "… ka", "… naya grahak", "… to menu" */
export function withoutEnd(words: readonly Typed[]): readonly Typed[] {
  const isKind = ({ sound }: Typed, at: number) =>
    [ITEMS, WORK, PEOPLE].some((kinds) => kinds.has(sound)) &&
    (NEW.has(words[at - 1]?.sound ?? '') || /^(?:to|in)$/i.test(words[at - 1]?.text ?? ''))
  const last = words.findLastIndex(
    (word, at) =>
      !isLittle(word) && ![ADDS, NEW, CAME].some((set) => set.has(word.sound)) && !isKind(word, at),
  )
  return words.slice(0, last + 1)
}

const TIMES = wordSet('day days din divas roz roj daily month mahina mahine hour ghanta ghante')
/** Behind the price they are no more of the name: "… 4500 service add karo", "… 450 new rate add", "… 9000 a day". */
const isOfRecord = (word: Typed): boolean =>
  isLittle(word) ||
  [ADDS, NEW, CAME, ITEMS, WORK, JOBS, RENT, TIMES].some((set) => set.has(word.sound))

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
  // "40 ek", "120 ek din ka"
  const isOneOf = ({ at, end }: Amount) => end === at + 1 && PER.has(words[at]!.sound)
  const left = amounts.filter((one) => one !== mrp && one !== cost && !isOneOf(one))
  const isSaid = ({ at }: Amount) =>
    isPriceWord(words[at - 1]) ||
    (isPriceWord(words[at - 2]) && (isLittle(words[at - 1]!) || isRupees(words[at - 1])))
  const isMoney = ({ at, end }: Amount) => isRupees(words[at - 1]) || isRupees(words[end])
  // "3500 jodo" are no pairs.
  const isLast = ({ end }: Amount) =>
    words.slice(end).every(isOfRecord) &&
    (unitIn(words[end]?.text ?? '') === null || ADDS.has(words[end]!.sound))
  /** "2.5 sqmm 1850 coil" */
  const isOfPack = ({ end }: Amount) => {
    const pack = ADDS.has(words[end]?.sound ?? '') ? null : unitIn(words[end]?.text ?? '')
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
      !(isPriceWord(word) && price && at < price.at && at >= price.at - 2) &&
      // "Internet 200, mahina 1100"
      !(word.isNew && TIMES.has(word.sound) && at + 1 === price?.at),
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

/** No packet holds more kilos or litres. */
const HEAVIEST = 50

/** A number that a new item is neither called by nor costs: "Rin rate 20 stock 50". */
export function numberLost(text: string, item: ItemFields): string | null {
  const { name, hsnCode, sellingPricePaise, mrpPaise, purchasePricePaise } = item
  // "24 lakh"
  const sums = [sellingPricePaise, mrpPaise, purchasePricePaise].flatMap((paise) =>
    [1, 1000, 100_000, 10_000_000].map((by) => (paise ?? 0) / 100 / by),
  )
  // "1 kilo ka 180"
  const held = [1, ...sums, ...digitsIn(`${name} ${hsnCode}`)]
  // "Ajwain 180 kilo" is hardly called so, but costs that.
  const [, weight] = /(\d+) (\S+)$/.exec(name ?? '') ?? []
  const isCost = sums.every((sum) => sum === 0) && Number(weight) > HEAVIEST
  if (isCost && ['KGS', 'LTR'].includes(unitIn(name!.split(' ').at(-1)!) ?? '')) return weight!
  const lost = digitsIn(withoutTax(text)).find((one) => !held.includes(one))
  return lost === undefined ? null : String(lost)
}

/** "500ml", "500 gm" */
const isSize = (text: string, before: Typed | undefined): boolean => {
  const [, unit = ''] = /^\d[\d.]*(\p{L}+)$/u.exec(text) ?? []
  const said = unit || (/^\d/.test(before?.text ?? '') ? text : '')
  return said !== '' && WEIGHED.has(unitIn(said) ?? '')
}
