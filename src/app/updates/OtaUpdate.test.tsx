import { act, render, screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { expect, it, vi } from 'vitest'
import { downloadTarget, PLAY_CHANNEL, PLAY_LISTING_URL } from './download'
import { OtaUpdate } from './OtaUpdate'
import { updateOffer } from './updateOffer'

const platform = vi.hoisted(() => ({ restart: vi.fn(), open: vi.fn() }))
vi.mock('../../platform/codeUpdates', () => ({
  updatesEnabled: false,
  updateChannel: null,
  useUpdatePending: () => false,
  restartIntoUpdate: platform.restart,
}))
vi.mock('../../platform/links', () => ({ openLink: platform.open }))
vi.mock('../../platform/settings', () => ({ settings: { downloadDomain: 'pellmark.test' } }))

const RELEASE = 'https://get.pellmark.test/2.apk'
const press = (name: string) => userEvent.click(screen.getByRole('button', { name }))

it('sends nobody to an address that is not the maker’s', () => {
  expect(downloadTarget(RELEASE, null)).toBe(RELEASE)
  expect(downloadTarget('https://pellmark.test@evil.test/2.apk', null)).toBeNull()
  expect(downloadTarget(null, PLAY_CHANNEL)).toBe(PLAY_LISTING_URL)
})

it('prefers the restart into newer code, and offers it again when it fails', async () => {
  const { promise, reject } = Promise.withResolvers<void>()
  platform.restart.mockReturnValue(promise)
  render(<OtaUpdate />)
  act(() => updateOffer.setApk(RELEASE, null))
  act(() => updateOffer.setOta(true))
  expect(screen.getByText(/^A newer Pellmark is ready/)).toBeTruthy()
  await press('Update now')
  expect(screen.getByRole('button', { name: 'Restarting…' })).toHaveProperty('disabled', true)
  await act(async () => reject(new Error('no')))
  expect(screen.getByRole('button', { name: 'Update now' })).toBeTruthy()
  expect(platform.open).not.toHaveBeenCalled()
  act(() => updateOffer.setOta(false))
})

// The last one: what was put off stays so until the next start.
it('waits until the bill is made, and asks once', async () => {
  render(<OtaUpdate />)
  act(() => updateOffer.setBilling(true))
  act(() => updateOffer.setApk(RELEASE, 'Faster bills.'))
  expect(screen.queryByText('Update ready')).toBeNull()
  act(() => updateOffer.setBilling(false))
  expect(screen.getByText('Faster bills.')).toBeTruthy()
  await press('Update now')
  expect(platform.open).toHaveBeenCalledExactlyOnceWith(RELEASE)
  act(() => updateOffer.setOta(true))
  expect(screen.queryByText('Update ready')).toBeNull()
})
