/*
 * Tests the pickers for variants, serial numbers and batches by what they show and what they hand
 * back. Items are written to the app's local database, while the stock client is mocked, so each
 * test decides what the server has in stock. The database and the query cache are emptied after
 * each test.
 */
import { act, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { indiaDay } from '#/billing/indiaDay'
import { showScreen } from '#test/showScreen'
import { database, products } from '#/store/database'
import type { StockSerial } from '#/masters/stock/client'
import type { Product } from '#/store/records/Product'
import { SYNC_SYNCED } from '#/store/schema'
import { clearQueryCache } from '#/store/useQuery'
import type { StockBatch } from '../rules/fefoPick'
import { LinePieces } from './pieces/LinePieces'
import { SerialPicker } from './serials/SerialPicker'
import { VariantMatrix } from './variants/VariantMatrix'
import { hasVariants } from './variants/variantQuery'

/**
 * Hoisted because vi.mock is moved above the imports, and its factory needs these functions by
 * then.
 */
const server = vi.hoisted(() => ({
  serialsInStock: vi.fn<() => Promise<{ items: StockSerial[] }>>(),
  batchesForProduct: vi.fn<(id: string) => Promise<{ items: StockBatch[] }>>(),
}))
vi.mock('#/masters/stock/client', () => server)

/**
 * Makes a synced item with plain defaults; `more` is spread last, so it can replace any of them.
 */
const addItem = (name: string, more: object = {}): Promise<Product> =>
  database.write(() =>
    products.create({
      name,
      unit: 'PCS',
      hsn_code: '6205',
      selling_price_paise: 100_00,
      sync_status: SYNC_SYNCED,
      created_at: 1,
      updated_at: 1,
      ...more,
    }),
  )

beforeEach(() => {
  server.serialsInStock.mockResolvedValue({
    items: [{ serialNo: 'S9', imei2: 'T9' }, { serialNo: 'S8' }],
  })
})
afterEach(async () => {
  clearQueryCache()
  await database.write((block) => block.reset())
})

it('puts the typed sizes and colours of an article on the bill', async () => {
  const shirt = await addItem('Shirt')
  const variant = (size: string, colour: string) =>
    addItem(`Shirt ${size} ${colour}`, {
      parent_product_id: shirt.id,
      variant_size: size,
      variant_colour: colour,
    })
  const red = await variant('M', 'Red')
  await variant('S', 'Red')
  await variant('M', 'Blue')
  // The parent has variants, but a variant has none of its own.
  expect([await hasVariants(shirt), await hasVariants(red)]).toEqual([true, false])

  const onDone = vi.fn<(lines: readonly { product: Product; qty: string }[]) => void>()
  const user = showScreen(<VariantMatrix parent={shirt} onClose={() => {}} onDone={onDone} />)
  await screen.findByLabelText('Quantity of M Red')
  // No item was made for S Blue, so the grid leaves that cell without a field.
  expect(screen.queryByLabelText('Quantity of S Blue')).toBeNull()
  // Filling sets 3 for M in both Red and Blue; S has no number in the set and is typed by hand
  // below.
  await user.type(screen.getByLabelText('Pieces of size M in a set'), '3')
  await user.click(screen.getByText('Fill every colour'))
  const small = screen.getByLabelText('Quantity of S Red')
  // A quantity of 0 disables the button although the M cells are filled. Typing on makes it "0.5",
  // which is accepted.
  await user.type(small, '0')
  const add = () => screen.getByRole('button', { name: /^Add \d line/ })
  expect(add().getAttribute('aria-disabled')).toBe('true')
  await user.type(small, '.5')
  await user.click(add())
  const lines = onDone.mock.calls[0]?.[0] ?? []
  expect(lines.map(({ product, qty }) => `${product.name} ${qty}`)).toEqual([
    'Shirt S Red 0.5',
    'Shirt M Red 3',
    'Shirt M Blue 3',
  ])
})

it('takes in the serial numbers that were typed and never added', async () => {
  await openShop('retail')
  let last: readonly string[] = []
  const onPickUnit = vi.fn<(unit: StockSerial) => void>()
  // SerialPicker leaves its value to its parent, so this wrapper holds it and copies each state
  // into `last` for the checks.
  function Held() {
    const [value, setValue] = useState<readonly string[]>(['A1'])
    last = value
    return (
      <SerialPicker
        visible
        mode="sell"
        productServerId="p"
        productName="Phone"
        need={5}
        value={value}
        onChange={setValue}
        onPickUnit={onPickUnit}
        onClose={() => {}}
      />
    )
  }
  const user = showScreen(<Held />)
  await user.click(await screen.findByText('S9 · T9'))
  // A chosen serial leaves the list of those on offer.
  expect(screen.queryByText('S9 · T9')).toBeNull()
  // Commas, semicolons and spaces all separate. In capitals this is B2, A1, C3, B2, S8: A1 is
  // already chosen and the second B2 repeats the first, so B2, C3 and S8 join A1 and S9 and make
  // the five needed.
  await user.type(screen.getByPlaceholderText('Type or paste serial numbers'), 'b2, a1;c3 b2 s8')
  await user.click(screen.getByText('Done'))
  expect(last).toEqual(['A1', 'S9', 'B2', 'C3', 'S8'])
  screen.getByText('5 of 5 chosen')
  // A typed or scanned one brings its numbers as a tapped one does.
  expect(new Set(onPickUnit.mock.calls.map(([unit]) => unit.serialNo))).toEqual(
    new Set(['S9', 'S8']),
  )
})

it('stops a sale of expired stock until it is gone from the cart', async () => {
  const batch = (batchId: string, expDate: string) => ({
    batchId,
    batchNo: batchId,
    quantityInStock: '5',
    expDate,
  })
  const old = batch('B1', '2020-01-01')
  // The keys are server ids: "empty" has only expired stock, "full" also has a batch that can be
  // sold.
  const stock: Record<string, StockBatch[]> = {
    empty: [old],
    full: [old, batch('B2', '2099-01-31')],
  }
  server.batchesForProduct.mockImplementation(async (id) => ({ items: stock[id] ?? [] }))
  const onlyOld = await addItem('Syrup', { server_id: 'empty', tracks_batches: true })
  const both = await addItem('Drops', { server_id: 'full', tracks_batches: true })
  // Follows what the lines report, as a cart would: a key is in the set while its line blocks the
  // sale.
  const blocked = new Set<string>()
  const onBlocked = (key: string, isBlocked: boolean) => {
    if (isBlocked) blocked.add(key)
    else blocked.delete(key)
  }
  const pieces = (key: string, item: Product, isOpen: boolean, batchId?: string) => (
    <LinePieces
      isOpen={isOpen}
      line={{ key, qty: '1', ...(batchId && { batchId }) }}
      item={item}
      trade="pharmacy"
      online
      all={[]}
      onPatch={() => {}}
      onAdd={() => {}}
      onBlocked={onBlocked}
    />
  )
  // A line that is closed says so, too, and nothing else of its batches.
  for (const isOpen of [true, false]) {
    const { unmount } = render(
      <>
        {pieces('nothing else', onlyOld, isOpen)}
        {pieces('held overnight', both, isOpen, 'B1')}
        {pieces('fresh', both, isOpen)}
      </>,
    )
    await screen.findByText('Only EXPIRED stock left — batch B1, 01/20. Do not sell it.')
    await screen.findByText('Expired medicine cannot be sold. Pick another batch.')
    // Lets pending updates finish, since the checks that follow include one for text that must be
    // absent.
    await act(async () => {})
    // Open, both lines of Drops name their batch, the expired one picked by hand included; closed,
    // neither does.
    expect(screen.queryAllByText(/^Sells from/)).toHaveLength(isOpen ? 2 : 0)
    // "fresh" is not blocked, because without a pick it sells from B2 and passes over the expired
    // B1.
    expect([...blocked]).toEqual(['nothing else', 'held overnight'])
    unmount()
    // A line that goes away has to lift its block, or the sale would stay stopped by something no
    // longer in the cart.
    expect(blocked.size).toBe(0)
  }
})

it('says of a medicine that it has to go soon, or is sold out, also while its line is closed', async () => {
  const inNineDays = indiaDay(Date.now() + 9 * 86_400_000)
  const batch = { batchId: 'B3', batchNo: 'B3', expDate: inNineDays }
  // The quantity is text, so "0.000" checks that sold out is judged by value and not by an exact
  // "0".
  const stock: Record<string, StockBatch[]> = {
    soon: [{ ...batch, quantityInStock: '5' }],
    gone: [{ ...batch, quantityInStock: '0.000' }],
  }
  server.batchesForProduct.mockImplementation(async (id) => ({ items: stock[id] ?? [] }))
  const soon = /^Short expiry - sell batch B3 first · Expires \d/
  const gone = 'Out of stock: the bill will have no batch or expiry'
  const unknown = 'Batch picked when the bill is saved'
  // Draws one line and counts how often each of the three texts appears, in the order soon, gone,
  // unknown. So [0, 1, 0] means that only the out-of-stock words are shown, once.
  const seen = async (server_id: string, trade: string, isOpen: boolean) => {
    const item = await addItem(server_id, { server_id, tracks_batches: true })
    const line = { key: 'a', qty: '1' }
    const nothing = () => {}
    const pieces = { line, item, trade, isOpen, online: true, all: [] }
    const { unmount } = render(
      <LinePieces {...pieces} onPatch={nothing} onAdd={nothing} onBlocked={nothing} />,
    )
    // Waits for the batches to be read and drawn; counting earlier could miss a text.
    await act(async () => {})
    const texts = [soon, gone, unknown].map((text) => screen.queryAllByText(text).length)
    unmount()
    return texts
  }
  expect(await seen('soon', 'pharmacy', false)).toEqual([1, 0, 0])
  expect(await seen('gone', 'pharmacy', false)).toEqual([0, 1, 0])
  expect(await seen('gone', 'pharmacy', true)).toEqual([0, 1, 0])
  // The mock has no entry for this id and returns an empty list. No batch on record is not the
  // same as sold out, so other words are expected.
  expect(await seen('never had one', 'pharmacy', true)).toEqual([0, 0, 1])
  // A grocer's milk always has to go soon.
  expect(await seen('soon', 'kirana', false)).toEqual([0, 0, 0])
  // Being sold out is still said for the same trade that gets no short-expiry words.
  expect(await seen('gone', 'kirana', true)).toEqual([0, 1, 0])
})
