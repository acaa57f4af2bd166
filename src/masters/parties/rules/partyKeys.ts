import { digitsOf } from './hasPhone'

/** What nobody else has: by each of these two records are the same customer or supplier. */
export const partyKeys = ({
  phone,
  gstin,
}: {
  phone?: string | null | undefined
  gstin?: string | null | undefined
}): string[] => [digitsOf(phone).slice(-10), (gstin ?? '').trim().toUpperCase()].filter(Boolean)
