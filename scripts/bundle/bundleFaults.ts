import { globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { texts as gu } from '#/i18n/gu'
import { texts as hi } from '#/i18n/hi'
import type { AppName } from '../lib/builds'

const TEXTS = { Hindi: hi, Gujarati: gu }
/** Short words stand in the trades' own tables too. */
const TELLING = 40

/** What a browser loads at the start, whatever language it speaks. */
function startOf(folder: string): string {
  const [entry] = globSync('_expo/static/js/web/entry-*.js', { cwd: folder })
  if (!entry) throw new Error(`${folder} has no script to start with.`)
  return readFileSync(join(folder, entry), 'utf8')
}

/** What is wrong with the size of the two applications, as a browser gets them. */
export function bundleFaults(folders: Readonly<Record<AppName, string>>): string[] {
  const [counter, full] = [startOf(folders.counter), startOf(folders.full)]
  const faults: string[] = []
  if (counter.length > full.length * 0.95) {
    faults.push(
      `The counter loads ${counter.length} characters, the full application ${full.length}: the counter holds screens that it never opens.`,
    )
  }
  if (counter.includes('/agent/guide/ask')) faults.push('The counter has no guide, and holds it.')
  for (const [app, code] of Object.entries({ counter, full })) {
    for (const [language, tables] of Object.entries(TEXTS)) {
      const loaded = tables
        .flatMap((table) => Object.values<string>(table))
        .find((text) => text.length > TELLING && code.includes(text))
      if (loaded)
        faults.push(`The ${app} application starts with texts in ${language}: “${loaded}”`)
    }
  }
  return faults
}
