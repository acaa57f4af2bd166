/*
 * Describes the rental bookings screen to the assistant, with its route, search words in English,
 * Hindi and Gujarati, and the related screens; it offers no topics.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const rentalsGuide: AreaGuide = {
  screens: [
    {
      id: 'rentals',
      route: { name: 'rentals' },
      title: trk('Rental bookings'),
      about: trk('What you hire out: bookings, deposits, what is due back, and the rent.'),
      words:
        'rental^5 rent^5 hire^5 deposit tent sofa chairs generator shamiyana kiraya^5 किराया^5 टेंट शामियाना डिपॉज़िट ભાડું^5 ભાડે^5 મંડપ ડિપોઝિટ',
      related: ['serviceItems', 'jobOrders'],
    },
  ],
  topics: [],
}
