/*
 * Checks the wording for a record that the server refuses: the screen must count it as not yet up
 * and send the person to open it.
 */
import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { keepCaughtUp } from '#/store/sync/pullState'
import { syncNow } from '#/store/sync/syncNow'
import { addCustomer } from '#/store/writes/parties'
import { BackupScreen } from './BackupScreen'

it('never says that all is backed up while a customer is on this phone alone', async () => {
  await openShop()
  await database.reset()
  await keepCaughtUp(true, database.kv)
  // The server takes no such state.
  await addCustomer({ name: 'Asha', stateCode: '2' })
  // The sync comes before the screen is shown, so the refusal is already known when the words are
  // chosen.
  await syncNow()
  showScreen(<BackupScreen onBack={() => {}} />)
  // No bills and 1 other record give this headline; 1 refused gives the advice below.
  await screen.findByText('1 record still to go up')
  await screen.findByText(/^The server did not take 1 of them\. Open each one to see why/)
  // The advice to wait would be wrong here, because waiting does not send up a refused record.
  expect(screen.queryByText(/will go up on their own/)).toBeNull()
})
