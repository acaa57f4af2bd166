import { APP_MODE } from '../app/mode'
import { api } from '../net/client'
import { keepOfflineLine } from './device/offlineLine'
import { installId } from './installId'

/** Makes the phone one of the shop's devices, and keeps the bill numbers that it gets for offline. */
export async function registerThisDevice(): Promise<void> {
  const { offlineLine } = await api.post<{ offlineLine?: unknown }>('/devices/register', {
    deviceId: await installId(),
    platform: 'MOB',
    label: 'Android phone',
    ...(APP_MODE === 'counter' && { app: 'counter' }),
  })
  await keepOfflineLine(offlineLine)
}
