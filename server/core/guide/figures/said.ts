import type { GuideReply } from '#/assistant/rules/guideReply'
import { contacts } from '../../parties/parties'
import { answer, type Asked, say } from '../Asked'
import type { KnownItem, KnownParty } from '../names/shopNames'
import { openParty } from '../read/byName'
import { mentionsIn } from '../read/mentions'
import { partyOf, theParty } from '../read/party'
import { periodIn, spanText } from './periods'

export const partyName = ({ shop }: Asked, id: string | null | undefined): string =>
  (id && contacts(shop).find(id)?.displayName) || '—'

/** The days that a figure is asked of, of one party where that is named, and how both stand beside it. */
export function scopeOf(asked: Asked, usual?: 'month') {
  const days = periodIn(asked, usual)
  const party = theParty(partyOf(asked.said, asked.names))
  const name = party?.party.displayName
  return {
    days: { ...days, ...(party && { contactId: party.id }) },
    name,
    text: [name, spanText(asked, days)].filter(Boolean).join(', '),
  }
}

/** Goods and services that a question names, all that are called so. */
export const itemsIn = ({ said, names }: Asked): readonly KnownItem[] => {
  const of = (only?: 'goods') =>
    mentionsIn(said, names, only).flatMap((one) => (one.kind === 'goods' ? one.found : []))
  const found = of()
  return found.length > 0 ? found : of('goods')
}

/** Tells of the one that is named, or asks who is. */
export function ofParty(asked: Asked, tell: (one: KnownParty) => GuideReply): GuideReply {
  const who = partyOf(asked.said, asked.names, 'any', undefined, true)
  const one = theParty(who)
  return one ? tell(one) : answer(asked, openParty(asked, who) ?? say(asked, 'sayWho'))
}

/** Tells of each item that is named; without any it asks which. */
export function ofItems(
  asked: Asked,
  tell: (items: readonly KnownItem[]) => GuideReply,
): GuideReply {
  const items = itemsIn(asked)
  return items.length > 0 ? tell(items) : answer(asked, say(asked, 'sayWhat'))
}
