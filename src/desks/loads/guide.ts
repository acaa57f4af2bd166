/*
 * Describes the tile and chemical load screens for the assistant: the route of each, its subject,
 * search words in English, Hindi and Gujarati, and related areas.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

/**
 * Built once when the module loads, so its texts go through trk, not the tr that screens call
 * while rendering.
 */
export const loadsGuide: AreaGuide = {
  screens: [
    {
      id: 'tiles',
      route: { name: 'tiles' },
      title: trk('Tile loads'),
      about: trk('Truck loads, the truck-wise list and the broker commission'),
      words:
        'tiles^5 truck^5 load cartons broker commission shade टाइल^5 ट्रक^5 दलाल टाइल्स ટાઇલ^5 ટ્રક^5 દલાલ',
      related: ['items', 'newInvoice'],
    },
    {
      id: 'chemicals',
      route: { name: 'chemicals' },
      title: trk('Chemical loads'),
      about: trk('Loads with batch, test certificate and hazard note'),
      words: 'chemical^5 drum^5 hazard certificate केमिकल^5 ड्रम^5 ख़तरनाक કેમિકલ^5 ડ્રમ^5 જોખમી',
      related: ['items', 'inventory'],
    },
  ],
  topics: [],
}
