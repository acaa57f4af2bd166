/*
 * Fills the patient's details on a bill from its customer. The draft's patient holds what was
 * filled in last, which is how a later change of customer tells an earlier fill from typed text.
 */
import type { Customer } from '#/store/records/Customer'
import { currentSections } from '#/trade/useSections'
import type { BillDraft, PatientFill } from './BillDraft'

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '')

const NOBODY: PatientFill = { name: '', age: '', doctor: '', uhid: '' }

function fillOf({ name, tradeFields }: Customer): PatientFill {
  const { patientAge, regularDoctor, uhid } = tradeFields
  // Who pays the vet is not the patient.
  const isPatient = !currentSections()?.includes('vet')
  return {
    name: isPatient ? name : '',
    age: isPatient && typeof patientAge === 'number' ? String(patientAge) : '',
    doctor: textOf(regularDoctor),
    uhid: textOf(uhid),
  }
}

/**
 * Text that differs from the last fill was typed and stays. Text equal to it, or blank, gives way
 * to the new fill, or to undefined if that is blank too.
 */
const filled = (typed: string | undefined, last: string, fill: string): string | undefined =>
  typed && typed !== last ? typed : fill || undefined

/** Puts the customer in as the patient, and leaves alone what somebody typed. */
export function prefillPatient(draft: BillDraft, customer: Customer | null): BillDraft {
  const { options, patient: last } = draft
  const now = customer ? fillOf(customer) : NOBODY
  // With no customer and nothing filled in before there is nothing to take back, and the same
  // draft object is returned.
  if (!customer && Object.values(last).every((text) => text === '')) return draft
  const { uhid: typedUhid, ...others } = options.tradeFields ?? {}
  const uhid = filled(textOf(typedUhid), last.uhid, now.uhid)
  const doctorName = filled(options.doctorName, last.doctor, now.doctor)
  // A blank doctor counts as the same one, so a registration number that was typed first is kept.
  const isSameDoctor = !options.doctorName || options.doctorName === doctorName
  const tradeFields = { ...others, ...(uhid !== undefined && { uhid }) }
  return {
    ...draft,
    options: {
      ...options,
      patientName: filled(options.patientName, last.name, now.name),
      patientAge: filled(options.patientAge, last.age, now.age),
      doctorName,
      // The number of one doctor is nobody else's.
      ...(!isSameDoctor && { doctorRegNo: undefined }),
      tradeFields: Object.keys(tradeFields).length > 0 ? tradeFields : undefined,
    },
    patient: now,
  }
}
