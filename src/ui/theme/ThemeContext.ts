import { createContext, useContext } from 'react'
import type { Palette } from './palettes'
import { type Mode, type ThemeTokens, light } from './tokens'

/** "auto" follows the phone. */
export type ModeChoice = 'auto' | Mode

export interface ThemeModeContext {
  theme: ThemeTokens
  mode: ModeChoice
  setMode: (mode: ModeChoice) => void
  palette: Palette
  setPalette: (palette: Palette) => void
  /** Takes up the palette of the business that is signed in now. */
  reloadPalette: () => Promise<void>
}

export const ThemeContext = createContext<ThemeModeContext>({
  theme: light,
  mode: 'auto',
  setMode: () => {},
  palette: 'stone',
  setPalette: () => {},
  reloadPalette: async () => {},
})

/** The current colours; the same object until the palette or the mode changes. */
export const useTheme = (): ThemeTokens => useContext(ThemeContext).theme

export const useThemeMode = (): ThemeModeContext => useContext(ThemeContext)
