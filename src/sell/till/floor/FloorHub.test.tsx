/*
 * Drives the floor hub as a user would, by labels and buttons, over a test shop and the phone's
 * database. Each test calls open, which adds two items, shows the hub and hands back helpers for
 * searching and pressing; further items are created in the database while the hub is on screen.
 * Results are read from the screen and, where keeping or sending matters, from the files, the
 * key-value store or the server. The file, database and basket state is cleared before each test,
 * because it is shared by all of them.
 */
import { act, screen, waitFor, within } from '@testing-library/react'
import { beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { documents } from '#/platform/files'
import { eq, notEq } from '#/store/clauses'
import { database, products } from '#/store/database'
import { holdTrade } from '#/trade/currentTrade'
import { refreshBoard } from '#/trade/jewels/rateBoard'
import { readHeldCarts } from '../held/heldFile'
import { Tile } from '#/sell/counter/items/Tile'
import { dotted } from '#/ui/dotted'
import { kv, kvSaved } from '../kv'
import type { FloorHubInputs } from './FloorHub'
import { readFloor } from './floorFile'
import { FloorHub } from './FloorHub'
import type { AskManager } from '../staff/useAskManager'

// What holds the list is laid out under the floating top, whose height a real browser measures.
vi.mock('../look/FloatTop', async () => {
  const { useEffect } = await import('react')
  return {
    FloatTop: ({ onHeight, children }: { onHeight: (px: number) => void; children: unknown }) => {
      useEffect(() => onHeight(100), [onHeight])
      return children
    },
  }
})

/**
 * One mock for all the tests, passed to each hub as the manager's leave. It says yes unless a test
 * queues another answer.
 */
const guard = vi.fn<AskManager>()
const SHOP = 'shop-1'

/**
 * The inputs given here are spread last, so a test can override any default, such as the trade or
 * being online.
 */
async function open(inputs: Partial<FloorHubInputs> = {}) {
  const shop = await openShop('retail')
  await database.write(async () => {
    for (const [name, barcode] of [
      ['Kettle', '8901234567894'],
      ['Kettle stand', null],
    ] as const) {
      // Both items cost ₹899.00 before 18% GST, so a customer pays ₹1,060.82. Only the first has a
      // barcode.
      const one = { name, barcode, hsn_code: '8516', unit: 'PCS' }
      products.create({ ...one, selling_price_paise: 89_900, gst_rate_bps: 1800 })
    }
  })
  const user = showScreen(
    <FloorHub
      shop={SHOP}
      trade="retail"
      sections={[]}
      seat={{ kind: 'counter' }}
      role="floor"
      noPinStaff={false}
      staffName="Asha"
      counterName="M1"
      shopName="Mehta"
      upi={null}
      online
      menu={[]}
      guard={guard}
      {...inputs}
    />,
  )
  // The helpers are handed over only when the search field is there and no progress bar is left,
  // so a test does not type into a hub that is still loading.
  const search = await screen.findByLabelText('Type a name or a code')
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull())
  return {
    ...shop,
    user,
    look: async (text: string) => {
      // Cleared first, or a second search would be added to the text of the one before.
      await user.clear(search)
      await user.type(search, `${text}{Enter}`)
    },
    /** The newest button of the name: a sheet often repeats what opened it. */
    press: async (name: string) => {
      const all = await screen.findAllByRole('button', { name })
      await user.click(all.at(-1)!)
    },
  }
}

beforeEach(async () => {
  await Promise.all(['floor-queue.json', 'held-bills.json'].map((file) => documents.remove(file)))
  await database.write((block) => {
    block.reset()
  })
  // Outlives the hub, and so the test before.
  kv.removeItem(`ql.floor.basket.${SHOP}`)
  await kvSaved()
  // The reset also drops recorded calls and any one-time answer left unused, so a refusal queued
  // in one test cannot reach the next.
  guard.mockReset().mockResolvedValue(true)
})

