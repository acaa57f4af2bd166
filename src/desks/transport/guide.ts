import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const transportGuide: AreaGuide = {
  screens: [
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
