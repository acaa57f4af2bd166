/*
 * Checks which strips TradeStrip puts on the home screen for a trade and its sections, and what
 * their tiles say. The first table answers the summary requests with fixed figures and renders
 * each trade online, offline and without access to its desk. The later tests hold a trade with
 * chosen sections and look for the tiles that should and should not be there.
 */
import { cleanup, screen } from '@testing-library/react'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { clearDeviceCache } from '#/net/cache/deviceCache'
import { holdTrade } from '#/trade/currentTrade'
import { setCurrentTrade } from '#/trade/useTrade'
import { TradeStrip } from './TradeStrip'

// The current trade and the device cache outlive a test, so figures kept by one could otherwise
// turn up in the next.
afterEach(async () => {
  setCurrentTrade(null)
  await clearDeviceCache()
})

/**
 * Each key is the part of the address before "/summary", which is how the stubbed fetch picks its
 * answer. Transport is therefore answered under 'consignment-notes'.
 */
const SUMMARIES = {
  pharmacy: {
    nearExpiry: { batches: 1, expired: 0, days: 60 },
    refills: { patients: 0, lines: 0 },
    schedule: { bills: 2, lines: 5 },
  },
  mandi: {
    arrivalsToday: { lots: 4, bags: 177 },
    unbilled: {
      sales: 3,
      valuePaise: 12_345_600,
      buyers: 2,
      earlierSales: 1,
      oldestDay: '2026-04-20',
    },
    pattisToPay: { count: 1, duePaise: 500_000 },
    lotsToSell: 2,
    lotsToSettle: 1,
  },
  'consignment-notes': {
    bookedToday: 1,
    inTransit: 0,
    deliveredToday: 3,
    unbilled: { lrs: 2, oldestDay: null },
  },
}

// A row holds the trade, the texts to find, and a tile with the key that its press must report.
// The first text is also the one looked for offline. In the mandi row, 12_345_600 paise become
// ₹1,23,456.00.
it.each([
  [
    'pharmacy',
    ['1 batch', 'within 60 days', '0 patients', '2 bills', '5 lines in the register'],
    ['Refills due', 'pharmacy:refills'],
  ],
  [
    'mandi',
    ['4 lots', '177 bags', '₹1,23,456.00', '1 are from earlier days', '₹5,000.00', '1 to settle'],
    ['Sales not billed', 'mandi:bills'],
  ],
  [
    'transport',
    ['1 lorry receipt', '0 lorry receipts', '3 lorry receipts', 'Make a freight bill'],
    ['In transit', 'lorryReceipts'],
  ],
] as const)('a %s shop sees its day, also offline', async (trade, texts, [tile, opens]) => {
  const { goOffline } = await openShop()
  // Taken before the stub replaces it, since requests other than the summaries still go to it.
  const server = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const asked = Object.entries(SUMMARIES).find(([desk]) => url.endsWith(`/${desk}/summary`))
    return asked ? Response.json({ success: true, data: asked[1] }) : server(url, init)
  })
  setCurrentTrade(trade)
  const onSelect = vi.fn()
  const show = (online: boolean, isBuilt = true) =>
    showScreen(<TradeStrip online={online} canOpen={() => isBuilt} onSelect={onSelect} />)

  const user = show(true)
  for (const text of texts) await screen.findByText(text)
  await user.click(screen.getByText(tile))
  expect(onSelect).toHaveBeenCalledWith(opens)
  cleanup()

  // This has to follow the online rendering: that one leaves the copy from which the figures are
  // expected now.
  await goOffline()
  show(false)
  await screen.findByText(texts[0])
  screen.getByText(/^As of .* you are offline$/)
  cleanup()

  // Whoever may not open the desk has no use for its figures.
  show(true, false)
  expect(screen.queryByText(tile)).toBeNull()
})

it('shows a courier its parcels, and no lorry receipts', async () => {
  const { make } = await openShop('transport')
  // Registered before the trade is held, so that it is let go even when an expectation below
  // fails.
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'transport', sections: ['courier'] })
  const parcel = { consignorName: 'Ravi', consigneeName: 'Meena', zone: 'Local', weightGrams: 400 }
  await make('/courier/consignments', { ...parcel, pieces: 1, freightPaise: 60_00 })
  showScreen(<TradeStrip online canOpen={() => true} onSelect={vi.fn()} />)
  await screen.findByText('Waiting to go')
  expect(screen.getAllByText('1 parcel')).toHaveLength(2)
  expect(screen.queryByText(/lorry receipt/)).toBeNull()
})

// Without 'general', chosen sections replace the yard's usual strip, so the first row expects no
// pattis. With 'general' both are shown, and with no sections only the usual one.
it.each([
  [['warehouse', 'dairy'], ['Bags inside', 'Rent not billed yet', 'Litres', 'Milk value'], false],
  [['general', 'dairy'], ['Litres', 'Pattis to pay'], true],
  // Older yards chose nothing.
  [[], ['Pattis to pay'], true],
])('shows a mandi shop with the sections %j what it does', async (sections, tiles, isYard) => {
  await openShop('mandi')
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'mandi', sections })
  showScreen(<TradeStrip online canOpen={() => true} onSelect={vi.fn()} />)
  for (const tile of tiles) await screen.findByText(tile)
  expect(screen.queryByText('Pattis to pay') !== null).toBe(isYard)
})
