/*
 * Describes the item screens as plain data: where each one opens, what it is called, what it is
 * for and which words belong to it. Nothing is computed here beyond the calls to trk, field and
 * button that build the entries. Screens point to one another by id in related, so renaming an id
 * means changing each list that names it.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { button, field } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * The list and the new-item form share the route name items; only the newItem key in the route
 * tells them apart. Some related ids, such as stockPro, customers and customerGroups, belong to no
 * screen in this list. Titles and descriptions go through trk, but words stay plain strings: they
 * mix English with romanised Hindi, and several screens add Devanagari and Gujarati spellings of
 * the same terms, so a new term has to be added in each spelling by hand. Anchors are given for
 * the new-item form alone, and their ids carry its name as a prefix.
 */
export const itemsGuide: AreaGuide = {
  screens: [
    {
      id: 'items',
      route: { name: 'items' },
      title: trk('Items'),
      about: trk('What you sell, with price, GST and stock.'),
      words: 'item^5 price^5 gst^5 tax^5 delete^4 catalogue menu dish rate edit',
      related: ['newItem', 'stockPro'],
    },
    {
      id: 'newItem',
      route: { name: 'items', newItem: {} },
      title: trk('New item'),
      about: trk('The form for a new item.'),
      words: 'new^4 add^4 item^5 photo^5',
      related: ['items', 'stockPro'],
      anchors: [
        field('newItem.name', trk('Item name'), trk('The name that prints on the bill.'), 'naam'),
        field(
          'newItem.hsn',
          trk('HSN code'),
          trk('The government’s code for the goods. It proposes the GST rate.'),
          'hsn^5 sac code',
        ),
        field(
          'newItem.price',
          trk('Selling price'),
          trk('What customers pay for it.'),
          'price^5 mrp',
        ),
        field(
          'newItem.gstRate',
          trk('GST rate'),
          trk('The GST of this item. To change it later, open the item.'),
          'gst^5 tax^4 slab percent',
        ),
        field(
          'newItem.stock',
          trk('Opening stock'),
          trk('How much you have of it today. It is under “Stock”.'),
          'opening^5 initial shuruati',
        ),
        button('newItem.save', trk('Add item'), trk('Keeps the new item.')),
      ],
    },
    {
      id: 'itemCategories',
      route: { name: 'itemCategories' },
      title: trk('Item categories'),
      about: trk('Group your items — Snacks, Dairy, Namkeen…'),
      words: 'category^5 categories^5 group section shreni कैटेगरी^5 श्रेणी કેટેગરી^5 શ્રેણી',
      related: ['items'],
    },
    {
      id: 'customFields',
      route: { name: 'customFields' },
      title: trk('Extra details on items & parties'),
      about: trk('Your own boxes on the item and party forms'),
      words: 'custom^5 field^4 extra^5 own column फ़ील्ड अतिरिक्त ખાનું વધારાની',
      related: ['items', 'customers'],
    },
    {
      id: 'mergeDuplicates',
      route: { name: 'mergeDuplicates' },
      title: trk('Merge duplicates'),
      about: trk('Same party or item entered twice'),
      words: 'duplicate^5 double^4 twice^5 merge^5 same do baar डुप्लिकेट^5 दोबारा ડુપ્લિકેટ^5 બેવાર',
      related: ['customers', 'items'],
    },
    {
      id: 'bulkEdit',
      route: { name: 'bulkEdit' },
      title: trk('Change many items'),
      about: trk('New prices, GST or categories for many items at once.'),
      words:
        'price^5 bulk^5 many^5 all^4 together^4 once^4 ek sath^5 saath^5 mass sabhi sab एक साथ सभी सब कई બધા બધી એકસાથે ઘણી',
      related: ['items', 'priceLists'],
    },
    {
      id: 'priceLists',
      route: { name: 'priceLists' },
      title: trk('Price lists'),
      about: trk('Other prices for some customers, such as wholesale.'),
      words: 'price^4 list^4 wholesale^5 retail special dealer thok होलसेल^5 थोक હોલસેલ^5 જથ્થાબંધ',
      related: ['customerGroups', 'items'],
    },
  ],
  topics: [],
}
