/*
 * Checks that a preview arriving after one of the two picks has changed does not open the way to a
 * merge. The shop is filled with three customers and synced, because the pickers list only what
 * has a server id. The answer to the first check is then held back while the second pick changes,
 * and is let go afterwards.
 */
import { screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { addCustomer } from '#/store/writes/parties'
import { MergeScreen } from './MergeScreen'

afterEach(async () => {
  clearQueryCache()
  await database.reset()
})

it('offers no merge of two parties on the preview of two others, however late that comes', async () => {
  await openShop()
  for (const name of ['Asha', 'Bhavna', 'Chetan']) await addCustomer({ name })
  await syncNow()
  const user = showScreen(<MergeScreen onBack={() => {}} />)
  const pick = async (name: string) =>
    user.click((await screen.findAllByRole('button', { name: new RegExp(`^${name}`) }))[0]!)
  await pick('Asha')
  await pick('Bhavna')

  const answer = globalThis.fetch
  const late = Promise.withResolvers<void>()
  // The request goes out at once, but its answer waits for late, which leaves time to change a
  // pick in between.
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const answered = await answer(...request)
    await late.promise
    return answered
  })
  await user.click(screen.getByRole('button', { name: 'Check what will move' }))
  await user.click(screen.getAllByText('Change')[1]!)
  await pick('Chetan')
  late.resolve()
  vi.stubGlobal('fetch', answer)
  const check = await screen.findByRole('button', { name: 'Check what will move' })
  await waitFor(() => expect(check.getAttribute('aria-disabled')).not.toBe('true'))
  // The answer for Asha and Bhavna is in by now, and must not have brought up the merge button for
  // Asha and Chetan.
  expect(screen.queryByText('Merge now')).toBeNull()
  await user.click(check)
  await screen.findByText('Chetan → Asha')
  screen.getByText('Merge now')
})
