import { type DoctorForm, doctorFormOf } from '#/sell/bill/rules/doctorForm'

const textIn = (value: unknown): string | null => (typeof value === 'string' ? value : null)

interface Sent {
  write: { method: string; path: string }
  body: Readonly<Record<string, unknown>>
}

/** The doctor whose change was sent, and what was typed; without an id for a new one. */
export function sentDoctor({ write, body }: Sent): { id: string | null; start: DoctorForm } {
  const { commissionBps } = body
  return {
    id: write.method === 'PATCH' ? (write.path.split(/[/?]/).at(-1) ?? null) : null,
    start: doctorFormOf({
      name: textIn(body['name']) ?? '',
      regNo: textIn(body['regNo']),
      clinic: textIn(body['clinic']),
      phone: textIn(body['phone']),
      commissionBps: typeof commissionBps === 'number' ? commissionBps : null,
    }),
  }
}
