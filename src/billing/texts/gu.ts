/**
 * Maps English interface, invoice and legal wording to its Gujarati text, with the English
 * sentence itself serving as the key. A lookup is a plain property read, so the text asked for
 * must equal the key character for character, including em dashes, middle dots, the single
 * ellipsis character and the final full stop. Entries with {0}, {1} or {2} are templates: the map
 * returns them with the slots still in place, and the values have to be put in afterwards. The
 * lookup therefore comes first and the filling second, since a sentence that already holds its
 * values matches no key.
 */
export const gu: Readonly<Record<string, string>> = {
  'This comes to far too much for one document. Check the quantities and the prices.':
    'એક દસ્તાવેજ માટે આ રકમ ઘણી વધારે છે. જથ્થો અને ભાવ તપાસો.',
  Freight: 'ભાડું',
  Packing: 'પેકિંગ',
  Delivery: 'ડિલિવરી',
  Fitting: 'ફિટિંગ',
  Handling: 'ચડાવ-ઉતાર',
  AMC: 'AMC',
  Other: 'બીજું',
  'Cash taken from this customer today is now {0}. Cash of {1} or more in a day from one person is not allowed (Income-tax s.269ST). Take the rest by bank, UPI or cheque.':
    'આ ગ્રાહક પાસેથી આજે લીધેલી રોકડ હવે {0} છે. એક દિવસમાં એક વ્યક્તિ પાસેથી {1} કે તેથી વધુ રોકડ લેવાની મનાઈ છે (Income-tax s.269ST). બાકીની રકમ બેંક, UPI કે ચેકથી લો.',
  'Cash paid to this supplier today is now {0}. Above {1} in a day, the expense can be disallowed (Income-tax s.40A(3)).':
    'આ સપ્લાયરને આજે આપેલી રોકડ હવે {0} છે. એક દિવસમાં {1}થી વધુ થાય તો આ ખર્ચ અમાન્ય થઈ શકે (Income-tax s.40A(3)).',
  'A loan or deposit of Rs 20,000 or more in cash is not allowed, whether taken or repaid (Income-tax s.269SS, s.269T). Use a bank transfer, UPI or cheque.':
    'Rs 20,000 કે તેથી વધુની લોન કે ડિપોઝિટ રોકડમાં લેવાની કે પાછી આપવાની મનાઈ છે (Income-tax s.269SS, s.269T). બેંક ટ્રાન્સફર, UPI કે ચેકથી કરો.',
  'A food shop must print its 14-digit FSSAI number on every bill. Add it under Menu › Your business, then issue the bill.':
    'ખાણીપીણીની દુકાને દરેક બિલ પર પોતાનો 14 અંકનો FSSAI નંબર છાપવો પડે છે. તેને મેનુ › તમારો બિઝનેસ માં ઉમેરો, પછી બિલ બનાવો.',
  "This shop issues bills without an FSSAI number, on the owner's reason.":
    'આ દુકાન માલિકે આપેલા કારણ પર FSSAI નંબર વગર બિલ બનાવે છે.',
  'The first two digits of the GSTIN do not match the state chosen — fix one of them':
    'GSTIN ના પહેલા બે અંક પસંદ કરેલા રાજ્ય સાથે મેળ ખાતા નથી — બેમાંથી એક સુધારો',
  'A GSTIN is 15 letters and digits, like 24ABCDE1234F1Z6 — check what you typed':
    'GSTIN માં 15 અક્ષર અને અંક હોય છે, જેમ કે 24ABCDE1234F1Z6 — જે લખ્યું છે તે તપાસો',
  'The first two digits of this GSTIN are not a state — check them':
    'આ GSTIN ના પહેલા બે અંક કોઈ રાજ્યના નથી — તે તપાસો',
  'This GSTIN is not valid — check the last character': 'આ GSTIN સાચો નથી — છેલ્લો અક્ષર તપાસો',
  'One of the transport or order details is too long.': 'ટ્રાન્સપોર્ટ કે ઓર્ડરની કોઈ વિગત બહુ લાંબી છે.',
  'E-way bill number is exactly 12 digits.': 'ઈ-વે બિલ નંબરમાં બરાબર 12 અંક હોય છે.',
  'Dates should look like 2026-09-20.': 'તારીખ 2026-09-20 પ્રમાણે લખો.',
  'One of the patient or doctor details is too long.': 'દર્દી કે ડૉક્ટરની કોઈ વિગત બહુ લાંબી છે.',
  'Age is a number of years.': 'ઉંમર વર્ષમાં લખો.',
  'A coupon code is 3 to 32 letters or digits.': 'કૂપન કોડમાં 3થી 32 અક્ષર કે અંક હોય છે.',
  'Write a short reason (3 to 240 letters).': 'ટૂંકું કારણ લખો (3થી 240 અક્ષર).',
  'Say whether this goes with payment of IGST or under LUT / bond.':
    'આ IGST ભરીને જશે કે LUT / બોન્ડ પર તે જણાવો.',
  'Enter the 2-letter country of destination, e.g. AE.':
    'માલ જે દેશમાં જાય છે તેનો 2 અક્ષરનો કોડ લખો, જેમ કે AE.',
  'Shipping bill number may use letters, digits, - and / only.':
    'શિપિંગ બિલ નંબરમાં ફક્ત અક્ષર, અંક, - અને / હોઈ શકે.',
  'Shipping bill date should look like 2026-09-20.': 'શિપિંગ બિલની તારીખ 2026-09-20 પ્રમાણે લખો.',
  'Port code is exactly 6 letters or digits, e.g. INMUN1.':
    'પોર્ટ કોડમાં બરાબર 6 અક્ષર કે અંક હોય છે, જેમ કે INMUN1.',
  'Human blood and its components (whole blood, plasma, red cells, platelets)':
    'માણસનું લોહી અને તેના ઘટકો (આખું લોહી, પ્લાઝ્મા, રક્તકણો, પ્લેટલેટ)',
  'Contraceptive (oral or emergency pill, chemical contraceptive, device)':
    'ગર્ભનિરોધક (રોજની કે ઇમરજન્સી ગોળી, રાસાયણિક ગર્ભનિરોધક, સાધન)',
  'Set by law for SAC {0}.': 'SAC {0} માટે કાયદાથી નક્કી.',
  'Set by law for HSN {0}.': 'HSN {0} માટે કાયદાથી નક્કી.',
  "Think it's different? Ask my CA": 'લાગે છે દર જુદો છે? મારા CA ને પૂછો',
  'Ask my CA': 'મારા CA ને પૂછો',
  'The item is saved at the legal rate. Your CA sees this question in their review list and answers it.':
    'આઇટમ કાયદેસર દરે સેવ થાય છે. આ સવાલ તમારા CA ની તપાસ-યાદીમાં દેખાય છે અને તેઓ જવાબ આપે છે.',
  'Why you think the rate is different': 'તમને દર જુદો કેમ લાગે છે',
  'A few words, please — your CA reads this.': 'થોડા શબ્દો વધુ લખો — આ તમારા CA વાંચે છે.',
  'Your rate % (optional)': 'તમારો દર % (જરૂરી નથી)',
  "Don't ask": 'પૂછવું નથી',
  "Add the buyer's drug licence under his address, or the patient and the doctor.":
    'ખરીદનારના સરનામા નીચે તેનું ડ્રગ લાઇસન્સ લખો, અથવા દર્દી અને ડૉક્ટર ઉમેરો.',
  "The buyer's drug licence has expired. Update it on the customer, or add the patient and the doctor.":
    'ખરીદનારનું ડ્રગ લાઇસન્સ પૂરું થઈ ગયું છે. ગ્રાહકમાં નવું લાઇસન્સ ભરો, અથવા દર્દી અને ડૉક્ટર ઉમેરો.',
  'Schedule H1 / X medicine needs the patient name, doctor name and registration no.':
    'Schedule H1 / X દવા માટે દર્દીનું નામ, ડૉક્ટરનું નામ અને રજિસ્ટ્રેશન નંબર જોઈએ.',
  'Schedule H medicine needs the patient name, doctor name and registration no. (your shop asks for them)':
    'Schedule H દવા માટે દર્દીનું નામ, ડૉક્ટરનું નામ અને રજિસ્ટ્રેશન નંબર જોઈએ. (તમારી દુકાન તે માંગે છે)',
  'Schedule H / H1 / X medicine needs the patient address too.':
    'Schedule H / H1 / X દવા માટે દર્દીનું સરનામું પણ જોઈએ.',
  'None of these': 'આમાંથી કોઈ નહીં',
  'Ice cream or other edible ice': 'આઇસક્રીમ કે ખાવાનો બીજો બરફ',
  'Pan masala': 'પાન મસાલા',
  'Tobacco products': 'તમાકુની વસ્તુઓ',
  'Your turnover has gone over the composition limit, so the composition option ends (CGST Act s.10(3)). Your next bill is a tax invoice with GST. File form CMP-04 within 7 days (Rule 6(2)).':
    'તમારું ટર્નઓવર કમ્પોઝિશનની મર્યાદા વટાવી ગયું છે, તેથી કમ્પોઝિશન પૂરું થાય છે (CGST Act s.10(3)). તમારું હવે પછીનું બિલ GST વાળું ટેક્સ ઇન્વોઇસ છે. 7 દિવસમાં ફોર્મ CMP-04 ભરો (Rule 6(2)).',
  'CGST and SGST are kept equal; the odd paisa of tax is in Round off.':
    'CGST અને SGST સરખા રખાય છે; ટેક્સનો વધેલો એક પૈસો રાઉન્ડ ઑફમાં છે.',
  'Goods sold through a delivery app or online shop need a GST registration from the first rupee (CGST Act s.24(ix)). Register now.':
    'ડિલિવરી ઍપ કે ઑનલાઇન દુકાનથી વેચેલા માલ પર પહેલા રૂપિયાથી GST રજિસ્ટ્રેશન જોઈએ (CGST Act s.24(ix)). હમણાં જ રજિસ્ટર કરો.',
  'Goods sold to another state need a GST registration from the first rupee (CGST Act s.24(i)). Register now.':
    'બીજા રાજ્યમાં વેચેલા માલ પર પહેલા રૂપિયાથી GST રજિસ્ટ્રેશન જોઈએ (CGST Act s.24(i)). હમણાં જ રજિસ્ટર કરો.',
  'A composition shop cannot sell through a delivery app or online shop. Ask your CA.':
    'કમ્પોઝિશનવાળી દુકાન ડિલિવરી ઍપ કે ઑનલાઇન દુકાનથી વેચી શકતી નથી. તમારા CA ને પૂછો.',
  'A composition shop cannot make a bill to another state. Ask your CA.':
    'કમ્પોઝિશનવાળી દુકાન બીજા રાજ્યનું બિલ બનાવી શકતી નથી. તમારા CA ને પૂછો.',
  'Your turnover went over the composition limit on {0}. The composition option ended that day (CGST Act s.10(3)): your bills are tax invoices with GST from now on. File form CMP-04 within 7 days (Rule 6(2)).':
    '{0}ના રોજ તમારું ટર્નઓવર કમ્પોઝિશનની મર્યાદા વટાવી ગયું. તે જ દિવસે કમ્પોઝિશન પૂરું થયું (CGST Act s.10(3)): હવેથી તમારાં બિલ GST વાળાં ટેક્સ ઇન્વોઇસ છે. 7 દિવસમાં ફોર્મ CMP-04 ભરો (Rule 6(2)).',
  'the rule that a bill your customer already holds is changed only by a credit note':
    'ગ્રાહક પાસે પહોંચી ગયેલું બિલ ફક્ત ક્રેડિટ નોટથી બદલાય છે',
  'the rule that makers of ice cream, pan masala and tobacco cannot use the composition scheme':
    'આઇસક્રીમ, પાન મસાલા અને તમાકુ બનાવનાર કમ્પોઝિશન સ્કીમ લઈ શકતા નથી',
  'the rule that the composition scheme ends the day turnover goes over the limit':
    'જે દિવસે ટર્નઓવર મર્યાદા વટાવે તે જ દિવસે કમ્પોઝિશન સ્કીમ પૂરી થાય છે',
  'the rule that credit on lost, expired or written-off stock is paid back in the GST return':
    'ખોવાયેલા, એક્સપાયર કે માંડી વાળેલા સ્ટોકની ક્રેડિટ GST રિટર્નમાં પાછી અપાય છે',
  'the rule that only a small flat is taxed as affordable housing':
    'એ નિયમ કે ફક્ત નાના ફ્લેટ પર સસ્તા ઘરનો ટેક્સ લાગે છે',
  'the one-year / three-year limit for goods to come back from job work':
    'જોબ વર્કમાંથી માલ પાછો આવવાની એક વર્ષ / ત્રણ વર્ષની મર્યાદા',
  'the rule that a food business prints its 14-digit FSSAI number on every bill and cash memo':
    'ખાણીપીણીનો બિઝનેસ દરેક બિલ અને કેશ મેમો પર પોતાનો 14 અંકનો FSSAI નંબર છાપે છે',
  'the rule that TDS is cut on the amount without GST when the bill shows GST separately':
    'બિલમાં GST અલગ બતાવ્યો હોય તો TDS GST વગરની રકમ પર કપાય છે',
  'the rule that TDS is cut on the whole amount when the bill does not show GST separately':
    'બિલમાં GST અલગ ન બતાવ્યો હોય તો TDS પૂરી રકમ પર કપાય છે',
  'the rule that a person or HUF not under tax audit deducts only under 194-IB and 194M':
    'જે વ્યક્તિ કે HUF નું ટેક્સ ઑડિટ થતું નથી તે ફક્ત 194-IB અને 194M માં TDS કાપે છે',
  "the rule that a commission agent's commission and hamali on exempt farm produce carry no GST, that they are taxed on other goods, and that the market fee is part of the value unless every pure-agent condition is met":
    'મુક્તિવાળી જણસ પર આડતિયાના કમિશન અને હમાલી પર GST લાગતો નથી, બીજા માલ પર લાગે છે, અને પ્યોર એજન્ટની દરેક શરત પૂરી ન થાય ત્યાં સુધી માર્કેટ ફી કિંમતમાં ગણાય છે',
  'the rule that a packaged drink or bottle of water served with a meal is part of the restaurant service and is billed at the restaurant rate':
    'જમવા સાથે આપેલું પેક પીણું કે પાણીની બોટલ રેસ્ટોરન્ટ સેવાનો ભાગ છે અને તેનું બિલ રેસ્ટોરન્ટના દરે બને છે',
  'the rule that a used vehicle is sold on the margin (GST only on selling price less purchase price) only when no input tax credit was taken on it':
    'જૂની ગાડી માર્જિન પર (GST ફક્ત વેચાણ અને ખરીદ કિંમતના ફરક પર) ત્યારે જ વેચાય જ્યારે તેના પર ઇનપુટ ટેક્સ ક્રેડિટ ન લીધી હોય',
  'the rule that a used item (such as a phone) is sold on the margin (GST only on selling price less purchase price) only when no input tax credit was taken on it':
    'જૂની વસ્તુ (જેમ કે ફોન) માર્જિન પર (GST ફક્ત વેચાણ અને ખરીદ કિંમતના ફરક પર) ત્યારે જ વેચાય જ્યારે તેના પર ઇનપુટ ટેક્સ ક્રેડિટ ન લીધી હોય',
  'the rule of thumb that a gold savings scheme runs at most 11 months (a longer one may count as a deposit scheme with its own rules)':
    'સોનાની બચત સ્કીમ સામાન્ય રીતે વધુમાં વધુ 11 મહિના ચાલે છે (તેનાથી લાંબી સ્કીમ ડિપોઝિટ યોજના ગણાઈ શકે, જેના નિયમો જુદા છે)',
  'This breaks {0} ({1}). You are responsible.': 'આનાથી આ નિયમ તૂટે છે: {0} ({1}). જવાબદારી તમારી છે.',
  'FSSAI licence': 'FSSAI લાઇસન્સ',
  'Drug licence': 'ડ્રગ લાઇસન્સ',
  Exempt: 'GST મુક્ત',
  'No GST rate': 'GST દર નથી',
  '{0} now · {1} from {2}': 'હમણાં {0} · {2}થી {1}',
  'Part paid': 'થોડું ચૂકવ્યું',
  'Part paid {0} of {1}': '{1} માંથી {0} ચૂકવ્યા',
  Unpaid: 'બાકી',
  Credited: 'ક્રેડિટ નોટ આપી',
  'Needs attention': 'ધ્યાન આપો',
  'Needs review': 'તપાસી લો',
  'Offline · waiting to sync': 'ઑફલાઇન · સિંક બાકી',
  Draft: 'ડ્રાફ્ટ',
  Nil: 'શૂન્ય',
  'Is it one of the 37 drugs named in Annexure I of Notification 10/2025? Every other medicine is 5%.':
    'શું આ Notification 10/2025 ના Annexure I માં આપેલી 37 દવાઓમાંની એક છે? બાકી દરેક દવા પર 5% છે.',
  'Nil only if it is one of the listed drugs…': 'શૂન્ય ત્યારે જ, જ્યારે આ યાદીની દવા હોય…',
  'Nil only if it is human blood or one of its components…':
    'શૂન્ય ત્યારે જ, જ્યારે આ માનવ રક્ત કે તેનો ઘટક હોય…',
  'Nil only if it is a contraceptive…': 'શૂન્ય ત્યારે જ, જ્યારે આ ગર્ભનિરોધક હોય…',
  'Listed drug': 'યાદીની દવા',
  'Human blood': 'માનવ રક્ત',
  Contraceptive: 'ગર્ભનિરોધક',
  "Connect once to read this item's GST rate": 'આ આઇટમના GST દર માટે એક વાર ઇન્ટરનેટ ચાલુ કરો',
  'The discount on the whole bill moves {0} from {1} GST to {2} GST (the Rs 2,500 price line, CGST Act s.15(3)(a)). The rate is worked on the value after the discount.':
    'આખા બિલના ડિસ્કાઉન્ટથી {0} પર GST {1} થી {2} થાય છે (₹2,500 ની કિંમત મર્યાદા, CGST Act s.15(3)(a)). રેટ ડિસ્કાઉન્ટ પછીની કિંમત પર લાગે છે.',
  'Tax payable on reverse charge: Yes. The GST shown is payable by the recipient and is not included in the total.':
    'રિવર્સ ચાર્જ પર ટેક્સ: હા. બતાવેલો GST ખરીદનાર ભરશે, તે કુલમાં સામેલ નથી.',
  'GST payable by the e-commerce operator u/s 9(5) of the CGST Act. The GST shown is not included in the total.':
    'CGST Act ની કલમ 9(5) હેઠળ GST ઈ-કૉમર્સ ઑપરેટર ભરશે. બતાવેલો GST કુલમાં સામેલ નથી.',
  'Value of land (one-third of the amount charged) is left out of the taxable value - Notification 11/2017-CT(Rate) para 2, as amended by 03/2019.':
    'જમીનની કિંમત (લીધેલી રકમનો ત્રીજો ભાગ) ટેક્સેબલ રકમમાં ગણી નથી - Notification 11/2017-CT(Rate) para 2, 03/2019 ના સુધારા સાથે.',
  'Used vehicle sold under the margin scheme: GST is charged only on the margin (selling price less purchase price) - Notification 8/2018-CT(Rate), Rule 32(5). No input tax credit is available on this vehicle.':
    'જૂનું વાહન માર્જિન સ્કીમમાં વેચ્યું: GST ફક્ત માર્જિન (વેચાણ કિંમતમાંથી ખરીદ કિંમત બાદ) પર લાગે છે - Notification 8/2018-CT(Rate), Rule 32(5). આ વાહન પર ઇનપુટ ટેક્સ ક્રેડિટ મળતી નથી.',
  'Used item sold under the margin scheme: GST is charged only on the margin (selling price less purchase price) - Rule 32(5) of the CGST Rules. No input tax credit is available on this item.':
    'જૂનો સામાન માર્જિન સ્કીમમાં વેચ્યો: GST ફક્ત માર્જિન (વેચાણ કિંમતમાંથી ખરીદ કિંમત બાદ) પર લાગે છે - CGST Rules નો Rule 32(5). આ સામાન પર ઇનપુટ ટેક્સ ક્રેડિટ મળતી નથી.',
  'Purchase price of the used item: type the rupees (up to 2 decimals).':
    'જૂના સામાનની ખરીદ કિંમત: રૂપિયા લખો (દશાંશ પછી 2 અંક સુધી).',
  'Purchase price of the used vehicle: type the rupees (up to 2 decimals).':
    'જૂના વાહનની ખરીદ કિંમત: રૂપિયા લખો (દશાંશ પછી 2 અંક સુધી).',
  'Purchase price of the used item must be more than zero.':
    'જૂના સામાનની ખરીદ કિંમત શૂન્યથી વધુ હોવી જોઈએ.',
  'Purchase price of the used vehicle must be more than zero.':
    'જૂના વાહનની ખરીદ કિંમત શૂન્યથી વધુ હોવી જોઈએ.',
  'Say whom the used vehicle was bought from: a private person or a registered dealer.':
    'જણાવો કે જૂનું વાહન કોની પાસેથી ખરીદ્યું: કોઈ વ્યક્તિ પાસેથી કે રજિસ્ટર્ડ ડીલર પાસેથી.',
  'Loose, or in bags over 25 kg, sold at the auction':
    'છૂટું અથવા 25 કિલોથી મોટી બોરીમાં, હરાજીમાં વેચાયું',
  'Labelled retail pack of 25 kg or less': '25 કિલો કે તેથી નાનું લેબલવાળું પેક',
  'Labelled retail pack of 25 kg or less (it carries a Legal Metrology label)':
    '25 કિલો કે તેથી નાનું લેબલવાળું પેક (તેના પર Legal Metrology નું લેબલ હોય છે)',
  'Is it sold in labelled retail packs of 25 kg or less? Loose goods and bags over 25 kg are not.':
    'શું આ 25 કિલો કે તેથી નાના લેબલવાળા પેકમાં વેચાય છે? છૂટો માલ અને 25 કિલોથી મોટી બોરીઓ તેમાં આવતી નથી.',
  'Loose or in bags': 'છૂટું અથવા બોરીમાં',
  'Labelled retail pack': 'લેબલવાળું પેક',
  'Is it sold pre-packaged and labelled, or loose?': 'આ લેબલવાળા બંધ પેકમાં વેચાય છે કે છૂટું?',
  'Pre-packaged and labelled': 'લેબલવાળું બંધ પેક',
  'Loose, weighed or measured at the counter': 'છૂટું, કાઉન્ટર પર તોલીને કે માપીને',
  'Pre-packaged and labelled — a sealed pack of up to 25 kg or 25 litres that must carry a label (brand, weight, MRP) under the Legal Metrology rules':
    'લેબલવાળું બંધ પેક — 25 કિલો કે 25 લિટર સુધીનું સીલબંધ પેક, જેના પર Legal Metrology નિયમો મુજબ લેબલ (બ્રાન્ડ, વજન, MRP) હોવું જરૂરી છે',
  'Loose, weighed or measured at the counter — sold from bulk for the customer, not a sealed labelled pack':
    'છૂટું, કાઉન્ટર પર તોલીને કે માપીને — ગ્રાહક માટે બોરી કે ડબ્બામાંથી કાઢેલું, સીલબંધ લેબલવાળું પેક નહીં',
  'Is it a geometry box, a colour box or a milk can?': 'શું આ કંપાસ બોક્સ, કલર બોક્સ કે દૂધનું કેન છે?',
  'Geometry box, colour box or milk can': 'કંપાસ બોક્સ, કલર બોક્સ કે દૂધનું કેન',
  'Is it crispbread?': 'શું આ ક્રિસ્પબ્રેડ છે?',
  'Ordinary bread': 'સાદી બ્રેડ',
  Crispbread: 'ક્રિસ્પબ્રેડ',
  'Are they bangles of lac?': 'શું આ લાખની બંગડી છે?',
  'Lac bangles': 'લાખની બંગડી',
  'Other imitation jewellery': 'બીજા ઇમિટેશન દાગીના',
  'Any other box or can': 'કોઈ બીજો ડબ્બો કે કેન',
  'Is it for a household?': 'શું એ ઘર માટે છે?',
  'Cooking gas for a household': 'ઘરનો રાંધણ ગેસ',
  'Gas for a business': 'ધંધા માટેનો ગેસ',
  'Is it an electronic toy?': 'શું આ ઇલેક્ટ્રોનિક રમકડું છે?',
  'Any other toy': 'કોઈ બીજું રમકડું',
  'Electronic toy': 'ઇલેક્ટ્રોનિક રમકડું',
  'Is it for a bicycle?': 'શું આ સાઇકલ માટે છે?',
  'Bicycle tyre': 'સાઇકલનું ટાયર',
  'Any other tyre': 'બીજું કોઈ ટાયર',
  'Bicycle part': 'સાઇકલનો ભાગ',
  'Motorcycle part': 'મોટરસાઇકલનો ભાગ',
  'Any other medicine': 'બીજી કોઈ દવા',
  'Is it human blood or one of its components?': 'શું આ માનવ રક્ત કે તેનો કોઈ ઘટક છે?',
  'Vaccine, serum or other': 'વેક્સિન, સીરમ કે બીજું કંઈ',
  'Is it farm produce?': 'શું આ ખેતીની ઊપજ છે?',
  'Farm produce': 'ખેતીની ઊપજ',
  'Does somebody live there?': 'શું ત્યાં કોઈ રહે છે?',
  'A home': 'રહેવાનું ઘર',
  'An ordinary bus or rickshaw?': 'શું આ સાદી બસ કે રિક્ષા છે?',
  'Ordinary bus or rickshaw': 'સાદી બસ કે રિક્ષા',
  'Is it work on diamonds?': 'શું આ હીરાનું કામ છે?',
  'Work on diamonds': 'હીરાનું કામ',
  'Anything else': 'આ સિવાય બધું',
  'Is it a flat sold before its completion?': 'શું આ બાંધકામ પૂરું થતાં પહેલાં વેચાયેલો ફ્લેટ છે?',
  'Any other construction': 'બીજું કોઈ બાંધકામ',
  'Affordable flat': 'અફોર્ડેબલ ફ્લેટ',
  'Any other flat': 'બીજો કોઈ ફ્લેટ',
  'Shop or office sold before its completion': 'બાંધકામ પૂરું થતાં પહેલાં વેચાયેલી દુકાન કે ઑફિસ',
  '{0}% above {1}': '{1} થી ઉપર {0}%',
}
