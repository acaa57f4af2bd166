import { buildApplication } from './soak/bundle'
import { runDay } from './soak/run'

const [first = '1', count = '1'] = process.argv.slice(2)
const start = await buildApplication()
const began = Date.now()
for (let seed = Number(first); seed < Number(first) + Number(count); seed++) {
  const { problems, log } = await runDay(seed, start)
  if (problems.length === 0 && !process.env.SOAK_LOG) continue
  if (process.env.SOAK_LOG) console.log(log.join('\n'))
  console.log(`seed ${seed}\n  ${problems.slice(0, 8).join('\n  ')}`)
}
console.log(`${count} in ${Date.now() - began} ms`)
