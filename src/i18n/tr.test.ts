/*
 * Checks translation, templates, change listeners and the choice of language against the real
 * Hindi and Gujarati dictionaries. The current language is state of the module `tr`, shared by the
 * tests, so it is put back after each one.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { keepLanguage } from '../app/keepLanguage'
import { loadDictionary } from './dictionary'
import { getLang, onLangChange, setLang, tr, trc, trf } from './tr'

// The promise is returned, so the next test waits until English is set.
afterEach(() => setLang('en'))

it('translates into the current language or a named one, and leaves unknown texts alone', async () => {
  await loadDictionary('hi')
  // Loading a dictionary does not switch the language: the plain call still answers in English.
  expect([tr('Invoices'), tr('Invoices', 'hi')]).toEqual(['Invoices', 'बिल'])
  await loadDictionary('gu')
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

it('says a word as it is meant, where that makes a difference', async () => {
  // In English the context before the bar must not show, even when the whole key goes to `tr`.
  expect([trc('approval', 'Unlock'), trc('', 'Unlock'), tr('approval|Unlock')]).toEqual(
    Array(3).fill('Unlock'),
  )
  await setLang('hi')
  expect([trc('approval', 'Unlock'), trc('till', 'Unlock')]).toEqual(['मंज़ूर करें', 'खोलें'])
})

it('fills each place of a template by its number, also where a value looks like a place', () => {
  // A value is not searched again: the "{1}" put in for {0} stays as it is.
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

it('speaks the language that was chosen last, whichever texts come first', async () => {
  // English waits for no texts and is set at once; the other two then find a later choice and give
  // up.
  await Promise.all([setLang('gu'), setLang('hi'), setLang('en')])
  expect(getLang()).toBe('en')
})

it.each([
  ['gu', 'hi', 'gu'],
  ['a language of a later version', 'hi', 'en'],
  [null, 'gu', 'gu'],
  [null, 'ta', 'en'],
])('starts in the language kept (%s) or the phone’s (%s)', async (stored, phone, expected) => {
  await setLang('en')
  const set = vi.fn<(key: string, value: string) => Promise<void>>(() => Promise.resolve())
  await keepLanguage({ get: () => Promise.resolve(stored), set }, () => phone)
  // Starting up must not write to the store; only the choice made below is kept.
  expect([getLang(), set.mock.calls]).toEqual([expected, []])
  await setLang('hi')
  expect(set.mock.calls).toEqual([['kelmora.language', 'hi']])
})
