import { AsyncLocalStorage } from 'node:async_hooks'
import { execFile } from 'node:child_process'
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { findBrowser } from './findBrowser'

const run = promisify(execFile)
/** A busy machine takes its time for a page; a browser that hangs must still end. */
const LONGEST_MS = 120_000

/** In CSS pixels, 96 to the inch. */
const SHEETS = { A4: [794, 1123], A5: [559, 794] } as const

/** How the browser is told what to write; it wants the file named after its kind. */
const WRITES = { pdf: 'print-to-pdf', png: 'screenshot' } as const

export type Sheet = keyof typeof SHEETS

/**
 * Left to itself the browser takes a serif letter for Gujarati. Set in that, words fall apart for whoever searches
 * the paper or copies from it.
 */
const withIndianFonts = (html: string): string =>
  html.replaceAll(
    /(font(?:-family)?:[^;{}]*\bsans-serif)/g,
    "$1, 'Noto Sans Gujarati', 'Noto Sans Devanagari'",
  )

/** Each browser fills a core and 200 MB: with more of them at a time no till would get its answer. */
const AT_ONCE = 2

interface Asker {
  /** A customer who opened a link, and may tap it again and again. */
  isLink: boolean
  hasLeft: boolean
}

const askers = new AsyncLocalStorage<Asker>()

/** Whatever is drawn for this waits as a link does, and keeps no shop from printing. */
export const openedByLink = <Result>(work: () => Result): Result =>
  askers.run({ isLink: true, hasLeft: false }, work)

interface Page {
  askers: Asker[]
  isBegun: boolean
  begin: () => void
  result: Promise<Uint8Array>
}

/** What is drawn and what waits for it, the oldest first. */
const pages = new Map<string, Page>()

const isForLinks = (page: Page): boolean =>
  page.askers.every(({ isLink, hasLeft }) => isLink || hasLeft)

/** Shops print first, and links have one place at most. */
function beginNext(): void {
  const begun = [...pages.values()].filter(({ isBegun }) => isBegun)
  if (begun.length >= AT_ONCE) return
  const waiting: Page[] = []
  for (const [key, page] of pages) {
    if (page.isBegun) continue
    // Nobody is there any more to hear of it.
    if (page.askers.every(({ hasLeft }) => hasLeft)) pages.delete(key)
    else waiting.push(page)
  }
  const own = waiting.find((page) => !isForLinks(page))
  const next = own ?? (begun.some(isForLinks) ? undefined : waiting[0])
  if (!next) return
  next.isBegun = true
  next.begin()
  beginNext()
}

/** A page that is asked for again before it is there is drawn once. */
function drawn(
  html: string,
  kind: keyof typeof WRITES,
  more: readonly string[],
): Promise<Uint8Array> {
  const key = [kind, ...more, html].join('\n')
  const asker = askers.getStore() ?? { isLink: false, hasLeft: false }
  let page = pages.get(key)
  if (page) page.askers.push(asker)
  else {
    const { promise: result, resolve } = Promise.withResolvers<Uint8Array>()
    const begin = () => {
      const drawing = draw(html, kind, more)
      resolve(drawing)
      const end = () => {
        pages.delete(key)
        beginNext()
      }
      drawing.then(end, end)
    }
    page = { askers: [asker], isBegun: false, begin, result }
    pages.set(key, page)
  }
  beginNext()
  return page.result
}

async function draw(
  html: string,
  kind: keyof typeof WRITES,
  more: readonly string[],
): Promise<Uint8Array> {
  const browser = findBrowser()
  if (!browser) throw new Error('no browser')
  const folder = await mkdtemp(join(tmpdir(), 'paper-'))
  const [page, result] = [join(folder, 'page.html'), join(folder, `page.${kind}`)]
  try {
    await writeFile(page, withIndianFonts(html))
    const told = [
      '--headless',
      '--disable-gpu',
      '--hide-scrollbars',
      `--user-data-dir=${folder}`,
      ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
      ...more,
      `--${WRITES[kind]}=${result}`,
      `file://${page}`,
    ]
    await run(browser, told, { timeout: LONGEST_MS })
    return new Uint8Array(await readFile(result))
  } finally {
    await rm(folder, { recursive: true, force: true, maxRetries: 3 })
  }
}

/** Its bookmarks tell on which sheet each title stands. */
export const browserPdf = (html: string): Promise<Uint8Array> =>
  drawn(html, 'pdf', ['--no-pdf-header-footer', '--generate-pdf-document-outline'])

/** How many sheets each title has, up to the next one; nothing from a browser that writes no bookmarks. */
export function sheetCounts(file: Uint8Array): number[] {
  const pdf = Buffer.from(file).toString('latin1')
  const idsOf = (pattern: RegExp) => Array.from(pdf.matchAll(pattern), ([, id]) => id)
  const titled = new Set(idsOf(/\/Dest \[(\d+) 0 R/g))
  const sheets: number[] = []
  for (const id of idsOf(/(\d+) 0 obj\s*<<\s*\/Type \/Page\b/g)) {
    if (titled.has(id)) sheets.push(1)
    else if (sheets.length > 0) sheets.push((sheets.pop() ?? 0) + 1)
  }
  return sheets
}

/** In CSS pixels the first page of a roll, which is as long as what stands on it. */
export function rollSize(file: Uint8Array): [width: number, height: number] {
  const [, width, height] =
    /\/MediaBox \[0 0 ([\d.]+) ([\d.]+)\]/.exec(Buffer.from(file).toString('latin1')) ?? []
  if (!width || !height) throw new Error('a roll without a size')
  return [(Number(width) * 96) / 72, (Number(height) * 96) / 72]
}

/** A browser's window is never as narrow as a roll. */
const ENLARGED = 2

/** The roll as a picture of that many dots across. */
export const rollPicture = (
  html: string,
  [width, height]: readonly [number, number],
  dots: number,
): Promise<Uint8Array> =>
  drawn(
    html.replace('<body>', `<body style="margin: 3mm; background: #fff; zoom: ${ENLARGED}">`),
    'png',
    [
      `--window-size=${Math.round(width * ENLARGED)},${Math.round(height * ENLARGED)}`,
      `--force-device-scale-factor=${dots / width / ENLARGED}`,
    ],
  )

/** The first pages as one picture of that many dots across. */
export function browserPicture(
  html: string,
  sheet: Sheet,
  dots: number,
  pages = 1,
): Promise<Uint8Array> {
  const [width, height] = SHEETS[sheet]
  // A screen has no page margins.
  const framed = html.replace('<body>', '<body style="margin: 12mm; background: #fff">')
  return drawn(framed, 'png', [
    `--window-size=${width},${height * pages}`,
    `--force-device-scale-factor=${dots / width}`,
  ])
}

/**
 * An answer that takes the browser a second, for which no other request has to wait: the transaction
 * ends before the drawing begins.
 */
export function answerLater(type: string, work: () => Promise<string | Uint8Array>): Response {
  const asker = askers.getStore() ?? { isLink: false, hasLeft: false }
  const body = new ReadableStream<Uint8Array>({
    async start(controller) {
      const result = await askers.run(asker, work)
      controller.enqueue(typeof result === 'string' ? new TextEncoder().encode(result) : result)
      controller.close()
    },
    cancel() {
      asker.hasLeft = true
    },
  })
  return new Response(body, { headers: { 'Content-Type': type } })
}
