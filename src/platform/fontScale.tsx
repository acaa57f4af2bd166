import type { ComponentType } from 'react'

interface Scaled {
  maxFontSizeMultiplier?: number | null
}

/** The element with a largest factor for those who set none themselves. */
export function capped<P extends Scaled>(Element: ComponentType<P>, max: number): ComponentType<P> {
  const Capped = (props: P) => (
    <Element {...props} maxFontSizeMultiplier={props.maxFontSizeMultiplier ?? max} />
  )
  // `TextInput.State` and the like are part of the element.
  return Object.assign(Capped, Element)
}

/**
 * Limits by how much the phone's font size may enlarge texts. Files that took `Text` before this keep
 * the unlimited one, so it runs before any screen is loaded.
 */
export function capFontScale(max: number): void {
  // An import would be a copy, and read-only.
  const toolkit: Record<'Text' | 'TextInput', ComponentType<Scaled>> = require('react-native')
  for (const name of ['Text', 'TextInput'] as const) {
    const value = capped(toolkit[name], max)
    Object.defineProperty(toolkit, name, { value, configurable: true, enumerable: true })
  }
}
