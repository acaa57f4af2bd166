/*
 * Describes the shop's settings screens to the assistant as plain data: where each screen is, what
 * it is for, the words people use for it and the places on it worth pointing to. Nothing is
 * computed here beyond the calls that build the anchors. Screens refer to one another by id in
 * `related`, and some of those ids, such as `account` and `items`, belong to screens that are not
 * described in this list. Titles and descriptions pass through `trk`, whereas the search words are
 * left as they are.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { button, field, section } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * The ids are links, so a renamed one must be changed wherever it is used. An anchor's id begins
 * with that of its screen, as in `printSettings.logo`. Where a field has a fifth argument, it is
 * the id of a section on the same screen: `printSettings.upiId` names `printSettings.upi`, and
 * `printSettings.mrp` names `printSettings.prints`. The word lists are single texts split by
 * blanks, mixing English with Hindi and Gujarati, since they are not translated; a word for
 * another language is added to the same text. The title that offers 17 templates and the line
 * below it both state the number, so they change together.
 */
export const businessGuide: AreaGuide = {
  screens: [
    {
      id: 'business',
      route: { name: 'business' },
      title: trk('Your business'),
      about: trk('Your shop’s own name, address, phone and GSTIN.'),
      words:
        'my mera apna shop^5 number^4 business^5 name^4 address^5 phone^5 gstin^5 gst^4 profile^5 email pan^5 city pincode^4 state legal trade naam नाम^4 નામ^4',
      related: ['taxSettings', 'printSettings', 'account'],
      anchors: [
        field(
          'business.lorries',
          trk('How many lorries do you own?'),
          trk('0 if you hire every vehicle'),
          'lorry^4 truck^4 vehicle गाड़ी ट्रक ગાડી ટ્રક',
        ),
        field(
          'business.annexureV',
          trk('Annexure V filed on'),
          trk('The day on which you chose to charge GST yourself.'),
          'annexure^5 declaration',
        ),
        field(
          'business.rooms',
          trk('How many rooms do you have?'),
          trk('As you told it at setup.'),
          'room^4 rooms^4 hotel कमरे રૂમ',
        ),
      ],
    },
    {
      id: 'taxSettings',
      route: { name: 'taxSettings' },
      title: trk('Tax & preferences'),
      about: trk('How your shop is registered for GST, and what follows from it.'),
      words:
        'tax^5 gst^4 composition^5 regular registration^5 scheme preferences tds^4 tcs^4 rcm कंपोज़िशन^5 रजिस्ट्रेशन કમ્પોઝિશન^5 રજિસ્ટ્રેશન',
      related: ['business', 'gst'],
    },
    {
      id: 'printSettings',
      route: { name: 'printSettings' },
      title: trk('Invoice & print'),
      about: trk('Look, logo and signature, bank details, what prints and bill numbers'),
      words:
        'print^5 printer^4 bill^3 format^4 design^4 template^4 numbering^5 prefix^5 series^5 number^4 invoice^4 signature^5 stamp paper size margin रसीद साइज नंबर^4 डिज़ाइन^4 ડિઝાઇન^4 નંબર^4',
      related: ['taxSettings', 'devices', 'business'],
      anchors: [
        section(
          'printSettings.template',
          trk('Browse all 17 templates'),
          trk('Seventeen designs for your bills.'),
          'template^5 design^5 look^5 format^5 layout theme डिज़ाइन^5 फॉर्मेट ડિઝાઇન^5 ફોર્મેટ',
        ),
        section(
          'printSettings.logo',
          trk('Logo and stamp'),
          trk('The pictures that print on your bills.'),
          'logo^5 stamp^5 muhar picture लोगो^5 मुहर^5 લોગો^5 સિક્કો^5',
        ),
        section(
          'printSettings.signatory',
          trk('Authorised signatory'),
          trk('Who signs your bills, by name.'),
          'signatory^5 signature^4',
        ),
        section(
          'printSettings.bank',
          trk('Bank details'),
          trk('Your account, printed so that customers can transfer.'),
          'bank^5 number^4 ifsc^5 account^4 my बैंक^5 બેંક^5',
        ),
        section(
          'printSettings.upi',
          trk('Scan to pay (UPI)'),
          trk('A QR on the bill for the exact amount.'),
          'upi^5 qr^5 code^3 scan^4 gpay^5 phonepe^5 paytm^5 क्यूआर^5 यूपीआई^5 ક્યુઆર^5 યુપીઆઈ^5',
        ),
        field(
          'printSettings.upiId',
          trk('UPI ID'),
          trk('Where the money of the QR goes.'),
          'upi^4 id vpa^5 my',
          'printSettings.upi',
        ),
        section(
          'printSettings.prints',
          trk('What prints'),
          trk('Columns and extras on your bills.'),
          'column show hide hsn summary',
        ),
        field(
          'printSettings.mrp',
          trk('MRP column'),
          trk('Prints the MRP beside the price.'),
          'mrp^5',
          'printSettings.prints',
        ),
        field(
          'printSettings.salesperson',
          trk('Salesperson'),
          trk('Prints who made the sale.'),
          'salesman^5 salesperson^5',
          'printSettings.prints',
        ),
        field(
          'printSettings.googleReview',
          trk('Google review QR'),
          trk('A QR with which customers rate your shop.'),
          'google^5 review^5 rating^4',
          'printSettings.prints',
        ),
        field(
          'printSettings.reviewLink',
          trk('Google review link'),
          trk('The link behind the review QR.'),
          'google^4 review^4 link^5',
          'printSettings.prints',
        ),
        button('printSettings.save', trk('Save'), trk('Keeps what prints on your bills.')),
        section(
          'printSettings.roundOff',
          trk('Round off invoice totals to the rupee'),
          trk('Makes every total a whole rupee.'),
          'round^5 rounding^5 paise^4 whole राउंड^5 રાઉન્ડ^5',
        ),
        section(
          'printSettings.rules',
          trk('Billing rules'),
          trk('What a bill fills in by itself, and what stops it.'),
          'rule^5 rules^5 last price credit limit negative stock',
        ),
        section(
          'printSettings.fields',
          trk('Fields on your bills'),
          trk('Extra boxes that your kind of shop uses.'),
          'field^4 fields^4 extra box',
        ),
        section(
          'printSettings.payModes',
          trk('Payment modes'),
          trk('The ways to pay that your shop takes.'),
          'mode^5 modes^5 card^4 cheque cash',
        ),
        section(
          'printSettings.terms',
          trk('Terms on your documents'),
          trk('The conditions at the foot of your bills.'),
          'terms^5 condition^5 conditions^5 note footer^4 warranty शर्त^5 શરત^5',
        ),
        section(
          'printSettings.printer',
          trk('Pages'),
          trk('The margins of the paper and of the slip printer.'),
          'page^4 a4^5 a5^5 size^5 margin^5 paper^5 कागज़ કાગળ',
        ),
      ],
    },
    {
      id: 'units',
      route: { name: 'units' },
      title: trk('Units & conversions'),
      about: trk('Kilo, box, dozen: what one is in the other.'),
      words: 'unit^5 units^5 kilo box dozen packet conversion^5 यूनिट^5 યુનિટ^5',
      related: ['items'],
    },
    {
      id: 'modules',
      route: { name: 'modules' },
      title: trk('Modules'),
      about: trk('What this shop uses'),
      words:
        'module^5 modules^5 hide^4 remove^3 menu^4 feature^4 features^4 menu hidden switch मॉड्यूल^5 મોડ્યુલ^5',
      related: ['account'],
    },
    {
      id: 'documents',
      route: { name: 'documents' },
      title: trk('Licences & Documents'),
      about: trk('Your licences, with the day on which each ends.'),
      words: 'licence^5 license^5 fssai^5 drug^4 document^4 certificate^4 renewal लाइसेंस^5 લાઇસન્સ^5',
      related: ['business'],
    },
  ],
  topics: [],
}
