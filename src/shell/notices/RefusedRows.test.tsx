/*
 * Follows refused records from the local database to the list and out of it again, with the
 * sending itself replaced by a mock. It also switches the language, since the heading is put
 * together from a count, a noun and a plural ending.
 */
import { act, render, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { expect, it, vi } from 'vitest'
import { setLang } from '#/i18n/tr'
import { customers, database } from '#/store/database'
import { RefusedRows } from './RefusedRows'

const syncNow = vi.hoisted(() => vi.fn<() => Promise<void>>(async () => {}))
vi.mock('../../store/sync/syncNow', () => ({ syncNow }))

it('lists what the server refused until it is sent again', async () => {
  // Two are refused, one with a reason and one without, which gets the general sentence; the
  // pending one must not be listed.
  await database.write(() => {
    customers.create({ name: 'Asha', sync_status: 'error', sync_error: 'GSTIN is not valid' })
    customers.create({ name: 'Bina', sync_status: 'error' })
    customers.create({ name: 'Chetan', sync_status: 'pending' })
  })
  const rows = () => (
    <RefusedRows collection={customers} noun="customer" nameOf={({ name }) => name} />
  )
  const { rerender } = render(rows())
  expect(await screen.findByText('2 customers the server would not accept')).toBeTruthy()
  await setLang('hi')
  // Drawn again by hand, so the new language is read.
  rerender(rows())
  expect(screen.getByText('सर्वर ने नहीं लिए: 2 ग्राहक')).toBeTruthy()
  await setLang('en')
  rerender(rows())
  expect(screen.getByText('GSTIN is not valid')).toBeTruthy()
  expect(screen.getByText('The server would not accept this.')).toBeTruthy()
  expect(screen.queryByText('Chetan')).toBeNull()

  // One retry takes away one row, and the heading falls from 2 to 1.
  await userEvent.click(screen.getAllByText('Retry sync')[0]!)
  expect(await screen.findByText('1 customer the server would not accept')).toBeTruthy()
  expect(syncNow).toHaveBeenCalledOnce()
  await userEvent.click(screen.getByText('Retry sync'))
  // With nothing refused, the whole box goes, heading included.
  await waitFor(() => expect(screen.queryByRole('heading')).toBeNull())
  await act(() => database.reset())
})
