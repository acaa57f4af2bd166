/*
 * Opens a legal page in the browser. When openLink fails, an alert gives the address instead, so
 * callers such as PolicyPage need not handle that failure themselves.
 */
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { settings } from '#/platform/settings'

export const LEGAL_URLS = {
  terms: `${settings.siteUrl}/terms`,
  privacy: `${settings.siteUrl}/privacy`,
}

// In English whatever the language, as the pages are.
const TITLES = { terms: 'Terms of Service', privacy: 'Privacy Policy' }

export async function openLegal(kind: keyof typeof LEGAL_URLS): Promise<void> {
  const address = LEGAL_URLS[kind]
  try {
    await openLink(address)
  } catch {
    alert(TITLES[kind], `Could not open the browser. You can read it at ${address}`)
  }
}
