import { getLang } from '#/i18n/tr'
import { dateText } from '#/ui/dates'

/** A bill's day, of two digits so that the days of a list stand under each other. */
export const fmtDate = (date: number | string): string => dateText(date, getLang(), { pad: true })
