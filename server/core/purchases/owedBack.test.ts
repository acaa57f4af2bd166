/*
 * Tests that what suppliers owe the shop, for goods sent back after they were paid or for money
 * they had ahead, comes off what the shop still has to pay them. open() makes a shop with helpers
 * that buy, send back and pay through the server's routes, and three tests trace single amounts
 * with it. The last test brings a seeded shop of each trade into three states that should owe the
 * same, and compares the figures of its GET routes. The helpers take amounts in rupees, while
 * fields named Paise hold paise, written so that 600_00 is ₹600.
 */
import { expect, test } from 'vitest'
import type { PartyBalances } from '#/books/reports/client'
import type { PurchaseBill, PurchaseTotals } from '#/documents/purchases/client'
import type {
  PayablesAging,
  PayablesBySupplier,
  SupplierStatement,
} from '#/documents/purchases/suppliers/client'
import { AREAS } from '#server/areas/table'
import { seedShop } from '#server/demo/seedShop'
import { testShop } from '#server/demo/testShop'
import { TRADES } from '#server/demo/trades'
import { routesOf } from '#server/frame/routes'
import { testServer } from '#server/frame/testServer'
import { contacts } from '../parties/parties'
import { keepConsent } from '../consents'
import { payments } from '../agent/drafts/money'
import { billsToPay, owedToParties } from './payables'

const TODAY = '2026-12-20'

/** A shop that buys without GST. */
function open() {
  // Six in the morning UTC is 11:30 in India, so both calendars show the same day.
  const server = testShop('retail', `${TODAY}T06:00:00Z`)
  const { send, make } = server
  const ask = async <Answer>(path: string) => (await send<Answer>(`GET ${path}`)).data
  const buy = async (
    vendorName: string,
    rupees: number,
    { quantity = '1', ...more }: { quantity?: string; [field: string]: unknown } = {},
  ) => {
    // The price of one piece is worked back from the total, so 24,000 rupees for 16 pieces makes
    // 1,500 each. With GST at 0 the bill comes to just the rupees that were asked for.
    const unitCostPaise = (rupees * 100) / Number(quantity)
    const lines = [{ description: 'Fan', quantity, unitCostPaise, gstRateBps: 0 }]
    const bill = { vendorName, billDate: '2026-12-01', lines, ...more }
    const { data, error } = await send<PurchaseBill>('POST /purchases/bills', bill)
    expect(error).toBeUndefined()
    return data
  }
  // The note is written first and issued by a second call. Its id is returned so that a test can
  // cancel it or note money received on it.
  const sendBack = async ({ id, lines }: PurchaseBill, quantity: string) => {
    const goods = { purchaseBillLineId: lines[0]?.id, quantity, reason: 'Bent' }
    const note = await make('/debit-notes', { originalPurchaseBillId: id, ...goods })
    await make(`/debit-notes/${note.id}/issue`, {})
    return note.id
  }
  // Nothing is expected of the answer here, because some tests want the refusal. Rounding is
  // needed since an amount such as 5100.01 times 100 may not come out whole.
  const pay = (billId: string, rupees: number) =>
    send<{ bill: PurchaseBill }>(`POST /purchases/bills/${billId}/payments`, {
      amountPaise: Math.round(rupees * 100),
      mode: 'UPI',
    })
  const payableOn = async (billId: string) =>
    (await ask<PurchaseBill>(`/purchases/bills/${billId}`)).payablePaise / 100
  return { ...server, ask, buy, sendBack, pay, payableOn }
}

