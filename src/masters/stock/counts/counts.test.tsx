/*
 * Checks stock counting from the layout rules up to the stock that results. The first tests call
 * the rules directly; the others open a shop with a test server, show the count screen and type or
 * scan as a user would, except the one about the clock, which writes and sends without a screen.
 * Several replace the global fetch to lose, refuse or read requests. The counts file outlives a
 * single test, so each test that opens a shop removes it first.
 */
import { act, screen, waitFor, within } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { onHandOf } from '#server/core/stock/stock'
import { noteServerTime } from '#/net/serverTime'
import { documents } from '#/platform/files'
import { giveCode } from '#/platform/readerCodes'
import { database, products } from '#/store/database'
import { StockProScreen } from '../desk/StockProScreen'
import { writeCounts } from '../countFile'
import {
  COUNTS_FILE,
  setPending,
  type StockCountLine,
  type StockCountSheet,
} from '../rules/countSheets'
import { syncCount } from '../syncCount'
import { countLayout, halfCounted, sheetRows } from './rules/countRows'
import { countDiffText } from './rules/countTexts'

/**
 * The name doubles as the productId, so keys such as 'Syrup|b2' can be read off. Not counted, with
 * 9 in the books, unless more says otherwise.
 */
const line = (name: string, more: Partial<StockCountLine> = {}): StockCountLine => ({
  productId: name,
  name,
  countedQty: null,
  systemQty: '9',
  ...more,
})

it('counts what has batches batch by batch, the soonest first, until it is counted as a whole', () => {
  // The later expiry stands first, so b1 can only lead the rows below by being sorted.
  const batches = [
    { batchId: 'b2', batchNo: '2', expDate: '2027-01-31' },
    { batchId: 'b1', batchNo: '1', expDate: '2026-12-31' },
  ]
  const lines = [line('Syrup', { batches }), line('Soap')]
  // typed stands for the waiting quantities: a key with a batch fills that batch, the bare
  // productId the item as a whole.
  const shown = (typed: Record<string, string | null>) =>
    sheetRows(lines, typed).map((row) => [row.name, row.batchId, row.countedQty])
  expect(shown({ 'Syrup|b2': '4' })).toEqual([
    ['Syrup', 'b1', null],
    ['Syrup', 'b2', '4'],
    ['Soap', undefined, null],
  ])
  expect(shown({ Syrup: '4' })).toEqual([
    ['Syrup', undefined, '4'],
    ['Soap', undefined, null],
  ])
  // As the server sends it, with one batch counted: the other may not be there any more.
  const [first, other] = batches.map((batch) => line('Syrup', { ...batch, countedQty: '4' }))
  expect(halfCounted([...lines, first!])).toEqual(['Syrup'])
  // Neither no batch nor both batches counted is half a count; only the state in between is
  // reported.
  expect([halfCounted(lines), halfCounted([...lines, first!, other!])]).toEqual([[], []])
})

it('lays an article out by size and colour', () => {
  const shirt = (variantSize: string, variantColour: string) =>
    line(`${variantSize} ${variantColour}`, {
      parentProductId: 'shirt',
      parentName: 'Shirt',
      variantSize,
      variantColour,
    })
  // XL comes before S and Red before Blue: sizes are put in order, colours stay as they came. A
  // pairing that no item has is a null cell.
  const { blocks, plain } = countLayout([shirt('XL', 'Red'), line('Soap'), shirt('S', 'Blue')])
  expect(plain.map(({ name }) => name)).toEqual(['Soap'])
  expect(blocks).toMatchObject([
    {
      title: 'Shirt',
      sizes: ['S', 'XL'],
      rows: [
        { colour: 'Red', cells: [null, { name: 'XL Red' }] },
        { colour: 'Blue', cells: [{ name: 'S Blue' }, null] },
      ],
    },
  ])
})

it('has a place among the sizes for what came before there were any', () => {
  const size = { parentProductId: 'Top', parentName: 'Top' }
  const sizes = ['S', 'M'].map((variantSize) => line(variantSize, { ...size, variantSize }))
  // The productId equals the parentProductId of the sizes, which is how the item joins their grid
  // instead of the plain rows. It has no size, so it stands last under a dash.
  const { blocks, plain } = countLayout([...sizes, line('Top')])
  expect(plain).toEqual([])
  expect(blocks).toMatchObject([
    { title: 'Top', sizes: ['S', 'M', '—'], rows: [{ cells: [{}, {}, { name: 'Top' }] }] },
  ])
})

it.each([
  ['-2.000', '-2'],
  ['1.250', '+1.25'],
  ['0.000', null],
  ['10', '+10'],
])('tells a difference of %s as %s', (difference, text) => {
  expect(countDiffText(difference)).toBe(text)
})

