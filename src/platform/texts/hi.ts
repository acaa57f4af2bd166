/**
 * Hindi wording for the interface, keyed by the English text.
 */
export const hi: Readonly<Record<string, string>> = {
  OK: 'ठीक है',
  'Google token from the outbox of the business server': 'बिज़नेस सर्वर के आउटबॉक्स से Google टोकन',
}
