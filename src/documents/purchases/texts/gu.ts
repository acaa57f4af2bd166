/**
 * Gujarati wordings under their English text, for the purchase and expense screens here and for
 * server messages in the second table. The English text itself is the key, so it must match to the
 * character, with curly quotes and leading spaces; rewording it on one side loses the translation.
 * Numbered slots keep their meaning while their order may change: "{0} paid to {1}." puts {1}
 * first in Gujarati. Pieces such as " on bill {0}" start with a space in both languages. An absent
 * key yields undefined, although the type says string.
 */
export const gu: Readonly<Record<string, string>> = {
  'Does the supplier take it off what you owe? Then open the bill under Purchases and choose “Supplier’s credit note” in its menu.':
    'શું સપ્લાયર આ તમારી બાકીમાંથી કાપે છે? તો “ખરીદી” માં બિલ ખોલો અને તેના મેનૂમાં “સપ્લાયરની ક્રેડિટ નોટ” પસંદ કરો.',
  'What is this for?': 'આ શેના માટે છે?',
  'No, this is new': 'ના, આ નવું છે',
  '{0} paid to {1}.': '{1} ને {0} આપ્યા.',
  '{0} received from {1}.': '{1} પાસેથી {0} મળ્યા.',
  'Name the lorry in the row, like “Diesel GJ 23 AT 4410”: then it counts among its costs.':
    'લાઇનમાં ગાડીનો નંબર લખો, જેમ કે “ડીઝલ GJ 23 AT 4410”: તો તે એ જ ગાડીના ખર્ચમાં ગણાશે.',
  'Your own number': 'તમારો પોતાનો નંબર',
  '{0} free': '{0} મફત',
  'less {0}': '{0} ઓછા',
  'made on {0}': '{0} ના રોજ બનેલું',
  'day|Due': 'છેલ્લી તારીખ',
  'Nothing arrived yet': 'હજી કંઈ આવ્યું નથી',
  'Part of it arrived': 'થોડો માલ આવ્યો',
  'All of it arrived': 'બધો માલ આવી ગયો',
  '{0} paid, {1} kept as TDS': '{0} ચૂકવ્યા, {1} TDS રાખ્યો',
  '1 {0} costs {1} here, and you sell it for {2}. Is this the rate of a box?':
    '1 {0} અહીં {1} માં પડે છે, અને તમે તેને {2} માં વેચો છો. શું આ આખા બોક્સનો દર છે?',
  'No, the rate is right': 'ના, દર બરાબર છે',
  'Freight ₹': 'ભાડું ₹',
  'TCS ₹': 'TCS ₹',
  'Round-off, such as -0.40': 'રાઉન્ડ ઑફ, જેમ કે -0.40',
  'Cash discount %': 'રોકડ ડિસ્કાઉન્ટ %',
  'Bill number on the paper': 'કાગળ પરનો બિલ નંબર',
  'No due date': 'છેલ્લી તારીખ નથી',
  'Reverse charge: I pay the GST, not the supplier': 'રિવર્સ ચાર્જ: GST સપ્લાયર નહીં, હું ભરીશ',
  'What is bought under reverse charge': 'રિવર્સ ચાર્જમાં શું ખરીદ્યું',
  '{0} Only from a seller without a GSTIN.': '{0} ફક્ત GSTIN વગરના વેચનાર પાસેથી.',
  'The price includes the GST': 'ભાવમાં GST સામેલ છે',
  'Do you claim back the GST on this bill?': 'શું તમે આ બિલનો GST પાછો લેશો?',
  'As usual': 'હંમેશ મુજબ',
  'Claim it': 'પાછો લઈશ',
  'Do not claim it': 'પાછો નહીં લઉં',
  'Why it is not claimed': 'પાછો કેમ નહીં લો',
  'PTR is more than the MRP. Check both.': 'PTR, MRP કરતાં વધારે છે. બંને જુઓ.',
  'Margin {0} ({1}% of MRP)': 'માર્જિન {0} (MRP ના {1}%)',
  'Paid now ₹ (leave empty to pay later)': 'હમણાં આપ્યા ₹ (ઉધાર હોય તો ખાલી)',
  'What was bought': 'શું ખરીદ્યું',
  'What was bought, row {0}': 'શું ખરીદ્યું, લાઇન {0}',
  'Remove row {0}': 'લાઇન {0} કાઢી નાખો',
  'Qty ({0})': 'જથ્થો ({0})',
  'Quantity, row {0}': 'જથ્થો, લાઇન {0}',
  'Rate, row {0}': 'ભાવ, લાઇન {0}',
  'Discount in percent, row {0}': 'ડિસ્કાઉન્ટ ટકામાં, લાઇન {0}',
  'Batch no.': 'બેચ નં.',
  'Expiry (MM/YYYY)': 'એક્સપાયરી (MM/YYYY)',
  'Chassis numbers: {0} of {1}': 'ચેસિસ નંબર: {1} માંથી {0}',
  'Challan {0} of {1}': 'ચલણ {0}, {1} નું',
  'Serial numbers: {0} of {1}': 'સીરિયલ નંબર: {1} માંથી {0}',
  Less: 'ઓછું બતાવો',
  'GST, HSN and more': 'GST, HSN અને બીજું',
  'Item: {0}': 'આઇટમ: {0}',
  'Which of your items is this?': 'આ તમારી કઈ આઇટમ છે?',
  'All items': 'બધી આઇટમ',
  '+ New item': '+ નવી આઇટમ',
  'HSN / SAC': 'HSN / SAC',
  'Discount ₹': 'ડિસ્કાઉન્ટ ₹',
  'Free quantity': 'ફ્રી જથ્થો',
  'MRP ₹': 'MRP ₹',
  'Scheme, such as 10+1': 'સ્કીમ, જેમ કે 10+1',
  'Made on': 'બન્યાની તારીખ',
  '{0} + GST {1}% {2} = {3}': '{0} + GST {1}% {2} = {3}',
  '{0} {1} into stock (1 {2} = {3} {1})': '{0} {1} સ્ટોકમાં આવશે (1 {2} = {3} {1})',
  '{0} {1} into stock': '{0} {1} સ્ટોકમાં આવશે',
  'One costs you {0} in the end': 'એક તમને {0} માં પડ્યું',
  'Supplier missing': 'સપ્લાયર નથી',
  'Item missing': 'આઇટમ નથી',
  'Still to pay': 'આપવાના બાકી',
  'To take in': 'સ્ટોકમાં લેવાનું બાકી',
  'SAVED · {0}': 'સેવ થઈ ગયું · {0}',
  'to {0}{1} · {2} paid': '{0} ને{1} · {2} આપ્યા',
  'this supplier': 'આ સપ્લાયર',
  ' on bill {0}': ' બિલ {0} પર',
  'GST you paid on this': 'આના પર તમે આપેલો GST',
  'Orvanta worked the tax and total out from the rate you copied off the bill. The GST you paid a supplier is credit you claim back — your CA files it.':
    'ટેક્સ અને કુલ રકમ Orvanta એ તમે બિલમાંથી ઉતારેલા દર પરથી ગણી છે. સપ્લાયરને આપેલો GST ક્રેડિટ છે, જે તમે પાછો લો છો — તમારા CA તે ફાઇલ કરે છે.',
  'Pay the rest later from Purchases → this bill → Pay supplier.':
    'બાકીના પછી આપો: ખરીદી → આ બિલ → સપ્લાયરને આપો.',
  'Record another bill': 'બીજું બિલ લખો',
  'Back to Purchases': 'ખરીદી પર પાછા',
  'Supplier *': 'સપ્લાયર *',
  '+ New supplier': '+ નવો સપ્લાયર',
  'Found by GSTIN': 'GSTIN પરથી મળ્યા',
  'Found by name: check the GSTIN': 'નામ પરથી મળ્યા: GSTIN તપાસી લો',
  'Choose one of your suppliers, so that this bill stands on their page.':
    'તમારા સપ્લાયરમાંથી પસંદ કરો, જેથી આ બિલ તેમના પેજ પર દેખાય.',
  'None of your suppliers is called so: this bill stays on the page of {0}.':
    'આ નામનો તમારો કોઈ સપ્લાયર નથી: આ બિલ {0}ના પેજ પર જ રહેશે.',
  'Supplier’s GSTIN (optional)': 'સપ્લાયરનો GSTIN (જરૂરી નથી)',
  '{0} years {1} months old': '{0} વર્ષ {1} મહિના જૂનું',
  '{0} months old': '{0} મહિના જૂનું',
  '{0} - an old tyre': '{0} - જૂનું ટાયર',
  'Type who sent the goods.': 'માલ કોણે મોકલ્યો તે લખો.',
  'Add what was bought.': 'જે ખરીદ્યું તે ઉમેરો.',
  'Row {0}: {1}': 'લાઇન {0}: {1}',
  'The freight is not an amount in rupees.': 'ભાડું રૂપિયાની રકમ નથી.',
  'The TCS is not an amount in rupees.': 'TCS રૂપિયાની રકમ નથી.',
  'The round-off is less than one rupee.': 'રાઉન્ડ ઑફ એક રૂપિયાથી ઓછો હોય છે.',
  'The cash discount is at most 20 per cent.': 'રોકડ ડિસ્કાઉન્ટ વધુમાં વધુ 20% હોય છે.',
  'What you paid now is not an amount in rupees.': 'હમણાં આપેલી રકમ રૂપિયામાં નથી.',
  'You cannot pay more than the bill, which is {0}.': 'બિલ {0} નું છે, તેનાથી વધારે આપી શકાય નહીં.',
  'Say what was bought.': 'શું ખરીદ્યું તે લખો.',
  'Type how many, such as 12 or 2.5.': 'કેટલું આવ્યું તે લખો, જેમ કે 12 કે 2.5.',
  'Type the rate from the bill, above 0. If it came free, type the usual rate, and 100% off.':
    'બિલનો ભાવ લખો, 0 થી વધારે. મફત આવ્યું હોય તો રોજનો ભાવ લખો, અને 100% ડિસ્કાઉન્ટ.',
  'This item has no GST rate. Choose the one on the bill.':
    'આ આઇટમનો GST દર નથી. બિલમાં છે તે પસંદ કરો.',
  'An HSN or SAC code has 4 to 8 digits.': 'HSN કે SAC કોડ 4 થી 8 અંકનો હોય છે.',
  'Check the discount and the free pieces.': 'ડિસ્કાઉન્ટ અને ફ્રી નંગ જુઓ.',
  'This is not an amount in rupees.': 'આ રૂપિયાની રકમ નથી.',
  'Type the batch number from the pack.': 'પેક પરનો બેચ નંબર લખો.',
  'Type the expiry as month and year, such as 03/2028.':
    'એક્સપાયરીનો મહિનો અને વર્ષ લખો, જેમ કે 03/2028.',
  'It cannot be made after it expires.': 'બન્યાની તારીખ એક્સપાયરી પછીની ન હોઈ શકે.',
  'The server did not take this new item: {0}': 'સર્વરે આ નવી આઇટમ લીધી નથી: {0}',
  'Take it off this row': 'આ લાઇનમાંથી કાઢી નાખો',
  'Not taken into stock yet: {0}': 'હજી સ્ટોકમાં લીધું નથી: {0}',
  '"{0}" has its item already.': '"{0}" ની આઇટમ પહેલેથી પસંદ કરેલી છે.',
  'This new item is still on its way to the server. It takes a moment.':
    'આ નવી આઇટમ હજી સર્વર પર જાય છે. થોડી વાર રાહ જુઓ.',
  'Bill for {0}': '{0} નું બિલ',
  'New purchase bill': 'નવું ખરીદી બિલ',
  'What you bought, and what you owe for it': 'શું ખરીદ્યું, અને તેના કેટલા આપવાના છે',
  SUPPLIER: 'સપ્લાયર',
  'WHAT CAME, AT RATES WITHOUT GST': 'શું આવ્યું, GST વગરના ભાવે',
  'Scan or choose items': 'આઇટમ સ્કેન કરો કે પસંદ કરો',
  'Add a row': 'લાઇન ઉમેરો',
  'Freight, TCS and round-off': 'ભાડું, TCS અને રાઉન્ડ ઑફ',
  'What stands under the goods on the paper': 'કાગળ પર માલની નીચે જે લખ્યું છે',
  'Reverse charge and input credit': 'રિવર્સ ચાર્જ અને ઇનપુટ ક્રેડિટ',
  'Who pays the GST, and whether you claim it': 'GST કોણ ભરે છે, અને તમે પાછો લો છો કે નહીં',
  'THIS BILL': 'આ બિલ',
  'GST that you pay yourself': 'GST જે તમે જાતે ભરશો',
  'Saving needs a connection. What you typed stays here until it is back.':
    'સેવ કરવા ઇન્ટરનેટ જોઈએ. તમે લખેલું ત્યાં સુધી અહીં જ રહેશે.',
  'Save this bill': 'આ બિલ સેવ કરો',
  'take these goods into stock': 'આ માલ સ્ટોકમાં લેવો',
  'these goods are in stock': 'આ માલ સ્ટોકમાં છે',
  'Did fewer come? Take this bill back and enter it again, with the missing ones in a row of their own, without choosing the item. Choose it on the bill when they come.':
    'ઓછો માલ આવ્યો? આ બિલ પાછું લો અને ફરી નાખો: જે નથી આવ્યા તે અલગ લાઇનમાં લખો અને ત્યાં આઇટમ પસંદ ન કરો. એ આવે ત્યારે બિલ પર આઇટમ પસંદ કરો.',
  'Add the serial numbers for {0} — one for each piece — before taking it in.':
    'સ્ટોકમાં લેતાં પહેલાં {0} ના સીરિયલ નંબર ઉમેરો — દરેક નંગનો એક.',
  'These goods are in stock now.': 'આ માલ હવે સ્ટોકમાં છે.',
  'Have the goods come?': 'શું માલ આવી ગયો?',
  '1 row of this bill goes into stock. Until then your stock stays as it is.':
    'આ બિલની 1 લાઇન સ્ટોકમાં જશે. ત્યાં સુધી સ્ટોક એમ જ રહેશે.',
  '{0} rows of this bill go into stock. Until then your stock stays as it is.':
    'આ બિલની {0} લાઇન સ્ટોકમાં જશે. ત્યાં સુધી સ્ટોક એમ જ રહેશે.',
  'Where do they go?': 'માલ ક્યાં મૂકશો?',
  '{0}: {1} of {2} numbers': '{0}: {2} માંથી {1} નંબર',
  'Taking in…': 'સ્ટોકમાં લઈએ છીએ…',
  'Take into stock': 'સ્ટોકમાં લો',
  'This needs a connection.': 'આ માટે ઇન્ટરનેટ જોઈએ.',
  'save this bill': 'આ બિલ સેવ કરવું',
  'a purchase bill of {0}': '{0} નું ખરીદી બિલ',
  'Your first press had saved this bill. What you changed after it is not in it: open the bill in Purchases to change it.':
    'પહેલી વાર દબાવ્યું ત્યારે જ આ બિલ સેવ થઈ ગયું હતું. પછી જે બદલ્યું તે આમાં નથી: બદલવા ખરીદીમાં આ બિલ ખોલો.',
  ' · expected {0}': ' · {0} સુધીમાં આવશે',
  'see purchase orders': 'પરચેઝ ઓર્ડર જોવા',
  'No purchase orders': 'કોઈ પરચેઝ ઓર્ડર નથી',
  'A purchase order is what you told a supplier to send before they sent it. Plenty of shops never raise one — the bill arrives with the goods.':
    'પરચેઝ ઓર્ડર એટલે સપ્લાયરને પહેલેથી કહ્યું કે શું મોકલવું. ઘણી દુકાનો તે બનાવતી નથી — બિલ માલ સાથે જ આવે છે.',
  'Tap + to raise an order. When the goods come, open the order and write the bill from it — the bill is booked against that order as it is saved. An order with no bill against it can still be cancelled.':
    'ઓર્ડર આપવા + દબાવો. માલ આવે ત્યારે ઓર્ડર ખોલીને તેમાંથી જ બિલ લખો — સેવ થતાં જ બિલ તે ઓર્ડરમાં જોડાય છે. જે ઓર્ડર પર બિલ નથી તે રદ થઈ શકે છે.',
  'Item {0}: say what to send.': 'આઇટમ {0}: શું મોકલવું તે લખો.',
  'Item {0}: type how many, such as 12 or 2.5.': 'આઇટમ {0}: કેટલું જોઈએ તે લખો, જેમ કે 12 કે 2.5.',
  'Item {0}: the rate is not an amount in rupees.': 'આઇટમ {0}: ભાવ રૂપિયાની રકમ નથી.',
  'Say what to send, and how many.': 'શું અને કેટલું મોકલવું તે લખો.',
  'raise this order': 'આ ઓર્ડર આપવો',
  'order {0}': 'ઓર્ડર {0}',
  'Type who is to send the goods.': 'માલ કોણે મોકલવાનો છે તે લખો.',
  'New purchase order': 'નવો પરચેઝ ઓર્ડર',
  'ITEM {0}': 'આઇટમ {0}',
  'What to send *': 'શું મોકલવું *',
  'Quantity *': 'જથ્થો *',
  'Agreed rate (₹)': 'નક્કી કરેલો ભાવ (₹)',
  'Add another item': 'બીજી આઇટમ ઉમેરો',
  'Raising…': 'ઓર્ડર આપીએ છીએ…',
  'Raise the order': 'ઓર્ડર આપો',
  'An order moves no stock and posts nothing to your books. When the goods come, open the order and write the bill from it.':
    'ઓર્ડરથી ન સ્ટોક બદલાય, ન ચોપડા. માલ આવે ત્યારે ઓર્ડર ખોલીને તેમાંથી બિલ લખો.',
  'cancel this order': 'આ ઓર્ડર રદ કરવો',
  'Cancel this order?': 'આ ઓર્ડર રદ કરવો છે?',
  'The supplier still has to be told. An order with bills against it cannot be cancelled.':
    'સપ્લાયરને તમારે કહેવું પડશે. જે ઓર્ડર પર બિલ છે તે રદ થઈ શકતો નથી.',
  'Cancel order': 'ઓર્ડર રદ કરો',
  'Ordered {0}{1}': '{0} ના રોજ ઓર્ડર આપ્યો{1}',
  ' · no date promised': ' · આવવાની તારીખ નક્કી નથી',
  'WHAT YOU ORDERED': 'તમે શું મંગાવ્યું',
  '{0}{1} at {2} each{3}': '{0}{1}, દરેકના {2}{3}',
  'HOW MUCH HAS ARRIVED': 'કેટલું આવી ગયું છે',
  'NOTE ON THE ORDER': 'ઓર્ડર પરની નોંધ',
  'The goods came — write the bill': 'માલ આવી ગયો — બિલ લખો',
  'Cancel this order': 'આ ઓર્ડર રદ કરો',
  Committed: 'ઓર્ડરની રકમ',
  'Billed in so far': 'અત્યાર સુધી બિલમાં આવ્યું',
  'Unnumbered bill': 'નંબર વગરનું બિલ',
  'No bill has been booked against this order yet.': 'આ ઓર્ડર પર હજી કોઈ બિલ નથી.',
  'That didn’t load. Your data is safe — tap to try again.':
    'આ લોડ થયું નહીં. તમારો ડેટા સલામત છે — ફરી પ્રયાસ માટે દબાવો.',
  'Counting the bills against this order…': 'આ ઓર્ડરનાં બિલ ગણીએ છીએ…',
  'New order': 'નવો ઓર્ડર',
  'Purchase orders are kept on the server. This needs a connection.':
    'પરચેઝ ઓર્ડર સર્વર પર રહે છે. આ માટે ઇન્ટરનેટ જોઈએ.',
  'Goods transport (freight) by a transport agency': 'ટ્રાન્સપોર્ટ એજન્સીથી માલ હેરફેર (ભાડું)',
  'The transporter charged no GST and did not print the Annexure III declaration.':
    'ટ્રાન્સપોર્ટરે GST લગાવ્યો નથી અને Annexure III ની જાહેરાત છાપી નથી.',
  'Advocate or legal services': 'વકીલ કે કાનૂની સેવા',
  'From an individual advocate or firm of advocates, for a business.':
    'કોઈ વકીલ કે વકીલોની ફર્મ પાસેથી, બિઝનેસ માટે.',
  'Arbitral tribunal services': 'લવાદ ટ્રિબ્યુનલની સેવા',
  'Service by an arbitral tribunal.': 'લવાદ ટ્રિબ્યુનલે આપેલી સેવા.',
  'Sponsorship services': 'સ્પોન્સરશિપ સેવા',
  'From anyone, to a company or firm.': 'કોઈની પણ પાસેથી, કંપની કે ફર્મને.',
  "Director's services": 'ડિરેક્ટરની સેવા',
  'Fees to a director who is not an employee.': 'કર્મચારી ન હોય એવા ડિરેક્ટરની ફી.',
  'Insurance agent services': 'વીમા એજન્ટની સેવા',
  "Commission to an insurance agent, for an insurance company's business.":
    'વીમા કંપનીના કામ માટે વીમા એજન્ટનું કમિશન.',
  'Recovery agent services': 'રિકવરી એજન્ટની સેવા',
  'Recovery agent of a bank, financial institution or NBFC.':
    'બેંક, નાણાકીય સંસ્થા કે NBFC નો રિકવરી એજન્ટ.',
  'Security personnel services': 'સિક્યુરિટી ગાર્ડની સેવા',
  'From someone who is not a company, to a registered person. (Manpower in general is NOT reverse charge: it is 18% forward.)':
    'કંપની ન હોય તેની પાસેથી, રજિસ્ટર વ્યક્તિને. (સામાન્ય મેનપાવર રિવર્સ ચાર્જમાં નથી: તેના પર સપ્લાયર 18% લગાવે છે.)',
  'Rent of a building or land from an unregistered owner': 'GST વગરના માલિક પાસેથી મકાન કે જમીનનું ભાડું',
  'Non-residential rent from an unregistered owner; residential rent only for a dwelling taken by a registered person.':
    'GST વગરના માલિક પાસેથી દુકાન કે ઑફિસનું ભાડું; ઘરનું ભાડું ત્યારે જ, જ્યારે રજિસ્ટર વ્યક્તિએ લીધું હોય.',
  'Motor vehicle hired without a driver-operator, from a non-company':
    'ડ્રાઇવર વગરનું ભાડાનું વાહન, કંપની ન હોય તેની પાસેથી',
  'Supplier is not a company, the shop is a company.': 'સપ્લાયર કંપની નથી, દુકાન કંપની છે.',
  'Service from outside India': 'ભારત બહારથી સેવા',
  'Import of service from a supplier outside India.': 'ભારત બહારના સપ્લાયર પાસેથી મંગાવેલી સેવા.',
  'Raw cotton, tobacco leaves, cashew (unshelled) or tendu leaves from a farmer':
    'ખેડૂત પાસેથી કપાસ, તમાકુનાં પાન, ફોતરાંવાળા કાજુ કે ટીમરુનાં પાન',
  'Bought from an agriculturist.': 'ખેડૂત પાસેથી ખરીદ્યું.',
  'Silk yarn from its maker': 'બનાવનાર પાસેથી રેશમનો દોરો',
  'Silk yarn bought from the person who made it.': 'રેશમનો દોરો જેણે બનાવ્યો તેની પાસેથી ખરીદ્યો.',
  'Metal scrap from an unregistered seller': 'GST વગરના પાસેથી ધાતુનો ભંગાર',
  'Scrap of metals in chapters 72 to 81, from 10 Oct 2024.':
    'ચેપ્ટર 72 થી 81 ની ધાતુઓનો ભંગાર, 10 ઑક્ટોબર 2024 થી.',
  'Used vehicles, scrap or seized goods sold by the government':
    'સરકાર પાસેથી ખરીદેલું જૂનું વાહન, ભંગાર કે જપ્ત માલ',
  'Sold by a government department or local authority.': 'સરકારી વિભાગ કે સ્થાનિક સંસ્થાએ વેચ્યું.',
  'Used cooking oil, plastic, tyre or e-waste scrap from an unregistered seller':
    'GST વગરના પાસેથી વપરાયેલું તેલ, પ્લાસ્ટિક, ટાયર કે ઈ-કચરો',
  'Added by notification 04/2026-CT(Rate), from 1 Nov 2026.':
    'જાહેરનામા 04/2026-CT(Rate) થી ઉમેરાયું, 1 નવેમ્બર 2026 થી.',
  'Choose what is bought under reverse charge. Reverse charge applies only to the items the government has notified.':
    'રિવર્સ ચાર્જમાં શું ખરીદ્યું તે પસંદ કરો. રિવર્સ ચાર્જ ફક્ત સરકારે જણાવેલી વસ્તુઓ પર લાગે છે.',
  'Choose the GST rate of the goods: you pay that GST yourself.':
    'માલનો GST દર પસંદ કરો: એ GST તમારે જાતે ભરવાનો છે.',
  'That is not a reverse-charge item. Choose one from the list.':
    'આ રિવર્સ ચાર્જવાળી વસ્તુ નથી. યાદીમાંથી પસંદ કરો.',
  '{0} is under reverse charge only from {1}.': '{0} પર રિવર્સ ચાર્જ {1} થી જ લાગે છે.',
  'Hire charges (market vehicle)': 'ભાડું (બહારનું વાહન)',
  'Vehicle repair': 'વાહનનું સમારકામ',
  'Toll and road charges': 'ટોલ અને રોડ ચાર્જ',
  'Bought in a box or a bag?': 'બોક્સ કે બોરીમાં ખરીદ્યું?',
  'Type how many pieces one of these holds, or choose single pieces.':
    'એકમાં કેટલા નંગ છે તે લખો, અથવા છૂટા નંગ પસંદ કરો.',
  'Unit on the paper': 'કાગળ પર લખેલું યુનિટ',
  'Pieces in one pack': 'એક પેકમાં નંગ',
  'As a new item it will count in {0} and also sell by the {1}. You set the {1} selling rate.':
    'નવી આઇટમ {0} માં ગણાશે અને {1} માં પણ વેચાશે. {1} નો વેચાણ ભાવ તમે નાખશો.',
  'Keep “1 {0} = {1} {2}” on this item': 'આ આઇટમ પર “1 {0} = {1} {2}” રાખો',
  'This item already has 1 {0} = {1} {2}.': 'આ આઇટમ પર 1 {0} = {1} {2} પહેલેથી છે.',
  'Your item says 1 {0} = {1} {2}, not {3}. Check which is right.':
    'તમારી આઇટમ પર 1 {0} = {1} {2} છે, {3} નહીં. કયું સાચું છે તે જુઓ.',
  'Pay in {0} days': '{0} દિવસમાં આપો',
  '{0} {1} × {2} · GST {3}%': '{0} {1} × {2} · GST {3}%',
  ' · batch {0}': ' · બેચ {0}',
  '1 supplier': '1 સપ્લાયર',
  'A bill with no due date on it is not counted as late. GST paid to a supplier is credit you claim back — your CA files it, this only shows it.':
    'જે બિલ પર છેલ્લી તારીખ નથી, તે મોડું ગણાતું નથી. સપ્લાયરને આપેલો GST તમને પાછો મળે છે — તે તમારા CA ભરે છે, અહીં ફક્ત દેખાય છે.',
  'A purchase bill is a supplier’s bill copied in — item, rate, GST, and the batch for anything that expires. Tap + and write one with the paper in front of you.':
    'ખરીદીનું બિલ એ સપ્લાયરના બિલની નકલ છે — આઇટમ, ભાવ, GST, અને એક્સપાયરીવાળા માલની બેચ. કાગળ સામે રાખીને + દબાવો અને લખો.',
  'ACROSS ALL YOUR BILLS': 'બધાં બિલમાં',
  'Against order': 'આ ઓર્ડર પર',
  'Amount paid (₹)': 'કેટલું આપ્યું (₹)',
  'Back to the default': 'નિયમ મુજબ',
  'Bill total': 'બિલનું કુલ',
  'Cash above ₹10,000 to one supplier in a day can make the expense disallowed (Income-tax section 40A(3)). This is a warning; pay by bank, UPI or cheque. Ask your CA.':
    'એક દિવસમાં એક સપ્લાયરને ₹10,000 થી વધારે રોકડ આપો તો તે ખર્ચ માન્ય ન ગણાય (આવકવેરા કલમ 40A(3)). આ ચેતવણી છે; બેંક, UPI કે ચેકથી આપો. તમારા CA ને પૂછો.',
  'Claim this credit anyway': 'આ ટેક્સ તો પણ પાછો માગો',
  'Could not take this bill back': 'આ બિલ પાછું લઈ શકાયું નહીં',
  'Do not claim this credit': 'આ ટેક્સ પાછો ન માગો',
  'Due date (YYYY-MM-DD, blank for none)': 'છેલ્લી તારીખ (YYYY-MM-DD, ન હોય તો ખાલી)',
  'Due within a week': 'એક અઠવાડિયામાં આપવાનું',
  'Every item linked to your catalogue is added to your stock — with its batch and expiry for anything that expires.':
    'તમારી આઇટમ સાથે જોડાયેલી દરેક આઇટમ સ્ટોકમાં ઉમેરાય છે — એક્સપાયરીવાળો માલ બેચ અને એક્સપાયરી સાથે.',
  'GOODS ARRIVE IN': 'માલ ક્યાં આવ્યો',
  'GST (input credit)': 'GST (પાછો મળશે)',
  'Not coming back: you charged no GST then': 'પાછો નહીં મળે: ત્યારે તમે GST લેતા નહોતા',
  'GST you paid on these': 'આના પર આપેલો GST',
  'IN THIS VIEW': 'આ યાદીમાં',
  'INPUT TAX CREDIT': 'ખરીદીનો ટેક્સ',
  ITEM: 'આઇટમ',
  'Items, quantities, rates and batches are not edited here. If one of those is wrong, take the bill back below and enter it again.':
    'આઇટમ, જથ્થો, ભાવ અને બેચ અહીં બદલાતાં નથી. આમાંથી કંઈ ખોટું હોય તો નીચેથી બિલ પાછું લો અને ફરી લખો.',
  'NOTE ON THE BILL': 'બિલ પર નોંધ',
  'No item on this bill is linked to your catalogue, so it cannot be booked into stock.':
    'આ બિલની કોઈ આઇટમ તમારી આઇટમ સાથે જોડાયેલી નથી, એટલે સ્ટોકમાં જઈ શકે નહીં.',
  'No purchase bills yet': 'હજી ખરીદીનું કોઈ બિલ નથી',
  'No supplier named': 'સપ્લાયરનું નામ નથી',
  'Not described': 'નામ લખ્યું નથી',
  'Not in 2B yet': 'હજી 2B માં નથી',
  'Not named': 'નામ નથી',
  'Not numbered': 'નંબર નથી',
  'Not taken into stock yet': 'હજી સ્ટોકમાં લીધું નથી',
  'Nothing from this bill is in your stock yet, so taking it back changes only the bill.':
    'આ બિલનું કંઈ હજી સ્ટોકમાં નથી, એટલે પાછું લેવાથી ફક્ત બિલ બદલાશે.',
  'Nothing here': 'અહીં કંઈ નથી',
  'Nothing matched. Try a different supplier name, bill number or item.':
    'કંઈ મળ્યું નથી. બીજો સપ્લાયર, બિલ નંબર કે આઇટમ લખો.',
  'Nothing paid on this bill yet.': 'આ બિલ પર હજી કંઈ આપ્યું નથી.',
  'They will then still owe you {0}.': 'એ પછી પણ એમની પાસેથી {0} લેવાના રહેશે.',
  'Only {0} is still owed on this bill.': 'આ બિલ પર ફક્ત {0} બાકી છે.',
  Orders: 'ઓર્ડર',
  PAYMENTS: 'ચુકવણી',
  'Past its due date': 'છેલ્લી તારીખ વીતી ગઈ',
  'Pay supplier': 'સપ્લાયરને આપો',
  'Paying, correcting or taking back a bill needs a connection — all are decided on the server, which is what keeps your stock, your books and this bill agreeing.':
    'ચુકવણી, સુધારો કે બિલ પાછું લેવા ઇન્ટરનેટ જોઈએ — બધું સર્વર પર નક્કી થાય છે, જેથી સ્ટોક, ચોપડો અને આ બિલ મળતાં રહે.',
  'Payments to small suppliers': 'નાના સપ્લાયરની ચુકવણી',
  'Reference (UTR, cheque no.)': 'રેફરન્સ (UTR, ચેક નંબર)',
  'Save the correction': 'સુધારો સેવ કરો',
  'Search supplier, bill or item': 'સપ્લાયર, બિલ કે આઇટમ શોધો',
  'Showing the {0} most recent of {1}. Search to find the rest — the totals above already count them all.':
    '{1} માંથી છેલ્લાં {0} દેખાય છે. બાકીનાં શોધીને જુઓ — ઉપરના સરવાળામાં બધાં ગણ્યાં છે.',
  'Stock taken in {0}': '{0} ના રોજ સ્ટોકમાં લીધું',
  'THE BILL': 'બિલ',
  'Take it back': 'પાછું લો',
  'Take this bill back': 'આ બિલ પાછું લો',
  'Take this bill back?': 'આ બિલ પાછું લેવું?',
  'Taken into stock on {0}': '{0} ના રોજ સ્ટોકમાં લેવાયું',
  'Taking it back…': 'પાછું લેવાય છે…',
  'The bill will be withdrawn. Nothing has been added to your stock from it. Any payments recorded on it are undone with it. Your supplier still has to be told separately.':
    'બિલ પાછું લેવાશે. તેનાથી સ્ટોકમાં કંઈ ઉમેરાયું ન હતું. તેના પર નોંધેલી ચુકવણી પણ નીકળી જશે. સપ્લાયરને અલગથી જણાવવું પડશે.',
  'The goods on this bill have been added to your stock. Counts are under Inventory.':
    'આ બિલનો માલ સ્ટોકમાં ઉમેરાઈ ગયો છે. ગણતરી “સ્ટોકનો હિસાબ” માં જુઓ.',
  'The goods on this bill will be taken OUT of your stock again, and the bill will be withdrawn. Any payments recorded on it are undone with it. Your supplier still has to be told separately.':
    'આ બિલનો માલ સ્ટોકમાંથી ફરી નીકળી જશે અને બિલ પાછું લેવાશે. તેના પર નોંધેલી ચુકવણી પણ નીકળી જશે. સપ્લાયરને અલગથી જણાવવું પડશે.',
  Undo: 'પહેલાં જેવું કરો',
  'Bank charges': 'બેંક ચાર્જ',
  'Cash withdrawn': 'બેંકમાંથી ઉપાડેલી રોકડ',
  'GST payment': 'GST ની ચુકવણી',
  'Own money': 'પોતાના પૈસા',
  'TDS payment': 'TDS ની ચુકવણી',
  'Undo payment': 'ચુકવણી કાઢી નાખો',
  'The supplier owes you this again. The record stays in your books.':
    'સપ્લાયર પાસે આ ફરી તમારા બાકી થશે. નોંધ તમારા ચોપડામાં રહે છે.',
  'Money back': 'પૈસા પાછા આવ્યા',
  'Undo this payment?': 'આ ચુકવણી કાઢી નાખવી?',
  'Write a purchase bill here with the supplier’s paper in front of you, take its goods into stock, and pay the supplier from the bill itself. Open a bill for all three.':
    'સપ્લાયરનો કાગળ સામે રાખીને અહીં ખરીદીનું બિલ લખો, માલ સ્ટોકમાં લો, અને બિલમાંથી જ સપ્લાયરને ચૂકવો. ત્રણેય માટે બિલ ખોલો.',
  'Your account cannot see purchase bills. Ask the owner to give you access.':
    'તમે ખરીદીનાં બિલ જોઈ શકતા નથી. માલિક પાસે પરવાનગી માગો.',
  'Your purchase bills live on the server — none of this is kept on the phone, because a payable saved here would be wrong the moment a supplier is paid from another phone. Reconnect to see them. Billing keeps working meanwhile.':
    'તમારાં ખરીદીનાં બિલ સર્વર પર છે — ફોનમાં કંઈ રખાતું નથી, કારણ કે બીજા ફોનથી ચુકવણી થતાં જ અહીંની રકમ ખોટી પડે. જોવા માટે ઇન્ટરનેટ ચાલુ કરો. બિલ બનાવવાનું ચાલુ રહેશે.',
  'nothing left to pay on this bill': 'આ બિલ પર કંઈ આપવાનું બાકી નથી',
  'pay suppliers': 'સપ્લાયરને ચૂકવવું',
  'still owed · due {0}': 'આપવાનું બાકી · છેલ્લી તારીખ {0}',
  'still owed · no due date on this bill': 'આપવાનું બાકી · બિલ પર છેલ્લી તારીખ નથી',
  'still owed · {0}, {1} · {2} billed, {3} paid': 'આપવાનું બાકી · {0}, {1} · {2} નાં બિલ, {3} આપ્યા',
  'undo payments to suppliers': 'સપ્લાયરની ચુકવણી કાઢવી',
  '{0} ITEMS': '{0} આઇટમ',
  '{0} on {1} will be marked as not paid, and the bill will owe it again. The record stays in your books.':
    '{1} ના {0} ને "આપ્યા નથી" ગણાશે અને બિલ પર ફરી બાકી થશે. નોંધ ચોપડામાં રહેશે.',
  '{0} suppliers': '{0} સપ્લાયર',
  '{0} × {1} · GST {2}%{3}': '{0} × {1} · GST {2}%{3}',
  '{0} — serial / IMEI: {1} of {2}, tap to add': '{0} — સીરિયલ / IMEI: {2} માંથી {1}, ઉમેરવા દબાવો',
  'Last terms from this distributor': 'આ ડિસ્ટ્રિબ્યુટરની છેલ્લી શરતો',
  'No earlier bill of this item from this distributor.':
    'આ ડિસ્ટ્રિબ્યુટર પાસેથી આ આઇટમનું પહેલાં કોઈ બિલ નથી.',
  'Could not read it. This needs the internet.': 'વાંચી શકાયું નહીં. આ માટે ઇન્ટરનેટ જોઈએ.',
  'Last time ({0}): {1}': 'છેલ્લી વખત ({0}): {1}',
  'Use these': 'આ જ ભરો',
  'Scheme {0}': 'સ્કીમ {0}',
  'Discount {0}%': 'ડિસ્કાઉન્ટ {0}%',
  'PTR {0}': 'PTR {0}',
  'PTS {0}': 'PTS {0}',
  'Cash discount {0}%': 'રોકડ ડિસ્કાઉન્ટ {0}%',
  'no terms': 'કોઈ શરત નથી',
  'Past due': 'તારીખ વીતી ગઈ',
  'Due in the next 7 days': 'આવતા 7 દિવસમાં આપવાના',
  'Due in 8 to 30 days': '8 થી 30 દિવસમાં આપવાના',
  'Due later': 'પછી આપવાના',
  Interest: 'વ્યાજ',
  Commission: 'કમિશન',
  'Rent received': 'મળેલું ભાડું',
  'Scrap sale': 'ભંગારનું વેચાણ',
  'Discount received': 'મળેલું ડિસ્કાઉન્ટ',
  'FROM WHICH ACCOUNT': 'કયા એકાઉન્ટમાંથી',
  '{0} (card)': '{0} (કાર્ડ)',
  'No account picked: this expense will not change any account balance. Pick the account the money left.':
    'કોઈ એકાઉન્ટ પસંદ કર્યું નથી: આ ખર્ચથી કોઈ એકાઉન્ટનું બેલેન્સ બદલાશે નહીં. જે એકાઉન્ટમાંથી પૈસા ગયા તે પસંદ કરો.',
  'Amount paid, GST included (₹) *': 'કુલ રકમ, GST સાથે (₹) *',
  'Amount before GST (₹) *': 'GST પહેલાંની રકમ (₹) *',
  'The amount I typed already includes the GST': 'લખેલી રકમમાં GST આવી ગયો છે',
  'No amount before GST makes that total at this rate. Check the total and the rate.':
    'આ દરે GST પહેલાંની કોઈ રકમ આ કુલ બનાવતી નથી. કુલ અને દર તપાસો.',
  'GST ON THIS': 'આના પર GST',
  'Most small shop entries have no GST on them. Pick a rate only if the paper shows one.':
    'દુકાનની નાની એન્ટ્રી પર મોટે ભાગે GST હોતો નથી. કાગળ પર લખ્યો હોય તો જ દર પસંદ કરો.',
  "Paid {0}: {1} before GST plus {2} GST at {3}%. Your books keep the server's figure.":
    'કુલ {0}: GST પહેલાં {1} અને {3}% GST {2}. તમારા ચોપડામાં સર્વરનો હિસાબ રહે છે.',
  "With {0}% GST this comes to {1} — the amount above plus {2} tax. Your books keep the server's figure.":
    '{0}% GST સાથે કુલ {1} — ઉપરની રકમ અને {2} ટેક્સ. તમારા ચોપડામાં સર્વરનો હિસાબ રહે છે.',
  'Why are you cancelling it?': 'કેમ રદ કરો છો?',
  'Write the reason in the box above the Cancel button.': 'રદ કરવાના બટનની ઉપર કારણ લખો.',
  'Cancel this expense?': 'આ ખર્ચ રદ કરવો?',
  'Cancel this income?': 'આ આવક રદ કરવી?',
  'It stays in your books marked as cancelled, and stops counting in every total. This cannot be undone from the phone.':
    'તે તમારા ચોપડામાં રદ લખીને રહેશે, અને કોઈ કુલમાં ગણાશે નહીં. ફોનથી આ પાછું થઈ શકતું નથી.',
  'Cancel this expense': 'આ ખર્ચ રદ કરો',
  'Cancel this income': 'આ આવક રદ કરો',
  'Cancel this entry, too.': 'આ એન્ટ્રી પણ રદ કરો.',
  'WHAT FOR': 'શેના માટે',
  'Or type a category': 'અથવા જાતે લખો',
  'Got a bill from the supplier? Record it as a supplier bill: you can part-pay it and cut TDS when you pay.':
    'સપ્લાયરનું બિલ મળ્યું છે? તેને સપ્લાયરના બિલ તરીકે લખો: થોડું થોડું ચૂકવી શકો અને ચૂકવતી વખતે TDS કાપી શકો.',
  'Record it as a supplier bill': 'સપ્લાયરના બિલ તરીકે લખો',
  "Money from a supplier's scheme or a later discount: ask your CA how to record it. Orvanta does not reverse input credit for it.":
    'સપ્લાયરની સ્કીમ કે પછીના ડિસ્કાઉન્ટના પૈસા: તે કેવી રીતે લખવા, તમારા CA ને પૂછો. Orvanta તેના માટે ઇનપુટ ક્રેડિટ પાછી કરતું નથી.',
  'Blocked by default: food and drink, vehicles and their repair, club, own building, gifts and personal use. Exceptions (a restaurant buying food to sell, a vehicle dealer, a transporter) are yours to confirm with your CA.':
    'સામાન્ય રીતે આના પર ક્રેડિટ મળતી નથી: ખાવા-પીવાનું, વાહન અને તેનું સમારકામ, ક્લબ, પોતાની ઇમારત, ભેટ અને ઘરનો વપરાશ. અપવાદ (વેચવા માટે ખાવાનું ખરીદતી રેસ્ટોરન્ટ, વાહનનો ડીલર, ટ્રાન્સપોર્ટર) તમારા CA પાસે પાકું કરો.',
  'Amount missing': 'રકમ લખી નથી',
  'Category missing': 'શેના માટે, લખ્યું નથી',
  Uncategorised: 'કેટેગરી પસંદ કરી નથી',
  '{0} · tap to finish it': '{0} · પૂરું કરવા દબાવો',
  'Eligible, subject to your CA': 'ક્રેડિટ મળી શકે, CA પાસે પાકું કરો',
  'Bank / UPI': 'બેંક / UPI',
  '1 still needs finishing.': '1 હજી અધૂરો છે.',
  '{0} still need finishing.': '{0} હજી અધૂરા છે.',
  'Record an expense': 'ખર્ચ લખો',
  'Paid to (optional)': 'કોને ચૂકવ્યું (જરૂરી નથી)',
  'Amount spent (₹) *': 'ખર્ચની રકમ (₹) *',
  '{0} of this is input GST you may be able to claim. Your CA confirms what qualifies.':
    'આમાંથી {0} GST છે જે કદાચ પાછો મળી શકે. શું મળશે તે તમારા CA કહેશે.',
  'SPENT, ALL RECORDED': 'કુલ લખેલો ખર્ચ',
  'No expenses yet': 'હજી કોઈ ખર્ચ નથી',
  'Record what the shop spends — rent, salaries, transport — and it shows up against your sales in Reports.':
    'દુકાનનો ખર્ચ લખો — ભાડું, પગાર, હેરફેર — અને રિપોર્ટમાં તે વેચાણની સામે દેખાશે.',
  'Record other income': 'બીજી આવક લખો',
  'Received from (optional)': 'કોની પાસેથી મળ્યું (જરૂરી નથી)',
  'Amount received (₹) *': 'મળેલી રકમ (₹) *',
  '{0} of this is GST you have collected and owe. It goes on your return.':
    'આમાંથી {0} GST છે જે તમે લીધો છે અને ભરવાનો છે. તે તમારા GST રિટર્નમાં જાય છે.',
  'RECEIVED, ALL RECORDED': 'કુલ લખેલી આવક',
  'No other income yet': 'હજી કોઈ બીજી આવક નથી',
  'Money in that is not a sale — interest, commission, rent received, scrap. It belongs in your books all the same.':
    'જે પૈસા વેચાણથી આવ્યા નથી — વ્યાજ, કમિશન, ભાડું, ભંગાર. તે પણ તમારા ચોપડામાં હોવા જોઈએ.',
  'Correct this expense': 'આ ખર્ચ સુધારો',
  'Correct this income': 'આ આવક સુધારો',
  'Filled in on the screen. Check it, then press Save there yourself.':
    'ફોર્મ ભરી દીધું છે. જોઈ લો, પછી જાતે સેવ કરો.',
  'PAID BY': 'કઈ રીતે ચૂકવ્યું',
  'RECEIVED BY': 'કઈ રીતે મળ્યું',
  'VEHICLE OR TRIP': 'વાહન કે ટ્રિપ',
  'e.g. GJ36Y2290 or Surat trip 4': 'જેમ કે GJ36Y2290 કે સુરત ટ્રિપ 4',
  'The date on the entry is not changed here. Cancelling keeps the record and stops it counting.':
    'તારીખ અહીં બદલાતી નથી. રદ કરવાથી રેકોર્ડ રહે છે, પણ ગણાતો નથી.',
  'Read from your scan.': 'તમારા સ્કેનમાંથી વાંચ્યું.',
  'The amount is the total printed on the receipt, GST included. If it shows GST, pick the rate: the box works the GST out of the amount. Nothing is saved until you tap Save.':
    'રકમ રસીદ પર છપાયેલું કુલ છે, GST સાથે. રસીદ પર GST હોય તો દર પસંદ કરો: GST રકમમાંથી જુદો પડશે. સેવ દબાવો ત્યાં સુધી કંઈ સેવ થતું નથી.',
  'Check every box against the receipt. Nothing is saved until you tap Save.':
    'દરેક ખાનું રસીદ સાથે મેળવી લો. સેવ દબાવો ત્યાં સુધી કંઈ સેવ થતું નથી.',
  'The receipt shows {0}% GST — pick the nearest rate.':
    'રસીદ પર {0}% GST છે — સૌથી નજીકનો દર પસંદ કરો.',
  'Money out': 'ખર્ચ થયો',
  'Money in (not sales)': 'આવ્યા (વેચાણ નહીં)',
  'These are kept in your books on the server, so recording one needs a connection. Billing keeps working offline as always.':
    'આ સર્વર પર તમારા ચોપડામાં રહે છે, એટલે લખવા માટે ઇન્ટરનેટ જોઈએ. બિલ હંમેશની જેમ ઇન્ટરનેટ વગર બનતાં રહેશે.',
  '{0}: counted on {1}. Had these goods already come by then?':
    '{0}: {1} ના રોજ ગણ્યું હતું. શું આ માલ ત્યાર સુધીમાં આવી ગયો હતો?',
  'Yes, they were counted': 'હા, ત્યારે ગણ્યો',
  'No, they came later': 'ના, પછી આવ્યો',
  'Say first whether these goods were there when stock was counted.':
    'પહેલાં જણાવો કે સ્ટોક ગણતી વખતે આ માલ અહીં હતો કે નહીં.',
  'These came before, with a challan, and are in stock. Switch off what came only now.':
    'આ માલ ચલણથી પહેલાં જ આવી ગયો છે અને સ્ટોકમાં છે. જે હમણાં આવ્યું છે તે બંધ કરો.',
  RECENT: 'તાજેતરના',
  'Tap any row to correct it, or to cancel it. A cancelled entry is never deleted — it stays in your books marked as cancelled, with the reason.':
    'સુધારવા કે રદ કરવા કોઈ પણ લાઇન દબાવો. રદ કરેલું નીકળી જતું નથી — કારણ સાથે તમારા ચોપડામાં રહે છે.',
  '{0} corrected.': '{0} સુધાર્યું.',
  '{0} recorded.': '{0} લખ્યું.',
  '{0} corrected under {1}.': '{1} માં {0} સુધાર્યું.',
  '{0} recorded under {1}.': '{1} માં {0} લખ્યું.',
  'record expenses': 'ખર્ચ લખવો',
  'record other income': 'બીજી આવક લખવી',
  'cancel expenses': 'ખર્ચ રદ કરવો',
  'cancel other income': 'બીજી આવક રદ કરવી',
  'Cancelled. It no longer counts in your totals.': 'રદ થયું. હવે તે કોઈ કુલમાં ગણાતું નથી.',
  'Please check: {0}': 'જોઈ લો: {0}',
  'Rows add up to {0} but the bill says {1} — please check':
    'લાઇનોનો સરવાળો {0} છે, પણ બિલ પર {1} લખ્યું છે — જોઈ લો',
  '1 row has a box marked “Please check”.': '1 લાઇનમાં “જોઈ લો” લખ્યું છે.',
  '{0} rows have a box marked “Please check”.': '{0} લાઇનોમાં “જોઈ લો” લખ્યું છે.',
  '1 row read from the bill': 'બિલમાંથી 1 લાઇન વાંચી',
  '{0} rows read from the bill': 'બિલમાંથી {0} લાઇન વાંચી',
  'Printed total': 'બિલ પર છપાયેલું કુલ',
  'This form adds up to': 'આ ફોર્મનો સરવાળો',
  'Same as the paper': 'કાગળ જેવું જ',
  'Item name': 'આઇટમનું નામ',
  'Which item it is': 'કઈ આઇટમ છે',
  'Amount without GST (as the bills show it)': 'GST વગરની રકમ (બિલમાં છે તેમ)',
  'Amount without GST ({0})': 'GST વગરની રકમ ({0})',
  'Amount without {0}% GST': '{0}% GST વગરની રકમ',
  'At least {0} letters': 'ઓછામાં ઓછા {0} અક્ષર',
  'Choose: does the bill show GST separately?': 'પસંદ કરો: બિલમાં GST અલગ દેખાય છે?',
  'Leave empty to use the rate': 'દરથી ગણવો હોય તો ખાલી છોડો',
  'Leave off if the full amount was paid.': 'પૂરી રકમ આપી હોય તો બંધ રહેવા દો.',
  'No TDS is cut. The declaration is saved and listed in the TDS report for the department.':
    'TDS કપાશે નહીં. જાહેરાત સેવ થશે અને વિભાગ માટે TDS રિપોર્ટમાં આવશે.',
  'No bill is picked, so choose: when GST is shown separately on the bill, TDS is cut on the amount without GST; if not, on the whole amount.':
    'કોઈ બિલ પસંદ નથી, એટલે તમે પસંદ કરો: બિલમાં GST અલગ હોય તો TDS GST વગરની રકમ પર કપાય; નહીં તો પૂરી રકમ પર.',
  'Owns up to 10 goods carriages and gave a PAN declaration (194C(6)): no TDS':
    '10 સુધી માલવાહક છે અને PAN ની જાહેરાત આપી (194C(6)): TDS નહીં',
  'PAN FROM THE DECLARATION': 'જાહેરાતમાંથી PAN',
  'Paid to supplier': 'સપ્લાયરને આપ્યા',
  'RATE, %': 'દર, %',
  SECTION: 'સેક્શન',
  'Section and rate are yours to confirm with your CA.': 'સેક્શન અને દર તમારા CA પાસે ચકાસી લો.',
  TDS: 'TDS',
  'TDS AMOUNT YOU WANT TO RECORD (OPTIONAL)': 'જે TDS રકમ નોંધવી છે (જરૂરી નથી)',
  'TDS IS WORKED ON': 'TDS કઈ રકમ પર',
  'TDS deducted': 'TDS કાપ્યો',
  'TDS is rounded to the nearest rupee. Check the amount you typed.':
    'TDS પૂરા રૂપિયામાં હોય છે. લખેલી રકમ તપાસો.',
  'TDS is worked out on the server, so it needs a connection.':
    'TDS સર્વર પર ગણાય છે, એટલે ઇન્ટરનેટ જોઈએ.',
  'TDS worked on': 'આ રકમ પર TDS',
  'The TDS is more than the amount it is worked on. Check it.':
    'TDS જે રકમ પર કપાય છે તેનાથી વધુ છે. તપાસો.',
  'The bills show GST separately, so TDS is cut on the amount without GST.':
    'બિલમાં GST અલગ છે, એટલે TDS GST વગરની રકમ પર કપાય છે.',
  'The bills show no GST, so TDS is cut on the whole amount.':
    'બિલમાં GST નથી, એટલે TDS પૂરી રકમ પર કપાય છે.',
  'The usual rate for {0} is {1}. Check the rate with your CA.':
    '{0} નો સામાન્ય દર {1} છે. દર તમારા CA ને પૂછી લો.',
  'Type the PAN like ABCDE1234F.': 'PAN આમ લખો: ABCDE1234F.',
  'Type the amount in rupees, like 526 or 526.50.': 'રકમ રૂપિયામાં લખો, જેમ કે 526 કે 526.50.',
  'Type the rate like 1, 2 or 0.75.': 'દર આમ લખો: 1, 2 કે 0.75.',
  'Under 194C, TDS starts when one payment is above ₹30,000 or the year adds up to above ₹1 lakh. Check before you cut TDS on a smaller payment.':
    '194C માં TDS ત્યારે લાગે જ્યારે એક ચુકવણી ₹30,000 થી ઉપર હોય કે વર્ષનો સરવાળો ₹1 લાખથી ઉપર. નાની ચુકવણી પર TDS કાપતા પહેલાં તપાસો.',
  'WHY ARE YOU DOING THIS? (KEPT IN THE AUDIT LOG, YOUR CA IS TOLD)':
    'આવું કેમ કરો છો? (લૉગમાં રહેશે, તમારા CA ને જણાવાશે)',
  'When GST is shown separately on the bill, TDS is cut on the amount without GST.':
    'બિલમાં GST અલગ હોય તો TDS GST વગરની રકમ પર કપાય છે.',
  'Whole amount (GST not shown separately)': 'પૂરી રકમ (GST અલગ દેખાતો નથી)',
  'WHO IS PAYING?': 'કોણ આપે છે?',
  'TDS kept back on this entry: {0} ({1}). Switch TDS on below to change it.':
    'આ એન્ટ્રી પર કાપેલો TDS: {0} ({1}). બદલવો હોય તો નીચે TDS ચાલુ કરો.',
  'Remove the TDS': 'TDS કાઢી નાખો',
  'Paid to the payee': 'જેને આપ્યા, તેને મળ્યા',
  'They owed you': 'તેમની પાસેથી લેવાના હતા',
  'Item {0}': 'આઇટમ {0}',
  '{0} came in at {1} each.': '{0} આવ્યું હતું, {1} ના ભાવે.',
  'Items going back': 'પાછો જતો માલ',
  '{0} — serial / IMEI: {1} of {2} — tap to choose':
    '{0}: સીરિયલ / IMEI {2} માંથી {1}. પસંદ કરવા દબાવો',
  'Return to supplier (debit note)': 'સપ્લાયરને માલ પરત (ડેબિટ નોટ)',
  'Taking the bill back also takes its goods out of your stock. If any of them have already been sold, the phone will refuse — for goods that were right and went back, use Return to supplier instead.':
    'બિલ પાછું લેવાથી તેનો માલ પણ સ્ટોકમાંથી નીકળી જાય છે. તેમાંથી કંઈ વેચાઈ ગયું હોય તો આ થશે નહીં. બિલ સાચું હોય અને માલ પાછો આપવો હોય, તો "સપ્લાયરને માલ પરત" દબાવો.',
  'Return to supplier': 'સપ્લાયરને માલ પરત',
  'A debit note gets its number from the server, and issuing it moves your stock and what you owe in one step — so it can only be made online. Reconnect to return goods.':
    'ડેબિટ નોટને નંબર સર્વરથી મળે છે, અને જારી થતાં જ સ્ટોક અને સપ્લાયરનું બાકી બંને ઘટે છે, એટલે તે ઑનલાઇન જ બને છે. માલ પાછો મોકલવા ઇન્ટરનેટ ચાલુ કરો.',
  'RETURNS ON THIS BILL': 'આ બિલનો માલ પરત',
  'NEW RETURN': 'નવો માલ પરત',
  'Issued. Stock and what you owe this supplier have both gone down.':
    'જારી થઈ ગઈ. સ્ટોક અને આ સપ્લાયરનું બાકી, બંને ઘટ્યાં.',
  'Type the quantity against each item that went back.': 'જે આઇટમ પાછી ગઈ, તેની સામે જથ્થો લખો.',
  'Reason (e.g. damaged in transit)': 'કારણ (જેમ કે રસ્તામાં તૂટ્યું)',
  'Create {0} draft notes': '{0} ડ્રાફ્ટ નોટ બનાવો',
  'The return has the GST of the bill that the goods came on. It is shown on the draft before you issue it.':
    'માલ પરત પર બિલ જેટલો જ GST લાગે છે. જારી કરતાં પહેલાં ડ્રાફ્ટ પર દેખાય છે.',
  'return goods': 'માલ પાછો મોકલવો',
  'Choose the serial numbers that go back — one for each piece.':
    'જે નંગ પાછા જાય છે તેના સીરિયલ નંબર પસંદ કરો: દરેક નંગનો એક.',
  'Draft debit notes made.': 'ડેબિટ નોટના ડ્રાફ્ટ બની ગયા.',
  'Check them above, then issue each one.': 'ઉપર તે તપાસો, પછી એક-એક કરીને જારી કરો.',
  '{0} of {1} drafts made. {2}': '{1} માંથી {0} ડ્રાફ્ટ બન્યા. {2}',
  'No account picked: this counts in {0}.': 'કોઈ એકાઉન્ટ પસંદ નથી: આ {0} માં ગણાશે.',
  'Is it for the shop itself, like a van or a machine? Type it under Expenses as “Van bought”.':
    'શું આ દુકાનના પોતાના કામ માટે છે, જેમ કે વાન કે મશીન? તો તેને ખર્ચમાં “વાન ખરીદી” લખો.',
  '1 row has no item chosen, so it brings nothing into stock.':
    '1 લાઇનમાં આઇટમ પસંદ નથી, એટલે તેનાથી સ્ટોકમાં કંઈ નહીં આવે.',
  '{0} rows have no item chosen, so they bring nothing into stock.':
    '{0} લાઇનમાં આઇટમ પસંદ નથી, એટલે તેનાથી સ્ટોકમાં કંઈ નહીં આવે.',
  'Round off by {0}, as on the paper': 'કાગળ પ્રમાણે {0} રાઉન્ડ ઑફ કરો',
  'Market fee paid to APMC': 'APMC ને ભરેલી બજાર ફી',
  'A supplier’s bill, typed in. Its goods come into stock.':
    'સપ્લાયરનું બિલ નોંધો. માલ સ્ટોકમાં આવી જાય છે.',
  'What you ordered from suppliers, and what has come.': 'સપ્લાયર પાસે શું મંગાવ્યું, અને શું આવ્યું.',
  'Rent, salaries, tea, electricity: what the shop spends.': 'ભાડું, પગાર, ચા, વીજળી: દુકાનનો ખર્ચ.',
  'New expense': 'નવો ખર્ચ',
  'The form for what the shop spent.': 'દુકાને જે ખર્ચ કર્યો તેનું ફોર્મ.',
  'Save expense': 'ખર્ચ સેવ કરો',
  'Keeps the expense.': 'ખર્ચ સેવ કરે છે.',
  '{0} on {1} will be marked as not paid, and you owe it again. The record stays in your books.':
    '{1} ના {0} ને "આપ્યા નથી" ગણાશે અને ફરી આપવાના બાકી થશે. નોંધ ચોપડામાં રહેશે.',
  '{0} paid, {1} cash discount': '{0} આપ્યા, {1} કેશ ડિસ્કાઉન્ટ',
  '{0} settles the bill: the {1}% cash discount is taken off.':
    '{0} આપો એટલે બિલ પૂરું: {1}% કેશ ડિસ્કાઉન્ટ બાદ થયું.',
  'Returns and credit notes': 'માલ પરત અને ક્રેડિટ નોટ',
  'Rupees that come off': 'કેટલા રૂપિયા ઓછા થયા',
  'Supplier’s credit note': 'સપ્લાયરની ક્રેડિટ નોટ',
  'Type how many rupees the supplier takes off each item, GST included.':
    'સપ્લાયરે જે આઇટમ પર જેટલા રૂપિયા ઓછા કર્યા, GST સાથે, તેની સામે લખો.',
  'Type an amount above ₹0, or leave the box empty.': '₹0 થી વધુ રકમ લખો, અથવા ખાનું ખાલી રાખો.',
  'Type how many rupees come off, at one item at least.':
    'ઓછામાં ઓછી એક આઇટમ પર લખો કે કેટલા રૂપિયા ઓછા થયા.',
  'Say whether there is GST on the credit note.': 'જણાવો કે ક્રેડિટ નોટ પર GST છે કે નહીં.',
  'Issued. What you owe this supplier has gone down.': 'જારી થઈ. આ સપ્લાયરનું બાકી ઘટ્યું.',
  'Did goods go back?': 'માલ પાછો ગયો?',
  'No, only money': 'ના, ફક્ત પૈસા',
  'Yes, goods went back': 'હા, માલ પાછો ગયો',
  'GST on the credit note': 'ક્રેડિટ નોટ પર GST',
  'Not allowed': 'પૂરું મંજૂર નથી',
  'They allowed less': 'તેમણે ઓછું મંજૂર કર્યું',
  '{0} of it is not allowed: you owe that again.': 'આમાંથી {0} મંજૂર ન થયા: તે ફરી આપવાના છે.',
  'How much of the {0} do they allow? You owe them the rest again.':
    '{0} માંથી તેઓ કેટલું મંજૂર કરે છે? બાકીનું તમારે ફરી આપવાનું થશે.',
  'Allowed ₹': 'મંજૂર ₹',
  'note what they allowed': 'મંજૂર રકમ નોંધવી',
  'What services at 5 % GST use up gives no credit, but goods that you sell on do. Ask the supplier to bill these apart, and choose "Claim it" on that bill.':
    '5 % GST વાળી સેવામાં જે માલ વપરાઈ જાય છે, તેનો GST પાછો મળતો નથી, પણ જે માલ તમે આગળ વેચો છો, તેનો મળે છે. સપ્લાયર પાસે તેનું બિલ અલગ બનાવડાવો, અને તે બિલ પર “પાછો લઈશ” પસંદ કરો.',
  'Correct expiry or MRP': 'એક્સપાયરી કે MRP સુધારો',
  'Was some of it sold already? What was typed too high comes off under “Return to supplier”, what is missing is entered as a further bill without a number.':
    'આમાંથી કંઈક વેચાઈ ગયું છે? જે વધારે લખાયું તે "સપ્લાયરને માલ પરત" માં ઘટાડો, જે રહી ગયું તે નંબર વગરના બીજા બિલમાં લખો.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  '{0} is owed {1}. If this comes off it, open the bill under Purchases and choose “Supplier’s credit note” in its menu. If money did come, type “Discount paid in cash”.':
    '{0} ને {1} આપવાના બાકી છે. આ એમાંથી કપાવાનું હોય, તો “ખરીદી” માં બિલ ખોલો અને તેના મેનૂમાં “સપ્લાયરની ક્રેડિટ નોટ” પસંદ કરો. પૈસા મળ્યા હોય, તો “ડિસ્કાઉન્ટ રોકડ મળ્યું” લખો.',
  '{0} is owed {1}. Does this pay it?': '{0} ને {1} આપવાના બાકી છે. શું આ એની જ ચુકવણી છે?',
  '{0} is owed {1}. Does this pay it, and {2} ahead?':
    '{0} ને {1} આપવાના બાકી છે. શું આ એની જ ચુકવણી છે, અને {2} એડવાન્સ?',
  'Commission of {0} is due to {1}. Does this pay it?':
    '{1} ને {0} કમિશન આપવાનું બાકી છે. શું આ એની જ ચુકવણી છે?',
  '{0} for {1} stands in the used vehicles register already. Is this the same money?':
    '{1} ના {0} જૂનાં વાહનોના રજિસ્ટરમાં પહેલેથી છે. શું આ એ જ પૈસા છે?',
  '{0} for what was handed in came off bill {1} already. Is this the same money?':
    'જૂની વસ્તુના {0} બિલ {1} માંથી પહેલેથી કપાઈ ગયા છે. શું આ એ જ પૈસા છે?',
  '{0} paid {1} ahead for what was cancelled, and it pays other bills now. Does this give it back? Those are then owed again.':
    '{0} એ જે રદ થયું તેના માટે {1} એડવાન્સ આપ્યા હતા, અને તે હવે બીજા બિલમાં ગણાયા છે. શું આ એ જ પાછા આપ્યા છે? પછી તે બિલ ફરી બાકી થશે.',
  '{0} has {1} with you. Does this give it back?':
    '{0} ના {1} તમારી પાસે જમા છે. શું આ એ જ પાછા આપ્યા છે?',
  'Does the next bill of {0} take this off?': 'શું આ {0} ના આગલા બિલમાંથી કપાશે?',
  'Does the next patti of {0} take this off?': 'શું આ {0} ની આગલી પટ્ટીમાંથી કપાશે?',
  'Several people are called {0}. Did one of them pay this?':
    '{0} નામના ઘણા લોકો છે. શું આ એમાંથી કોઈએ આપ્યા?',
  'Several people are called {0}. Does this pay one of them?':
    '{0} નામના ઘણા લોકો છે. શું આ એમાંથી કોઈની ચુકવણી છે?',
  'Record this on the page of the {0} who paid. If it stands here already, cancel it here.':
    'જે {0} એ આપ્યા, આ એમના પેજ પર લખો. અહીં પહેલેથી લખેલું હોય, તો અહીં રદ કરો.',
  'Record this on the page of the {0} who was paid. If it stands here already, cancel it here.':
    'જે {0} ને આપ્યા, આ એમના પેજ પર લખો. અહીં પહેલેથી લખેલું હોય, તો અહીં રદ કરો.',
  'Nothing is owed to {0} any more. If this was for something else, save it again.':
    '{0} ને હવે કંઈ આપવાનું બાકી નથી. આ બીજા કશા માટે હતું, તો તેને ફરી સેવ કરો.',
  'This paid what was owed.': 'આનાથી બાકી ચૂકવાયું.',
  'This is paid already. If it was for something else, save it again.':
    'આ ચૂકવાઈ ગયું છે. આ બીજા કશા માટે હતું, તો તેને ફરી સેવ કરો.',
  '{0} owes you {1}. Does this pay it?': '{0} પાસેથી {1} લેવાના બાકી છે. શું આ એની જ ચુકવણી છે?',
  '{0} owes you {1}. Does this pay it, and {2} ahead?':
    '{0} પાસેથી {1} લેવાના બાકી છે. શું આ એની જ ચુકવણી છે, અને {2} એડવાન્સ?',
  'Does {0} pay back the loan on lot {1}?': 'શું {0} લૉટ {1} ની લોન પાછી ચૂકવે છે?',
  '{0} owes you nothing any more. If this was for something else, save it again.':
    '{0} પાસે હવે કંઈ બાકી નથી. આ બીજા કશા માટે હતું, તો તેને ફરી સેવ કરો.',
  'What customers paid to {0} is in your books already, and would count twice. If this was for something else, type what for.':
    '{0}ને ગ્રાહકોએ જે આપ્યું તે તમારા હિસાબમાં પહેલેથી છે, અને બે વાર ગણાશે. આ બીજા કશા માટે હતું, તો શેના માટે તે લખો.',
  'paid what was owed': 'એ બાકી પૈસા આપ્યા',
  'Only a shop with GST pays it under reverse charge. Switch that off on this bill.':
    'રિવર્સ ચાર્જનો GST ફક્ત GST નોંધણીવાળી દુકાન ભરે છે. આ બિલમાં એ બંધ કરો.',
  'Your shop charged no GST on that day. Choose “None” under GST.':
    'એ દિવસે તમારી દુકાન GST લેતી ન હતી. GST માં “કોઈ નહીં” પસંદ કરો.',
  'Add what you order.': 'જે મંગાવવું છે તે ઉમેરો.',
  'Type how much one pack holds, like 12.': 'એક પૅકમાં કેટલું આવે તે લખો, જેમ કે 12.',
  'paid a supplier': 'એ સપ્લાયરને પૈસા આપ્યા',
  'cancelled a purchase order': 'એ ખરીદીનો ઓર્ડર રદ કર્યો',
  'A draft of what runs low. Until you confirm it, the next suggestions go into it.':
    'જે માલ ઓછો થઈ રહ્યો છે, તેનો ડ્રાફ્ટ. તમે પાકું ન કરો ત્યાં સુધી આગળનાં સૂચનો આમાં જ ઉમેરાય છે.',
  'This order is no draft any more. Write another one instead.':
    'આ ઓર્ડર હવે ડ્રાફ્ટ નથી. તેની જગ્યાએ નવો લખો.',
  'cut TDS against the usual rule': 'એ સામાન્ય નિયમથી અલગ TDS કાપ્યો',
  'Cancelled from the phone': 'ફોન પરથી રદ કર્યો',
  'recorded a purchase': 'એ ખરીદી નોંધી',
  'changed a purchase': 'એ ખરીદી બદલી',
  'deleted a purchase': 'એ ખરીદી કાઢી નાખી',
  'said which item a purchased row is': 'એ કહ્યું કે ખરીદેલો માલ કઈ આઇટમ છે',
  'received purchased goods': 'એ ખરીદેલો માલ લીધો',
  'took cash back from a supplier': 'એ સપ્લાયર પાસેથી રોકડા પાછા લીધા',
  'took money back from a supplier': 'એ સપ્લાયર પાસેથી પૈસા પાછા લીધા',
  'cancelled a payment to a supplier': 'એ સપ્લાયરની ચુકવણી રદ કરી',
  'changed an expense': 'એ ખર્ચ બદલ્યો',
  'cancelled an expense': 'એ ખર્ચ રદ કર્યો',
  'recorded other income': 'એ બીજી આવક નોંધી',
  'changed other income': 'એ બીજી આવક બદલી',
  'cancelled other income': 'એ બીજી આવક રદ કરી',
  'started a return to a supplier': 'એ સપ્લાયરને માલ પરત શરૂ કર્યો',
  'sent goods back to a supplier': 'એ સપ્લાયરને માલ પાછો મોકલ્યો',
  'cancelled a return to a supplier': 'એ સપ્લાયરને માલ પરત રદ કર્યો',
  'Bill {0} of {1} is in your books already.': '{1} નું બિલ {0} તમારા ચોપડામાં પહેલેથી છે.',
  'Purchase bill not found': 'ખરીદીનું બિલ મળ્યું નથી',
  'Purchase order not found': 'ખરીદી ઓર્ડર મળ્યો નથી',
  'A bill was written on this order, so it cannot be cancelled.':
    'આ ઓર્ડર પર બિલ બની ગયું છે, એટલે તે રદ થઈ શકે નહીં.',
  'Only {0} is owed on this bill.': 'આ બિલ પર ફક્ત {0} બાકી છે.',
  'How much was bought must be more than 0.': 'કેટલું ખરીદ્યું તે 0 કરતાં વધારે હોવું જોઈએ.',
  'That pack size comes to no quantity.': 'આ પેકથી કોઈ જથ્થો બનતો નથી.',
  '"{0}" needs {1} serial numbers, each once.': '"{0}" માટે {1} સીરિયલ નંબર જોઈએ, દરેક એક વાર.',
  'The goods of this bill are in stock already.': 'આ બિલનો માલ પહેલેથી સ્ટોકમાં છે.',
  'No item on this bill is one of the shop’s own.': 'આ બિલની કોઈ આઇટમ દુકાનની આઇટમ સાથે જોડાયેલી નથી.',
  'Batch {0} has only {1} in stock': 'બેચ {0} માં ફક્ત {1} સ્ટોકમાં છે',
  '"{0}" has only {1} still in stock, so this bill cannot be withdrawn':
    '"{0}" હવે ફક્ત {1} સ્ટોકમાં છે, એટલે આ બિલ પાછું લઈ શકાય નહીં',
  'Expense not found': 'ખર્ચ મળ્યો નથી',
  'This entry was cancelled.': 'આ રદ થઈ ગયું છે.',
  'Income not found': 'આ આવક મળી નથી',
  'This bill has {0} debit note(s) raised against it.':
    'આ બિલ પર માલ પરતની {0} ડેબિટ નોટ બની છે, એટલે તેને પાછું લઈ શકાય નહીં.',
  'Take the goods of this bill into stock first.': 'પહેલાં આ બિલનો માલ સ્ટોકમાં લો.',
  'This bill has no such line.': 'આ બિલમાં એવી કોઈ લાઇન નથી.',
  'Only {0} of "{1}" can still go back.': '"{1}" માંથી હવે ફક્ત {0} પાછું મોકલી શકાય.',
  'Only {0} of "{1}" is still in stock.': '"{1}" હવે ફક્ત {0} સ્ટોકમાં છે.',
  'Choose the serial numbers that go back. They must still be in stock, one for each piece.':
    'જે નંગ પાછા જાય છે તેના સીરિયલ નંબર પસંદ કરો: દરેક નંગનો એક, અને તે સ્ટોકમાં હોય.',
  'Return {0} from its purchase bill: its serial numbers are chosen there.':
    '{0} ને તેના ખરીદી બિલમાંથી પાછું મોકલો: સીરિયલ નંબર ત્યાં પસંદ થાય છે.',
  'The return of {0} is drafted already.': '{0} ના માલ પરતનો ડ્રાફ્ટ પહેલેથી બનેલો છે.',
  'Only {0} of {1} can still go back on its purchase bills.':
    '{1} માંથી ફક્ત {0} તેનાં ખરીદી બિલ પર પાછું જઈ શકે.',
  'No purchase bill is left on which {0} can go back.':
    '{0} પાછું મોકલવા માટે કોઈ ખરીદી બિલ બાકી નથી.',
  'This order was cancelled.': 'આ ઓર્ડર રદ થઈ ગયો છે.',
  'This return was not issued, so no credit is due for it.':
    'આ માલ પરત જારી થયું નથી, એટલે તેની કોઈ ક્રેડિટ બનતી નથી.',
  'This cash is in your books. Undo it on the purchase bill.':
    'આ રોકડા તમારા ચોપડામાં છે. ખરીદ બિલ પર જઈને કાઢી નાખો.',
  'Only {0} is still to come for this return.': 'આ માલ પરતના ફક્ત {0} આવવાના બાકી છે.',
  'Press “+ New supplier”, so that this bill stands on a page of their own.':
    'આ બિલ તેમના પોતાના પેજ પર દેખાય તે માટે “+ નવો સપ્લાયર” દબાવો.',
  'This is a farmer. Pay his earlier balance on the mandi desk.':
    'આ ખેડૂત છે. એના પહેલાંના બાકી મંડી ડેસ્ક પર ચૂકવો.',
  'Only {0} is owed on these bills.': 'આ બિલો પર ફક્ત {0} બાકી છે.',
  'Nothing is owed on these bills any more.': 'આ બિલો પર હવે કંઈ બાકી નથી.',
  'TDS belongs to one bill. Pay that one by itself, under Purchases.':
    'TDS એક જ બિલનો હોય છે. તે બિલ “ખરીદી” માં અલગથી ચૂકવો.',
  'Only {0} is owed from before.': 'પહેલાંના ફક્ત {0} બાકી છે.',
  'Nothing is owed from before any more.': 'પહેલાંના હવે કંઈ બાકી નથી.',
  'A bill with no due date on it is not counted as late.':
    'જે બિલ પર છેલ્લી તારીખ નથી, તે મોડું ગણાતું નથી.',
  'What they allowed is noted already. Undo it on the bill first.':
    'તેમણે જે મંજૂર કર્યું તે પહેલેથી નોંધેલું છે. પહેલાં તેને બિલ પર પાછું ખેંચો.',
  '{0} came for this return already.': 'આ માલ પરતના {0} પહેલેથી આવી ગયા છે.',
  'Type less than the {0} that went back.': 'જે {0} નો માલ પાછો ગયો, તેનાથી ઓછું લખો.',
  'noted what a supplier allowed for a return': 'એ નોંધ્યું કે સપ્લાયરે માલ પરતનું કેટલું મંજૂર કર્યું',
  'corrected the expiry or MRP of a pack': 'એ પેકની એક્સપાયરી કે MRP સુધારી',
}
