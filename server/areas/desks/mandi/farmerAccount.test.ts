/*
 * Checks that a farmer's account stays whole through advances, pattis, earlier payments and
 * cancellations. The first test does 120 random deeds for each of three seeds and compares the
 * farmer's page with its own parts after each one, then with the ledger and the trial balance at
 * the end. The other two follow single cases through the same routes: an advance for a merged
 * farmer, and the day on which returned cash may be booked.
 */
import { expect, test } from 'vitest'
import { addDays } from '#/billing/lawDays'
import type { MandiFarmer, MandiPatti } from '#/desks/mandi/types/pattis'
import type { ContactLedger } from '#/masters/parties/client'
import { trialBalance } from '#server/core/books/trialBalance'
import { expenses } from '#server/core/expenses/entries'
import { lots } from '#server/core/mandi/lots'
import { pattis } from '#server/core/mandi/pattiRecords'
import { chooseAccess } from '#server/frame/access'
import { dice } from '#server/demo/dice'
import { testYard, YARD_DAY as DAY } from '#server/demo/testYard'

test.each([1, 2, 3])(
  'whatever is done in whatever order, a farmer’s account adds up (%i)',
  async (seed) => {
    const { shop, send, farmer, lot, patti, pay, page } = await testYard()
    const roll = dice(seed)
    // With no rows the dice is rolled for 1 instead of 0, and the result is undefined. A deed may
    // then ask for a patti called undefined, and the account must add up after such a request too.
    const any = <Row>(rows: readonly Row[]): Row | undefined => rows[roll(rows.length || 1)]
    const deeds = [
      async () => lot(1 + roll(9), [1, 900 + roll(300), roll(3)]),
      async ({ lotsToSettle }: MandiFarmer) =>
        patti(
          lotsToSettle.slice(0, 1 + roll(3)).map(({ id }) => id),
          {
            advanceRecoveredPaise: roll(2) * roll(700_00),
            deductions: [{ head: 'Tea', paise: 1 + roll(90_00) }],
            ...(roll(2) && { unsoldPart: 'RETURN' }),
          },
        ),
      async () => pay(`farmers/${farmer.id}/advance`, 1 + roll(900_00)),
      async () => pay(`farmers/${farmer.id}/advance-back`, 1 + roll(700_00)),
      async () => pay(`farmers/${farmer.id}/earlier-payment`, 1 + roll(300_00)),
      async ({ pattis: own }: MandiFarmer) => pay(`pattis/${any(own)?.id}/pay`, 1 + roll(1500_00)),
      async ({ pattis: own }: MandiFarmer) =>
        send(`POST /mandi/pattis/${any(own)?.id}/cancel`, { reason: 'Wrong' }),
      async () => {
        // Picks among all the shop's expenses and voids one through the finance route, so the
        // account must also hold when money is undone from outside the farmer's own page.
        const id = any(expenses(shop).list())?.id
        await send(`POST /finance/expenses/${id}/void`, { reason: 'Wrong' })
      },
    ]
    for (let turn = 0; turn < 120; turn++) {
      // The page is read just before the deed, so that lots and pattis are picked from the present
      // state, and once more after it for the checks.
      await any(deeds)?.(await page())
      const { khata, advanceLeftPaise, pattis: own, earlier } = await page()
      expect(advanceLeftPaise).toBeGreaterThanOrEqual(0)
      expect(earlier?.remainingPaise).toBeGreaterThanOrEqual(0)
      // Starts from what is left of the earlier balance and adds what is due on each patti. With
      // 100 left from earlier, 500 due and an advance of 200 open, the khata must say 400.
      const owed = own.reduce((sum, { duePaise }) => sum + duePaise, earlier?.remainingPaise ?? 0)
      expect(khata?.balancePaise).toBe(owed - advanceLeftPaise)
    }
    const { data } = await send<ContactLedger>(`GET /contacts/${farmer.id}/ledger`)
    // The contact's ledger counts from the other side, so its sign is reversed. Subtracting from 0
    // matters when the balance is nil: a plain minus would give -0, which toBe does not take for
    // 0.
    expect(data.closingBalancePaise).toBe(0 - ((await page()).khata?.balancePaise ?? 0))
    expect(trialBalance(shop, DAY).balanced).toBe(true)

    const made = pattis(shop).list({ where: { status: 'MADE' } })
    // Makes sure that enough pattis survived the cancelling for the loop below to prove something.
    expect(made.length).toBeGreaterThan(2)
    for (const { id, netPaise } of made) {
      const { data: one } = await send<MandiPatti>(`GET /mandi/pattis/${id}`)
      const sold = one.lots.flatMap(({ sales }) => sales)
      expect(sold.reduce((sum, { amountPaise }) => sum + amountPaise, 0)).toBe(one.grossPaise)
      expect(one.paidPaise).toBeLessThanOrEqual(netPaise)
    }
    // No bag is charged twice, however often a lot was carried on.
    const came = lots(shop).list({ where: { carriedFromLotId: null } })
    const charged = made.reduce((sum, { bags }) => sum + bags, 0)
    expect(charged).toBeLessThanOrEqual(came.reduce((sum, { bags }) => sum + bags, 0))
  },
)

