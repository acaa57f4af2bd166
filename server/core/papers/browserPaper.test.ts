import { chmodSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, expect, test, vi } from 'vitest'
import { browserPdf } from './browserPaper'

afterEach(() => vi.unstubAllEnvs())

test('many papers at once open two browsers at a time, also after one that failed', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'browser-'))
  const [browser, log] = [join(folder, 'browser'), join(folder, 'log')]
  // Writes its page as the paper, and fails for a page that says so.
  writeFileSync(
    browser,
    `#!/bin/sh
echo begins >> ${log}
sleep 0.2
for told; do case $told in --print-to-pdf=*) paper=\${told#*=} ;; file://*) page=\${told#file://} ;; esac; done
echo ends >> ${log}
grep -q fails "$page" && exit 1
cp "$page" "$paper"
`,
  )
  chmodSync(browser, 0o755)
  vi.stubEnv('TILL_BROWSER', browser)
  try {
    const pages = ['1', 'fails', '3', '4', '5', '6']
    const papers = await Promise.allSettled(pages.map(browserPdf))
    expect(
      papers.map((paper) =>
        paper.status === 'fulfilled' ? String.fromCharCode(...paper.value) : 'fails',
      ),
    ).toEqual(pages)

    let open = 0
    const most = readFileSync(log, 'utf8')
      .trim()
      .split('\n')
      .map((line) => (open += line === 'begins' ? 1 : -1))
    expect(Math.max(...most)).toBeLessThanOrEqual(2)
  } finally {
    rmSync(folder, { recursive: true })
  }
})
