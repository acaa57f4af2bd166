/*
 * Checks late interest, tax kept back at payment, and the correction of questioned GST rates,
 * through the same routes that a client calls. openShop gives each test a shop of its own with a
 * movable clock, and the helpers share one member, who is replaced whenever the day changes.
 * Amounts are in paise, so 23_600_00 stands for 23,600 rupees.
 */
import { expect, test } from 'vitest'
import type { InterestOverdue, LedgerAccount, TaxDeductionReport } from '#/books/accounting/client'
import type { Gstr1, GstFlag } from '#/tax/returns/client'
import { issueDebit } from '../../core/notes/issueDebit'
import { testShop } from '../../demo/testShop'

function openShop(start: string) {
  const { shop, clock, join } = testShop('retail', start)
  let member = join(shop)
  // Fails the test at once when the answer has an error, so a broken step of the preparation shows
  // where it happens. A request that ought to be refused goes through refusal instead, which gives
  // back just the code.
  const ask = async <Answer>(route: string, body?: object): Promise<Answer> => {
    const answer = await member.send<Answer>(route, body)
    expect(answer.error).toBeUndefined()
    return answer.data
  }
  const refusal = async (route: string, body: object) =>
    (await member.send(route, body)).details?.['code']
  // Six in the morning UTC is 11:30 in India, so the day is the same in both. The member joins
  // again after the clock has moved, and ask and refusal pick up the new one because they read the
  // shared variable at each call.
  const on = (day: string) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    member = join(shop)
  }
  const sell = async (rupees: number, dueDate?: string, more: object = {}) => {
    // The spread stands after the name, the HSN code and the rate, so a test can replace these,
    // but before the price, which comes from the first argument whatever is in it.
    const { id: productId } = await ask<{ id: string }>('POST /products', {
      name: 'Bucket',
      hsnCode: '3924',
      defaultGstRateBps: 1800,
      ...more,
      sellingPricePaise: rupees * 100,
    })
    const { id: contactId } = await ask<{ id: string }>('POST /contacts', {
      displayName: 'Asha',
      stateCode: '24',
    })
    const { id } = await ask<{ id: string }>('POST /invoices', {
      contactId,
      invoiceDate: new Date(clock.now).toISOString(),
      dueDate,
      lines: [{ productId, quantity: '1' }],
    })
    await ask(`POST /invoices/${id}/issue`, {})
    return { id, contactId }
  }
  return { shop, ask, refusal, on, sell }
}

test('interest runs from the due day, and what a note has charged is not charged again', async () => {
  const { shop, ask, refusal, on, sell } = openShop('2026-05-26T06:00:00Z')
  const { id: invoiceId, contactId } = await sell(20_000, '2026-06-10T00:00:00Z')
  await ask('PUT /accounting/interest-overdue/settings', { defaultRateBps: 1500 })
  const late = () => ask<InterestOverdue>('GET /accounting/interest-overdue')
  on('2026-06-10')
  expect((await late()).parties).toEqual([])
  on('2026-08-24')
  // 20,000 with 18 % GST makes 23,600 owed. From 10 June to 24 August are 75 days, and 23,600 × 15
  // % × 75 / 365 is 727.40.
  expect(await late()).toMatchObject({
    totalOutstandingPaise: 23_600_00,
    totalInterestPaise: 727_40,
    parties: [{ rateSource: 'shop', invoices: [{ daysOverdue: 75 }] }],
  })
  const draft = () =>
    ask<{ id: string }>('POST /accounting/interest-overdue/debit-note', { invoiceId })
  // The note is still a draft here, yet its interest already counts as charged: the sum falls to 0
  // and a second note for the same day is refused.
  const { id: note } = await draft()
  expect((await late()).totalInterestPaise).toBe(0)
  expect(await refusal('POST /accounting/interest-overdue/debit-note', { invoiceId })).toBe(
    'NO_INTEREST',
  )
  on('2026-09-23')
  // Thirty more days have passed since the note: 23,600 × 15 % × 30 / 365 is 290.96. Had the count
  // begun at the due day again, it would be 105 days.
  expect((await late()).totalInterestPaise).toBe(290_96)
  // The note itself bears no interest, though the bill owes it now.
  issueDebit(shop, note)
  expect(await late()).toMatchObject({
    totalOutstandingPaise: 23_600_00 + 858_32,
    totalInterestPaise: 290_96,
  })
  // A rate of 0 is a rate of its own and must not be taken for a missing one, or the shop's 15 %
  // would apply again.
  await ask(`PUT /accounting/interest-overdue/parties/${contactId}`, { rateBps: 0 })
  expect((await late()).parties[0]).toMatchObject({ rateSource: 'party', interestPaise: 0 })
})

