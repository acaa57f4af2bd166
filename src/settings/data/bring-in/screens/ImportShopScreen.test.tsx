/*
 * Drives the whole import screen as a user would, against a real test database, with the alert and
 * the lookup of GST rates replaced. A usual run opens a shop, sets whether it is caught up with
 * sync, puts a file in place of the picker, presses the button and then calls the confirming
 * button of the recorded alert by hand. The results are read from the text on the screen and from
 * the product table. Tests that count products or names first reset the database, since openShop
 * alone does not promise an empty one here.
 */
import { act, screen } from '@testing-library/react'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { AlertButton } from '#/platform/alert'
import { documents } from '#/platform/files'
import { setChosenFile } from '#/platform/pickFile.node'
import { database, products } from '#/store/database'
import { setSyncBusy } from '#/store/sync/busy'
import { keepCaughtUp } from '#/store/sync/pullState'
import * as items from '#/store/writes/items'
import { saveToAppFiles } from '#/books/reports/files/appFiles'
import { backupOf, scheduledCopy } from '#/settings/data/backup/deviceCopy'
import { setCurrentTrade } from '#/trade/useTrade'
import { readShopNames } from '../shopNames'
import { ImportShopScreen } from './ImportShopScreen'

/**
 * Mock factories are lifted above the imports, so the function they hand out has to be hoisted as
 * well. Calls pile up in it within a test, which is why some tests clear it before they read
 * calls[0].
 */
const alert = vi.hoisted(() => vi.fn<(...shown: [string, string, AlertButton[]?]) => void>())
vi.mock('#/platform/alert', () => ({ alert }))
// Whatever the item, the law answers 18% (1800 basis points) and is sure of it. A file row at 18
// therefore passes the comparison, and a row at any other rate is corrected.
vi.mock('../bookedRate', () => ({
  bookedRate: async () => ({
    twoRates: false,
    confirmed: true,
    rates: [{ rateBps: 1800, goods: ['Lamps'] }],
  }),
}))

afterEach(() => vi.restoreAllMocks())

const LIST = 'Item Name,HSN,Price,GST %\nLamp,9405,900,18\nBulb,9405,90,18\n'

// The screen opens while the shop is only partly on the phone. The button already counts both rows
// but stays disabled until the shop is caught up, and by then one of the rows is there under a
// name that differs in case and in a trailing space.
it('brings nothing in twice, on a new phone neither', async () => {
  await openShop()
  await keepCaughtUp(false, database.kv)
  setChosenFile('old.csv', LIST)
  const user = showScreen(<ImportShopScreen onBack={() => {}} openDataTools={() => {}} />)
  await user.click(await screen.findByRole('button', { name: /Choose a file/ }))
  const save = await screen.findByRole('button', { name: 'Bring in 2 items' })
  await screen.findByText(/^Your shop is still coming to this phone/)
  expect(save.getAttribute('aria-disabled')).toBe('true')

  // The rest of the shop comes, and one of the two is in it.
  await items.addProduct({
    name: 'lamp ',
    hsnCode: '9405',
    unit: 'PCS',
    sellingPricePaise: 1,
    gstRateBps: 1800,
  })
  await keepCaughtUp(true, database.kv)
  // A sync pass that begins and ends makes the screen look at the shop again: the count falls from
  // 2 to 1, because "lamp " now stands for the "Lamp" of the file.
  await act(async () => setSyncBusy(true))
  await act(async () => setSyncBusy(false))
  await user.click(await screen.findByRole('button', { name: 'Bring in 1 items' }))
  // The third argument of the alert is its buttons: index 0 cancels, index 1 confirms.
  const bringThemIn = alert.mock.calls[0]?.[2]?.[1]?.onPress
  // Two presses within one act reach the handler before the screen can render its disabled state.
  // Still just one item may come in, as the product list below shows.
  act(() => {
    bringThemIn?.()
    bringThemIn?.()
  })
  await screen.findByText('1 came in.')
  expect((await products.query().fetch()).map(({ name }) => name).sort()).toEqual(['Bulb', 'lamp'])
})

it('leads to Data tools with an Excel file', async () => {
  await openShop()
  // The file starts with the bytes of a zip archive, which is what an xlsx file is.
  setChosenFile('old.xlsx', 'PK\u0003\u0004 sheet')
  const openDataTools = vi.fn<() => void>()
  const user = showScreen(<ImportShopScreen onBack={() => {}} openDataTools={openDataTools} />)
  await user.click(await screen.findByRole('button', { name: /Choose a file/ }))
  const [title, , buttons] = alert.mock.lastCall ?? []
  expect(title).toBe('This is an Excel file')
  buttons?.find(({ text }) => text === 'Open Data tools')?.onPress?.()
  expect(openDataTools).toHaveBeenCalled()
})

