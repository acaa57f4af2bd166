import type { SectionProps } from './SectionProps'

/** Where the goods leave from, in a shop with more than one godown. Still to come. */
export function GodownSection(_section: SectionProps) {
  return null
}
