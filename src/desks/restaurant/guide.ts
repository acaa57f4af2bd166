import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const restaurantGuide: AreaGuide = {
  screens: [
    {
      id: 'restaurantSetup',
      route: { name: 'restaurantSetup' },
      title: 'Set up tables',
      about: 'Areas, tables, kitchen stations, delivery apps, happy hours and QR codes.',
      words:
        'table^5 area kitchen station kot happy hour swiggy zomato qr टेबल^5 किचन एरिया ટેબલ^5 કિચન વિસ્તાર',
      related: ['restaurantReports'],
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
