/** Medicines that the law has sold at their price. */
export const NO_DISCOUNT_SCHEDULES: readonly string[] = ['H', 'H1', 'X', 'NDPS']

export const isNoDiscountSchedule = (schedule: string | null | undefined): boolean =>
  NO_DISCOUNT_SCHEDULES.includes(schedule ?? '')
