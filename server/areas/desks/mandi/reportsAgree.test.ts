/*
 * Plays random seasons of mandi trade and checks that the reports, the committee's forms and the
 * books come to the same amounts. `season` draws deeds from dice that start from a seed, and does
 * them one after another over the routes, refused ones included. The test then reads the same
 * totals from several places and compares them exactly, with no allowance for rounding. Last it
 * makes sure that the season held the cases it is meant to cover, since empty reports would agree
 * as well.
 */
import { expect, test } from 'vitest'
import { sumOf } from '#/billing/sumOf'
import type { ProfitLoss } from '#/books/accounting/client'
import type { MandiCreditPass } from '#/desks/mandi/types/bills'
import type { FeeReturn, HisabPatrak } from '#/desks/mandi/types/committee'
import type { MandiFarmer, PattiPreview } from '#/desks/mandi/types/pattis'
import type { CommissionByProduce, MandiReportFigures } from '#/desks/mandi/types/reports'
import type { ContactLedger } from '#/masters/parties/client'
import { bills } from '#server/core/bills/bills'
import { trialBalance } from '#server/core/books/trialBalance'
import { pattis } from '#server/core/mandi/pattiRecords'
import { lots } from '#server/core/mandi/lots'
import { mandiSettingsOf, saveMandiSettings } from '#server/core/mandi/settings'
import { creditNotes } from '#server/core/notes/creditNotes'
import { dice } from '#server/demo/dice'
import { testYard, YARD_DAY as DAY } from '#server/demo/testYard'

/** A season with two farmers and two kinds of produce, in which everything is done in any order. */
async function season(seed: number) {
  const yard = await testYard()
  const { shop, send, make, farmer, buyer, wheat, lot, pay } = yard
  const roll = dice(seed)
  // An empty list rolls 1 and so gives undefined, not an error. The deeds below then send a call
  // that cannot succeed, and go on.
  const any = <Row>(rows: readonly Row[]): Row | undefined => rows[roll(rows.length || 1)]
  const debtor = { type: 'VENDOR', openingBalancePaise: -777_77, openingBalanceDate: '2026-12-01' }
  const farmers = [farmer, await make('/contacts', { displayName: 'Kanu', ...debtor })]
  const onions = await make('/products', { name: 'Onions', hsnCode: '0703', unit: 'QTL' })
  // The limit is in paise, so 3% holds up to 5,000 rupees. The slab with null has no upper end.
  const slabs = [
    { upToPaise: 500_000, bps: 300 },
    { upToPaise: null, bps: 123 },
  ]
  // These rates seldom give whole paise: 1.37% of 901 rupees is 1,234.37 paise. Reports that round
  // at different steps would drift apart here. The fee falls on the buyer in seasons 1 and 3, and
  // on the farmer in season 2.
  saveMandiSettings(shop, {
    ...mandiSettingsOf(shop),
    buyerCommissionBps: 137,
    marketFeeBps: 97,
    marketFeePaidBy: seed % 2 ? 'BUYER' : 'FARMER',
    buyerHamaliPerBagPaise: 333,
    commissionRules: [{ side: 'FARMER', productId: onions.id, slabs }],
  })
  // Credits about half the lines of some issued bill: a tenth of a charge, or 0.333 of the unit of
  // a produce line. With no bill or no line drawn there is nothing to credit, and the answers are
  // not checked for that. About two notes in three are passed on to the farmers; the others remain
  // the agent's cost.
  const credit = async () => {
    const bill = any(bills(shop).list({ where: { status: 'ISSUED' } }))
    const lines = (bill?.lines ?? [])
      .filter(() => roll(2))
      .map(({ id, isCharge }) => ({
        originalInvoiceLineId: id,
        quantity: isCharge ? '0.1' : '0.333',
      }))
    const note = { originalInvoiceId: bill?.id, reason: 'Short weight', lines }
    const { data } = await send<{ id: string } | undefined>('POST /credit-notes', note)
    await send(`POST /credit-notes/${data?.id}/issue`, {})
    if (roll(3)) await send(`POST /mandi/credit-notes/${data?.id}/pass`)
  }
  const deeds = [
    async () => {
      // The two sales take at most 4 and 5 quintals, so they fit in the 9 whatever is rolled.
      const id = lot(9, [1 + roll(4), 900 + roll(300), roll(5)], [1 + roll(5), 700 + roll(900)])
      const [contactId, productId] = [any(farmers)!.id, any([wheat, onions])!.id]
      // The lot is handed to the drawn farmer and produce only after its sales are made.
      lots(shop).change(id, { contactId, productId })
    },
    async () => {
      const contactId = any(farmers)!.id
      const { data } = await send<MandiFarmer>(`GET /mandi/farmers/${contactId}`)
      const lotIds = data.lotsToSettle.slice(0, 1 + roll(3)).map(({ id }) => id)
      const deductions = [{ head: 'Tea', bps: 1 + roll(100) }]
      const body = { contactId, lotIds, pattiDate: DAY, advanceRecoveredPaise: 0, deductions }
      // Asked first with no advance taken back, to learn how much is suggested. The patti then
      // recovers either all of that or nothing.
      const { data: preview } = await send<PattiPreview | undefined>(
        'POST /mandi/pattis/preview',
        body,
      )
      const advanceRecoveredPaise = roll(2) * (preview?.suggestedAdvancePaise ?? 0)
      await send('POST /mandi/pattis', { ...body, advanceRecoveredPaise })
    },
    async () => {
      const body = { contactId: buyer.id, day: DAY }
      const { data } = await send<{ invoiceId: string } | undefined>(
        'POST /mandi/buyer-bills',
        body,
      )
      await send(`POST /invoices/${data?.invoiceId}/issue`, {})
    },
    credit,
    async () =>
      send(`POST /mandi/pattis/${any(pattis(shop).list())?.id}/cancel`, { reason: 'Wrong' }),
    async () => pay(`pattis/${any(pattis(shop).list())?.id}/pay`, 1 + roll(2000_00)),
    async () => pay(`farmers/${any(farmers)!.id}/advance`, 1 + roll(500_00)),
  ]
  // One at a time, because the deeds share one set of dice and pick from records that earlier
  // deeds left. Run side by side, a seed would no longer stand for one season.
  for (let turn = 0; turn < 80; turn++) await any(deeds)?.()
  // No patti has these yet.
  for (let turn = 0; turn < 4; turn++) await credit()
  return { ...yard, farmers }
}

