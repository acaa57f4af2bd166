/*
 * Sends typed messages in English, romanised Hindi, Hindi and Gujarati to the guide's ask route
 * and checks the card it prepares, the choices it offers or the words it says. Each test opens its
 * own test shop, so records of one do not reach another. Where a test sends several messages in
 * one ask, the card from one reply travels with the next question as pending, and only the last
 * reply is checked. Amounts are in paise, and cards are compared as prepared, without being saved.
 */
import { expect, test } from 'vitest'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { pendingOf } from '#/assistant/rules/pendingOf'
import { keepConsent } from '../../core/consents'
import { testShop } from '../../demo/testShop'

/** A shop that sells goods and repairs phones and bikes: 36 packets of salt lie there. */
async function openShop() {
  const server = testShop('retail')
  const { shop, make, send, owner } = server
  // Has to come before the first ask, because the route checks this consent before it reads the
  // question.
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  shop.records('business').change(shop.id, { tradeSections: ['general', 'electronics'] })
  const gst = { hsnCode: '2501', defaultGstRateBps: 0 }
  // The underscore sets off the paise: 28_00 is ₹28. With GST at 0, four packets come to 112_00,
  // the full sum paid in the sale tests further down.
  const salt = { name: 'Namak', unit: 'PKT', sellingPricePaise: 28_00, ...gst }
  const { id: productId } = await make('/products', salt)
  await make('/products', { name: 'Battery', unit: 'PCS', sellingPricePaise: 700_00, ...gst })
  // The 36 packets are the base of the stock counts: 18 more make 54, 18 fewer leave 18. Battery
  // and Wax get no entry, so 10 tins of Wax coming in make 10.
  const lines = [{ productId, quantity: '36' }]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  await make('/products', { name: 'Wax', unit: 'TIN', sellingPricePaise: 390_00, ...gst })
  await make('/contacts', { displayName: 'Sunita Sharma', type: 'CUSTOMER' })
  // Plays the messages as one conversation, one after the other, since each question needs the
  // card of the reply before it. The first goes out without a pending card.
  const ask = async (...all: string[]): Promise<GuideReply> => {
    let reply: GuideReply | null = null
    for (const message of all) {
      const pending = pendingOf(reply?.prepared)
      // Spreading a falsy value adds nothing, so the key is left out altogether when there is no
      // card to carry on.
      const question = { message, ...(pending && { pending }) }
      reply = (await send<GuideReply>('POST /agent/guide/ask', question)).data
    }
    // The assertion holds as long as at least one message is passed; with none, the loop does not
    // run and this is null.
    return reply!
  }
  return { ...server, ask }
}

test('what came comes in, what went goes out, and what is there was counted', async () => {
  const { ask } = await openShop()
  /** How many are there once it is saved. */
  const after = async (message: string) => {
    const { prepared, choices } = await ask(message)
    // The result has three forms, which is why the table mixes numbers and words: a count for a
    // stock card, the action's name for another card, and the number of choices when there is no
    // card. '18 namak stock' gives 2, one choice for each direction.
    if (prepared?.action !== 'stock') return prepared?.action ?? choices?.length
    // A counted total also arrives as a movement: 'namak 50 hai' against 36 on hand has to be 14
    // coming in, as 36 + 14 = 50.
    const by = Number(prepared.quantity) * (prepared.direction === 'in' ? 1 : -1)
    return Number(prepared.onHand) + by
  }
  // The rows share one shop and still start from 36, because a prepared card moves no stock. The
  // message is put on both sides of the comparison so that a failure shows which row it was.
  for (const [message, left] of [
    ['18 namak aa gaye', 54],
    ['18 namak aur aaye', 54],
    ['18 નમક આવ્યા', 54],
    ['18 namak aaye subah', 54],
    ['stock in 18 namak', 54],
    ['18 namak stock in karo', 54],
    ['18 नमक स्टॉक आया', 54],
    ['18 નમક સ્ટોક ગયો', 18],
    ['stock out 18 namak', 18],
    ['18 namak phat gaye', 18],
    // It is sour, and on nobody's account.
    ['18 namak khatta ho gaya', 18],
    ['namak 50 hai', 50],
    ['dukan me ab 50 namak bache hai', 50],
    ['namak gin ke dekha 50 nikle', 50],
    // It is asked which way.
    ['18 namak stock', 2],
    // A customer may have taken them: none comes in.
    ['18 namak le gaye', 'sale'],
    ['18 namak bik gaye', 'sale'],
    ['10 dabba wax aaye', 10],
    // They were paid for.
    ['18 नमक खरीदे नकद', 'purchase'],
    ['8 namak 1 battery, will pay later', 'sale'],
  ] as const)
    expect([message, await after(message)]).toEqual([message, left])
})

