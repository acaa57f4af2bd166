/** Anything else was typed by mistake: no shop can have such a coupon. */
export const isCouponCode = (code: string): boolean => /^[\w-]{3,32}$/.test(code)
