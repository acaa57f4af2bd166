import { luhnOk } from '#/trade/rules/luhnOk'

/** How many pieces a quantity stands for; null when it is no whole number of them. */
export function wholePieces(quantity: string): number | null {
  const [, whole] = /^(\d+)(?:\.0{1,3})?$/.exec(quantity.trim()) ?? []
  return whole === undefined ? null : Number(whole)
}

/** A barcode on a phone's box often holds more than its IMEI. */
export const imeisFromScan = (text: string): string[] => [
  ...new Set((text.match(/\d+/g) ?? []).filter((run) => run.length === 15 && luhnOk(run))),
]

export function pickImei(
  text: string,
  taken: readonly string[],
): { imei: string } | { miss: 'notImei' | 'taken' } {
  const found = imeisFromScan(text)
  const imei = found.find((one) => !taken.includes(one))
  return imei === undefined ? { miss: found.length > 0 ? 'taken' : 'notImei' } : { imei }
}
