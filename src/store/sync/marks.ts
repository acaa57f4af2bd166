import { SYNC_ERROR, SYNC_SYNCED } from '../schema'
import { humanSyncError } from './refusalWords'

const LONGEST_REFUSAL = 500

/** The columns of a record that the server will not take, with the reason that its screen shows. */
export const inError = (reason: string) => ({
  sync_status: SYNC_ERROR,
  sync_error: humanSyncError(reason).slice(0, LONGEST_REFUSAL),
  updated_at: Date.now(),
})

interface Told {
  serverId: string | null
  syncState: string
  pendingOp: string | null
}

/**
 * Whether a refused party or item keeps the bills back that name it: only while something of it
 * is unsent. One whose opening stock alone was refused is in the books.
 */
export const holdsBillsBack = ({ serverId, syncState, pendingOp }: Told): boolean =>
  syncState === SYNC_ERROR && (!serverId || pendingOp !== null)

/** Whether the server has all that the phone knows of it, so that its next version may be written. */
export const isAllSent = (record: Told): boolean =>
  record.syncState === SYNC_SYNCED || (record.syncState === SYNC_ERROR && !holdsBillsBack(record))
