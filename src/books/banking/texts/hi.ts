/**
 * Maps English banking words, used as keys, to Hindi.
 */
export const hi: Readonly<Record<string, string>> = {
  Wallet: 'वॉलेट',
  'Credit card': 'क्रेडिट कार्ड',
  'Waiting to clear': 'क्लियर होना बाकी',
  Cleared: 'क्लियर हो गया',
  Bounced: 'बाउंस हो गया',
  Cancelled: 'रद्द',
}
