import type { SectionProps } from './SectionProps'

/** The discount on the whole bill, and its extra charges. Still to come. */
export function DiscountSection(_section: SectionProps) {
  return null
}