// Numbers that belong to the name have to stay in it: in 'Dolo 650 patta 32 rupaye', 650 is kept
// and patta becomes the unit STRIP. Number words are multiplied out, so 24 lakh is 2,400,000
// rupees, written as 2_400_000_00 paise.
test.each([
  ['New item Type 2 charger rate 260', { name: 'Type 2 charger', sellingPricePaise: 260_00 }],
  ['new service Spa 60 minute price 1400', { name: 'Spa 60 minute', sellingPricePaise: 1400_00 }],
  ['add item 20W40 oil 1 litre mrp 420 rate 390', { name: '20W40 oil 1 litre', mrpPaise: 420_00 }],
  ['nayi dawai Dolo 650 patta 32 rupaye', { name: 'Dolo 650', unit: 'STRIP' }],
  ['new item Minoxidil 5% gst 12% rate 640', { name: 'Minoxidil 5%', sellingPricePaise: 640_00 }],
  ['naya item Parle G 5 wala rate 5', { name: 'Parle G 5 wala', sellingPricePaise: 5_00 }],
  ['naya item barcode scanner 4500', { name: 'Barcode scanner', sellingPricePaise: 4500_00 }],
  ['naya item Kolam chawal 25 kg bori 1350', { name: 'Kolam chawal 25 kg', unit: 'BAG' }],
  ['new plan Internet 200 price 1100', { name: 'Internet 200', sellingPricePaise: 1100_00 }],
  ['naya plan Net 50, mahina 600', { name: 'Net 50', sellingPricePaise: 600_00 }],
  ['Vivo Y21 cover 180 naya item', { name: 'Vivo Y21 cover', sellingPricePaise: 180_00 }],
  ['naya item Shop 2 BHK 24 lakh', { name: 'Shop 2 BHK', sellingPricePaise: 2_400_000_00 }],
  ['sofa cover wash 250 new rate add', { name: 'Sofa cover wash', sellingPricePaise: 250_00 }],
  ['beard spa 450 service add karo', { name: 'Beard spa', sellingPricePaise: 450_00 }],
  ['Dolo 650 ki patti 31 rupaye, nayi dawai hai, add kar lo', { name: 'Dolo 650', unit: 'STRIP' }],
  ['new on rent: LED wall 8x12 feet 9000 a day', { name: 'LED wall 8x12 feet' }],
  ['chafing dish 120 ek din ka naya saman', { name: 'Chafing dish', sellingPricePaise: 120_00 }],
  ['naya item dal makhani 180', { name: 'Dal makhani', sellingPricePaise: 180_00 }],
  ['મેનુમાં દાલ બાટી 150 ઉમેરો', { name: 'દાલ બાટી', sellingPricePaise: 150_00 }],
  ['નવી વાનગી ચિકન 65 ભાવ 240', { name: 'ચિકન 65', sellingPricePaise: 240_00 }],
  ['navi item Imli 500 g 90 jodo', { name: 'Imli 500 g', unit: 'PCS' }],
  ['New item Mango wood 1200 rs cft', { name: 'Mango wood', unit: 'CFT' }],
  ['add vangi bath 70 to menu', { name: 'Vangi bath', sellingPricePaise: 70_00 }],
  ['नया आइटम कलर पेंसिल 12 वाला डिब्बा 85', { name: 'कलर पेंसिल 12', unit: 'BOX' }],
])('a number in the name of an item is no price: %s', async (message, item) => {
  const { ask } = await openShop()
  // A partial match: a row lists just the fields it is about, and others on the card are not
  // compared.
  expect((await ask(message)).prepared).toMatchObject({ action: 'item', item })
})

test.each([
  ['naya item Rin rate 20 stock 50', '50', 'item'],
  // It costs that, and is no packet of 180 kilo.
  ['naya item ajwain 180 kilo', '180', 'item'],
  ['naya grahak Noor Jahan blouse ke liye 9825011223', 'Ke', 'customer'],
])('what a new record has no place for is asked about: %s', async (message, word, action) => {
  const { ask } = await openShop()
  const { prepared, say, choices } = await ask(message)
  // No card may be prepared outright; the card has to sit in the first choice instead. For 'rate
  // 20 stock 50' that is an item card, while the text asks about "50".
  expect([prepared, choices?.[0]?.reply?.prepared?.action]).toEqual([null, action])
  // The quotes are part of the check, so the word has to be quoted in the answer and not merely
  // occur in it.
  expect(say).toContain(`"${word}"`)
})

