const DISH_SAC = '996331'
const DISH_GST_BPS = 500

/** The code and the rate that a restaurant's new dish starts with. */
export const dishStart = (
  trade: string,
  item: { editing: boolean; variant: boolean; givenHsn?: string | null },
): { hsn: string; gstBps: number } | undefined =>
  trade === 'restaurant' && !item.editing && !item.variant && !item.givenHsn?.trim()
    ? { hsn: DISH_SAC, gstBps: DISH_GST_BPS }
    : undefined
