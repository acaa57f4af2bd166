/*
 * Measures how well the learning carries over to trades it has not seen. In each of six rounds it
 * trains without one group of trades, then asks the questions of that group and collects the wrong
 * answers as tab-separated lines.
 */
import { weigh } from '../../server/core/guide/weigh/weigh'
import type { Sample } from './samples'
import { screensOf, SHOP_NAMES } from './shops'
import { train } from './train'

const PARTS = 6

/** Learns from some trades and asks the others, until each has been asked. */
export function acrossTrades(samples: readonly Sample[], isAll: boolean): string {
  const wrong: string[] = []
  let asked = 0
  for (let part = 0; part < PARTS; part += 1) {
    // Round 0 leaves out the trades at 0, 6, 12 and so on, round 1 those at 1, 7, 13, so each
    // trade is left out exactly once.
    const left = new Set(SHOP_NAMES.filter((_, at) => at % PARTS === part))
    const weights = train(samples.filter(({ isGeneral, trade }) => isGeneral || !left.has(trade)))
    for (const trade of left) {
      const screens = new Set(screensOf(trade).map(({ id }) => id))
      for (const sample of samples) {
        if (sample.isGeneral || sample.trade !== trade) continue
        asked += 1
        // Only screens that this trade has are let through. The best answer counts as right if it
        // is among the sample's keys; the second is only reported.
        const [best, next] = weigh(sample.signs, weights, (id) => screens.has(id))
        if (best && sample.keys.includes(best.key)) continue
        const told = [best, next].map((one) => `${one?.key} ${one?.share.toFixed(2)}`)
        wrong.push([trade, sample.keys.join(' | '), sample.says, told.join(', ')].join('\t'))
      }
    }
  }
  // 30 wrong out of 200 asked gives 85.0.
  const share = (100 - (wrong.length / asked) * 100).toFixed(1)
  const summary = `${share} in 100 of ${asked} questions are understood in trades that taught nothing.`
  return isAll ? [...wrong, summary].join('\n') : summary
}
