/*
 * Plays random deeds in a clothes shop over its routes, then works out stock, cloth, commission,
 * points and debts a second time and compares them with the server's figures. While the deeds run,
 * plain maps note what the server accepted: cloth left, money handed over, and when and by which
 * rules a bill earns. Sold and returned goods are read from the shop's bills and credit notes. The
 * seed fixes the dice, so one more or one less roll changes everything after it.
 */
import { expect, test } from 'vitest'
import type { SalesmanSheet } from '#/desks/retail/garments/commission/client'
import type { CustomerPoints } from '#/desks/retail/client'
import type { Cut } from '#/desks/retail/garments/client'
import type { ExchangeResult } from '#/desks/retail/offers/exchange/client'
import type { ClothRoll } from '#/desks/retail/garments/types'
import { type Bill, bills } from '#server/core/bills/bills'
import { fitsOn } from '#server/core/bills/fitsOn'
import { contactLedger } from '#server/core/figures/contactLedger'
import { creditNotes, issuedCredits } from '#server/core/notes/creditNotes'
import { paymentsOf } from '#server/core/payments/payments'
import { savePreferences } from '#server/core/settings/preferences'
import { beforeGst } from '#server/core/reports/trade/billFacts'
import { onHandOf } from '#server/core/stock/stock'
import { dice } from '#server/demo/dice'
import { testShop } from '#server/demo/testShop'
import type { Saved } from '#server/frame/records'

/**
 * Can be raised for a longer run. With very few deeds some kinds may never succeed, and the check
 * that every kind was done then fails.
 */
const DEEDS = Number(process.env.TILL_DEEDS ?? 120)
/**
 * In thousandths of a piece, as stock is counted: ten pieces of each item.
 */
const OPENING = 10_000
const DAY_MS = 86_400_000
/**
 * India is five and a half hours ahead of UTC. Adding this before dividing into days makes a day
 * turn at Indian midnight: 20:00 UTC already belongs to the next day.
 */
const INDIA_MS = 5.5 * 3_600_000

const total = (numbers: readonly number[]): number => numbers.reduce((sum, one) => sum + one, 0)

