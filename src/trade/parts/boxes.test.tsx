import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { seeTouch } from '#/platform/lastUse'
import { customers, database, products } from '#/store/database'
import { SYNC_SYNCED } from '#/store/schema'
import { clearQueryCache } from '#/store/useQuery'
import { fieldAt } from '../rules/fieldsAt'
import { profileFor } from '../rules/profileFor'
import type { TradeFieldDef } from '../rules/tradeField'
import type { FieldValues } from '../rules/withField'
import { FieldBox, type FieldBoxProps } from './FieldBox'
import { FieldChip } from './FieldChip'
import { LineFields } from './LineFields'
import { type FieldScannerProps, setFieldScanner } from './FieldScanner'

afterEach(async () => {
  clearQueryCache()
  await database.write((block) => block.reset())
})

const field = (key: string, rest: Partial<TradeFieldDef> = {}): TradeFieldDef => ({
  key,
  type: 'text',
  label: [key, '', ''],
  ...rest,
})

/** Boxes that keep what is typed; `last` is what they handed back. */
function show(fields: TradeFieldDef[], start: FieldValues, more: Partial<FieldBoxProps> = {}) {
  let last: FieldValues = start
  function Held() {
    const [value, setValue] = useState(start)
    const change = (next: FieldValues) => {
      last = next
      setValue(next)
    }
    return <FieldBox {...more} fields={fields} value={value} onChange={change} />
  }
  return { user: showScreen(<Held />), last: () => last }
}

it('writes each kind of value, and takes out what is emptied', async () => {
  const option = (code: string) => [code, [code, '', '']] as const
  const { user, last } = show(
    [
      field('covers', { type: 'int' }),
      field('mark', { type: 'select', options: [option('veg'), option('egg')] }),
      field('stock', { type: 'bool' }),
      field('part', { type: 'upper', max: 4 }),
      field('day', { type: 'date' }),
      field('worth', { pattern: '^\\d+(\\.\\d{1,2})?$' }),
    ],
    { day: '2026-1-5', worth: '' },
  )
  screen.getByText('Pick a date')
  await user.type(screen.getByRole('textbox', { name: 'covers' }), '12a3')
  await user.click(screen.getByRole('radio', { name: 'egg' }))
  await user.click(screen.getByRole('switch', { name: 'stock' }))
  await user.type(screen.getByRole('textbox', { name: 'part' }), 'ab-1x')
  await user.type(screen.getByRole('textbox', { name: 'worth' }), '1,25,000.50')
  await user.tab()
  expect(last()).toEqual({
    day: '2026-1-5',
    covers: 123,
    mark: 'egg',
    stock: true,
    part: 'AB-1',
    worth: '125000.50',
  })
  await user.clear(screen.getByRole('textbox', { name: 'worth' }))
  // Twelve and a half to whoever types it so.
  await user.type(screen.getByRole('textbox', { name: 'worth' }), '12,50')
  await user.tab()
  expect(last()).toMatchObject({ worth: '12,50' })
  await user.clear(screen.getByRole('textbox', { name: 'worth' }))
  await user.clear(screen.getByRole('textbox', { name: 'covers' }))
  await user.click(screen.getByRole('radio', { name: 'egg' }))
  await user.click(screen.getByRole('switch', { name: 'stock' }))
  expect(last()).toEqual({ day: '2026-1-5', part: 'AB-1' })
})

it('hands on what was typed before the next touch does anything', () => {
  const { last } = show([field('part')], null)
  // On a phone the box keeps the focus, and a busy one hears of both at once.
  fireEvent.change(screen.getByRole('textbox', { name: 'part' }), { target: { value: 'AB' } })
  act(() => void seeTouch())
  expect(last()).toEqual({ part: 'AB' })
})

it('takes a number that is pasted in groups whole', async () => {
  const { user, last } = show([field('imei', { luhn: true, max: 15 })], null)
  await user.click(screen.getByRole('textbox', { name: 'imei' }))
  await user.paste('35 672910-456781 7')
  await user.tab()
  expect(last()).toEqual({ imei: '356729104567817' })
})

it('offers words, and marks a text that misses its form without refusing it', async () => {
  const { user, last } = show(
    [field('reg', { type: 'upper', pattern: '^[A-Z]+$', hint: ['letters only', '', ''] })],
    null,
    { suggest: { reg: ['Honda', 'Hero', 'TVS'] } },
  )
  const box = screen.getByRole('textbox', { name: 'reg' })
  await user.type(box, 'h')
  expect(screen.queryByText('TVS')).toBeNull()
  await user.click(screen.getByText('Hero'))
  expect(last()).toEqual({ reg: 'Hero' })
  expect(screen.queryByText('Hero')).toBeNull()
  screen.getByText('letters only')
  await user.clear(box)
  expect(screen.queryByText('letters only')).toBeNull()
  // The record follows a moment after the last key.
  await waitFor(() => expect(last()).toBeNull())
})

it('brings up digits for a weight or a price, but not where a sign or a letter may be typed', () => {
  const fields = profileFor('jewellery').line.flatMap((key) => fieldAt('line', key) ?? [])
  const power = fieldAt('header', 'rxLeftSph')
  show([...fields, ...(power ? [power] : [])], null)
  const keyboardOf = (name: string) =>
    screen.getByRole('textbox', { name }).getAttribute('inputmode')
  expect(keyboardOf('Net weight (g)')).toBe('decimal')
  expect(keyboardOf('Making charge')).toBe('decimal')
  expect(keyboardOf('Purity')).not.toBe('decimal')
  expect(keyboardOf('Left eye SPH')).not.toBe('decimal')
})

