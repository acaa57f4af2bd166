import { wait } from '#/platform/wait'
import {
  leaveDevice,
  type LeaveOptions,
  type LeaveRefusal,
  type LeaveResult,
  readyToLeave,
  sessionEnded,
} from '#/store/owner/leaveDevice'
import { hasStartedWork } from '#/store/owner/startedWork'
import { deviceUnsynced, hasUnsentDeletions } from '#/store/owner/unsynced'
import { wipeLocalShop, wipeSentShop } from '#/store/owner/wipeLocalShop'
import { forgetBusiness } from '#/store/sync/business'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { tellKeptOver } from './tellKeptOver'

export type SignOutRefusal = LeaveRefusal

/** So long the person who signs out waits for deletions to be sent. */
const LONGEST_SEND_MS = 10_000

const port = {
  unsynced: deviceUnsynced,
  push: pushNowAndWait,
  async wipeSent() {
    if (await hasUnsentDeletions()) await Promise.race([pushNowAndWait(), wait(LONGEST_SEND_MS)])
    const isGone = await wipeSentShop()
    if (isGone) forgetBusiness()
    return isGone
  },
  async wipe() {
    await wipeLocalShop()
    forgetBusiness()
  },
}

export async function readyToLeaveThisDevice(role: string | null): Promise<LeaveResult> {
  const ready = await readyToLeave(port, role)
  if (ready.ok) await tellKeptOver().catch(() => undefined)
  return ready
}
export const leaveThisDevice = (options: LeaveOptions) => leaveDevice(port, options)

/**
 * The phone keeps what was begun on it for the same person's next sign-in: the server can end a session in
 * the middle of a sale, as when the owner changes the password at home.
 */
export const sessionEndedOnThisDevice = async (): Promise<'kept' | 'wiped'> =>
  (await hasStartedWork()) ? 'kept' : sessionEnded(port)
