import { hasYard } from '../../mandi/hasYard'
import type { Asked } from '../Asked'
import { heard } from './heard'
import { mentionsIn } from './mentions'

/** By its letters: it sounds like the name Kishan. */
const FARMER = /^(?:farmers?|kisano?n?|khedut[oa]?|किसान(?:ों)?|खेडूत|ખેડ[ૂુ]ત(?:ો)?)$/iu
const isOwed = heard('dena|dene|deni|aapva na|aapva no|aapvana|aapvano|owe|owed|pay|baki|baaki')
const arePattisOpen = heard(
  '(patti|pattis|pattiya|pattiyan|pattiyon).* (not paid|baki|baaki|unpaid|due|pending)|(unpaid|pending|baki) (patti|pattis)',
)

/** "Pending patti banao" wants one. */
const isToMake = heard('banao|banani|banavo|banavvi|make')

/**
 * Whether all that farmers get for their crop is asked for, and not what one of them does, nor a firm that is called so.
 * Elsewhere they get money for milk, or pay rent.
 */
export function asksForFarmers({ shop, said, names }: Asked): boolean {
  const parties = mentionsIn(said, names, 'party')
  if (arePattisOpen(said)) return parties.length === 0 && !isToMake(said)
  const at = said.words.findIndex(({ text }) => FARMER.test(text))
  const isAlone = parties.every((one) => one.at === at && one.end === at + 1)
  return at >= 0 && isOwed(said) && isAlone && hasYard(shop)
}
