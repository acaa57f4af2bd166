/*
 * Checks the queue in front of the browser: how many run at once, who goes first and what is drawn
 * only once. A shell script stands in for the browser and logs when each page begins and ends, and
 * the tests read the order from that log.
 */
import { chmodSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, expect, test, vi } from 'vitest'
import { answerLater, browserPdf, openedByLink } from './browserPaper'

afterEach(() => vi.unstubAllEnvs())

/** Writes its page as the paper, and fails for a page that says so. */
function slowBrowser() {
  // The script copies the page to the paper, so the bytes that come back are the text that went
  // in. Its short sleep makes drawings overlap.
  const folder = mkdtempSync(join(tmpdir(), 'browser-'))
  const [browser, log] = [join(folder, 'browser'), join(folder, 'log')]
  writeFileSync(
    browser,
    `#!/bin/sh
for told; do case $told in --print-to-pdf=*) paper=\${told#*=} ;; file://*) page=\${told#file://} ;; esac; done
echo begins $(cat "$page") >> ${log}
sleep 0.2
echo ends $(cat "$page") >> ${log}
grep -q fails "$page" && exit 1
cp "$page" "$paper"
`,
  )
  chmodSync(browser, 0o755)
  vi.stubEnv('TILL_BROWSER', browser)
  // Papers that the tests of another file never waited for may come to this browser, too.
  const isOwn = (line: string) => /^\w+ \w+$/.test(line)
  return { folder, told: () => readFileSync(log, 'utf8').trim().split('\n').filter(isOwn) }
}

test('many papers at once open two browsers at a time, also after one that failed', async () => {
  const { folder, told } = slowBrowser()
  try {
    const pages = ['1', 'fails', '3', '4', '5', '6']
    const papers = await Promise.allSettled(pages.map(browserPdf))
    expect(
      papers.map((paper) =>
        paper.status === 'fulfilled' ? String.fromCharCode(...paper.value) : 'fails',
      ),
    ).toEqual(pages)

    let open = 0
    // Adds 1 for each beginning and takes 1 off for each end, which gives the number open after
    // each line. The failing page logs its end, too, before it exits.
    const most = told().map((line) => (open += line.startsWith('begins') ? 1 : -1))
    expect(Math.max(...most)).toBeLessThanOrEqual(2)
  } finally {
    rmSync(folder, { recursive: true })
  }
})

test('customers who tap a link again and again keep no shop from printing', async () => {
  const { folder, told } = slowBrowser()
  try {
    const tap = (page: string) =>
      openedByLink(() => answerLater('application/pdf', () => browserPdf(page)))
    // Fifteen taps for the same page share one drawing, so "bill" begins once.
    const taps = Array.from({ length: 15 }, () => tap('bill'))
    const gone = tap('gone')
    const other = tap('other')
    const later = tap('later')
    await gone.body?.cancel()
    // The shop prints what a link waits for, too.
    const prints = [browserPdf('own'), browserPdf('later')]
    await Promise.all([...taps, other, later].map((answer) => answer.text()))
    await Promise.all(prints)
    // "bill" holds the one place for links and "own" takes the other. "later" then goes ahead of
    // "other" because the shop wants it as well, and "gone" is never drawn. Each pair is sorted,
    // as its two may log in either order.
    const begun = told().flatMap((line) => /^begins (.*)/.exec(line)?.[1] ?? [])
    expect([begun.slice(0, 2).toSorted(), begun.slice(2)]).toEqual([
      ['bill', 'own'],
      ['later', 'other'],
    ])
  } finally {
    rmSync(folder, { recursive: true })
  }
})
