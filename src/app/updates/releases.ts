import { api, withQuery } from '#/net/client'
import { APP_VERSION } from '#/platform/appInfo'

const PLATFORM = 'android'

export interface LatestRelease {
  updateAvailable: boolean
  latest?: {
    version: string
    name?: string | null
    notes?: string[] | null
    downloadUrl?: string | null
  } | null
}

export interface PastRelease {
  version: string
  name: string
  /** ISO time. */
  releasedAt: string
  important: boolean
  notes: string[]
}

export const checkForUpdate = (): Promise<LatestRelease> =>
  api.get(withQuery('/app-releases/latest', { platform: PLATFORM, version: APP_VERSION }))

/** Newest first. */
export const releaseHistory = (): Promise<{ releases: PastRelease[] }> =>
  api.get(withQuery('/app-releases/history', { platform: PLATFORM }))
