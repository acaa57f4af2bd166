/*
 * Drives the assistant's guide endpoint from end to end: a message in Hindi, Gujarati, English or
 * a mixture goes in, and the test looks at the card, the choices, the figures or the screen that
 * comes back. Nearly all tests start from one small seeded shop, add the names or goods that make
 * a message ambiguous, and then compare the parts of the reply that matter. A card is a proposal,
 * so asking leaves the books as they were, and tests that need a bill or a payment on record post
 * it themselves. Corrections work by sending the previous card back along with the next message.
 */
import { expect, test } from 'vitest'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import { pendingOf } from '#/assistant/rules/pendingOf'
import type { PreparedAction, PreparedOf } from '#/assistant/rules/preparedAction'
import { keepConsent } from '../../core/consents'
import { rupees } from '../../core/guide/figures/told'
import { savePreferences } from '../../core/settings/preferences'
import { issueTicket } from '../../core/signIn/tickets'
import { testShop } from '../../demo/testShop'
import { chooseAccess } from '../../frame/access'
import { Shop } from '../../frame/shop'
import type { Client } from '../../frame/testServer'

/**
 * Turns any signed-in client into a function that asks one question, so the same wording can be
 * put by the owner, a cashier or another shop. An error is thrown, which leaves callers with a
 * reply to look at; tests about refused requests call send themselves. What is in more is spread
 * beside the message, as pending or registry.
 */
const guide =
  ({ send }: Pick<Client, 'send'>) =>
  async (message: string, more: object = {}): Promise<GuideReply> => {
    const { data, error } = await send<GuideReply>('POST /agent/guide/ask', { message, ...more })
    if (error) throw new Error(error)
    return data
  }

/**
 * The shop that most tests share: rice at ₹60 and turmeric at ₹320 a kilo, both with 5% GST (500
 * basis points), one customer and one supplier. Expected totals and prices further down are worked
 * out from these numbers, so a change here moves many of them.
 */
async function kirana() {
  const server = testShop()
  const { shop, make, owner } = server
  // The endpoint answers 403 until this person has consented, so without this line each ask would
  // throw.
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const gst = { unit: 'KGS', defaultGstRateBps: 500 }
  // Amounts are in paise, with the underscore set before the last two digits: 60_00 is ₹60. The id
  // is kept because later tests stock, rename, merge and delete the rice.
  const { id: rice } = await make('/products', {
    name: 'Chawal',
    sellingPricePaise: 60_00,
    hsnCode: '1006',
    ...gst,
  })
  await make('/products', { name: 'Haldi', sellingPricePaise: 320_00, hsnCode: '0910', ...gst })
  await make('/contacts', { displayName: 'Gita Stores', type: 'CUSTOMER' })
  await make('/contacts', { displayName: 'Metro Traders', type: 'VENDOR' })
  return { ...server, ask: guide(owner), items: { rice } }
}

/**
 * Checks that the reply holds a card of the wanted action and narrows its type to that action. If
 * it does not, the error carries the action found and the guide's own words, which tells more than
 * a failed comparison of fields. The cast is needed because comparing with a generic name does not
 * narrow the union. Some tests call it for this check alone.
 */
const workIn = <Name extends PreparedAction['action']>(
  { prepared, say }: GuideReply,
  action: Name,
): PreparedOf<Name> => {
  if (prepared?.action !== action) throw new Error(`${prepared?.action}: ${say}`)
  return prepared as PreparedOf<Name>
}

test.each([
  ['hl', 'Teen kilo chawal, dhai sau gram haldi, Gita Stores ko'],
  ['hi', 'तीन किलो चावल, ढाई सौ ग्राम हल्दी, गीता स्टोर्स को'],
  ['gu', 'ગીતા સ્ટોર્સને ૩ કિલો ચોખા અને અઢીસો ગ્રામ હળદર'],
  ['en', 'Bill Gita Stores for 3 kg rice and 250 g turmeric'],
])('a bill is made of what was said (%s), and paid by words', async (lang, message) => {
  const { ask, send, shop } = await kirana()
  const reply = await ask(message)
  expect(reply).toMatchObject({ kind: 'prepare', lang })
  const { draft } = workIn(reply, 'sale')
  // The card keeps quantity and unit as they were spoken, while an invoice line counts in the unit
  // of the item. So 250 g has to become 0.25 before it is posted for turmeric, which is sold by
  // the kilo.
  const lines = draft.lines.map(({ match, quantity, spokenUnit }) => ({
    productId: match?.productId,
    quantity: match && inItemsUnit(quantity, spokenUnit, match),
  }))
  const bill = { contactId: draft.customer.match?.contactId, lines }
  const { data: preview } = await send('POST /invoices/preview', bill)
  // 3 kg at ₹60 is ₹180 and 0.25 kg at ₹320 is ₹80; 5% GST on ₹260 adds ₹13, which makes ₹273.
  expect(preview).toMatchObject({ totals: { totalPaise: 273_00 } })
  // Neither the question nor the preview may have stored an invoice.
  expect(shop.records('invoice').count()).toBe(0)

  const { data: made } = await send<{ id: string }>('POST /invoices', bill)
  // The bill is issued before the payment is spoken of, so that the customer owes ₹273 by then.
  await send(`POST /invoices/${made.id}/issue`, {})
  const paid = workIn(await ask('Gita Stores ne do sau diye'), 'payment')
  expect(paid).toMatchObject({
    amountPaise: 200_00,
    balancePaise: 273_00,
    party: { name: 'Gita Stores' },
  })
  // Still the whole ₹273, although ₹200 was spoken of above: the payment card was prepared but
  // never posted.
  expect((await ask('Gita ka kitna baaki?')).figures).toMatchObject({ balancePaise: 273_00 })
})

// Each row lists just the fields that its sentence is about, and other fields of the card are not
// compared. "aadha kilo" and "500 gram" both have to arrive as 0.5, since turmeric is kept in
// kilos. "Gita ben" in two words finds Gita Stores, and "udhaar 500" beside a new customer must
// not be read as a credit limit of ₹500.
test.each([
  ['મેટ્રો ટ્રેડર્સને ૧૫૦૦ આપ્યા', { action: 'pay_supplier', amountPaise: 1500_00 }],
  ['Pay Metro Traders 1,500', { action: 'pay_supplier', amountPaise: 1500_00 }],
  ['Gita chawal advance 500 paid', { action: 'payment', amountPaise: 500_00 }],
  ['bijli ka bill 850 bhara', { action: 'expense', expense: { what: 'Electricity' } }],
  ['Personal 6200', { action: 'expense', expense: { what: 'Personal' } }],
  [
    'Metro se 50 kilo chawal kharida 48 ke bhav',
    { action: 'purchase', lines: [{ quantity: '50', unit: 'KGS', pricePaise: 48_00 }] },
  ],
  ['2 kilo chawal Gitaben ko', { action: 'sale', draft: { customer: { spokenName: 'Gitaben' } } }],
  [
    'aadha kilo haldi Gita ben ko',
    {
      draft: { customer: { match: { displayName: 'Gita Stores' } }, lines: [{ quantity: '0.5' }] },
    },
  ],
  [
    'new item Colgate 100g price 65',
    { item: { name: 'Colgate 100g', unit: 'PCS', sellingPricePaise: 65_00 } },
  ],
  ['quotation for Gita 500 gram haldi', { action: 'quotation', lines: [{ quantity: '0.5' }] }],
  [
    'naya grahak Mahesh Patel, Surat, 98765 01234, credit limit 20 hazaar, 15 din',
    {
      action: 'customer',
      contact: {
        name: 'Mahesh Patel',
        city: 'Surat',
        phone: '9876501234',
        creditLimitPaise: 20_000_00,
        creditDays: 15,
      },
    },
  ],
  [
    'naya grahak Ravi Joshi 98765 01234 udhaar 500',
    { contact: expect.not.objectContaining({ creditLimitPaise: 500_00 }) },
  ],
  [
    'Add item Poha 55 rupaye kilo hsn 1904',
    {
      action: 'item',
      item: { name: 'Poha', sellingPricePaise: 55_00, unit: 'KGS', hsnCode: '1904' },
    },
  ],
])('%s', async (message, prepared) => {
  const { ask } = await kirana()
  expect((await ask(message)).prepared).toMatchObject(prepared)
})

// The second column is the word that the guide could not place. For "3 ke bhav" it is the number
// itself, as rice here sells at ₹60. A card that silently dropped such a word would look complete
// while missing something that was said.
test.each([
  ['Gita ko 2 kilo chawal jhatkaya', 'jhatkaya'],
  ['ગીતાને બે કિલો ચોખા ઝાટક્યા', 'ઝાટક્યા'],
  ['Gita ko 2 kilo chawal 3 ke bhav', '3'],
  ['Gita se 1850 ka farsan aaya', 'farsan'],
  ['count kiya to chawal 40 nikle, system me 36 hai', '36'],
])('a card accounts for every word, or is only to be chosen: %s', async (message, word) => {
  const { ask } = await kirana()
  const { prepared, say, choices = [] } = await ask(message)
  expect(prepared).toBeNull()
  expect(say).toContain(`"${word}"`)
  // The array must have exactly one entry: the card is still offered, but as something to pick and
  // not as the prepared one.
  expect(choices).toMatchObject([{ reply: { kind: 'prepare' } }])
})

