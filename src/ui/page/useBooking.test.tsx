/*
 * Presses the hook's button against small fake servers that remember each idempotency key and can
 * lose an answer after the work is done. The tests with a form go from a bad line to a good one
 * and compare what the server holds with what the hook tells. A key is kept under the form's name
 * and outlives the hook that made it, so each of these tests has form names of its own.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { ApiError, NetworkError } from '#/net/errors'
import type { Keyed } from '#/net/requestHeaders'
import { isFormHeld } from './useAskedBack'
import { useBooking } from './useBooking'

/** Books what it is sent once for each key, and loses its answers while the line is bad. */
function bank() {
  const booked = new Map<string, number>()
  const line = { bad: false }
  const move =
    (rupees: number) =>
    async ({ headers }: Keyed): Promise<number> => {
      const key = headers['Idempotency-Key']
      const before = booked.get(key)
      // Refused before anything is stored, so the key stays free for a proper amount.
      if (rupees <= 0) throw new ApiError(422, 'Type an amount.')
      // Stored before the line can fail: a lost answer is still a booking. The first amount stays,
      // so 5000 followed by 500 under one key leaves 5000.
      booked.set(key, before ?? rupees)
      if (line.bad) throw new NetworkError()
      if (before === undefined || before === rupees) return rupees
      throw new ApiError(409, 'Booked.', { code: 'ALREADY_BOOKED', booked: before })
    }
  return { line, move, moved: () => [...booked.values()] }
}

const openForm = (form = 'move money') =>
  renderHook(() => useBooking<number>({ form, doing: 'move money', tell: (n) => `₹${n}` })).result

it('books once, however often and with what the button is pressed after a lost answer', async () => {
  const { line, move, moved } = bank()
  const form = openForm()
  const press = (rupees: number) => act(async () => form.current.book(move(rupees)))
  line.bad = true
  expect(await press(5000)).toBeNull()
  expect(form.current.problem).toContain('not confirmed yet')
  expect(await press(500)).toBeNull()
  line.bad = false
  // Still the first key: the bank holds 5000 under it and answers 500 with the refusal that names
  // 5000. That settles the press, so the next 500 goes out under a new key.
  expect(await press(500)).toBeNull()
  expect(form.current.problem).toContain('was booked: ₹5000.')
  expect(moved()).toEqual([5000])
  expect(await press(500)).toBe(500)
  expect([moved(), form.current.problem]).toEqual([[5000, 500], ''])
})

it('goes on with its key when the same form is opened again, and says so', async () => {
  const { line, move, moved } = bank()
  line.bad = true
  const left = openForm('pay Exo')
  await act(async () => left.current.book(move(900)))
  line.bad = false
  // A second hook with the same form name finds the kept key; the amount is equal, so the bank
  // returns 900 without booking it twice.
  const again = openForm('pay Exo')
  expect(again.current.problem).toContain('got no answer')
  expect(await act(async () => again.current.book(move(900)))).toBe(900)
  expect(moved()).toEqual([900])
  expect(openForm('pay Exo').current.problem).toBe('')
})

it('books the same again on the next form and after a refusal, and a double press once', async () => {
  const { line, move, moved } = bank()
  line.bad = true
  const first = openForm('pay Ravi')
  await act(async () => first.current.book(move(700)))
  line.bad = false
  const second = openForm('pay Meena')
  await act(async () => second.current.book(move(0)))
  expect(second.current.problem).toBe('Type an amount.')
  // Both calls start before either is answered. The ref `isRunning` is set before the first await,
  // so the second call gives null; one 700 is Ravi's, the other Meena's.
  const [one, other] = await act(async () =>
    Promise.all([second.current.book(move(700)), second.current.book(move(700))]),
  )
  expect([one, other, moved()]).toEqual([700, null, [700, 700]])
})

it('saves a setting over what an earlier press has left there, without a word', async () => {
  const { line, move, moved } = bank()
  const form = openForm('price of tea')
  const press = (rupees: number) =>
    act(async () => form.current.book(move(rupees), { replaces: true }))
  line.bad = true
  await press(120)
  line.bad = false
  // The old key answers that 120 is booked; `replaces` then sends 130 at once under a new key, and
  // no sentence is left.
  expect([await press(130), form.current.problem]).toEqual([130, ''])
  expect(moved()).toEqual([120, 130])
})

it('writes once on this phone, and leaves nothing to be found out', async () => {
  const written: string[] = []
  const { result: form } = renderHook(() => useBooking())
  const press = () => form.current.book(async () => void written.push('tea'))
  await act(async () => Promise.all([press(), press()]))
  expect(written).toEqual(['tea'])
  const lost = async () => Promise.reject(new NetworkError())
  expect(await act(async () => form.current.book(lost))).toBeNull()
  // Without a form there is no kept key to ask again with, so `isLost` stays false, but the
  // failure is still told in `problem`.
  expect([form.current.isLost, form.current.problem === '']).toEqual([false, false])
})

it('says no more of a lost answer once the record stands as it was pressed for', async () => {
  const plan = { stands: 'active', presses: new Map<string, string>() }
  const line = { bad: true }
  const move =
    (to: string) =>
    async ({ headers }: Keyed): Promise<string> => {
      const key = headers['Idempotency-Key']
      // Only the first arrival of a key moves the plan; a repeat changes nothing.
      if (!plan.presses.has(key)) plan.stands = to
      plan.presses.set(key, to)
      if (line.bad) throw new NetworkError()
      return to
    }
  const view = renderHook(({ stands }) => useBooking({ form: 'plan 7', stands, failed: 'No' }), {
    initialProps: { stands: 'active' },
  })
  const press = (to: string) =>
    act(async () => view.result.current.book(move(to), { step: to }).catch(() => null))
  await press('paused')
  expect(view.result.current.problem).toContain('not confirmed yet')
  view.rerender({ stands: plan.stands })
  expect([view.result.current.problem, view.result.current.isLost]).toEqual(['', false])

  line.bad = false
  await press('active')
  view.rerender({ stands: plan.stands })
  // Another press than the one that was lost.
  await press('paused')
  // With the key of the lost press the plan would have stayed active.
  expect(plan.stands).toBe('paused')

  // The answer is still on its way when the record shows already what it says: whoever leaves is not asked.
  view.rerender({ stands: plan.stands })
  const answer = Promise.withResolvers<string>()
  let pressed: Promise<unknown> | undefined
  act(() => {
    pressed = view.result.current.book(async () => answer.promise, { step: 'active' })
  })
  await waitFor(() => expect(isFormHeld()).toBe(true))
  // The press began while the record stood at 'paused'. Now that it is 'active' the form lets go,
  // yet the button stays busy until the answer comes.
  view.rerender({ stands: 'active' })
  expect([view.result.current.busy, isFormHeld()]).toEqual([true, false])
  answer.resolve('active')
  await act(async () => pressed)
  expect(view.result.current.busy).toBe(false)
})
