/*
 * Checks the way from typed text to what is sent: single fields first, then a small form whose
 * body depends on the method, then what stops a save. The last test is apart from forms and reads
 * a list page by page. The form tests share one set of fields and start from `rawOf`, as the boxes
 * hold text and not the values that are sent.
 */
import { expect, it } from 'vitest'
import {
  capitals,
  choice,
  day,
  money,
  needed,
  other,
  percent,
  quantity,
  rupees,
  whole,
  words,
} from './fields'
import { bodyOf, type Raw, rawOf, stopperOf } from './form'
import { readWhole } from './readWhole'

// Undefined stands for a refusal and null for an empty box; `toBe` keeps the two apart.
it.each([
  [whole('n'), '26', 26],
  [whole('n'), '26.5', undefined],
  [whole('n'), '-4', undefined],
  [money('n'), '1,500.5', 150_050],
  [money('n'), '500/-', undefined],
  // Not 1,250.
  [money('n'), '12,50', undefined],
  [rupees('n'), '1,500.50', '1500.50'],
  [quantity('n'), '8.5', '8.5'],
  [quantity('n'), '8,5', undefined],
  [percent('n'), '2.5', 250],
  [percent('n'), '101', undefined],
  [day('n'), '2026-02-30', undefined],
  [capitals('n'), ' gj06kd2270 ', 'GJ06KD2270'],
  [words('n'), '  ', null],
])('reads what is typed, or refuses it: %#', (field, typed, value) => {
  expect(field.read(typed)).toBe(value)
})

const FIELDS = {
  name: needed(words('Name')),
  bags: whole('Bags'),
  paise: money('Amount'),
  isPaid: choice<boolean>('', [[true, 'Paid']], false),
  party: other<{ id: string }>('Party'),
}
const NO_FIELD = new Set<string>()

it('sends all of a new record that is filled in, and of a changed one what was changed', () => {
  const first = rawOf(FIELDS, { name: 'Ravi', bags: 40, paise: 150_000 })
  // Against `first`, two boxes differ: bags went from "40" to empty, and isPaid from false to
  // true.
  const typed: Raw = { ...first, bags: '', isPaid: true }
  const filled = { raw: typed, first, away: NO_FIELD }
  // A POST leaves out what is null, here bags and party.
  expect(bodyOf('POST /lots', FIELDS, filled)).toEqual({
    name: 'Ravi',
    paise: 150_000,
    isPaid: true,
  })
  // The emptied box is sent as null, so that the old 40 does not stay.
  expect(bodyOf('PATCH /lots/7', FIELDS, filled)).toEqual({ bags: null, isPaid: true })
  // The amount is still typed in `raw`, but a box that is away is read as empty.
  expect(bodyOf('PUT /lots/7', FIELDS, { ...filled, away: new Set(['paise']) })).toEqual({
    name: 'Ravi',
    bags: null,
    paise: null,
    isPaid: true,
    party: null,
  })
})

it('stops at the first box that it cannot read, unless another choice has taken it away', () => {
  const raw = { ...rawOf(FIELDS, { name: 'Ravi' }), paise: '500/-' }
  expect(stopperOf(FIELDS, { raw, away: NO_FIELD })?.label).toBe('Amount')
  expect(stopperOf(FIELDS, { raw, away: new Set(['paise']) })).toBeNull()
  // The choice is needed too, but its empty value is false and not null, so only the name stops
  // this save.
  const empty = rawOf(FIELDS, {})
  expect(stopperOf(FIELDS, { raw: empty, away: NO_FIELD })?.label).toBe('Name')
})

it('reads a list to its end, and never shows a part of it as the whole', async () => {
  const all = ['a', 'b', 'c', 'd', 'e'].map((id) => ({ id }))
  // Pages count from 1: page 3 slices from 4 to 6 and holds "e" alone.
  const page = async (at: number) => ({
    sum: 5,
    items: all.slice(at * 2 - 2, at * 2),
    pagination: { total: 5, totalPages: 3 },
  })
  expect(await readWhole(page)).toMatchObject({ sum: 5, items: all })
  // Answers with page 1 whatever is asked for, which must fail and not repeat "a" and "b".
  await expect(readWhole(() => page(1))).rejects.toThrow('which page')
})
