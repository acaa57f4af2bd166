/*
 * Takes in a new parcel of stones: its kind, weight, description, certificate, prices and
 * supplier. Saving sends the values together with today's date, and the id of the stored parcel
 * then goes up to the caller, which decides what to show next.
 */
import { todayIso } from '#/billing/calendarDay'
import { moneySymbol } from '#/billing/moneySymbol'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { addDiamondParcel } from '../client'
import { NEW_PARCEL } from '../rules/boxes'

/** Stones that came in. */
export function ParcelForm({ onSaved }: { onSaved: (id: string) => void }) {
  const form = useDeskForm({
    sends: 'POST /diamonds/parcels',
    record: 'new',
    fields: NEW_PARCEL,
    doing: tr('add parcels'),
    // A price that is undefined is sent as 0, for the cost and the asking price alike. These
    // defaults do not replace a null.
    send: ({ costPerCaratPaise = 0, askPerCaratPaise = 0, ...parcel }, keyed) =>
      addDiamondParcel(
        { ...parcel, costPerCaratPaise, askPerCaratPaise, receivedOn: todayIso() },
        keyed,
      ),
    // The parcel's number comes from the answer, as the form has no box for it.
    tell: ({ number }) => number,
    onSaved: ({ id }) => onSaved(id),
  })
  return (
    <>
      <Boxes
        of={form}
        names={[
          'kind',
          'points',
          'pieces',
          'shape',
          'sizeLabel',
          'clarity',
          'colour',
          'labName',
          'certificateNo',
        ]}
      />
      <TextBox
        {...form.of('costPerCaratPaise')}
        placeholder={trf('Cost per carat ({0})', moneySymbol())}
      />
      <TextBox
        {...form.of('askPerCaratPaise')}
        placeholder={trf('Asking price per carat ({0})', moneySymbol())}
      />
      <Boxes of={form} names={['supplierName']} />
      <FormFoot form={form} label={tr('Save the parcel')} />
    </>
  )
}
