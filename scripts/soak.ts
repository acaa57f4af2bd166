import { availableParallelism } from 'node:os'
import { buildApplication } from './soak/bundle'
import { runDay } from './soak/runDay'
import { runEvening } from './soak/runEvening'
import { runMany } from './soak/runMany'

// `npm run soak` tries new days until Ctrl+C; `npm run soak -- 17` shows all that happens on day 17;
// `npm run soak -- 1 200` tries days 1 to 200 in this process; `npm run soak -- table 1 200` evenings in a restaurant.
const given = process.argv.slice(2)
const isRestaurant = given[0] === 'table'
const [first, count] = given.slice(isRestaurant ? 1 : 0).map(Number)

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

const start = await buildApplication()
for (let seed = first; seed < first + (count ?? 1); seed++) {
  const { problems, log } = await (isRestaurant ? runEvening : runDay)(seed, start)
  if (count === undefined) console.log(log.join('\n'))
  if (problems.length === 0) continue
  process.exitCode = 1
  console.log(`seed ${seed}\n  ${problems.slice(0, 8).join('\n  ')}`)
}
