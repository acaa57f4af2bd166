/*
 * Checks a jewellery shop's prices where weight, metal rate, making and GST meet: at the counter,
 * under a rate held for a customer, and with a savings scheme set against a bill. The last two
 * tests prepare the shop through the server, act on the screens, and then ask the server what
 * became of the hold or the bill. The expected sums rest on the demo shop's starting rates, so
 * each test needs a shop that the others have not changed.
 */
import { expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import { test as anyShop } from './test'

const test = anyShop.override('trade', 'jewellery')

/** Asks the server as the owner's phone would. */
async function asker(address: string) {
  const { accessToken } = await signInToDemo(address, 'jewellery')
  // The reply's data is handed back without its wrapper. A body is added only when one is given,
  // since fetch refuses one on a GET.
  return async <Data>(method: string, path: string, body?: object): Promise<Data> => {
    const reply = await fetch(`${address}/api/v1${path}`, {
      method,
      headers: { authorization: `Bearer ${accessToken}`, 'content-type': 'application/json' },
      ...(body && { body: JSON.stringify(body) }),
    })
    return ((await reply.json()) as { data: Data }).data
  }
}

/**
 * Tied to the end of the line's name, so it fits whatever the piece itself is called.
 */
const GOLD_LINE = /, GOLD 22K 4\.000 g · ₹54,208\.00 \/ PCS$/

test('a jeweller sells a tagged piece and a weighed one at the day’s rate', async ({ open }) => {
  const till = await open('counter', { signedIn: true, size: 'tablet' })
  await till.press(/^Meena/)
  await till.type('PIN', '4826')
  await till.press('Unlock')
  await till.sees('New sale', /^Rate as of/)

  await till.page.getByLabel('Scan or search').focus()
  await till.scan('R101')
  await till.sees('Tag R101 · 4.000 g · HUID A7K2M9', '₹54,208.00')
  await till.press('Add to bill')
  // A press on the line shows what it is made of.
  await till.press(GOLD_LINE)
  await till.sees('GOLD 22K 4.000 g · ₹54,208.00 / PCS')
  // A tag stands for one single piece, so a second scan must not add another line or raise the
  // quantity.
  await till.scan('R101')
  await till.sees('Tag R101 is on this bill already.')

  await till.press(/^Silver anklets/)
  await till.type('Net weight (g)', '50')
  await till.sees('₹9,315.00')
  await till.press('Add to bill')
  // Holding and recalling the bill must keep the metal, purity and weight of both lines, not just
  // their prices.
  await till.press('Hold')
  await till.press('Held (1)')
  await till.press(/^Walk-in · 2 items/)
  await till.press(GOLD_LINE)
  await till.sees('GOLD 22K 4.000 g · ₹54,208.00 / PCS')
  await till.press(/, SILVER 999 50 g · ₹9,315\.00 \/ PCS$/)
  await till.sees('SILVER 999 50 g · ₹9,315.00 / PCS')
  await till.page.getByLabel('One more').first().click()
  await till.sees('One HUID is one piece: it can be on only one line, with quantity 1.')
  // Brings the tagged piece back to one, without which the total below would not come out.
  await till.page.getByLabel('One less').first().click()
  // 63,523 and 3 per cent.
  await till.press('Pay ₹65,429.00')
  await till.press('UPI')
})

test('a rate that is held for a customer counts at the till and on the bill', async ({
  open,
  server,
}) => {
  const ask = await asker(server.address)
  // Rates go to the server in paise per gram, so ₹12,750 is sent as 1,275,000.
  const setRate = (rupees: number) =>
    ask('PUT', '/metal-rates', {
      rates: [{ metal: 'GOLD', purity: '22K', kind: 'SELL', ratePerGramPaise: rupees * 100 }],
    })
  const parties = await ask<{ items: { id: string; displayName: string }[] }>(
    'GET',
    '/contacts?limit=100',
  )
  const anand = parties.items.find(({ displayName }) => displayName === 'Anand Canteen Services')
  // The far date keeps the hold from running out.
  const hold = { metal: 'GOLD', purity: '22K', validTill: '2099-12-31' }
  // The hold is made before the rate goes up, so it keeps ₹12,100. The other way round, it would
  // take the new rate and the test would show nothing.
  await ask('POST', '/jewellery/rate-locks', { ...hold, contactId: anand?.id })
  const holds = async () => {
    const { items } = await ask<{ items: { customerName: string; status: string }[] }>(
      'GET',
      '/jewellery/rate-locks',
    )
    return items.find(({ customerName }) => customerName === 'Anand Canteen Services')?.status
  }
  await setRate(12_750)

  // This bill is only priced and not saved, so the hold is still unused when the till comes to it.
  const bill = await open('full', { signedIn: true, route: { name: 'newInvoice' } })
  await bill.press('Select or add customer')
  await bill.press('Anand Canteen Services')
  await bill.press('Add item')
  await bill.press(/^Gold chain/)
  // 10.040 g at ₹12,100, 9 % making and 3 % GST.
  await bill.sees('Save Invoice · ₹1,36,390.00')

  const till = await open('counter', { signedIn: true, size: 'tablet' })
  await till.press(/^Meena/)
  await till.type('PIN', '4826')
  await till.press('Unlock')
  await till.sees('New sale', /^Rate as of/)
  await till.page.getByLabel('Scan or search').focus()
  await till.scan('C201')
  await till.press('Add to bill')
  // Without a customer today's rate counts: 10.040 g at ₹12,750 with 9 % making and 3 % GST is
  // ₹1,43,716.83, rounded up.
  await till.press('Pay ₹1,43,717.00')
  await till.type('Find a customer by name or phone', 'Anand Can')
  await till.press(/^Anand Canteen Services/)
  await till.sees('₹1,36,390.00')
  // Taking the customer off brings back the day's price, so the held rate belongs to the customer
  // and not to the line.
  await till.press('Walk-in')
  await till.sees('₹1,43,717.00')
  await till.type('Find a customer by name or phone', 'Anand Can')
  await till.press(/^Anand Canteen Services/)
  await till.type('Cash given', '136390')
  await till.press('Save sale ₹1,36,390.00')
  // The sale reaches the server some time after the till has saved it, so the hold is asked about
  // until it changes.
  await expect.poll(holds).toBe('USED')
})

test('what a member has saved pays the bill of the ornament, with its bonus', async ({
  open,
  server,
}) => {
  const ask = await asker(server.address)
  const { items } = await ask<{ items: { id: string; displayName: string }[] }>(
    'GET',
    '/contacts?limit=100',
  )
  const member = items.find(({ displayName }) => displayName === 'Anand Canteen Services')
  const scheme = await ask<{ id: string }>('POST', '/jewellery/schemes', {
    contactId: member?.id,
    monthlyRs: '4000',
    months: 11,
    bonusRs: '4000',
  })
  // Pays 10 of the 11 months, and leaves the last to be taken on the screen.
  for (let month = 1; month < 11; month++) {
    const paid = { amountRs: '4000', mode: 'UPI' }
    await ask('POST', `/jewellery/schemes/${scheme.id}/instalments`, paid)
  }

  const bill = await open('full', { signedIn: true, route: { name: 'newInvoice' } })
  await bill.press('Select or add customer')
  await bill.press('Anand Canteen Services')
  await bill.press('Add item')
  await bill.press(/^Gold chain/)
  await bill.press('Save Invoice · ₹1,36,390.00')
  // The test does not know the bill's id, so it finds the bill by its total. There is no number
  // until the bill has arrived and been issued.
  const issued = async () => {
    const found = await ask<{ items: { invoiceNumber: string; totalPaise: number }[] }>(
      'GET',
      '/invoices?limit=100',
    )
    return found.items.find(({ totalPaise }) => totalPaise === 1_36_390_00)?.invoiceNumber
  }
  await expect.poll(issued).toBeTruthy()

  const desk = await open('full', { signedIn: true, route: { name: 'metalRates' } })
  await desk.press('Savings schemes')
  // Keeps the press on this member's scheme, as other cards may have the same button.
  const card = desk.page.getByRole('group', { name: /Anand Canteen Services/ })
  await card.getByRole('button', { name: 'Instalments' }).click()
  await desk.type('Amount', '4,000')
  await desk.press('Take instalment')
  await desk.sees('Paid in full')
  await desk.type('Jewellery bill no. (optional)', (await issued()) ?? '')
  // 11 instalments of ₹4,000 are ₹44,000, and the bonus makes it ₹48,000.
  await desk.press('Redeem ₹48,000.00')
  await desk.sees(`Redeemed for ₹48,000.00 · bill ${await issued()}`)
  const owed = await ask<{ items: { balanceDuePaise: number; totalPaise: number }[] }>(
    'GET',
    '/invoices?limit=100',
  )
  // ₹1,36,390 less ₹48,000 leaves ₹88,390 to pay; the bill's total itself stays as it was.
  expect(owed.items.find(({ totalPaise }) => totalPaise === 1_36_390_00)?.balanceDuePaise).toBe(
    88_390_00,
  )
})
