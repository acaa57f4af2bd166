/*
 * Drives the whole bill view as a cashier would, by labels and button names, against items written
 * to the local database. Host plays the sale screen: a press calls onPatch or onRemove, the lines
 * change, cartTotals prices them again, and the new amount shows in the pay button. Props given to
 * open override those of Host, which is how a test sets a stop reason or a price of its own. Each
 * test starts from a database that was reset and filled with two items.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { useState } from 'react'
import { beforeEach, expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { setSession } from '#/net/session'
import { database } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { keepCaughtUp } from '#/store/sync/pullState'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import type { CartLine } from '#/sell/till/rules/cart'
import { cartTotals } from '#/sell/till/rules/cartTotals'
import { BillView, type BillViewInputs } from './BillView'

/**
 * The amounts below rest on these. Prices are taken as before GST unless the item says otherwise:
 * soap at 2000 paise and 18% costs ₹23.60. Totals go to whole rupees: ₹82.60 is paid as ₹83.00.
 */
const ctx = {
  supplyBill: false,
  roundOn: true,
  online: true,
  inclusiveDefault: false,
  evenTax: true,
}
/**
 * Shared by the whole file, and beforeEach does not clear it. A further test that picks a customer
 * may upset the single call expected below.
 */
const onCustomer = vi.fn<(id: string | null) => void>()
/**
 * Host reads this while rendering, so a test that wants other items must set it before it calls
 * open.
 */
let items: Product[]

/** The sale screen keeps the lines. */
function Host({ start, ...rest }: Partial<BillViewInputs> & { start: CartLine[] }) {
  // start counts for the first render alone. A test that changes the lines from outside passes
  // lines as well, which then wins over this state.
  const [lines, setLines] = useState(start)
  const products = new Map(items.map((item) => [item.id, item]))
  const nothing = () => {}
  return (
    <BillView
      lines={lines}
      products={products}
      all={items}
      ctx={ctx}
      trade="kirana"
      online
      preview={false}
      priced={cartTotals(lines, products, ctx)}
      thumbs={{}}
      customerId={null}
      discountLabel=""
      stopText={null}
      rx={null}
      count={lines.length}
      onPatch={(key, patch) =>
        setLines(lines.map((line) => (line.key === key ? { ...line, ...patch } : line)))
      }
      onRemove={(key) => setLines(lines.filter((line) => line.key !== key))}
      onAdd={nothing}
      onBlocked={nothing}
      onCustomer={onCustomer}
      onDiscount={nothing}
      onHold={nothing}
      onClear={nothing}
      onPay={nothing}
      onRx={nothing}
      {...rest}
    />
  )
}

const open = async (start: CartLine[], rest: Partial<BillViewInputs> = {}) => {
  showScreen(<Host start={start} {...rest} />)
  // The empty act lets effects and promises that are already due finish, so that the checks do not
  // run on a half-loaded view.
  await act(async () => {})
}
const button = (name: string | RegExp) => screen.getByRole('button', { name })
/**
 * Finds the button by its full name first, so isOff('Pay') also proves that no amount stands in
 * the label.
 */
const isOff = (name: string) => button(name).getAttribute('aria-disabled') === 'true'
/**
 * Fails when several lines are drawn; tests with more than one line use getAllByLabelText.
 */
const quantity = () => screen.getByLabelText<HTMLInputElement>('Quantity')

beforeEach(async () => {
  await database.reset()
  await keepCaughtUp(true, database.kv)
  await setSession(`x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`, 'refresh')
  const soap = { name: 'Soap', hsnCode: '3401', unit: 'PCS', gstRateBps: 1800 }
  // The order matters: tests take the soap as items[0] and the ring as items[1].
  items = [
    await addProduct({ ...soap, sellingPricePaise: 2000 }),
    await addProduct({ ...soap, name: 'Ring', sellingPricePaise: 100 }),
  ]
})

it('has nothing to press while the cart is empty', async () => {
  await open([])
  expect(screen.getByText('Scan or tap an item to start a sale.')).toBeTruthy()
  // Reads the amount as the element right after the word, so the two must stay neighbours in the
  // total row.
  expect(screen.getByText('Total').nextSibling?.textContent).toBe('₹0.00')
  expect(['Discount', 'Hold', 'Clear', 'Pay'].map(isOff)).toEqual([true, true, true, true])
})

it('says when GST lifts a line over the MRP', async () => {
  const strip = { hsnCode: '3004', unit: 'PCS', gstRateBps: 500, sellingPricePaise: 8400 }
  const priced = (priceIncludesTax: boolean) => ({ mrpPaise: 8400, priceIncludesTax })
  items = [
    await addProduct({ ...strip, name: 'Dolo', pricing: priced(false) }),
    await addProduct({ ...strip, name: 'Calpol', pricing: priced(true) }),
  ]
  // Dolo is priced before tax: 5% on 8400 is 420 paise over the MRP for each, and 840 for the two.
  // Calpol has its tax inside the 8400 and is not over, so one warning is expected.
  await open(items.map(({ id }) => ({ key: id, productId: id, qty: '2' })))
  expect(screen.getAllByText(/over the MRP/).map((one) => one.textContent)).toEqual([
    '₹8.40 over the MRP - check the price',
  ])
})

