import { join } from 'node:path'
import { areaFiles } from '../areaFiles'
import type { Area } from '../frame/area'

/**
 * What the server answers. Every file below this folder that exports `answers` is part of it, so that
 * whoever adds one edits nothing here: `documents/orders.ts` with its
 * `export const answers = area({ … })` is there with the next start. `buildServer` writes the same as imports.
 */
const modules = await Promise.all(
  areaFiles().map((file): Promise<{ answers?: Area }> => import(join(import.meta.dirname, file))),
)

export const AREAS: readonly Area[] = modules.flatMap(({ answers }) => answers ?? [])
