/*
 * Describes the factory desk to the assistant as two entries that name each other in `related`.
 * Both lead to the same route; `initial` opens the second on orders. Titles pass through trk,
 * while `words` mixes English, Hindi and Gujarati in one string.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const factoryGuide: AreaGuide = {
  screens: [
    {
      id: 'factory',
      route: { name: 'factory' },
      title: trk('Factory'),
      about: trk('What you make: recipes, production, work orders, and what one piece costs.'),
      words:
        'factory^5 production^5 manufacturing^5 recipe bom batch make wastage scrap फ़ैक्ट्री^5 उत्पादन^5 रेसिपी कारखाना ફૅક્ટરી^5 ઉત્પાદન^5 રેસિપી કારખાનું',
      related: ['jobwork', 'items'],
    },
    {
      id: 'workOrders',
      route: { name: 'factory', initial: 'orders' },
      title: trk('Work orders'),
      about: trk('Customers’ orders for what you make: what is made, sent and still to do.'),
      words: 'work^3 order^2 job cost dispatch वर्क ऑर्डर लागत વર્ક ઓર્ડર પડતર',
      related: ['factory'],
    },
  ],
  topics: [],
}
