import { execFile } from 'node:child_process'
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { findBrowser } from '../../../scripts/lib/browser'

const run = promisify(execFile)
const PRINT_MS = 20_000

async function printed(browser: string, html: string): Promise<Buffer> {
  const folder = await mkdtemp(join(tmpdir(), 'paper-'))
  const [page, pdf] = [join(folder, 'page.html'), join(folder, 'page.pdf')]
  try {
    await writeFile(page, html)
    await run(
      browser,
      [
        ...['--headless', '--disable-gpu', '--no-pdf-header-footer'],
        ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
        ...[`--user-data-dir=${folder}`, `--print-to-pdf=${pdf}`, `file://${page}`],
      ],
      { timeout: PRINT_MS },
    )
    return await readFile(pdf)
  } finally {
    await rm(folder, { recursive: true, force: true, maxRetries: 3 })
  }
}

/**
 * The page as a PDF, by a browser of this machine; where there is none, or it fails, the plain one. It
 * takes a second, which no other answer has to wait for.
 */
export function pdfAnswer(html: string, plain: () => Uint8Array): Response {
  const browser = findBrowser()
  const body = new ReadableStream<Uint8Array>({
    async start(controller) {
      const pdf = browser && (await printed(browser, html).catch(() => null))
      controller.enqueue(pdf ? new Uint8Array(pdf) : plain())
      controller.close()
    },
  })
  return new Response(body, { headers: { 'Content-Type': 'application/pdf' } })
}
