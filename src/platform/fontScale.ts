import type { ComponentType } from 'react'
import { capped, type Scaled } from './capped'

/** Limits by how much the phone's font size may enlarge the texts that are drawn from now on. */
export function capFontScale(max: number): void {
  try {
    // An import would be read-only.
    const toolkit: Record<'Text' | 'TextInput', ComponentType<Scaled>> = require('react-native')
    for (const name of ['Text', 'TextInput'] as const) {
      const value = capped(toolkit[name], max)
      Object.defineProperty(toolkit, name, { value, configurable: true, enumerable: true })
    }
  } catch {
    // Texts too large are better than no till.
  }
}
