/** What the build was given. Each name is written out: the bundler replaces it by its value. */
export const settings: Readonly<
  Record<
    | 'apiBaseUrl'
    | 'googleWebClientId'
    | 'googleIosClientId'
    | 'sentryDsn'
    | 'trustedDownloadDomain'
    | 'storePackage',
    string | undefined
  >
> = {
  apiBaseUrl: process.env.EXPO_PUBLIC_API_BASE_URL,
  googleWebClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID,
  googleIosClientId: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID,
  sentryDsn: process.env.EXPO_PUBLIC_SENTRY_DSN,
  trustedDownloadDomain: process.env.EXPO_PUBLIC_DOWNLOAD_DOMAIN,
  storePackage: process.env.EXPO_PUBLIC_STORE_PACKAGE,
}
