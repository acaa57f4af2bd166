const AS_THE_SHOP_WANTS: readonly string[] = ['CHEQUE', 'CARD', 'BANK']

/** Whether the shop takes money in this way: cash and UPI always, the others as it has said. */
export const isModeTaken = (mode: string, prefOn: (key: string) => boolean): boolean =>
  !AS_THE_SHOP_WANTS.includes(mode) || prefOn(`pay.${mode}`)
