/*
 * Puts `startSite` in front of a folder with one page and a small server with one bill, then
 * checks which of them answers each path. Each thing that is opened registers its own closing at
 * once, so it is cleaned up when an expectation fails, too.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { startSite } from './site'

test('a customer who opens a link gets the page of the server, and the application has all else', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'site-'))
  onTestFinished(() => rm(folder, { recursive: true }))
  await writeFile(join(folder, 'index.html'), 'the application')
  const server = createServer(({ url }, reply) => {
    const isBill = url === '/s/abc'
    // Only a 404 with a JSON type counts as "no such page" for the site; with HTML the server's
    // own answer would be shown.
    reply.writeHead(isBill ? 200 : 404, {
      'content-type': isBill ? 'text/html' : 'application/json',
    })
    reply.end(isBill ? 'a bill' : '{}')
  })
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready))
  onTestFinished(() => void server.close())
  const address = server.address()
  const port = typeof address === 'object' ? address?.port : undefined
  const site = await startSite(folder, `http://127.0.0.1:${port}`)
  onTestFinished(site.stop)
  const at = async (path: string) => (await fetch(site.address + path)).text()
  // `/` is found in the folder, `/s/abc` at the server, and `/members` at neither, so it falls
  // back to `index.html`.
  expect(await Promise.all(['/', '/s/abc', '/members'].map(at))).toEqual([
    'the application',
    'a bill',
    'the application',
  ])
  // After an update the page has other scripts.
  const { headers } = await fetch(`${site.address}/members`)
  expect(headers.get('cache-control')).toBe('no-cache')
})
