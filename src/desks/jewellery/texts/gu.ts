/**
 * Gujarati wording for the jewellery desk, looked up by the English text. A key has to match the
 * text in the code to the character, including curly or straight apostrophes, dashes and the final
 * stop: 'Today’s rate board' and "Today's rates" use different marks. The type accepts any string
 * as a key, so a misspelt one is no type error. Placeholders are numbered so that a translation
 * can reorder them: the text for a rate no longer held puts {1}, the customer, before {0}. Server
 * messages have a table of their own, fromServer, below the screen texts.
 */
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
  Buying: 'ખરીદ',
  Bullion: 'બુલિયન',
  'First rate': 'પહેલો ભાવ',
  'Every metal': 'બધી ધાતુ',
  'The rate history needs the internet.': 'ભાવનો ઇતિહાસ જોવા ઇન્ટરનેટ જોઈએ.',
  'No rate set yet': 'હજી કોઈ ભાવ નાખ્યો નથી',
  "Set today's rates on the first tab; every change shows here.":
    'પહેલા ટેબ પર આજના ભાવ નાખો; દરેક ફેરફાર અહીં દેખાશે.',
  Was: 'પહેલાં હતો',
  'For the day': 'કયા દિવસનો',
  'Set by': 'કોણે નાખ્યો',
  'Set at': 'ક્યારે નાખ્યો',
  "Today's rate card": 'આજના ભાવ',
  'Selling rate': 'વેચવાનો ભાવ',
  'a gram': 'એક ગ્રામના',
  'Rates change through the day. A bill is priced at the rate on the board when it is made.':
    'ભાવ દિવસમાં બદલાતા રહે છે. બિલ તે સમયે બોર્ડ પર જે ભાવ હોય તેનાથી બને છે.',
  'The rate card needs the rates. Connect once to read them.':
    'ભાવ કાર્ડ માટે ભાવ જોઈએ. તે વાંચવા એક વાર ઇન્ટરનેટ ચાલુ કરો.',
  'Could not print. Share it instead.': 'પ્રિન્ટ થયું નહીં. તેને શેર કરો.',
  'Could not share. Print it instead.': 'શેર થયું નહીં. તેને પ્રિન્ટ કરો.',
  'Print rate card': 'ભાવ કાર્ડ પ્રિન્ટ કરો',
  'Share rate card': 'ભાવ કાર્ડ શેર કરો',
  Held: 'હોલ્ડ છે',
  'Let go': 'હોલ્ડ કાઢો',
  'Ran out': 'મુદત પૂરી',
  'Held rates need the internet.': 'હોલ્ડ ભાવ માટે ઇન્ટરનેટ જોઈએ.',
  "Hold today's board rate for a customer who pays an advance. Until the last day, their bill for that metal and purity is priced at the lower of the held rate and the day's rate.":
    'એડવાન્સ આપનાર ગ્રાહક માટે આજનો બોર્ડ ભાવ હોલ્ડ કરો. છેલ્લા દિવસ સુધી તે ધાતુ અને શુદ્ધતાનું તેમનું બિલ હોલ્ડ ભાવ અને તે દિવસના ભાવમાંથી ઓછો હોય તેનાથી બનશે.',
  'Only the owner or an admin can hold a rate.': 'ભાવ ફક્ત માલિક કે એડમિન હોલ્ડ કરી શકે.',
  'Hold a rate': 'ભાવ હોલ્ડ કરો',
  'No held rates': 'કોઈ હોલ્ડ ભાવ નથી',
  'Hold the rate when a customer books a piece and pays an advance.':
    'ગ્રાહક દાગીનો બુક કરે અને એડવાન્સ આપે ત્યારે ભાવ હોલ્ડ કરો.',
  'Rate a gram': 'ગ્રામ દીઠ ભાવ',
  'Held till': 'ક્યાં સુધી હોલ્ડ',
  '{0} is no longer held for {1}. To hold a rate again takes that of the day.':
    '{1} માટે {0} નો ભાવ હોલ્ડ નહીં રહે. ફરી હોલ્ડ કરવાથી તે દિવસનો ભાવ લાગશે.',
  'hold rates': 'ભાવ હોલ્ડ કરવો',
  "Hold today's rate": 'આજનો ભાવ હોલ્ડ કરો',
  'Stock by metal needs the internet.': 'ધાતુ પ્રમાણે સ્ટોક જોવા ઇન્ટરનેટ જોઈએ.',
  'No ornament has a metal yet': 'હજી કોઈ દાગીનાની ધાતુ લખી નથી',
  'Give each ornament its metal, purity and net weight; its stock shows here in grams.':
    'દરેક દાગીનાની ધાતુ, શુદ્ધતા અને નેટ વજન લખો; તેનો સ્ટોક અહીં ગ્રામમાં દેખાશે.',
  'Stock is below zero for: {0}. It is counted as none here. Enter the purchase or fix the count.':
    'આનો સ્ટોક શૂન્યથી ઓછો છે: {0}. અહીં તેને શૂન્ય ગણ્યો છે. ખરીદી નોંધો અથવા ગણતરી સુધારો.',
  "Stock worth at today's rates: {0}": 'આજના ભાવે સ્ટોકની કિંમત: {0}',
  'Left out, no rate on the board: {0}': 'બોર્ડ પર ભાવ નથી, તેથી છોડ્યા: {0}',
  'Net grams are the metal in the pieces and bars on hand. Fine grams are the pure metal in them. Worth is the net grams at the rate on the board today.':
    'નેટ ગ્રામ એટલે દુકાનના દાગીના અને લગડીમાં ધાતુનું વજન. શુદ્ધ ગ્રામ એટલે તેમાં ખરી ધાતુ. કિંમત એટલે નેટ ગ્રામ, આજના બોર્ડ ભાવે.',
  "Grams on hand, never a value: the value of stock moves with the day's rate.":
    'અહીં ફક્ત ગ્રામ છે, કિંમત નહીં: સ્ટોકની કિંમત રોજના ભાવ સાથે બદલાય છે.',
  'Net grams': 'નેટ ગ્રામ',
  '{0} g in pieces · {1} g by the gram': 'દાગીનામાં {0} ગ્રામ · છૂટક {1} ગ્રામ',
  '{0} without a net weight': '{0} નું નેટ વજન નથી',
  'Fine grams': 'શુદ્ધ ગ્રામ',
  Worth: 'આજની કિંમત',
  'No rate on the board': 'બોર્ડ પર ભાવ નથી',
  'Rate history': 'ભાવનો ઇતિહાસ',
  'Stock by metal': 'ધાતુ પ્રમાણે સ્ટોક',
  Tags: 'ટેગ',
  'Rate card': 'ભાવ કાર્ડ',
  'Held rates': 'હોલ્ડ ભાવ',
  'Karigar jobs': 'કારીગરનાં કામ',
  'Karigar ledger': 'કારીગરનું ખાતું',
  Hallmarking: 'હૉલમાર્કિંગ',
  Repairs: 'રિપેરિંગ',
  'Savings schemes': 'બચત સ્કીમ',
  Girvi: 'ગીરવી',
  'On approval': 'જાંગડ',
  'Diamonds & stones': 'હીરા અને સ્ટોન',
  'Stock taking': 'તોલીને ગણતરી',
  'keep the tags': 'ટેગ સાચવવા',
  '{0} pieces added to the register.': '{0} નંગ રજિસ્ટરમાં ઉમેરાયા.',
  'Type at least one tag number.': 'ઓછામાં ઓછો એક ટેગ નંબર લખો.',
  'Pick the ornament these pieces belong to.': 'આ નંગ કયા દાગીનાના છે તે પસંદ કરો.',
  'Each piece keeps its own weight and HUID. Adding pieces does not change the stock quantity of the item.':
    'દરેક નંગનું પોતાનું વજન અને HUID રહે છે. નંગ ઉમેરવાથી આઇટમનો સ્ટોક બદલાતો નથી.',
  '+ Another piece': '+ બીજો નંગ',
  'Type the gross and stone weights and the net follows, or type the net alone. Grams with up to 3 decimals, like 10.250.':
    'કુલ અને સ્ટોનનું વજન લખો તો નેટ આપોઆપ ગણાશે, અથવા ફક્ત નેટ લખો. ગ્રામમાં, દશાંશ પછી 3 આંકડા સુધી, જેમ કે 10.250.',
  'Add to the register': 'રજિસ્ટરમાં ઉમેરો',
  'Net g: {0}': 'નેટ ગ્રામ: {0}',
  'No ornament has a metal yet. Give each ornament its metal, purity and weight first.':
    'હજી કોઈ દાગીનાની ધાતુ લખી નથી. પહેલાં દરેક દાગીનાની ધાતુ, શુદ્ધતા અને વજન લખો.',
  'Find an ornament': 'દાગીનો શોધો',
  'No tray': 'ટ્રે નથી',
  'Tag no., HUID or item': 'ટેગ નંબર, HUID કે આઇટમ',
  'The tag register needs the internet. A bill can still name a tag: its weights are filled in when the bill is saved.':
    'ટેગ રજિસ્ટર માટે ઇન્ટરનેટ જોઈએ. બિલમાં ટેગ તોય લખી શકાય: બિલ સેવ થાય ત્યારે તેનું વજન ભરાઈ જાય છે.',
  'All trays': 'બધી ટ્રે',
  'Add pieces': 'નંગ ઉમેરો',
  'No tagged pieces here': 'અહીં ટેગવાળો કોઈ નંગ નથી',
  'Add each piece with its tag number, its own weight, HUID and tray. Stock by metal then counts these pieces at their own weights.':
    'દરેક નંગને તેના ટેગ નંબર, વજન, HUID અને ટ્રે સાથે ઉમેરો. પછી ધાતુના સ્ટોકમાં તે પોતાના વજને ગણાય છે.',
  '{0} pieces in stock · {1} g': 'સ્ટોકમાં {0} નંગ · {1} ગ્રામ',
  'Sold · {0}': 'વેચાયો · {0}',
  'At the hallmarking centre': 'હૉલમાર્કિંગ સેન્ટર પર',
  Move: 'જગ્યા બદલો',
  'Net g': 'નેટ (ગ્રામ)',
  'Gross g': 'કુલ ગ્રામ',
  'Stones g': 'સ્ટોન ગ્રામ',
  'Tray or counter': 'ટ્રે કે કાઉન્ટર',
  'Remove tag {0}?': 'ટેગ {0} કાઢી નાખવો?',
  'It leaves the register with its weights and HUID. Do this for a wrong entry.':
    'તે વજન અને HUID સાથે રજિસ્ટરમાંથી નીકળી જશે. આવું ફક્ત ખોટી નોંધ માટે કરો.',
  '(rate held for this customer)': '(આ ગ્રાહક માટે હોલ્ડ ભાવ)',
  'Looking for a held metal rate…': 'હોલ્ડ ભાવ જોઈએ છીએ…',
  'A rate held for this customer cannot be checked now. The day’s rate counts.':
    'આ ગ્રાહકનો હોલ્ડ ભાવ અત્યારે જોઈ શકાતો નથી. આજનો ભાવ લાગશે.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'changed the metal rates': 'એ સોના-ચાંદીના ભાવ બદલ્યા',
  '{0} {1} was {2} a gram. Check the new rate.': '{0} {1} નો ભાવ {2} પ્રતિ ગ્રામ હતો. નવો ભાવ તપાસો.',
  'Tag not found': 'ટેગ મળ્યો નહીં',
  'The last day is over already. Pick today or a later day.':
    'છેલ્લો દિવસ વીતી ગયો છે. આજનો કે પછીનો દિવસ પસંદ કરો.',
  "There is no {0} {1} rate on the board. Set today's rate first.":
    'બોર્ડ પર {0} {1} નો ભાવ નથી. પહેલાં આજનો ભાવ નાખો.',
  'This rate was used on a bill already.': 'આ ભાવ બિલમાં વપરાઈ ગયો છે.',
  'Held rate not found': 'હોલ્ડ ભાવ મળ્યો નહીં',
  'Tag {0} is sold already, on bill {1}.': 'ટેગ {0} બિલ {1} પર વેચાઈ ગયો છે.',
  'Tag {0} is out on approval, with memo {1}.': 'ટેગ {0} મેમો {1} સાથે જાંગડ પર ગયો છે.',
  'Tag {0} is at the hallmarking centre, with batch {1}.': 'ટેગ {0} બેચ {1} સાથે હૉલમાર્કિંગ સેન્ટર પર છે.',
  'HUID {0} is in stock already, as tag {1}.': 'HUID {0} ટેગ {1} તરીકે પહેલેથી સ્ટોકમાં છે.',
  'Tag {0} is on this bill twice.': 'ટેગ {0} આ બિલમાં બે વાર છે.',
  'Tag {0}: a weight is grams, like 10.250.': 'ટેગ {0}: વજન ગ્રામમાં લખો, જેમ કે 10.250.',
  'Tag {0}: type its gross weight, or its net weight.': 'ટેગ {0}: કુલ વજન કે નેટ વજન લખો.',
  'Tag {0}: the net weight must be more than zero.': 'ટેગ {0}: નેટ વજન શૂન્યથી વધારે હોવું જોઈએ.',
  'Tag {0}: the net weight must be the gross weight less the stones.':
    'ટેગ {0}: નેટ વજન એટલે કુલ વજનમાંથી સ્ટોન બાદ કરીને.',
  '{0} is not sold by the piece: it needs no tags.': '{0} નંગ પ્રમાણે વેચાતું નથી: તેને ટેગ જોઈતા નથી.',
  'Tag {0} is in the register already.': 'ટેગ {0} રજિસ્ટરમાં પહેલેથી છે.',
  'Tag {0}: a HUID is 6 letters or digits.': 'ટેગ {0}: HUID 6 અક્ષર કે આંકડાનો હોય છે.',
  'added ornament tags': 'એ દાગીનાના ટેગ ઉમેર્યા',
  'held a metal rate': 'એ ભાવ હોલ્ડ કર્યો',
  'let a held rate go': 'એ હોલ્ડ ભાવ કાઢ્યો',
}
