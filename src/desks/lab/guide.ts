/*
 * Tells the assistant about the lab screen: its route, its title and the English, Hindi and
 * Gujarati words for it.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const labGuide: AreaGuide = {
  screens: [
    {
      id: 'lab',
      route: { name: 'lab' },
      title: trk('Lab samples'),
      about: trk('Samples, results and reports'),
      words:
        'lab^5 laboratory^5 test blood report sample pathology लैब^5 जाँच खून रिपोर्ट सैंपल લૅબ^5 તપાસ લોહી રિપોર્ટ સેમ્પલ',
    },
  ],
  topics: [],
}
