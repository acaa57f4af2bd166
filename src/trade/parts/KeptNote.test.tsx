/*
 * Checks what KeptNote tells about writes that wait on the phone or were refused, and what it
 * takes for a refusal to go away. phoneWith signs in to shop b1 and puts an in-memory backend in
 * place of the phone's storage, filled with the test's queue and refusals. The tests then press
 * the note's buttons and compare the screen with saved, the last text handed to the backend.
 */
import { act, renderHook, screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { forgetKept, setKeepBackend } from '#/net/keep/store'
import { type Again, setFindForm } from '#/net/keep/again'
import { setSession } from '#/net/session'
import { addHolding } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import { KeptNote } from './KeptNote'

/** The phone of shop b1 with these writes. */
async function phoneWith({ queue = [], refused = [] }: { queue?: object[]; refused?: object[] }) {
  // The businessId in the session and the key under shops below are both b1; that is what makes
  // the stored writes those of the signed-in shop.
  const claims = btoa(JSON.stringify({ sub: 'u', businessId: 'b1' }))
  await setSession(`h.${claims}.s`, 'r')
  const files = new Map<string, string>()
  const save = vi.fn<(text: string) => Promise<void>>(async () => {})
  // Kept state lives in the module and outlasts a test, so it is cleared before the next backend
  // is put in.
  await forgetKept()
  setKeepBackend({
    load: async () => JSON.stringify({ v: 1, shops: { b1: { reads: {}, queue, refused } } }),
    save,
    setAside: async () => {},
    saveBody: async (file, text) => void files.set(file, text),
    loadBody: async (file) => files.get(file) ?? null,
    removeBody: async (file) => void files.delete(file),
  })
  return { files, saved: () => save.mock.lastCall?.[0] }
}

it('tells what waits and what was refused, until the user has seen it', async () => {
  const write = (label: string, id: string) => ({ id, label, method: 'POST', path: '/x', at: 1 })
  const { saved } = await phoneWith({
    queue: [write('New parcel', '1'), write('New parcel', '2'), write('Change', '3')],
    refused: ['one', 'two', 'three', 'four'].map((reason, at) => ({ label: 'Change', reason, at })),
  })

  const user = showScreen(<KeptNote what="Parcels" online={false} serverFigures />)
  screen.getByText(/^You are offline\. Parcels show .* Making one needs the signal/)
  // Three writes wait but two share a label, so the count is 3 while New parcel is named once.
  await screen.findByText('3 saved on this phone, waiting to be sent: New parcel · Change')
  // Of the four refusals three are shown at a time, and OK takes away just those three.
  const refusals = screen.getByText(/Change: one\s+Change: two\s+Change: three/)
  expect(refusals.textContent).not.toContain('four')
  await user.click(screen.getByText('OK'))
  // What nobody has seen yet is not gone with the others.
  await screen.findByText(/Change: four/)
  await user.click(screen.getByText('OK'))
  await waitFor(() => expect(screen.queryByText('OK')).toBeNull())
  // An empty screen is not enough: the refusals must be gone from the stored text too, or they
  // would return at the next start.
  expect(saved()).toContain('"refused":[]')
})

it('shows what hangs on a refusal below it, and forgets neither by one press', async () => {
  const booking = { label: 'New rental booking', method: 'POST', path: '/rentals', key: 'b', at: 1 }
  // The path holds the booking's key b as queued--b--, which ties the deposit to a booking that
  // has no id from the server.
  const late = (key: string, howMuch: string) => ({
    label: 'Rental deposit taken',
    method: 'POST',
    path: '/rentals/queued--b--/deposit',
    reason: 'It belongs to something',
    key,
    howMuch,
    at: 2,
  })
  const { saved } = await phoneWith({
    refused: [
      late('d', '₹4.00'),
      late('c', '₹3.00'),
      late('a', '₹1,800.00'),
      { ...booking, body: '{}', reason: 'Only 4 are free' },
    ],
  })
  const user = showScreen(<KeptNote what="Rental bookings" online />)
  // The booking is stored last and the deposits as ₹4, ₹3 and ₹1,800, yet the note puts the
  // booking first and the deposits in the opposite order. The s flag lets the pattern run across
  // line breaks.
  await screen.findByText(/^New rental booking: Only 4 are free.*₹1,800.00.*₹3.00.*₹4.00/s)
  // With deposits hanging on the booking, OK only opens a question. Keep it leaves the whole
  // group, and Discard clears the booking and its deposits together.
  await user.click(screen.getByText('OK'))
  await user.click(await screen.findByText('Keep it'))
  expect(screen.queryByText(/₹1,800.00/)).not.toBeNull()
  await user.click(screen.getByText('OK'))
  await user.click(await screen.findByText('Discard'))
  await waitFor(() => expect(saved()).toContain('"refused":[]'))
})

it('opens the form of what was refused, and lists it until it is saved', async () => {
  const parcel = { label: 'New parcel', method: 'POST', path: '/parcels', key: 'k', at: 1 }
  const { files } = await phoneWith({
    refused: [
      { ...parcel, body: null, file: 'photos.json', reason: 'Too heavy' },
      { ...parcel, key: 'k2', path: '/parcels/7/status', body: '{}', reason: 'Gone' },
    ],
  })
  // The first refusal has no body of its own, only the name of this file, so the kg that the form
  // receives below must have been read from here.
  files.set('photos.json', '{"kg":"45"}')
  const opened: Again[] = []
  // Only /parcels has a form, so just one of the two refusals offers to be entered again;
  // findByText would fail on two such buttons.
  setFindForm(({ path }) => (path === '/parcels' ? (again) => void opened.push(again) : null))
  const user = showScreen(<KeptNote what="Parcels" online />)
  // Another form of the same desk is on show, half filled in.
  const letGo = addHolding({}, 'typed')
  await user.click(await screen.findByText('Enter it again'))
  // The form opens only after Leave; until then the half-filled one keeps its place and opened
  // stays empty.
  await screen.findByText('Leave without saving?')
  expect(opened).toEqual([])
  await user.click(screen.getByText('Leave'))
  await waitFor(() => expect(opened).toHaveLength(1))
  letGo()
  const [again] = opened
  expect(again?.body).toEqual({ kg: '45' })

  const form = renderHook(() =>
    useBooking({ form: 'parcel', doing: 'book it', tell: String, again }),
  ).result
  const save = (answer: () => Promise<unknown>) => act(async () => form.current.book(answer))
  // A failed save leaves the refusal listed. One that is merely queued counts as saved and removes
  // it, while the refused status change, which was not entered again, stays.
  await save(() => Promise.reject(new Error('no line')))
  expect(screen.queryByText(/Too heavy/)).not.toBeNull()
  await save(async () => ({ queued: true }))
  await waitFor(() => expect(screen.queryByText(/Too heavy/)).toBeNull())
  expect(screen.queryByText(/Gone/)).not.toBeNull()
  setFindForm(null)
})
