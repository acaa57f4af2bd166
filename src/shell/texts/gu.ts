export const gu: Readonly<Record<string, string>> = {
  Home: 'હોમ',
  'This screen is not there yet.': 'આ સ્ક્રીન હજી તૈયાર નથી.',
  'It comes with a later version.': 'તે આગળના વર્ઝનમાં આવશે.',
  Confirm: 'પાકું કરો',
  'Confirm with your PIN': 'તમારા PIN થી પાકું કરો',
  'Why are you changing this?': 'આ કેમ બદલો છો?',
  'Enter your 4 to 6 digit PIN.': 'તમારો 4 થી 6 અંકનો PIN નાખો.',
  'For example: wrong rate typed': 'જેમ કે: ખોટો ભાવ લખાયો',
  Reason: 'કારણ',
  "The reason is saved in the bill's history, and printed on a cancelled copy.":
    'કારણ બિલના ઇતિહાસમાં રહે છે, અને રદ કરેલી કૉપી પર છપાય છે.',
  'This bill is finished. Your shop asks for your PIN and a reason before it is changed. Both are saved in its history.':
    'આ બિલ પાકું થઈ ગયું છે. એને બદલતાં પહેલાં તમારી દુકાન તમારો PIN અને કારણ માગે છે. બંને એના ઇતિહાસમાં રહે છે.',
  'This bill is finished. Your shop asks for your PIN before it is changed.':
    'આ બિલ પાકું થઈ ગયું છે. એને બદલતાં પહેલાં તમારી દુકાન તમારો PIN માગે છે.',
  'Write a reason first.': 'પહેલાં કારણ લખો.',
  'Your app-lock PIN': 'તમારો ઍપ લૉક PIN',
}
