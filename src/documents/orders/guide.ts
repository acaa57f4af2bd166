/*
 * Gives the assistant its entries for two screens, sales orders and recurring billing, as plain
 * data without logic of its own. An entry ties the route to open to a title, a short description,
 * search words in English, Hindi and Gujarati, and the names of neighbouring screens.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

/**
 * In both entries `id` and `route.name` are the same string, so renaming a screen touches both.
 * `words` is one string separated by spaces; some words end in a caret and a number, others such
 * as `rent` stand bare.
 */
export const ordersGuide: AreaGuide = {
  screens: [
    {
      id: 'salesOrders',
      route: { name: 'salesOrders' },
      title: trk('Sales orders'),
      about: trk('Ordered, not billed yet'),
      words: 'order^5 orders^5 booking advance ऑर्डर^5 ઓર્ડર^5',
      related: ['newInvoice', 'challans'],
    },
    {
      id: 'recurring',
      route: { name: 'recurring' },
      title: trk('Recurring billing'),
      about: trk('Draft bills on a schedule · you issue them'),
      words:
        'recurring^5 repeat^5 monthly^5 every^4 month^4 rent subscription automatic हर महीने^5 દર મહિને^5',
      related: ['invoices'],
    },
  ],
  topics: [],
}
