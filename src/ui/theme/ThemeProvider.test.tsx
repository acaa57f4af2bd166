/*
 * Renders useThemeMode inside the real provider, while the store of kept choices and the phone's
 * colour scheme are mocks that the tests steer through two shared objects. Each test fills the map
 * before start(), since the provider reads the mode once, on mounting.
 */
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, it, vi } from 'vitest'
import { ThemeProvider } from './ThemeProvider'
import { THEMES, useThemeMode } from './theme'

const kept = vi.hoisted(() => new Map<string, string>())
vi.mock('./keptChoices', () => ({
  readChoice: async (key: string) => kept.get(key),
  // Each write fails, so setMode('dark') below also shows that the choice stands when it cannot be
  // kept.
  keepChoice: async () => {
    throw new Error('the disk is full')
  },
  signedInBusiness: async () => null,
}))

const phone = vi.hoisted(() => ({ scheme: 'dark' }))
vi.mock(import('react-native'), async (original) => ({
  ...(await original()),
  useColorScheme: () => (phone.scheme === 'dark' ? 'dark' : 'light'),
}))

beforeEach(() => {
  kept.clear()
  phone.scheme = 'dark'
})

async function start() {
  const hook = renderHook(useThemeMode, { wrapper: ThemeProvider })
  // The empty act lets the read begun on mounting settle before anything is checked.
  await act(async () => {})
  return hook
}

it('follows the phone until a person chooses', async () => {
  // 'system' is no ModeChoice, so the provider passes over it and stays on 'auto'.
  kept.set('theme_pref', 'system')
  const { result, rerender } = await start()
  expect(result.current).toMatchObject({ mode: 'auto', theme: THEMES.stone.dark })
  phone.scheme = 'light'
  rerender()
  expect(result.current.theme).toBe(THEMES.stone.light)
  await act(async () => result.current.setMode('dark'))
  expect(result.current).toMatchObject({ mode: 'dark', theme: THEMES.stone.dark })
})

it('takes up the kept choice', async () => {
  kept.set('theme_pref', 'light')
  const { result } = await start()
  expect(result.current.theme).toBe(THEMES.stone.light)
  await act(() => result.current.reloadPalette())
  expect(result.current.palette).toBe('stone')
})
