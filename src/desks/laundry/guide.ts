/*
 * Describes the laundry screen as plain data: its route, a title and a description marked for
 * translation, and words in English, Hindi and Gujarati.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const laundryGuide: AreaGuide = {
  screens: [
    {
      id: 'laundry',
      route: { name: 'laundry' },
      title: trk('Laundry bags'),
      about: trk('Bags with a tag number, the rate list, ready and delivered'),
      words:
        'laundry^5 dry clean iron press wash clothes bag tag लॉन्ड्री^5 धुलाई प्रेस कपड़े લોન્ડ્રી^5 ધોલાઈ ઇસ્ત્રી કપડાં',
    },
  ],
  topics: [],
}
