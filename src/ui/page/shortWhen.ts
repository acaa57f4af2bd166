import { getLang } from '#/i18n/tr'
import { type Moment, dateTimeText } from '../dates'

/** 5 Apr, 3:07 pm */
export const shortWhen = (moment: Moment | null | undefined): string =>
  dateTimeText(moment, getLang(), { year: false })
