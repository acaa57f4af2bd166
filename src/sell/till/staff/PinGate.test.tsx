/*
 * Drives the PIN gate through its screen, with the server call mocked, to check who gets past it
 * and whose word decides. The tests open the gate for some staff, usually type a PIN, and look at
 * the text shown and at whether onDone was given the right person. Signing in relies on the hash
 * the phone holds, while approving asks the server first. Wrong tries outlive a mounted gate
 * because they are in the store, so they are cleared before each test along with the two mocks.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { beforeEach, expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { ApiError, NetworkError } from '#/net/errors'
import { store } from '#/net/session'
import { noteAnswerTime } from '#/net/slowLine'
import { cleanStaff, type PosStaff } from './cleanStaff'
import { readCached } from './keptStaff'
import { pbkdf2Hex } from './pbkdf2'
import { PinGate, type PinGateInputs } from './PinGate'

/**
 * The call of vi.mock is lifted above the imports, so the mock has to exist before them; a plain
 * const would not be set yet when the factory reads it.
 */
const verifyPosPin = vi.hoisted(() => vi.fn<(...typed: string[]) => Promise<unknown>>())
vi.mock('../client', () => ({ verifyPosPin }))

/**
 * The hash is made here from 730915, so those six digits fit everybody who has this record. One
 * iteration keeps it quick.
 */
const pin = { algo: '', salt: 'a1', hash: await pbkdf2Hex('730915', 'a1', 1), iterations: 1 }
const person = (
  id: string,
  posRole: PosStaff['posRole'],
  more: Partial<PosStaff> = {},
): PosStaff => ({
  id,
  name: id,
  posRole,
  pin,
  isActive: true,
  ...more,
})
const staff = [
  person('Ravi', 'manager'),
  person('Meena', 'cashier'),
  person('Om', 'cashier', { pin: null }),
  person('Nita', 'manager', { isActive: false }),
]

const onDone = vi.fn<(who: PosStaff) => void>()
const field = () => screen.getByLabelText<HTMLInputElement>('PIN')
/**
 * Typing adds to what the field already holds, so a second unlock in the same gate relies on the
 * field having been emptied after the failed one.
 */
const unlock = async (typed: string) => {
  await userEvent.type(field(), typed)
  await userEvent.click(screen.getByRole('button', { name: 'Unlock' }))
}
const open = async (inputs: Partial<PinGateInputs> = {}) => {
  showScreen(
    <PinGate shop="shop" staff={staff} online title="Who is it?" onDone={onDone} {...inputs} />,
  )
  // Lets the promises begun on mounting settle inside act, before a test looks at the screen.
  await act(async () => {})
}

beforeEach(async () => {
  onDone.mockClear()
  // A reset also drops return values, which a clear would keep: the promise that never settles
  // must not reach the next test.
  verifyPosPin.mockReset()
  await store.del('ql.pos.tries.shop')
})

it('signs a person in by their PIN, without asking the server', async () => {
  await open()
  expect([screen.queryByText('Om'), screen.queryByText('Nita')]).toEqual([null, null])
  await userEvent.click(screen.getByRole('button', { name: /Meena/ }))
  // The letter is dropped and two digits stay, under the four that the button waits for.
  await userEvent.type(field(), '73x')
  expect(field().value).toBe('73')
  expect(screen.getByRole('button', { name: 'Unlock' }).getAttribute('aria-disabled')).toBe('true')
  // Pressing the chosen person again starts over: the field is emptied and has the focus back.
  await userEvent.click(screen.getByRole('button', { name: /Meena/ }))
  expect([field().value, document.activeElement]).toEqual(['', field()])
  // The seventh digit must not spoil the six that are right.
  await unlock('7309150')
  await waitFor(() => expect(onDone).toHaveBeenCalledWith(staff[1]))
  expect(verifyPosPin).not.toHaveBeenCalled()
})