it('takes a pasted list of notes up to its limit', async () => {
  const { user, last } = show([field('notes', { type: 'list', max: 3 })], { notes: ['a', 'b'] })
  const box = screen.getByRole('textbox', { name: 'notes' })
  await user.type(box, 'A{Enter}')
  expect(last()).toEqual({ notes: ['a', 'b'] })
  await user.click(box)
  await user.paste('c, d,')
  expect(last()).toEqual({ notes: ['a', 'b', 'c'] })
  expect(screen.queryByRole('textbox')).toBeNull()
  for (const note of ['a', 'b', 'c']) {
    await user.click(screen.getByRole('button', { name: `Remove ${note}` }))
  }
  expect(last()).toBeNull()
})

const synced = { sync_status: SYNC_SYNCED, created_at: 1, updated_at: 1 }

it('picks a party that carries the tag, and knows it by either of its ids', async () => {
  const party = (name: string, type: string, tags: string[], server_id: string | null = name) =>
    customers.create({ ...synced, name, type, server_id, tags: JSON.stringify(tags) })
  const own = await database.write(() => {
    party('Anil', 'CUSTOMER', ['Mechanic '])
    party('Bharat', 'VENDOR', ['mechanic'])
    party('Chetan', 'BOTH', ['mason'])
    return party('Dilip', 'BOTH', ['mechanic'])
  })
  const { user, last } = show(
    [field('who', { type: 'contact', tag: 'mechanic', party: 'customer' })],
    { who: own.id },
  )
  await user.click(await screen.findByRole('button', { name: 'Remove Dilip' }))
  expect(last()).toBeNull()
  expect(screen.queryByText('Bharat') ?? screen.queryByText('Chetan')).toBeNull()
  await user.click(screen.getByText('Anil'))
  expect(last()).toEqual({ who: 'Anil' })
  expect(screen.queryByText('Dilip')).toBeNull()
})

it('picks items, but never the item itself, and searches among many', async () => {
  await database.write(() => {
    for (let n = 1; n <= 14; n++) {
      const name = `Dish ${String(n).padStart(2, '0')}`
      products.create({ ...synced, name, server_id: `s${n}`, unit: 'PLT', hsn_code: '' })
    }
  })
  const { user, last } = show([field('addOns', { type: 'items', max: 2 })], null, {
    selfIds: ['s1'],
  })
  await screen.findByText('Dish 02')
  expect(screen.queryByText('Dish 01') ?? screen.queryByText('Dish 14')).toBeNull()
  await user.type(screen.getByRole('textbox', { name: 'Search' }), ' 14')
  await user.click(screen.getByText('Dish 14'))
  await user.clear(screen.getByRole('textbox', { name: 'Search' }))
  await user.click(screen.getByText('Dish 03'))
  expect(last()).toEqual({ addOns: ['s14', 's3'] })
  expect(screen.queryByText('Dish 02')).toBeNull()
})

it('holds further details back, and counts what a chip hides', async () => {
  const fields = [
    field('make'),
    field('engine', { more: true }),
    field('secret', { hidden: true }),
    field('total', { readOnly: true }),
  ]
  const onChange = vi.fn<(value: FieldValues) => void>()
  const chip = (hiddenOnly: boolean) => (
    <FieldChip
      title="Vehicle"
      fields={hiddenOnly ? fields.slice(2, 3) : fields}
      value={{ make: 'Hero', engine: '', secret: 'x' }}
      onChange={onChange}
    />
  )
  const user = showScreen(chip(false))
  await user.click(screen.getByRole('button', { name: 'Vehicle · 1' }))
  screen.getByText('—')
  expect(screen.queryByRole('textbox', { name: 'engine' })).toBeNull()
  await user.click(screen.getByText('More details'))
  screen.getByRole('textbox', { name: 'engine' })
  expect(screen.queryByRole('textbox', { name: 'secret' })).toBeNull()
  await user.click(screen.getByText('Done'))
  expect(screen.queryByRole('textbox', { name: 'make' })).toBeNull()
})

it('shows a line’s boxes, and keeps locked ones out of reach', () => {
  const fields = [field('netWt', { more: true }), field('making')]
  const change = vi.fn<(value: FieldValues) => void>()
  showScreen(
    <LineFields
      fields={fields}
      value={{ netWt: '10.25' }}
      onChange={change}
      locked={['netWt', 'x']}
    />,
  )
  expect(screen.getByLabelText('netWt: 10.25').getAttribute('aria-disabled')).toBe('true')
  expect(screen.getAllByRole('textbox')).toHaveLength(1)
  screen.getByText(/^Only the owner/)
})

it('scans a number into its box', async () => {
  const answers: (string | null)[] = []
  let scan = (_code: string) => {}
  setFieldScanner(function Scanner({ onCode }: FieldScannerProps) {
    scan = (code) => void answers.push(onCode(code))
    return null
  })
  const { last } = show([field('vChassisNo', { type: 'upper' })], null)
  act(() => scan('VIN:'))
  expect(last()).toBeNull()
  act(() => scan('vin: ma3ewb22sa1b2c3d4'))
  expect(last()).toEqual({ vChassisNo: 'MA3EWB22SA1B2C3D4' })
  expect(answers).toEqual([null, 'MA3EWB22SA1B2C3D4'])
})
