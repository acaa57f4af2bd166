import type { SentKot } from '../orders/tickets'

type CourseOf = (dishId: string) => number | null

/** Prints the tickets one after the other, and tells of each what became of it. */
export const printKots = async (
  _sent: readonly SentKot[],
  _where: string,
  _flag: string | null,
  _courseOf?: CourseOf,
): Promise<string[]> => []

/** The same while the waiter goes on: what is said at once is replaced by what became of the tickets. */
export const printKotsLater = (
  _sent: readonly SentKot[],
  _where: string,
  _note: (text: string) => void,
  _flag: string | null,
  _courseOf?: CourseOf,
): string[] => []
