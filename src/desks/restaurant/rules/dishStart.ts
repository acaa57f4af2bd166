import { TABLE_SERVICE_SAC } from '#/billing/tableService'

const DISH_GST_BPS = 500

interface NewItem {
  editing: boolean
  variant: boolean
  /** The code that whoever opens the form knows already. */
  givenHsn: string | null | undefined
}

/** What a new dish starts with: it is a service, at the restaurants' rate. */
export const dishStart = (
  trade: string | null,
  { editing, variant, givenHsn }: NewItem,
): { hsn: string; gstBps: number } | null =>
  trade === 'restaurant' && !editing && !variant && !givenHsn?.trim()
    ? { hsn: TABLE_SERVICE_SAC, gstBps: DISH_GST_BPS }
    : null
