/*
 * Holds the mode and the palette, turns them into one token set and hands it down with the setters
 * through ThemeContext. The mode is read once, on mounting; the palette belongs to a business and
 * stays 'stone' until a consumer calls reloadPalette or setPalette. The setters change the state
 * first and write afterwards, so the screen does not wait for the disk.
 */
import { type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { Platform, useColorScheme } from 'react-native'
import { type ModeChoice, ThemeContext } from './ThemeContext'
import { keepChoice, readChoice, signedInBusiness } from './keptChoices'
import { type Palette, THEMES, isPalette } from './palettes'
import type { ThemeTokens } from './tokens'

const MODE_KEY = 'theme_pref'
const paletteKey = (businessId: string) => `theme_palette:${businessId}`

// Below Android 10 no shadow falls inward: a field without its border could not be seen.
const flat = Platform.OS === 'android' && Platform.Version < 29

const drawable = (set: ThemeTokens): ThemeTokens => (flat ? { ...set, soft: undefined } : set)

const isModeChoice = (value: unknown): value is ModeChoice =>
  value === 'auto' || value === 'light' || value === 'dark'

// The look must never stop a sale: what cannot be read is not chosen, what cannot be kept lasts
// until the next start.
const orNothing = <T,>(reading: Promise<T>): Promise<T | undefined> =>
  reading.catch(() => undefined)

export function ThemeProvider({ children }: { children: ReactNode }) {
  const phone = useColorScheme()
  const [mode, setModeState] = useState<ModeChoice>('auto')
  const [palette, setPaletteState] = useState<Palette>('stone')
  const business = useRef<string | null | undefined>(null)
  const chosen = useRef(false)

  useEffect(() => {
    const takeUp = async () => {
      const stored = await orNothing(readChoice(MODE_KEY))
      // A person may choose while the read is still running; the older stored value must not undo
      // that.
      if (!chosen.current && isModeChoice(stored)) setModeState(stored)
    }
    void takeUp()
  }, [])

  const setMode = useCallback((next: ModeChoice) => {
    chosen.current = true
    setModeState(next)
    void orNothing(keepChoice(MODE_KEY, next))
  }, [])

  const setPalette = useCallback((next: Palette) => {
    setPaletteState(next)
    // Without a business there is no key to keep the palette under, so it changes for this run
    // only.
    if (business.current) void orNothing(keepChoice(paletteKey(business.current), next))
  }, [])

  const reloadPalette = useCallback(async () => {
    const id = await orNothing(signedInBusiness())
    business.current = id
    const stored = id ? await orNothing(readChoice(paletteKey(id))) : undefined
    // Another reload may have put a different business in the ref during the read; this older
    // result must then be dropped.
    if (business.current === id) setPaletteState(isPalette(stored) ? stored : 'stone')
  }, [])

  const resolved = mode === 'auto' ? (phone === 'dark' ? 'dark' : 'light') : mode
  // On old Android drawable makes a copy: without the memo, perTheme would meet a new key at each
  // render and make its styles again.
  const theme = useMemo(() => drawable(THEMES[palette][resolved]), [palette, resolved])
  const value = useMemo(
    () => ({ theme, mode, setMode, palette, setPalette, reloadPalette }),
    [theme, mode, setMode, palette, setPalette, reloadPalette],
  )
  return <ThemeContext value={value}>{children}</ThemeContext>
}
