import './guide/twins'
import { writeFileSync } from 'node:fs'

/**
 * `npm run guide -- learn` learns the weights from scripts/guide/questions; `npm run guide -- trades` tells how well the
 * questions of a trade are understood by what was learned from the others.
 */
const [command = 'learn', ...args] = process.argv.slice(2)
const { samplesOf } = await import('./guide/samples')
const { train } = await import('./guide/train')
const { WEIGHTS_FILE, writeWeights } = await import('../server/core/guide/weigh/weights')
const FILES = ['asked.tsv', 'more.tsv']

if (command === 'learn') {
  const samples = await samplesOf(FILES)
  writeFileSync(WEIGHTS_FILE, writeWeights(train(samples)))
  console.log(`Learned from ${samples.length} questions.`)
} else if (command === 'trades') {
  const { acrossTrades } = await import('./guide/acrossTrades')
  console.log(acrossTrades(await samplesOf(FILES), args.includes('--all')))
}
process.exit(0)
