/** The check digit of a barcode's first twelve digits, or null for any other text. */
export function ean13CheckDigit(digits: string): number | null {
  if (!/^\d{12}$/.test(digits)) return null
  let sum = 0
  for (let i = 0; i < 12; i++) sum += Number(digits[i]) * (i % 2 === 0 ? 1 : 3)
  return (10 - (sum % 10)) % 10
}
