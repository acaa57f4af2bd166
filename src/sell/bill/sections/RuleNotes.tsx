import type { SectionProps } from './SectionProps'

/** What the law asks of the shop's registration. Still to come. */
export function RuleNotes(_section: SectionProps) {
  return null
}
