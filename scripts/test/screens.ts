import { cleanup, configure } from '@testing-library/react'
import { afterEach, beforeEach, expect, vi } from 'vitest'
import { forgetPresses } from '#/net/unanswered'
import { pageText } from './pageText'
import './serverDay'
import { strayTexts } from './strayTexts'

configure({
  // All cores are busy when everything is tested at once.
  asyncUtilTimeout: 30_000,
  getElementError: (message, container) => {
    const error = new Error(
      `${message?.split('\n\n')[0]}\n\nThe page says:\n${pageText(container)}`,
    )
    error.name = 'TestingLibraryElementError'
    return error
  },
})

// Testing Library waits for a timer after each press. Where a test has stopped the clock, it asks Jest to move it on.
Object.assign(globalThis, { jest: { advanceTimersByTime: vi.advanceTimersByTime } })

// A test that fails may leave its clock stopped, and the next file would wait for ever.
vi.useRealTimers()

// What asks when its test is over finds no server, and knocks at none.
globalThis.fetch = () => Promise.reject(new TypeError('No server in this test'))

let strays: string[] = []

// A stray text that was there for a moment only stops the phone all the same.
const observer = new MutationObserver(note)

function note(records: readonly MutationRecord[]): void {
  for (const { type, target, addedNodes } of records) {
    const changed = type === 'characterData' ? [target] : addedNodes
    for (const node of changed) strays.push(...strayTexts(node))
  }
}

beforeEach(() => {
  strays = []
  observer.observe(document.body, { childList: true, characterData: true, subtree: true })
})

afterEach(async () => {
  note(observer.takeRecords())
  observer.disconnect()
  cleanup()
  await forgetPresses()
  expect([...new Set(strays)], 'texts directly inside a View').toEqual([])
})