// Words for a half or a quarter multiply what follows: saadhe chaar is 4.5, so with hazaar it is
// 4,500; dedh is 1.5 and dhai 2.5. Paune takes a quarter off, so paune do hazaar is 1.75 times a
// thousand, and sava adds one, so sava sau is 125.
test.each([
  [
    4500,
    'sadi char hajar, saadhe chaar hazaar, sarhe 4 hazar, sadachar hajar, साढ़े चार हज़ार, સાડા ચાર હજાર',
  ],
  [1500, 'dedh hazaar, dodh hajar, der hajar, डेढ़ हज़ार, દોઢ હજાર'],
  [2500, 'dhai hazaar, adhi hajar, adi hajar, ढाई हज़ार, અઢી હજાર'],
  [1750, 'paune do hazaar, pona be hajar, पौने दो हज़ार, પોણા બે હજાર'],
  [125, 'sava sau, savaso, सवा सौ, સવાસો'],
])('half numbers are heard however they are written (%s)', async (rupees, all) => {
  const { ask } = await kirana()
  // All spellings of a row are asked in one shop, which works because no payment is saved in
  // between. The spelling is passed to expect so that a failure names it. Here rupees is the
  // number from the row and hides the imported formatter.
  for (const said of all.split(', ')) {
    const reply = await ask(`Gita Stores ne ${said} diye`)
    expect(workIn(reply, 'payment').amountPaise, said).toBe(rupees * 100)
  }
})

test('each item on a card has words and a number of its own', async () => {
  const { ask, make } = await kirana()
  // The names are chosen to collide: sizes that look like quantities, one article in two sizes,
  // and words such as card and check that also tell how money was paid.
  for (const name of [
    'Glucose powder 1 kg',
    'Toor dal 500 g',
    'Toor dal 1 kg',
    'Besan 500 g',
    'Syringe box of 100',
    'Pen drive 32 GB',
    'Henna powder',
    'Card reader',
    'Check shirt',
  ])
    await make('/products', { name, unit: 'PCS', sellingPricePaise: 160_00 })
  for (const name of ['Data recovery', 'Mehndi'])
    await make('/service-items', { name, sellingPricePaise: 600_00 })
  // Reduces a sale card to "quantity name" for each line, in the order of the card, so one
  // comparison covers the number of lines, their order, the matched item and its count.
  const billed = async (message: string) =>
    workIn(await ask(message), 'sale').draft.lines.map(
      ({ match, quantity }) => `${quantity} ${match?.name}`,
    )
  // Two numbers stand in this sentence: one kilo belongs to the name of the item, and six is how
  // many are sold.
  expect(await billed('गीता को एक किलो वाले ग्लूकोज़ के छह डिब्बे')).toEqual(['6 Glucose powder 1 kg'])
  // The 32 is part of the item's name and not a count. Data recovery is said without any number
  // and so counts as one.
  expect(await billed('Gita data recovery ane 32 gb ni ek pendrive')).toEqual([
    '1 Data recovery',
    '1 Pen drive 32 GB',
  ])
  expect(await billed('Gita ek mehndi powder ka packet')).toEqual(['1 Henna powder'])
  // Henna powder and the service Mehndi may be spoken of by the same word. With powder beside it,
  // as above, mehndi means the goods; next to a separate henna it is the service.
  expect(await billed('Gita ek henna, ek mehndi')).toEqual(['1 Henna powder', '1 Mehndi'])
  // All four have one tax code, and bread in Indian letters is another word for pav.
  for (const name of ['Bread', 'पाव', 'Pineapple Cake', 'Veg puff'])
    await make('/products', { name, unit: 'PCS', hsnCode: '1905', sellingPricePaise: 45_00 })
  expect(await billed('गीता 4 पाव 2 ब्रेड 3 पफ 1 केक')).toEqual([
    '4 पाव',
    '2 Bread',
    '3 Veg puff',
    '1 Pineapple Cake',
  ])
  // Many type no commas.
  expect(await billed('Gita 2 kilo chawal 1 kilo toor dal 500 gram besan')).toEqual([
    '2 Chawal',
    '1 Toor dal 1 kg',
    '1 Besan 500 g',
  ])
  // The same goods with the size behind the name instead of in front. Without commas, 500 gram
  // must stay with besan and not slide over to the dal that follows it.
  expect(await billed('besan 500 gram toor dal 1 kg Gita ko')).toEqual([
    '1 Besan 500 g',
    '1 Toor dal 1 kg',
  ])
  // Here each item has both a count and a size. The number before packet is the count, and the
  // weight picks between items, such as the 500 g and the 1 kg dal.
  expect(await billed('Gita 2 packet 500 gram besan 3 packet 1 kilo toor dal')).toEqual([
    '2 Besan 500 g',
    '3 Toor dal 1 kg',
  ])
  // The 46 is money that came in cash. Read as a quantity, it would sell 46 packets.
  expect(await billed('Gita besan 46 cash')).toEqual(['1 Besan 500 g'])
  // The sum is that of all of them.
  const sold = workIn(await ask('Gita 1 kilo toor dal 500 gram besan 320 upi'), 'sale')
  // The two items cost ₹160 each, which is the ₹320 that was paid. Neither line gets a price of
  // its own, so null stands for both.
  expect(sold.prices).toEqual([null, null])
  // Its tax code calls it so, too.
  for (const [name, hsnCode] of [
    ['Towel', '6302'],
    ['Cotton towel set', '5208'],
  ])
    await make('/products', { name, hsnCode, unit: 'PCS', sellingPricePaise: 160_00 })
  // Towel must win although the other item has the word in its name as well.
  expect(await billed('गीता को दो टॉवल')).toEqual(['2 Towel'])
  // Money is paid by card and by cheque, too.
  expect(await billed('Gita ko 2 card reader aur ek check shirt diya, card se')).toEqual([
    '2 Card reader',
    '1 Check shirt',
  ])
})

// Rice costs ₹60 and 20 kg are in stock, so a change is told as its result: up by 2 is ₹62, 10%
// more is ₹66, half the price is ₹30, and ₹32 for half a kilo is ₹64 for one. Setting the stock to
// 12 is told as 8 going out. Rows with null are sentences for which no card may be prepared,
// because the number has more than one reading or no money or goods have changed hands.
test.each([
  ['chawal 65 kar do', { action: 'edit_item', changes: { sellingPricePaise: 65_00 } }],
  ['ચોખા ૬૫ કરો', { action: 'edit_item', changes: { sellingPricePaise: 65_00 } }],
  ['chawal ka bhav 2 rupaye badha do', { changes: { sellingPricePaise: 62_00 } }],
  ['ચોખા 2 રૂપિયા ઘટાડો', { changes: { sellingPricePaise: 58_00 } }],
  ['chawal price up by 3', { changes: { sellingPricePaise: 63_00 } }],
  ['chawal 10% mehnga karo', { changes: { sellingPricePaise: 66_00 } }],
  ['chawal aadhe daam ka karo', { changes: { sellingPricePaise: 30_00 } }],
  ['chawal 60 ka 65 karo', { changes: { sellingPricePaise: 65_00 } }],
  // It could be 20 or 40.
  ['chawal 40 rupaye kam karo', { action: 'edit_item', need: ['changes'] }],
  ['chawal mrp 70', { action: 'edit_item', changes: { mrpPaise: 70_00 } }],
  ['Change purchase price of chawal to 48', { changes: { purchasePricePaise: 48_00 } }],
  ['चावल का परचेज रेट 48 करो', { changes: { purchasePricePaise: 48_00 } }],
  ['chawal ka purchase rate 45 se 48 karo', { changes: { purchasePricePaise: 48_00 } }],
  ['chawal ka purchase rate aaj se 48 karo', { changes: { purchasePricePaise: 48_00 } }],
  [
    'Metro se 12 kilo chawal liya purchase rate 48',
    { lines: [{ quantity: '12', pricePaise: 48_00 }] },
  ],
  ['20 kilo chawal purchase kiya 48', { action: 'purchase', lines: [{ pricePaise: 48_00 }] }],
  ['sell 65 chawal', { action: 'sale', draft: { lines: [{ quantity: '65' }] } }],
  ['chawal ka stock 12 kar do', { action: 'stock', direction: 'out', quantity: '8', onHand: '20' }],
  ['chawal ka stock 0 kar do', { action: 'stock', direction: 'out', quantity: '20' }],
  ['chawal ka stock 12 kilo badhao', { action: 'stock', direction: 'in', quantity: '12' }],
  ['stock me 12 kilo chawal daalo', { action: 'stock', direction: 'in', quantity: '12' }],
  ['chawal ka aadha kilo 32 kar do', { changes: { sellingPricePaise: 64_00 } }],
  // It may be either, and a card with the wrong one would be saved in a hurry.
  ['chawal 65', null],
  ['haldi 2 kar do', null],
  ['chawal 5 kam karo', null],
  ['chawal 58 mein kharida', null],
  ['chawal gst 12 karo', null],
  ['Gita 200', null],
  // Who only sells to the shop hardly pays it.
  ['Metro paid me 1500', null],
  ['Metro 1500 mila', null],
  // Nothing was paid yet.
  ['Gita ne 500 nahi diye', null],
  ['ગીતાએ પાંચસો આપ્યા નથી', null],
  ['did Gita pay 500', null],
  ['Metro ko 1500 dene hai', null],
  ['Metro quoted 85000', null],
  ['Gita ko bol diya 900 ho gaye', null],
  // Nobody pays for it, or not yet.
  ['Gita ka 200 maaf kar diya', null],
  ['Gita ka 60 ka chawal free kiya', null],
  ['Gita 2 kilo chawal pasand karne le gayi', null],
  ['maaf karna, Gita ne 200 diye', { action: 'payment', amountPaise: 200_00 }],
  // It went to others.
  ['Metro ki gaadi me 800 ka diesel dala', { action: 'expense', expense: { party: null } }],
  ['Gita ko maal bhejne ka bhada 300 diya', { action: 'expense', expense: { party: null } }],
  ['truck ka bhada 2500 diya', { action: 'expense', expense: { what: 'Transport' } }],
  ['ट्रक का भाड़ा 2500 दिया', { action: 'expense', expense: { what: 'Transport' } }],
  ['truck repair 1500', { action: 'expense', expense: { what: 'Repairs' } }],
  ['paid Metro 5000 after discount', { action: 'pay_supplier', amountPaise: 5000_00 }],
  ['Gita ne 2000 me se 500 diye, baki kal degi', { action: 'payment', amountPaise: 500_00 }],
  // What is left is no payment, and what was left may be paid.
  ['Gita ne baki 500 cash diye 2 din baad', { action: 'payment', amountPaise: 500_00 }],
  ['Gita paid 300 pending 500', { action: 'payment', amountPaise: 300_00 }],
  ['Gita e 300 aapya, 500 baki', { action: 'payment', amountPaise: 300_00 }],
  ['Gita ko 2 kilo chawal, nahi 3 kilo', { action: 'sale', draft: { lines: [{ quantity: '3' }] } }],
  ['Gita ne satarso pachas diye', { action: 'payment', amountPaise: 1750_00 }],
  ['Metro se 12 kilo chawal aaya, ek ka 48', { lines: [{ quantity: '12', pricePaise: 48_00 }] }],
  ['Metro se 12 kilo chawal aaya, 48 ka ek', { lines: [{ quantity: '12', pricePaise: 48_00 }] }],
  ['Gita ko 2 kilo chawal diya, bill nahi banana', null],
])('a number alone is a price, a quantity, or asked about: %s', async (message, prepared) => {
  const { ask, send, items } = await kirana()
  // The stock rows are reckoned from these 20 kg: "stock 12 kar do" gives 8 out, and "stock 0 kar
  // do" gives all 20.
  await send('POST /inventory/stock-entries', {
    direction: 'IN',
    lines: [{ productId: items.rice, quantity: '20' }],
  })
  const reply = await ask(message)
  // A null in the table is a demand of its own: there must be no card at all. What the guide says
  // or offers instead is not compared here.
  if (prepared) expect(reply.prepared).toMatchObject(prepared)
  else expect(reply.prepared).toBeNull()
})

