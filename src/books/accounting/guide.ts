/*
 * Describes the accounting screen to the assistant: its route, title, summary, related screens and
 * the English, Hindi and Gujarati words for it. It offers no topics.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const accountingGuide: AreaGuide = {
  screens: [
    {
      id: 'accounting',
      route: { name: 'accounting' },
      title: trk('Accounting'),
      about: trk('Every bill, receipt and expense posts here on its own'),
      words:
        'accounting^5 ledger^4 journal^5 trial^5 balance^4 sheet^5 profit^4 loss^4 pl books tally^5 send export data daybook^5 hisab हिसाब^5 बैलेंस शीट^5 હિસાબ^5 બેલેન્સ શીટ^5',
      related: ['reports', 'caAccess'],
    },
  ],
  topics: [],
}
