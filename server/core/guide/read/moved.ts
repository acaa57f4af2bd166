import { isNumber, type Said, saysAny, type Word } from '../words/said'
import { wordSet } from '../words/sound'
import type { ShopNames } from '../names/shopNames'
import { isWayPaid } from '../words/vocabulary'
import { PEOPLE } from './counts'
import { heard } from './heard'
import { knows } from './known'
import { isGoods, mentionsIn } from './mentions'
import { isIn } from './runs'
import { verbAt } from './verbs'

/** Whether goods came to the shelf, left it, or were counted there. */
export type Moved = 'in' | 'out' | 'counted'

const LOST = 'damaged expired stolen wasted sample ownUse'.split(' ') as Parameters<
  Said['has']
>[0][]

const MORE =
  wordSet(`add jodo jod jodna jodi umero umeri umer umerya badhao badhado badha vadharo vadhari raise increase found naya naye nayi nava
  navi new opening plus zyada jyada vadhare extra`)
const FEWER =
  wordSet(`kam ocha ochi ochu less reduce ghatao nikalo nikal kadho kadhi remove hatao minus
  sold becha bechi bech vechi vechya vechyu`)
const OUT_OF = heard('(stock|godown) ((me|mein|ma) (se|thi)|mathi)|(stock|godown) (se|thi)')
/** "Stock me 20 kilo daalo" */
const INTO = heard('(stock|godown) (me|mein|ma)|(in|into) (the )?(stock|godown)')
const PUT = wordSet(
  'dalo dal daliye dala nakho nakh nakhi lo lelo rakho rakh rakha rakhi rakhe mukjo muki chadha chadhao put',
)
const COUNTED = wordSet(
  'count counted ginti gin gina gine gini ginyu ginya ganya ganatri ganine ginke tol tola tole toli tolyu physical total left bacha bachi bache bachya bachyu bachyo',
)

/** As the buttons of the stock say it, in every language: "stock in", "સ્ટોક આવ્યો". */
const [CALLED_IN, CALLED_OUT] = [
  heard('stock (in|aaya|aavyo|avyo)'),
  heard('stock (out|gaya|gayo)'),
]
const GOT = heard(
  `received|recd|rcvd|got|bought|kharida|kharidi|kharide|kharidya|kharidyu|
   purchase (kiya|kiye|ki #|kari|karya|karyo|karyu)`,
)

/** What came: goods; or money for them, as in "2 pen, 90 cash mila"; or people, as in "do ladke aaye". */
function cameAt(words: Said['words'], at: number): 'goods' | 'money' | 'people' | null {
  const verb = verbAt(words, at)
  if (verb?.does !== 'come') return null
  const [before, behind] = [words[at - 1], words[verb.end]]
  if (!before || !knows('money that came brings no goods')) return 'goods'
  const isSum = isNumber(before) && before.isNew && words.slice(0, at - 1).some(isNumber)
  const isPaid = isWayPaid(before) || (isNumber(before) && behind && isWayPaid(behind))
  if (before.isMoney || isSum || isPaid) return 'money'
  return PEOPLE.has(before.sound) ? 'people' : 'goods'
}

const hasCome = ({ words }: Said, what: 'goods' | 'money'): boolean =>
  words.some((_, at) => cameAt(words, at) === what)

/** "2 pen le gaya": whoever takes them along has them. */
export const isTakenAlong = ({ words }: Said): boolean =>
  words.some((_, at) => {
    const verb = verbAt(words, at)
    return verb?.does === 'take' && verb.isGone
  })

/** Whether goods left for somebody who need not be named. */
export const isPaidFor = (said: Said): boolean => isTakenAlong(said) || hasCome(said, 'money')

const CAME = (said: Said): boolean => GOT(said) || (!isTakenAlong(said) && hasCome(said, 'goods'))
/** "Le gaye", "toot gayi", "nikal gaya", "gaye" */
const WENT = heard('(gaya|gayi|gaye|gai|gayo|gayu|went|gone)|G')
/** What becomes of goods that nobody can sell any more, or that the shop used up. */
const SPENT = wordSet(`
  toota toote tooti tut tute tuta tuti tutya tutyu futa fute futi futya phoota phat phata phati fat fata fati fatyu gir gira gire giri
  dhol dhola dhole dholayu sad sada sadi sade sadyu sadya gal gala gali jal jala jali jale balyu bhig bhiga bhigi palalyu palalya leak
  leaked rotten spoilt spoiled threw thrown fenk fenka fenki fenke fenkya used use vapra vaprayu vaparyu vapryu lost missing kho khoya
  khovayu khovaya gum gayab khatam khatm fused cut reject rejected broke broken cracked burnt rusted write hard
  kata kat khol kapi kapyo kapyu nakhyo nakhyu nakhya`)
/** "Namak 50 hai", "stock me 12 kilo che" */
const IS_THERE = heard(
  '# ((?!(ka|ke|ki|no|na|nu|ni) )~ )?(hai|hain|che|chhe|thi|the|hati|hata)|(hai|hain|che|chhe) #|there (is|are)',
)

/** "Nahi, gaye": a verb alone turns round what stands on an open card. */
export const saysWay = (said: Said): boolean => CAME(said) || WENT(said)

/** Whether somebody said that goods came, and not only that there are more. */
export const cameIn = (said: Said): boolean => CALLED_IN(said) || CAME(said)

/** "Gear 40 hai" tells of no fall: what goods are called says nothing else. */
export function withGoodsNamed(said: Said, names: ShopNames): Said {
  const goods = mentionsIn(said, names).filter(isGoods)
  const words = said.words.map((word, at) =>
    !isNumber(word) && goods.some((one) => isIn(at, one)) ? { ...word, isName: true } : word,
  )
  const has: Said['has'] = (...meanings) =>
    words.some(({ means, isName }) => !isName && meanings.some((one) => means.has(one)))
  return { ...said, words, has }
}

export const saysSpent = ({ sound, isName }: Word): boolean => !isName && SPENT.has(sound)

/** Whether goods are gone of which nobody paid any: broken, eaten by mice, used up. */
export const isSpent = (said: Said): boolean => said.has(...LOST) || said.words.some(saysSpent)

export const isSold = heard(
  'sold|becha|beche|bechi|bech|bika|bike|biki|vecha|vechya|vechyu|vechyo|vechayu',
)

/** Which way goods went of which nobody is named; null where nothing tells. @param said with its goods named */
export function movedIn(said: Said): Moved | null {
  const isOutOf = knows('"stock se" is out of it') && OUT_OF(said)
  if (said.has(...LOST) || CALLED_OUT(said) || isOutOf) return 'out'
  if (CALLED_IN(said)) return 'in'
  if (saysAny(said, FEWER)) return 'out'
  if (saysAny(said, MORE) || (INTO(said) && saysAny(said, PUT))) return 'in'
  // "Ek bachcha 2 sabun le gaya": it sounds like what is left.
  if (isTakenAlong(said)) return 'out'
  if (saysAny(said, COUNTED)) return 'counted'
  if (CAME(said)) return 'in'
  if (WENT(said) || saysAny(said, SPENT)) return 'out'
  return (said.has('stock') && said.has('set')) || (IS_THERE(said) && said.words.some(isNumber))
    ? 'counted'
    : null
}
