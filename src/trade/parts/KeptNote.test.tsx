import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { showScreen } from '../../../scripts/test/showScreen'
import type { KeepDocument } from '../../net/keep/model'
import { setKeepBackend } from '../../net/keep/store'
import { setSession } from '../../net/session'
import { KeptNote } from './KeptNote'

it('tells what waits and what was refused, until the user has seen it', async () => {
  const claims = btoa(JSON.stringify({ sub: 'u', businessId: 'b1' }))
  await setSession(`h.${claims}.s`, 'r')
  const write = (label: string, id: string) => ({ id, label, method: 'POST', path: '/x', at: 1 })
  const kept = {
    v: 1,
    shops: {
      b1: {
        reads: {},
        queue: [write('New parcel', '1'), write('New parcel', '2'), write('Change', '3')],
        refused: ['one', 'two', 'three', 'four'].map((reason) => ({
          label: 'Change',
          reason,
          at: 1,
        })),
      },
    },
  } as unknown as KeepDocument
  const save = vi.fn<(text: string) => Promise<void>>(async () => {})
  setKeepBackend({
    load: async () => JSON.stringify(kept),
    save,
    setAside: async () => {},
    saveBody: async () => {},
    loadBody: async () => null,
    removeBody: async () => {},
  })

  const user = showScreen(<KeptNote what="Parcels" online={false} serverFigures />)
  screen.getByText(/^You are offline\. Parcels show .* Making one needs the signal/)
  await screen.findByText('3 saved on this phone, waiting to be sent: New parcel · Change')
  const refusals = screen.getByText(/Change: one\s+Change: two\s+Change: three/)
  expect(refusals.textContent).not.toContain('four')
  await user.click(screen.getByText('OK'))
  // What nobody has seen yet is not gone with the others.
  await screen.findByText(/Change: four/)
  await user.click(screen.getByText('OK'))
  await waitFor(() => expect(screen.queryByText('OK')).toBeNull())
  expect(save.mock.lastCall?.[0]).toContain('"refused":[]')
})
