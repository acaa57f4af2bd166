import { globSync, readFileSync } from 'node:fs'
import { SourceMap } from 'node:module'
import { join } from 'node:path'
import { type AppName, build } from '../lib/builds'

export type Bundle = { code: string; path: string }

export async function bundleOf(app: AppName): Promise<Bundle> {
  const folder = await build(app, 'android')
  const [name] = globSync('_expo/static/js/android/*.js', { cwd: folder })
  if (!name) throw new Error(`The ${app} application for Android has no script in ${folder}`)
  const path = join(folder, name)
  return { path, code: readFileSync(path, 'utf8') }
}

/** What went wrong, with the project's own lines instead of those of the bundle. */
export function explained(fault: string, { path }: Bundle): string {
  const map = new SourceMap(JSON.parse(readFileSync(`${path}.map`, 'utf8')))
  const places = [...fault.matchAll(/:(\d+):(\d+)\)?$/gm)]
    .map(([, line, column]) => map.findOrigin(Number(line), Number(column)))
    .flatMap((origin) => ('fileName' in origin ? [origin] : []))
    .filter(({ fileName }) => !fileName.includes('node_modules/'))
    .map(({ fileName, lineNumber }) => `    at ${fileName.replace(/^\//, '')}:${lineNumber}`)
  return [fault.split(/\n\s+at /)[0], ...places].join('\n')
}
