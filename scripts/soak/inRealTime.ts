import { folder } from '#/platform/files.node.js'
import type { Driver } from '#/store/engine/driver'
import type { Surroundings } from './bundle'

/** What the application finds around it on this machine: the real clock, and no network. */
export function inRealTime(openApplicationFile: () => Promise<Driver>): Surroundings {
  const secrets = new Map<string, string>()
  return {
    host: {
      secureStore: {
        get: async (key) => secrets.get(key) ?? null,
        set: async (key, value) => void secrets.set(key, value),
        del: async (key) => void secrets.delete(key),
      },
      networkState: async () => ({ connected: true, reachable: true }),
      openApplicationFile,
      documents: folder(),
    },
    setTimeout: (work, ms) => Number(setTimeout(work, ms)),
    clearTimeout: (timer) => clearTimeout(timer),
    setInterval: (work, ms) => Number(setInterval(work, ms)),
    clearInterval: (timer) => clearInterval(timer),
    Date,
    crypto,
    fetch: () => Promise.reject(new TypeError('no network')),
    console,
  }
}

/** A session of the owner of one shop, always the same. */
export const OWNER_TOKEN = `x.${btoa('{"sub":"u","businessId":"b"}')}.x`
