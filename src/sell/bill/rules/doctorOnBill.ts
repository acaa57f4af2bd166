import type { BillOptions } from '#/billing/billOptions'
import type { Doctor } from '#/sell/counter/rules/doctors'

type OnBill = Pick<BillOptions, 'doctorName' | 'doctorRegNo'>

/**
 * The doctor of this name, with the registration number that the shop knows: the one before must not
 * leave his number beside another's name. A number that somebody typed stays.
 */
export function doctorOnBill(
  { doctorName, doctorRegNo }: OnBill,
  name: string,
  doctors: readonly Doctor[],
): { [key in keyof OnBill]: string | undefined } {
  const regNoOf = (of: string | undefined) => doctors.find((doctor) => doctor.name === of)?.regNo
  const isTyped = Boolean(doctorRegNo?.trim()) && doctorRegNo !== regNoOf(doctorName)
  return {
    doctorName: name || undefined,
    doctorRegNo: isTyped ? doctorRegNo : regNoOf(name) || undefined,
  }
}
