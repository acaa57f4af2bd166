import type { SectionProps } from './SectionProps'

/** The numbering series, the price list, and exports. Shown while its switch is open. Still to come. */
export function SeriesPanel(_section: SectionProps) {
  return null
}
