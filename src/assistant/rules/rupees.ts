/** Paise as the guide writes rupees: 123456 is "1,234.56", 100 is "1". */
export function rupeeDigits(paise: number): string {
  const whole = Math.trunc(Math.abs(paise))
  const digits = String(Math.floor(whole / 100))
  const head = digits.slice(0, -3).replace(/\B(?=(\d\d)+$)/g, ',')
  const rest = String(whole % 100).padStart(2, '0')
  const grouped = head ? `${head},${digits.slice(-3)}` : digits
  return `${paise < 0 ? '-' : ''}${grouped}${rest === '00' ? '' : `.${rest}`}`
}

/** Empty for a missing amount, which is not nought. */
export const money = (paise: number | null | undefined): string =>
  paise === null || paise === undefined ? '' : `₹${rupeeDigits(paise)}`
