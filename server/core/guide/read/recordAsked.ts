import type { Shop } from '#server/frame/shop'
import { businessOf } from '../../business/business'
import { soundsIn } from '../names/NameBook'
import type { ShopNames } from '../names/shopNames'
import { withoutFacts } from '../words/facts'
import { type Said, saysAny, type Word } from '../words/said'
import { wordSet } from '../words/sound'
import { isContainerWord, unitIn, WEIGHED } from '../words/units'
import type { Meaning } from '../words/vocabulary'
import { isOffered, screensIn } from '../weigh/offered'
import { knows } from './known'
import { newContact } from './newContact'
import { partyOf } from './party'
import { speaksFor } from './unread'
import {
  ADDS,
  DIGITS,
  isLittle,
  ITEMS,
  NEW,
  newItem,
  PEOPLE,
  PLANS,
  RENT,
  says,
  type Typed,
  typedIn,
  WORK,
  withoutEnd,
} from './newRecord'

const SIZES =
  /\d+(?:\.\d+)?\s*(?:kilo|kgs?|gms?|grams?|g|l|ltr|lit(?:re|er)s?|ml|m|mtr|met(?:re|er)s?|किलो|ग्राम|लीटर|કિલો|ગ્રામ|લિટર)(?![\p{L}\p{M}])/giu
const isAdding = ({ sound }: Typed): boolean => ADDS.has(sound)
const SUPPLIERS = wordSet('supplier vendor saplayar distributor wholesaler wholeseller')
/** They bring their crop to the market, and keep it in a cold store. */
const FARMERS = wordSet('kisan khedut farmer')
export const isFarmer = (said: Said): boolean => saysAny(said, FARMERS)
/** Elsewhere a member is one of the staff. */
const MEMBERS = wordSet('member sabhya sadasya')
const EITHER = wordSet('vepari vyapari party parti khata account')

/** A farmer sells his crop through the shop; at a cold store he pays for keeping it, and where both is done he may be either. */
export function farmersAre(shop: Shop): 'customer' | 'supplier' | null {
  const sections = businessOf(shop).tradeSections ?? []
  if (!sections.includes('warehouse')) return 'supplier'
  return sections.length === 1 ? 'customer' : null
}

