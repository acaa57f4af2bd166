/*
 * Tells the assistant about the empties screen: the route that opens it, its subject and words for
 * it in English, Hindi and Gujarati.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const emptiesGuide: AreaGuide = {
  screens: [
    {
      id: 'empties',
      route: { name: 'empties' },
      title: trk('Cylinders, cans and crates'),
      about: trk('Containers out on a deposit: who holds what, the exchange, the refund'),
      words:
        'cylinder^5 can^5 crate^5 empty container deposit gas सिलेंडर^5 कैन डिपॉज़िट खाली સિલિન્ડર^5 કેન ડિપોઝિટ ખાલી',
    },
  ],
  topics: [],
}
