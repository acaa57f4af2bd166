import { APP_MODE } from '../app/mode'
import { api } from '../net/client'
import { installId } from './installId'

/** Makes the phone one of the shop's devices. */
export async function registerThisDevice(): Promise<unknown> {
  const counter = APP_MODE === 'counter' ? { app: 'counter' } : {}
  return api.post('/devices/register', {
    deviceId: await installId(),
    platform: 'MOB',
    label: 'Android phone',
    ...counter,
  })
}
