export const hi: Readonly<Record<string, string>> = {
  'Say it. Check it. Bill it.': 'बोलें। जाँचें। बिल बनाएँ।',
  Hide: 'छिपाएँ',
  Show: 'दिखाएँ',
}
