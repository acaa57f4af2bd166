/*
 * Finds a browser that this process may execute, or null. TILL_BROWSER decides alone when it is
 * set, even if it cannot run; otherwise the order of NAMES outranks the folder order of PATH.
 */
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome', 'chrome']

function canRun(path: string): boolean {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

export function findBrowser(): string | null {
  const chosen = process.env.TILL_BROWSER
  if (chosen) return canRun(chosen) ? chosen : null
  const folders = String(process.env.PATH).split(delimiter)
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(canRun) ?? null
}
