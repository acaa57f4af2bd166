/*
 * Decides whether the medicines on a bill call for a prescription, and which message to show while
 * its details are incomplete. The checks run in a fixed order, and the first that fails gives the
 * message: the names and registration number, then the address, then the form of that number. Null
 * means there is nothing to ask for.
 */
import { trk } from '../i18n/tr'
import { doctorRegProblem } from '../trade/rules/doctorRegProblem'
import type { BillOptions } from './billOptions'

interface PrescriptionSettings {
  /** The shop asks for the prescription of Schedule H medicine too. */
  scheduleH: boolean
  /**
   * Only 'ok' lifts the need for a prescription; 'expired' merely changes the message.
   */
  buyerLicence?: 'ok' | 'expired' | 'none' | null
  /** The buyer may have a licence that nobody has typed yet. */
  asksForLicence?: boolean
  /** The address as typed, where the screen asks for it. */
  patientAddress?: string | null
}

export const LICENCE_WOULD_DO = trk(
  "Add the buyer's drug licence under his address, or the patient and the doctor.",
)

type Schedules = readonly (string | null | undefined)[]

/**
 * Plain H is absent because it depends on the shop's setting.
 */
const ALWAYS: Schedules = ['H1', 'X', 'NDPS']

const isStrict = (schedules: Schedules): boolean => schedules.some((one) => ALWAYS.includes(one))

export const needsPrescription = (
  schedules: Schedules,
  { scheduleH }: Pick<PrescriptionSettings, 'scheduleH'>,
): boolean => isStrict(schedules) || (scheduleH && schedules.includes('H'))

export function prescriptionProblem(
  schedules: Schedules,
  options: BillOptions,
  settings: PrescriptionSettings,
): string | null {
  // A valid licence ends the matter here, so even a malformed registration number goes unchecked.
  if (!needsPrescription(schedules, settings) || settings.buyerLicence === 'ok') return null
  const { patientName, doctorName, doctorRegNo } = options
  const complete = [patientName, doctorName, doctorRegNo].every((text) => text?.trim())
  if (!complete) {
    if (settings.buyerLicence === 'expired') {
      return trk(
        "The buyer's drug licence has expired. Update it on the customer, or add the patient and the doctor.",
      )
    }
    if (settings.asksForLicence) return LICENCE_WOULD_DO
    return isStrict(schedules)
      ? trk('Schedule H1 / X medicine needs the patient name, doctor name and registration no.')
      : trk(
          'Schedule H medicine needs the patient name, doctor name and registration no. (your shop asks for them)',
        )
  }
  const { patientAddress } = settings
  // Null or undefined means the screen does not ask, and passes; an empty or blank text means it
  // asked and got nothing.
  if (typeof patientAddress === 'string' && patientAddress.trim() === '') {
    return trk('Schedule H / H1 / X medicine needs the patient address too.')
  }
  return doctorRegProblem(doctorRegNo)
}
