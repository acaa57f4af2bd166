import { type Database, type Values } from './database'
import { Records } from './records'

export const ROLES = [
  'owner',
  'admin',
  'accountant',
  'sales',
  'staff',
  'viewer',
  'captain',
  'ca',
] as const
export type Role = (typeof ROLES)[number]

/** As a sentence names them: "the owner or an admin". */
export function roleNames(roles: Role[]): string {
  return roles
    .map((role) =>
      role === 'owner' ? 'the owner' : `${/^[aeiou]/.test(role) ? 'an' : 'a'} ${role}`,
    )
    .join(' or ')
}

/** The data of one business. Whoever holds it can reach nothing of another one. */
export class Shop {
  readonly id: string
  readonly db: Database
  readonly device: string | null

  constructor(db: Database, id: string, device: string | null = null) {
    this.db = db
    this.id = id
    this.device = device
  }

  /** Simple records: a kind such as 'rentalBooking', and the name that "… not found" uses. */
  records<Data extends object>(kind: string, name?: string): Records<Data> {
    return new Records<Data>(this.db, this.id, kind, this.device, name)
  }

  rows<Row>(sql: string, values: Values = {}): Row[] {
    return this.db.rows<Row>(own(sql), { ...values, business: this.id })
  }

  row<Row>(sql: string, values: Values = {}): Row | undefined {
    return this.db.row<Row>(own(sql), { ...values, business: this.id })
  }

  run(sql: string, values: Values = {}): number {
    return this.db.run(own(sql), { ...values, business: this.id })
  }
}

/** Without this a forgotten condition would show one shop the books of another. */
function own(sql: string): string {
  if (!/:business\b/.test(sql)) throw new Error(`This SQL does not say :business: ${sql}`)
  return sql
}
