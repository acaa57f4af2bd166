import { BLOCK, ROUNDS } from './pinHash'

/** What this phone keeps of the account's PIN. */
export interface AppLockRecord {
  v: 1
  /** Null once the PIN is erased from the phone. */
  hash: string | null
  salt: string
  rounds: number
  block: number
  /** The account under which the PIN was set; empty when that is not known. */
  owner: string
  /** How long the application may stay in the background before it locks. */
  afterMs: number
  fails: number
  /** No PIN is taken before this moment; 0 for none. */
  lockedUntil: number
  /** Only a sign-in by the owner opens the application. */
  reauth: boolean
  updatedAt?: string
  /** The server holds this very PIN. */
  synced?: boolean
  length?: number
  quiet?: number
  /** The account's PIN was asked for and must be checked online, after a restart too. */
  verify?: boolean
}

export const LOCK_AFTER_CHOICES = [0, 60_000, 300_000, 900_000] as const
export const DEFAULT_LOCK_AFTER = 60_000

/** Read in place of a record that cannot be read: shut, until somebody signs in. */
export const LOCKED_OUT_RECORD: AppLockRecord = {
  v: 1,
  hash: null,
  salt: '',
  rounds: ROUNDS,
  block: BLOCK,
  owner: '',
  afterMs: DEFAULT_LOCK_AFTER,
  fails: 0,
  lockedUntil: 0,
  reauth: true,
}
