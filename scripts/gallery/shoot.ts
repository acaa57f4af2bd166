// Pictures of the kits at phone and tablet width, light and dark:
//   npx tsx scripts/gallery/shoot.ts page sheet:gu     (all rooms without names)
import { mkdirSync, readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import { build } from 'esbuild'
import { chromium } from 'playwright-core'

const PORT = Number(process.env.PORT ?? 8120)
const OUT = process.env.OUT ?? '/tmp/gallery'
/**
 * The first two arguments are node and the script itself, so room names start at the third.
 */
const rooms =
  process.argv.length > 2
    ? process.argv.slice(2)
    : [
        'marks',
        'page',
        'compact',
        'states',
        'languages',
        'sheet',
        'scanner',
        'form',
        'calendar',
        'doc',
        'farmer',
        'report',
        'trade',
        'bill',
      ]

/**
 * The bundle stays in memory for the server below; `outdir` only gives the outputs their paths. In
 * `define` the longer names win over the shorter one, so NODE_ENV gets its own value while any
 * other use of process.env sees an empty object.
 */
const bundle = await build({
  entryPoints: ['scripts/gallery/gallery.tsx'],
  bundle: true,
  write: false,
  jsx: 'automatic',
  alias: {
    '@react-native/assets-registry/registry':
      'react-native-web/dist/modules/AssetRegistry/index.js',
    'react-native': 'react-native-web',
    // The pictures show no records: what asks for some waits for ever.
    'expo-sqlite': './scripts/gallery/noDatabase.ts',
  },
  // Required only on Android, for the click of a touched drawing.
  external: ['*/NativeSvgSoundModule'],
  resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'],
  mainFields: ['browser', 'module', 'main'],
  loader: { '.js': 'jsx', '.ttf': 'file', '.wasm': 'file' },
  define: {
    __DEV__: 'true',
    global: 'globalThis',
    'process.env.NODE_ENV': '"development"',
    'process.env.EXPO_PUBLIC_APP_MODE': JSON.stringify(process.env.APP_MODE ?? 'counter'),
    'process.env.EXPO_OS': '"web"',
    'process.env': '{}',
  },
  outdir: '/gallery',
  logLevel: 'error',
})
/**
 * Fonts and wasm files are outputs too, so the script is found by its ending.
 */
const script = bundle.outputFiles.find(({ path }) => path.endsWith('.js'))?.text

const server = createServer(({ url = '/' }, answer) => {
  // '/font/' is six characters long, so '/font/a.ttf' leaves 'a.ttf'. Whatever is neither a font
  // nor the script gets the page.
  if (url.startsWith('/font/')) {
    answer.end(readFileSync(`src/platform/faces/${url.slice(6)}`))
  } else if (url === '/gallery.js') answer.end(script)
  else answer.end(readFileSync('scripts/gallery/page.html'))
}).listen(PORT, '127.0.0.1')

mkdirSync(OUT, { recursive: true })
const browser = await chromium.launch({ executablePath: '/usr/bin/chromium' })
/**
 * These are CSS pixels. With the scale factor of 2 below, 390 by 844 becomes a picture of 780 by
 * 1688. TALL changes the phone size only.
 */
const sizes = [
  { width: 390, height: Number(process.env.TALL ?? 844) },
  { width: 1200, height: 800 },
]
for (const viewport of sizes) {
  for (const colorScheme of ['light', 'dark'] as const) {
    // One page for each pair of size and scheme, four in all. The scheme reaches the room through
    // useColorScheme, which GalleryTheme follows as long as its mode is 'auto'.
    const page = await browser.newPage({ viewport, colorScheme, deviceScaleFactor: 2 })
    page.on('pageerror', (error) => console.error(error))
    page.on('console', (message) => {
      if (message.type() === 'error' || message.type() === 'warning') console.error(message.text())
    })
    for (const room of rooms) {
      // Rooms differ only after the '#', and a move between two such addresses does not load the
      // page again, while gallery.tsx reads the hash just once. Passing through a blank page
      // forces a fresh load.
      await page.goto('about:blank')
      await page.goto(`http://127.0.0.1:${PORT}/#${room}`)
      // A fixed wait, not a signal from the room: one that needs longer than 900 ms is pictured
      // unfinished.
      await page.waitForTimeout(900)
      // 'sheet:gu' at phone width in dark becomes 'sheet-gu-390-dark.png'.
      const path = `${OUT}/${room.replace(':', '-')}-${viewport.width}-${colorScheme}.png`
      await page.screenshot({ path })
      console.log(path)
    }
    await page.close()
  }
}
await browser.close()
// A listening server would keep the process alive after the last picture.
server.close()
