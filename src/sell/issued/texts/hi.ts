/**
 * Maps English sentences about billing liquor to Hindi; each key must match its English text
 * exactly.
 */
export const hi: Readonly<Record<string, string>> = {
  'Liquor - No GST. State VAT/excise applies.': 'शराब - GST नहीं। राज्य का VAT/excise लगता है।',
  'Liquor can be billed only when bar mode is on. Remove the liquor lines or switch bar mode on.':
    'शराब का बिल तभी बनता है जब बार मोड चालू हो। शराब की लाइनें हटाएँ या बार मोड चालू करें।',
}
