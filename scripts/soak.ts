import { availableParallelism } from 'node:os'
import { buildApplication } from './soak/bundle'
import { liveWeeks } from './soak/figures/liveWeeks'
import { runDay } from './soak/runDay'
import { runEvening } from './soak/runEvening'
import { runMany } from './soak/runMany'

// `npm run soak` tries new days until Ctrl+C; `npm run soak -- 17` shows all that happens on day 17;
// `npm run soak -- 1 200` tries days 1 to 200 in this process; `npm run soak -- table 1 200` evenings in a restaurant;
// `npm run soak -- figures 1 200` whether shops are told each figure alike wherever it stands.
const given = process.argv.slice(2)
const kind = given[0] === 'table' || given[0] === 'figures' ? given.shift() : 'day'
const [first, count] = given.map(Number)

async function onPhones(live: typeof runDay) {
  const start = await buildApplication()
  return (seed: number) => live(seed, start)
}

if (first === undefined) {
  const workers = Math.max(1, Math.floor(availableParallelism() / 2))
  const days = 25 * workers
  let tried = 0
  for (let seed = Date.now() % 2 ** 31; ; seed += days) {
    const failures = await runMany(seed, days, workers)
    tried += days
    console.log(failures || `${tried} days, nothing lost and nothing doubled`)
  }
}

const live =
  kind === 'figures'
    ? (seed: number) => liveWeeks(seed, count === undefined)
    : await onPhones(kind === 'table' ? runEvening : runDay)
for (let seed = first; seed < first + (count ?? 1); seed++) {
  const { problems, log } = await live(seed)
  if (count === undefined) console.log(log.join('\n'))
  if (problems.length === 0) continue
  process.exitCode = 1
  console.log(`seed ${seed}\n  ${problems.slice(0, 8).join('\n  ')}`)
}