// Each row is a pair of near twins, the first with money leaving the shop and the second with
// money coming in. Often a single ending, postposition or verb tells them apart, as with "le gaya"
// and "de gaya", or ને and એ in Gujarati.
test.each([
  ['gave Balaji Hardware 5000', 'Balaji Hardware gave 5000'],
  ['Balaji Hardware na 5000 aapi didha', 'Balaji Hardware na 5000 aavi gaya'],
  ['Balaji Hardware 5000 le gaya', 'Balaji Hardware 5000 de gaya'],
  ['aaj to Balaji Hardware 5000 le gaya', 'aaj to Balaji Hardware 5000 de gaya'],
  ['Balaji Hardware ko hi 5000 diye', 'Balaji Hardware ka to 5000 aaya'],
  ['બાલાજી હાર્ડવેરને ૫૦૦૦ આપ્યા', 'બાલાજી હાર્ડવેરે ૫૦૦૦ આપ્યા'],
  ['बालाजी हार्डवेयर को पाँच हज़ार दिए', 'बालाजी हार्डवेयर ने पाँच हज़ार दिए'],
  ['बालाजी हार्डवेयर ने 5000 लिए', 'बालाजी हार्डवेयर से 5000 लिए'],
  ['બાલાજી હાર્ડવેર તો ૫૦૦૦ લઈ ગયા', 'બાલાજી હાર્ડવેર તો ૫૦૦૦ આપી ગયા'],
])('money out is money out, whoever it is: %s', async (out, back) => {
  const { ask, make } = await kirana()
  // Being of type BOTH, this party could pay or be paid, so its type gives no hint and the words
  // alone have to settle the direction.
  await make('/contacts', { displayName: 'Balaji Hardware', type: 'BOTH' })
  const both = { party: { name: 'Balaji Hardware' }, amountPaise: 5000_00 }
  expect(workIn(await ask(out), 'pay_supplier')).toMatchObject(both)
  expect(workIn(await ask(back), 'payment')).toMatchObject(both)
})

test('half of a name is not taken for somebody who shares it', async () => {
  const { ask, make } = await kirana()
  await make('/products', {
    name: 'Toor dal',
    unit: 'KGS',
    hsnCode: '0713',
    sellingPricePaise: 160_00,
  })
  await make('/contacts', { displayName: 'Chana Dal House', type: 'VENDOR' })
  await make('/contacts', { displayName: 'Sunita Sharma', type: 'CUSTOMER' })
  // Chana Dal House shares the word dal with the goods. The supplier has to stay null, since
  // nobody was named.
  const bought = workIn(await ask('10 kg toor dal kharida 130'), 'purchase')
  expect(bought).toMatchObject({ supplier: null, lines: [{ match: { name: 'Toor dal' } }] })
  // Gives the name of the party whose phone number would be edited, or undefined when the card has
  // found nobody.
  const phoneOf = async (name: string) =>
    workIn(await ask(`${name} phone 98980 12345`), 'edit_party').target?.name
  // A different surname makes her a different person, so the number must not land on Sunita
  // Sharma. In the next line "ben" is a polite form of address and changes nothing.
  expect(await phoneOf('sunita verma')).toBeUndefined()
  expect(await phoneOf('sunita ben')).toBe('Sunita Sharma')
})

test('what may have come or gone is asked about, and is on no card yet', async () => {
  const { ask, make } = await kirana()
  await make('/contacts', { displayName: 'Balaji Hardware', type: 'BOTH' })
  // Flattens a reply into a list of actions: first that of the prepared card, then that of each
  // choice. An undefined in front means that nothing was prepared and the guide asks; one further
  // back is a choice that carries no card. So the order and the number of choices are checked too.
  const actionsFor = async (message: string) => {
    const { prepared, choices = [] } = await ask(message)
    return [prepared, ...choices.map(({ reply }) => reply?.prepared)].map((card) => card?.action)
  }
  const none = undefined
  // Where the first action is undefined, what follows are the readings offered, in their order.
  // Rent that "came" may be a bill to pay or money received, hence expense and payment. "Balaji
  // Hardware ko 500 mil gaye" leaves no doubt and gets its card at once.
  for (const [said, ...actions] of [
    ['बालाजी हार्डवेयर के लिए 500 आए', none, 'payment', 'pay_supplier'],
    ['Balaji Hardware ko 500 mil gaye', 'pay_supplier'],
    ['upar ke kamre ka kiraya 6000 aaya', none, 'expense', 'payment'],
    ['raddi bechi 300 ki', none, 'expense', 'payment'],
    ['bijli bill 3400 aaya', 'expense'],
    ['1200 light bill aur 300 pani ka diya', none, 'expense'],
    ['Balaji Hardware 2 kilo chawal wapas', none, 'credit_note', none],
    ['Gita ko 2 kilo chawal wapas bheja', none, 'credit_note', none],
    ['Gita ko 2 kilo chawal diya, 70 baki', none, 'sale'],
  ] as const)
    expect([said, ...(await actionsFor(said))]).toEqual([said, ...actions])
  // Two sums are told, what was owed and what was paid. The card must carry the ₹500 and not the
  // ₹18,000.
  const owed = workIn(await ask('Metro Traders ka 18000 baki tha, 500 diya'), 'pay_supplier')
  expect(owed.amountPaise).toBe(500_00)
})

