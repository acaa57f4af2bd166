/*
 * Ties the einvoice route to its screen, passing on the optional invoice id and the shell's way
 * back.
 */
import type { AreaRoutes } from '#/shell/areaRoutes'
import { EInvoiceScreen } from './screens/EInvoiceScreen'

export interface EinvoiceInputs {
  einvoice: { invoiceId?: string }
}

export const einvoiceRoutes: AreaRoutes<EinvoiceInputs> = {
  einvoice: ({ inputs, shell }) => (
    <EInvoiceScreen invoiceId={inputs.invoiceId} onBack={shell.back} />
  ),
}
