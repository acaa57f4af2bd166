import {
  leaveDevice,
  type LeaveOptions,
  type LeaveRefusal,
  readyToLeave,
  sessionEnded,
} from '../../store/owner/leaveDevice'
import { hasStartedBills } from '../../store/owner/startedBills'
import { deviceUnsynced } from '../../store/owner/unsynced'
import { wipeLocalShop, wipeSentShop } from '../../store/owner/wipeLocalShop'
import { forgetBusiness } from '../../store/sync/business'
import { pushNowAndWait } from '../../store/sync/syncNow'

export type SignOutRefusal = LeaveRefusal

const port = {
  unsynced: deviceUnsynced,
  push: pushNowAndWait,
  async wipeSent() {
    const isGone = await wipeSentShop()
    if (isGone) forgetBusiness()
    return isGone
  },
  async wipe() {
    await wipeLocalShop()
    forgetBusiness()
  },
}

export const readyToLeaveThisDevice = (role: string | null) => readyToLeave(port, role)
export const leaveThisDevice = (options: LeaveOptions) => leaveDevice(port, options)

/**
 * The till keeps what was begun on it for the same person's next sign-in: the server can end a session in
 * the middle of a sale, as when the owner changes the password at home.
 */
export const sessionEndedOnThisDevice = async (): Promise<'kept' | 'wiped'> =>
  (await hasStartedBills()) ? 'kept' : sessionEnded(port)
