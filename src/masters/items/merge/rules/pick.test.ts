/*
 * Checks how the rows to pick from are filtered, cut and turned into a view state.
 */
import { expect, it } from 'vitest'
import { filterPick, pickView } from './pick'

/**
 * Row 40 alone has a second text, so a hit on it proves that "sub" is searched too.
 */
const rows = Array.from({ length: 45 }, (_, at) => ({
  id: `id-${at}`,
  name: `Party ${String(at).padStart(2, '0')}`,
  sub: at === 40 ? 'Old Name · 9876543210' : '',
}))

// Of 45 rows one is excluded; 30 of the other 44 are shown, which leaves 14.
it('offers the first thirty, never the other one of the two, and says how many more there are', () => {
  const view = pickView(rows, false, 'id-0')
  expect(view.state === 'rows' && [view.rows.length, view.rows[0]?.id, view.more]).toEqual([
    30,
    'id-1',
    14,
  ])
  expect(filterPick(rows, ' old NAME').map(({ id }) => id)).toEqual(['id-40'])
  expect(filterPick(rows, '98765')).toHaveLength(1)
  expect([
    pickView(undefined, false, undefined),
    pickView([], true, undefined),
    pickView(rows.slice(0, 1), false, 'id-0'),
  ]).toEqual([{ state: 'loading' }, { state: 'noMatch' }, { state: 'empty' }])
})
