import { store } from '#/net/session'
import { cleanStaff, type PosStaff } from './cleanStaff'

const listKey = (shop: string): string => `ql.pos.staff.${shop}`
const personKey = (shop: string, id: string): string => `${listKey(shop)}.${id}`

/** No PIN fits it. */
const LOST_PIN = { algo: 'lost', salt: '', hash: '', iterations: 0 }

/**
 * Stands for somebody whose record cannot be read. He may have been the only one with a PIN, or the only
 * manager: without him the till would open for everybody, with the owner's rights.
 */
const lost = (id: string): PosStaff => ({
  id,
  name: '',
  posRole: 'admin',
  pin: LOST_PIN,
  isActive: true,
})

export const isLost = ({ pin }: PosStaff): boolean => pin?.algo === LOST_PIN.algo

function person(id: string, text: string): PosStaff {
  try {
    const raw: unknown = JSON.parse(text)
    const [read] = cleanStaff([raw])
    const hadPin = typeof raw === 'object' && raw !== null && 'pin' in raw && raw.pin !== null
    return read && (read.pin || !hadPin) ? read : lost(id)
  } catch {
    return lost(id)
  }
}

async function readIds(shop: string): Promise<string[] | null> {
  const text = await store.get(listKey(shop))
  if (text === null) return null
  const ids: unknown = JSON.parse(text)
  if (!Array.isArray(ids)) throw new Error('no list')
  return ids.map(String)
}

/** The people as this phone last knew them; null when it knows none. */
export async function readCached(shop: string): Promise<PosStaff[] | null> {
  try {
    const ids = await readIds(shop)
    if (!ids) return null
    const people = await Promise.all(
      ids.map(async (id) => {
        const text = await store.get(personKey(shop, id)).catch(() => '')
        return text === null ? [] : [person(id, text)]
      }),
    )
    return people.flat()
  } catch {
    return [lost('')]
  }
}

/** The new people are all there before the list names them, and the old ones until it does not. */
export async function keep(shop: string, staff: readonly PosStaff[]): Promise<void> {
  try {
    const before = await readIds(shop).catch(() => null)
    for (const one of staff) await store.set(personKey(shop, one.id), JSON.stringify(one))
    await store.set(listKey(shop), JSON.stringify(staff.map(({ id }) => id)))
    for (const id of before ?? []) {
      if (!staff.some((one) => one.id === id)) await store.del(personKey(shop, id))
    }
  } catch {
    // What was kept stays; the next answer of the server is kept again.
  }
}
