import { trf } from '#/i18n/tr'
import { oneOf } from '#/store/clauses'
import { restKots, restStations } from '#/store/database'
import type { RestItem } from '#/store/records/restaurant'
import { isNewToServer } from '../orders/stamp'
import { markKotPrinted, type SentKot } from '../orders/tickets'
import { kotName } from '../rules/numberNames'
import { escposKot } from '../slips/escposKot'
import { printForStation } from '../slips/printForStation'
import { parcelOf } from '../orders/parcelOf'

type CourseOf = (dish: RestItem) => number | null

interface PrintedKots {
  /** What became of the tickets that have a printer. */
  said: string[]
  /** Those that the kitchen reads on its board alone. */
  onBoard: SentKot[]
}

/** Prints the tickets one after the other. */
async function printKots(
  sent: readonly SentKot[],
  where: string,
  flag: string | null,
  courseOf: CourseOf,
): Promise<PrintedKots> {
  const stations = await restStations.query().fetch()
  const done: PrintedKots = { said: [], onBoard: [] }
  for (const one of sent) {
    const { kot, stationId, items } = one
    const ticket = {
      kot: kotName(kot),
      stationName: stations.find(({ id }) => id === stationId)?.name ?? null,
      where,
      at: kot.createdAt,
      flag,
      bringTo: await parcelOf(kot),
      items: items.map((dish) => {
        const { name, qty, note } = dish
        const course = courseOf(dish)
        const notes = [course && `Course ${course}`, note].filter(Boolean)
        return { name, qty, note: notes.join(' · ') || null }
      }),
    }
    const { said, isPrinted } = await printForStation({
      stationId,
      bytes: (paperMm) => escposKot(ticket, paperMm),
      label: trf('KOT {0}', kotName(kot)),
      share: false,
    })
    if (said) done.said.push(said)
    else done.onBoard.push(one)
    if (isPrinted) await markKotPrinted(kot)
  }
  return done
}

/** Ends when the server has the tickets, and with it every board. */
const heardByServer = (sent: readonly SentKot[]): Promise<void> =>
  new Promise((resolve) => {
    const stop = restKots
      .query(
        oneOf(
          'id',
          sent.map(({ kot }) => kot.id),
        ),
      )
      .observeColumns(['unsent'], (kots) => {
        if (kots.some(({ raw }) => isNewToServer(raw))) return
        stop()
        resolve()
      })
  })

/** Hands the tickets over while the waiter goes on, and notes only what has become of them. */
export async function tellKitchen(
  sent: readonly SentKot[],
  where: string,
  note: (text: string) => void,
  flag: string | null,
  courseOf: CourseOf = () => null,
): Promise<void> {
  const { said, onBoard } = await printKots(sent, where, flag, courseOf)
  if (said.length > 0) note(said.join('\n'))
  if (onBoard.length === 0) return
  await heardByServer(onBoard)
  const numbers = onBoard.map(({ kot }) => kotName(kot)).join(', ')
  note([...said, trf('KOT {0} sent to the kitchen.', numbers)].join('\n'))
}
