/*
 * Drives the scan screen through a test shop, from taking a paper to handing over a bill or an
 * expense. The text reader and the paper file module are replaced, so no real camera, file or
 * letter recognition takes part, while requests go to the shop that openShop sets up. Each test
 * calls openScan, changes what it needs, and only then shows the screen.
 */
import { screen } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { TextReader } from '#/platform/textReader.types'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { holdTrade } from '#/trade/currentTrade'
import type { DocScan } from '../client'
import type { ScannedPaper } from '../rules/scanDraft'
import { DocScanScreen } from './DocScanScreen'

/**
 * A bar with a space on either side parts the cells here; table() splits on it to place them in
 * columns.
 */
const BILL = `Shakti Soap Agency
GSTIN: 24AAQFS1190M1ZQ
Invoice No: SSA/2041 | Date: 18/12/2026
Description | HSN | Qty Unit | Rate | GST% | Amount
Neem Soap 100 g | 3401 | 3 BOX | 450.00 | 18% | 1,350.00
Taxable Value | 1,350.00
CGST 9% | 121.50
SGST 9% | 121.50
Grand Total | 1,593.00`

/**
 * Only the first bytes of a JPEG, enough to tell its kind. There is no picture behind them, which
 * is why reading and showing are replaced below.
 */
const PHOTO = Uint8Array.from([0xff, 0xd8, 0xff, 0xe0])

/** As the reader of the browser tells where it found each word. */
const table = (paper: string): string =>
  [
    ['1', '1', '0', '0', '0', '0', '0', '0', '1400', '700', '-1', ''].join('\t'),
    ...paper.split('\n').flatMap((row, line) =>
      row.split(' | ').flatMap((cell, column) => {
        // Columns start 200 apart and a letter is 10 wide. "Neem" therefore spans 100 to 140,
        // "Soap" starts at 150, and the next cell only at 300, far enough away to remain a cell of
        // its own.
        let x = 100 + column * 200
        return cell.split(' ').map((word) => {
          const left = x
          x += (word.length + 1) * 10
          const box = [left, 60 + line * 50, word.length * 10, 20]
          // The line number sets the rows apart, because every word shares the same block and
          // paragraph.
          return ['5', '1', '1', '1', line + 1, '1', ...box, '95', word].join('\t')
        })
      }),
    ),
  ].join('\n')

// Vitest lifts this call above the constants of the file. The bill is only looked up once read()
// runs, when BILL and table exist.
vi.mock(import('#/platform/textReader'), () => ({
  hasTextReader: () => true,
  openTextReader: async (): Promise<TextReader> => ({
    read: async () => table(BILL),
    close: async () => {},
  }),
}))

/**
 * Hoisted along with the mocks that use it. Tests set what the next pick gives by changing taken,
 * which takePaper reads afresh at each call.
 */
const paper = vi.hoisted(() => ({ taken: null as Uint8Array<ArrayBuffer> | 'not-allowed' | null }))

// Nothing here draws a picture, or knows its size.
vi.mock(import('../paperFile'), () => ({
  takePaper: async () => paper.taken,
  // The same size as the page line in table(), so that word boxes and photo share one scale.
  showPaper: async () => ({ uri: 'paper.jpg', width: 1400, height: 700 }),
  forgetPaper: async () => {},
}))

async function openScan(isAllowed = true) {
  // The holder is shared by all tests, so each one starts again from the photo.
  paper.taken = PHOTO
  const shop = await openShop()
  await shop.send('PUT /consent', { purposeCode: 'AI_PROCESSING', granted: isAllowed })
  const onBill = vi.fn<(paper: ScannedPaper) => void>()
  const onExpense = vi.fn<() => void>()
  const ways = { onBill, onExpense, onBack: () => {}, onManual: () => {} }
  // Showing is left to the test, so that trade, consent or earlier scans can be in place before
  // the screen first renders.
  const show = () => showScreen(<DocScanScreen {...ways} />)
  return { ...shop, onBill, onExpense, show }
}

