/**
 * Holds the Gujarati wording of the sales screens, keyed by the English text; `fromServer` keeps
 * server refusals and log phrases apart. A key must match the English exactly, so changing `Choose
 * a customer` in `problemWith` means changing it here. Placeholders go by number, not position:
 * `{0} goes back to {1}` puts `{1}` first in Gujarati. Spaces at the ends matter, because some
 * entries are pieces of a longer sentence, such as the one that `not take it out again` finishes.
 * One and many have separate keys, as in `1 item leaves` and `{0} items leave`. The type accepts
 * any string, so a misspelt key still compiles.
 */
export const gu: Readonly<Record<string, string>> = {
  'document|Cancel it': 'હા, રદ કરો',
  '{0}: enter the extra per unit, or clear the quantity.':
    '{0}: દરેક યુનિટ પર કેટલા વધારે તે લખો, અથવા જથ્થો ખાલી કરો.',
  '{0}: the extra per unit must be more than ₹0.': '{0}: દરેક યુનિટ પરની રકમ ₹0 થી વધારે હોવી જોઈએ.',
  '{0}: the quantity must be more than 0.': '{0}: જથ્થો 0 થી વધારે હોવો જોઈએ.',
  'Enter an extra amount on at least one item.': 'ઓછામાં ઓછી એક આઇટમ પર વધારાની રકમ લખો.',
  'Enter how many went back — more than 0.': 'કેટલા પરત ગયા તે લખો: 0 થી વધારે.',
  'Only {0} came in on this bill.': 'આ બિલમાં ફક્ત {0} આવ્યા હતા.',
  'Say why it went back (at least 3 letters).': 'શા માટે પરત ગયું તે લખો (ઓછામાં ઓછા 3 અક્ષર).',
  'Type the amount as a number, like 5460 or 5460.50': 'રકમ આંકડામાં લખો, જેમ કે 5460 કે 5460.50',
  'The amount must be more than zero': 'રકમ શૂન્યથી વધારે હોવી જોઈએ',
  'You cannot credit more than the line holds': 'લાઇનની રકમથી વધારે ક્રેડિટ આપી શકાતી નથી',
  'Adjust on next bill': 'આગલા બિલમાંથી બાદ કરો',
  'Could not issue it': 'જારી થયું નહીં',
  'Credit note issued': 'ક્રેડિટ નોટ જારી થઈ ગઈ',
  Numbered: 'નંબર મળી ગયો',
  'Only the owner, or somebody who may give refunds, can pay the money back.':
    'પૈસા ફક્ત માલિક અથવા જેમને રિફંડ આપવાની પરવાનગી છે તે જ પાછા આપી શકે.',
  '{0} goes back to {1}': '{1} ને {0} પાછા મળશે',
  'The goods go back on your shelf, and {0} goes back to {1}':
    'માલ પાછો સ્ટોકમાં જશે, અને {1} ને {0} પાછા મળશે',
  '{0} or {1}': '{0} અથવા {1}',
  '{0} owes {1} less': '{0} નું બાકી {1} ઓછું થશે',
  'The goods go back on your shelf and {0} owes {1} less':
    'માલ પાછો સ્ટોકમાં જશે અને {0} નું બાકી {1} ઓછું થશે',
  ' on {0}': ' (બિલ {0})',
  'Issue this credit note?': 'આ ક્રેડિટ નોટ જારી કરવી?',
  '{0}. It gets its number now and cannot be cancelled after.':
    '{0}. તેને હમણાં નંબર મળશે, પછી તે રદ થઈ શકશે નહીં.',
  Issue: 'જારી કરો',
  'Cancel this draft?': 'આ ડ્રાફ્ટ રદ કરવો?',
  'Nothing has moved yet. It stays on record as cancelled.':
    'હજી સ્ટોક કે પૈસામાં કંઈ બદલાયું નથી. તે રદ તરીકે રેકોર્ડમાં રહેશે.',
  'Cancel draft': 'ડ્રાફ્ટ રદ કરો',
  ' · against {0}': ' · બિલ {0} સામે',
  'Not numbered yet': 'હજી નંબર નથી',
  RETURNED: 'પાછું આવ્યું',
  'Batch {0}': 'બેચ {0}',
  'Issue credit note': 'ક્રેડિટ નોટ જારી કરો',
  "Issued. The customer's bill is reduced. A credit note cannot be cancelled once issued — while the law allows, it can be edited.":
    'જારી થઈ ગઈ. ગ્રાહકનું બિલ ઓછું થયું છે. જારી થયા પછી ક્રેડિટ નોટ રદ થઈ શકતી નથી; કાયદો પરવાનગી આપે ત્યાં સુધી તેને બદલી શકાય.',
  "Issued. The goods are back in stock and the customer's bill is reduced. A credit note cannot be cancelled once issued — while the law allows, it can be edited.":
    'જારી થઈ ગઈ. માલ પાછો સ્ટોકમાં છે અને ગ્રાહકનું બિલ ઓછું થયું છે. જારી થયા પછી ક્રેડિટ નોટ રદ થઈ શકતી નથી; કાયદો પરવાનગી આપે ત્યાં સુધી તેને બદલી શકાય.',
  'WHAT THE BUYER IS CREDITED FOR': 'ખરીદનારને શેની ક્રેડિટ',
  'Enter the quantity to credit. The commission and market fee follow the produce you credit; you can change them.':
    'જેટલાની ક્રેડિટ આપવી હોય તે જથ્થો લખો. કમિશન અને માર્કેટ ફી માલ પ્રમાણે ભરાઈ જશે; તમે તેને બદલી શકો છો.',
  'Qty credited': 'ક્રેડિટનો જથ્થો',
  'WHAT IS BEING REFUNDED': 'શેના પૈસા પાછા',
  'Enter how many of each dish are refunded. The service charge cannot be refunded on its own.':
    'દરેક ડિશ કેટલી પાછી ગણવી તે લખો. સર્વિસ ચાર્જ એકલો પાછો આપી શકાતો નથી.',
  'Qty refunded': 'પાછો જથ્થો',
  'WHAT CAME BACK': 'શું પાછું આવ્યું',
  'Enter how many came back. Leave an item blank if none did.':
    'કેટલા પાછા આવ્યા તે લખો. જે પાછું ન આવ્યું તે ખાલી રાખો.',
  'Qty returned': 'કેટલા પાછા આવ્યા',
  'save this return': 'આ પરત સેવ કરવું',
  'Only an issued bill can take a return. This one is {0}.':
    'ફક્ત જારી થયેલા બિલ પર માલ પરત લઈ શકાય. આ બિલ {0} છે.',
  'Check the return': 'માલ પરત તપાસો',
  'Add a reason': 'કારણ લખો',
  'Say why the goods came back — it prints on the note.':
    'માલ કેમ પાછો આવ્યો તે લખો: તે નોટ પર છપાય છે.',
  "The number and date of issue stay, and the change is kept in the note's history.":
    'નંબર અને જારી થયાની તારીખ એ જ રહેશે, અને ફેરફાર નોટના ઇતિહાસમાં રહેશે.',
  "The number and date of issue stay. You will be asked why, and the change is kept in the note's history.":
    'નંબર અને જારી થયાની તારીખ એ જ રહેશે. તમને કારણ પૂછાશે, અને ફેરફાર નોટના ઇતિહાસમાં રહેશે.',
  'Create draft': 'ડ્રાફ્ટ બનાવો',
  "The value and GST of the return come from the bill's own lines, worked out by the server and shown on the draft before you issue it.":
    'પરતની રકમ અને GST બિલની પોતાની લાઇનોમાંથી ગણાય છે. જારી કરતાં પહેલાં તે ડ્રાફ્ટ પર દેખાશે.',
  BILL: 'બિલ',
  'Loading the bill…': 'બિલ લોડ થાય છે…',
  'Billed {0}{1} × {2}': 'બિલમાં {0}{1} × {2}',
  'Billed {0}{1} × {2} · GST {3}%': 'બિલમાં {0}{1} × {2} · GST {3}%',
  'Or money off, nothing comes back (GST included)': 'કે ફક્ત ભાવમાં ડિસ્કાઉન્ટ, કંઈ પાછું નહીં (GST સાથે)',
  'Or credit an amount (GST included)': 'કે રકમની ક્રેડિટ આપો (GST સાથે)',
  'Which pieces are coming back? {0} of {1}': 'કયા નંગ પાછા આવે છે? {1} માંથી {0}',
  'Credit notes for this bill can reduce its tax only up to {0}. After that the tax stays and the amount is only a refund to your customer. Ask your CA.':
    'આ બિલનો ટેક્સ ક્રેડિટ નોટથી ફક્ત {0} સુધી ઘટી શકે. ત્યાર પછી ટેક્સ એ જ રહે છે અને રકમ ફક્ત ગ્રાહકને પરત છે. તમારા CA ને પૂછો.',
  'HOW IS THE RETURN VALUED?': 'પરતનો ભાવ કેવી રીતે ગણવો?',
  'At the price it was sold': 'જે ભાવે વેચાયું હતું',
  "As old gold at today's rate": 'આજના ભાવે જૂનું સોનું',
  "A credit note for the bill's own value and GST. Stock goes back on the shelf.":
    'બિલની પોતાની રકમ અને GST ની ક્રેડિટ નોટ. માલ પાછો સ્ટોકમાં જશે.',
  'An exchange: no credit note, and the new bill opens with this old gold already filled in.':
    'એક્સચેન્જ: ક્રેડિટ નોટ નહીં બને, અને નવા બિલમાં આ જૂનું સોનું પહેલેથી ભરેલું હશે.',
  'Type how many of each ornament are coming back.': 'દરેક દાગીનાના કેટલા નંગ પાછા આવે છે તે લખો.',
  'Gold of different purities, or different metals, cannot go in one old-gold entry. Take them back one purity at a time.':
    'જુદી શુદ્ધતાનું સોનું, કે જુદી ધાતુ, જૂના સોનાની એક એન્ટ્રીમાં ન આવે. એક વારમાં એક જ શુદ્ધતા લો.',
  'An ornament with no metal, purity and net weight cannot be taken back as old gold. Use a credit note for it.':
    'જે દાગીના પર ધાતુ, શુદ્ધતા અને ચોખ્ખું વજન નથી, તે જૂના સોનામાં લઈ શકાય નહીં. તેની ક્રેડિટ નોટ બનાવો.',
  "Taken back as old gold: {0} {1}, {2} g. Its value is the rate board's, less the melting deduction you type on the new bill.":
    'જૂના સોનામાં લીધું: {0} {1}, {2} g. ભાવ રેટ બોર્ડ પરથી ગણાશે, નવા બિલમાં લખેલી ગાળવાની કપાત બાદ કરીને.',
  'Make the new bill': 'નવું બિલ બનાવો',
  'Recovered in {0}': '{0} માં વસૂલ થયું',
  'Passed on: comes off his next patti': 'આગળ આપ્યું: તેમની આગલી પટ્ટીમાંથી કપાશે',
  'His lot is already in a patti, so this waits for his next patti':
    'તેમનો લૉટ પહેલેથી પટ્ટીમાં છે, એટલે આ આગલી પટ્ટી સુધી રહેશે',
  'pass this credit on': 'આ ક્રેડિટ આગળ આપવા',
  'Pass the credit to the farmers': 'ક્રેડિટ ખેડૂતોને આપો',
  "The buyer's credit also falls on the farmer: his sale value, his commission and his market fee come down. Pass it on and it comes off his next patti as an other deduction. A patti already made is not changed.":
    'ખરીદનારની ક્રેડિટ ખેડૂત પર પણ આવે છે: તેમનું વેચાણ, કમિશન અને માર્કેટ ફી ઘટે છે. આગળ આપો તો તે તેમની આગલી પટ્ટીમાંથી બીજી કપાત તરીકે કપાશે. બની ગયેલી પટ્ટી બદલાતી નથી.',
  'Produce credited {0} · commission {1} · market fee {2}':
    'માલની ક્રેડિટ {0} · કમિશન {1} · માર્કેટ ફી {2}',
  'Farmer bears {0}': 'ખેડૂત પર {0}',
  'Passing on…': 'આગળ આપીએ છીએ…',
  'Pass to the patti': 'પટ્ટીમાં નાખો',
  "A credit note gets its number from the server when it is issued, and issuing moves stock and the customer's balance together — so it can only be made online. Reconnect to take a return.":
    'ક્રેડિટ નોટને નંબર સર્વરથી મળે છે, અને જારી થતાં જ સ્ટોક અને ગ્રાહકનું બાકી સાથે બદલાય છે, એટલે તે ઑનલાઇન જ બને છે. માલ પરત લેવા ઇન્ટરનેટ ચાલુ કરો.',
  '{0} paid back to {1}.': '{1} ને {0} પાછા આપ્યા.',
  'pay this back': 'આ પૈસા પાછા આપવા',
  'Your first press was booked: {0}. What you changed after it is not in there.':
    'પહેલી વાર દબાવ્યું ત્યારે આ નોંધાઈ ગયું હતું: {0}. તે પછીનો ફેરફાર તેમાં નથી.',
  'Pay it back': 'પૈસા પાછા આપો',
  '{0} had paid this bill, so {1} is owed back.': '{0} એ આ બિલ ચૂકવી દીધું હતું, એટલે {1} પાછા આપવાના છે.',
  '{0} already paid back.': '{0} પહેલાં જ પાછા આપ્યા.',
  '{0} of it was paid with old goods. If they go home as well, first record a refund of that payment.':
    'એમાંથી {0} જૂના સામાનથી ચૂકવાયા હતા. એ સામાન પણ પાછો જતો હોય, તો પહેલાં એ ચુકવણીની પાછી આપેલી રકમ નોંધો.',
  'Pay from': 'કયા એકાઉન્ટમાંથી',
  'There is less cash in hand than this. You can still record it — check the cash box first.':
    'ગલ્લામાં આનાથી ઓછી રોકડ છે. તો પણ લખી શકો છો; પહેલાં ગલ્લો જોઈ લો.',
  "The {0} is kept as {1}'s store credit. Nothing is paid out now; use it on their next bill with Use store credit.":
    '{0} {1} ની સ્ટોર ક્રેડિટમાં રહેશે. હમણાં કંઈ આપવાનું નથી; આગલા બિલ પર "સ્ટોર ક્રેડિટ વાપરો" થી વાપરો.',
  'Pay {0} back…': '{0} પાછા આપો…',
  'Keep {0} as store credit…': '{0} સ્ટોર ક્રેડિટમાં રાખો…',
  '{0} is owed back. What {1} has paid of it is theirs: give each their own part, one after the other.':
    '{0} પાછા આપવાના છે. એમાંથી {1} એ આપેલા પૈસા એમના છે: દરેકને એમનો ભાગ આપો, એક પછી એક.',
  'Only {0} is owed back.': 'ફક્ત {0} પાછા આપવાના છે.',
  'Record {0} paid back by {1}? It goes in the cash book as money paid out and cannot be deleted, only voided.':
    '{0} પાછા આપ્યા ({1}), તે લખવું? તે કેશ બુકમાં આપેલા પૈસા તરીકે દેખાશે; તેને કાઢી શકાતું નથી, ફક્ત રદ કરી શકાય.',
  "Can't be sold again? Take it out of stock": 'ફરી વેચાય એવું નથી? સ્ટોકમાંથી કાઢો',
  'Record {0} handed back to {1} by {2}? It goes in the cash book as money paid out and cannot be deleted, only voided.':
    '{1} ને {0} પાછા આપ્યા ({2}), તે લખવું? તે કેશ બુકમાં આપેલા પૈસા તરીકે દેખાશે; તેને કાઢી શકાતું નથી, ફક્ત રદ કરી શકાય.',
  'Yes, record it': 'હા, લખો',
  'Keep as store credit': 'સ્ટોર ક્રેડિટમાં રાખો',
  'Keep {0} as store credit for {1}? No cash moves. They can spend it on a later bill.':
    '{0} {1} ની સ્ટોર ક્રેડિટમાં રાખવા? રોકડ કંઈ આપવાની નથી. તેઓ પછીના કોઈ બિલ પર વાપરી શકે છે.',
  'Yes, keep it': 'હા, રાખો',
  'Other — type your own': 'બીજું: જાતે લખો',
  'Type the reason': 'કારણ લખો',
  'Issue the credit note first — it gets its number, then the link and PDF.':
    'પહેલાં ક્રેડિટ નોટ જારી કરો: તેને નંબર મળશે, પછી લિંક અને PDF.',
  '+ New Estimate': '+ નવો એસ્ટિમેટ',
  '+ New Proforma': '+ નવું પ્રોફોર્મા',
  '+ New quotation': '+ નવું ક્વોટેશન',
  'A DRAFT invoice for {0} is made with these items. ': 'આ આઇટમનું {0} નું ડ્રાફ્ટ બિલ બનશે. ',
  "A DRAFT invoice is made with these items, priced by today's metal rate. ":
    'આ આઇટમનું ડ્રાફ્ટ બિલ ધાતુના આજના ભાવે બનશે. ',
  'A commitment raised to collect an advance. Not a tax invoice. An accepted one becomes an invoice without being retyped.':
    'એડવાન્સ લેવા માટે આપેલો વાયદો. આ ટેક્સ ઇન્વોઇસ નથી. ગ્રાહકની હા પછી ફરી લખ્યા વગર બિલ બની જાય છે.',
  'A quotation is an offer — it posts nothing until it becomes a bill.':
    'ક્વોટેશન ફક્ત ઑફર છે — બિલ બને ત્યાં સુધી હિસાબમાં કંઈ ચડતું નથી.',
  'A quotation is made out to a customer.': 'ક્વોટેશન કોઈ ગ્રાહકના નામે બને છે.',
  Accepted: 'ગ્રાહકની હા',
  'Cancel this {0}?': 'આ {0} રદ કરીએ?',
  'Cancel {0}': '{0} રદ કરો',
  'Check the details': 'વિગતો જોઈ લો',
  'Choose a customer': 'ગ્રાહક પસંદ કરો',
  'Could not make the bill': 'બિલ બન્યું નહીં',
  'Could not make the project': 'પ્રોજેક્ટ બન્યો નહીં',
  'Could not repeat it': 'ફરી બન્યું નહીં',
  'Customer accepted': 'ગ્રાહકે હા પાડી',
  DETAILS: 'વિગતો',
  Declined: 'ગ્રાહકની ના',
  'Filled in on the screen. Check it, then press Save there yourself.':
    'ફોર્મ ભરી દીધું છે. જોઈ લો, પછી જાતે સેવ કરો.',
  'For job {0}': 'જોબ {0} માટે',
  'It gets its number now. You can still change it later — every change is kept in its history.':
    'તેને નંબર હમણાં મળશે. પછી પણ બદલી શકો — દરેક ફેરફાર ઇતિહાસમાં રહે છે.',
  'It stays on record as cancelled and cannot be sent or billed.':
    'તે રેકોર્ડમાં રદ દેખાશે. તેને મોકલી કે બિલ કરી શકાશે નહીં.',
  "Leave the rate blank to use the item's price. The total is worked out by the server and shown after you save.":
    'આઇટમનો પોતાનો ભાવ લેવો હોય તો ભાવ ખાલી રાખો. કુલ સર્વર ગણે છે અને સેવ કર્યા પછી દેખાય છે.',
  "Leave the rate blank to use the item's price. GST and the total are worked out by the server and shown after you save.":
    'આઇટમનો પોતાનો ભાવ લેવો હોય તો ભાવ ખાલી રાખો. GST અને કુલ સર્વર ગણે છે અને સેવ કર્યા પછી દેખાય છે.',
  'Make a bill from this?': 'આમાંથી બિલ બનાવીએ?',
  'Make a bill from this': 'આમાંથી બિલ બનાવો',
  'Print 3 copies': '3 કૉપી પ્રિન્ટ કરો',
  'Make a project from this?': 'આમાંથી પ્રોજેક્ટ બનાવીએ?',
  'Make a project': 'પ્રોજેક્ટ બનાવો',
  'Make draft bill': 'ડ્રાફ્ટ બિલ બનાવો',
  'Mark as accepted?': 'ગ્રાહકની હા લખીએ?',
  'Mark as declined?': 'ગ્રાહકની ના લખીએ?',
  'New Estimate': 'નવો એસ્ટિમેટ',
  'New Proforma': 'નવું પ્રોફોર્મા',
  'New quotation': 'નવું ક્વોટેશન',
  'No estimates yet': 'હજી કોઈ એસ્ટિમેટ નથી',
  'No proforma invoices yet': 'હજી કોઈ પ્રોફોર્મા નથી',
  'No quotations here': 'અહીં કોઈ ક્વોટેશન નથી',
  'Note to the customer (optional)': 'ગ્રાહક માટે નોંધ (જરૂરી નથી)',
  'Open the bill': 'બિલ ખોલો',
  'Repeat for the next order': 'આગલા ઓર્ડર માટે ફરી બનાવો',
  'Repeat it': 'ફરી બનાવો',
  'Repeat this for the next order?': 'આગલા ઓર્ડર માટે ફરી બનાવીએ?',
  'Save draft': 'ડ્રાફ્ટ સેવ કરો',
  'Send the {0} first — it gets its number, then the link and PDF.':
    'પહેલાં {0} મોકલો — ત્યારે નંબર મળશે, પછી લિંક અને PDF.',
  'Send this {0}?': 'આ {0} મોકલીએ?',
  'Send {0}': '{0} મોકલો',
  'Terms (optional)': 'શરતો (જરૂરી નથી)',
  'The customer said no. It cannot be billed after this.':
    'ગ્રાહકે ના પાડી. આ પછી તેનું બિલ બની શકશે નહીં.',
  'This is not a tax invoice.': 'આ ટેક્સ ઇન્વોઇસ નથી.',
  'This makes a new DRAFT with the same customer, project and lines at the rates quoted before. The old one is not changed. You check the draft and send it yourself.':
    'એ જ ગ્રાહક, પ્રોજેક્ટ અને લાઇનોનો નવો ડ્રાફ્ટ પહેલાં આપેલા ભાવે બનશે. જૂનું બદલાશે નહીં. ડ્રાફ્ટ જોઈને તમે જાતે મોકલશો.',
  'This makes a project for this client with a bill of quantities from the lines of this quotation (the same quantities and rates). Nothing is billed now. You check the project, then measure and bill it.':
    'આ ગ્રાહકનો પ્રોજેક્ટ બનશે, જેમાં આ ક્વોટેશનની લાઇનો એ જ જથ્થા અને ભાવે હશે. હમણાં કોઈ બિલ બનશે નહીં. પ્રોજેક્ટ જોઈ લો, પછી માપ લઈને બિલ કરો.',
  'This {0} became a bill — change the bill instead.': 'આ {0} નું બિલ બની ગયું છે — ફેરફાર બિલમાં કરો.',
  'Valid until (YYYY-MM-DD, optional)': 'ક્યાં સુધી માન્ય (YYYY-MM-DD, જરૂરી નથી)',
  'Valid until must be a date like 2026-10-31.': 'છેલ્લો દિવસ આમ લખો: 2026-10-31.',
  'You can then turn it into a bill.': 'પછી તમે આમાંથી બિલ બનાવી શકો.',
  'You then check it and issue it — nothing is billed until you do.':
    'પછી તમે જોઈને જારી કરશો — ત્યાં સુધી કોઈ બિલ બનતું નથી.',
  estimate: 'એસ્ટિમેટ',
  proforma: 'પ્રોફોર્મા',
  quotation: 'ક્વોટેશન',
  'this job': 'આ જોબ',
  '{0} are kept and priced on the server, so they can only be made and read online. Reconnect to see them. Bills made here offline are unaffected.':
    '{0} સર્વર પર રહે છે અને ભાવ ત્યાં જ ગણાય છે, એટલે તેમને ફક્ત ઇન્ટરનેટથી બનાવી અને જોઈ શકાય. જોવા માટે ઇન્ટરનેટ ચાલુ કરો. ઇન્ટરનેટ વગર બનેલાં બિલ પર કોઈ અસર નથી.',
  '+ New challan': '+ નવું ચલણ',
  "A DRAFT invoice is made for the challan's goods. The stock has already gone, so issuing it will ":
    'ચલણના માલનું ડ્રાફ્ટ બિલ બનશે. માલ સ્ટોકમાંથી પહેલાં જ નીકળી ગયો છે, એટલે જારી કરવાથી ',
  'not take it out again. You check it and issue it.': 'ફરી નીકળશે નહીં. તમે જોઈને જારી કરશો.',
  'A challan moves stock on the server, so it can only be made and read online. Reconnect to see your challans.':
    'ચલણથી સ્ટોક સર્વર પર બદલાય છે, એટલે તેને ફક્ત ઇન્ટરનેટથી બનાવી અને જોઈ શકાય. જોવા માટે ઇન્ટરનેટ ચાલુ કરો.',
  'A challan sends goods out without billing them — for approval, job work or a line sale.':
    'ચલણથી માલ બિલ વગર જાય છે — જાંગડ, જોબ વર્ક કે લાઇન સેલ માટે.',
  'Bill it by {0}': '{0} સુધીમાં બિલ કરો',
  'Bill it by': 'બિલની છેલ્લી તારીખ',
  'Bill was due on {0}': 'બિલ {0} સુધીમાં બનવાનું હતું',
  CANCEL: 'રદ કરો',
  'Cancel challan': 'ચલણ રદ કરો',
  'Cancel this challan?': 'આ ચલણ રદ કરીએ?',
  'Cancelled: {0}': 'રદ: {0}',
  'Choose the serial numbers that go out — one for each piece.':
    'જે નંગ જાય છે તેના સીરિયલ નંબર પસંદ કરો — દરેક નંગનો એક.',
  'Could not dispatch it': 'માલ મોકલાયો નહીં',
  'Could not do that': 'આ થયું નહીં',
  'Dispatch goods': 'માલ રવાના કરો',
  'Dispatch these goods?': 'આ માલ મોકલીએ?',
  Dispatched: 'માલ ગયો',
  Dispatch: 'માલ મોકલી દો',
  'E-way bill no.': 'ઈ-વે બિલ નંબર',
  GOODS: 'માલ',
  'Goods received back on {0}': 'માલ {0} એ પાછો આવ્યો',
  'Goods received back?': 'માલ પાછો આવ્યો?',
  'Goods received back': 'માલ પાછો આવ્યો',
  'LR no.': 'બિલ્ટી નંબર',
  'Make a bill for these goods?': 'આ માલનું બિલ બનાવીએ?',
  'Material goes to project / site': 'માલ કયા પ્રોજેક્ટ / સાઇટ પર જશે',
  'Needs an address line, a city and a state before it can go on the challan.':
    'ચલણ પર છાપવા માટે સરનામું, શહેર અને રાજ્ય જોઈએ.',
  'No bill is raised — make one from the challan later.': 'બિલ બનશે નહીં — પછી ચલણમાંથી બનાવો.',
  'No challans here': 'અહીં કોઈ ચલણ નથી',
  'Nothing has moved yet. This cannot be undone.': 'હજી કોઈ માલ નીકળ્યો નથી. આ પાછું થઈ શકશે નહીં.',
  'PO no.': 'PO નં.',
  'Printed on the challan as the delivery address.': 'ચલણ પર ડિલિવરીના સરનામા તરીકે છપાશે.',
  'SHIP TO': 'ક્યાં પહોંચાડવાનું છે',
  'Saving moves no stock. The goods leave your stock when you dispatch the challan.':
    'સેવ કરવાથી સ્ટોક બદલાતો નથી. ચલણ મોકલો ત્યારે માલ સ્ટોકમાંથી નીકળે છે.',
  'Say who the goods are going to.': 'માલ કોને જાય છે તે લખો.',
  'Ship to a different address': 'બીજા સરનામે મોકલો',
  'Ship to — not filled yet': 'ડિલિવરીનું સરનામું — હજી ભર્યું નથી',
  'Ship to: {0}': 'પહોંચાડવાનું: {0}',
  'Ship to': 'ક્યાં પહોંચાડવાનું',
  'The goods come back into your stock. This cannot be undone.':
    'માલ તમારા સ્ટોકમાં પાછો આવશે. આ પાછું થઈ શકશે નહીં.',
  'The goods of this challan came home. They go back into stock, and the challan stays on record as sent and received back.':
    'આ ચલણનો માલ પાછો આવી ગયો. તે સ્ટોકમાં ચડશે, અને ચલણ રેકોર્ડમાં મોકલેલું અને પાછું આવેલું દેખાશે.',
  'This challan is dispatched — the goods left under its number. Cancel it (the stock comes back) and make a new one.':
    'આ ચલણ મોકલાઈ ગયું છે — માલ આ જ નંબરથી ગયો. બદલવું હોય તો આને રદ કરો (માલ સ્ટોકમાં પાછો આવશે) અને નવું બનાવો.',
  'Vehicle number (optional)': 'વાહન નંબર (જરૂરી નથી)',
  'WHY THE GOODS ARE GOING': 'માલ કેમ જાય છે',
  'Why it is being cancelled': 'રદ કરવાનું કારણ',
  'Yes, they are back': 'હા, પાછો આવી ગયો',
  '1 item leaves your stock now and the challan gets its number. ':
    '1 આઇટમ હમણાં સ્ટોકમાંથી નીકળશે અને ચલણને નંબર મળશે. ',
  '{0} items leave your stock now and the challan gets its number. ':
    '{0} આઇટમ હમણાં સ્ટોકમાંથી નીકળશે અને ચલણને નંબર મળશે. ',
  'Issue it first — then the link and PDF.': 'પહેલાં જારી કરો, પછી લિંક અને PDF મળશે.',
  'Cancel this draft note?': 'આ ડ્રાફ્ટ નોટ રદ કરવી?',
  'Nothing has moved yet, so nothing changes in what the customer owes.':
    'હજી કંઈ ઉમેરાયું નથી, એટલે ગ્રાહકના બાકીમાં કંઈ બદલાશે નહીં.',
  'Credit note · money back to the customer': 'ક્રેડિટ નોટ · ગ્રાહકને પૈસા પાછા',
  'Debit note · customer owes more': 'ડેબિટ નોટ · ગ્રાહકનું બાકી વધ્યું',
  'Debit note · goods returned to the supplier': 'ડેબિટ નોટ · સપ્લાયરને માલ પરત',
  'Final. A credit note cannot be cancelled once issued — a mistake is fixed by a fresh document.':
    'પાકી. જારી થયેલી ક્રેડિટ નોટ રદ થતી નથી: ભૂલ નવા કાગળથી સુધરે છે.',
  'Final. Added to what the customer owes on the bill — it cannot be cancelled once issued.':
    'પાકી. બિલ પર ગ્રાહકના બાકીમાં ઉમેરાઈ ગઈ: જારી થયા પછી તે રદ થતી નથી.',
  'Stock and the amount you owe this supplier have both moved. Withdraw puts both back.':
    'સ્ટોક અને સપ્લાયરની બાકી, બન્ને બદલાઈ ગયાં છે. "પાછું ખેંચો" થી બન્ને પહેલાં જેવાં થાય છે.',
  'This note no longer counts for anything.': 'આ નોટ હવે કોઈ હિસાબમાં નથી.',
  'Not sent, no number yet, nothing has moved. It can still be cancelled.':
    'હજી મોકલી નથી, નંબર મળ્યો નથી, કંઈ બદલાયું નથી. તેને હજી રદ કરી શકાય.',
  'Cancel this draft return?': 'માલ પરતનો આ ડ્રાફ્ટ રદ કરવો?',
  'Nothing has moved yet, so nothing changes in your stock or in what you owe.':
    'હજી કંઈ ગયું નથી, એટલે તમારા સ્ટોક કે બાકીમાં કંઈ બદલાશે નહીં.',
  '1 draft return is waiting, shown first. Check it, then issue or cancel it here.':
    'માલ પરતનો 1 ડ્રાફ્ટ બાકી છે, સૌથી ઉપર. તેને તપાસીને અહીં જ જારી કે રદ કરો.',
  '{0} draft returns are waiting, shown first. Check each one, then issue or cancel it here.':
    'માલ પરતના {0} ડ્રાફ્ટ બાકી છે, સૌથી ઉપર. દરેકને તપાસીને અહીં જ જારી કે રદ કરો.',
  'Return unsold books': 'ન વેચાયેલાં પુસ્તકો પાછાં મોકલો',
  'The goods leave your stock, and what you owe {0} goes down by {1}. ':
    'માલ તમારા સ્ટોકમાંથી નીકળશે, અને {0} નું બાકી {1} ઘટશે. ',
  'It gets its number now.': 'તેને નંબર હમણાં મળશે.',
  'It adds {0} to what {1} owes. ': '{1} નું બાકી {0} વધશે. ',
  'Credit & debit notes': 'ક્રેડિટ અને ડેબિટ નોટ',
  'To customers': 'ગ્રાહકોને',
  'From suppliers': 'સપ્લાયરના',
  'Returns are kept on the server, because each one moves stock and money against a bill. Reconnect to see them.':
    'આ નોટ સર્વર પર રહે છે, કારણ કે દરેક કોઈ બિલનો સ્ટોક અને પૈસા બદલે છે. જોવા માટે ઇન્ટરનેટ ચાલુ કરો.',
  'Customer debit notes could not be read just now, so they are not in this list.':
    'ગ્રાહકોની ડેબિટ નોટ હમણાં મળી શકી નહીં, એટલે તે આ યાદીમાં નથી.',
  'Billing is not switched on for this business, so there are no credit notes to show.':
    'આ બિઝનેસમાં બિલિંગ ચાલુ નથી, એટલે બતાવવા કોઈ ક્રેડિટ નોટ નથી.',
  'Your account cannot see credit notes. Ask the owner for access.':
    'તમે ક્રેડિટ નોટ જોઈ શકતા નથી. માલિકને કહો.',
  'Is the bill older than this app? Make the customer a supplier, too (“Both”), and enter his bill for the goods under Purchases, at their old price. Then record that sum as received from him and as paid to him, with the same account.':
    'બિલ આ ઍપ પહેલાંનું છે? ગ્રાહકને સપ્લાયર પણ બનાવો (“બંને”), અને માલનું તેમનું બિલ ખરીદીમાં જૂના ભાવે લખો. પછી એ જ રકમ એક જ ખાતામાં લખો: તેમની પાસેથી મળી, અને તેમને આપી.',
  'Purchases is not switched on for this business, so there are no supplier returns to show.':
    'આ બિઝનેસમાં ખરીદી ચાલુ નથી, એટલે સપ્લાયરને માલ પરત બતાવવા કંઈ નથી.',
  'Your account cannot see purchases. Ask the owner for access.':
    'તમે ખરીદી જોઈ શકતા નથી. માલિકને કહો.',
  'No customer notes yet': 'હજી ગ્રાહકોની કોઈ નોટ નથી',
  'Nothing has been refunded to or charged extra to a customer. A credit note is raised under Menu › {0}; a debit note from the bill itself, under Charge more.':
    'કોઈ ગ્રાહકને ન પૈસા પાછા ગયા, ન વધુ રકમ ઉમેરાઈ. ક્રેડિટ નોટ મેનુ › {0} માં બને છે; ડેબિટ નોટ બિલમાંથી જ, "વધુ રકમ ઉમેરો" માં.',
  'Nothing has been refunded to a customer. A credit note is raised under Menu › {0}.':
    'કોઈ ગ્રાહકને પૈસા પાછા ગયા નથી. ક્રેડિટ નોટ મેનુ › {0} માં બને છે.',
  'No supplier returns yet': 'હજી સપ્લાયરને કોઈ માલ પરત નથી',
  'Nothing has gone back to a supplier. Open a purchase bill under Purchases and use Return to supplier.':
    'કોઈ સપ્લાયરને માલ પાછો ગયો નથી. ખરીદીમાં બિલ ખોલો અને "સપ્લાયરને માલ પરત" દબાવો.',
  'To send goods back, open the purchase bill under Purchases and use Return to supplier. Issuing moves the stock and the money in one step, and it is refused once the returns add up to more than the bill — at that point it is a refund, a different decision.':
    'માલ પાછો મોકલવા ખરીદીમાં બિલ ખોલો અને "સપ્લાયરને માલ પરત" દબાવો. જારી કરતાં જ સ્ટોક અને પૈસા બંનેનો હિસાબ બદલાય છે. બિલ કરતાં વધુ માલ પાછો જઈ શકે નહીં.',
  'A credit note is raised under Menu › {0}.': 'ક્રેડિટ નોટ મેનુ › {0} માં બને છે.',
  'To charge a customer more, open the bill and use Charge more — the server works out the GST and numbers it when you issue it.':
    'ગ્રાહક પાસે વધુ લેવા બિલ ખોલો અને "વધુ રકમ ઉમેરો" દબાવો. GST સર્વર કાઢે છે, અને નંબર જારી કરતાં મળે છે.',
  'Changed on another device': 'બીજા ડિવાઇસ પર બદલાયું',
  'Somebody saved this since you opened it. What you typed is still here. If you save it now, it replaces what was changed there.':
    'તમે ખોલ્યા પછી કોઈએ આને સેવ કર્યું છે. તમે લખેલું અહીં જ છે. હમણાં સેવ કરશો તો ત્યાંનો ફેરફાર નીકળી જશે.',
  'Save mine': 'મારું સેવ કરો',
  'Prices that you offer a customer. An accepted one becomes a bill.':
    'ગ્રાહકને કહેલા ભાવ. મંજૂર થયે બિલ બને છે.',
  'The form for a new quotation.': 'નવા ક્વોટેશનનું ફોર્મ.',
  'Keeps the quotation; you send it after that.': 'ક્વોટેશન સેવ કરે છે; પછી તમે મોકલો.',
  'Rough prices, before a quotation or a bill.': 'ક્વોટેશન કે બિલ પહેલાંના અંદાજિત ભાવ.',
  'A bill in advance, to ask for money before the goods go.': 'એડવાન્સ માગવાનું બિલ, માલ જતાં પહેલાં.',
  'Goods that a customer brings back, against their bill.': 'ગ્રાહક જે માલ પાછો લાવે છે, તેના બિલ સામે.',
  'All notes that lower or raise a bill.': 'બિલ ઘટાડતી કે વધારતી બધી નોટ.',
  'What you owe {0} goes down by {1}. No goods leave your stock. ':
    '{0} નું બાકી {1} ઘટે છે. સ્ટોકમાંથી કોઈ માલ નીકળતો નથી. ',
  'You owe {0} {1} again.': '{0} ને {1} ફરી આપવાના થશે.',
  'Debit note · money off, the goods stay': 'ડેબિટ નોટ · પૈસા ઓછા થયા, માલ અહીં જ છે',
  'What you owe this supplier has gone down. Withdraw puts it back.':
    'આ સપ્લાયરનું બાકી ઘટ્યું છે. પાછું ખેંચવાથી ફરી એટલું જ થશે.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'started a credit note': 'એ ક્રેડિટ નોટ શરૂ કરી',
  'changed a credit note': 'એ ક્રેડિટ નોટ બદલી',
  'cancelled a credit note': 'એ ક્રેડિટ નોટ રદ કરી',
  'issued a credit note': 'એ ક્રેડિટ નોટ બનાવી',
  'kept money as store credit': 'એ પૈસા સ્ટોર ક્રેડિટમાં રાખ્યા',
  'used store credit on a bill': 'એ બિલ પર સ્ટોર ક્રેડિટ વાપરી',
  'started a debit note': 'એ ડેબિટ નોટ શરૂ કરી',
  'changed a debit note': 'એ ડેબિટ નોટ બદલી',
  'cancelled a debit note': 'એ ડેબિટ નોટ રદ કરી',
  'made an estimate': 'એ એસ્ટિમેટ બનાવ્યું',
  'changed an estimate': 'એ એસ્ટિમેટ બદલ્યું',
  'sent an estimate': 'એ એસ્ટિમેટ મોકલ્યું',
  'cancelled an estimate': 'એ એસ્ટિમેટ રદ કર્યું',
  'made a bill from an estimate': 'એ એસ્ટિમેટ પરથી બિલ બનાવ્યું',
  'made a challan': 'એ ચલણ બનાવ્યું',
  'changed a challan': 'એ ચલણ બદલ્યું',
  'cancelled a challan': 'એ ચલણ રદ કર્યું',
  'sent goods on a challan': 'એ ચલણ પર માલ મોકલ્યો',
  'took back goods of a challan': 'એ ચલણનો માલ પાછો લીધો',
  'made a bill from a challan': 'એ ચલણ પરથી બિલ બનાવ્યું',
  'changed a repeating bill': 'એ ફરી ફરી બનતું બિલ બદલ્યું',
  'A credit or debit note was issued on this bill, so its customer stays as it is.':
    'આ બિલ પર ક્રેડિટ કે ડેબિટ નોટ બની ગઈ છે, એટલે ગ્રાહક બદલી શકાતો નથી.',
  'A note was issued on "{0}", so it stays on the bill as it was sold.':
    '"{0}" પર નોટ બની ગઈ છે, એટલે બિલમાં તે વેચાઈ હતી તેમ જ રહેશે.',
  'This note is issued. It cannot be cancelled any more.':
    'આ નોટ જારી થઈ ગઈ છે. હવે તે રદ થઈ શકતી નથી.',
  'This note is cancelled.': 'આ નોટ રદ છે.',
  'Credit note not found': 'ક્રેડિટ નોટ મળી નથી',
  'That line is not on this bill.': 'તે લાઇન આ બિલમાં નથી.',
  'Nothing is owed back on this credit note any more.': 'આ ક્રેડિટ નોટ પર હવે કંઈ પાછું આપવાનું બાકી નથી.',
  'Store credit is kept for a customer with a name. Pay this one back.':
    'સ્ટોર ક્રેડિટ ફક્ત નામવાળા ગ્રાહકની રખાય છે. આમને પૈસા પાછા આપો.',
  'There is less store credit than that, or less to pay.':
    'સ્ટોર ક્રેડિટ એટલી નથી, કે બિલ પર એટલું બાકી નથી.',
  '{0} is not on this line, or came back already.': '{0} આ લાઇનમાં નથી, કે પહેલાં જ પાછું આવી ગયું છે.',
  '{0}: only {1} is left to credit on this bill.': '{0}: આ બિલ પર ફક્ત {1} ની ક્રેડિટ બાકી છે.',
  '{0}: only {1} can still come back.': '{0}: હવે ફક્ત {1} વધુ પાછા આવી શકે.',
  '{0}: all of it came back already.': '{0}: બધું પહેલાં જ પાછું આવી ગયું છે.',
  'The service charge cannot be refunded on its own.': 'સર્વિસ ચાર્જ એકલો પાછો આપી શકાતો નથી.',
  'Choose which pieces are coming back — one serial for each.':
    'કયા નંગ પાછા આવે છે તે પસંદ કરો: દરેકનો એક સીરિયલ.',
  'Delivery challan not found': 'ડિલિવરી ચલણ મળ્યું નહીં',
  'Only a draft can be changed. Cancel this challan and make a new one.':
    'ફક્ત ડ્રાફ્ટ બદલી શકાય. આ ચલણ રદ કરીને નવું બનાવો.',
  'This challan is cancelled.': 'આ ચલણ રદ છે.',
  'A bill was made from this challan. Cancel the bill first.':
    'આ ચલણમાંથી બિલ બની ગયું છે. પહેલાં બિલ રદ કરો.',
  'The goods of this challan are not out.': 'આ ચલણનો માલ બહાર નથી.',
  'These goods were not sent to come back. Cancel the challan instead.':
    'આ માલ પાછો આવવા માટે મોકલ્યો ન હતો. ચલણ રદ કરો.',
  'Quotation not found': 'ક્વોટેશન મળ્યું નહીં',
  'The customer has to accept it before it becomes a bill.': 'બિલ બનતાં પહેલાં ગ્રાહકની હા જરૂરી છે.',
  'This became a bill. Change the bill instead.': 'આનું બિલ બની ગયું છે. બિલમાં ફેરફાર કરો.',
  'This is cancelled. Make a new one.': 'આ રદ છે. નવું બનાવો.',
  'Only a draft can be sent.': 'ફક્ત ડ્રાફ્ટ મોકલી શકાય.',
  'Only what was sent, and has not run out, can be accepted or declined.':
    'ફક્ત મોકલેલા અને ચાલુ ક્વોટેશન પર ગ્રાહકની હા કે ના લખી શકાય.',
  'Only what the customer has not answered yet can be cancelled.':
    'ગ્રાહકનો જવાબ બાકી હોય તે જ રદ થઈ શકે.',
  'Choose why the goods are going.': 'માલ કેમ જાય છે તે પસંદ કરો.',
  'Say why the challan is being cancelled (at least 3 letters).':
    'ચલણ કેમ રદ થાય છે તે લખો (ઓછામાં ઓછા 3 અક્ષર).',
  'An e-way bill number has 12 digits.': 'ઈ-વે બિલ નંબરમાં 12 આંકડા હોય છે.',
  'This note corrects a GST rate, so it stays as it is.':
    'આ નોટ GST દર સુધારે છે, એટલે જેવી છે તેવી જ રહેશે.',
  'This has no number yet. Send it first.': 'આને હજી નંબર મળ્યો નથી. પહેલાં મોકલો.',
  'This note has no number yet. Issue it first.': 'આ નોટનો નંબર હજી બન્યો નથી. પહેલાં તેને જારી કરો.',
  'The GST rate of this item was corrected after this note, so the note stays as it is.':
    'આ નોટ પછી આ આઇટમનો GST દર સુધાર્યો છે, એટલે આ નોટ જેવી છે તેવી જ રહેશે.',
  'This item was sold without GST, so it has no rate to correct.':
    'આ આઇટમ GST વગર વેચાઈ હતી, એટલે સુધારવા માટે કોઈ દર નથી.',
  '{0} is not on this bill any more. Change this draft first.':
    '{0} હવે આ બિલમાં નથી. પહેલાં આ ડ્રાફ્ટ બદલો.',
  'Withdraw this return?': 'આ માલ પરત રદ કરવું છે?',
  'The goods come back into your stock, and you owe {0} {1} again. Credit that came for this return is taken off.':
    'માલ તમારા સ્ટોકમાં પાછો આવશે અને {0} ને {1} ફરી આપવાના થશે. આ પરતની જે ક્રેડિટ મળી હતી તે નીકળી જશે.',
  '{0} are on {1} already.': '{0} પહેલેથી {1} પર છે.',
  '{0} is on {1} already.': '{0} પહેલેથી {1} પર છે.',
  '{0} are on {1} bills already.': '{0} પહેલેથી {1} બિલ પર છે.',
  '{0}: out on {1} challans, which have no bill yet.':
    '{0}: {1} ચલણ પર ગયો છે, જેનાં બિલ હજી બન્યાં નથી.',
  'On the challan, but not on this bill: {0}. They come back into your stock. If the customer keeps them, put them on this bill or on a new challan.':
    'ચલણ પર છે, પણ આ બિલમાં નથી: {0}. આ માલ તમારા સ્ટોકમાં પાછો આવશે. ગ્રાહક એ રાખવાના હોય, તો આ બિલમાં ઉમેરો કે નવું ચલણ બનાવો.',
  '{0}: out on challan {1}, which has no bill yet.': '{0}: ચલણ {1} પર ગયો છે, જેનું બિલ હજી બન્યું નથી.',
}
