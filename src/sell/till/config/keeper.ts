import { tr } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { isRecord } from '#/net/isRecord'
import { inTurn } from '#/platform/inTurn'
import { cleanPosConfig } from '../rules/cleanPosConfig'
import type { PosConfig } from '../rules/posConfig'
import type { ConfigScope, PosNet } from '../client'
import type { Kv } from '../kv'

/** Which configuration is meant. */
export interface ConfigAddress {
  shop: string
  /** Empty for the shop's main store. */
  storeId: string
  /** Empty for the whole store. */
  deviceId: string
  trade: string | null
  sections: readonly string[] | null | undefined
}

export type EditScope = 'store' | 'device'

export interface ServerCopy {
  config: PosConfig
  version: number
  scope: ConfigScope
}

/** What the phone keeps of a configuration. */
export interface PosConfigCopy extends ServerCopy {
  /** An edit that the server has not taken yet. */
  pending: PosConfig | null
  pendingScope: EditScope
}

export interface EffectiveConfig extends ServerCopy {
  /** It is an edit that the server has not taken yet. */
  pending: boolean
}

/** "older": the server keeps no configurations yet. */
export type SendState =
  | { state: 'saved' | 'queued' | 'older' }
  | { state: 'conflict'; server: ServerCopy | null }

export const configKey = ({ shop, storeId, deviceId }: ConfigAddress): string =>
  `ql.pos.config.${shop}.${storeId || '-'}.${deviceId}`

const clean = (raw: unknown, { trade, sections }: ConfigAddress): PosConfig | null =>
  cleanPosConfig(raw, trade, sections)

const scopeOf = (value: unknown): ConfigScope =>
  value === 'store' || value === 'device' ? value : 'default'

function serverCopy(value: unknown, address: ConfigAddress): ServerCopy | null {
  if (!isRecord(value) || typeof value['version'] !== 'number') return null
  const config = isRecord(value['config']) ? clean(value['config'], address) : null
  return config ? { config, version: value['version'], scope: scopeOf(value['scope']) } : null
}

function readCopy(kv: Kv, address: ConfigAddress): PosConfigCopy | null {
  try {
    const value: unknown = JSON.parse(kv.getItem(configKey(address)) ?? 'null')
    const copy = serverCopy(value, address)
    if (!copy || !isRecord(value)) return null
    const { pending, pendingScope } = value
    return {
      ...copy,
      pending: pending ? clean(pending, address) : null,
      pendingScope: pendingScope === 'device' ? 'device' : 'store',
    }
  } catch {
    return null
  }
}

function writeCopy(kv: Kv, address: ConfigAddress, copy: PosConfigCopy): void {
  const key = configKey(address)
  const text = JSON.stringify(copy)
  // Each sync reads it anew, and hardly ever finds a change: the next scan waits for no write of it.
  if (text !== kv.getItem(key)) kv.setItem(key, text)
}

export function effective(kv: Kv, address: ConfigAddress, defaults: PosConfig): EffectiveConfig {
  const copy = readCopy(kv, address)
  if (!copy) return { config: defaults, version: 0, scope: 'default', pending: false }
  const { config, version, scope, pending } = copy
  return { config: pending ?? config, version, scope, pending: pending !== null }
}

const isSame = (a: PosConfig | null, b: PosConfig): boolean =>
  JSON.stringify(a) === JSON.stringify(b)

/** Two sendings at once would each start from the other's old version. */
const turn = inTurn()
/** Rises with everything that the server took, so that an answer from before it is not kept. */
let taken = 0

function conflictCopy({ details }: ApiError, address: ConfigAddress): ServerCopy | null {
  return serverCopy(
    details?.['current'] ?? details?.['server'] ?? details?.['copy'] ?? details,
    address,
  )
}

