/*
 * Plays a seeded run of random deeds against a test shop, then checks that stock, cloth rolls,
 * commission, loyalty points and the customers' ledgers agree with sums worked out anew from the
 * issued bills. The deeds go through the routes; the checks read partly through routes and partly
 * straight from the core. Two maps keep what the checks need from along the way: the points rule
 * at the moment of each bill, and the cloth debited by each cut. A refused deed is a normal part
 * of the run and adds nothing to either map.
 */
import { expect, test } from 'vitest'
import type { SalesmanSheet } from '#/desks/retail/garments/commission/client'
import type { CustomerPoints } from '#/desks/retail/client'
import type { Cut } from '#/desks/retail/garments/client'
import type { ClothRoll } from '#/desks/retail/garments/types'
import { type Bill, bills } from '../../../core/bills/bills'
import { contactLedger } from '../../../core/figures/contactLedger'
import { creditNotes, issuedCredits } from '../../../core/notes/creditNotes'
import { payments, paymentsOf } from '../../../core/payments'
import { savePreferences } from '../../../core/preferences'
import { beforeGst } from '../../../core/reports/trade/billFacts'
import { onHandOf } from '../../../core/stock'
import { dice } from '../../../demo/dice'
import { testShop } from '../../../demo/testShop'
import type { Saved } from '../../../frame/records'

/**
 * How many random deeds each seed plays. A very low number fails the check that every kind of deed
 * went through at least once.
 */
const DEEDS = Number(process.env.TILL_DEEDS ?? 120)
/**
 * Opening stock of each product in thousandths of a piece, the unit onHandOf answers in: 10,000 is
 * the 10 pieces put in below.
 */
const OPENING = 10_000

const total = (numbers: readonly number[]): number => numbers.reduce((sum, one) => sum + one, 0)

