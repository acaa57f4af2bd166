import type { KarigarJob } from '../client'

type Labour = Pick<KarigarJob['totals'], 'labourPaise' | 'gstPaise' | 'labourWithGstPaise'>

/** "₹23,205.00 + ₹1,160.25 = ₹24,365.25"; the labour alone where no GST comes on it. */
export const labourText = (
  { labourPaise, gstPaise, labourWithGstPaise }: Labour,
  money: (paise: number) => string,
): string =>
  gstPaise > 0
    ? `${money(labourPaise)} + ${money(gstPaise)} = ${money(labourWithGstPaise)}`
    : money(labourPaise)
