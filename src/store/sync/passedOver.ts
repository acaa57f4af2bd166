import { isRecord } from '#/net/isRecord'
import { parseJson } from '../catalogue'
import { database } from '../database'
import type { KeyValues } from '../engine/Database'

/**
 * Records that the pull passed over because the phone had changes of its own. The pull never comes
 * back to them by itself: they are read again once those changes are sent.
 */
const PASSED_OVER_KEY = 'sync_passed_over_v1'

export type PassedOver = Readonly<Record<string, 'contacts' | 'products' | 'invoices'>>

const isPassedOver = (value: unknown): value is PassedOver => isRecord(value)

export const readPassedOver = async (kv: KeyValues = database.kv): Promise<PassedOver> =>
  parseJson(await kv.get(PASSED_OVER_KEY), isPassedOver, {})

export async function addPassedOver(
  kv: KeyValues,
  stream: PassedOver[string],
  ids: readonly string[],
): Promise<void> {
  if (ids.length === 0) return
  const added = Object.fromEntries(ids.map((id) => [id, stream]))
  await kv.set(PASSED_OVER_KEY, JSON.stringify({ ...(await readPassedOver(kv)), ...added }))
}

export async function dropPassedOver(id: string): Promise<void> {
  await database.write(async ({ kv }) => {
    const { [id]: _, ...others } = await readPassedOver(kv)
    await kv.set(PASSED_OVER_KEY, JSON.stringify(others))
  })
}
