/*
 * Describes the e-invoice screen to the assistant: its route, title, words and the one button it
 * can point at. The id 'einvoice.generate' must stay equal to the `GuideAnchor` around the button
 * in `BulkReport`.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { button } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

export const einvoiceGuide: AreaGuide = {
  screens: [
    {
      id: 'einvoice',
      route: { name: 'einvoice' },
      title: trk('E-Invoice & E-Way Bill'),
      about: trk('IRN and e-way bill for your invoices.'),
      words: 'einvoice^5 eway^5 ewaybill^5 irn^5 way^5 e^3 ईवे^5 वे^5 ई^3 ઈવે^5 વે^5 ઈ^3',
      related: ['gst', 'invoices'],
      anchors: [
        button(
          'einvoice.generate',
          trk('Get IRNs'),
          trk('Gets the IRN of all ticked bills together.'),
          'irn^5 generate^4 together',
        ),
      ],
    },
  ],
  topics: [],
}
