/*
 * Checks the assistant's rules as plain functions: no screen is drawn and no server is asked.
 * Tables of cases cover amounts, stock, languages and the screens of a shop, while single tests
 * cover search, guided steps, cards, open drafts and the queue. ROWS serves both the search and
 * the guided steps, and the example replies stand in for answers of the server, so a change to
 * either can move several expectations at once.
 */
import { expect, it } from 'vitest'
import { hasCard, isDocAction, isMoneyAction } from './cardOf'
import { coachSteps, nextStep } from './coachSteps'
import { EXAMPLE_ACTIONS, EXAMPLE_TASKS, replyWith } from './exampleReplies'
import { GUIDE_CAN } from './guideCan'
import { anchor, type GuideScreen } from '#/trade/rules/guide/guideScreen'
import { detectMessageLang, type MessageLang, replyLangOf, spokenLangOf } from './languages'
import { isOpenDraft, pendingOf } from './pendingOf'
import { enqueue } from './queuedQuestions'
import { money, rupeeDigits } from './rupees'
import { searchScreens } from './searchScreens'
import { screenIdOf, screensForShop } from './shopScreens'
import { stockAfter } from './stockAfter'

// The last three digits of the rupees form one group and those before them go in pairs: 123456789
// paise are 1234567 rupees, split into "1234" and "567", then written "12,34,567.89".
it.each([
  [0, '0'],
  [5, '0.05'],
  [950, '9.50'],
  [123456, '1,234.56'],
  [10000000, '1,00,000'],
  [123456789, '12,34,567.89'],
  [-250, '-2.50'],
])('writes %i paise as %s', (paise, text) => {
  expect(rupeeDigits(paise)).toBe(text)
  expect(money(null)).toBe('')
})

// Sums are done in thousandths: 10000 less 2500 is 7500, written "7.5". A fourth decimal is
// accepted if it is nought, so "3.0000" can be read and "1.2345" cannot; thirteen digits before
// the point are too many.
it.each([
  ['10', '2.5', 'out', '7.5'],
  ['1.250', '0.25', 'in', '1.5'],
  ['2', '5', 'out', '-3'],
  ['-1', '0.5', 'in', '-0.5'],
  [' 7 ', '0.001', 'out', '6.999'],
  ['3.0000', '1', 'in', '4'],
  ['1.2345', '1', 'in', null],
  ['1234567890123', '1', 'in', null],
  ['', '1', 'in', null],
])('%s with %s %s leaves %s', (now, moved, direction, after) => {
  expect(stockAfter(now, moved, direction)).toBe(after)
})

// "Bakingham" begins with "baki" and must still count as English, so a known word has to stand
// alone. The row of bare digits expects "gu", the language passed in, although the digits are
// Devanagari.
it.each<[string, MessageLang]>([
  ['Gita ka kitna baki hai', 'hl'],
  ['Bakingham street', 'en'],
  ['२०० ५०', 'gu'],
  ['गीता का कितना बाकी है?', 'hi'],
  ['ગીતાને GST bill', 'gu'],
  ['ગીત please send the invoice', 'en'],
  ['கீதா எவ்வளவு', 'ta'],
])('hears the language of “%s”', (message, lang) => {
  expect(detectMessageLang(message, 'gu')).toBe(lang)
})

it('reads an answer without a language by its script, and a tag by its start', () => {
  expect(replyLangOf({ say: 'Gita ka baki' })).toBe('en')
  expect(replyLangOf({ say: 'ગીતાના ₹73 બાકી' })).toBe('gu')
  expect(['hi-IN', 'mr-IN', 'od-IN', null].map(spokenLangOf)).toEqual(['hi', null, null, null])
})

/**
 * The last row has no route. Its title would match "bills", so it shows that search passes over
 * what cannot be opened.
 */
const ROWS: GuideScreen[] = [
  {
    id: 'invoices',
    route: { name: 'invoices' },
    title: 'Bills',
    about: 'Your sales.',
    anchors: [anchor('invoices.add', 'Makes a sale')],
  },
  {
    id: 'customers',
    route: { name: 'customers' },
    title: 'Customers',
    about: 'Who owes you.',
    words: 'party^5 grahak^5 ग्राहक^5',
  },
  { id: 'invoicePreview', route: null, title: 'Bill on paper', about: 'Bills as they print.' },
]

it('finds screens by their words, titles first, and only those that can be opened', () => {
  const found = (query: string) => searchScreens(ROWS, query, (text) => text).map(({ id }) => id)
  // Bills scores 3 for its title and 1 for "makes" in its anchor; Customers gets 1 for "who".
  expect(found('who makes bills?')).toEqual(['invoices', 'customers'])
  // Other names match from their beginning: "ग्राह" finds ग्राहक, but "arty" does not find
  // "party".
  expect([found('ग्राह'), found('owes party'), found('arty')]).toEqual([
    ['customers'],
    ['customers'],
    [],
  ])
  expect(found('a ? !')).toEqual([])
})

