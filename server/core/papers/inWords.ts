/**
 * Spells a sum of paise in Indian units: words splits a number at the largest step and calls
 * itself on both halves, leaving empty strings that inWords filters out.
 */
const ONES = [
  '',
  'One',
  'Two',
  'Three',
  'Four',
  'Five',
  'Six',
  'Seven',
  'Eight',
  'Nine',
  'Ten',
  'Eleven',
  'Twelve',
  'Thirteen',
  'Fourteen',
  'Fifteen',
  'Sixteen',
  'Seventeen',
  'Eighteen',
  'Nineteen',
]
const TENS = ['', '', 'Twenty', 'Thirty', 'Forty', 'Fifty', 'Sixty', 'Seventy', 'Eighty', 'Ninety']
/**
 * Largest first, since the loop takes the first step that fits.
 */
const STEPS = [
  [10_000_000, 'Crore'],
  [100_000, 'Lakh'],
  [1000, 'Thousand'],
  [100, 'Hundred'],
] as const

function words(value: number): string[] {
  for (const [size, name] of STEPS) {
    // 1,250,000 becomes words(12), Lakh, words(50,000): Twelve Lakh Fifty Thousand.
    if (value >= size) return [...words(Math.floor(value / size)), name, ...words(value % size)]
  }
  return value < 20
    ? [ONES[value] ?? '']
    : [TENS[Math.floor(value / 10)] ?? '', ONES[value % 10] ?? '']
}

/** "Rupees One Lakh Twenty and Fifty Paise Only" */
export function inWords(paise: number): string {
  const rupees =
    words(Math.floor(paise / 100))
      .filter(Boolean)
      .join(' ') || 'Zero'
  const rest = words(paise % 100)
    .filter(Boolean)
    .join(' ')
  return `Rupees ${rupees}${rest && ` and ${rest} Paise`} Only`
}
