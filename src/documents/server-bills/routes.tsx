/*
 * Connects two route names to their screens, handing each the bill's server id from the inputs and
 * its way back from the shell.
 */
import { toFssaiNumber } from '#/sell/bill/toFssaiNumber'
import type { AreaRoutes } from '#/shell/areaRoutes'
import { ChargeMoreScreen } from './screens/ChargeMoreScreen'
import { DraftInvoiceScreen } from './screens/DraftInvoiceScreen'

export interface ServerBillsInputs {
  draftInvoice: { serverInvoiceId: string }
  chargeMore: { serverInvoiceId: string }
}

export const serverBillsRoutes: AreaRoutes<ServerBillsInputs> = {
  draftInvoice: ({ inputs, shell }) => {
    // One builder for both uses, so that the permission asked for and the screen opened stay the
    // same.
    const items = (editServerId: string) => ({ name: 'items', editServerId }) as const
    return (
      <DraftInvoiceScreen
        {...inputs}
        onBack={shell.back}
        onIssued={(id) => {
          // Going back first takes the draft away before its invoice opens.
          shell.back()
          shell.open({ name: 'invoice', id })
        }}
        onEditItem={shell.mayShow(items('')) ? (id) => shell.open(items(id)) : undefined}
        onOpenBusiness={() => toFssaiNumber(() => shell.open({ name: 'business' }))}
      />
    )
  },
  chargeMore: ({ inputs, shell }) => <ChargeMoreScreen {...inputs} onBack={shell.back} />,
}
