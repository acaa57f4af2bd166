/*
 * Talks to the guide as shopkeepers do, in English, Hindi, Gujarati and Hindi in Latin letters,
 * and checks which card it prepares, what it asks back or which screen it points to. Shops are
 * either seeded with demo records or built by hand where a test needs exact names and sums. A
 * follow-up hands the previous card back as pending, which is how a short answer such as "Gita"
 * finds its work. Cards are mostly compared in part, so a field that an expectation leaves out is
 * not checked.
 */
import { expect, test } from 'vitest'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { pendingOf } from '#/assistant/rules/pendingOf'
import { AREAS } from '../table'
import { keepConsent } from '../../core/consents'
import { seedShop } from '../../demo/seedShop'
import { testShop } from '../../demo/testShop'
import { transporter } from '../../demo/testTransporter'
import type { Trade } from '../../demo/trades'
import { testServer } from '../../frame/testServer'

/** Of the demo shop of a trade; the guide may read what they ask. */
function ownerOf(trade: Trade) {
  // Each call builds a server and a seeded shop of its own, so what one test enters cannot reach
  // another. The clock stands at 24 December 2026, and the dates expected further down are counted
  // from it.
  const server = testServer(AREAS, '2026-12-24T08:00:00Z')
  const shop = seedShop(server.database, trade)
  const owner = server.join(shop)
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  return owner
}

test('an ornament costs what it weighs at the rate of today, whatever was once typed for it', async () => {
  const { data } = await ownerOf('jewellery').send<GuideReply>('POST /agent/guide/ask', {
    message: 'price of gold ring',
  })
  // The whole sentence is compared, so it also depends on the seeded ring and the seeded gold
  // rate. Changing either in the demo data moves this sum.
  expect(data).toMatchObject({ say: 'Gold ring 22K 4 g: ₹54,208' })
})

test('what is told of some days counts what came and went back in them, and nothing else', async () => {
  // The shop starts in November so that there is a purchase and an expense from before the month
  // that is asked about.
  const { clock, join, make, shop } = testShop('kirana', '2026-11-29T06:00:00Z')
  const line = { unitCostPaise: 100_00, gstRateBps: 0 }
  const { id: productId } = await make('/products', { name: 'Besan', hsnCode: '1106', unit: 'KGS' })
  const { id: contactId } = await make('/contacts', {
    displayName: 'Metro Traders',
    type: 'VENDOR',
  })
  const buy = async (billDate: string, quantity: string) => {
    const lines = [{ ...line, productId, description: 'Besan', quantity }]
    // The date doubles as the bill number.
    const bill = { contactId, vendorName: 'Metro Traders', billDate, billNumber: billDate, lines }
    const { id } = await make('/purchases/bills', bill)
    await make(`/purchases/bills/${id}/receive`, {})
    return id
  }
  // Five kilos at ₹100 make the ₹500 that November must still show at the end.
  const old = await buy('2026-11-29', '5')
  const money = { gstRateBps: 0, paymentSource: 'CASH' }
  const spend = (category: string, expenseDate: string, taxablePaise: number) =>
    make('/finance/expenses', { ...money, category, expenseDate, taxablePaise })
  await spend('Electricity', '2026-11-29', 70_00)

  // Moves the clock into December. "This month" now means December and "last month" November, and
  // the owner joins after that move.
  clock.now = Date.parse('2026-12-03T06:00:00Z')
  const owner = join(shop)
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const told = async (message: string) =>
    (await owner.send<GuideReply>('POST /agent/guide/ask', { message })).data.say
  // Rent of ₹900 does fall in December. If the guide gave the month's total in place of what was
  // named, the two zeros below would show 900.
  await owner.send('POST /finance/expenses', {
    ...money,
    category: 'Rent',
    expenseDate: '2026-12-03',
    taxablePaise: 900_00,
  })
  expect(await told('Besan par is mahine kitna kharcha')).toContain('Besan, 1 Dec – 31 Dec: ₹0')
  expect(await told('electricity par is mahine kitna kharcha')).toContain(': ₹0')

  // A debit note refers to one line of the bill, so the id of that line has to be read back first.
  const { lines } = (await owner.send<{ lines: { id: string }[] }>(`GET /purchases/bills/${old}`))
    .data
  const back = { originalPurchaseBillId: old, purchaseBillLineId: lines[0]?.id, quantity: '2' }
  const { id } = (
    await owner.send<{ id: string }>('POST /debit-notes', { ...back, reason: 'Torn' })
  ).data
  await owner.send(`POST /debit-notes/${id}/issue`, {})
  // Two of the five kilos go back, 2 × 100 = 200. No Besan was bought in December, so the month
  // stands at minus 200.
  expect(await told('Besan is mahine kitna kharida')).toContain(': -₹200')
  // The return counts in the month when it was made. November therefore keeps its full ₹500 and
  // does not drop to 300.
  expect(await told('Besan pichle mahine kitna kharida')).toContain(': ₹500')
})

/** One bill of three kilo of rice for Gita, and a supplier. */
async function shopWithBill() {
  const server = testShop()
  const { shop, make, send, owner } = server
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // Spread into each product. The thali names its own unit after the spread, so PCS wins there
  // over KGS.
  const gst = { unit: 'KGS', defaultGstRateBps: 500 }
  const rice = { name: 'Chawal', sellingPricePaise: 60_00, hsnCode: '1006', ...gst }
  // Selling at 60 and buying at 40 are kept apart on purpose: tests below tell by the sum which of
  // the two prices was used.
  const { id: productId } = await make('/products', { ...rice, purchasePricePaise: 40_00 })
  // Turmeric has no price at all, so a card for it cannot take one from the item.
  await make('/products', { name: 'Haldi', hsnCode: '0910', ...gst })
  await make('/products', { name: 'Steel thali', hsnCode: '7323', ...gst, unit: 'PCS' })
  const gita = { displayName: 'Gita Stores', type: 'CUSTOMER', phone: '9825098250' }
  const { id: contactId } = await make('/contacts', gita)
  await make('/contacts', { displayName: 'Metro Traders', type: 'VENDOR' })
  // Three kilos at ₹60 are 180, and with 5% GST 189, the sum that the reminder card later shows as
  // owed.
  const bill = await make('/invoices', { contactId, lines: [{ productId, quantity: '3' }] })
  // Issuing gives the bill its number, 1. The next is then 2, which the card about numbering
  // expects.
  await send(`POST /invoices/${bill.id}/issue`, {})
  // The second argument goes into the body beside the message. It is how a test sends the pending
  // card along.
  const ask = async (message: string, more: object = {}) =>
    (await send<GuideReply>('POST /agent/guide/ask', { message, ...more })).data
  return { ...server, ask, billId: bill.id }
}