function failedState(error: unknown, address: ConfigAddress): SendState {
  const status = error instanceof ApiError ? error.status : 0
  if (status === 404) return { state: 'older' }
  if (status === 409 && error instanceof ApiError) {
    return { state: 'conflict', server: conflictCopy(error, address) }
  }
  if (status === 0 || status >= 500) return { state: 'queued' }
  throw error
}

/** Sends the edit that waits then, against the version known then. */
const send = (
  net: PosNet,
  kv: Kv,
  address: ConfigAddress,
  version?: number,
): Promise<SendState | null> =>
  turn(async () => {
    const copy = readCopy(kv, address)
    if (!copy?.pending) return null
    const { pending: sent, pendingScope } = copy
    const { storeId, deviceId } = address
    try {
      const answer = await net.put({
        storeId,
        ...(pendingScope === 'device' ? { deviceId } : {}),
        config: sent,
        version: version ?? copy.version,
      })
      taken++
      const now = readCopy(kv, address) ?? copy
      writeCopy(kv, address, {
        config: clean(answer.config, address) ?? sent,
        version: answer.version,
        scope: scopeOf(answer.scope),
        // What was edited meanwhile still waits.
        pending: isSame(now.pending, sent) ? null : now.pending,
        pendingScope: now.pendingScope,
      })
      return { state: 'saved' }
    } catch (error) {
      return failedState(error, address)
    }
  })

export const flush = (net: PosNet, kv: Kv, address: ConfigAddress): Promise<SendState | null> =>
  send(net, kv, address)

/** Keeps an edit on the phone first, so that no failure of the network loses it. */
export async function save(
  net: PosNet,
  kv: Kv,
  address: ConfigAddress,
  config: PosConfig,
  pendingScope: EditScope,
  online: boolean,
): Promise<SendState> {
  const pending = clean(config, address)
  if (!pending) throw new Error(tr('This trade has no counter screen'))
  const before = readCopy(kv, address) ?? { config: pending, version: 0, scope: 'default' as const }
  writeCopy(kv, address, { ...before, pending, pendingScope })
  if (!online) return { state: 'queued' }
  // Nothing waits any more when a sending that was under way has taken this edit along.
  return (await send(net, kv, address)) ?? { state: 'saved' }
}

export type RefreshState = 'fresh' | 'offline' | 'older'

export async function refresh(net: PosNet, kv: Kv, address: ConfigAddress): Promise<RefreshState> {
  const before = taken
  try {
    const answer = await net.get(address.storeId, address.deviceId)
    const config = clean(answer.config, address)
    if (!config || before !== taken) return 'fresh'
    const kept = readCopy(kv, address)
    writeCopy(kv, address, {
      config,
      version: answer.version,
      scope: scopeOf(answer.scope),
      pending: kept?.pending ?? null,
      pendingScope: kept?.pendingScope ?? 'store',
    })
    return 'fresh'
  } catch (error) {
    return error instanceof ApiError && error.status === 404 ? 'older' : 'offline'
  }
}

/** Back to the trade's own screen. Fails, and keeps what is there, when the server does not do it. */
export const reset = (
  net: PosNet,
  kv: Kv,
  address: ConfigAddress,
  which: EditScope,
): Promise<'done' | 'older'> =>
  turn(async () => {
    let state: 'done' | 'older' = 'done'
    try {
      await net.del(address.storeId, which === 'device' ? address.deviceId : '')
    } catch (error) {
      if (!(error instanceof ApiError) || error.status !== 404) throw error
      state = 'older'
    }
    taken++
    kv.removeItem(configKey(address))
    return state
  })

export function takeServerCopy(kv: Kv, address: ConfigAddress, copy: ServerCopy): void {
  taken++
  writeCopy(kv, address, { ...copy, pending: null, pendingScope: 'store' })
}

/** Lets the edit that waits replace the version that the server has. */
export const keepMine = (
  net: PosNet,
  kv: Kv,
  address: ConfigAddress,
  version: number,
): Promise<SendState | null> => send(net, kv, address, version)
