/*
 * Describes the screen for a new bill as plain data: its route, the words that go with it, its
 * related screens and the anchors that explain its parts. Nothing is computed here beyond the
 * calls that wrap texts and build anchors.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { button, field, section } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * The anchors run in the order in which a bill is made: customer, item, then quantity, price,
 * discount and tax of a line, and saving last. Titles and explanations go through trk; the word
 * lists stay bare strings, with several languages and scripts side by side in one string.
 */
export const billGuide: AreaGuide = {
  screens: [
    {
      id: 'newInvoice',
      route: { name: 'newInvoice' },
      title: trk('New Invoice'),
      about: trk('Makes a bill: the customer, the items, and how it is paid.'),
      words:
        'new^4 make^4 create^4 bill^5 sell^4 billing^4 cashmemo memo charge freight packing hamali parcha rasid parchi counter रसीद पर्ची રસીદ પહોંચ',
      related: ['invoices', 'customers', 'items'],
      anchors: [
        field(
          'newInvoice.party',
          trk('Customer'),
          trk('Who buys. Leave it for a walk-in.'),
          'name',
        ),
        button(
          'newInvoice.item',
          trk('Add item'),
          trk('Puts an item on the bill, by name or barcode.'),
          'scan barcode',
        ),
        field(
          'newInvoice.qty',
          trk('Quantity'),
          trk('How much of it is sold. It is on each line of the bill.'),
        ),
        field(
          'newInvoice.price',
          trk('Price'),
          trk('The price on this bill only; the item keeps its own.'),
        ),
        field(
          'newInvoice.discount',
          trk('Discount'),
          trk('Off one line, in percent or rupees. It is on each line of the bill.'),
          'discount^4 percent less kam concession kami',
        ),
        section('newInvoice.gst', trk('GST'), trk('The GST of a line, as the item has it.')),
        button(
          'newInvoice.save',
          trk('Save Invoice'),
          trk('Gives the bill its number and keeps it.'),
          'final issue',
        ),
      ],
    },
  ],
  topics: [],
}
