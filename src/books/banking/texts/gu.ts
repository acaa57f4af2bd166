/**
 * Maps English banking words, used as keys, to Gujarati.
 */
export const gu: Readonly<Record<string, string>> = {
  Wallet: 'વૉલેટ',
  'Credit card': 'ક્રેડિટ કાર્ડ',
  'Waiting to clear': 'ક્લિયર થવાનો બાકી',
  Cleared: 'ક્લિયર થયો',
  Bounced: 'બાઉન્સ થયો',
  Cancelled: 'રદ',
}
