/** "12.500 kg" */
export const withUnit = (quantity: string, unit: string | null | undefined): string =>
  unit ? `${quantity} ${unit}` : quantity
