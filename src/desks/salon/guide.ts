/*
 * Describes the salon screen to the assistant: its route, title and related screens, with search
 * words in English, Hindi and Gujarati; it has no topics.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const salonGuide: AreaGuide = {
  screens: [
    {
      id: 'salon',
      route: { name: 'salon' },
      title: trk('Salon'),
      about: trk('Appointments, walk-ins, packages and clients'),
      words:
        'salon^5 parlour^5 appointment^5 haircut stylist package wallet voucher tip सैलून^5 पार्लर^5 अपॉइंटमेंट બ્યુટી સલૂન^5 પાર્લર^5 અપોઇન્ટમેન્ટ',
      related: ['serviceItems', 'loyalty'],
    },
  ],
  topics: [],
}
