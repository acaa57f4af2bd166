/*
 * Runs against a test shop and checks that an opening balance or opening stock is in the books
 * exactly as often as it should be when its party or item is deleted, typed anew or restored from
 * a snapshot. The first test covers a party entered twice, the second a financial year that is
 * closed in between. Both take the snapshot before the deletion, so that `restore` meets records
 * which the shop has put away since.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { restore } from '../backups/restore'
import { recordsOfShop } from '../backups/snapshots'
import { balancesAt } from '../books/books'
import { contacts } from '../parties/parties'
import { deleteWithBalance, deleteWithOpening, takeFromBin } from './move'

test('what was deleted and typed anew is not missing, and what it owes is owed once', async () => {
  const { shop, make } = testShop()
  const owing = { openingBalancePaise: 500_00, openingBalanceDate: '2026-12-01T06:00:00.000Z' }
  const wrong = await make('/contacts', { displayName: 'Asha', ...owing })
  const snapshot = recordsOfShop(shop)
  deleteWithBalance(shop, wrong.id)
  const right = await make('/contacts', { displayName: 'Asha', ...owing })
  // The snapshot still holds the first Asha as active. An empty `created` shows that she did not
  // come back beside the one typed anew, which would make 500 rupees owed twice.
  expect(shop.db.transaction(() => restore(shop, snapshot)).created).toEqual({})
  const active = contacts(shop).list({ where: { isActive: true } })
  expect(active.map(({ id }) => id)).toEqual([right.id])
})

test('what a closed year began with neither leaves with a record nor comes back with it', async () => {
  const { shop, make, send } = testShop()
  const owing = { openingBalancePaise: 500_00, openingBalanceDate: '2026-03-01T06:00:00.000Z' }
  const old = (await make('/contacts', { displayName: 'Asha', ...owing })).id
  const other = (await make('/contacts', { displayName: 'Kiran' })).id
  const gone = (await make('/contacts', { displayName: 'Ravi', ...owing })).id
  const snapshot = recordsOfShop(shop)
  // Ravi's balance leaves the books while 2025-26 is still open, and Kiran has none. So after the
  // close only Kiran can come back without changing that year, which is the one contact created
  // below.
  deleteWithBalance(shop, gone)
  await send(`DELETE /contacts/${other}`)
  await send('POST /financial-year/close', { label: '2025-26' })

  const closed = balancesAt(shop, '2026-03-31')
  const tried = (work: () => void) => () => shop.db.transaction(work)
  const move = { productId: old, type: 'OPENING', millis: 1000, movedOn: '2026-03-01' } as const
  for (const work of [
    () => deleteWithBalance(shop, old),
    () => takeFromBin(shop, 'contacts', gone),
  ]) {
    // The record is moved before the year is checked, so a refusal relies on the transaction
    // around it to undo the move.
    expect(tried(work)).toThrow(/2025-26/)
  }
  const soap = (await make('/products', { name: 'Soap', hsnCode: '3401' })).id
  expect(tried(() => deleteWithOpening(shop, soap, { ...move, productId: soap }))).toThrow(
    /2025-26/,
  )
  // One such record keeps no other from coming back.
  expect(shop.db.transaction(() => restore(shop, snapshot))).toMatchObject({
    created: { contacts: 1 },
    plan: { notRestorable: [{ entity: 'records of a closed year', rows: 1 }] },
  })
  // Neither the refused attempts nor the restore may have shifted any account at the end of the
  // closed year.
  expect(balancesAt(shop, '2026-03-31')).toEqual(closed)
})
