import type { SectionProps } from './SectionProps'

/** Adds the books of a class with one press. Still to come. */
export function SchoolKitSection(_section: SectionProps) {
  return null
}
