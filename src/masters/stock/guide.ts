/*
 * Describes the stock screens for the in-app guide as plain data: the route to each, its title, a
 * line about it and the words by which it can be found, in English, Hindi and Gujarati.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { button } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * The names under related are screen ids, so renaming an id means changing it there too. The
 * button's id starts with the id of its screen. Search words in other scripts stand beside the
 * Latin ones, so a new term may need adding in each.
 */
export const stockGuide: AreaGuide = {
  screens: [
    {
      id: 'inventory',
      route: { name: 'inventory' },
      title: trk('Inventory'),
      about: trk('What is in stock now, what runs low, and what it is worth.'),
      words: 'stock^5 inventory^5 low^4 value valuation maal^3 khatam finish^4 kam खत्म कम ખલાસ ઓછું',
      related: ['stockPro', 'items'],
    },
    {
      id: 'stockPro',
      route: { name: 'stockPro' },
      title: trk('Stock tools'),
      about: trk('Stock in and out, counting, reorder, expiry and serial numbers.'),
      words:
        'stock^4 count^5 physical reorder^5 near expiry^5 batch^4 expired^4 serial^5 imei^5 adjust^4 damage^5 ginti गिनती^5 एक्सपायरी^5 ગણતરી^5 એક્સપાયરી^5',
      related: ['inventory', 'godowns'],
      anchors: [
        button(
          'stockPro.stockInOut',
          trk('Stock in / out'),
          trk('Puts stock in or takes it out, with a reason.'),
          'in out^4 adjust correct damage^4',
        ),
      ],
    },
    {
      id: 'godowns',
      route: { name: 'godowns' },
      title: trk('Godowns'),
      about: trk('Your godowns, and stock moved between them.'),
      words: 'godown^5 warehouse transfer^5 branch location ट्रांसफर ટ્રાન્સફર',
      related: ['stockPro', 'inventory'],
    },
  ],
  topics: [],
}
