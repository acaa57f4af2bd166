import { refreshSeller } from '#/billing/seller'
import { getLang } from '#/i18n/tr'
import { api } from '#/net/client'
import { installId } from '../installId'
import { registerThisDevice } from '../registerThisDevice'
import { refreshOfflineLine } from './refreshOfflineLine'

export type DeviceStanding = 'active' | 'signedOut'

let isNewSession = false

/**
 * Called when somebody signs in. The server may hold that this phone was signed out until it is registered
 * anew; taken at its word, it would end the session that has just begun.
 */
export function expectThisDevice(): void {
  isNewSession = true
}

/** Whether the shop still has this phone. One that cannot reach the server goes on working. */
export async function checkThisDevice(): Promise<DeviceStanding> {
  try {
    const id = encodeURIComponent(await installId())
    const { status } = await api.get<{ status: string }>(`/devices/status/${id}?lang=${getLang()}`)
    if (status === 'signedOut' && !isNewSession) return 'signedOut'
    // Also on a new phone: one that does not know its shop would charge GST that the shop may not.
    void refreshSeller()
    if (status === 'active') void refreshOfflineLine()
    else await registerThisDevice()
    isNewSession = false
    return 'active'
  } catch {
    return 'active'
  }
}
