import { act, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, it, vi } from 'vitest'

const platform = vi.hoisted(() => ({ restart: vi.fn(), open: vi.fn() }))
vi.mock('../../platform/codeUpdates', () => ({
  updatesEnabled: false,
  updateChannel: null,
  useUpdatePending: () => false,
  restartIntoUpdate: platform.restart,
}))
vi.mock('../../platform/links', () => ({ openLink: platform.open }))
vi.mock('../../platform/settings', () => ({ settings: { downloadDomain: 'pellmark.test' } }))

// The offer lives as long as the application, so every test starts one.
async function start() {
  vi.resetModules()
  const [{ OtaUpdate }, { updateOffer }] = await Promise.all([
    import('./OtaUpdate'),
    import('./updateOffer'),
  ])
  render(<OtaUpdate />)
  return updateOffer
}

beforeEach(() => vi.clearAllMocks())

const press = (name: string) => userEvent.click(screen.getByRole('button', { name }))

it('waits until the bill is made, and asks once a start', async () => {
  const offer = await start()
  act(() => offer.setBilling(true))
  act(() => offer.setOta(true))
  expect(screen.queryByText('Update ready')).toBeNull()
  act(() => offer.setBilling(false))
  expect(screen.getByText(/^A newer Pellmark is ready/)).toBeTruthy()
  await press('Later')
  act(() => offer.setOta(true))
  expect(screen.queryByText('Update ready')).toBeNull()
})

it('opens the download of a release, unless its address is not the maker’s', async () => {
  const offer = await start()
  act(() => offer.setApk('https://get.pellmark.test/2.apk', 'Faster bills.'))
  expect(screen.getByText('Faster bills.')).toBeTruthy()
  await press('Update now')
  expect(platform.open).toHaveBeenCalledExactlyOnceWith('https://get.pellmark.test/2.apk')
  expect(screen.queryByText('Update ready')).toBeNull()

  const next = await start()
  act(() => next.setApk('https://pellmark.test@evil.test/2.apk', null))
  await press('Update now')
  expect(platform.open).toHaveBeenCalledTimes(1)
  expect(screen.queryByText('Update ready')).toBeNull()
})

it('prefers the restart, and offers it again when it fails', async () => {
  const offer = await start()
  const { promise, reject } = Promise.withResolvers<void>()
  platform.restart.mockReturnValue(promise)
  act(() => offer.setApk('https://pellmark.test/2.apk', null))
  act(() => offer.setOta(true))
  await press('Update now')
  expect(platform.open).not.toHaveBeenCalled()
  expect(screen.getByRole('button', { name: 'Restarting…' })).toHaveProperty('disabled', true)
  await act(async () => reject(new Error('no')))
  expect(screen.getByRole('button', { name: 'Update now' })).toBeTruthy()
})
