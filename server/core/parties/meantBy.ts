import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { HONOURS, soundsIn } from '../guide/names/NameBook'
import { shopNames } from '../guide/names/shopNames'
import type { Contact } from './parties'

const TITLE = /^\s*(?:m\/s|messrs|shri|smt|मेसर्स|श्रीमती|श्री|મેસર્સ|શ્રીમતી|શ્રી)(?![\p{L}\p{M}])[.\s]*/iu

/** Of a hundred Rameshes none is meant, and what each of them owes takes long to read. */
const MOST = 20

/**
 * Whom people may mean by a name that nobody has to the letter: "હંસાબેન" or "Hansaben" is હંસાબેન લાઠિયા. Good enough for
 * a question that names them in full, and for nothing that is done unasked.
 */
export function meantBy(
  shop: Shop,
  parties: readonly Saved<Contact>[],
  typed: string,
): Saved<Contact>[] {
  const sounds = soundsIn(typed.replace(TITLE, ''))
  // An uncle is nobody of the list.
  if (sounds.every((sound) => HONOURS.has(sound))) return []
  const { parties: book } = shopNames(shop, { parties: true, items: false })
  const found = new Set(book.find(sounds).map(({ id }) => id))
  return found.size > MOST ? [] : parties.filter(({ id }) => found.has(id))
}
