import type { ShopNames } from '../names/shopNames'
import type { Said, Word } from '../words/said'
import { soundOf } from '../words/sound'
import { JOINING } from './happened'
import { mentionsIn } from './mentions'

/** "Cancel mat karo", "don't make a bill", "bill ન મોકલતા"; but "Ramesh na khata ma" is in his account. */
const DO_NOT =
  /(?<!\p{L})(?:mat|मत|dont|don['’]?t|do not|never)\s+\p{L}|(?<!\p{L})(?:na|ન|ના)\s+\p{L}+(?:ta|તા|તો)\s*(?:$|[,.;!?।\n])/iu
const NOT = new Set('mat dont don never not na'.split(' ').map(soundOf))

const isBreak = ({ isNew, isName, sound }: Word): boolean =>
  isNew || (!isName && JOINING.has(sound) && sound !== 'ne')

/**
 * Whether somebody says what is not to be done, and nothing else: no card does it all the same. "2 dosa, chutney mat
 * dena" still asks for dosas.
 */
export function isForbidden(said: Said, names: ShopNames): boolean {
  if (!DO_NOT.test(said.text)) return false
  const { words } = said
  const not = words.findIndex(({ sound, isName }) => !isName && NOT.has(sound))
  if (not < 0) return false
  const from = words.findLastIndex((word, at) => at <= not && isBreak(word))
  const next = words.findIndex((word, at) => at > not && isBreak(word))
  const isOutside = (at: number) => at < from || (next >= 0 && at >= next)
  return (
    !mentionsIn(said, names).some(({ kind, at }) => kind === 'goods' && isOutside(at)) &&
    !words.some(({ millis }, at) => millis !== undefined && isOutside(at))
  )
}
