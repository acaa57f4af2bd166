import type { Records } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/** A doctor on the shop's own list. */
export interface Doctor {
  name: string
  regNo: string | null
  clinic: string | null
  phone: string | null
  /** The doctor's share of what is sold. */
  commissionBps: number | null
}

export const doctors = (shop: Shop): Records<Doctor> => shop.records<Doctor>('doctor', 'Doctor')

const NAME = `json_extract(data, '$.doctorName')`
const REG_NO = `json_extract(data, '$.doctorRegNo')`
const WITH_DOCTOR = `kind = 'invoice' AND json_extract(data, '$.status') = 'ISSUED' AND ${NAME} IS NOT NULL`

/** Every bill that is begun asks for the doctors: the lines of 50,000 bills are not read for them. */
export const DOCTOR_INDEX = `CREATE INDEX IF NOT EXISTS doctors_on_bills
  ON records (business_id, ${NAME}, ${REG_NO}) WHERE ${WITH_DOCTOR};`

interface Written {
  name: string
  regNo: string | null
  bills: number
}

const plain = (text: string): string => text.trim().replace(/\s+/g, ' ').toLowerCase()

type Named = Pick<Doctor, 'name' | 'regNo'>

/** Two doctors of a town may share a name; many bills leave the number out. */
const isSame = (one: Named, other: Named): boolean =>
  plain(one.name) === plain(other.name) &&
  (!one.regNo || !other.regNo || plain(one.regNo) === plain(other.regNo))

/** Who wrote the prescriptions of the shop's bills, the busiest first. */
function doctorsOnBills(shop: Shop): Written[] {
  const rows = shop.rows<Written>(
    `SELECT ${NAME} AS name, ${REG_NO} AS regNo, count(*) AS bills FROM records
     WHERE business_id = :business AND ${WITH_DOCTOR} GROUP BY ${NAME}, ${REG_NO}`,
  )
  const found: Written[] = []
  // Whoever is written with a number first takes in the bills that leave it out.
  for (const row of rows.toSorted((a, b) => Number(!a.regNo) - Number(!b.regNo))) {
    const known = found.find((one) => isSame(one, row))
    if (known) known.bills += row.bills
    else if (row.name.trim()) found.push({ ...row })
  }
  return found.toSorted((a, b) => b.bills - a.bills)
}

/** The shop's own list, then who else wrote a prescription on its bills. */
export function doctorsOf(shop: Shop) {
  const written = doctorsOnBills(shop)
  const listed = doctors(shop).list()
  return [
    ...listed.map((doctor) => ({
      ...doctor,
      source: 'master' as const,
      bills: written.reduce((sum, one) => sum + (isSame(one, doctor) ? one.bills : 0), 0),
    })),
    ...written
      .filter((one) => !listed.some((doctor) => isSame(one, doctor)))
      .map((one) => ({
        id: null,
        clinic: null,
        phone: null,
        commissionBps: null,
        ...one,
        source: 'bills' as const,
      })),
  ]
}

/** Tells the share of a bill that its doctor gets; null where the shop gives none to anybody. */
export function cutFinder(shop: Shop): ((of: Named) => number) | null {
  const paid = doctors(shop)
    .list()
    .filter(({ commissionBps }) => commissionBps)
  if (paid.length === 0) return null
  return (of) => paid.find((doctor) => isSame(doctor, of))?.commissionBps ?? 0
}

/** Added on two devices, or twice without a connection, a doctor would be offered twice on every bill. */
export function checkDoctor(shop: Shop, doctor: Doctor, besides?: string): void {
  const other = doctors(shop)
    .list()
    .find((one) => one.id !== besides && isSame(one, doctor) && one.regNo === doctor.regNo)
  if (other) refuse(409, 'DOCTOR_THERE', `${other.name} is on your doctor list already.`)
}
