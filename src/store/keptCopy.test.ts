/*
 * Tests that copies of server answers stay with the shop that asked, survive a restart and are not
 * undone by older answers. The module is mocked so that each copy made by an importing file is
 * recorded and asks `answer`, which a test swaps to decide what comes back and when. The later
 * tests take the real module and open copies of their own.
 */
import { globSync, readFileSync } from 'node:fs'
import { beforeEach, expect, it, vi } from 'vitest'
import { ApiError } from '../net/errors'
import { clearSession, setSession } from '../net/session'
import { database } from './database'
import type * as real from './keptCopy'
import { forgetShopMemory } from './owner/shopMemory'

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory needs the array to exist
 * by then.
 */
const copies = vi.hoisted(() => [] as { key: string | null; copy: real.KeptCopy<unknown> }[])
/** What each copy gets from the server. */
let answer: () => Promise<unknown>

// Whatever an area keeps, with a server that this test holds in its hands.
vi.mock(import('./keptCopy'), async (original) => {
  // The real logic still runs: only the question and the cleaning are replaced, while each area's
  // key, age and guard stay as they are.
  const { keptCopy } = await original()
  return {
    keptCopy: (options) => {
      const copy = keptCopy({ ...options, ask: () => answer(), clean: (value) => value })
      copies.push({ key: options.key, copy })
      return copy as ReturnType<typeof keptCopy<never>>
    },
  }
})

/**
 * Shaped like a JWT, whose middle part names the shop; the other two parts are fillers.
 */
const enter = (shop: string) =>
  setSession(`x.${btoa(JSON.stringify({ sub: 'u', businessId: shop }))}.x`, 'refresh')
const server = (text: unknown) => (answer = async () => text)

// The recorded copies live as long as their modules, so their memory has to be emptied besides the
// session and the database.
beforeEach(async () => {
  await clearSession()
  await forgetShopMemory()
  await database.reset()
  await enter('A')
})

it('shows the second shop nothing that the first one asked for, whatever is kept', async () => {
  const files = globSync('src/**/*.{ts,tsx}').filter(
    (file) =>
      !/\.test\.|store\/keptCopy/.test(file) &&
      readFileSync(file, 'utf8').includes("store/keptCopy'"),
  )
  // Importing is enough: copies made at the top level of a module are recorded as it loads.
  await Promise.all(files.map((file) => import(/* @vite-ignore */ `../../${file}`)))
  expect(copies.length).toBeGreaterThanOrEqual(files.length)
  // Copies without a key are dropped here. Two with the same key would overwrite each other's row.
  const keys = copies.flatMap(({ key }) => key ?? [])
  expect(new Set(keys).size).toBe(keys.length)

  const readAll = () => Promise.all(copies.map(({ copy }) => copy.kept()))
  const all = (value: unknown) => copies.map(() => value)
  server('kept by A')
  await Promise.all(copies.map(({ copy }) => copy.refresh()))
  expect(await readAll()).toEqual(all('kept by A'))

  const late = Promise.withResolvers<unknown>()
  answer = () => late.promise
  // Both ways in are left waiting, since `refresh` and `take` each check for themselves whether
  // the shop is still there.
  const asked = copies.flatMap(({ copy }) => [copy.refresh(), copy.take(() => late.promise)])
  // Without being told, as where a session is renewed for another shop.
  await enter('B')
  late.resolve('late for A')
  await Promise.all(asked)
  expect(await readAll()).toEqual(all(null))

  // The same shop again, for somebody else: what was asked before is not theirs.
  const later = Promise.withResolvers<unknown>()
  answer = () => later.promise
  // The shop stays B throughout, so comparing shops would let the answer in; only the count of
  // forgettings tells the difference.
  const again = copies.map(({ copy }) => copy.refresh())
  await forgetShopMemory()
  later.resolve('late for B')
  await Promise.all(again)
  expect(await readAll()).toEqual(all(null))
})

it('outlives a restart and a bad line, and never goes back to an older answer', async () => {
  const { keptCopy } = await vi.importActual<typeof real>('./keptCopy')
  const isText = (value: unknown) => (typeof value === 'string' ? value : null)
  // Each call gives a copy with empty memory over the same key, which is what a restart leaves.
  const open = (isGuarded = false) =>
    keptCopy({ key: 'test', ask: () => answer(), clean: isText, isGuarded, freshMs: 60_000 })
  const copy = open()
  expect(await copy.kept()).toBeNull()
  server('one')
  expect(await copy.refresh()).toBe('one')

  const afterRestart = open(true)
  expect(await afterRestart.kept()).toBe('one')
  // 7 is cleaned to null and the other call fails; both must end in the stored copy.
  for (const bad of [async () => 7, () => Promise.reject(new Error('no line'))]) {
    answer = bad
    expect(await afterRestart.refresh()).toBe('one')
  }

  const older = Promise.withResolvers<unknown>()
  answer = () => older.promise
  // This is the second question of `copy`, and the change below takes number 3. When "one" arrives
  // at last, 2 is not above 3, so it is dropped and the refresh gives "changed".
  const asked = copy.refresh()
  expect(await copy.take(async () => 'changed')).toBe('changed')
  older.resolve('one')
  expect([await asked, await copy.kept()]).toEqual(['changed', 'changed'])
  await expect(copy.take(() => Promise.reject(new Error('refused')))).rejects.toThrow('refused')
  server('not asked for')
  // The first answer is younger than the 60 seconds of `freshMs`, so the server is not asked.
  expect(await copy.freshen()).toBe('changed')

  answer = () => Promise.reject(new ApiError(403, 'no'))
  // Only the guarded copy loses its value on a 403. It also removes the shared row, which is why a
  // newly opened copy finds nothing.
  expect([await copy.refresh(), await afterRestart.refresh()]).toEqual(['changed', null])
  expect(await open().kept()).toBeNull()
})

it('takes a damaged copy for none', async () => {
  const { keptCopy } = await vi.importActual<typeof real>('./keptCopy')
  // In turn: text cut off while writing, two values that are no entry, and a sound entry of shop B
  // while A is signed in.
  for (const text of ['{"shop":"A","va', '[]', '"one"', '{"shop":"B","value":"one"}']) {
    await database.kv.set('test', text)
    expect(await keptCopy({ key: 'test', ask: () => answer(), clean: String }).kept()).toBeNull()
  }
})