test('goods from somebody who buys and sells are bought, and a sum or a price counts none of them', async () => {
  const { ask, make } = await kirana()
  // This name holds the word for rice and is both customer and supplier, so a message about rice
  // could wrongly bring up the party, and one about the party could bring up rice.
  await make('/contacts', { displayName: 'Balaji Chawal House', type: 'BOTH' })
  const rice = await make('/products', {
    name: 'Chawal 5 kg',
    unit: 'PKT',
    sellingPricePaise: 290_00,
    hsnCode: '1006',
    defaultGstRateBps: 500,
  })
  // No goods were named or counted, so the card has one line without an item, with quantity 1 and
  // the whole ₹12,000 as its price. The 12,000 must not become a quantity.
  expect(
    workIn(await ask('Balaji Chawal House se 12000 ka maal aaya'), 'purchase').lines,
  ).toMatchObject([{ quantity: '1', match: null, pricePaise: 12_000_00 }])
  // 40 kilos are loose rice and not packets of Chawal 5 kg, and 45 is the price of a kilo.
  expect(
    workIn(await ask('Balaji Chawal House se 40 kilo chawal aaya 45 ka'), 'purchase').lines,
  ).toMatchObject([{ quantity: '40', match: { name: 'Chawal' }, pricePaise: 45_00 }])
  // Goods that were counted are nobody's name.
  for (const [says, supplier] of [
    ['Market se 40 kilo chawal 1800 me kharida', null],
    ['bought chawal 40 kilo 45 ke bhav', null],
    ['chawal house se 40 kilo chawal 1800 me laya', { name: 'Balaji Chawal House' }],
  ] as const) {
    // The empty object asks for exactly one line, whatever is in it. Thus rice heard as goods is
    // not listed a second time because of a name like it.
    expect(workIn(await ask(says), 'purchase')).toMatchObject({ supplier, lines: [{}] })
  }
  // The second column is what the purchase card says of payment. Undefined means that nothing is
  // marked as paid, as with credit, with cash promised for tomorrow, or where payment is not
  // spoken of. An amount is there only in the row where ₹1,800 was given for the 40 kilos; where
  // 45 is the price of a kilo it stays null.
  for (const [says, paid] of [
    ['Metro se 40 kilo chawal 45 ke bhav liya cash', { amountPaise: null, paidBy: 'CASH' }],
    ['Metro se 40 kilo chawal 1800 cash diya', { amountPaise: 1800_00, paidBy: 'CASH' }],
    ['Metro se 1 kilo chawal 45 cash diya', { amountPaise: null, paidBy: 'CASH' }],
    ['Metro se 40 kilo chawal 45 ke bhav liya udhaar', undefined],
    ['Metro se 40 kilo chawal 45 ke bhav liya, kal cash denge', undefined],
    ['Metro se 40 kilo chawal 45 ke bhav liya', undefined],
  ] as const) {
    expect(workIn(await ask(says), 'purchase').paid, says).toEqual(paid)
  }
  const sold = workIn(await ask('Balaji Chawal House ko 5 kilo chawal 61 ka diya'), 'sale')
  expect(sold.draft.lines).toMatchObject([{ quantity: '5', match: { name: 'Chawal' } }])
  expect(sold.prices).toEqual([61_00])
  // The word packet picks the product that is sold in packets, although plain Chawal fits the
  // spoken name more closely.
  const { draft } = workIn(await ask('Gita ko 2 packet chawal'), 'sale')
  expect(draft.lines).toMatchObject([{ quantity: '2', match: { productId: rice.id } }])
  // Namkeen is not in the shop's list. Its line stays on the card with a null match, so it can be
  // seen and filled in instead of being lost.
  expect(
    workIn(await ask('Gita ko 1 kilo chawal aur 5 packet namkeen diya'), 'sale').draft.lines.map(
      ({ match }) => match,
    ),
  ).toMatchObject([{ name: 'Chawal' }, null])
})

test('goods beside what mends such goods are sold, and thousands are no purity of gold', async () => {
  const { ask, make } = await kirana()
  const gst = { defaultGstRateBps: 1800 }
  const repair = { name: 'Puncture repair', sacCode: '9987', sellingPricePaise: 100_00 }
  for (const name of [repair.name, 'Car wash'])
    await make('/service-items', { ...repair, name, ...gst })
  // The chain has 22K in its name so that "22k rupaye" at the end could be mistaken for it. There
  // it has to mean ₹22,000.
  for (const name of ['Bike tyre', 'Chain 22K'])
    await make('/products', {
      name,
      hsnCode: '4011',
      unit: 'PCS',
      sellingPricePaise: 1750_00,
      ...gst,
    })
  // The joining word decides. "Puncture aur 3 tyre" is one repair and three tyres, two lines;
  // "puncture 3 tyre" is one line with the repair done three times. The arrays are compared by
  // length as well, so an extra line fails.
  for (const [said, lines] of [
    ['Gita ko puncture aur 3 tyre', [{ quantity: '1' }, { quantity: '3' }]],
    ['Gita ko puncture 3 tyre', [{ quantity: '3', match: { isService: true } }]],
    ['Gita ka puncture aur wash', [{ quantity: '1' }, { match: { name: 'Car wash' } }]],
  ] as const)
    expect(workIn(await ask(said), 'sale').draft.lines, said).toMatchObject(lines)
  expect(workIn(await ask('Gita ne 22k रुपये diye'), 'payment').amountPaise).toBe(22_000_00)
})

test('what is put right stands on a new card, and takes the place of the old one', async () => {
  const { ask, make } = await kirana()
  await make('/contacts', { displayName: 'Monika Jain', type: 'CUSTOMER' })
  // Asks once, hands that card back as pending, and asks again. The second message is often too
  // short to mean anything by itself, such as "nahi 500". The corrects flag must be set, as it
  // tells that the new card replaces the old one and does not stand beside it.
  const talk = async (first: string, next: string) => {
    const pending = pendingOf((await ask(first)).prepared)
    const reply = await ask(next, { pending })
    expect(reply.corrects, next).toBe(true)
    return reply.prepared
  }
  // What the correction does not mention has to survive it: a new amount replaces ₹400, and in the
  // next case a new name leaves the ₹400 as it was.
  expect(await talk('Gita 400 jama karo', 'nahi 500')).toMatchObject({ amountPaise: 500_00 })
  expect(await talk('Gita 400 jama karo', 'nahi, Monika Jain ko')).toMatchObject({
    party: { name: 'Monika Jain' },
    amountPaise: 400_00,
  })
  // The price was first told once with "ka" and once as a bare number. In both cases a new rate
  // must change the price and leave the quantity at 2.
  for (const first of ['Gita ko 2 kilo chawal 58 ka', 'Gita ko 2 kilo chawal 58'])
    expect(await talk(first, 'rate 57 karo')).toMatchObject({
      draft: { lines: [{ quantity: '2' }] },
      prices: [57_00],
    })
  expect(await talk('Metro se 50 kilo chawal aaya', 'nahi 60 kilo')).toMatchObject({
    lines: [{ quantity: '60' }],
  })
  expect(await talk('bijli ka bill 850 bhara', 'nahi 950')).toMatchObject({
    expense: { amountPaise: 950_00 },
  })
})

test('a correction may hold two things, take goods out, or name their size', async () => {
  const { ask, make } = await kirana()
  const oil = { hsnCode: '1508', defaultGstRateBps: 500 }
  await make('/products', { name: 'Tel 1 L', unit: 'PKT', sellingPricePaise: 150_00, ...oil })
  await make('/products', { name: 'Tel 15 L', unit: 'TIN', sellingPricePaise: 2100_00, ...oil })
  // Like the helper in the test before, but it insists on a sale card and lists name, quantity and
  // price of each line. A null price means that none was spoken.
  const talk = async (first: string, next: string) => {
    const { draft, prices } = workIn(
      await ask(next, { pending: pendingOf((await ask(first)).prepared) }),
      'sale',
    )
    return draft.lines.map(({ match, quantity }, at) => [match?.name, quantity, prices[at]])
  }
  const first = 'Gita ko 2 kilo chawal'
  // The bare 3 goes to the rice already on the card, while turmeric with its own quantity becomes
  // a new line.
  expect(await talk(first, '3 karo aur ek kilo haldi bhi')).toEqual([
    ['Chawal', '3', null],
    ['Haldi', '1', null],
  ])
  // Both numbers belong to the same line: 57 is the price, and 12, having a unit, is the quantity.
  expect(await talk(first, '57 ka bhav, 12 kilo')).toEqual([['Chawal', '12', 57_00]])
  const two = `${first} 1 kilo haldi`
  // With turmeric already on the card, naming it again sets its quantity. The next case uses
  // nearly the same words on a card without it, and there it is added.
  expect(await talk(two, 'chawal 3 kilo, haldi 2 kilo')).toEqual([
    ['Chawal', '3', null],
    ['Haldi', '2', null],
  ])
  expect(await talk(first, 'chawal 3 kilo aur ek kilo haldi')).toEqual([
    ['Chawal', '3', null],
    ['Haldi', '1', null],
  ])
  expect(await talk(two, 'haldi rehne do')).toEqual([['Chawal', '2', null]])
  // Only the size is corrected, so the line moves from the 1 L to the 15 L item and keeps its
  // quantity of 2.
  expect(await talk('Gita ko 2 tel 1 litre', '15 litre wala chahiye')).toEqual([
    ['Tel 15 L', '2', null],
  ])
})

test('whoever is asked about a word answers with a word, and puts right what is only offered', async () => {
  const { ask, make } = await kirana()
  // Of type BOTH, so goods told without a verb may have been bought or sold, which is what the
  // last case depends on.
  await make('/contacts', { displayName: 'Balaji Hardware', type: 'BOTH' })
  // The first message must leave the guide asking, with no card prepared. The answer is then sent
  // with the first choice as the pending card.
  const talk = async (first: string, next: string) => {
    const { prepared, choices } = await ask(first)
    expect(prepared, first).toBeNull()
    // Marks the card as one that was offered and not yet accepted. In the last case below, this
    // lets the reply come back with both the purchase and the sale, though just the first of them
    // was sent.
    const pending = { ...pendingOf(choices?.[0]?.reply?.prepared), isOffered: true }
    const reply = await ask(next, { pending })
    expect(reply.corrects, next).toBe(true)
    return reply
  }
  // The answer fills the gap left by the unknown word and does not stand alone: dedh before hazaar
  // is 1.5 times 1,000, so ₹1,500.
  expect(await talk('Gita ne fulana hazaar diye', 'dedh')).toMatchObject({
    prepared: { amountPaise: 1500_00 },
  })
  // Likewise 3.5 times 1,000 is ₹3,500, this time in Gujarati.
  expect(await talk('ગીતાએ ફલાણા હજાર આપ્યા', 'સાડા ત્રણ')).toMatchObject({
    prepared: { amountPaise: 3500_00 },
  })
  // The 3 that was asked about is not that of 13.
  expect(await talk('Gita ko 13 kilo chawal 3 ke bhav', '55')).toMatchObject({
    prepared: { draft: { lines: [{ quantity: '13' }] }, prices: [55_00] },
  })
  // Whether Balaji bought or sold is still asked.
  expect(await talk('Balaji Hardware 2 kilo chawal 1 kilo haldi', 'haldi hatao')).toMatchObject({
    prepared: null,
    choices: [
      { reply: { prepared: { action: 'purchase', lines: [{ quantity: '2' }] } } },
      { reply: { prepared: { action: 'sale', draft: { lines: [{ quantity: '2' }] } } } },
    ],
  })
})

