/*
 * Describes the mill desk to the assistant: one screen, its route, and words for it in English,
 * Hindi and Gujarati, with no topics.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const millGuide: AreaGuide = {
  screens: [
    {
      id: 'mill',
      route: { name: 'mill' },
      title: trk('Mill'),
      about: trk('Weighbridge, milling runs, recovery and grinding'),
      words:
        'mill^5 weighbridge^5 grinding^5 atta flour चक्की^5 काँटा^5 पिसाई^5 आटा ઘંટી^5 કાંટો^5 દળામણ^5 લોટ',
      related: ['items', 'inventory'],
    },
  ],
  topics: [],
}
