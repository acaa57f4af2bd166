/*
 * Tests karigar jobs through their requests: the metal given, returned and lost, and the labour
 * owed and paid. Each test opens a new shop with one vendor; start adds a job whose defaults a
 * test can override, and press sends one deed to a job and returns it with its new totals. The
 * ledger, the statement and the expenses are read beside the job, because they have to tell the
 * same story. Fine weights are compared as text with three decimals, money as whole paise.
 */
import { expect, test } from 'vitest'
import type { KarigarJob, KarigarLedger, KarigarStatement } from '#/desks/jewellery/karigar/client'
import type { Expense } from '#/documents/purchases/expenses/client'
import { keepConsent } from '#server/core/consents'
import { expenses } from '#server/core/expenses/entries'
import { testShop } from '#server/demo/testShop'

async function openShop() {
  const server = testShop('jewellery', '2026-12-24T06:00:00Z')
  const { make, send } = server
  const { id: contactId } = await make('/contacts', { displayName: 'Babu Soni', type: 'VENDOR' })
  // The purity is typed in lower case, which the route accepts and turns into 22K. Fields in more
  // come last and so replace the defaults.
  const start = (more: object = {}) =>
    make('/jewellery/karigar-jobs', {
      contactId,
      title: 'Mangalsutra set',
      metal: 'GOLD',
      purity: '22k',
      labourMode: 'PER_GRAM',
      gstKind: 'METAL',
      labourRateRs: '420',
      wastageAllowedPct: '1.8',
      ...more,
    })
  const press = async (id: string, deed: string, body: object = {}) =>
    send<KarigarJob>(`POST /jewellery/karigar-jobs/${id}/${deed}`, body)
  return { ...server, contactId, start, press }
}

test('what was given is back, with him, or lost; one metal hides nothing of another', async () => {
  const { contactId, press, send, start, clock } = await openShop()
  const { id } = await start()
  await press(id, 'issue', { weightG: '60' })
  // Press does not move the clock in this file, so the test does it to put the receipts after the
  // issue.
  clock.now += 60_000
  await press(id, 'receive', { pieces: 4, netG: '55.25' })
  const open = (await press(id, 'receive', { scrapG: '3.5' })).data
  // In pure gold 60 g is 54.960, 55.25 g is 50.609 and 3.5 g is 3.206, which leaves 1.145 with
  // him. It is no wastage while the job is open, hence the zero and the null.
  expect(open.totals).toMatchObject({
    issuedFineGrams: '54.960',
    receivedFineGrams: '50.609',
    withKarigarFineGrams: '1.145',
    wastageFineGrams: '0.000',
    wastageBps: null,
  })
  // 60 - 55.25 - 3.5 = 1.250 g are left, so 1.251 is a milligram too much.
  expect((await press(id, 'receive', { netG: '1.251' })).error).toMatch(/^Only 1.250 g are with/)
  // Without this issue more would have come back than was given, so the receipts have to go first.
  expect((await press(id, `issues/${open.issues[0]?.id}/void`, { reason: 'Slip' })).error).toMatch(
    /Strike out what came back first/,
  )

  const silver = await start({ metal: 'SILVER', purity: '999', labourMode: 'PER_PIECE' })
  await press(silver.id, 'issue', { weightG: '200' })
  // Labour on this job is counted by the piece, so a weight alone is not enough.
  expect((await press(silver.id, 'receive', { netG: '10' })).error).toMatch(/how many pieces/)

  clock.now += 60_000
  const { totals } = (await press(id, 'close')).data
  // Closing turns the 1.145 g into wastage, 2.08 % of 54.960. The allowed 1.8 % is 0.989, so 0.156
  // is over. Labour is due on the 55.25 g of finished work and not on the scrap: × ₹420 = ₹23,205,
  // and 5 % GST adds ₹1,160.25.
  expect(totals).toMatchObject({
    withKarigarFineGrams: '0.000',
    wastageFineGrams: '1.145',
    wastageBps: 208,
    allowedFineGrams: '0.989',
    overAllowanceFineGrams: '0.156',
    labourPaise: 23_205_00,
    gstPaise: 1_160_25,
    labourWithGstPaise: 24_365_25,
  })
  expect((await press(id, 'issue', { weightG: '1' })).details?.code).toBe('JOB_CLOSED')

  const { items } = (await send<KarigarLedger>('GET /jewellery/karigar-ledger')).data
  // Gold and silver get a row each, so the settled gold cannot cover up the 200 × 0.999 = 199.800
  // g of silver still out.
  expect(items).toMatchObject([
    {
      metal: 'GOLD',
      issuedFineGrams: '54.960',
      returnedFineGrams: '53.815',
      lostFineGrams: '1.145',
    },
    { metal: 'SILVER', withKarigarFineGrams: '199.800', lostFineGrams: '0.000' },
  ])
  const statement = `GET /jewellery/karigar-ledger/${contactId}?metal=GOLD`
  const { lines, labourWithGstPaise } = (await send<KarigarStatement>(statement)).data
  // The balance runs down from line to line: 54.960 - 50.609 = 4.351, less 3.206 of scrap is
  // 1.145, and the loss brings it to zero.
  expect(
    lines.map(({ kind, fineGrams, balanceFineGrams }) => [kind, fineGrams, balanceFineGrams]),
  ).toEqual([
    ['GIVEN', '54.960', '54.960'],
    ['BACK', '50.609', '4.351'],
    ['METAL_BACK', '3.206', '1.145'],
    ['LOST', '1.145', '0.000'],
  ])
  expect(labourWithGstPaise).toBe(24_365_25)
})

