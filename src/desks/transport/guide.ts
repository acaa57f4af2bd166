/*
 * Plain data by which the assistant knows two transport screens: where each one opens, what it is
 * about, and the words for it in Latin, Hindi and Gujarati script.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

/**
 * The route name lorryReceipts is also what transportTasks opens, so a rename has to reach both.
 */
export const transportGuide: AreaGuide = {
  screens: [
    {
      id: 'lorryReceipts',
      route: { name: 'lorryReceipts' },
      title: trk('Lorry receipts'),
      about: trk('A lorry receipt for each load, from booking to bill.'),
      words:
        'lr^5 bilty^5 builty^5 lorry^5 consignment^5 freight^5 truck^4 trip bhada बिल्टी^5 लॉरी^5 भाड़ा^4 ट्रक બિલ્ટી^5 લોરી^5 ભાડું^4 ટ્રક',
      related: ['customers', 'invoices'],
    },
    {
      id: 'courier',
      route: { name: 'courier' },
      title: trk('Courier parcels'),
      about: trk('Parcels, cash on delivery, rate chart and your commission'),
      words: 'courier^5 parcel^5 awb cod docket zone freight कूरियर^5 पार्सल^5 કુરિયર^5 પાર્સલ^5',
    },
  ],
  topics: [],
}
