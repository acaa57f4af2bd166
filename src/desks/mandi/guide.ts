/*
 * Tells the assistant's guide which screens the mandi area has and what can be found on them. Each
 * screen has an id, a route, a translated title and a line about it, with search words beside
 * them. The mandi screen also lists its anchors, made by section, button and field, roughly in the
 * order of the work: arrival, sale at the auction, patti, payment, and then the buyers' bills. The
 * warehouse and dairy screens have no anchors. It is plain data: nothing here opens a screen or
 * checks a value.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { button, field, section } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * An anchor takes its id, its label, a sentence on its use and, where given, search words. The ids
 * start with the id of their screen, as in "mandi.newLot", and none is used twice. Labels and
 * sentences go through trk, while the search words are plain strings that hold English, Hindi and
 * Gujarati side by side, so a new term has to be added in each language by hand. The dairy title
 * and its sentence are the same as those on DairyScreen; change them together. The "Up to 20%" at
 * the commission is only told here, not enforced.
 */
export const mandiGuide: AreaGuide = {
  screens: [
    {
      id: 'mandi',
      route: { name: 'mandi' },
      title: trk('Arrivals, sales and pattis'),
      about: trk('What farmers bring, its auction, the buyers’ bills and the farmers’ money.'),
      words:
        'mandi^5 arrival^5 aavak^5 auction^5 patti^5 farmer^4 kisan^4 lot मंडी^5 आवक^5 पट्टी^5 किसान^4 મંડી^5 આવક^5 પટ્ટી^5 ખેડૂત^4',
      related: ['suppliers', 'customers', 'invoices', 'expenses'],
      anchors: [
        section(
          'mandi.list',
          trk('Lots'),
          trk('What came today, and what is left of it.'),
          'lot^5 lots^5 today',
        ),
        button(
          'mandi.newLot',
          trk('+ New arrival'),
          trk('Takes in what a farmer brings.'),
          'new^4 arrival^4',
        ),
        field('mandi.farmer', trk('Farmer'), trk('Whose produce it is.'), 'farmer^5'),
        field(
          'mandi.produce',
          trk('Produce'),
          trk('What came, such as wheat or onion.'),
          'produce^5 crop',
        ),
        field(
          'mandi.netQty',
          trk('Net weight'),
          trk('The weight that is sold, without the bags.'),
          'weight^5 net^5 tol',
        ),
        button('mandi.saveLot', trk('Save lot'), trk('Keeps the arrival.')),
        section(
          'mandi.sell',
          trk('Sell at the auction'),
          trk('Open a lot: to whom it went, how much and at what price.'),
          'sell^4 auction^5 buyer',
        ),
        button('mandi.saveSale', trk('Save sale'), trk('Keeps the sale of the lot.')),
        section(
          'mandi.newPatti',
          trk('+ Make a patti'),
          trk('The farmer’s account of what was sold. Choose the farmer here.'),
          'patti^5 new make',
        ),
        section(
          'mandi.deductions',
          trk('What is taken off the patti'),
          trk('Commission, labour, weighing and the like.'),
          'deduction^5 deductions^5 labour katauti कटौती કપાત',
        ),
        section('mandi.patti', trk('The patti'), trk('What the farmer gets, worked out.')),
        button('mandi.makePatti', trk('Make the patti'), trk('Gives the patti its number.')),
        section(
          'mandi.pay',
          trk('Pay the farmer'),
          trk('Open a patti: what you paid, and how.'),
          'pay^5',
        ),
        section(
          'mandi.payouts',
          trk('Pay the farmers'),
          trk('One file for the bank, for all pattis still to pay.'),
          'payout^5 file bank',
        ),
        section(
          'mandi.advance',
          trk('Give an advance'),
          trk('Open a farmer: money before their produce is sold.'),
          'advance^5 एडवांस^5 એડવાન્સ^5',
        ),
        section(
          'mandi.bills',
          trk('To bill'),
          trk('What buyers took at the auction and have no bill for.'),
          'buyer^5 unbilled खरीदार ખરીદનાર',
        ),
        button(
          'mandi.makeBill',
          trk('Make the draft bill'),
          trk('A bill for one buyer, of all that they took.'),
        ),
        field(
          'mandi.commission',
          trk('Commission from the farmer (%)'),
          trk("Taken on the farmer's patti. Up to 20%."),
          'commission^5 aadhat कमीशन^5 કમિશન^5',
        ),
      ],
    },
    {
      id: 'warehouse',
      route: { name: 'warehouse' },
      title: trk('Storage lots'),
      about: trk('Lots of your depositors, bags in and out, rent and loans'),
      words:
        'cold store^5 warehouse^5 storage bags rent depositor chamber कोल्ड स्टोरेज^5 बोरी किराया કોલ્ડ સ્ટોરેજ^5 બોરી ભાડું',
    },
    {
      id: 'dairy',
      route: { name: 'dairy' },
      title: trk('Milk collection'),
      about: trk('Milk from your farmers, with fat and SNF, paid every ten days'),
      words: 'dairy^5 milk^5 fat snf farmer collection दूध^5 डेयरी^5 फैट દૂધ^5 ડેરી^5 ફેટ',
    },
  ],
  topics: [],
}
