import { documents } from '../../platform/files'
import { HELD_FILE, readHeld } from '../../sell/till/rules/heldBills'
import { cartKey, readCart } from '../../sell/till/rules/readCart'
import { database } from '../database'
import { thisDevicesOwner } from './thisDevice'

async function cartLines(): Promise<number> {
  const owner = await thisDevicesOwner()
  const text = await database.kv.get(cartKey(owner?.businessId ?? null))
  return readCart(JSON.parse(text ?? 'null'))?.lines.length ?? 0
}

const heldBills = async (): Promise<number> => readHeld(await documents.readText(HELD_FILE)).length

/** Whether the till holds a bill that was begun or put aside, which no server has before it is paid. */
export async function hasStartedBills(): Promise<boolean> {
  // What cannot be read cannot be gone on with.
  const counts = await Promise.all([cartLines().catch(() => 0), heldBills().catch(() => 0)])
  return counts.some((count) => count > 0)
}
