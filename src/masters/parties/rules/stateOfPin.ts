type Area = readonly [from: number, to: number, stateCode: string | null]

/** By the first three digits; the first that fits holds. What two states share has none. */
const AREAS: readonly Area[] = [
  [160, 160, null],
  [244, 244, null],
  [246, 247, null],
  [262, 262, null],
  [362, 362, null],
  [396, 396, null],
  [533, 533, null],
  [605, 605, null],
  [607, 607, null],
  [609, 609, null],
  [673, 673, null],

  [248, 249, '05'],
  [263, 263, '05'],
  [403, 403, '30'],
  [737, 737, '11'],
  [814, 820, '20'],
  [822, 822, '20'],
  [825, 835, '20'],

  [110, 110, '07'],
  [121, 136, '06'],
  [140, 152, '03'],
  [171, 177, '02'],
  [180, 193, '01'],
  [194, 194, '38'],
  [201, 285, '09'],
  [301, 345, '08'],
  [360, 395, '24'],
  [400, 445, '27'],
  [450, 488, '23'],
  [490, 497, '22'],
  [500, 509, '36'],
  [515, 535, '37'],
  [560, 591, '29'],
  [600, 643, '33'],
  [670, 695, '32'],
  [700, 743, '19'],
  [744, 744, '35'],
  [751, 770, '21'],
  [781, 788, '18'],
  [790, 792, '12'],
  [793, 794, '17'],
  [795, 795, '14'],
  [796, 796, '15'],
  [797, 798, '13'],
  [799, 799, '16'],
  [800, 855, '10'],
]

/** The islands of Lakshadweep, among the numbers of Kochi. */
const LAKSHADWEEP = '68255'

/** The GST code of the state in which a PIN code lies; null where it is not whole, or does not tell. */
export function stateOfPin(pincode: string): string | null {
  if (!/^\d{6}$/.test(pincode) || pincode.startsWith(LAKSHADWEEP)) return null
  const area = Number(pincode.slice(0, 3))
  return AREAS.find(([from, to]) => from <= area && area <= to)?.[2] ?? null
}
