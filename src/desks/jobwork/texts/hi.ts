export const hi: Readonly<Record<string, string>> = {
  'Inputs (1 year to return)': 'कच्चा माल (1 साल में वापस)',
  'Capital goods (3 years)': 'मशीनें और औज़ार (3 साल)',
  'Moulds, dies, jigs and tools (no limit)': 'साँचे, डाई, जिग और टूल (कोई सीमा नहीं)',
  'Give the quantity sent as a number above zero, up to 3 decimals':
    'कितना भेजा, अंकों में लिखें: 0 से ज़्यादा, दशमलव के बाद 3 अंक तक',
  'More than is left to send on this order': 'इस ऑर्डर में इतना भेजना बाकी नहीं है',
  'Give the quantity as a number above zero, up to 3 decimals':
    'मात्रा अंकों में लिखें: 0 से ज़्यादा, दशमलव के बाद 3 अंक तक',
  'More than is still with the job worker': 'जॉब वर्कर के पास इतना माल नहीं है',
}
