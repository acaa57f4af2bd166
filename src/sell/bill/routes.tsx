import type { AreaRoutes } from '../../shell/areaRoutes'
import type { BillCart, ExchangeStart, VoiceHandoff } from './rules/handOver'
import { NewInvoiceScreen } from './screens/NewInvoiceScreen'

export interface BillInputs {
  newInvoice: {
    editId?: string
    cart?: BillCart
    voiceDraft?: VoiceHandoff
    exchange?: ExchangeStart
  }
}

export const billRoutes: AreaRoutes<BillInputs> = {
  newInvoice: ({ inputs, shell }) => (
    <NewInvoiceScreen
      editId={inputs.editId}
      cart={inputs.cart}
      voiceDraft={inputs.voiceDraft}
      exchange={inputs.exchange}
      onBack={shell.back}
      onDone={(id) => {
        shell.back()
        shell.open({ name: 'invoice', id })
      }}
      onOpenBusiness={() => shell.open({ name: 'business' })}
    />
  ),
}
