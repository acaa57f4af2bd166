/*
 * Plays 300 random deeds on a demo shop for each of three seeds, then compares three views of its
 * money: what the accounts hold, what the books total, and what the movements add up to one by
 * one. The deeds share one shop, one clock and one dice function, so each deed works on whatever
 * the earlier ones left behind. Refused deeds are passed over, while any other error ends the
 * test. The comparisons come last, so they also cover past days that were changed afterwards.
 */
import { expect, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { testShop } from '../../demo/testShop'
import { balancesAt, vouchersOfTypes } from '../books/books'
import { ALL_DAYS } from '../books/voucher'
import { correctPayment } from '../payments/correct'
import { refundPayment } from '../payments/giveBack'
import { payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { type MoneyAccount, moneyAccounts } from './accounts'
import { bounceCheque, clearCheque } from './cheques'
import { openWith } from './openings'
import { heldAt, movementsOf } from './places'
import { moveMoney } from './transfers'

/** The same numbers for the same seed. */
function dice(seed: number): (sides: number) => number {
  let state = seed
  return (sides) => {
    // The state stays from 0 up to 2^31 - 1, so the fraction below is under 1 and a roll never
    // reaches `sides`. From seed 1 the first state is 1,103,527,590, about 0.514 of the range, and
    // a roll of 4 gives 2.
    state = (state * 1_103_515_245 + 12_345) % 2 ** 31
    return Math.floor((state / 2 ** 31) * sides)
  }
}

test.each([1, 2, 3])(
  'random months: accounts and waiting cheques hold what the books do (%i)',
  (seed) => {
    const { shop, clock } = testShop('kirana', '2026-01-05T06:00:00Z')
    const roll = dice(seed)
    // An empty list gives undefined, as does a roll of 0 sides at index 0; callers fall back on an
    // empty id or null.
    const one = <Thing>(things: readonly Thing[]): Thing | undefined => things[roll(things.length)]
    const today = () => indiaDay(clock.now)
    const accounts = () => moneyAccounts(shop).list()
    const tried = (work: () => unknown): void => {
      try {
        shop.db.transaction(work)
      } catch (refusal) {
        // Matched by name, so a failed expectation inside a deed is thrown on and not taken for a
        // refusal.
        if (!(refusal instanceof Error) || refusal.name !== 'Refusal') throw refusal
      }
    }
    /** From the beginning of a day on. A cheque is money when the bank pays it. */
    const movedSince = (id: string, day: string): number =>
      movementsOf(shop, ALL_DAYS)
        .filter((movement) => movement.accountId === id && !movement.isUncleared)
        .filter((movement) => {
          // An empty string sorts before every day, so a payment without a clearing day counts by
          // its own day alone. A cheque of 3 January cleared on the 6th counts from the 5th on.
          const cleared = payments(shop).find(movement.voucher.id)?.chequeClearedOn ?? ''
          return movement.day >= day || cleared >= day
        })
        .reduce((sum, { paise }) => sum + paise, 0)
    const anyPayment = () => one(payments(shop).list())?.id ?? ''
    // Five of the twelve deeds take a payment, so the others mostly find something to work on.
    const deeds = [
      ...Array.from({ length: 5 }, () => () => {
        const amountPaise = 1 + roll(90_000)
        takePayment(shop, {
          source: one(['CASH', 'UPI', 'CARD', 'CHEQUE'])!,
          amountPaise,
          tdsPaise: roll(4) === 0 ? roll(amountPaise) : null,
          bankAccountId: roll(3) === 0 ? one(accounts())?.id : null,
        })
      }),
      () => clearCheque(shop, anyPayment()),
      () => bounceCheque(shop, anyPayment(), 'No funds'),
      () => {
        const refund = { amountPaise: 1 + roll(5_000), reason: 'Paid twice', reference: null }
        refundPayment(shop, anyPayment(), refund)
      },
      () => {
        // Up to 39 days back, which can put a payment before the day an account was opened.
        const receivedAt = new Date(clock.now - roll(40) * 86_400_000).toISOString()
        correctPayment(shop, anyPayment(), { source: one(['CASH', 'CHEQUE'])!, receivedAt })
      },
      () => {
        const [fromId, toId] = [one(accounts())?.id ?? '', one(accounts())?.id ?? '']
        const moved = { fromId, toId, amountPaise: 1 + roll(90_000) }
        moveMoney(shop, { ...moved, day: today(), reference: null })
      },
      () => {
        if (accounts().length > 7) return
        const type = one<MoneyAccount['type']>(['CASH', 'BANK', 'WALLET', 'CREDIT_CARD'])!
        const openingDay = today()
        const { id } = moneyAccounts(shop).add({
          name: type,
          type,
          bankName: null,
          branch: null,
          accountNumber: null,
          ifsc: null,
          openingPaise: 0,
          openingDay,
          isCounted: false,
          switchedOffOn: null,
        })
        const countedPaise = roll(90_000)
        openWith(shop, id, { countedPaise, openingDay })
        // What is counted on a credit card is owed: 500 paise counted are held as -500.
        const counted = type === 'CREDIT_CARD' ? 0 - countedPaise : countedPaise
        expect(heldAt(shop).get(id)?.paise ?? 0).toBe(counted + movedSince(id, openingDay))
      },
      () => {
        const id = one(accounts())?.id
        // Each switch-off starts a new stretch in `stretchesOf`, so later unnamed money may land
        // elsewhere.
        if (id && roll(4) === 0) moneyAccounts(shop).change(id, { switchedOffOn: today() })
      },
    ]
    const days: string[] = []
    for (let deed = 0; deed < 300; deed++) {
      clock.now += roll(12) * 3_600_000
      tried(one(deeds)!)
      if (deed % 60 === 0) days.push(today())
    }

    for (const day of [...days, today()]) {
      const held = [...heldAt(shop, day).values()]
      // Waiting cheques are added in, because the books' money balance includes them.
      const inAll = held.reduce((sum, { paise, unclearedPaise }) => sum + paise + unclearedPaise, 0)
      const booked = balancesAt(shop, day).find(({ account }) => account === 'money')?.paise
      expect([day, inAll]).toEqual([day, booked])
    }
    // What the database adds up is what the documents say one by one.
    const moved = movementsOf(shop, ALL_DAYS)
    const opened = vouchersOfTypes(shop, ALL_DAYS, ['opening-balance'])
    for (const { id, openingPaise, openingDay } of accounts()) {
      // The opening voucher bears the account's own id, and `movementsOf` leaves it out, so it is
      // added separately below.
      const openingPostedPaise =
        opened.find((voucher) => voucher.id === id)?.postings[0]?.paise ?? 0
      const own = moved.filter(({ accountId }) => accountId === id)
      const sumOf = (isUncleared: boolean) =>
        own
          .filter((movement) => movement.isUncleared === isUncleared)
          .reduce((sum, { paise }) => sum + paise, 0)
      const { paise = 0, unclearedPaise = 0 } = heldAt(shop).get(id) ?? {}
      expect([paise, unclearedPaise]).toEqual([openingPostedPaise + sumOf(false), sumOf(true)])
      // What was counted is what there was, whatever was corrected or cancelled of the days before.
      expect(paise).toBe(openingPaise + movedSince(id, openingDay))
    }
  },
)
