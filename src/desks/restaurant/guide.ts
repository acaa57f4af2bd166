import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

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
      title: trk('Set up tables'),
      about: trk(
        'Areas, tables and their QR codes, kitchen stations, price rules and delivery apps.',
      ),
      words: 'area station printer QR happy hour swiggy zomato एरिया स्टेशन प्रिंटर વિસ્તાર સ્ટેશન પ્રિન્ટર',
      related: ['tables'],
    },
    {
      id: 'restaurantReports',
      route: { name: 'restaurantReports' },
      title: trk('Restaurant reports'),
      about: trk('What sold, what was cancelled, and what the food cost.'),
      words: 'dishes sold food cost void wastage डिश बिकी वेस्टेज વાનગી વેચાઈ બગાડ',
      related: ['tables', 'reports'],
    },
  ],
  topics: [],
}
