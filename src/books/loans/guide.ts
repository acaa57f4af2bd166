/*
 * Describes the loans area for the assistant: one screen with its route, title, search words in
 * several languages and related areas, without topics.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const loansGuide: AreaGuide = {
  screens: [
    {
      id: 'loans',
      route: { name: 'loans' },
      title: trk('Loan Accounts'),
      about: trk('Loans you took or gave, with interest and instalments.'),
      words: 'loan^5 emi^5 interest^5 karz byaj लोन^5 ब्याज^5 किस्त^5 लોન લોન^5 વ્યાજ^5 હપ્તો^5',
      related: ['banking', 'accounting'],
    },
  ],
  topics: [],
}