it('steps and types quantities, and cannot be paid while one is unreadable', async () => {
  await open([{ key: 'a', productId: items[0]?.id ?? '', qty: '1' }])
  // A closed card has the price in its button's name but not as a text by itself; opening it adds
  // that text.
  expect(screen.queryByText('₹23.60 / PCS')).toBeNull()
  // With the GST that the total has, as on its tile.
  await userEvent.click(button('Soap, ₹23.60 / PCS'))
  expect(screen.getByText('₹23.60 / PCS')).toBeTruthy()
  await userEvent.clear(quantity())
  // An empty box is not one.
  await userEvent.click(button('One less'))
  expect(quantity().value).toBe('1')
  await userEvent.clear(quantity())
  await userEvent.type(quantity(), '2.5')
  await userEvent.click(button('One more'))
  // 3.5 × ₹20.00 is ₹70.00, with 18% ₹82.60, rounded to ₹83.00.
  expect([quantity().value, isOff('Pay ₹83.00')]).toEqual(['3.5', false])
  // Waits, because the sums are drawn from a deferred price and may come after the total.
  await screen.findByText('Round off')
  await userEvent.clear(quantity())
  await userEvent.type(quantity(), 'x')
  // An unreadable quantity leaves the cart without a price, so the total shows "…" and the pay
  // button loses its amount.
  expect([screen.getByText('…') !== null, isOff('Pay')]).toEqual([true, true])
  await userEvent.click(button('One more'))
  // From "x" one more gives 2, as if it had been 1: ₹40.00 and 18% make ₹47.20, paid as ₹47.00.
  expect([quantity().value, isOff('Pay ₹47.00')]).toEqual(['2', false])
  // Back at 1 the minus button is itself named Remove, which is why the next step finds two of
  // them.
  await userEvent.click(button('One less'))
  // In the row, and beside the price of the open line.
  await userEvent.click(screen.getAllByRole('button', { name: 'Remove' })[1]!)
  expect(screen.queryByText('Soap')).toBeNull()
})

it('takes off what one less leaves nothing of, but never by a fast press', async () => {
  const loose = { hsnCode: '1701', unit: 'KGS', gstRateBps: 0 }
  const jaggery = await addProduct({ ...loose, name: 'Jaggery', sellingPricePaise: 64_00 })
  const soap = await addProduct({ ...loose, name: 'Bar', unit: 'PCS', sellingPricePaise: 30_00 })
  items = [jaggery, soap]
  const lines = [
    { key: 'a', productId: soap.id, qty: '3' },
    { key: 'b', productId: jaggery.id, qty: '0.35' },
    { key: 'c', productId: soap.id, qty: '2' },
  ]
  const quantities = () =>
    screen.getAllByLabelText<HTMLInputElement>('Quantity').map(({ value }) => value)
  // Real time, long enough for a press on Remove to count again after the last one.
  const pause = () => act(() => new Promise((done) => setTimeout(done, 450)))
  // Looked up afresh for each press: the button changes its name at the last piece, and another
  // card moves up once the first is gone.
  const first = () => screen.getAllByRole('button', { name: /^(One less|Remove)$/ })[0]!
  await open(lines)
  // Two presses bring 3 down to 1. The other two meet Remove too soon and must do nothing.
  for (let press = 0; press < 4; press++) await userEvent.click(first())
  expect(quantities()).toEqual(['1', '0.35', '2'])
  await pause()
  await userEvent.click(first())
  // The jaggery stands under the finger now.
  await userEvent.click(first())
  // The first press after the pause took the soap off; the second came at once and must leave the
  // 0.35 alone.
  expect(quantities()).toEqual(['0.35', '2'])
  await pause()
  await userEvent.click(first())
  // What is left is 2 × ₹30.00 without GST.
  expect([quantities(), isOff('Pay ₹60.00')]).toEqual([['2'], false])
})

it('has taken the discount off before it says what is left', async () => {
  const sold = async (name: string, sellingPricePaise: number, gstRateBps: number) =>
    addProduct({
      name,
      hsnCode: '1701',
      unit: 'PCS',
      gstRateBps,
      sellingPricePaise,
      pricing: { priceIncludesTax: true },
    })
  // Prices the lines with a discount in paise and returns the text of the sums panel and the
  // total. The cleanup lets the next call find a single bill on the page.
  const sums = async (lines: CartLine[], paise: number) => {
    const products = new Map(items.map((item) => [item.id, item]))
    await open(lines, { priced: cartTotals(lines, products, ctx, { paise }) })
    const label = screen.queryByText('Discount, taken off already') ?? screen.getByText('Subtotal')
    // From the label up to its row, and from there to the panel, whose text is all rows run
    // together.
    const text = label.parentElement?.parentElement?.textContent
    const total = screen.getByText('Total').nextSibling?.textContent
    cleanup()
    return [text, total]
  }
  items = [
    await sold('Oil', 58_00, 0),
    await sold('Salt', 41_50, 0),
    await sold('Fan', 1575_00, 500),
  ]
  const [oil, salt, fan] = items.map(({ id }) => id) as [string, string, string]
  const free = [
    { key: 'a', productId: oil, qty: '3' },
    { key: 'b', productId: salt, qty: '1' },
  ]
  // 3 × ₹58.00 + ₹41.50 is ₹215.50, less ₹7.50 leaves ₹208.00. The GST row stays even at zero.
  expect(await sums(free, 7_50)).toEqual([
    'Discount, taken off already₹7.50Subtotal₹208.00GST₹0.00',
    '₹208.00',
  ])
  // 2 × ₹1,575.00 less ₹840.00 is ₹2,310.00 with tax inside; divided by 1.05 that is ₹2,200.00 and
  // ₹110.00 of GST.
  expect(await sums([{ key: 'c', productId: fan, qty: '2' }], 840_00)).toEqual([
    'Discount, taken off already₹840.00Subtotal₹2,200.00GST₹110.00',
    '₹2,310.00',
  ])
  expect((await sums([{ key: 'c', productId: fan, qty: '2' }], 0))[0]).toMatch(/^Subtotal/)
})

