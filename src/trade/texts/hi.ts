export const hi: Readonly<Record<string, string>> = {
  "Check the doctor's registration number - it has digits, like MMC-123456":
    'डॉक्टर का रजिस्ट्रेशन नंबर जाँचें - उसमें अंक होते हैं, जैसे MMC-123456',
  'Trade fields must be an object': 'धंधे की जानकारी सही रूप में नहीं है',
}
