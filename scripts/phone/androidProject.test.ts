/*
 * Generates the Android project of each application and checks what came out, then checks that the
 * Kotlin modules compile. The path runs from androidProject, which gives a folder, to the manifest
 * and colors.xml in it, both read as text and picked apart with patterns instead of an XML parser.
 * Permissions are the exception to reading one manifest: those of the installed packages and local
 * modules are merged in, so a new dependency that asks for more makes the exact list fail.
 */
import { globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { ROOT } from '../packages.mjs'
import { androidProject } from './androidProject'
import { compileKotlin } from './compileKotlin'

type Attributes = Record<string, string>

/** The attributes of every element of that name. */
function elements(xml: string, name: string): Attributes[] {
  // Comments go first, so that an element commented out does not count. The whitespace demanded
  // after the name keeps `activity` from matching `activity-alias`, and it also means that an
  // element without attributes is not found.
  const found = xml.replace(/<!--.*?-->/gs, '').matchAll(new RegExp(`<${name}\\s([^>]*)>`, 'g'))
  return Array.from(found, ([, text = '']) =>
    Object.fromEntries(
      Array.from(text.matchAll(/([\w:]+)="([^"]*)"/g), ([, key, value]) => [key, value]),
    ),
  )
}

/** What the application and its packages ask for, each with the last Android on which they do. */
function permissionsOf(manifest: string): string[] {
  const { dependencies } = JSON.parse(readFileSync(join(ROOT, 'package.json'), 'utf8')) as {
    dependencies: Record<string, string>
  }
  const places = Object.keys(dependencies).map((name) => `node_modules/${name}`)
  // A package without an Android manifest adds nothing here, and packages of packages are not
  // looked at.
  const libraries = [...places, 'modules/*'].flatMap((place) =>
    globSync(`${place}/android/src/main/AndroidManifest.xml`, { cwd: ROOT }),
  )
  const asked = new Map<string, string>()
  // The application's own word counts before that of its packages.
  for (const xml of [
    manifest,
    ...libraries.map((path) => readFileSync(join(ROOT, path), 'utf8')),
  ]) {
    for (const permission of elements(xml, 'uses-permission')) {
      const name = String(permission['android:name']).replace('android.permission.', '')
      const until = permission['android:maxSdkVersion']
      // A removed permission is kept as an empty string instead of being left out. Its name is
      // then taken, so a package asking for it later cannot bring it back, and the filter at the
      // end drops it. With a maxSdkVersion of 30, BLUETOOTH becomes `BLUETOOTH until 30`.
      const kept =
        permission['tools:node'] === 'remove' ? '' : until ? `${name} until ${until}` : name
      if (!asked.has(name)) asked.set(name, kept)
    }
  }
  return [...asked.values()].filter(Boolean).sort()
}

// The two runs may overlap because androidProject gives each application a folder of its own.
test.concurrent.for([
  ['counter', '#EC5A14', ['pellmark', 'orvanta']],
  ['full', '#2F49DD', ['orvanta']],
] as const)(
  'the %s application asks Android for what it needs and no more',
  async ([app, colour, schemes]) => {
    const resources = join(await androidProject(app), 'app/src/main')
    const manifest = readFileSync(join(resources, 'AndroidManifest.xml'), 'utf8')
    expect(permissionsOf(manifest)).toEqual([
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'ACCESS_NETWORK_STATE',
      'ACCESS_WIFI_STATE',
      'BLUETOOTH until 30',
      'BLUETOOTH_ADMIN until 30',
      'BLUETOOTH_CONNECT',
      'BLUETOOTH_SCAN',
      'CAMERA',
      'INTERNET',
      // Nobody speaks to the counter.
      ...(app === 'full' ? ['MODIFY_AUDIO_SETTINGS'] : []),
      'READ_CONTACTS',
      ...(app === 'full' ? ['RECORD_AUDIO'] : []),
      'USE_BIOMETRIC',
      'USE_FINGERPRINT',
      'VIBRATE',
      'WRITE_EXTERNAL_STORAGE until 28',
    ])
    // Comparing with a list of one also demands that the manifest has a single application
    // element.
    expect(elements(manifest, 'application')).toEqual([
      expect.objectContaining({
        'android:allowBackup': 'false',
        'android:dataExtractionRules': '@xml/till_stays_here',
        'android:icon': '@mipmap/ic_launcher',
        'android:usesCleartextTraffic': 'false',
      }),
    ])
    const told = new Map(
      elements(manifest, 'meta-data').map((one) => [one['android:name'], one['android:value']]),
    )
    expect(told.get('expo.modules.updates.ENABLED')).toBe('true')
    expect(told.get('expo.modules.updates.EXPO_UPDATE_URL')).toBe(
      'https://updates.till.example/manifest',
    )
    expect(told.get('expo.modules.updates.UPDATES_CONFIGURATION_REQUEST_HEADERS_KEY')).toContain(
      'play',
    )
    const [activity] = elements(manifest, 'activity')
    // Whatever is missing here begins the screen anew, and an open payment is gone.
    expect(activity?.['android:configChanges']?.split('|')).toEqual(
      expect.arrayContaining([
        'keyboard',
        'keyboardHidden',
        'navigation',
        'orientation',
        'uiMode',
        'screenSize',
        'screenLayout',
        'smallestScreenSize',
      ]),
    )
    // An element without a scheme would leave undefined in this list and fail the comparison, as
    // would another order.
    expect(elements(manifest, 'data').flatMap((data) => data['android:scheme'])).toEqual([
      'https',
      ...schemes,
    ])
    const colours = readFileSync(join(resources, 'res/values/colors.xml'), 'utf8')
    // The `<` at the end makes sure that the colour is the whole value.
    expect(colours).toContain(`name="iconBackground">${colour}<`)
    expect(colours).toContain(`name="splashscreen_background">${colour}<`)
  },
)

test('our own modules compile', async () => {
  // Success is the empty string, so a failure shows the compiler's messages in the difference.
  expect(await compileKotlin()).toBe('')
})
