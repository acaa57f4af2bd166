import { existsSync, readFileSync } from 'node:fs'
import { checkPhone } from './check/phone'
import { readSources } from './check/sources'
import { checkTexts } from './check/texts'
import { onEnd } from './lib/onEnd'
import { run } from './lib/run'

type Report = { name: string; faults: string }

async function format(): Promise<string> {
  const { ok, output } = await run('oxfmt', ['--check', '.'])
  return ok ? '' : `${output.trim()}\nnpm run format mends it.`
}

async function lint(): Promise<string> {
  const { ok, output } = await run('oxlint', [
    '--type-aware',
    '--deny-warnings',
    '--report-unused-disable-directives',
  ])
  return ok ? '' : output
}

async function types(): Promise<string> {
  const [phone, web] = await Promise.all([
    run('tsc', ['--noEmit', '--pretty', 'false']),
    run('tsc', ['--noEmit', '--pretty', 'false', '-p', 'tsconfig.web.json']),
  ])
  const known = new Set(phone.output.split('\n'))
  const webOnly = web.output.split('\n').filter((line) => !known.has(line))
  if (phone.ok && web.ok) return ''
  return [phone.output, webOnly.length > 0 && 'In the browser’s files:', ...webOnly]
    .filter(Boolean)
    .join('\n')
}

async function imports(): Promise<string> {
  const { ok, output } = await run('depcruise', [
    ...['--config', 'scripts/check/imports.cjs', '--output-type', 'err-long'],
    ...['src', 'server', 'e2e', 'bench', 'scripts'].filter((folder) => existsSync(folder)),
  ])
  if (!ok) return output
  // It reports success, too, when it could read nothing.
  const dependencies = Number(/(\d+) dependencies cruised/.exec(output)?.[1])
  return dependencies > 0 ? '' : `No import was looked at.\n${output}`
}

type Diagnostic = { filename: string; labels: { span: { offset: number } }[] }

async function numberConditions(): Promise<Map<string, number[]>> {
  const config = 'scripts/check/numberConditions.oxlintrc.json'
  const { output } = await run('oxlint', ['--type-aware', '-c', config, '-f', 'json', 'src'])
  const { diagnostics } = JSON.parse(output) as { diagnostics: Diagnostic[] }
  const found = new Map<string, number[]>()
  for (const { filename, labels } of diagnostics) {
    const [label] = labels
    if (!label || !filename.endsWith('.tsx')) continue
    // The linter counts bytes, the parser counts characters.
    const before = readFileSync(filename).subarray(0, label.span.offset).toString().length
    found.set(filename, [...(found.get(filename) ?? []), before])
  }
  return found
}

const report = async (name: string, faults: Promise<string>): Promise<Report> => ({
  name,
  faults: (await faults).trim(),
})

onEnd()
const started = performance.now()
const numbers = numberConditions()
const tools = [
  report('format', format()),
  report('lint', lint()),
  report('types', types()),
  report('imports', imports()),
]
const sources = readSources()
const reports = await Promise.all([
  ...tools,
  report('texts', Promise.resolve(checkTexts(sources).join('\n'))),
  report(
    'phone',
    numbers.then((found) => checkPhone(sources, found).join('\n')),
  ),
])

const failed = reports.filter(({ faults }) => faults !== '')
for (const { name, faults } of failed) console.log(`── ${name}\n${faults}\n`)
const seconds = ((performance.now() - started) / 1000).toFixed(1)
const names = (list: Report[]) => list.map(({ name }) => name).join(', ')
console.log(
  failed.length > 0
    ? `Check failed: ${names(failed)} (${seconds} s)`
    : `Checked ${names(reports)} (${seconds} s)`,
)
process.exitCode = failed.length > 0 ? 1 : 0
