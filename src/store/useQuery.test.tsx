/*
 * Runs useQuery and useTotals against the local database and follows what they return through
 * writes, changed inputs and unmounting. Each test starts from one customer, Asha, and one vendor,
 * Agro Mills. Writes go through `act`, so that what they set off in the hook is drawn before the
 * next line reads it.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { beforeEach, expect, it } from 'vitest'
import { eq, sortBy, take } from './clauses'
import { customers, database } from './database'
import { clearQueryCache, useQuery } from './useQuery'
import { useTotals } from './useTotals'

const list = (type: string) =>
  renderHook(
    (props: { type: string }) =>
      useQuery(
        () => customers.query(eq('type', props.type), sortBy('name')),
        [props.type],
        ['phone'],
      )?.map(({ name, phone }) => [name, phone].filter(Boolean).join(' ')),
    { initialProps: { type } },
  )

const add = (name: string, type: string) =>
  act(() => database.write(() => customers.create({ name, type })))

beforeEach(async () => {
  await database.reset()
  // The remembered lists live in the module and outlast a test: without this, a first render that
  // should give undefined could start with the rows of the test before.
  clearQueryCache()
  await add('Asha', 'CUSTOMER')
  await add('Agro Mills', 'VENDOR')
})

it('keeps a list current, and starts a list shown again with what it last held', async () => {
  const first = list('CUSTOMER')
  expect(first.result.current).toBeUndefined()
  await waitFor(() => expect(first.result.current).toEqual(['Asha']))
  await add('Bina', 'CUSTOMER')
  await act(() =>
    database.write(async () => {
      // Only the phone changes here, not which rows match or their order: the list is drawn again
      // because 'phone' is among the watched columns.
      const [asha] = await customers.query(eq('name', 'Asha')).fetch()
      asha?.update({ phone: '98250' })
    }),
  )
  await waitFor(() => expect(first.result.current).toEqual(['Asha 98250', 'Bina']))
  first.unmount()

  // The new hook builds an equal description, hence the same key, and has its rows in the very
  // first render, with nothing to wait for.
  expect(list('CUSTOMER').result.current).toEqual(['Asha 98250', 'Bina'])
  clearQueryCache()
  expect(list('CUSTOMER').result.current).toBeUndefined()
})

it('never shows the records of the earlier query under the next one', async () => {
  const { result, rerender } = list('CUSTOMER')
  await waitFor(() => expect(result.current).toEqual(['Asha']))
  rerender({ type: 'VENDOR' })
  expect(result.current).toBeUndefined()
  await waitFor(() => expect(result.current).toEqual(['Agro Mills']))
  rerender({ type: 'CUSTOMER' })
  // Unlike the vendors above, this list was remembered under its key, so no undefined comes
  // between.
  expect(result.current).toEqual(['Asha'])
})

it('keeps the records of a list that grows, so that only new rows are drawn', async () => {
  await add('Bina', 'CUSTOMER')
  const all = customers.query(eq('type', 'CUSTOMER'), sortBy('name'))
  const { result, rerender } = renderHook(
    ({ most }: { most: number }) =>
      useQuery(() => customers.query(...all.description, take(most)), [most], ['name']),
    { initialProps: { most: 1 } },
  )
  await waitFor(() => expect(result.current).toHaveLength(1))
  const [asha] = result.current ?? []
  rerender({ most: 2 })
  await waitFor(() => expect(result.current).toHaveLength(2))
  // The longer query has a key of its own, but begins with the shorter list as `known`: Asha stays
  // the same object.
  expect(result.current?.[0]).toBe(asha)
  await act(() => database.write(() => asha?.update({ name: 'Asha Mehta' })))
  expect(result.current?.map(({ name }) => name)).toEqual(['Asha Mehta', 'Bina'])
  // A changed watched column gives a new object, by which a row that compares its record sees the
  // change.
  expect(result.current?.[0]).not.toBe(asha)
})

it('keeps sums current, and shows none under the next question', async () => {
  const { result, rerender } = renderHook(
    (props: { type: string }) =>
      useTotals(
        () => customers.query(eq('type', props.type)).total('credit_limit_paise'),
        [props.type],
      ),
    { initialProps: { type: 'CUSTOMER' } },
  )
  await waitFor(() => expect(result.current).toEqual({ count: 1, credit_limit_paise: 0 }))
  await act(() =>
    database.write(() => customers.create({ type: 'CUSTOMER', credit_limit_paise: 500 })),
  )
  // Asha has no limit and adds 0, so two customers come to 0 + 500.
  expect(result.current).toEqual({ count: 2, credit_limit_paise: 500 })
  rerender({ type: 'VENDOR' })
  expect(result.current).toBeUndefined()
  await waitFor(() => expect(result.current?.count).toBe(1))
})
