import { act, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '../../../../scripts/test/shop'
import { showScreen } from '../../../../scripts/test/showScreen'
import type { StockSerial } from '../../../masters/stock/client'
import { database, products } from '../../../store/database'
import type { Product } from '../../../store/records/Product'
import { SYNC_SYNCED } from '../../../store/schema'
import { clearQueryCache } from '../../../store/useQuery'
import type { StockBatch } from '../rules/fefoPick'
import { LinePieces } from './pieces/LinePieces'
import { SerialPicker } from './serials/SerialPicker'
import { VariantMatrix } from './variants/VariantMatrix'
import { hasVariants } from './variants/variantQuery'

const server = vi.hoisted(() => ({
  serialsInStock: vi.fn<() => Promise<{ items: StockSerial[] }>>(),
  batchesForProduct: vi.fn<() => Promise<{ items: StockBatch[] }>>(),
}))
vi.mock('../../../masters/stock/client', () => server)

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
  server.serialsInStock.mockResolvedValue({ items: [{ serialNo: 'S9', imei2: 'T9' }] })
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
  expect([await hasVariants(shirt), await hasVariants(red)]).toEqual([true, false])

  const onDone = vi.fn<(lines: readonly { product: Product; qty: string }[]) => void>()
  const user = showScreen(<VariantMatrix parent={shirt} onClose={() => {}} onDone={onDone} />)
  await screen.findByLabelText('Quantity of M Red')
  expect(screen.queryByLabelText('Quantity of S Blue')).toBeNull()
  await user.type(screen.getByLabelText('Pieces of size M in a set'), '3')
  await user.click(screen.getByText('Fill every colour'))
  const small = screen.getByLabelText('Quantity of S Red')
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
        onClose={() => {}}
      />
    )
  }
  const user = showScreen(<Held />)
  await user.click(await screen.findByText('S9 · T9'))
  expect(screen.queryByText('S9 · T9')).toBeNull()
  await user.type(screen.getByPlaceholderText('Type or paste serial numbers'), 'b2, a1;c3 b2')
  await user.click(screen.getByText('Done'))
  expect(last).toEqual(['A1', 'S9', 'B2', 'C3'])
  screen.getByText('4 of 5 chosen')
})

it('stops a sale of which only expired stock is left, until it is gone from the cart', async () => {
  const expired = { batchId: 'b', batchNo: 'B1', quantityInStock: '5', expDate: '2020-01-01' }
  server.batchesForProduct.mockResolvedValue({ items: [expired] })
  const syrup = await addItem('Syrup', { server_id: 'syrup', tracks_batches: true })
  const blocked = new Set<string>()
  const onBlocked = (key: string, isBlocked: boolean) => {
    if (isBlocked) blocked.add(key)
    else blocked.delete(key)
  }
  function Cart() {
    const [isHere, setHere] = useState(true)
    if (!isHere) return null
    return (
      <LinePieces
        line={{ key: 'line', qty: '1' }}
        item={syrup}
        trade="pharmacy"
        online
        all={[]}
        onPatch={() => setHere(false)}
        onAdd={() => setHere(false)}
        onBlocked={onBlocked}
      />
    )
  }
  showScreen(<Cart />)
  await screen.findByText('Only EXPIRED stock left — batch B1, 01/20. Do not sell it.')
  await act(async () => {})
  expect([...blocked]).toEqual(['line'])
})
