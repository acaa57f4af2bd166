/*
 * These rules recognise that a sentence adds somebody or something to the shop's lists, or takes a
 * party off, although it was read as a sale, a payment or nothing at all. Most give one key in
 * place of another, while one offers customer and supplier side by side. A known verb usually
 * stops them, since it tells of something that happened and not of a new record. Hiring is the
 * exception and is matched by its own patterns.
 */
import { tellsFault } from '../prepare/readJob'
import { WORKS } from '../prepare/works'
import { partyOf } from '../read/party'
import { farmersAre, isFarmer, isNewGoods, isNewPerson, recordAsked } from '../read/recordAsked'
import { isIn } from '../read/runs'
import { verbIn } from '../read/verbs'
import { isOffered, screensIn } from '../weigh/offered'
import type { Said } from '../words/said'
import type { Rule } from './Rule'
import { anyOf, hears, partyIn } from './said'

/** What the price of a new item is taken for. */
const MAY_BE_NEW = ['ask', 'none', 'item', 'stock', 'edit_item', 'purchase', 'lr_new']
/** What it is taken for where the name has a size: "surf excel 1 kg 140 jodo". */
const MAY_BE_SIZED = ['sale', 'expense', 'rental_new', 'metal_rate']
/** What somebody new with a phone number is taken for. */
const OF_PEOPLE = ['customer', 'edit_party', 'edit_business']

/** New customers, items, jobs and staff, and who is taken off the list. */
export const RECORDS: readonly Rule[] = [
  {
    does: 'Who names the kind of a new record, with its price or phone number, wants that one; so does "new" or "add" beside the price of goods that the shop lacks.',
    says: [
      'naya part Pulsar 150 chain kit 1450',
      'Lock M10 260 rupaye nang, add',
      'Drawing book A3 40 pages 75 rs nayi',
    ],
    instead: ({ said, names, shop }, key) => {
      // The order matters: a kind that is named outright wins, then farmers, and only then is the
      // sentence tried as new goods, which is the weakest sign.
      if (verbIn(said)) return null
      const kind = recordAsked(said, shop)
      if (kind) return kind
      // farmersAre gives null where the shop does not settle what a farmer is. The key then stays
      // "supplier", and the rule further down offers both kinds.
      if (key === 'supplier' && isFarmer(said)) return farmersAre(shop)
      // Keys such as "sale" are common for sentences that are no new item, so for them isNewGoods
      // is told to look for a size as well.
      const isSized = MAY_BE_SIZED.includes(key)
      const mayBe = isSized || MAY_BE_NEW.includes(key)
      return mayBe && isNewGoods(said, names, isSized) ? 'item' : null
    },
  },
  {
    does: 'Somebody unknown who is written down with a phone number is a new customer.',
    says: [
      'add Ritika Sood 9814077666 birthday 12 may',
      'Jasleen Gill ka number save karo 9814077667',
    ],
    instead: ({ said, names }, key) => {
      const mayBe = MAY_BE_NEW.includes(key) || OF_PEOPLE.includes(key)
      return mayBe && !verbIn(said) && isNewPerson(said, names) ? 'customer' : null
    },
  },
  {
    does: 'Whom nobody calls a customer or a supplier may be either.',
    says: ['add Rajesh Traders 9814077666'],
    // "add Rajesh Traders 9814077666" names neither kind, so both are offered. A word for supplier
    // or purchase settles it, except for a farmer, where the shop decides.
    either: ({ said, names, shop }, key) => {
      if (key !== 'supplier') return null
      const isEither = isFarmer(said)
        ? farmersAre(shop) === null
        : !said.has('supplier', 'purchase') && isNewPerson(said, names)
      return isEither ? ['customer', 'supplier'] : null
    },
  },
  {
    does: 'What somebody brought with a fault is repaired, whatever it may cost.',
    says: ['Irfan Khan Yale 105 lock kharab, estimate 340', 'Irfan ka Yale 9 lock toota'],
    // The fault is tested in the whole sentence and again with the party's place given, and both
    // must hold. The word "bill" keeps the sentence with the papers, and the job screen must be on
    // offer.
    instead: (asked, key) =>
      ['ask', 'none', 'quotation', 'sale', 'payment', 'job_new'].includes(key) &&
      !asked.said.has('bill') &&
      tellsFault(asked.said) &&
      tellsFault(asked.said, partyOf(asked.said, asked.names).place) &&
      partyIn(asked) &&
      !verbIn(asked.said) &&
      isOffered('job_new', screensIn(asked.shop))
        ? 'job_new'
        : null,
  },
  {
    does: 'A customer who is to be deleted, and nothing else, is taken off the list.',
    says: ['ग्राहक गीता स्टोर्स डिलीट करो', 'ગ્રાહક ગીતા સ્ટોર્સ ડિલીટ કરો'],
    // Each word must lie inside the party's name or have one of the meanings in OF_LIST. One word
    // more, such as an amount or a date, and nobody is deleted. The "place!" is only reached after
    // a party was found, so that check must stay first.
    instead: ({ said, names }, key) => {
      const { place, found } = partyOf(said, names)
      const isOnly =
        found.length > 0 &&
        said.has('remove') &&
        said.has('customer', 'supplier') &&
        said.words.every(
          (word, at) => isIn(at, place!) || OF_LIST.some((one) => word.means.has(one)),
        )
      return isOnly && !WORKS.has(key) ? 'delete_record' : null
    },
  },
  {
    does: 'Whoever is taken on joins the staff, and was paid nothing yet.',
    says: [
      'nayi ladki rakhi Pinal 8500 salary',
      'New beautician Neha 15000 salary',
      'New beautician Kavita 14500 salary',
    ],
    // No key is looked at, so this overrides whatever the sentence was taken for. That is why
    // isTakenOn has to be strict.
    instead: ({ said }) => (isTakenOn(said) ? 'staff' : null),
  },
]

const SALARY = '(salary|selri|seleri|pagar|tankhwah|vetan)'
/**
 * "New beautician Neha 15000 salary" fits as a word for new, two free words, the number and the
 * salary. Up to four free words are allowed, but none may be "ko", "month", "staff" or the like,
 * which point to a wage being paid. Any verb cancels it, except "rakha" and its forms, which mean
 * hiring here.
 */
const hasSalary = hears(
  `(naya|nayi|naye|navo|navi|nava|new)( (?!(ko|ka|ke|ki|no|na|ni|nu|staff|month|mahina|mahine|mahino|year|saal|${SALARY}) )~){1,4}( ,)? (${SALARY} #|#( ~){0,3} ${SALARY})`,
  '(?!(rakha|rakhi|rakhe|rakhyo|rakhya) )V',
)
/** "Neha" sounds like it. */
const isToSomebody = ({ words }: Said) => words.some(({ text }) => /^(?:ne|ને)$/i.test(text))
/** "Naye ladke ko 5000 salary", "naye mahine ki salary" and "new staff salary" are paid. */
const isTakenOn = anyOf(
  (said) => hasSalary(said) && !isToSomebody(said),
  hears(
    `(naya|nayi|naye|navo|navi|nava|new)( ~)? (ladka|ladki|ladke|chokro|chokri|chhokro|chhokri|boy|girl|manas|aadmi|admi|mistri|karigar|helper|
   naukar|staff|worker|driver|waiter|cook)( @| ~){0,2} (rakha|rakhi|rakhe|rakhyo|rakhi|rakhya|joined|hired|join|lagaya|lagayi)`,
  ),
)

const OF_LIST = ['customer', 'supplier', 'remove', 'set', 'to'] as const
