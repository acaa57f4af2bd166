import { readFileSync } from 'node:fs'
import { join } from 'node:path'

/** What every sign says for each answer, by the answer's place among the keys. */
export interface Weights {
  readonly keys: readonly string[]
  readonly signs: ReadonlyMap<string, readonly (readonly [key: number, weight: number])[]>
}

export const WEIGHTS_FILE = join(import.meta.dirname, 'weights.txt')
/** Weights are written as whole numbers. */
const SCALE = 8
const MOST = 60
/** Smaller ones change no answer, and there are millions of them. */
const LEAST = 0.5
const FIRST = 0x1_00

/** One letter for the answer and one for the weight: there are a hundred thousand of them. */
export function writeWeights({ keys, signs }: Weights): string {
  const letter = (number: number) => String.fromCharCode(FIRST + number)
  const lines = [...signs].flatMap(([sign, weights]) => {
    const written = weights.flatMap(([key, weight]) => {
      const whole = Math.max(-MOST, Math.min(MOST, Math.round(weight * SCALE)))
      return Math.abs(weight) < LEAST ? [] : letter(key) + letter(whole + MOST)
    })
    return written.length > 0 ? `${sign}\t${written.join('')}` : []
  })
  return `${keys.join(' ')}\n${lines.toSorted().join('\n')}\n`
}

function readWeights(text: string): Weights {
  const [keys = '', ...lines] = text.trimEnd().split('\n')
  const signs = new Map(
    lines.map((line) => {
      const at = line.lastIndexOf('\t')
      const codes = Array.from(line.slice(at + 1), (one) => one.charCodeAt(0) - FIRST)
      const weights = codes.flatMap((code, place) =>
        place % 2 === 0 ? [[code, ((codes[place + 1] ?? MOST) - MOST) / SCALE] as const] : [],
      )
      return [line.slice(0, at), weights] as const
    }),
  )
  return { keys: keys.split(' '), signs }
}

let known: Weights | null = null

export const learnedWeights = (): Weights =>
  (known ??= readWeights(readFileSync(WEIGHTS_FILE, 'utf8')))