it('finds an item by its code, and changes its price only with a manager’s leave', async () => {
  const { look, press, user } = await open()
  await look('8901234567894')
  await screen.findByRole('heading', { name: 'Kettle' })
  await press('Change price')
  await user.type(screen.getByLabelText('New selling price'), '950')
  // 950 plus 18% is 1,121: the typed price is before tax, the one shown is after it.
  await screen.findByText('Customer pays: ₹1,121.00')
  // Holds for one call only: the first save is refused, and the second falls back to the default
  // yes without the price being typed again.
  guard.mockResolvedValueOnce(false)
  await press('Save price')
  await screen.findByText('The price was not changed.')
  await press('Save price')
  await screen.findByText('Kettle: the price is now ₹950.00.')
  // The manager is asked with the item's name and both prices, the old one first.
  expect(guard).toHaveBeenCalledWith('editItemPrice', dotted(['Kettle', '₹899.00 → ₹950.00']))
  // GST comes on top.
  await screen.findByText('₹1,121.00')

  // A code that matches nothing leads to adding the item. The code is not typed into the form, yet
  // the search for it afterwards must find the new item.
  await look('8900000000001')
  await screen.findByText('No item has the code 8900000000001.')
  await press('Add this item')
  for (const [field, text] of [
    ['Item name *', 'Toaster'],
    ['Selling price (₹) *', '1200'],
    ['HSN code * (4, 6 or 8 digits)', '8516'],
  ] as const) {
    await user.type(await screen.findByPlaceholderText(field), text)
  }
  // Waits until the tax for the typed HSN code has been told before the item is saved.
  await screen.findByText(/^Set by law for HSN 8516/)
  await press('Add item')
  await look('8900000000001')
  await screen.findByRole('heading', { name: 'Toaster' })
})

it('tells an ornament’s value at the rate of the day, offline too', async () => {
  const { shop, look, goOffline } = await open({ trade: 'jewellery', online: false })
  await goOffline()
  // 12,100.00 a gram. The board names the purity 22K and the ring below 916, and the two must be
  // matched for a value to appear.
  const rate = { metal: 'GOLD', purity: '22K', ratePerGramPaise: 12_100_00, rateDay: '2026-12-22' }
  const board = { items: [rate], buyingItems: [] }
  // Put straight into the store as a board kept from earlier, because the hub is offline and
  // cannot ask for one.
  await database.kv.set(
    'metal_board_v1',
    JSON.stringify({ shop: shop.id, value: { board, at: 1 } }),
  )
  await act(() =>
    database.write(() =>
      products.create({
        name: 'Ring',
        hsn_code: '7113',
        unit: 'PCS',
        selling_price_paise: 50_000_00,
        trade_fields: JSON.stringify({ metal: 'GOLD', purity: '916', netWt: '4', making: '2000' }),
      }),
    ),
  )
  // 4 g at 12,100 is 48,400, and 2,000 for making gives 50,400. The stored selling price of 50,000
  // plays no part in it.
  await look('Ring')
  await screen.findByText('GOLD 916 at ₹12,100.00/g')
  await screen.findByText('Today’s value: ₹50,400.00')

  const [ring] = await products.query(eq('name', 'Ring')).fetch()
  const heavier = { metal: 'GOLD', purity: '916', netWt: '5', making: '2000' }
  // Changed while the ring is on show and without a new search, so the view must follow the
  // database: 5 g gives 60,500 + 2,000 = 62,500.
  await act(() => database.write(() => ring?.update({ trade_fields: JSON.stringify(heavier) })))
  await screen.findByText('Today’s value: ₹62,500.00')
})

it('keeps labels on the phone until they are sent, between 1 and 999', async () => {
  const { look, press } = await open({ online: false })
  await look('Kettle stand')
  await press('Add to label list')
  // The first press opened the pad; the next press of the same name hits the pad's own button, the
  // newest one. Zero is below the range and must be refused with the pad left open.
  await press('0')
  await press('Add to label list')
  await screen.findByText('Type how many labels, from 1 to 999.')
  // With the zero deleted, saving adds one label, as the file shows below.
  await press('Delete')
  await press('Add to label list')
  await screen.findByText('Kettle stand: added to the label list.')
  expect((await readFloor(SHOP)).labels).toMatchObject([{ name: 'Kettle stand', qty: 1 }])
  await press('Label list (1)')
  await press('Remove Kettle stand')
  await screen.findByText(/^The list shows when this phone is online/)
  // Removing must reach the file as well, not just the screen.
  expect((await readFloor(SHOP)).labels).toEqual([])
})

