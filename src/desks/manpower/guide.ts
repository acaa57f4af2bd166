/*
 * Describes the manpower screen to the assistant by route, title and summary, with words in
 * English, Hindi and Gujarati. It lists no topics.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const manpowerGuide: AreaGuide = {
  screens: [
    {
      id: 'manpower',
      route: { name: 'manpower' },
      title: trk('Manpower contracts'),
      about: trk('Contracts, attendance and the monthly bill'),
      words:
        'manpower^5 security guard^5 housekeeping attendance site salary मैनपावर^5 गार्ड सिक्योरिटी हाज़िरी મેનપાવર^5 ગાર્ડ સિક્યોરિટી હાજરી',
    },
  ],
  topics: [],
}
