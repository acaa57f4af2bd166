import { spawnSync } from 'node:child_process'
import { globSync } from 'node:fs'

// One after the other: two measures at once would disturb each other.
const wanted = process.argv.slice(2)
const files = globSync('bench/*.ts').filter(
  (file) => wanted.length === 0 || wanted.some((word) => file.includes(word)),
)
if (files.length === 0) console.log('There is nothing to measure by that name in bench/.')

for (const file of files.toSorted()) {
  console.log(`\n── ${file}`)
  const { status } = spawnSync('tsx', [file], { stdio: 'inherit' })
  if (status !== 0) process.exitCode = 1
}
