import { hissed, likeness } from '../names/alikeWords'
import { HONOURS, soundsIn } from '../names/NameBook'
import type { KnownParty, ShopNames } from '../names/shopNames'
import type { Said, Word } from '../words/said'
import { skeletonOf, wordSet } from '../words/sound'
import { JOINING } from '../words/vocabulary'
import { knows } from './known'
import { isGoods, isParty, mentionsIn } from './mentions'
import { isIn, partBehind, type Place } from './runs'

/** What stands beside a name where money or goods are spoken of. */
export const NO_NAMES = wordSet(`
  advance edvans token deposit kisht hafta installment maintenance fees bhada bhadu rent tempo petrol diesel udhaari purana juna jaldi only wapas`)

const isNameWord = ({ text, means, millis }: Word): boolean =>
  millis === undefined && means.size === 0 && /[\p{L}\p{M}]{2}/u.test(text)

const LEAST_SHARED = 0.7

/** "નેશનલ" is "National": how much of one word is left in another that is written in other letters. */
function sharedBy(one: string, other: string): number {
  const most = Math.min(one.length, other.length)
  let begun = 0
  while (begun < most && one[begun] === other[begun]) begun += 1
  let ended = 0
  while (ended < most - begun && one.at(-1 - ended) === other.at(-1 - ended)) ended += 1
  return (begun + ended) / Math.max(one.length, other.length)
}

/** Whether a word beside a part of a name may be the rest of it, however it is written. */
export function isOfName({ text, sound, millis }: Word, name: string): boolean {
  const own = soundsIn(name)
  if (millis !== undefined) return own.includes(String(millis / 1000))
  // "M K" and "MK"
  if (own.slice(0, 2).join('') === text.toLowerCase()) return true
  const bare = (word: string) => hissed(skeletonOf(word))
  return own.some(
    (written) =>
      likeness(sound, written) > 0 || sharedBy(bare(sound), bare(written)) >= LEAST_SHARED,
  )
}

/** Whether a name begins with this word: "garage" and "house" alone are no firm whose name ends so. */
export const isCalledSo = ({ sound }: Word, found: readonly KnownParty[]): boolean =>
  found.some(({ names }) => names.some((name) => likeness(sound, soundsIn(name)[0] ?? '') > 0))

/** Whether all of a record's name was said, so that more beside it may only tell who that is. */
const isAll = ({ names }: KnownParty, length: number): boolean =>
  names.some(
    (name) =>
      soundsIn(name).filter((sound) => !HONOURS.has(sound) && !JOINING.has(sound)).length <= length,
  )

/**
 * The whole name of somebody whom the shop does not have, where only a part of it is somebody else's: "Suresh Patel ne
 * 500 diye" is no money from Ramesh Patel, nor is that of "Hotel Annapurna" from the Hotel Rajwadi.
 */
export function strangersName(
  said: Said,
  names: ShopNames,
  mention: Place & { found: readonly KnownParty[] },
): Place | null {
  const { words } = said
  const { found } = mention
  const isWhole = found.every((one) => isAll(one, mention.end - mention.at))
  if (isWhole || !knows('a part of a name is nobody else')) return null
  const named = mentionsIn(said, names)
  const goods = named.filter(isGoods)
  const isMore = (place: number) => {
    const word = words[place]
    return word !== undefined && !goods.some((one) => isIn(place, one)) && isNameWord(word)
  }
  let { at, end } = mention
  if (!isCalledSo(words[at]!, found)) while (!words[at]!.isNew && isMore(at - 1)) at -= 1

  let last = end
  while (words[last]?.isNew === false && isMore(last)) last += 1
  // "Suresh Patel 2 soap": a surname that others have, too.
  const next = named.filter(isParty).find((one) => one.at === end)
  const isSurname =
    knows('a surname of others is no part of this name') &&
    next !== undefined &&
    !isCalledSo(words[end]!, next.found)
  if (last > end && (isSurname || partBehind(said, last))) end = last
  const more = [...words.slice(at, mention.at), ...words.slice(mention.end, end)].filter(
    ({ sound }) => !HONOURS.has(sound),
  )
  const isMeant = ({ names: own }: KnownParty) =>
    own.some((name) => more.every((word) => isOfName(word, name)))
  return found.some(isMeant) ? null : { at, end }
}
