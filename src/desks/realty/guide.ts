/*
 * Describes the realty screen to the guide: its route, its title, words for it in English, Hindi
 * and Gujarati, and the spots that can be pointed at. The ids 'realty.list' and 'realty.save' must
 * stay equal to those given in UnitHome and UnitForm.
 */
import { anchor, button } from '#/trade/rules/guide/guideScreen'
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const realtyGuide: AreaGuide = {
  screens: [
    {
      id: 'realty',
      route: { name: 'realty' },
      title: trk('Units'),
      about: trk(
        'Your flats, shops and plots: who has booked them, and which stage is billed next.',
      ),
      words:
        'unit^5 flat^5 realty^5 plot^5 tower^5 booking^5 stage^5 possession rera builder makaan फ़्लैट^5 फ्लैट^5 मकान^5 प्लॉट^5 बुकिंग^5 किस्त ફ્લેટ^5 મકાન^5 પ્લોટ^5 બુકિંગ^5 હપ્તો',
      related: ['customers', 'invoices', 'recordPayment'],
      anchors: [
        anchor('realty.list', trk('Your units, each with its price and how it stands.')),
        button('realty.save', trk('Save the unit'), trk('Keeps the unit. Nothing is billed.')),
      ],
    },
  ],
  topics: [],
}