/** Which record is asked for by its kind, with what makes one: "naya item … 260", "new client … 98250…". */
export function recordAsked(said: Said, shop: Shop): 'item' | 'customer' | 'supplier' | null {
  // "Paneer 65 jodo" are no pairs.
  const isAsked = ({ sound, unitSound = '' }: Word) =>
    NEW.has(sound) || ADDS.has(sound) || ADDS.has(unitSound)
  const { text, facts } = said
  if (!said.words.some(isAsked)) return null
  const words = typedIn(withoutFacts(text, 'phone'))
  // "Menu me Chicken 65 dalo 210 ka"
  const isInMenu = (at: number) =>
    words[at]!.sound === 'menu' && says(words[at + 1], 'in') && words.some(isAdding)
  const asksFor = (kinds: ReadonlySet<string>) =>
    words.find(
      ({ sound }, at) =>
        // "Vivo Y21 cover 180 naya item"
        (at < 4 || withoutEnd(words.slice(at + 1)).length === 0) &&
        kinds.has(sound) &&
        (isInMenu(at) ||
          // "Add to items"
          (isLittle(words[at - 1] ?? words[at]!) && ADDS.has(words[at - 2]?.sound ?? '')) ||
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
  // "Add customer Meena Joshi's address": whom the shop has by her whole name lives there.
  const isOld = said.words.some(({ isName }) => isName) || (name && !name.includes(' '))
  const isTold = !isOld && (facts.gstin !== null || said.has('address'))
  const hasMore = isTold || facts.phone !== null || city !== undefined || said.has('city')
  if (!kind || !name || EITHER.has(kind.sound) || !hasMore) return null
  const isMember = MEMBERS.has(kind.sound)
  if (isMember && !(facts.phone && isOffered('enrol_new', screensIn(shop)))) return null
  if (FARMERS.has(kind.sound)) return farmersAre(shop) ?? 'supplier'
  return SUPPLIERS.has(kind.sound) ? 'supplier' : 'customer'
}

/** They put something on a list, and never write down what was spent or sold. */
const PUTS = wordSet('add jodo jodna umero umeri umerjo')
const GOES_INTO = 'in bill stock expense order staff owed'.split(' ') as Meaning[]
/** They are added to a bill. */
const ON_BILLS = wordSet('discount charge charges advance tip bhatta')

/** "Shabnam 3 blouse", "cement 50 bori": so many of them, and none is called so. */
const isCounted = (name: readonly Typed[], { items, services }: ShopNames): boolean =>
  name.some(({ text }, at) => {
    const next = /^\d+$/.test(text) ? name[at + 1] : undefined
    if (!next) return false
    const unit = unitIn(next.text)
    // "60 Ah", "2 BHK" and "6 mm" are sizes.
    const isKnown =
      next.text.length > 3 && [items, services].some((book) => book.hasWord(next.sound))
    return unit ? !WEIGHED.has(unit) && !LENGTHS.has(unit) : isKnown && !isContainerWord(next.sound)
  })
const LENGTHS = new Set(['FEET', 'INCH', 'CMS'])

/**
 * Goods that the shop lacks, with what they cost, where the first word or the last is "add" or "new": "gym bag 25 L 899
 * add". To what the shop has "add" may speak of the shelf.
 *
 * @param hasSize whether only what is called by a size can be meant
 */
export function isNewGoods(said: Said, names: ShopNames, hasSize = false): boolean {
  const { items, services, parties } = names
  const words = typedIn(said.text)
  // "New on rent"
  const isInto = ({ means, isName }: Word, at: number) =>
    !isName && GOES_INTO.some((one) => means.has(one)) && !RENT.has(said.words[at + 1]?.sound ?? '')
  const isNewWord = ({ sound }: Typed) => NEW.has(sound)
  const isPut = ({ sound }: Typed) => PUTS.has(sound)
  const last = words.findLast((word) => isNewWord(word) || isPut(word) || !isLittle(word))
  const ends = [words[0], last].filter((word) => word !== undefined)
  const isAsked = ends.some((one) => isNewWord(one) || isPut(one))
  if (said.facts.phone || said.words.some(isInto) || !isAsked) return false
  const { name, sellingPricePaise } = newItem(said.text)
  // "5 kilo besan 90 add" counts them.
  if (!name || !sellingPricePaise || !/^\d*\p{L}/u.test(name)) return false
  const isSized = DIGITS.test(name)
  if (hasSize && (!isSized || said.has('to', 'from'))) return false
  // "Sugar 2 kilo 90 add" is sugar.
  const called = soundsIn(name.replaceAll(SIZES, ' '))
  const isOwn = [items, services].some((book) => book.holding(called).length > 0)
  const isMany = isCounted(typedIn(name), names) && knows('so many of something are no new item')
  if (isOwn || isMany || parties.fit(called).score > 0) return false
  if (ends.some(isNewWord)) return true
  const plain = called.filter((word) => !DIGITS.test(word))
  const isSpent =
    knows('what was spent is no new item') &&
    (plain.every((word) => speaksFor(word, 'expense')) || plain.some((word) => ON_BILLS.has(word)))
  const isOfSomebody =
    knows('work for somebody is no new work') &&
    called.length > 1 &&
    services.holding(called.slice(1)).length > 0
  const isOther = called.some((word) => !items.hears(word) && !services.hears(word))
  return (isSized || plain.length > 1) && isOther && !isSpent && !isOfSomebody
}

/** To write somebody down, and no goods or money. */
const SAVES = wordSet('add jodo jodna umero umeri umerjo likho lakho save register banao')
const OTHER_WORK = 'bill order payment expense stock job'.split(' ') as Meaning[]

/** Somebody whom the shop does not know, with a phone number: "add Ritika Sood 98140…", "Jasleen ka number save karo". */
export function isNewPerson(said: Said, names: ShopNames): boolean {
  if (!said.facts.phone || said.has(...OTHER_WORK)) return false
  const words = typedIn(said.text)
  if (!words.some(({ sound }) => SAVES.has(sound) || NEW.has(sound))) return false
  // "Dukan ka naya number"
  const isNamed = typedIn(newContact(said.text).name ?? '').some(({ means }) => means.size === 0)
  return isNamed && partyOf(said, names).found.length === 0
}
