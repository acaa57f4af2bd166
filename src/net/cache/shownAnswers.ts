import { msSince } from '#/platform/msSince'

/** Kept answers that screens have shown, by when that was, and how each is forgotten. */
const shown = new Map<string, { at: number; forget: () => Promise<void> }>()

export function noteShown(name: string, forget: () => Promise<void>): void {
  shown.set(name, { at: Date.now(), forget })
}

/** For a screen that broke: nothing that it was built from may break it again. */
export async function forgetShownSince(time: number): Promise<void> {
  const since = msSince(time)
  for (const [name, { at, forget }] of shown) {
    if (msSince(at) > since) continue
    shown.delete(name)
    await forget().catch(() => {
      // The server's answer takes its place all the same.
    })
  }
}
