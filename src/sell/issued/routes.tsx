import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'
import { InvoiceListScreen } from './screens/InvoiceListScreen'
import { InvoicePreviewScreen } from './screens/InvoicePreviewScreen'

export interface IssuedInputs {
  invoices: NoInputs
  invoice: { id: string }
  invoicePreview: { id: string }
}

export const issuedRoutes: AreaRoutes<IssuedInputs> = {
  invoices: ({ shell }) => (
    <InvoiceListScreen
      onOpen={(id) => shell.open({ name: 'invoice', id })}
      onNew={() => shell.open({ name: 'newInvoice' })}
      onEdit={(editId) => shell.open({ name: 'newInvoice', editId })}
      bottomPad={shell.bottomPad}
    />
  ),
  invoice: notBuilt,
  invoicePreview: ({ inputs, shell }) => (
    <InvoicePreviewScreen invoiceId={inputs.id} onBack={shell.back} />
  ),
}
