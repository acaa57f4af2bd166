import type { OpenFields } from '../Asked'
import type { Said, Word } from '../words/said'
import { soundOf } from '../words/sound'
import { unitWord } from '../words/units'
import type { ShopNames } from '../names/shopNames'
import { verbIn } from './verbs'
import { mentionsIn } from './mentions'
import { textIn } from './openFields'
import { textOf } from './runs'

const sounds = (words: string) => new Set(words.split(' ').map(soundOf))
const NO = sounds(
  'nahi nahin nai na no not nathi sorry galat matlab oops wait arre are actually rather',
)
const MORE = sounds('aur ane and also plus')
const FILLS = sounds(
  'make it karo kar kardo do dedo rakho ka ke ki ko ne se thi no nu na for to from hai he tha the rate bhav likho bolo only sirf total',
)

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

/**
 * What was said first, as it stands after "nahi 500", "make it 3 kilo", "nahi, Monika ko" or "aur 2 kilo chawal". A number
 * takes the place of the one that it is most like.
 *
 * @returns null where it corrects nothing
 */
export function corrected(
  said: Said,
  names: ShopNames,
  read: (text: string) => Said,
  fields: OpenFields,
): string | null {
  const before = textIn(fields, 'said')
  const first = said.words.findIndex(({ sound, isName }) => isName || !NO.has(sound))
  const words = said.words.slice(Math.max(0, first))
  if (!before || words.length === 0) return null
  const isNo = first > 0
  const now = { ...said, words }
  const mentions = mentionsIn(now, names)
  const numbers = words.filter(({ millis }) => millis !== undefined)
  const kinds = new Set(mentions.map(({ kind }) => kind))
  if (MORE.has(words[0]!.sound) && kinds.has('goods')) return before + words.map(typed).join('')
  // "Nahi do" are two.
  const isTwo = isNo && words.length === 1 && words[0]!.sound === 'do'
  if (isTwo) numbers.push({ ...words[0]!, millis: 2000, text: '2' })
  const isMention = (at: number) => mentions.some((one) => at >= one.at && at < one.end)
  const isFragment = words.every(
    ({ sound, millis }, at) => millis !== undefined || isMention(at) || FILLS.has(sound),
  )
  // "2000 Gita ko" is other work.
  const isPart = isFragment && !verbIn(now) && !kinds.has('goods') && !(kinds.size && numbers[0])
  if (!(isNo || isPart) || (kinds.size === 0 && numbers.length === 0)) return null

  const old = read(before)
  const there = mentionsIn(old, names)
  const texts = old.words.map(typed)
  const free = old.words.filter(
    ({ millis }, at) => millis !== undefined && !there.some((one) => at >= one.at && at < one.end),
  )
  for (const number of numbers) {
    const same = free.filter(({ unit }) => !number.unit || unit === number.unit)
    const [nearest] = (same.length > 0 ? same : free).toSorted(
      (a, b) => farOff(a, number) - farOff(b, number),
    )
    if (!nearest) texts.push(typed(number, 1))
    else {
      texts[old.words.indexOf(nearest)] = typed({ ...nearest, ...number, isNew: nearest.isNew }, 1)
      free.splice(free.indexOf(nearest), 1)
    }
  }
  for (const kind of ['goods', 'party'] as const) {
    const one = mentions.find((mention) => mention.kind === kind)
    const place = there.findLast((mention) => mention.kind === kind)
    const name = one && ` ${textOf(words.slice(one.at, one.end))}`
    if (name && place) texts.fill('', place.at, place.end)[place.at] = name
    else if (name) texts[0] = `${name}${texts[0] ?? ''}`
  }
  return texts.join('').trim()
}
