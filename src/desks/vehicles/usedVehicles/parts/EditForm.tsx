import { tr, trc } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useEdit } from '#/desks/vehicles/parts/register/useEdit'
import { useTexts } from '#/desks/vehicles/parts/register/useTexts'
import { deleteUsedVehicle, updateUsedVehicle, type UsedVehicle } from '../client'
import { RcChips } from './RcChips'

/** The papers of a vehicle, as they come in. */
export function EditForm({ vehicle, onTyped, ...events }: { vehicle: UsedVehicle } & FormEvents) {
  const { values, put } = useTexts(
    {
      regNo: vehicle.regNo ?? '',
      rcReceived: vehicle.rcReceived,
      transferStage: vehicle.transferStage,
      transferOn: vehicle.transferOn ?? '',
      nocStage: vehicle.nocStage,
      nocNo: vehicle.nocNo ?? '',
      loanBank: vehicle.loanBank ?? '',
      insuranceTill: vehicle.insuranceTill ?? '',
      notes: vehicle.notes ?? '',
    },
    onTyped,
  )
  const { busy, error, run, save } = useEdit(vehicle, events)
  const papers = () => ({
    ...values,
    transferOn: values.transferOn.trim() || null,
    insuranceTill: values.insuranceTill.trim() || null,
  })
  return (
    <>
      <TextBox
        kind="capitals"
        label={tr('Registration no.')}
        max={20}
        value={values.regNo}
        onChange={(regNo) => put({ regNo })}
      />
      <RcChips isReceived={values.rcReceived} onChange={(rcReceived) => put({ rcReceived })} />
      <Body dim>{tr('RC transfer')}</Body>
      <Chips
        options={[
          ['NOT_STARTED', tr('Not started')],
          ['APPLIED', trc('rto', 'Applied')],
          ['DONE', tr('Done')],
        ]}
        value={values.transferStage}
        onChange={(transferStage) => put({ transferStage })}
      />
      <TextBox
        kind="day"
        label={tr('Transfer date')}
        example="2026-11-20"
        value={values.transferOn}
        onChange={(transferOn) => put({ transferOn })}
      />
      <Body dim>{tr('NOC')}</Body>
      <Chips
        options={[
          ['NOT_NEEDED', tr('Not needed')],
          ['PENDING', trc('rto', 'Pending')],
          ['DONE', tr('Done')],
        ]}
        value={values.nocStage}
        onChange={(nocStage) => put({ nocStage })}
      />
      <TextBox
        label={tr('NOC no.')}
        max={40}
        value={values.nocNo}
        onChange={(nocNo) => put({ nocNo })}
      />
      <TextBox
        label={tr('Loan bank (to be closed)')}
        max={80}
        value={values.loanBank}
        onChange={(loanBank) => put({ loanBank })}
      />
      <TextBox
        kind="day"
        label={tr('Insurance valid till')}
        example="2027-03-31"
        value={values.insuranceTill}
        onChange={(insuranceTill) => put({ insuranceTill })}
      />
      <TextBox
        label={tr('Notes')}
        max={500}
        value={values.notes}
        onChange={(notes) => put({ notes })}
      />
      <FormFoot
        busy={busy}
        problem={error}
        onSave={() => save((began) => updateUsedVehicle(vehicle.id, papers(), began))}
      >
        {vehicle.status !== 'SOLD' && (
          <Btn
            flex={1}
            kind="danger"
            label={tr('Delete')}
            disabled={busy}
            onPress={() => run(() => deleteUsedVehicle(vehicle.id))}
          />
        )}
      </FormFoot>
    </>
  )
}
