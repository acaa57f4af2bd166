import { existsSync, readFileSync } from 'node:fs'
import { z } from 'zod'
import type { LatestRelease, PastRelease } from '#/app/updates/releases'

const release = z.strictObject({
  version: z.string().regex(/^\d+(\.\d+)*$/),
  name: z.string().min(1),
  notes: z.array(z.string().min(1)).default([]),
  day: z.iso.date(),
  important: z.boolean().default(false),
  /** Where its package lies; without one it is only told under “What's new”. */
  address: z.url({ protocol: /^https$/ }).optional(),
})

type Release = z.infer<typeof release>

const byVersion = (a: string, b: string): number => a.localeCompare(b, 'en', { numeric: true })

let file: string | null = null

/** The list is written by whoever runs the server, and read anew each time. */
export function setReleases(path: string): void {
  file = path
}

/** The newest first. */
function releases(): Release[] {
  if (!file || !existsSync(file)) return []
  try {
    return z
      .array(release)
      .parse(JSON.parse(readFileSync(file, 'utf8')))
      .toSorted((a, b) => byVersion(b.version, a.version))
  } catch (failure) {
    throw new Error(`${file} is no list of releases`, { cause: failure })
  }
}

export const releaseHistory = (): PastRelease[] =>
  releases().map(({ version, name, notes, day, important }) => ({
    version,
    name,
    notes,
    important,
    releasedAt: new Date(`${day}T00:00:00+05:30`).toISOString(),
  }))

/** The newest package, if the one that asks is older. */
export function newerThan(version: string): LatestRelease {
  const newest = releases().find(({ address }) => address)
  if (!newest || byVersion(newest.version, version) <= 0) {
    return { updateAvailable: false, latest: null }
  }
  const { name, notes, address } = newest
  return {
    updateAvailable: true,
    latest: { version: newest.version, name, notes, downloadUrl: address ?? null },
  }
}