it('corrects the stock to what was typed, once it is all on the server', async () => {
  await documents.remove(COUNTS_FILE)
  const { shop, make, send, clock } = await openShop()
  const item = async (name: string, purchasePricePaise: number, quantityDelta: string) => {
    const { id: productId } = await make('/products', { name, purchasePricePaise })
    await make('/stock-movements', { productId, type: 'OPENING', quantityDelta })
    return productId
  }
  // Prices are in paise: 20_00 is ₹20 and 330_00 is ₹330.
  const [soap, cement] = [await item('Soap', 20_00, '10'), await item('Cement', 330_00, '40')]
  const user = showScreen(<StockProScreen initialTab="count" onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('Start count'))
  const box = await screen.findByLabelText('Counted Soap')
  const answered = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (init?.method !== 'PUT') return answered(url, init)
    // Puts the working fetch back before it answers, so only the first PUT fails and the next try
    // gets through.
    vi.stubGlobal('fetch', answered)
    return Response.json({ error: 'Busy' }, { status: 503 })
  })
  // The x is not taken, which leaves 8.5 against 10 in the books: 1.5 short at ₹20 is ₹30.
  await user.type(box, '8.x5')
  expect(box).toHaveProperty('value', '8.5')
  // The first time the server was busy.
  await screen.findByText('Difference -1.5 (-₹30.00)')
  await screen.findByText('1 of 2 counted · 1 differ')
  // Another phone is in the godown meanwhile.
  const { data } = await send<{ items: { id: string }[] }>('GET /inventory/counts')
  const lines = [{ productId: cement, countedQty: '35' }]
  await send(`PUT /inventory/counts/${data.items[0]?.id}/lines`, { lines })
  // Somebody sees there what is missing, and enters that four of them were damaged.
  clock.now += 60_000
  const gone = { direction: 'OUT', reason: 'DAMAGED' }
  const damaged = [{ productId: cement, quantity: '4' }]
  await make('/inventory/stock-entries', { ...gone, lines: damaged })
  await user.click(screen.getByText('Post adjustments'))
  const asked = await screen.findByRole('alertdialog')
  // Soap is short by ₹30 and cement by 5 at ₹330, which is ₹1,650; together ₹1,680.
  within(asked).getByText(/^2 of 2 items counted, 2 differ. Short ₹1,680\.00, extra ₹0\.00/)
  await user.click(within(asked).getByText('Post adjustments'))
  await screen.findByText(/was also changed by hand: Cement\./)
  await user.click(screen.getByText('Yes, the same goods'))
  await screen.findByText('2 items adjusted.')
  // Stock is in thousandths. The four damaged belong to the five missing, so cement ends at 35;
  // taking five off the 36 that the damage left would give 31.
  expect([onHandOf(shop, soap), onHandOf(shop, cement)]).toEqual([8500, 35_000])
})

it('asks nobody to press again once it sees that the lost answer had corrected the stock', async () => {
  await documents.remove(COUNTS_FILE)
  const { shop, make, send } = await openShop()
  const { id: productId } = await make('/products', { name: 'Frame' })
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  await send(`PUT /inventory/counts/${id}/lines`, { lines: [{ productId, countedQty: '4' }] })
  const user = showScreen(<StockProScreen initialTab="count" onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText(/1 of 1 counted/))
  const reach = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await reach(url, init)
    // The request has already reached the server, so the stock is corrected although the phone
    // sees a failure.
    if (url.endsWith('/post')) throw new TypeError('Network request failed')
    return answer
  })
  await user.click(await screen.findByText('Post adjustments'))
  await screen.findByText(/^1 of 1 items counted/)
  await user.click(screen.getAllByText('Post adjustments').at(-1)!)
  await screen.findByText(/Press again/, undefined, { timeout: 9000 })
  await user.click(screen.getByText('Post adjustments'))
  // After the second press the screen finds the count posted: the button goes, and so does the
  // request to press again.
  await waitFor(() => expect(screen.queryByText('Post adjustments')).toBeNull())
  expect(screen.queryByText(/Press again/)).toBeNull()
  // Nothing was in stock before, so the 4 counted, in thousandths, are all that may be there.
  expect(onHandOf(shop, productId)).toBe(4000)
})

it('counts every packet that is scanned, on top of what the sheet says', async () => {
  await documents.remove(COUNTS_FILE)
  const { make, send } = await openShop()
  const { id: productId } = await make('/products', { name: 'Soap', barcode: '8901' })
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  await send(`PUT /inventory/counts/${id}/lines`, { lines: [{ productId, countedQty: '4' }] })
  const user = showScreen(<StockProScreen initialTab="count" onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText(/1 of 1 counted/))
  await screen.findByDisplayValue('4')
  await act(async () => {
    // The codes come without a pause, so each must build on the total before it: 4 goes to 7,
    // where three sums from the same 4 would end at 5.
    for (let packet = 0; packet < 3; packet++) giveCode('8901')
  })
  await screen.findByText('Soap · 7')
  await screen.findByDisplayValue('7')
  const counted = async () =>
    (await send<StockCountSheet>(`GET /inventory/counts/${id}`)).data.lines[0]?.countedQty
  await waitFor(async () => expect(await counted()).toBe('7'))
})

