import { getToken } from '../../../../net/session'
import { database } from '../../../../store/database'
import { ownerOf } from '../../../../store/ownerOf'
import type { SchoolKit } from '../../rules/kitDiscounts'
import { listSchoolKits } from './client'

/** Null without a shop that is signed in. */
async function keyOfShop(): Promise<string | null> {
  const { businessId } = ownerOf(await getToken())
  return businessId && `ql.kits.${businessId}`
}

/** The shop's kits as they were read last; null where there is no copy. */
export async function cachedKits(): Promise<SchoolKit[] | null> {
  try {
    const key = await keyOfShop()
    const kept: unknown = JSON.parse((key && (await database.kv.get(key))) || 'null')
    return Array.isArray(kept) ? (kept as SchoolKit[]) : null
  } catch {
    return null
  }
}

/** The server's kits, or the copy where it gives none. */
export async function refreshKits(): Promise<SchoolKit[] | null> {
  try {
    const key = await keyOfShop()
    const { items } = await listSchoolKits()
    // The user may have gone over to another shop meanwhile.
    if (!key || key !== (await keyOfShop())) return await cachedKits()
    await database.kv.set(key, JSON.stringify(items))
    return items
  } catch {
    return cachedKits()
  }
}
