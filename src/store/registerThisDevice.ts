import { APP_MODE } from '../app/mode'
import { getLang } from '../i18n/tr'
import { api } from '../net/client'
import { ApiError, codeOf } from '../net/errors'
import { keepOfflineLine } from './device/offlineLine'
import { installId } from './installId'
import { retryRefusedBills } from './sync/retryForChangedShop'

export type RegisterState = 'ok' | 'pending' | 'failed'

/** What the server knows of this phone once it is one of the shop's devices. */
export interface RegisteredDevice {
  id: string
  /** What the owner calls it, and the tag in its own bill numbers. */
  label?: string | null
  offlineTag?: string | null
  offlineLine?: unknown
  /** The counter that this phone works beside. */
  pairedToId?: string | null
}

let state: RegisterState = APP_MODE === 'counter' ? 'pending' : 'ok'
const listeners = new Set<() => void>()

/** A counter asks for its staff only once the server knows it. */
export const registerState = (): RegisterState => state

export function onRegisterState(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function ended(next: RegisterState): void {
  state = next
  for (const listener of listeners) listener()
}

const send = (body: object) => api.ask<RegisteredDevice>('/devices/register', body)

/** A server that does not know counters refuses the fields; a refusal with a code means something. */
const isPlainRefusal = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 400 && typeof codeOf(error.details) !== 'string'

async function registerCounter(body: object, pairedToId?: string): Promise<RegisteredDevice> {
  try {
    return await send({ ...body, app: 'counter', ...(pairedToId ? { pairedToId } : {}) })
  } catch (error) {
    if (!isPlainRefusal(error)) throw error
    return send(body)
  }
}

/** Makes the phone one of the shop's devices, with numbers of its own for bills made offline. */
export async function registerThisDevice(pairedToId?: string): Promise<RegisteredDevice> {
  const isCounter = APP_MODE === 'counter'
  try {
    const body = {
      deviceId: await installId(),
      platform: 'MOB',
      label: 'Android phone',
      lang: getLang(),
    }
    const device = await (isCounter ? registerCounter(body, pairedToId) : send(body))
    await keepOfflineLine(device.offlineLine)
    // Signed out by the owner, it could not send what it had numbered itself.
    await retryRefusedBills().catch(() => undefined)
    if (isCounter) ended('ok')
    return device
  } catch (error) {
    if (isCounter) ended('failed')
    throw error
  }
}
