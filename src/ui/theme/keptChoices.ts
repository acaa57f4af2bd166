import { getToken } from '#/net/session'
import { database } from '#/store/database'
import { ownerOf } from '#/store/ownerOf'

// The look's two choices outlive a restart in the local database, also one that comes at once.
export const readChoice = (key: string): Promise<string | null | undefined> => database.kv.get(key)

export const keepChoice = (key: string, value: string): Promise<void> =>
  database.writeFirst(({ kv }) => kv.set(key, value))

/** The business that is signed in on this phone. */
export const signedInBusiness = async (): Promise<string | null> =>
  ownerOf(await getToken()).businessId