test('goods that went back once they were paid, and money paid ahead, come off the next bill on every screen', async () => {
  const { shop, owner, make, send, ask, buy, sendBack, pay, payableOn } = open()
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const say = async (message: string) =>
    (await send<{ say: string }>('POST /agent/guide/ask', { message })).data.say
  const usha = { displayName: 'Usha Electricals', type: 'VENDOR', msmeType: 'MICRO' }
  const { id: contactId } = await make('/contacts', usha)
  // Sixteen fans at ₹1,500 each, paid in full before three go back, so those three leave ₹4,500
  // that the supplier owes.
  const fans = await buy('Usha Electricals', 24_000, { contactId, quantity: '16' })
  expect((await pay(fans.id, 24_000)).status).toBe(200)
  const noteId = await sendBack(fans, '3')
  // Without the credit ₹5,100 of this bill would be open after the payment of ₹1,900; with it,
  // ₹600.
  const due = { contactId, billDate: '2026-12-10', dueDate: TODAY, billNumber: 'U/2' }
  const next = await buy('Usha Electricals', 7000, due)
  expect((await pay(next.id, 1900)).status).toBe(200)
  // A balance below zero is money that the supplier had ahead. These ₹2,750 cover the bill of
  // ₹2,200 and leave ₹550.
  const kamal = { displayName: 'Kamal Tools', type: 'VENDOR', openingBalancePaise: -2_750_00 }
  const { id: aheadId } = await make('/contacts', kamal)
  await buy('Kamal Tools', 2200, { contactId: aheadId })

  // Asks each place that shows what is owed to suppliers. The amounts go into sets, so places that
  // agree leave one entry and a single one that differs adds a second.
  const told = async () => {
    const list = await ask<{ summary: PurchaseTotals }>('/purchases/bills')
    const suppliers = await ask<PayablesBySupplier>('/purchases/suppliers/payables')
    const { totals } = await ask<SupplierStatement>(`/purchases/suppliers/${contactId}/statement`)
    const small = await ask<{ items: { payablePaise: number }[] }>('/purchases/suppliers/msme-due')
    const report = await ask<PartyBalances>('/insights/party-balances?kind=suppliers')
    const aging = await ask<PayablesAging>('/billing-reports/payables-aging')
    const bell = await ask<{ notifications: { title: string }[] }>('/notifications')
    // From these sentences only the first amount after the rupee sign is compared. A missing
    // sentence gives undefined, which fails the comparison, too.
    const inWords = [
      await say('Usha Electricals ko kitna dena hai?'),
      await say('Mujhe kitna dena hai?'),
      bell.notifications.find(({ title }) => title.includes('Usha'))?.title,
      payments(shop).map(({ summary }) => summary)[0],
    ]
    return {
      paise: new Set([
        (await payableOn(next.id)) * 100,
        list.summary.payablePaise,
        suppliers.totalPayablePaise,
        totals.payablePaise,
        small.items.reduce((sum, { payablePaise }) => sum + payablePaise, 0),
        report.totalPaise,
        aging.totalPayablePaise,
      ]),
      bills: [list.summary.readyToPayCount, aging.billCount, aging.vendorCount],
      words: new Set(inWords.map((text) => /₹([\d,]+)/.exec(text ?? '')?.[1])),
    }
  }
  // ₹7,000 less ₹1,900 paid less ₹4,500 for the fans is ₹600. The counts are 1 because the other
  // supplier's bill is covered whole and is no longer to be paid.
  const owed = { bills: [1, 1, 1], paise: new Set([600_00]), words: new Set(['600']) }
  expect(await told()).toEqual(owed)
  // The bill also tells how much of it was set off, apart from what is left to pay.
  expect(await ask(`/purchases/bills/${next.id}`)).toMatchObject({ owedBackPaise: 4_500_00 })
  const { totals } = await ask<SupplierStatement>(`/purchases/suppliers/${aheadId}/statement`)
  expect(totals).toMatchObject({ payablePaise: 0, owesPaise: 550_00 })
  expect(await ask('/insights/party-balances?kind=suppliers')).toMatchObject({
    advancesPaise: 550_00,
  })
  expect(await say('Kamal Tools ko kitna dena hai?')).toContain('Kamal Tools se ₹550 lene hain.')
  // Above zero the shop owes the party, below zero the party owes the shop.
  expect([...owedToParties(shop)]).toEqual([
    [contactId, 600_00],
    [aheadId, -550_00],
  ])

  // It pays no more, and what is undone undoes it.
  expect((await pay(next.id, 5100.01)).error).toBe('Only ₹5,100.00 is owed on this bill.')
  // Once the note is cancelled the ₹4,500 no longer count, and ₹7,000 less ₹1,900 is open again.
  await make(`/debit-notes/${noteId}/cancel`, {})
  expect(await payableOn(next.id)).toBe(5100)
  // Sending the same three back once more must lead to the same figures as before.
  await sendBack(fans, '3')
  expect(await told()).toEqual(owed)
  expect((await pay(next.id, 600)).data.bill.payablePaise).toBe(0)
  // Only the amounts are compared here, as the counts and sentences expected above were for a bill
  // still open.
  expect((await told()).paise).toEqual(new Set([0]))
})

