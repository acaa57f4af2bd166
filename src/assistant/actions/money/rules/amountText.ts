import { paiseToInput } from '#/billing/units'

/** An amount that was said, as the box holds it. */
export const amountText = (paise: number | null | undefined): string =>
  paise === null || paise === undefined ? '' : paiseToInput(paise)
