/** Digits whose last one checks the others, as on an IMEI. */
export function luhnOk(text: string): boolean {
  if (!/^\d+$/.test(text)) return false
  let sum = 0
  for (let place = 0; place < text.length; place++) {
    const digit = Number(text[text.length - 1 - place]) * (place % 2 === 1 ? 2 : 1)
    sum += digit > 9 ? digit - 9 : digit
  }
  return sum % 10 === 0
}
