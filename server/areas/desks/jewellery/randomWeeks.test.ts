/*
 * Runs 400 random deeds on one jewellery shop while its clock moves on by days: karigar jobs,
 * savings schemes, girvi loans and bills, with their voids and cancels. The accounts are checked
 * once, after the last deed: the books must sum to zero, deposits must match the running schemes,
 * advances must match the principal still owed, and the gold of each job must balance to the
 * milligram. Since the deeds are drawn blindly, many are refused, and these are counted so that a
 * run that achieved little does not pass.
 */
import { expect, test } from 'vitest'
import type { KarigarJob } from '#/desks/jewellery/karigar/client'
import type { GirviLoan, GoldScheme, GoldSchemes } from '#/desks/jewellery/savings/client'
import { balancesAt } from '#server/core/books/books'
import { setRegistered } from '#server/core/business/registrations'
import { dice } from '#server/demo/dice'
import { testShop } from '#server/demo/testShop'
import type { Client } from '#server/frame/testServer'

const DAY_MS = 86_400_000

test.each([1, 2, 3])(
  'whatever is done in whatever order, no rupee and no gram is unaccounted for (%i)',
  async (seed) => {
    const { clock, join, make, shop } = testShop('jewellery', '2026-12-24T06:00:00Z')
    const roll = dice(seed)
    setRegistered(shop, 'girvi')
    const { id: contactId } = await make('/contacts', { displayName: 'Meena', stateCode: '24' })
    const item = { name: 'Ring', hsnCode: '7113', defaultGstRateBps: 0 }
    const { id: productId } = await make('/products', item)
    let client = join(shop)
    let deed = 0
    let refused = 0
    /** Some answers are lost, and the phone sends the same again under the same key. */
    const send: Client['send'] = async (route, body) => {
      // The counter gives each deed a new key, and the repeat reuses it. A server that acted on
      // both would upset the sums at the end. `client` is read at each call, so the one joined
      // after a clock jump is used from then on.
      const key = { 'Idempotency-Key': `deed-${seed}-${deed++}` }
      const first = await client.send<never>(route, body, key)
      expect(first.status).not.toBe(500)
      if (first.error) refused++
      return roll(3) === 0 && !first.error ? client.send(route, body, key) : first
    }
    const jobs: string[] = []
    const plans: string[] = []
    const loans: string[] = []
    const bills: { id: string; invoiceNumber: string }[] = []
    const one = <Each>(all: readonly Each[]): Each | undefined => all[roll(all.length || 1)]
    const add = async (to: string[], path: string, body: object) => {
      const { data } = await send<{ id: string } | undefined>(`POST ${path}`, body)
      if (data) to.push(data.id)
    }
    // Gives 0.001 to 40.000 g by default, in whole milligrams and never zero.
    const weight = (most = 40) => (0.001 + roll(most * 1000) / 1000).toFixed(3)
    const rupees = () => String(1 + roll(3_000))
    // Looks among the active schemes only. Without one the path contains "undefined", which the
    // server has to refuse.
    const plan = async () => {
      const { items } = (await client.send<GoldSchemes>('GET /jewellery/schemes')).data
      return `/jewellery/schemes/${one(items.filter(({ status }) => status === 'ACTIVE'))?.id}`
    }
    const job = () => `/jewellery/karigar-jobs/${one(jobs)}`
    const loan = () => `/jewellery/girvi/${one(loans)}`
    // Voided lines stay in the list, so a receipt can be drawn for voiding a second time.
    const lineOf = async (kind: 'issues' | 'receipts') => {
      const { data } = await client.send<{ items: KarigarJob[] }>('GET /jewellery/karigar-jobs')
      const found = one(data.items)
      return `/jewellery/karigar-jobs/${found?.id}/${kind}/${one<{ id: string }>(found?.[kind] ?? [])?.id}/void`
    }
    const deeds = [
      () =>
        jobs.length < 4 &&
        add(jobs, '/jewellery/karigar-jobs', {
          contactId,
          title: 'Ring',
          metal: one(['GOLD', 'SILVER']),
          purity: one(['22K', '18K', '999']),
          labourMode: 'PER_GRAM',
          gstKind: 'METAL',
          labourRateRs: '333.33',
        }),
      () => send(`POST ${job()}/issue`, { weightG: weight() }),
      () => send(`POST ${job()}/receive`, { netG: weight(9), scrapG: weight(2) }),
      async () => send(`POST ${await lineOf(one(['issues', 'receipts'])!)}`, { reason: 'Slip' }),
      () => roll(4) === 0 && send(`POST ${job()}/close`, {}),
      () =>
        roll(3) === 0 &&
        add(plans, '/jewellery/schemes', {
          contactId,
          monthlyRs: '1000',
          months: 2,
          bonusRs: '300',
        }),
      async () => send(`POST ${await plan()}/instalments`, { amountRs: rupees(), mode: 'UPI' }),
      async () => send(`POST ${await plan()}/instalments`, { amountRs: '1000', mode: 'CASH' }),
      async () => send(`POST ${await plan()}/instalments`, { amountRs: '700', mode: 'BEFORE' }),
      async () => {
        // Draws from all schemes, unlike `plan`, so a void is also tried on one that is redeemed
        // or cancelled.
        const { data } = await client.send<GoldSchemes>('GET /jewellery/schemes')
        const found: GoldScheme | undefined = one(data.items)
        const paid = one(found?.instalments ?? [])
        return send(`POST /jewellery/schemes/${found?.id}/instalments/${paid?.id}/void`, {
          reason: 'Slip',
        })
      },
      async () =>
        send(`POST ${await plan()}/redeem`, {
          early: roll(2) === 0,
          ...(roll(2) === 0 && { invoiceNumber: one(bills.slice(-2))?.invoiceNumber }),
        }),
      async () => roll(5) === 0 && send(`POST ${await plan()}/cancel`, { reason: 'Moved away' }),
      async () => {
        // The price lies between 500 and 3,499.99 rupees.
        const lines = [{ productId, quantity: '1', unitPricePaise: 500_00 + roll(3_000_00) }]
        const invoiceDate = new Date(clock.now).toISOString()
        const { id } = (
          await send<{ id: string }>('POST /invoices', { contactId, invoiceDate, lines })
        ).data
        bills.push((await send<(typeof bills)[0]>(`POST /invoices/${id}/issue`, {})).data)
      },
      () => roll(3) === 0 && send(`POST /invoices/${one(bills)?.id}/cancel`, { reason: 'Wrong' }),
      () =>
        loans.length < 4 &&
        add(loans, '/jewellery/girvi', {
          contactId,
          items: [{ description: 'Chain', metal: 'GOLD', purity: '22K', weightG: '10' }],
          principalRs: rupees(),
          ratePctMonth: '1.5',
        }),
      () =>
        send(`POST ${loan()}/payments`, {
          kind: one(['INTEREST', 'PRINCIPAL']),
          amountRs: String(1 + roll(900)),
        }),
      () => send(`POST ${loan()}/release`, {}),
    ]
    for (let press = 0; press < 400; press++) {
      // One press in four moves the clock by 0 to 4 days, which comes to about 200 days over 400
      // presses. That stays well before the date for which the books are read below.
      if (roll(4) === 0) {
        clock.now += roll(5) * DAY_MS
        client = join(shop)
      }
      await deeds[roll(deeds.length)]!()
    }
    expect(refused).toBeLessThan(300)
    const { items: schemes } = (await client.send<GoldSchemes>('GET /jewellery/schemes')).data
    // At least one scheme must have got as far as being redeemed, or that path would have gone
    // untested.
    expect(schemes.some(({ status }) => status === 'REDEEMED')).toBe(true)

    const books = balancesAt(shop, '2029-03-31')
    const balance = (name: string) => books.find(({ account }) => account === name)?.paise
    // Debits count as plus and credits as minus, so books in which each entry balances add up to
    // exactly 0.
    expect(books.reduce((sum, { paise }) => sum + paise, 0)).toBe(0)
    const running = schemes.filter(({ status }) => status === 'ACTIVE')
    // Money held for customers stands as a minus. It is written as `0 -` because toBe tells -0
    // from 0, and a plain minus sign would give -0 when no scheme is running.
    expect(balance('deposits')).toBe(
      0 - running.reduce((sum, { figures }) => sum + figures.paidPaise, 0),
    )
    const lent = (await client.send<{ items: GirviLoan[] }>('GET /jewellery/girvi')).data.items
    expect(balance('advancesGiven')).toBe(
      lent.reduce((sum, { position }) => sum + position.principalOwedPaise, 0),
    )
    const worked = await client.send<{ items: KarigarJob[] }>('GET /jewellery/karigar-jobs')
    for (const { totals, receipts } of worked.data.items) {
      // Grams arrive as strings. Whole milligrams can be compared exactly, where sums of fractions
      // could be off by a hair.
      const mg = (grams: string) => Math.round(Number(grams) * 1000)
      const scrap = receipts.filter(({ voided }) => !voided).some((line) => mg(line.scrapGrams) > 0)
      // If 10.000 g fine was issued, 7.500 received and 0.100 allowed as wastage, 2.400 must still
      // be with the karigar: 7,500 + 2,500 = 10,000 mg. Jobs with scrap in a receipt that still
      // counts are only held to a rest that is not negative.
      const rest = mg(totals.withKarigarFineGrams) + mg(totals.wastageFineGrams)
      expect(rest).toBeGreaterThanOrEqual(0)
      if (!scrap) expect(mg(totals.receivedFineGrams) + rest).toBe(mg(totals.issuedFineGrams))
    }
  },
)
