/*
 * Holds the guide entry that ties the `gst` route to its title, its words in Latin, Devanagari and
 * Gujarati script, and related entries.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const returnsGuide: AreaGuide = {
  screens: [
    {
      id: 'gst',
      route: { name: 'gst' },
      title: trk('GST & Compliance'),
      about: trk('Your GST returns, worked out from your bills.'),
      words: 'gst^5 gstr^5 gstr1^5 gstr3b^5 3b^5 return^4 filing^4 itc file रिटर्न^4 રિટર્ન^4',
      related: ['gstCompliance', 'business', 'taxSettings'],
    },
  ],
  topics: [],
}
