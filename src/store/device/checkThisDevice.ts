import { refreshSeller } from '../../billing/seller'
import { api } from '../../net/client'
import { installId } from '../installId'
import { registerThisDevice } from '../registerThisDevice'
import { refreshOfflineLine } from './refreshOfflineLine'

export type DeviceStanding = 'active' | 'signedOut'

/** Whether the shop still has this phone. One that cannot reach the server goes on working. */
export async function checkThisDevice(): Promise<DeviceStanding> {
  try {
    const id = encodeURIComponent(await installId())
    const { status } = await api.get<{ status: string }>(`/devices/status/${id}`)
    // Also on a new phone: one that does not know its shop would charge GST that the shop may not.
    if (status !== 'signedOut') void refreshSeller()
    if (status === 'unknown') await registerThisDevice()
    if (status === 'active') void refreshOfflineLine()
    return status === 'signedOut' ? 'signedOut' : 'active'
  } catch {
    return 'active'
  }
}
