import { type ThemeTokens, alpha, useTheme } from '../theme/theme'

/** The colours with which the soft objects are drawn. */
export interface SoftInk {
  paper: string
  line: string
  teal: string
  deep: string
  onDeep: string
  soft: string
  coin: string
  /** Without it the objects throw no shadow. */
  shadow?: string | undefined
}

const inkOf = (t: ThemeTokens): SoftInk => ({
  paper: t.surface,
  line: t.divider,
  teal: t.accent,
  deep: t.accentDeep,
  onDeep: t.accentText,
  soft: t.accentSoft,
  coin: t.marigold,
  shadow: t.mode === 'dark' ? 'rgba(0,0,0,0.35)' : alpha(t.textPrimary, 0.08),
})

export const useInk = (): SoftInk => inkOf(useTheme())
