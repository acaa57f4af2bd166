import { eq, take } from '../clauses'
import { database } from '../database'
import type { Database } from '../engine/Database'

/** A sale that is saved meanwhile waits for these alone. */
const AT_ONCE = 200

export async function fillIn(db: Database): Promise<void> {
  const parties = db.collection('customers')
  const fillSome = () =>
    db.write(async () => {
      const some = await parties.query(eq('sought_as', null), take(AT_ONCE)).fetch()
      // The engine itself works out by what they are found.
      for (const party of some) party.update({})
      return some.length
    })
  while ((await fillSome()) > 0);
}

let filling: Promise<void> | null = null

/** A search doesn't find parties that an earlier version wrote before they are made ready: the first one has that done. */
export function fillSought(): void {
  filling ??= fillIn(database)
    .catch((error: unknown) => {
      console.error('Parties could not be made ready for a search', error)
    })
    .finally(() => {
      filling = null
    })
}
