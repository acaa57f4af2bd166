/*
 * Gives the assistant one entry for the counter, its settings screen, with a route, translatable
 * texts, words in three scripts and related screens.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const counterGuide: AreaGuide = {
  screens: [
    {
      id: 'posSettings',
      route: { name: 'posSettings' },
      title: trk('POS settings'),
      about: trk('Set up your Pellmark: how the screen looks, the rules and the staff.'),
      words: 'pos^5 counter^4 pellmark^5 till cashier काउंटर काउन्टर કાઉન્ટર',
      related: ['devices', 'printSettings'],
    },
  ],
  topics: [],
}
