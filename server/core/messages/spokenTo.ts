import { LANGUAGES, type Lang } from '#/i18n/tr'
import type { Shop } from '../../frame/shop'
import { languageSpokenBy } from '../devices/devices'
import { contacts } from '../parties/parties'

const known = (lang: string | null | undefined): Lang | undefined =>
  LANGUAGES.find(({ code }) => code === lang)?.code

/** That of the owner's phone: whoever runs the shop knows what is spoken in it. */
export function shopLanguage(shop: Shop): Lang {
  const owners = shop.rows<{ id: string }>(
    `SELECT user_id AS id FROM members WHERE business_id = :business AND role = 'owner' ORDER BY rowid`,
  )
  for (const { id } of owners) {
    const lang = known(languageSpokenBy(shop, id))
    if (lang) return lang
  }
  return 'en'
}

/** In which a customer is written to: the one that was last chosen for them, else the shop's. */
export const languageOfParty = (shop: Shop, contactId: string): Lang =>
  known(contacts(shop).find(contactId)?.messageLang) ?? shopLanguage(shop)
