import { getLang } from '#/i18n/tr'
import { dateText } from '#/ui/dates'

/** "1 Apr — 30 Apr" */
export const periodText = ({ from, to }: { from: string; to: string }): string =>
  [from, to].map((day) => dateText(day, getLang(), { year: false })).join(' — ')
