import { trk } from '#/i18n/tr'

const KINDS: Readonly<Record<string, string>> = {
  GOLD: trk('Gold'),
  SILVER: trk('Silver'),
  PLATINUM: trk('Platinum'),
}
export const kindWord = (kind: string): string => KINDS[kind] ?? trk('Other item')

const STATUSES: Readonly<Record<string, string>> = {
  HELD: trk('In hand'),
  MELTED: trk('Melted'),
  SOLD: trk('Sold'),
}
export const statusWord = (status: string): string => STATUSES[status] ?? trk('Void')
