import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { APP_MODE } from '#/app/mode'
import { isActive, onActiveChange } from '#/platform/appState'
import { onSyncBusyChange } from '#/store/sync/busy'
import { useConnection } from '#/store/useConnection'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { defaultPosConfig } from '../rules/defaultPosConfig'
import type { PosConfig } from '../rules/posConfig'
import { listPosStores, type PosNet, posNet } from '../client'
import { hydrate, kv, kvSaved } from '../kv'
import { pullAssignment, storesKey } from './counterName'
import {
  configKey,
  effective,
  flush,
  keepMine,
  refresh,
  reset,
  save,
  takeServerCopy,
  type ConfigAddress,
  type EditScope,
  type EffectiveConfig,
  type RefreshState,
  type SendState,
  type ServerCopy,
} from './keeper'
import { REFRESH_EVERY_MS } from './refreshRules'
import { useThisCounter } from './useThisCounter'
import { withServerIds } from './withServerIds'

export interface PosConfigOptions {
  /** Refreshed on all the counter's occasions. */
  watch?: boolean
  /** Work is under way on the screen: a newer configuration waits. */
  hold?: boolean
  /** In the full application: the counter whose own configuration is edited, and its store. */
  target?: string
  targetStore?: string
}

export interface PosConfigView {
  shop: string | null
  storeId: string | null
  trade: string | null
  sections: readonly string[] | undefined
  defaults: PosConfig | null
  /** Undefined while it is read; null when the trade has no counter. */
  config: PosConfig | null | undefined
  version: number
  scope: EffectiveConfig['scope']
  /** An edit waits to be sent. */
  pending: boolean
  server: RefreshState | 'unknown'
  /** Somebody else changed it: the server's copy, or null when that cannot be read. */
  conflict: ServerCopy | null | undefined
  /** Rises after every question to the server, `updated` with every newer configuration shown. */
  refreshed: number
  updated: number
  save: (config: PosConfig, pendingScope: EditScope) => Promise<SendState['state']>
  /** Fails with its reason when the server does not do it; everything is as it was then. */
  resetToTrade: (which: EditScope) => Promise<'done' | 'older'>
  useServerCopy: () => void
  keepMine: () => Promise<SendState['state'] | null>
}

/** The counter follows its owner's changes; only the full application makes them. */
const isCounter = APP_MODE === 'counter'

const net: PosNet = {
  ...posNet,
  put: async (write) => posNet.put({ ...write, config: await withServerIds(write.config) }),
}

interface Shown {
  address: ConfigAddress
  effective: EffectiveConfig | null
}

const isNewer = (now: EffectiveConfig | null, before: EffectiveConfig | null): boolean =>
  JSON.stringify([now?.config, now?.version]) !== JSON.stringify([before?.config, before?.version])

