/*
 * Describes the restaurant's screens as plain data for the assistant: what each is called, what it
 * is about, where it opens and which words belong to it. The words mix English, Hindi and Gujarati
 * in one string.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

/**
 * Each name in related is the id of another entry in this list, so renaming an id means changing
 * it there too. The runningOrder entry has no route of its own, because that screen opens only
 * with an order's id, which the form in guideTask.ts supplies.
 */
export const restaurantGuide: AreaGuide = {
  screens: [
    {
      id: 'tables',
      route: { name: 'tables' },
      title: trk('Tables'),
      about: trk(
        'Who sits where: open a table, take its order, send it to the kitchen, make the bill.',
      ),
      words:
        'table^5 takeaway^5 parcel^5 delivery token waiter order KOT booking split टेबल^5 पार्सल^5 ऑर्डर वेटर टोकन ટેબલ^5 પાર્સલ^5 ઓર્ડર વેઇટર ટોકન',
      related: ['kitchen', 'restaurantSetup'],
    },
    {
      id: 'kitchen',
      route: { name: 'kitchen' },
      title: trk('Kitchen'),
      about: trk('What the kitchen has to cook, oldest first.'),
      words: 'kitchen^5 cook^5 KOT ticket chef किचन^5 रसोई^5 कुक કિચન^5 રસોડું^5 કુક',
      related: ['tables'],
    },
    {
      id: 'restaurantSetup',
      route: { name: 'restaurantSetup' },
      title: 'Set up tables',
      about: 'Areas, tables, kitchen stations, delivery apps, happy hours and QR codes.',
      words:
        'table^5 new^4 add^4 area kitchen station kot happy hour swiggy zomato qr टेबल^5 किचन एरिया ટેબલ^5 કિચન વિસ્તાર',
      related: ['tables', 'restaurantReports'],
    },
    {
      id: 'runningOrder',
      route: null,
      title: trk('Order'),
      about: trk('The order of one table: add dishes, send them to the kitchen, make the bill.'),
    },
    {
      id: 'restaurantReports',
      route: { name: 'restaurantReports' },
      title: 'Restaurant reports',
      about: 'What sold, at which hour, what was cancelled and what the food cost.',
      words: 'dishes^5 sold food cost ingredients डिश^5 बिकी વાનગી^5 વેચાઈ',
      related: ['restaurantSetup'],
    },
  ],
  topics: [],
}
