import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { balancesAt } from '../books/books'
import { deleteWithBalance, deleteWithOpening, takeFromBin } from './move'

test('what a closed year began with neither leaves with a record nor comes back with it', async () => {
  const { shop, make, send } = testShop()
  const owing = { openingBalancePaise: 500_00, openingBalanceDate: '2026-03-01T06:00:00.000Z' }
  const old = (await make('/contacts', { displayName: 'Asha', ...owing })).id
  const gone = (await make('/contacts', { displayName: 'Ravi', ...owing })).id
  deleteWithBalance(shop, gone)
  await send('POST /financial-year/close', { label: '2025-26' })

  const closed = balancesAt(shop, '2026-03-31')
  const tried = (work: () => void) => () => shop.db.transaction(work)
  const move = { productId: old, type: 'OPENING', millis: 1000, movedOn: '2026-03-01' } as const
  for (const work of [
    () => deleteWithBalance(shop, old),
    () => takeFromBin(shop, 'contacts', gone),
  ]) {
    expect(tried(work)).toThrow(/2025-26/)
  }
  const soap = (await make('/products', { name: 'Soap', hsnCode: '3401' })).id
  expect(tried(() => deleteWithOpening(shop, soap, { ...move, productId: soap }))).toThrow(
    /2025-26/,
  )
  expect(balancesAt(shop, '2026-03-31')).toEqual(closed)
})