test('money given to a customer is an expense, or was given back', async () => {
  const { ask } = await kirana()
  // The sentence is clear, but Gita is a customer, from whom money normally comes in. So no
  // payment is prepared in either direction, and the reply offers an expense of ₹200 or a screen
  // to go to.
  const reply = await ask('ગીતાને બસો રૂપિયા આપ્યા')
  expect(reply).toMatchObject({ kind: 'answer', prepared: null, lang: 'gu' })
  expect(reply.say).toContain('Gita Stores')
  expect(reply.choices).toMatchObject([
    { reply: { prepared: { action: 'expense', expense: { amountPaise: 200_00 } } } },
    { screenId: 'paymentInbox' },
  ])
})

test('where one customer pays for another it asks into whose account', async () => {
  const { ask, make } = await kirana()
  await make('/contacts', { displayName: 'Irfan Plumber', type: 'CUSTOMER' })
  const { prepared, choices } = await ask('Gita ne Irfan ke 900 bhar diye')
  expect(prepared).toBeNull()
  // The one who handed over the money comes first and the one it was paid for second, both with
  // the full ₹900.
  expect(choices?.map(({ reply }) => reply?.prepared)).toMatchObject([
    { action: 'payment', party: { name: 'Gita Stores' }, amountPaise: 900_00 },
    { action: 'payment', party: { name: 'Irfan Plumber' }, amountPaise: 900_00 },
  ])
})

test('who sold what is told of today, by whoever made the bill, or sold it with a PIN', async () => {
  const { ask, send, make, items, database, owner } = await kirana()
  // The answer lists people by name, so the owner needs a known one.
  database.run("UPDATE users SET name = 'Asha' WHERE id = :id", { id: owner.id })
  const { id: contactId } = await make('/contacts', { displayName: 'Mohan Rao' })
  const lines = [{ productId: items.rice, quantity: '2' }]
  const raju = await make('/pos/staff', { name: 'Raju', posRole: 'cashier', pin: '4812' })
  // Three equal bills: the first without counter staff, which counts for the owner who made it,
  // and two for Raju, although the owner's client posts them as well.
  for (const counterStaffId of [undefined, raju.id, raju.id]) {
    const { id } = await make('/invoices', { contactId, lines, counterStaffId })
    await send(`POST /invoices/${id}/issue`, {})
  }
  // A bill of 2 kg at ₹60 with 5% GST is ₹126, so Raju has ₹252 from two and Asha ₹126 from one.
  // The larger seller is listed first, and nothing may follow the last figure.
  expect((await ask('sales by staff today')).say).toMatch(/Raju: ₹252\nAsha: ₹126$/)
})

test('by how much more a price is, is asked of one item', async () => {
  const { ask, make } = await kirana()
  await make('/products', { name: 'Poha thin', sellingPricePaise: 80_00, unit: 'KGS' })
  await make('/products', { name: 'Poha thick', sellingPricePaise: 85_00, unit: 'KGS' })
  // The raise has no single result, as the two items cost ₹80 and ₹85. Each choice is therefore
  // reckoned from its own item and comes to ₹82 or ₹87.
  const reply = await ask('poha ka bhav 2 rupaye badha do')
  expect(reply).toMatchObject({ kind: 'answer', prepared: null })
  expect(reply.say).toMatch(/Poha thin, Poha thick/)
  expect(reply.choices?.map((choice) => [choice.label, choice.reply?.prepared])).toMatchObject([
    ['Poha thin', { changes: { sellingPricePaise: 82_00 } }],
    ['Poha thick', { changes: { sellingPricePaise: 87_00 } }],
  ])
  // That bank is no way of paying.
  const bank = { name: 'Mi power bank', hsnCode: '8507', unit: 'PCS' }
  await make('/products', { ...bank, sellingPricePaise: 950_00 })
  // "999 karo" sets the price of the item. With "upi" in the next sentence, the same number is
  // what a sale was paid with. The list price is still ₹950 there, because this card was not
  // saved.
  const { changes } = workIn(await ask('power bank 999 karo'), 'edit_item')
  expect(changes).toEqual({ sellingPricePaise: 999_00 })
  expect(workIn(await ask('power bank 999 upi'), 'sale').prices).toEqual([999_00])
})

test('where two fit it asks, and a stranger is never somebody else', async () => {
  const { ask, make } = await kirana()
  await make('/contacts', { displayName: 'Gita Traders', type: 'CUSTOMER' })
  // With a second Gita in the shop, the name that was enough elsewhere in these tests now fits
  // two. The payment card is still made, but with no party, and the reply names both.
  const reply = await ask('Gita ne 200 diye')
  expect(workIn(reply, 'payment').party).toBeNull()
  expect(reply.say).toMatch(/Gita Stores, Gita Traders/)
  // The card looks for it by letters, and theirs are others.
  expect(workIn(await ask('गीता ने 200 दिए'), 'payment').spokenParty).toBe('Gita')
  // Somebody unknown must be reported as not found. Told as a balance of nothing, it would sound
  // as if she were a customer who owes no money.
  expect((await ask('How much does Sunita owe?')).figures).toMatchObject({ found: false })
  // Names that differ by one letter.
  for (const displayName of ['Kiran Shah', 'Kamla Devi']) {
    await make('/contacts', { displayName, type: 'CUSTOMER' })
  }
  for (const stranger of ['Karan', 'Kamal']) {
    // Karan is close to Kiran and Kamal to Kamla. Booking the money to the near match would credit
    // the wrong account, so the party stays empty.
    const paid = workIn(await ask(`${stranger} ne 200 diye`), 'payment')
    expect([stranger, paid.party]).toEqual([stranger, null])
  }
  // Only a part of these names is somebody's.
  for (const stranger of ['Meena Shah', 'Kiran Patel', 'Gita Medical', 'मीना शाह']) {
    const paid = workIn(await ask(`${stranger} ne 200 diye`), 'payment')
    // The name is kept as it was spoken, in its own script, so that the card still shows who was
    // meant.
    expect(paid).toMatchObject({ party: null, spokenParty: stranger })
  }
  // Both of these are, of two others.
  expect(workIn(await ask('Kamla Shah ne 200 diye'), 'payment').party).toBeNull()
  // Each half of the name belongs to a different customer. On a sale, too, it counts as a new name
  // and is kept whole.
  const { draft } = workIn(await ask('Kamla Shah 2 kilo chawal'), 'sale')
  expect(draft.customer).toMatchObject({ match: null, spokenName: 'Kamla Shah' })
  // The "bhai" between the two parts is a form of address and must not hide a full match.
  expect(workIn(await ask('Kiran bhai Shah ne 200 diye'), 'payment').party?.name).toBe('Kiran Shah')
  // Every man is a "bhai".
  await make('/contacts', { displayName: 'Dinesh Bhai', type: 'CUSTOMER' })
  // Dinesh Bhai has the word in his name, yet on its own it points to nobody.
  expect(workIn(await ask('bhai ne 200 diye'), 'payment').party).toBeNull()
  // What the shop owes is not what it is owed.
  expect((await ask('mujhe kitna dena hai?')).say).toBe('Kisi supplier ko kuch dena nahi hai.')
})

// The amount is ₹500 in all rows. In the last one it is the sum of ₹300 in cash and ₹200 by UPI;
// as one payment cannot say both, the way of paying stays null, just as when none was told.
test.each([
  ['Gita ne 500 cheque se diye', 'BANK'],
  ['Gita 500 nagad', 'CASH'],
  ['Gita ne 500 phone pe kiya', 'UPI'],
  ['Gita ne 500 nakad diye', 'CASH'],
  ['Gita ne 500 diye', null],
  ['Gita ne 300 cash aur 200 upi diye', null],
])('money is booked where it went, as far as that was said: %s', async (message, paidBy) => {
  const { ask } = await kirana()
  expect(workIn(await ask(message), 'payment')).toMatchObject({ amountPaise: 500_00, paidBy })
})

test('two jobs in one breath have a card each, and what is not to be done has none', async () => {
  const { ask, make } = await kirana()
  await make('/contacts', { displayName: 'Sunita Shah', type: 'CUSTOMER' })
  const { prepared, choices = [] } = await ask('Gita ne 500 diye aur Sunita ne 300')
  expect(prepared).toBeNull()
  // Each choice must hold a payment card of its own, or workIn throws. The verb is said once, for
  // Gita, and has to serve for Sunita as well.
  const paid = choices.map(({ reply }) => workIn(reply!, 'payment'))
  expect(paid.map(({ party, amountPaise }) => [party?.name, amountPaise])).toEqual([
    ['Gita Stores', 500_00],
    ['Sunita Shah', 300_00],
  ])
  // The same refusal in Hindi, English and Gujarati: "mat", "don't" and "na" before the verb. The
  // goods and the customer are clear each time, so missing the small word would make a bill that
  // was forbidden.
  for (const forbidden of [
    'Gita ko 2 kilo haldi ka bill mat banao',
    "Don't make a bill for Gita, 2 kg haldi",
    'Gita nu 2 kilo haldi nu bill na banavta',
  ]) {
    expect((await ask(forbidden)).prepared).toBeNull()
  }
  // This "na" means "of" and is no refusal, so a sale is expected. The call is the whole check, as
  // workIn throws when there is no such card.
  workIn(await ask('Gita na khata ma 2 kilo haldi lakho'), 'sale')
})

