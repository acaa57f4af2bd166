import { contacts } from '../../parties/parties'
import { enrolments } from '../../memberships/enrolments'
import type { Asked } from '../Asked'
import { soundsIn } from '../names/NameBook'
import type { KnownParty } from '../names/shopNames'

/** "Rohan ki fees": of a student the shop's list has only who pays for him. Several, where two are called so. */
export function payersOf({ shop, said }: Asked): KnownParty[] {
  const sounds = new Set(said.words.flatMap(({ sound, isName }) => (isName ? [] : sound)))
  const called = enrolments(shop)
    .list({ where: { section: 'coaching' } })
    .filter(({ status }) => status !== 'CANCELLED')
    .map(({ contactId, tradeFields }) => ({
      contactId,
      name: soundsIn(tradeFields?.studentName ?? ''),
    }))
    .filter(({ name: [first] }) => first !== undefined && sounds.has(first))
  const whole = called.filter(({ name }) => name.every((sound) => sounds.has(sound)))
  const ids = new Set((whole.length > 0 ? whole : called).map(({ contactId }) => contactId))
  return [...ids].flatMap((id) => {
    const party = contacts(shop).find(id)
    return party ? { id, names: [party.displayName], party } : []
  })
}
