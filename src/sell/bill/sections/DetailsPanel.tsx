import type { SectionProps } from './SectionProps'

/** When the bill is due, where the goods go, notes, terms and reverse charge. Shown while its switch is open. Still to come. */
export function DetailsPanel(_section: SectionProps) {
  return null
}
