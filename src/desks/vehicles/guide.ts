/*
 * Describes the vehicle desks to the assistant: for each screen a route, a title, a short
 * explanation, search words and related screens. It is plain data with no logic. Titles and
 * explanations go through trk, while the search words are written out as they are, some in Hindi
 * and Gujarati script beside the English.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

/**
 * The five auto entries share the route autoParts and differ only in tab, so a renamed tab must be
 * changed here too or the entry points nowhere. Ids in related may name screens of other desks,
 * such as items or jobOrders, so renaming an id means looking beyond this list.
 */
export const vehiclesGuide: AreaGuide = {
  screens: [
    {
      id: 'autoFitment',
      route: { name: 'autoParts', tab: 'fitment' },
      title: trk('Find part by vehicle'),
      about: trk('Which parts fit a vehicle.'),
      words: 'part^5 fit^5 vehicle^5 model gaadi bike car गाड़ी^5 पार्ट^5 વાહન^5 પાર્ટ^5',
      related: ['autoPartNumbers', 'items'],
    },
    {
      id: 'autoPartNumbers',
      route: { name: 'autoParts', tab: 'partNumbers' },
      title: trk('Part numbers'),
      about: trk('The maker’s numbers of a part, and those that replace them.'),
      words: 'part^4 number^4 oem^5 alternate',
      related: ['autoFitment'],
    },
    {
      id: 'autoCommission',
      route: { name: 'autoParts', tab: 'commission' },
      title: trk('Mechanics & commission'),
      about: trk('What the mechanics earn who send you customers.'),
      words: 'mechanic^5 commission^5 मैकेनिक^5 कमीशन^5 મિકેનિક^5 કમિશન^5',
      related: ['garage'],
    },
    {
      id: 'autoClaims',
      route: { name: 'autoParts', tab: 'claims' },
      title: trk('Warranty & claims'),
      about: trk('Parts that came back under warranty, until the company settles.'),
      words: 'warranty^5 claim^5 guarantee वारंटी^5 क्लेम^5 વોરંટી^5 ક્લેમ^5',
      related: ['creditNotes'],
    },
    {
      id: 'autoExchange',
      route: { name: 'autoParts', tab: 'exchange' },
      title: trk('Old battery & tyre exchange'),
      about: trk('Old batteries and tyres that you took for new ones.'),
      words: 'battery^5 tyre^5 old^3 scrap बैटरी^5 टायर^5 બેટરી^5 ટાયર^5',
      related: ['purchases'],
    },
    {
      id: 'garage',
      route: { name: 'garage' },
      title: trk('Garage'),
      about: trk('Service due and vehicle history'),
      words: 'garage^5 service^5 vehicle^4 history workshop गैराज^5 सर्विस^5 ગેરેજ^5 સર્વિસ^5',
      related: ['jobOrders', 'customers', 'invoices'],
    },
  ],
  topics: [],
}
