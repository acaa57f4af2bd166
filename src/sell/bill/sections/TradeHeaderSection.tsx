import type { SectionProps } from './SectionProps'

/** What the shop's trade asks about the bill as a whole. Still to come. */
export function TradeHeaderSection(_section: SectionProps) {
  return null
}
