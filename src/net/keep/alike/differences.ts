import { isRecord } from '../../isRecord'

/** Marks of a record that no screen shows. */
const MARKS = new Set(['queued', 'createdAt', 'updatedAt', 'deletedAt', 'since'])

const isNothing = (value: unknown): boolean =>
  value === undefined ||
  value === null ||
  value === '' ||
  value === '0' ||
  value === 0 ||
  value === false ||
  (Array.isArray(value) && value.length === 0)

const isPhonesId = (value: unknown): boolean =>
  typeof value === 'string' && value.includes('queued--')

const isSameMoment = (one: unknown, other: unknown): boolean =>
  typeof one === 'string' &&
  typeof other === 'string' &&
  /^\d{4}-\d\d-\d\dT/.test(one) &&
  Math.abs(Date.parse(one) - Date.parse(other)) < 3_600_000

/** "80" and "80.000". */
const isSameNumber = (one: unknown, other: unknown): boolean =>
  typeof one === 'string' && typeof other === 'string' && Number(one) === Number(other)

/**
 * What the phone shows otherwise than the server, each with its place, but for what only the server can say
 * (`later`).
 */
export function differences(
  phone: unknown,
  server: unknown,
  later: ReadonlySet<string>,
  place = '',
): string[] {
  if (phone === server || (isNothing(phone) && isNothing(server))) return []
  if (isSameMoment(phone, server) || isSameNumber(phone, server)) return []
  const name = place.split('.').at(-1) ?? ''
  if (later.has(name)) return []
  if (name === 'id' && isPhonesId(phone)) return []
  if (Array.isArray(phone) && Array.isArray(server)) {
    if (phone.length !== server.length) {
      return [`${place}: ${phone.length} rows, and on the server ${server.length}`]
    }
    // What is new stands on top here, wherever the server sorts it in.
    const byId = new Map(phone.map((row: unknown) => [isRecord(row) && row['id'], row]))
    return server.flatMap((row: unknown, at) => {
      const same = isRecord(row) && row['id'] ? byId.get(row['id']) : undefined
      return differences(same ?? phone[at], row, later, `${place}.${at}`)
    })
  }
  if (isRecord(phone) && isRecord(server)) {
    // The phone may say more: the server's lists leave out what only a record's own page shows.
    return (
      Object.keys(server)
        // That of an answer itself is no row's: it names a version, or stands in the path.
        .filter((field) => !MARKS.has(field) && !(place === '' && field === 'id'))
        .flatMap((field) => differences(phone[field], server[field], later, `${place}.${field}`))
    )
  }
  return [`${place}: ${JSON.stringify(phone)}, and on the server ${JSON.stringify(server)}`]
}
