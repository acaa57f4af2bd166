import { contacts } from '../../parties/parties'
import { enrolments } from '../../memberships/enrolments'
import type { Asked } from '../Asked'
import { soundsIn } from '../names/NameBook'
import type { KnownParty } from '../names/shopNames'
import { isOf } from '../words/said'

/** "Rohan ki fees": of a student the shop's list has only who pays for him. Several, where two are called so. */
export function payersOf({ shop, said }: Asked): KnownParty[] {
  const words = said.words.filter(({ isName }) => !isName)
  const sounds = new Set(words.map(({ sound }) => sound))
  // "Diya ki fees" is hers, and "kisne nahi diya" asks who has not given it.
  const isNamed = (first: string): boolean =>
    words.some(
      ({ sound, means }, at) => sound === first && (means.size === 0 || isOf(words[at + 1])),
    )
  const called = enrolments(shop)
    .list({ where: { section: 'coaching' } })
    .filter(({ status }) => status !== 'CANCELLED')
    .map(({ contactId, tradeFields }) => ({
      contactId,
      name: soundsIn(tradeFields?.studentName ?? ''),
    }))
    .filter(
      ({ name: [first, ...others] }) =>
        first !== undefined &&
        sounds.has(first) &&
        (isNamed(first) || others.some((sound) => sounds.has(sound))),
    )
  const whole = called.filter(({ name }) => name.every((sound) => sounds.has(sound)))
  const ids = new Set((whole.length > 0 ? whole : called).map(({ contactId }) => contactId))
  return [...ids].flatMap((id) => {
    const party = contacts(shop).find(id)
    return party ? { id, names: [party.displayName], party } : []
  })
}
