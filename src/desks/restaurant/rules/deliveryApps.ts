/** The food apps that bring orders. They pay the GST on them, and are who is billed. */
export const APP_PLATFORMS = ['SWIGGY', 'ZOMATO', 'OTHERAPP'] as const
export type AppPlatform = (typeof APP_PLATFORMS)[number]

/** An app's own number of an order. */
export const APP_REF = /^[A-Za-z0-9 #/_-]{1,40}$/

export const isAppSource = (source: string | null | undefined): source is AppPlatform =>
  APP_PLATFORMS.some((platform) => platform === source)

interface NamedApp {
  platform: string
  displayName?: string | null
}

/** @param other the word for an app that has no name of its own */
export function appName(
  platform: string,
  apps: readonly NamedApp[] | null | undefined,
  other: string,
): string {
  const own = apps?.find((app) => app.platform === platform)?.displayName?.trim()
  if (own) return own
  const known: Readonly<Record<string, string>> = {
    SWIGGY: 'Swiggy',
    ZOMATO: 'Zomato',
    OTHERAPP: other,
  }
  return known[platform] ?? platform
}
