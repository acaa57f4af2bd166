/*
 * Checks that money paid on account counts at once wherever a debt is told, and not only after it
 * is put on a bill. The first test pays off a seeded shop of each trade, keeps what the answers
 * say, puts the money on the bills and asks again: beyond the listed exceptions nothing may
 * change. The second follows one customer whose single debt is seen from a rental, a bill, a feed
 * entry and loyalty points, with a wallet and a deposit that must stay untouched. Both work on
 * amounts in paise.
 */
import { isDeepStrictEqual } from 'node:util'
import { expect, test } from 'vitest'
import type { DairyDue } from '#/desks/mandi/dairy/rules/milk'
import type { RentalBooking } from '#/desks/rentals/rules/booking'
import type { CustomerPoints } from '#/desks/retail/client'
import type { Bill } from '../core/bills/bills'
import { openBills } from '../core/figures/dues'
import { moneyOnAccount, owedInAll } from '../core/figures/owedInAll'
import { allocate } from '../core/payments/apply'
import { payments } from '../core/payments/payments'
import { askAll } from '../demo/askAll'
import { billAll, CONVERT, DAY, KINDS, type Request } from '../demo/billAll'
import { seedShop } from '../demo/seedShop'
import { testShop } from '../demo/testShop'
import { TRADES } from '../demo/trades'
import { testServer } from '../frame/testServer'
import { AREAS } from './table'

/**
 * One query for all answers: they name their dates differently, and each picks the names it knows.
 * `slice(0, 7)` leaves year and month of the day.
 */
const YEAR = `from=2026-04-01&to=${DAY}&date=${DAY}&day=${DAY}&asOf=${DAY}&month=${DAY.slice(0, 7)}`

/** Whatever tells of the payments themselves: the books, an advance's GST, what was done, and what phones read. */
const OF_PAYMENTS =
  /^\/(accounting|payments|bank-accounts|gst|data|security-centre|sync|businesses\/team-activity|billing-reports\/(advances-held|gst|tax|close|activity))/

/** The balance as it stands on a bill, and beside it what its customer has paid of that on account or in advance. */
const RAW: readonly [way: RegExp, keys: readonly string[]][] = [
  [/./, ['updatedAt', 'advances.unappliedAmountPaise']],
  [
    /^\/invoices/,
    [
      'balanceDuePaise',
      'paidPaise',
      'amountPaidPaise',
      'notAskedPaise',
      'onAccountPaise',
      'advancePaise',
    ],
  ],
  [/^\/invoices\/[^/]+\/advance/, ['advance.availablePaise']],
  [/^\/contacts/, ['duesPaise', 'outstandingPaise', 'advancesHeldPaise']],
  // All that is held, and how much of it the dues have used already.
  [/customer-summary$/, ['advancesHeldPaise', 'advancesTakenOffPaise']],
  // What an advance can still pay, and how soon money came: one that waits counts once it is on its bill.
  [/^\/(job|sales)-orders/, ['forAdvancePaise']],
  [/customer-summary$/, ['avgCollectionDays', 'collectionSampleCount']],
  // All that is held, and what of it pays bills already: home names what is left, which is as much either way.
  [/customer-summary$/, ['advancesHeldPaise', 'advancesTakenOffPaise']],
]

/** What an answer says under each name, whatever the order of its rows. */
function saidIn(answer: unknown, at = '', said = new Map<string, string[]>()) {
  // Collects the plain values under their path of names. Rows of a list share one path, so `{
  // items: [{ a: 2 }, { a: 1 }] }` gives `.items.a` with `['1', '2']`. Sorting makes the order of
  // rows irrelevant. `null` fails the first check and is kept as the text `null`; an empty list or
  // object leaves no entry.
  if (answer && typeof answer === 'object') {
    for (const [name, part] of Object.entries(answer)) {
      saidIn(part, Array.isArray(answer) ? at : `${at}.${name}`, said)
    }
  } else said.set(at, [...(said.get(at) ?? []), String(answer)].toSorted())
  return said
}

/**
 * Names what differs between two answers to the same address, leaving out the keys that `RAW`
 * allows for it. Several patterns may match one address, and their keys add up.
 */