test('what was paid for all of the goods is not the price of each', async () => {
  const { ask } = await kirana()
  const { prices } = workIn(
    await ask('Gita ko 1 kilo haldi aur 2 kilo chawal 400 rupaye me'),
    'sale',
  )
  // The lines are 1 kg and 2 kg in that order, so the index plus one is the quantity. Price times
  // quantity, added up over both lines, must give back exactly ₹400, however the sum was shared
  // out.
  expect(prices.reduce<number>((sum, paise, at) => sum + Number(paise) * (at + 1), 0)).toBe(400_00)
  // Both rows end at ₹300 a kilo. 3,000 for 10 kilos is a sum and gets divided, while 300 is
  // already close to the ₹320 that turmeric sells for and is taken as the rate.
  for (const [said, pricePaise] of [
    ['Metro Traders se 10 kilo haldi aayi 3000 ki', 300_00],
    ['Metro Traders se 10 kilo haldi aayi 300 ki', 300_00],
  ] as const) {
    const { lines } = workIn(await ask(said), 'purchase')
    expect(lines).toMatchObject([{ quantity: '10', pricePaise }])
  }
  // Who pays a part has not got it for that.
  for (const said of [
    'Gita ko 2 kilo chawal di, 50 diye baki udhaar',
    'Gita ko 2 kilo chawal di, 50 jama',
    'Gita 2 kilo chawal le gayi 65 diya',
  ]) {
    // The sale is the first of the choices. Its price stays null because the money named is a part
    // payment, or may be one, and must not become the price of the rice.
    const { choices = [] } = await ask(said)
    expect(workIn(choices[0]!.reply!, 'sale')).toMatchObject({ prices: [null] })
  }
})

test('what another phone renamed, merged, deleted or brought back has its name at the next question', async () => {
  const { ask, make, phone, items } = await kirana()
  const other = phone('phone-2')
  // A known item is answered with its name in front, so the start of the reply tells whether the
  // guide can find it.
  const knows = async (name: string) => (await ask(`${name} ka daam?`)).say.startsWith(name)
  expect(await knows('Chawal')).toBe(true)

  // The changes come from a second phone while the questions stay on the first, so names
  // remembered from an earlier question would show up here as wrong answers. The steps build on
  // each other: the rice is renamed, takes in its twin, is deleted and then brought back.
  await other(`PATCH /products/${items.rice}`, { name: 'Kolam' })
  expect([await knows('Chawal'), await knows('Kolam')]).toEqual([false, true])
  const twin = { name: 'Parimal', unit: 'KGS', hsnCode: '1006', sellingPricePaise: 60_00 }
  const { id: removeId } = await make('/products', { ...twin, defaultGstRateBps: 500 })
  // Asked before the merge, so that the later false means the name went away and not that it was
  // never known.
  expect(await knows('Parimal')).toBe(true)
  await other('POST /merge', { kind: 'item', keepId: items.rice, removeId })
  expect(await knows('Parimal')).toBe(false)
  await other(`DELETE /products/${items.rice}`)
  expect(await knows('Kolam')).toBe(false)
  await other(`POST /products/${items.rice}/restore`)
  expect(await knows('Kolam')).toBe(true)
})

test('what a shop knows of its customers stays with it, and with whoever may see it', async () => {
  const { shop, join, owner, database, make } = await kirana()
  const hetal = { displayName: 'Hetal Shah', type: 'CUSTOMER', phone: '9876501234' }
  // The opening balance gives her something to owe, so ₹870 can be told apart from a balance that
  // is held back.
  await make('/contacts', { ...hetal, openingBalancePaise: 870_00 })
  const phoneOfHetal = async (client: Client) =>
    (await guide(client)('What is the phone number of Hetal Shah?')).say
  expect(await phoneOfHetal(owner)).toContain('98765')

  // A second shop in the same database, with the business record of the first copied under its own
  // id. Reads that were not bound to the shop would find Hetal from there.
  const next = new Shop(database, 'shop-2')
  next.records('business').add(shop.records('business').get(shop.id), next.id)
  const seller = join(shop, 'sales')
  // This seller works in the first shop and may bill any customer, but sees just their own
  // records. Hetal was added by the owner, so her number has to stay hidden though her name can be
  // used.
  chooseAccess(shop, seller.id, { recordScope: 'OWN', billAnyCustomer: true })
  for (const other of [join(next), seller]) {
    // Consent is kept for each shop and person. Without it ask would throw, and nothing would be
    // learnt about what is hidden.
    keepConsent(other.shop, other.id, 'AI_PROCESSING', true)
    expect(await phoneOfHetal(other)).not.toContain('98765')
  }
  // Nor are they told that she owes nothing.
  const owes = async (client: Client) => {
    // The seller still gets a payment card for her, with a null balance. A zero there would be a
    // false statement about the account, and ₹870 would give it away.
    const paid = workIn(await guide(client)('Hetal Shah paid 200'), 'payment')
    return [paid.balancePaise, (await guide(client)('Send a reminder to Hetal Shah')).say]
  }
  expect(await owes(owner)).toEqual([870_00, expect.not.stringContaining('role')])
  expect(await owes(seller)).toEqual([null, 'Your role does not allow this. Ask the shop owner.'])
})

test('nothing is read before the consent, and nobody learns or does more than their boxes allow', async () => {
  const { shop, join } = await kirana()
  // Joins the same shop in the staff role, without the consent that the owner has given.
  const cashier = join(shop, 'staff')
  const question = { message: "What are today's sales?" }
  expect(await cashier.send('POST /agent/guide/ask', question)).toMatchObject({
    status: 403,
    details: { code: 'AI_CONSENT' },
  })
  // From here on the consent is there, so a refusal below comes from the role and not from the
  // missing consent.
  keepConsent(shop, cashier.id, 'AI_PROCESSING', true)
  const ask = guide(cashier)
  // One example of each kind: reading sales, reading what is owed to suppliers, paying, deleting,
  // and changing the details of the business.
  const forbidden = [
    "What are today's sales?",
    'Metro ko kitna dena hai?',
    'Pay Metro Traders 500',
    'delete item chawal',
    'hamara gstin 24AAACM1234A1Z5 karo',
  ]
  for (const message of forbidden) {
    const reply = await ask(message)
    // It is not enough that the answer is a refusal: figures must be absent too, since they would
    // carry the numbers beside the words. The message is in the comparison so that a failure shows
    // which one it was.
    expect([message, reply.kind, reply.figures]).toEqual([message, 'cannot', undefined])
  }
})

test('what the guide changes for good takes the PIN of whoever asks', async () => {
  const { send, database, owner } = await kirana()
  // Posts a contact with the header that marks the request as risky, and with the given token as
  // proof that the PIN was entered.
  const change = (token: string) =>
    send('POST /contacts', { displayName: 'Asha' }, { 'X-Ask-Risk': '1', 'X-Step-Up': token })
  expect(await change('made up')).toMatchObject({ status: 428, details: { needPin: true } })
  // This ticket is genuine but was issued to another user, so it is turned down like the invented
  // one. The owner's own ticket in the last check lets the same request through.
  expect(await change(issueTicket(database, 'stepUp', 'somebody', 5))).toMatchObject({
    status: 428,
  })
  expect((await change(issueTicket(database, 'stepUp', owner.id, 5))).status).toBe(200)
})

test('who asks for a place is led to the screen that speaks of it, in the words of the phone', async () => {
  const { ask } = await kirana()
  // The list of screens that the phone sends with each question. Titles and descriptions are what
  // a question can be matched with, and an anchor leads to one spot on a screen. Routes such as
  // team and business are not in it, yet they are expected below.
  const registry = [
    { id: 'items', title: 'Items', about: 'All that you sell', anchors: [] },
    {
      id: 'printSettings',
      title: 'Printing / પ્રિન્ટિંગ',
      about: 'How bills are printed',
      anchors: [{ id: 'print.paper', about: 'Paper: the width of the paper' }],
    },
  ]
  expect(await ask('where do I change the printing paper?', { registry })).toMatchObject({
    kind: 'navigate',
    steps: [{ route: 'printSettings', anchor: 'print.paper' }],
  })
  // The Gujarati half of the title is enough to find the screen.
  expect(await ask('પ્રિન્ટિંગ ક્યાં છે?', { registry })).toMatchObject({ route: 'printSettings' })
  expect(await ask('naya staff kaise jode', { registry })).toMatchObject({ route: 'team' })
  expect(await ask('how to add a new supplier', { registry })).toMatchObject({ route: 'newParty' })
  // Questions about one's own number, with or without a word for "my", lead to the details of the
  // business.
  for (const own of [
    'Where do I add GST number?',
    'GST नंबर कहाँ डालूँ?',
    'GST નંબર ક્યાં નાખું?',
    'મારો ફોન નંબર ક્યાં બદલું?',
    'how do I change my phone number',
  ]) {
    expect(await ask(own, { registry }), own).toMatchObject({ route: 'business' })
  }
  // The same words about a customer's number must not open the shop's own details. Which other
  // answer is given is left open.
  for (const others of ['customer ka GST number kahan dalu', 'Gita ka GST number kahan dalu'])
    expect(await ask(others, { registry })).not.toHaveProperty('route', 'business')
  // "Naya saman" may sound like a new item, but the question is how to buy goods.
  expect(await ask('naya saman kaise kharide', { registry })).not.toHaveProperty('route', 'newItem')
  expect(await ask('where is the moon?', { registry })).toMatchObject({
    kind: 'cannot',
    logged: true,
  })
})

