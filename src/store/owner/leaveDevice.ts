import { type DevicePort, type UnsyncedCounts, unsyncedTotal } from './DevicePort'

export interface LeaveRefusal {
  ok: false
  unsynced: UnsyncedCounts
  /** The server was asked, and did not take everything. */
  reachedServer: boolean
  canDiscard: boolean
}

export type LeaveResult = { ok: true } | LeaveRefusal

/** Only the owner gives up what the shop's phones could not send. */
export const mayDiscard = (role: string | null): boolean => role === 'owner'

/** Whether nothing is lost when the shop goes from the phone; what waits is sent first. */
export async function readyToLeave(
  port: Pick<DevicePort, 'unsynced' | 'push'>,
  role: string | null,
): Promise<LeaveResult> {
  if (unsyncedTotal(await port.unsynced()) === 0) return { ok: true }
  const reachedServer = await port.push().catch(() => false)
  const unsynced = await port.unsynced()
  if (unsyncedTotal(unsynced) === 0) return { ok: true }
  return { ok: false, unsynced, reachedServer, canDiscard: mayDiscard(role) }
}

export interface LeaveOptions {
  role?: string | null
  discard?: boolean
}

export async function leaveDevice(
  port: Pick<DevicePort, 'unsynced' | 'push' | 'wipeSent' | 'wipe'>,
  options: LeaveOptions,
): Promise<LeaveResult> {
  const ready = await readyToLeave(port, options.role ?? null)
  if (ready.ok) return (await port.wipeSent()) ? ready : leaveDevice(port, options)
  if (!(options.discard && ready.canDiscard)) return ready
  await port.wipe()
  return { ok: true }
}

/** What could not be sent waits for the account's next sign-in. */
export async function sessionEnded(
  port: Pick<DevicePort, 'unsynced' | 'wipeSent'>,
): Promise<'kept' | 'wiped'> {
  if (unsyncedTotal(await port.unsynced()) > 0) return 'kept'
  return (await port.wipeSent()) ? 'wiped' : 'kept'
}
