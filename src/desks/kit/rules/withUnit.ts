import { trimQty } from '#/documents/rules/savedLine'

/** "12.5 kg" for "12.500" */
export const withUnit = (quantity: string, unit: string | null | undefined): string =>
  [quantity && trimQty(quantity), unit].filter(Boolean).join(' ')
