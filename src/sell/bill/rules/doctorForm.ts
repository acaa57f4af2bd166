/*
 * Turns a doctor's record into form texts and back, checking what was typed in between. The
 * percent is text in the form and basis points in the record, so cutBpsOf and cutText mirror each
 * other. doctorFormProblem comes before doctorPayload, which reports no mistakes itself.
 */
import { tr } from '#/i18n/tr'

export interface DoctorForm {
  name: string
  regNo: string
  clinic: string
  phone: string
  /** The doctor's share of what is sold, in per cent. */
  cut: string
}

export const EMPTY_DOCTOR_FORM: DoctorForm = { name: '', regNo: '', clinic: '', phone: '', cut: '' }

/** A doctor as the server keeps one. */
export interface DoctorEntry {
  name: string
  regNo: string | null
  clinic: string | null
  phone: string | null
  commissionBps: number | null
}

const CUT = /^(\d{1,3})(?:\.(\d{1,2}))?$/

/** Null for a blank text. */
export function cutBpsOf(text: string): number | null | 'bad' {
  // The sign goes first and then the space before it, so "7.5 %" reads as 7.5 and a lone "%"
  // counts as blank.
  const typed = text.trim().replace(/%$/, '').trim()
  if (typed === '') return null
  const [, whole, decimals = ''] = CUT.exec(typed) ?? []
  if (whole === undefined) return 'bad'
  // Padding makes the decimals hundredths: "7.5" gives 700 + 50 = 750, where a bare 5 would give
  // 705, which is 7.05.
  const bps = Number(whole) * 100 + Number(decimals.padEnd(2, '0'))
  // Three digits pass the pattern, so the upper limit is held here: "100" gives 10000 and stays,
  // "100.01" gives 10001 and is bad.
  return bps > 10_000 ? 'bad' : bps
}

/** 10, 7.5 or 7.05. */
export const cutText = (bps: number | null | undefined): string =>
  bps == null ? '' : String(bps / 100)

const tidy = (text: string): string => text.trim().replace(/\s+/g, ' ')

export function doctorFormProblem(
  { name, regNo, phone, cut }: DoctorForm,
  regNoProblem: (regNo: string) => string | null | undefined,
): string | null {
  if (tidy(name).length < 2) return tr("Type the doctor's name.")
  const wrongNumber = regNoProblem(regNo)
  if (wrongNumber) return wrongNumber
  if (phone.trim() !== '' && !/^[0-9+() -]{6,20}$/.test(phone.trim())) {
    return tr('Check the phone number.')
  }
  return cutBpsOf(cut) === 'bad' ? tr('The cut is a percent from 0 to 100, like 10 or 7.5.') : null
}

export function doctorPayload({ name, regNo, clinic, phone, cut }: DoctorForm): DoctorEntry {
  // A bad cut becomes null here, the same as a blank one, so only the earlier check tells the user
  // about it.
  const bps = cutBpsOf(cut)
  return {
    name: tidy(name),
    regNo: tidy(regNo) || null,
    clinic: tidy(clinic) || null,
    phone: tidy(phone) || null,
    commissionBps: bps === 'bad' ? null : bps,
  }
}

export const doctorFormOf = (
  doctor: Pick<DoctorEntry, 'name'> & Partial<DoctorEntry>,
): DoctorForm => ({
  name: doctor.name,
  regNo: doctor.regNo ?? '',
  clinic: doctor.clinic ?? '',
  phone: doctor.phone ?? '',
  cut: cutText(doctor.commissionBps),
})

const HEALTH_SERVICES = '9993'

/** A consultation without its doctor is missing from what the doctor brought in. */
export const consultationNeedsDoctor = (
  sacCodes: readonly (string | null | undefined)[],
  doctorName: string | null | undefined,
): boolean => !doctorName?.trim() && sacCodes.some((sac) => sac?.trim().startsWith(HEALTH_SERVICES))
