import { afterEach, expect, it, vi } from 'vitest'
import { keepLanguage } from '../app/keepLanguage'
import { getLang, onLangChange, setLang, tr, trf } from './tr'

afterEach(() => setLang('en'))

it('translates into the current language or a named one, and leaves unknown texts alone', async () => {
  expect([tr('Invoices'), tr('Invoices', 'hi')]).toEqual(['Invoices', 'बिल'])
  await setLang('hi')
  expect([tr('Outstanding'), tr('Outstanding', 'gu'), tr('Outstanding', 'en')]).toEqual([
    'बकाया',
    'બાકી',
    'Outstanding',
  ])
  expect([tr('Ramesh Traders'), tr('')]).toEqual(['Ramesh Traders', ''])
  // Names that every object has are plain texts here.
  expect([tr('constructor'), tr('toString')]).toEqual(['constructor', 'toString'])
})

it('fills each place of a template by its number, also where a value looks like a place', () => {
  expect(trf('{1} of {0}, {1}', '{1}', 12.5)).toBe('12.5 of {1}, 12.5')
})

it('tells of a change until it is told to stop', async () => {
  const heard = vi.fn<(lang: string) => void>()
  const stop = onLangChange(() => heard(getLang()))
  await setLang('gu')
  stop()
  await setLang('hi')
  expect(heard.mock.calls).toEqual([['gu']])
})

const kept = (stored: string | null) => {
  const set = vi.fn<(key: string, value: string) => Promise<void>>(() => Promise.resolve())
  return { get: () => Promise.resolve(stored), set }
}

it.each([
  ['gu', 'gu'],
  ['a language of a later version', 'en'],
  [null, 'en'],
])('starts in the language that was kept (%s)', async (stored, expected) => {
  keepLanguage(kept(stored))
  await Promise.resolve()
  expect(getLang()).toBe(expected)
})

it('prefers what was chosen while the kept language was being read, and keeps it', async () => {
  const store = kept('gu')
  keepLanguage(store)
  await setLang('hi')
  await Promise.resolve()
  expect(getLang()).toBe('hi')
  expect(store.set).toHaveBeenLastCalledWith('kelmora.language', 'hi')
})
