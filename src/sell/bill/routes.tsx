/*
 * Connects the screen for a new bill to the shell. What the caller passes in goes on as props, and
 * all of it is optional. The callbacks decide where the user goes afterwards.
 */
import type { AreaRoutes } from '#/shell/areaRoutes'
import type { BillCart, ExchangeStart, VoiceHandoff } from './rules/handOver'
import { NewInvoiceScreen } from './screens/NewInvoiceScreen'
import { toFssaiNumber } from './toFssaiNumber'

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
        // The bill screen is left before the next one is opened, so that going back from the
        // finished bill does not lead into it again.
        const detail = { name: 'invoice', id } as const
        shell.back()
        // Until bills have their own screen, the one just made is shown as it prints.
        shell.open(shell.mayShow(detail) ? detail : { name: 'invoicePreview', id })
      }}
      onOpenBusiness={(layAside) =>
        toFssaiNumber(() => {
          layAside()
          shell.open({ name: 'business' })
        })
      }
    />
  ),
}