it('draws of a long bill the lines near the screen, and each that is added', async () => {
  const [soap, ring] = items.map(({ id }) => id)
  const start = Array.from({ length: 60 }, (_, i) => ({
    key: `${i}`,
    productId: soap ?? '',
    qty: '1',
  }))
  // Another item than the sixty before it, so its name can be on the page only if the new last
  // line is drawn.
  const added = { key: 'new', productId: ring ?? '', qty: '1' }
  const Till = () => {
    const [lines, setLines] = useState(start)
    return (
      <>
        <button aria-label="Scan" onClick={() => setLines([...start, added])} />
        <Host start={start} lines={lines} />
      </>
    )
  }
  showScreen(<Till />)
  await act(async () => {})
  // Lines far from the screen are boxes without a quantity field, so counting the fields counts
  // the drawn cards.
  expect(screen.getAllByLabelText('Quantity').length).toBeLessThan(40)
  await userEvent.click(button('Scan'))
  expect(screen.getByText('Ring')).toBeTruthy()
})

it('says what is wrong with a line, and what stops the sale', async () => {
  const ring = items[1]?.id ?? ''
  await open(
    [
      { key: 'a', productId: ring, qty: '1', unitPricePaise: 50_000, detail: 'Gold 22K' },
      { key: 'b', productId: 'gone', qty: '1' },
    ],
    { stopText: 'Reading your shop settings…', rx: '' },
  )
  // The price set on the line is shown as it is, without GST on top.
  expect(button('Ring, Gold 22K · ₹500.00 / PCS')).toBeTruthy()
  expect(screen.getByText('Item not on this phone')).toBeTruthy()
  expect(screen.getAllByText('This item has no price. Set it in Items first.')).toHaveLength(1)
  expect(screen.getByText('Patient and doctor — tap to enter')).toBeTruthy()
  expect(isOff('Pay')).toBe(true)
})

it('finds or adds the customer', async () => {
  for (let n = 1; n < 10; n++) await addCustomer({ name: `Asha ${n}`, phone: `980000000${n}` })
  // An id that no customer has is shown as a walk-in customer.
  await open([], { customerId: 'gone' })
  await userEvent.click(button(/^Walk-in customer/))
  const search = screen.getByLabelText('Find a customer by name or phone')
  await userEvent.type(search, '98')
  // All nine match, but the list ends at eight.
  expect(screen.getAllByText(/^Asha \d · 98/)).toHaveLength(8)
  await userEvent.clear(search)
  await userEvent.type(search, 'Zoya')
  expect(
    screen.getByText('No customer matches. Check the spelling, or add a new one.'),
  ).toBeTruthy()
  await userEvent.click(button('+ Add new'))
  // The words of the search are carried over as the new customer's name.
  expect(screen.getByDisplayValue('Zoya')).toBeTruthy()
  await userEvent.type(screen.getByLabelText('Phone (optional)'), '9825011223')
  // A touch beside the sheet, too.
  for (const away of [button('Back to list'), screen.getByTestId('scrim')]) {
    await userEvent.click(away)
    await userEvent.click(await screen.findByText('Not now'))
  }
  expect(screen.getByDisplayValue('9825011223')).toBeTruthy()
  await userEvent.click(button('Add customer'))
  await waitFor(() => expect(screen.queryByText('Back to list')).toBeNull())
  expect(onCustomer).toHaveBeenCalledOnce()
})

it('says beside a customer with a price list that the counter knows none', async () => {
  const [asha, bina] = [await addCustomer({ name: 'Asha' }), await addCustomer({ name: 'Bina' })]
  await database.write(() => asha.update({ price_list_id: 'dealers' }))
  const words = 'Has prices of their own. The counter sells at the usual ones.'
  await open([], { customerId: asha.id })
  await screen.findByText(words)
  cleanup()
  await open([], { customerId: bina.id })
  // Waits for the name first: before the customer is loaded the words would be absent anyway, and
  // the check below would prove nothing.
  await screen.findByText('Bina')
  expect(screen.queryByText(words)).toBeNull()
})
