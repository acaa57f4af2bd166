/*
 * Walks one list through its life against a fake server with two rows to a page: first page, next
 * page, a failed read, a reload and a new question. The steps build on each other, as each begins
 * with the pages that the one before has read.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, it } from 'vitest'
import { usePages } from './usePages'

it('reads page by page, leaves out what comes twice, and loads again as far as it was', async () => {
  let rows = ['a', 'b', 'c', 'd', 'e']
  const readPage = async (page: number) => {
    if (rows.length === 0) throw new Error('no network')
    const items = rows.slice(page * 2 - 2, page * 2).map((id) => ({ id }))
    return { items, pagination: { total: rows.length, totalPages: Math.ceil(rows.length / 2) } }
  }
  const { result, rerender } = renderHook(({ search }) => usePages(readPage, search), {
    initialProps: { search: '' },
  })
  const more = () => act(() => result.current.more())
  const shown = () => result.current.data?.items.map(({ id }) => id).join('')
  await act(async () => undefined)
  expect([shown(), result.current.hasMore]).toEqual(['ab', true])
  rows = ['new', ...rows]
  // Page 2 is now b and c, since the new row moved all by one: b is known and falls out.
  await more()
  expect(shown()).toBe('abc')
  const all = rows
  rows = []
  // This read fails and rejects nothing; the list stays, and page 3 can be asked for again.
  await more()
  rows = all
  await more()
  expect([shown(), result.current.hasMore]).toEqual(['abcde', false])
  await act(() => result.current.reload())
  // Three pages had been read, so three come again, now with the new row in front.
  expect(shown()).toBe('newabcde')
  rerender({ search: 'x' })
  await act(async () => undefined)
  expect(shown()).toBe('newa')
})