test('tax that was kept back is reported by its section, and declarations beside it', async () => {
  const { ask } = openShop('2026-08-05T06:00:00Z')
  const { id: bill } = await ask<{ id: string }>('POST /purchases/bills', {
    vendorName: 'Patel Transport',
    billDate: '2026-08-01',
    tcsPaise: 12_00,
    lines: [{ description: 'Freight', quantity: '1', unitCostPaise: 90_000_00, gstRateBps: 0 }],
  })
  const pay = (amountPaise: number, tds: object) =>
    ask(`POST /purchases/bills/${bill}/payments`, { amountPaise, mode: 'BANK', ...tds })
  await pay(50_000_00, { tdsPaise: 500_00, tdsSection: '194C' })
  await pay(10_000_00, { tdsPaise: 100_00, tdsSection: '194C' })
  await pay(20_000_00, {
    tdsDeclaration: '194C6',
    tdsDeclarationPan: 'ABCDE1234F',
    tdsSection: '194C',
  })
  const report = (tax: string, direction: string) =>
    ask<TaxDeductionReport>(`GET /accounting/${tax}?direction=${direction}`)
  // The gross is 50,000 + 10,000, the two payments from which tax was kept. The 20,000 paid on a
  // declaration bears none, so it is listed apart and is not in the count of 2.
  expect(await report('tds', 'payable')).toMatchObject({
    totalGrossPaise: 60_000_00,
    totalTdsPaise: 600_00,
    sections: [{ section: '194C', parties: [{ partyName: 'Patel Transport', count: 2 }] }],
    declarations: [{ pan: 'ABCDE1234F', amountPaise: 20_000_00 }],
  })
  expect((await report('tcs', 'paid')).totalTdsPaise).toBe(12_00)
  // On the 7th it goes to the government, and is owed no more.
  await ask('POST /accounting/journal', {
    entryDate: '2026-08-05',
    narration: 'TDS of July',
    idempotencyKey: 'jv-1',
    lines: [
      { accountCode: '2210', debitPaise: 600_00 },
      { accountCode: '1110', creditPaise: 600_00 },
    ],
  })
  const { accounts } = await ask<{ accounts: LedgerAccount[] }>('GET /accounting/ledgers')
  // The payments put 500 + 100 on account 2210, and the journal's debit of 600 brings it to zero.
  expect(accounts.find(({ code }) => code === '2210')?.balancePaise).toBe(0)
  expect((await report('tds', 'receivable')).sections).toEqual([])
})

test('a questioned rate is corrected by a note, or by a new draft while nothing hangs on the bill', async () => {
  const { ask, refusal, sell } = openShop('2026-08-05T06:00:00Z')
  // Cement bears 18 %.
  const wrong = { hsnCode: '2523', defaultGstRateBps: 500 }
  const [first, second] = [await sell(1_000, undefined, wrong), await sell(2_000, undefined, wrong)]
  const flags = async () => (await ask<{ items: GstFlag[] }>('GET /gst-review/flags')).items
  // Flags come newest first, so the second sale stands before the first.
  const [newer, older] = await flags()
  const right = { correctedRateBps: 1800 }
  const { correction } = await ask<{ correction: { number: string } }>(
    `POST /gst-review/flags/${older!.id}/correct`,
    right,
  )
  expect(correction.number).toMatch(/^SDN/)
  // The bill was 1,050 with 5 % on 1,000. The note adds the missing 130, so that 1,180 is due, as
  // 18 % would have given.
  expect(await ask(`GET /invoices/${first.id}`)).toMatchObject({ balanceDuePaise: 1180_00 })
  expect((await flags()).map(({ id }) => id)).toEqual([newer!.id])

  const { draftId } = await ask<{ draftId: string }>(
    `POST /gst-review/flags/${newer!.id}/cancel-reissue`,
    { ...right, correctedHsnCode: '25232930' },
  )
  expect(await ask(`GET /invoices/${second.id}`)).toMatchObject({ status: 'CANCELLED' })
  expect(await ask(`GET /invoices/${draftId}`)).toMatchObject({
    status: 'DRAFT',
    totalPaise: 2360_00,
    lines: [{ gstRateBps: 1800, hsnCode: '25232930' }],
  })
  expect(await flags()).toEqual([])
  expect(await refusal(`POST /gst-review/flags/${older!.id}/correct`, right)).toBe('NOT_FOUND')
  const gstr1 = await ask<Gstr1>('GET /billing-reports/gstr-1?from=2026-08-01&to=2026-08-31')
  // Just the first sale is left in the return, with its whole 1,000 at the corrected rate. The
  // second bill is cancelled, and the draft in its place has not been issued.
  expect(gstr1.b2cs).toMatchObject([{ rateBps: 1800, taxablePaise: 1000_00 }])
})