test('work on records is prepared from what is there, and nothing of it is saved', async () => {
  const { ask, shop, billId } = await shopWithBill()
  // The number of records and the latest change together show both an added record and an edited
  // one. It is read after the shop is set up, whose own writes would otherwise count.
  const before = shop.row(
    'SELECT count(*) AS n, max(updated_at) AS at FROM records WHERE business_id = :business',
  )
  // Each pair is a message and the part of its card that matters. Some sums are worked out: ₹500
  // of rice at the purchase price of 40 is 12.5 kilos, and 2 kilos for 80 are 40 each, which fits
  // that price. "6500" for rice that sells at 60 is taken as unusual, with 65 suggested. 500 grams
  // become 0.5, as turmeric is kept in kilos.
  const asked: readonly (readonly [string, object])[] = [
    [
      'Gita ka phone number badlo 98250 12345',
      {
        action: 'edit_party',
        target: { name: 'Gita Stores' },
        changes: { phone: '9825012345' },
        before: { phone: '9825098250' },
      },
    ],
    [
      'chawal ka daam 6500 karo',
      { action: 'edit_item', checks: [{ typical: 60_00, suggestion: 65_00, unusual: true }] },
    ],
    // A thali counts nothing else, although some say it for a plate.
    [
      'Gita ko 2 haldi 3 thali',
      { action: 'sale', draft: { lines: [{ quantity: '2' }, { quantity: '3' }] } },
    ],
    // Named around its number, it is there once.
    [
      'Gita ko steel 3 thali 2 haldi',
      { action: 'sale', draft: { lines: [{ quantity: '3' }, { quantity: '2' }] } },
    ],
    // "Dozen" is a number by itself, also behind a comma.
    ['Gita ko 2 kilo chawal, dozen haldi', { action: 'sale', draft: { lines: [{}, {}] } }],
    ['ચોખાનો ભાવ ૬૫ કરો', { action: 'edit_item', changes: { sellingPricePaise: 65_00 } }],
    [
      'bill 1 cancel karo kyunki galat customer',
      { action: 'cancel_doc', target: { id: billId, status: 'ISSUED' }, reason: 'galat customer' },
    ],
    ['change the last bill of Gita', { action: 'edit_doc', target: { id: billId } }],
    [
      'ગીતાએ એક કિલો ચોખા પાછા આપ્યા',
      {
        action: 'credit_note',
        need: [],
        invoice: { id: billId },
        lines: [{ quantity: '1', match: { billedQuantity: '3' } }],
      },
    ],
    [
      '500 gram haldi kharab ho gayi',
      { action: 'stock', direction: 'out', reason: 'DAMAGED', quantity: '0.5', onHand: '0' },
    ],
    ['stock me se 5 kilo haldi nikal lo', { action: 'stock', direction: 'out', quantity: '5' }],
    ['stock me 5 kilo haldi chadha do', { action: 'stock', direction: 'in', quantity: '5' }],
    ['5 kilo haldi godown me rakha', { action: 'stock', direction: 'in', quantity: '5' }],
    ['bajar mathi 5 kilo haldi aavi, stock ma umero', { action: 'stock', direction: 'in' }],
    ['stock me padi 5 kilo haldi bech di', { action: 'stock', direction: 'out' }],
    ['stock me 5 kilo haldi hai', { action: 'stock', direction: 'in' }],
    ['stock me haldi 20 kilo thi', { action: 'stock', direction: 'in' }],
    ['Metro ka bill 460 bhara', { action: 'pay_supplier', amountPaise: 460_00 }],
    // He is owed that sum, whatever the shop would take for it.
    [
      'Metro se 500 ka chawal liya',
      { action: 'purchase', lines: [{ quantity: '12.5', pricePaise: 40_00 }] },
    ],
    // By what he takes, 80 are for both kilos.
    [
      'Metro se 2 kilo chawal 80 me liya',
      { action: 'purchase', lines: [{ quantity: '2', pricePaise: 40_00 }] },
    ],
    [
      'Gita ko chawal panch haldi teen',
      { action: 'sale', draft: { lines: [{ quantity: '5' }, { quantity: '3' }] } },
    ],
    // What rice costs counts no turmeric.
    [
      'Gita ko 2 kilo chawal 58, haldi',
      { draft: { lines: [{ quantity: '2' }, { quantity: '1' }] }, prices: [58_00, null] },
    ],
    ['delete item chawal', { action: 'delete_record', recordType: 'item', inUse: { bills: 1 } }],
    [
      'meri dukan ka naam Shree Stores karo',
      { action: 'edit_business', changes: { tradeName: 'Shree Stores' } },
    ],
    [
      'bill number 101 se shuru karo',
      { action: 'edit_numbering', changes: { next: 101 }, before: { prefix: 'INV', next: 2 } },
    ],
    [
      'add staff Meena cashier meena@example.com',
      { action: 'staff', op: 'invite', need: [], invite: { name: 'Meena' }, preset: 'cashier' },
    ],
    [
      'invite meena@example.com as cashier',
      { action: 'staff', invite: { name: null, email: 'meena@example.com' }, preset: 'cashier' },
    ],
    ['nayi beautician Neha rakhi 15000 salary', { action: 'staff', invite: { name: 'Neha' } }],
    // Without the bottles it would be saved as if it were whole.
    [
      'Gita ko 2 kilo chawal aur 4 bottle',
      { action: 'sale', draft: { lines: [{ quantity: '2' }, { quantity: '4', match: null }] } },
    ],
    ['change the bill of Gita', { action: 'edit_doc', target: { id: billId } }],
    ['meri dukan ka pata badlo', { action: 'edit_business', need: ['changes'] }],
    [
      'Change the address of my shop to 7 Station Road',
      { action: 'edit_business', changes: { address: '7 Station Road' } },
    ],
    [
      'Gita ka naam Raj Mobile Shop phone 98250 12345 karo',
      { action: 'edit_party', changes: { name: 'Raj Mobile Shop', phone: '9825012345' } },
    ],
    ['गीता का नाम गलत है', { action: 'edit_party', need: ['changes'] }],
    // Who has half of the name is somebody else.
    [
      'Add customer Gita Rathod address 7 Station Road',
      { action: 'customer', contact: { name: 'Gita Rathod', address: '7 Station Road' } },
    ],
    [
      "Add customer Gita Stores's address 7 Station Road",
      { action: 'edit_party', target: { name: 'Gita Stores' } },
    ],
    ['Gita ko bill bhejo', { action: 'share', what: 'bill', invoice: { id: billId } }],
    ['sabko yaad dilao', { action: 'remind', totalPaise: 189_00, parties: [{ bills: 1 }] }],
  ]
  // The messages go to one shop, each without a pending card, so none continues the one before.
  // Since nothing is saved, later ones still find the rice at ₹60 and the bill uncancelled.
  for (const [message, prepared] of asked) {
    expect((await ask(message)).prepared, message).toMatchObject(prepared)
  }
  // The same query as before the loop. A card that was saved while being prepared would change the
  // count or the time.
  expect(
    shop.row(
      'SELECT count(*) AS n, max(updated_at) AS at FROM records WHERE business_id = :business',
    ),
  ).toEqual(before)
})

