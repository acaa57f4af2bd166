/*
 * Runs the project's checks together and prints one report for those that found something. Outside
 * tools run as child processes, while the project's own checks work on sources read once into
 * memory. A check gives its faults as text, and empty text means that it passed. The linter's
 * single run feeds both the `lint` and the `phone` report, and the type check waits for it.
 */
import { existsSync, readFileSync } from 'node:fs'
import { checkPhone } from './check/phone'
import { checkRefusals, readServerSources } from './check/refusals'
import { OWNERS_SETTINGS } from './check/ownersSettings'
import { checkSettings } from './check/settings'
import { readSources } from './check/sources'
import { checkTexts, translatedTexts } from './check/texts'
import { onEnd } from './lib/onEnd'
import { run } from './lib/run'

type Report = { name: string; faults: string }

async function format(): Promise<string> {
  const { ok, output } = await run('oxfmt', ['--check', '.'])
  return ok ? '' : `${output.trim()}\nnpm run format mends it.`
}

interface Diagnostic {
  message: string
  code: string
  help?: string
  filename: string
  labels: { span: { offset: number; line: number; column: number } }[]
}

interface Linted {
  faults: string
  numbers: Map<string, number[]>
}

/**
 * Findings under this code are no faults of the linter's; they are handed to the phone's check.
 */
const NUMBER_CONDITION = 'typescript(strict-boolean-expressions)'

/**
 * Takes the first label alone for the place; a finding without labels gets the file name only.
 */
const faultOf = ({ message, code, help, filename, labels: [label] }: Diagnostic) => {
  const place = label ? `:${label.span.line}:${label.span.column}` : ''
  return `${filename}${place} ${message} ${code}${help ? `\n    ${help}` : ''}`
}

/** Types take the linter long, so one run finds its own faults and what the phone's check asks for. */
async function lint(): Promise<Linted> {
  const { output } = await run('oxlint', [
    '--type-aware',
    '--report-unused-disable-directives',
    '-c',
    '.oxlintrc.check.json',
    '-f',
    'json',
  ])
  // It has a helper for the types, and tells in plain words how that one ended.
  if (!output.startsWith('{')) throw new Error(`The linter gave no list of faults. ${output}`)
  const { diagnostics } = JSON.parse(output) as { diagnostics: Diagnostic[] }
  // For each file, where its conditions on numbers start, counted in characters. A '₹' before one
  // is three bytes but one character, so the byte offset would point too far.
  const numbers = new Map<string, number[]>()
  for (const { code, filename, labels } of diagnostics) {
    const [label] = labels
    if (!label || code !== NUMBER_CONDITION) continue
    // The linter counts bytes, the parser counts characters.
    const before = readFileSync(filename).subarray(0, label.span.offset).toString().length
    numbers.set(filename, [...(numbers.get(filename) ?? []), before])
  }
  const faults = diagnostics.filter(({ code }) => code !== NUMBER_CONDITION).map(faultOf)
  return { faults: faults.join('\n'), numbers }
}

/**
 * Two configurations are checked, and what both complain of is told once: lines of the second run
 * that the first also printed are dropped.
 */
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
    '--config',
    'scripts/check/imports.cjs',
    '--output-type',
    'err-long',
    // What was found last holds as long as no file has changed.
    '--cache',
    '.cache/imports',
    '--cache-strategy',
    'content',
    ...['src', 'server', 'e2e', 'bench', 'scripts'].filter((folder) => existsSync(folder)),
  ])
  if (!ok) return output
  // It reports success, too, when it could read nothing.
  const dependencies = Number(/(\d+) dependencies cruised/.exec(output)?.[1])
  // Without a match the number is NaN, which is not above 0 either, so an unreadable summary fails
  // too.
  return dependencies > 0 ? '' : `No import was looked at.\n${output}`
}

/**
 * A check that throws becomes a report with the error's message as its fault, so the others still
 * get to tell theirs.
 */
const report = async (name: string, faults: Promise<string>): Promise<Report> => ({
  name,
  faults: (await faults.catch((error: Error) => error.message)).trim(),
})

onEnd()
const started = performance.now()
/**
 * Kept as a promise and shared: if the linter breaks down, `lint` and `phone` both report it.
 */
const linted = lint()
const tools = [
  report('format', format()),
  report(
    'lint',
    linted.then(({ faults }) => faults),
  ),
  // Each of the two reads every file: together they would take 8 GB.
  report('types', linted.catch(() => {}).then(types)),
  report('imports', imports()),
]
const sources = readSources()
const serverSources = readServerSources()
const reports = await Promise.all([
  ...tools,
  report('texts', Promise.resolve(checkTexts(sources).join('\n'))),
  report(
    'refusals',
    Promise.resolve(checkRefusals(serverSources, translatedTexts(sources)).join('\n')),
  ),
  report(
    'settings',
    Promise.resolve(checkSettings([...sources, ...serverSources], OWNERS_SETTINGS).join('\n')),
  ),
  report(
    'phone',
    linted.then(({ numbers }) => checkPhone(sources, numbers).join('\n')),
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
// Set instead of exiting at once, so that the output can still be written out.
process.exitCode = failed.length > 0 ? 1 : 0