test('what a supplier owes pays what he was owed from before, then what is due first, and nobody else', async () => {
  const { shop, make, ask, buy, sendBack, payableOn } = open()
  // A bill that was paid in full when it was entered, so whatever goes back of it is owed to the
  // shop.
  const paid = { paidPaise: 3_000_00, paymentMode: 'UPI', billDate: '2026-04-01' }
  const party = async (displayName: string, more: object) =>
    (await make('/contacts', { displayName, ...more })).id

  const gita = await party('Gita', { type: 'VENDOR', openingBalancePaise: 1_000_00 })
  // Written before the bill that is due sooner, so that going by the order of entry would give
  // other figures.
  const late = await buy('Gita', 5000, { contactId: gita, dueDate: '2027-01-31' })
  const soon = await buy('Gita', 1500, { contactId: gita, dueDate: '2026-12-31' })
  await sendBack(await buy('Gita', 3000, { contactId: gita, ...paid }), '1')
  // Of the ₹3,000 owed back, ₹1,000 pays the old balance, ₹1,500 the bill due in December, and the
  // last ₹500 comes off the ₹5,000 due in January.
  expect([await payableOn(soon.id), await payableOn(late.id)]).toEqual([0, 4500])
  const { oldBalance } = await ask<SupplierStatement>(`/purchases/suppliers/${gita}/statement`)
  // The old balance still stands at ₹1,000, but none of it is left to pay.
  expect(oldBalance).toMatchObject({ payablePaise: 0, openPaise: 1_000_00 })

  // Who buys here, too, owes what he bought.
  const both = await party('Salim', { type: 'BOTH', openingBalancePaise: 800_00 })
  const own = await buy('Salim', 2000, { contactId: both })
  expect(await payableOn(own.id)).toBe(2000)
  await sendBack(await buy('Salim', 3000, { contactId: both, ...paid }), '1')
  // The ₹3,000 cover this bill of ₹2,000. The ₹800 in the ledger must stay as they are, because
  // for a party that also buys they are a customer's dues.
  expect(await payableOn(own.id)).toBe(0)
  expect(await ask(`/contacts/${both}/ledger`)).toMatchObject({ owedPaise: 800_00 })

  // A name that was only typed, before there was a party and after.
  const typed = await buy('Pune Mills', 700)
  // The other case and the space at the end are meant: bills without a contact are matched by
  // their trimmed name in lower case.
  await sendBack(await buy('pune mills ', 3000, paid), '1')
  // Gives a row for each entry under that name: whether it has a contact, what is payable and what
  // the supplier owes, both in rupees.
  const owing = async (name: string) => {
    const { items } = await ask<PayablesBySupplier>('/purchases/suppliers/payables')
    return items
      .filter(({ vendorName }) => vendorName.trim().toLowerCase() === name)
      .map(({ contactId, payablePaise, owesPaise }) => [
        Boolean(contactId),
        payablePaise / 100,
        (owesPaise ?? 0) / 100,
      ])
  }
  // One row only, so both spellings are one supplier: ₹3,000 less the ₹700 of the typed bill
  // leaves ₹2,300.
  expect([await payableOn(typed.id), await owing('pune mills')]).toEqual([0, [[false, 0, 2300]]])
  const mill = await party('Pune Mills', { type: 'VENDOR' })
  const linked = await buy('Pune Mills', 2500, { contactId: mill })
  // The bills typed earlier now count for the new party, so its ₹2,300 come off the linked bill of
  // ₹2,500.
  expect([await payableOn(typed.id), await payableOn(linked.id)]).toEqual([0, 200])
  // A backup brings bills into another shop as what their supplier is owed.
  expect(owedToParties(shop).get(mill)).toBe(200_00)

  // Who gave the money for returned goods back in cash gets his next bill whole.
  const anil = await party('Anil', { type: 'VENDOR' })
  const noteId = await sendBack(await buy('Anil', 3000, { contactId: anil, ...paid }), '1')
  const after = await buy('Anil', 5000, { contactId: anil })
  // ₹5,000 less the ₹3,000 for the returned goods.
  expect(await payableOn(after.id)).toBe(2000)
  const cash = { amountPaise: 3_000_00, mode: 'CASH' }
  // Noting the cash on the debit note uses up the credit, so the same money cannot come off the
  // bill as well.
  await make(`/pharmacy/credit-claims/${noteId}/receipts`, cash)
  expect(await payableOn(after.id)).toBe(5000)

  // What was paid with a new bill has left the shop, whatever he owed.
  const rich = await party('Kamal', { type: 'VENDOR', openingBalancePaise: -400_00 })
  await buy('Kamal', 3000, { contactId: rich, ...paid })
  // The bill was paid when it was entered and has nothing open, so the ₹400 are still owed in
  // full.
  expect(await owing('kamal')).toEqual([[true, 0, 400]])
})