test.each([1, 2, 3])('random weeks of a clothes shop add up (%i)', async (seed) => {
  const { shop, clock, join, make } = testShop('garments', '2026-11-02T04:00:00Z')
  // Sales soon run past the 10 pieces each product opens with, so stock has to be allowed below
  // zero or they would be refused.
  savePreferences(shop, { negativeStockPolicy: 'ALLOW' })
  const roll = dice(seed * 7_919)
  // An empty list gives undefined in spite of the return type, which is why the deeds that pick a
  // bill check for one before they go on.
  const one = <Thing>(things: readonly Thing[]): Thing => things[roll(things.length)]!
  const people = ['Ravi', 'Asha'].map((name) => join(shop, 'sales', name).id)
  const customers = [
    (await make('/contacts', { displayName: 'Hetal', stateCode: '24' })).id,
    (await make('/contacts', { displayName: 'Walk-in customer' })).id,
  ]
  const items: string[] = []
  // At 5% GST inside the price, 840 and 1,050 split evenly into 800 + 40 and 1,000 + 50, while 450
  // leaves 428.57 and a fraction, so rounding is put to work too.
  for (const rupees of [840, 1_050, 450]) {
    const price = {
      sellingPricePaise: rupees * 100,
      defaultGstRateBps: 500,
      priceIncludesTax: true,
    }
    const { id } = await make('/products', { name: `At ${rupees}`, hsnCode: '6204', ...price })
    await make('/stock-movements', {
      productId: id,
      type: 'OPENING',
      quantityDelta: String(OPENING / 1000),
    })
    items.push(id)
  }
  // send reads this variable at the moment of each call, so giving it a new session moves all
  // later requests onto that session.
  let by = join(shop)
  let keys = 0
  // Kinds of deed that were accepted at least once; refusals are not entered.
  const done = new Set<string>()
  /** Every third is sent again, as after a lost answer: it must count once. */
  const send = async <Answer>(deed: string, route: string, body: object = {}) => {
    const headers = { 'Idempotency-Key': `key-${keys++}` }
    const answer = await by.send<Answer>(route, body, headers)
    // Random deeds often break a rule, such as returning more than was sold, so refusals pass
    // here. Any other status, a server error for one, fails the test.
    expect([200, 400, 409, 422]).toContain(answer.status)
    // The repeat carries the same key and body, so it must get the same status. Whether it was
    // counted twice comes out in the sums at the end.
    if (roll(3) === 0) expect((await by.send(route, body, headers)).status).toBe(answer.status)
    if (!answer.error) done.add(deed)
    return answer.error ? null : answer.data
  }
  for (const userId of people) {
    await send('rate', 'PUT /garments/commission-rates', { userId, rateBps: 300 })
  }

  const lengths = ['42', '12.2', '30.125']
  await make('/garments/wholesale/rolls', {
    productId: items[0],
    rolls: lengths.map((length) => ({ rollNo: `Of ${length}`, length, unitKind: 'THAN' })),
  })
  // The route lists one status at a time, and a roll may change status as it is cut, so all three
  // lists are joined to find every roll again.
  const rolls = async () => {
    const read = (status: string) =>
      by.send<{ items: ClothRoll[] }>(`GET /garments/wholesale/rolls?status=${status}`)
    const lists = await Promise.all(['LIVE', 'FENT', 'USED'].map(read))
    return lists.flatMap(({ data }) => data.items)
  }
  /** What was cut off each, as the shop's rule counted it. */
  const cutOff = new Map<string, number>()

  /** How a bill earns points: by the rules of its own moment. */
  const earning = new Map<string, number>()
  // Paise to be spent for one point under the rules now in force; 0 means that points are switched
  // off.
  let perPaise = 0
  // Read afresh on each call. Drafts and cancelled bills are left out, so the deeds and the final
  // sums work on the same kind of bill.
  const issued = () => bills(shop).list({ where: { status: 'ISSUED' } })
  const line = () => ({
    productId: one(items),
    quantity: String(1 + roll(3)),
    priceIncludesTax: true,
  })
  const deeds: Record<string, () => Promise<unknown>> = {
    async rules() {
      // With 0 the scheme is sent as disabled, but the request still carries a rate of 100_00 in
      // place of the zero.
      perPaise = one([0, 100_00, 200_00])
      await send('rules', 'PUT /loyalty/settings', {
        enabled: perPaise > 0,
        earnPoints: 1,
        earnPerPaise: perPaise || 100_00,
        redeemValuePaise: one([1_00, 2_00]),
        minRedeemPoints: 0,
        expiryDays: one([null, 5]),
      })
    },
    async sale() {
      const draft = await send<Saved<Bill>>('sale', 'POST /invoices', {
        contactId: one(customers),
        invoiceDate: new Date(clock.now).toISOString(),
        salespersonUserId: one(people),
        lines: [line(), line()],
        ...(roll(4) === 0 && { loyaltyPointsRedeem: 1 + roll(9) }),
      })
      // A refused draft, for instance one that redeems more points than the customer has, ends the
      // sale here.
      if (!draft) return
      const bill = await send<Saved<Bill>>('sale', `POST /invoices/${draft.id}/issue`)
      // Noted only once the bill is issued, since the rules may change before it is paid and its
      // points must still follow the older ones.
      if (bill) earning.set(bill.id, perPaise)
    },
    async pay() {
      const bill = one(issued().filter(({ balanceDuePaise }) => balanceDuePaise > 0))
      if (!bill) return
      // One payment in three is a part, from 1 paisa up to the whole balance; the others clear the
      // bill.
      const amountPaise = roll(3) === 0 ? 1 + roll(bill.balanceDuePaise) : bill.balanceDuePaise
      const { contactId } = bill
      const payment = await send<{ id: string }>('pay', 'POST /payments', {
        source: 'UPI',
        amountPaise,
        contactId,
      })
      const allocations = [{ invoiceId: bill.id, amountPaise }]
      // Money that is taken but not allocated stays with the customer as unapplied, and the ledger
      // check at the end takes it off what they owe.
      await send('pay', `POST /payments/${payment?.id}/allocate`, { allocations })
    },
    async comesBack() {
      const bill = one(issued())
      if (!bill) return
      // One or two pieces are asked for without a look at what is left to return, so some of these
      // requests are meant to be refused.
      const lines = [{ originalInvoiceLineId: one(bill.lines).id, quantity: String(1 + roll(2)) }]
      const note = await send<{ id: string }>('return', 'POST /credit-notes', {
        originalInvoiceId: bill.id,
        reason: 'Size',
        lines,
      })
      if (note) await send('return', `POST /credit-notes/${note.id}/issue`)
    },
    async exchange() {
      const bill = one(issued())
      if (!bill) return
      const { productId, quantity } = line()
      const made = await send<{ invoice: { id: string } }>('exchange', 'POST /exchanges', {
        originalInvoiceId: bill.id,
        returnLines: [{ originalInvoiceLineId: one(bill.lines).id, quantity: '1' }],
        newBill: { contactId: bill.contactId, lines: [{ productId, quantity }] },
        reason: 'Colour',
      })
      // The new bill of an exchange earns points as a sale does, so it needs its own entry.
      if (made) earning.set(made.invoice.id, perPaise)
    },
    async payOut() {
      await send('pay-out', 'POST /garments/commission/settle', {
        userId: one(people),
        amountPaise: 1 + roll(60_00),
        paymentSource: 'CASH',
      })
    },
    async cut() {
      await send('cut', 'PUT /garments/wholesale/settings', {
        cutStepMetres: one(['0', '0.25', '0.5']),
        cutMode: one(['UP', 'NEAREST']),
        fentBelowMetres: one(['0', '3']),
        agentRateBps: 0,
      })
      const { id } = one(await rolls())
      // Lengths run from 0.001 to 6 metres, in steps finer than the shop's cut step, so the
      // rounding rule decides what is debited.
      const cut = await send<Cut>('cut', `POST /garments/wholesale/rolls/${id}/cut`, {
        length: String((1 + roll(6_000)) / 1000),
      })
      // Counts the debited length and not the one asked for, in thousandths of a metre, adding up
      // over several cuts of one roll.
      if (cut) cutOff.set(id, (cutOff.get(id) ?? 0) + Number(cut.debited) * 1000)
    },
    async cancel() {
      const bill = one(issued())
      if (!bill) return
      // UPI payments on the bill are cancelled before the bill itself. Payments from other sources
      // are left as they are.
      for (const { id, source } of paymentsOf(shop, bill.id)) {
        if (source === 'UPI') await send('pay', `POST /payments/${id}/cancel`, {})
      }
      await send('cancel', `POST /invoices/${bill.id}/cancel`, { reason: 'Slip' })
    },
  }
  const often = ['sale', 'pay', 'sale', 'exchange', 'sale', 'comesBack', 'pay', 'payOut', 'sale']
  // Repeats are weights: of the 24 entries 8 are sales and 5 payments, while cancelling and
  // changing the rules come up once each.
  const all = [...often, 'cancel', 'cut', 'pay', 'cut', ...often, 'rules', 'comesBack']
  // Points rules are set before the first sale, so perPaise and the shop agree from the start.
  await deeds.rules!()
  for (let at = 0; at < DEEDS; at++) {
    // Three hours a deed makes 120 deeds last 15 days, long enough for points with a life of 5
    // days to run out.
    clock.now += 3 * 3_600_000
    // A session ends within hours.
    by = join(shop)
    await deeds[one(all)]!()
  }
  by = join(shop)
  // Without this the sums below could hold just because some kind of deed was refused every time.
  expect([...done].toSorted()).toEqual(
    ['cancel', 'cut', 'exchange', 'pay', 'pay-out', 'rate', 'return', 'rules', 'sale'].toSorted(),
  )

  for (const { id, length, remaining } of await rolls()) {
    // Adding up decimal metres leaves tiny binary fractions, so both sides are rounded to whole
    // thousandths before they are compared.
    const debited = Math.round(cutOff.get(id) ?? 0)
    expect(Math.round(Number(remaining) * 1000) + debited).toBe(Number(length) * 1000)
  }

  const live = issued()
  const backOf = ({ id }: Saved<Bill>) => issuedCredits(shop, id).flatMap((note) => note.lines)
  for (const bill of live) {
    for (const { id, quantity } of bill.lines) {
      const back = backOf(bill).filter((one) => one.originalInvoiceLineId === id)
      // Over all issued credit notes together, no line may come back in a larger quantity than it
      // was sold in.
      expect(total(back.map((one) => Number(one.quantity)))).toBeLessThanOrEqual(Number(quantity))
    }
  }
  for (const productId of items) {
    // Cancelled bills are not in this sum, so their goods must be back in stock. Selling 2 and
    // taking back 1 gives -2 + 1, hence 10,000 - 1,000 = 9,000.
    const moved = live.flatMap((bill) => [
      ...bill.lines
        .filter((one) => one.productId === productId)
        .map((one) => -Number(one.quantity)),
      ...backOf(bill)
        .filter(({ originalInvoiceLineId: id }) =>
          bill.lines.some((one) => one.id === id && one.productId === productId),
        )
        .map((one) => Number(one.quantity)),
    ])
    expect(onHandOf(shop, productId)).toBe(OPENING + 1000 * total(moved))
  }

  const { data: sheet } = await by.send<SalesmanSheet>('GET /garments/commission')
  const { data: paidOut } = await by.send<{ items: { userId: string; amountPaise: number }[] }>(
    'GET /garments/commission/payouts',
  )
  for (const userId of people) {
    const sold = live
      .filter((bill) => bill.salespersonUserId === userId)
      .map((bill) => total(bill.lines.map(beforeGst)) - total(backOf(bill).map(beforeGst)))
    const paid = paidOut.items.filter((one) => one.userId === userId)
    // 300 basis points are 3% of sales before GST less returns, rounded once on the whole sum and
    // not bill by bill. Sales of 1,000_00 less returns of 200_00 earn 24_00, and a payout of 10_00
    // leaves 14_00.
    const due = Math.round(total(sold) * 0.03) - total(paid.map((one) => one.amountPaise))
    expect(sheet.items.find((row) => row.userId === userId)?.duePaise ?? 0).toBe(due)
  }

  for (const contactId of customers) {
    const own = live.filter((bill) => bill.contactId === contactId)
    const { data } = await by.send<CustomerPoints>(`GET /loyalty/customers/${contactId}`)
    // Only bills with nothing left to pay earn, on their total less credits. At a point for each
    // 100_00, a bill of 1,890_00 with 840_00 credited gives 10.5, so 10 points.
    const earned = own
      .filter(({ balanceDuePaise }) => balanceDuePaise <= 0)
      .map(({ id, totalPaise, creditedPaise }) =>
        earning.get(id) ? Math.floor((totalPaise - creditedPaise) / earning.get(id)!) : 0,
      )
    expect([data.earned, data.redeemed]).toEqual([
      total(earned),
      total(own.map(({ loyaltyPointsRedeemed }) => loyaltyPointsRedeemed ?? 0)),
    ])
    // Returns can leave fewer points earned than were already redeemed; the balance then stops at
    // zero.
    expect(data.balance).toBe(Math.max(0, data.earned - data.redeemed - data.ended))

    const held = payments(shop)
      .list({ where: { contactId } })
      .map(({ unappliedAmountPaise }) => unappliedAmountPaise)
    // What is unpaid on issued bills, less money received but not yet set against any bill. It
    // falls below zero when the shop holds more than is owed.
    const owed = total(own.map(({ balanceDuePaise }) => balanceDuePaise)) - total(held)
    expect(contactLedger(shop, contactId, {}).closingBalancePaise).toBe(owed)
  }
  expect(creditNotes(shop).count()).toBeGreaterThan(0)
})
