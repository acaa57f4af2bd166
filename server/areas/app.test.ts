/*
 * Runs the release routes of a test server against a list in a temporary folder. It asks first
 * without a list, then writes one and checks the history and what phones of several versions are
 * offered.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import type { LatestRelease, PastRelease } from '#/app/updates/releases'
import { setReleases } from '../core/devices/releases'
import { testShop } from '../demo/testShop'

test('phones hear of each version that the list names, and are offered a package that is newer than theirs', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'releases-'))
  const file = join(folder, 'releases.json')
  onTestFinished(() => rmSync(folder, { recursive: true }))
  setReleases(file)
  const { send } = testShop()
  const history = async () => {
    const { data } = await send<{ releases: PastRelease[] }>('GET /app-releases/history')
    return data.releases
  }
  const offered = async (version: string) =>
    (await send<LatestRelease>(`GET /app-releases/latest?platform=android&version=${version}`)).data
  // The folder is still empty: a missing list means no releases, not an error.
  expect(await history()).toEqual([])

  const release = (version: string, more = {}) => ({
    version,
    name: version,
    day: '2026-12-01',
    ...more,
  })
  const address = 'https://get.till.example/'
  // As plain text 1.9.0 would come above 1.11.0, so the order expected below holds only if
  // versions are compared number by number.
  const list = [
    release('1.9.0', { address }),
    release('1.11.0'),
    release('1.10.0', { address, notes: ['Quicker'] }),
  ]
  writeFileSync(file, JSON.stringify(list))
  expect((await history()).map(({ version }) => version)).toEqual(['1.11.0', '1.10.0', '1.9.0'])
  // 1.11.0 is newer but has no address to download from, so the offer is 1.10.0.
  expect(await offered('1.9.0')).toEqual({
    updateAvailable: true,
    latest: { version: '1.10.0', name: '1.10.0', notes: ['Quicker'], downloadUrl: address },
  })
  // One that came over the air is newer than any package.
  for (const version of ['1.10.0', '1.11.0']) {
    expect(await offered(version)).toEqual({ updateAvailable: false, latest: null })
  }
})
