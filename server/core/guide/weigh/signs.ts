import type { ShopNames } from '../names/shopNames'
import { monthIn } from '../read/days'
import { type Mention, mentionsIn } from '../read/mentions'
import { isNumber, type Said, type Word } from '../words/said'
import { soundOf } from '../words/sound'

const LONG = 1_000_000
const MIDDLE = 100_000

/** What kind of number it is tells more than which. */
function numberSign({ millis = 0, unit, isMoney }: Word): string {
  if (isMoney) return '#rs'
  if (unit) return '#of'
  return millis >= LONG ? '#long' : millis >= MIDDLE ? '#middle' : '#short'
}

function mentionSign(mention: Mention): string {
  if (mention.kind === 'party') {
    const types = new Set(mention.found.map(({ party }) => party.type))
    return types.size === 1 && types.has('VENDOR') ? '@seller' : '@buyer'
  }
  return mention.found.every(({ isService }) => isService) ? '@work' : '@goods'
}

/** "In October" asks what "last month" does. */
const MONTH = soundOf('mahine')

/** The question with its names and numbers as what they are: "@buyer ne #long diye". */
function plainly({ words }: Said, mentions: readonly Mention[]): string[] {
  const plain: string[] = []
  for (let at = 0; at < words.length;) {
    const mention = mentions.find((one) => one.at === at)
    const word = words[at]!
    // A job "by 28 december" has a day.
    const isMonth = monthIn(word) !== undefined && !isNumber(words[at - 1])
    const sound = isMonth ? MONTH : word.sound
    plain.push(
      mention ? mentionSign(mention) : word.millis === undefined ? sound : numberSign(word),
    )
    at = mention?.end ?? at + 1
  }
  return plain.filter(Boolean)
}

const SHORTEST = 3
const LONGEST = 5

/** A spelling that nobody has listed still shares most of its pieces with the others. */
function piecesOf(sound: string): string[] {
  const word = `<${sound}>`
  const pieces: string[] = []
  for (let length = SHORTEST; length <= LONGEST; length += 1) {
    for (let at = 0; at + length <= word.length; at += 1) pieces.push(word.slice(at, at + length))
  }
  return pieces
}

/** All that speaks for one answer or another, each sign with how much it counts. */
export function signsOf(said: Said, names: ShopNames): Map<string, number> {
  const mentions = mentionsIn(said, names)
  const plain = plainly(said, mentions)
  const signs = new Map<string, number>()
  const add = (sign: string, weight = 1) => signs.set(sign, Math.max(signs.get(sign) ?? 0, weight))

  for (const word of plain) {
    add(word)
    if (/^[a-z]/.test(word)) for (const piece of piecesOf(word)) add(`~${piece}`, 0.3)
  }
  const framed = ['^', ...plain, '$']
  framed.slice(1).forEach((word, at) => add(`${framed[at]} ${word}`))
  plain.slice(2).forEach((word, at) => add(`${plain[at]} _ ${word}`, 0.5))
  for (const { sound, means, isName, millis } of said.words) {
    if (millis !== undefined) continue
    // What a name is made of may tell, too: a plan, a room, the stitching of something.
    add(`=${sound}`, 0.5)
    if (!isName) for (const meaning of means) add(`*${meaning}`, 0.5)
  }
  const kinds = plain.filter((word) => /^[@#]/.test(word))
  add(`[${[...new Set(kinds)].toSorted().join(' ')}]`)
  kinds.forEach((kind, at) => {
    if (kinds.indexOf(kind) !== at) add(`${kind} ${kind}`, 0.5)
  })
  for (const [name, fact] of Object.entries(said.facts)) if (fact) add(`!${name}`)
  if (said.text.endsWith('?')) add('?')
  add(`length ${Math.min(6, plain.length)}`, 0.5)
  return signs
}
