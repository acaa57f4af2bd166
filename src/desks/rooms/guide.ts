/*
 * Describes the rooms screen to the assistant: where it opens, what it is about, which English,
 * Hindi and Gujarati words belong to it, and related screens.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const roomsGuide: AreaGuide = {
  screens: [
    {
      id: 'rooms',
      route: { name: 'rooms' },
      title: trk('Rooms'),
      about: trk('Room board, check-in and check-out'),
      words:
        'room^5 rooms^5 checkin^5 checkout^5 check^4 guest^5 hotel^5 lodge tariff stay booking कमरा^5 कमरे^5 मेहमान होटल રૂમ^5 મહેમાન હોટેલ',
      related: ['customers', 'serviceItems', 'invoices', 'tables'],
    },
  ],
  topics: [],
}
