/*
 * Describes the home and reports screens to the assistant as plain data, without logic. Titles and
 * descriptions are marked with `trk` for translation, while the `words` strings are not: they hold
 * English, Hindi and Gujarati spellings side by side. `related` refers to screens by `id`, so a
 * renamed `id` must be changed there too.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { section } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

export const reportsGuide: AreaGuide = {
  screens: [
    {
      id: 'home',
      route: { name: 'home' },
      title: trk('Home'),
      about: trk('Today’s sales and what needs you, at a glance.'),
      words: 'home^5 dashboard^5 today^4 main होम^5 डैशबोर्ड^5 હોમ^5 ડેશબોર્ડ^5',
      related: ['reports'],
    },
    {
      id: 'reports',
      route: { name: 'reports' },
      title: trk('Reports'),
      about: trk('Sales, profit, stock, GST and dues, for any period.'),
      words:
        'report^5 reports^5 monthly profit^5 munafa^5 sale^3 margin pnl^5 labh kamai kamaya bikta best top मुनाफा^5 मुनाफ़ा^5 कमाई નફો^5 કમાણી',
      related: ['accounting', 'gst'],
      anchors: [
        section(
          'reports.list',
          trk('All reports'),
          trk('Each opens with its figures, to print or to send.'),
          'all^3',
        ),
      ],
    },
  ],
  topics: [],
}
