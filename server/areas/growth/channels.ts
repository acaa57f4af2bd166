import { registrationsOf } from '../../core/registrations'
import { area } from '../../frame/area'
import { everyMember } from '../../frame/rights'

export const answers = area({
  answers: {
    // This server has no WhatsApp business number to send from.
    'GET /integrations/channels': everyMember(({ shop }) => ({
      registration: registrationsOf(shop),
      whatsapp: false,
    })),
  },
})
