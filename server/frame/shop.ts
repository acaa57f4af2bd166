import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { type Database, type Values } from './database'
import type { Kind } from './kinds'
import { seenBy, type Viewer } from './ownRecords'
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
export function roleNames(roles: readonly Role[]): string {
  return roles
    .map((role) =>
      role === 'owner' ? 'the owner' : `${/^[aeiou]/.test(role) ? 'an' : 'a'} ${role}`,
    )
    .join(' or ')
}

/** Who asks, and from which device. */
export interface Asker {
  device: string | null
  userId?: string
  sessionId?: string
  /** What the member may do. The server itself, as when it works by the clock, has none and may do all. */
  boxes?: readonly AccessBox[]
  /** Those of them that were taken away since: they count for what a phone had recorded before. */
  lostBoxes?: readonly AccessBox[]
  /** Set for a member who sees only their own records. */
  viewer?: Viewer | null
  /** For a change that waited on the phone for a connection. */
  madeAt?: Date | null
  /** For what was written down on the phone, such as a sale: when that was, by the server's clock. */
  recordedAt?: Date | null
}

/** The data of one business. Whoever holds it can reach nothing of another one. */
export class Shop {
  readonly id: string
  readonly db: Database
  readonly device: string | null
  readonly #asker: Asker
  readonly #viewer: Viewer | null

  constructor(
    db: Database,
    id: string,
    asker: Asker = { device: null },
    viewer: Viewer | null = null,
  ) {
    this.db = db
    this.id = id
    this.device = asker.device
    this.#asker = asker
    this.#viewer = viewer
  }

  /**
   * When what is asked was done in the shop: now, or when a change was made that waited on the phone for
   * a connection. Whatever is booked is dated by this, and its year has to be open. A phone's clock may be
   * wrong, so it is never later than now, nor before there was a shop.
   */
  madeAt(): number {
    const now = this.db.now()
    const said = this.#asker.madeAt?.getTime()
    if (said === undefined || said >= now) return now
    const began = this.db.row<{ at: string }>(
      `SELECT created_at AS at FROM records WHERE business_id = :id AND kind = 'business' AND id = :id`,
      { id: this.id },
    )
    return Math.min(now, Math.max(said, Date.parse(began?.at ?? '') || now))
  }

  /**
   * When somebody did at the till what its phone sends now. The phone's own clock, which dates the record, may be
   * off by minutes; null where the phone does not say.
   */
  recordedAt(): number | null {
    const said = this.#asker.recordedAt?.getTime()
    return said === undefined ? null : Math.min(said, this.db.now())
  }

  /**
   * Whether this waited on a phone for a connection. What changed hands then is not undone by a refusal, whatever
   * became of its record since.
   */
  get hasWaited(): boolean {
    return Boolean(this.#asker.madeAt)
  }

  /** The member who asks; null for the server itself, and for whoever opens a link. */
  get userId(): string | null {
    return this.#asker.userId ?? null
  }

  /** The sign-in that the request came with. */
  get sessionId(): string | null {
    return this.#asker.sessionId ?? null
  }

  /** For what holds on every way to a deed, whichever answer led there; an answer asks its call. */
  can(box: AccessBox): boolean {
    return this.#asker.boxes?.includes(box) ?? true
  }

  /** Whether the member has this box no more, and may do this because it was recorded before. */
  hasLost(box: AccessBox): boolean {
    return this.#asker.lostBoxes?.includes(box) ?? false
  }

  /** Whether whoever asks sees only their own records. */
  get isLimited(): boolean {
    return Boolean(this.#asker.viewer)
  }

  /** Whether this reads every record, and not only those of a member. */
  get isAll(): boolean {
    return !this.#viewer
  }

  /** All of it, for what holds for the whole shop: whether a piece is sold, what is in a till. */
  get whole(): Shop {
    return new Shop(this.db, this.id, this.#asker)
  }

  /** The same as another till has it: what it does with cash is in that one's drawer, and of no till in none. */
  atTill(device: string | null): Shop {
    return new Shop(this.db, this.id, { ...this.#asker, device }, this.#viewer)
  }

  /** What the member who asks may see of it. */
  get seen(): Shop {
    return new Shop(this.db, this.id, this.#asker, this.#asker.viewer)
  }

  /**
   * Simple records: a kind such as 'vehicleDeal', and the name that "… not found" uses. A new kind is declared
   * in `kinds.ts`, which says whose its records are.
   */
  records<Data extends object>(kind: Kind, name?: string): Records<Data> {
    return new Records<Data>(this.db, this.id, kind, this.#asker, name, this.#viewer)
  }

  rows<Row>(sql: string, values: Values = {}): Row[] {
    const asked = this.#seen(sql, values)
    return this.db.rows<Row>(asked.sql, asked.values)
  }

  row<Row>(sql: string, values: Values = {}): Row | undefined {
    const asked = this.#seen(sql, values)
    return this.db.row<Row>(asked.sql, asked.values)
  }

  run(sql: string, values: Values = {}): number {
    return this.db.run(own(sql), { ...values, business: this.id })
  }

  #seen(sql: string, values: Values) {
    return seenBy(this.#viewer, own(sql), { ...values, business: this.id })
  }
}

/** Without this a forgotten condition would show one shop the books of another. */
function own(sql: string): string {
  if (!/:business\b/.test(sql)) throw new Error(`This SQL does not say :business: ${sql}`)
  return sql
}
