import type { ComponentProps } from 'react'
import { useHasGst } from '#/billing/useSeller'
import { Totals } from '#/ui/doc/Totals'

/** The sums of a saved document; in a shop without GST there is none to speak of. */
export const DocTotals = (sums: Omit<ComponentProps<typeof Totals>, 'hasGst'>) => (
  <Totals {...sums} hasGst={useHasGst()} />
)
