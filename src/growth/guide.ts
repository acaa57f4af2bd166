/*
 * Describes the store, grow and integrations screens as plain data for the assistant, each with a
 * route, a title, a short description and words in English, Hindi and Gujarati.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

/**
 * Route names must agree with the keys of `growthRoutes`, and `related` holds ids from this same
 * list: store and grow point at each other. Renaming a screen means changing its id, its route and
 * the links to it together.
 */
export const growthGuide: AreaGuide = {
  screens: [
    {
      id: 'store',
      route: { name: 'store' },
      title: trk('Online Store'),
      about: trk('Your store page for customers: its link, its items and the orders from it.'),
      words:
        'online^4 store^3 website shop^2 order link ऑनलाइन^4 स्टोर^3 दुकान ऑर्डर ઑનલાઇન^4 સ્ટોર^3 દુકાન ઓર્ડર',
      related: ['grow'],
    },
    {
      id: 'grow',
      route: { name: 'grow' },
      title: trk('Grow Your Business'),
      about: trk(
        'Google reviews, birthday wishes, offer pictures, your business card and standees.',
      ),
      words:
        'grow^4 review^4 google greeting^5 diwali^5 festival^5 birthday^5 anniversary^5 wish^4 standee^5 visiting^4 card^2 poster^4 दिवाली^5 त्योहार^5 जन्मदिन^5 सालगिरह^5 बधाई^5 रिव्यू^4 विज़िटिंग દિવાળી^5 તહેવાર^5 જન્મદિવસ^5 વર્ષગાંઠ^5 શુભેચ્છા^5 રિવ્યૂ^4',
      related: ['store'],
    },
    {
      id: 'integrations',
      route: { name: 'integrations' },
      title: trk('Integrations'),
      about: trk('Which outside services are connected: WhatsApp, SMS, payments, GST and backup.'),
      words: 'integration^5 connect^4 connected^4 api service जोड़ना सेवा^3 જોડાણ^4 સેવા^3',
    },
  ],
  topics: [],
}
