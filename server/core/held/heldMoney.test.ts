/*
 * Runs held money through a real test shop and checks it from several sides: the entries of what
 * is held, the payments, the bills, the reports and the account balances. Desks are registered
 * once for the whole module and find a bill's source through a shared map, which has to be filled
 * before the bill is issued. Each test opens its own shop, with one customer and one service item.
 * Three tests follow worked amounts; the last applies random deeds and then checks that the sums
 * still agree.
 */
import { expect, test } from 'vitest'
import type { AdvancesHeld, DashboardReport } from '#/money/dues/client'
import { dice } from '../../demo/dice'
import { testShop } from '../../demo/testShop'
import { Refusal } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import { Shop } from '../../frame/shop'
import { type Bill, issueBill } from '../bills/bills'
import { cancelBill } from '../bills/cancel'
import { makeDraft } from '../bills/makeDraft'
import { balancesAt } from '../books/books'
import { setOff } from '../expenses/setOff'
import { contactLedger } from '../figures/contactLedger'
import { profitLoss } from '../figures/statements'
import { takeAdvance } from '../orders/advances'
import { keepForBills } from '../orders/moneyForBills'
import { correctPayment } from '../payments/correct'
import { payments } from '../payments/payments'
import {
  freeHeld,
  giveBackHeld,
  type Held,
  heldOn,
  holdMoney,
  keepHeld,
  payWithHeld,
} from './heldMoney'

const DAY = '2026-11-27'
/**
 * Balances are read as of this day, so it must come after everything the tests post. The random
 * test moves the clock by at most 40 hours in each of 150 steps, about 250 days, and stays well
 * before it.
 */
const LATER = '2028-03-31'

/** What the desks of this test had made bills from. */
const BILLED_FROM = new Map<string, string>()

// Registered while the module loads, so the desks are known before any test issues a bill. Those
// with atIssue pay by themselves when a bill is issued; the project desk has no such flag, and its
// advance is only offered.
keepForBills(
  {
    kind: 'rental',
    atIssue: true,
    sourcesOf: (_, { id }) => {
      const sourceId = BILLED_FROM.get(id)
      return sourceId?.startsWith('rental') ? [{ sourceId, sourceNumber: 'R-1' }] : []
    },
  },
  {
    kind: 'delivery-wallet',
    atIssue: true,
    sourcesOf: (_, { id }) => {
      const sourceId = BILLED_FROM.get(id)
      return sourceId?.startsWith('wallet') ? [{ sourceId, sourceNumber: null }] : []
    },
  },
  {
    kind: 'project',
    // The bill's source and the thing the money was taken for differ here: the advance lies under
    // project-1, while the bill comes from ra-1. mostPaise limits what this bill may draw to ₹300,
    // however much was taken.
    sourcesOf: (_, { id }) =>
      BILLED_FROM.get(id) === 'ra-1'
        ? [{ sourceId: 'ra-1', sourceNumber: 'RA-1', takenFor: 'project-1', mostPaise: 300_00 }]
        : [],
  },
)

async function open() {
  // 06:00 UTC is 11:30 in India, so what happens at the opening time falls on DAY there too.
  const server = testShop('services', `${DAY}T06:00:00Z`)
  const { make, shop } = server
  const { id: contactId } = await make('/contacts', { displayName: 'Kavita', stateCode: '24' })
  const { id: serviceItemId } = await make('/service-items', {
    name: 'Sofa',
    sacCode: '997319',
    gstRateBps: 1800,
    sellingPricePaise: 100_00,
  })
  /** A bill of so many rupees before 18 % GST. */
  const bill = (rupees: number, from: string): Saved<Bill> => {
    const unitPricePaise = rupees * 100
    const lines = [{ serviceItemId, quantity: '1', unitPricePaise, priceIncludesTax: false }]
    const draft = makeDraft(shop, 'RECURRING', { contactId, lines })
    // Must come before issueBill: the desks that pay at issue look the bill up in this map during
    // that call, and would find no source for it otherwise.
    BILLED_FROM.set(draft.id, from)
    return issueBill(shop, draft.id)
  }
  const balance = (account: string) =>
    balancesAt(shop, LATER).find((one) => one.account === account)?.paise
  // Every posting has a counterpart, so the sum over all accounts has to be 0.
  const balanced = () => balancesAt(shop, LATER).reduce((sum, { paise }) => sum + paise, 0)
  return { ...server, contactId, bill, balance, balanced }
}

