import { useNoGst } from '#/billing/useSeller'
import { Words } from '#/ui/Words'

/** What a shop that bills without GST need not know: of that it is not even true. */
export const GstWords = ({ children }: { children: string }) =>
  !useNoGst() && <Words tone="quiet">{children}</Words>
