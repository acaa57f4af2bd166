/*
 * Builds the books in which parties, goods and services are looked up by what people call them.
 * Three builders, each wrapped in whileUnchanged, turn a shop's records into entries with their
 * names and put them in a NameBook; goods also get the words that fit their tax code and their
 * abbreviations spelt out in Hindi letters. shopNames then takes the books that the member may
 * see, puts empty ones in place of the others, and answers questions about a sound across them.
 * The words found for a tax code are kept in one map that all shops share.
 */
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import { whileUnchanged } from '#server/frame/whileUnchanged'
import { GOODS_WORDS } from '../../rates/goodsWords'
import { RATES } from '../../rates/rateBookTable'
import { type Product, services, stockedItems } from '../../items/items'
import { type Contact, contacts } from '../../parties/parties'
import type { KnownNames } from '../words/said'
import { soundOf } from '../words/sound'
import { unitIn } from '../words/units'
import { meaningsOf } from '../words/vocabulary'
import { NameBook, type Named } from './NameBook'

export interface KnownParty extends Named {
  party: Saved<Contact>
}

export interface KnownItem extends Named {
  name: string
  unit: string | null
  item: Partial<Saved<Product>>
  /** It is done or hired out, and lies on no shelf. */
  isService?: boolean
}

export interface ShopNames extends KnownNames {
  parties: NameBook<KnownParty>
  items: NameBook<KnownItem>
  /** What is done or hired out. */
  services: NameBook<KnownItem>
}

const listed = (names: unknown): string[] =>
  typeof names === 'string' ? names.split(',').filter((name) => name.trim()) : []

/**
 * Pairs of code prefix and goods words, in the shape that Object.entries gives for GOODS_WORDS, so
 * that kindOf can search both tables alike. Digits and punctuation go, since the text is split at
 * spaces later.
 */
const ENGLISH = RATES.flatMap(([kind, prefix, , goods]) =>
  kind === 'HSN' ? [[prefix, goods.replaceAll(/[^a-z ]/gi, '')] as const] : [],
)
const TABLES = [Object.entries(GOODS_WORDS), ENGLISH]
/**
 * Filled by kindOf, one entry for each code asked for. It depends on the fixed tables alone, so it
 * needs no clearing when a shop's goods change.
 */
const kinds = new Map<string, readonly string[]>()

/** What people call goods with this tax code: "cheeni" for sugar. */
function kindOf(code: string): readonly string[] {
  const known = kinds.get(code)
  if (known) return known
  const words = TABLES.flatMap((table) => {
    // The longest fitting prefix wins, in each table for itself: with entries for 17 and 1701, the
    // code 17011490 takes the words of 1701 alone. An empty code fits no prefix that has digits,
    // and gets no words from it.
    const fitting = table.filter(([prefix]) => code.startsWith(prefix))
    // Jaggery is a sugar by its code, and nobody calls it so.
    const closest = Math.max(0, ...fitting.map(([prefix]) => prefix.length))
    return fitting
      .filter(([prefix]) => prefix.length === closest)
      .flatMap(([, all]) => all.split(' '))
  })
    .map(soundOf)
    // "Nuts and seeds" are no other word for "and".
    .filter((word) => word.length > 1 && !meaningsOf(word).has('glue'))
  kinds.set(code, words)
  return words
}

/**
 * The order is that of A to Z, because asSpelt finds a letter by its character code less 65: D is
 * 68 and takes the fourth entry, "डी".
 */
const LETTERS = 'ए बी सी डी ई एफ जी एच आई जे के एल एम एन ओ पी क्यू आर एस टी यू वी डब्ल्यू एक्स वाई ज़ेड'.split(
  ' ',
)
/**
 * Three or four capitals that stand alone; a letter, vowel sign or digit right before or behind
 * them rules them out, so "PVC20" stays as it is.
 */
const ABBREVIATED = /(?<![\p{L}\p{M}\d])[A-Z]{3,4}(?![\p{L}\p{M}\d])/gu

/**
 * "DAP 50 kg" is said "डीएपी", letter by letter. Of two letters "केजी" would find each kilo, and "ऐसी", which is "such",
 * an AC.
 */
function asSpelt(name: string): string[] {
  // A unit keeps its letters, and so does a word whose spelt form already means something in the
  // vocabulary; otherwise that everyday word would find these goods.
  const spelt = name.replaceAll(ABBREVIATED, (word) => {
    const said = word.replaceAll(/./g, (letter) => LETTERS[letter.charCodeAt(0) - 65] ?? '')
    return unitIn(word) || meaningsOf(soundOf(said)).size > 0 ? word : said
  })
  return spelt === name ? [] : [spelt]
}

/**
 * The item's own name must stay first among the names: deleteRecord shows and looks up names[0].
 */
const knownItem = (item: Saved<Product>): KnownItem => ({
  id: item.id,
  name: item.name,
  unit: item.unit ?? null,
  names: [item.name, ...asSpelt(item.name), ...listed(item['aliases'])],
  kind: kindOf(item.hsnCode ?? ''),
  item,
})

const active = { where: { isActive: true } }

const partiesOf = whileUnchanged('contact', (shop) => {
  const known = contacts(shop)
    .list(active)
    .filter(({ displayName, gstin }) => !isWalkInParty({ name: displayName, gstin: gstin ?? null }))
    .map((party): KnownParty => ({
      id: party.id,
      names: [party.displayName, ...listed(party.aliases)],
      party,
    }))
  return new NameBook(known, { areParties: true })
})

const itemsOf = whileUnchanged('product', (shop) => new NameBook(stockedItems(shop).map(knownItem)))

/**
 * Services have no full product behind them, so their item holds just price, tax code and tax
 * rate. Whoever reads another field, such as the purchase price, gets undefined.
 */
const servicesOf = whileUnchanged('serviceItem', (shop) => {
  const known = services(shop)
    .list(active)
    .map((service): KnownItem => ({
      id: service.id,
      name: service.name,
      unit: service.unit,
      names: [service.name],
      isService: true,
      item: {
        sellingPricePaise: service.sellingPricePaise,
        hsnCode: service.sacCode,
        defaultGstRateBps: service.defaultGstRateBps,
      },
    }))
  return new NameBook(known)
})

/** Parties and items by all that people call them: of parties those alone that the member may see. */
export function shopNames(shop: Shop, sees: { parties: boolean; items: boolean }): ShopNames {
  // A member without the right gets an empty book and not null, so that the questions below need
  // no case of their own and find nothing there.
  const parties = sees.parties ? partiesOf(shop) : new NameBook<KnownParty>([])
  const items = sees.items ? itemsOf(shop) : new NameBook<KnownItem>([])
  const work = sees.items ? servicesOf(shop) : new NameBook<KnownItem>([])
  const books = [parties, items, work]
  return {
    parties,
    items,
    services: work,
    knows: (sound) => books.some((book) => book.knows(sound)),
    sells: (sound) => items.knows(sound) || work.knows(sound),
    // The whole name must sound like this one word; a service that merely has the word in a longer
    // name does not count.
    isWork: (sound) => work.fit([sound]).found.some(({ name }) => soundOf(name) === sound),
    hears: parties.hears,
    isPart: (sound) => books.some((book) => book.hasWord(sound)),
    // The longest name that starts at this word in one of the three books decides.
    lengthAt: (words, at) => Math.max(...books.map((book) => book.lengthAt(words, at))),
  }
}
