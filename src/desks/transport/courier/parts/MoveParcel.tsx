/*
 * Offers the ways to move one parcel on: sending it out, delivering, returning or cancelling it.
 * One form holds the receiver name, the reason and the payment mode for all of them. The target
 * status goes into form.save and comes back in send as `as`, where it picks the body; a save
 * without a target ends in DELIVERED.
 */
import { indiaDay } from '#/billing/indiaDay'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { confirm } from '#/ui/doc/confirm'
import { Section } from '#/ui/doc/Section'
import { setCourierStatus } from '../client'
import { MOVE } from '../rules/boxes'
import { type CourierParcel, isJustBooked, type ParcelStatus } from '../rules/parcel'

/** What became of a parcel: who took it and paid, or why it came back. */
export function MoveParcel({ parcel }: { parcel: CourierParcel }) {
  const { id, number, status, codPaise, invoiceId } = parcel
  const form = useDeskForm({
    sends: `POST /courier/consignments/${id}/status`,
    fields: MOVE,
    doing: tr('move parcels'),
    // Each target gets only the fields that belong to it: a reason typed for a return is left out
    // when the parcel is sent out or delivered. For codPaise 50000 and receiver Meena the body has
    // DELIVERED, her name and the mode; for codPaise 0 the mode is dropped, as there is no cash to
    // take.
    send: ({ receiverName, reason, mode }, keyed, _values, as) =>
      setCourierStatus(
        id,
        as === 'RETURNED' || as === 'CANCELLED'
          ? { status: as, ...(reason && { reason }) }
          : as === 'IN_TRANSIT'
            ? { status: as }
            : {
                status: 'DELIVERED',
                ...(receiverName && { receiverName }),
                ...(codPaise > 0 && { mode }),
              },
        keyed,
      ),
    onSaved: () => undefined,
  })
  // The buttons below wait for these two to stop being null: returning and cancelling need a
  // reason, and a parcel with cash to collect needs the name of who paid.
  const { receiverName, reason } = form.values
  const move = (to: ParcelStatus) => form.save(to)
  // Takes the place of the form's own save in FormFoot, so that the question can come first. A
  // parcel booked today but already sent out is no longer BOOKED and is saved without asking.
  const deliver = () => {
    // Nothing takes it back, and who has just booked a parcel may have meant its bill.
    if (!isJustBooked(parcel, indiaDay())) return form.save()
    confirm(tr('Delivered already?'), number, tr('Delivered'), () => form.save())
  }
  return (
    <>
      <Section>{tr('Move the parcel')}</Section>
      {status === 'BOOKED' && (
        <BtnRow>
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Send out')}
            disabled={form.busy}
            onPress={() => move('IN_TRANSIT')}
          />
        </BtnRow>
      )}
      <TextBox
        {...form.of('receiverName')}
        label={codPaise > 0 ? tr('Who paid the cash (receiver name)') : tr('Receiver name')}
      />
      {codPaise > 0 && <Boxes of={form} names={['mode']} />}
      {codPaise > 0 && receiverName === null ? (
        <BtnRow>
          <Btn
            flex={1}
            disabled
            label={tr('Delivered: first type who paid')}
            onPress={() => undefined}
          />
        </BtnRow>
      ) : (
        <FormFoot form={{ ...form, save: deliver }} label={tr('Delivered')} />
      )}
      <Boxes of={form} names={['reason']} />
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Returned to sender')}
          disabled={form.busy || reason === null}
          onPress={() => move('RETURNED')}
        />
        {status === 'BOOKED' && !invoiceId && (
          <Btn
            flex={1}
            kind="danger"
            label={tr('Cancel parcel')}
            disabled={form.busy || reason === null}
            onPress={() =>
              confirm(
                tr('Cancel this parcel?'),
                number,
                tr('Cancel parcel'),
                () => move('CANCELLED'),
                true,
              )
            }
          />
        )}
      </BtnRow>
    </>
  )
}
