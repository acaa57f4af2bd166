import { copyFileSync, globSync, mkdirSync } from 'node:fs'
import { basename, join } from 'node:path'
import { ROOT } from '../packages.mjs'

const PACKAGES = join(ROOT, 'node_modules')

/** What the browser's text reader loads when a paper is scanned; else it would ask other machines. */
export function addReaderFiles(build: string): void {
  const folder = join(build, 'reader')
  mkdirSync(folder)
  const files = globSync(
    [
      'tesseract.js/dist/worker.min.js',
      'tesseract.js-core/tesseract-core{,-simd,-relaxedsimd}-lstm.wasm.js',
      '@tesseract.js-data/{eng,hin}/4.0.0_best_int/*.traineddata.gz',
    ],
    { cwd: PACKAGES },
  )
  for (const file of files) copyFileSync(join(PACKAGES, file), join(folder, basename(file)))
}
