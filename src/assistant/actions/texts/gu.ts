/**
 * Maps the assistant's English messages to Gujarati, with the English text itself as the key. A
 * key must match its message character for character, including dashes, curly quotes and the
 * single … sign, and the type can't flag a missing entry. Numbered placeholders may move but must
 * keep their numbers: 'Use colour {0} ({1}) for every {2}' puts {2} first in Gujarati. Spacing
 * belongs to the value, as some endings join straight onto a placeholder, like {0}માં. The key
 * 'document|Cancelled.' has a prefix before the bar, which its value leaves out.
 */
export const gu: Readonly<Record<string, string>> = {
  'Put right on a later card. Nothing was saved here.': 'પછીના કાર્ડમાં સુધાર્યું છે. અહીં કંઈ સેવ થયું નથી.',
  'Digest: off': 'સાર: બંધ',
  'Digest: every day': 'સાર: રોજ',
  'Digest: every week': 'સાર: દર અઠવાડિયે',
  'On now': 'હમણાં ચાલુ છે',
  'Off now': 'બંધ છે',
  'Turn on: {0}': 'ચાલુ કરો: {0}',
  'Turn off: {0}': 'બંધ કરી દો: {0}',
  'Done. {0} is on.': 'થઈ ગયું. {0} ચાલુ છે.',
  'Done. {0} is off.': 'થઈ ગયું. {0} બંધ છે.',
  'Use: {0}': 'આ રાખો: {0}',
  'Done. {0}.': 'થઈ ગયું. {0}.',
  'Could not load this. Try again.': 'આ ખૂલ્યું નહીં. ફરી પ્રયત્ન કરો.',
  'Colour for every {0}. The numbers, GSTIN and QR codes always print in black.':
    'દરેક {0}નો રંગ. નંબર, GSTIN અને QR કોડ હંમેશાં કાળા છપાય છે.',
  'Use colour {0} ({1}) for every {2}': 'દરેક {2} માટે રંગ {0} ({1}) રાખો',
  'Done. Every {0} now prints in {1}.': 'થઈ ગયું. હવે દરેક {0} {1} રંગમાં છપાશે.',
  'Done. The app is now in {0}.': 'થઈ ગયું. ઍપ હવે {0}માં છે.',
  'Printing now': 'હમણાં છપાય છે',
  'Not printing': 'છપાતું નથી',
  'Print {0} on bills': 'બિલ પર {0} છાપો',
  'Stop printing {0}': '{0} છાપવાનું બંધ કરો',
  'Add the link to your Google review page first, then switch this on.':
    'પહેલાં તમારા Google રિવ્યૂ પેજની લિંક નાખો, પછી આ ચાલુ કરો.',
  'Done. {0} now prints on bills.': 'થઈ ગયું. {0} હવે બિલ પર છપાશે.',
  'Done. {0} no longer prints on bills.': 'થઈ ગયું. {0} હવે બિલ પર છપાશે નહીં.',
  'Your {0}, drawn with your own details:': 'તમારી પોતાની વિગત સાથે {0}:',
  'Use template {0} ({1}) for every {2}': 'દરેક {2} માટે ડિઝાઇન {0} ({1}) રાખો',
  'Done. Every {0} now prints with {1}.': 'થઈ ગયું. હવે દરેક {0} {1} ડિઝાઇનમાં છપાશે.',
  'Show all {0} templates': 'બધી {0} ડિઝાઇન બતાવો',
  'Use {0} mode': '{0} મોડ રાખો',
  'Done. The app is now in {0} mode.': 'થઈ ગયું. ઍપ હવે {0} મોડમાં છે.',
  "Your account isn't allowed to change this. Please ask the owner.":
    'તમારું એકાઉન્ટ આ બદલી શકતું નથી. માલિકને કહો.',
  'This needs internet to save.': 'આ સેવ કરવા ઇન્ટરનેટ જોઈએ.',
  'Show me where': 'ક્યાં છે તે બતાવો',
  'Nothing changes until you press this.': 'તમે આ ન દબાવો ત્યાં સુધી કંઈ બદલાતું નથી.',
  'In use now': 'હમણાં આ જ ચાલે છે',
  'Last 4': 'છેલ્લા 4',
  '{0} has not synced yet. Sync, then pick it again.': '{0} હજી સિંક થયું નથી. સિંક કરીને ફરી પસંદ કરો.',
  'Everything comes back in good order. Something damaged or missing? Open the form.':
    'બધું બરાબર પાછું આવ્યું. કંઈ તૂટેલું કે ઓછું છે? ફોર્મ ખોલો.',
  'Add this farmer': 'આ ખેડૂત ઉમેરો',
  'Add this customer': 'આ ગ્રાહક ઉમેરો',
  'Open the tables': 'ટેબલો ખોલો',
  'Open the table': 'આ ટેબલ ખોલો',
  'It is kept on this phone and sent when the internet is back.':
    'આ આ ફોનમાં રાખ્યું છે અને ઇન્ટરનેટ આવે ત્યારે જશે.',
  'Nothing went to the kitchen. Press KOT on the table to send it.':
    'રસોડામાં કંઈ ગયું નથી. મોકલવા ટેબલ પર KOT દબાવો.',
  'Pick the consignee.': 'માલ મેળવનારને પસંદ કરો.',
  'Type what goods go.': 'કયો માલ જાય છે તે લખો.',
  '{0}: {1} is much more than usual (about {2}).': '{0}: {1} સામાન્ય કરતાં ઘણું વધારે છે (આશરે {2}).',
  'Declined. Nothing was saved.': 'ના પાડી. કંઈ સેવ થયું નથી.',
  'Changing a saved document needs the internet.': 'સેવ કરેલો દસ્તાવેજ બદલવા ઇન્ટરનેટ જોઈએ.',
  'Open to change': 'બદલવા માટે ખોલો',
  'Cancelling needs the internet. Nothing was changed.': 'રદ કરવા ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'Save — cancel it': 'સેવ કરો — રદ કરી દો',
  'document|Cancelled.': 'રદ થયું.',
  'A return needs the internet.': 'માલ પરત લેવા ઇન્ટરનેટ જોઈએ.',
  'Open the return form': 'માલ પરતનું ફોર્મ ખોલો',
  'Changing stock needs the internet. Nothing was changed.':
    'સ્ટોક બદલવા ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'This bill is not on this phone yet. Sync, then try again.':
    'આ બિલ હજી આ ફોન પર નથી. સિંક કરીને ફરી પ્રયાસ કરો.',
  'Your login cannot do this. Ask the owner for the box under Team.':
    'તમારા લૉગિનથી આ નહીં થાય. માલિક પાસે ટીમમાં આની પરવાનગી ચાલુ કરાવો.',
  'The same was saved a moment ago. Save this only if it happened once more.':
    'આ જ હમણાં સેવ થયું છે. ફરી થયું હોય તો જ સેવ કરો.',
  'Nothing is saved until you press Save.': 'તમે સેવ કરો ન દબાવો ત્યાં સુધી કંઈ સેવ થતું નથી.',
  'Open Stock tools': 'સ્ટોક ટૂલ ખોલો',
  '{0} is already in your items.': '{0} તમારી આઇટમમાં પહેલેથી છે.',
  '{0} is already in your list.': '{0} તમારી યાદીમાં પહેલેથી છે.',
  'Could not sync. Check the connection and try again.': 'સિંક ન થયું. ઇન્ટરનેટ જોઈને ફરી પ્રયાસ કરો.',
  'Synced. Press Save again.': 'સિંક થયું. ફરી સેવ કરો દબાવો.',
  'The GST rate follows the HSN.': 'GST દર HSN પ્રમાણે ચાલે છે.',
  'Did you mean {0}?': 'શું {0} કહેવું હતું?',
  'Open the form': 'ફોર્મ ખોલો',
  'Set an app PIN first. Ask asks for it before it saves this.':
    'પહેલાં ઍપનો PIN રાખો. આ સેવ કરતાં પહેલાં તે પુછાય છે.',
  'Nothing is saved until you press Save and enter your app PIN.':
    'તમે સેવ કરો દબાવીને ઍપનો PIN ન નાખો ત્યાં સુધી કંઈ સેવ થતું નથી.',
  'Set an app PIN': 'ઍપનો PIN રાખો',
  '{0} of {1} coming back': '{1} માંથી {0} પરત',
  'Not on this bill: {0}': 'આ બિલમાં નથી: {0}',
  'Pick what is coming back on the form.': 'શું પરત આવે છે તે ફોર્મમાં પસંદ કરો.',
  Direction: 'આવ્યું કે ગયું',
  'Stock out': 'સ્ટોક ગયો',
  'Stock now': 'હાલનો સ્ટોક',
  'Stock after': 'પછીનો સ્ટોક',
  'Shop name customers see': 'ગ્રાહકો જુએ તે દુકાનનું નામ',
  'Used in {0} bills — it will be hidden, not erased.': '{0} બિલમાં છે — છુપાઈ જશે, ભૂંસાશે નહીં.',
  'Deleted.': 'ડિલીટ થયું.',
  'Changing the shop details needs the internet. Nothing was changed.':
    'દુકાનની વિગતો બદલવા ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'Changing numbering needs the internet. Nothing was changed.':
    'નંબરની રીત બદલવા ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'What can they do?': 'તેઓ શું કરી શકે?',
  'Changing the team needs the internet. Nothing was changed.':
    'ટીમ બદલવા ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'You cannot give this option. Open Team to choose one.':
    'આ પરવાનગી તમે આપી શકતા નથી. ટીમ ખોલીને બીજી પસંદ કરો.',
  'Removed.': 'કાઢી નાખ્યા.',
  'Press Edit this bill on the bill to change it.': 'બદલવા માટે બિલ પર “બદલો” દબાવો.',
  'This quotation became a bill — change the bill instead.': 'આ ક્વોટેશનનું બિલ બની ગયું છે — બિલ બદલો.',
  'Press Correct on the bill to change it.': 'બદલવા માટે બિલ પર “સુધારો” દબાવો.',
  'A payment is corrected on the bill it was taken against: open that bill and press Correct.':
    'ચુકવણી જે બિલ સામે લીધી હોય તેના પર જ સુધરે છે: તે બિલ ખોલીને “સુધારો” દબાવો.',
  'This quotation became a bill — cancel the bill instead.': 'આ ક્વોટેશનનું બિલ બની ગયું છે — બિલ રદ કરો.',
  'Only a draft credit note can be cancelled.': 'ફક્ત ડ્રાફ્ટ ક્રેડિટ નોટ રદ થઈ શકે.',
  'Only an order that is not yet a bill can be cancelled.': 'જેનું બિલ ન બન્યું હોય તે જ ઓર્ડર રદ થઈ શકે.',
  'GST number': 'GST નંબર',
  'Credit period (days)': 'ઉધારના દિવસ',
  'Buying price': 'ખરીદવાનો ભાવ',
  'Say which document.': 'કયો દસ્તાવેજ તે કહો.',
  'The customer already has this bill. Open it to cancel it: there you say why.':
    'આ બિલ ગ્રાહક પાસે પહોંચી ગયું છે. રદ કરવા તેને ખોલો: ત્યાં કારણ કહેવાનું રહેશે.',
  'This HSN needs a GST answer that the card cannot give. Open the form to choose it.':
    'આ HSN માટે GST નો એક જવાબ જોઈએ જે અહીં આપી શકાતો નથી. તે પસંદ કરવા ફોર્મ ખોલો.',
  'Say which one.': 'કયું તે કહો.',
  'This record is not on this phone yet. Sync, then press Save again.':
    'આ હજી આ ફોન પર નથી. સિંક કરીને ફરી સેવ કરો દબાવો.',
  'Nothing to change.': 'બદલવા જેવું કંઈ નથી.',
  'That does not look like a phone number.': 'આ ફોન નંબર જેવો લાગતો નથી.',
  'A PIN code is 6 digits.': 'PIN કોડ 6 આંકડાનો હોય છે.',
  'This PAN is not the one inside your GSTIN. The PAN in {0} is {1}.':
    'આ PAN તમારા GSTIN માંનો નથી. {0} માં PAN {1} છે.',
  '"{0}" is not in the list of states. Pick it under Menu › Your business.':
    '"{0}" રાજ્યોની યાદીમાં નથી. તે મેનુ › તમારો બિઝનેસ માં પસંદ કરો.',
  'That HSN code is not a number. Open the form to change it.':
    'તે HSN કોડ સાચો નંબર નથી. તે બદલવા ફોર્મ ખોલો.',
  'This shop asks for a 6-digit HSN code. Open the form to add it.':
    'આ દુકાનને 6 આંકડાનો HSN કોડ જોઈએ. તે ઉમેરવા ફોર્મ ખોલો.',
  'Say the name of the item.': 'આઇટમનું નામ કહો.',
  'Say the selling price of the item. Or open the form to type it.':
    'આઇટમનો વેચાણ ભાવ કહો. અથવા તે લખવા ફોર્મ ખોલો.',
  'This item needs an HSN code to find its GST rate. Open the form to add it.':
    'GST દર જાણવા આ આઇટમનો HSN કોડ જોઈએ. તે ઉમેરવા ફોર્મ ખોલો.',
  'These numbers have a form of their own. Open the form to change them.':
    'આ નંબર પોતાની રીતે બને છે. તે બદલવા ફોર્મ ખોલો.',
  'Ask saves this only after your app PIN.': 'આ તમારા ઍપના PIN પછી જ સેવ થશે.',
  'Say their email.': 'તેમનો ઇમેઇલ કહો.',
  'Say which team member.': 'ટીમમાંથી કોણ તે કહો.',
  'Say which item.': 'કઈ આઇટમ તે કહો.',
  'This item keeps batches or serial numbers. Open Stock tools to choose them.':
    'આ આઇટમમાં બેચ કે સીરિયલ નંબર છે. તે પસંદ કરવા સ્ટોક ટૂલ ખોલો.',
  'Say how much.': 'કેટલું તે કહો.',
  'Reading your list…': 'તમારી યાદી વંચાય છે…',
  'Not in your list. Open the form to add it.': 'તમારી યાદીમાં નથી. ઉમેરવા માટે ફોર્મ ખોલો.',
  'Save bill': 'બિલ સેવ કરો',
  'Save quotation': 'ક્વોટેશન સેવ કરો',
  'Save purchase bill': 'ખરીદીનું બિલ સેવ કરો',
  'Purchase bill saved. Open it to take the goods into stock.':
    'ખરીદીનું બિલ સેવ થઈ ગયું. માલ સ્ટોકમાં લેવા માટે એને ખોલો.',
  'Bill {0} is issued.': 'બિલ {0} જારી થઈ ગયું.',
  'Paid already? Open the bill and take the payment there.': 'પૈસા મળી ગયા? બિલ ખોલીને ચુકવણી લો.',
  'Quotation {0} is saved.': 'ક્વોટેશન {0} સેવ થઈ ગયું.',
  'Quotation saved as a draft. Open it to send it.': 'ક્વોટેશન ડ્રાફ્ટમાં સેવ થઈ ગયું. મોકલવા માટે એને ખોલો.',
  'Item cost': 'આઇટમનો ખરીદ ભાવ',
  'Item price': 'આઇટમનો ભાવ',
  'Total with GST': 'GST સાથે કુલ',
  'Saved as a draft. Press Issue bill to give it its number.':
    'ડ્રાફ્ટમાં સેવ થઈ ગયું. નંબર આપવા માટે "બિલ જારી કરો" દબાવો.',
  'Changing a saved bill needs the internet. Nothing was changed.':
    'બનેલું બિલ બદલવા માટે ઇન્ટરનેટ જોઈએ. કંઈ બદલાયું નથી.',
  'was {0}': 'પહેલાં {0} હતું',
  'Discounts, free goods and everything else on the bill stay as they are.':
    'ડિસ્કાઉન્ટ, મફત માલ અને બિલનું બીજું બધું એમનું એમ રહેશે.',
  'Its number and date stay.': 'નંબર અને તારીખ એ જ રહેશે.',
  'Its number and date stay. You will be asked why.': 'નંબર અને તારીખ એ જ રહેશે. તમને કારણ પૂછાશે.',
  'Payment saved. It is not put against a bill yet: open it to apply it to bills.':
    'ચુકવણી સેવ થઈ ગઈ. હજી એ કોઈ બિલ પર લાગી નથી: બિલો પર લગાવવા માટે એને ખોલો.',
  'Payment saved and taken off what they owe.': 'ચુકવણી સેવ થઈ ગઈ અને એમના બાકીમાંથી બાદ થઈ ગઈ.',
  'Payment saved. This customer has no unpaid bill, so it is kept as an advance.':
    'ચુકવણી સેવ થઈ ગઈ. આ ગ્રાહકનું કોઈ બિલ બાકી નથી, એટલે એ એડવાન્સ તરીકે રાખી છે.',
  'Payment saved and put against the oldest bills ({0}). {1} is kept as an advance.':
    'ચુકવણી સેવ થઈ ગઈ અને સૌથી જૂનાં બિલો ({0}) પર લાગી ગઈ. {1} એડવાન્સ તરીકે રાખ્યા છે.',
  'Payment saved and put against the oldest bills ({0}).':
    'ચુકવણી સેવ થઈ ગઈ અને સૌથી જૂનાં બિલો ({0}) પર લાગી ગઈ.',
  'Paid to': 'કોને આપ્યા',
  'Type how many came back.': 'કેટલો માલ પાછો આવ્યો, લખો.',
  'billed {0}': 'બિલમાં {0}',
  'Quantity coming back': 'કેટલું પાછું આવ્યું',
  '"{0}" is not on this bill.': '"{0}" આ બિલમાં નથી.',
  'Credit note total': 'ક્રેડિટ નોટનું કુલ',
  'Save return': 'માલ પરત સેવ કરો',
  'Saved as a draft. Press Issue credit note to give it its number.':
    'ડ્રાફ્ટમાં સેવ થઈ ગયું. નંબર આપવા માટે "ક્રેડિટ નોટ જારી કરો" દબાવો.',
  'Credit note {0} is issued.': 'ક્રેડિટ નોટ {0} જારી થઈ ગઈ.',
  'Goes against': 'આ બિલો પર લાગશે',
  'bill {0} of {1}, {2} unpaid': 'બિલ {0}, {1}, {2} બાકી',
  'Oldest unpaid bills first.': 'સૌથી જૂનાં બાકી બિલ પહેલાં.',
  'Open Suppliers': 'સપ્લાયર ખોલો',
  'Open it': 'એને ખોલો',
  'Remove this item': 'આ આઇટમ કાઢી નાખો',
  'How it was paid': 'પૈસા કેવી રીતે આપ્યા',
  'Type the item name': 'આઇટમનું નામ લખો',
  '"{0}" has not synced to this phone yet.': '"{0}" આ ફોન પર હજી સિંક થયું નથી.',
  'Type the supplier name': 'સપ્લાયરનું નામ લખો',
  'Type the customer name': 'ગ્રાહકનું નામ લખો',
  '{0} in your list have this name. Check the phone and GST number, or click the name to pick another.':
    'તમારી યાદીમાં {0} જણનું આ જ નામ છે. ફોન અને GST નંબર જોઈ લો, અથવા બીજું પસંદ કરવા નામ દબાવો.',
  '{0} has no GST rate. Set it on the item first.': '{0} નો GST દર નથી. પહેલાં આઇટમમાં GST દર નાખો.',
  'Add an item.': 'એક આઇટમ ઉમેરો.',
  'Pick the supplier.': 'સપ્લાયર પસંદ કરો.',
  'Type the cost of {0}.': '{0} નો ખરીદ ભાવ લખો.',
  'The GST rate of {0} goes by its price. Open the form for this bill.':
    '{0} નો GST દર એના ભાવ પરથી નક્કી થાય છે. આ બિલ માટે ફોર્મ ખોલો.',
  'Saving a bill from Ask needs the internet. Open the form to bill offline.':
    'ગાઇડમાંથી બિલ સેવ કરવા ઇન્ટરનેટ જોઈએ. ઇન્ટરનેટ વગર બિલ બનાવવા ફોર્મ ખોલો.',
  'Saving a quotation from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી ક્વોટેશન સેવ કરવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'Saving a purchase bill from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી ખરીદીનું બિલ સેવ કરવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'Saving a return from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી માલ પરત સેવ કરવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'Recording a payment from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી ચુકવણી નોંધવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'Paying a supplier from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી સપ્લાયરને પૈસા આપવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'Saving an expense from Ask needs the internet. Nothing was saved.':
    'ગાઇડમાંથી ખર્ચ સેવ કરવા ઇન્ટરનેટ જોઈએ. કંઈ સેવ થયું નથી.',
  'This bill has a change on this phone that is not sent yet. Open it to finish.':
    'આ ફોન પર આ બિલનો એક ફેરફાર હજી મોકલાયો નથી. પૂરો કરવા બિલ ખોલો.',
  '{0} is now fully paid': '{0} ના પૂરા પૈસા અપાઈ ગયા',
  'applied to {0}, {1} still due': '{0} પર લાગ્યા, {1} હજી બાકી',
  'Paid so far: {0}. {1} was not paid: {2} Open Suppliers to finish.':
    'અત્યાર સુધી આપ્યા: {0}. {1} ના પૈસા અપાયા નથી: {2} પૂરું કરવા સપ્લાયર ખોલો.',
  'Recorded {0} — {1}.': '{0} નોંધાઈ ગયા — {1}.',
  'No unpaid purchase bill from {0}. Open Suppliers to see what is owed.':
    '{0} નું ખરીદીનું કોઈ બિલ બાકી નથી. કેટલું આપવાનું છે એ જોવા સપ્લાયર ખોલો.',
  'Change something on the bill first.': 'પહેલાં બિલમાં કંઈક બદલો.',
  'Could not open this bill.': 'આ બિલ ખૂલ્યું નહીં.',
  'Pricing the bill…': 'બિલનો હિસાબ થાય છે…',
  'Bill {0} is changed: {1}. New total {2}.': 'બિલ {0} બદલાઈ ગયું: {1}. નવું કુલ {2}.',
  'Could not price this bill.': 'આ બિલનો હિસાબ થઈ શક્યો નહીં.',
  '(no number)': '(નંબર નથી)',
  'Could not read the unpaid bills.': 'બાકી બિલ વાંચી શકાયાં નહીં.',
  'Reading the unpaid bills…': 'બાકી બિલ વાંચીએ છીએ…',
  'That is {0} more than the unpaid bills from {1} come to. Lower the amount, or open Suppliers.':
    'આ {1} નાં બાકી બિલો કરતાં {0} વધારે છે. રકમ ઓછી કરો, અથવા સપ્લાયર ખોલો.',
  'This bill is paid already. Nothing was saved.': 'આ બિલના પૈસા મળી ગયા છે. કંઈ સેવ થયું નથી.',
  'Press “{0}” on the card. Nothing is saved before that.':
    'કાર્ડ પર “{0}” દબાવો. એ પહેલાં કંઈ સેવ થતું નથી.',
  'No card here waits to be saved.': 'અહીં કોઈ કાર્ડ સેવ થવાનું બાકી નથી.',
}
