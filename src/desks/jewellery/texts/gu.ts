export const gu: Readonly<Record<string, string>> = {
  'No ornament matches. Scan a tag or type a name or HUID.':
    'કોઈ દાગીનો મળ્યો નથી. ટેગ સ્કૅન કરો, અથવા નામ કે HUID લખો.',
  'Making charge': 'ઘડામણ',
  'Wastage %': 'ઘટ %',
  'Discount on making %': 'ઘડામણ પર છૂટ %',
  'Stone value': 'નંગની કિંમત',
  HUID: 'HUID',
  'Making charge is': 'ઘડામણની ગણતરી',
  Flat: 'ઉચ્ચક',
  'Per gram': 'ગ્રામ દીઠ',
  Percent: 'ટકા',
  Grams: 'ગ્રામ',
  '{0} {1} at {2}/g': '{0} {1}, {2}/ગ્રામ',
  'Today’s rate board': 'આજનું ભાવ બોર્ડ',
  'Rate as of {0}': '{0} નો ભાવ',
  'Offline — rate as of {0}': 'ઑફલાઇન — {0} નો ભાવ',
  'Rate board not read yet — connect once to price an ornament.':
    'ભાવ બોર્ડ હજી વંચાયું નથી — દાગીનાનો ભાવ કાઢવા એક વાર ઇન્ટરનેટ જોડો.',
  'Reading the rate board…': 'ભાવ બોર્ડ વંચાય છે…',
  'Tag {0} is on this bill already.': 'ટેગ {0} આ બિલમાં પહેલેથી છે.',
  'Tag {0} is for an item that is not on this phone yet.': 'ટેગ {0} જે આઇટમનો છે તે હજી આ ફોન પર નથી.',
  'Tag lookup needs a connection. Pick the ornament and type its weights.':
    'ટેગ શોધવા ઇન્ટરનેટ જોઈએ. દાગીનો પસંદ કરો અને તેનું વજન લખો.',
  'This item is not an ornament.': 'આ આઇટમ દાગીનો નથી.',
  'One HUID is one piece: it can be on only one line, with quantity 1.':
    'એક HUID એટલે એક નંગ: તે ફક્ત એક લાઇન પર, જથ્થો 1 સાથે હોઈ શકે.',
  'No {0} {1} rate on the board. Set today’s rate on the Rate board first.':
    'બોર્ડ પર {0} {1} નો ભાવ નથી. પહેલા ભાવ બોર્ડ પર આજનો ભાવ નાખો.',
  'This ornament has no purity set.': 'આ દાગીનાની શુદ્ધતા લખી નથી.',
  'This ornament cannot be priced yet.': 'આ દાગીનાનો ભાવ હજી કાઢી શકાતો નથી.',
  'The gross weight must be grams with up to 3 decimals, like 10.250':
    'કુલ વજન ગ્રામમાં હોવું જોઈએ, દશાંશ પછી 3 આંકડા સુધી, જેમ કે 10.250',
  'The stone weight must be grams with up to 3 decimals, like 10.250':
    'પથ્થરનું વજન ગ્રામમાં હોવું જોઈએ, દશાંશ પછી 3 આંકડા સુધી, જેમ કે 10.250',
  'The net weight must be grams with up to 3 decimals, like 10.250':
    'નેટ વજન ગ્રામમાં હોવું જોઈએ, દશાંશ પછી 3 આંકડા સુધી, જેમ કે 10.250',
  'The net weight must be more than zero': 'નેટ વજન શૂન્યથી વધારે હોવું જોઈએ',
  'The net weight cannot be more than the gross weight': 'નેટ વજન કુલ વજનથી વધારે ન હોઈ શકે',
  'The net weight must be the gross weight less the stone weight':
    'નેટ વજન એટલે કુલ વજનમાંથી પથ્થરનું વજન બાદ કરીને હોવું જોઈએ',
  'A HUID is 6 letters or digits.': 'HUID 6 અક્ષર કે આંકડાનો હોય છે.',
}
