/*
 * Ties the two transport desks to their screens, each with the server calls that belong to it. The
 * receipt id is also the React key, so opening another receipt mounts the screen afresh instead of
 * keeping the state of the one before.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { Again } from '#/net/keep/again'
import { type AreaRoutes, type FirstValues, type NoInputs } from '#/shell/areaRoutes'
import { CourierScreen } from './courier/screens/CourierScreen'
import { LorryReceiptsScreen } from './screens/LorryReceiptsScreen'

export interface TransportInputs {
  lorryReceipts: { id?: string; start?: FirstValues; again?: Again }
  courier: NoInputs
}

export const transportRoutes: AreaRoutes<TransportInputs> = {
  lorryReceipts: deskOf<TransportInputs['lorryReceipts']>(
    ['POST /consignment-notes', 'PATCH /consignment-notes/{id}'],
    ({ id, start }) => <LorryReceiptsScreen key={id} openId={id} start={start} />,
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
