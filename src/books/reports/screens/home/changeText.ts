import { tr } from '#/i18n/tr'

/** Beside a day with next to no sale any other looks endless, and the figure says nothing. */
const MOST_PERCENT = 999

/** How much more or less it is, such as "▲ 50% vs yesterday". */
export function changeText(percent: number, than: string): string {
  const change = Math.abs(percent)
  const words = change > MOST_PERCENT ? tr('over 999%') : `${change}%`
  return `${percent < 0 ? '▼' : '▲'} ${words} ${than}`
}