export function usePosConfig({
  watch = false,
  hold = false,
  target = '',
  targetStore = '',
}: PosConfigOptions = {}): PosConfigView {
  const counter = useThisCounter()
  const trade = useTrade()
  const sections = useSections()
  const { online } = useConnection()
  const [shown, setShown] = useState<Shown | null>(null)
  const [server, setServer] = useState<PosConfigView['server']>('unknown')
  const [conflict, setConflict] = useState<ServerCopy | null>()
  const [refreshed, setRefreshed] = useState(0)
  const [updated, setUpdated] = useState(0)

  const defaults = useMemo(() => defaultPosConfig(trade, sections), [trade, sections])
  const address = useMemo<ConfigAddress | null>(() => {
    if (!counter || !trade) return null
    const { shop, installId } = counter
    const storeId = (!isCounter && target && targetStore) || counter.storeId
    return { shop, storeId, deviceId: isCounter ? installId : target, trade, sections }
  }, [counter, trade, sections, target, targetStore])

  const current = shown && shown.address === address ? shown : null
  // What a pass that ends later compares with and obeys.
  const latest = useRef({ hold, current, isWaiting: false })
  latest.current.hold = hold
  latest.current.current = current

  const show = useCallback(
    (of: ConfigAddress) => {
      const next = { address: of, effective: defaults && effective(kv, of, defaults) }
      latest.current.isWaiting = false
      latest.current.current = next
      setShown(next)
    },
    [defaults],
  )

  useEffect(() => {
    if (!address) return
    let gone = false
    setConflict(undefined)
    void hydrate([configKey(address)]).then(() => {
      if (!gone) show(address)
    })
    return () => {
      gone = true
    }
  }, [address, show])

  const isReady = current !== null && defaults !== null
  useEffect(() => {
    if (!address || !isReady || !online) return
    let gone = false

    const follow = () => {
      const before = latest.current.current?.effective ?? null
      const now = defaults && effective(kv, address, defaults)
      if (!isNewer(now, before)) return
      if (watch && latest.current.hold) {
        latest.current.isWaiting = true
        return
      }
      show(address)
      if (watch) setUpdated((count) => count + 1)
    }

    const pass = async () => {
      if (isCounter) {
        const { shop, deviceId, storeId } = address
        const moved = latest.current.hold ? null : await pullAssignment(shop, deviceId, storeId)
        // The screen of the new store is read anew.
        if (gone || moved !== null) return
      } else {
        const sent = await flush(net, kv, address).catch(() => null)
        if (!gone && sent?.state === 'conflict') setConflict(sent.server)
      }
      const state = await refresh(net, kv, address)
      listPosStores().then(
        (stores) => kv.setCopy(storesKey(address.shop), JSON.stringify(stores)),
        () => {
          // The list that is kept stays.
        },
      )
      if (gone) return
      setServer(state)
      follow()
      setRefreshed((count) => count + 1)
    }
    const run = () => void pass()

    run()
    const stops = watch
      ? [
          onActiveChange((active) => active && run()),
          onSyncBusyChange((busy) => !busy && run()),
          every(REFRESH_EVERY_MS, () => isActive() && run()),
        ]
      : []
    return () => {
      gone = true
      for (const stop of stops) stop()
    }
  }, [address, isReady, online, watch, defaults, show])

  useEffect(() => {
    if (hold || !address || !latest.current.isWaiting) return
    show(address)
    setUpdated((count) => count + 1)
  }, [hold, address, show])

  const ready = (): ConfigAddress => {
    if (!address) throw new Error('not ready')
    return address
  }
  const settled = (of: ConfigAddress, sent: SendState | null) => {
    setConflict(sent?.state === 'conflict' ? sent.server : undefined)
    show(of)
    return sent?.state ?? null
  }

  return {
    shop: counter?.shop ?? null,
    storeId: address?.storeId || null,
    trade,
    sections,
    defaults,
    config: current ? (current.effective?.config ?? null) : undefined,
    version: current?.effective?.version ?? 0,
    scope: current?.effective?.scope ?? 'default',
    pending: current?.effective?.pending ?? false,
    server,
    conflict,
    refreshed,
    updated,
    save: async (config, pendingScope) => {
      const of = ready()
      const sent = await save(net, kv, of, config, pendingScope, online).catch((error: unknown) => {
        // Refused, but kept: the screen goes on showing the edit.
        show(of)
        throw error
      })
      if (sent.state === 'saved') setServer(await refresh(net, kv, of))
      settled(of, sent)
      // All else is told as saved on this phone.
      if (sent.state !== 'saved') await kvSaved()
      return sent.state
    },
    resetToTrade: async (which) => {
      const of = ready()
      const state = await reset(net, kv, of, which)
      // A counter falls back to its store's screen, which the next edit then starts from.
      setServer(await refresh(net, kv, of))
      settled(of, null)
      return state
    },
    useServerCopy: () => {
      const of = ready()
      if (conflict) takeServerCopy(kv, of, conflict)
      settled(of, null)
    },
    keepMine: async () => {
      const of = ready()
      if (!conflict) await refresh(net, kv, of)
      const version = conflict?.version ?? (defaults ? effective(kv, of, defaults).version : 0)
      return settled(of, await keepMine(net, kv, of, version))
    },
  }
}

function every(ms: number, work: () => unknown): () => void {
  const timer = setInterval(work, ms)
  return () => clearInterval(timer)
}
