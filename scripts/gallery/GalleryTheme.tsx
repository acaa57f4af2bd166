import { type ReactNode, useState } from 'react'
import { useColorScheme } from 'react-native'
import { type ModeChoice, ThemeContext } from '#/ui/theme/ThemeContext'
import { THEMES } from '#/ui/theme/theme'

/** The application's own provider keeps the choice in the database, which the gallery has not. */
export function GalleryTheme({ children }: { children: ReactNode }) {
  const phone = useColorScheme() === 'dark' ? 'dark' : 'light'
  const [mode, setMode] = useState<ModeChoice>('auto')
  const value = {
    theme: THEMES.stone[mode === 'auto' ? phone : mode],
    mode,
    setMode,
    palette: 'stone' as const,
    setPalette: () => {},
    reloadPalette: async () => {},
  }
  return <ThemeContext value={value}>{children}</ThemeContext>
}
