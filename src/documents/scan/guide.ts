/*
 * Describes the bill scan screen to the assistant: its route, title, search words in several
 * scripts and related screens, with no topics.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const scanGuide: AreaGuide = {
  screens: [
    {
      id: 'docScan',
      route: { name: 'docScan' },
      title: trk('Scan a supplier bill'),
      about: trk('A photo of a supplier’s bill becomes a purchase entry.'),
      words: 'scan^5 photo^5 camera^5 picture supplier ocr स्कैन^5 कैमरा સ્કેન^5 કેમેરા',
      related: ['newPurchaseBill', 'expenses'],
    },
  ],
  topics: [],
}
