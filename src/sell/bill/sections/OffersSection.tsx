import type { SectionProps } from './SectionProps'

/** The coupon and the points that the customer uses. Still to come. */
export function OffersSection(_section: SectionProps) {
  return null
}
