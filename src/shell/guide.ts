/*
 * Describes the app lock screen to the assistant: its route, and weighted words in Latin,
 * Devanagari and Gujarati script.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const shellGuide: AreaGuide = {
  screens: [
    {
      id: 'appLock',
      route: { name: 'appLock' },
      title: trk('App lock'),
      about: trk('A PIN to open Orvanta on your devices'),
      words: 'lock^5 pin^5 fingerprint^4 tala^5 लॉक^5 ताला^5 લૉક^5 તાળું^5',
      related: ['security'],
    },
  ],
  topics: [],
}
