import type { SectionProps } from './SectionProps'

/** Who made the sale, in a shop with more than one member. Still to come. */
export function SalespersonSection(_section: SectionProps) {
  return null
}
