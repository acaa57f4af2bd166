/*
 * Describes the travel desk to the assistant as one screen, with its route, its title and search
 * words in English, Hindi and Gujarati.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const travelGuide: AreaGuide = {
  screens: [
    {
      id: 'travel',
      route: { name: 'travel' },
      title: trk('Travel bookings'),
      about: trk('Bookings, our fee and the commission from suppliers'),
      words:
        'travel^5 ticket^5 booking flight train bus hotel visa passport टिकट^5 यात्रा ट्रैवल ટિકિટ^5 પ્રવાસ ટ્રાવેલ',
    },
  ],
  topics: [],
}
