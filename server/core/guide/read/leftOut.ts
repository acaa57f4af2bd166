import type { ShopNames } from '../names/shopNames'
import type { Said, Word } from '../words/said'
import { wordSet } from '../words/sound'
import { mentionsIn } from './mentions'
import type { Place } from './runs'

const NOT = wordSet('nahi nahin nai nathi mat')
const WITHOUT = wordSet('without bina except sivay not')
const WANTED = wordSet('chahiye joie joiye joitu joita do dena karo lena')

/** "Insulin nahi", "notebook mat do", "no onion", "butter... no, only paneer": goods that are named to be left out. */
export function isLeftOut({ words }: Said, { at, end }: Place): boolean {
  const [before, next, after] = [words[at - 1], words[end], words[end + 1]]
  const isNo = (word: Word | undefined) =>
    /^(?:no|na|ना|ના)$/i.test(word?.text ?? '') && word?.isNew === true
  return (
    (next !== undefined && !next.isName && NOT.has(next.sound)) ||
    (isNo(next) && after?.isNew === true) ||
    (before !== undefined && (WITHOUT.has(before.sound) || isNo(before)))
  )
}

/** What is asked for beside them: "2 stapler, glue nahi chahiye" is about staplers. */
export function withoutLeftOut(said: Said, names: ShopNames): Said {
  const goods = mentionsIn(said, names).filter(({ kind }) => kind === 'goods')
  const gone = goods.filter((one) => isLeftOut(said, one))
  if (gone.length === 0 || gone.length === goods.length) return said
  const isGone = (at: number) =>
    gone.some((one) => {
      const isWanted = WANTED.has(said.words[one.end + 1]?.sound ?? '')
      const isBehind = NOT.has(said.words[one.end]?.sound ?? '')
      return at >= one.at && at < one.end + (isBehind ? (isWanted ? 2 : 1) : 0)
    })
  return { ...said, words: said.words.filter((_, at) => !isGone(at)) }
}