test.each([
  // A part of the money is no price of all the goods.
  ['Gita ko 10 kilo chawal diye, 300 mil gaye', '"300"'],
  ['Gita 10 kilo chawal udhaar 700 diya', '"700"'],
  ['Gita 10 kilo chawal, 700 diye', '"700"'],
  // Two, or "give".
  ['Gita ko chawal do aur haldi char', '"do"'],
])('a number that may be another thing is asked about: %s', async (message, word) => {
  // At the list price ten kilos are worth ₹600, so 300 or 700 might be money handed over or a
  // price agreed. The guide should choose neither.
  const { ask } = await shopWithBill()
  // The doubtful word must be quoted in the question and no card may come with it, so that a wrong
  // guess cannot be confirmed by mistake.
  expect(await ask(message)).toMatchObject({ say: expect.stringContaining(word), prepared: null })
})

test('goods on credit for nobody are asked about, and the answer is whose khata it is', async () => {
  const { ask } = await shopWithBill()
  // The question comes back in the language and the script of the message, so each row has its own
  // wording.
  for (const [message, question] of [
    ['2 kilo chawal udhaar likh do', 'Kiske khate mein?'],
    ['2 kilo chawal udhari me diye', 'Kiske khate mein?'],
    ['sold 2 kg chawal on credit', 'On whose account?'],
    ['दो किलो चावल खाते में लिख दो', 'किसके खाते में?'],
    ['બે કિલો ચોખા ઉધાર લખજો', 'કોના ખાતામાં?'],
  ] as const) {
    const { say, prepared } = await ask(message)
    // A card is prepared already, with the party as the one thing that it still needs. The goods
    // are kept in it while the guide asks.
    expect({ say, prepared }, message).toMatchObject({
      say: question,
      prepared: { action: 'sale', need: ['party'] },
    })
    // The single word "Gita" says nothing by itself. The pending card makes it the answer to whose
    // account it is, and the two kilos must still be there afterwards.
    const answered = await ask('Gita', { pending: pendingOf(prepared) })
    expect(answered.prepared, message).toMatchObject({
      need: [],
      draft: { customer: { match: { displayName: 'Gita Stores' } }, lines: [{ quantity: '2' }] },
    })
  }
  // With a name in the sentence there is nothing left to ask.
  expect((await ask('Gita ko 2 kilo chawal udhaar')).prepared).toMatchObject({ need: [] })
  // "Credit card" is a way to pay. The word "credit" in it must not make the guide ask for an
  // account.
  expect((await ask('2 kilo chawal credit card se becha')).prepared).toMatchObject({ need: [] })
})

test('the last number of an old bill book is not given again', async () => {
  const { ask } = await shopWithBill()
  // What decides is whether the number was used already or is wanted next. "Went up to 4812" gives
  // 4813, while "start from 4812" gives 4812 even when an old book is mentioned. If both are said,
  // as with 4812 and then 5000, the one to start from wins.
  const asked: readonly (readonly [string, number])[] = [
    ['start bill numbers, the old ones went up to 4812', 4813],
    ['next bill number, the last was 4812', 4813],
    ['मेरा पुराना बिल नंबर 4812 तक था, बिल नंबर आगे से शुरू करो', 4813],
    ['mera purana bill number 4812 tak tha, aage se shuru karo', 4813],
    ['મારા જૂના બિલ નંબર 4812 સુધી હતા, હવે આગળથી શરૂ કરો', 4813],
    ['છેલ્લો બિલ નંબર 4812 હતો, બિલ નંબર શરૂ કરો', 4813],
    ['bill number 1 se 4812 tak purane hain, uske baad shuru karo', 4813],
    ['mera purana bill number 4812 hai uske aage se shuru karo', 4813],
    ['bill number 4812 number ke baad se shuru karo', 4813],
    ['purana bill number 4812 tak tha, ab 5000 se shuru karo', 5000],
    ['the next bill number should be 4812', 4812],
    ['my old bill book is full, start bill number from 4812', 4812],
    ['change the old bill number to 4812', 4812],
    ['अगला बिल नंबर 4812 रखो', 4812],
    ['બિલ નંબર 4812 થી શરૂ કરો', 4812],
  ]
  for (const [message, next] of asked) {
    // Where it is not sure what is wanted, it offers this first.
    const { prepared, choices } = await ask(message)
    expect(prepared ?? choices?.[0]?.reply?.prepared, message).toMatchObject({
      action: 'edit_numbering',
      changes: { next },
    })
  }
})

