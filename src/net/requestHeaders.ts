import { currentAskPinToken } from './confirm'
import { serverAheadMs } from './serverTime'

export type Headers = Readonly<Record<string, string>>

type DeviceSource = () => Promise<string | null | undefined>
type BaseVersionSource = (path: string) => Promise<string | null | undefined>

let deviceSource: DeviceSource | null = null
let baseVersionSource: BaseVersionSource | null = null
/** A phone without a clock of its own starts each day at the same time: no key may come twice then. */
let keysMade = Math.floor(Math.random() * 2 ** 32)

/** Gives this install's id. */
export function setDeviceSource(source: DeviceSource): void {
  deviceSource = source
}

/** Gives the server's time of the record that a path names, as this phone last saw it. */
export function setVersionSources(baseVersion: BaseVersionSource, device?: DeviceSource): void {
  baseVersionSource = baseVersion
  if (device) deviceSource = device
}

/** A source that fails only leaves its header out. */
async function ask(source: (() => Promise<string | null | undefined>) | null): Promise<string> {
  try {
    return (await source?.()) || ''
  } catch {
    return ''
  }
}

const VERSIONED = /^\/(contacts|products)\/[^/?]+$/

export async function ownHeaders(method: string, path: string): Promise<Record<string, string>> {
  const headers: Record<string, string> = {}
  if (method === 'PATCH' && VERSIONED.test(path)) {
    const version = await ask(baseVersionSource && baseVersionSource.bind(null, path))
    if (version) headers['X-Base-Version'] = version
  }
  const device = await ask(deviceSource)
  if (device) headers['X-Device-Id'] = device
  const askPin = currentAskPinToken()
  if (askPin) {
    headers['X-Ask-Risk'] = '1'
    headers['X-Step-Up'] = askPin
  }
  return headers
}

export async function newIdempotencyKey(): Promise<string> {
  const device = (await ask(deviceSource)) || Math.random().toString(36).slice(2)
  return [device, Date.now().toString(36), (keysMade++).toString(36)].join('.')
}

/** What a call that books something is sent with. It asks for it, so that nobody forgets the key. */
export interface Keyed {
  headers: { 'Idempotency-Key': string }
}

/** For callers that bring their own key. */
export const idempotencyKey = (key: string): Keyed['headers'] => ({ 'Idempotency-Key': key })

/** A key of its own, for what nobody presses again: where the answer gets lost, the screen reads how it stands. */
export const newPress = async (): Promise<Keyed> => ({
  headers: idempotencyKey(await newIdempotencyKey()),
})

/**
 * When a change was made that waited for a connection: it is booked by that, not by its arrival. It is told
 * by the server's clock, since a phone's may be days off.
 */
export const madeAt = (at: number): Record<string, string> => ({
  'X-Made-At': new Date(at + (serverAheadMs() ?? 0)).toISOString(),
})

/**
 * When something was recorded on this phone. Whoever could do it then can still send it: a bill that is
 * printed has to reach the books, whatever was taken from its maker since.
 */
export const recordedAt = (at: number): Record<string, string> => ({
  'X-Recorded-At': new Date(at + (serverAheadMs() ?? 0)).toISOString(),
})

/** Of several writes of one press each has a key of its own, and the same one when it is pressed again. */
export const partOfPress = ({ headers }: Keyed, part: string | number): Keyed => ({
  headers: idempotencyKey(`${headers['Idempotency-Key']}.${part}`),
})

/**
 * Which version of a record a form began with, so that it undoes nothing that another device did since. The
 * key goes with it: sent again without one, it would be refused for what it did itself.
 */
export const beganWith = (version: string | undefined, keyed: Keyed): Keyed =>
  version ? { headers: { ...keyed.headers, 'X-Base-Version': version } as Keyed['headers'] } : keyed

/** The reason for a change, as the header that carries it. */
export function reasonInit(reason: string | null | undefined, keyed: Keyed): Keyed {
  // Cutting can leave the first half of an emoji, which cannot be encoded.
  const text = (reason ?? '')
    .trim()
    .slice(0, 240)
    .replace(/[\uD800-\uDBFF]$/, '')
  return text
    ? {
        headers: {
          ...keyed.headers,
          'X-Edit-Reason': encodeURIComponent(text),
        } as Keyed['headers'],
      }
    : keyed
}
