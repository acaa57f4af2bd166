/*
 * Describes the purchase and expense screens to the assistant as plain data. Each entry joins a
 * route with a title, a short explanation and words to find it by, and `related` points to other
 * screens by their `id`, so a renamed `id` has to be changed there, too.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { button } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * Two entries share the route 'expenses' and differ by `start`. The empty object matters:
 * `ExpensesScreen` opens its form for any start that isn't undefined, so leaving it out would lead
 * to the bare list.
 */
export const purchasesGuide: AreaGuide = {
  screens: [
    {
      id: 'purchases',
      route: { name: 'purchases' },
      title: trk('Purchases'),
      about: trk('What you bought, and what you owe for it'),
      words: 'purchase^5 supplier^3 bill^2',
      related: ['newPurchaseBill', 'suppliers', 'purchaseOrders'],
    },
    {
      id: 'newPurchaseBill',
      route: { name: 'newPurchaseBill' },
      title: trk('New purchase bill'),
      about: trk('A supplier’s bill, typed in. Its goods come into stock.'),
      words: 'new^4 purchase^5 entry^4 supplier^4 bill^3 aaya',
      related: ['purchases', 'docScan'],
    },
    {
      id: 'purchaseOrders',
      route: { name: 'purchaseOrders' },
      title: trk('Purchase orders'),
      about: trk('What you ordered from suppliers, and what has come.'),
      words: 'purchase^3 order^4 po^5 mangana मँगाना મંગાવવું',
      related: ['purchases', 'suppliers'],
    },
    {
      id: 'expenses',
      route: { name: 'expenses' },
      title: trk('Expenses'),
      about: trk('Rent, salaries, tea, electricity: what the shop spends.'),
      words:
        'expense^5 rent staff salary^4 electricity petrol bijli किराया तनख्वाह बिजली ભાડું પગાર વીજળી',
      related: ['newExpense', 'reports'],
    },
    {
      id: 'newExpense',
      route: { name: 'expenses', start: {} },
      title: trk('New expense'),
      about: trk('The form for what the shop spent.'),
      words: 'new^4 add^4 expense^5',
      related: ['expenses'],
      anchors: [button('newExpense.save', trk('Save expense'), trk('Keeps the expense.'))],
    },
  ],
  topics: [],
}
