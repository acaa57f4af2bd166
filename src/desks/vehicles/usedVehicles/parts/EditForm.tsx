/*
 * Edits the papers of one used vehicle and, unless it is sold, offers to delete it. The form
 * starts from the vehicle and sends what it gathers through updateUsedVehicle; deletion is a
 * request of its own with its own key.
 */
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { deleteUsedVehicle, updateUsedVehicle, type UsedVehicle } from '../client'
import { PAPERS } from '../rules/boxes'

/** The papers of a vehicle, as they come in. */
export function EditForm({ vehicle }: { vehicle: UsedVehicle }) {
  const { id, updatedAt, status, chassisNo } = vehicle
  // start is given the whole vehicle, while fields names the papers alone. updatedAt goes along as
  // the state that the editing began from.
  const form = useDeskForm({
    sends: `PATCH /used-vehicles/${id}`,
    fields: PAPERS,
    start: vehicle,
    began: updatedAt,
    doing: tr('buy used vehicles'),
    send: (papers, keyed) => updateUsedVehicle(id, papers, keyed),
  })
  return (
    <>
      <Boxes of={form} names={['regNo', 'rcReceived', 'transferStage', 'transferOn', 'nocStage']} />
      <Boxes of={form} names={['nocNo', 'loanBank', 'insuranceTill', 'notes']} />
      <FormFoot form={form}>
        {status !== 'SOLD' && (
          <DeedButton
            kind="danger"
            label={tr('Delete')}
            asks={chassisNo}
            sends={`DELETE /used-vehicles/${id}`}
            doing={tr('buy used vehicles')}
            send={(keyed) => deleteUsedVehicle(id, keyed)}
          />
        )}
      </FormFoot>
    </>
  )
}
