/**
 * Maps English sentences about billing liquor to Gujarati; each key must match its English text
 * exactly.
 */
export const gu: Readonly<Record<string, string>> = {
  'Liquor - No GST. State VAT/excise applies.': 'દારૂ - GST નહીં. રાજ્યનો VAT/excise લાગે છે.',
  'Liquor can be billed only when bar mode is on. Remove the liquor lines or switch bar mode on.':
    'બાર મોડ ચાલુ હોય ત્યારે જ દારૂનું બિલ બને છે. દારૂની લાઇનો કાઢો અથવા બાર મોડ ચાલુ કરો.',
}