test.each([1, 2, 3])('random weeks of a clothes shop add up (%i)', async (seed) => {
  const { shop, clock, join, make } = testShop('garments', '2026-11-02T04:00:00Z')
  // Ten pieces of each item are soon sold, and refused sales would then crowd out the other deeds.
  savePreferences(shop, { negativeStockPolicy: 'ALLOW' })
  const roll = dice(seed * 7_919)
  // An empty list gives undefined in spite of the type, so callers check the bill they drew before
  // they use it.
  const one = <Thing>(things: readonly Thing[]): Thing => things[roll(things.length)]!
  const people = ['Ravi', 'Asha'].map((name) => join(shop, 'sales', name).id)
  const nobody = (await make('/contacts', { displayName: 'Walk-in customer' })).id
  const customers = [
    (await make('/contacts', { displayName: 'Hetal', stateCode: '24' })).id,
    nobody,
  ]
  const items: string[] = []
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
  let by = join(shop)
  let keys = 0
  const done = new Set<string>()
  /** Every third is sent again, as after a lost answer: it must count once. */
  const send = async <Answer>(deed: string, route: string, body: object = {}) => {
    // Each deed gets a new key, and its repeat below goes out with the same one.
    const headers = { 'Idempotency-Key': `key-${keys++}` }
    const answer = await by.send<Answer>(route, body, headers)
    // A refusal is a fair outcome of a random deed. Any other status, such as a missing right or a
    // crash, fails the run.
    expect([200, 400, 409, 422]).toContain(answer.status)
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
  // Asks for all three statuses, because cutting can change a roll's status and each roll still
  // has to be found and checked at the end.
  const rolls = async () => {
    const read = (status: string) =>
      by.send<{ items: ClothRoll[] }>(`GET /garments/wholesale/rolls?status=${status}`)
    const lists = await Promise.all(['LIVE', 'FENT', 'USED'].map(read))
    return lists.flatMap(({ data }) => data.items)
  }
  /** What is left on each, in millimetres. */
  const leftOn = new Map((await rolls()).map((one) => [one.id, Number(one.length) * 1000]))

  /** How a bill earns points: by the rules of its own moment. */
  const earning = new Map<string, { at: number; perPaise: number; expiryDays: number | null }>()
  let rules = { perPaise: 0, expiryDays: null as number | null }
  // The rules are copied at this moment, so a later change of them does not touch bills that are
  // already issued.
  const earnsNow = (billId: string) => earning.set(billId, { at: clock.now, ...rules })
  /** What each customer handed over, and when the last of it came for a bill. */
  const handedOver = new Map<string, number>()
  const paidAt = new Map<string, number>()
  const issued = () => bills(shop).list({ where: { status: 'ISSUED' } })
  const backOf = ({ id }: Saved<Bill>) => issuedCredits(shop, id).flatMap((note) => note.lines)
  /** Pieces of a line that have not come back yet. */
  const stillOut = (bill: Saved<Bill>, lineId: string) => {
    const back = backOf(bill).filter((one) => one.originalInvoiceLineId === lineId)
    const sold = bill.lines.find(({ id }) => id === lineId)
    return Number(sold?.quantity) - total(back.map((one) => Number(one.quantity)))
  }
  const line = () => ({
    productId: one(items),
    quantity: String(1 + roll(3)),
    priceIncludesTax: true,
  })
  const deeds: Record<string, () => Promise<unknown>> = {
    async rules() {
      rules = { perPaise: one([0, 100_00, 200_00]), expiryDays: one([null, 5]) }
      // Zero stands for a scheme that is switched off. The route still gets a positive sum in that
      // case, while the tally keeps the zero and counts no points.
      const { perPaise, expiryDays } = rules
      await send('rules', 'PUT /loyalty/settings', {
        enabled: perPaise > 0,
        earnPoints: 1,
        earnPerPaise: perPaise || 100_00,
        redeemValuePaise: one([1_00, 2_00]),
        minRedeemPoints: 0,
        expiryDays,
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
      if (!draft) return
      // Either step may be refused, for example when more points are redeemed than there are. Only
      // an issued bill is noted as earning.
      const bill = await send<Saved<Bill>>('sale', `POST /invoices/${draft.id}/issue`)
      if (bill) earnsNow(bill.id)
    },
    async pay() {
      const bill = one(issued().filter((bill) => fitsOn(bill) > 0))
      if (!bill) return
      // One payment in three covers a random part, so that bills also stay partly paid.
      const amountPaise = roll(3) === 0 ? 1 + roll(fitsOn(bill)) : fitsOn(bill)
      const { contactId } = bill
      const payment = await send<{ id: string }>('pay', 'POST /payments', {
        source: 'UPI',
        amountPaise,
        contactId,
      })
      const allocations = [{ invoiceId: bill.id, amountPaise }]
      await send('pay', `POST /payments/${payment?.id}/allocate`, { allocations })
      handedOver.set(contactId, (handedOver.get(contactId) ?? 0) + amountPaise)
      // A later payment overwrites the time, since points start only once the bill is fully paid.
      paidAt.set(bill.id, clock.now)
    },
    async comesBack() {
      const bill = one(issued())
      if (!bill) return
      const [{ id: originalInvoiceLineId }, pieces] = [one(bill.lines), 1 + roll(2)]
      // Worked out before the request, because the credit note changes the answer. The server has
      // to accept exactly those returns for which enough pieces are still out.
      const isThere = stillOut(bill, originalInvoiceLineId) >= pieces
      const lines = [{ originalInvoiceLineId, quantity: String(pieces) }]
      const note = await send<{ id: string }>('return', 'POST /credit-notes', {
        originalInvoiceId: bill.id,
        reason: 'Size',
        lines,
      })
      expect(note !== null).toBe(isThere)
      if (note) await send('return', `POST /credit-notes/${note.id}/issue`)
    },
    async exchange() {
      const bill = one(issued())
      if (!bill) return
      const { productId, quantity } = line()
      const { id: originalInvoiceLineId } = one(bill.lines)
      const isThere = stillOut(bill, originalInvoiceLineId) >= 1
      const made = await send<ExchangeResult>('exchange', 'POST /exchanges', {
        originalInvoiceId: bill.id,
        returnLines: [{ originalInvoiceLineId, quantity: '1' }],
        newBill: { contactId: bill.contactId, lines: [{ productId, quantity }] },
        reason: 'Colour',
      })
      expect(made !== null).toBe(isThere)
      if (!made) return
      earnsNow(made.invoice.id)
      // Money moved from the old bill counts as a payment made now. It is not added to what the
      // customer handed over, because nothing new came in.
      if (made.movedPaidPaise > 0) paidAt.set(made.invoice.id, clock.now)
    },
    async payOut() {
      const userId = one(people)
      const { data } = await by.send<SalesmanSheet>('GET /garments/commission')
      // Returns after a payout can push the sum due below zero, so at least one paisa is asked
      // for.
      const due = data.items.find((row) => row.userId === userId)?.duePaise ?? 0
      await send('pay-out', 'POST /garments/commission/settle', {
        userId,
        amountPaise: roll(2) === 0 ? Math.max(1, due) : 1 + roll(60_00),
        paymentSource: 'CASH',
      })
    },
    async cut() {
      const [step, cutMode] = [one([0, 250, 500]), one(['UP', 'NEAREST'])]
      await send('cut', 'PUT /garments/wholesale/settings', {
        cutStepMetres: String(step / 1000),
        cutMode,
        fentBelowMetres: one(['0', '3']),
        agentRateBps: 0,
      })
      const { id } = one(await rolls())
      const left = leftOn.get(id) ?? 0
      // Tries cuts of up to 6 m, snips of up to 10 cm, and lengths within 20 cm of the roll's end,
      // where rounding meets the limit. On an empty roll the last choice is 1 mm, which must be
      // refused.
      const length = one([1 + roll(6_000), 1 + roll(100), Math.max(1, left - roll(200))])
      const cut = await send<Cut>('cut', `POST /garments/wholesale/rolls/${id}/cut`, {
        length: String(length / 1000),
      })
      expect(cut !== null).toBe(length <= left)
      if (!cut) return
      // A cut of 1,100 mm with a step of 250 takes five steps, 1,250, when rounding up, and four,
      // 1,000, to the nearest. A snip that rounds to none still takes one step. With a step of
      // zero this division means nothing, and the next line uses the length itself.
      const steps = Math.floor((length + (cutMode === 'UP' ? step - 1 : step / 2)) / step)
      const debited = step === 0 ? length : step * Math.max(1, steps)
      // Rounding may debit more than the roll holds, and it then ends at zero.
      leftOn.set(id, Math.max(0, left - debited))
    },
    async cancel() {
      const bill = one(issued())
      if (!bill) return
      for (const { id, source, amountPaise } of paymentsOf(shop, bill.id)) {
        if (source !== 'UPI') continue
        // The money is taken off the tally only when the payment was really cancelled.
        if (await send('pay', `POST /payments/${id}/cancel`, {})) {
          handedOver.set(bill.contactId, (handedOver.get(bill.contactId) ?? 0) - amountPaise)
        }
      }
      await send('cancel', `POST /invoices/${bill.id}/cancel`, { reason: 'Slip' })
    },
  }
  // Repeats act as weights: a sale stands 8 times among the 24 entries below, and a cancellation
  // or a change of rules once.
  const often = ['sale', 'pay', 'sale', 'exchange', 'sale', 'comesBack', 'pay', 'payOut', 'sale']
  const all = [...often, 'cancel', 'cut', 'pay', 'cut', ...often, 'rules', 'comesBack']
  await deeds.rules!()
  for (let at = 0; at < DEEDS; at++) {
    // Three hours a deed makes 120 deeds last 15 days, long enough for points with five days to
    // run out.
    clock.now += 3 * 3_600_000
    // A session ends within hours.
    by = join(shop)
    await deeds[one(all)]!()
  }
  // Whatever comes back after all was paid out was paid too much.
  const last = [...Array(6).fill('payOut'), ...Array(6).fill('comesBack')]
  for (const deed of last) await deeds[deed]!()
  by = join(shop)
  // Each kind must have succeeded at least once, or the sums below would agree without having
  // tested it.
  expect([...done].toSorted()).toEqual(
    ['cancel', 'cut', 'exchange', 'pay', 'pay-out', 'rate', 'return', 'rules', 'sale'].toSorted(),
  )

  for (const { id, remaining } of await rolls()) {
    expect(Math.round(Number(remaining) * 1000)).toBe(leftOn.get(id))
  }

  const live = issued()
  // Counts live bills only: a cancelled bill is expected to have put its goods back. Three sold
  // and one returned make 10,000 less 3,000 plus 1,000, or 8,000.
  for (const productId of items) {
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
    // The 3% is rounded once, over all of a person's sales before GST and less returns. Two sales
    // of 50 paise give 3 paise together, but 4 if each were rounded.
    const due = Math.round(total(sold) * 0.03) - total(paid.map((one) => one.amountPaise))
    expect(sheet.items.find((row) => row.userId === userId)?.duePaise ?? 0).toBe(due)
  }

  for (const contactId of customers) {
    const own = live.filter((bill) => bill.contactId === contactId)
    const { data } = await by.send<CustomerPoints>(`GET /loyalty/customers/${contactId}`)
    // Every point by itself: the oldest is used first, and ends when its days are over.
    const points = own
      .filter((bill) => contactId !== nobody && fitsOn(bill) <= 0)
      .flatMap(({ id, totalPaise, creditedPaise }) => {
        const { at = 0, perPaise = 0, expiryDays = null } = earning.get(id) ?? {}
        // Points start at the later of the issue and the last payment, so a bill paid late gives
        // points that last longer.
        const since = Math.max(at, paidAt.get(id) ?? 0)
        // Only whole points count, on what is left after returns: ₹840 at one point per ₹200 gives
        // 4. A rate of zero stops here, before it could divide.
        const count = perPaise && Math.floor((totalPaise - creditedPaise) / perPaise)
        const lastDay = Math.floor((since + INDIA_MS) / DAY_MS) + (expiryDays ?? Infinity)
        return Array.from({ length: count }, () => ({ since, lastDay }))
      })
      .toSorted((a, b) => a.since - b.since)
    const earned = points.length
    // The last day still counts: points from day 100 with five days hold through day 105 and end
    // on day 106.
    const hasEnded = (at: number) => (point: { lastDay: number }) =>
      Math.floor((at + INDIA_MS) / DAY_MS) > point.lastDay
    let redeemed = 0
    for (const { id, loyaltyPointsRedeemed, totalPaise, creditedPaise } of own) {
      // What paid for goods that came back is there again.
      const used = loyaltyPointsRedeemed ?? 0
      // Points come back in proportion to the goods: of 6 used on a bill with a third credited, 2
      // return and 4 stay spent.
      for (let n = used - Math.round((used * creditedPaise) / totalPaise); n > 0; n--) {
        const at = earning.get(id)?.at ?? 0
        // Takes the oldest point that had not ended when this bill was issued. If returns have
        // since removed the points that paid, none may be found; it still counts as redeemed, and
        // the balance stops at zero.
        const oldest = points.findIndex((point) => !hasEnded(at)(point))
        if (oldest >= 0) points.splice(oldest, 1)
        redeemed++
      }
    }
    const ended = points.filter(hasEnded(clock.now)).length
    const balance = Math.max(0, earned - redeemed - ended)
    expect(data).toMatchObject({ earned, redeemed, ended, balance })

    const bought = total(own.map(({ totalPaise, creditedPaise }) => totalPaise - creditedPaise))
    const { closingBalancePaise } = contactLedger(shop, contactId, {})
    // Goods kept less money handed over is the debt. Payouts to staff and money moved between
    // bills must not show in it.
    expect(closingBalancePaise).toBe(bought - (handedOver.get(contactId) ?? 0))
  }
  expect(creditNotes(shop).count()).toBeGreaterThan(0)
})
