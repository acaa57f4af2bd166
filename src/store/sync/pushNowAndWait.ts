import { sendKeptWrites } from '../../net/client'

/** Sends what waits on this phone; true when the server was reached. */
export async function pushNowAndWait(): Promise<boolean> {
  const { left } = await sendKeptWrites()
  // Sending stops at the first write that does not get through; a refused one waits no longer.
  return left === 0
}
