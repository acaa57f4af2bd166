/**
 * Gives the Hindi for the same keys as the Gujarati table beside it, so both change together. The
 * unit (g) stays as it is, and {0} takes the value.
 */
export const hi: Readonly<Record<string, string>> = {
  'Batch and expiry show when this phone is online.': 'बैच और एक्सपायरी इस फ़ोन के ऑनलाइन होने पर दिखेंगे।',
  'Expires within 90 days: sell this one first.': '90 दिन में एक्सपायर होगा: पहले इसे बेचें।',
  'Schedule {0}': 'Schedule {0}',
  'Tag {0}': 'टैग {0}',
  'HUID {0}': 'HUID {0}',
  'Article {0}': 'आर्टिकल {0}',
  'EXPIRED {0}': 'एक्सपायर {0}',
  'Best before {0}': 'इससे पहले इस्तेमाल करें: {0}',
  'Item code {0}': 'आइटम कोड {0}',
  'Gross weight (g)': 'कुल वज़न (g)',
  'Stone weight (g)': 'पत्थर का वज़न (g)',
  'Net weight (g)': 'नेट वज़न (g)',
}
