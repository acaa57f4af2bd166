import type { Contents } from './contents'

interface Patient {
  patientName: string
  /** As it was typed: "34", or "6 months", which the bill has no box for. */
  age: string | undefined
  doctor?: string | undefined
  /** Of the doctor. */
  regNo?: string | null | undefined
}

const LONGEST = 100

/** The patient's boxes of a bill: its paper names them, and the doctor counts in "Doctor-wise sales". */
export const patientBoxes = ({
  patientName,
  age = '',
  doctor,
  regNo,
}: Patient): Pick<Contents, 'patientName' | 'patientAge' | 'doctorName' | 'doctorRegNo'> => ({
  patientName: patientName.slice(0, LONGEST),
  ...(/^\d{1,3}$/.test(age.trim()) && { patientAge: Number(age) }),
  ...(doctor && { doctorName: doctor.slice(0, LONGEST) }),
  ...(regNo && { doctorRegNo: regNo }),
})
