/*
 * Small building blocks from which the rules make their tests. Word patterns go through heard and
 * raw patterns through a regular expression; both give a function from a sentence to true or
 * false, so they can be joined freely by anyOf. The helpers that need the shop's names take the
 * whole Asked instead.
 */
import type { Asked } from '../Asked'
import { heard } from '../read/heard'
import { isGoods, mentionsIn } from '../read/mentions'
import { partyOf, theParty } from '../read/party'
import { isIn } from '../read/runs'
import type { Said } from '../words/said'
import { isWayPaid } from '../words/vocabulary'

export const MONEY = ['payment', 'pay_supplier', 'expense']
export const GOODS = ['sale', 'purchase']

/**
 * Both patterns are prepared once, when the test is made, and not for each sentence. A match of
 * the second overrules the first; if it is left out, nothing can.
 */
export const hears = (source: string, but = '') => {
  const [is, isNot] = [heard(source), but ? heard(but) : () => false]
  return (said: Said) => is(said) && !isNot(said)
}
/**
 * The pattern must not carry the g or y flag: test would then remember its position and could miss
 * a match in the next sentence.
 */
export const reads = (pattern: RegExp) => (said: Said) => pattern.test(said.text)
/**
 * It stops at the first test that holds, and is false for no tests.
 */
export const anyOf =
  (...tests: ((said: Said) => boolean)[]) =>
  (said: Said) =>
    tests.some((test) => test(said))
export const NOT = '((hi|j) )?(nahi|nahin|nai|nathi|not|never|didn|hasn|haven|wasn)'
/** "Did Gita pay?", "diye kya" */
export const isQuestion = anyOf(
  hears('V kya'),
  reads(
    /^(?:did|has|have|was|kya|क्या|શું)\s|\s(?:kya|क्या|શું|(?:ya|ke|or|या|કે) (?:nahi|nahin|nai|not|नहीं|નહીં|નહિ))\s*[?.]?$/iu,
  ),
)

/** "Can you mark it ready?" asks for work. */
export const endsAsking = reads(/(?<!^(?:can|could|will|would|please)\b.*)\?\s*$/iu)

/** "Kopi kitni hai" */
export const COUNTS = heard('kitna|kitne|kitni|ketla|ketlu|ketlo|ketli|much|many')
export const isHowMuch = heard(
  '(kitna|kitne|kitni|ketla|ketlu|ketlo|ketli|much|many)( ~){0,3} (V|gaya|gayi|gaye|gayu|gayo)',
)
/** "Power bank 999 karo" and "memory card 450 karo" are goods. */
export const saysHowPaid = ({ said, names }: Asked): boolean =>
  said.words.some(
    (word, at) =>
      !word.isName &&
      isWayPaid(word) &&
      !mentionsIn(said, names).some((one) => isGoods(one) && isIn(at, one)),
  )
export const hasCome = heard('C')
export const saysIncomeTax = heard('(advance|income) tax|aaykar|aavakvero')
export const saysLoan = heard('loan|loans|lon')
/**
 * Undefined where theParty settles on nobody, so callers must allow for that.
 */
export const partyIn = ({ said, names }: Asked) => theParty(partyOf(said, names))?.party
