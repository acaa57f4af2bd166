/*
 * Collects the source files under src, sorted by path and without tests or declaration files, and
 * parses each into its text and syntax tree. Offsets in that tree count into the same text.
 */
import { globSync, readFileSync } from 'node:fs'
import { basename } from 'node:path'
import { parseSync, type Program, Visitor } from 'oxc-parser'

export type Source = {
  path: string
  text: string
  program: Program
}

export const sourceOf = (path: string, text: string): Source => ({
  path,
  text,
  program: parseSync(path, text).program,
})

const isTest = (path: string) => /\.test\.tsx?$/.test(path)

export function readSources(): Source[] {
  return globSync('src/**/*.{ts,tsx}')
    .filter((path) => !isTest(path) && !basename(path).endsWith('.d.ts'))
    .sort()
    .map((path) => sourceOf(path, readFileSync(path, 'utf8')))
}

/**
 * Line and column count from 1: offset 3 in “ab\ncd” gives 2:1.
 */
export function at(source: Source, offset: number): string {
  const before = source.text.slice(0, offset).split('\n')
  return `${source.path}:${before.length}:${(before.at(-1) ?? '').length + 1}`
}

export { Visitor }
