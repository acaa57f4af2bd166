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

export const fromServer: Readonly<Record<string, string>> = {
  'wrote a job-work challan': 'એ જૉબ વર્કનું ચલણ બનાવ્યું',
  'noted what became of goods at a job worker': 'એ જૉબ વર્કના માલની એન્ટ્રી લખી',
  'took back an entry of job work': 'એ જૉબ વર્કની એન્ટ્રી રદ કરી',
  'declared a job worker’s place': 'એ જૉબ વર્કરની જગ્યાને પોતાની જગ્યા તરીકે જાહેર કરી',
  'moved the day by which goods must be back': 'એ માલ પાછો આવવાની છેલ્લી તારીખ બદલી',
  'cancelled a job-work challan': 'એ જૉબ વર્કનું ચલણ રદ કર્યું',
  'Job-work challan not found': 'જૉબ વર્કનું આ ચલણ મળ્યું નહીં',
  'These goods are not on the challan.': 'આ માલ આ ચલણમાં નથી.',
  'The goods cannot be back before they were sent. Check the date.':
    'માલ મોકલ્યા પહેલાં પાછો ન આવી શકે. તારીખ જુઓ.',
  'These goods are not yours to sell.': 'આ માલ તમારો નથી, એને વેચી ન શકાય.',
  'Goods of this challan came back already. Cancel those entries first.':
    'આ ચલણનો માલ પાછો આવી ગયો છે. પહેલાં એ એન્ટ્રીઓ રદ કરો.',
  'These goods may stay out for ever.': 'આ માલ પાછો આવવાની કોઈ મર્યાદા નથી.',
  'The new day has to be later than the old one.': 'નવી તારીખ જૂની પછીની હોવી જોઈએ.',
  'Describe the goods': 'માલનું નામ લખો',
  'These goods did not come back in time. The GST law counts them as sold on {0}: make a tax invoice for them and pay the tax with interest. Ask your CA.':
    'આ માલ સમયસર પાછો આવ્યો નથી. GST કાયદો એને {0} ના રોજ વેચાયેલો ગણે છે: એનું ટેક્સ ઇન્વોઇસ બનાવો અને વ્યાજ સાથે ટેક્સ ભરો. તમારા CA ને પૂછો.',
  'ITC-04 is filed for each half year where the turnover was above ₹5 crore last year, and once a year otherwise.':
    'ગયા વર્ષનું વેચાણ ₹5 કરોડથી વધુ હતું તો ITC-04 દર છ મહિને ભરાય છે, નહીં તો વર્ષમાં એક વાર.',
  'Some of these goods have no value or no HSN code. Add them before you file.':
    'આમાંથી કેટલાક માલની કિંમત અથવા HSN કોડ નથી. ભરતાં પહેલાં ઉમેરો.',
}
