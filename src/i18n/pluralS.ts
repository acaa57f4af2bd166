import { getLang } from './tr'

/** What English puts behind a noun after a number, for a text like "{0} day{1}"; the others put nothing. */
export const pluralS = (count: number): string => (getLang() === 'en' && count !== 1 ? 's' : '')
