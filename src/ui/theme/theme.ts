/** Everything that a screen needs for its look. The provider, which reads the database, stands apart. */
export { alpha } from './alpha'
export {
  ACCENT,
  ACCENT_DEEP,
  AVATAR_PURPLE,
  MARIGOLD,
  ON_ACCENT,
  logoColors,
  paper,
  productIcon,
  providerColors,
} from './brand'
export { PALETTE_KEYS, type Palette, THEMES, isPalette } from './palettes'
export { posTile, posTileColour } from './posTile'
export { ripple } from './ripple'
export { soft } from './soft'
export { type ModeChoice, type ThemeModeContext, useTheme, useThemeMode } from './ThemeContext'
export { perTheme, themed } from './themed'
export { type Colour, type Mode, type SoftKind, type ThemeTokens, dark, light } from './tokens'
export { control, fonts, slop, textSize } from './type'
