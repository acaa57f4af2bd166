/**
 * Gives the Gujarati for the item details at the counter, by their English text. Keys must match
 * that text exactly, and {0} stays where the value belongs.
 */
export const gu: Readonly<Record<string, string>> = {
  'Batch and expiry show when this phone is online.': 'આ ફોન ઓનલાઇન થશે ત્યારે બેચ અને એક્સપાયરી દેખાશે.',
  'Expires within 90 days: sell this one first.': '90 દિવસમાં એક્સપાયર થશે: પહેલાં આ વેચો.',
  'Schedule {0}': 'Schedule {0}',
  'Tag {0}': 'ટેગ {0}',
  'HUID {0}': 'HUID {0}',
  'Article {0}': 'આર્ટિકલ {0}',
  'EXPIRED {0}': 'એક્સપાયર {0}',
  'Best before {0}': 'આ પહેલાં વાપરો: {0}',
  'Item code {0}': 'આઇટમ કોડ {0}',
  'Gross weight (g)': 'કુલ વજન (g)',
  'Stone weight (g)': 'પથ્થરનું વજન (g)',
  'Net weight (g)': 'નેટ વજન (g)',
}
