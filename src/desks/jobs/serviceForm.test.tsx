import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { ServiceForm } from './parts/ServiceForm'

it('offers labour the codes of work alone, also without a connection', async () => {
  const shop = await openShop('automobile')
  await database.reset()
  const priced = { unit: 'PCS', sellingPricePaise: 900_00, gstRateBps: 1800 }
  await addProduct({ ...priced, name: 'Clutch plate', hsnCode: '8708' })
  await addProduct({ ...priced, name: 'Clutch fitting', hsnCode: '9987' })
  await shop.goOffline()
  const user = showScreen(<ServiceForm item={null} onBack={vi.fn()} onSaved={vi.fn()} />)
  await user.type(screen.getByLabelText('Name'), 'Clutch labour')
  await screen.findByText(/9987/)
  expect(screen.queryByText(/8708/)).toBeNull()
})