test('the next question changes the card that is open, unless it asks for other work', async () => {
  const { ask } = await shopWithBill()
  // Sends the messages one after another, each with the card of the reply before it, and returns
  // the last card. The first has no card to send. If a reply on the way prepares nothing, the next
  // message starts afresh.
  const talk = async (...messages: string[]) => {
    let reply: GuideReply | null = null
    for (const message of messages) {
      const pending = pendingOf(reply?.prepared)
      reply = await ask(message, pending ? { pending } : {})
    }
    return reply?.prepared
  }
  // A bare correction replaces the sum and keeps the party, and the comma in "1,800" does not
  // split the number.
  expect(await talk('Pay Metro Traders 1500', 'make it 1,800')).toMatchObject({
    action: 'pay_supplier',
    party: { name: 'Metro Traders' },
    amountPaise: 1800_00,
  })
  // "Two rupees more" is added to the 65 on the open card, giving 67. Added to the stored price of
  // 60 it would be 62, so this shows which of them it builds on.
  expect(await talk('chawal 65 kar do', '2 rupaye aur badhao')).toMatchObject({
    action: 'edit_item',
    changes: { sellingPricePaise: 67_00 },
  })
  // Each answer fills another field, and those given earlier stay.
  expect(await talk('naya grahak Mahesh Patel', '98765 01234', 'city Surat')).toMatchObject({
    contact: { name: 'Mahesh Patel', phone: '9876501234', city: 'Surat' },
  })
  // The second message names another item. It takes the place of the rice, while the quantity and
  // the reason remain.
  expect(await talk('5 kilo kharab ho gaya, chawal', 'haldi')).toMatchObject({
    action: 'stock',
    item: { name: 'Haldi' },
    quantity: '5',
    reason: 'DAMAGED',
  })
  // A full sentence about goods is work of its own, so the open card for a new customer is dropped
  // and not filled with parts of it.
  expect(await talk('naya grahak Mahesh Patel', '2 kilo chawal Gita ko')).toMatchObject({
    action: 'sale',
  })
  // Another one of the same kind takes nothing over.
  expect(await talk('naya grahak Mahesh, 98765 01234', 'naya grahak Hetal Shah')).toHaveProperty(
    'contact',
    { name: 'Hetal Shah' },
  )
  // The same holds for items: the price of 40 belongs to the first and must not reach the second.
  expect(await talk('new item Sooji 40 per kg', 'new item Poha 55 per kg hsn 1904')).toMatchObject({
    item: { name: 'Poha', sellingPricePaise: 55_00 },
  })
  // The rice was returned without an amount. "2 wapas" supplies it and does not begin a second
  // return.
  expect(await talk('Gita ne chawal wapas kiya', '2 wapas')).toMatchObject({
    invoice: { partyName: 'Gita Stores' },
    lines: [{ quantity: '2', match: { name: 'Chawal' } }],
  })
  // Here the answer is the number of a bill, and it has to lead to the bill of the same customer.
  expect(await talk('Gita ka bill badlo', 'bill 1')).toMatchObject({
    action: 'edit_doc',
    target: { partyName: 'Gita Stores' },
  })
})

/**
 * Each row is a trade, a message and what its card must hold, read on 24 December 2026. A rental
 * from the 26th for three days ends on the 29th, and one from 28 December "to 2" runs into January
 * of the next year. Gold at 121500 for ten grams is stored as ₹12,150 a gram, and silver at 165000
 * a kilo as ₹165, while 9150 for gold is already the price of a gram.
 */
const TASKS: readonly (readonly [Trade, string, object])[] = [
  [
    'services',
    'Kiran Patel ka mixer repair, start nahi hota, 450 estimate, 28 december tak',
    {
      task: 'job_new',
      values: { item: 'Mixer', problem: 'start nahi hota', estimate: 450_00, due: '2026-12-28' },
    },
  ],
  [
    'services',
    'Kiran Patel repair, brake kharab',
    { task: 'job_new', values: { item: 'Brake', problem: 'brake kharab' }, need: [] },
  ],
  [
    'automobile',
    // The second job is somebody else's.
    'Kiran Patel ki gaadi 2 baje ready ho gayi',
    { task: 'job_status', target: { label: expect.stringContaining('Maruti Swift') } },
  ],
  ['services', 'job 2 taiyar hai', { task: 'job_status', values: { status: 'READY' }, need: [] }],
  ['services', 'जॉब 2 तैयार है', { task: 'job_status', values: { status: 'READY' }, need: [] }],
  ['services', 'જોબ 2 રેડી છે', { task: 'job_status', values: { status: 'READY' }, need: [] }],
  [
    'services',
    'Kiran ko 50 chair kiraye par, 26 december se 28 december tak',
    { task: 'rental_new', values: { out: '2026-12-26', back: '2026-12-28' }, need: [] },
  ],
  [
    'services',
    // A day of rent, from today on, would be booked for three that begin later.
    'Kiran ko 50 chair kiraye par, 26 december se teen din ke liye',
    { task: 'rental_new', values: { out: '2026-12-26', back: '2026-12-29' }, need: [] },
  ],
  [
    'services',
    'Kiran ko 50 chair kiraye par, 28 se 2 january tak',
    { task: 'rental_new', values: { out: '2026-12-28', back: '2027-01-02' }, need: [] },
  ],
  [
    'services',
    'Kiran ko 50 chair kiraye par, 28 december se 2 tak',
    { task: 'rental_new', values: { out: '2026-12-28', back: '2027-01-02' }, need: [] },
  ],
  ['services', 'Kiran ko 50 chair kiraye par 26 december ko', { values: { out: '2026-12-26' } }],
  // Three of them would be gone, at three times the rent.
  ['services', 'Kiran ko generator kal se 3 din ke liye', { lines: [{ quantity: '1' }] }],
  ['restaurant', 'room 101 khali karo', { task: 'room_checkout', need: [] }],
  [
    'restaurant',
    'ટેબલ ૪ પર બે મસાલા ચા',
    {
      task: 'table_order',
      need: [],
      lines: [{ quantity: '2', match: { name: 'Masala chai cup' } }],
    },
  ],
  [
    'restaurant',
    '4 number par 2 masala chai',
    { task: 'table_order', need: [], values: { table: 'T4' }, lines: [{ quantity: '2' }] },
  ],
  ['restaurant', 'table pe ek masala chai', { task: 'table_order', need: ['choice'] }],
  ['restaurant', 'table 4 pe 2 paneer', { lines: [{ quantity: '2', match: null }] }],
  [
    'jewellery',
    'सोने का भाव 22 कैरेट 9150',
    { task: 'metal_rate', values: { metal: 'GOLD', purity: '22K', rate: 9150_00 } },
  ],
  ...(
    [
      // Gold is told by ten grams, too, and silver by the kilo.
      ['22k gold rate 121500 per 10 gram', 12_150_00],
      ['aaj sone ka bhav 22 carat 121000', 12_100_00],
      ['chandi ka bhav 165000 kilo', 165_00],
      // The board has no such silver yet.
      ['chandi 958 ka bhav 98000', 98_00],
    ] as const
  ).map(([message, rate]) => ['jewellery', message, { values: { rate } }] as const),
  [
    'contractor',
    'new project Shop front for Kiran Patel 2.5 lakh',
    { task: 'project_new', values: { name: 'Shop Front', value: 250_000_00 }, need: [] },
  ],
  [
    'transport',
    'LR Kiran Patel Rajkot se Surat 40 bag tiles 1200 kg freight 6500 to pay',
    { task: 'lr_new', values: { from: 'Rajkot', to: 'Surat', packages: 40, freight: 6500_00 } },
  ],
  [
    'transport',
    'Kiran Patel se Sunita Shah ko Rajkot se Surat 40 box freight 6500',
    { party: { name: 'Kiran Patel' }, values: { consignee: 'Sunita Shah', from: 'Rajkot' } },
  ],
  [
    'mandi',
    'Kiran ke 30 bori gehu aaye 1500 kilo',
    { task: 'mandi_arrival', values: { bags: 30 }, lines: [{ quantity: '1500' }] },
  ],
]

