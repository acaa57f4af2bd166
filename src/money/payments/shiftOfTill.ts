import { getToken } from '#/net/session'
import { hydrate } from '#/sell/till/kv'
import { keptShift, shiftKey } from '#/sell/till/shift/keptShift'
import { ownerOf } from '#/store/ownerOf'

/** The open shift of this till, if it is one: its drawer is counted against what was taken in it. */
export async function shiftOfTill(): Promise<string | null> {
  const shop = ownerOf(await getToken()).businessId ?? '-'
  await hydrate([shiftKey(shop)])
  return keptShift(shop)
}