it('leads only to what the shop has', () => {
  // The first step names an anchor that no row has and must vanish; the second has nothing to say
  // and comes back with "Here".
  const steps = [
    { route: 'invoices', anchor: 'invoices.gone', say: 'There' },
    { route: 'invoices', anchor: 'invoices.add', say: '' },
  ]
  const reply = { ...replyWith(EXAMPLE_ACTIONS.sale, 'Here'), kind: 'navigate', steps } as const
  expect(coachSteps(reply, ROWS)).toEqual([
    { screenId: 'invoices', anchor: 'invoices.add', say: 'Here' },
  ])
  expect(nextStep(coachSteps(reply, ROWS), 0)).toBeNull()
})

it('gives every kind of work a card, but what is only told or sent', () => {
  const all = [...Object.values(EXAMPLE_ACTIONS), ...Object.values(EXAMPLE_TASKS)]
  // Compared as sets, both ways: a kind of work added to GUIDE_CAN fails here until it has an
  // example, and so does an example that GUIDE_CAN lacks.
  expect(new Set(all.map(({ action }) => action))).toEqual(new Set(GUIDE_CAN))
  const without = all.filter((one) => !hasCard(one)).map(({ action }) => action)
  expect(without).toEqual(['share', 'remind', 'login_phone'])

  const back = EXAMPLE_ACTIONS.credit_note
  expect([isMoneyAction(back), isDocAction(back)]).toEqual([true, false])
  // A credit note that still misses its invoice changes from a money card to a document card.
  const asking = { ...back, need: ['invoice'] }
  expect([isMoneyAction(asking), isDocAction(asking)]).toEqual([false, true])
})

it('tells the next question what an open card holds, as somebody would type it', () => {
  expect(isOpenDraft(EXAMPLE_ACTIONS.sale)).toBe(false)
  expect(pendingOf(EXAMPLE_ACTIONS.customer)?.fields).toEqual({
    contact: {
      name: 'Ravi Kirana',
      phone: '9876501234',
      city: 'Rajkot',
      state: 'gujarat',
      creditLimit: '20000',
      creditDays: '15',
    },
  })
  expect(pendingOf({ ...EXAMPLE_ACTIONS.credit_note, lines: [] })?.fields).toEqual({
    number: 'INV-41',
    party: 'Gita Stores',
    items: [],
  })
  // Shows the difference between empty and nought: the empty item disappears, while a due of 0
  // stays as "0". The estimate of 4505 paise needs its padded nought.
  const job = { ...EXAMPLE_TASKS.job_new, values: { item: '', estimate: 4505, due: 0 } }
  expect(pendingOf(job)?.fields).toEqual({
    task: 'job_new',
    values: { estimate: '45.05', due: '0' },
    party: 'Gita Stores',
  })
})

it('keeps each question once, as the newer one, and no more than ten', () => {
  const ask = (message: string) => ({ message })
  expect(enqueue([ask('Who owes me')], ask(' who OWES me '))).toEqual([ask('who OWES me')])
  const ten = Array.from({ length: 10 }, (_, at) => ask(`Question ${at}`))
  expect(enqueue(ten, ask('One more')).map(({ message }) => message)).toEqual([
    ...ten.slice(1).map(({ message }) => message),
    'One more',
  ])
  // toBe asks for the very same array, so a blank question must not even cause a copy.
  expect(enqueue(ten, ask('  '))).toBe(ten)
})

// The ids are expected in the order of the whole table, not of the template's list: rows of garage
// and items still give "items garage".
it.each<[string, string, readonly string[] | undefined, string]>([
  ['restaurant', 'restaurant', undefined, 'items stockPro tables'],
  ['transport', 'transport', undefined, ''],
  ['mandi', 'mandi', undefined, 'items'],
  ['automobile', 'automobile', undefined, 'items stockPro garage autoClaims'],
  ['automobile', 'automobile', ['garage', 'items'], 'items garage'],
])('shows a %s shop of template %s its own screens', (trade, templateKey, rows, ids) => {
  const row = (id: string) => ({ id, route: null, title: id, about: id })
  // A null route makes the id itself the key that the shop's rules look up. "loans" is hidden in
  // each case and so never appears.
  const all = ['items', 'stockPro', 'tables', 'garage', 'autoClaims', 'loans'].map(row)
  const manageRows = new Set(['items', 'stockPro', 'garage'])
  // Without a list the key is left out, which removes nothing; with one, stockPro goes because
  // manageRows knows it and the list does not.
  const shop = { trade, templateKey, manageRows, hiddenModules: ['loans'], ...(rows && { rows }) }
  expect(
    screensForShop(all, shop)
      .map(({ id }) => id)
      .join(' '),
  ).toBe(ids)
})

it('names a list that opens its form by the form', () => {
  expect(screenIdOf({ name: 'customers', startAdding: true })).toBe('newParty')
  expect(screenIdOf({ name: 'customers' })).toBe('customers')
})
