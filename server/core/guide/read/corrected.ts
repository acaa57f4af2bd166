import { soundsIn } from '../names/NameBook'
import type { KnownItem, ShopNames } from '../names/shopNames'
import { SMALL_NUMBERS } from '../words/numberWords'
import { isNumber, type Said, type Word } from '../words/said'
import { wordSet } from '../words/sound'
import { unitWord } from '../words/units'
import { isWayPaid, NOT, SIZED } from '../words/vocabulary'
import { INSTEAD } from './amounts'
import { countedAt, countOf, isPrice } from './counts'
import { FILLS, isDoing, isFill, isLeftOut } from './leftOut'
import { type GoodsMention, isGoods, type Mention, mentionsIn } from './mentions'
import { knows } from './known'
import { isIn, type Place, textOf } from './runs'
import { isOfSize } from './whichItem'

export const NO = wordSet(
  `nahi nahin nai na no not nathi sorry galat khotu khoto matlab oops wait arre are oho actually rather wrong mistake
  bhul bhool galti ulta ultu ulti`,
)
const MORE = wordSet('aur ane and also plus more extra vadhu')
const ALSO = wordSet('bhi pan also too add jodo jod jodna umero umer umeri')
const ONLY = wordSet('sirf only bas khali')
const GONE = wordSet('out rehne reva')
const NUMBERED = wordSet('table tebal room rum kamra number nambar')
/** As it would be typed: its units and money are read into the number. */
const typed = ({ text, unitText, isMoney, per, isNew }: Word, at: number): string =>
  [
    (isNew && at > 0 ? ', ' : ' ') + text,
    unitText,
    isMoney && 'rupaye',
    per && `per ${unitWord(per)}`,
  ]
    .filter(Boolean)
    .join(' ')

const farOff = ({ millis = 1 }: Word, other: Word): number =>
  Math.abs(Math.log((millis || 1) / (other.millis || 1)))
/** Nobody who said one means six hundred. */
const FAR = Math.log(20)
/** "375 lagao": so much is laid on goods, and not so many. */
const LAYS = wordSet('lagao lagado lagana laga lagaiye lagavo lagavjo lagadjo')

/** "Nahi teen": a number that is another word elsewhere. */
function withNumber(words: readonly Word[]): readonly Word[] {
  const [word, ...others] = words
  const whole = word && !word.isName && SMALL_NUMBERS[word.script].get(word.sound)
  if (!whole || isNumber(word) || others.length > 0) return words
  return [{ ...word, text: String(whole), millis: whole * 1000 }]
}

/** Whether it is sold in this size: "15 litre", "10" of a packet of ten. */
const isSized = (item: KnownItem, { millis = 0, unit }: Word): boolean =>
  unit
    ? isOfSize(item, { quantity: String(millis / 1000), unit: unitWord(unit) })
    : new RegExp(`(?<![\\d.])${millis / 1000}(?![\\d.])`).test(item.name)

/** What was said first, word by word, as it is being put right. */
class Sheet {
  readonly #said: Said
  readonly #names: ShopNames
  readonly #texts: string[]
  readonly mentions: readonly Mention[]

  constructor(said: Said, names: ShopNames) {
    this.#said = said
    this.#names = names
    this.#texts = said.words.map(typed)
    this.mentions = mentionsIn(said, names)
  }

  get text(): string {
    return this.#texts.join('').trim()
  }

  /** Where the same goods stand. */
  same(goods: GoodsMention): GoodsMention | undefined {
    const isSame = (one: KnownItem) => goods.found.some(({ id }) => id === one.id)
    return this.mentions.filter(isGoods).find(({ found }) => found.some(isSame))
  }