test('the labour is paid once, as an expense, and due again when that is cancelled', async () => {
  const { contactId, press, send, shop, start } = await openShop()
  const { id } = await start()
  await press(id, 'issue', { weightG: '20' })
  const { totals, receipts } = (await press(id, 'receive', { netG: '10' })).data
  // 10 g × ₹420 = ₹4,200, and with 5 % GST ₹4,410.
  expect(totals).toMatchObject({ paidPaise: 0, duePaise: 4_410_00 })
  const pay = (amountPaise: number) => press(id, 'pay', { amountPaise, mode: 'UPI' })
  // A single paisa above what is due is refused.
  expect((await pay(4_410_01)).error).toMatch(/^By now ₹4,410.00 of labour is due/)
  await send(`PATCH /contacts/${contactId}`, { gstin: '24AAKFS4821M1ZW' })
  expect((await pay(4_410_00)).data.totals).toMatchObject({ paidPaise: 4_410_00, duePaise: 0 })
  expect((await pay(4_410_00)).details?.code).toBe('OTHER_LABOUR_DUE')
  // A function, because it is tried twice: refused while the labour is paid, accepted once the
  // expense is cancelled.
  const struck = () => press(id, `receipts/${receipts[0]?.id}/void`, { reason: 'Slip' })
  expect((await struck()).details?.code).toBe('LABOUR_PAID')

  await press(id, 'receive', { netG: '5' })
  const ledger = (await send<KarigarLedger>('GET /jewellery/karigar-ledger')).data
  // The further 5 g add ₹2,100 and ₹105 of GST, all of it still due.
  expect(ledger.totals).toMatchObject([{ paidPaise: 4_410_00, duePaise: 2_205_00 }])
  const { items } = (await send<{ items: { id: string }[] }>('GET /finance/expenses')).data
  expect(items).toMatchObject([
    { category: 'Karigar labour', totalPaise: 4_410_00, inputGstPaise: 210_00 },
  ])
  // Changes the expense behind the job's back. Paid falls to ₹2,205 and due rises to 6,615 - 2,205
  // = ₹4,410, which shows that the ledger reads the payment from the expense.
  expenses(shop).change(items[0]?.id ?? '', { totalPaise: 2_205_00 })
  const put = (await send<KarigarLedger>('GET /jewellery/karigar-ledger')).data
  expect(put.totals).toMatchObject([{ paidPaise: 2_205_00, duePaise: 4_410_00 }])
  expect(
    (await send(`POST /finance/expenses/${items[0]?.id}/void`, { reason: 'Wrong' })).error,
  ).toBeUndefined()
  // With the payment cancelled and the 10 g struck out, the labour on the other 5 g is what
  // remains.
  expect((await struck()).data.totals).toMatchObject({ paidPaise: 0, duePaise: 2_205_00 })
})

