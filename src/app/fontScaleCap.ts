import { capFontScale } from '../platform/fontScale'

/** Larger texts would push amounts and buttons out of their rows. */
const MAX_FONT_SCALE = 1.3

try {
  capFontScale(MAX_FONT_SCALE)
} catch {
  // Texts too large are better than no till.
}
