/** Whether the GST return of a day's month may be filed already. */
export const mayBeInFiledReturn = (day: string, today: string): boolean =>
  /^\d{4}-\d{2}-\d{2}$/.test(day) && day <= today && day.slice(0, 7) < today.slice(0, 7)
