import { trf } from '#/i18n/tr'
import { restStations } from '#/store/database'
import type { SentKot } from '../orders/tickets'
import { escposKot } from '../slips/escposKot'
import { printForStation } from '../slips/printForStation'
import { parcelOf } from '../orders/parcelOf'

type CourseOf = (dishId: string) => number | null

/** Prints the tickets one after the other, and tells of each what became of it. */
export async function printKots(
  sent: readonly SentKot[],
  where: string,
  flag: string | null,
  courseOf: CourseOf = () => null,
): Promise<string[]> {
  const stations = await restStations.query().fetch()
  const said: string[] = []
  for (const { kot, stationId, items } of sent) {
    const ticket = {
      kotNumber: kot.kotNumber,
      stationName: stations.find(({ id }) => id === stationId)?.name ?? null,
      where,
      at: kot.createdAt,
      flag,
      bringTo: await parcelOf(kot),
      items: items.map(({ id, name, qty, note }) => {
        const course = courseOf(id)
        const notes = [course && `Course ${course}`, note].filter(Boolean)
        return { name, qty, note: notes.join(' · ') || null }
      }),
    }
    said.push(
      await printForStation({
        stationId,
        bytes: (paperMm) => escposKot(ticket, paperMm),
        label: trf('KOT {0}', kot.kotNumber),
        share: false,
      }),
    )
  }
  return said
}

/** The same while the waiter goes on: what is said at once is replaced by what became of the tickets. */
export function printKotsLater(
  sent: readonly SentKot[],
  where: string,
  note: (text: string) => void,
  flag: string | null,
  courseOf?: CourseOf,
): string[] {
  if (sent.length === 0) return []
  printKots(sent, where, flag, courseOf).then(
    (said) => note(said.join('\n')),
    () => {
      // The board has the tickets all the same.
    },
  )
  const numbers = sent.map(({ kot }) => kot.kotNumber).join(', ')
  return [trf('KOT {0} sent to the kitchen.', numbers)]
}
