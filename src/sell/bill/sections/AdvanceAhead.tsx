import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { useAdvance } from '#/sell/counter/pay/useAdvance'
import { advanceWords } from '#/sell/counter/rules/advanceWaiting'
import { Words } from '#/ui/Words'
import type { SectionProps } from './SectionProps'

/** Whoever paid an advance on an order would pay it once more with a bill that is typed here. */
export function AdvanceAhead({ draft }: Pick<SectionProps, 'draft'>) {
  const { customer, isPaidNow } = draft
  const advance = useAdvance(isWalkInParty(customer) ? null : customer)
  // On credit that of a vehicle's booking pays by itself.
  if (!advance || (advance.isBooking && !isPaidNow)) return null
  return (
    <Words tone="danger" alert>
      {advanceWords(advance)}
    </Words>
  )
}
