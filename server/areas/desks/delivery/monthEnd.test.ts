/*
 * Plays out a month end with two phones that mark deliveries, lose answers and sync late, while
 * bills are made and partly issued in between. Random choices all come from one seeded roll. Marks
 * go from a phone's file to the server through the real route, and a second billing picks up the
 * late ones. At the end the server's marks are held against what the phones wrote, and the billed
 * total against the delivered quantity.
 */
import { expect, test } from 'vitest'
import type { DeliveryMonthBills } from '#/desks/delivery/types/money'
import type { MarksAnswer } from '#/desks/delivery/types/round'
import {
  type DeliveryMark,
  emptyStore,
  forSend,
  nextBatch,
  pendingFor,
  queueMark,
  refusedFor,
  settleBatch,
} from '#/desks/delivery/rules/deliveryMarks'
import { bills } from '#server/core/bills/bills'
import { markId, marks as serverMarks } from '#server/core/delivery/markRecords'
import { dice } from '#server/demo/dice'
import { testShop } from '#server/demo/testShop'

/**
 * The days, the clock and the billing calls below must all stay inside this month, July 2027,
 * whose last three days are the ones marked.
 */
const MONTH = '2027-07'
const DAYS = ['29', '30', '31'].map((day) => `${MONTH}-${day}`)
const HOUSES = 60
const PRICE = 58_00

/** One phone, with its file. What was not written is gone when it dies. */
function phone(send: (marks: object[]) => Promise<MarksAnswer>) {
  // Replaced as a whole by `queueMark` and `settleBatch`, while `all` only grows, so the test can
  // still see marks that have left the file.
  let file = emptyStore()
  const all: DeliveryMark[] = []
  return {
    all,
    // A mark on a full phone reaches neither `file` nor `all`, so the checks at the end don't
    // expect it.
    mark: (mark: DeliveryMark, isFull = false) => {
      // A full phone says so, and its boy marks again once there is room.
      if (isFull) return
      file = queueMark(file, 'shop', mark)
      all.push(mark)
    },
    /** @param isLost the server has the marks, and the phone hears nothing of it */
    sync: async (isLost = false) => {
      const batch = nextBatch(file, 'shop')
      const sent = batch.map((mark) =>
        forSend(mark, {
          madeOn: mark.day,
          sentOn: `${MONTH}-31`,
          madeAt: new Date(mark.at).toISOString(),
        }),
      )
      const answer = await send(sent)
      // When the answer is lost the batch stays in the file unsettled, and a later sync sends
      // marks the server already has. This is how repeats get tested.
      if (!isLost) file = settleBatch(file, 'shop', batch, answer)
    },
    waiting: () => pendingFor(file, 'shop'),
    refused: () => refusedFor(file, 'shop').map(({ mark }) => mark),
  }
}