it('keeps a basket before it says so, and puts it among the held bills of a counter', async () => {
  const { look, press } = await open()
  await look('Kettle stand')
  await press('Add to basket')
  await press('2')
  // Makes the database write fail once the quantity is typed. The message of success must not
  // show, since nothing was kept.
  const full = vi.spyOn(database, 'writeFirst').mockRejectedValue(new Error('no space left'))
  await press('Add to basket')
  await screen.findByText(/^This phone could not keep the change/)
  expect(screen.queryByText('Kettle stand: in the basket.')).toBeNull()
  full.mockRestore()
  // The pad is still open with the 2 in it, so the same press works once writing does.
  await press('Add to basket')
  await screen.findByText('Kettle stand: in the basket.')
  expect(await database.kv.get(`ql.floor.basket.${SHOP}`)).toContain('"qty":"2"')
  await press('Basket for the counter (1)')
  // 899.00 × 2 is 1,798.00, and 18% GST makes it 2,121.64.
  await screen.findByText('2 PCS · ₹2,121.64')
  await press('Send to counter')
  await screen.findByText('Held on this phone. No other till sees it.')
  // The held bill carries the staff name as its customer, because none was picked, and the line
  // keeps its quantity as text.
  expect(await readHeldCarts()).toMatchObject([
    { customer: 'From Asha’s phone', lines: 1, form: { lines: [{ qty: '2' }] } },
  ])
  await press('Close')
  // No number behind the name any more: sending has emptied the basket.
  await screen.findByRole('button', { name: 'Basket for the counter' })

  // The till sells no such thing either.
  const [stand] = await products.query(eq('name', 'Kettle stand')).fetch()
  // Changed after the basket was sent, so the item was on offer before. The label button is
  // awaited first, which proves the item is drawn before the basket button is looked for.
  await act(() => database.write(() => stand?.update({ not_for_sale: true })))
  await look('Kettle stand')
  await screen.findByRole('button', { name: 'Add to label list' })
  expect(screen.queryByRole('button', { name: 'Add to basket' })).toBeNull()
})

it('asks for the size before a garment is in the basket', async () => {
  const { look, press, user } = await open()
  await act(() =>
    database.write(() => {
      // The parent carries the name of the garment; each size is a product of its own that points
      // to the parent's id.
      const kurti = { hsn_code: '6204', unit: 'PCS', selling_price_paise: 89_900 }
      const { id } = products.create({ ...kurti, name: 'Kurti' })
      for (const size of ['M', 'L']) {
        const one = { parent_product_id: id, variant_size: size, barcode: `880000${size}` }
        products.create({ ...kurti, ...one, name: `Kurti ${size}` })
      }
    }),
  )
  await look('Kurti')
  await user.click(await screen.findByText('Kurti'))
  // Adding size L twice, 1 and then 2, must give one line of 3, not two lines: the basket button
  // counts 1 and the line reads 3 PCS.
  for (const typed of ['1', '2']) {
    await press('Add to basket')
    await user.type(await screen.findByLabelText(/^Quantity of L/), typed)
    await press('Add 1 line(s)')
    await screen.findByText('Kurti: in the basket.')
  }
  await press('Basket for the counter (1)')
  await screen.findByText('Kurti L')
  await screen.findByText(/^3 PCS/)
})

it('changes the price of a garment in all its sizes, and counts each by itself', async () => {
  const { look, press, user } = await open()
  const kurti = { hsn_code: '6204', unit: 'PCS', selling_price_paise: 899_00 }
  await act(() =>
    database.write(() => {
      const { id } = products.create({ ...kurti, name: 'Kurti' })
      for (const size of ['M', 'L']) {
        const one = { parent_product_id: id, variant_size: size }
        products.create({ ...kurti, ...one, name: `Kurti ${size}` })
      }
    }),
  )
  await look('Kurti')
  await user.click(await screen.findByText('Kurti'))
  await press('Change price')
  await user.type(await screen.findByLabelText('New selling price'), '799')
  await press('Save price')
  await screen.findByText('Kurti: the price is now ₹799.00.')
  // Only the sizes have a parent, so this leaves out the garment itself. Both must have the new
  // price after one save.
  const sold = await products.query(notEq('parent_product_id', null)).fetch()
  expect(sold.map(({ sellingPricePaise }) => sellingPricePaise)).toEqual([799_00, 799_00])

  const offered = ['Add to count', 'Add to label list', 'Change price'] as const
  const isThere = (name: string) => screen.queryByRole('button', { name }) !== null
  // The garment as a whole offers a price change only; counting and labels need one size.
  expect(offered.map(isThere)).toEqual([false, false, true])
  // One of them costs more: there is no price of all.
  await act(() => database.write(() => sold[1]?.update({ selling_price_paise: 899_00 })))
  // M now costs 799 and L 899, so the button goes away until one size is picked.
  await waitFor(() => expect(isThere('Change price')).toBe(false))
  // With what is left of it, once the server has told that.
  await user.click(screen.getByText(/^L( ·|$)/))
  expect(offered.map(isThere)).toEqual([true, true, true])
})

