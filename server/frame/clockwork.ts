import { indiaDay } from '#/billing/indiaDay'
import type { Area } from './area'
import type { Database } from './database'
import { endAnswers } from './keptAnswers'
import { Shop } from './shop'

let lastDay = ''

/**
 * Does for every shop what goes by the clock. What fails in one shop, or in one area, is told here and
 * tried again the next minute; the others go on.
 */
export function runClockwork(db: Database, areas: readonly Area[]): void {
  const isNewDay = indiaDay(db.now()) !== lastDay
  lastDay = indiaDay(db.now())
  const shops = db.rows<{ id: string }>(`SELECT id FROM records WHERE kind = 'business'`)
  for (const { id } of shops) {
    const works = areas.flatMap(({ everyMinute }) => everyMinute ?? [])
    if (isNewDay) works.push(() => endAnswers(db, id))
    for (const work of works) {
      try {
        db.transaction(() => work(new Shop(db, id)))
      } catch (failure) {
        console.error(`What goes by the clock failed in shop ${id}`, failure)
      }
    }
  }
}