test('a supplier who gives the money for returned goods weeks later gets his next bill, and his old balance, whole', async () => {
  const { make, send, ask, buy, sendBack, pay, payableOn } = open()
  const usha = { displayName: 'Usha', type: 'VENDOR', openingBalancePaise: 1_000_00 }
  const { id: contactId } = await make('/contacts', usha)
  const statement = () => ask<SupplierStatement>(`/purchases/suppliers/${contactId}/statement`)
  const payOld = (rupees: number) =>
    send(`POST /purchases/suppliers/${contactId}/payments`, {
      amountPaise: rupees * 100,
      mode: 'UPI',
    })
  // Four fans at ₹1,200 each; the three that go back make ₹3,600.
  const fans = await buy('Usha', 4800, { contactId, quantity: '4' })
  expect((await pay(fans.id, 4800)).status).toBe(200)
  await sendBack(fans, '3')
  // The limit is the old balance itself. The ₹3,600 owed back don't lower it, so the shop may
  // still pay all ₹1,000.
  expect((await payOld(1001)).error).toBe('Only ₹1,000.00 is owed from before.')
  expect((await payOld(1000)).status).toBe(200)

  const next = await buy('Usha', 6500, { contactId })
  // With the old balance paid in money, the whole ₹3,600 come off this bill: ₹6,500 less ₹3,600.
  expect(await payableOn(next.id)).toBe(2900)
  // Paying the full ₹6,500 is accepted although only ₹2,900 were shown as payable. Nothing is set
  // off against the bill then, and the ₹3,600 are free again.
  expect((await pay(next.id, 6500)).data.bill).toMatchObject({ payablePaise: 0, owedBackPaise: 0 })
  expect((await statement()).totals).toMatchObject({ owesPaise: 3600_00, cashBackPaise: 3600_00 })
  const last = await buy('Usha', 4100, { contactId })
  // The freed credit goes to the next bill: ₹4,100 less ₹3,600.
  expect(await payableOn(last.id)).toBe(500)
})

/**
 * Taken from the table of areas, so a new GET route that is not open is compared without being
 * added here. If its figures rightly depend on how a bill was settled, they need a pattern in
 * MAY_DIFFER.
 */
const READ = routesOf(AREAS).flatMap(({ open: isOpen, method, path }) =>
  isOpen || method !== 'GET' ? [] : path.replace('/api/v1', ''),
)

/** Nothing of it tells what is still to be paid. */
const MAY_DIFFER = [
  // The books, the money itself, and who did what.
  /^\/(accounting|bank-accounts|numbering-series|purchases\/payments|businesses\/team-activity)\b/,
  /^\/(security-centre|billing-reports\/turnover-cash|insights\/(cash-by-mode|compare))\b/,
  /^\/contacts\/.+\/ledger|^\/mandi\/(farmers|statements)\b/,
  // The goods that went back.
  /^\/(debit-notes|(auto|pharmacy)\/credit-claims)\b/,
  // How it was paid.
  /\b(paid|returned|owedBack|debitNote|openingBalance)Paise$/,
  /^\/purchases\/bills\/\S+ payments\b|\/statement lines\b/,
  / (updatedAt|since|sinceId|barcode)$/,
]