it('locks a person after five wrong PINs, and still after a restart', async () => {
  await open()
  await userEvent.click(screen.getByRole('button', { name: /Meena/ }))
  for (let i = 0; i < 5; i++) await unlock('1234')
  expect(await screen.findByText(/Too many wrong tries/)).toBeTruthy()
  // With the first gate unmounted, the next one can know of the lock only from the store.
  cleanup()
  await open()
  const tile = await screen.findByRole('button', { name: /Meena.*Locked \d+s/ })
  expect(tile.getAttribute('aria-disabled')).toBe('true')
  // The lock is on Meena alone, so Ravi still gets in at once.
  await userEvent.click(screen.getByRole('button', { name: /Ravi/ }))
  await unlock('730915')
  await waitFor(() => expect(onDone).toHaveBeenCalledWith(staff[0]))
})

it('lets the server decide an approval, and the phone only when that cannot say', async () => {
  await open({ approve: 'void' })
  // A cashier is no approver, which leaves Ravi as the only candidate; he is chosen without a
  // press on his tile.
  expect(screen.queryByText('Meena')).toBeNull()
  // The digits fit the phone's own hash, yet a refusal by the server stands. Only the NetworkError
  // further down, which says nothing about the PIN, lets that hash decide.
  verifyPosPin.mockRejectedValueOnce(new ApiError(401, '', { code: 'PIN_WRONG', triesLeft: 3 }))
  await unlock('730915')
  expect(await screen.findByText('That PIN is not right. Tries left: 3')).toBeTruthy()
  verifyPosPin.mockRejectedValueOnce(new ApiError(403, ''))
  await unlock('730915')
  expect(await screen.findByText(/This person cannot approve that/)).toBeTruthy()
  expect(onDone).not.toHaveBeenCalled()
  verifyPosPin.mockRejectedValueOnce(new NetworkError())
  await unlock('730915')
  await waitFor(() => expect(onDone).toHaveBeenCalledWith(staff[0]))
})

it('waits three seconds for the server, and on a line that is half there not at all', async () => {
  const approve = async () => {
    await open({ approve: 'void' })
    await unlock('730915')
    await waitFor(() => expect(onDone).toHaveBeenCalledWith(staff[0]), { timeout: 10_000 })
    onDone.mockClear()
    cleanup()
  }
  // It never settles, so the first approval passes only when the wait runs out and the phone
  // checks the PIN. The second makes no call at all: one call for two approvals.
  verifyPosPin.mockReturnValue(new Promise(() => {}))
  await approve()
  await approve()
  expect(verifyPosPin).toHaveBeenCalledOnce()
  // A noted answer time of 100 makes the line count as good again, so the third approval makes the
  // second call.
  noteAnswerTime(100)
  verifyPosPin.mockResolvedValue(null)
  await approve()
  expect(verifyPosPin).toHaveBeenCalledTimes(2)
})

it('asks the server about a PIN that this phone is not given to check', async () => {
  const hidden = person('Ravi', 'manager', { pin: { ...pin, salt: '', hash: '' } })
  await open({ staff: [hidden], online: false })
  await unlock('730915')
  expect(await screen.findByText(/needs the internet to check this PIN/)).toBeTruthy()
  cleanup()
  await open({ staff: [hidden] })
  await unlock('730915')
  await waitFor(() => expect(onDone).toHaveBeenCalledWith(hidden))
  expect(verifyPosPin).toHaveBeenCalledWith('Ravi', '730915', 'signIn')
})

it('stays locked when the phone’s list of people is damaged', async () => {
  await store.set('ql.pos.staff.shop', '["Ravi","Om"]')
  // Cut after 40 characters the record no longer parses, and readCached puts an admin with a lost
  // PIN in Ravi's place. If he were just left out, only Om would remain, who has no PIN, and
  // lockOn would be false.
  await store.set('ql.pos.staff.shop.Ravi', JSON.stringify(staff[0]).slice(0, 40))
  await store.set('ql.pos.staff.shop.Om', JSON.stringify(staff[2]))
  const kept = await readCached('shop')
  expect(kept?.[1]).toEqual(staff[2])
  await open({ staff: kept ?? [] })
  expect(screen.getByText(/cannot be read/)).toBeTruthy()
  expect(screen.queryByLabelText('PIN')).toBeNull()
  // A shop with no kept list gives null, not a damaged list, and cleaning people who are already
  // clean changes nothing.
  expect([await readCached('other'), cleanStaff(kept)]).toEqual([null, kept])
})
