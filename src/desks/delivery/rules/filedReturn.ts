import { dayPlus } from '#/billing/lawDays'

/** Whether the GST return of a day's month may be filed already. */
export const mayBeInFiledReturn = (day: string, today: string): boolean =>
  /^\d{4}-\d{2}-\d{2}$/.test(day) && day <= today && day.slice(0, 7) < today.slice(0, 7)

/** From the 12th of the next month on. Many shops never mark their returns as filed. */
export const isReturnOver = (day: string, today: string): boolean =>
  today >= `${dayPlus(`${day.slice(0, 7)}-28`, 4).slice(0, 7)}-12`