test('a deposit is owed until it is kept, pays its bill, or goes back; an advance pays at issue', async () => {
  const { shop, send, contactId, bill, balance, balanced } = await open()
  const deposit = { kind: 'rental-deposit', sourceId: 'rental-1' } as const
  const money = { contactId, source: 'CASH', reference: 'R-1' } as const
  takeAdvance(
    shop,
    { ...money, kind: 'rental', sourceId: 'rental-1', amountPaise: 5_000_00, source: 'UPI' },
    { kind: 'SERVICES', gstRateBps: 1800, intraState: true, reviewText: null },
  )
  const { id: paymentId } = holdMoney(shop, deposit, { ...money, amountPaise: 3_000_00 })
  // Money owed to a customer stands as a negative balance. Deposit and advance go to separate
  // accounts, though both came for the same rental.
  expect([balance('deposits'), balance('advances')]).toEqual([-3_000_00, -5_000_00])
  expect((await send<AdvancesHeld>('GET /billing-reports/advances-held')).data).toMatchObject({
    totalPaise: 8_000_00,
    items: [
      { source: 'rental', reference: 'R-1' },
      { source: 'rental-deposit', reference: 'R-1', heldPaise: 3_000_00 },
    ],
  })
  const { data: home } = await send<DashboardReport>('GET /billing-reports/dashboard')
  expect(home.advancesHeldPaise).toBe(8_000_00)
  // The khata knows the advance alone.
  expect(contactLedger(shop, contactId, {}).closingBalancePaise).toBe(-5_000_00)

  // 14,800 + 18 % = 17,464, of which the advance pays 5,000 as it is issued.
  const { id: invoiceId, balanceDuePaise } = bill(14_800, 'rental-1')
  expect(balanceDuePaise).toBe(12_464_00)
  for (const [route, body] of [
    [`POST /payments/${paymentId}/allocate`, { allocations: [{ invoiceId, amountPaise: 1 }] }],
    [`POST /payments/${paymentId}/refund`, { amountPaise: 1, reason: 'Slip' }],
  ] as const) {
    // The ordinary payment routes refuse held money even for a single paisa; it moves only through
    // the functions for held money.
    expect((await send(route, body)).details?.code).toBe('MONEY_HELD')
  }

  keepHeld(shop, deposit, { amountPaise: 1_400_00, reason: 'Torn seat' })
  // Of ₹3,000, ₹1,400 is kept, so ₹1,600 is left. The bill still asks for more than that, and the
  // whole rest goes to it.
  expect(payWithHeld(shop, deposit, invoiceId)).toBe(1_600_00)
  expect((await send<Bill>(`GET /invoices/${invoiceId}`)).data.balanceDuePaise).toBe(10_864_00)
  expect(heldOn(shop, deposit)).toMatchObject({
    takenPaise: 3_000_00,
    keptPaise: 1_400_00,
    usedPaise: 1_600_00,
    heldPaise: 0,
  })
  // Keeping a part and paying a bill move no money, so the account still shows the ₹5,000 and
  // ₹3,000 that came in.
  expect([balance('deposits'), balance('otherIncome'), balance('money')]).toEqual([
    0, -1_400_00, 8_000_00,
  ])
  // ₹14,800 for the bill without its GST, and the ₹1,400 that was kept.
  expect(profitLoss(shop, { from: DAY, to: DAY }).income.totalPaise).toBe(16_200_00)
  // With no amount given, all that is left is meant; when that is nothing, the call is refused
  // instead of passing silently.
  expect(() => giveBackHeld(shop, deposit, { reason: 'Back' })).toThrow('Only ₹0.00 is held.')

  // The bill is cancelled: what it was paid with is held again, and goes back the way it came.
  cancelBill(shop, invoiceId, 'Wrong day')
  // Only the ₹1,600 that had paid the bill returns. The ₹1,400 stays earned, as it never depended
  // on the bill.
  expect(heldOn(shop, deposit).heldPaise).toBe(1_600_00)
  // The same shop seen by someone who may write payments but has no right to refund.
  const cashier = new Shop(shop.db, shop.id, { device: null, boxes: ['payments.write'] })
  expect(() => giveBackHeld(cashier, deposit, { reason: 'Mine' })).toThrow('may refund')
  giveBackHeld(shop, deposit, { reason: 'Goods are back' })
  expect(payments(shop).get(paymentId)).toMatchObject({ status: 'REFUNDED', source: 'CASH' })
  // ₹8,000 less the ₹1,600 handed back.
  expect([balance('deposits'), balance('money'), balanced()]).toEqual([0, 6_400_00, 0])
})

