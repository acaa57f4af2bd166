import { type RefillLang, refillLangOf } from '#/desks/retail/pharmacy/rules/refills'
import type { Shop } from '../../frame/shop'
import { languageSpokenBy } from '../devices/devices'
import { contacts } from '../parties/parties'

/** That of the owner's phone: whoever runs the shop knows what is spoken in it. */
export function shopLanguage(shop: Shop): RefillLang {
  const owners = shop.rows<{ id: string }>(
    `SELECT user_id AS id FROM members WHERE business_id = :business AND role = 'owner' ORDER BY rowid`,
  )
  for (const { id } of owners) {
    const lang = refillLangOf(languageSpokenBy(shop, id), null)
    if (lang) return lang
  }
  return 'en'
}

/** In which a customer is written to: the one that was last chosen for them, else the shop's. */
export const languageOfParty = (shop: Shop, contactId: string): RefillLang =>
  contacts(shop).find(contactId)?.messageLang ?? shopLanguage(shop)
