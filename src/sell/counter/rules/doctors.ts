export interface Doctor {
  name: string
  regNo: string
}

/** A doctor as the shop's list has him; "master" marks those whom the shop put there itself. */
export interface DoctorRecord {
  name: string
  regNo?: string | null
  source: string
}

interface PastBill {
  invoiceDate?: string | null
  doctorName?: string | null
  doctorRegNo?: string | null
}

const nameKey = (name: string | null | undefined): string => (name ?? '').trim().toLowerCase()

const entry = (name: string | null | undefined, regNo: string | null | undefined): Doctor => ({
  name: (name ?? '').trim(),
  regNo: (regNo ?? '').trim(),
})

/** Each name once, the first way in which it was written. */
function distinct(doctors: readonly Doctor[]): Doctor[] {
  const byKey = new Map<string, Doctor>()
  for (const doctor of doctors) {
    const key = nameKey(doctor.name)
    if (key && !byKey.has(key)) byKey.set(key, doctor)
  }
  return [...byKey.values()]
}

/** The doctors of past bills, the latest first, behind the one whose name is typed now. */
export function doctorNames(bills: readonly PastBill[], current: string): Doctor[] {
  const latest = [...bills].sort((a, b) => {
    const [dayA, dayB] = [a.invoiceDate ?? '', b.invoiceDate ?? '']
    return Number(dayB > dayA) - Number(dayB < dayA)
  })
  const known = latest.find(({ doctorName }) => nameKey(doctorName) === nameKey(current))
  return distinct([
    entry(current, known?.doctorRegNo),
    ...latest.map(({ doctorName, doctorRegNo }) => entry(doctorName, doctorRegNo)),
  ])
}

/** The shop's own doctors, then those of its bills, then all others; numbers are filled in where they are known. */
export function mergeDoctors(
  doctors: readonly Doctor[],
  records: readonly DoctorRecord[],
): Doctor[] {
  const entries = records.map(({ name, regNo }) => entry(name, regNo))
  const masters = entries.filter((_, i) => records[i]?.source === 'master')
  return distinct([...masters, ...doctors, ...entries]).map((doctor) => {
    const numbered = entries.find(
      ({ name, regNo }) => regNo !== '' && nameKey(name) === nameKey(doctor.name),
    )
    return { name: doctor.name, regNo: doctor.regNo || (numbered?.regNo ?? '') }
  })
}
