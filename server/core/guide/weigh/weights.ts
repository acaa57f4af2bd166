import { readFileSync } from 'node:fs'
import { join } from 'node:path'

/** What a sign says for answers, by their places among the keys. */
type Says = readonly (readonly [key: number, weight: number])[]

export interface Weights {
  readonly keys: readonly string[]
  readonly signs: { readonly get: (sign: string) => Says | undefined }
}

export interface Learned extends Weights {
  readonly signs: ReadonlyMap<string, Says>
}

export const WEIGHTS_FILE = join(import.meta.dirname, 'weights.txt')
/** Weights are written as whole numbers. */
const SCALE = 8
const MOST = 60
/** Smaller ones change no answer, and there are millions of them. */
const LEAST = 0.5
const FIRST = 0x1_00

/** One letter for the answer and one for the weight: there are a hundred thousand of them. */
export function writeWeights({ keys, signs }: Learned): string {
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

function unpacked(written: string): Says {
  const weights: (readonly [number, number])[] = []
  for (let at = 0; at < written.length; at += 2) {
    const weight = written.charCodeAt(at + 1) - FIRST - MOST
    weights.push([written.charCodeAt(at) - FIRST, weight / SCALE])
  }
  return weights
}

/** A question has some hundred signs: all of them unpacked would keep the first one waiting. */
function readWeights(text: string): Weights {
  const [keys = '', ...lines] = text.trimEnd().split('\n')
  const signs = new Map(
    lines.map((line) => {
      const at = line.lastIndexOf('\t')
      return [line.slice(0, at), line.slice(at + 1)] as const
    }),
  )
  const get = (sign: string) => {
    const written = signs.get(sign)
    return written === undefined ? undefined : unpacked(written)
  }
  return { keys: keys.split(' '), signs: { get } }
}

let known: Weights | null = null

export const learnedWeights = (): Weights =>
  (known ??= readWeights(readFileSync(WEIGHTS_FILE, 'utf8')))