/** Each figure of an answer, by where it stands. */
const figuresIn = (value: unknown, at: string): [string, unknown][] =>
  value && typeof value === 'object'
    ? Object.entries(value).flatMap(([name, part]) => figuresIn(part, `${at} ${name}`))
    : MAY_DIFFER.some((some) => some.test(at))
      ? []
      : [[at, value]]

test.each(TRADES)(
  '%s: as much is still to be paid, whether suppliers owed the rest or got it',
  async (trade) => {
    const server = testServer(AREAS, '2027-03-31T06:00:00Z')
    const shop = seedShop(server.database, trade)
    const { send } = server.join(shop)
    const press = async <Answer>(route: string, body: object = {}) => {
      const { data, error } = await send<Answer>(route, body, { 'X-Edit-Reason': 'Wrong' })
      // The route is part of both sides so that a failure names the request that was refused.
      expect([route, error]).toEqual([route, undefined])
      return data
    }
    // Read once, before anything is changed: the credits and the payments further down are both
    // made from these amounts.
    const toPay = billsToPay(shop)
    const [first] = toPay
    const told = async () => {
      // A path with a placeholder is tried with the id of a bill and with that of its supplier,
      // since nothing here tells which one it wants. Answers other than 200 are left out.
      const paths = READ.flatMap((path) =>
        path.includes('{')
          ? [first?.bill.id, first?.bill.contactId].map((id) =>
              path.replace(/\{\w+\}/g, String(id)),
            )
          : path,
      )
      const all: [string, unknown][] = []
      for (const path of [...paths, '/insights/party-balances?kind=suppliers']) {
        const { status, data } = await send(`GET ${path}`)
        if (status === 200) all.push(...figuresIn(data, path))
      }
      return Object.fromEntries(all)
    }
    // Of each supplier, goods that were paid long ago.
    const suppliers = await Promise.all(
      [...Map.groupBy(toPay, ({ bill }) => bill.contactId ?? '')].map(async ([contactId, owed]) => {
        const owedPaise = owed.reduce((sum, { paise }) => sum + paise, 0)
        // One piece that costs all that is owed to the supplier, so sending it back makes a credit
        // of just that amount.
        const line = { description: 'Fan', quantity: '1', unitCostPaise: owedPaise, gstRateBps: 0 }
        // Paid at once, so it leaves nothing open. These bills are there in all three states and
        // make no difference between them.
        const bought = await press<PurchaseBill>('POST /purchases/bills', {
          contactId,
          vendorName: contacts(shop).get(contactId).displayName,
          billDate: '2026-04-01',
          lines: [line],
          paidPaise: owedPaise,
        })
        return { contactId, owedPaise, bought }
      }),
    )
    for (const { contactId, owedPaise } of suppliers) {
      // First state: each supplier had as much money ahead as the shop owes him.
      await press(`PATCH /contacts/${contactId}`, { openingBalancePaise: -owedPaise })
    }
    const ahead = await told()

    const notes: string[] = []
    for (const { contactId, bought } of suppliers) {
      // Second state: the money ahead is taken away before the goods go back, or the supplier
      // would owe the amount twice.
      await press(`PATCH /contacts/${contactId}`, { openingBalancePaise: 0 })
      const { id } = await press<{ id: string }>('POST /debit-notes', {
        originalPurchaseBillId: bought.id,
        purchaseBillLineId: bought.lines[0]?.id,
        quantity: '1',
        reason: 'Bent',
      })
      await press(`POST /debit-notes/${id}/issue`)
      notes.push(id)
    }
    const returned = await told()

    // Third state: the notes are cancelled first, so that the bills are open again and the
    // payments settle them in full.
    for (const id of notes) await press(`POST /debit-notes/${id}/cancel`)
    for (const { bill, paise: amountPaise } of toPay) {
      await press(`POST /purchases/bills/${bill.id}/payments`, { amountPaise, mode: 'UPI' })
    }
    const paid = await told()
    // Pins the figure itself. Without it three states that were wrong in the same way, or answers
    // that were all left out, would still be equal.
    expect(paid['/purchases/bills summary payablePaise']).toBe(0)
    expect(ahead).toEqual(paid)
    expect(returned).toEqual(paid)
  },
  120_000,
)