// Words that look like an address or a trade can be part of a name: 'Sector 21 Hardware' stays
// whole, while 'flat 12 Om residency' after a person's name is the address.
test.each([
  ['Naya grahak Block 14 Trivedi ben 9825011223', { name: 'Trivedi Ben', address: 'Block 14' }],
  ['naya grahak 24 Hour Clinic 9825011223 birthday 4 june', { name: '24 Hour Clinic' }],
  ['new patient Ronak Jain, Rajkot, 9825011223', { name: 'Ronak Jain', city: 'Rajkot' }],
  ['નવા કસ્ટમર કીર્તિ જૈન ૯૮૨૫૦૧૧૨૨૩', { name: 'કીર્તિ જૈન' }],
  ['naya grahak Kirti Jain Phone 9825011223', { name: 'Kirti Jain' }],
  ['naya grahak Sector 21 Hardware 9825011223', { name: 'Sector 21 Hardware' }],
  ['naya supplier Patanjali Agency 9825011223', { name: 'Patanjali Agency' }],
  [
    'add customer Azad Fruit Co shop no 5 9825011223',
    { name: 'Azad Fruit Co', address: 'shop no 5' },
  ],
  [
    'new customer Vimal Jain 301 Sai Darshan 9825011223',
    { name: 'Vimal Jain', address: '301 Sai Darshan' },
  ],
  [
    'add customer Ritu Sen flat 12 Om residency Vapi phone 9825011223',
    { name: 'Ritu Sen', address: 'flat 12 Om residency', city: 'Vapi' },
  ],
  ['naya mareez Ronak Jain 45 saal 9825011223', { name: 'Ronak Jain' }],
  ['new patient Ronak Jain, 45 M, 9825011223', { name: 'Ronak Jain' }],
  [
    'Mrs Pires B/302 Palm Heights 9825011223 customer me daal do',
    { name: 'Mrs Pires', address: 'B/302 Palm Heights' },
  ],
  [
    'flat 1101 Maple, Mrs Rao, 9825011223 add kar do',
    { name: 'Mrs Rao', address: 'flat 1101 Maple' },
  ],
  [
    'Ritesh Jindal wants B-804, 9825011223, save him as customer',
    { name: 'Ritesh Jindal', address: 'B-804' },
  ],
  [
    'likho Meenal Joshi 9825011223 Nashik se, nayi grahak',
    { name: 'Meenal Joshi', city: 'Nashik' },
  ],
  ['naya grahak Gupta Daily Needs 9825011223', { name: 'Gupta Daily Needs' }],
  ['add customer A B Patel, Morbi, 9825011223', { name: 'A B Patel', city: 'Morbi' }],
  [
    '601 Coral, Ashok Pillai, 9825011223 add customer',
    { name: 'Ashok Pillai', address: '601 Coral' },
  ],
  ['add Om Old Age Home 9825011223 customer', { name: 'Om Old Age Home' }],
  // Either may be the house.
  ['flat 33 Lotus, Nikita, 9825011223 naya grahak', { name: '', address: 'flat 33' }],
])('a customer keeps his whole name, and lives where that was said: %s', async (message, who) => {
  const { ask } = await openShop()
  const { prepared } = await ask(message)
  // Unlike toMatchObject, this compares the whole contact, so a stray city or address fails the
  // row. '45 saal' must therefore leave no field behind. The phone is the same for every row, and
  // the one typed in Gujarati digits has to come out in plain ones.
  expect(prepared).toHaveProperty('contact', { ...who, phone: '9825011223' })
})

test('a farmer sells through an agent, and pays a cold store', async () => {
  const { shop, send, owner } = testShop('mandi')
  // This test does not go through openShop, so it has to give the consent itself.
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const message = 'naya kisan jodo Balwant Singh gaon Kothi 9825011223'
  // The message stays the same and only the shop's sections change, so the sections alone decide
  // the card. With both sections the guide has to offer both cards, customer first.
  for (const [tradeSections, cards] of [
    [['general'], ['supplier']],
    [['warehouse'], ['customer']],
    [
      ['general', 'warehouse'],
      ['customer', 'supplier'],
    ],
  ] as const) {
    // The copy turns the readonly tuple that as const makes into an ordinary array.
    shop.records('business').change(shop.id, { tradeSections: [...tradeSections] })
    const { data } = await send<GuideReply>('POST /agent/guide/ask', { message })
    const { prepared, choices = [] } = data
    // One certain card and several offered ones are brought into the same list form, so a single
    // comparison covers both. Order counts in it.
    const asked = prepared ? [prepared] : choices.map(({ reply }) => reply?.prepared)
    expect(asked.map((card) => card?.action)).toEqual(cards)
  }
})

