import { msSince } from './msSince'

/** A barcode reader types a key every few milliseconds, a person hardly ever two within this time. */
export const READER_MS = 50

/** No code is shorter, and what somebody types that fast by chance is. */
export const SHORTEST_CODE = 4

/** A code that came while one screen gave way to the next; later it would surprise another customer. */
const EARLY_MS = 8000

type TakeCode = (code: string) => void

/** Whoever opened last is in front, and gets what is read. */
const takers: TakeCode[] = []
const watchers = new Set<() => void>()
let early: { code: string; at: number }[] = []

/** Takes what a reader types anywhere on the screen, until the answer is called. */
export function takeCodes(take: TakeCode): () => void {
  takers.push(take)
  tellWatchers()
  const waiting = early.filter(({ at }) => msSince(at) < EARLY_MS)
  early = []
  for (const { code } of waiting) take(code)
  return () => {
    const place = takers.indexOf(take)
    if (place >= 0) takers.splice(place, 1)
    tellWatchers()
  }
}

function tellWatchers(): void {
  for (const tell of watchers) tell()
}

/** For those who show something only while codes are taken. */
export function watchTakers(tell: () => void): () => void {
  watchers.add(tell)
  return () => watchers.delete(tell)
}

export const areCodesTaken = (): boolean => takers.length > 0

/** Hands a code to whoever is in front. */
export const giveCode = (code: string): void => takers.at(-1)?.(code)

/** Keeps a code for the screen that is about to open. */
export function giveNext(code: string): void {
  early = [...early, { code, at: Date.now() }]
}
