import { sendKeptWrites } from '../../net/client'
import { getToken } from '../../net/session'
import { isSyncBusy, setSyncBusy } from './busy'

let askedAgain = false

async function pass(): Promise<void> {
  if (await getToken()) await sendKeptWrites()
}

/** Sends what waits on this phone. Asked for during a pass, one more follows it. Never fails. */
export async function syncNow(): Promise<void> {
  if (isSyncBusy()) {
    askedAgain = true
    return
  }
  setSyncBusy(true)
  try {
    await pass()
  } catch (error) {
    console.warn(`[sync] run aborted: ${error instanceof Error ? error.message : String(error)}`)
  } finally {
    setSyncBusy(false)
    if (askedAgain) {
      askedAgain = false
      void syncNow()
    }
  }
}
