export const hi: Readonly<Record<string, string>> = {
  'Answer the GST question above to save — this HSN has more than one rate.':
    'सेव करने के लिए ऊपर के GST सवाल का जवाब दें — इस HSN की एक से ज़्यादा दरें हैं।',
  'Not an ornament': 'गहना नहीं',
  'An ornament is billed by its weight at the rate of the day, not at this price.':
    'गहने का बिल वज़न और उस दिन के भाव से बनता है, इस दाम से नहीं।',
}