test.each([1, 2, 3, 4])(
  'at the end of a month each delivery is on a bill or named as refused (%i)',
  async (seed) => {
    const roll = dice(seed)
    // 03:00 UTC is 08:30 in India on the 28th, so the households are set up a day before the first
    // mark.
    const { shop, clock, make, join } = testShop('kirana', `${MONTH}-28T03:00:00Z`)
    const send: ReturnType<typeof join>['send'] = (...request) => join(shop).send(...request)
    const milk = await make('/products', {
      name: 'Milk',
      hsnCode: '0401',
      defaultGstRateBps: 0,
      unit: 'LTR',
      sellingPricePaise: PRICE,
    })
    // Holds subscription ids, not contact ids, since marks are keyed by subscription and day.
    const houses: string[] = []
    for (let at = 0; at < HOUSES; at++) {
      const { id: contactId } = await make('/contacts', { displayName: `House ${at}` })
      const order = { contactId, productId: milk.id, quantity: '1' }
      houses.push((await make('/delivery/subscriptions', order)).id)
    }
    const take = async (marks: object[]) =>
      (await send<MarksAnswer>('PUT /delivery/marks', { marks })).data
    const phones = [phone(take), phone(take)]
    // With whole rolls from 0 to 99, `isChance(10)` holds for 0 to 9, which is 10 in 100.
    const isChance = (percent: number) => roll(100) < percent

    for (const day of DAYS) {
      clock.now = Date.parse(`${day}T07:00:00+05:30`)
      for (const subscriptionId of houses) {
        const mine = phones[isChance(50) ? 0 : 1]!
        const at = clock.now + roll(3_600_000)
        // The second roll happens only if the first fails, so about 10% are skipped, 9% changed to
        // two and 81% delivered.
        const mark = isChance(10)
          ? ({ status: 'SKIPPED' } as const)
          : isChance(10)
            ? ({ status: 'CHANGED', quantity: '2' } as const)
            : ({ status: 'DELIVERED' } as const)
        const made = { subscriptionId, day, at, ...mark }
        if (isChance(5)) mine.mark(made, true)
        mine.mark(made)
        // The other boy was there as well, an hour later.
        if (isChance(5)) {
          // Always a plain delivery with a later time, so it can contradict a skip or a changed
          // quantity from the first phone.
          const other = phones[mine === phones[0] ? 1 : 0]!
          other.mark({ subscriptionId, day, at: at + 3_600_000, status: 'DELIVERED' })
        }
      }
      // Moves 07:00 to 10:00. The latest mark possible is just under 09:00, so no mark is synced
      // before its own time.
      clock.now += 3 * 3_600_000
      // Only the first phone may sync during these days. The second keeps its marks until after
      // the first billing, so late marks are certain to occur.
      if (isChance(50)) await phones[0]!.sync(isChance(50))
    }

    const month = async () =>
      (await send<DeliveryMonthBills>(`GET /delivery/month-bills?month=${MONTH}`)).data
    clock.now = Date.parse(`${MONTH}-31T20:00:00+05:30`)
    await send('POST /delivery/month-bills', { month: MONTH })
    clock.now += 3_600_000
    for (const { bill } of (await month()).items) {
      // Issuing about half leaves late marks to meet both issued and unissued bills.
      if (isChance(50)) await send(`POST /invoices/${bill.invoiceId}/issue`, {})
    }
    clock.now += 3_600_000
    for (const one of phones) {
      // The first sync may go unheard, the second never does, so a batch left unsettled is sent
      // again and answered.
      await one.sync(isChance(50))
      await one.sync()
    }
    // What came late for a household without a bill gets one now.
    await send('POST /delivery/month-bills', { month: MONTH })

    for (const subscriptionId of houses) {
      for (const day of DAYS) {
        // If no mark stands, `madeAt` is undefined and the comparison below fails, so a lost mark
        // is caught as well as an outdated one.
        const there = serverMarks(shop).find(markId({ subscriptionId, day }))
        const isOfDay = (mark: DeliveryMark) =>
          mark.subscriptionId === subscriptionId && mark.day === day
        for (const one of phones) {
          const last = one.all.findLast(isOfDay)
          if (!last || one.refused().some(isOfDay)) continue
          // It stands there, or a later one does.
          expect(there?.madeAt).toBeGreaterThanOrEqual(last.at)
        }
      }
    }
    expect(phones.flatMap((one) => one.waiting())).toEqual([])
    // Quantities are strings and need `Number`. The sum relies on a skipped mark counting as 0.
    const delivered = serverMarks(shop)
      .list()
      .reduce((sum, { quantity }) => sum + Number(quantity), 0)
    const billed = bills(shop)
      .list()
      .reduce((sum, { totalPaise }) => sum + totalPaise, 0)
    // Holds because the tax rate is 0 and the shop has no other bills. 59 single litres and one
    // double make 61, so 61 × 5800 = 353800 paise.
    expect(billed).toBe(delivered * PRICE)
  },
)
