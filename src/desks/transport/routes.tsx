import { deskOf } from '#/desks/kit/Desk'
import type { Again } from '#/net/keep/again'
import { type AreaRoutes, type FirstValues, formOf, type NoInputs } from '#/shell/areaRoutes'
import { CourierScreen } from './courier/screens/CourierScreen'
import { LorryReceiptsScreen } from './screens/LorryReceiptsScreen'

export interface TransportInputs {
  lorryReceipts: { id?: string; start?: FirstValues; again?: Again }
  courier: NoInputs
}

export const transportRoutes: AreaRoutes<TransportInputs> = {
  lorryReceipts: formOf(
    ['POST /consignment-notes', 'PATCH /consignment-notes/{id}'],
    ({ inputs, shell }) => (
      <LorryReceiptsScreen
        key={inputs.again?.write.key ?? inputs.id}
        visit={inputs}
        openId={inputs.id}
        start={inputs.start}
        again={inputs.again}
        onBack={shell.back}
        onOpenDraft={(serverInvoiceId) => shell.open({ name: 'draftInvoice', serverInvoiceId })}
        onOpenInvoice={(id) => shell.open({ name: 'invoice', id })}
      />
    ),
  ),
  courier: deskOf(
    [
      'POST /courier/consignments',
      'POST /courier/consignments/{id}/status',
      'PUT /courier/settings',
    ],
    () => <CourierScreen />,
  ),
}
