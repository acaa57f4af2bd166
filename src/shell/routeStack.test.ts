/*
 * Pins down how the route stack grows and shrinks, and which guard answers a back press.
 */
import { expect, it, vi } from 'vitest'
import { _resetBackGuards, addBackGuard, runBackGuards } from './backGuards'
import { popRoute, pushRoute } from './routeStack'

const home = { name: 'home' }
const items = { name: 'items' }
const bill = (id: string) => ({ name: 'invoice', id })

it('stacks screens, but never a tab on itself', () => {
  expect(pushRoute([home, bill('A')], bill('B'))).toEqual([home, bill('A'), bill('B')])
  // Going home drops the invoice and the items tab above it.
  expect(pushRoute([home, bill('A'), items], home)).toEqual([home])
  expect(pushRoute<object & { name: string }>([home, items], { name: 'items' })).toEqual([
    home,
    items,
  ])
  expect([popRoute([home]), popRoute([home, items])]).toEqual([[home], [home]])
})

it('gives the back press to the newest guard that takes it', () => {
  // Guards live in a module-wide list, so it is emptied before and after.
  _resetBackGuards()
  expect(runBackGuards()).toBe(false)
  const [older, passes] = [vi.fn(() => true), vi.fn(() => false)]
  addBackGuard(older)
  const remove = addBackGuard(passes)
  // Array items are evaluated in order, so the counts are read after the run: the newer guard
  // declined, then the older one took it.
  expect([runBackGuards(), passes.mock.calls.length, older.mock.calls.length]).toEqual([true, 1, 1])
  remove()
  runBackGuards()
  expect(passes).toHaveBeenCalledTimes(1)
  _resetBackGuards()
})
