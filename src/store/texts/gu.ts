/**
 * Gives the Gujarati wording for the messages of the app, looked up by the English sentence
 * itself. Two tables share that shape: the larger one holds texts about billing, items, parties,
 * payments, stock and storage, and `fromServer` holds those that come from the server. The English
 * key is the identifier, so it has to match the text being looked up to the character, including
 * the curly apostrophe in “shop’s”, the long dashes and the final full stop. Numbers in braces
 * mark places for values, and a translation carries the same numbers as its key, though not
 * necessarily in the same order.
 */
export const gu: Readonly<Record<string, string>> = {
  'This bill number uses a character Rule 46(b) does not allow.':
    'આ બિલ નંબરમાં એવો અક્ષર છે જેની Rule 46(b)માં છૂટ નથી.',
  'This phone has used up its offline bill numbers for the year. Connect to the internet to bill.':
    'આ ફોનના આ વર્ષના ઑફલાઇન બિલ નંબર પૂરા થઈ ગયા છે. બિલ બનાવવા ઇન્ટરનેટ સાથે જોડાઓ.',
  'This bill has an earlier date. It gets its number when you are online.':
    'આ બિલની તારીખ પહેલાંની છે. તેનો નંબર ઑનલાઇન થશો ત્યારે મળશે.',
  'This bill is dated in an earlier year. It gets its number when you are online.':
    'આ બિલ આગલા વર્ષની તારીખનું છે. તેનો નંબર ઑનલાઇન થશો ત્યારે મળશે.',
  'This phone has no offline bill numbers yet. Connect to the internet once and it gets its own.':
    'આ ફોન પાસે હજી ઑફલાઇન બિલ નંબર નથી. એક વાર ઇન્ટરનેટ સાથે જોડાઓ, તેને પોતાના નંબર મળી જશે.',
  'Your shop’s GST registration has not been read on this phone yet. Connect to the internet once.':
    'તમારી દુકાનનું GST રજિસ્ટ્રેશન હજી આ ફોન પર આવ્યું નથી. એક વાર ઇન્ટરનેટ સાથે જોડાઓ.',
  'Your shop’s GSTIN and state are not on this phone yet. Connect to the internet once.':
    'તમારી દુકાનનો GSTIN અને રાજ્ય હજી આ ફોન પર નથી. એક વાર ઇન્ટરનેટ સાથે જોડાઓ.',
  'This bill was priced with GST, but your shop issues a bill of supply. It gets its number when you are online.':
    'આ બિલમાં GST લાગ્યો છે, પણ તમારી દુકાન બિલ ઑફ સપ્લાય બનાવે છે. તેનો નંબર ઑનલાઇન થશો ત્યારે મળશે.',
  'Every item needs its HSN or SAC code for a tax invoice.':
    'ટેક્સ ઇન્વોઇસ માટે દરેક આઇટમનો HSN કે SAC કોડ જોઈએ.',
  'The place of supply is not known for this bill.': 'આ બિલનો માલ કયા રાજ્યમાં જાય છે તે ખબર નથી.',
  'A bill of ₹50,000 or more to a customer without a GSTIN needs the customer’s address.':
    'GSTIN વગરના ગ્રાહકના ₹50,000 કે તેથી વધુના બિલમાં ગ્રાહકનું સરનામું જોઈએ.',
  'A newer version of this app saved the records on this device. Update the app to open them. Nothing was changed.':
    'આ ડિવાઇસના રેકોર્ડ ઍપના નવા વર્ઝનમાં સેવ થયા છે. તેમને ખોલવા માટે ઍપ અપડેટ કરો. કશું બદલાયું નથી.',
  'Could not make a new barcode — try again.': 'નવો બારકોડ બની શક્યો નહીં — ફરી પ્રયાસ કરો.',
  'No number yet': 'હજી નંબર મળ્યો નથી',
  'Number follows': 'નંબર આવે છે',
  'Saving…': 'સેવ થઈ રહ્યું છે…',
  'The app is open in another tab. Go on there, or close that tab and reload this page.':
    'ઍપ બીજા ટેબમાં ખુલ્લી છે. ત્યાં કામ ચાલુ રાખો, અથવા તે ટેબ બંધ કરીને આ પેજ ફરી લોડ કરો.',
  'Invoice needs at least one item': 'બિલમાં ઓછામાં ઓછી એક આઇટમ જોઈએ',
  'This bill has already been sent and issued. Raise a credit note to change it.':
    'આ બિલ મોકલાઈને જારી થઈ ગયું છે. બદલવા માટે ક્રેડિટ નોટ બનાવો.',
  'This bill already has its final number. Make a credit note after it syncs to change it.':
    'આ બિલને પાકો નંબર મળી ગયો છે. બદલવા માટે સિંક થયા પછી ક્રેડિટ નોટ બનાવો.',
  'This bill is on its way to your books. Wait until it has synced, then change it.':
    'આ બિલ તમારા ચોપડામાં જઈ રહ્યું છે. સિંક થાય ત્યાં સુધી રાહ જુઓ, પછી બદલો.',
  'This bill is already with the server, which gives it its number.':
    'આ બિલ સર્વર પર પહોંચી ગયું છે, નંબર ત્યાંથી મળશે.',
  'HSN code must be 4, 6 or 8 digits': 'HSN કોડ 4, 6 કે 8 અંકનો હોવો જોઈએ',
  'Price must be a positive amount': 'ભાવ શૂન્યથી વધારે હોવો જોઈએ',
  'An item needs a name': 'આઇટમનું નામ જરૂરી છે',
  'Save this item to the server first - connect to the internet and try again':
    'પહેલાં આ આઇટમ સર્વર પર સેવ કરો - ઇન્ટરનેટ જોડીને ફરી પ્રયત્ન કરો',
  'PAN must be 10 characters, like AAAAA0000A': 'PAN 10 અક્ષરનો હોવો જોઈએ, જેમ કે AAAAA0000A',
  'Credit limit': 'ઉધાર મર્યાદા',
  'Payment terms': 'ચુકવણીની મુદત',
  '{0} must be a whole, positive figure': '{0} પૂરી અને ધન સંખ્યા હોવી જોઈએ',
  'Opening balance must be a whole amount in paise': 'શરૂઆતની બાકી પૂરા પૈસામાં હોવી જોઈએ',
  'Udyam number looks like UDYAM-GJ-01-0012345': 'ઉદ્યમ નંબર UDYAM-GJ-01-0012345 જેવો હોય છે',
  'A party needs a name': 'પાર્ટીનું નામ જરૂરી છે',
  'A payment needs a whole amount in paise': 'ચુકવણીની રકમ પૂરા પૈસામાં હોવી જોઈએ',
  'No GST rate — set it on the item': 'GST દર નથી — આઇટમમાં ભરો',

  'A bill line is one item or one service.': 'બિલની એક લાઇનમાં એક આઇટમ કે એક સેવા હોય.',
  '{0} is missing a SAC code': '{0} નો SAC કોડ નથી',
  '{0} is missing an HSN code': '{0} નો HSN કોડ નથી',
  'Invalid quantity for {0}': '{0} નો જથ્થો બરાબર નથી',
  'Type a price for {0}': '{0} નો ભાવ લખો',
  "{0}: connect once to read this item's GST rate.": '{0}: તેના GST દર માટે એક વાર ઇન્ટરનેટ ચાલુ કરો.',
  'A size or a colour is needed to tell this apart from the main item':
    'મુખ્ય આઇટમથી અલગ ઓળખવા સાઇઝ કે રંગ જોઈએ',
  'Choose which item this is a size or colour of': 'પસંદ કરો કે આ કઈ આઇટમનો સાઇઝ કે રંગ છે',
  ' and ': ' અને ',
  "This device has {0} {1} that haven't synced. Sign in to that account to sync them.":
    'આ ડિવાઇસ પર {1} {0} સિંક થયાં નથી. એને સિંક કરવા એ જ એકાઉન્ટથી સાઇન ઇન કરો.',
  'from another account': 'બીજા એકાઉન્ટનાં',
  'from {0}': '{0} નાં',
  '{0} bill': '{0} બિલ',
  '{0} bills': '{0} બિલ',
  '{0} other record': '{0} બીજો રેકોર્ડ',
  '{0} other records': '{0} બીજા રેકોર્ડ',
  unknown: 'અજાણ',
  'record missing': 'રેકોર્ડ મળ્યો નહીં',
  'Customer {0} could not sync: {1}': 'ગ્રાહક {0} સિંક ન થઈ શક્યા: {1}',
  'Item {0} could not sync: {1}': 'આઇટમ {0} સિંક ન થઈ શકી: {1}',
  'This phone may no longer use its own bill numbers — it may have been removed from the shop. The bill keeps its number; ask the owner or support.':
    'આ ફોન હવે પોતાના બિલ નંબર વાપરી શકતો નથી — કદાચ તેને દુકાનમાંથી કાઢી નાખ્યો છે. બિલનો નંબર એ જ રહેશે; માલિક અથવા સપોર્ટને પૂછો.',
  'Your books already have another bill numbered {0}. This bill keeps its number; ask support to check it.':
    'તમારા ચોપડામાં {0} નંબરનું બીજું બિલ પહેલેથી છે. આ બિલનો નંબર એ જ રહેશે; સપોર્ટ પાસે તપાસ કરાવો.',
  'Your books do not agree with the number {0} on this bill. This bill keeps its number; ask support to check it.':
    'આ બિલનો નંબર {0} તમારા ચોપડા સાથે મળતો નથી. આ બિલનો નંબર એ જ રહેશે; સપોર્ટ પાસે તપાસ કરાવો.',
  'Bill {0} has to reach your books first — open it to see why it is stuck. This bill keeps its number.':
    'પહેલાં બિલ {0} તમારા ચોપડામાં પહોંચવું જોઈએ — તે કેમ અટક્યું છે તે જોવા તેને ખોલો. આ બિલનો નંબર એ જ રહેશે.',
  'An earlier bill number from this phone never reached your books. This bill keeps its number; ask support to check it.':
    'આ ફોનનો એક અગાઉનો બિલ નંબર તમારા ચોપડામાં ક્યારેય પહોંચ્યો નથી. આ બિલનો નંબર એ જ રહેશે; સપોર્ટ પાસે તપાસ કરાવો.',
  'This customer is no longer on this phone. Choose the customer again.':
    'આ ગ્રાહક હવે આ ફોન પર નથી. ગ્રાહક ફરીથી પસંદ કરો.',
  'The bill this payment was taken for is no longer on this device.':
    'જે બિલની આ ચુકવણી હતી, તે હવે આ ડિવાઇસ પર નથી.',
  'reason unknown': 'કારણ ખબર નથી',
  'Item saved, but its low stock level was not: {0}':
    'આઇટમ સેવ થઈ ગઈ, પણ તેની ઓછા સ્ટોકની મર્યાદા સેવ થઈ નથી: {0}',
  'This phone says that it is {0} in India, but it is {1}. Set its date, time and time zone, then go on.':
    'આ ફોનના હિસાબે ભારતમાં આજે {0} છે, પણ ખરેખર આજે {1} છે. ફોનની તારીખ, સમય અને ટાઇમ ઝોન ઠીક કરો, પછી આગળ વધો.',
  'This phone says that today is {0}, but its last bill is of {1}. Set its date and time, or connect to the internet once, then go on.':
    'આ ફોનમાં આજની તારીખ {0} છે, પણ તેનું છેલ્લું બિલ {1} નું છે. ફોનની તારીખ અને સમય ઠીક કરો અથવા એક વાર ઇન્ટરનેટ ચાલુ કરો, પછી આગળ વધો.',
  'Item saved, but its opening stock was not recorded: {0}':
    'આઇટમ સેવ થઈ ગઈ, પણ તેનો શરૂઆતનો સ્ટોક નોંધાયો નથી: {0}',
  'This medicine was marked as stocked by batch, but batch tracking is not switched on for your business yet. It cannot be saved that way. Ask for the Pharmacy plugin to be turned on, then add the medicine again — batch tracking cannot be added to an item afterwards.':
    'આ દવાને બેચ પ્રમાણે સ્ટોક થતી પસંદ કરી હતી, પણ તમારા બિઝનેસ માટે બેચ ટ્રેકિંગ હજી ચાલુ નથી. તે આ રીતે સેવ થઈ શકે નહીં. ફાર્મસી પ્લગઇન ચાલુ કરાવો, પછી દવા ફરી ઉમેરો — બેચ ટ્રેકિંગ પછીથી ઉમેરી શકાતું નથી.',
  'A return has already been raised against this bill, and its amounts were worked out from this bill. Withdraw that return first, under Return to supplier; then this bill can be changed or withdrawn.':
    'આ બિલનો માલ સપ્લાયરને પાછો ગયો છે, અને તેનો હિસાબ આ બિલ પરથી બન્યો છે. પહેલાં "સપ્લાયરને માલ પરત" માં તે પરત રદ કરો; પછી આ બિલ બદલી કે પાછું ખેંચી શકાય.',
  'Some of these goods have already been sold, so taking the bill back would leave your stock counts wrong. Send back what is left instead, under Return to supplier.':
    'આમાંથી થોડો માલ વેચાઈ ગયો છે, એટલે બિલ પાછું ખેંચવાથી સ્ટોકની ગણતરી ખોટી પડશે. જે બાકી છે તે "સપ્લાયરને માલ પરત" થી પાછો મોકલો.',
  'This bill uses stock that has passed its expiry date — {0}. It has not been billed. Sell from newer stock, or write the expired batch off under Menu › Stock tools.':
    'આ બિલમાં એવો સ્ટોક છે જેની એક્સપાયરી વીતી ગઈ છે — {0}. બિલ બન્યું નથી. નવા સ્ટોકમાંથી વેચો, અથવા એક્સપાયર બેચને મેનુ › સ્ટોક ટૂલ માં કાઢી નાખો.',
  'This bill uses stock that has passed its expiry date. It has not been billed. Sell from newer stock, or write the expired batch off under Menu › Stock tools.':
    'આ બિલમાં એવો સ્ટોક છે જેની એક્સપાયરી વીતી ગઈ છે. બિલ બન્યું નથી. નવા સ્ટોકમાંથી વેચો, અથવા એક્સપાયર બેચને મેનુ › સ્ટોક ટૂલ માં કાઢી નાખો.',
  '{0} is tracked by batch and no stock has been taken in for it, so there is nothing to sell from. Enter the supplier bill for it under Purchases, with its batch and expiry, and take the delivery in — then it can be billed.':
    '{0} નો હિસાબ બેચથી રખાય છે અને તેનો કોઈ સ્ટોક હજી લેવાયો નથી, તેથી વેચવા માટે કંઈ નથી. ખરીદીમાં તેનું સપ્લાયર બિલ બેચ અને એક્સપાયરી સાથે નાખો અને માલ અંદર લો — પછી તેનું બિલ બની શકશે.',
  'Some of this batch has already been sold — {0} has {1} left of what came in on this bill, so taking the bill back would leave your stock counts wrong. Nothing has been changed. Send back what is left instead, under Return to supplier.':
    'આ બેચનો થોડો માલ વેચાઈ ગયો છે — આ બિલથી આવેલા માલમાંથી {0} નો {1} બાકી છે, તેથી બિલ પાછું લેવાથી તમારા સ્ટોકની ગણતરી ખોટી થશે. કંઈ બદલાયું નથી. જે બાકી છે તે "સપ્લાયરને માલ પરત" થી પાછો મોકલો.',
  'The storage of this device is full, so nothing was saved. Free some space and try again.':
    'આ ડિવાઇસનો સ્ટોરેજ ભરાઈ ગયો છે, તેથી કશું સેવ થયું નથી. થોડી જગ્યા ખાલી કરીને ફરી પ્રયાસ કરો.',
  'The records on this device cannot be opened, so nothing can be saved. Close the app and open it again. If that does not help, do not delete the app: the records are still there.':
    'આ ડિવાઇસના રેકોર્ડ ખૂલતા નથી, તેથી કંઈ સેવ થઈ શકશે નહીં. ઍપ બંધ કરીને ફરી ખોલો. તોપણ ન ખૂલે તો ઍપ કાઢી ન નાખો: રેકોર્ડ આ ડિવાઇસમાં જ છે.',
  'The storage of this device has a fault. Nothing was changed: try again.':
    'આ ડિવાઇસના સ્ટોરેજમાં ખામી છે. કશું બદલાયું નથી: ફરી પ્રયાસ કરો.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  '{0}: no GST rate on the item. Set it under Inventory, then bill it.':
    '{0}: આઇટમ પર GST દર નથી. “સ્ટોકનો હિસાબ” માં ભરો, પછી બિલ બનાવો.',
  'What was changed here has been undone.': 'અહીં જે બદલ્યું હતું તે પાછું પહેલાં જેવું કરી દીધું છે.',
  'You may no longer see this bill, so its money is not in the books yet. Ask the owner to let you see all bills, then try again.':
    'આ બિલ હવે તમને દેખાતું નથી, તેથી એના પૈસા હજી હિસાબમાં આવ્યા નથી. માલિકને કહો કે તમને બધાં બિલ જોવા દે, પછી ફરી પ્રયાસ કરો.',
  'You may no longer see this customer, so this bill is not in the books yet. Ask the owner to let you see all customers: it is sent then.':
    'આ ગ્રાહક હવે તમને દેખાતો નથી, તેથી આ બિલ હજી હિસાબમાં આવ્યું નથી. માલિકને કહો કે તમને બધા ગ્રાહક જોવા દે: પછી બિલ આપોઆપ જશે.',
}
