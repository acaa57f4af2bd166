/*
 * Makes the palette of the drawings from the theme, with the accent colours and the font set over
 * bcInk.
 */
import type { ThemeTokens } from '#/ui/theme/theme'
import { CARD_FONT_FALLBACK, type CardPalette } from '../rules/drawing'

export const cardPalette = ({ bcInk, accent, accentText }: ThemeTokens): CardPalette => ({
  ...bcInk,
  accent,
  onAccent: accentText,
  font: `sans-serif, ${CARD_FONT_FALLBACK}`,
})
