import { sendKeptWrites } from '../../net/client'
import { networkState } from '../../platform/network'

/** Sends what waits on this phone; true when the server was reached. */
export async function pushNowAndWait(): Promise<boolean> {
  if ((await networkState()).connected === false) return false
  const { left } = await sendKeptWrites()
  // Sending stops at the first write that does not get through; a refused one waits no longer.
  return left === 0
}
