import { indiaDay } from '#/billing/indiaDay'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { LAST_DAY } from '../books/voucher'
import { formerShares, keepFormerShare } from '../commission/formerShares'

/** A doctor on the shop's own list. */
export interface Doctor {
  name: string
  regNo: string | null
  clinic: string | null
  phone: string | null
  /** The doctor's share of what is sold. */
  commissionBps: number | null
  /** The day on which that was typed; missing where it is as old as the record. */
  cutTypedOn?: string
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

/** "Dr.Hina" is Dr Hina. */
const plain = (text: string): string =>
  text
    .replace(/[\s.]+/g, ' ')
    .trim()
    .toLowerCase()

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

/**
 * Who treats a patient, by the regular doctor on his page, or as the only one there is. Whoever has no number may
 * merely have sent somebody, and a wrong name on a bill is worse than none.
 */
export function treatingDoctor(shop: Shop, regular: string): Named | null {
  const known = doctorsOf(shop)
  const possible = regular ? known.filter(({ name }) => plain(name) === plain(regular)) : known
  const [doctor] = possible
  return possible.length === 1 && doctor?.regNo ? doctor : null
}

const shareOf = ({ name, regNo, commissionBps: bps }: Doctor) => ({ name, regNo, bps })

const keepCut = (shop: Shop, before: Saved<Doctor>, after: Doctor | null): void =>
  keepFormerShare(
    shop,
    'doctor',
    { ...shareOf(before), typedOn: before.cutTypedOn ?? indiaDay(before.createdAt) },
    after && shareOf(after),
  )

export function changeDoctor(shop: Shop, id: string, changes: Partial<Doctor>): Saved<Doctor> {
  const before = doctors(shop).get(id)
  const after = { ...before, ...changes }
  checkDoctor(shop, after, id)
  keepCut(shop, before, after)
  const isOther = after.commissionBps !== before.commissionBps
  return doctors(shop).replace(id, {
    ...after,
    ...(isOther && { cutTypedOn: indiaDay(shop.db.now()) }),
  })
}

export function removeDoctor(shop: Shop, id: string): void {
  keepCut(shop, doctors(shop).get(id), null)
  doctors(shop).remove(id)
}

/** Tells the share that a doctor gets of a bill of some day; null where the shop gives none to anybody. */
export function cutFinder(shop: Shop): ((of: Named, day: string) => number) | null {
  const now = doctors(shop)
    .list()
    .filter(({ commissionBps }) => commissionBps)
    .map((doctor) => ({ ...shareOf(doctor), until: LAST_DAY }))
  const shares = [...formerShares(shop, 'doctor'), ...now]
  if (shares.length === 0) return null
  return (of, day) =>
    shares.find(({ name, regNo = null, until }) => until >= day && isSame({ name, regNo }, of))
      ?.bps ?? 0
}

/** Added on two devices, or twice without a connection, a doctor would be offered twice on every bill. */
export function checkDoctor(shop: Shop, doctor: Doctor, besides?: string): void {
  const other = doctors(shop)
    .list()
    .find((one) => one.id !== besides && isSame(one, doctor) && one.regNo === doctor.regNo)
  if (other) refuse(409, 'DOCTOR_THERE', `${other.name} is on your doctor list already.`)
}