// The title takes the trade and the message from the row, so a failing sentence can be found by
// its own words.
test.each(TASKS)('at the desks of %s: %s', async (trade, message, prepared) => {
  // A fresh seeded shop for each row, which keeps the rows independent of their order.
  const owner = ownerOf(trade)
  const { data } = await owner.send<GuideReply>('POST /agent/guide/ask', { message })
  // The action is the same for the whole table and is added here, so a row lists just what is its
  // own.
  expect(data.prepared).toMatchObject({ action: 'trade_task', ...prepared })
})

test('what a desk keeps is changed and billed at the desk', async () => {
  // Opens a new demo shop for every question, so nothing entered or asked before is known to the
  // next one.
  const ask = async (trade: Trade, message: string) =>
    (await ownerOf(trade).send<GuideReply>('POST /agent/guide/ask', { message })).data
  // The third entry is text that belongs to the record kept at the desk: a car, a lot, a rental, a
  // flat. Finding it in the reply shows that the bill is drawn from that record and not made up
  // from the words alone.
  for (const [trade, message, record] of [
    ['automobile', 'Kiran Patel ki gaadi me 1 brake pad lagaya', 'Maruti Swift'],
    ['mandi', 'Jai Ambe ko 1000 kilo pyaz becha 24', 'Lot'],
    ['kirana', 'Anil Thakkar ko 2 litre dudh', 'Cow milk'],
    ['services', 'Hetal Amin ka gym membership ka bill banao', 'Monthly pack'],
    // She has a job there, too.
    ['services', 'Sunita shamiyana 4 din', 'Rental'],
    ['services', 'Yusuf Vohra ka 50 chair ka bill', 'Chair with cover'],
    ['transport', 'Anand Canteen ka freight bill banao', 'LR/'],
    ['realty', 'Kiran Patel ka stage payment ka bill', 'Shanti Heights 101'],
  ] as const) {
    const { say, prepared } = await ask(trade, message)
    // The action and the reply are compared together, so a failure shows what the guide said even
    // when no card came.
    expect([prepared?.action, say]).toEqual(['sale', expect.stringContaining(record)])
  }
  // This part keeps one owner for several calls. The lab order has to be in the same shop as the
  // question, and the helper above would open another shop.
  const { send } = ownerOf('clinic')
  const { data: page } = await send<{ items: { id: string }[] }>('GET /contacts?search=Kiran')
  const contactId = page.items[0]?.id
  // The order is placed before the question. The message asks for a consultation alone, yet the
  // reply must bring up the lab work that waits for the same patient.
  await send('POST /lab/orders', { patientName: 'K', contactId, tests: [{ name: 'Haemoglobin' }] })
  const tested = await send<GuideReply>('POST /agent/guide/ask', { message: 'Kiran consultation' })
  expect(tested.data.say).toContain('S-00003')
  // The reverse case. Milk delivered to this customer waits to be billed, as the earlier row
  // shows, but he asks for besan, and the milk must not slip into that answer.
  expect((await ask('kirana', 'Anil Thakkar ko 2 kilo besan')).say).not.toContain('Cow milk')
  // It would add one more.
  const fewer = await ask('restaurant', 'table 4 se 1 masala chai nikal do')
  // No card is prepared. The owner is sent to the screen of the tables, where the order itself can
  // be changed.
  expect(fewer).toMatchObject({ prepared: null, route: 'tables' })
  // Whoever comes later is not checked in today.
  const later = await ask('restaurant', 'Kiran Patel check in room 202, 28 se 30 december')
  expect(later).toMatchObject({ prepared: null, route: 'rooms' })
  // Bill 2 is somebody else's.
  expect((await ask('transport', 'lr 2 radd karo')).prepared).toBeNull()
  // A number written in full, as it is printed on the bill, points to just one document, so here a
  // card may be prepared.
  const printed = await ask('transport', 'INV/26-27/0002 radd karo')
  expect(printed.prepared).toMatchObject({ target: { number: 'INV/26-27/0002' } })
  // On account it would be missing in the passbook.
  const saved = await ask('jewellery', 'Farida ne scheme ke 2000 diye')
  expect(saved).toMatchObject({ prepared: null, route: 'metalRates' })
  const interest = await ask('jewellery', 'ભરત ચૌહાણનું વ્યાજ 600 આવ્યું')
  expect(interest).toMatchObject({ prepared: null, route: 'metalRates' })
  // Without the word for the scheme or for interest, the same customer and the same sum are an
  // ordinary payment. The words decide, not who pays.
  expect((await ask('jewellery', 'Farida ne 2000 diye')).prepared?.action).toBe('payment')
  // A question about where to enter the rate is answered with the screen for it.
  expect((await ask('jewellery', 'આજનો સોનાનો ભાવ ક્યાં નાખું?')).route).toBe('metalRates')
  // It is the sender's, and the parcel brings it into the till.
  const collected = await ask('transport', 'Sunita Shah ka cod 1500 aaya')
  expect(collected).toMatchObject({ prepared: null, route: 'courier' })
  // His trip would lack it, and he would be paid again when he settles.
  for (const onTrip of [
    'driver ko 2000 diye',
    'driver ko 300 toll diye',
    'GJ23AT4410 ke driver ko 2000 diye',
    'GJ23AT4410 ke driver ko khana 200 diye',
  ]) {
    expect((await ask('transport', onTrip)).route).toBe('lorryReceipts')
  }
  // The counterpart to the loop above. A driver called by another name, or the driver of another
  // lorry, does not go to the trip, and the money is a plain expense.
  for (const other of ['Yusuf driver ko 2000 diye', 'GJ23Y1187 ke driver ko 2000 diye']) {
    expect((await ask('transport', other)).prepared?.action).toBe('expense')
  }
  // The sentence holds two sums, 9000 for the work and 3000 paid ahead. One choice is offered, and
  // it takes the smaller sum as the payment.
  const { choices } = await ask('services', 'Kiran Patel 9000 ka kaam 3000 advance diya')
  expect(choices).toMatchObject([{ reply: { prepared: { amountPaise: 3000_00 } } }])
  // A bill has one of it, and not 150.
  expect((await ask('services', 'greasing 150 cash')).choices).toMatchObject([
    { reply: { prepared: { draft: { lines: [{ quantity: '1' }] }, prices: [150_00] } } },
    { reply: { prepared: { expense: { amountPaise: 150_00 } } } },
  ])
  // Short costs without a customer. "Greasing" above could be a service sold or a cost, so it got
  // two choices; these read one way and go straight to an expense.
  for (const cost of [
    'chai 50 cash',
    'toll 120 cash',
    'khana 200 upi',
    'ghar 500 cash',
    'mechanic ko 500 cash',
  ]) {
    expect((await ask('services', cost)).prepared?.action).toBe('expense')
  }
})

