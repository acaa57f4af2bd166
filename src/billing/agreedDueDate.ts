import { indiaDay, startOfDay } from './indiaDay'
import { addDays } from './lawDays'

/** The first moment of the day by which a customer pays a bill, as it was agreed with them; null without terms. */
export function agreedDueDate(
  invoiceDate: number,
  termsDays: number | null | undefined,
): number | null {
  const day = termsDays == null ? null : addDays(indiaDay(invoiceDate), termsDays)
  return day === null ? null : startOfDay(day)
}