// In Jam, Wax and Tea the price equals the MRP, and Gur has no MRP. Only Gur may thus change its
// meaning when the switch says that prices are without GST.
it('shows before it saves what customers would pay, and adds no GST to prices that are MRPs', async () => {
  await openShop()
  setChosenFile(
    'old.csv',
    'Item Name,HSN,MRP,Price,GST %,Stock\nJam,2007,90,90,,3\nGur,1701,,42,5,\nWax,3405,50,50,0,\nTea,0902,80,80,5,\n',
  )
  const user = showScreen(<ImportShopScreen onBack={() => {}} openDataTools={() => {}} />)
  await user.click(await screen.findByRole('button', { name: /Choose a file/ }))
  // Jam is the one row with an empty GST cell, so it alone takes the typed 5.
  await user.type(await screen.findByRole('textbox', { name: 'GST rate (%)' }), '5')
  await screen.findByText('Sells at ₹90.00 incl. GST · 3 PCS in stock')
  await screen.findByText('Sells at ₹42.00 incl. GST')
  await user.click(screen.getByRole('switch', { name: 'The prices in the file include GST' }))
  // Gur at 5% on top: 42.00 × 1.05 = 44.10. Wax has a rate of 0, so its price is shown without a
  // word about GST.
  await screen.findByText('Sells at ₹42.00 + GST = ₹44.10')
  screen.getByText('Sells at ₹50.00')
  // The mocked law lifts Wax from 0% to 18%. Its price is its MRP, so the tax counts as included
  // and the customer still pays ₹50.00.
  await user.click(screen.getByRole('button', { name: /^Compare the GST rates/ }))
  await screen.findByText('Sells at ₹50.00 incl. GST')
})

it('takes an item for one that is there by the name of its merged duplicate, not by a search name', async () => {
  await openShop()
  await database.reset()
  const soap = { hsnCode: '3401', unit: 'PCS', sellingPricePaise: 1, gstRateBps: 1800 }
  // "Lux old" is both an alias of Lux and the name of a second product, while "Soap" is an alias
  // and nothing else.
  const [lux, old] = await items.addProducts([
    { ...soap, name: 'Lux', aliases: 'Soap, Lux old' },
    { ...soap, name: 'Lux old' },
  ])
  if (!lux || !old || lux instanceof Error || old instanceof Error) throw new Error('Not saved')
  // The row stays in the table with a deletion mark. Its name is what tells the alias of a merged
  // item from a mere search word.
  await database.write(() => old.update({ deleted_at: 1 }))
  const there = await readShopNames()
  const names = ['Lux', 'Lux old', 'Soap']
  expect(names.filter((name) => there.items.includes(name))).toEqual(['Lux', 'Lux old'])
  // The old name leads to the id of the product that lives on, so a size brought in under it can
  // find its main item.
  expect(there.mains.get('lux old')).toBe(lux.id)
})

it('opens the backup that this phone kept of this shop, and says why a row did not come in', async () => {
  await openShop()
  await database.reset()
  await items.addProduct({
    name: 'Lamp',
    hsnCode: '9405',
    unit: 'PCS',
    sellingPricePaise: 1,
    gstRateBps: 1800,
  })
  const [own, others] = [await scheduledCopy(), await backupOf('Another shop')]
  await saveToAppFiles(own.name, own.body)
  // Two backups lie in the same folder, and the shop part of the file name is what sets them
  // apart. The list has to leave out the one of shop2.
  await saveToAppFiles(others.name.replace('_shop1', '_shop2'), others.body)
  await database.reset()
  await keepCaughtUp(true, database.kv)
  const user = showScreen(<ImportShopScreen onBack={() => {}} openDataTools={() => {}} />)
  await screen.findByText('They hold your items and customers. Your bills are not in them.')
  expect(screen.queryByText(/^Another-shop/)).toBeNull()
  await user.click(screen.getByText('Open'))
  // A row that fails comes back as an Error in the array, with no exception thrown. The screen has
  // to count it as failed and show its message.
  vi.spyOn(items, 'addProducts').mockResolvedValue([new Error('The phone is full')])
  alert.mockClear()
  await user.click(await screen.findByRole('button', { name: 'Bring in 1 items' }))
  act(() => alert.mock.calls[0]?.[2]?.[1]?.onPress?.())
  await screen.findByText('0 came in, 1 did not. The first reason: The phone is full')
  // The files are taken away by hand, so that a later test does not find kept backups on its
  // screen.
  await documents.remove('kelmora-backups')
})

