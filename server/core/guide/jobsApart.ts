import type { GuideReply } from '#/assistant/rules/guideReply'
import { answer, type Asked, cardChoice, say } from './Asked'
import { WORKS } from './prepare/works'
import { isParty, mentionsIn } from './read/mentions'
import { isNumber } from './words/said'
import { wordSet } from './words/sound'

const WITH_PARTY = ['payment', 'pay_supplier', 'sale', 'purchase', 'credit_note']

const AND = wordSet('aur and ane or tatha')

/**
 * "Gupta ko 3000 diye aur Mahavir ko 2000": two jobs in one breath. One card would lose the one of them, or give its sum
 * to the other, so each is a choice with a card of its own.
 */
export function jobsApart(asked: Asked, key: string): GuideReply | null {
  const work = WITH_PARTY.includes(key) && WORKS.get(key)
  if (!work) return null
  const { said, names } = asked
  const [first, second, ...more] = mentionsIn(said, names).filter(isParty)
  if (!first || !second || more.length > 0 || first.found[0] === second.found[0]) return null
  const { words } = said
  const cut = words.findIndex(
    ({ isNew, isName, sound }, at) =>
      at >= first.end && at <= second.at && (isNew || (!isName && AND.has(sound))),
  )
  if (cut < 0) return null
  const without = (from: number, to: number) => words.filter((_, at) => at < from || at >= to)
  // "Ramesh aur Sunita ko 2 kilo cheeni" is a bill for each of them.
  const isForBoth = key === 'sale' && second.at === first.end + 1
  const halves = isForBoth
    ? [without(first.end, second.end), without(first.at, second.at)]
    : [words.slice(0, cut), words.slice(cut)]
  if (!halves.every((half) => half.some(isNumber))) return null
  const choices = halves.map((half, at) => {
    const [party] = (at === 0 ? first : second).found
    const own = { ...asked, said: { ...said, words: half } }
    return cardChoice(party?.party.displayName ?? '', work.prepare(own))
  })
  return { ...answer(asked, say(asked, 'oneByOne')), choices }
}
