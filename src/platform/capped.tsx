import type { ComponentType } from 'react'

export interface Scaled {
  maxFontSizeMultiplier?: number | null
}

/** The element with a largest font factor for those who set none themselves. */
export function capped<P extends Scaled>(Element: ComponentType<P>, max: number): ComponentType<P> {
  const Capped = (props: P) => (
    <Element {...props} maxFontSizeMultiplier={props.maxFontSizeMultiplier ?? max} />
  )
  // `TextInput.State` and the like are part of the element.
  return Object.assign(Capped, Element)
}
