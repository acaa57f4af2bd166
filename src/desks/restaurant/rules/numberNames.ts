export interface Ticket {
  kotNumber: number
  deviceTag?: string | null
}

interface Token {
  tokenNumber: number | null
  deviceTag?: string | null
}

/** Each phone counts what it has heard: without its tag, two tables would be called by one number. */
const named = (number: number | null, tag: string | null | undefined): string =>
  [number ?? '—', tag].filter(Boolean).join(' ')

/** "12 M2" */
export const kotName = ({ kotNumber, deviceTag }: Ticket): string => named(kotNumber, deviceTag)

/** "5 M2" */
export const tokenName = ({ tokenNumber, deviceTag }: Token): string =>
  named(tokenNumber, deviceTag)