test('a wallet pays at issue as far as it goes; a scheme’s rest becomes store credit', async () => {
  const { shop, send, contactId, bill, balance, balanced } = await open()
  const wallet = { kind: 'delivery-wallet', sourceId: 'wallet-1' } as const
  const money = { contactId, source: 'UPI', reference: null } as const
  holdMoney(shop, wallet, { ...money, amountPaise: 1_000_00 })
  // Entered second but received a week earlier, so it is the first to be spent.
  holdMoney(shop, wallet, { ...money, amountPaise: 500_00, receivedOn: '2026-11-20' })
  // The bill is ₹1,180 with GST: ₹500 comes from the older payment and ₹680 from the newer, which
  // leaves ₹320.
  expect(bill(1_000, 'wallet-1').balanceDuePaise).toBe(0)
  expect(heldOn(shop, wallet)).toMatchObject({ usedPaise: 1_180_00, heldPaise: 320_00 })
  // The wallet has only ₹320 for the second ₹1,180, so ₹860 stays due.
  expect(bill(1_000, 'wallet-1').balanceDuePaise).toBe(860_00)
  // Uses are dated by when the money was spent, not received. That is why the ₹500 taken first is
  // shown as spent only after the second receipt.
  expect(heldOn(shop, wallet).entries.map(({ kind, amountPaise }) => [kind, amountPaise])).toEqual([
    ['TAKEN', 500_00],
    ['TAKEN', 1_000_00],
    ['PAID_BILL', 500_00],
    ['PAID_BILL', 680_00],
    ['PAID_BILL', 320_00],
  ])

  const scheme = { kind: 'gold-scheme', sourceId: 'scheme-1' } as const
  holdMoney(shop, scheme, { ...money, amountPaise: 4_000_00 })
  // The shop adds its bonus: an expense, and no money that moved.
  const bonus = { category: 'Scheme bonus', contactId, amountPaise: 400_00, reference: 'S-1' }
  // The bonus is booked as an expense and raises what is held from ₹4,000 to ₹4,400.
  setOff(shop, { ...bonus, pays: { heldFor: scheme } })
  expect([heldOn(shop, scheme).heldPaise, balance('expenses')]).toEqual([4_400_00, 400_00])
  freeHeld(shop, scheme, 'Scheme S-1 redeemed')
  expect((await send(`GET /store-credit/customers/${contactId}`)).data).toMatchObject({
    balancePaise: 4_400_00,
  })
  // Freeing moves the ₹4,400 from deposits to advances, still owed to the customer. Money is
  // ₹1,500 from the wallet and ₹4,000 from the scheme, without the bonus.
  expect([balance('deposits'), balance('advances'), balance('money'), balanced()]).toEqual([
    0, -4_400_00, 5_500_00, 0,
  ])
})

