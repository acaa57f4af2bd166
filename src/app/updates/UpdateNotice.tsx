import { useEffect } from 'react'
import type { LatestRelease } from './releases'
import { updateOffer } from './updateOffer'

/** Hands the release that a screen heard of to the prompt. */
export function UpdateNotice({ check }: { check: LatestRelease | null }) {
  const latest = check?.latest
  useEffect(() => {
    if (latest) updateOffer.setApk(latest.downloadUrl ?? null, latest.notes?.[0] ?? null)
  }, [latest])
  return null
}
