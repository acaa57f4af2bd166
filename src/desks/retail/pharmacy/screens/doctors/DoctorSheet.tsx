/*
 * Shows the form in which a doctor is added or changed. FormSheet holds the draft, Fields checks
 * it on each render, and useBooking carries out the save and reports its trouble. The id alone
 * decides between adding and changing, so a caller can turn one into the other by passing null. A
 * save may end in a queued change instead of a stored doctor, and the note for onSaved differs
 * accordingly.
 */
import { tr } from '#/i18n/tr'
import { Trouble } from '#/money/payments/parts/Trouble'
import type { Again } from '#/net/keep/again'
import { isQueued } from '#/net/keep/model'
import {
  type DoctorEntry,
  type DoctorForm,
  doctorFormProblem,
  doctorPayload,
} from '#/sell/bill/rules/doctorForm'
import { doctorRegProblem } from '#/trade/rules/doctorRegProblem'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { FormSheet, type SheetForm } from '#/ui/page/FormSheet'
import { useBooking } from '#/ui/page/useBooking'
import { addDoctor, updateDoctor } from '#/desks/retail/pharmacy/care/client'
import type { Queued } from '#/desks/retail/pharmacy/client'

export interface DoctorToEdit {
  /** Null for one who is not on the list yet. */
  id: string | null
  start: DoctorForm
  /** The refused change that it begins with. */
  again?: Again | undefined
}

interface DoctorSheetProps extends DoctorToEdit {
  onClose: () => void
  /** With what to say of it. */
  onSaved: (note: string) => void
  /**
   * Left out where there is nothing to remove; the form then has no Remove button.
   */
  onRemove?: (() => void) | undefined
}

/**
 * A queued change carries no name, so it gives an empty text.
 */
const nameOf = (saved: DoctorEntry | Queued): string => ('name' in saved ? saved.name : '')

/** The form of one doctor. */
export const DoctorSheet = ({ start, ...doctor }: DoctorSheetProps) => (
  <FormSheet
    title={doctor.id ? tr('Change doctor') : tr('New doctor')}
    start={() => start}
    onClose={doctor.onClose}
  >
    {(form) => <Fields form={form} {...doctor} />}
  </FormSheet>
)

interface FieldsProps extends Omit<DoctorSheetProps, 'start' | 'onClose'> {
  form: SheetForm<DoctorForm>
}

function Fields({ form: { draft, set, close }, id, again, onSaved, onRemove }: FieldsProps) {
  // The form name holds the id, so bookings for different doctors are kept apart, while those
  // without an id share "new".
  const { busy, problem, clear, book } = useBooking<DoctorEntry | Queued>({
    form: `doctor ${id ?? 'new'}`,
    doing: tr('change the doctors'),
    tell: nameOf,
    again,
  })
  // Makes the handler of one field. The trouble of the last attempt is cleared first, as it spoke
  // of a draft that is now different.
  const type = (field: keyof DoctorForm) => (text: string) => {
    clear()
    set({ [field]: text })
  }
  // Any problem disables the save button, but its text is held back while the name is blank, so an
  // untouched form shows no complaint.
  const wrong = doctorFormProblem(draft, doctorRegProblem)

  async function save(): Promise<void> {
    const body = doctorPayload(draft)
    // The keyed argument comes from book and has to be passed on to the client call. An existing
    // doctor is booked as a replacement, a new one is not.
    const saved = await book(
      (keyed) => (id ? updateDoctor(id, body, keyed) : addDoctor(body, keyed)),
      { replaces: id !== null },
    )
    // Without a result the sheet stays open, with the draft and the trouble still on it.
    if (!saved) return
    onSaved(
      isQueued(saved)
        ? tr('Saved on this phone. It joins the shop list when the connection is back.')
        : tr('Saved.'),
    )
  }
  return (
    <>
      <Field
        label={tr('Doctor name')}
        value={draft.name}
        onChangeText={type('name')}
        maxLength={100}
      />
      <Field
        label={tr('Registration no.')}
        placeholder="MMC-123456"
        autoCapitalize="characters"
        value={draft.regNo}
        onChangeText={(text) => type('regNo')(text.toUpperCase())}
      />
      <Field
        label={tr('Clinic')}
        value={draft.clinic}
        onChangeText={type('clinic')}
        maxLength={200}
      />
      <Field
        label={tr('Phone')}
        keyboardType="phone-pad"
        value={draft.phone}
        onChangeText={type('phone')}
      />
      <Field
        label={tr('Cut on sales (%)')}
        placeholder="10"
        keyboardType="decimal-pad"
        value={draft.cut}
        onChangeText={type('cut')}
      />
      {wrong !== null && draft.name.trim() !== '' && <Body dim>{tr(wrong)}</Body>}
      <Trouble title={tr('Could not save')} problem={problem} />
      <Btn
        label={id ? tr('Save changes') : tr('Add doctor')}
        disabled={wrong !== null}
        busy={busy}
        onPress={() => void save()}
      />
      <Btn ghost label={tr('Close')} disabled={busy} onPress={close} />
      {onRemove && <Btn ghost danger label={tr('Remove')} disabled={busy} onPress={onRemove} />}
    </>
  )
}
