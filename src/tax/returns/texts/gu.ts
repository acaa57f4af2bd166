export const gu: Readonly<Record<string, string>> = {
  'B2B — bills to registered buyers': 'B2B — રજિસ્ટર્ડ ગ્રાહકોનાં બિલ',
  'B2C large — inter-state over ₹1 lakh': 'B2C મોટાં — બીજા રાજ્યમાં ₹1 લાખથી ઉપર',
  'B2C small — rate-wise summary rows': 'B2C નાનાં — દર પ્રમાણે સરવાળો',
  Exports: 'એક્સપોર્ટ',
  'Credit / debit notes — registered': 'ક્રેડિટ / ડેબિટ નોટ — રજિસ્ટર્ડ',
  'Credit / debit notes — unregistered': 'ક્રેડિટ / ડેબિટ નોટ — રજિસ્ટ્રેશન વગર',
  'HSN summary rows': 'HSN પ્રમાણે સરવાળો',
  'Document series': 'ડોક્યુમેન્ટ નંબરોની સિરીઝ',
  'GST registration limit (Rs 10 lakh)': 'GST રજિસ્ટ્રેશનની મર્યાદા (₹10 લાખ)',
  'GST registration limit (Rs 20 lakh)': 'GST રજિસ્ટ્રેશનની મર્યાદા (₹20 લાખ)',
  'GST registration limit (Rs 40 lakh)': 'GST રજિસ્ટ્રેશનની મર્યાદા (₹40 લાખ)',
  'composition limit (Rs 75 lakh)': 'કમ્પોઝિશનની મર્યાદા (₹75 લાખ)',
  'composition limit (Rs 50 lakh)': 'કમ્પોઝિશનની મર્યાદા (₹50 લાખ)',
  'composition limit (Rs 1.5 crore)': 'કમ્પોઝિશનની મર્યાદા (₹1.5 કરોડ)',
  'e-invoice limit (Rs 5 crore)': 'ઈ-ઇન્વોઇસની મર્યાદા (₹5 કરોડ)',
  'Your turnover is {0}% of the {1}. This is a warning only; nothing stops your bills. Ask your CA.':
    '{1}ના {0}% જેટલું ટર્નઓવર થઈ ગયું છે. આ માત્ર ચેતવણી છે; તમારાં બિલ અટકશે નહીં. તમારા CA ને પૂછો.',
  '{0} bills on vehicle {1} come to {2}, over the Rs 50,000 e-way bill limit. This is a warning only; ask your CA.':
    'ગાડી {1} પર {0} બિલનો સરવાળો {2} છે, જે ઈ-વે બિલની ₹50,000ની મર્યાદાથી ઉપર છે. આ માત્ર ચેતવણી છે; તમારા CA ને પૂછો.',
  'A registered buyer from another state took these goods from your shop. Goods worth more than Rs 50,000 still need an e-way bill before they leave: you or the buyer must make it. The law does not say clearly who. This is a warning only; ask your CA.':
    'બીજા રાજ્યના રજિસ્ટર્ડ ગ્રાહક આ માલ તમારી દુકાનેથી લઈ ગયા. ₹50,000થી વધુના માલ માટે નીકળતાં પહેલાં ઈ-વે બિલ તો પણ જોઈએ: તમે અથવા ગ્રાહક તે બનાવો. કોણે બનાવવું તે કાયદો સ્પષ્ટ કહેતો નથી. આ માત્ર ચેતવણી છે; તમારા CA ને પૂછો.',
  'Too late for the IRP: it takes a bill only for 30 days from its date. Ask your CA.':
    'IRP માટે મોડું થઈ ગયું: તે બિલની તારીખથી માત્ર 30 દિવસ સુધી બિલ લે છે. તમારા CA ને પૂછો.',
  'The IRP takes this bill only until {0} (30 days from its date). Report it in time.':
    'IRP આ બિલ માત્ર {0} સુધી લેશે (તારીખથી 30 દિવસ). સમયસર નોંધાવો.',
}
