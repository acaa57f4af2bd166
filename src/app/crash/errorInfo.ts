import { scrubText } from './scrub'

export interface ErrorInfo {
  name: string
  message: string
  stack: string
}

export interface StackFrame {
  function?: string
  filename: string
  lineno: number
  colno?: number
}

/** An object's fields stay out of it: they could name a customer. */
const asText = (value: unknown): string => String(value)

/** Anything can be thrown, not only errors. */
export function infoOf(value: unknown): ErrorInfo {
  if (typeof value !== 'object' || value === null) {
    return { name: 'Error', message: asText(value ?? 'unknown'), stack: '' }
  }
  const { name, message, stack }: Partial<Record<keyof ErrorInfo, unknown>> = value
  return {
    name: typeof name === 'string' && name ? name : 'Error',
    message: typeof message === 'string' ? message : asText(value),
    stack: typeof stack === 'string' ? stack : '',
  }
}

const MAX_LINES = 60
const PLACE = String.raw`(.+?):(\d+)(?::(\d+))?\)?\s*$`
/** `at work (index.bundle:10:5)` */
const AT_FRAME = new RegExp(String.raw`^\s*at\s+(?:(.*?)\s+\()?${PLACE}`)
/** `work@index.bundle:10:5` */
const NAME_FRAME = new RegExp(String.raw`^\s*([^@\s]*)@${PLACE}`)

function frameOf(line: string): StackFrame[] {
  const [, name = '', file = '', row, column] = AT_FRAME.exec(line) ?? NAME_FRAME.exec(line) ?? []
  if (row === undefined) return []
  const called = scrubText(name, 80)
  return [
    {
      ...(called ? { function: called } : {}),
      filename: scrubText(file.replace(/[?#].*$/, ''), 200),
      lineno: Number(row),
      ...(column === undefined ? {} : { colno: Number(column) }),
    },
  ]
}

/** The calls of a stack text, the innermost last. */
export const stackFrames = (stack: string): StackFrame[] =>
  stack.split(/\r?\n/).slice(0, MAX_LINES).flatMap(frameOf).toReversed()
