import type { Context } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import type { Request, UploadedFile } from './area'
import { readInput } from './input'
import { refuse } from './refusal'
import { fingerprint } from './sealed'

/** No form is nested any deeper, and what reads or writes it would run out of stack. */
const DEEPEST = 100

export interface Sent {
  body: unknown
  files: Record<string, UploadedFile>
}

export function requestOf(c: Context, { body, files }: Sent, later: (() => void)[]): Request {
  return {
    params: c.req.param(),
    query: c.req.query(),
    files,
    body: (shape) => readInput(shape, body),
    header: (name) => c.req.header(name),
    device: c.req.header('X-Device-Id') ?? null,
    madeAt: momentIn(c.req.header('X-Made-At')),
    evenIfRefused: (work) => later.push(work),
  }
}

export function momentIn(text: string | undefined): Date | null {
  const time = Date.parse(text ?? '')
  return Number.isNaN(time) ? null : new Date(time)
}

const tooLarge = (): never =>
  refuse(413, 'TOO_LARGE', 'That is too large to send. Choose a smaller picture or file.')

/** It takes no longer to unpack than a picture of 20 MB. */
const MOST_VALUES = 500_000

/** Each value but the first stands behind a comma. */
function hasMoreValuesThan(most: number, text: string): boolean {
  let commas = 0
  for (let at = text.indexOf(','); at >= 0; at = text.indexOf(',', at + 1)) {
    if (++commas > most) return true
  }
  return false
}

/**
 * What was sent, of so many bytes and values at most: more is refused before it is unpacked, and holds up nobody. Millions
 * of empty values are no larger than a picture, and would keep every till waiting for seconds.
 */
export async function readSent(
  c: Context,
  maxSize: number,
  maxValues = MOST_VALUES,
): Promise<Sent> {
  // Untouched, the rest is let in and thrown away, so that whoever sends it gets to read why.
  if (Number(c.req.header('Content-Length')) > maxSize) tooLarge()
  await bodyLimit({ maxSize, onError: tooLarge })(c, async () => undefined)
  if (c.req.header('Content-Type')?.startsWith('multipart/form-data')) return readForm(c)
  const text = await c.req.text()
  if (hasMoreValuesThan(maxValues, text)) tooLarge()
  const body = text ? parsed(text) : {}
  if (isDeeperThan(DEEPEST, body)) notWhole()
  return { body, files: {} }
}

/** Tells whether two requests say the same, in whatever order they name their fields. */
export const contentsOf = ({ body, files }: Sent): string =>
  fingerprint(
    JSON.stringify(body, inOrder),
    ...Object.entries(files).flatMap(([name, { bytes }]) => [name, bytes]),
  )

async function readForm(c: Context): Promise<Sent> {
  const form = await c.req.formData().catch(() => notWhole())
  const body: Record<string, string> = {}
  const files: Record<string, UploadedFile> = {}
  for (const [name, part] of form) {
    if (typeof part === 'string') body[name] = part
    else {
      const bytes = new Uint8Array(await part.arrayBuffer())
      files[name] = { name: part.name, type: part.type, bytes }
    }
  }
  return { body, files }
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return notWhole()
  }
}

const notWhole = (): never =>
  refuse(400, 'BAD_JSON', 'That request did not arrive whole. Try again.')

function isDeeperThan(levels: number, value: unknown): boolean {
  let level = [value]
  for (let depth = 0; level.length > 0; depth++) {
    if (depth > levels) return true
    level = level.flatMap((each) => (each && typeof each === 'object' ? Object.values(each) : []))
  }
  return false
}

function inOrder(_: string, value: unknown): unknown {
  if (!value || typeof value !== 'object' || Array.isArray(value)) return value
  return Object.fromEntries(Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1)))
}
