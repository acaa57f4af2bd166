import { getToken } from '../../net/session'
import { ownerOf } from '../../store/ownerOf'

// Where the look's two choices outlive a restart.
const kept = new Map<string, string>()

export const readChoice = async (key: string): Promise<string | undefined> => kept.get(key)

export async function keepChoice(key: string, value: string): Promise<void> {
  kept.set(key, value)
}

/** The business that is signed in on this phone. */
export const signedInBusiness = async (): Promise<string | null> =>
  ownerOf(await getToken()).businessId
