import { useCallback, useEffect, useState } from 'react'
import { keptRefusals } from '#/net/keep/store'
import { signedInShop } from '#/net/session'
import { secureStore } from '#/platform/secureStore'
import { eq } from '#/store/clauses'
import { customers, invoices, payments, products } from '#/store/database'
import { deviceUnsynced } from '#/store/owner/unsynced'
import { getBusiness } from '#/store/sync/business'
import { SYNC_ERROR } from '#/store/schema'
import { useConnectionStatus } from '#/store/useConnection'
import { notDeleted } from '#/store/writes/bills'

const LAST_EXPORT = 'kelmora.lastExportAt'

export interface Figures {
  items: number
  customers: number
  invoices: number
  /** Only on this phone. */
  waiting: { bills: number; other: number }
  /** Those among them that the server did not take: they wait for somebody to put them right. */
  refused: number
  legalName: string | null
  lastExportAt: number | null
}

async function refusedRecords(): Promise<number> {
  const refused = eq('sync_status', SYNC_ERROR)
  const ofDesks = signedInShop().then((shop) => keptRefusals(shop))
  const counts = await Promise.all([
    ofDesks.then(({ length }) => length).catch(() => 0),
    invoices.query(notDeleted, refused).count(),
    customers.query(notDeleted, refused).count(),
    products.query(notDeleted, refused).count(),
    payments.query(notDeleted, refused).count(),
  ])
  return counts.reduce((sum, count) => sum + count, 0)
}

async function readFigures(): Promise<Figures> {
  const [items, parties, bills, waiting, refused, business, exported] = await Promise.all([
    products.query(notDeleted).count(),
    customers.query(notDeleted).count(),
    invoices.query(notDeleted).count(),
    deviceUnsynced(),
    refusedRecords(),
    getBusiness().catch(() => null),
    secureStore.get(LAST_EXPORT).catch(() => null),
  ])
  return {
    items,
    customers: parties,
    invoices: bills,
    waiting,
    refused,
    legalName: business?.legalName ?? null,
    lastExportAt: exported ? Number(exported) || null : null,
  }
}

/** What the phone holds and what of it no server has; nothing until it is counted. */
export function useFigures() {
  const [figures, setFigures] = useState<Figures>()
  const load = useCallback(async () => setFigures(await readFigures()), [])
  // On a new phone the shop is still on its way when the screen opens.
  const isSyncing = useConnectionStatus() === 'syncing'
  useEffect(() => void load(), [load, isSyncing])

  async function markExported(): Promise<void> {
    const lastExportAt = Date.now()
    setFigures((now) => now && { ...now, lastExportAt })
    await secureStore.set(LAST_EXPORT, String(lastExportAt))
  }
  return { figures, load, markExported }
}
