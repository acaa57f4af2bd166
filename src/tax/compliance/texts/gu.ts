/**
 * Maps English texts to Gujarati, with a second table for sentences that come from the server. A
 * key has to equal the English text letter for letter, down to the curly apostrophe in "the shop’s
 * rate", so a wording changed in a screen must be changed here too. Where a key has a bar, the
 * part before it is a context, as in "supplier bill|Accepted", which SupplierBillRow asks for
 * through trc. The numbers in braces tie each value to its place, so a translation may reorder
 * them: "{0} bills since {1}" starts with {1} in Gujarati.
 */
export const gu: Readonly<Record<string, string>> = {
  '4F Advances without a bill yet': '4F એડવાન્સ, જેનું બિલ હજી બન્યું નથી',
  'gst|Return': 'રિટર્ન',
  'file|Export': 'ફાઇલ લો',
  '(optional)': '(જરૂરી નથી)',
  '1. Ask the GST portal for an OTP on your registered mobile.':
    '1. GST પોર્ટલ પાસેથી તમારા રજિસ્ટર્ડ મોબાઇલ પર OTP મંગાવો.',
  '2. Type the OTP the portal sent.': '2. પોર્ટલે મોકલેલો OTP લખો.',
  "3. Upload this month's GSTR-3B figures to the portal.":
    '3. આ મહિનાના GSTR-3B ના આંકડા પોર્ટલ પર ચડાવો.',
  "3. Upload this month's sales to the portal.": '3. આ મહિનાનું વેચાણ પોર્ટલ પર ચડાવો.',
  '4. Check the portal accepted the upload.': '4. પોર્ટલે એ લઈ લીધું છે કે નહીં તે જુઓ.',
  '4. Check the upload, submit the figures and set off the tax.':
    '4. તપાસો, આંકડા જમા કરો અને ટેક્સ સરભર કરો.',
  '4A Sales to customers without GSTIN': '4A GSTIN વગરના ગ્રાહકોને વેચાણ',
  '4B Sales to GST-registered buyers': '4B GST-રજિસ્ટર્ડ ગ્રાહકોને વેચાણ',
  '4C/4D Exports and SEZ with tax': '4C/4D ટેક્સ સાથે એક્સપોર્ટ અને SEZ',
  '4G Reverse-charge purchases': '4G રિવર્સ ચાર્જની ખરીદી',
  '4I Credit notes': '4I ક્રેડિટ નોટ',
  '4J Debit notes': '4J ડેબિટ નોટ',
  '4N Total with tax': '4N ટેક્સવાળું કુલ',
  '5. Ask for the filing OTP (EVC).': '5. રિટર્ન ભરવાનો OTP (EVC) મંગાવો.',
  '5N Supplies without tax': '5N ટેક્સ વગરનું વેચાણ',
  "6. Type the filing OTP to file. Only the portal's ARN marks it filed.":
    '6. ભરવા માટે OTP લખો. પોર્ટલનો ARN મળે ત્યારે જ રિટર્ન ભરાયેલું ગણાય છે.',
  '6B ITC on purchases and expenses': '6B ખરીદી અને ખર્ચનો ટેક્સ',
  '6C/6D ITC on reverse charge': '6C/6D રિવર્સ ચાર્જનો ટેક્સ',
  '6O Total ITC': '6O ખરીદીનો કુલ ટેક્સ',
  '8A ITC shown in your 2Bs': '8A તમારા 2B માં દેખાતો ટેક્સ',
  '8D Difference': '8D ફરક',
  '9 Paid in cash (estimate)': '9 રોકડા ભર્યા (અંદાજ)',
  '9 Paid through ITC (estimate)': '9 ખરીદીના ટેક્સમાંથી ભર્યા (અંદાજ)',
  'A bill you do nothing with is taken as accepted when GSTR-3B is filed.':
    'જે બિલ પર તમે કંઈ ન કરો, તે GSTR-3B ભરાય ત્યારે સ્વીકારેલું ગણાય છે.',
  'A helper list for form ITC-01 or ITC-03. It files nothing.':
    'ફોર્મ ITC-01 અથવા ITC-03 માટે મદદની યાદી. એનાથી કંઈ ભરાતું નથી.',
  'Accept {0}': '{0} સ્વીકારો',
  'supplier bill|Accepted': 'સ્વીકાર્યું',
  'Amount to pay back (rupees)': 'કેટલા પાછા આપવાના (રૂપિયા)',
  'Ask your CA before changing this. The usual rate for your trade is marked; a different rate is noted for your CA.':
    'આ બદલતાં પહેલાં તમારા CA ને પૂછો. તમારા ધંધાનો સામાન્ય દર બતાવેલો છે; બીજો દર તમારા CA માટે નોંધાય છે.',
  'Available after registration. Until then, download the GSTR-1 file in Returns & filing and upload it on the GST portal.':
    'રજિસ્ટ્રેશન પછી મળશે. ત્યાં સુધી "રિટર્ન ભરવું"માં GSTR-1 ની ફાઇલ ડાઉનલોડ કરીને GST પોર્ટલ પર ચડાવો.',
  'Available after registration. Until then, take the figures from the GSTR-3B report in Reports and file them on the GST portal.':
    'રજિસ્ટ્રેશન પછી મળશે. ત્યાં સુધી GSTR-3B ના રિપોર્ટના આંકડા લઈને GST પોર્ટલ પર ભરો.',
  'CMP-08 · {0} · due {1}': 'CMP-08 · {0} · છેલ્લો દિવસ {1}',
  'Check upload': 'અપલોડ તપાસો',
  'Composition tax rate': 'કમ્પોઝિશન ટેક્સનો દર',
  'Confirm this amount': 'આ રકમ પાકી કરો',
  'Confirmed on {0}: {1} is paid back in GSTR-3B table 4(B)(1).':
    '{0}એ પાકું કર્યું: GSTR-3B ના કોઠા 4(B)(1)માં {1} પાછા અપાય છે.',
  'Credit brought forward comes from your books. The portal credit ledger is the record; if it differs, the portal refuses the set-off.':
    'પાછલો બચેલો ટેક્સ તમારા ચોપડામાંથી લીધો છે. સાચો હિસાબ પોર્ટલના ક્રેડિટ લેજરનો છે; ફરક હોય તો પોર્ટલ સરભર નહીં કરે.',
  'Credit on lost stock (GSTR-3B 4(B)(1))': 'ખોવાયેલા માલનો ટેક્સ (GSTR-3B 4(B)(1))',
  Damaged: 'બગડેલું',
  'Days late': 'કેટલા દિવસ મોડું',
  'Due dates': 'છેલ્લી તારીખો',
  'Due {0}': 'છેલ્લી તારીખ {0}',
  'Export for your CA': 'CA માટે ફાઇલ',
  'File GSTR-1': 'GSTR-1 ભરો',
  'File GSTR-3B': 'GSTR-3B ભરો',
  'Filed — ARN': 'ભરાઈ ગયું — ARN',
  'Filing / paying on (YYYY-MM-DD)': 'કયા દિવસે ભરશો (YYYY-MM-DD)',
  'Free sample': 'મફત નમૂનો',
  'GST compliance': 'GST ની તારીખો અને કામ',
  'GST portal user name': 'GST પોર્ટલનું યુઝર નામ',
  'GST you pay in cash, then claim back': 'GST જે રોકડા ભરીને પાછો લો છો',
  'GSTR-3B for this month is filed — these choices are final.':
    'આ મહિનાનું GSTR-3B ભરાઈ ગયું છે — આ નિર્ણયો પાકા છે.',
  'GSTR-3B of this month is filed. What you pay back or take back now counts in the next return, and is named there.':
    'આ મહિનાનું GSTR-3B ભરાઈ ગયું છે. હવે જે પાછું આપો કે પાછું લો તે આવતા રિટર્નમાં ગણાશે, અને ત્યાં લખેલું આવશે.',
  'GSTR-4 · {0} · due {1}': 'GSTR-4 · {0} · છેલ્લો દિવસ {1}',
  'GSTR-9 · {0} · due {1}': 'GSTR-9 · {0} · છેલ્લો દિવસ {1}',
  'ITC counts': 'ટેક્સ મળશે',
  'ITC lost (rejected)': 'ટેક્સ ગયો (ન સ્વીકાર્યું)',
  'ITC lost': 'ટેક્સ ગયો',
  'ITC that counts': 'ટેક્સ જે મળશે',
  'ITC waiting (pending)': 'ટેક્સ અટક્યો છે (બાકી રાખ્યું)',
  'ITC waits': 'ટેક્સ અટક્યો છે',
  'Import the GSTR-2B in Returns & filing first. Then accept or reject each supplier bill here.':
    'પહેલાં "રિટર્ન ભરવું"માં GSTR-2B લાવો. પછી અહીં સપ્લાયરનું દરેક બિલ સ્વીકારો કે નકારો.',
  'Interest 18% a year on {0} tax': '{0} ટેક્સ પર વર્ષે 18% વ્યાજ',
  'Issued under section 31(3)(g) of the CGST Act for a payment on which tax is payable on reverse charge.':
    'CGST કાયદાની કલમ 31(3)(g) મુજબ, એ ચુકવણી માટે જેના પર રિવર્સ ચાર્જમાં ટેક્સ ભરવાનો છે.',
  'Items in stock with no purchase invoice that can carry credit: {0} (no GSTIN, too old, blocked, or opening stock). They are not in the list.':
    'સ્ટોકની આઇટમ જેનું ટેક્સવાળું કોઈ ખરીદ બિલ નથી: {0} (GSTIN નથી, બહુ જૂનું, ક્રેડિટ ન મળે એવું કે શરૂઆતનો સ્ટોક). એ યાદીમાં નથી.',
  'Keep pending {0}': '{0} બાકી રાખો',
  'Last day for form {0}: {1} (days left: {2})': 'ફોર્મ {0}નો છેલ્લો દિવસ: {1} (બાકી દિવસ: {2})',
  'Late fee (CGST + SGST/UTGST)': 'લેટ ફી (CGST + SGST/UTGST)',
  'Late fee': 'લેટ ફી',
  'Mark a purchase bill "Reverse charge" when you pay the GST instead of the supplier (a transporter, a lawyer, an unregistered supplier of notified goods).':
    'સપ્લાયરને બદલે GST તમે ભરો ત્યારે (ટ્રાન્સપોર્ટર, વકીલ, નક્કી કરેલા માલનો રજિસ્ટ્રેશન વગરનો સપ્લાયર) ખરીદ બિલ પર "રિવર્સ ચાર્જ" લગાવો.',
  'Month (082026) or quarter (Q22026)': 'મહિનો (082026) અથવા ત્રિમાસ (Q22026)',
  'Month (082026)': 'મહિનો (082026)',
  'Month (YYYY-MM)': 'મહિનો (YYYY-MM)',
  'Movements with no cost on the item: {0}. They carry no credit here.':
    'એવી એન્ટ્રી જેની આઇટમની પડતર નથી લખી: {0}. એનો ટેક્સ અહીં ગણ્યો નથી.',
  'Moving to composition (ITC-03)': 'કમ્પોઝિશનમાં જાઓ છો (ITC-03)',
  'New status starts on (YYYY-MM-DD)': 'નવો પ્રકાર ક્યારથી (YYYY-MM-DD)',
  'No 2B for this month': 'આ મહિનાનું 2B નથી',
  'No GSTR-2B of this year is in, so table 8 has nothing to compare with.':
    'આ વર્ષનું કોઈ GSTR-2B નથી આવ્યું, એટલે કોઠા 8માં સરખાવવા કંઈ નથી.',
  'No action yet': 'હજી કંઈ કર્યું નથી',
  'No returns fall due in the next three months.': 'આવતા ત્રણ મહિનામાં કોઈ રિટર્ન ભરવાનું નથી.',
  'No reverse-charge purchases': 'રિવર્સ ચાર્જની કોઈ ખરીદી નથી',
  'No stock was lost, expired, damaged or given away in this month, or none of it carries credit.':
    'આ મહિને કોઈ માલ ખોવાયો, એક્સપાયર, બગડ્યો કે મફત અપાયો નથી, અથવા એના પર કોઈ ટેક્સ નહોતો.',
  'No stock with a supplier invoice was found for that day.':
    'એ દિવસે સપ્લાયરના બિલવાળો કોઈ સ્ટોક મળ્યો નહીં.',
  'Not connected — add your key. Until then, download the GSTR-1 file in Returns & filing and upload it on the GST portal.':
    'જોડાયેલું નથી — તમારો કોડ નાખો. ત્યાં સુધી "રિટર્ન ભરવું"માં GSTR-1 ની ફાઇલ ડાઉનલોડ કરીને GST પોર્ટલ પર ચડાવો.',
  'Not connected — add your key. Until then, take the figures from the GSTR-3B report in Reports and file them on the GST portal.':
    'જોડાયેલું નથી — તમારો કોડ નાખો. ત્યાં સુધી GSTR-3B ના રિપોર્ટના આંકડા લઈને GST પોર્ટલ પર ભરો.',
  'Not connected — add your key. Your choices are kept here; export them and act on the portal.':
    'જોડાયેલું નથી — તમારો કોડ નાખો. તમારા નિર્ણયો અહીં રાખ્યા છે; ફાઇલ લઈને પોર્ટલ પર એ જ કરો.',
  'Not connected — add your key': 'જોડાયેલું નથી — તમારો કોડ નાખો',
  'Nothing due': 'કંઈ ભરવાનું નથી',
  'Now regular (ITC-01)': 'હવે રેગ્યુલર (ITC-01)',
  'Overdue — was due {0}': 'મોડું થયું — {0} સુધીમાં ભરવાનું હતું',
  'Own use': 'પોતાના વપરાશમાં',
  'Pay back a different amount': 'બીજી રકમ પાછી આપો',
  'Pay back {0} (confirm)': '{0} પાછા આપો (પાકું)',
  'Pay this cash tax into your portal cash ledger (challan) before you submit.':
    'જમા કરતાં પહેલાં આ રોકડ ટેક્સ ચલણથી પોર્ટલના કેશ લેજરમાં ભરો.',
  'Payment voucher {0} raised': 'પેમેન્ટ વાઉચર {0} બન્યું',
  'Payment voucher': 'પેમેન્ટ વાઉચર',
  Pending: 'બાકી રાખ્યું',
  'Period (082026, Q22026 or FY2025)': 'સમયગાળો (082026, Q22026 અથવા FY2025)',
  'Purchases from registered suppliers': 'રજિસ્ટર્ડ સપ્લાયરો પાસેથી ખરીદી',
  'Quarter (Q22026 = Jul–Sep 2026)': 'ત્રિમાસ (Q22026 = જુલ–સપ્ટે 2026)',
  'Raise payment voucher': 'પેમેન્ટ વાઉચર બનાવો',
  Raise: 'બનાવો',
  'Registered supplier': 'રજિસ્ટર્ડ સપ્લાયર',
  'Reject {0}': '{0} ન સ્વીકારો',
  Rejected: 'ન સ્વીકાર્યું',
  'Return to file': 'કયું રિટર્ન ભરવું છે',
  'Reverse-charge tax': 'રિવર્સ ચાર્જનો ટેક્સ',
  'Sales in the quarter': 'ત્રિમાસનું વેચાણ',
  Section: 'કલમ',
  'Self-invoice {0} raised': 'સેલ્ફ-ઇન્વોઇસ {0} બન્યું',
  'Self-invoice {0}': 'સેલ્ફ-ઇન્વોઇસ {0}',
  'Self-invoice': 'સેલ્ફ-ઇન્વોઇસ',
  'Send filing OTP': 'ભરવાનો OTP મોકલો',
  'Send to GST portal — not connected': 'GST પોર્ટલ પર મોકલો — જોડાયેલું નથી',
  'Send to GST portal': 'GST પોર્ટલ પર મોકલો',
  'Show the list': 'યાદી બતાવો',
  'Some months of this year have no GSTR-2B yet, so table 8 is not complete.':
    'આ વર્ષના કેટલાક મહિનાનું GSTR-2B હજી નથી આવ્યું, એટલે કોઠો 8 અધૂરો છે.',
  'Stock credit to claim (form ITC-01)': 'સ્ટોકનો ટેક્સ જે લેવાનો છે (ફોર્મ ITC-01)',
  'Stock credit to pay back (form ITC-03)': 'સ્ટોકનો ટેક્સ જે પાછો આપવાનો છે (ફોર્મ ITC-03)',
  'Stock credit when your GST status changes': 'GST નો પ્રકાર બદલાય ત્યારે સ્ટોકનો ટેક્સ',
  'Stock credit': 'સ્ટોકનો ટેક્સ',
  'Stock held on {0}': '{0}નો સ્ટોક',
  'Stock lost, expired, damaged or given away this month may carry about {0} of input credit (its cost x its GST rate). The law does not allow credit on such goods (CGST Act s.17(5)(h)), so it is paid back in GSTR-3B table 4(B)(1). This is an estimate. Nothing is reversed until you confirm.':
    'આ મહિને ખોવાયેલા, એક્સપાયર, બગડેલા કે મફત આપેલા માલ પર આશરે {0} ખરીદીનો ટેક્સ હોઈ શકે (પડતર x GST દર). કાયદો આવા માલ પર ટેક્સ પાછો આપતો નથી (CGST કાયદો s.17(5)(h)), એટલે એ GSTR-3B ના કોઠા 4(B)(1)માં પાછો અપાય છે. આ અંદાજ છે. તમે પાકું કરો ત્યાં સુધી કંઈ પાછું જતું નથી.',
  'Stock sent back to the supplier against a credit note is handled by that credit note and needs nothing here. Ask your CA if unsure.':
    'સપ્લાયરને ક્રેડિટ નોટ પર પાછો આપેલો માલ એ નોટથી જ પતી જાય છે, અહીં કંઈ કરવાનું નથી. શંકા હોય તો તમારા CA ને પૂછો.',
  'Submit and set off tax': 'જમા કરો અને ટેક્સ સરભર કરો',
  'Suggested for you to confirm. Nothing is reversed on its own.':
    'આ ફક્ત સૂચન છે, પાકું તમે કરો. આપમેળે કંઈ પાછું જતું નથી.',
  'Supplier bills (IMS)': 'સપ્લાયરનાં બિલ (IMS)',
  'TCS is income tax you collect from the buyer and pay to the government. It is added to the bill total, never to GST. A party can have its own rate on its page. Ask your CA before turning it on.':
    'TCS એ ઇન્કમ ટેક્સ છે જે તમે ગ્રાહક પાસેથી લઈને સરકારને ભરો છો. એ બિલના કુલમાં ઉમેરાય છે, GST માં ક્યારેય નહીં. પાર્ટીનો પોતાનો દર એના પેજ પર હોઈ શકે. ચાલુ કરતાં પહેલાં તમારા CA ને પૂછો.',
  'TCS on every sale (%) — 0 for none': 'દરેક વેચાણ પર TCS (%) — ન હોય તો 0',
  'Table 3.2 (supplies to unregistered buyers, composition dealers and UIN holders, by state) is sent empty. Fill it on the portal if you have any.':
    'કોઠો 3.2 (રજિસ્ટ્રેશન વગરના, કમ્પોઝિશનના અને UIN વાળા ગ્રાહકોને રાજ્યવાર વેચાણ) ખાલી મોકલાય છે. એવું વેચાણ હોય તો પોર્ટલ પર ભરો.',
  'What was lost has changed since: now it would be {0}. Take this back, and confirm it again.':
    'પછી ખોવાયેલા માલમાં ફેર પડ્યો છે: હવે {0} થાય. આ પાછું લો, અને ફરી પાકું કરો.',
  'Take this back': 'આ પાછું લો',
  'Tax at {0}% (CGST + SGST/UTGST)': '{0}% ટેક્સ (CGST + SGST/UTGST)',
  'Tax on 4N': '4N પર ટેક્સ',
  'Tax to pay in cash': 'રોકડા ભરવાનો ટેક્સ',
  'Paid already': 'પહેલાં ભરી દીધો',
  'Tax to pay': 'ભરવાનો ટેક્સ',
  'The books show this GST twice — as tax you owe and as credit you can claim — so it nets to nil once paid.':
    'ચોપડામાં આ GST બે વાર દેખાય છે — ભરવાના ટેક્સમાં અને પાછા મળતા ટેક્સમાં — એટલે ભર્યા પછી એની અસર શૂન્ય છે.',
  'The last day for form {0} was {1}. Ask your CA.':
    'ફોર્મ {0}નો છેલ્લો દિવસ {1} હતો. તમારા CA ને પૂછો.',
  'Theft / missing': 'ચોરી / ગુમ',
  'These figures come from the server, so this needs a connection. Your bills are safe on the phone.':
    'આ આંકડા સર્વર પરથી આવે છે, એટલે ઇન્ટરનેટ જોઈએ. તમારાં બિલ ફોનમાં સલામત છે.',
  'This is above Rs 2 lakh, so a CA or cost accountant must certify the claim (Rule 40(1)(d)).':
    'આ ₹2 લાખથી ઉપર છે, એટલે CA કે કોસ્ટ એકાઉન્ટન્ટે એ પ્રમાણિત કરવું પડે (Rule 40(1)(d)).',
  'This return is already filed — this is what the delay cost.':
    'આ રિટર્ન ભરાઈ ગયું છે — મોડું થવાનો આટલો ખર્ચ થયો.',
  'Months before you began here may be missing. Add them from the returns that you filed.':
    'તમે અહીં શરૂ કર્યું તે પહેલાંના મહિના ખૂટતા હોઈ શકે. તેમને તમે ભરેલાં રિટર્નમાંથી ઉમેરો.',
  'This year is not over yet.': 'આ વર્ષ હજી પૂરું થયું નથી.',
  'Total cost of the delay': 'મોડું થવાનો કુલ ખર્ચ',
  'Total credit': 'પાછો મળતો કુલ ટેક્સ',
  Turnover: 'ટર્નઓવર',
  'Type a rate between 0 and 10%': '0 થી 10% વચ્ચેનો દર લખો',
  'Type the period as in the example.': 'સમયગાળો ઉપરના ઉદાહરણ પ્રમાણે લખો.',
  'Unregistered supplier — needs a self-invoice': 'રજિસ્ટ્રેશન વગરનો સપ્લાયર — સેલ્ફ-ઇન્વોઇસ જોઈએ',
  'Upload GSTR-3B': 'GSTR-3B ચડાવો',
  'Upload sales': 'વેચાણ ચડાવો',
  'Value of reverse-charge purchases (3B table 3.1(d))': 'રિવર્સ ચાર્જની ખરીદી (3B કોઠો 3.1(d))',
  Verify: 'તપાસો અને આગળ વધો',
  Wastage: 'બગાડ',
  'What was bought last is taken to be in stock still.': 'જે સૌથી છેલ્લે ખરીદ્યું, તે સ્ટોકમાં બાકી ગણ્યું છે.',
  'Work out the cost': 'ખર્ચ ગણો',
  'Worked out from your books, by the dates on the documents.':
    'તમારા ચોપડામાંથી, દસ્તાવેજોની તારીખ પ્રમાણે ગણ્યું છે.',
  'Year (FY2025 = Apr 2025 – Mar 2026)': 'વર્ષ (FY2025 = એપ્રિ 2025 – માર્ચ 2026)',
  'You get a reminder in Notifications 3 days before and on the day.':
    '3 દિવસ પહેલાં અને એ જ દિવસે તમને સૂચનાઓમાં યાદ કરાવાય છે.',
  'change a credit reversal': 'પાછો આપેલો ટેક્સ બદલવો',
  'change tax settings': 'ટેક્સનાં સેટિંગ બદલવાં',
  'file GST returns': 'GST રિટર્ન ભરવું',
  'see GST returns': 'GST રિટર્ન જોવું',
  sent: 'મોકલ્યું',
  'usual for your trade': 'તમારા ધંધાનો સામાન્ય દર',
  '{0} sent to the GST portal': '{0} GST પોર્ટલ પર મોકલ્યાં',
  'GST FILING & TCS': 'GST રિટર્ન અને TCS',
  'Available once this party has synced.': 'આ પાર્ટી સિંક થયા પછી મળશે.',
  'Checking GST filing needs a connection.': 'GST રિટર્ન જોવા માટે ઇન્ટરનેટ જોઈએ.',
  'see parties': 'પાર્ટીઓ જોવી',
  'Check again': 'ફરી જુઓ',
  'Check GST filing': 'GST રિટર્ન જુઓ',
  'No GSTIN — there are no GST returns to check.': 'GSTIN નથી — જોવા માટે કોઈ GST રિટર્ન નથી.',
  'TCS for this party (%) — blank = shop rate': 'આ પાર્ટીનો TCS (%) — ખાલી = દુકાનનો દર',
  'TCS for this party: the shop’s rate': 'આ પાર્ટીનો TCS: દુકાનનો દર',
  'TCS for this party: {0}%': 'આ પાર્ટીનો TCS: {0}%',
  'Save TCS': 'TCS સેવ કરો',
  'Files regularly': 'સમયસર રિટર્ન ભરે છે',
  'Files late': 'મોડેથી રિટર્ન ભરે છે',
  'Not filing': 'રિટર્ન ભરતી નથી',
  'Last {0} for {1}, filed {2}': 'છેલ્લું {0}: {1} નું, {2} ના રોજ ભર્યું',
  'If a supplier does not file, you may not get the GST credit on their bills.':
    'સપ્લાયર રિટર્ન ન ભરે, તો તેના બિલોની GST ક્રેડિટ કદાચ ન મળે.',
  'GST corrected to the legal rate on {0} of your items': 'તમારી {0} આઇટમ પર GST કાયદેસર દરે સુધાર્યો',
  'GST rate change from {0}: {1} of your items': '{0} થી GST દર બદલાય છે: તમારી {1} આઇટમ',
  'See items': 'આઇટમ જુઓ',
  'Could not mark it seen. Try again when online.':
    'જોયેલું નોંધી શકાયું નહીં. ઑનલાઇન હો ત્યારે ફરી પ્રયાસ કરો.',
  'GST rate corrected': 'GST દર સુધાર્યો',
  'GST rate changes': 'GST દરના ફેરફાર',
  'The government changed the GST rate on these items. Every bill from the first day charges the new rate, even with no internet.':
    'સરકારે આ આઇટમનો GST દર બદલ્યો છે. પહેલા દિવસથી દરેક બિલમાં નવો દર લાગશે, ઇન્ટરનેટ વિના પણ.',
  'Shown as last read — connect to check for new ones.': 'છેલ્લે જોયું તેવું — નવા જોવા ઇન્ટરનેટ જોડો.',
  'Connect once to read GST rate changes.': 'GST દરના ફેરફાર જોવા એક વાર ઇન્ટરનેટ જોડો.',
  'No GST rate changes for your items.': 'તમારી આઇટમના GST દરમાં કોઈ ફેરફાર નથી.',
  'Starts {0}': '{0} થી શરૂ',
  'Notification {0}': 'સરકારી નોટિસ {0}',
  Seen: 'જોયું',
  'Your saved rate was not the legal rate — set to {0} (was {1})':
    'તમારો સેવ કરેલો દર કાયદેસર ન હતો — હવે {0} (પહેલાં {1})',
  'no rate': 'કોઈ દર નહીં',
  '{0} bill since {1} charged the old rate — your CA has it for a correction note':
    '{1} થી {0} બિલમાં જૂનો દર લાગ્યો — સુધારા નોંધ માટે તમારા CA પાસે છે',
  '{0} bills since {1} charged the old rate — your CA has them for a correction note':
    '{1} થી {0} બિલોમાં જૂનો દર લાગ્યો — સુધારા નોંધ માટે તમારા CA પાસે છે',
  'Tick the bills that you mean first.': 'પહેલા બિલ પસંદ કરો.',
  'Write the day as 2027-04-01.': 'તારીખ આમ લખો: 2027-04-01.',
  'Write the month as 2026-04.': 'મહિનો આમ લખો: 2026-04.',
  'Supplier bill': 'સપ્લાયરનું બિલ',
  Qty: 'જથ્થો',
  'GST payable on reverse charge': 'રિવર્સ ચાર્જ પર ભરવાનો GST',
  'Paid to the supplier': 'સપ્લાયરને આપ્યા',
  'What is due by which day, late fees and supplier bills.':
    'કયા દિવસ સુધી શું ભરવાનું છે, લેટ ફી અને સપ્લાયરનાં બિલ.',
  'When the government changes a rate: which of your items get the new one.':
    'સરકાર દર બદલે ત્યારે તમારી કઈ આઇટમ પર નવો દર લાગે.',
  'Credit is claimed on supplier bills that you rejected or keep pending. Returns & filing names them under GSTR-3B.':
    'સપ્લાયરનાં એવાં બિલનો ટેક્સ પાછો મગાય છે જે તમે સ્વીકાર્યાં નથી કે બાકી રાખ્યાં છે. “રિટર્ન ભરવું” માં GSTR-3B નીચે તેનાં નામ છે.',
  'ITC-04 (job work)': 'ITC-04 (જોબ વર્ક)',
  'TDS return': 'TDS રિટર્ન',
  'TCS return': 'TCS રિટર્ન',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Type the 6 digits of the OTP.': 'OTP ના 6 અંક લખો.',
  'The OTP has lapsed. Ask for a new one.': 'OTP નો સમય પૂરો થયો. નવો મંગાવો.',
  'This return was prepared again after the upload. Upload it again.':
    'આ રિટર્ન ચડાવ્યા પછી ફરી તૈયાર થયું છે. ફરી ચડાવો.',
  'read about a change of GST rates': 'એ GST દરના ફેરફારની સૂચના વાંચી',
  'set the composition rate to {0}%, not the usual {1}%':
    'એ કમ્પોઝિશનનો દર {0}% રાખ્યો, જ્યારે સામાન્ય દર {1}% છે',
}
