/**
 * Maps English interface texts to Gujarati, with the whole English text as the key. A key must
 * match the text in the code letter for letter, including dashes, quotes and capitals: 'From' and
 * 'from' are separate entries with different words. Placeholders keep their numbers but may change
 * places, so 'Day {0} of {1}: pay by {2}' puts {1} first in Gujarati; renumbering them would swap
 * the values. Codes such as GSTIN and PAN stand unchanged on both sides. Section numbers, dates,
 * rates and limits are written out in both languages, so a change to one has to be made in the key
 * and in its translation.
 */
export const gu: Readonly<Record<string, string>> = {
  Units: 'યુનિટ',
  'Units are kept on the server so every counter uses the same ones. Adding or changing them needs a connection. The item form still offers the units this phone saw last time.':
    'યુનિટ સર્વર પર રહે છે, જેથી દરેક કાઉન્ટર પર એકસરખા હોય. તેને ઉમેરવા કે બદલવા ઇન્ટરનેટ જોઈએ. આઇટમ ભરતી વખતે આ ફોને છેલ્લે જોયેલા યુનિટ તોય મળશે.',
  "Your account may not see the shop's units. Ask the owner for access.":
    'તમારું ખાતું દુકાનના યુનિટ જોઈ શકતું નથી. માલિક પાસે પરવાનગી માંગો.',
  '+ Add unit': '+ યુનિટ ઉમેરો',
  '+ Conversion': '+ બદલવાનો હિસાબ',
  "A conversion is an exact whole-number ratio — 1 box is 12 pieces, never 11.99. GSTR-1 wants a UQC code for each unit; Orvanta does not map yours yet, so use the portal's own codes (PCS, KGS, MTR, LTR) as your symbols if you file from here.":
    'હિસાબ હંમેશાં પૂરા આંકડામાં હોય છે — 1 બોક્સમાં 12 પીસ, ક્યારેય 11.99 નહીં. GSTR-1માં દરેક યુનિટનો UQC કોડ જોઈએ; Orvanta તમારા યુનિટને હજી તેની સાથે જોડતું નથી, તેથી અહીંથી રિટર્ન ભરતા હો તો ટૂંકા નામમાં પોર્ટલના જ કોડ (PCS, KGS, MTR, LTR) રાખો.',
  'YOUR UNITS': 'તમારા યુનિટ',
  'No units yet': 'હજી કોઈ યુનિટ નથી',
  'Pieces, kilograms, metres, boxes. Add the ones your trade uses and Orvanta can convert between them.':
    'પીસ, કિલો, મીટર, બોક્સ. તમારા ધંધામાં જે ચાલે છે તે ઉમેરો, પછી Orvanta એકમાંથી બીજાનો હિસાબ કરી આપશે.',
  'Add a unit': 'યુનિટ ઉમેરો',
  CONVERSIONS: 'એકમાંથી બીજા યુનિટ',
  'whole numbers': 'પૂરા આંકડા',
  '1 decimal': '1 દશાંશ',
  '{0} decimals': '{0} દશાંશ',
  'Units your trade uses': 'તમારા ધંધાના યુનિટ',
  'These are offered on every item already. Add a unit here only to convert between two of them, like boxes into pieces.':
    'આ દરેક આઇટમમાં પહેલેથી મળે છે. અહીં યુનિટ ત્યારે જ ઉમેરો જ્યારે બે વચ્ચે હિસાબ કરવો હોય, જેમ કે બોક્સમાંથી પીસ.',
  Name: 'નામ',
  Piece: 'પીસ',
  'Short form': 'ટૂંકું નામ',
  'Decimal places': 'દશાંશના કેટલા આંકડા',
  '0 · whole': '0 · પૂરા',
  '3 · grams': '3 · ગ્રામ',
  'Add unit': 'યુનિટ ઉમેરો',
  'add units': 'યુનિટ ઉમેરવા',
  From: 'થી',
  To: 'સુધી',
  from: 'આ યુનિટ',
  to: 'તે યુનિટ',
  'This many {0}': 'આટલા {0}',
  'Equal this many {0}': 'બરાબર આટલા {0}',
  'Whole numbers only, and two different units — a conversion is an exact ratio.':
    'ફક્ત પૂરા આંકડા, અને બે જુદા યુનિટ — હિસાબ બરાબર પાકો હોવો જોઈએ.',
  'Save conversion': 'હિસાબ સેવ કરો',
  'add conversions': 'યુનિટનો હિસાબ ઉમેરવા',
  'The shop has a unit with this short form already.': 'આ ટૂંકા નામનું યુનિટ દુકાનમાં પહેલેથી છે.',
  'These two units have a conversion already.': 'આ બે યુનિટનો હિસાબ પહેલેથી છે.',
  '14 digits, as on your FSSAI certificate. It is printed on every bill.':
    '14 અંક, જેમ તમારા FSSAI સર્ટિફિકેટ પર છે. એ દરેક બિલ પર છપાય છે.',
  '18% with input credit': '18%, ઇનપુટ ક્રેડિટ સાથે',
  '5% without input credit': '5%, ઇનપુટ ક્રેડિટ વગર',
  'A PAN looks like ABCDE1234F.': 'PAN આવો હોય છે: ABCDE1234F.',
  'A PIN code has 6 digits.': 'PIN કોડમાં 6 અંક હોય છે.',
  'A Udyam number looks like UDYAM-GJ-01-0012345.': 'Udyam નંબર આવો હોય છે: UDYAM-GJ-01-0012345.',
  'A credit note can lower your tax only until 30 November after the year, or the day you filed the annual return, whichever is earlier (CGST Act s.34(2)).':
    'ક્રેડિટ નોટથી તમારો ટેક્સ વર્ષ પછીની 30 નવેમ્બર સુધી જ ઘટી શકે, અથવા તમે વાર્ષિક રિટર્ન ભર્યું તે દિવસ સુધી, જે પહેલું હોય તે (CGST Act s.34(2)).',
  'A maker of ice cream, pan masala or tobacco cannot use the composition scheme (CGST Act s.10(2)(e)). A trader who only sells them can.':
    'આઇસક્રીમ, પાન મસાલા કે તમાકુ બનાવનાર કમ્પોઝિશન સ્કીમ લઈ શકતો નથી (CGST Act s.10(2)(e)). એને ફક્ત વેચનાર વેપારી લઈ શકે.',
  'Add each room and its tariff under Rooms › Rooms & tariffs.':
    'દરેક રૂમ અને તેનું ભાડું રૂમ › રૂમ અને ભાડાં માં ઉમેરો.',
  'An FSSAI number has 14 digits.': 'FSSAI નંબરમાં 14 અંક હોય છે.',
  'Annexure V filed on': 'Annexure V ભર્યાની તારીખ',
  'Annual return (GSTR-9) filed on': 'વાર્ષિક રિટર્ન (GSTR-9) ભર્યાની તારીખ',
  'Area or landmark': 'વિસ્તાર કે નજીકની ઓળખ',
  'As your bills print it': 'જેમ તમારા બિલ પર છપાય છે',
  'Bills dated {0} or later are tax invoices. Bills before it stay bills of supply.':
    '{0} કે તે પછીનાં બિલ ટેક્સ ઇન્વૉઇસ છે. તે પહેલાંનાં બિલ, બિલ ઑફ સપ્લાય જ રહેશે.',
  'Bills dated {0} or later carry your GSTIN and the composition line. Bills before it stay as they were.':
    '{0} કે તે પછીનાં બિલ પર તમારો GSTIN અને કમ્પોઝિશનની લાઇન છપાશે. તે પહેલાંનાં બિલ જેમ હતાં તેમ જ રહેશે.',
  'Composition — bills of supply, tax paid on turnover': 'કમ્પોઝિશન — બિલ ઑફ સપ્લાય, ટેક્સ ટર્નઓવર પર',
  'Correct the boxes marked in red first.': 'પહેલાં લાલ નિશાનવાળાં ખાનાં સુધારો.',
  'Day filed': 'ભર્યાનો દિવસ',
  'Do not save': 'સેવ ન કરો',
  'Do you make any of these?': 'તમે આમાંથી કંઈ બનાવો છો?',
  'Drug licence number': 'ડ્રગ લાઇસન્સ નંબર',
  'Every month': 'દર મહિને',
  'Every three months (QRMP)': 'દર ત્રણ મહિને (QRMP)',
  'FSSAI number': 'FSSAI નંબર',
  'Fertiliser licence number': 'ખાતર લાઇસન્સ નંબર',
  'GST is on': 'GST ચાલુ છે',
  'GST registration': 'GST રજિસ્ટ્રેશન',
  'GST starts on': 'GST શરૂ થવાની તારીખ',
  GSTIN: 'GSTIN',
  'Goods transport: GST rate option': 'માલ પરિવહન: GST દરની પસંદગી',
  'Got your GST certificate? Your bills become tax invoices from the date it starts.':
    'GST સર્ટિફિકેટ મળી ગયું? એ જે તારીખથી શરૂ છે, ત્યારથી તમારાં બિલ ટેક્સ ઇન્વૉઇસ બનશે.',
  'Government rules are the default. You can step outside one on purpose, with a reason; it is recorded and your CA is told.':
    'સામાન્ય રીતે સરકારી નિયમ ચાલે છે. તમે જાણી જોઈને, કારણ લખીને કોઈ નિયમથી અલગ જઈ શકો; એ નોંધાય છે અને તમારા CA ને જણાવાય છે.',
  'How often do you file GST returns?': 'તમે GST રિટર્ન ક્યારે ક્યારે ભરો છો?',
  'I charge GST myself on my freight bills': 'હું મારા ભાડાનાં બિલ પર GST જાતે લગાવું છું',
  'I now have GST': 'હવે મારી પાસે GST છે',
  'Inside a hotel or specified premises: 18%, with input credit':
    'હોટેલ કે નિર્દિષ્ટ પરિસરની અંદર: 18%, ઇનપુટ ક્રેડિટ સાથે',
  'Issue bills without it (owner only)': 'એના વગર બિલ બનાવો (ફક્ત માલિક)',
  'Licence numbers': 'લાઇસન્સ નંબર',
  'Nothing changed': 'કંઈ બદલાયું નથી',
  'Off means the party you bill pays the 5% GST under reverse charge. When on, new lorry receipts start with the transporter paying the GST, and the bill must carry the Annexure III declaration. Choose 5% or 18% in the input credit box above.':
    'બંધ એટલે 5% GST રિવર્સ ચાર્જમાં તમે જેને બિલ આપો તે પાર્ટી ભરે છે. ચાલુ હોય ત્યારે નવી લૉરી રસીદમાં GST ટ્રાન્સપોર્ટર ભરે છે, અને બિલ પર Annexure III ની ઘોષણા જરૂરી છે. 5% કે 18% ઉપરના ઇનપુટ ક્રેડિટના ખાનામાં પસંદ કરો.',
  'Only for a restaurant inside a hotel (room above Rs 7,500) or a premises that opted in. You may bill restaurant service at 18% and take input credit. Ask your CA before you choose this.':
    'ફક્ત એ રેસ્ટોરન્ટ માટે જે હોટેલ (રૂમ Rs 7,500 થી ઉપર) કે આ પસંદ કરનાર પરિસરની અંદર છે. તમે રેસ્ટોરન્ટ સેવા પર 18% લગાવીને ઇનપુટ ક્રેડિટ લઈ શકો. આ પસંદ કરતાં પહેલાં તમારા CA ને પૂછો.',
  'Only the owner can do this. It is recorded and your CA is told.':
    'આ ફક્ત માલિક કરી શકે. એ નોંધાય છે અને તમારા CA ને જણાવાય છે.',
  'Only the owner or an admin can change these details.': 'આ વિગતો ફક્ત માલિક કે એડમિન બદલી શકે.',
  PAN: 'PAN',
  'Pesticide licence number': 'જંતુનાશક લાઇસન્સ નંબર',
  'Regular — tax invoices with GST': 'રેગ્યુલર — GST વાળાં ટેક્સ ઇન્વૉઇસ',
  'Restaurant type': 'રેસ્ટોરન્ટનો પ્રકાર',
  'Rules about your registration': 'તમારા રજિસ્ટ્રેશનના નિયમો',
  'Save anyway - I am responsible': 'તોય સેવ કરો - જવાબદારી મારી છે',
  'Save details': 'વિગતો સેવ કરો',
  'Save the day': 'તારીખ સેવ કરો',
  Saved: 'સેવ થઈ ગયું',
  Sections: 'વિભાગ',
  'Seed licence number': 'બિયારણ લાઇસન્સ નંબર',
  'Shop and street': 'દુકાન અને શેરી',
  'Shop name': 'દુકાનનું નામ',
  'Standalone restaurant: 5%, no input credit': 'અલગ રેસ્ટોરન્ટ: 5%, ઇનપુટ ક્રેડિટ વગર',
  'Start GST from {0}': '{0} થી GST શરૂ કરો',
  'Start billing with GST': 'GST સાથે બિલ બનાવવાનું શરૂ કરો',
  'Stock you hold on the day before your GST starts can carry input credit. Declare it in form ITC-01 by {0}; a CA or cost accountant must certify it if the credit is above Rs 2 lakh. Ask your CA.':
    'GST શરૂ થવાના આગલા દિવસે તમારી પાસે જે માલ છે, તેના પર ઇનપુટ ક્રેડિટ મળી શકે. {0} સુધીમાં ફોર્મ ITC-01માં જણાવો; ક્રેડિટ Rs 2 લાખથી વધુ હોય તો CA કે કોસ્ટ એકાઉન્ટન્ટનું સર્ટિફિકેટ જોઈએ. તમારા CA ને પૂછો.',
  'That does not look like an email address.': 'આ ઈમેલ સરનામું બરાબર નથી લાગતું.',
  'The "valid from" date on your GST certificate. Bills before this date stay bills of supply.':
    'તમારા GST સર્ટિફિકેટ પરની "valid from" તારીખ. એ પહેલાંનાં બિલ, બિલ ઑફ સપ્લાય જ રહેશે.',
  'The menu shows only the sections you pick.': 'મેનુમાં ફક્ત તમે પસંદ કરેલા વિભાગ દેખાય છે.',
  'The option is filed with the GST office between 1 January and 31 March, and then continues each year. This date is only your record.':
    'આ વિકલ્પ 1 જાન્યુઆરીથી 31 માર્ચ વચ્ચે GST ઑફિસમાં ભરાય છે, પછી દર વર્ષે ચાલુ રહે છે. આ તારીખ ફક્ત તમારી નોંધ માટે છે.',
  'The usual restaurant. You bill 5% GST and take no input credit on your purchases.':
    'સામાન્ય રેસ્ટોરન્ટ. તમે 5% GST લગાવો છો અને તમારી ખરીદી પર ઇનપુટ ક્રેડિટ લેતા નથી.',
  'These need a connection.': 'આના માટે ઇન્ટરનેટ જોઈએ.',
  'This GSTIN starts {0}, but the state chosen is {1}. The first two characters are the state code.':
    'આ GSTIN {0} થી શરૂ થાય છે, પણ પસંદ કરેલું રાજ્ય {1} છે. પહેલા બે અંક રાજ્યનો કોડ હોય છે.',
  'This changes new bills and expenses only. Nothing already recorded is changed.':
    'આનાથી ફક્ત નવાં બિલ અને ખર્ચ બદલાય છે. જે નોંધાઈ ગયું છે તે બદલાતું નથી.',
  'This is not the PAN that your GSTIN carries.': 'તમારા GSTIN માં જે PAN છે, એ આ નથી.',
  'Udyam (MSME) number': 'Udyam (MSME) નંબર',
  'What you told us at setup. You can change it any time.':
    'તમે શરૂઆતમાં જે જણાવ્યું હતું. એને ગમે ત્યારે બદલી શકો.',
  'Why you are doing this anyway (at least {0} letters)': 'તોય આવું કેમ કરો છો (ઓછામાં ઓછા {0} અક્ષર)',
  'Year {0}': 'વર્ષ {0}',
  'You bill goods transport at 18% and take input credit on your purchases.':
    'તમે માલ પરિવહન પર 18% લગાવો છો અને તમારી ખરીદી પર ઇનપુટ ક્રેડિટ લો છો.',
  'You bill goods transport at 5% and take no input credit on your purchases.':
    'તમે માલ પરિવહન પર 5% લગાવો છો અને તમારી ખરીદી પર ઇનપુટ ક્રેડિટ લેતા નથી.',
  'Your lorries and freight GST': 'તમારી લૉરીઓ અને ભાડાનો GST',
  'Your next bill uses these details.': 'તમારા આગલા બિલમાં આ વિગતો આવશે.',
  'Your rooms': 'તમારા રૂમ',
  'the business settings': 'દુકાનના સેટિંગ',
  '{0} bills made on or after {1} were bills of supply. They stay as they are. The law lets you give revised tax invoices for them within one month of getting your certificate — ask your CA.':
    '{1} કે તે પછી બનેલાં {0} બિલ, બિલ ઑફ સપ્લાય હતાં. એ એમ જ રહેશે. કાયદો તમને સર્ટિફિકેટ મળ્યાના એક મહિનામાં એના માટે સુધારેલાં ટેક્સ ઇન્વૉઇસ આપવાની છૂટ આપે છે — તમારા CA ને પૂછો.',
  'My own decision': 'મારો પોતાનો નિર્ણય',
  'Motor vehicle, its insurance, servicing or repair': 'મોટર વાહન, તેનો વીમો, સર્વિસ કે રિપેર',
  'Food, beverages, outdoor catering, beauty, health or life insurance':
    'ખાણી-પીણી, બહારનું કેટરિંગ, બ્યુટી, આરોગ્ય કે જીવન વીમો',
  'Club, health club or gym membership': 'ક્લબ, હેલ્થ ક્લબ કે જિમની મેમ્બરશિપ',
  'Employee leave or home travel benefit': 'કર્મચારીની રજા કે ઘરે જવાનો ખર્ચ',
  'Works contract or construction of own building': 'વર્ક્સ કોન્ટ્રાક્ટ કે પોતાના મકાનનું બાંધકામ',
  'Personal use': 'અંગત વપરાશ',
  'Gifts, free samples, lost, stolen or written-off goods':
    'ગિફ્ટ, મફત સેમ્પલ, ખોવાયેલો, ચોરાયેલો કે નકામો માલ',
  'Your shop is on the 5% scheme without input credit': 'તમારી દુકાન ઇનપુટ ક્રેડિટ વગરની 5% સ્કીમ પર છે',
  'You marked this credit as not claimable': 'તમે આ ક્રેડિટ ન લેવાનું પસંદ કર્યું છે',
  'Credit blocked by law (s.17(5))': 'કાયદાથી ક્રેડિટ બંધ છે (કલમ 17(5))',
  'Input credit {0}: eligible, subject to your CA':
    'ઇનપુટ ક્રેડિટ {0}: મળી શકે છે, તમારા CA પાસે ખાતરી કરો',
  '{0} GST is not claimable: the supplier has no GSTIN':
    '{0} GST ની ક્રેડિટ નહીં મળે: સપ્લાયર પાસે GSTIN નથી',
  '{0} GST is not claimed: {1}': '{0} GST ની ક્રેડિટ લીધી નથી: {1}',
  'Not in 2B yet: the credit can be claimed only once the supplier files it and it shows in your GSTR-2B':
    'હજી 2B માં નથી: સપ્લાયર ફાઇલ કરે અને તમારા GSTR-2B માં દેખાય પછી જ ક્રેડિટ મળશે',
  'Pay the supplier within {0} day(s) or the credit must be added back (180-day rule)':
    'સપ્લાયરને {0} દિવસમાં પૈસા આપો, નહીં તો ક્રેડિટ પાછી ઉમેરવી પડશે (180 દિવસનો નિયમ)',
  'More than 180 days unpaid: ask your CA whether the credit must be added back':
    '180 દિવસથી વધુ સમયથી પૈસા બાકી છે: ક્રેડિટ પાછી ઉમેરવી કે નહીં તે તમારા CA ને પૂછો',
  'Last date to claim this credit: 30 Nov {0}': 'આ ક્રેડિટ લેવાની છેલ્લી તારીખ: 30 નવેમ્બર {0}',
  '{0} unpaid bill(s) to micro or small suppliers are close to, or past, the 45-day limit.':
    'નાના સપ્લાયરોનાં {0} બાકી બિલ 45 દિવસની મર્યાદાની નજીક કે તેનાથી આગળ છે.',
  'A payment later than 45 days is allowed as your expense only in the year you pay it (section 43B(h)). This is a warning only; ask your CA.':
    '45 દિવસ પછી આપેલા પૈસા તે જ વર્ષના ખર્ચમાં ગણાય છે જેમાં તમે આપો છો (કલમ 43B(h)). આ માત્ર ચેતવણી છે; તમારા CA ને પૂછો.',
  'Late by {0} day(s): allowed as an expense only when paid':
    '{0} દિવસ મોડું: પૈસા આપ્યા પછી જ ખર્ચમાં ગણાશે',
  'Day {0} of {1}: pay by {2}': '{1} માંથી {0} દિવસ થયા: {2} સુધીમાં પૈસા આપો',
}