test.each([1, 2, 3])(
  'the reports, the committee and the books agree to the paisa (%i)',
  async (seed) => {
    const { shop, send, farmers } = await season(seed)
    const ask = async <Answer>(path: string) => (await send<Answer>(`GET /${path}`)).data
    const { commission, marketFee, hamali } = await ask<MandiReportFigures>('mandi/reports')
    const byProduce = await ask<CommissionByProduce>('mandi/commission-by-produce')
    const days = `from=2026-12-01&to=${DAY}`
    const hisab = await ask<HisabPatrak>(`mandi/forms/hisab-patrak?${days}`)
    const fees = await ask<FeeReturn>('mandi/forms/market-fee-return?month=2026-12')
    expect([byProduce.totals.totalPaise, hisab.totals.commissionPaise]).toEqual([
      commission.totalPaise,
      commission.totalPaise,
    ])
    // The amount owed to the committee can equal the whole fee only because no deed of the season
    // pays any of it.
    expect([
      sumOf(fees.rows, ({ feePaise }) => feePaise),
      fees.account.owedAtMonthEndPaise,
      hisab.totals.marketFeePaise,
    ]).toEqual(Array.from({ length: 3 }, () => marketFee.totalPaise))

    // What was credited to buyers costs the agent what no farmer bears of it, whether or not a patti has it yet.
    const made = pattis(shop).list({ where: { status: 'MADE' } })
    const notes = creditNotes(shop).list({ where: { status: 'ISSUED' } })
    const passes = await Promise.all(
      notes.map(({ id }) => ask<MandiCreditPass>(`mandi/credit-notes/${id}/pass`)),
    )
    // Only shares that were passed on count as borne by a farmer.
    const borne = passes.flatMap((pass) => pass.farmers.filter(({ passed }) => passed))
    const credited = notes.flatMap(({ lines }) => lines.filter(({ isCharge }) => !isCharge))
    const tea = made.flatMap(({ deductionLines }) =>
      deductionLines.filter(({ head }) => head === 'Tea'),
    )
    const { netProfitPaise, income } = await ask<ProfitLoss>(
      `accounting/reports/profit-loss?${days}`,
    )
    // Rounding of bills is in the profit but in none of the reports, so it is taken out first. A
    // season without such a line counts 0.
    const rounded = income.lines.find(({ name }) => name === 'Round-off')?.amountPaise ?? 0
    // What the agent keeps, less the produce credited that no farmer bears. If 100 is credited and
    // farmers bear 60 of it, the profit is 40 lower.
    expect(netProfitPaise - rounded).toBe(
      commission.totalPaise +
        marketFee.totalPaise +
        (hamali.totalPaise ?? 0) +
        sumOf(tea, ({ paise }) => paise) +
        sumOf(borne, ({ producePaise }) => producePaise) -
        sumOf(credited, ({ taxableAmountPaise }) => taxableAmountPaise),
    )
    expect(trialBalance(shop, DAY).balanced).toBe(true)
    for (const { id } of farmers) {
      const { khata } = await ask<MandiFarmer>(`mandi/farmers/${id}`)
      const { closingBalancePaise } = await ask<ContactLedger>(`contacts/${id}/ledger`)
      // The ledger and the khata see one debt from opposite sides, hence the opposite sign. It is
      // written as 0 minus the balance because `toBe` tells -0 from 0, and negating a zero balance
      // would give -0.
      expect(closingBalancePaise).toBe(0 - (khata?.balancePaise ?? 0))
    }
    expect(made.length).toBeGreaterThan(0)
    // Of the credits passed on, some must have a patti number and some none. The credits made
    // after the last turn are there for the second kind.
    expect(new Set(borne.map(({ pattiNumber }) => pattiNumber !== null)).size).toBe(2)
  },
)