test('two tables in one breath are on no one order', async () => {
  const { send } = ownerOf('restaurant')
  // Added to the demo tables so that one number ends in another: 12 and 2 must be told apart in
  // the second pair below.
  await send('POST /restaurant/tables', { name: 'T12', seats: 4, areaId: null })
  const ask = async (message: string) =>
    (await send<GuideReply>('POST /agent/guide/ask', { message })).data
  for (const [first, next] of [
    ['2', '3'],
    ['12', '2'],
  ]) {
    const said = await ask(`table ${first} pe 2 masala chai, table ${next} pe 1 masala chai`)
    // The reply quotes the second table and prepares nothing, so the order for the first is not
    // taken while half of the sentence is lost.
    expect(said).toMatchObject({ say: expect.stringContaining(`"${next}"`), prepared: null })
  }
  // Who sits there orders nothing by that.
  const { prepared } = await ask('table 4 pe 2 masala chai for 3 people')
  // The 3 is a number of guests. It is neither a second table nor a quantity, so the order stays
  // at two cups for T4.
  expect(prepared).toMatchObject({ values: { table: 'T4' }, lines: [{ quantity: '2' }] })
})

test("a farmer's goods are weighed by nobody but whoever says it", async () => {
  const owner = ownerOf('mandi')
  const ask = async (message: string, more: object = {}) =>
    (await owner.send<GuideReply>('POST /agent/guide/ask', { message, ...more })).data.prepared
  // Sacks are counted but not weighed. The card keeps the 30 bags and asks for the weight, and
  // does not assume how much a sack holds.
  const card = await ask('Kiran ke 30 bori gehu aaye')
  expect(card).toMatchObject({ need: ['weight'], values: { bags: 30 }, lines: [{ quantity: '' }] })
  // A quintal is 100 kilos, so 15 of them make 1500. The bags come over from the pending card.
  expect(await ask('15 quintal', { pending: pendingOf(card) })).toMatchObject({
    need: [],
    values: { bags: 30 },
    lines: [{ quantity: '1500' }],
  })
  // Sent without a pending card. The weight of one sack is said this time, and 30 × 50 gives the
  // same 1500 kilos.
  expect(await ask('Kiran ke 30 bori gehu aaye, 50 kilo wali')).toMatchObject({
    lines: [{ quantity: '1500' }],
  })
})

test('a name that the shop does not know answers for whom a job is, and is asked to be added', async () => {
  const owner = ownerOf('services')
  const ask = async (message: string, more: object = {}) =>
    (await owner.send<GuideReply>('POST /agent/guide/ask', { message, ...more })).data
  // "Customer" is a word for somebody and not a name, so it must not be written on the card as the
  // party.
  const card = await ask('customer left his phone for repair, display broken')
  expect(card.prepared).toMatchObject({ task: 'job_new', spokenParty: null })
  // No contact is called Irfan. Because the card is waiting for a party, the name is still taken
  // as its answer, with the phone number beside it.
  const answered = await ask('Irfan 98765 43210', { pending: pendingOf(card.prepared) })
  expect(answered.say).toContain('"Irfan"')
  // The name is kept as spoken, and the phone to be repaired is still on the card. The reply above
  // names him so that he can be added.
  expect(answered.prepared).toMatchObject({ spokenParty: 'Irfan', values: { item: 'Phone' } })
})

