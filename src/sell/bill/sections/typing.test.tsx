/*
 * Checks the money parts of the bill screen through what a user sees and types. Most cases build a
 * draft, derive the bill from it with a test shop, show a section and read the rupee texts. The
 * first case instead runs real changes through changeBill and looks at the draft that results.
 * Customers and advances are written to the store, so those cases wait for it.
 */
import { act, cleanup, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, it, onTestFinished } from 'vitest'
import { showScreen } from '#test/showScreen'
import { localCredit } from '#/billing/localCredit'
import { paidByInvoice } from '#/billing/paymentState'
import { database, payments } from '#/store/database'
import { addCustomer } from '#/store/writes/parties'
import { holdTrade } from '#/trade/currentTrade'
import { tradeView } from '#/trade/rules/tradeView'
import { type BillDraft, EMPTY_DRAFT } from '../draft/BillDraft'
import { newServiceRow } from '../draft/billRow'
import { changeBill } from '../draft/changeBill'
import { deriveBill } from '../estimate/deriveBill'
import { testBillShop } from '../estimate/testBill'
import { ExtraCharges } from './ExtraCharges'
import { Instalments } from './Instalments'
import { PaidNow } from './PaidNow'
import { TotalsSection } from './TotalsSection'

it('keeps an amount when the next control is touched at once', async () => {
  // Kept outside the component so that the test can read the draft after each step.
  let draft: BillDraft = {
    ...EMPTY_DRAFT,
    isPaidNow: true,
    charges: [{ name: 'Freight', amount: '', rate: '18', sac: '996791' }],
  }
  function Bill() {
    const [shown, show] = useState(draft)
    // Each change builds on the outer draft and not on the state of the last render. Two changes
    // in one go, a typed amount and then a chosen rate, therefore both last.
    const change = (next: Parameters<typeof changeBill>[1]) => {
      draft = changeBill(draft, next)
      show(draft)
    }
    const { trade } = testBillShop()
    return (
      <>
        <ExtraCharges charges={shown.charges} itemRates={[]} trade={trade} change={change} hasTax />
        <PaidNow isPaidNow paid={shown.paid} wrongPaid={[]} change={change} />
      </>
    )
  }
  const user = showScreen(<Bill />)
  // No pause and no separate step to leave the box: the click on the rate follows the typing
  // directly, and 250 must still be there with the new 5%.
  await user.type(screen.getByLabelText('Amount for Freight'), '250')
  await user.click(screen.getByRole('radio', { name: '5%' }))
  expect(draft.charges).toMatchObject([{ amount: '250', rate: '5' }])

  await user.click(screen.getByRole('button', { name: /^Cash/ }))
  await user.type(screen.getByLabelText('Cash ₹'), '500')
  await user.click(screen.getByRole('radio', { name: 'UPI' }))
  await user.click(screen.getByText('+ Add payment type'))
  // Changing the source keeps the 500. An added row is expected to take a source that no row has
  // yet: CASH once the first has become UPI, and CARD after that.
  expect(draft.paid).toEqual([
    { source: 'UPI', amount: '500' },
    { source: 'CASH', amount: '' },
  ])
  await user.click(screen.getByText('+ Add payment type'))
  expect(draft.paid.at(-1)).toEqual({ source: 'CARD', amount: '' })
})

it('asks nobody for money whose user may take none', () => {
  // The held trade outlives a single render, so it is put back for the tests that follow.
  // Registered first, this runs even when an expectation below fails.
  onTestFinished(() => act(() => holdTrade({})))
  showScreen(<PaidNow isPaidNow={false} paid={EMPTY_DRAFT.paid} wrongPaid={[]} change={() => {}} />)
  screen.getByText('Paid now')
  // Nothing is rendered anew by the test here: the section on the screen has to follow the held
  // trade by itself.
  act(() => holdTrade({ myBoxes: ['billing.write'] }))
  expect(screen.queryByText('Paid now')).toBeNull()
})

it('offers a service charge until the shop switches it off', () => {
  const offered = (isOn: boolean) => {
    const trade = tradeView('restaurant', null, { 'bill.serviceCharge': isOn })
    showScreen(<ExtraCharges charges={[]} itemRates={[]} trade={trade} change={() => {}} hasTax />)
    return screen.queryAllByText('+ Service charge').length
  }
  // The switched-off case goes first. The helper does not clean up between its two calls, so a
  // button left from the other case would be counted again.
  expect([offered(false), offered(true)]).toEqual([0, 1])
})

