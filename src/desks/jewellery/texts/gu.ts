export const gu: Readonly<Record<string, string>> = {
  'No ornament matches. Scan a tag or type a name or HUID.':
    'કોઈ દાગીનો મળ્યો નથી. ટેગ સ્કેન કરો, અથવા નામ કે HUID લખો.',
  'Making charge': 'ઘડામણ',
  'Wastage %': 'ઘટ %',
  'Discount on making %': 'ઘડામણ પર ડિસ્કાઉન્ટ %',
  'Stone value': 'સ્ટોનનો ભાવ',
  HUID: 'HUID',
  'Making charge is': 'ઘડામણની ગણતરી',
  Flat: 'ઉચ્ચક',
  'Per gram': 'ગ્રામ દીઠ',
  Percent: 'ટકા',
  Grams: 'ગ્રામ',
  '{0} {1} at {2}/g': '{0} {1}, {2}/ગ્રામ',
  'Today’s rate board': 'આજનું ભાવ બોર્ડ',
  'Rate as of {0}': '{0} વાગ્યાનો ભાવ',
  'Offline — rate as of {0}': 'ઑફલાઇન — {0} વાગ્યાનો ભાવ',
  'Rate board not read yet — connect once to price an ornament.':
    'ભાવ બોર્ડ હજી લોડ થયું નથી — દાગીનાના ભાવ માટે એક વાર ઇન્ટરનેટ ચાલુ કરો.',
  'Reading the rate board…': 'ભાવ બોર્ડ લોડ થાય છે…',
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
    'સ્ટોનનું વજન ગ્રામમાં હોવું જોઈએ, દશાંશ પછી 3 આંકડા સુધી, જેમ કે 10.250',
  'The net weight must be grams with up to 3 decimals, like 10.250':
    'નેટ વજન ગ્રામમાં હોવું જોઈએ, દશાંશ પછી 3 આંકડા સુધી, જેમ કે 10.250',
  'The net weight must be more than zero': 'નેટ વજન શૂન્યથી વધારે હોવું જોઈએ',
  'The net weight cannot be more than the gross weight': 'નેટ વજન કુલ વજનથી વધારે ન હોઈ શકે',
  'The net weight must be the gross weight less the stone weight':
    'નેટ વજન એટલે કુલ વજનમાંથી સ્ટોનનું વજન બાદ કરીને હોવું જોઈએ',
  'A HUID is 6 letters or digits.': 'HUID 6 અક્ષર કે આંકડાનો હોય છે.',
  Gold: 'સોનું',
  Silver: 'ચાંદી',
  Platinum: 'પ્લેટિનમ',
  "Today's rate a gram for each metal and purity. Every ornament on a bill is priced from it.":
    'દરેક ધાતુ અને શુદ્ધતાનો આજનો ગ્રામ દીઠ ભાવ. બિલમાં દરેક દાગીનાનો ભાવ આના પરથી ગણાય છે.',
  'Rates for the day': 'આ દિવસના ભાવ',
  "Save today's rates": 'આજના ભાવ સેવ કરો',
  'Save the rates for this day': 'આ દિવસના ભાવ સેવ કરો',
  'You are setting the rates for {0}. Only a bill dated that day (or later, with no newer rate) is priced from them.':
    'તમે {0} ના ભાવ નાખી રહ્યા છો. ફક્ત તે તારીખનાં બિલ (અથવા પછીનાં, જ્યાં સુધી નવો ભાવ ન હોય) આનાથી ગણાય છે.',
  'A rate cannot be set for a day that has not come yet. Pick today or an earlier day.':
    'જે દિવસ હજી આવ્યો નથી તેનો ભાવ નાખી શકાતો નથી. આજ કે પહેલાંનો દિવસ પસંદ કરો.',
  'Rates for {0} · read {1}': '{0} ના ભાવ · {1} એ વાંચ્યા',
  'offline: the rates kept on this computer': 'ઑફલાઇન: આ ડિવાઇસ પર રાખેલા ભાવ',
  'Setting the rates needs the internet. Bills made offline use the rates kept here, and are priced again when they sync.':
    'ભાવ નાખવા ઇન્ટરનેટ જોઈએ. ઑફલાઇન બનેલાં બિલ અહીં રાખેલા ભાવથી બને છે, અને સિંક થાય ત્યારે ફરી ગણાય છે.',
  '+ Add a {0} purity': '+ {0}: બીજી શુદ્ધતા',
  'Yes, save these rates': 'હા, આ ભાવ સેવ કરો',
  'No, let me check': 'ના, હું જોઈ લઉં',
  "Today's rates are saved. New bills are priced from them.":
    'આજના ભાવ સેવ થયા. નવાં બિલ આનાથી ગણાશે.',
  'The rates for {0} are saved.': '{0} ના ભાવ સેવ થયા.',
  'Only the owner or an admin can set the rates. Every change is kept in the history.':
    'ભાવ ફક્ત માલિક કે એડમિન નાખી શકે. દરેક ફેરફારની નોંધ રહે છે.',
  'How an ornament is priced': 'દાગીનાનો ભાવ કેવી રીતે ગણાય છે',
  'Net weight × the rate a gram, plus making (₹ a gram, % of the metal, or ₹ for the piece), plus stones. GST is added by the GST engine.':
    'નેટ વજન × ગ્રામ દીઠ ભાવ, વત્તા ઘડામણ (ગ્રામ દીઠ ₹, ધાતુના %, કે આખા દાગીનાના ₹), વત્તા સ્ટોન. GST આપોઆપ ઉમેરાય છે.',
  '916, 750 and 585 are read as 22K, 18K and 14K: one rate serves both names.':
    '916, 750 અને 585 એટલે 22K, 18K અને 14K: બંને નામનો એક જ ભાવ.',
  'The buying rate is what you pay for old gold and buy-back; with none set, old gold is valued at the selling rate. The bullion rate is for bars and coins.':
    'ખરીદ ભાવ એટલે જૂના સોના અને પાછું લેવા માટે તમે જે આપો; તે ન હોય તો જૂનું સોનું વેચાણ ભાવે ગણાય છે. બુલિયન ભાવ લગડી અને સિક્કા માટે છે.',
  '{0} {1} {2} a gram in rupees': '{0} {1} {2}, રૂપિયા ગ્રામ દીઠ',
  'e.g. 20K': 'જેમ કે 20K',
  '{0} purity': '{0} ની શુદ્ધતા',
  'A purity is letters, digits or a dot, up to 10, like 20K or 925.':
    'શુદ્ધતામાં અક્ષર, આંકડા કે ટપકું, 10 સુધી, જેમ કે 20K કે 925.',
  'Rate a gram (₹)': 'ગ્રામ દીઠ ભાવ (₹)',
  '{0} {1} rate a gram in rupees': '{0} {1} નો ભાવ, રૂપિયા ગ્રામ દીઠ',
  '{0} rate a gram in rupees (new purity)': '{0} નો ભાવ, રૂપિયા ગ્રામ દીઠ (નવી શુદ્ધતા)',
  'Type the rate in rupees, like 12145 or 6850.50.': 'ભાવ રૂપિયામાં લખો, જેમ કે 12145 કે 6850.50.',
  'Buying rate': 'ખરીદ ભાવ',
  'Bullion rate': 'બુલિયન ભાવ',
  'Could not read the rates. Try again.': 'ભાવ વાંચી શકાયા નથી. ફરી પ્રયત્ન કરો.',
  'Could not save the rates. Try again.': 'ભાવ સેવ થયા નથી. ફરી પ્રયત્ન કરો.',
  'To set the rates, lock the till and let the owner or an admin unlock it.':
    'ભાવ બદલવા કાઉન્ટર લૉક કરો અને માલિક અથવા એડમિન પાસે ખોલાવો.',
  "Today's rates": 'આજના ભાવ',
  'Old gold register': 'જૂના સોનાનું રજિસ્ટર',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'changed the metal rates': 'એ સોના-ચાંદીના ભાવ બદલ્યા',
  '{0} {1} was {2} a gram. Check the new rate.': '{0} {1} નો ભાવ {2} પ્રતિ ગ્રામ હતો. નવો ભાવ તપાસો.',
  'Tag not found': 'ટેગ મળ્યો નહીં',
}
