import type { SoftKind, ThemeTokens } from './tokens'

interface SoftStyle {
  boxShadow: string
  borderColor?: 'transparent'
}

/**
 * The shadow of the soft look, to be put after a style's own border colour: the shadow takes the
 * border's place, unless a coloured border (a flagged field, say) must stay visible.
 */
export function soft(t: ThemeTokens, kind: SoftKind, keepBorder = false): SoftStyle | undefined {
  if (!t.soft) return undefined
  const boxShadow = t.soft[kind]
  return keepBorder ? { boxShadow } : { boxShadow, borderColor: 'transparent' }
}