it('keeps what was counted while no answer comes, without asking anybody for anything', async () => {
  await documents.remove(COUNTS_FILE)
  const { make, send } = await openShop()
  for (const name of ['Soap', 'Cement', 'Rice']) await make('/products', { name })
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  const user = showScreen(<StockProScreen initialTab="count" onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText(/0 of 3 counted/))
  const box = await screen.findByLabelText('Counted Soap')
  const reach = globalThis.fetch
  vi.stubGlobal('fetch', async () => {
    throw new TypeError('Network request failed')
  })
  await user.type(box, '8')
  await user.type(screen.getByLabelText('Counted Rice'), '5')
  await screen.findByText('2 counts are kept on this phone and go out by themselves', undefined, {
    timeout: 4000,
  })
  screen.getByText(/^2 of 3 counted/)
  expect(screen.queryByText(/Press|Try again/)).toBeNull()
  // Cancel count is held while quantities wait without an answer; the disabled state sits on an
  // element around the label.
  expect(screen.getByText('Cancel count').closest('[aria-disabled=true]')).not.toBeNull()
  vi.stubGlobal('fetch', reach)
  const counted = async () =>
    (await send<StockCountSheet>(`GET /inventory/counts/${id}`)).data.lines.map(
      (one) => one.countedQty,
    )
  // A set leaves the order of the lines open; null is Cement, which nobody counted.
  await waitFor(async () => expect(new Set(await counted())).toEqual(new Set(['5', '8', null])), {
    timeout: 5000,
  })
})

it('holds the shelf against the stock of that moment, also where the phone’s clock is slow', async () => {
  await documents.remove(COUNTS_FILE)
  const { make } = await openShop()
  const { id: productId } = await make('/products', { name: 'Soap' })
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  const slowMs = 15 * 60_000
  // The server's time is 15 minutes ahead of the phone's, which is the same as a slow phone.
  const date = new Date(Date.now() + slowMs).toUTCString()
  noteServerTime({ headers: new Headers({ date }) }, Date.now())
  const reach = globalThis.fetch
  let sent = ''
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (init?.method === 'PUT') sent = init.body as string
    return reach(url, init)
  })
  await writeCounts((pending) => setPending(pending, id, productId, '95'))
  // The write has to be finished first, since this sends what waits in the file.
  await syncCount(id)
  const { lines } = JSON.parse(sent) as { lines: { countedAt: string }[] }
  const countedMs = Date.parse(lines[0]!.countedAt) - Date.now()
  // The date header has whole seconds and the test itself takes time, so the difference is rounded
  // to minutes.
  expect(Math.round(countedMs / 60_000)).toBe(15)
})

it('counts in a godown what the books have in the shop alone', async () => {
  await documents.remove(COUNTS_FILE)
  const { make, send } = await openShop('retail')
  const item = async (name: string, hsn_code = '3105', more: object = {}) => {
    const { id } = await make('/products', { name, hsnCode: hsn_code })
    const row = { name, server_id: id, hsn_code, ...more, sync_status: 'synced' }
    // The screen offers items from the phone's own database, so the item is needed there as well
    // as on the server, joined by server_id.
    await database.write(() => products.create({ ...row, created_at: 1, updated_at: 1 }))
    return id
  }
  const productId = await item('NPK 12-32-16')
  await item('NPK spray', '3105', { tracks_batches: true })
  await item('NPK test in the field', '998346')
  await make('/godowns', { name: 'Shop', isDefault: true })
  const store = await make('/godowns', { name: 'Store' })
  await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '10' })
  const { id } = await make('/inventory/counts', { scope: 'GODOWN', godownId: store.id })
  const user = showScreen(<StockProScreen initialTab="count" onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText(/Store/))
  await user.type(await screen.findByPlaceholderText('Find an item'), 'npk')
  // The sheet has no line for it, so the search leaves an empty list, and only then are items
  // offered.
  await user.click(await screen.findByText('NPK 12-32-16 is here, too'))
  expect(screen.queryByText(/is here, too/)).toBeNull()
  await user.type(screen.getByLabelText('Counted NPK 12-32-16'), '4')
  const lines = async () => (await send<StockCountSheet>(`GET /inventory/counts/${id}`)).data.lines
  // One line and no more: the typed quantity made it on the server.
  await waitFor(async () => expect(await lines()).toMatchObject([{ productId, countedQty: '4' }]), {
    timeout: 5000,
  })
})

it('tells in strips what was typed for tablets', async () => {
  await documents.remove(COUNTS_FILE)
  const { make } = await openShop('pharmacy')
  const { id } = await make('/products', { name: 'Dolo', unit: 'PCS' })
  // The strip of 15 is given only to the phone's database, where packs are looked up by server_id.
  await database.write(() =>
    products.create({
      name: 'Dolo',
      server_id: id,
      unit: 'PCS',
      unit_rates: JSON.stringify([{ unit: 'STRIP', factor: '15' }]),
      sync_status: 'synced',
      created_at: 1,
      updated_at: 1,
    }),
  )
  await make('/inventory/counts', { scope: 'ALL' })
  const user = showScreen(<StockProScreen initialTab="count" onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText(/0 of 1 counted/))
  await user.type(await screen.findByLabelText('Counted Dolo'), '45')
  // 45 tablets at 15 to a strip.
  await screen.findByText('3 STRIP')
})
