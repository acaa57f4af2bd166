import { useEffect, useState } from 'react'
import { listStock } from '../../../masters/stock/client'
import { signedInShop } from '../../../net/session'
import { msSince } from '../../../platform/msSince'

const FRESH_MS = 120_000

/** Quantities on hand by the server's ids of the items. */
type Stock = ReadonlyMap<string, string>

let kept: { shop: string | null; at: number; stock: Stock } | null = null
/** The request under way, which serves every picker that opens meanwhile. */
let reading: { shop: string | null; done: Promise<void> } | null = null

async function read(shop: string | null): Promise<void> {
  try {
    const { items } = await listStock()
    const stock = new Map(items.map((row) => [row.productId, row.quantityOnHand]))
    kept = { shop, at: Date.now(), stock }
  } catch {
    // What was read last goes on showing.
  }
}

async function currentStock(): Promise<Stock | null> {
  const shop = await signedInShop()
  if (kept?.shop === shop && msSince(kept.at) < FRESH_MS) return kept.stock
  if (reading?.shop !== shop) {
    const done = read(shop).finally(() => {
      if (reading?.done === done) reading = null
    })
    reading = { shop, done }
  }
  await reading?.done
  return kept?.shop === shop ? kept.stock : null
}

/** What the shop has of each item; null until it has been read. */
export function usePickerStock(online: boolean, enabled = true): Stock | null {
  const [stock, setStock] = useState<Stock | null>(null)
  const isWanted = online && enabled
  useEffect(() => {
    if (!isWanted) return undefined
    let isShown = true
    const load = async () => {
      const found = await currentStock()
      if (isShown && found) setStock(found)
    }
    void load()
    return () => {
      isShown = false
    }
  }, [isWanted])
  return stock
}
