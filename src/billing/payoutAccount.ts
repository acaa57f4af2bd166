/** Where money is sent: what each of these looks like. */

export const isUpiId = (text: string): boolean =>
  /^[\w.-]{2,255}@[A-Za-z][A-Za-z0-9.-]{1,63}$/.test(text)

/** In capitals. */
export const isIfsc = (text: string): boolean => /^[A-Z]{4}0[A-Z0-9]{6}$/.test(text)

export const isAccountNumber = (text: string): boolean => /^\d{9,18}$/.test(text)
