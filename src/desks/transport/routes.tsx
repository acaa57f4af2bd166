import { type AreaRoutes, type FirstValues, type NoInputs, notBuilt } from '../../shell/areaRoutes'
import { LorryReceiptsScreen } from './screens/LorryReceiptsScreen'

export interface TransportInputs {
  lorryReceipts: { id?: string; start?: FirstValues }
  courier: NoInputs
}

export const transportRoutes: AreaRoutes<TransportInputs> = {
  lorryReceipts: ({ inputs: { id, start }, inputs, shell }) => (
    <LorryReceiptsScreen
      visit={inputs}
      openId={id}
      start={start}
      onBack={shell.back}
      onOpenDraft={(serverInvoiceId) => shell.open({ name: 'draftInvoice', serverInvoiceId })}
      onOpenInvoice={(localId) => shell.open({ name: 'invoice', id: localId })}
    />
  ),
  courier: notBuilt,
}
