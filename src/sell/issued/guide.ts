/*
 * Describes the screens for issued bills to the assistant, as plain data. The list of bills has a
 * route, extra search words and related screens, while the single bill and its preview have a null
 * route.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { button } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * The texts go through trk, not tr, because this object is built once on import, whatever language
 * is chosen later.
 */
export const issuedGuide: AreaGuide = {
  screens: [
    {
      id: 'invoices',
      route: { name: 'invoices' },
      title: trk('Invoices'),
      about: trk('All your bills: find, open, send or correct one.'),
      words:
        'bill^5 bills^5 old^4 purane purana previous past history copy^4 dobara^4 duplicate reprint पुराने^4 पुराना જૂનાં^4 જૂનું',
      related: ['newInvoice', 'creditNotes'],
    },
    {
      id: 'invoice',
      route: null,
      title: trk('An issued bill'),
      about: trk('What was sold, what is paid, and what can be done with the bill.'),
    },
    {
      id: 'invoicePreview',
      route: null,
      title: trk('Preview'),
      about: trk('The bill as it prints, to send or to print.'),
      anchors: [
        button('invoicePreview.whatsapp', trk('WhatsApp'), trk('Sends the bill to the customer.')),
      ],
    },
  ],
  topics: [],
}
