/*
 * Describes the label screen for the assistant: where it is, what it is for, the words that point
 * to it, and related screens.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const devicesGuide: AreaGuide = {
  screens: [
    {
      id: 'labels',
      route: { name: 'labels' },
      title: trk('Print barcode labels'),
      about: trk('Stickers with barcode and price, for a sheet or a label printer.'),
      words: 'barcode^5 label^5 labels^5 sticker^5 tag लेबल^5 स्टिकर^5 લેબલ^5 સ્ટિકર^5',
      related: ['items', 'devices'],
    },
  ],
  topics: [],
}