// The third value is the expected estimate in paise. In the first row the only number, 125,
// belongs to the model, so the estimate has to be undefined; 'andaza 850' in the second makes it
// 850_00.
test.each([
  ['Sunita Sharma ki Activa 125 brake kharab', 'Activa 125', undefined],
  ['Sunita Sharma ki Activa 125 brake kharab, andaza 850', 'Activa 125', 850_00],
  ['Sunita Sharma Nokia 105 battery kharab, estimate 340', 'Nokia 105', 340_00],
  ['Sunita Sharma ka vivo y21 display toota 1800 bola', 'vivo y21', 1800_00],
])('a model is no estimate: %s', async (message, item, estimate) => {
  const { ask } = await openShop()
  const { prepared } = await ask(message)
  expect(prepared).toMatchObject({ task: 'job_new', party: { name: 'Sunita Sharma' } })
  const { values } = prepared as { values: { item: string; estimate?: number } }
  // Both names are lowered first, so the test leaves open how the guide capitalises a model.
  expect([values.item.toLowerCase(), values.estimate]).toEqual([item.toLowerCase(), estimate])
})

test('an open card takes what is said of it, and no other work', async () => {
  const { ask } = await openShop()
  const devika = 'naya grahak Devika 9825011223'
  // The second message names only the city; name and phone have to survive from the first card.
  expect((await ask(devika, 'city Surat')).prepared).toMatchObject({
    contact: { name: 'Devika', phone: '9825011223', city: 'Surat' },
  })
  // Here any outcome but a customer card will do, including no card at all, because undefined also
  // differs from 'customer'.
  for (const other of ['namak 40', 'bill banao', '3 namak'])
    expect((await ask(devika, other)).prepared?.action, other).not.toBe('customer')
  const { prepared, choices } = await ask(devika, 'ek aur grahak Salma jodo')
  // The new card may come straight away or as the first choice; both count.
  const salma = prepared ?? choices?.[0]?.reply?.prepared
  expect(salma).toMatchObject({ action: 'customer', contact: { name: 'Salma' } })
  // Devika's phone was on the open card, so this shows that nothing of hers is carried over to
  // Salma.
  expect(salma).not.toHaveProperty('contact.phone')
})

test('what is put right on an open card stays on it', async () => {
  const { ask } = await openShop()
  // Each row starts with what the last card must contain, followed by the messages in order. 'nahi
  // 22 aaye' replaces the 20 and does not add to it, while 'nahi, gaye' turns the direction to out
  // and keeps 20. A bare 'nahi 900' has to find the estimate by itself.
  for (const [card, ...said] of [
    [{ action: 'stock', quantity: '22', direction: 'in' }, '20 namak aaye', 'nahi 22 aaye'],
    [{ action: 'stock', quantity: '20', direction: 'out' }, '20 namak aaye', 'nahi, gaye'],
    [
      { action: 'item', item: { name: 'Imli', sellingPricePaise: 95_00 } },
      'naya item imli 90',
      'nahi 95',
    ],
    [
      { values: { item: 'Nokia 105', estimate: 800_00 } },
      'Sunita Sharma Nokia 105 battery kharab',
      '800 lagega',
    ],
    [
      { values: { item: 'Nokia 105', estimate: 900_00 } },
      'Sunita Sharma Nokia 105 battery kharab, estimate 800',
      'nahi 900',
    ],
  ] as const)
    expect((await ask(...said)).prepared, said.join()).toMatchObject(card)
})

