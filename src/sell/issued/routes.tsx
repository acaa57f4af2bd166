import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'
import { InvoicePreviewScreen } from './screens/InvoicePreviewScreen'

export interface IssuedInputs {
  invoices: NoInputs
  invoice: { id: string }
  invoicePreview: { id: string }
}

export const issuedRoutes: AreaRoutes<IssuedInputs> = {
  invoices: notBuilt,
  invoice: notBuilt,
  invoicePreview: ({ inputs, shell }) => (
    <InvoicePreviewScreen invoiceId={inputs.id} onBack={shell.back} />
  ),
}
