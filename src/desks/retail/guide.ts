/*
 * Tells the assistant which retail screens there are: the route that opens each, a title and a
 * short account marked for translation, and the words that point to it in English, Hindi and
 * Gujarati. The words are one string parted by spaces, and some carry a number after a caret.
 * `related` refers to screens by id, so a renamed id must be changed there too, as between
 * garments and loyalty.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const retailGuide: AreaGuide = {
  screens: [
    {
      id: 'pharmacy',
      route: { name: 'pharmacy' },
      title: trk('Pharmacy'),
      about: trk('Schedule H registers, refills that are due, and medicines that expire.'),
      words:
        'pharmacy^5 medicine^5 schedule^5 h1^5 doctor^4 patient^4 prescription^5 refill^5 dawai dava chemist दवा^5 डॉक्टर^4 मरीज पर्चा દવા^5 ડૉક્ટર^4 દર્દી',
      related: ['stockPro', 'items'],
    },
    {
      id: 'garments',
      route: { name: 'garments' },
      title: trk('Garments'),
      about: trk(
        'Salesman commission, sales by brand, packs, cloth rolls, agents, bales and payment terms of a clothes shop.',
      ),
      words:
        'commission^5 salesman^5 brand season dalal agent roll than taka bale gaanth कमीशन^5 सेल्समैन^5 ब्रांड दलाल थान गाँठ કમિશન^5 સેલ્સમેન^5 બ્રાન્ડ દલાલ તાકા ગાંસડી',
      related: ['loyalty'],
    },
    {
      id: 'loyalty',
      route: { name: 'loyalty' },
      title: trk('Loyalty & offers'),
      about: trk('Points on paid bills, coupon codes, and offers such as buy 2, get 1 free.'),
      words:
        'points^5 coupon^5 scheme^5 offer^5 discount code free loyalty पॉइंट^5 कूपन^5 स्कीम^5 ऑफ़र^5 छूट પોઇન્ટ^5 કૂપન^5 સ્કીમ^5 ઑફર^5 ડિસ્કાઉન્ટ',
      related: ['garments'],
    },
  ],
  topics: [],
}