test('an advance for a farmer who was merged meanwhile is taken back from the one who stays', async () => {
  const { send, make, farmer, page, pay } = await testYard()
  const twin = await make('/contacts', { displayName: 'Ramu (Vasad)', type: 'VENDOR' })
  await send('POST /merge', { kind: 'party', keepId: farmer.id, removeId: twin.id })
  // One that waited on a phone without a signal, and one from a page that stood open.
  const advance = { amountPaise: 7_350_00, source: 'CASH', paidOn: DAY }
  // Sent with the time at which it was written down, and to the id of the contact that has been
  // merged away.
  const late = { 'X-Recorded-At': `${DAY}T05:00:00Z` }
  await send(`POST /mandi/farmers/${twin.id}/advance`, advance, late)
  expect(await page()).toMatchObject({ advanceLeftPaise: 7_350_00 })
  await pay(`farmers/${twin.id}/advance`, 1_000_00)
  expect(await page()).toMatchObject({ advanceLeftPaise: 8_350_00 })
  // The old id opens the page of the farmer who stays, with both sums on it: 7350.00 and 1000.00.
  const { data: stoodOpen } = await send(`GET /mandi/farmers/${twin.id}`)
  expect(stoodOpen).toMatchObject({ advanceLeftPaise: 8_350_00 })

  // Contacts themselves do not follow the merge: restoring the twin gives back the twin under its
  // own id.
  expect((await send(`POST /contacts/${twin.id}/restore`, {})).data).toMatchObject({
    id: twin.id,
    isActive: true,
  })
})

test('cash that a farmer brings back goes into the drawer of the day on which he comes', async () => {
  const { shop, join, farmer, pay } = await testYard()
  await pay(`farmers/${farmer.id}/advance`, 9_000_00)
  const clerk = join(shop, 'staff')
  // The clerk gets this one right and no more, so the refusal below comes from the day and not
  // from a lack of rights.
  chooseAccess(shop, clerk.id, { boxes: ['purchases.write'] })
  const back = (source: string, paidOn: string) =>
    clerk.send(`POST /mandi/farmers/${farmer.id}/advance-back`, {
      amountPaise: 2_000_00,
      source,
      paidOn,
    })
  const yesterday = addDays(DAY, -1) ?? ''
  // Cash dated yesterday would change a drawer whose day is over. Money through the bank may carry
  // that date, and cash may come in today.
  expect((await back('CASH', yesterday)).details?.code).toBe('MONEY_RECEIVED')
  expect([(await back('BANK', yesterday)).error, (await back('CASH', DAY)).error]).toEqual([
    undefined,
    undefined,
  ])
})