test('of two tables with one name the area tells which', async () => {
  const { shop, make, owner } = testShop('restaurant')
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // Both tables are called 1, so the name alone cannot tell them apart.
  for (const name of ['Hall', 'Garden']) {
    const { id: areaId } = await make('/restaurant/areas', { name, sortOrder: 0 })
    await make('/restaurant/tables', { name: '1', seats: 4, areaId })
  }
  const dish = { name: 'Masala dosa', unit: 'PLT', sellingPricePaise: 90_00, hsnCode: '996331' }
  await make('/products', { ...dish, defaultGstRateBps: 500 })
  const ask = async (message: string) =>
    (await owner.send<GuideReply>('POST /agent/guide/ask', { message })).data
  // The guide lists both with their areas and leaves the choice to the owner.
  expect((await ask('table 1 teen masala dosa')).say).toContain('1 · Hall, 1 · Garden')
  // "Garden" is read as the area and not as a part of the dish, and the table on the card is named
  // with it.
  expect((await ask('table 1 garden teen masala dosa')).prepared).toMatchObject({
    values: { table: '1 · Garden' },
    lines: [{ quantity: '3' }],
  })
})

test('pieces out of a box that come back are a part of it', async () => {
  const { ask, make, send } = await shopWithBill()
  const soap = { name: 'Maggi', unit: 'PCS', hsnCode: '1902', defaultGstRateBps: 0 }
  // One box holds four pieces and sells for ₹50. A single piece has its own price of ₹14, so a box
  // is not simply four times that.
  const box = { unit: 'BOX', factor: '4', ratePaise: 50_00 }
  const item = { ...soap, sellingPricePaise: 14_00, unitRates: [box] }
  const { id: productId } = await make('/products', item)
  const { id: contactId } = await make('/contacts', { displayName: 'Ramesh' })
  // The line is billed in boxes and carries the factor with it, so a return can be converted by
  // what the bill says.
  const sold = { productId, quantity: '3', unit: 'BOX', unitFactor: '4', unitPricePaise: 50_00 }
  const bill = await make('/invoices', { contactId, lines: [sold] })
  await send(`POST /invoices/${bill.id}/issue`, {})
  // Returned goods are counted in the unit of the bill. Two pieces are 2 ÷ 4 = 0.5 of a box, and
  // two boxes stay 2. For a bag there is no factor, so the quantity is left open.
  for (const [said, quantity] of [
    ['Ramesh returned 2 piece Maggi', '0.5'],
    ['Ramesh returned 2 box Maggi', '2'],
    // Nobody knows how many pieces a bag of it has.
    ['Ramesh returned 2 bag Maggi', ''],
  ] as const) {
    const { prepared, choices } = await ask(said)
    // The return may come as a card or as the first choice offered, and either will do. The billed
    // quantity is told with its unit, "3 BOX".
    expect(prepared ?? choices?.[0]?.reply?.prepared).toMatchObject({
      action: 'credit_note',
      lines: [{ quantity, match: { billedQuantity: '3 BOX' } }],
    })
  }
})

test('a worker outside is paid for his labour, and a supplier on his bills', async () => {
  const { make, owner, send, shop } = testShop('garments', '2027-01-05T06:00:00Z')
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // The second argument is the whole reply before it. Its card is sent along only if one is given,
  // otherwise the message stands alone.
  const ask = async (message: string, before?: GuideReply) => {
    const body = { message, ...(before && { pending: pendingOf(before.prepared) }) }
    return (await send<GuideReply>('POST /agent/guide/ask', body)).data
  }
  const { id: contactId } = await make('/contacts', { displayName: 'Salim Cutter', type: 'VENDOR' })
  const work = await make('/job-work', { contactId, kind: 'JOB_WORK', title: 'Kurtas' })
  // The work is given out but not received, and there are no bills of his yet, so money to him is
  // an expense although he is kept as a vendor.
  expect((await ask('Salim ko 200 diye')).prepared).toMatchObject({ action: 'expense' })
  // Receiving the work enters his labour of ₹1,380, which the shop owes him from here on.
  await make(`/job-work/${work.id}/receive`, { unit: 'PCS', labourPaise: 1380_00 })
  // The name is in Hindi script and the contact in Latin letters. Both must lead to the same man.
  const said = await ask('सलीम कटर को 1380 नकद दिए')
  const cost = { party: { name: 'Salim Cutter' }, paidBy: 'CASH' }
  expect(said.prepared).toMatchObject({
    action: 'expense',
    expense: { ...cost, amountPaise: 1380_00 },
  })
  // A correction of the sum alone. The party and the payment in cash come from the card before it.
  expect((await ask('nahi 1300', said)).prepared).toMatchObject({
    action: 'expense',
    expense: { ...cost, amountPaise: 1300_00 },
  })
  const typed = { taxablePaise: 1380_00, gstRateBps: 0, paymentSource: 'CASH' }
  const spent = { ...typed, vendorName: 'Salim Cutter', expenseDate: '2027-01-05' }
  // The same cost typed into the form and not spoken. With the question of the debt left open, it
  // is refused with the sum owed, so that the labour is not paid and still shown as due.
  expect(await send('POST /finance/expenses', { ...spent, paysDebt: null })).toMatchObject({
    error: 'Salim Cutter is owed ₹1,380.00. Does this pay it?',
  })

  const line = { description: 'Thread', quantity: '1', unitCostPaise: 900_00, gstRateBps: 0 }
  const bill = { contactId, vendorName: 'Salim Cutter', billDate: '2027-01-04', lines: [line] }
  // From here he is owed both for labour and on a bill, and the sum has to show which of them is
  // meant.
  await make('/purchases/bills', bill)
  // 900 is just what the bill comes to, so this is a payment to a supplier.
  expect((await ask('Salim ko 900 diye')).prepared).toMatchObject({ action: 'pay_supplier' })
  // 1,380 + 900 = 2,280, the labour and the bill together. More than the bill is paid, so it is
  // prepared as an expense.
  expect((await ask('Salim ko 2280 diye')).prepared).toMatchObject({ action: 'expense' })
})