test('a bill offers the advance of whichever desk it came from, and no more than is meant for it', async () => {
  const { shop, send, contactId, bill } = await open()
  const taken = { kind: 'project', sourceId: 'project-1', reference: 'P-1', contactId } as const
  takeAdvance(
    shop,
    { ...taken, amountPaise: 1_000_00, source: 'BANK' },
    { kind: 'SERVICES', gstRateBps: 1800, intraState: true, reviewText: null },
  )
  const { id } = bill(1_000, 'ra-1')
  // ₹300 is offered of the ₹1,000 taken, so ₹880 of the ₹1,180 would remain due.
  expect((await send(`GET /invoices/${id}/advance`)).data).toEqual({
    advance: {
      kind: 'project',
      sourceId: 'ra-1',
      sourceNumber: 'RA-1',
      availablePaise: 300_00,
      balanceDuePaise: 1_180_00,
      stillDuePaise: 880_00,
    },
  })
  // An offer spends nothing: the payment is still whole after the bill was issued.
  expect(payments(shop).first({ contactId })).toMatchObject({
    unappliedAmountPaise: 1_000_00,
  })
})

// Each seed gives its own sequence of deeds, and the same one on every run, so a failure can be
// repeated.
test.each([1, 2, 3])(
  'whatever is done in whatever order, held money adds up (%i)',
  async (seed) => {
    const { shop, clock, contactId, bill, balance, balanced } = await open()
    const roll = dice(seed)
    const wallets = ['wallet-1', 'wallet-2'].map((sourceId) => ({
      kind: 'delivery-wallet' as const,
      sourceId,
    }))
    const made: string[] = []
    let refused = 0
    for (let deed = 0; deed < 150; deed++) {
      clock.now += roll(40) * 3_600_000
      const wallet = wallets[roll(2)]!
      const amountPaise = 1 + roll(900_00)
      const reason = 'Any'
      // Functions, so that only the chosen one runs. Bills and payments are picked from what
      // exists by then; with none to pick, the deed has to end in a Refusal like any other that is
      // not possible.
      const deeds = [
        () => holdMoney(shop, wallet, { contactId, amountPaise, source: 'UPI', reference: null }),
        () => made.push(bill(1 + roll(800), wallet.sourceId).id),
        () => cancelBill(shop, made[roll(made.length)] ?? '', reason),
        () => giveBackHeld(shop, wallet, { amountPaise, reason }),
        () => keepHeld(shop, wallet, { amountPaise, reason }),
        () => freeHeld(shop, wallet, reason),
        () => correctPayment(shop, payments(shop).list()[roll(10)]?.id ?? '', { amountPaise }),
      ]
      try {
        // In one step or not at all, as an answer is.
        shop.db.transaction(() => deeds[roll(deeds.length)]!())
      } catch (error) {
        // Being refused is a fair outcome here; any other error fails the test.
        expect(error).toBeInstanceOf(Refusal)
        refused++
      }
    }
    // Guards against an empty success: at least 51 of the 150 deeds must have gone through, or the
    // sums below would prove little.
    expect(refused).toBeLessThan(100)
    const held = wallets.map((wallet) => heldOn(shop, wallet))
    for (const one of held) {
      const outPaise = one.usedPaise + one.givenBackPaise + one.keptPaise + one.freedPaise
      // The two sides come from different figures: what is held from the unapplied amounts of the
      // payments, the rest from the entries.
      expect(one.heldPaise).toBe(one.takenPaise - outPaise)
      expect(one.heldPaise).toBeGreaterThanOrEqual(0)
    }
    const total = (of: (one: Held) => number) => held.reduce((sum, one) => sum + of(one), 0)
    // Subtracting from 0 instead of negating matters when the total is 0: toBe tells -0 from 0 and
    // would fail.
    expect(balance('deposits')).toBe(0 - total((one) => one.heldPaise))
    expect(balance('otherIncome')).toBe(0 - total((one) => one.keptPaise))
    // Only taking and giving back touch money; what was used, kept or freed merely changed
    // accounts.
    expect(balance('money')).toBe(total((one) => one.takenPaise - one.givenBackPaise))
    expect(balanced()).toBe(0)
  },
)
