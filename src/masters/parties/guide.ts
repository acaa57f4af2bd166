/*
 * Describes the customer, supplier and group screens as plain data for the assistant's guide. Each
 * entry joins a route to a title, a short explanation, search words in several languages and
 * scripts, and the ids of related screens. Nothing runs here beyond the small helpers that mark
 * texts and build anchors.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { button, field } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * Two entries share the customers route: newParty adds startAdding to land on the form, so a
 * screen is told apart by its id and not by its route name. Related ids are plain strings, so
 * renaming one means changing it in every list that names it.
 */
export const partiesGuide: AreaGuide = {
  screens: [
    {
      id: 'customers',
      route: { name: 'customers' },
      title: trk('Customers'),
      about: trk('Everybody who buys from you, and what they owe.'),
      words:
        'customer^5 party^5 delete^4 edit udhaar^4 khata^5 ledger^4 statement^4 balance opening लेजर खाता खाताबही ખાતાવહી લેજર',
      related: ['newParty', 'collection', 'suppliers'],
    },
    {
      id: 'suppliers',
      route: { name: 'suppliers' },
      title: trk('Suppliers'),
      about: trk('Everybody you buy from, and what you owe them.'),
      words:
        'supplier^5 new^4 add^4 delete^4 pay^4 payment^3 out^3 dena chukana देना चुकाना ચૂકવવું આપવાનું',
      related: ['purchases', 'newParty'],
    },
    {
      id: 'newParty',
      route: { name: 'customers', startAdding: true },
      title: trk('Add Customer'),
      about: trk('The form for somebody new: name, phone, GSTIN, address.'),
      words: 'new^4 add^4 customer^5 their register',
      related: ['customers', 'suppliers'],
      anchors: [
        field(
          'newParty.phone',
          trk('Phone'),
          trk('Their mobile number, for bills and reminders.'),
          'mobile number their',
        ),
        field(
          'newParty.gstin',
          trk('GSTIN'),
          trk('Their GST number, for a B2B bill.'),
          'gstin^5 gst^5 customer^4 number^4 their b2b',
        ),
        button('newParty.save', trk('Add customer'), trk('Keeps the new customer.')),
      ],
    },
    {
      id: 'customerGroups',
      route: { name: 'customerGroups' },
      title: trk('Customer groups'),
      about: trk('Customers of one kind together.'),
      words: 'group^5 groups^5 wholesale retail dealer समूह ग्रुप^5 होलसेल જૂથ ગ્રુપ^5 હોલસેલ',
      related: ['customers', 'priceLists'],
    },
  ],
  topics: [],
}
