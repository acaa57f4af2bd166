/*
 * Tells every member of the shop its registrations and whether WhatsApp is connected, in one read
 * that changes nothing.
 */
import { isConnected } from '../../core/messages/settings'
import { registrationsOf } from '../../core/business/registrations'
import { area } from '../../frame/area'
import { everyMember } from '../../frame/rights'

export const answers = area({
  answers: {
    'GET /integrations/channels': everyMember(({ shop }) => ({
      registration: registrationsOf(shop),
      whatsapp: isConnected(shop, 'whatsapp'),
    })),
  },
})
