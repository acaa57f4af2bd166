import { APP_MODE } from '#/app/mode'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import type { AreaRoutes } from '#/shell/areaRoutes'
import { CHANGE_IN_ORVANTA } from '../counter/rules/changeInOrvanta'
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

/** A till does not change what the shop is: the owner's own application does. */
const sendToOrvanta = () =>
  alert(
    tr(CHANGE_IN_ORVANTA),
    tr(
      'The owner types the FSSAI number in Orvanta, under Menu › Settings › Your business. Then open this bill again: it is kept here.',
    ),
  )

export const billRoutes: AreaRoutes<BillInputs> = {
  newInvoice: ({ inputs, shell }) => (
    <NewInvoiceScreen
      editId={inputs.editId}
      cart={inputs.cart}
      voiceDraft={inputs.voiceDraft}
      exchange={inputs.exchange}
      onBack={shell.back}
      onDone={(id) => {
        const detail = { name: 'invoice', id } as const
        shell.back()
        // Until bills have their own screen, the one just made is shown as it prints.
        shell.open(shell.isBuilt(detail) ? detail : { name: 'invoicePreview', id })
      }}
      onOpenBusiness={(layAside) => {
        if (APP_MODE === 'counter') {
          sendToOrvanta()
          return
        }
        layAside()
        shell.open({ name: 'business' })
      }}
    />
  ),
}
