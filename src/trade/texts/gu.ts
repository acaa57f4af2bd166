/**
 * Maps English interface text to Gujarati, with the full English wording as the key. A lookup must
 * match it exactly, including case, dashes and punctuation: 'Delivery notes' and 'Delivery Notes'
 * are separate entries, so rewording the English means changing its key here too. Numbered slots
 * such as {0} and {1} must survive translation, but may move to suit Gujarati word order. Examples
 * and search nicknames are adapted rather than translated word for word, and units such as 'sq ft'
 * map to themselves. The type promises a string for any key, yet an absent key gives undefined at
 * run time.
 */
export const gu: Readonly<Record<string, string>> = {
  "Check the doctor's registration number - it has digits, like MMC-123456":
    'ડૉક્ટરનો રજિસ્ટ્રેશન નંબર તપાસો - તેમાં આંકડા હોય છે, જેમ કે MMC-123456',
  '{0}: must be text': '{0}: અક્ષર લખો',
  '{0}: too long (max {1})': '{0}: બહુ લાંબું છે (વધુમાં વધુ {1})',
  '{0}: not in the right form': '{0}: સાચા રૂપમાં નથી',
  '{0}: not in the right form ({1})': '{0}: સાચા રૂપમાં નથી ({1})',
  '{0}: not a valid number - check the last digit': '{0}: નંબર સાચો નથી - છેલ્લો આંકડો તપાસો',
  '{0}: must be a whole number': '{0}: પૂરી સંખ્યા લખો',
  '{0}: must be at least {1}': '{0}: ઓછામાં ઓછું {1} હોવું જોઈએ',
  '{0}: must be at most {1}': '{0}: વધુમાં વધુ {1} હોઈ શકે',
  '{0}: must be a list': '{0}: યાદી હોવી જોઈએ',
  '{0}: too many (max {1})': '{0}: બહુ વધારે છે (વધુમાં વધુ {1})',
  '{0}: an entry is too long (max 30)': '{0}: એક નોંધ બહુ લાંબી છે (વધુમાં વધુ 30)',
  '{0}: not a valid date': '{0}: તારીખ સાચી નથી',
  '{0}: must be yes or no': '{0}: હા કે ના હોવું જોઈએ',
  '{0}: not one of the options': '{0}: આપેલા વિકલ્પોમાંથી નથી',
  'Unknown field {0}': 'અજાણી વિગત {0}',
  '{0} is not used by your trade': '{0} તમારા ધંધામાં વપરાતું નથી',
  '{0} is not used on this document': '{0} આ દસ્તાવેજ પર વપરાતું નથી',
  'An IMEI is 15 digits - dial *#06# on the phone to see it':
    'IMEI 15 આંકડાનો હોય છે - જોવા માટે ફોન પર *#06# ડાયલ કરો',
  'This IMEI is not valid - check the last digit': 'આ IMEI સાચો નથી - છેલ્લો આંકડો તપાસો',
  'A HUID is exactly 6 letters or digits': 'HUID બરાબર 6 અક્ષર કે આંકડાનો હોય છે',
  'A vehicle number looks like GJ01AB1234 - check what you typed':
    'વાહનનો નંબર GJ01AB1234 જેવો હોય છે - તમે લખેલું તપાસો',
  'This e-way bill number cannot be real - check it': 'આ ઈ-વે બિલ નંબર સાચો ન હોઈ શકે - તપાસો',
  'An e-way bill number is exactly 12 digits': 'ઈ-વે બિલ નંબર બરાબર 12 આંકડાનો હોય છે',
  '{0} is not a real date': '{0} સાચી તારીખ નથી',
  '{0} ({1}) is more than a year from today - check the year':
    '{0} ({1}) આજથી એક વર્ષથી વધુ દૂર છે - વર્ષ તપાસો',
  '{0} cannot be after today': '{0} આજ પછી ન હોઈ શકે',
  metre: 'મીટર',
  kg: 'કિલો',
  gram: 'ગ્રામ',
  litre: 'લિટર',
  'sq ft': 'sq ft',
  'sq m': 'sq m',
  Estimate: 'એસ્ટિમેટ',
  Quotation: 'ક્વોટેશન',
  'Proforma invoice': 'પ્રોફોર્મા બિલ',
  'Trade fields must be an object': 'ધંધાની વિગત સાચા રૂપમાં નથી',
  'Every zone needs a name': 'દરેક ઝોનનું નામ જોઈએ',
  'The zone {0} needs at least one weight slab': 'ઝોન {0}માં ઓછામાં ઓછો એક વજન સ્લેબ જોઈએ',
  "Zone {0}: type each slab's weight in kg, like 0.5": 'ઝોન {0}: દરેક સ્લેબનું વજન કિલોમાં લખો, જેમ કે 0.5',
  "Zone {0}: type each slab's price in rupees": 'ઝોન {0}: દરેક સ્લેબનો ભાવ રૂપિયામાં લખો',
  'Zone {0}: give both the extra weight step and its price, or neither':
    'ઝોન {0}: વધારાનું વજન અને તેનો ભાવ બંને આપો, કે એકેય નહીં',
  'Zone {0}: check the extra weight step and its price': 'ઝોન {0}: વધારાનું વજન અને તેનો ભાવ તપાસો',
  'The zone {0} is listed twice': 'ઝોન {0} બે વાર છે',
  'Pick a date': 'તારીખ પસંદ કરો',
  'More details': 'વધુ વિગત',
  'Type a note, then press Enter or a comma. Each note becomes its own button on the order screen.':
    'નોંધ લખો, પછી Enter કે અલ્પવિરામ દબાવો. દરેક નોંધ ઓર્ડર સ્ક્રીન પર પોતાનું બટન બને છે.',
  'Only the owner, an admin or an accountant can change the greyed boxes on a bill.':
    'બિલનાં ઝાંખાં બોક્સ ફક્ત માલિક, એડમિન કે એકાઉન્ટન્ટ બદલી શકે છે.',
  Done: 'થઈ ગયું',
  Yes: 'હા',
  No: 'ના',
  OK: 'બરાબર',
  Remove: 'કાઢો',
  Search: 'શોધો',
  'You are offline. {0} show what this phone saved the last time they were open. Making one needs the signal: the server works out the amounts and gives the number.':
    'તમે ઑફલાઇન છો. {0}: આ ફોને છેલ્લી વાર જે સેવ કર્યું હતું તે દેખાય છે. નવું બનાવવા સિગ્નલ જોઈએ: રકમ અને નંબર સર્વર આપે છે.',
  'You are offline. {0} show what this phone saved the last time they were open. A change you make is saved here, gets its number and price when it reaches the server, and is sent when the signal returns.':
    'તમે ઑફલાઇન છો. {0}: આ ફોને છેલ્લી વાર જે સેવ કર્યું હતું તે દેખાય છે. તમારો ફેરફાર અહીં સેવ થાય છે, સિગ્નલ આવે ત્યારે મોકલાય છે, અને સર્વર પર પહોંચીને નંબર અને ભાવ મેળવે છે.',
  '{0} saved on this phone, waiting to be sent: {1}': 'આ ફોન પર સેવ {0}, મોકલવાનું બાકી: {1}',
  'Nothing to pick yet': 'હજી પસંદ કરવા કંઈ નથી',
  'Add item': 'આઇટમ ઉમેરો',
  'Add an item': 'આઇટમ ઉમેરો',
  'Edit item': 'આઇટમ બદલો',
  'Save item': 'આઇટમ સેવ કરો',
  'Import items': 'આઇટમ ઇમ્પોર્ટ કરો',
  'Search items': 'આઇટમ શોધો',
  'Total items': 'કુલ આઇટમ',
  Product: 'પ્રોડક્ટ',
  Products: 'પ્રોડક્ટ',
  'Add product': 'પ્રોડક્ટ ઉમેરો',
  'Add a product': 'પ્રોડક્ટ ઉમેરો',
  'Edit product': 'પ્રોડક્ટ બદલો',
  'Save product': 'પ્રોડક્ટ સેવ કરો',
  'Import products': 'પ્રોડક્ટ ઇમ્પોર્ટ કરો',
  'Total products': 'કુલ પ્રોડક્ટ',
  'Products & Stock': 'પ્રોડક્ટ અને સ્ટોક',
  Medicine: 'દવા',
  Medicines: 'દવાઓ',
  'Add medicine': 'દવા ઉમેરો',
  'Add a medicine': 'દવા ઉમેરો',
  'Edit medicine': 'દવા બદલો',
  'Save medicine': 'દવા સેવ કરો',
  'Import medicines': 'દવાઓ ઇમ્પોર્ટ કરો',
  'Total medicines': 'કુલ દવાઓ',
  'Medicines & Stock': 'દવાઓ અને સ્ટોક',
  Dish: 'વાનગી',
  'Add dish': 'વાનગી ઉમેરો',
  'Add a dish': 'વાનગી ઉમેરો',
  'Edit dish': 'વાનગી બદલો',
  'Save dish': 'વાનગી સેવ કરો',
  'Total dishes': 'કુલ વાનગીઓ',
  Garment: 'કપડું',
  Garments: 'કપડાં',
  'Add garment': 'કપડું ઉમેરો',
  'Add a garment': 'કપડું ઉમેરો',
  'Edit garment': 'કપડું બદલો',
  'Save garment': 'કપડું સેવ કરો',
  'Import garments': 'કપડાં ઇમ્પોર્ટ કરો',
  'Total garments': 'કુલ કપડાં',
  'No garments yet': 'હજી કોઈ કપડું નથી',
  'Garments & Stock': 'કપડાં અને સ્ટોક',
  Part: 'પાર્ટ',
  Parts: 'પાર્ટ્સ',
  'Add part': 'પાર્ટ ઉમેરો',
  'Add a part': 'પાર્ટ ઉમેરો',
  'Edit part': 'પાર્ટ બદલો',
  'Save part': 'પાર્ટ સેવ કરો',
  'Import parts': 'પાર્ટ્સ ઇમ્પોર્ટ કરો',
  'Total parts': 'કુલ પાર્ટ્સ',
  'Parts & Stock': 'પાર્ટ્સ અને સ્ટોક',
  Charge: 'ચાર્જ',
  'Add charge': 'ચાર્જ ઉમેરો',
  'Add a charge': 'ચાર્જ ઉમેરો',
  'Edit charge': 'ચાર્જ બદલો',
  'Save charge': 'ચાર્જ સેવ કરો',
  'Import charges': 'ચાર્જ ઇમ્પોર્ટ કરો',
  'Search charges': 'ચાર્જ શોધો',
  'Total charges': 'કુલ ચાર્જ',
  Ornament: 'દાગીનો',
  Ornaments: 'દાગીના',
  'Add ornament': 'દાગીનો ઉમેરો',
  'Add an ornament': 'દાગીનો ઉમેરો',
  'Edit ornament': 'દાગીનો બદલો',
  'Save ornament': 'દાગીનો સેવ કરો',
  'Import ornaments': 'દાગીના ઇમ્પોર્ટ કરો',
  'Total ornaments': 'કુલ દાગીના',
  'No ornaments yet': 'હજી કોઈ દાગીનો નથી',
  'Ornaments & Stock': 'દાગીના અને સ્ટોક',
  Crop: 'પાક',
  Crops: 'પાક',
  'Add crop': 'પાક ઉમેરો',
  'Add a crop': 'પાક ઉમેરો',
  'Edit crop': 'પાક બદલો',
  'Save crop': 'પાક સેવ કરો',
  'Import crops': 'પાક ઇમ્પોર્ટ કરો',
  'Search crops': 'પાક શોધો',
  'Total crops': 'કુલ પાક',
  'No crops yet': 'હજી કોઈ પાક નથી',
  Vehicle: 'વાહન',
  Vehicles: 'વાહનો',
  'Add vehicle': 'વાહન ઉમેરો',
  'Add a vehicle': 'વાહન ઉમેરો',
  'Edit vehicle': 'વાહન બદલો',
  'Save vehicle': 'વાહન સેવ કરો',
  'Import vehicles': 'વાહનો ઇમ્પોર્ટ કરો',
  'Search vehicles': 'વાહનો શોધો',
  'Total vehicles': 'કુલ વાહનો',
  'Vehicles & Stock': 'વાહનો અને સ્ટોક',
  'Material or work': 'સામાન કે કામ',
  'Material and work': 'સામાન અને કામ',
  'Add material or work': 'સામાન કે કામ ઉમેરો',
  'Edit material or work': 'સામાન કે કામ બદલો',
  'Save material or work': 'સામાન કે કામ સેવ કરો',
  'Search material and work': 'સામાન અને કામ શોધો',
  'Goods or material': 'માલ કે કાચો માલ',
  'Goods and material': 'માલ અને સામાન',
  'Add goods or material': 'માલ કે સામાન ઉમેરો',
  'Edit goods or material': 'માલ કે સામાન બદલો',
  'Save goods or material': 'માલ કે સામાન સેવ કરો',
  'Import goods and material': 'માલ અને સામાન ઇમ્પોર્ટ કરો',
  'Search goods and material': 'માલ અને સામાન શોધો',
  'Fee or medicine': 'ફી કે દવા',
  'Fees and medicines': 'ફી અને દવાઓ',
  'Add fee or medicine': 'ફી કે દવા ઉમેરો',
  'Add a fee or medicine': 'ફી કે દવા ઉમેરો',
  'Edit fee or medicine': 'ફી કે દવા બદલો',
  'Save fee or medicine': 'ફી કે દવા સેવ કરો',
  'Import fees and medicines': 'ફી અને દવાઓ ઇમ્પોર્ટ કરો',
  'Search fees and medicines': 'ફી અને દવાઓ શોધો',
  'Unit or charge': 'યુનિટ કે ચાર્જ',
  'Units and charges': 'યુનિટ અને ચાર્જ',
  'Add unit or charge': 'યુનિટ કે ચાર્જ ઉમેરો',
  'Add a unit or charge': 'યુનિટ કે ચાર્જ ઉમેરો',
  'Edit unit or charge': 'યુનિટ કે ચાર્જ બદલો',
  'Save unit or charge': 'યુનિટ કે ચાર્જ સેવ કરો',
  'Import units and charges': 'યુનિટ અને ચાર્જ ઇમ્પોર્ટ કરો',
  'Search units and charges': 'યુનિટ અને ચાર્જ શોધો',
  'Add customer': 'ગ્રાહક ઉમેરો',
  'No customers yet': 'હજી કોઈ ગ્રાહક નથી',
  'Customer name': 'ગ્રાહકનું નામ',
  Guest: 'મહેમાન',
  Guests: 'મહેમાનો',
  'Add guest': 'મહેમાન ઉમેરો',
  'No guests yet': 'હજી કોઈ મહેમાન નથી',
  'Guest name': 'મહેમાનનું નામ',
  Client: 'ક્લાયન્ટ',
  Clients: 'ક્લાયન્ટ',
  'Add client': 'ક્લાયન્ટ ઉમેરો',
  'No clients yet': 'હજી કોઈ ક્લાયન્ટ નથી',
  'Client name': 'ક્લાયન્ટનું નામ',
  Party: 'પાર્ટી',
  Parties: 'પાર્ટીઓ',
  'Add party': 'પાર્ટી ઉમેરો',
  'No parties yet': 'હજી કોઈ પાર્ટી નથી',
  'Party name': 'પાર્ટીનું નામ',
  Buyer: 'ખરીદનાર',
  Buyers: 'ખરીદનાર',
  'Add buyer': 'ખરીદનાર ઉમેરો',
  'No buyers yet': 'હજી કોઈ ખરીદનાર નથી',
  'Buyer name': 'ખરીદનારનું નામ',
  Patient: 'દર્દી',
  Patients: 'દર્દીઓ',
  'Add patient': 'દર્દી ઉમેરો',
  'No patients yet': 'હજી કોઈ દર્દી નથી',
  'Patient name': 'દર્દીનું નામ',
  Dishes: 'વાનગીઓ',
  'Your item list is empty': 'તમારી આઇટમ યાદી ખાલી છે',
  'Add each item once, with its price and HSN, and it is ready every time you bill.':
    'દરેક આઇટમ એક વાર ભાવ અને HSN સાથે ઉમેરો, પછી દરેક બિલમાં તૈયાર મળશે.',
  'Everything you sell, with live stock, GST rate and HSN.':
    'તમે જે વેચો છો તે બધું, તાજા સ્ટોક, GST દર અને HSN સાથે.',
  'e.g. Steel bottle, 1 litre · HSN 7323 · ₹350': 'જેમ કે સ્ટીલની બોટલ, 1 લિટર · HSN 7323 · ₹350',
  'bottle, thermos': 'બોટલ, થર્મોસ',
  'What customers also call it — "thermos" for a steel bottle. Search and voice find it by these too.':
    'ગ્રાહકો એને બીજું શું કહે છે — સ્ટીલની બોટલ માટે "થર્મોસ". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Returns (Credit Notes)': 'રિટર્ન (ક્રેડિટ નોટ)',
  'Sales return': 'વેચાણ રિટર્ન',
  Return: 'રિટર્ન',
  'Goods back from a customer, money owed to them.': 'ગ્રાહક પાસેથી પાછો આવેલો માલ, એમને આપવાના પૈસા.',
  'No returns yet': 'હજી કોઈ માલ પરત નથી',
  'When a customer brings something back, raise a return against its bill.':
    'ગ્રાહક કંઈ પાછું આપે તો તેના બિલ પર રિટર્ન બનાવો.',
  '+ New return': '+ નવું રિટર્ન',
  'Sales orders': 'સેલ્સ ઓર્ડર',
  '+ New sales order': '+ નવો સેલ્સ ઓર્ડર',
  'No sales orders yet': 'હજી કોઈ સેલ્સ ઓર્ડર નથી',
  'Sales order {0}': 'સેલ્સ ઓર્ડર {0}',
  'e.g. 20 chairs for Ramesh Patel · deliver by Monday':
    'જેમ કે રમેશ પટેલ માટે 20 ખુરશી · સોમવાર સુધી ડિલિવરી',
  'Delivery challans': 'ડિલિવરી ચલણ',
  'New challan': 'નવું ચલણ',
  'A price for the customer, before the bill. Not a bill. An accepted one becomes an invoice without being retyped.':
    'બિલ પહેલાં ગ્રાહક માટે કિંમત. આ બિલ નથી. મંજૂર થાય તો ફરી લખ્યા વિના બિલ બની જાય છે.',
  'e.g. Estimate for a steel rack with fitting · valid 7 days':
    'જેમ કે ફિટિંગ સાથે સ્ટીલ રૅકનો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for 50 bottles with your logo · valid 15 days':
    'જેમ કે તમારા લોગોવાળી 50 બોટલનું ક્વોટેશન · 15 દિવસ માન્ય',
  'Add what you charge for beside your goods — delivery, fitting, repair.':
    'માલ સિવાય જેના પૈસા લો છો તે ઉમેરો — ડિલિવરી, ફિટિંગ, રિપેરિંગ.',
  'Payment Collection': 'પેમેન્ટ ઉઘરાણી',
  'Add a customer to keep their bills, their payments and what they still owe.':
    'ગ્રાહક ઉમેરો, જેથી એમનાં બિલ, ચુકવણી અને બાકી એક જગ્યાએ રહે.',
  'Add what sells most first: scan a packet, or type the name and price of loose goods.':
    'પહેલાં સૌથી વધુ વેચાતું ઉમેરો: પેકેટ સ્કેન કરો, અથવા છૂટા માલનું નામ અને ભાવ લખો.',
  'Groceries, loose goods and packets, with live stock, MRP and GST rate.':
    'કરિયાણું, છૂટો માલ અને પેકેટ, તાજા સ્ટોક, MRP અને GST દર સાથે.',
  'e.g. Sugar, loose · HSN 1701 · ₹44 a kg': 'જેમ કે ખાંડ, છૂટી · HSN 1701 · ₹44 કિલો',
  'chini, shakkar': 'ખાંડ, સાકર',
  'What customers also call it — "chini" for sugar. Search and voice find it by these too.':
    'ગ્રાહકો એને બીજું શું કહે છે — ખાંડ માટે "સાકર". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'When a packet comes back, open its bill and take the return: stock and khata are set right.':
    'પેકેટ પાછું આવે તો તેનું બિલ ખોલીને રિટર્ન લો: સ્ટોક અને ખાતું આપોઆપ સરખાં થાય છે.',
  'Advance orders': 'એડવાન્સ ઓર્ડર',
  '+ New advance order': '+ નવો એડવાન્સ ઓર્ડર',
  'No advance orders yet': 'હજી કોઈ એડવાન્સ ઓર્ડર નથી',
  'Advance order {0}': 'એડવાન્સ ઓર્ડર {0}',
  'e.g. 5 kg kaju katli for the Shah family · deliver by Monday':
    'જેમ કે શાહ પરિવાર માટે 5 કિલો કાજુ કતરી · સોમવાર સુધી ડિલિવરી',
  "e.g. Estimate for a month's ration · valid 7 days": 'જેમ કે મહિનાના રાશનનો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for 40 Diwali gift boxes · valid 7 days':
    'જેમ કે દિવાળીનાં 40 ગિફ્ટ બોક્સનું ક્વોટેશન · 7 દિવસ માન્ય',
  'Add what you charge for beside the goods — home delivery, grinding, gift packing.':
    'માલ સિવાય જેના પૈસા લો છો તે ઉમેરો — હોમ ડિલિવરી, દળામણ, ગિફ્ટ પેકિંગ.',
  'Add a customer to keep their khata: what they took, what they paid, what is left.':
    'ગ્રાહક ઉમેરો અને એમનું ખાતું રાખો: શું લીધું, શું આપ્યું, શું બાકી છે.',
  'Search name, model or barcode': 'નામ, મોડેલ કે બારકોડથી શોધો',
  'Your product list is empty': 'તમારી પ્રોડક્ટ યાદી ખાલી છે',
  'Add each product once, with its MRP and barcode, and it is ready every time you bill.':
    'દરેક પ્રોડક્ટ એક વાર MRP અને બારકોડ સાથે ઉમેરો, પછી દરેક બિલમાં તૈયાર મળશે.',
  'Products with live stock, MRP, GST rate and warranty.':
    'પ્રોડક્ટ, તાજા સ્ટોક, MRP, GST દર અને વોરંટી સાથે.',
  'e.g. Mixer grinder 750 W · HSN 8509 · ₹3,499': 'જેમ કે મિક્સર ગ્રાઇન્ડર 750 W · HSN 8509 · ₹3,499',
  'mixer, mixie': 'મિક્સર, મિક્સી',
  'What customers also call it — "mixie" for a mixer grinder. Search and voice find it by these too.':
    'ગ્રાહકો એને બીજું શું કહે છે — મિક્સર ગ્રાઇન્ડર માટે "મિક્સી". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Products back from a customer: another piece given, or money owed to them.':
    'ગ્રાહક પાસેથી પાછી આવેલી પ્રોડક્ટ: બદલામાં બીજો પીસ, કે એમને આપવાના પૈસા.',
  'When a product comes back, open its bill and take the return: stock is set right by itself.':
    'પ્રોડક્ટ પાછી આવે તો તેનું બિલ ખોલીને રિટર્ન લો: સ્ટોક આપોઆપ સરખો થાય છે.',
  'e.g. 2 ceiling fans for Ramesh Patel · deliver by Monday':
    'જેમ કે રમેશ પટેલ માટે 2 સીલિંગ પંખા · સોમવાર સુધી ડિલિવરી',
  'A price for the products and their fitting, before the bill. An accepted one becomes an invoice without being retyped.':
    'બિલ પહેલાં પ્રોડક્ટ અને ફિટિંગની કિંમત. મંજૂર થાય તો ફરી લખ્યા વિના બિલ બની જાય છે.',
  'e.g. Estimate for a 43-inch TV with wall fitting · valid 7 days':
    'જેમ કે દીવાલ ફિટિંગ સાથે 43 ઇંચ TV નો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for 10 fans for an office · valid 15 days':
    'જેમ કે ઓફિસના 10 પંખાનું ક્વોટેશન · 15 દિવસ માન્ય',
  'Add what you charge for beside the products — delivery, fitting, repair.':
    'પ્રોડક્ટ સિવાય જેના પૈસા લો છો તે ઉમેરો — ડિલિવરી, ફિટિંગ, રિપેરિંગ.',
  'Search name, salt or barcode': 'નામ, સોલ્ટ કે બારકોડથી શોધો',
  'Your medicine list is empty': 'તમારી દવાની યાદી ખાલી છે',
  'Add each medicine with its salt, schedule and batch, or scan a supplier bill to add many at once.':
    'દરેક દવા સોલ્ટ, શેડ્યૂલ અને બેચ સાથે ઉમેરો, કે સપ્લાયરનું બિલ સ્કેન કરીને ઘણી એકસાથે.',
  'Medicines by salt and schedule, with live stock by batch and expiry.':
    'સોલ્ટ અને શેડ્યૂલ પ્રમાણે દવાઓ, બેચ અને એક્સપાયરી પ્રમાણે તાજો સ્ટોક.',
  'e.g. Paracetamol 500 mg, strip of 10 · HSN 3004 · ₹18':
    'જેમ કે Paracetamol 500 mg, 10ની સ્ટ્રીપ · HSN 3004 · ₹18',
  'PCM, fever tablet': 'PCM, તાવની ગોળી',
  'What customers also call it — "PCM" for paracetamol. Search and voice find it by these too.':
    'ગ્રાહકો એને બીજું શું કહે છે — Paracetamol માટે "PCM". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Medicine returns': 'દવા રિટર્ન',
  'Medicine return': 'દવા રિટર્ન',
  'Strips back from a customer, into the batch they came from.':
    'ગ્રાહક પાસેથી પાછી આવેલી સ્ટ્રીપ, જે બેચમાંથી ગઈ હતી તેમાં જ.',
  'When a strip comes back, open its bill and take the return: it goes back into its own batch.':
    'સ્ટ્રીપ પાછી આવે તો તેનું બિલ ખોલીને રિટર્ન લો: તે પોતાના જ બેચમાં પાછી જાય છે.',
  'e.g. 100 strips for City Clinic · deliver by Monday':
    'જેમ કે સિટી ક્લિનિક માટે 100 સ્ટ્રીપ · સોમવાર સુધી ડિલિવરી',
  "e.g. Estimate for a month's medicines · valid 7 days":
    'જેમ કે મહિનાની દવાઓનો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for a first-aid kit for 5 offices · valid 15 days':
    'જેમ કે 5 ઓફિસની ફર્સ્ટ-એઇડ કિટનું ક્વોટેશન · 15 દિવસ માન્ય',
  'Add what you charge for beside the medicines — an injection, a BP check, home delivery.':
    'દવા સિવાય જેના પૈસા લો છો તે ઉમેરો — ઇન્જેક્શન, BP તપાસ, હોમ ડિલિવરી.',
  'Add a customer to keep their doctor, their medicines and when they run out.':
    'ગ્રાહક ઉમેરો, જેથી એમના ડૉક્ટર, દવાઓ અને દવા ક્યારે પૂરી થશે તે યાદ રહે.',
  'Menu & Stock': 'મેનુ અને સ્ટોક',
  'Import menu': 'મેનુ ઇમ્પોર્ટ કરો',
  'Search the menu': 'મેનુમાં શોધો',
  'Your menu is empty': 'તમારું મેનુ ખાલી છે',
  'Add each dish once, with its price and veg mark, and it is ready for every order.':
    'દરેક વાનગી એક વાર ભાવ અને વેજ નિશાન સાથે ઉમેરો, પછી દરેક ઓર્ડરમાં તૈયાર મળશે.',
  'Dishes with their portions, add-ons and GST rate.': 'વાનગીઓ, એમના પોર્શન, ઍડ-ઑન અને GST દર.',
  'e.g. Paneer butter masala · ₹240 a plate': 'જેમ કે પનીર બટર મસાલા · ₹240 પ્લેટ',
  'PBM, paneer makhani': 'PBM, પનીર મખની',
  'What guests and waiters also call it — "PBM" for paneer butter masala. Search and voice find it by these too.':
    'મહેમાન અને વેઇટર એને બીજું શું કહે છે — પનીર બટર મસાલા માટે "PBM". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  Refunds: 'રિફંડ',
  Refund: 'રિફંડ',
  'Money given back to a guest for a dish or a whole bill.':
    'કોઈ વાનગી કે આખા બિલના પૈસા મહેમાનને પાછા.',
  'No refunds yet': 'હજી કોઈ રિફંડ નથી',
  'When a dish goes back after the bill was paid, raise a refund against that bill.':
    'બિલ ચૂકવ્યા પછી વાનગી પાછી જાય તો તે બિલ પર રિફંડ બનાવો.',
  '+ New refund': '+ નવું રિફંડ',
  'e.g. 60 plates for the Patel family · deliver by Monday':
    'જેમ કે પટેલ પરિવાર માટે 60 પ્લેટ · સોમવાર સુધી ડિલિવરી',
  'e.g. Estimate for a birthday dinner, 30 guests · valid 7 days':
    'જેમ કે જન્મદિવસના ડિનરનો એસ્ટિમેટ, 30 મહેમાન · 7 દિવસ માન્ય',
  'e.g. Quotation for office lunch, 50 plates a day · valid 15 days':
    'જેમ કે ઓફિસ લંચનું ક્વોટેશન, રોજ 50 પ્લેટ · 15 દિવસ માન્ય',
  'Add what you charge for beside the food — a hall, decoration, a DJ.':
    'જમવા સિવાય જેના પૈસા લો છો તે ઉમેરો — હૉલ, સજાવટ, DJ.',
  'Add a guest to keep their dues, birthday and what they like to eat.':
    'મહેમાન ઉમેરો, જેથી એમનું બાકી, જન્મદિવસ અને પસંદનું જમવાનું યાદ રહે.',
  'Search name, article or barcode': 'નામ, આર્ટિકલ કે બારકોડથી શોધો',
  'Add each article once, with its sizes and colours, and every piece is ready to scan and bill.':
    'દરેક આર્ટિકલ એક વાર સાઇઝ અને રંગ સાથે ઉમેરો, પછી દરેક પીસ સ્કેન કરીને બિલ બનશે.',
  'Articles with their sizes and colours, live stock, GST rate and MRP.':
    'આર્ટિકલ, એમની સાઇઝ અને રંગ, તાજો સ્ટોક, GST દર અને MRP.',
  'e.g. Cotton kurti, M, blue · HSN 6204 · ₹799': 'જેમ કે કોટન કુર્તી, M, વાદળી · HSN 6204 · ₹799',
  'kurti, kurta': 'કુર્તી, કુર્તો',
  'What customers also call it — "kurta" for a kurti. Search and voice find it by these too.':
    'ગ્રાહકો એને બીજું શું કહે છે — કુર્તી માટે "કુર્તો". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Returns & exchanges': 'રિટર્ન અને એક્સચેન્જ',
  'Return or exchange': 'રિટર્ન કે એક્સચેન્જ',
  'Clothes back from a customer: another size, another colour, or money owed.':
    'ગ્રાહક પાસેથી પાછાં આવેલાં કપડાં: બીજી સાઇઝ, બીજો રંગ, કે આપવાના પૈસા.',
  'No returns or exchanges yet': 'હજી કોઈ રિટર્ન કે એક્સચેન્જ નથી',
  'When a size does not fit, raise a return against the bill and give another piece.':
    'સાઇઝ ન આવે તો બિલ પર રિટર્ન બનાવીને બીજો પીસ આપો.',
  'e.g. 12 dozen kurtis for Shree Fashion · deliver by Monday':
    'જેમ કે શ્રી ફેશન માટે 12 ડઝન કુર્તી · સોમવાર સુધી ડિલિવરી',
  'e.g. Estimate for school uniforms, 80 sets · valid 7 days':
    'જેમ કે સ્કૂલ યુનિફોર્મનો એસ્ટિમેટ, 80 સેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for 200 T-shirts with your logo · valid 15 days':
    'જેમ કે તમારા લોગોવાળી 200 ટી-શર્ટનું ક્વોટેશન · 15 દિવસ માન્ય',
  'Add what you charge for beside the clothes — alteration, fall and beading, dyeing.':
    'કપડાં સિવાય જેના પૈસા લો છો તે ઉમેરો — ઓલ્ટરેશન, ફોલ-બીડિંગ, રંગાટ.',
  'Search name, part no. or vehicle': 'નામ, પાર્ટ નં. કે વાહનથી શોધો',
  'Your parts list is empty': 'તમારી પાર્ટ્સ યાદી ખાલી છે',
  'Add each part with its number and the vehicles it fits, and the counter finds it by either.':
    'દરેક પાર્ટ એના નંબર અને જે વાહનોમાં ફિટ થાય તે સાથે ઉમેરો, કાઉન્ટર બંનેથી શોધી લેશે.',
  'Parts by number, rack and the vehicles they fit, with live stock.':
    'નંબર, રૅક અને વાહન પ્રમાણે પાર્ટ્સ, તાજા સ્ટોક સાથે.',
  'e.g. Brake shoe, Splendor · HSN 8714 · ₹280': 'જેમ કે બ્રેક શૂ, Splendor · HSN 8714 · ₹280',
  'brake patti, liner': 'બ્રેક પટ્ટી, લાઇનર',
  'What mechanics also call it — "brake patti" for a brake shoe. Search and voice find it by these too.':
    'મિકેનિક એને બીજું શું કહે છે — બ્રેક શૂ માટે "બ્રેક પટ્ટી". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Part returns': 'પાર્ટ રિટર્ન',
  'Part return': 'પાર્ટ રિટર્ન',
  'Parts back from a customer or mechanic: another part given, or money owed to them.':
    'ગ્રાહક કે મિકેનિક પાસેથી પાછા આવેલા પાર્ટ્સ: બદલામાં બીજો પાર્ટ, કે એમને આપવાના પૈસા.',
  'When a part does not fit, open its bill and take the return.':
    'પાર્ટ ફિટ ન થાય તો તેનું બિલ ખોલીને રિટર્ન લો.',
  'e.g. 4 tyres for Patel Travels · deliver by Monday':
    'જેમ કે પટેલ ટ્રાવેલ્સ માટે 4 ટાયર · સોમવાર સુધી ડિલિવરી',
  'Delivery notes': 'ડિલિવરી નોટ',
  'New delivery note': 'નવી ડિલિવરી નોટ',
  'The price of parts and labour, before the work starts. An accepted one becomes an invoice without being retyped.':
    'કામ શરૂ થાય તે પહેલાં પાર્ટ્સ અને મજૂરીની કિંમત. મંજૂર થાય તો ફરી લખ્યા વિના બિલ બની જાય છે.',
  'e.g. Estimate for a full service and brake shoes · valid 7 days':
    'જેમ કે ફુલ સર્વિસ અને બ્રેક શૂનો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for 20 truck tyres · valid 15 days': 'જેમ કે ટ્રકના 20 ટાયરનું ક્વોટેશન · 15 દિવસ માન્ય',
  'Add the labour you charge for — a full service, wheel alignment, a wash.':
    'જે કામની મજૂરી લો છો તે ઉમેરો — ફુલ સર્વિસ, વ્હીલ એલાઇનમેન્ટ, વૉશિંગ.',
  'Add a customer with their vehicle numbers, and the next bill starts from them.':
    'ગ્રાહકને વાહન નંબર સાથે ઉમેરો, પછીનું બિલ ત્યાંથી શરૂ થશે.',
  'Service or product': 'સર્વિસ કે પ્રોડક્ટ',
  'Services and products': 'સર્વિસ અને પ્રોડક્ટ',
  'Add to the list': 'યાદીમાં ઉમેરો',
  'Edit the entry': 'વિગત બદલો',
  'Import the rate list': 'ભાવ યાદી ઇમ્પોર્ટ કરો',
  'Search the rate list': 'ભાવ યાદીમાં શોધો',
  'Your rate list is empty': 'તમારી ભાવ યાદી ખાલી છે',
  'Add each service and product once, with its rate, and every bill is two taps.':
    'દરેક સર્વિસ અને પ્રોડક્ટ એક વાર ભાવ સાથે ઉમેરો, પછી દરેક બિલ બે ટૅપમાં.',
  'Add the first one': 'પહેલું ઉમેરો',
  'What you do and what you sell, with rates and SAC or HSN.':
    'તમે જે કરો અને વેચો છો, ભાવ અને SAC કે HSN સાથે.',
  'e.g. Haircut · SAC 999721 · ₹250': 'જેમ કે હેરકટ · SAC 999721 · ₹250',
  'hair cutting, katai': 'હેર કટિંગ, વાળ કપાવવા',
  'What clients also call it — "hair cutting" for a haircut. Search and voice find it by these too.':
    'ક્લાયન્ટ એને બીજું શું કહે છે — હેરકટ માટે "હેર કટિંગ". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Refunds (Credit Notes)': 'રિફંડ (ક્રેડિટ નોટ)',
  'Refund note': 'રિફંડ નોટ',
  'Money owed back to a client for a service or a product.':
    'કોઈ સર્વિસ કે પ્રોડક્ટ માટે ક્લાયન્ટને પાછા આપવાના પૈસા.',
  'When a client is owed money back, raise a refund note against the bill.':
    'ક્લાયન્ટને પૈસા પાછા આપવાના હોય તો બિલ પર રિફંડ નોટ બનાવો.',
  '+ New refund note': '+ નવી રિફંડ નોટ',
  'e.g. Bridal make-up for Neha Shah · on 12 February': 'જેમ કે નેહા શાહનો બ્રાઇડલ મેકઅપ · 12 ફેબ્રુઆરીએ',
  'A price for the work, before it starts. An accepted one becomes an invoice without being retyped.':
    'કામ શરૂ થાય તે પહેલાં તેની કિંમત. મંજૂર થાય તો ફરી લખ્યા વિના બિલ બની જાય છે.',
  'e.g. Estimate for a bridal package · valid 7 days': 'જેમ કે બ્રાઇડલ પેકેજનો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for grooming 20 hotel staff a month · valid 15 days':
    'જેમ કે હોટલના 20 કર્મચારીના દર મહિને ગ્રૂમિંગનું ક્વોટેશન · 15 દિવસ માન્ય',
  'Add what you charge for — a haircut, a facial, a fitting.':
    'જેના પૈસા લો છો તે ઉમેરો — હેરકટ, ફેશિયલ, ફિટિંગ.',
  'Add a client to keep their visits, their dues and what they like.':
    'ક્લાયન્ટ ઉમેરો, જેથી એમની મુલાકાતો, બાકી અને પસંદ યાદ રહે.',
  'Freight & Charges': 'ભાડું અને ચાર્જ',
  'No freight or charges yet': 'હજી કોઈ ભાડું કે ચાર્જ નથી',
  'Add what you bill for once — freight, hamali, detention.':
    'જેનું બિલ બનાવો છો તે એક વાર ઉમેરો — ભાડું, હમાલી, ડિટેન્શન.',
  'What you bill for, with its rate, SAC and GST.': 'જેનું બિલ બનાવો છો, ભાવ, SAC અને GST સાથે.',
  'e.g. Freight, Ahmedabad to Mumbai · SAC 996511 · ₹18,000':
    'જેમ કે ભાડું, અમદાવાદથી મુંબઈ · SAC 996511 · ₹18,000',
  'bhada, kiraya': 'ભાડું, નૂર',
  'What parties also call it — "bhada" for freight. Search and voice find it by these too.':
    'પાર્ટી એને બીજું શું કહે છે — ભાડા માટે "નૂર". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Credit notes': 'ક્રેડિટ નોટ',
  'Credit note': 'ક્રેડિટ નોટ',
  'Freight taken back: short, damaged or late delivery.':
    'બાદ કરેલું ભાડું: માલ ઓછો, ખરાબ કે મોડો પહોંચ્યો.',
  'No credit notes yet': 'હજી કોઈ ક્રેડિટ નોટ નથી',
  'When goods arrive short or damaged, take the amount off the freight bill here.':
    'માલ ઓછો કે ખરાબ પહોંચે તો ભાડાના બિલમાંથી રકમ અહીં બાદ કરો.',
  '+ New credit note': '+ નવી ક્રેડિટ નોટ',
  'e.g. 2 trucks for Shree Cement · on Monday': 'જેમ કે શ્રી સિમેન્ટ માટે 2 ટ્રક · સોમવારે',
  'e.g. Estimate for a 9-ton load to Pune · valid 7 days':
    'જેમ કે પુણે સુધી 9 ટન માલનો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for 20 trips a month to Mumbai · valid 30 days':
    'જેમ કે મુંબઈની મહિને 20 ટ્રિપનું ક્વોટેશન · 30 દિવસ માન્ય',
  'Add what you charge for beside the freight — packing, loading, warehousing.':
    'ભાડા સિવાય જેના પૈસા લો છો તે ઉમેરો — પેકિંગ, લોડિંગ, ગોડાઉન.',
  'Truck owners & suppliers': 'ટ્રક માલિક અને સપ્લાયર',
  'Add a consignor or consignee once, and every lorry receipt fills in by itself.':
    'મોકલનાર કે મેળવનારને એક વાર ઉમેરો, પછી દરેક બિલ્ટી આપોઆપ ભરાય છે.',
  'Search name, tag or HUID': 'નામ, ટેગ કે HUID થી શોધો',
  "Add each ornament with its purity and net weight, and it is priced from the day's rate.":
    'દરેક દાગીનો શુદ્ધતા અને નેટ વજન સાથે ઉમેરો, કિંમત દિવસના ભાવથી નીકળશે.',
  "Ornaments by metal, purity and weight, priced from the day's rate.":
    'ધાતુ, શુદ્ધતા અને વજન પ્રમાણે દાગીના, દિવસના ભાવે કિંમત.',
  'e.g. Gold ring 22K, 4.250 g · HSN 7113': 'જેમ કે સોનાની વીંટી 22K, 4.250 g · HSN 7113',
  'anguthi, vinti': 'વીંટી, અંગૂઠી',
  'What customers also call it — "anguthi" for a ring. Search and voice find it by these too.':
    'ગ્રાહકો એને બીજું શું કહે છે — વીંટી માટે "અંગૂઠી". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Ornaments back from a customer, against another piece or money owed to them.':
    'ગ્રાહક પાસેથી પાછા આવેલા દાગીના, બીજા દાગીનાના બદલામાં કે એમને આપવાના પૈસા.',
  'When an ornament comes back, open its bill: its weight and rate are taken from there.':
    'દાગીનો પાછો આવે તો તેનું બિલ ખોલો: વજન અને ભાવ ત્યાંથી આવે છે.',
  'Ornament orders': 'દાગીનાના ઓર્ડર',
  '+ New ornament order': '+ દાગીનાનો નવો ઓર્ડર',
  'No ornament orders yet': 'હજી દાગીનાનો કોઈ ઓર્ડર નથી',
  'Ornament order {0}': 'દાગીનાનો ઓર્ડર {0}',
  'e.g. Gold bangles 22K, 40 g, for Neha Shah · ready by Monday':
    'જેમ કે નેહા શાહ માટે સોનાની બંગડી 22K, 40 g · સોમવાર સુધી તૈયાર',
  'Approval & job challans': 'જાંગડ અને જોબનાં ચલણ',
  'New approval or job challan': 'નવું જાંગડ કે જોબ ચલણ',
  "A price at today's metal rate, before the bill. An accepted one becomes an invoice without being retyped.":
    'બિલ પહેલાં, ધાતુના આજના ભાવે કિંમત. મંજૂર થાય તો ફરી લખ્યા વિના બિલ બની જાય છે.',
  'e.g. Estimate for a 20 g gold chain · valid today': 'જેમ કે 20 g સોનાની ચેઇનનો એસ્ટિમેટ · આજે માન્ય',
  'e.g. Quotation for 50 silver coins with your logo · valid 3 days':
    'જેમ કે તમારા લોગોવાળા ચાંદીના 50 સિક્કાનું ક્વોટેશન · 3 દિવસ માન્ય',
  'Add what you charge for beside the ornaments — polishing, resizing, stone setting.':
    'દાગીના સિવાય જેના પૈસા લો છો તે ઉમેરો — પૉલિશ, માપ બદલવું, સ્ટોન જડતર.',
  'Add a customer to keep their orders, their old gold and their anniversaries.':
    'ગ્રાહક ઉમેરો, જેથી એમના ઓર્ડર, જૂનું સોનું અને વર્ષગાંઠ યાદ રહે.',
  'Material & Stock': 'સામાન અને સ્ટોક',
  'No material or work yet': 'હજી કોઈ સામાન કે કામ નથી',
  'Add the work you bill and the material you use, each with its unit and rate.':
    'જે કામનું બિલ બનાવો છો અને જે સામાન વપરાય છે તે ઉમેરો, યુનિટ અને ભાવ સાથે.',
  'Work by sq ft, metre or lump sum, and the material on your sites.':
    'Sq ft, મીટર કે ઉચ્ચક કામ, અને તમારી સાઇટનો સામાન.',
  'e.g. Wall putty and paint · SAC 995473 · ₹22 a sq ft':
    'જેમ કે દીવાલની પુટ્ટી અને પેઇન્ટ · SAC 995473 · ₹22 દર sq ft',
  'rang kaam, painting': 'રંગકામ, પેઇન્ટિંગ',
  'What clients also call it — "painting" for wall putty and paint. Search and voice find it by these too.':
    'ક્લાયન્ટ એને બીજું શું કહે છે — પુટ્ટી અને પેઇન્ટ માટે "રંગકામ". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Bill reductions': 'બિલમાં કપાત',
  'Bill reduction': 'બિલમાં કપાત',
  Reduction: 'કપાત',
  'Work or material taken off a bill after it was measured again.':
    'ફરી માપ્યા પછી બિલમાંથી બાદ કરેલું કામ કે સામાન.',
  'No reductions yet': 'હજી કોઈ કપાત નથી',
  'When the measured work is less than billed, take the difference off here.':
    'માપેલું કામ બિલ કરતાં ઓછું હોય તો ફેર અહીં બાદ કરો.',
  '+ New reduction': '+ નવી કપાત',
  'e.g. Compound wall, 60 metres, for Sunrise Society · start on Monday':
    'જેમ કે સનરાઇઝ સોસાયટીની 60 મીટર કમ્પાઉન્ડ વૉલ · સોમવારથી શરૂ',
  'Site challans': 'સાઇટ ચલણ',
  'New site challan': 'નવું સાઇટ ચલણ',
  'The price of the job, before you start it. An accepted one becomes a project.':
    'શરૂ કરતાં પહેલાં કામની કિંમત. મંજૂર થાય તો પ્રોજેક્ટ બની જાય છે.',
  'e.g. Estimate for painting a 2 BHK flat · valid 15 days':
    'જેમ કે 2 BHK ફ્લેટના રંગકામનો એસ્ટિમેટ · 15 દિવસ માન્ય',
  'e.g. Quotation for a 300 sq ft shop interior · valid 30 days':
    'જેમ કે 300 sq ft દુકાનના ઇન્ટિરિયરનું ક્વોટેશન · 30 દિવસ માન્ય',
  'Add the work you bill — plaster, wiring, waterproofing.':
    'જે કામનું બિલ બનાવો છો તે ઉમેરો — પ્લાસ્ટર, વાયરિંગ, વૉટરપ્રૂફિંગ.',
  'Suppliers & sub-contractors': 'સપ્લાયર અને સબ-કોન્ટ્રાક્ટર',
  'Add a client to keep their sites, bills and what is still due.':
    'ક્લાયન્ટ ઉમેરો, જેથી એમની સાઇટ, બિલ અને બાકી એક જગ્યાએ રહે.',
  'Add each crop you sell once, with its unit, and every lot picks it from the list.':
    'જે પાક વેચો છો તેને એક વાર યુનિટ સાથે ઉમેરો, દરેક લૉટ તેને યાદીમાંથી લેશે.',
  'The crops that come to your yard, with their unit and GST.':
    'તમારા યાર્ડમાં આવતા પાક, યુનિટ અને GST સાથે.',
  'e.g. Wheat, Lok-1 · HSN 1001 · ₹2,600 a quintal': 'જેમ કે ઘઉં, લોક-1 · HSN 1001 · ₹2,600 ક્વિન્ટલ',
  'gehu, ghau': 'ઘઉં, ગેહૂં',
  'What farmers and buyers also call it — "gehu" for wheat. Search and voice find it by these too.':
    'ખેડૂત અને ખરીદનાર એને બીજું શું કહે છે — ઘઉં માટે "ગેહૂં". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Buyer claims': 'ખરીદનારના ક્લેમ',
  'Buyer claim': 'ખરીદનારનો ક્લેમ',
  Claim: 'ક્લેમ',
  'Money taken off a buyer bill: short weight, or a lot that was not as sold.':
    'ખરીદનારના બિલમાંથી બાદ કરેલા પૈસા: ઓછું વજન, કે લૉટ વેચ્યો હતો તેવો નહીં.',
  'No buyer claims yet': 'હજી ખરીદનારનો કોઈ ક્લેમ નથી',
  'When a buyer finds a lot short or spoiled, take the amount off his bill here.':
    'ખરીદનારને લૉટ ઓછો કે બગડેલો મળે તો તેના બિલમાંથી રકમ અહીં બાદ કરો.',
  '+ New buyer claim': '+ ખરીદનારનો નવો ક્લેમ',
  'e.g. 50 bags of wheat for Patel Flour Mill · by Monday':
    'જેમ કે પટેલ ફ્લોર મિલ માટે 50 બોરી ઘઉં · સોમવાર સુધી',
  'e.g. Estimate for 100 quintals of cumin · valid today':
    'જેમ કે 100 ક્વિન્ટલ જીરાનો એસ્ટિમેટ · આજે માન્ય',
  'e.g. Quotation for a truck of onions · valid 2 days': 'જેમ કે એક ટ્રક ડુંગળીનું ક્વોટેશન · 2 દિવસ માન્ય',
  'Add what you charge for beside your commission — storage, grading, packing.':
    'કમિશન સિવાય જેના પૈસા લો છો તે ઉમેરો — સંગ્રહ, ગ્રેડિંગ, પેકિંગ.',
  'Farmers & suppliers': 'ખેડૂત અને સપ્લાયર',
  'Collection from buyers': 'ખરીદનાર પાસેથી ઉઘરાણી',
  'Add a buyer to keep what he took at the auction and what he still owes.':
    'ખરીદનાર ઉમેરો, જેથી હરાજીમાં શું લીધું અને શું બાકી છે તે યાદ રહે.',
  'Goods & Stock': 'માલ અને સ્ટોક',
  'No goods or material yet': 'હજી કોઈ માલ કે સામાન નથી',
  'Add what you make and what goes into it; a recipe then ties the two together.':
    'જે બનાવો છો અને જે એમાં વપરાય છે તે ઉમેરો; રેસિપી બંનેને જોડી દે છે.',
  'What you make and what you make it from, with live stock.':
    'તમે જે બનાવો છો અને જેમાંથી બનાવો છો, તાજા સ્ટોક સાથે.',
  'e.g. HDPE granules · HSN 3901 · ₹110 a kg': 'જેમ કે HDPE દાણા · HSN 3901 · ₹110 કિલો',
  'dana, plastic dana': 'દાણા, પ્લાસ્ટિક દાણા',
  'What your people also call it — "dana" for HDPE granules. Search and voice find it by these too.':
    'તમારા માણસો એને બીજું શું કહે છે — HDPE ગ્રેન્યુલ માટે "દાણા". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Goods back from a buyer, money owed to them.': 'ખરીદનાર પાસેથી પાછો આવેલો માલ, એમને આપવાના પૈસા.',
  'When a buyer rejects goods, raise a return against the bill they came with.':
    'ખરીદનાર માલ રિજેક્ટ કરે તો તે જ બિલ પર રિટર્ન બનાવો.',
  'Buyer orders': 'ખરીદનારના ઓર્ડર',
  '+ New buyer order': '+ ખરીદનારનો નવો ઓર્ડર',
  'No buyer orders yet': 'હજી ખરીદનારનો કોઈ ઓર્ડર નથી',
  'Buyer order {0}': 'ખરીદનારનો ઓર્ડર {0}',
  'e.g. 5 tons of granules for Om Plastics · dispatch by Monday':
    'જેમ કે ઓમ પ્લાસ્ટિક્સ માટે 5 ટન દાણા · સોમવાર સુધી રવાના',
  'e.g. Estimate for 1,000 moulded caps · valid 15 days':
    'જેમ કે 1,000 મોલ્ડેડ ઢાંકણાંનો એસ્ટિમેટ · 15 દિવસ માન્ય',
  'e.g. Quotation for 10 tons a month · valid 30 days': 'જેમ કે મહિને 10 ટનનું ક્વોટેશન · 30 દિવસ માન્ય',
  'Add what you charge for beside the goods — job work, testing, a mould.':
    'માલ સિવાય જેના પૈસા લો છો તે ઉમેરો — જોબ વર્ક, ટેસ્ટિંગ, મોલ્ડ.',
  'Add a buyer to keep their price list, their orders and what is due.':
    'ખરીદનાર ઉમેરો, જેથી એમની ભાવ યાદી, ઓર્ડર અને બાકી એક જગ્યાએ રહે.',
  'No fees or medicines yet': 'હજી કોઈ ફી કે દવા નથી',
  'Add your consultation fee, your procedures and the medicines you give.':
    'તમારી કન્સલ્ટેશન ફી, પ્રોસિજર અને જે દવાઓ આપો છો તે ઉમેરો.',
  'Consultation, procedures and the medicines you give, with their rates.':
    'કન્સલ્ટેશન, પ્રોસિજર અને અપાતી દવાઓ, ભાવ સાથે.',
  'e.g. Consultation · SAC 999312 · ₹400': 'જેમ કે કન્સલ્ટેશન · SAC 999312 · ₹400',
  'checkup, OPD': 'ચેકઅપ, OPD',
  'What patients also call it — "checkup" for a consultation. Search and voice find it by these too.':
    'દર્દીઓ એને બીજું શું કહે છે — કન્સલ્ટેશન માટે "ચેકઅપ". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Money owed back to a patient for a visit, a test or a procedure.':
    'કોઈ મુલાકાત, ટેસ્ટ કે પ્રોસિજર માટે દર્દીને પાછા આપવાના પૈસા.',
  'When a paid visit or test does not take place, raise a refund note against its bill.':
    'પૈસા આપ્યા પછી મુલાકાત કે ટેસ્ટ ન થાય તો તેના બિલ પર રિફંડ નોટ બનાવો.',
  'e.g. Full body check-up for 20 staff · on Monday': 'જેમ કે 20 કર્મચારીનું ફુલ બોડી ચેકઅપ · સોમવારે',
  'The cost of a treatment, before it starts. An accepted one becomes a bill without being retyped.':
    'સારવાર શરૂ થાય તે પહેલાં તેનો ખર્ચ. મંજૂર થાય તો ફરી લખ્યા વિના બિલ બની જાય છે.',
  'e.g. Estimate for a root canal and crown · valid 30 days':
    'જેમ કે રૂટ કેનાલ અને ક્રાઉનનો એસ્ટિમેટ · 30 દિવસ માન્ય',
  'e.g. Quotation for yearly check-ups of 50 staff · valid 30 days':
    'જેમ કે 50 કર્મચારીના વાર્ષિક ચેકઅપનું ક્વોટેશન · 30 દિવસ માન્ય',
  'Add what you charge for — a consultation, a dressing, an ECG.':
    'જેના પૈસા લો છો તે ઉમેરો — કન્સલ્ટેશન, ડ્રેસિંગ, ECG.',
  'Add a patient to keep their visits, their bills and when to call them again.':
    'દર્દી ઉમેરો, જેથી એમની મુલાકાતો, બિલ અને ફરી ક્યારે બોલાવવા તે યાદ રહે.',
  'No units or charges yet': 'હજી કોઈ યુનિટ કે ચાર્જ નથી',
  'Add what you bill buyers for: the stage payment, parking, maintenance.':
    'ખરીદનાર પાસેથી જેનું બિલ લો છો તે ઉમેરો: સ્ટેજની ચુકવણી, પાર્કિંગ, મેન્ટેનન્સ.',
  'What buyers are billed for, with SAC and GST rate.':
    'ખરીદનાર પાસેથી જેનું બિલ લેવાય છે, SAC અને GST દર સાથે.',
  'e.g. Stage payment, 2 BHK flat · SAC 995411 · ₹4,50,000':
    'જેમ કે સ્ટેજની ચુકવણી, 2 BHK ફ્લેટ · SAC 995411 · ₹4,50,000',
  'flat, demand': 'ફ્લેટ, ડિમાન્ડ',
  'What buyers also call it — "demand" for a stage payment. Search and voice find it by these too.':
    'ખરીદનાર એને બીજું શું કહે છે — સ્ટેજની ચુકવણી માટે "ડિમાન્ડ". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Booking refunds': 'બુકિંગ રિફંડ',
  'Booking refund': 'બુકિંગ રિફંડ',
  'Money owed back to a buyer: a booking cancelled or a loan refused.':
    'ખરીદનારને પાછા આપવાના પૈસા: બુકિંગ રદ કે લોન નામંજૂર.',
  'No booking refunds yet': 'હજી કોઈ બુકિંગ રિફંડ નથી',
  'When a booking is cancelled, raise the refund against its demand bill.':
    'બુકિંગ રદ થાય તો તેના ડિમાન્ડ બિલ પર રિફંડ બનાવો.',
  '+ New booking refund': '+ નવું બુકિંગ રિફંડ',
  'e.g. Flat B-402 for Ramesh Patel · agreement by Monday':
    'જેમ કે રમેશ પટેલ માટે ફ્લેટ B-402 · સોમવાર સુધી એગ્રીમેન્ટ',
  'e.g. Cost sheet for a 2 BHK flat · valid 7 days': 'જેમ કે 2 BHK ફ્લેટની કોસ્ટ શીટ · 7 દિવસ માન્ય',
  'e.g. Quotation for shop G-12 with parking · valid 7 days':
    'જેમ કે પાર્કિંગ સાથે દુકાન G-12નું ક્વોટેશન · 7 દિવસ માન્ય',
  'Add what you charge for beside the flat — legal work, maintenance, a club.':
    'ફ્લેટ સિવાય જેના પૈસા લો છો તે ઉમેરો — કાનૂની કામ, મેન્ટેનન્સ, ક્લબ.',
  'Suppliers & contractors': 'સપ્લાયર અને કોન્ટ્રાક્ટર',
  'Add a buyer to keep their unit, their stages and what is due next.':
    'ખરીદનાર ઉમેરો, જેથી એમનું યુનિટ, સ્ટેજ અને હવે પછીનું બાકી યાદ રહે.',
  'Your vehicle list is empty': 'તમારી વાહનોની યાદી ખાલી છે',
  'Add each vehicle model once, with its HSN and warranty, and it is ready every time you book or bill.':
    'દરેક મોડેલ એક વાર HSN અને વોરંટી સાથે ઉમેરો, પછી દરેક બુકિંગ અને બિલમાં તૈયાર મળશે.',
  'Vehicle models and accessories, with live stock by chassis, GST rate, HSN and warranty.':
    'વાહનોનાં મોડેલ અને એક્સેસરી, ચેસિસ પ્રમાણે તાજો સ્ટોક, GST દર, HSN અને વોરંટી સાથે.',
  'e.g. Honda Activa 6G · HSN 8711 · ₹82,000': 'જેમ કે Honda Activa 6G · HSN 8711 · ₹82,000',
  'Activa, scooter': 'Activa, સ્કૂટર',
  'What customers also call it — "Activa" for the Honda Activa 6G. Search and voice find it by these too.':
    'ગ્રાહકો એને બીજું શું કહે છે — Honda Activa 6G માટે "Activa". શોધ અને અવાજ આ નામથી પણ શોધે છે.',
  'Returns & cancellations': 'રિટર્ન અને રદ બુકિંગ',
  'Vehicle return': 'વાહન રિટર્ન',
  'Vehicles back from a customer (booking cancelled or loan rejected), money owed to them.':
    'ગ્રાહક પાસેથી પાછાં આવેલાં વાહનો (બુકિંગ રદ કે લોન નામંજૂર), એમને આપવાના પૈસા.',
  'No vehicle returns yet': 'હજી કોઈ વાહન રિટર્ન નથી',
  'When a booking is cancelled or a vehicle comes back, raise a return against its bill.':
    'બુકિંગ રદ થાય કે વાહન પાછું આવે તો તેના બિલ પર રિટર્ન બનાવો.',
  '+ New vehicle return': '+ નવું વાહન રિટર્ન',
  Bookings: 'બુકિંગ',
  '+ New Booking': '+ નવું બુકિંગ',
  'No bookings yet': 'હજી કોઈ બુકિંગ નથી',
  'Booking {0}': 'બુકિંગ {0}',
  'e.g. Activa 6G, black, booked by Ramesh Patel · deliver by Monday':
    'જેમ કે Activa 6G, કાળું, રમેશ પટેલનું બુકિંગ · સોમવાર સુધી ડિલિવરી',
  'Delivery Notes': 'ડિલિવરી નોટ',
  'New Delivery Note': 'નવી ડિલિવરી નોટ',
  'A price for the vehicle, before the booking. Not a bill. An accepted one becomes an invoice without being retyped.':
    'બુકિંગ પહેલાં વાહનની કિંમત. આ બિલ નથી. મંજૂર થાય તો ફરી લખ્યા વિના બિલ બની જાય છે.',
  'e.g. Estimate for the on-road price of an Activa 6G · valid 7 days':
    'જેમ કે Activa 6G ની ઓન-રોડ કિંમતનો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for an Activa 6G with a helmet and insurance · valid 7 days':
    'જેમ કે હેલ્મેટ અને વીમા સાથે Activa 6G નું ક્વોટેશન · 7 દિવસ માન્ય',
  'e.g. Estimate for a 3-month membership with a trainer · valid 7 days':
    'જેમ કે ટ્રેનર સાથે 3 મહિનાની મેમ્બરશિપનો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for a corporate gym tie-up · valid 15 days':
    'જેમ કે કંપની સાથે જિમ ટાઈ-અપનું ક્વોટેશન · 15 દિવસ માન્ય',
  'Add what you charge for beside the membership plans — a day pass, a trainer session, a locker.':
    'મેમ્બરશિપ પ્લાન સિવાય જેના પૈસા લો છો તે ઉમેરો — ડે પાસ, ટ્રેનર સેશન, લોકર.',
  'A price for the membership or service, before the member joins. Not a bill. An accepted one becomes an invoice without being retyped.':
    'મેમ્બર જોડાય તે પહેલાં મેમ્બરશિપ કે સર્વિસની કિંમત. આ બિલ નથી. મંજૂર થાય તો ફરી લખ્યા વિના બિલ બની જાય છે.',
  'e.g. Estimate for a one-year JEE course · valid 7 days':
    'જેમ કે એક વર્ષના JEE કોર્સનો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for a school tie-up, 40 students · valid 15 days':
    'જેમ કે સ્કૂલ ટાઈ-અપનું ક્વોટેશન, 40 વિદ્યાર્થી · 15 દિવસ માન્ય',
  'Add what you charge for beside the fee plans — a test series, study material, an exam fee.':
    'ફી પ્લાન સિવાય જેના પૈસા લો છો તે ઉમેરો — ટેસ્ટ સિરીઝ, સ્ટડી મટીરિયલ, પરીક્ષા ફી.',
  'A price for the course or service, before the student joins. Not a bill. An accepted one becomes an invoice without being retyped.':
    'વિદ્યાર્થી જોડાય તે પહેલાં કોર્સ કે સર્વિસની કિંમત. આ બિલ નથી. મંજૂર થાય તો ફરી લખ્યા વિના બિલ બની જાય છે.',
  'e.g. Estimate for a new 100 Mbps connection · valid 7 days':
    'જેમ કે નવા 100 Mbps કનેક્શનનો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for broadband for 20 flats · valid 15 days':
    'જેમ કે 20 ફ્લેટના બ્રોડબેન્ડનું ક્વોટેશન · 15 દિવસ માન્ય',
  'Add what you charge for beside the monthly plans — installation, a set-top box, a reconnection.':
    'મહિનાના પ્લાન સિવાય જેના પૈસા લો છો તે ઉમેરો — ઇન્સ્ટોલેશન, સેટ-ટોપ બોક્સ, ફરી કનેક્શન.',
  'A price for the connection or service, before the work. Not a bill. An accepted one becomes an invoice without being retyped.':
    'કામ પહેલાં કનેક્શન કે સર્વિસની કિંમત. આ બિલ નથી. મંજૂર થાય તો ફરી લખ્યા વિના બિલ બની જાય છે.',
  'e.g. Estimate for a 20 x 20 tent for 2 days · valid 7 days':
    'જેમ કે 2 દિવસ માટે 20 x 20 મંડપનો એસ્ટિમેટ · 7 દિવસ માન્ય',
  'e.g. Quotation for 200 chairs for a wedding · valid 15 days':
    'જેમ કે લગ્નની 200 ખુરશીનું ક્વોટેશન · 15 દિવસ માન્ય',
  'Add the things you rent out and what you charge for — a tent, a chair, transport.':
    'જે ભાડે આપો છો અને જેના પૈસા લો છો તે ઉમેરો — મંડપ, ખુરશી, ટ્રાન્સપોર્ટ.',
  'A price for the hire, before it goes out. Not a bill. An accepted one becomes an invoice without being retyped.':
    'સામાન જાય તે પહેલાં ભાડાની કિંમત. આ બિલ નથી. મંજૂર થાય તો ફરી લખ્યા વિના બિલ બની જાય છે.',
  'Rate list': 'ભાવ યાદી',
  Charges: 'ચાર્જ',
  Material: 'સામાન',
  Goods: 'માલ',
  'Kirana store': 'કરિયાણા દુકાન',
  'Retail shop': 'રિટેલ દુકાન',
  'Healthcare / Pharmacy': 'મેડિકલ સ્ટોર',
  'Restaurant / F&B': 'રેસ્ટોરન્ટ / ખાણીપીણી',
  'Garments / Cloth': 'કપડાં / ગારમેન્ટ',
  Automobile: 'ઓટોમોબાઇલ',
  'Salon & services': 'સલૂન અને સર્વિસ',
  'Transport / logistics': 'ટ્રાન્સપોર્ટ / લોજિસ્ટિક્સ',
  Jewellery: 'જ્વેલરી',
  'Contractor / builder': 'કોન્ટ્રાક્ટર / બિલ્ડર',
  'Mandi commission agent': 'માર્કેટ યાર્ડ કમિશન એજન્ટ',
  'Clinic / doctor': 'ક્લિનિક / ડૉક્ટર',
  'Manufacturer / factory': 'ઉત્પાદક / ફેક્ટરી',
  'Builder / real estate developer': 'બિલ્ડર / રિયલ એસ્ટેટ ડેવલપર',
  'Other — general shop': 'બીજું — જનરલ દુકાન',
  Kirana: 'કરિયાણું',
  Retail: 'રિટેલ',
  Pharmacy: 'મેડિકલ સ્ટોર',
  Restaurant: 'રેસ્ટોરન્ટ',
  Services: 'સર્વિસ',
  Transport: 'ટ્રાન્સપોર્ટ',
  Contractor: 'કોન્ટ્રાક્ટર',
  Mandi: 'માર્કેટ યાર્ડ',
  Factory: 'ફેક્ટરી',
  Clinic: 'ક્લિનિક',
  'Real estate': 'રિયલ એસ્ટેટ',
  'General shop': 'જનરલ દુકાન',
  'Sell parts, tyres, batteries and oil': 'પાર્ટ્સ, ટાયર, બેટરી અને ઓઇલ વેચો',
  Workshop: 'વર્કશોપ',
  'Repair and service: job cards, vehicle history, service reminders':
    'રિપેરિંગ અને સર્વિસ: જોબ કાર્ડ, વાહનનો ઇતિહાસ, સર્વિસના રિમાઇન્ડર',
  'Sell new vehicles: chassis and engine no., booking, finance':
    'નવાં વાહન વેચો: ચેસિસ અને એન્જિન નં., બુકિંગ, ફાઇનાન્સ',
  'Everyday kirana': 'રોજનું કરિયાણું',
  'Groceries, loose goods and the credit book': 'કરિયાણું, છૂટો માલ અને ઉધાર ખાતું',
  'Sweets & bakery': 'મીઠાઈ અને બેકરી',
  'Cake and festive advance orders, with an advance taken': 'કેક અને તહેવારના એડવાન્સ ઓર્ડર, એડવાન્સ લઈને',
  'Daily delivery': 'રોજની ડિલિવરી',
  'Milk, water cans, newspapers: a round each morning, one bill a month':
    'દૂધ, પાણીના કેન, છાપાં: રોજ સવારનો ફેરો, મહિને એક બિલ',
  Wholesale: 'હોલસેલ',
  'Sell to shops: a price level for each customer, schemes and free goods, dues by route and salesman':
    'દુકાનોને વેચો: દરેક ગ્રાહકનો ભાવ લેવલ, સ્કીમ અને મફત માલ, રૂટ અને સેલ્સમેન પ્રમાણે બાકી',
  'Everyday retail': 'રોજનું રિટેલ',
  'Packaged goods, gifts and daily items': 'પેક માલ, ગિફ્ટ અને રોજની ચીજો',
  'Electronics & mobiles': 'ઇલેક્ટ્રોનિક્સ અને મોબાઇલ',
  'IMEI, warranty, EMI and old-phone exchange': 'IMEI, વોરંટી, EMI અને જૂના ફોનનું એક્સચેન્જ',
  'Hardware, paints & tiles': 'હાર્ડવેર, પેઇન્ટ અને ટાઇલ',
  'Sq ft, metre, roll and bag; boxes from sq ft; shade code':
    'Sq ft, મીટર, રોલ અને બોરી; sq ft પરથી બોક્સ; શેડ કોડ',
  'Stationery & books': 'સ્ટેશનરી અને ચોપડીઓ',
  'Packs and rack numbers': 'પેક અને રૅક નંબર',
  Furniture: 'ફર્નિચર',
  'Model, finish, warranty; delivery and fitting charges':
    'મોડેલ, ફિનિશ, વોરંટી; ડિલિવરી અને ફિટિંગ ચાર્જ',
  Electricals: 'ઇલેક્ટ્રિકનો સામાન',
  'Wire by metre or roll, model and warranty': 'વાયર મીટર કે રોલથી, મોડેલ અને વોરંટી',
  'Agri inputs': 'ખાતર, બિયારણ અને દવા',
  'Fertiliser, seed, pesticide — bags, batch, expiry and licence numbers':
    'ખાતર, બિયારણ, જંતુનાશક — બોરી, બેચ, એક્સપાયરી અને લાઇસન્સ નંબર',
  Optical: 'ચશ્માંની દુકાન',
  'Frames, lenses, sunglasses — eye prescription and ready-on date':
    'ફ્રેમ, લેન્સ, સનગ્લાસ — આંખના નંબર અને તૈયાર થવાની તારીખ',
  'Scrap / kabadi dealer': 'સ્ક્રેપ / ભંગાર',
  "Old metal, paper and plastic bought by weight at the day's rate, reverse-charge self-invoice, sold to recyclers by weight":
    'જૂની ધાતુ, કાગળ અને પ્લાસ્ટિક દિવસના ભાવે વજનથી ખરીદી, રિવર્સ ચાર્જનું સેલ્ફ બિલ, રિસાઇકલરને વજનથી વેચાણ',
  'Cylinders, cans and crates': 'સિલિન્ડર, કેન અને ક્રેટ',
  'LPG agency or can supplier: containers out on a deposit, exchanged empty for full, taken back with the refund':
    'LPG એજન્સી કે કેન સપ્લાયર: ડિપોઝિટ પર કન્ટેનર, ખાલી સામે ભરેલું, પાછું આપે ત્યારે ડિપોઝિટ પરત',
  'Walk-in services': 'સીધા આવતા ગ્રાહક',
  'Salon, beauty, tailoring: services and products on one bill':
    'સલૂન, બ્યુટી, સિલાઈ: સર્વિસ અને માલ એક જ બિલ પર',
  'Salon & beauty': 'સલૂન અને બ્યુટી',
  'Appointments and a walk-in queue, packages and wallet, rate card, client history':
    'એપોઇન્ટમેન્ટ અને કતાર, પેકેજ અને વૉલેટ, રેટ કાર્ડ, ગ્રાહકનો ઇતિહાસ',
  'Gym & fitness': 'જિમ અને ફિટનેસ',
  'Members on packs: renewals due, pause and resume': 'પેક પર મેમ્બર: રિન્યુઅલ, થોભાવવું અને ફરી શરૂ કરવું',
  'Coaching & tuition': 'કોચિંગ અને ટ્યૂશન',
  "Students, class or batch, the guardian's phone and fees":
    'વિદ્યાર્થી, ક્લાસ કે બેચ, વાલીનો ફોન અને ફી',
  'Cable TV & internet': 'કેબલ TV અને ઇન્ટરનેટ',
  'Subscribers on monthly plans, collection by area': 'મહિનાના પ્લાન પર ગ્રાહક, વિસ્તાર પ્રમાણે ઉઘરાણી',
  Rentals: 'ભાડાનું કામ',
  'Tent house, equipment, costumes, cameras: out and back, deposit, rent by day or hour':
    'મંડપ, સાધનો, કોસ્ચ્યુમ, કેમેરા: જવું અને પાછું આવવું, ડિપોઝિટ, દિવસ કે કલાકનું ભાડું',
  'Tailoring & boutique': 'સિલાઈ અને બુટિક',
  'Tailoring orders: measurements, cloth received, trial and delivery day, karigar pay':
    'સિલાઈના ઓર્ડર: માપ, મળેલું કાપડ, ટ્રાયલ અને ડિલિવરીનો દિવસ, કારીગરની મજૂરી',
  'Weddings & events': 'લગ્ન અને પ્રસંગ',
  'Event bookings: day, venue, guests, per-plate or per-day rate, advance in instalments, vendors; halls too':
    'પ્રસંગનું બુકિંગ: દિવસ, સ્થળ, મહેમાન, પ્લેટ કે દિવસ દીઠ ભાવ, હપ્તામાં એડવાન્સ, વેન્ડર; હૉલ પણ',
  'Laundry & dry cleaning': 'લોન્ડ્રી અને ડ્રાય ક્લીનિંગ',
  'Bags with a tag number, a rate list, express surcharge, pickup and delivery, a ready message and a monthly account':
    'ટેગ નંબરવાળી બેગ, ભાવ યાદી, એક્સપ્રેસ ચાર્જ, લેવું અને પહોંચાડવું, તૈયાર થયાનો સંદેશ અને મહિનાનો હિસાબ',
  'Manpower, security & housekeeping agency': 'મેનપાવર, સિક્યોરિટી અને હાઉસકીપિંગ એજન્સી',
  'Contracts by post and shift, attendance, and a monthly bill with PF, ESI, bonus and service charge as separate lines':
    'પોસ્ટ અને શિફ્ટના કોન્ટ્રાક્ટ, હાજરી, અને મહિનાનું બિલ જેમાં PF, ESI, બોનસ અને સર્વિસ ચાર્જ અલગ લાઇનમાં',
  'Appliance service (AMC)': 'ઉપકરણની સર્વિસ (AMC)',
  'Yearly service contracts: visit schedule, visit tickets with parts used, site addresses and renewal':
    'વર્ષના સર્વિસ કોન્ટ્રાક્ટ: વિઝિટનું સમયપત્રક, વપરાયેલા પાર્ટ્સ સાથે વિઝિટ ટિકિટ, સાઇટનાં સરનામાં અને રિન્યુઅલ',
  'Travel agent & ticket booking': 'ટ્રાવેલ એજન્ટ અને ટિકિટ બુકિંગ',
  'Bookings for air, bus, train, hotel, visa and passport: the fare goes to the supplier, your service fee is billed, and the commission from the supplier is billed to the supplier':
    'વિમાન, બસ, ટ્રેન, હોટલ, વિઝા અને પાસપોર્ટનું બુકિંગ: ભાડું સપ્લાયરને જાય છે, તમારી સર્વિસ ફીનું બિલ બને છે, અને સપ્લાયર પાસેથી મળતા કમિશનનું બિલ સપ્લાયરને',
  'Recharge, DTH & CSC centre': 'રિચાર્જ, DTH અને CSC સેન્ટર',
  'Mobile and DTH recharge, bill payment, CSC and cyber cafe work: a prepaid wallet, your fee and commission, and a day-end cash count':
    'મોબાઇલ અને DTH રિચાર્જ, બિલ ચુકવણી, CSC અને સાયબર કાફેનું કામ: પ્રીપેડ વૉલેટ, તમારી ફી અને કમિશન, અને દિવસના અંતે રોકડની ગણતરી',
  'Printing press & packaging': 'પ્રિન્ટિંગ પ્રેસ અને પેકેજિંગ',
  'Print jobs: size, paper weight, colours, quantity, plates and setup charge, proofs, paper and ink used, job costing and a delivery challan':
    'છપાઈનાં કામ: સાઇઝ, કાગળનું વજન, રંગ, જથ્થો, પ્લેટ અને સેટઅપ ચાર્જ, પ્રૂફ, વપરાયેલ કાગળ અને શાહી, કામની પડતર અને ડિલિવરી ચલણ',
  'Everyday pharmacy': 'રોજનું મેડિકલ',
  'Medicines over the counter': 'કાઉન્ટર પરથી દવા',
  'Wholesale distributor': 'હોલસેલ ડિસ્ટ્રિબ્યુટર',
  'Sell to chemists and clinics: a price level for each customer, schemes and free goods, dues by route and salesman':
    'મેડિકલ સ્ટોર અને ક્લિનિકને વેચો: દરેક ગ્રાહકનો ભાવ લેવલ, સ્કીમ અને મફત માલ, રૂટ અને સેલ્સમેન પ્રમાણે બાકી',
  'Everyday garments': 'રોજનાં કપડાં',
  'Clothes by size and colour, over the counter': 'સાઇઝ અને રંગથી કપડાં, કાઉન્ટર પર',
  'Cloth trader (textile)': 'કાપડના વેપારી (ટેક્સટાઇલ)',
  'Design number and quality, payment terms of 30, 45 or 60 days with a discount for paying early; cloth rolls, agents and job work':
    'ડિઝાઇન નંબર અને ક્વોલિટી, 30, 45 કે 60 દિવસની ચુકવણી અને વહેલી આપવા પર ડિસ્કાઉન્ટ; તાકા, એજન્ટ અને જોબ વર્ક',
  'Jewellery shop': 'જ્વેલરીની દુકાન',
  'Gold, silver and platinum ornaments from the daily metal rate':
    'રોજના ભાવથી સોના, ચાંદી અને પ્લેટિનમના દાગીના',
  'Diamonds & gems': 'હીરા અને રત્ન',
  'Parcels by carat with size, clarity, colour and certificate; sales and job work billed per carat; broker commission':
    'કેરેટથી પાર્સલ, સાઇઝ, ક્લેરિટી, રંગ અને સર્ટિફિકેટ સાથે; વેચાણ અને જોબ વર્ક કેરેટ દીઠ; દલાલનું કમિશન',
  'Tables, kitchen tickets and the menu': 'ટેબલ, રસોડાની ટિકિટ અને મેનુ',
  Rooms: 'રૂમ',
  'Lodge or guest house: room board, check-in and check-out, one bill a stay':
    'લોજ કે ગેસ્ટ હાઉસ: રૂમ બોર્ડ, ચેક-ઇન અને ચેક-આઉટ, એક રોકાણનું એક બિલ',
  'Goods transport': 'માલ પરિવહન',
  'Lorry receipts, freight bills and the fleet': 'બિલ્ટી (LR), ભાડાનાં બિલ અને ગાડીઓ',
  'Courier & cargo': 'કુરિયર અને કાર્ગો',
  'Parcels with a weight-slab rate chart, cash on delivery and its remittance, franchise commission':
    'વજનના સ્લેબથી ભાવવાળાં પાર્સલ, કેશ ઓન ડિલિવરી અને તેની રકમ, ફ્રેન્ચાઇઝી કમિશન',
  'Arrivals, auction sales, buyer bills and pattis for the farmers':
    'આવક, હરાજી, ખરીદનારનાં બિલ અને ખેડૂતોની પટ્ટી',
  'Cold store / warehouse': 'કોલ્ડ સ્ટોર / ગોડાઉન',
  'Goods of depositors by lot and bag count, rent per bag per season, loans against the stock':
    'જમા કરનારનો માલ લૉટ અને બોરીથી, સીઝનનું બોરી દીઠ ભાડું, માલ સામે લોન',
  'Dairy collection centre': 'દૂધ કલેક્શન સેન્ટર',
  'Milk from farmers by litre with fat and SNF, a 10-day payment cycle, cattle feed on credit':
    'ખેડૂતોનું દૂધ લિટરથી, ફેટ અને SNF સાથે, 10 દિવસની ચુકવણી, ઉધાર પર પશુ આહાર',
  'Doctor / OPD': 'ડૉક્ટર / OPD',
  'Patients, visits, consultation and procedure bills, follow-ups':
    'દર્દી, મુલાકાત, કન્સલ્ટેશન અને પ્રોસિજરનાં બિલ, ફોલો-અપ',
  'Pathology / diagnostic lab': 'પેથોલોજી / ડાયગ્નોસ્ટિક લેબ',
  'A test list with sample and report numbers, results and a report slip':
    'ટેસ્ટની યાદી, સેમ્પલ અને રિપોર્ટ નંબર, પરિણામ અને રિપોર્ટ સ્લિપ',
  'Dental clinic': 'ડેન્ટલ ક્લિનિક',
  'Treatment plans of visits with a procedure list, a tooth and a note for each visit':
    'મુલાકાતો સાથે સારવારની યોજના, પ્રોસિજરની યાદી, દરેક મુલાકાતનો દાંત અને નોંધ',
  Physiotherapy: 'ફિઝિયોથેરાપી',
  'Therapy plans of sessions with a procedure list and a note for each session':
    'સેશન સાથે થેરાપીની યોજના, પ્રોસિજરની યાદી અને દરેક સેશનની નોંધ',
  'Vet / animal clinic': 'પશુ દવાખાનું',
  'The animal and its owner, treatment plans of visits with a procedure list and a note':
    'પશુ અને તેનો માલિક, મુલાકાતો સાથે સારવારની યોજના, પ્રોસિજરની યાદી અને નોંધ',
  'Make goods from raw material: recipe (bill of materials), production entries, wastage and scrap':
    'કાચા માલમાંથી માલ બનાવો: રેસિપી (BOM), ઉત્પાદનની એન્ટ્રી, બગાડ અને સ્ક્રેપ',
  'Job work': 'જોબ વર્ક',
  'Goods sent to a job worker or received to process: challan out and in, return tracking, due-back days and ITC-04 data':
    'જોબ વર્કરને મોકલેલો કે કામ માટે આવેલો માલ: જવા અને આવવાનું ચલણ, વાપસી પર નજર, પાછા આવવાના દિવસ અને ITC-04નો ડેટા',
  'Mill & processing': 'મિલ અને પ્રોસેસિંગ',
  'Weighbridge slip, yield and recovery, by-products, grinding for the customer':
    'કાંટાની સ્લિપ, ઉપજ અને રિકવરી, બાય-પ્રોડક્ટ, ગ્રાહક માટે દળામણ',
  'Tiles & ceramics': 'ટાઇલ અને સિરામિક',
  'Shade, calibre and grade; cartons and pallets on each truck; the broker or agent commission; truck-wise loading':
    'શેડ, કેલિબર અને ગ્રેડ; દરેક ટ્રક પર કાર્ટન અને પેલેટ; દલાલ કે એજન્ટનું કમિશન; ટ્રક પ્રમાણે લોડિંગ',
  Chemicals: 'કેમિકલ',
  'Batch, test certificate and safety sheet; drums, bags and boxes; a hazardous-goods note on the loading list and the challan':
    'બેચ, ટેસ્ટ સર્ટિફિકેટ અને સેફ્ટી શીટ; ડ્રમ, બોરી અને બોક્સ; લોડિંગ યાદી અને ચલણ પર જોખમી માલની નોંધ',
  Members: 'મેમ્બર',
  Member: 'મેમ્બર',
  '+ Add member': '+ મેમ્બર ઉમેરો',
  'Membership plans': 'મેમ્બરશિપ પ્લાન',
  '+ New membership plan': '+ નવો મેમ્બરશિપ પ્લાન',
  'No members yet': 'હજી કોઈ મેમ્બર નથી',
  'Add a member on a plan: the first bill is made for you to check and issue.':
    'પ્લાન પર મેમ્બર ઉમેરો: પહેલું બિલ તમારે તપાસીને આપવા માટે બની જાય છે.',
  'Search members': 'મેમ્બર શોધો',
  Students: 'વિદ્યાર્થીઓ',
  Student: 'વિદ્યાર્થી',
  '+ Admit student': '+ વિદ્યાર્થીનો પ્રવેશ',
  'Fee plans': 'ફી પ્લાન',
  '+ New fee plan': '+ નવો ફી પ્લાન',
  'No students yet': 'હજી કોઈ વિદ્યાર્થી નથી',
  'Admit a student on a fee plan: the first fee bill is made for you to check and issue.':
    'ફી પ્લાન પર વિદ્યાર્થીનો પ્રવેશ કરો: પહેલું ફી બિલ તમારે તપાસીને આપવા માટે બની જાય છે.',
  'Search students': 'વિદ્યાર્થી શોધો',
  Subscribers: 'સબ્સ્ક્રાઇબર',
  Subscriber: 'સબ્સ્ક્રાઇબર',
  '+ Add subscriber': '+ સબ્સ્ક્રાઇબર ઉમેરો',
  Packages: 'પેકેજ',
  '+ New package': '+ નવું પેકેજ',
  'No subscribers yet': 'હજી કોઈ સબ્સ્ક્રાઇબર નથી',
  "Add a subscriber on a package: each month's bill is made for you to check and issue.":
    'પેકેજ પર સબ્સ્ક્રાઇબર ઉમેરો: દર મહિનાનું બિલ તમારે તપાસીને આપવા માટે બની જાય છે.',
  'Search subscribers': 'સબ્સ્ક્રાઇબર શોધો',
  'Forget this for good?': 'આ કાયમ માટે કાઢી નાખવું છે?',
  'This is forgotten with it, and stands in no book: {0}. If you enter the first one again, all of it goes along.':
    'સાથે આ પણ નીકળી જશે, અને કોઈ ચોપડે નહીં રહે: {0}. પહેલી એન્ટ્રી ફરી નાખો, તો આ બધું સાથે જશે.',
}
