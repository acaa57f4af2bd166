import type { BillOptions } from '#/billing/billOptions'
import { nameText, searchText } from '#/billing/searchText'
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

const MOST_DOCTORS = 4

/** The doctors whom a name that is being typed may mean; none once it is one of them. */
export function doctorsOffered(typed: string, doctors: readonly Doctor[]): readonly Doctor[] {
  if (doctors.some(({ name }) => name === typed)) return []
  const sought = searchText(typed.trim())
  return doctors.filter(({ name }) => nameText(name).includes(sought)).slice(0, MOST_DOCTORS)
}
