import { act, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '../../../../../scripts/test/shop'
import { showScreen } from '../../../../../scripts/test/showScreen'
import type { AlertButton } from '../../../../platform/alert'
import { setChosenFile } from '../../../../platform/pickFile.node'
import { database, products } from '../../../../store/database'
import { setSyncBusy } from '../../../../store/sync/busy'
import { keepCaughtUp } from '../../../../store/sync/pullState'
import { addProduct } from '../../../../store/writes/items'
import { ImportShopScreen } from './ImportShopScreen'

const alert = vi.hoisted(() => vi.fn<(...shown: [string, string, AlertButton[]?]) => void>())
vi.mock('../../../../platform/alert', () => ({ alert }))

const LIST = 'Item Name,HSN,Price,GST %\nLamp,9405,900,18\nBulb,9405,90,18\n'

it('brings nothing in twice, on a new phone neither', async () => {
  await openShop()
  await keepCaughtUp(false, database.kv)
  setChosenFile('old.csv', LIST)
  const user = showScreen(<ImportShopScreen onBack={() => {}} />)
  await user.click(await screen.findByRole('button', { name: /Choose a file/ }))
  const save = await screen.findByRole('button', { name: 'Bring in 2 items' })
  await screen.findByText(/^Your shop is still coming to this phone/)
  expect(save.getAttribute('aria-disabled')).toBe('true')

  // The rest of the shop comes, and one of the two is in it.
  await addProduct({
    ...{ name: 'lamp ', hsnCode: '9405', unit: 'PCS', sellingPricePaise: 1, gstRateBps: 1800 },
  })
  await keepCaughtUp(true, database.kv)
  await act(async () => setSyncBusy(true))
  await act(async () => setSyncBusy(false))
  await user.click(await screen.findByRole('button', { name: 'Bring in 1 items' }))
  const bringThemIn = alert.mock.calls[0]?.[2]?.[1]?.onPress
  act(() => {
    bringThemIn?.()
    bringThemIn?.()
  })
  await screen.findByText('1 came in.')
  expect((await products.query().fetch()).map(({ name }) => name).sort()).toEqual(['Bulb', 'lamp'])
})
