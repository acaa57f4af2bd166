import { profileFor } from '#/trade/rules/profileFor'
import { businessOf } from '../../business/business'
import { projects, type SavedProject } from '../../projects/projects'
import type { Asked } from '../Asked'
import { likeness } from '../names/alikeWords'
import { soundsIn } from '../names/NameBook'
import { isNumber, isOf, type Said, withWords, type Word } from '../words/said'
import { wordSet } from '../words/sound'

const SITE = wordSet('site project')

/** "Hotel" is no hostel, though one letter parts them. */
const LEAST_LIKE = 0.65

const isCalled = ({ name }: SavedProject, { sound }: Word): boolean =>
  soundsIn(name).some((written) => likeness(sound, written) >= LEAST_LIKE)

/**
 * The open site that is named right before "site", as in "school ki site", and the question without it: those words are
 * neither whom was paid nor what for. What stands behind is mostly the cost: "site labour 3000".
 */
export function siteIn({ shop, said, can }: Asked): { siteId: string | null; said: Said } {
  const { words } = said
  const none = { siteId: null, said }
  const end = words.findIndex(({ sound }) => SITE.has(sound))
  if (end < 1 || !can('billing.read')) return none
  const { industryType, tradeSections } = businessOf(shop)
  if (!profileFor(industryType, tradeSections).docs.includes('contractProject')) return none

  const last = isOf(words[end - 1]) ? end - 1 : end
  let at = last
  let found = projects(shop)
    .list()
    .filter(({ status }) => status === 'ACTIVE' || status === 'ON_HOLD')
  // Of two hostels the word before tells which.
  while (at > 0 && !words[at]!.isNew && !isNumber(words[at - 1])) {
    const called = found.filter((site) => isCalled(site, words[at - 1]!))
    if (called.length === 0) break
    found = called
    at -= 1
  }
  if (at === last) return none
  // Something stays in their place: "for the school site cement 5000" is not for the cement.
  const place = { ...words[end]!, sound: '', isName: false, means: new Set(['glue'] as const) }
  const others = [...words.slice(0, at), place, ...words.slice(end + 1)]
  // Where several are called so, the card asks.
  return { siteId: found.length === 1 ? found[0]!.id : null, said: withWords(said, others) }
}