  #put({ at, end }: Place, text: string): void {
    this.#texts.fill('', at, end)[at] = text
  }

  /** Takes goods out, with how many they were and for how much. */
  remove(goods: GoodsMention): void {
    const { words } = this.#said
    const all = this.mentions.filter(isGoods)
    const startOf = (one: GoodsMention) => Math.min(countOf(this.#said, all, one) ?? one.at, one.at)
    const next = all.find(({ at }) => at > goods.at)
    const until = next ? startOf(next) : words.length
    this.#put(goods, '')
    words.forEach((word, at) => {
      if (isNumber(word) && at >= startOf(goods) && at < until) this.#texts[at] = ''
    })
  }

  /** "Bhatt nahi, Desai", "guard nahi, cover". */
  swap(old: readonly Word[], now: readonly Word[]): boolean {
    const { words } = this.#said
    const isOld = ({ sound, millis }: Word) =>
      old.some((one) => (isNumber(one) ? one.millis === millis : one.sound === sound))
    const at = words.findIndex(isOld)
    if (at < 0) return false
    const mention = this.mentions.find((one) => isIn(at, one))
    const place = mention ?? { at, end: at + 1 }
    // "Falguni Bhatt" becomes Falguni Desai, and a screen guard no screen cover.
    const name = textOf(
      words.slice(place.at, place.end).flatMap((word) => (isOld(word) ? now : [word])),
    )
    const { parties, items, services } = this.#names
    const books = mention?.kind === 'party' ? [parties] : [items, services]
    const isKnown = books.some((book) => book.find(soundsIn(name)).length > 0)
    this.#put(place, ` ${isKnown ? name : textOf(now)}`)
    return true
  }

  /** Another number in the place of the one that it is most like, or of the one that counts these goods. */
  recount(
    number: Word,
    goods: GoodsMention | undefined,
    before: Word | undefined,
    isLaid: boolean,
  ): void {
    const { words } = this.#said
    // "Chhe" is six only where it is asked for.
    const text = String((number.millis ?? 0) / 1000)
    const put = (at: number) => {
      const { isNew } = words[at]!
      this.#put({ at, end: at + 1 }, typed({ ...words[at]!, ...number, text, isNew }, 1))
    }
    // "No, table 9"
    const named = NUMBERED.has(before?.sound ?? '')
      ? words.findIndex(({ sound }) => sound === before?.sound)
      : -1
    if (named >= 0) return put(isNumber(words[named + 1] ?? words[named]!) ? named + 1 : named - 1)
    const count = goods && countOf(this.#said, this.mentions.filter(isGoods), goods)
    if (typeof count === 'number') return put(count)
    const isNumbered = (at: number) =>
      [words[at - 1]?.sound, words[at + 1]?.sound, words[at]!.unitSound].some((sound) =>
        NUMBERED.has(sound ?? ''),
      )
    const free = words.flatMap((word, at) =>
      isNumber(word) && !isNumbered(at) && !this.mentions.some((one) => isIn(at, one)) ? [at] : [],
    )
    const same = free.filter((at) => !number.unit || words[at]!.unit === number.unit)
    const [nearest] = (
      same.length > 0 && knows('kilos take the place of kilos') ? same : free
    ).toSorted((a, b) => farOff(words[a]!, number) - farOff(words[b]!, number))
    const [only] = this.mentions.filter(isGoods)
    if (nearest === undefined) this.#texts.splice(goods?.at ?? only?.at ?? 1, 0, typed(number, 1))
    else if (
      only &&
      !number.unit &&
      (this.#isFar(nearest, number) || (isLaid && this.#isNearPrice(nearest, number, only)))
    )
      this.price(`${number.text} rupaye`, only)
    else put(nearest)
  }

  #isFar(at: number, number: Word): boolean {
    const isFar = farOff(this.#said.words[at]!, number) > FAR
    return isFar && knows('nobody who said one means six hundred')
  }

  /** Whether it is more like what one costs than like how many there were. */
  #isNearPrice(at: number, number: Word, { found }: GoodsMention): boolean {
    const millis = (found[0]?.item.sellingPricePaise ?? 0) * 10
    const isNear = farOff({ ...number, millis }, number) < farOff(this.#said.words[at]!, number)
    return millis > 0 && isNear && knows('what is laid on goods is their price')
  }

  /** Another price of these goods, or of the last that were named. */
  price(text: string, goods = this.mentions.filter(isGoods).at(-1)): void {
    const { words } = this.#said
    const isFree = (at: number) => !this.mentions.some((one) => isIn(at, one))
    const counted = countedAt(this.#said, this.mentions.filter(isGoods))
    const old = words.findIndex(
      (word, at) =>
        isNumber(word) &&
        isFree(at) &&
        (at >= (goods?.at ?? 0) || !knows('another price is that of the goods it was told for')) &&
        !(word.unit || counted.has(at)),
    )
    if (old >= 0) {
      const end = words.findIndex((word, at) => at > old && !FILLS.has(word.sound))
      return this.#put({ at: old, end: end < 0 ? words.length : end }, ` ${text},`)
    }
    const count = goods && countOf(this.#said, this.mentions.filter(isGoods), goods)
    const at = Math.max(goods?.end ?? words.length, (count ?? 0) + 1) - 1
    this.#texts[at] += ` ${text},`
  }

  /** "4 litre wala": the same goods in another size. */
  resize(size: Word): boolean {
    const others = this.#names.items
    for (const { at, end, found } of this.mentions.filter(isGoods).toReversed()) {
      const [old] = found
      const kind = soundsIn(old?.name ?? '').filter((sound) => /^[a-z]{3}/.test(sound))
      const [one, ...more] = others.holding(kind).filter((item) => isSized(item, size))
      if (!one || more.length > 0) continue
      this.#put({ at, end }, ` ${one.name}`)
      return true
    }
    return false
  }

  /** "UPI se": in place of what was said before of how it was paid. */
  payBy(ways: readonly Word[]): void {
    this.#said.words.forEach((word, at) => {
      if (isWayPaid(word) && !this.mentions.some((one) => isIn(at, one))) this.#texts[at] = ''
    })
    this.#texts.push(` ${textOf(ways)}`)
  }

  rename(mention: Mention, text: string): void {
    const place = this.mentions.findLast(({ kind }) => kind === mention.kind)
    if (place) this.#put(place, ` ${text}`)
    else this.#texts[0] = ` ${text}${this.#texts[0] ?? ''}`
  }
}

/** "X nahi Y", "not X, Y", "X ki jagah Y": what was meant, and what is. */
function swapped(words: readonly Word[], isNo: boolean): readonly (readonly Word[])[] | null {
  const at = words.findIndex(
    ({ sound, isName, isNew }, place) =>
      place > 0 && ((isNo && isNew) || (!isName && (NOT.has(sound) || INSTEAD.has(sound)))),
  )
  if (at < 0) return null
  const isMark = NOT.has(words[at]!.sound) || INSTEAD.has(words[at]!.sound)
  const both = [words.slice(0, at), words.slice(isMark ? at + 1 : at)].map((part) =>
    part.filter((word) => !isFill(word)),
  )
  return both.every((part) => part.length > 0) ? both : null
}

/** "2 karo aur ek pen drive bhi", "600 ka bhav, 12 box", "cheque se, 950", "3 fan 1 tap": where each of several corrections begins. */
function beginsOf(said: Said, names: ShopNames): readonly number[] {
  const { words } = said
  const mentions = mentionsIn(said, names)
  const isNew = (word: Word, at: number) =>
    (word.isNew || (!word.isName && MORE.has(word.sound))) &&
    words.slice(0, at).some((one) => isNumber(one) || isWayPaid(one)) &&
    words.slice(0, at).every((one) => isNumber(one) || isWayPaid(one) || isFill(one))
  const areGoods = mentions.every(({ kind }) => kind === 'goods')
  const isMore = ({ sound, isName }: Word) => !isName && MORE.has(sound)
  // "Moong 2 kilo aur ek sabun", "chini 4 kilo, aata 2 kilo"
  const isNextGoods = (at: number) => {
    // "Besan nahi, sooji" is one.
    const isParted =
      (words[at]!.isNew || isMore(words[at]!)) &&
      words.slice(0, at).some(isNumber) &&
      !words.some(({ sound, isName }) => !isName && NOT.has(sound))
    const isCount = isNumber(words[at]) && !isMore(words[at - 1]!) && words[at + 1]?.isNew === false
    const most = isParted ? at + 2 : isCount ? at + 1 : 0
    return (
      areGoods &&
      mentions.some((one) => one.at > at - (isParted ? 1 : 0) && one.at <= most) &&
      mentions.some((one) => one.end <= at)
    )
  }
  return words.flatMap((word, at) => (at === 0 || isNew(word, at) || isNextGoods(at) ? [at] : []))
}

/**
 * What was said first, as it stands after "nahi 500", "make it 3 kilo", "nahi, Monika ko", "sabun hata do" or "aur 2 kilo
 * chawal".
 *
 * @returns null where it corrects nothing
 */
export function corrected(
  said: Said,
  names: ShopNames,
  read: (text: string) => Said,
  before: string,
): string | null {
  const told = withoutRemarks(said, names)
  const begins = beginsOf(told, names)
  return begins.reduce<string | null>((text, at, part) => {
    const [first, ...others] = told.words.slice(at, begins[part + 1])
    const isJoined = part > 0 && !first!.isName && MORE.has(first!.sound) && others.length > 0
    const words = isJoined ? others : [first!, ...others]
    return text && correctedOnce({ ...told, words }, names, read, text, part > 0)
  }, before)
}

/** "Rate galat hai, 155 lagao": what holds no number and no name only says that something was wrong. */
function withoutRemarks(said: Said, names: ShopNames): Said {
  const { words } = said
  const mentions = mentionsIn(said, names)
  const begins = words.flatMap(({ isNew }, at) => (isNew || at === 0 ? [at] : []))
  const parts = begins.map((at, part) => words.slice(at, begins[part + 1]))
  const tells = (word: Word) =>
    isNumber(word) || mentions.some((one) => isIn(words.indexOf(word), one))
  const isRemark = (part: readonly Word[]) =>
    part.some(({ sound }) => NO.has(sound)) && !part.some(tells)
  const left = parts.filter((part) => !isRemark(part)).flat()
  const no = words.find((word) => NO.has(word.sound) && !left.includes(word))
  return no && left.some(tells) ? { ...said, words: [no, ...left] } : said
}

function correctedOnce(
  said: Said,
  names: ShopNames,
  read: (text: string) => Said,
  before: string,
  isNext: boolean,
): string | null {
  const first = said.words.findIndex(({ sound, isName }) => isName || !NO.has(sound))
  if (first < 0) return null
  const isNo = first > 0 || said.tookBack
  const words = withNumber(said.words.slice(first))
  const now = { ...said, words }
  const mentions = mentionsIn(now, names)
  const goods = mentions.filter(isGoods)
  const sheet = new Sheet(read(before), names)

  const ways = words.filter((word) => !word.isName && isWayPaid(word))
  if (ways.length > 0 && words.every((word) => ways.includes(word) || isFill(word))) {
    sheet.payBy(ways)
    return sheet.text
  }

  // "That was Hotel Sahyadri, not Jalaram", in any order.
  const [denied, ...more] = mentionsIn(said, names).filter((one) => isLeftOut(said, one))
  const [meant, ...others] = mentionsIn(said, names).filter((one) => one !== denied)
  if (denied && meant?.kind === denied.kind && more.length + others.length === 0) {
    const [old, now] = [denied, meant].map(({ at, end }) => said.words.slice(at, end))
    if (sheet.swap(old!, now!)) return sheet.text
  }

  const both = swapped(words, isNo)
  // "Cash nahi, UPI"
  if (both?.every((part) => part.every((word) => !word.isName && isWayPaid(word)))) {
    sheet.payBy(both[1]!)
    return sheet.text
  }
  if (both && sheet.swap(both[0]!, both[1]!)) return sheet.text

  const size = words.findIndex(
    (word, at) => isNumber(word) && SIZED.has(words[at + 1]?.sound ?? ''),
  )
  const isDenied = words.some(({ sound }) => NOT.has(sound))
  if (size >= 0 && !isDenied && sheet.resize(words[size]!)) return sheet.text

  const isOnly = words.some(({ sound }) => ONLY.has(sound))
  const isRemoved = words.some(
    ({ means, isName, sound }) =>
      !isOnly &&
      !isName &&
      (means.has('remove') || means.has('cancel') || NOT.has(sound) || GONE.has(sound)),
  )
  const isOnlyNo = isNo && mentions.length === goods.length && !words.some(isNumber)
  const gone = isRemoved || isOnlyNo ? goods.flatMap((one) => sheet.same(one) ?? []) : []
  if (gone.length > 0 && gone.length < sheet.mentions.filter(isGoods).length) {
    for (const one of gone) sheet.remove(one)
    return sheet.text
  }
  const isAlso = ({ sound, isName }: Word) => !isName && ALSO.has(sound)
  // "Aur ek cap", "ek aur cap"
  const isMore = (word: Word, at: number) =>
    !word.isName && MORE.has(word.sound) && words.slice(0, at).every(isNumber)
  const isAdded = isNext && !goods.some((one) => sheet.same(one))
  if (goods.length > 0 && (isAdded || words.some((word, at) => isMore(word, at) || isAlso(word)))) {
    const more = words.filter((word, at) => !isAlso(word) && !isMore(word, at))
    return `${before}, aur${more.map((word) => typed({ ...word, isNew: false }, 1)).join('')}`
  }

  const numbers = words.flatMap((word, at) => (isNumber(word) ? [at] : []))
  const isFree = (at: number) => !mentions.some((one) => isIn(at, one))
  const isFragment = words.every(
    (word, at) => isNumber(word) || !isFree(at) || isFill(word) || NUMBERED.has(word.sound),
  )
  const bare = { ...now, words: words.filter((word) => !isDoing(word)) }
  const [price] = bare.words.flatMap((word, at) =>
    isNumber(word) && isPrice(bare, at, () => true) ? [at] : [],
  )
  const isPriced = price !== undefined && sheet.mentions.filter(isGoods).length > 0
  const known = goods.map((one) => sheet.same(one))
  // "2000 Gita ko" is other work, and so are goods that were not named before.
  const isPart =
    isFragment &&
    known.every(Boolean) &&
    !(
      mentions.length > goods.length &&
      numbers.length > 0 &&
      knows('a sum for somebody else is other work')
    )
  if (!(isNo || isPart) || (mentions.length === 0 && numbers.length === 0)) return null
  if (isPriced) {
    const end = bare.words.findIndex((word, at) => at > price && !isFill(word))
    const text = bare.words.slice(price, end < 0 ? undefined : end)
    sheet.price(text.map((word) => typed(word, 0).trim()).join(' '), known[0])
    return sheet.text
  }
  // "2 roti aur": how many there are then is not said.
  if (MORE.has(words.at(-1)!.sound)) return null
  const isLaid = words.some(({ sound, isName }) => !isName && LAYS.has(sound))
  for (const at of numbers) sheet.recount(words[at]!, known[0], words[at - 1], isLaid)
  for (const one of mentions) {
    if (one.kind === 'party' || !known.some(Boolean)) {
      sheet.rename(one, textOf(words.slice(one.at, one.end)))
    }
  }
  return sheet.text
}
