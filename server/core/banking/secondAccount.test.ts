/*
 * Records money that went through a bank without saying which account, then checks that statement
 * lines of the second account can claim it. Each case supplies a trade, an action and the signed
 * paise it moves. Matching the lines brings those sums into that account's held money, and
 * ignoring the same lines takes them out again.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { setRegistered } from '../business/registrations'
import { heldAt } from './places'
import { ignore, matchEntries, reconciliationOf } from './reconcile'
import { statementRows } from './statementLines'

const DAY = '2026-12-01'

test.each([
  [
    'a pawn loan',
    'jewellery',
    async ({ make }: ReturnType<typeof testShop>) => {
      const { id: contactId } = await make('/contacts', { displayName: 'Meena', stateCode: '24' })
      const items = [{ description: 'Chain', metal: 'GOLD', purity: '22K', weightG: '11' }]
      const loan = { contactId, items, principalRs: '30000', ratePctMonth: '2', mode: 'BANK' }
      const { id } = await make('/jewellery/girvi', loan)
      const back = { kind: 'PRINCIPAL', amountRs: '12500', mode: 'UPI' }
      await make(`/jewellery/girvi/${id}/payments`, back)
    },
    [-30_000_00, 12_500_00],
  ],
  [
    'a recharge wallet',
    'services',
    async ({ make }: ReturnType<typeof testShop>) => {
      await make('/recharge/wallet', { kind: 'TOPUP', amountPaise: 7_000_00, cash: false })
    },
    [-7_000_00],
  ],
] as const)(
  'the money of %s is found in the second bank account, and leaves it again',
  async (...of) => {
    const [, trade, act, moved] = of
    const server = testShop(trade, `${DAY}T06:00:00Z`)
    const { make, shop } = server
    setRegistered(shop, 'girvi')
    await make('/bank-accounts', { name: 'HDFC', type: 'BANK' })
    // Keeps the two accounts from being made at the same instant.
    server.clock.now += 1000
    const { id: second } = await make('/bank-accounts', { name: 'SBI', type: 'BANK' })
    await act(server)
    // The sign picks the side: -30_000_00 becomes a debit of 3000000 paise and a credit of 0.
    const lines = moved.map((paise, order) =>
      statementRows(shop).add({
        accountId: second,
        txnDate: DAY,
        narration: `Line ${order}`,
        reference: null,
        creditPaise: Math.max(0, paise),
        debitPaise: Math.max(0, -paise),
        balancePaise: null,
        order,
        isIgnored: false,
        matched: [],
      }),
    )
    const held = () => heldAt(shop).get(second)?.paise ?? 0
    // Unmatched lines alone must not count as held money.
    expect(held()).toBe(0)
    for (const { id, creditPaise, debitPaise } of lines) {
      // Read anew for each line, since the match before it changes what is still unmatched.
      const { unmatchedBook } = await reconciliationOf(shop, second)
      const entry = unmatchedBook.find(
        ({ inPaise, outPaise }) => inPaise === creditPaise && outPaise === debitPaise,
      )
      matchEntries(shop, second, id, [{ kind: entry!.kind, id: entry!.id }])
    }
    // For the pawn loan, -3000000 + 1250000 leaves -1750000 paise.
    expect(held()).toBe(moved.reduce((sum, paise) => sum + paise, 0))
    for (const { id } of lines) ignore(shop, second, id, true)
    expect(held()).toBe(0)
  },
)
