import { useHasGst } from '#/billing/useSeller'
import { Words } from '#/ui/Words'

/** What a shop without a GST registration need not know: for that it is not even true. */
export const GstWords = ({ children }: { children: string }) =>
  useHasGst() && <Words tone="quiet">{children}</Words>
