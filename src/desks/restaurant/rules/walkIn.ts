/** The party that takes the bills of guests who leave no phone number. */
export const WALK_IN = 'Walk-in customer'