function changesIn(way: string, before: unknown, after: unknown): string[] {
  if (isDeepStrictEqual(before, after)) return []
  const raw = RAW.flatMap(([of, keys]) => (of.test(way) ? keys : []))
  const [was, is] = [saidIn(before), saidIn(after)]
  // Takes the names of both answers, so that one which appears or vanishes counts as a change too.
  // The dot before the key makes it match whole names at any depth: `advance.availablePaise` fits
  // only inside an `advance`.
  return [...new Set([...was.keys(), ...is.keys()])]
    .filter((name) => !raw.some((key) => name.endsWith(`.${key}`)))
    .filter((name) => !isDeepStrictEqual(was.get(name), is.get(name)))
    .map((name) => `${way} ${name}`)
}

test.each(TRADES)(
  '%s: who has paid all owes nothing anywhere, before that money is on their bills',
  async (trade) => {
    const { database, join } = testServer(AREAS, `${DAY}T06:00:00Z`)
    const shop = seedShop(database, trade)
    const { send } = join(shop)
    const press = <Answer>([path, body = {}]: Request) => send<Answer>(`POST ${path}`, body)
    const drafts = await billAll({ shop, press })
    for (const id of drafts.keys()) await press([`/invoices/${id}/issue`])
    // One payment for each customer's whole debt, naming no bill, so the money lies on account or
    // in advance.
    for (const { contactId, owedPaise: amountPaise } of owedInAll(shop)) {
      await press(['/payments', { source: 'UPI', amountPaise, contactId }])
    }

    // The records whose bill came from a draft made above. Like the open bills and their
    // customers, they go to `askAll` as `first`, since these are where a difference would show.
    const billed = KINDS.flatMap((kind) =>
      shop
        .records<{ invoiceId?: string | null }>(kind)
        .list()
        .flatMap(({ id, invoiceId }) => (invoiceId && drafts.has(invoiceId) ? id : [])),
    )
    const open = openBills(shop).flatMap(({ id, contactId }) => [id, contactId])
    // The answers while the money is still off the bills. Those about the payments themselves are
    // left out, because they rightly change when money is put on a bill.
    const before = await askAll(send, {
      query: YEAR,
      without: OF_PAYMENTS,
      first: new Set([...billed, ...open]),
    })

    // First the advances: the address that converted a record to a bill, with its ending swapped,
    // applies the advance to that bill.
    for (const path of drafts.values()) {
      if (path.endsWith(CONVERT)) await press([path.replace(CONVERT, 'apply-advance')])
    }
    // Then what is left on account. Advances are skipped, having had their turn above.
    for (const { id, contactId } of moneyOnAccount(shop)) {
      const payment = payments(shop).find(id)
      if (!payment || payment.isAdvance) continue
      let left = payment.unappliedAmountPaise
      // Pays the bills in the order given until the money runs out. With 1,000 left and bills of
      // 600 and 900, the parts are 600 and 400, and later bills get none. `left` changes inside
      // the callback, so the order matters.
      const parts = openBills(shop, contactId).flatMap(({ id: invoiceId, balanceDuePaise }) => {
        const amountPaise = Math.min(left, balanceDuePaise)
        left -= amountPaise
        return amountPaise > 0 ? { invoiceId, amountPaise } : []
      })
      allocate(shop, id, parts)
    }
    const changes: string[] = []
    for (const [way, said] of before) {
      // Skips answers without a key ending in `Paise`, which tell no amounts. The wrapping object
      // keeps `stringify` returning text even for an undefined answer.
      if (!JSON.stringify({ said }).includes('Paise"')) continue
      const { data } = await send(`GET ${way}?${YEAR}`)
      changes.push(...changesIn(way, said, data))
    }
    // Without this, the test would pass just as well if hardly anything had been asked.
    expect(before.size).toBeGreaterThan(300)
    // An advance for a meal bears GST, which is set off once that money is on its bill.
    const home = '/billing-reports/dashboard .gstPayable'
    // Written as `changesIn` writes a change: the address, a space, then the path of names. The
    // order counts as well.
    const setOff = [`${home}.currentPaise`, `${home}.returnPaise`]
    expect(changes).toEqual(trade === 'restaurant' ? setOff : [])
  },
)

