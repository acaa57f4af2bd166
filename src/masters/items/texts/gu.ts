/**
 * Holds the Gujarati wording for the items area, in one map for the screens and one for refusals
 * and log phrases from the server. The key is the English text itself, so a change of even a space
 * or a dash there has to be made here too. Numbered places such as {0} may change their order in
 * the translation: the removal of a price names {1}, the list, before {0}, the item. Some entries
 * are parts of a longer line, so their spaces at the start or end belong to the text and must
 * stay.
 */
export const gu: Readonly<Record<string, string>> = {
  'Bills begin with it. The counter sells at the full price.':
    'બિલમાં તે પહેલેથી લાગે છે. કાઉન્ટર પર પૂરો ભાવ લાગે છે.',
  'The customer pays {0}, {1} of it GST.': 'ગ્રાહક {0} આપશે, તેમાં {1} GST છે.',
  'Answer the GST question above to save — this HSN has more than one rate.':
    'આઇટમ સેવ કરવા ઉપરના GST સવાલનો જવાબ આપો — આ HSN ના એકથી વધુ દર છે.',
  'Not an ornament': 'દાગીનો નથી',
  'An ornament is billed by its weight at the rate of the day, not at this price.':
    'દાગીનાનું બિલ વજન અને તે દિવસના ભાવથી બને છે, અહીં લખેલા ભાવથી નહીં.',
  Category: 'કેટેગરી',
  None: 'કોઈ નહીં',
  'New category, e.g. Snacks': 'નવી કેટેગરી, જેમ કે નાસ્તો',
  'Category name': 'કેટેગરીનું નામ',
  '+ New category': '+ નવી કેટેગરી',
  Rename: 'નામ બદલો',
  'Adding or renaming a category needs a connection.': 'કેટેગરી ઉમેરવા કે નામ બદલવા ઇન્ટરનેટ જોઈએ.',
  'Needs a connection — it comes from your books on the server.':
    'ઇન્ટરનેટ જોઈએ — આ સર્વર પરના તમારા હિસાબમાંથી આવે છે.',
  'Your account cannot see profit figures. Ask the owner.':
    'તમારું એકાઉન્ટ નફો જોઈ શકતું નથી. માલિકને કહો.',
  "That didn't load. Pull back and try again.": 'આ લોડ ન થયું. પાછા જઈને ફરી પ્રયાસ કરો.',
  'No items or sales in this period.': 'આ સમયમાં કોઈ આઇટમ કે વેચાણ નથી.',
  'CATEGORY-WISE SALES & STOCK': 'કેટેગરી પ્રમાણે વેચાણ અને સ્ટોક',
  'Stock value': 'સ્ટોકની કિંમત',
  'Sales are before GST, from issued bills. Stock value is what is on hand at purchase price.':
    'વેચાણ GST પહેલાંનું છે, આપેલાં બિલોમાંથી. સ્ટોકની કિંમત ખરીદ ભાવે છે.',
  'No category': 'કેટેગરી વગર',
  'EXTRA DETAILS': 'પોતાનાં ખાનાં',
  '{0} (YYYY-MM-DD)': '{0} (YYYY-MM-DD)',
  'Type the date as YYYY-MM-DD.': 'તારીખ YYYY-MM-DD પ્રમાણે લખો.',
  'Could not make a barcode': 'બારકોડ ન બન્યો',
  'Make a barcode': 'બારકોડ બનાવો',
  'Other names (comma between)': 'બીજાં નામ (વચ્ચે કૉમા)',
  CATEGORY: 'કેટેગરી',
  'Not for sale': 'વેચવા માટે નહીં',
  'This is a stock item (not on the menu)': 'આ સ્ટોકની આઇટમ છે (મેનુમાં નહીં)',
  'Kept out of the bill. Still in stock and purchases, like flour or oil.':
    'બિલમાં નથી આવતી. સ્ટોક અને ખરીદીમાં રહે છે, જેમ કે લોટ કે તેલ.',
  'Hidden when billing. Still in your items, purchases and stock — for packing material, raw stock and the like.':
    'બિલ બનાવતી વખતે દેખાતી નથી. આઇટમ, ખરીદી અને સ્ટોકમાં રહે છે — પેકિંગનો સામાન, કાચો માલ વગેરે.',
  Text: 'લખાણ',
  Number: 'નંબર',
  'Group your items — Snacks, Dairy, Namkeen…': 'આઇટમો વહેંચો — નાસ્તો, ડેરી, નમકીન…',
  'Adding or changing categories needs a connection. Your items keep their categories offline.':
    'કેટેગરી ઉમેરવા કે બદલવા ઇન્ટરનેટ જોઈએ. આઇટમોની કેટેગરી ઑફલાઇન પણ રહે છે.',
  'New category': 'નવી કેટેગરી',
  Snacks: 'નાસ્તો',
  'Add category': 'કેટેગરી ઉમેરો',
  'No categories yet': 'હજી કોઈ કેટેગરી નથી',
  'Make one above, then pick it on each item. Bills and reports can then show one group at a time.':
    'ઉપર એક બનાવો, પછી દરેક આઇટમ પર પસંદ કરો. પછી બિલ અને રિપોર્ટ એક-એક કેટેગરી બતાવી શકશે.',
  'Two levels only: a category and its sub-categories. Choosing a category in a list also shows its sub-categories.':
    'ફક્ત બે લેવલ: કેટેગરી અને તેની સબ-કેટેગરી. યાદીમાં કેટેગરી પસંદ કરો તો તેની સબ-કેટેગરી પણ દેખાય.',
  'Sub-category name': 'સબ-કેટેગરીનું નામ',
  'New name': 'નવું નામ',
  '+ Sub-category': '+ સબ-કેટેગરી',
  'Extra details': 'પોતાનાં ખાનાં',
  'Your own boxes on the item and party forms': 'આઇટમ અને પાર્ટીના ફોર્મ પર તમારાં પોતાનાં ખાનાં',
  'Adding or changing these boxes needs a connection. Filling them in on a form works offline.':
    'આ ખાનાં ઉમેરવા કે બદલવા ઇન્ટરનેટ જોઈએ. ફોર્મ પર ભરવાનું ઑફલાઇન પણ ચાલે.',
  '10 is the most': '10થી વધારે નહીં',
  '+ Add a box': '+ ખાનું ઉમેરો',
  'No extra boxes yet': 'હજી કોઈ પોતાનું ખાનું નથી',
  'Add up to 10 — like Brand or Shelf — and every item form gets them.':
    '10 સુધી ઉમેરો — જેમ કે બ્રાન્ડ કે શેલ્ફ — દરેક આઇટમના ફોર્મ પર આવશે.',
  'Add up to 10 — like Birthday or Area — and every party form gets them.':
    '10 સુધી ઉમેરો — જેમ કે જન્મદિવસ કે વિસ્તાર — દરેક પાર્ટીના ફોર્મ પર આવશે.',
  ' · on bill': ' · બિલ પર',
  'change extra details': 'પોતાનાં ખાનાં બદલવાં',
  'Delete {0}?': '{0} કાઢી નાખવું?',
  'The box leaves every form. Values already typed stay in your books but are no longer shown.':
    'આ ખાનું દરેક ફોર્મમાંથી નીકળી જશે. લખેલી વિગતો હિસાબમાં રહેશે પણ દેખાશે નહીં.',
  'Keep it': 'રહેવા દો',
  'Name of the box': 'ખાનાનું નામ',
  'Brand, size, shelf…': 'બ્રાન્ડ, સાઇઝ, શેલ્ફ…',
  'Birthday, area, salesman…': 'જન્મદિવસ, વિસ્તાર, સેલ્સમેન…',
  'What goes in it': 'તેમાં શું લખશો',
  'Print on bill': 'બિલ પર છાપો',
  'Shown on the printed bill when it has a value.': 'ભરેલું હોય તો છાપેલા બિલ પર દેખાય છે.',
  'What are custom fields?': 'પોતાનાં ખાનાં શું છે?',
  'Extra boxes for things Orvanta does not ask by default. Add up to 10 for items and 10 for customers or suppliers. Each one is Text, Number or Date. Tick “Print on bill” and it shows on the customer’s bill. They only hold information: they are never added up and never taxed.':
    'Orvanta પોતે ન પૂછે તેના માટે તમારાં ખાનાં. આઇટમ માટે 10 અને ગ્રાહક કે સપ્લાયર માટે 10 સુધી. દરેક ખાનું લખાણ, નંબર કે તારીખનું હોય. “બિલ પર છાપો” પસંદ કરો તો ગ્રાહકના બિલ પર દેખાશે. તેમાં ફક્ત માહિતી રહે છે: ન સરવાળો થાય, ન ટેક્સ લાગે.',
  'Example:': 'જેમ કે:',
  'A medical shop adds “Rack no.” to its items, so at the counter the staff see “Rack B-3” and find the strip fast. It also adds “Doctor’s clinic” to regular customers, and that one prints on their bill.':
    'દવાની દુકાન આઇટમમાં “રેક નં.” ઉમેરે, એટલે કાઉન્ટર પર “રેક B-3” દેખાય અને પત્તું ઝડપથી મળે. કાયમી ગ્રાહકોમાં “ડૉક્ટરનું ક્લિનિક” ઉમેરે, જે તેમના બિલ પર છપાય.',
  '{0} added.': '{0} ઉમેરાઈ.',
  '{0} is used by {1}. Move the items to another category first (Change many items).':
    '{0} માં {1} છે. પહેલાં આઇટમોને બીજી કેટેગરીમાં મૂકો (ઘણી આઇટમ બદલો).',
  '1 item': '1 આઇટમ',
  'Its sub-categories go too.': 'તેની સબ-કેટેગરી પણ નીકળી જશે.',
  '{0} deleted.': '{0} કાઢી નાખી.',
  'change categories': 'કેટેગરી બદલવી',
  ' plus cess': ' અને સેસ',
  '+ Add a unit': '+ યુનિટ ઉમેરો',
  'A code can be changed but not removed once saved.': 'સેવ થયા પછી કોડ બદલી શકાય, કાઢી ન શકાય.',
  'A dish is restaurant service: SAC 996331 at 5% GST. Change it for something sold as goods, like bottled water (HSN 2201).':
    'ડિશ રેસ્ટોરન્ટ સર્વિસ છે: SAC 996331, 5% GST. જે માલ તરીકે વેચાય, જેમ કે પાણીની બોટલ (HSN 2201), તેનો કોડ બદલો.',
  'Add the type or size if it matters — "{0} 1.5mm copper" bills more clearly than "{1}", and you will find it faster next time.':
    'જરૂર હોય તો જાત કે સાઇઝ પણ લખો — "{1}" કરતાં "{0} 1.5 મિમી કૉપર" બિલ પર વધુ ચોખ્ખું છે, અને ફરી વાર ઝડપથી મળશે.',
  Allow: 'વેચવા દો',
  'Answered for a motor-spares shop: not a bicycle part or tyre. Tap the other answer if it is one.':
    'ઑટો પાર્ટ્સની દુકાન પ્રમાણે: સાઇકલનો પાર્ટ કે ટાયર નથી. જો હોય, તો બીજો જવાબ પસંદ કરો.',
  'Answered for a restaurant: on a table bill this item is billed at the dish rate whatever you pick here. The answer matters only when it is sold on its own. Tap the other answer if it is.':
    'રેસ્ટોરન્ટ પ્રમાણે: ટેબલના બિલ પર આ ડિશના દરે જ લાગશે, અહીં ગમે તે પસંદ કરો. જવાબ ત્યારે જ કામનો જ્યારે આ અલગથી વેચાય. વેચાતી હોય, તો બીજો જવાબ પસંદ કરો.',
  'Answered from the item name: {0}.': 'આઇટમના નામ પરથી જવાબ મળ્યો: {0}.',
  'Article no.': 'આર્ટિકલ નં.',
  'As of YYYY-MM-DD': 'કયા દિવસનો YYYY-MM-DD',
  'BATCH & EXPIRY': 'બેચ અને એક્સપાયરી',
  'Barcode on the pack': 'પેકેટનો બારકોડ',
  'Batch & expiry': 'બેચ અને એક્સપાયરી',
  'Batch no. *': 'બેચ નં. *',
  'Batch tracking can be changed while it strands no stock: on only for an item with no stock, off once no batch holds any.':
    'બેચ ત્યારે જ બદલાય જ્યારે સ્ટોક ન ફસાય: ચાલુ ત્યારે, જ્યારે આઇટમનો સ્ટોક ન હોય; બંધ ત્યારે, જ્યારે કોઈ બેચમાં માલ ન હોય.',
  Brand: 'બ્રાન્ડ',
  Camera: 'કેમેરા',
  'Category, photo, MRP, other names': 'કેટેગરી, ફોટો, MRP, બીજાં નામ',
  'Cess (%)': 'સેસ (%)',
  'Change the price, MRP, brand and season of all {0} sizes too':
    'બધી {0} સાઇઝનો ભાવ, MRP, બ્રાન્ડ અને સીઝન પણ બદલો',
  'Change the price, MRP, brand and season of its {0} size too':
    'તેની {0} સાઇઝનો ભાવ, MRP, બ્રાન્ડ અને સીઝન પણ બદલો',
  'Choose file': 'ફાઇલ પસંદ કરો',
  'Choose its GST rate.': 'તેનો GST દર પસંદ કરો.',
  'Comma-separated': 'વચ્ચે કૉમા',
  'Connect to the internet to change batch tracking.': 'બેચની રીત બદલવા ઇન્ટરનેટ ચાલુ કરો.',
  'Could not add the photo': 'ફોટો ન ઉમેરાયો',
  'Could not save that': 'આ સેવ ન થયું',
  'DISCOUNT ON EVERY BILL': 'દરેક બિલ પર ડિસ્કાઉન્ટ',
  'Do not allow': 'વેચવા ન દો',
  'Each other unit needs its name, how many it holds and its rate.':
    'દરેક બીજા યુનિટનું નામ, તેમાં કેટલા છે અને તેનો ભાવ લખો.',
  'Every delivery of this item will ask for its batch number and expiry, and a bill ':
    'આ આઇટમનો માલ આવે ત્યારે બેચ નંબર અને એક્સપાયરી પૂછાશે, અને બિલ ',
  'Every piece gets its own serial number: taking stock in asks for them, and a bill picks the ones going out. Put opening stock in with Stock in, which asks for the serials.':
    'દરેક નંગનો પોતાનો સીરિયલ નંબર: માલ લેતી વખતે પુછાય, અને બિલ પર જનારો પસંદ થાય. પહેલાંનો સ્ટોક "માલ અંદર" થી નાખો, ત્યાં સીરિયલ પુછાય છે.',
  'Every piece gets its own serial or IMEI: taking stock in asks for them, and a bill picks the ones going out. Put opening stock in with Stock in, which asks for the serials.':
    'દરેક નંગનો પોતાનો સીરિયલ કે IMEI: માલ લેતી વખતે પુછાય, અને બિલ પર જનારો પસંદ થાય. પહેલાંનો સ્ટોક "માલ અંદર" થી નાખો, ત્યાં સીરિયલ પુછાય છે.',
  'Expiry YYYY-MM-DD *': 'એક્સપાયરી YYYY-MM-DD *',
  'Fill in at least one — it is what tells this apart from the main item on a bill.':
    'ઓછામાં ઓછું એક ભરો — બિલ પર આનાથી જ તે મુખ્ય આઇટમથી અલગ દેખાશે.',
  'GST RATE': 'GST દર',
  'SAC CODES FOR': 'SAC કોડ:',
  'MATCHING SAC CODES': 'મળતા SAC કોડ',
  'HSN CODES FOR': 'HSN કોડ:',
  'HSN code (optional)': 'HSN કોડ (જરૂરી નથી)',
  'HSN code * (4, 6 or 8 digits)': 'HSN કોડ * (4, 6 કે 8 અંક)',
  'HSN is required on every GST invoice — 4, 6 or 8 digits.':
    'દરેક GST બિલ પર HSN જરૂરી છે — 4, 6 કે 8 અંક.',
  'HSN {0} is not in our GST rate book yet. Pick its rate once - your CA will confirm it.':
    'HSN {0} અમારી GST દરની ચોપડીમાં હજી નથી. દર એક વાર પસંદ કરો - તમારા CA પાકો કરશે.',
  'Helps you spot the right item when two packets look alike.':
    'બે પેકેટ સરખાં લાગે ત્યારે સાચી આઇટમ ઓળખવામાં મદદ કરે છે.',
  'How many {0}': 'કેટલા {0}',
  'Item code / SKU': 'આઇટમ કોડ / SKU',
  Kids: 'બાળકો',
  'Kitchen ingredient - answer for how you buy it. {0}':
    'રસોડાનો સામાન - તમે જેમ ખરીદો છો તેમ જવાબ આપો. {0}',
  'Liquor has no GST. It is billed in its own section and the state VAT or excise applies.':
    'દારૂ પર GST નથી. તે બિલમાં અલગ ભાગમાં આવે છે અને રાજ્યનો VAT કે એક્સાઇઝ લાગે છે.',
  'Liquor items need bar mode. Switch it on in the restaurant setup first.':
    'દારૂની આઇટમ માટે બાર મોડ જોઈએ. પહેલાં રેસ્ટોરન્ટ સેટઅપમાં ચાલુ કરો.',
  'Lot / shade no. *': 'લૉટ / શેડ નં. *',
  'Lowest price you will sell at (₹)': 'સૌથી ઓછો ભાવ જેમાં વેચશો (₹)',
  'MATCHING HSN CODES': 'મળતા HSN કોડ',
  'MRP & discount': 'MRP અને ડિસ્કાઉન્ટ',
  'MRP (₹)': 'MRP (₹)',
  'MRP on this pack ₹': 'આ પેકની MRP ₹',
  Men: 'પુરુષ',
  'Mfg YYYY-MM-DD': 'બન્યાની તારીખ YYYY-MM-DD',
  'More about this item': 'આ આઇટમ વિશે વધુ',
  'More options': 'વધુ વિકલ્પ',
  'More units': 'વધુ યુનિટ',
  'No signal, and this phone has not fetched the GST questions yet. The item saves now; if its HSN has two rates, it asks before it syncs.':
    'સિગ્નલ નથી, અને આ ફોન પર GST ના સવાલ હજી આવ્યા નથી. આઇટમ અત્યારે સેવ થશે; HSN ના બે દર હશે તો સિંક પહેલાં પૂછશે.',
  'No, GST on top': 'ના, GST ઉપરથી',
  'Not right? Choose again': 'બરાબર નથી? ફરી પસંદ કરો',
  'OEM no.': 'OEM નં.',
  'OTHER UNITS — SOLD BY THE BOX, DOZEN… (BASE UNIT {0})':
    'બીજા યુનિટ — બોક્સ, ડઝનમાં વેચાણ… (મૂળ યુનિટ {0})',
  'Only for goods that carry a compensation cess (tobacco, pan masala, aerated drinks, large cars).':
    'ફક્ત જે માલ પર સેસ લાગે છે (તમાકુ, પાન મસાલા, કોલ્ડ ડ્રિંક, મોટી કાર).',
  'Opening stock{0}': 'અત્યારનો સ્ટોક{0}',
  'Other numbers': 'બીજા નંબર',
  'Other units': 'બીજા યુનિટ',
  'PHOTO (OPTIONAL)': 'ફોટો (જરૂરી નથી)',
  'PRICE INCLUDES GST?': 'ભાવમાં GST આવી જાય છે?',
  'Part no.': 'પાર્ટ નં.',
  'Percent off': 'કેટલા % ડિસ્કાઉન્ટ',
  'Purchase price (₹) — only owners and accountants see it':
    'ખરીદ ભાવ (₹) — ફક્ત માલિક અને એકાઉન્ટન્ટ જુએ છે',
  'Quantities take up to 3 decimals (like 2.5), dates are YYYY-MM-DD.':
    'જથ્થામાં 3 દશાંશ સુધી (જેમ કે 2.5), તારીખ YYYY-MM-DD.',
  'Rack / bin': 'રેક / શેલ્ફ',
  'Rate from GST provider — awaiting CA check': 'દર GST સેવા તરફથી — CA નું પાકું કરવાનું બાકી',
  'Rate ₹': 'ભાવ ₹',
  'Rupees off': 'કેટલા ₹ ડિસ્કાઉન્ટ',
  'SELLING WITH NO STOCK LEFT': 'સ્ટોક ન હોય ત્યારે વેચાણ',
  'SERIAL / IMEI': 'સીરિયલ / IMEI',
  'SERIAL NUMBERS': 'સીરિયલ નંબર',
  STOCK: 'સ્ટોક',
  'Salt / composition (e.g. Paracetamol 500mg)': 'સોલ્ટ / કમ્પોઝિશન (જેમ કે Paracetamol 500mg)',
  'Saves as "{0}", and keeps its own stock and price.': '"{0}" નામે સેવ થશે, સ્ટોક અને ભાવ પોતાનો રહેશે.',
  Schedule: 'શેડ્યૂલ',
  'Season (e.g. Summer 2026)': 'સીઝન (જેમ કે ઉનાળો 2026)',
  'Sell this both ways? Also add “{0}” — after saving, its form opens with the same HSN and the other answer; you type its price.':
    'બંને રીતે વેચો છો? “{0}” પણ ઉમેરો — સેવ પછી તેનું ફોર્મ આ જ HSN અને બીજા જવાબ સાથે ખૂલશે; તમે ભાવ લખો.',
  'Selling price (₹) *': 'વેચાણ ભાવ (₹) *',
  'Serial numbers': 'સીરિયલ નંબર',
  'Set: 1 STRIP = {0} tablets. Stock is kept in tablets (PCS).':
    'થઈ ગયું: 1 STRIP = {0} ગોળી. સ્ટોક ગોળીમાં (PCS) રહેશે.',
  'Shop default': 'દુકાન પ્રમાણે',
  'Skip — done': 'રહેવા દો — થઈ ગયું',
  'Sold by strip, also loose tablets': 'પત્તામાં, છૂટી ગોળી પણ',
  'Stock of a batch-tracked item needs its batch number and expiry date.':
    'બેચવાળી આઇટમના સ્ટોકનો બેચ નંબર અને એક્સપાયરી તારીખ જોઈએ.',
  'Stocked by batch': 'બેચ પ્રમાણે સ્ટોક',
  'Tablets in one strip': 'એક પત્તામાં ગોળી',
  'That file is not a photo Orvanta can read.': 'આ ફાઇલ એવો ફોટો નથી જે Orvanta વાંચી શકે.',
  'That photo is {0}, which is too large to keep on the phone. Take it again a little closer in.':
    'આ ફોટો {0} નો છે, ફોનમાં રાખવા માટે બહુ મોટો. થોડો નજીકથી ફરી લો.',
  'The GST rate for {0} {1} depends on how it is sold.':
    '{0} {1} નો GST દર તે કેવી રીતે વેચાય છે તેના પર છે.',
  'The GST schedule says {0} for {1} {2}{3} — you have {4}% selected.':
    'GST ની યાદીમાં {1} {2} માટે {0}{3} છે — તમે {4}% પસંદ કર્યો છે.',
  'The Orvanta GST engine verifies this rate against the HSN when the bill syncs. If they disagree, the engine wins and the bill goes for review — it is never changed silently.':
    'બિલ સિંક થાય ત્યારે Orvanta આ દર HSN સાથે મેળવે છે. ફરક હોય તો Orvanta નો દર ગણાય અને બિલ તપાસમાં જાય — ચૂપચાપ ક્યારેય ન બદલાય.',
  'The camera is not available on this version of the app.': 'ઍપના આ વર્ઝનમાં કેમેરા ચાલતો નથી.',
  'The item is sold in this unit already. Take that row out.':
    'આઇટમ આ જ યુનિટમાં વેચાય છે. તે લાઇન કાઢી નાખો.',
  "The price above is for ONE tablet. Type the strip's own selling rate in the STRIP row — nothing is worked out for you.":
    'ઉપરનો ભાવ એક ગોળીનો છે. પત્તાનો ભાવ STRIP ની લાઇનમાં લખો — આપમેળે નથી ગણાતો.',
  'This item is liquor (outside GST)': 'આ આઇટમ દારૂ છે (GST ની બહાર)',
  'To correct the count, use Adjust stock under Inventory.':
    'ગણતરી સુધારવી હોય તો “સ્ટોકનો હિસાબ” માં સ્ટોક સુધારો.',
  'Track serial numbers': 'સીરિયલ નંબર રાખો',
  'Two rows have the same unit. Take one out.': 'બે લાઇનમાં એક જ યુનિટ છે. એક કાઢી નાખો.',
  'Type how many tablets are in one strip, 2 to 1000.': 'લખો એક પત્તામાં કેટલી ગોળી છે, 2 થી 1000.',
  'Type the MRP in rupees, like 45 or 45.50.': 'MRP રૂપિયામાં લખો, જેમ કે 45 કે 45.50.',
  'Type the discount as a percentage, like 5 or 12.5.': 'ડિસ્કાઉન્ટ % માં લખો, જેમ કે 5 કે 12.5.',
  'Type the discount in rupees, like 5 or 12.50.': 'ડિસ્કાઉન્ટ રૂપિયામાં લખો, જેમ કે 5 કે 12.50.',
  'Type the lowest price in rupees, like 45 or 45.50.':
    'સૌથી ઓછો ભાવ રૂપિયામાં લખો, જેમ કે 45 કે 45.50.',
  'Type the purchase price in rupees, like 45 or 45.50.': 'ખરીદ ભાવ રૂપિયામાં લખો, જેમ કે 45 કે 45.50.',
  'Type the selling price in rupees, like 45 or 45.50.': 'વેચાણ ભાવ રૂપિયામાં લખો, જેમ કે 45 કે 45.50.',
  UNIT: 'યુનિટ',
  Unit: 'યુનિટ',
  'Use a percentage like 12 or 12.5.': '% માં લખો, જેમ કે 12 કે 12.5.',
  'Warn me': 'મને જણાવો',
  'Warn me below this quantity (reorder level)': 'આનાથી ઓછું થાય ત્યારે જણાવો (રી-ઓર્ડર લેવલ)',
  'Warranty (months)': 'વોરંટી (મહિના)',
  'What is already on the shelf. Leave blank for a new item you have not received yet.':
    'જે અત્યારે દુકાનમાં છે. નવી આઇટમ હજી આવી ન હોય તો ખાલી રાખો.',
  'What is on the shelf, batch, reorder level': 'અત્યારનો માલ, બેચ, રી-ઓર્ડર લેવલ',
  'When stock runs out': 'સ્ટોક પૂરો થાય ત્યારે',
  Women: 'મહિલા',
  'Yes (MRP billing)': 'હા (MRP પર બિલ)',
  'You enter the HSN and price once. Next time you say this item by name, Orvanta finds it and fills both in for you.':
    'HSN અને ભાવ એક વાર લખો. ફરી વાર નામ બોલતાં જ Orvanta આઇટમ શોધીને બંને ભરી દેશે.',
  'Your turnover is above ₹5 crore — the law needs at least 6 digits of HSN on every invoice (Notification 78/2020-CT).':
    'તમારું ટર્નઓવર ₹5 કરોડથી વધુ છે — કાયદા પ્રમાણે દરેક બિલ પર HSN ના ઓછામાં ઓછા 6 અંક જોઈએ (Notification 78/2020-CT).',
  'it sells past zero only if your stock rule allows it.': 'સ્ટોકનો નિયમ માને, તો જ શૂન્યથી નીચે વેચાશે.',
  'will always sell the earliest-expiring stock first. With no batch in stock, ':
    'હંમેશાં પહેલાં એક્સપાયર થનારો માલ પહેલો વેચશે. કોઈ બેચ સ્ટોકમાં ન હોય, તો ',
  '“{0}” is saved. Now “{1}” — type its own price and save.':
    '“{0}” સેવ થઈ. હવે “{1}” — તેનો ભાવ લખો અને સેવ કરો.',
  'Making them needs a connection. Add sizes one by one below meanwhile.':
    'આ બનાવવા ઇન્ટરનેટ જોઈએ. ત્યાં સુધી નીચે એક-એક સાઇઝ ઉમેરો.',
  'This item is not on the server yet. Sync it first, then make the sizes and colours.':
    'આ આઇટમ હજી સર્વર પર નથી. પહેલાં સિંક કરો, પછી સાઇઝ અને રંગ બનાવો.',
  'Type at least one size or colour.': 'ઓછામાં ઓછી એક સાઇઝ કે રંગ લખો.',
  'At most {0} sizes and {0} colours at a time.': 'એક વારમાં વધુમાં વધુ {0} સાઇઝ અને {0} રંગ.',
  'That is {0} items; make at most {1} at a time.': 'આ {0} આઇટમ છે; એક વારમાં {1} સુધી બનાવો.',
  'add items': 'આઇટમ ઉમેરવી',
  'Made {0}, skipped {1} already there': '{0} બનાવી, {1} પહેલેથી હતી',
  'Make all sizes and colours': 'બધી સાઇઝ અને રંગ બનાવો',
  "Type the sizes and the colours, separated by commas. Each one becomes its own item with this item's price, MRP, GST, unit and category — no barcode, code or stock.":
    'સાઇઝ અને રંગ લખો, વચ્ચે કૉમા. દરેક અલગ આઇટમ બનશે, આ જ ભાવ, MRP, GST, યુનિટ અને કેટેગરી સાથે — બારકોડ, કોડ અને સ્ટોક વગર.',
  'Sizes (S, M, L, XL)': 'સાઇઝ (S, M, L, XL)',
  'S to XXL': 'S થી XXL',
  '28 to 40': '28 થી 40',
  'Colours (Navy, White)': 'રંગ (વાદળી, સફેદ)',
  '1 item will be made': '1 આઇટમ બનશે',
  '{0} items will be made': '{0} આઇટમ બનશે',
  'Make {0} items': '{0} આઇટમ બનાવો',
  'Make the items': 'આઇટમ બનાવો',
  'A size and colour the item already has is skipped, so pressing again adds only what is missing.':
    'જે સાઇઝ અને રંગ પહેલેથી છે તે છોડી દેવાય છે, એટલે ફરી દબાવો તો ફક્ત બાકીની ઉમેરાય.',
  ' · not synced': ' · સિંક નથી થઈ',
  ' · needs review': ' · તપાસ જોઈએ',
  Liquor: 'દારૂ',
  '{0}HSN {1} · No GST rate{2}{3}': '{0}HSN {1} · GST દર નથી{2}{3}',
  '{0}HSN {1} · GST {2}%{3}{4}': '{0}HSN {1} · GST {2}%{3}{4}',
  ' · needs GST answer': ' · GST નો જવાબ જોઈએ',
  ' · not for sale': ' · વેચવા માટે નહીં',
  'Do your items have barcodes?': 'તમારી આઇટમો પર બારકોડ છે?',
  'Without them the barcode fields stay out of your way. You can change this in Settings.':
    'ન હોય તો બારકોડનાં ખાનાં નહીં દેખાય. આ સેટિંગમાં બદલી શકાય.',
  '{0} deleted — it is in the recycle bin.': '{0} કાઢી નાખી — રિસાયકલ બિનમાં છે.',
  'Could not delete': 'કાઢી ન શકાઈ',
  'It has {0} size or colour: it is deleted with it.': 'તેની {0} સાઇઝ કે રંગ છે: તે પણ નીકળી જશે.',
  'It has {0} sizes and colours: they are deleted with it.': 'તેની {0} સાઇઝ અને રંગ છે: તે પણ નીકળી જશે.',
  'It leaves your item list and the bill picker. Old bills keep it, and you can bring it back from Manage › Recycle bin.':
    'આ આઇટમની યાદી અને બિલમાંથી નીકળી જશે. જૂનાં બિલોમાં રહેશે, અને મેનુ › રિસાયકલ બિનમાંથી પાછી લાવી શકાય.',
  '{0} saved.': '{0} સેવ થઈ.',
  'by rate board': 'આજના ભાવે',
  'Nothing found': 'કંઈ ન મળ્યું',
  'No item matches “{0}”.': '“{0}” નામની કોઈ આઇટમ નથી.',
  'No item in this category.': 'આ કેટેગરીમાં કોઈ આઇટમ નથી.',
  '{0} and {1} more': '{0} અને બીજી {1}',
  '{0} has not reached the server yet.': '{0} હજી સર્વર સુધી પહોંચ્યું નથી.',
  'Check the quantity': 'જથ્થો તપાસો',
  'Type a whole number from 1, like 1 or 501.': '1 થી શરૂ થતી પૂરી સંખ્યા લખો, જેમ કે 1 કે 501.',
  'Switch the list on to add prices to it.': 'તેમાં ભાવ ઉમેરવા યાદી ચાલુ કરો.',
  'Price on this list ₹': 'આ યાદી પર ભાવ ₹',
  'From quantity (pages)': 'કેટલા જથ્થાથી (પેજ)',
  'The quantity this price starts from — 1 for every sale, higher for a bulk rate. For a copy shop it is the number of pages: add one row per slab.':
    'આ ભાવ આટલા જથ્થાથી લાગુ થશે: દરેક વેચાણ માટે 1, હોલસેલ ભાવ માટે વધારે. ઝેરોક્ષની દુકાનમાં આ પેજની સંખ્યા છે: દરેક સ્લેબ માટે એક લાઇન ઉમેરો.',
  'Adding…': 'ઉમેરાય છે…',
  'Add price': 'ભાવ ઉમેરો',
  'PRICES IN THIS LIST': 'આ યાદીના ભાવ',
  'No prices yet. Add an item and the price it sells at on this list.':
    'હજી કોઈ ભાવ નથી. આઇટમ ઉમેરો અને લખો કે આ યાદી પર તે કયા ભાવે વેચાશે.',
  'Show {0} more': 'બીજા {0} બતાવો',
  'Switch this list off?': 'આ યાદી બંધ કરવી?',
  'New bills cannot use it. Bills already made keep their prices. You can switch it back on.':
    'નવા બિલમાં તે નહીં લાગે. બનેલાં બિલના ભાવ એ જ રહેશે. તેને ફરી ચાલુ કરી શકાય છે.',
  'Switch off': 'બંધ કરો',
  'Switch on': 'ચાલુ કરો',
  'change price lists': 'ભાવ યાદી બદલવી',
  'Name the list': 'યાદીનું નામ લખો',
  'For example "Wholesale" or "Hotel rate".': 'જેમ કે "હોલસેલ" કે "હોટેલ ભાવ".',
  'Create list': 'યાદી બનાવો',
  'Name (e.g. Wholesale)': 'નામ (જેમ કે હોલસેલ)',
  'No price lists yet': 'હજી કોઈ ભાવ યાદી નથી',
  'Make one for wholesale buyers or regular customers, then set the price of each item in it.':
    'હોલસેલ ખરીદનાર કે કાયમી ગ્રાહકો માટે એક બનાવો, પછી તેમાં દરેક આઇટમનો ભાવ લખો.',
  '+ New price list': '+ નવી ભાવ યાદી',
  'Check the price': 'ભાવ તપાસો',
  'Enter the price in rupees, like 45 or 45.50.': 'ભાવ રૂપિયામાં લખો, જેમ કે 45 કે 45.50.',
  'Tap to change the price': 'ભાવ બદલવા દબાવો',
  'Remove this price?': 'આ ભાવ કાઢી નાખવો?',
  '{0} goes back to its own price on bills that use "{1}".':
    '"{1}" વાળા બિલમાં {0} ફરી પોતાના ભાવે વેચાશે.',
  'This item': 'આ આઇટમ',
  'From {0} units': '{0} યુનિટથી',
  'Price ₹': 'ભાવ ₹',
  'Rate card — percent off': 'રેટ કાર્ડ: કેટલા ટકા ડિસ્કાઉન્ટ',
  'A customer on this list pays the item price less this percent. An item with its own price above keeps that price. A brand below beats the all-items percent.':
    'આ યાદીના ગ્રાહક આઇટમના ભાવથી આટલા ટકા ઓછા આપે છે. જે આઇટમનો આ યાદીમાં પોતાનો ભાવ છે તેનો એ જ ભાવ રહેશે. નીચે લખેલી બ્રાન્ડ પર તેના પોતાના ટકા લાગશે.',
  'All items, % off': 'બધી આઇટમ, % ડિસ્કાઉન્ટ',
  'Brand {0}': 'બ્રાન્ડ {0}',
  'Percent off for brand {0}': 'બ્રાન્ડ {0} પર ટકા ડિસ્કાઉન્ટ',
  'The all-items percent must be from 0 to 100.': 'બધી આઇટમના ટકા 0 થી 100 વચ્ચે લખો.',
  'Each brand needs a name, once, and a percent from 0 to 100.':
    'દરેક બ્રાન્ડનું નામ એક જ વાર લખો, અને તેના ટકા 0 થી 100 વચ્ચે.',
  'Add a brand': 'બ્રાન્ડ ઉમેરો',
  'Save rate card': 'રેટ કાર્ડ સેવ કરો',
  'Switch this list on by itself between two days. Every new bill in those days, for a customer with no list of their own, is priced from it, and prices go back to normal after the last day.':
    'બે તારીખ વચ્ચે આ યાદી આપોઆપ ચાલુ રહેશે. એ દિવસોમાં જે ગ્રાહકની પોતાની યાદી નથી તેના દરેક નવા બિલમાં આના ભાવ લાગશે. છેલ્લા દિવસ પછી ભાવ પહેલાં જેવા થઈ જશે.',
  "The counter sells at the items' own prices, also in those days.":
    'કાઉન્ટર પર એ દિવસોમાં પણ આઇટમના પોતાના ભાવ જ લાગે છે.',
  'Switch on between these days': 'આ તારીખો વચ્ચે ચાલુ કરો',
  'From (YYYY-MM-DD)': 'ક્યારથી (YYYY-MM-DD)',
  'Last day (YYYY-MM-DD)': 'છેલ્લો દિવસ (YYYY-MM-DD)',
  'Save days': 'તારીખો સેવ કરો',
  'Type the first day like 2026-11-01': 'પહેલો દિવસ આમ લખો: 2026-11-01',
  'Type the last day like 2026-11-05': 'છેલ્લો દિવસ આમ લખો: 2026-11-05',
  'The last day cannot be before the first day.': 'છેલ્લો દિવસ પહેલા દિવસની પહેલાં ન હોઈ શકે.',
  'Starts on {0}': '{0} થી ચાલુ થશે',
  'Running now, last day {0}': 'હમણાં ચાલુ છે, છેલ્લો દિવસ {0}',
  'Over on {0} — bills are priced normally again':
    '{0} ના રોજ પૂરી થઈ, બિલમાં ફરી પહેલાં જેવા ભાવ લાગે છે',
  "No price on this list reaches that many pages, so the item's own price is used.":
    'આટલા પેજ માટે આ યાદીમાં કોઈ ભાવ નથી, તેથી આઇટમનો પોતાનો ભાવ લાગશે.',
  '{0} pages: {1} a page (from {2} pages) = {3} before GST':
    '{0} પેજ: પેજ દીઠ {1} ({2} પેજથી) = {3}, GST પહેલાં',
  'Check a page count': 'પેજનો ભાવ જુઓ',
  'The whole job takes the price of the highest "from quantity" its pages reach. Amounts are before GST.':
    'કામનાં પેજ જે સૌથી મોટા "કેટલા જથ્થાથી" સુધી પહોંચે, આખા કામ પર તેનો જ ભાવ લાગે છે. રકમ GST પહેલાંની છે.',
  Pages: 'પેજ',
  Check: 'તપાસો',
  'Seasonal price': 'સીઝનનો ભાવ',
  'Festival price': 'તહેવારનો ભાવ',
  'Special prices for a set of customers': 'અમુક ગ્રાહકો માટે ખાસ ભાવ',
  'Price lists are kept on the server, which prices every bill made with them. Reconnect to manage them.':
    'ભાવ યાદીઓ સર્વર પર રહે છે, એ જ તેનાં બિલમાં ભાવ લગાવે છે. તેને બદલવા ઇન્ટરનેટ ચાલુ કરો.',
  'New price list': 'નવી ભાવ યાદી',
  '% of metal value': 'ધાતુના ભાવના %',
  '-30 takes 30% off each price; the MRP stays.': '-30 થી દરેક ભાવ 30% ઘટશે; MRP એ જ રહેશે.',
  '1 · CHOOSE ITEMS': '1 · આઇટમ પસંદ કરો',
  '2 · WHAT TO CHANGE (leave blank to keep)': '2 · શું બદલવું છે (ખાલી રાખો તો એ જ રહેશે)',
  'A price looks wrong — use rupees like 45 or 45.50.':
    'કોઈ ભાવ ખોટો લાગે છે. રૂપિયામાં લખો, જેમ કે 45 કે 45.50.',
  'All brands': 'બધી બ્રાન્ડ',
  'All seasons': 'બધી સીઝન',
  Barcode: 'બારકોડ',
  Billing: 'બિલિંગ',
  'Change sale price by (%)': 'વેચાણનો ભાવ કેટલા % બદલવો',
  'Changing many items at once needs a connection — the server checks every row before anything is saved.':
    'એકસાથે ઘણી આઇટમ બદલવા ઇન્ટરનેટ જોઈએ. સેવ થતાં પહેલાં સર્વર દરેક લાઇન તપાસે છે.',
  'Check before saving': 'સેવ કરતાં પહેલાં જુઓ',
  'Check the numbers: prices in rupees, HSN of 4, 6 or 8 digits, reorder level as a number.':
    'નંબર તપાસો: ભાવ રૂપિયામાં, HSN 4, 6 કે 8 અંકનો, અને રી-ઓર્ડર લેવલ એક સંખ્યા.',
  'Check {0} items': '{0} આઇટમ તપાસો',
  'For sale': 'વેચાણ માટે',
  'GST type': 'GST નો પ્રકાર',
  'Give barcodes': 'બારકોડ આપો',
  Hidden: 'છુપાવેલ',
  'Items with no barcode get a new one. Items that have one keep it.':
    'જે આઇટમનો બારકોડ નથી તેને નવો મળશે. જેનો છે તેનો એ જ રહેશે.',
  Loose: 'છૂટું',
  'Making charge by': 'ઘડામણ કઈ રીતે',
  'Men, women, kids': 'પુરુષ, મહિલા, બાળકો',
  Metal: 'ધાતુ',
  'New price of {0}': '{0} નો નવો ભાવ',
  'New price': 'નવો ભાવ',
  'No change': 'એ જ રહે',
  'No item matches.': 'આવી કોઈ આઇટમ મળી નહીં.',
  'Nothing is saved until you see the before and after and press Save.':
    'જ્યાં સુધી તમે પહેલાંનું અને પછીનું જોઈને સેવ ન દબાવો, ત્યાં સુધી કંઈ સેવ નહીં થાય.',
  Packed: 'પેક',
  'Purchase price (₹)': 'ખરીદીનો ભાવ (₹)',
  'Purchase price': 'ખરીદીનો ભાવ',
  Purity: 'શુદ્ધતા',
  'Rate-change sheet': 'ભાવ બદલવાની શીટ',
  'Reorder level': 'રી-ઓર્ડર લેવલ',
  'Sale price (₹)': 'વેચાણનો ભાવ (₹)',
  'Sale price': 'વેચાણનો ભાવ',
  'Save {0} items': '{0} આઇટમ સેવ કરો',
  'Select all {0}': 'બધી {0} પસંદ કરો',
  'The GST engine has the last word: a rate that does not match the HSN is corrected, and the note says so.':
    'GST દર HSN પ્રમાણે જ લાગે છે: જે દર HSN સાથે મેળ ખાતો નથી તે સુધારી દેવાય છે અને નોંધમાં લખેલું હોય છે.',
  'Type the new price against each item that changed today, check the preview, then save. An empty box keeps the price.':
    'આજે જે આઇટમનો ભાવ બદલાયો છે તેની સામે નવો ભાવ લખો, એક વાર જુઓ, પછી સેવ કરો. ખાલી રાખો તો ભાવ એ જ રહેશે.',
  'a new one': 'નવો બનશે',
  'cannot change': 'નહીં બદલાય',
  'change many items at once': 'એકસાથે ઘણી આઇટમ બદલવી',
  changed: 'બદલાઈ ગઈ',
  'no change': 'કોઈ ફેરફાર નહીં',
  'will change': 'બદલાશે',
  '{0} chosen': '{0} પસંદ કરી',
  '{0} has changes that are not synced yet. Sync first, or empty its box.':
    '{0} ના અમુક ફેરફાર હજી સિંક થયા નથી. પહેલાં સિંક કરો, અથવા તેનું ખાનું ખાલી કરો.',
  '{0} items changed, {1} already like that, {2} could not be changed.':
    '{0} આઇટમ બદલાઈ, {1} પહેલેથી એવી હતી, {2} બદલી ન શકાઈ.',
  '{0} items changed': '{0} આઇટમ બદલાઈ',
  '{0} items will change, {1} are already like that, {2} cannot be changed.':
    '{0} આઇટમ બદલાશે, {1} પહેલેથી એવી છે, {2} બદલી શકાતી નથી.',
  '{0} new prices typed': '{0} નવા ભાવ લખ્યા',
  '{0} of the chosen items have not synced yet and will be left out. Sync, then try again.':
    'પસંદ કરેલી {0} આઇટમ હજી સિંક થઈ નથી, તેથી રહી જશે. સિંક કરો, પછી ફરી પ્રયાસ કરો.',
  '₹ for the piece': 'આખા દાગીનાના ₹',
  '₹ per gram': '₹ પ્રતિ ગ્રામ',
  'No customer or supplier saved online to pick yet.':
    'પસંદ કરવા હજી કોઈ ગ્રાહક કે સપ્લાયર ઑનલાઇન સેવ નથી.',
  'No item saved online to pick yet.': 'પસંદ કરવા હજી કોઈ આઇટમ ઑનલાઇન સેવ નથી.',
  'No match. Try a different spelling, or part of the name.':
    'કંઈ મળ્યું નહીં. બીજી જોડણી કે નામનો થોડો ભાગ લખી જુઓ.',
  'Not seeing your records? They may still be on their way.':
    'તમારાં નામ દેખાતાં નથી? કદાચ હજી આવતાં હશે.',
  'Syncing…': 'સિંક થાય છે…',
  'Type a name…': 'નામ લખો…',
  'Waiting for the internet': 'ઇન્ટરનેટની રાહ છે',
  '{0} more — type to narrow the list': 'બીજાં {0} છે. નામ લખો તો યાદી ટૂંકી થશે',
  '{0} not synced yet, so not listed. Only records already saved online can be merged.':
    '{0} હજી સિંક થયાં નથી, તેથી યાદીમાં નથી. ફક્ત ઑનલાઇન સેવ થયેલાં જ ભેગાં કરી શકાય.',
  'Check what will move': 'જુઓ શું શું જશે',
  'Everything of the duplicate moves to the one you keep, and the duplicate is removed. This cannot be undone.':
    'ડુપ્લિકેટનું બધું તમે રાખો છો તેમાં જશે, અને ડુપ્લિકેટ નીકળી જશે. આ પાછું ફેરવી શકાતું નથી.',
  'KEEP this one': 'આને રાખો',
  'Merge now': 'હમણાં ભેગાં કરો',
  'Merge {0} into {1}?': '{0} ને {1} માં ભેગું કરવું?',
  'Merged. {0} now has everything, and "{1}" is one of its other names.':
    'ભેગું થયું. હવે બધું {0} માં છે, અને "{1}" તેનું એક બીજું નામ છે.',
  Merge: 'ભેગાં કરો',
  'Merging needs a connection — bills, payments and stock move on the server.':
    'ભેગાં કરવા ઇન્ટરનેટ જોઈએ, કારણ કે બિલ, ચુકવણી અને સ્ટોક સર્વર પર બદલાય છે.',
  'Nothing to move — the duplicate has no bills or entries.':
    'લઈ જવા જેવું કંઈ નથી: ડુપ્લિકેટનું કોઈ બિલ કે એન્ટ્રી નથી.',
  "Only records already saved online can be merged. The kept one gets the duplicate's name as an other name, so searches still find it.":
    'ફક્ત ઑનલાઇન સેવ થયેલાં જ ભેગાં કરી શકાય. ડુપ્લિકેટનું નામ રાખેલાનું બીજું નામ બને છે, તેથી શોધવાથી મળે છે.',
  'REMOVE this duplicate': 'આ ડુપ્લિકેટ કાઢી નાખો',
  'Same party or item entered twice': 'એક જ પાર્ટી કે આઇટમ બે વાર લખાઈ',
  'After importing an old list, a shop has “Sharma Clinic” and “Sharma Clinic (old)”. It merges them once, and the bills of both show under one name. Check what will move first: nothing changes until you confirm the merge.':
    'જૂની યાદી લાવ્યા પછી એક દુકાનમાં “શર્મા ક્લિનિક” અને “શર્મા ક્લિનિક (જૂનું)” બે થઈ ગયાં. દુકાન તેને એક વાર ભેગાં કરે છે, અને બંનેનાં બિલ એક નામે દેખાય છે. પહેલાં જોઈ લો શું શું જશે: તમે હા ન કહો ત્યાં સુધી કંઈ બદલાતું નથી.',
  'The same customer or item was entered twice, under two names. Pick the one to keep and the duplicate. Every bill, payment and stock entry of the duplicate moves to the one you keep. Stock and opening balances are added together. The duplicate is switched off, and its name stays as another name, so a search by the old name still finds it.':
    'એક જ ગ્રાહક કે આઇટમ બે નામે બે વાર લખાયેલી છે. પસંદ કરો કે કોને રાખવું છે અને કયું ડુપ્લિકેટ છે. ડુપ્લિકેટનાં બધાં બિલ, ચુકવણી અને સ્ટોકની એન્ટ્રી રાખેલામાં જાય છે. સ્ટોક અને શરૂઆતની બાકી સાથે ગણાય છે. ડુપ્લિકેટ બંધ થાય છે અને તેનું નામ બીજા નામ તરીકે રહે છે, તેથી જૂના નામે શોધવાથી પણ મળે છે.',
  'What does merging do?': 'ભેગાં કરવાથી શું થાય?',
  'merge records': 'ડુપ્લિકેટ ભેગાં કરવાં',
  '{0}: {1} will move': '{0}: {1} જશે',
  'What you sell, with price, GST and stock.': 'જે તમે વેચો છો, ભાવ, GST અને સ્ટોક સાથે.',
  'The form for a new item.': 'નવી આઇટમનું ફોર્મ.',
  'The name that prints on the bill.': 'જે નામ બિલ પર છપાય છે.',
  'The government’s code for the goods. It proposes the GST rate.':
    'માલનો સરકારી કોડ. તેનાથી GST દરનું સૂચન આવે છે.',
  'What customers pay for it.': 'ગ્રાહક આના માટે જે આપે છે.',
  'The GST of this item. To change it later, open the item.':
    'આ આઇટમનો GST. પછી બદલવા માટે આઇટમ ખોલો.',
  'How much you have of it today. It is under “More about this item”.':
    'આજે તમારી પાસે કેટલું છે. આ “આ આઇટમ વિશે વધુ” માં છે.',
  'Keeps the new item.': 'નવી આઇટમ સેવ કરે છે.',
  'New prices, GST or categories for many items at once.':
    'ઘણી આઇટમના ભાવ, GST કે કેટેગરી એકસાથે બદલો.',
  'Other prices for some customers, such as wholesale.': 'અમુક ગ્રાહકો માટે અલગ ભાવ, જેમ કે હોલસેલ.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  '"{0}" has stock, which lies in no batch. Bring it to none first.':
    '"{0}" નો સ્ટોક છે, જે કોઈ બેચમાં નથી. પહેલાં સ્ટોક શૂન્ય કરો.',
  '"{0}" has stock in batches. Bring it to none first.': '"{0}" નો સ્ટોક બેચમાં છે. પહેલાં સ્ટોક શૂન્ય કરો.',
  'brought an item back': 'એ આઇટમ પાછી લાવી',
  'changed many items at once': 'એ એકસાથે ઘણી આઇટમ બદલી',
  'added sizes of an item': 'એ આઇટમની સાઇઝ ઉમેરી',
  'changed the picture of an item': 'એ આઇટમનો ફોટો બદલ્યો',
  'changed the item categories': 'એ આઇટમની કેટેગરી બદલી',
  'added a service': 'એ સર્વિસ ઉમેરી',
  'changed a service': 'એ સર્વિસ બદલી',
  'deleted a service': 'એ સર્વિસ કાઢી નાખી',
  'changed a price list': 'એ ભાવ યાદી બદલી',
  'deleted a price list': 'એ ભાવ યાદી કાઢી નાખી',
  'changed the shop’s own fields': 'એ દુકાનનાં પોતાનાં ખાનાં બદલ્યાં',
  'That file is not a picture the shop can use.': 'આ ફાઇલ અહીં ચાલે એવો ફોટો નથી.',
  'That picture is too large. Choose a smaller one.': 'આ ફોટો બહુ મોટો છે. નાનો ફોટો પસંદ કરો.',
  'Too many codes were sent here. Try again in an hour.':
    'અહીં ઘણા કોડ મોકલાઈ ગયા છે. એક કલાક પછી ફરી પ્રયાસ કરો.',
  'Category not found': 'કેટેગરી મળી નહીં',
  'Item not found': 'આઇટમ મળી નહીં',
  'Price list not found': 'ભાવ યાદી મળી નહીં',
  'Price not found': 'ભાવ મળ્યો નહીં',
  'There is a category of this name already.': 'આ નામની કેટેગરી પહેલેથી છે.',
  'This category was deleted.': 'આ કેટેગરી કાઢી નાખેલી છે.',
  'A sub-category cannot have sub-categories of its own.': 'સબ-કેટેગરીની પોતાની સબ-કેટેગરી ન હોઈ શકે.',
  'Items are still in this category. Move them to another one first.':
    'આ કેટેગરીમાં હજી આઇટમ છે. પહેલાં તેમને બીજીમાં મૂકો.',
  'Sizes and colours can be made of a main item only.': 'સાઇઝ અને રંગ ફક્ત મુખ્ય આઇટમના બની શકે.',
  'These are too many sizes and colours at a time.': 'એક સાથે આટલાં સાઇઝ અને રંગ ન બની શકે.',
  'A price is for one item or one service.': 'એક ભાવ એક આઇટમ કે એક સર્વિસનો હોય છે.',
  '"{0}" has a price from that quantity on this list already.':
    'આ યાદીમાં "{0}" નો એટલા જથ્થાથી ભાવ પહેલેથી છે.',
  'Type how many pages.': 'કેટલાં પેજ તે લખો.',
  'A season needs its first day and its last day.': 'સીઝનનો પહેલો અને છેલ્લો દિવસ બંને જોઈએ.',
  'Each piece has a HUID of its own.': 'દરેક દાગીનાનો પોતાનો HUID હોય છે.',
  'This item was deleted.': 'આ આઇટમ કાઢી નાખેલી છે.',
  'It has no sale price to change.': 'તેનો વેચાણનો કોઈ ભાવ નથી કે બદલી શકાય.',
  'That leaves nothing of its price.': 'એનાથી તેના ભાવમાં કંઈ બચતું નથી.',
  'Liquor has no GST.': 'દારૂ પર GST લાગતો નથી.',
  'HSN {0} has more than one GST rate. Answer its question on the item.':
    'HSN {0} ના એકથી વધારે GST દર છે. આઇટમમાં જઈને તેના સવાલનો જવાબ આપો.',
  'Buyers would pay more than the MRP of {0}.': 'ગ્રાહકે {0} ની MRP કરતાં વધારે આપવું પડશે.',
  'The price of a {0} stays {1}.': '{0} નો ભાવ {1} જ રહેશે.',
  'GST is {0}% for HSN {1}, so the item gets that.': 'HSN {1} પર GST {0}% છે, તેથી આઇટમ પર એ જ લાગશે.',
}
