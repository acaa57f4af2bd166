import { isOffered } from '../../server/core/guide/weigh/offered'
import type { Learned } from '../../server/core/guide/weigh/weights'
import type { Sample } from './samples'
import { screensOf, SHOP_NAMES } from './shops'

const ROUNDS = 12
const STEP = 0.5
/** A sign that was seen once tells of that one question, and of no other. */
const LEAST_SEEN = 2
const HARDLY = 1e-4

interface Example {
  signs: readonly number[]
  counts: readonly number[]
  right: ReadonlySet<number>
  trade: string
}

/**
 * Learns what every sign says for each answer: after each question the weights of the right answers grow, and those of
 * the others shrink, by as much as they were wrong. A shop's questions teach nothing of what it cannot be answered.
 */
export function train(samples: readonly Sample[]): Learned {
  const seen = new Map<string, number>()
  for (const { signs } of samples) {
    for (const sign of signs.keys()) seen.set(sign, (seen.get(sign) ?? 0) + 1)
  }
  const signs = [...seen].flatMap(([sign, times]) => (times < LEAST_SEEN ? [] : sign))
  const places = new Map(signs.map((sign, at) => [sign, at]))
  const keys = [...new Set(samples.flatMap((sample) => sample.keys))].toSorted()
  const examples = samples.map((sample): Example => {
    const known = [...sample.signs].flatMap(([sign, count]) => {
      const at = places.get(sign)
      return at === undefined ? [] : [{ at, count }]
    })
    const length = Math.hypot(...known.map(({ count }) => count)) || 1
    return {
      signs: known.map(({ at }) => at),
      counts: known.map(({ count }) => count / length),
      right: new Set(sample.keys.map((key) => keys.indexOf(key))),
      trade: sample.trade,
    }
  })
  const offered = new Map(
    SHOP_NAMES.map((trade) => {
      const screens = new Set(screensOf(trade).map(({ id }) => id))
      return [trade, keys.map((key) => isOffered(key, (id) => screens.has(id)))]
    }),
  )

  const many = keys.length
  const weights = new Float32Array(signs.length * many)
  const moved = new Float32Array(signs.length * many).fill(1e-3)
  const shares = new Float64Array(many)
  for (let round = 0; round < ROUNDS; round += 1) {
    for (const example of shuffled(examples, round)) {
      weighAll(example, weights, offered.get(example.trade)!, shares)
      const right = [...example.right].reduce((sum, key) => sum + shares[key]!, 0)
      for (let key = 0; key < many; key += 1) {
        const isRight = example.right.has(key)
        const meant = !isRight ? 0 : right > 0 ? shares[key]! / right : 1 / example.right.size
        const wrong = shares[key]! - meant
        if (Math.abs(wrong) < HARDLY) continue
        example.signs.forEach((sign, at) => {
          const place = sign * many + key
          const slope = wrong * example.counts[at]! + HARDLY * weights[place]!
          moved[place]! += slope * slope
          weights[place]! -= (STEP * slope) / Math.sqrt(moved[place]!)
        })
      }
    }
  }
  return {
    keys,
    signs: new Map(
      signs.map((sign, at) => {
        const own = keys.map((_, key) => [key, weights[at * many + key]!] as const)
        return [sign, own.filter(([, weight]) => weight !== 0)]
      }),
    ),
  }
}

/** The share of each answer, as the server weighs them. */
function weighAll(
  { signs, counts }: Example,
  weights: Float32Array,
  offered: readonly boolean[],
  shares: Float64Array,
): void {
  const many = shares.length
  shares.fill(0)
  signs.forEach((sign, at) => {
    for (let key = 0; key < many; key += 1)
      shares[key]! += weights[sign * many + key]! * counts[at]!
  })
  let all = 0
  for (let key = 0; key < many; key += 1) {
    shares[key] = offered[key] ? Math.exp(shares[key]!) : 0
    all += shares[key]!
  }
  for (let key = 0; key < many; key += 1) shares[key]! /= all
}

/** In another order each round, and in the same ones in every run. */
function shuffled<One>(all: readonly One[], round: number): One[] {
  const step = 7919 + 2 * round
  const order = all.map((one, at) => ({ one, place: (at * step + round * 104_729) % 1_000_003 }))
  return order.toSorted((a, b) => a.place - b.place).map(({ one }) => one)
}
