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

/** Keeps the places of the modules that run, in the order in which they stand in the bundle. */
const NOTE_RUNS = `{
  const define = globalThis.__d;
  let place = 0;
  globalThis.modulesRun = [];
  globalThis.__d = (module, ...rest) => {
    const own = place++;
    define(function (...given) { modulesRun.push(own); module.apply(this, given); }, ...rest);
  };
}`

/** Stands before the first module without a line of its own, so that errors name the right ones. */
export const notingRuns = (code: string): string =>
  code.replace(/\n(?=__d\()/, () => `;${NOTE_RUNS.replaceAll('\n', ' ')}\n`)

const mapOf = ({ path }: Bundle) => new SourceMap(JSON.parse(readFileSync(`${path}.map`, 'utf8')))

/** The project's own files at these places. */
export function filesAt(bundle: Bundle, places: readonly number[]): string[] {
  const map = mapOf(bundle)
  const lines = bundle.code.split('\n')
  const starts = lines.flatMap((line, at) => (line.startsWith('__d(') ? at : []))
  /** The last line before the next module that comes from a file. What the bundler has added comes from none. */
  const fileOf = (place: number): string => {
    const entry = map.findEntry((starts[place + 1] ?? lines.length) - 1, 0)
    const isOwn = 'generatedLine' in entry && entry.generatedLine >= (starts[place] ?? 0)
    return isOwn ? entry.originalSource.replace(/^\//, '') : ''
  }
  return places.map(fileOf).filter((name) => name.startsWith('src/'))
}

/** What went wrong, with the project's own lines instead of those of the bundle. */
export function explained(fault: string, bundle: Bundle): string {
  const map = mapOf(bundle)
  const places = [...fault.matchAll(/:(\d+):(\d+)\)?$/gm)]
    .map(([, line, column]) => map.findOrigin(Number(line), Number(column)))
    .flatMap((origin) => ('fileName' in origin ? [origin] : []))
    .filter(({ fileName }) => !fileName.includes('node_modules/'))
    .map(({ fileName, lineNumber }) => `    at ${fileName.replace(/^\//, '')}:${lineNumber}`)
  return [fault.split(/\n\s+at /)[0], ...places].join('\n')
}
