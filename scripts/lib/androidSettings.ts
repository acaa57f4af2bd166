import { existsSync } from 'node:fs'

type Settings = Readonly<Record<string, string | undefined>>

/** What a build for shops is given, with what each is for. */
const NEEDED = {
  EXPO_PUBLIC_API_ORIGIN: 'the business server, such as https://till.example',
  TILL_UPDATES_URL: 'where newer versions of the code are fetched from, over https',
  EXPO_PUBLIC_DOWNLOAD_DOMAIN: 'the only domain from which a newer package is downloaded',
  EXPO_PUBLIC_SITE_URL: 'the website with the terms and the privacy policy, over https',
  EXPO_PUBLIC_SUPPORT_EMAIL: 'where shops ask for help',
  TILL_KEY_FILE: 'the keystore with which all versions are signed',
  TILL_KEY_ALIAS: 'the name of its key',
  TILL_KEY_PASSWORD: 'the password of both',
}

const OPTIONAL = {
  TILL_UPDATES_CHANNEL: '"play" for the build that goes to the store; else "direct"',
  TILL_RUNTIME_VERSION: 'raise it with every change outside the JavaScript; else the version',
  EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID: 'without it there is no sign-in with Google',
  EXPO_PUBLIC_SENTRY_DSN: 'without it no crash is ever heard of',
}

const listed = (settings: Readonly<Record<string, string>>): string =>
  Object.entries(settings)
    .map(([name, what]) => `  ${name.padEnd(33)} ${what}`)
    .join('\n')

export const USAGE = `npm run android -- counter|full [--try]

It needs the Android SDK, which Android Studio brings, in ANDROID_HOME, and for shops
${listed(NEEDED)}

It takes as well
${listed(OPTIONAL)}

With --try the server may be one on this desk (http://192.168.…:8100), and nothing else is needed. What
was signed without a key can only be replaced by uninstalling, which deletes the bills that were not sent.`

const OVER_HTTPS = ['EXPO_PUBLIC_API_ORIGIN', 'TILL_UPDATES_URL', 'EXPO_PUBLIC_SITE_URL']

/** Why no build can be made with these settings; null when one can. */
export function settingsProblem(env: Settings, isTrial: boolean): string | null {
  if (!/^https?:\/\/[^/]+$/.test(env['EXPO_PUBLIC_API_ORIGIN'] ?? '')) {
    return 'The application would reach no server: give its address in EXPO_PUBLIC_API_ORIGIN.'
  }
  if (isTrial) return null
  const missing = Object.keys(NEEDED).filter((name) => !env[name]?.trim())
  if (missing.length > 0) return `A build for shops is not made without ${missing.join(', ')}.`
  const open = OVER_HTTPS.filter((name) => !env[name]?.startsWith('https://'))
  if (open.length > 0) {
    return `Whoever sits in between could read or change what comes from there: give ${open.join(', ')} with https.`
  }
  return existsSync(env['TILL_KEY_FILE'] ?? '')
    ? null
    : 'TILL_KEY_FILE is not there: what is not signed with its key could never be updated.'
}

/** What shops will miss in a build that can be made. */
export const settingsNotes = (env: Settings): string[] => [
  ...(env['EXPO_PUBLIC_SENTRY_DSN']
    ? []
    : ['No crash will be heard of: EXPO_PUBLIC_SENTRY_DSN is not given.']),
  ...(env['EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID']
    ? []
    : ['Nobody can sign in with Google: EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID is not given.']),
]
