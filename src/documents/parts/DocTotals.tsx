import type { ComponentProps } from 'react'
import { useNoGst } from '#/billing/useSeller'
import { Totals } from '#/ui/doc/Totals'

/** The sums of a saved document; where a shop bills without GST there is none to speak of. */
export const DocTotals = (sums: Omit<ComponentProps<typeof Totals>, 'hasGst'>) => (
  <Totals {...sums} hasGst={!useNoGst()} />
)