it('says at once that the account may not enter purchases, before anybody takes a photo', async () => {
  const { show } = await openScan()
  const { boxes: myBoxes } = ACCESS_PRESETS.find(({ id }) => id === 'cashier')!
  holdTrade({ industryType: 'kirana', myBoxes })
  // The held trade outlives a test; it is cleared even when an expectation fails, or later tests
  // would run as a cashier.
  onTestFinished(() => holdTrade({}))
  show()
  await screen.findByText('Your account cannot save this. Ask the owner.')
  expect(screen.queryByText('Take a photo')).toBeNull()
})

it('keeps a photo and its corners when reading fails, and asks what a box holds', async () => {
  const { show, onBill, goOffline, goOnline } = await openScan()
  const user = show()
  const press = async (name: string) => user.click(await screen.findByRole('button', { name }))
  await press('Choose a photo or PDF')
  await press('Save')
  await screen.findByText(/Neem Soap 100 g 3401 3 BOX/)

  await goOffline()
  await screen.findByText(/^Reading it into a bill needs internet/)
  await goOnline()
  // Kept so that exactly this fetch can be put back after the broken one.
  const answered = globalThis.fetch
  vi.stubGlobal('fetch', async () => {
    throw new TypeError('Network request failed')
  })
  await press('Read this into a bill')
  await screen.findByText("That didn't work")
  vi.stubGlobal('fetch', answered)
  // The button to read is there again straight after the retry, without choosing a photo or
  // setting corners anew.
  await press('Try again')
  await press('Read this into a bill')

  await screen.findByText('How many pieces are in one box of Neem Soap 100 g?')
  // The way on to the form stays hidden until the pack size is answered.
  expect(screen.queryByText('Review & Edit →')).toBeNull()
  // Zero has the form of a number, yet packAnswerOf takes only what is greater than 0.
  await user.type(screen.getByPlaceholderText('Pieces in one pack'), '0')
  await press('Next')
  await screen.findByText('Type a number like 12 or 24.')
  await user.clear(screen.getByPlaceholderText('Pieces in one pack'))
  await user.type(screen.getByPlaceholderText('Pieces in one pack'), '24')
  await press('Next')
  await press('Review & Edit →')
  // The answer travels as text, while the rate of 450.00 arrives in paise.
  expect(onBill.mock.lastCall?.[0]).toMatchObject({
    id: expect.any(String),
    draft: { lines: [{ unit: 'BOX', packQty: '24', unitCostPaise: 450_00 }] },
  })
})

it('leads a receipt that was read before to the expenses', async () => {
  const { show, onExpense, send } = await openScan()
  const rows = ['City Petrol', 'Receipt no: 88123', '18/12/2026', 'Diesel', 'Total 500.00']
  const page = { rows: rows.map((text) => ({ cells: [{ x: 0, text }] })) }
  // Sent before the screen is shown, so the receipt is already among the earlier scans.
  const { data } = await send<DocScan>('POST /doc-scan/extract-text', { pages: [page] })
  const user = show()
  await user.click(await screen.findByText('City Petrol'))
  await user.click(await screen.findByText('Company expense'))
  await user.click(await screen.findByText('Open the expense form'))
  expect(onExpense).toHaveBeenCalledWith(
    expect.objectContaining({ party: 'City Petrol', amountPaise: 500_00 }),
    data.id,
  )
})

it('takes no photo before it may be read', async () => {
  const { show } = await openScan(false)
  show()
  await screen.findByText('Allow & Continue')
  expect(screen.queryByText('Take a photo')).toBeNull()
})

it('says that the camera is not allowed, and sends a PDF again whose connection broke', async () => {
  const { show } = await openScan()
  const user = show()
  const press = async (name: string) => user.click(await screen.findByRole('button', { name }))
  paper.taken = 'not-allowed'
  await press('Take a photo')
  await screen.findByText(/^The camera is not allowed/)
  await press('OK')

  // The mark at the start makes it a PDF, but it holds no text to take out, hence the last message
  // of this test.
  paper.taken = new TextEncoder().encode('%PDF-1.7 cut off')
  const answered = globalThis.fetch
  vi.stubGlobal('fetch', async () => {
    throw new TypeError('Network request failed')
  })
  await press('Choose a photo or PDF')
  await screen.findByText(/^That needs a connection/)
  vi.stubGlobal('fetch', answered)
  // The file is not chosen a second time; the retry has to do with the one already picked.
  await press('Try again')
  await screen.findByText(/^This PDF is only a picture/)
})