test('figures are those of the reports, and of whoever or whatever is named', async () => {
  const { ask, make, send, shop } = await kirana()
  // Selling prices now contain the tax: ₹118 at 18% is ₹100 for the shop and ₹18 GST. Profits
  // below are reckoned from the ₹100.
  savePreferences(shop, { priceIncludesTaxDefault: true })
  const soap = { name: 'Lux Soap', hsnCode: '3401', unit: 'PCS', defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', { ...soap, sellingPricePaise: 118_00 })
  const buy = async (vendorName: string, quantity: string, discountPaise: number) => {
    const { id: contactId } = await make('/contacts', { displayName: vendorName, type: 'VENDOR' })
    // Bought by the box of 10 but sold by the piece, so ₹800 a box is ₹80 a piece before any
    // discount.
    const packed = { unit: 'BOX', unitFactor: '10', unitCostPaise: 800_00, discountPaise }
    const bill = await make('/purchases/bills', {
      contactId,
      vendorName,
      billDate: '2026-12-22',
      lines: [{ productId, description: 'Soap', quantity, gstRateBps: 0, ...packed }],
    })
    await send(`POST /purchases/bills/${bill.id}/receive`, {})
  }
  // Two boxes less ₹100 make ₹1,500, or ₹75 a piece; the next purchase is ₹800, or ₹80 a piece.
  // The order matters, as the question about the last purchase expects ₹80. Together 30 pieces
  // cost ₹2,300, which is ₹76.67 each on average.
  await buy('Zenith Foods', '2', 100_00)
  await buy('Soap House', '1', 0)
  const sell = async (displayName: string, quantity: string) => {
    const { id: contactId } = await make('/contacts', { displayName, type: 'CUSTOMER' })
    const { id } = await make('/invoices', { contactId, lines: [{ productId, quantity }] })
    await send(`POST /invoices/${id}/issue`, {})
    return { contactId, id }
  }
  const { id: originalInvoiceId } = await sell('Bhavna Joshi', '2')
  const { contactId } = await sell('Ravi Kirana', '5')
  await make('/payments', { source: 'CASH', amountPaise: 100_00, contactId })
  // Seven pieces were sold, two to Bhavna and five to Ravi. The margin is ₹100 less ₹76.67, so
  // ₹23.33 a piece: ₹116.67 on Ravi's five and ₹163.33 on all seven. Sales of the shop and of a
  // customer include tax (₹826, ₹590, ₹236), while those of one item leave it out (₹700).
  for (const [question, figure] of [
    ['margin on Lux Soap', '₹23.33'],
    ['Lux Soap pichli baar kitne me liya tha', '₹80'],
    ['Bhavna Joshi ko Lux Soap pichli baar kitne me diya', '₹118'],
    ['total purchase this month', '₹2,300'],
    ['purchase from Zenith this month', '₹1,500'],
    ['purchase from Soap House this month', '₹800'],
    ['Bhavna ko is mahine kitna becha', '₹236'],
    ['Bhavna ne Lux Soap kitna liya', '2, ₹200'],
    ['Bhavna se aaj kitna paisa aaya', '₹0'],
    ['Ravi ne is mahine kitna diya', '₹100'],
    ['what did Ravi buy this month', '₹590'],
    ['pichle 7 din ki bikri', '₹826.'],
    ['21 tarikh ko kitna becha', '₹0.'],
    ['Zenith ko is mahine kitna diya', '₹0'],
    ['aaj Lux Soap ki bikri', '7, ₹700'],
    ['profit from Ravi this month', '₹116.67'],
    ['Lux Soap me is mahine kitna munafa hua', '₹163.33'],
  ] as const) {
    // Compares what follows the last colon, so the wording in front is free to change. The figures
    // that end with a full stop in the table are those whose sentence ends with one.
    expect((await ask(question)).say.split(': ').at(-1), question).toBe(figure)
  }
  // What was thrown away has earned nothing, there as here.
  const spoilt = [{ productId, quantity: '3' }]
  // Three pieces are written off as waste, which lowers the profit of the shop without any sale.
  await make('/inventory/stock-entries', { direction: 'OUT', reason: 'WASTAGE', lines: spoilt })
  const statement = '/accounting/reports/profit-loss?from=2026-12-01&to=2026-12-31'
  const { data } = await send<{ netProfitPaise: number }>(`GET ${statement}`)
  // The expected figure is read from the profit and loss report and not written down, so the guide
  // and the report have to agree.
  expect((await ask('profit this month')).say).toContain(rupees(data.netProfitPaise))
  // Who buys and sells here has two accounts.
  const displayName = 'Om Provision'
  // One contact on both sides: he owes ₹118 for the soap, and the shop owes him ₹400 for the oil.
  // The answer must tell the two apart and not set one off against the other.
  const { id: om } = await make('/contacts', { displayName, type: 'BOTH' })
  const sold = await make('/invoices', { contactId: om, lines: [{ productId, quantity: '1' }] })
  await send(`POST /invoices/${sold.id}/issue`, {})
  const owed = { description: 'Oil', quantity: '1', unitCostPaise: 400_00, gstRateBps: 0 }
  const bought = { contactId: om, vendorName: displayName, billDate: '2026-12-22', lines: [owed] }
  await make('/purchases/bills', bought)
  expect((await ask('Om Provision ka hisab')).say).toMatch(/₹118 .*₹400 /)
  // ₹200 against the ₹118 he owed leaves ₹82 in advance, and the ₹400 that the shop owes stays
  // untouched.
  await make('/payments', { source: 'CASH', amountPaise: 200_00, contactId: om })
  expect((await ask('Om Provision ka hisab')).say).toMatch(/advance: ₹82\. .*₹400 /)

  // What Bhavna brings back is no loss on Ravi.
  const [line] = shop.records<{ lines: { id: string }[] }>('invoice').get(originalInvoiceId).lines
  // One of Bhavna's two pieces comes back. Ravi's profit must remain ₹116.67, so the return has to
  // follow the customer and not just the item.
  const lines = [{ originalInvoiceLineId: line!.id, quantity: '1' }]
  const note = await make('/credit-notes', { originalInvoiceId, reason: 'Broken', lines })
  await send(`POST /credit-notes/${note.id}/issue`, {})
  expect((await ask('Lux Soap me Ravi se is mahine kitna munafa hua')).say).toContain('₹116.67')

  // Of two bills on one day the later one tells the price.
  const { contactId: bhavna } = shop
    .records<{ contactId: string }>('invoice')
    .get(originalInvoiceId)
  // The price is given on the line with tax included, and ₹130 is told apart easily from the ₹118
  // of her earlier bill.
  const dearer = [{ productId, quantity: '1', unitPricePaise: 130_00, priceIncludesTax: true }]
  const later = await make('/invoices', { contactId: bhavna, lines: dearer })
  await send(`POST /invoices/${later.id}/issue`, {})
  expect((await ask('Bhavna Joshi ko Lux Soap pichli baar kitne me diya')).say).toContain('₹130')
})

test('a factory hears what it costs to make something, and who waits for it', async () => {
  // A shop of another kind, so the seeded goods are missing and the consent has to be given here
  // as well.
  const { make, send, shop, owner } = testShop('manufacturing')
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const ask = guide(owner)
  const item = async (name: string, purchasePricePaise?: number) =>
    (await make('/products', { name, unit: 'KGS', hsnCode: '3406', purchasePricePaise })).id
  const [wax, candle] = [await item('Wax', 100_00), await item('Candle')]
  // 8 kg with 25% wastage (2,500 basis points) takes 10 kg of wax. At ₹100 a kilo that is ₹1,000
  // for 10 kg of candles, hence ₹100 for one.
  const lines = [{ productId: wax, quantity: '8', wastageBps: 2500 }]
  await send('PUT /manufacturing/boms', { productId: candle, outputQty: '10', lines })
  const { id: contactId } = await make('/contacts', { displayName: 'Bhavna Joshi' })
  await make('/manufacturing/work-orders', { contactId, productId: candle, quantity: '5' })
  // Ten kilos of wax for ten of candles.
  expect((await ask('cost to make one Candle')).say).toContain('₹100')
  expect((await ask('pending orders')).say).toContain('Bhavna Joshi')
})

test('what a kitchen only uses up has no price: what it has cost tells a sum from a rate', async () => {
  const { make, send, shop, owner } = testShop('restaurant')
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const ask = guide(owner)
  const vendorName = 'Ashapura Oil'
  const { id: contactId } = await make('/contacts', { displayName: vendorName, type: 'VENDOR' })
  // Made without a selling price, so the purchase below is the one thing that tells what a tin is
  // worth.
  const { id: productId } = await make('/products', { name: 'Ghee tin', unit: 'TIN' })
  const tins = { productId, description: 'Ghee', quantity: '10', gstRateBps: 0 }
  // Ten tins at ₹7,900 each, the cost that the spoken numbers are measured against.
  const lines = [{ ...tins, unitCostPaise: 7_900_00 }]
  const bill = { contactId, vendorName, billDate: '2026-12-22', billNumber: '1', lines }
  await send(`POST /purchases/bills/${(await make('/purchases/bills', bill)).id}/receive`, {})
  // 24,300 divided by 3 is 8,100, close to ₹7,900, so it was the sum. 8,100 is close as it stands,
  // so it is the rate. 134,400 fits neither way, as a third of it is 44,800, and it is kept as the
  // rate undivided. The name rupees is a number here and hides the imported formatter.
  for (const [said, rupees] of [
    ['for 24300', 8_100],
    ['at 8100', 8_100],
    // Neither is near what a tin has cost.
    ['for 134400', 134_400],
  ] as const) {
    const bought = await ask(`Bought 3 ghee tin from Ashapura Oil ${said}`)
    expect(workIn(bought, 'purchase').lines, said).toMatchObject([
      { quantity: '3', pricePaise: rupees * 100 },
    ])
  }
})

test('a box is as many pieces, and its price that of all of them', async () => {
  const { ask, make } = await kirana()
  await make('/products', {
    name: 'Maggi',
    unit: 'PCS',
    sellingPricePaise: 14_00,
    unitRates: [{ unit: 'BOX', factor: '12', ratePaise: 150_00 }],
  })
  // Two boxes of 12 are 24 pieces, and the box price of ₹150 gives ₹12.50 a piece, which is less
  // than the ₹14 for a single one. The card counts in pieces, so both numbers have to be converted
  // together.
  const sold = workIn(await ask('Gita ko 2 box Maggi'), 'sale')
  expect(sold).toMatchObject({ draft: { lines: [{ quantity: '24' }] }, prices: [12_50] })
  // The spoken 144 is for a box and becomes ₹12 a piece.
  const { lines } = workIn(await ask('Metro se 2 box Maggi 144 ke bhav'), 'purchase')
  expect(lines).toMatchObject([{ quantity: '24', pricePaise: 12_00 }])
  // Nobody sells a piece for that.
  const { prepared } = await ask('Maggi box price 160')
  // The item was found, but the price has not been settled, so the card lists its changes as still
  // needed.
  expect(prepared).toMatchObject({ need: ['changes'], changes: {} })

  // Whatever the shop calls it: a case is the box where there is no other, and a box the case.
  await make('/products', {
    name: 'Wafers',
    unit: 'PCS',
    sellingPricePaise: 8_50,
    unitRates: [{ unit: 'CTN', factor: '96', ratePaise: 768_00 }],
  })
  // Carton, case and box all mean the one large unit that the item has: 3 times 96 is 288 pieces,
  // at ₹768 divided by 96, or ₹8. For Maggi a case is the box of 12, so two make 24 pieces at
  // ₹12.50.
  for (const [says, quantity, paise] of [
    ['3 carton wafers to Gita', '288', 8_00],
    ['ગીતા 3 કેસ વેફર્સ', '288', 8_00],
    ['Gita ko 3 box wafers', '288', 8_00],
    ['2 case Maggi to Gita', '24', 12_50],
  ] as const) {
    const card = { draft: { lines: [{ quantity }] }, prices: [paise] }
    expect(workIn(await ask(says), 'sale'), says).toMatchObject(card)
  }
  expect((await ask('Wafers case price 800')).prepared).toMatchObject({ changes: {} })
  expect(workIn(await ask('new item Parle G 500 rs case'), 'item').item.unit).toBe('BOX')

  await make('/products', {
    name: 'Laminate',
    unit: 'SQF',
    sellingPricePaise: 72_00,
    unitRates: [{ unit: 'SHEET', factor: '32', ratePaise: 2200_00 }],
  })
  // Seven sheets of 32 square feet are 224, and ₹2,200 a sheet divided by 32 is ₹68.75.
  const sheets = workIn(await ask('Gita ko 7 sheet laminate udhaar'), 'sale')
  expect(sheets).toMatchObject({ draft: { lines: [{ quantity: '224' }] }, prices: [68_75] })
  // For a new item there is no sheet with a known size, so it is counted by the piece.
  expect(workIn(await ask('new item Chart paper 12 rs sheet'), 'item').item.unit).toBe('PCS')

  // It sounds like cash.
  expect(workIn(await ask('ગીતાએ 500 કેસ આપ્યા'), 'payment').amountPaise).toBe(500_00)
  await make('/products', { name: 'Phone case', unit: 'PCS', sellingPricePaise: 150_00 })
  // Here case is part of what the goods are called and cash is how they were paid for, so two
  // phone cases are sold and no box is looked for.
  const cases = workIn(await ask('2 case cash'), 'sale')
  expect(cases.draft.lines).toMatchObject([{ quantity: '2', match: { name: 'Phone case' } }])
})

test('an article is all of its sizes, also the small and the very large', async () => {
  const { ask, make } = await kirana()
  const kurti = { hsnCode: '6204', defaultGstRateBps: 500, unit: 'PCS', sellingPricePaise: 450_00 }
  const { id: parentProductId } = await make('/products', { name: 'Kurti', ...kurti })
  // Each size is a product of its own that points to the parent, so the plain word kurti fits the
  // article and all three sizes.
  for (const variantSize of ['S', 'M', 'XL']) {
    const size = { name: `Kurti · ${variantSize}`, parentProductId, variantSize }
    await make('/products', { ...kurti, ...size })
  }
  // The sizes must each have a line, in the order S, M, XL.
  expect((await ask('kurti kitni hai')).say).toMatch(/S: .*\n.*M: .*\n.*XL: /)
  // One price was said but no size, so the card leaves the target open and does not pick one.
  expect(await ask('kurti ka bhav 500 karo')).toMatchObject({ prepared: { target: null } })
})

test('the GST to pay begins with what is late, until it is paid', async () => {
  const { clock, join, owner, shop } = testShop('kirana', '2026-11-10T06:00:00Z')
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // Moves the shop's clock to a day. All that follows, from the date of a bill to whether tax is
  // late, depends on the day set last, so the order of these calls is the story of the test.
  const on = (day: string) => (clock.now = Date.parse(`${day}T06:00:00Z`))
  const make = async (path: string, body: object) => {
    const { data, error } = await join(shop).send<{ id: string }>(`POST ${path}`, body)
    expect(error).toBeUndefined()
    return data.id
  }
  const contactId = await make('/contacts', { displayName: 'Ram', stateCode: '24' })
  const sell = async (rupees: number) => {
    const line = { description: 'Fan', hsnCode: '8414', quantity: '1', gstRateBps: 1800 }
    const lines = [{ ...line, unitPricePaise: rupees * 100 }]
    // The inner call makes the invoice and returns its id, and the outer one issues it.
    await make(`/invoices/${await make('/invoices', { contactId, lines })}/issue`, {})
  }
  const told = async (question = 'How much GST do I have to pay?') =>
    (await guide(join(shop))(question)).say
  // 18% of ₹30,000 is ₹5,400 for November. The ₹7,000 sold in December below adds ₹1,260 to that
  // month.
  await sell(30_000)
  on('2026-12-15')
  await sell(7_000)
  const december = '₹1,260 for December so far'
  expect(await told()).toBe(`GST to pay: ₹5,400 for November, due 20 December; ${december}`)
  // The due date of 20 December has passed, so the wording for November changes while the amount
  // stays the same.
  on('2026-12-31')
  const november = '₹5,400 for November, due 20 December, not entered as paid'
  expect(await told()).toBe(`GST to pay: ${november}; ${december}`)
  // Asked about this month, it leaves the late November out.
  expect(await told('gst this month')).toMatch(/: ₹1,260$/)
  expect(await told('जीएसटी कितना देना है')).toMatch(/^GST भरना है: नवंबर का ₹5,400,/)
  expect(await told('જી.એસ.ટી. કેટલો ભરવાનો છે')).toMatch(/^GST ભરવાનો: નવેમ્બર નો ₹5,400,/)
  // These sentences prepare an expense named GST payment, the same name that pay uses as its
  // category. They do not enter it, so November is still open until pay is called.
  for (const said of ['GST bhara 5400', 'GST 5400 ભર્યો', 'november ka gst 5400 bhara']) {
    const { prepared } = await guide(join(shop))(said)
    expect(prepared).toMatchObject({ expense: { amountPaise: 5_400_00, what: 'GST payment' } })
  }
  const pay = async (day: string, rupees: number) => {
    const paid = { category: 'GST payment', taxablePaise: rupees * 100, gstRateBps: 0 }
    await make('/finance/expenses', { ...paid, expenseDate: day, paymentSource: 'BANK' })
  }
  await pay('2026-12-31', 5_400)
  expect(await told()).toBe(`GST to pay: ${december}`)
  // Who pays is asked for nothing again, though the books have a little more each month.
  for (const [day, next] of [
    ['2027-01-10', '2027-01-18'],
    ['2027-02-10', '2027-02-18'],
    ['2027-03-10', '2027-03-18'],
  ] as const) {
    // Sells on the 10th and pays on the 18th. Each sale of ₹10,000 brings ₹1,800 of tax for its
    // own month, and the payment is for the month before.
    on(day)
    await sell(10_000)
    on(next)
    // Dates in this form sort as text, so the comparison picks January. ₹1,180 is paid there
    // against December's ₹1,260, and ₹1,680 in the other two months against ₹1,800, so each
    // payment falls a little short.
    await pay(next, next < '2027-02' ? 1_180 : 1_680)
  }
  // The shortfalls of ₹80, ₹120 and ₹120 are not brought up again, and just the running month is
  // told.
  expect(await told()).toBe('GST to pay: ₹1,800 for March so far')
})
