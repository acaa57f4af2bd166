/*
 * Describes the sales screens to the assistant: how to reach each one, what it is for, which words
 * lead to it and which screens are near it. It is plain data with no logic. The texts are only
 * marked with trk here, not translated with tr. Search words may mix English, Hindi and Gujarati
 * with Hindi words in Latin letters, such as "maal wapas".
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { button } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * Two entries share the route name 'estimates'; only `start: {}` sets the new form apart, and
 * EstimatesScreen takes even an empty start as a request for one. Links in `related` go one way:
 * proformas names estimates, but not the reverse. Some ids there, such as newInvoice, are not
 * among these screens.
 */
export const salesGuide: AreaGuide = {
  screens: [
    {
      id: 'estimates',
      route: { name: 'estimates' },
      title: trk('Quotations'),
      about: trk('Prices that you offer a customer. An accepted one becomes a bill.'),
      words: 'quotation^5 quote^5 कोटेशन^5 ક્વોટેશન^5 કોટેશન^5',
      related: ['newEstimate', 'estimateDocs'],
    },
    {
      id: 'newEstimate',
      route: { name: 'estimates', start: {} },
      title: trk('New quotation'),
      about: trk('The form for a new quotation.'),
      words: 'new^4 make^4 quotation^4',
      related: ['estimates'],
      anchors: [
        button(
          'newEstimate.save',
          trk('Save draft'),
          trk('Keeps the quotation; you send it after that.'),
          'draft',
        ),
      ],
    },
    {
      id: 'estimateDocs',
      route: { name: 'estimateDocs' },
      title: trk('Estimates'),
      about: trk('Rough prices, before a quotation or a bill.'),
      words: 'estimate^5 estimates^5 rough kaccha kachcha एस्टिमेट^5 कच्चा એસ્ટિમેટ^5 કાચું',
      related: ['estimates'],
    },
    {
      id: 'proformas',
      route: { name: 'proformas' },
      title: trk('Proforma invoices'),
      about: trk('A bill in advance, to ask for money before the goods go.'),
      words: 'proforma^5 advance प्रोफॉर्मा^5 प्रोफ़ॉर्मा પ્રોફોર્મા^5',
      related: ['estimates'],
    },
    {
      id: 'challans',
      route: { name: 'challans' },
      title: trk('Delivery challans'),
      about: trk('Goods out without a bill'),
      words: 'challan^5 chalan^5 delivery^4 without bill चालान^5 ચલણ^5',
      related: ['newInvoice', 'einvoice'],
    },
    {
      id: 'creditNotes',
      route: { name: 'creditNotes' },
      title: trk('Returns (Credit Notes)'),
      about: trk('Goods that a customer brings back, against their bill.'),
      words:
        'return^5 credit^4 note^4 refund^5 exchange^4 goods maal wapas^5 vapas क्रेडिट नोट^4 ક્રેડિટ નોટ^4',
      related: ['invoices', 'notes'],
    },
    {
      id: 'notes',
      route: { name: 'notes' },
      title: trk('Credit & debit notes'),
      about: trk('All notes that lower or raise a bill.'),
      words: 'debit^5 credit^3 note^4 डेबिट^5 ડેબિટ^5',
      related: ['creditNotes'],
    },
  ],
  topics: [],
}