// There are 62 rows, and the first save call takes 50 of them. The two sizes stand last, so both
// wait for the second run: the main item of one, Shirt 1, is in the shop by then, while Shirt 59
// comes in together with its size.
it('brings in the rest when it broke off in the middle, with the sizes of what was there', async () => {
  await openShop()
  await database.reset()
  await keepCaughtUp(true, database.kv)
  const rows = Array.from({ length: 60 }, (_, at) => `Shirt ${at},6205,900,5,\n`)
  const sizes = ['Shirt 1 · M,6205,900,5,M\n', 'Shirt 59 · M,6205,900,5,M\n']
  setChosenFile('old.csv', ['Item Name,HSN,Price,GST %,Size\n', ...rows, ...sizes].join(''))
  const user = showScreen(<ImportShopScreen onBack={() => {}} openDataTools={() => {}} />)
  await user.click(await screen.findByRole('button', { name: /Choose a file/ }))
  const bringIn = async (name: string) => {
    alert.mockClear()
    await user.click(await screen.findByRole('button', { name }))
    act(() => alert.mock.calls[0]?.[2]?.[1]?.onPress?.())
  }
  // The real function is kept before the spy takes its place. The first call goes through to it,
  // and later ones reject until the spy is pointed back at it.
  const save = items.addProducts
  const saving = vi.spyOn(items, 'addProducts').mockRejectedValue(new Error('The phone is full'))
  saving.mockImplementationOnce(save)
  await bringIn('Bring in 62 items')
  await screen.findByText('50 came in, 12 did not. The first reason: The phone is full')
  saving.mockImplementation(save)
  // The plan was made anew after the failure, so the 50 saved rows are no longer counted.
  await bringIn('Bring in 12 items')
  await screen.findByText('12 came in.')
  const all = await products.query().fetch()
  const names = new Map(all.map(({ id, name }) => [id, name]))
  // 62 products with 62 different names: no row was lost and none came in twice.
  expect([all.length, new Set(names.values()).size]).toEqual([62, 62])
  // A product without a parent finds no name and adds nothing to the list, so what is left are the
  // main items of the two sizes.
  const mains = all.flatMap(({ parentProductId }) => names.get(parentProductId ?? '') ?? [])
  expect(mains.sort()).toEqual(['Shirt 1', 'Shirt 59'])
})

// Both rows of LIST carry 18, the rate of the mocked law, so the comparison ends with nothing to
// correct. That answer has to outlast the look at the shop which follows a sync pass.
it('still says what the law has of the rates when a sync pass ends', async () => {
  await openShop()
  await keepCaughtUp(true, database.kv)
  setChosenFile('old.csv', LIST)
  const user = showScreen(<ImportShopScreen onBack={() => {}} openDataTools={() => {}} />)
  await user.click(await screen.findByRole('button', { name: /Choose a file/ }))
  await user.click(await screen.findByRole('button', { name: /^Compare the GST rates/ }))
  await screen.findByText('The GST rates are those of the law.')
  await act(async () => setSyncBusy(true))
  await act(async () => setSyncBusy(false))
  screen.getByText('The GST rates are those of the law.')
})

// The question about the medicine is on the screen but nobody picks an answer. The item still
// comes in, with the 5% of its row as its own rate (500 basis points) and the default variant.
it('answers a GST question that waits by the rate of the file, so that nothing stays on this phone', async () => {
  await openShop('pharmacy')
  setCurrentTrade('pharmacy')
  // The trade is kept outside the database, so a reset would not undo it. This hook runs even when
  // the test fails.
  onTestFinished(() => setCurrentTrade(null))
  await database.reset()
  await keepCaughtUp(true, database.kv)
  setChosenFile('old.csv', 'Item Name,Packing,HSN,Price,GST %\nTablets,1*15,3004,20,5\n')
  const user = showScreen(<ImportShopScreen onBack={() => {}} openDataTools={() => {}} />)
  await user.click(await screen.findByRole('button', { name: /Choose a file/ }))
  await screen.findByText(/life-saving drugs/)
  alert.mockClear()
  await user.click(await screen.findByRole('button', { name: 'Bring in 1 items' }))
  act(() => alert.mock.calls[0]?.[2]?.[1]?.onPress?.())
  await screen.findByText('1 came in.')
  const [tablets] = await products.query().fetch()
  expect(tablets).toMatchObject({
    ownGstRateBps: 500,
    gstVariant: 'default',
    tradeFields: { packSize: '1*15' },
  })
})