// The tent costs 700 and bears 18% GST, so the bill is 826. The customer also has 1,500 in a
// wallet and 1,500 as a deposit, either of which could pay the bill a second time.
test('what was paid on account is not taken again from what else the shop holds for somebody', async () => {
  const { make, send } = testShop('services', '2026-11-28T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Kanta', type: 'BOTH' })
  const tent = await make('/service-items', {
    name: 'Tent',
    sacCode: '997319',
    sellingPricePaise: 700_00,
    defaultGstRateBps: 1800,
  })
  // One point for each full 100 rupees: 826 paid earns 8.
  const loyalty = { enabled: true, earnPoints: 1, earnPerPaise: 100_00, redeemValuePaise: 1_00 }
  await send('PUT /loyalty/settings', { ...loyalty, minRedeemPoints: 0, expiryDays: 90 })
  const money = { contactId, source: 'CASH', amountPaise: 1_500_00 }
  const wallet = await make('/salon/passes/wallet', money)
  const { id } = await make('/rentals', {
    contactId,
    rateBasis: 'FLAT',
    graceHours: 0,
    outAt: '2026-11-28T05:00:00Z',
    dueBackAt: '2026-11-28T05:30:00Z',
    lines: [{ serviceItemId: tent.id, quantity: '1' }],
  })
  await make(`/rentals/${id}/deposit`, money)
  await make(`/rentals/${id}/status`, { status: 'OUT', wentOutAt: '2026-11-28T05:00:00Z' })
  const lines = [{ back: '1', damaged: '0', missing: '0' }]
  await make(`/rentals/${id}/return`, { lines, returnedAt: '2026-11-28T05:30:00Z' })
  const made = await send<{ invoiceId: string }>(`POST /rentals/${id}/convert-to-invoice`, {})
  const { invoiceId } = made.data
  await make(`/invoices/${invoiceId}/issue`, {})
  const { invoiceNumber: billRef } = (await send<Bill>(`GET /invoices/${invoiceId}`)).data
  // The same 826 once more, tied to the bill by its number: a second sight of one debt, not a
  // further debt.
  const feed = { farmerContactId: contactId, kind: 'FEED', itemName: 'Feed', amountPaise: 826_00 }
  await make('/dairy/entries', { ...feed, billRef })

  const read = async <Answer>(path: string) => (await send<Answer>(`GET ${path}`)).data
  // A function, because the same four places are asked before and after the payment.
  const told = async () => ({
    rental: (await read<RentalBooking>(`/rentals/${id}`)).invoice?.balanceDuePaise,
    wallet: (
      await read<{ items: { askedPaise: number }[] }>(
        `/invoices?contactId=${contactId}&unpaidOnly=true`,
      )
    ).items.map(({ askedPaise }) => askedPaise),
    feed: (await read<{ items: DairyDue[] }>('/dairy/entries?status=open')).items.map(
      ({ amountPaise }) => amountPaise,
    ),
    points: (await read<CustomerPoints>(`/loyalty/customers/${contactId}`)).balance,
  })
  expect(await told()).toEqual({ rental: 826_00, wallet: [826_00], feed: [826_00], points: 0 })
  // Names no invoice, so the money stays on account while the four places must already count it.
  await make('/payments', { contactId, source: 'UPI', amountPaise: 826_00 })
  expect(await told()).toEqual({ rental: 0, wallet: [0], feed: [], points: 8 })

  // The wallet must refuse, as the bill has nothing left to ask for.
  const used = await send(`POST /salon/passes/${wallet.id}/use`, { invoiceId })
  expect(used.details?.code).toBe('NOTHING_DUE')
  // Applying the deposit must take nothing either, which shows in the next step: all 1,500 is
  // given back.
  await send(`POST /rentals/${id}/apply-deposit`, {})
  const back = await send<RentalBooking>(`POST /rentals/${id}/return-deposit`, {})
  expect(back.data.deposits?.at(-1)).toMatchObject({ kind: 'GIVEN_BACK', amountPaise: 1_500_00 })
})
