/*
 * Holds the two forms for the doctor list: one adds a doctor, the other changes a listed one. Both
 * share the DOCTOR fields, the box order and the check, and differ in what they send.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import type { Values } from '#/desks/kit/rules/form'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { addDoctor, updateDoctor } from '#/desks/retail/pharmacy/care/client'
import { DOCTOR } from '#/desks/retail/pharmacy/rules/boxes'
import { tr } from '#/i18n/tr'
import {
  type DoctorEntry,
  doctorFormOf,
  doctorFormProblem,
  doctorPayload,
} from '#/sell/bill/rules/doctorForm'
import { doctorRegProblem } from '#/trade/rules/doctorRegProblem'

const BOXES = ['name', 'regNo', 'clinic', 'phone', 'commissionBps'] as const

/**
 * The name may still be missing while the form is being filled, so it becomes an empty string
 * here.
 */
const entryOf = (values: Values<typeof DOCTOR>) =>
  doctorFormOf({ ...values, name: values.name ?? '' })

/** What else is wrong with what can be read. */
const check = (values: Values<typeof DOCTOR>): string | null => {
  const problem = doctorFormProblem(entryOf(values), doctorRegProblem)
  // Without a name nothing is reported here, as DOCTOR already has its own message for a missing
  // name.
  return values.name && problem ? tr(problem) : null
}

/** @param seen somebody who is known from bills */
export function AddDoctor({ seen }: { seen?: DoctorEntry & { id: string } }) {
  // A doctor known from bills starts with filled boxes and is recorded under that id; a blank form
  // uses 'new'.
  const form = useDeskForm({
    sends: 'POST /pharmacy/doctor-master',
    record: seen?.id ?? 'new',
    fields: DOCTOR,
    start: seen,
    doing: tr('change the doctors'),
    check,
    // The whole entry is sent, not just what changed, since the list has no record yet to change.
    send: (_, keyed, values) => addDoctor(doctorPayload(entryOf(values)), keyed),
  })
  return (
    <>
      <Boxes of={form} names={BOXES} />
      <FormFoot form={form} label={tr('Add doctor')} />
    </>
  )
}

export function EditDoctor({ doctor }: { doctor: DoctorEntry & { id: string } }) {
  const form = useDeskForm({
    sends: `PATCH /pharmacy/doctor-master/${doctor.id}`,
    fields: DOCTOR,
    start: doctor,
    doing: tr('change the doctors'),
    check,
    send: (changes, keyed) => updateDoctor(doctor.id, changes, keyed),
  })
  return (
    <>
      <Boxes of={form} names={BOXES} />
      <FormFoot form={form} label={tr('Save changes')} />
    </>
  )
}