it('counts one more of an item each time its code is read, and sends that on leaving', async () => {
  const { press, make, send, user } = await open()
  const barcode = '8900000000001'
  // Made on the server, because the count is kept there and its line is checked against this id.
  const { id } = await make('/products', { name: 'Bulb', hsnCode: '8539', barcode })
  await press('Stock count')
  await press('Start count')
  const find = await screen.findByPlaceholderText('Find an item')
  // Each reading of the code adds one to the same line, so the second gives 2 and not a second
  // line.
  await user.type(find, `${barcode}{Enter}`)
  await screen.findByText('Bulb · 1')
  await user.type(find, `${barcode}{Enter}`)
  await screen.findByText('Bulb · 2')
  await press('← All counts')
  await press('Back')
  const { data } = await send<{ items: { id: string }[] }>('GET /inventory/counts')
  // Asked again until it fits, since the screen can close before the sending is done. The quantity
  // comes back as text.
  await waitFor(async () => {
    const sheet = await send(`GET /inventory/counts/${data.items[0]?.id}`)
    expect(sheet.data.lines).toMatchObject([{ productId: id, countedQty: '2' }])
  })
})

it('says what a customer pays, wherever it names a price', async () => {
  const { look, press } = await open()
  // 5% up to ₹2,500.00 and 18% above. Both items name 5% as their plain rate, so the dearer one
  // shows that the slabs decide.
  const slabs = JSON.stringify([{ upToPaise: 250_000, rateBps: 500 }, { rateBps: 1800 }])
  const dress = { hsn_code: '6204', unit: 'PCS', gst_rate_bps: 500, gst_rate_slabs: slabs }
  const clothes = await act(() =>
    database.write(() => [
      products.create({ ...dress, name: 'Lehenga', selling_price_paise: 4_150_00 }),
      products.create({ ...dress, name: 'Dupatta', selling_price_paise: 840_00 }),
    ]),
  )
  // 4,150 lies above the limit: plus 18% it is 4,897. 840 lies below it: plus 5% it is 882.
  const prices = ['₹4,897.00', '₹882.00']
  for (const [at, { name }] of clothes.entries()) {
    await look(name)
    await screen.findByText(prices[at]!)
    await press('Add to basket')
    // The second press is the pad's own button. Nothing is typed, and the quantity is 1.
    await press('Add to basket')
    await screen.findByText(`${name}: in the basket.`)
  }
  await press('Basket for the counter (2)')
  for (const price of prices) await screen.findByText(`1 PCS · ${price}`)
  // 4,897 + 882 = 5,779: the lines add up to the total.
  await screen.findByText('₹5,779.00')

  const pricing = { supplyBill: false, roundOn: true, online: true, inclusiveDefault: false }
  const face = { thumb: undefined, look: 'namePrice', colours: {}, stock: null } as const
  for (const item of clothes) {
    const place = { side: 100, height: 100, onPick: () => {} }
    // The same items drawn as the counter's tiles must show the same two prices as the hub and the
    // basket.
    showScreen(<Tile item={item} pricing={{ ...pricing, evenTax: true }} {...place} {...face} />)
  }
  for (const [at, { name }] of clothes.entries()) {
    within(screen.getByRole('button', { name })).getByText(prices[at]!)
  }
})

it('names an ornament’s price by the day’s rate', async () => {
  const { look, press, send } = await open({ trade: 'jewellery' })
  // 10,000.00 a gram: 4 g make 40,000, and 3% GST brings that to 41,200.
  const rate = { metal: 'GOLD', purity: '22K', kind: 'SELL', ratePerGramPaise: 10_000_00 }
  await send('PUT /metal-rates', { rates: [rate] })
  const trade_fields = JSON.stringify({ metal: 'GOLD', purity: '22K', netWt: '4' })
  const ring = { name: 'Ring', hsn_code: '7113', unit: 'PCS', gst_rate_bps: 300, trade_fields }
  await act(async () => {
    // The trade is held first, then the board is fetched with the rate just sent, and only then is
    // the ring made. Its own selling price is zero, so the amount can come from the rate alone.
    holdTrade({ industryType: 'jewellery' })
    await refreshBoard()
    await database.write(() => products.create({ ...ring, selling_price_paise: 0 }))
  })
  await look('Ring')
  await screen.findByText('₹41,200.00')
  await press('Add to basket')
  await press('Add to basket')
  await press('Basket for the counter (1)')
  await screen.findByText('1 PCS · ₹41,200.00')
  // The basket shows an ellipsis while it has no total, so none may be left once the price is
  // known.
  expect(screen.queryByText('…')).toBeNull()
})
