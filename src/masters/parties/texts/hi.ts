/**
 * Hindi wording under the same English keys as the Gujarati table; a key reworded in only one of
 * them no longer matches the other.
 */
export const hi: Readonly<Record<string, string>> = {
  'Could not save the party': 'पार्टी सेव नहीं हो सकी',
  'Something went wrong': 'कुछ गड़बड़ हुई',
  'Supplier name *': 'सप्लायर का नाम *',
  'Customer name *': 'ग्राहक का नाम *',
  'Phone (optional)': 'फ़ोन (ज़रूरी नहीं)',
  'Use 10 digits, or +91 followed by the number.': '10 अंक लिखें, या +91 के बाद नंबर।',
  'GSTIN (optional)': 'GSTIN (ज़रूरी नहीं)',
  'Add supplier': 'सप्लायर जोड़ें',
  'Add customer': 'ग्राहक जोड़ें',
  'Payment received': 'भुगतान मिला',
}
