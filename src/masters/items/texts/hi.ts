export const hi: Readonly<Record<string, string>> = {
  'Answer the GST question above to save — this HSN has more than one rate.':
    'सेव करने के लिए ऊपर के GST सवाल का जवाब दें — इस HSN की एक से ज़्यादा दरें हैं।',
}