/**
 * Prices are in paise, so 14_999_00 is ₹14,999.00. Exempt and at a zero rate, the item adds no
 * tax, and the expected totals can be worked out from the price alone.
 */
const FRIDGE = {
  id: 'fridge',
  name: 'Fridge',
  sku: null,
  sacCode: '998713',
  unit: null,
  sellingPricePaise: 14_999_00,
  defaultGstRateBps: 0,
  isGstExempt: true,
  gstRateChanges: null,
}

it('asks for no money that an old phone pays, at once or in instalments', () => {
  const tradeFields = { instalments: '4', oldItemRs: '5000' }
  const phone = { ...FRIDGE, sellingPricePaise: 20_000_00 }
  const draft = {
    ...EMPTY_DRAFT,
    options: { tradeFields },
    rows: [newServiceRow(phone, '1', true)],
  }
  const shop = testBillShop('retail')
  showScreen(<Instalments draft={draft} bill={deriveBill(draft, shop)} />)
  // ₹20,000 in four parts is ₹5,000 each. The old phone is worth one of them, which leaves three.
  expect(screen.getAllByText('₹5,000.00')).toHaveLength(3)

  const paid = { ...EMPTY_DRAFT, isPaidNow: true, options: draft.options, rows: draft.rows }
  const bill = deriveBill(paid, shop)
  showScreen(
    <TotalsSection
      {...{ draft: paid, shop, bill }}
      preview={null}
      change={() => {}}
      pick={() => {}}
    />,
  )
  // Paid at once, the same phone leaves 20,000 − 5,000 = ₹15,000.
  expect(screen.getByText('Customer pays now').nextSibling?.textContent).toBe('₹15,000.00')
})

it('says that a finance company will owe what is left, and plans no months with the customer', async () => {
  const service = newServiceRow(FRIDGE, '1', true)
  const customer = await addCustomer({ name: 'Ramila' })
  const shop = testBillShop('retail')
  const owes = (tradeFields: Record<string, string>) => {
    // Takes the last screen away, since getByText throws when it finds the same text twice.
    cleanup()
    const draft = { ...EMPTY_DRAFT, customer, rows: [service], options: { tradeFields } }
    const section = { draft, shop, bill: deriveBill(draft, shop), preview: null }
    showScreen(<TotalsSection {...section} change={() => {}} pick={() => {}} />)
    return [
      screen.getByText(/^On credit: /).textContent,
      screen.queryByText('Pay in 9 monthly instalments') !== null,
    ]
  }
  expect(owes({ instalments: '9' })).toEqual(['On credit: Ramila will owe ₹14,999.00.', true])
  // The amount stays the same; a financer changes who owes it and removes the monthly plan.
  expect(owes({ instalments: '9', emiFinancer: 'Narmada Finance' })).toEqual([
    'On credit: Narmada Finance will owe ₹14,999.00.',
    false,
  ])
})

it('tells whoever takes the money what the customer has paid ahead', async () => {
  const customer = await addCustomer({ name: 'Nirmala' })
  const shop = testBillShop()
  const rows = [newServiceRow(FRIDGE, '1', true)]
  const draft = { ...EMPTY_DRAFT, customer, rows, isPaidNow: true }
  // The money paid ahead equals the bill, so the whole ₹14,999 is expected to come off.
  const ahead = { termsDays: null, now: Date.now(), limitPaise: null, aheadPaise: 14_999_00 }
  const credit = localCredit([], paidByInvoice([]), { ...ahead, billPaise: 14_999_00 })
  // The credit made here replaces whatever deriveBill worked out, so the section reads these
  // figures.
  const section = { draft, shop, bill: { ...deriveBill(draft, shop), credit }, preview: null }
  showScreen(<TotalsSection {...section} change={() => {}} pick={() => {}} />)
  expect(screen.getByText('Paid on account').nextSibling?.textContent).toBe('-₹14,999.00')
})

