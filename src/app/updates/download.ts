import { APP_PACKAGE } from '#/platform/appInfo'
import { updateChannel } from '#/platform/codeUpdates'
import { openLink } from '#/platform/links'
import { settings } from '#/platform/settings'
import { isTrustedDownload } from './isTrustedDownload'

/** Builds of this channel come from the store, and so do their updates. */
export const PLAY_CHANNEL = 'play'
export const PLAY_PACKAGE = APP_PACKAGE ?? ''
export const PLAY_LISTING_URL = `https://play.google.com/store/apps/details?id=${PLAY_PACKAGE}`

export const isPlayChannel = (channel: string | null): boolean => channel === PLAY_CHANNEL

/** Where the user is sent for a newer release, if anywhere. */
export function downloadTarget(url: string | null, channel: string | null): string | null {
  if (isPlayChannel(channel)) return PLAY_LISTING_URL
  return isTrustedDownload(url, settings.downloadDomain) ? url : null
}

export async function openDownload(url: string | null): Promise<void> {
  const target = downloadTarget(url, updateChannel)
  if (target) await openLink(target)
}
