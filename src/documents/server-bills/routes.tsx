import { notBuilt, type AreaRoutes } from '../../shell/areaRoutes'
import { DraftInvoiceScreen } from './screens/DraftInvoiceScreen'

export interface ServerBillsInputs {
  draftInvoice: { serverInvoiceId: string }
  chargeMore: { serverInvoiceId: string }
}

export const serverBillsRoutes: AreaRoutes<ServerBillsInputs> = {
  draftInvoice: ({ inputs, shell }) => (
    <DraftInvoiceScreen
      {...inputs}
      onBack={shell.back}
      onIssued={(id) => shell.open({ name: 'invoice', id })}
      onEditItem={(editServerId) => shell.open({ name: 'items', editServerId })}
    />
  ),
  chargeMore: notBuilt,
}
