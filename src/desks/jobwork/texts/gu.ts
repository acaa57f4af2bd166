export const gu: Readonly<Record<string, string>> = {
  'Inputs (1 year to return)': 'કાચો માલ (1 વર્ષમાં પાછો)',
  'Capital goods (3 years)': 'મશીનો અને સાધનો (3 વર્ષ)',
  'Moulds, dies, jigs and tools (no limit)': 'મોલ્ડ, ડાઈ, જિગ અને ટૂલ (કોઈ મર્યાદા નથી)',
  'Give the quantity sent as a number above zero, up to 3 decimals':
    'કેટલું મોકલ્યું, આંકડામાં લખો: 0 થી વધુ, દશાંશ પછી 3 આંકડા સુધી',
  'More than is left to send on this order': 'આ ઓર્ડરમાં આટલું મોકલવાનું બાકી નથી',
  'Give the quantity as a number above zero, up to 3 decimals':
    'જથ્થો આંકડામાં લખો: 0 થી વધુ, દશાંશ પછી 3 આંકડા સુધી',
  'More than is still with the job worker': 'જૉબ વર્કર પાસે આટલો માલ નથી',
}
