import type { Outcome } from '../runDay'
import { DEEDS } from './deeds'
import { type Life, openShop } from './life'
import { FIGURES } from './places'

const DAY = 86_400_000
const OPENS = 4 * 3_600_000
const DAYS = 21

const BY_HOW_OFTEN = Object.entries(DEEDS).flatMap(([name, [often]]) =>
  Array.from({ length: often }, () => name),
)

/** Each figure that is not the same wherever it is told, with what each place says. */
async function differencesIn(life: Life): Promise<string[]> {
  const found: string[] = []
  life.answers.clear()
  for (const [figure, places] of Object.entries(FIGURES)) {
    const said: [place: string, paise: number][] = []
    for (const [place, ask] of Object.entries(places)) {
      const paise = await ask(life)
      if (paise !== null) said.push([place, paise])
    }
    if (new Set(said.map(([, paise]) => paise)).size <= 1) continue
    const sums = said.map(([place, paise]) => `\n    ${(paise / 100).toFixed(2)} ${place}`)
    found.push(`${life.name}, ${life.today()}: ${figure}${sums.join('')}`)
  }
  return found
}

/**
 * Some weeks of the shop of this seed. All places are asked every seventh evening, or after each deed: the last one in the
 * log then made them differ.
 */
export async function liveWeeks(
  seed: number,
  asksAlways = false,
): Promise<Outcome & Pick<Life, 'tried' | 'done'>> {
  const life = await openShop(seed)
  const { clock, random, log, tried, done } = life
  let problems: string[] = []
  for (let day = 1; day <= DAYS && problems.length === 0; day++) {
    for (let left = random.whole(2, 6); left > 0 && problems.length === 0; left--) {
      clock.now += random.whole(1, 90) * 60_000
      const name = random.pick(BY_HOW_OFTEN)!
      log.push(`${life.today()} ${name}`)
      await DEEDS[name]![1](life)
      if (asksAlways || (left === 1 && day % 7 === 0)) problems = await differencesIn(life)
    }
    clock.now += DAY - ((clock.now - OPENS) % DAY)
  }
  return { problems, log, tried, done }
}
