import type { Camera } from '#/platform/camera.types'

let loading: Promise<Camera | null> | undefined
let known: Camera | null = null

async function load(): Promise<Camera | null> {
  try {
    const camera = await import('#/platform/camera')
    known = (await camera.hasCamera()) ? camera : null
  } catch {
    // Not part of this installation.
  }
  return known
}

/** The camera, or null where there is none to use. */
export const loadCamera = (): Promise<Camera | null> => (loading ??= load())

/** The same without waiting: null until it is known. */
export const knownCamera = (): Camera | null => known