test('a broker is nobody who sells dal', async () => {
  const { make, owner, send, shop } = testShop('kirana', '2027-01-05T06:00:00Z')
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // The name of this supplier contains "Dal", which is also how "Dalal", a broker, begins.
  await make('/contacts', { displayName: 'Shree Dal', type: 'VENDOR' })
  const ask = async (message: string) =>
    (await send<GuideReply>('POST /agent/guide/ask', { message })).data.prepared
  // A name must match as a whole word. The broker stays a spoken name with no contact behind it,
  // and the commission is not booked to the supplier.
  expect(await ask('Dalal ko 200 commission diya')).toMatchObject({
    action: 'expense',
    expense: { party: null, spokenParty: 'Dalal', amountPaise: 200_00 },
  })
  // "Dal" by itself is a whole word of the supplier's name, and here the match is wanted.
  expect(await ask('Dal ko 200 diya')).toMatchObject({ party: { name: 'Shree Dal' } })
})

test('a driver on the road is no supplier, and a lorry’s hire is owed beside their bills', async () => {
  const { shop, join, make } = await transporter()
  const lorry = async (vehicleNo: string, kind: string) =>
    (await make('/fleet/vehicles', { vehicleNo, kind, ownerKind: 'INDIVIDUAL' })).id
  const { id: driverId } = await make('/fleet/drivers', { name: 'Ramesh', phone: '98250 11111' })
  const vehicleId = await lorry('GJ 23 AT 4410', 'OWN')
  // The trip puts Ramesh on the road with the shop's own lorry. Money given to him then belongs to
  // that trip.
  await make('/fleet/trips', { fromPlace: 'Anand', toPlace: 'Pune', vehicleId, driverId })
  // The hired lorry has its own vehicle record, made within this call, and its owner is the one to
  // whom the hire is due.
  await make('/fleet/hire-bills', {
    vehicleId: await lorry('GJ 06 XX 1234', 'MARKET'),
    ownerName: 'Om Carriers',
    ownerKind: 'INDIVIDUAL',
    declared194C6: false,
    hirePaise: 26_500_00,
    extraPaise: 0,
    advancePaise: 10_000_00,
  })
  const owner = join(shop)
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const ask = async (message: string) =>
    (await owner.send<GuideReply>('POST /agent/guide/ask', { message })).data
  // The driver is named in Hindi, and the owner is sent to the screen of the trips. No supplier is
  // paid.
  expect((await ask('ड्राइवर रमेश को 5000 एडवांस दिया नकद')).route).toBe('lorryReceipts')
  // There is no purchase bill here, so the answer consists of the hire alone. It gives the full
  // ₹26,500, and the advance of 10,000 entered with it is not taken off.
  expect((await ask('kitna dena hai')).say).toBe(
    'Gaadi bhaade ke ₹26,500 dene hain. Om Carriers: ₹26,500.',
  )
})

test.each([
  ['retail', 'Take order Kamla Devi 12 lock at 245', 'salesOrders'],
  ['retail', 'कमला देवी के लिए चालान बनाओ 3 lock 245 रुपये', 'challans'],
  ['retail', '3 locks at 245 for Kamla', 'sale'],
  ['retail', "Bill for Kamla's order, 3 locks at 245", 'sale'],
  // What is ordered there is eaten at once, and a grocer calls his bill so.
  ['restaurant', 'Kamla order 2 lock at 245 rupees', 'sale'],
  ['kirana', 'Kamla ka chalan 2 lock 245', 'sale'],
  // Neither orders anything from a supplier.
  ['kirana', '30 lock purchase 190', 'purchase'],
  ['kirana', 'Kamla Devi ko 5 lock chahiye order', 'sale'],
] as const)('ordered or billed, at %s: %s', async (trade, message, expected) => {
  const { shop, make, send, owner } = testShop(trade)
  // Sets the sections to the general one, so that each trade is tested with the same setting.
  shop.records('business').change(shop.id, { tradeSections: ['general'] })
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  await make('/contacts', { displayName: 'Kamla Devi', type: 'CUSTOMER' })
  // The list price is 250, while the messages say 245 or 190. A spoken price must not keep the
  // item from being recognised.
  await make('/products', { name: 'Lock', unit: 'PCS', hsnCode: '8301', sellingPricePaise: 250_00 })
  const { data } = await send<GuideReply>('POST /agent/guide/ask', { message })
  // Compares the work if a card was prepared, and otherwise the screen that the guide points to.
  // One table can so hold both kinds of answer.
  expect(data.prepared?.action ?? data.route).toBe(expected)
})

test('a flat has a number, a shop only where one is sold that has it', async () => {
  const { shop, make, send, owner } = testShop('realty')
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  await make('/contacts', { displayName: 'Devang Parikh', type: 'CUSTOMER' })
  // The one unit for sale is shop 12. Flat 203 is in no record, and yet a question about it must
  // go to the same screen, as "flat" with a number behind it is enough.
  const place = { projectName: 'Shanti Heights', unitNo: '12', kind: 'SHOP' }
  const terms = { agreementPaise: 35_00_000_00, affordable: false, metro: false }
  await make('/realty/units', { ...place, ...terms })
  // "Dukan" may be a unit for sale or the owner's own shop. Number 12 exists, so asking who bought
  // it is about the unit, but its rent is still an expense. There is no unit 500, so that number
  // is money for tea. In "50000 flat" the number stands before the word and is a sum paid, and the
  // 12 within 512 names no shop.
  for (const [message, expected] of [
    ['Who bought flat 203', 'realty'],
    ['Devang flat 203', 'realty'],
    ['who bought shop 12', 'realty'],
    ['dukan 12 kisne li', 'realty'],
    ['dukan 500 ki chai', 'expense'],
    ['dukan 12 ka kiraya', 'expense'],
    ['Devang paid 512', 'payment'],
    ['Devang 50000 flat ke diye', 'payment'],
  ] as const) {
    const { data } = await send<GuideReply>('POST /agent/guide/ask', { message })
    expect(data.prepared?.action ?? data.route, message).toBe(expected)
  }
})
