/**
 * Gujarati wording for texts about suppliers and customers, keyed by the exact English text: a
 * trailing asterisk or bracketed hint belongs to the key.
 */
export const gu: Readonly<Record<string, string>> = {
  'Could not save the party': 'પાર્ટી સેવ ન થઈ શકી',
  'Something went wrong': 'કંઈક ગરબડ થઈ',
  'Supplier name *': 'સપ્લાયરનું નામ *',
  'Customer name *': 'ગ્રાહકનું નામ *',
  'Phone (optional)': 'ફોન (જરૂરી નથી)',
  'Use 10 digits, or +91 followed by the number.': '10 આંકડા લખો, અથવા +91 પછી નંબર.',
  'GSTIN (optional)': 'GSTIN (જરૂરી નથી)',
  'Add supplier': 'સપ્લાયર ઉમેરો',
  'Add customer': 'ગ્રાહક ઉમેરો',
  'Payment received': 'ચુકવણી મળી',
}
