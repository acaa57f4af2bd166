import { searchText } from '../../billing/searchText'

/** Before the digits of a phone number. It stands in no name: a search makes every blank a plain one. */
const PHONE = '\t'

interface Party {
  name: string
  aliases: string | null
  phone: string | null
}

/**
 * What a search of parties compares, in one text that SQLite can look through: their names as they are in every
 * script, and the digits of their phone.
 */
export const soughtAs = ({ name, aliases, phone }: Party): string =>
  [searchText(name), searchText(aliases ?? ''), PHONE + (phone ?? '').replace(/\D/g, '')].join('\n')

/** The patterns that find it. */
export const nameSought = (typed: string): string => `%${searchText(typed.trim())}%`
export const digitsSought = (digits: string): string => `%${PHONE}%${digits}%`
