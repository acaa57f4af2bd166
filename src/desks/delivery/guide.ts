/*
 * Describes the delivery screen to the assistant: its route, title and related ids, and search
 * words in English, romanised Hindi, Hindi and Gujarati, some with a number after a caret.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const deliveryGuide: AreaGuide = {
  screens: [
    {
      id: 'delivery',
      route: { name: 'delivery' },
      title: trk("Today's delivery"),
      about: trk('The morning round: milk, water cans and newspapers, and one bill a month.'),
      words:
        'delivery^5 round^5 milk^4 milkman doodh water can jar newspaper akhbar route dudhwala दूध^5 डिलीवरी^5 अखबार पानी कैन દૂધ^5 ડિલિવરી^5 છાપું પાણી',
      related: ['recurring', 'empties'],
    },
  ],
  topics: [],
}
