import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { addressOf } from './reach'
import { isConnected } from './settings'

/** Where the shop's own WhatsApp number reaches a customer. Without one, phones open the user's own. */
export function whatsappOf(shop: Shop, contactId: string | null): string {
  if (!isConnected(shop, 'whatsapp')) {
    refuse(409, 'WHATSAPP_NOT_CONNECTED', 'Your WhatsApp business number is not connected.')
  }
  const contact = contactId ? contacts(shop).find(contactId) : null
  const number = contact && addressOf(shop, contact, 'whatsapp')
  return number ?? refuse(422, 'NO_PHONE', 'No mobile number on the party')
}
