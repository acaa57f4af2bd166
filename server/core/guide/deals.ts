import type { Asked } from './Asked'
import { dealIn, isForTheirSake, isWhatFor, type Way, worthIn } from './read/deal'
import { heard } from './read/heard'
import { isGoods, mentionsIn } from './read/mentions'
import { cameIn, isPaidFor } from './read/moved'
import { partyOf } from './read/party'
import { isCalledSo } from './read/strangers'
import { verbIn } from './read/verbs'
import type { Weighed } from './weigh/weigh'

/** The work of money, of goods, and of goods that go back, by which way they went. */
const WORKS = {
  money: { in: 'payment', out: 'pay_supplier' },
  goods: { in: 'purchase', out: 'sale' },
  back: { in: 'credit_note', out: 'way:notes' },
} as const satisfies Record<string, Readonly<Record<Way, string>>>
type Kind = keyof typeof WORKS

const DEALS: readonly string[] = [...Object.values(WORKS.money), ...Object.values(WORKS.goods)]

/** What whoever only buys, or only sells, does where nobody said it. */
const USUAL = {
  CUSTOMER: { money: 'in', goods: 'out', back: 'in' },
  VENDOR: { money: 'out', goods: 'in', back: 'out' },
} as const satisfies Record<string, Readonly<Record<Kind, Way>>>

/** "Bharat ko 500 mil gaye" */
const hasGot = heard('G|ko .*(mil|mila|mile|mili)')

/** Which way each went; null where neither the words nor the party tell, and nothing where that is no question. */
function waysOf({ said, names }: Asked): Readonly<Partial<Record<Kind, Way | null>>> | null {
  const who = partyOf(said, names)
  const [type, ...others] = new Set(who.found.map(({ party }) => party.type))
  if (isForTheirSake(said)) return null
  const verb = verbIn(said)
  // "Bharat ke liye 500 aaye": they are his, or he paid them.
  if (who.part === 'to' && verb?.does === 'come' && !hasGot(said))
    return { money: null, goods: null, back: null }
  const { way, isToThem } = dealIn(said, names)
  // Goods to and from somebody whom the shop does not have go as to others; money to them may be spent.
  if (!type) {
    if (way && ['to', 'from'].includes(who.part ?? '')) return { goods: way, back: way }
    // "18 namak 20 ke bhav aaye" sells none.
    const areGoods = who.spoken === null && mentionsIn(said, names).some(isGoods)
    if (!areGoods) return null
    return cameIn(said) ? { goods: 'in' } : isPaidFor(said) ? { goods: 'out' } : null
  }
  if (others.length > 0 || type === 'BOTH') return { money: way, goods: way, back: way }
  const usual = USUAL[type]
  // Goods from somebody who only buys may be a purchase, or come back.
  const isOdd = way !== null && verb !== null && way !== usual.goods
  // "Gita ko chawal wapas bheja" brings nothing back; Gujarati says "ne" of both.
  const back = type === 'CUSTOMER' && isToThem && verb?.tongue !== 'gu' ? null : usual.back
  return { money: way ?? usual.money, goods: isOdd ? null : usual.goods, back }
}

interface Told {
  all: readonly Weighed[]
  /** The work that follows where all was said. */
  known: string | null
}

/**
 * Money that came is not weighed against money that went, nor a sale against a purchase: who gave what to whom tells that.
 * The weights choose among what is left.
 */