test('a registered karigar is paid in parts, and each is the whole of its expense', async () => {
  const { contactId, press, send, start, shop, join } = await openShop()
  await send(`PATCH /contacts/${contactId}`, { gstin: '24AAKFS4821M1ZW' })
  const { id } = await start({ labourRateRs: '450' })
  await press(id, 'issue', { weightG: '50' })
  await press(id, 'receive', { netG: '42.5' })
  const pay = (amountPaise: number) => press(id, 'pay', { amountPaise, mode: 'UPI' })
  // 42.5 g × ₹450 = ₹19,125, with GST ₹20,081.25. Less ₹7,500 that leaves ₹12,581.25.
  expect((await pay(7_500_00)).data.totals).toMatchObject({ duePaise: 12_581_25 })
  const owner = join(shop)
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const { displayName } = (await send<{ displayName: string }>(`GET /contacts/${contactId}`)).data
  const asked = { message: `${displayName} ko kitna dena hai` }
  const told = await owner.send<{ say: string }>('POST /agent/guide/ask', asked)
  // The guide has to name the same sum as the job.
  expect(told.data.say).toContain('12,581.25')

  // An expense typed by hand for exactly the sum still owed to this karigar. It is stopped with a
  // question while the debt stands, and the same body goes through at the end, when nothing is
  // owed.
  const byHand = {
    taxablePaise: 12_581_25,
    gstRateBps: 0,
    expenseDate: '2026-12-24',
    paymentSource: 'CASH',
    vendorName: displayName,
    category: 'Karigar labour',
    paysDebt: null,
  }
  expect((await send('POST /finance/expenses', byHand)).error).toContain(
    'is owed ₹12,581.25. Does this pay it?',
  )
  // No amount before GST comes to it with 5 %.
  await pay(5_000_10)
  // The two parts add up to the ₹12,581.25 that was due.
  await pay(7_581_15)
  const list = async () =>
    (await send<{ items: Expense[] }>('GET /finance/expenses')).data.items.map((one) => [
      one.totalPaise,
      one.inputGstPaise,
    ])
  // Newest first. Each GST is the 5 % contained in the sum paid: 7,581.15 × 5 / 105 = 361.01.
  const paid = [
    [7_581_15, 361_01],
    [5_000_10, 238_10],
    [7_500_00, 357_14],
  ]
  expect(await list()).toEqual(paid)
  const { items } = (await send<{ items: Expense[] }>('GET /finance/expenses')).data
  // Sends each expense its own amount and rate again with another payment source. Working the
  // total out anew must not shift it by a paisa.
  for (const { id: expenseId, taxablePaise, gstRateBps } of items) {
    const corrected = { taxablePaise, gstRateBps, paymentSource: 'BANK' }
    expect((await send(`PATCH /finance/expenses/${expenseId}`, corrected)).status).toBe(200)
  }
  expect(await list()).toEqual(paid)
  expect((await send('POST /finance/expenses', byHand)).status).toBe(200)
})

test('a job is cancelled once nothing stands on it, and a purity has to be one', async () => {
  const { press, start, send, contactId } = await openShop()
  const { id } = await start()
  const { issues } = (await press(id, 'issue', { weightG: '5' })).data
  // A job with an issue on it cannot be cancelled; once that line is struck out it can.
  expect((await press(id, 'cancel', { reason: 'Wrong' })).details?.code).toBe('JOB_HAS_LINES')
  await press(id, `issues/${issues[0]?.id}/void`, { reason: 'Slip' })
  expect((await press(id, 'cancel', { reason: 'Wrong' })).data.status).toBe('CANCELLED')
  const odd = { contactId, title: 'Ring', metal: 'GOLD', labourMode: 'PER_GRAM', gstKind: 'NONE' }
  // PURE is short enough for the schema, so it is the purity check in the handler that turns it
  // down.
  expect((await send('POST /jewellery/karigar-jobs', { ...odd, purity: 'PURE' })).error).toMatch(
    /^Type the purity/,
  )
})