it('asks for what money on account leaves open, and takes it off nothing that others pay', async () => {
  const customer = await addCustomer({ name: 'Kamla' })
  const rows = [newServiceRow({ ...FRIDGE, sellingPricePaise: 1_850_00 }, '1', true)]
  const debts = { bills: [], paid: paidByInvoice([]), openingPaise: 0, cashTodayPaise: 0 }
  const shop = testBillShop('retail', { debts: { ...debts, aheadPaise: 640_00 } })
  // null means a bill on credit, while an empty string means paid now with no amount typed. The
  // result holds the money taken from the account, what is paid now and the line about credit,
  // with undefined for what is not shown.
  const told = (typed: string | null, tradeFields: Record<string, string> = {}) => {
    cleanup()
    const paid = [{ source: 'CASH' as const, amount: typed ?? '' }]
    const made = { ...EMPTY_DRAFT, customer, rows, paid, options: { tradeFields } }
    const draft = { ...made, isPaidNow: typed !== null }
    const section = { draft, shop, bill: deriveBill(draft, shop), preview: null }
    showScreen(<TotalsSection {...section} change={() => {}} pick={() => {}} />)
    const beside = (label: string) => screen.queryByText(label)?.nextSibling?.textContent
    const owes = screen.queryByText(/^On credit: /)?.textContent
    return [beside('Paid on account'), beside('Customer pays now'), owes]
  }
  const owes = (who: string, rupees: string) => `On credit: ${who} will owe ₹${rupees}.`
  // Of ₹1,850, the ₹640 on account goes first and 1,210 is left to pay.
  expect(told('')).toEqual(['-₹640.00', '₹1,210.00', undefined])
  // A typed amount comes before the account: 1,850 − 1,500 leaves 350 to take from it, and nothing
  // for 1,850.
  expect(told('1500')).toEqual(['-₹350.00', '₹1,500.00', undefined])
  expect(told('1850')).toEqual([undefined, undefined, undefined])
  // 640 and 1,000 make 1,640, so Kamla owes the other 210.
  expect(told('1000')).toEqual(['-₹640.00', '₹1,000.00', owes('Kamla', '210.00')])
  const onFinance = told(null, { emiFinancer: 'Sona Finance' })
  // The finance company owes the full price, and the customer's money on account is not touched.
  expect(onFinance).toEqual([undefined, undefined, owes('Sona Finance', '1,850.00')])
  // The old item comes off before the account does: 1,850 − 400 − 640 = 810. One worth 1,500
  // leaves 350, which the account covers in full.
  expect(told('', { oldItemRs: '400' })).toEqual(['-₹640.00', '₹810.00', undefined])
  expect(told('', { oldItemRs: '1500' })).toEqual(['-₹350.00', '₹0.00', undefined])
  // Called for the screen it leaves behind. Four parts of 1,850 are 462.50 each; 640 pays the
  // first and 177.50 of the second, so 285 remains there and two whole parts follow.
  told(null, { instalments: '4' })
  const months = screen.getAllByText(/^\d\. /).map((row) => row.nextSibling?.textContent)
  expect(months).toEqual(['₹285.00', '₹462.50', '₹462.50'])
})

// The two entries of the last column are for a bill on credit and for one paid now, in that order;
// null means that no advance is mentioned.
it.each([
  ['SO/26-27/0003', 'Kamla', [/make the bill there/, /make the bill there/]],
  ['SO/26-27/0003', 'Walk-in customer', [null, null]],
  // What is left on credit it pays by itself.
  ['Booking Kamla', 'Kamla', [null, /put that much on credit/]],
])('names what was paid ahead on %s beside “Paid now”: %s', async (reference, name, told) => {
  const customer = await addCustomer({ name })
  const taken = { contact_id: customer.id, amount_paise: 750_00, unapplied_paise: 750_00 }
  await database.write(() => payments.create({ ...taken, reference, is_advance: true }))
  const shop = testBillShop()
  for (const [at, words] of told.entries()) {
    cleanup()
    const rows = [newServiceRow(FRIDGE, '1', true)]
    const draft = { ...EMPTY_DRAFT, customer, rows, isPaidNow: at === 1 }
    const section = { draft, shop, bill: deriveBill(draft, shop), preview: null }
    showScreen(<TotalsSection {...section} change={() => {}} pick={() => {}} />)
    if (words) expect((await screen.findByText(/^₹750.00 advance/)).textContent).toMatch(words)
    else {
      // Lets a read of the payments finish first. Otherwise the text could be missing merely
      // because nothing had been loaded yet.
      await act(() => payments.query().fetch())
      expect(screen.queryByText(/advance taken on/)).toBeNull()
    }
  }
})