export function withDeal(asked: Asked, weighed: readonly Weighed[]): Told {
  const ways = waysOf(asked)
  if (!ways) return { all: weighed, known: null }
  const { said, names } = asked
  const shares = new Map(weighed.map(({ key, share }) => [key, share]))
  const sumOf = (keys: readonly string[]) =>
    keys.reduce((sum, key) => sum + (shares.get(key) ?? 0), 0)
  /** Gives one answer the shares of others, unless it was ruled out. */
  const move = (from: readonly string[], to: string | null): string | null => {
    if (to === null || !shares.has(to)) return null
    const keys = new Set([...from, to])
    const sum = sumOf([...keys])
    for (const key of keys) shares.delete(key)
    shares.set(to, sum)
    return to
  }
  const workOf = (kind: Kind) => {
    const way = ways[kind]
    return way ? move(Object.values(WORKS[kind]), WORKS[kind][way]) : null
  }
  const isBack = said.has('back')
  const back = isBack ? workOf('back') : null
  const works = { money: workOf('money'), goods: isBack ? back : workOf('goods') }
  const { way, what, isToThem } = dealIn(said, names)
  const isWorth = worthIn(said) !== null
  if (isWorth) move(DEALS, works.goods)
  // "Suresh ne 3 switch return kiye"
  const isLikely = isWorth || back !== null || sumOf([...DEALS, 'expense']) > sumOf(['ask', 'none'])
  const isKnown = what && way && ways.money !== undefined && verbIn(said) && isLikely
  const isTold =
    isKnown ||
    (isWorth && works.goods && (verbIn(said) || works.goods === 'purchase') && !said.has('owed'))
  const isTheirs = isToThem || isWorth || said.has('bill')
  const known =
    what && isTold ? move([...DEALS, 'ask', ...(isTheirs ? ['expense'] : [])], works[what]) : null
  const all = [...shares].map(([key, share]) => ({ key, share }))
  return { all: all.toSorted((a, b) => b.share - a.share), known }
}

/** "Kiraya 6000 aaya", "raddi bechi 300 ki"; "jhadu 230 ka aaya" and "light bill 3400 aaya" are to be paid. */
const isReceived = heard(
  `refund|cashback|sold|bech|becha|beche|bechi|vechi|vecha|vechya|vechyu|(got|received) #|(?<!bill .*)# ((?!(ka|ke|ki|no|na|nu|ni) )~ )?C`,
)

/** "Saree advance 500 paid" and "gold chain balance 15000 upi" make no bill of their own. */
const isOnAccount = heard('payment|advance|token|balance|baki|emi|refund|cleared')

/** Where neither the words nor the party tell the way, both are offered. */
export function eitherWay(asked: Asked, key: string): readonly string[] | null {
  const goods = mentionsIn(asked.said, asked.names).find(({ kind }) => kind === 'goods')
  const { place, found, part } = partyOf(asked.said, asked.names)
  const verb = verbIn(asked.said)
  // "Power bank 1199 paid" tells of a bill that it is paid, and not who paid.
  const isDone =
    verb?.does === 'give' && verb.tongue === 'en' && verb.end === asked.said.words.length
  const saysWho = part || (verb && !isDone)
  // "Took 650 from Meera for oil change", "Meera oil change 650 upi": a bill of its own, or it pays one.
  const isOwn = goods && !isOnAccount(asked.said)
  if (key === 'payment' && isOwn && (isWhatFor(asked.said, goods) || !saysWho))
    return ['sale', 'payment']
  if (key === 'expense' && isReceived(asked.said)) return ['expense', 'payment']
  // "Navjyot me 40 lunch box gaye" is more than a count of the shelf.
  const deal = dealIn(asked.said, asked.names)
  if (key === 'stock' && place && isCalledSo(asked.said.words[place.at]!, found))
    return [deal.way === 'in' ? 'purchase' : 'sale', 'stock']
  // "Changed Tina's display, took 2200", "Tina ka cheque clear ho gaya": nobody said that she got it.
  if (key === 'pay_supplier' && !deal.isToThem && found[0]?.party.type === 'CUSTOMER')
    return [goods ? 'sale' : 'expense', 'payment']
  const kind = (['money', 'goods', 'back'] as const).find((one) =>
    Object.values<string>(WORKS[one]).includes(key),
  )
  return kind && waysOf(asked)?.[kind] === null ? Object.values(WORKS[kind]) : null
}