test('what is paid for goods at once goes to their customer, and how it was paid to the card in front', async () => {
  const { ask } = await openShop()
  // Four packets cost ₹112, so 112 pays in full and 60 leaves ₹52 owed. '60 diye' names no means,
  // hence paidBy null, and 'UPI se' alone adds the means to the card already open.
  for (const [paid, ...said] of [
    [{ amountPaise: 112_00, paidBy: 'CASH' }, 'Sunita Sharma 4 namak 112 cash me diye'],
    [{ amountPaise: 60_00, paidBy: null }, 'Sunita Sharma 4 namak', '60 diye'],
    [{ paidBy: 'UPI' }, 'Sunita Sharma 4 namak', 'UPI se'],
    // The rest is owed.
    [{ amountPaise: 60_00, paidBy: 'CASH' }, 'Sunita Sharma 4 namak 60 cash baki udhaar'],
    [{ amountPaise: 60_00, paidBy: 'CASH' }, 'સુનીતા શર્મા 4 નમક 60 રોકડા બાકી ઉધાર'],
    [{ amountPaise: 60_00, paidBy: 'UPI' }, 'Sunita Sharma 4 namak 60 upi, rest on credit'],
    [{ amountPaise: 60_00 }, 'Sunita Sharma 4 namak le gayi, paid 60 cash, rest will pay later'],
    // What else is to come is no money.
    [
      { amountPaise: 112_00, paidBy: 'CASH' },
      'Sunita Sharma 4 namak 112 cash liya, thaili bhi lengi',
    ],
    // Here it only means "then".
    [{ paidBy: 'CASH' }, 'Sunita Sharma 4 namak uske baad 2 namak cash'],
    [{ paidBy: 'CASH' }, 'સુનીતા શર્મા 4 નમક પછી 2 નમક રોકડા'],
  ] as const)
    expect((await ask(...said)).prepared, said.join()).toMatchObject({ action: 'sale', paid })
  // Cash or UPI is named in most of these, but as something still to come, so no payment may be
  // put on the sale.
  for (const said of [
    'Sunita Sharma ko 4 namak udhaar',
    'Sunita Sharma 4 namak 112 cash baki hai',
    'Sunita Sharma 4 namak 112 upi pending',
    'Sunita Sharma 4 namak le gayi, kal cash degi',
    'Sunita Sharma 4 namak baad me cash',
    'Sunita Sharma 4 namak cash baad me',
    'Sunita Sharma 4 namak baad me namak ka cash',
  ]) {
    const { prepared } = await ask(said)
    // The single null shows that 112 was not taken for the price of the line either.
    expect(prepared, said).toMatchObject({ action: 'sale', prices: [null] })
    // Needed besides the match above, which would let an extra paid field pass.
    expect(prepared, said).not.toHaveProperty('paid')
  }
  // Which of the two sums is the price, or whether the sum is owed, has to be said.
  for (const said of [
    'Sunita Sharma 4 namak 50 cash 40 upi baki udhaar',
    'Sunita Sharma 4 namak 60 cash baki hai',
  ])
    expect((await ask(said)).prepared, said).toBeNull()
  // Without goods the same words make a payment card. The second message fills in the means and
  // must leave the 500_00 as it was.
  expect((await ask('Sunita Sharma ne 500 diye', 'UPI se')).prepared).toMatchObject({
    action: 'payment',
    amountPaise: 500_00,
    paidBy: 'UPI',
  })
})

test('who buys and sells hears both accounts, and what went on credit today is what its bills leave', async () => {
  const { ask, make, send } = await openShop()
  const displayName = 'Om Provision'
  // BOTH lets one contact have a sales invoice and a purchase bill, so ₹1,850 and ₹640 run in
  // opposite directions.
  const { id: contactId } = await make('/contacts', { displayName, type: 'BOTH' })
  const line = { description: 'Goods', quantity: '1', gstRateBps: 0 }
  const bill = await make('/invoices', {
    contactId,
    lines: [{ ...line, unitPricePaise: 1850_00, hsnCode: '2501' }],
  })
  await send(`POST /invoices/${bill.id}/issue`, {})
  await make('/purchases/bills', {
    contactId,
    vendorName: displayName,
    billDate: '2026-12-22',
    lines: [{ ...line, unitCostPaise: 640_00 }],
  })
  // The two lookaheads start from the same place, so both sums have to be in the answer, in either
  // order.
  for (const asked of ['Om Provision ko kitna dena hai', 'Om Provision se lena hai ya dena'])
    expect((await ask(asked)).say, asked).toMatch(/(?=.*₹1,850)(?=.*₹640)/)
  // This both asks about a payment and wants a reminder if there was none; with nothing paid so
  // far, the reminder card has to come.
  const reminded = await ask('Om Provision ka payment aaya kya, nahi to yaad dilao')
  expect(reminded.prepared).toMatchObject({ action: 'remind' })
  // This asks for goods that did not sell, so the sum on credit has no place in the answer.
  expect((await ask('kitna maal bika nahi hai')).say).not.toContain('₹1,850')
  // Has to come after the reminder, which relies on nothing being paid, and before the last
  // question, which expects these ₹50.
  await make('/payments', { source: 'CASH', amountPaise: 50_00, contactId })
  // The cut-off sum fits both ₹1,850 and the ₹1,800 left after the payment.
  expect((await ask('aaj udhaar kitna gaya')).say).toContain('₹1,8')
  expect((await ask('Om Provision ne aaj kitna diya')).say).toContain('₹50')
})
