/**
 * Gives the Gujarati wording for the English texts of the backup, import, recycle bin, privacy and
 * account pages, while a second table of the same shape holds what the server says. The English
 * text is itself the key, down to its dashes, curly quotes and the blank at the end of a sentence
 * that goes on in the next entry. The type accepts any string as a key, so it does not report an
 * entry whose English was reworded elsewhere. Placeholders go by number and not by place: "{0} of
 * {1} saved…" has {1} first in Gujarati.
 */
export const gu: Readonly<Record<string, string>> = {
  'list|Import': 'યાદી લાવો',
  'Restored {0}. A snapshot from just before is kept. This phone picks the records up on its next sync.':
    '{0} પાછાં આવ્યાં. બરાબર પહેલાંનો સ્નેપશૉટ રાખ્યો છે. આ ફોન આગલા સિંકમાં એ લઈ લેશે.',
  'Restored nothing new. A snapshot from just before is kept. This phone picks the records up on its next sync.':
    'નવું કંઈ પાછું લાવવાનું નહોતું. બરાબર પહેલાંનો સ્નેપશૉટ રાખ્યો છે. આ ફોન આગલા સિંકમાં રેકોર્ડ લઈ લેશે.',
  'Old bills brought back: {0} ({1} in all, {2} still owed).':
    'જૂનાં બિલ પાછાં આવ્યાં: {0} (કુલ {1}, {2} બાકી).',
  'Not brought back: {0}.': 'પાછાં ન આવ્યાં: {0}.',
  'Everything is backed up': 'બધું સર્વર પર સલામત છે',
  '{0} bill{1} still to go up': '{0} બિલ{1} સર્વર પર જવાનાં બાકી',
  '{0} record{1} still to go up': '{0} રેકોર્ડ{1} સર્વર પર જવાના બાકી',
  '{0} bills and {1} other records still to go up': '{0} બિલ અને {1} બીજા રેકોર્ડ સર્વર પર જવાના બાકી',
  'Those bills are saved on this phone and will go up on their own. Until they do, they exist only here — do not factory-reset the phone.':
    'આ બિલ આ ફોન પર સેવ છે અને પોતાની મેળે સર્વર પર જશે. ત્યાં સુધી એ ફક્ત અહીં જ છે — ફોનને ફેક્ટરી રીસેટ ન કરો.',
  'They are saved on this phone and will go up on their own. Until they do, they exist only here — do not factory-reset the phone.':
    'આ બધું આ ફોન પર સેવ છે અને પોતાની મેળે સર્વર પર જશે. ત્યાં સુધી એ ફક્ત અહીં જ છે — ફોનને ફેક્ટરી રીસેટ ન કરો.',
  'The server did not take {0} of them. Open each one to see why, and save it again. Until then they exist only here — do not factory-reset the phone.':
    'સર્વરે આમાંથી {0} લીધા નથી. દરેક ખોલીને કારણ જુઓ અને ફરી સેવ કરો. ત્યાં સુધી એ ફક્ત અહીં જ છે — ફોનને ફેક્ટરી રીસેટ ન કરો.',
  'You have never taken a copy.': 'તમે ક્યારેય કૉપી લીધી નથી.',
  'Last copy: today.': 'છેલ્લી કૉપી: આજે.',
  'Last copy: {0} day{1} ago.': 'છેલ્લી કૉપી: {0} દિવસ{1} પહેલાં.',
  'they come back only inside a bill': 'એ ફક્ત બિલની સાથે પાછાં આવે છે',
  'they count for nothing in your books': 'એ તમારા હિસાબમાં ગણાતાં નથી',
  'Quotations, orders and notes': 'ક્વોટેશન, ઓર્ડર અને નોટ',
  'Purchases, expenses and bank': 'ખરીદી, ખર્ચ અને બેંક',
  'new ones go on after their numbers': 'નવાંના નંબર એમના પછીથી ચાલે છે',
  'type your bank balances and loans again; what suppliers are owed comes back with them':
    'બેંક બેલેન્સ અને લોન ફરી નાખો; સપ્લાયરનું બાકી એમની સાથે પાછું આવે છે',
  'members, bookings, projects and other work in hand do not come back':
    'મેમ્બર, બુકિંગ, પ્રોજેક્ટ અને બીજાં ચાલુ કામ પાછાં આવતાં નથી',
  'Old balances and stock of what is already here': 'જે પહેલેથી અહીં છે, એની જૂની બાકી અને સ્ટોક',
  'type what is missing into the party or the item': 'જે ખૂટતું હોય તે પાર્ટી કે આઇટમમાં નાખો',
  'Settings and lists': 'સેટિંગ અને યાદીઓ',
  'Old bills (read-only)': 'જૂનાં બિલ (ફક્ત જોવા માટે)',
  'Draft and cancelled bills': 'ડ્રાફ્ટ અને રદ બિલ',
  'Bills that could not come back': 'જે બિલ પાછાં ન આવી શક્યાં',
  'Other records': 'બીજા રેકોર્ડ',
  'Could not load the schedule': 'બેકઅપનો સમય લોડ થયો નહીં',
  'Could not save the schedule': 'બેકઅપનો સમય સેવ થયો નહીં',
  'Could not write that file': 'એ ફાઇલ બની શકી નહીં',
  'Backup saved': 'બેકઅપ સેવ થયો',
  'It is kept in this app. Send a copy somewhere that is not this phone too.':
    'એ આ ઍપમાં રાખ્યો છે. એક કૉપી આ ફોનની બહાર પણ ક્યાંક મોકલી દો.',
  'Scheduled backup': 'નક્કી સમયનો બેકઅપ',
  'A copy of your customers, items and bills, taken for you on a day you choose.':
    'તમારા ગ્રાહક, આઇટમ અને બિલની કૉપી, તમે પસંદ કરેલા દિવસે પોતાની મેળે.',
  'Your backup is ready to keep on this phone.': 'તમારો બેકઅપ આ ફોન પર રાખવા માટે તૈયાર છે.',
  'Save it now': 'હમણાં સેવ કરો',
  'Save schedule': 'સમય સેવ કરો',
  'Only the owner or an admin can change this.': 'આ ફક્ત માલિક કે એડમિન બદલી શકે છે.',
  'Scheduled backup is off.': 'નક્કી સમયનો બેકઅપ બંધ છે.',
  Monthly: 'મહિને એક વાર',
  'to {0}': '{0} પર',
  'to this device': 'આ જ ફોન પર',
  '{0} backup is on — {1}': '{0} થતો બેકઅપ ચાલુ છે — {1}',
  'Last backup: emailed {0}.': 'છેલ્લો બેકઅપ: {0} ના રોજ ઈમેલ કર્યો.',
  'Last backup: {0}, kept for this phone.': 'છેલ્લો બેકઅપ: {0}, આ ફોન માટે રાખ્યો છે.',
  'Last backup failed {0}: {1}': 'છેલ્લો બેકઅપ {0} ના રોજ થયો નહીં: {1}',
  'It is emailed to {0}, with the backup file attached. The email itself holds none of your customers’ details.':
    'એ {0} પર ઈમેલ થાય છે, બેકઅપ ફાઇલ સાથે જોડેલી હોય છે. ઈમેલમાં ગ્રાહકોની કોઈ વિગત હોતી નથી.',
  'There is no verified email on your account, so the backup is kept on this phone instead: the app asks you to save it the next time it is open.':
    'તમારા એકાઉન્ટમાં કોઈ વેરિફાઈ કરેલો ઈમેલ નથી, તેથી બેકઅપ આ ફોન પર જ રહે છે: આગલી વાર ઍપ ખૂલશે ત્યારે એ સેવ કરવાનું કહેશે.',
  'Times are India time. Days go up to the 28th so every month has one.':
    'સમય ભારતનો છે. તારીખ 28 સુધી છે, જેથી દર મહિને આવે.',
  'Next backup: {0}': 'આગલો બેકઅપ: {0}',
  'Your shop, and a copy you keep': 'તમારી દુકાન, અને તમારી પાસે રહેતી કૉપી',
  'ON KELMORA SERVERS': 'Kelmora ના સર્વર પર',
  'SCHEDULED BACKUP': 'નક્કી સમયનો બેકઅપ',
  'A COPY YOU KEEP': 'તમારી પાસે રહેતી કૉપી',
  'SNAPSHOTS ON THE SERVER': 'સર્વર પર સ્નેપશૉટ',
  'GOOGLE DRIVE': 'Google Drive',
  'GETTING YOUR SHOP BACK': 'તમારી દુકાન પાછી મેળવવી',
  'On a new or reset phone, install Orvanta and sign in with the same account. Your items, customers and bills come back on their own — there is no button to press and nothing to restore by hand.':
    'નવા કે રીસેટ કરેલા ફોન પર Orvanta ઇન્સ્ટોલ કરો અને એ જ એકાઉન્ટથી સાઇન ઇન કરો. તમારા આઇટમ, ગ્રાહક અને બિલ પોતાની મેળે પાછાં આવે છે — કોઈ બટન દબાવવાનું નથી, હાથે કંઈ લાવવાનું નથી.',
  'If something looks missing, tap': 'કંઈ ખૂટતું લાગે, તો ઉપર',
  'Back up now': 'હમણાં બેકઅપ લો',
  'above once you have signal — that both sends up anything waiting and pulls down anything this phone has not seen.':
    'દબાવો, જ્યારે સિગ્નલ હોય — એનાથી જે બાકી છે એ ઉપર જાય છે અને જે આ ફોને જોયું નથી એ આવી જાય છે.',
  'Moving from another billing app? Menu › Bring in my old shop.':
    'બીજી બિલિંગ ઍપમાંથી આવો છો? મેનુ › મારી જૂની દુકાન લાવો.',
  'Send a copy of your items and customers to yourself — on WhatsApp, Drive or email. Keep it somewhere that is not this phone, because the phone is the thing that gets lost.':
    'તમારા આઇટમ અને ગ્રાહકોની એક કૉપી પોતાને મોકલો — WhatsApp, Drive કે ઈમેલ પર. એને આ ફોનથી અલગ ક્યાંક રાખો, કારણ કે ખોવાય છે તો ફોન જ.',
  'A backup holds names, codes, prices and GST. Stock, barcodes, boxes and purchase prices are not in it.':
    'બેકઅપમાં નામ, કોડ, ભાવ અને GST છે. સ્ટોક, બારકોડ, બોક્સ અને ખરીદ ભાવ તેમાં નથી.',
  'A backup holds names, phones and GSTINs. Addresses, credit limits and what anybody owes are not in it.':
    'બેકઅપમાં નામ, ફોન અને GSTIN છે. સરનામું, ઉધાર મર્યાદા અને કોની પાસે કેટલું બાકી છે તે તેમાં નથી.',
  'Send a backup file': 'બેકઅપ ફાઇલ મોકલો',
  'This is the one to keep — it holds your items and your customers in one file, and Bring in my old shop reads it back. Your bills are not in it; those come back from your account when you sign in.':
    'આ જ ફાઇલ સાચવીને રાખો — એમાં તમારા આઇટમ અને ગ્રાહક એકસાથે છે, અને "મારી જૂની દુકાન લાવો" એને પાછી વાંચે છે. એમાં બિલ નથી; એ સાઇન ઇન કરો ત્યારે તમારા એકાઉન્ટમાંથી આવે છે.',
  'Items as a sheet': 'આઇટમની શીટ',
  'Customers as a sheet': 'ગ્રાહકોની શીટ',
  'Sheets open in Excel, so you can read your own shop without us in the middle. Prices are in rupees. These come back in too, one list at a time — the backup file above is simply both lists at once.':
    'શીટ Excel માં ખૂલે છે, જેથી તમે તમારી દુકાન અમારા વગર પણ જોઈ શકો. ભાવ રૂપિયામાં છે. આ પણ પાછી આવી શકે છે, એક વારમાં એક લિસ્ટ — ઉપરની બેકઅપ ફાઇલમાં બંને લિસ્ટ એકસાથે છે.',
  'Your account cannot see the Drive backup. The owner can.':
    'તમારું એકાઉન્ટ Drive બેકઅપ જોઈ શકતું નથી. માલિક જોઈ શકે છે.',
  'The Drive backup needs a connection to check or change.':
    'Drive બેકઅપ જોવા કે બદલવા માટે ઇન્ટરનેટ જોઈએ.',
  'Not connected — add your key. Orvanta has not switched on Google Drive backup on the server yet.':
    'જોડાયેલું નથી — તમારો કોડ ઉમેરો. Orvanta એ સર્વર પર Google Drive બેકઅપ હજી ચાલુ કર્યો નથી.',
  'Disconnect Google Drive?': 'Google Drive કાઢી નાખવું?',
  'Daily backups to Drive stop. The files already in your Drive stay there.':
    'Drive પર રોજનો બેકઅપ બંધ થશે. તમારા Drive માં જે ફાઇલો છે એ ત્યાં જ રહેશે.',
  'Back up to Drive now': 'હમણાં Drive પર બેકઅપ લો',
  'Disconnect Google Drive': 'Google Drive કાઢી નાખો',
  'Keep a copy of your shop in your own Google Drive, backed up every day on its own.':
    'તમારી દુકાનની કૉપી તમારા પોતાના Google Drive માં રાખો, દરરોજ પોતાની મેળે બેકઅપ.',
  'Connect Google Drive': 'Google Drive જોડો',
  'The owner can connect it.': 'એ માલિક જોડી શકે છે.',
  'Finish on the Google page, then come back here.': 'Google ના પેજ પર પૂરું કરો, પછી અહીં પાછા આવો.',
  'Connected{0}': 'જોડાયેલું છે{0}',
  'Last backup {0}. A new one goes to the {1} folder every day.':
    'છેલ્લો બેકઅપ {0}. દરરોજ એક નવો {1} ફોલ્ડરમાં જાય છે.',
  'No backup yet. One goes to the {0} folder every day.':
    'હજી કોઈ બેકઅપ નથી. દરરોજ એક {0} ફોલ્ડરમાં જાય છે.',
  'Bringing it in…': 'લાવી રહ્યા છીએ…',
  'Restore…': 'પાછું લાવો…',
  'Only the owner can restore a snapshot.': 'સ્નેપશૉટ ફક્ત માલિક પાછો લાવી શકે છે.',
  'Your password, to confirm': 'ખાતરી માટે તમારો પાસવર્ડ',
  'First see what this snapshot would bring back. Nothing is changed by looking.':
    'પહેલાં જુઓ કે આ સ્નેપશૉટ શું પાછું લાવશે. જોવાથી કંઈ બદલાતું નથી.',
  'Preview restore': 'જુઓ શું પાછું આવશે',
  'Nothing to restore — everything in this snapshot is already here.':
    'પાછું લાવવાનું કંઈ નથી — આ સ્નેપશૉટનું બધું અહીં પહેલેથી છે.',
  '{0} missing record{1} would be added back.': '{0} ખૂટતા રેકોર્ડ{1} પાછા ઉમેરાશે.',
  '{0}: {1} to add, {2} already here (left alone)': '{0}: {1} ઉમેરાશે, {2} પહેલેથી છે (એમ જ રહેશે)',
  '{0} ({1}) not restored — {2}': '{0} ({1}) પાછાં નહીં આવે — {2}',
  'Bills that would come back as read-only old bills: {0}, {1} in all, of which {2} was still owed. Each keeps its own number and date, is not counted in GST returns again and cannot be edited.':
    'જૂનાં બિલ તરીકે પાછાં આવશે: {0} બિલ, કુલ {1}, જેમાં {2} બાકી હતા. દરેક બિલનો નંબર અને તારીખ એ જ રહે છે, GST રિટર્નમાં ફરી ગણાતું નથી અને બદલી શકાતું નથી.',
  'This confirmation expires at {0}. A fresh snapshot is taken before anything is added.':
    'આ {0} વાગ્યા સુધી ચાલશે. કંઈ પણ ઉમેરતાં પહેલાં નવો સ્નેપશૉટ લેવાય છે.',
  'Every week': 'દર અઠવાડિયે',
  'How often': 'કેટલી વાર',
  'On day': 'મહિનાની તારીખ',
  At: 'સમય',
  'Only the owner can take a server snapshot.': 'સર્વરનો સ્નેપશૉટ ફક્ત માલિક લઈ શકે છે.',
  'Your account cannot see server snapshots. The owner can.':
    'તમારું એકાઉન્ટ સર્વરના સ્નેપશૉટ જોઈ શકતું નથી. માલિક જોઈ શકે છે.',
  'Server snapshots need a connection. Reconnect to take one or see the list.':
    'સર્વરના સ્નેપશૉટ માટે ઇન્ટરનેટ જોઈએ. લેવા કે લિસ્ટ જોવા માટે ઇન્ટરનેટ ચાલુ કરો.',
  'A sealed copy of your customers, items, bills and payments, taken on the server right now and kept there. Take one before a big change — a price update, an import, closing a year.':
    'તમારા ગ્રાહક, આઇટમ, બિલ અને ચુકવણીની પાકી કૉપી, જે હમણાં સર્વર પર બને છે અને ત્યાં જ રહે છે. કોઈ મોટા ફેરફાર પહેલાં લો — ભાવ બદલવા, ઇમ્પોર્ટ, વર્ષ બંધ કરવું.',
  'Take a snapshot now': 'હમણાં સ્નેપશૉટ લો',
  'No snapshots yet': 'હજી કોઈ સ્નેપશૉટ નથી',
  'Take one above; it will be listed here with what it holds.':
    'ઉપરથી એક લો; એ અહીં દેખાશે, અને એમાં શું છે એ પણ.',
  'Restoring from a snapshot only adds back what is missing, never overwrites, and asks for your password. Only the owner can restore.':
    'સ્નેપશૉટમાંથી ફક્ત એ જ પાછું ઉમેરાય છે જે ખૂટે છે, કંઈ બદલાતું નથી, અને તમારો પાસવર્ડ પુછાય છે. પાછું ફક્ત માલિક લાવી શકે છે.',
  'Bills that are gone come back as read-only old bills, not counted in GST returns again. Payments come back only inside the bill they were paid on.':
    'જે બિલ જતાં રહ્યાં છે એ જૂનાં બિલ તરીકે પાછાં આવે છે, ફક્ત જોવા માટે, અને GST રિટર્નમાં ફરી ગણાતાં નથી. ચુકવણી ફક્ત એના બિલની સાથે પાછી આવે છે.',
  'Each snapshot is kept for {0} days, then removed. It holds everything in your business: parties, items, bills, payments and settings.':
    'દરેક સ્નેપશૉટ {0} દિવસ રહે છે, પછી કાઢી નખાય છે. એમાં તમારા બિઝનેસનું બધું છે: પાર્ટી, આઇટમ, બિલ, ચુકવણી અને સેટિંગ.',
  '{0} · before a restore': '{0} · પાછું લાવતાં પહેલાં',
  '{0} · kept until {1}': '{0} · {1} સુધી રહેશે',
  'Restore from this…': 'આમાંથી પાછું લાવો…',
  '{0} items · {1} customers · {2} bills are held on Kelmora servers in Mumbai and come back automatically if you sign in on a new phone. Nothing here needs doing — this is what the app does every time it has signal.':
    '{0} આઇટમ · {1} ગ્રાહક · {2} બિલ મુંબઈમાં Kelmora ના સર્વર પર છે અને નવા ફોન પર સાઇન ઇન કરતાં જ પોતાની મેળે આવી જાય છે. અહીં કંઈ કરવાનું નથી — સિગ્નલ મળતાં જ ઍપ આ જાતે કરે છે.',
  'This phone has nothing to share files with. Install WhatsApp, Drive or Gmail and try again.':
    'આ ફોનમાં ફાઇલ મોકલવા માટે કોઈ ઍપ નથી. WhatsApp, Drive કે Gmail ઇન્સ્ટોલ કરીને ફરી પ્રયાસ કરો.',
  'Something went wrong writing the file.{0}': 'ફાઇલ બનાવવામાં ગડબડ થઈ.{0}',
  'Only the owner can change the Drive backup.': 'Drive બેકઅપ ફક્ત માલિક બદલી શકે છે.',
  'Backed up to your Drive.': 'તમારા Drive પર બેકઅપ થઈ ગયો.',
  'Kelmora backup': 'Kelmora બેકઅપ',
  'Menu › Backup & restore › Send a backup file.': 'મેનુ › બેકઅપ અને રીસ્ટોર › બેકઅપ ફાઇલ મોકલો.',
  'Vyapar → Reports → Item/Party list → Excel, then save it as CSV.':
    'Vyapar → રિપોર્ટ → આઇટમ/પાર્ટી લિસ્ટ → Excel, પછી CSV માં સેવ કરો.',
  'myBillBook → Items / Parties → Download → Excel, then save as CSV.':
    'myBillBook → આઇટમ / પાર્ટી → ડાઉનલોડ → Excel, પછી CSV માં સેવ કરો.',
  'Marg/Busy → Export → Item Master / Ledger Master → CSV or Excel.':
    'Marg/Busy → એક્સપોર્ટ → આઇટમ માસ્ટર / લેજર માસ્ટર → CSV કે Excel.',
  'Tally → Display → List of Accounts → Export → CSV (not XML).':
    'Tally → ડિસ્પ્લે → એકાઉન્ટની લિસ્ટ → એક્સપોર્ટ → CSV (XML નહીં).',

  'No HSN, and no default set': 'HSN નથી, અને બધા માટે પણ આપ્યો નથી',

  'No price': 'ભાવ નથી',

  'Stock cannot be below zero - leave it blank or put 0':
    'સ્ટોક શૂન્યથી ઓછો ન હોઈ શકે - ખાલી રાખો કે 0 નાખો',
  'A service keeps no stock - leave the stock blank for this row':
    'સર્વિસનો સ્ટોક હોતો નથી - આ લાઇનમાં સ્ટોક ખાલી રાખો',
  'No GST rate, and no default set': 'GST દર નથી, અને બધા માટે પણ આપ્યો નથી',

  'No item name in this row': 'આ લાઇનમાં આઇટમનું નામ નથી',
  'Already in your shop': 'તમારી દુકાનમાં પહેલેથી છે',
  'Same name as an earlier row': 'ઉપરની કોઈ લાઇન જેવું જ નામ',
  '(no name)': '(નામ નથી)',
  '"{0}" is not in your items, so this size has nothing to belong to':
    '"{0}" તમારા આઇટમમાં નથી, તેથી આ સાઇઝ કોઈની સાથે જોડાતી નથી',
  'No customer name in this row': 'આ લાઇનમાં ગ્રાહકનું નામ નથી',
  'Already in your customers': 'તમારા ગ્રાહકોમાં પહેલેથી છે',
  'Nothing to bring in': 'લાવવાનું કંઈ નથી',
  'That backup file has no items and no customers in it.': 'એ બેકઅપ ફાઇલમાં આઇટમ નથી, ગ્રાહક પણ નથી.',
  'This file was written by a newer version of the app (backup format {0}). Update Orvanta on this phone, then bring it in again.':
    'આ ફાઇલ ઍપના નવા વર્ઝનથી બની છે (બેકઅપ ફોર્મેટ {0}). આ ફોન પર Orvanta અપડેટ કરો, પછી એને લાવો.',
  'That backup is from a newer Orvanta': 'એ બેકઅપ નવા Orvanta નો છે',
  'Nothing has been changed.': 'કંઈ બદલાયું નથી.',
  'That file has no rows under its headings. Export it again from your old app as CSV.':
    'એ ફાઇલમાં હેડિંગની નીચે કોઈ લાઇન નથી. તમારી જૂની ઍપમાંથી ફરી CSV માં કાઢો.',
  'Could not open that file': 'એ ફાઇલ ખૂલી નહીં',
  'Try a different file.': 'બીજી ફાઇલ પસંદ કરો.',
  'Your items and customers, from a file': 'તમારા આઇટમ અને ગ્રાહક, એક ફાઇલમાંથી',
  'Choose a CSV file of another billing app, one of your own sheets, or a backup file. It works without the internet, and nothing is saved before you say so.':
    'બીજી બિલિંગ ઍપની CSV ફાઇલ, તમારી કોઈ શીટ કે બેકઅપ ફાઇલ પસંદ કરો. એ ઇન્ટરનેટ વગર ચાલે છે, અને તમે કહો એ પહેલાં કંઈ સેવ થતું નથી.',
  'Choose another file': 'બીજી ફાઇલ પસંદ કરો',
  'This looks like a file of {0}.': 'આ {0} ની ફાઇલ લાગે છે.',
  'They are added to this phone and go up to your Orvanta account on the next sync. ':
    'એ આ ફોન પર ઉમેરાશે અને આગલા સિંકમાં તમારા Orvanta એકાઉન્ટમાં જશે. ',
  'Anything with a name you already have was left out of this count, so nothing in your ':
    'જેનું નામ તમારી પાસે પહેલેથી છે એ આ ગણતરીમાં નથી, તેથી તમારી ',
  'shop is changed or duplicated.': 'દુકાનમાં ન કંઈ બદલાશે, ન બેવડાશે.',
  'Bring in {0} {1}?': '{0} {1} લાવવા?',
  'Bring them in': 'એમને લાવો',
  'Bring in {0} {1}': '{0} {1} લાવો',
  '{0} of {1} saved…': '{1} માંથી {0} સેવ થયા…',
  '{0} came in.': '{0} આવી ગયા.',
  '{0} came in, {1} did not. The first reason: {2}': '{0} આવી ગયા, {1} ન આવ્યા. પહેલું કારણ: {2}',
  'Backups kept on this phone': 'આ ફોન પર રાખેલા બેકઅપ',
  'They hold your items and customers. Your bills are not in them.':
    'એમાં તમારા આઇટમ અને ગ્રાહક છે. બિલ એમાં નથી.',
  'How to get the file': 'ફાઇલ કેવી રીતે કાઢવી',
  'Columns in your file': 'તમારી ફાઇલની કૉલમ',
  'not in file': 'ફાઇલમાં નથી',
  'Where a row says nothing': 'જ્યાં લાઇનમાં કંઈ લખ્યું ન હોય',
  'Some rows have none. One typed here is used for all of them.':
    'કેટલીક લાઇનમાં એ નથી. અહીં લખેલો એ બધી પર લાગશે.',
  'The prices in the file include GST': 'ફાઇલના ભાવમાં GST સામેલ છે',
  '{0} left out': '{0} છોડી દીધા',
  'These come in without their GSTIN, which is not a valid one':
    'આ GSTIN વગર આવશે, કારણ કે એ સાચો નથી',
  '…and {0} more.': '…અને બીજાં {0}.',
  'Items with two GST rates on one code': 'એક જ કોડ પર બે GST દરવાળા આઇટમ',
  'Choose the right one now, or leave it and answer later on the item. Until answered, the rate in your file is kept.':
    'સાચો દર હમણાં પસંદ કરો, કે પછી આઇટમ પર પસંદ કરો. ત્યાં સુધી તમારી ફાઇલનો દર રહેશે.',
  'Have a look at these GST rates': 'આ GST દર જોઈ લો',
  'Their HSN code has more than one GST rate. They come in at the rate shown here: where another one fits, change it on the item.':
    'એમના HSN કોડ પર એકથી વધારે GST દર છે. એ અહીં બતાવેલા દરે આવે છે: જ્યાં બીજો દર સાચો હોય, ત્યાં આઇટમમાં બદલો.',
  'Not in the GST rate book': 'GST દરની ચોપડીમાં નથી',
  'These keep the rate in your file. Your CA is asked to confirm each one.':
    'આમનો દર તમારી ફાઇલવાળો જ રહેશે. દરેક માટે તમારા CA ને પૂછાશે.',
  'Row (the first row under the heading is 1)': 'લાઇન (હેડિંગની નીચેની પહેલી લાઇન 1 છે)',
  'Rate in your file': 'તમારી ફાઇલનો દર',
  'Rate saved': 'સેવ થયેલો દર',
  'GST rates changed to match the law': 'કાયદા પ્રમાણે બદલેલા GST દર',
  'These items are saved at the GST rate the law gives for their code, not the rate in your file.':
    'આ આઇટમ તમારી ફાઇલના દરે નહીં, એમના કોડના કાયદેસર GST દરે સેવ થાય છે.',
  '…and {0} more. Download the list to see them all.':
    '…અને બીજા {0}. બધા જોવા માટે લિસ્ટ ડાઉનલોડ કરો.',
  'Download the GST rate list': 'GST દરની લિસ્ટ ડાઉનલોડ કરો',
  'Could not save that list.': 'એ લિસ્ટ સેવ થઈ નહીં.',
  'Decide later (keep the rate in the file)': 'પછી નક્કી કરો (ફાઇલનો દર રાખો)',
  'Code {0} · {1} items': 'કોડ {0} · {1} આઇટમ',
  'HSN code': 'HSN કોડ',
  'Selling price': 'વેચાણ ભાવ',
  Size: 'સાઇઝ',
  'Choose a file': 'ફાઇલ પસંદ કરો',
  items: 'આઇટમ',
  customers: 'ગ્રાહક',
  'GST rate (%)': 'GST દર (%)',
  'Row {0}:': 'લાઇન {0}:',
  'Item name': 'આઇટમનું નામ',
  Why: 'કેમ',
  '{0} is back.': '{0} પાછું આવી ગયું.',
  '{0} is in your list already. Bring back the deleted one, with its own balance?':
    '{0} તમારી યાદીમાં પહેલેથી છે. કાઢી નાખેલું પણ એની પોતાની બાકી સાથે પાછું લાવવું છે?',
  'Could not restore': 'પાછું આવ્યું નહીં',
  'Customers & suppliers': 'ગ્રાહક અને સપ્લાયર',
  'Nothing deleted': 'કંઈ કાઢી નાખ્યું નથી',
  'Anything you delete lands here first, so getting it back is one tap.':
    'તમે જે કાઢી નાખો એ પહેલાં અહીં આવે છે, જેથી એક ટૅપમાં પાછું મળે.',
  'A deleted item, customer or supplier waits here for {0} days, then it is removed for good. Restore it before then and it comes back exactly as it was; restoring works offline and syncs when you are back. One that a bill still uses stays in your books, as GST law requires, but leaves this list. Bills and payments are never removed.':
    'કાઢી નાખેલો આઇટમ, ગ્રાહક કે સપ્લાયર અહીં {0} દિવસ રહે છે, પછી હંમેશ માટે નીકળી જાય છે. એ પહેલાં પાછો લાવો તો એ જેવો હતો એવો જ પાછો આવે છે; આ ઇન્ટરનેટ વગર પણ ચાલે છે અને ઇન્ટરનેટ આવે ત્યારે સિંક થાય છે. જે કોઈ બિલમાં છે એ GST કાયદા પ્રમાણે તમારા હિસાબમાં રહે છે, પણ આ લિસ્ટમાંથી નીકળી જાય છે. બિલ અને ચુકવણી ક્યારેય નીકળતાં નથી.',
  '{0} · deleted {1}': '{0} · {1} ના રોજ કાઢ્યું',
  'Removed for good on {0}': '{0} ના રોજ હંમેશ માટે નીકળશે',
  '1 day left': '1 દિવસ બાકી',
  '{0} days left': '{0} દિવસ બાકી',
  'Your old business "{0}" is kept safe. Bring it back into this shop?':
    'તમારો જૂનો બિઝનેસ "{0}" સલામત રાખ્યો છે. એને આ દુકાનમાં પાછો લાવવો?',
  'See what is kept': 'જુઓ શું રાખ્યું છે',
  'Hide this': 'આ છુપાવો',
  'Names, phone numbers, addresses and GSTINs': 'નામ, ફોન નંબર, સરનામાં અને GSTIN',
  'Your catalogue with HSN codes, prices and GST rates': 'HSN કોડ, ભાવ અને GST દર સાથે તમારા આઇટમ',
  'Service lines with their SAC codes': 'SAC કોડ સાથે સર્વિસ',
  'Every sales bill with its totals and tax': 'દરેક વેચાણ બિલ, કુલ અને ટેક્સ સાથે',
  'Money received and money paid out': 'મળેલા અને ચૂકવેલા પૈસા',
  'Bill lines': 'બિલની લાઇનો',
  'Every item on every bill, with its GST': 'દરેક બિલનો દરેક આઇટમ, GST સાથે',
  'Purchase bills': 'ખરીદીનાં બિલ',
  'What you bought, from whom, and what is still to pay':
    'શું ખરીદ્યું, કોની પાસેથી, અને કેટલું આપવાનું બાકી છે',
  'What you spent, by category and how it was paid': 'શું ખર્ચ કર્યો, શેના પર અને કેવી રીતે આપ્યો',
  'Stock on hand': 'હાલ સ્ટોકમાં',
  'Quantity and value of every item on your shelf': 'દુકાનમાં રાખેલા દરેક આઇટમનો જથ્થો અને કિંમત',
  Required: 'જરૂરી',
  'Notice updated — please confirm again': 'સૂચના બદલાઈ છે — ફરી હા કહો',
  'Read the Terms of Service': 'સેવાની શરતો વાંચો',
  'Data covered': 'એમાં કઈ માહિતી છે',
  'Shared with': 'કોને અપાય છે',
  'Nobody outside Kelmora': 'Kelmora ની બહાર કોઈને નહીં',
  'Read and agree below': 'નીચે વાંચીને સંમતિ આપો',
  'Switch off: {0}': 'બંધ કરો: {0}',
  'Keep it on': 'ચાલુ રાખો',
  'Delete my business': 'મારો બિઝનેસ કાઢી નાખો',
  'Delete my account': 'મારું એકાઉન્ટ કાઢી નાખો',
  'Only the owner, or an admin the owner allowed, can delete the business.':
    'બિઝનેસ ફક્ત માલિક, કે માલિકે મંજૂરી આપેલો એડમિન કાઢી શકે છે.',
  'Needs an internet connection': 'ઇન્ટરનેટ જોઈએ',
  'This needs the internet. Connect, then come back — nothing has been deleted.':
    'આ માટે ઇન્ટરનેટ જોઈએ. ચાલુ કરીને પાછા આવો — કંઈ કાઢ્યું નથી.',
  'Only the owner, or an admin the owner allowed, can do this. The business is gone for everyone, at once. Here is exactly what happens.':
    'આ ફક્ત માલિક, કે માલિકે મંજૂરી આપેલો એડમિન કરી શકે છે. બિઝનેસ બધા માટે તરત જતો રહે છે. બરાબર શું થાય છે, એ અહીં છે.',
  'This erases you, not your business. Here is exactly what happens.':
    'આનાથી તમે નીકળો છો, તમારો બિઝનેસ નહીં. બરાબર શું થાય છે, એ અહીં છે.',
  'If you only want a copy of your data, go back and tap "Get a copy of my data" first. You do not have to delete anything to get it.':
    'જો તમારે ફક્ત તમારા ડેટાની કૉપી જોઈએ, તો પાછા જઈને પહેલાં "મારા ડેટાની કૉપી લો" દબાવો. એ માટે કંઈ કાઢવું જરૂરી નથી.',
  'Step 1 — get a code': 'પહેલું પગલું — કોડ લો',
  'Send the code again': 'કોડ ફરી મોકલો',
  'Send a code to my email': 'મારા ઈમેલ પર કોડ મોકલો',
  'Cannot get the code?': 'કોડ મળતો નથી?',
  'Contact customer support. They can delete it for you after checking it is really you.':
    'કસ્ટમર સપોર્ટ સાથે વાત કરો. તમે જ છો એ ખાતરી કરીને તેઓ એ કાઢી શકે છે.',
  'Step 2 — confirm': 'બીજું પગલું — ખાતરી કરો',
  'Code from your email': 'ઈમેલમાં આવેલો કોડ',
  'Code sent to your mobile number': 'મોબાઇલ પર આવેલો કોડ',
  'Type the business name to confirm: {0}': 'ખાતરી માટે બિઝનેસનું નામ લખો: {0}',
  'Your name, phone number and email address': 'તમારું નામ, ફોન નંબર અને ઈમેલ',
  'Your password, app-lock PIN and two-step login': 'તમારો પાસવર્ડ, ઍપ-લૉક PIN અને ટુ-સ્ટેપ લૉગિન',
  'Every signed-in device, including this one': 'સાઇન ઇન કરેલું દરેક ડિવાઇસ, આ પણ',
  'Your access to every business you were part of': 'જે બિઝનેસમાં તમે હતા, એ બધામાં તમારો પ્રવેશ',
  'Every bill, payment and record in your businesses': 'તમારા બિઝનેસનું દરેક બિલ, ચુકવણી અને રેકોર્ડ',
  'What you made stays, shown as "Deleted User"': 'તમે જે બનાવ્યું એ રહે છે, "ડિલીટેડ યુઝર" નામથી',
  'If you are the only owner of a business, delete its business data first or make another team member an owner — then delete your account':
    'જો કોઈ બિઝનેસના એકલા માલિક તમે છો, તો પહેલાં એનો ડેટા કાઢો કે ટીમમાં બીજા કોઈને માલિક બનાવો — પછી તમારું એકાઉન્ટ કાઢો',
  'The business disappears for you and every team member':
    'બિઝનેસ તમારા અને ટીમની દરેક વ્યક્તિ માટે જતો રહે છે',
  'Every device signed in to it is cut off': 'એમાં સાઇન ઇન કરેલું દરેક ડિવાઇસ બહાર થઈ જાય છે',
  "Your login and your team's logins are erased. Anyone who also works in another shop on Orvanta only loses this shop":
    'તમારું અને તમારી ટીમનું લૉગિન ભૂંસાઈ જાય છે. જે Orvanta પર બીજી દુકાનમાં પણ કામ કરે છે, એની ફક્ત આ દુકાન જાય છે',
  'Your books are packed into a private, encrypted archive in India, one sealed file for each financial year. Nobody can open or change it':
    'તમારો હિસાબ ભારતમાં એક ખાનગી, બંધ આર્કાઇવમાં રખાય છે, દરેક વર્ષની એક સીલ કરેલી ફાઇલ. એને કોઈ ખોલી કે બદલી શકતું નથી',
  "A mandi's records are kept for 8 years after the due date of each year's annual return, the longest period any rule asks for. After that the archive is erased automatically":
    'માર્કેટ યાર્ડના રેકોર્ડ દરેક વર્ષના વાર્ષિક રિટર્નની છેલ્લી તારીખ પછી 8 વર્ષ સુધી રહે છે, જે કોઈ પણ નિયમનો સૌથી લાંબો સમય છે. એ પછી આર્કાઇવ પોતાની મેળે ભૂંસાઈ જાય છે',
  "GST law needs the records kept for 72 months after the due date of each year's annual return. After that the archive is erased automatically":
    'GST કાયદા પ્રમાણે રેકોર્ડ દરેક વર્ષના વાર્ષિક રિટર્નની છેલ્લી તારીખ પછી 72 મહિના સુધી રાખવા પડે છે. એ પછી આર્કાઇવ પોતાની મેળે ભૂંસાઈ જાય છે',
  'Income-tax law asks for the books for six years from the end of the assessment year, about 3 months later. Your records are kept until the later of the two dates. Only what is not tied to a bill or register (marketing contacts, unused customers, old logs, voice files) can be erased sooner.':
    'ઇન્કમ ટેક્સ કાયદામાં હિસાબ આકારણી વર્ષ પૂરું થયા પછી છ વર્ષ સુધી જોઈએ, એટલે લગભગ 3 મહિના વધુ. તમારા રેકોર્ડ બેમાંથી પછીની તારીખ સુધી રહે છે. જે કોઈ બિલ કે રજિસ્ટર સાથે જોડાયેલું નથી (માર્કેટિંગના નંબર, બિલ વગરના ગ્રાહક, જૂના લૉગ, અવાજની ફાઇલો) એ જ વહેલું ભૂંસાઈ શકે છે.',
  'Your GSTIN and email are free again once your archive is sealed, not at once, for a new start':
    'આર્કાઇવ સીલ થયા પછી તમારો GSTIN અને ઈમેલ નવી શરૂઆત માટે ફરી છૂટા થાય છે, તરત નહીં',
  'Until it is erased, you can ask Kelmora support to bring the old business back into a new shop: Menu › Bring back my old business':
    'ભૂંસાય એ પહેલાં તમે Kelmora સપોર્ટને જૂનો બિઝનેસ નવી દુકાનમાં પાછો લાવવાનું કહી શકો છો: મેનુ › મારો જૂનો બિઝનેસ પાછો લાવો',
  'Erased straight away': 'તરત ભૂંસાઈ જાય છે',
  'Not touched': 'જેવું છે એવું રહે છે',
  'Gone straight away': 'તરત જતું રહે છે',
  'Kept safe in a private archive': 'ખાનગી આર્કાઇવમાં સલામત',
  'Your account is not allowed to read this, so it cannot be exported. Ask the shop ':
    'તમારા એકાઉન્ટને આ જોવાની મંજૂરી નથી, તેથી ફાઇલ બની શકતી નથી. દુકાનના ',
  'owner to send it to you.': 'માલિકને કહો કે તમને મોકલી આપે.',
  'Something went wrong.': 'કંઈક ગરબડ થઈ.',
  'There is nothing here yet, so the file would be empty.': 'અહીં હજી કંઈ નથી, તેથી ફાઇલ ખાલી હશે.',
  'This phone has no app to send the file to. Try again after installing WhatsApp, ':
    'આ ફોનમાં ફાઇલ મોકલવા માટે કોઈ ઍપ નથી. ફરી પ્રયાસ કરો, પહેલાં ઇન્સ્ટોલ કરો: WhatsApp, ',
  'Drive or email.': 'Drive કે ઈમેલ.',
  'Something went wrong writing the file.': 'ફાઇલ બનાવવામાં ગરબડ થઈ.',
  'Get a copy of my data': 'મારા ડેટાની કૉપી લો',
  'A spreadsheet you can open anywhere, or send to yourself. It is yours, and you do not have to be leaving to ask for it.':
    'એક શીટ જે ક્યાંય પણ ખૂલે છે, કે પોતાને મોકલી શકાય છે. એ તમારી છે, અને એ લેવા માટે ઍપ છોડવી જરૂરી નથી.',
  'Delete my account or my business': 'મારું એકાઉન્ટ કે મારો બિઝનેસ કાઢી નાખો',
  'Both are in My Account, and both explain exactly what happens first':
    'બંને મારું એકાઉન્ટ માં છે, અને બંને પહેલાં કહે છે કે બરાબર શું થશે',
  'Your privacy and your account.': 'તમારી પ્રાઇવસી અને તમારું એકાઉન્ટ.',
  Privacy: 'પ્રાઇવસી',
  'Your choices, the full privacy policy, and what each choice switches off':
    'તમારી પસંદ, આખી પ્રાઇવસી પૉલિસી, અને દરેક પસંદથી શું બંધ થાય છે',
  'Erases you, not your business. The bills and records you made stay. Needs the internet.':
    'આનાથી તમે નીકળો છો, બિઝનેસ નહીં. તમે બનાવેલાં બિલ અને રેકોર્ડ રહે છે. ઇન્ટરનેટ જોઈએ.',
  'Delete my account…': 'મારું એકાઉન્ટ કાઢી નાખો…',
  'Only the owner, or an admin the owner allowed. The business is gone for everyone at once. Your books are kept in a private, encrypted archive until the law allows them to be erased, and you can ask support to bring them back.':
    'ફક્ત માલિક, કે માલિકે મંજૂરી આપેલો એડમિન. બિઝનેસ બધા માટે તરત જતો રહે છે. તમારો હિસાબ એક ખાનગી, બંધ આર્કાઇવમાં રહે છે જ્યાં સુધી કાયદો એ ભૂંસવા ન દે, અને તમે સપોર્ટને એ પાછો લાવવાનું કહી શકો છો.',
  'Delete my business…': 'મારો બિઝનેસ કાઢી નાખો…',
  'Run a second shop under this login. You answer the same questions and agree to the same terms as when you signed up, and the app switches to the new business. Its numbering, items and customers start fresh.':
    'આ જ લૉગિનથી બીજી દુકાન ચલાવો. એ જ સવાલ અને એ જ શરતો છે જે શરૂઆતમાં હતી, અને ઍપ નવા બિઝનેસ પર જાય છે. એના નંબર, આઇટમ અને ગ્રાહક નવેસરથી શરૂ થાય છે.',
  'Add another business…': 'બીજો બિઝનેસ ઉમેરો…',
  'Join another business': 'બીજા બિઝનેસમાં જોડાઓ',
  'Paste the invitation link a shop owner sent you. You join with the role they chose, and the app switches to that business.':
    'દુકાનના માલિકે મોકલેલી આમંત્રણની લિંક અહીં નાખો. તમે એમણે પસંદ કરેલા કામ સાથે જોડાઓ છો, અને ઍપ એ બિઝનેસ પર જાય છે.',
  'Could not send the request': 'અરજી મોકલી શકાઈ નહીં',
  'Bring it back into this shop?': 'એને આ દુકાનમાં પાછો લાવવો?',
  'Kelmora support checks your request first. Once approved, your categories, items, services, parties and old bills come back into this shop. The old bills are read-only.':
    'Kelmora સપોર્ટ પહેલાં તમારી અરજી જુએ છે. મંજૂર થયા પછી તમારી કેટેગરી, આઇટમ, સર્વિસ, પાર્ટી અને જૂનાં બિલ આ દુકાનમાં પાછાં આવે છે. જૂનાં બિલ ફક્ત જોઈ શકાય છે.',
  'Ask support': 'સપોર્ટને કહો',
  'When a business is deleted, its books are packed into a private, encrypted archive in India and kept until the law allows them to be erased. Until then you can ask Kelmora support to bring the old business back into this shop.':
    'જ્યારે કોઈ બિઝનેસ નીકળે છે, એનો હિસાબ ભારતમાં એક ખાનગી, બંધ આર્કાઇવમાં રખાય છે, જ્યાં સુધી કાયદો એ ભૂંસવા ન દે. ત્યાં સુધી તમે Kelmora સપોર્ટને જૂનો બિઝનેસ આ દુકાનમાં પાછો લાવવાનું કહી શકો છો.',
  'Only the owner of this shop can ask for an old business back.':
    'જૂનો બિઝનેસ પાછો લાવવાનું ફક્ત આ દુકાનના માલિક કહી શકે છે.',
  'This needs the internet. Connect, then come back — nothing has changed.':
    'આ માટે ઇન્ટરનેટ જોઈએ. ચાલુ કરીને પાછા આવો — કંઈ બદલાયું નથી.',
  'the archive': 'આર્કાઇવ',
  'No deleted business of yours is waiting in the archive.': 'આર્કાઇવમાં તમારો કોઈ કાઢેલો બિઝનેસ નથી.',
  'Deleted on': 'કાઢ્યાની તારીખ',
  'Years available': 'કયાં વર્ષોનું છે',
  'Kept until': 'ક્યાં સુધી રહેશે',
  'Ask to bring it back into this shop': 'એને આ દુકાનમાં પાછો લાવવાનું કહો',
  'You agreed to version {0}.': 'તમે વર્ઝન {0} પર સંમતિ આપી છે.',
  'You can now agree.': 'હવે તમે સંમતિ આપી શકો છો.',
  'Your choices, and the full privacy policy. Every change is recorded with the time and the notice you saw.':
    'તમારી પસંદ, અને આખી પ્રાઇવસી પૉલિસી. દરેક ફેરફાર સમય અને તમે જોયેલી સૂચના સાથે લખાય છે.',
  'Your choices': 'તમારી પસંદ',
  'Your data': 'તમારો ડેટા',
  'Chat with us on WhatsApp': 'WhatsApp પર અમારી સાથે વાત કરો',
  'Call us': 'અમને ફોન કરો',
  'Delete your account?': 'તમારું એકાઉન્ટ કાઢી નાખવું?',
  'This cannot be undone. You will be signed out and you will not be able to sign in again with this email.':
    'આ પાછું નહીં થાય. તમે સાઇન આઉટ થઈ જશો અને આ ઈમેલથી ફરી સાઇન ઇન નહીં કરી શકો.',
  'Keep my account': 'મારું એકાઉન્ટ રહેવા દો',
  'Could not delete the account': 'એકાઉન્ટ નીકળ્યું નહીં',
  "Delete this business's data?": 'આ બિઝનેસનો ડેટા કાઢી નાખવો?',
  'The business disappears for everyone, now. Your books go into a private archive, and your login is erased unless it opens another shop, too. Only support can bring the books back into a new shop.':
    'બિઝનેસ હમણાં જ બધા માટે જતો રહેશે. તમારો હિસાબ ખાનગી આર્કાઇવમાં જાય છે. તમારું લૉગિન પણ ભૂંસાઈ જાય છે, જો એનાથી બીજી કોઈ દુકાન ન ખૂલતી હોય. હિસાબને નવી દુકાનમાં ફક્ત સપોર્ટ પાછો લાવી શકે છે.',
  'Keep the business': 'બિઝનેસ રહેવા દો',
  'Could not delete the business data': 'બિઝનેસનો ડેટા નીકળ્યો નહીં',
  'The connection dropped before it was done. Nothing has been deleted: try again.':
    'કામ થાય એ પહેલાં ઇન્ટરનેટ ગયું. કંઈ કાઢ્યું નથી: ફરી પ્રયાસ કરો.',
  'The connection dropped, so this is not confirmed. When you are online again, this phone shows whether it was deleted.':
    'ઇન્ટરનેટ ગયું, તેથી આ પાકું નથી. ઇન્ટરનેટ આવે ત્યારે આ ફોન બતાવશે કે નીકળ્યું કે નહીં.',
  'Code sent': 'કોડ મોકલી દીધો',
  'We sent a 6-digit code to the email address on your account. It works once, for this action only.':
    'તમારા એકાઉન્ટના ઈમેલ પર 6 આંકડાનો કોડ મોકલ્યો છે. એ એક જ વાર, ફક્ત આ જ કામ માટે ચાલે છે.',
  'Could not send the code': 'કોડ મોકલી શકાયો નહીં',
  'Your account is deleted': 'તમારું એકાઉન્ટ નીકળી ગયું',
  'Your name, phone number and email have been erased. The records you made stay in the business.':
    'તમારું નામ, ફોન નંબર અને ઈમેલ ભૂંસાઈ ગયાં છે. તમે બનાવેલા રેકોર્ડ બિઝનેસમાં રહે છે.',
  'This phone holds {0} bill(s) and {1} other record(s) that could not be sent. They will be lost.':
    'આ ફોન પર {0} બિલ અને {1} બીજા રેકોર્ડ છે જે મોકલી શકાયા નથી. એ જતા રહેશે.',

  'The GST rates are those of the law.': 'GST દર કાયદા પ્રમાણે બરાબર છે.',
  'The GST rates could not be compared. Try again, or go on without it.':
    'GST દર સરખાવી શકાયા નહીં. ફરી પ્રયાસ કરો, કે એના વગર આગળ વધો.',
  'Compare the GST rates with the law': 'GST દર કાયદા સાથે સરખાવો',
  'Download this list': 'આ લિસ્ટ ડાઉનલોડ કરો',
  'Bills whose lines do not come to their total': 'બિલ જેની લાઇનોનો સરવાળો કુલ સાથે મળતો નથી',
  'Entries in the books whose two sides differ': 'હિસાબની એન્ટ્રી જેની બે બાજુ સરખી નથી',
  'Items without a valid HSN code': 'આઇટમ જેનો HSN કોડ સાચો નથી',
  'Suppliers who charged GST, without a GSTIN to claim it with':
    'સપ્લાયર જેમણે GST લીધો, પણ જેમનો GSTIN નથી',
  'Items without a GST rate': 'આઇટમ જેનો GST દર નથી',
  'Items without a sale price': 'આઇટમ જેનો વેચાણ ભાવ નથી',
  'Items that share their barcode with another one': 'આઇટમ જેનો બારકોડ બીજી આઇટમનો પણ છે',
  'Items of which more was sold than ever came in': 'આઇટમ જે આવી તેના કરતાં વધુ વેચાઈ',
  'Party group': 'પાર્ટી ગ્રુપ',
  Service: 'સર્વિસ',
  'Price list': 'ભાવ યાદી',
  'Legal name': 'GST માં લખેલું નામ',
  'Address line 2': 'સરનામાની બીજી લાઇન',
  'Credit limit in paise (advanced)': 'ઉધારની મર્યાદા પૈસામાં (ઍડવાન્સ્ડ)',
  'Credit days': 'ઉધારના દિવસ',
  'Whose balance (Dr: they owe you, Cr: you owe them)':
    'બાકી કોની (Dr: એમની પાસેથી લેવાના, Cr: એમને આપવાના)',
  'They owe you (₹)': 'એમની પાસેથી લેવાના (₹)',
  'You owe them (₹)': 'એમને આપવાના (₹)',
  'Opening balance (₹) — supplier: you owe, customer: owed to you':
    'શરૂઆતની બાકી (₹) — સપ્લાયર: તમારે આપવાના, ગ્રાહક: તમારે લેવાના',
  'Opening balance in paise (advanced)': 'શરૂઆતની બાકી પૈસામાં (ઍડવાન્સ્ડ)',
  'SKU / item code': 'SKU / આઇટમ કોડ',
  'Sale price in paise (advanced)': 'વેચાણ ભાવ પૈસામાં (ઍડવાન્સ્ડ)',
  'Purchase price in paise (advanced)': 'ખરીદ ભાવ પૈસામાં (ઍડવાન્સ્ડ)',
  'GST rate in basis points (advanced)': 'GST દર બેસિસ પૉઇન્ટમાં (ઍડવાન્સ્ડ)',
  'MRP in paise (advanced)': 'MRP પૈસામાં (ઍડવાન્સ્ડ)',
  'Other names': 'બીજાં નામ',
  'Pack size': 'પેક સાઇઝ',
  'Track batches (yes / no)': 'બેચ રાખો (હા / ના)',
  'Salt / composition': 'સોલ્ટ / કમ્પોઝિશન',
  'Drug schedule': 'દવાનું શેડ્યૂલ',
  Season: 'સીઝન',
  'For (men / women / kids)': 'કોના માટે (પુરુષ / મહિલા / બાળકો)',
  'Other part nos.': 'બીજા પાર્ટ નં.',
  'Rack / shelf': 'રેક / શેલ્ફ',
  'Stock on hand (becomes the opening stock)': 'હાલનો સ્ટોક (શરૂઆતનો સ્ટોક બનશે)',
  'Expiry date': 'એક્સપાયરી તારીખ',
  'Low-stock level (least to keep on the shelf)': 'ઓછા સ્ટોકની મર્યાદા (ઓછામાં ઓછું આટલું રાખો)',
  'Opening stock was recorded for {0} item.': '{0} આઇટમનો શરૂઆતનો સ્ટોક લખાઈ ગયો.',
  'Opening stock was recorded for {0} items.': '{0} આઇટમનો શરૂઆતનો સ્ટોક લખાઈ ગયો.',
  '{0} will go to the recycle bin.': '{0} રિસાયકલ બિનમાં જશે.',
  '{0} will stay:': '{0} રહેશે:',
  'already on a bill': 'બિલ પર આવી ગયું છે',
  'changed since': 'ત્યાર પછી બદલાયું છે',
  'and {0} more': 'અને બીજા {0}',
  'What is wrong': 'શું ખોટું છે',
  'bring this back': 'આ પાછું લાવવા',
  'Anything removed from your parties or items waits here, and can be put back.':
    'પાર્ટી કે આઇટમમાંથી કાઢી નાખેલું બધું અહીં રહે છે, અને પાછું લાવી શકાય છે.',
  'What a bill or register uses is kept for seven years, as the law asks. The rest is removed after 30 days.':
    'જે કોઈ બિલ કે રજિસ્ટરમાં વપરાય છે તે કાયદા પ્રમાણે સાત વર્ષ રખાય છે. બાકીનું 30 દિવસ પછી કાઢી નખાય છે.',
  'Data tools': 'ડેટા ટૂલ',
  'Check my data': 'મારો ડેટા તપાસો',
  'These tools work on the server copy of your books. Reconnect to use them — to bring in a CSV with no signal, use "Bring in my old shop" instead.':
    'આ ટૂલ સર્વર પરના હિસાબ પર કામ કરે છે. વાપરવા માટે ઇન્ટરનેટ ચાલુ કરો. સિગ્નલ વગર CSV લાવવા "મારી જૂની દુકાન લાવો" પસંદ કરો.',
  'Importing…': 'યાદી આવી રહી છે…',
  '{0} of {1} rows are good{2}': '{1} માંથી {0} લાઇન બરાબર છે{2}',
  ' · {0} have a problem': ' · {0} માં તકલીફ છે',
  'If any row has a problem, nothing is saved until you choose. Fix the file and upload it again, or bring in the good rows now and leave the others out — you can save the list of left-out rows.':
    'કોઈ લાઇનમાં તકલીફ હોય, તો તમે પસંદ ન કરો ત્યાં સુધી કંઈ સેવ થતું નથી. ફાઇલ સુધારીને ફરી પસંદ કરો, અથવા બરાબર લાઇનો હમણાં લાવો અને બાકીની છોડી દો — છૂટેલી લાઇનોની યાદી સેવ કરી શકો છો.',
  'These rows have a problem:': 'આ લાઇનોમાં તકલીફ છે:',
  'Import {0} rows': '{0} લાઇન લાવો',
  'Check the rows': 'લાઇનો તપાસો',
  'Import the {0} good rows and leave out the {1} with a problem':
    'બરાબર {0} લાઇન લાવો, તકલીફવાળી {1} છોડો',
  'Start over': 'પહેલેથી શરૂ કરો',
  '{0} · {1} ROWS · TAP TO CHANGE': '{0} · {1} લાઇન · બદલવા માટે દબાવો',
  '{0} rows were left out. Here is which ones and why.': '{0} લાઇન છોડી દેવાઈ. કઈ અને કેમ, તે અહીં જુઓ.',
  'WHAT ARE YOU BRINGING IN?': 'તમે શું લાવી રહ્યા છો?',
  'Choose a .csv or .xlsx': 'CSV અથવા XLSX પસંદ કરો',
  'Up to 5,000 rows. Vyapar and Tally exports work as they are — map their price column to "{0}" and their tax column to "{1}". Nothing is saved until you press Import.':
    '5,000 લાઇન સુધી. Vyapar અને Tally ની ફાઇલ જેવી છે તેવી ચાલે છે — તેમના ભાવની કૉલમ "{0}" પર અને ટેક્સની કૉલમ "{1}" પર રાખો. લાવવાનું બટન દબાવો ત્યાં સુધી કંઈ સેવ થતું નથી.',
  'Undo this import?': 'આ લાવેલી યાદી પાછી લેવી?',
  'Undo import': 'પાછી લો',
  'Nothing to undo': 'પાછું લેવા જેવું કંઈ નથી',
  'Import undone': 'યાદી પાછી લેવાઈ',
  '{0} moved to the recycle bin.': '{0} રિસાયકલ બિનમાં ગયા.',
  'undo an import': 'લાવેલી યાદી પાછી લેવા',
  'RECENT IMPORTS': 'હમણાં લાવેલી યાદીઓ',
  'An import can be undone for 7 days. Anything already on a bill, or changed since, stays.':
    'લાવેલી યાદી 7 દિવસ સુધી પાછી લઈ શકાય છે. જે બિલ પર આવી ગયું છે કે બદલાયું છે તે રહે છે.',
  '{0} rows · {1}': '{0} લાઇન · {1}',
  undone: 'પાછી લેવાઈ',
  'Everything checks out': 'બધું બરાબર છે',
  'Every item has an HSN code, every GST party a GSTIN, and every bill adds up.':
    'દરેક આઇટમનો HSN કોડ છે, GST વાળી દરેક પાર્ટીનો GSTIN છે, અને દરેક બિલનો સરવાળો બરાબર છે.',
  'The answer got lost, so this is not confirmed yet. Press again: that is safe, nothing comes in twice.':
    'જવાબ ન આવ્યો, એટલે હજી પાકું નથી. ફરી દબાવો: કંઈ બે વાર નહીં આવે.',
  'bring in this list': 'આ યાદી લાવવા',
  parties: 'પાર્ટીઓ',
  '{0} {1} brought in. They reach this phone on the next sync.':
    '{0} {1} આવી ગઈ. આગલા સિંક વખતે આ ફોનમાં પણ દેખાશે.',

  'This is an Excel file': 'આ Excel ફાઇલ છે',
  'Open it in Excel, save it as "CSV UTF-8" and choose that file here. With the internet, Data tools read it as it is.':
    'તેને Excel માં ખોલો, "CSV UTF-8" માં સેવ કરો અને એ ફાઇલ અહીં પસંદ કરો. ઇન્ટરનેટ હોય તો ડેટા ટૂલ તેને સીધી વાંચી લે છે.',
  'It is no list. Choose a CSV file or a backup file.':
    'આ યાદી નથી. CSV ફાઇલ અથવા બેકઅપ ફાઇલ પસંદ કરો.',
  'what they began with cannot come back into that year':
    'તેમની શરૂઆતની બાકી કે સ્ટોક એ વર્ષમાં પાછો આવી શકે નહીં',
  'Parties and items of a closed year': 'બંધ વર્ષની પાર્ટીઓ અને આઇટમ',
  'Price includes GST (yes / no)': 'ભાવમાં GST સામેલ (હા / ના)',
  'Your shop is still coming to this phone. Wait a moment, so that nothing comes in twice.':
    'તમારી દુકાન હજી આ ફોન પર આવી રહી છે. થોડી વાર રાહ જુઓ, જેથી કંઈ બે વાર ન આવે.',
  'The shop’s records': 'દુકાનનો હિસાબ',
  'Voice recordings': 'અવાજનું રેકોર્ડિંગ',
  'Photos of documents': 'કાગળોના ફોટા',
  'Questions to the guide': 'ગાઇડને પૂછેલા સવાલ',
  'Phone number': 'ફોન નંબર',
  'Your role may not download the shop’s lists. The owner can allow it in Team & roles.':
    'તમારો રોલ દુકાનની યાદી ડાઉનલોડ કરી શકતો નથી. માલિક “ટીમ અને રોલ” માં મંજૂરી આપી શકે છે.',
  'A copy of your shop on the day that you choose.': 'તમે પસંદ કરેલા દિવસે દુકાનની કૉપી.',
  'Import, export and check your data.': 'ડેટા લાવો, કાઢો અને તપાસો.',
  'What was deleted, to bring back.': 'જે કાઢી નાખ્યું, તે પાછું લાવવા માટે.',
  'What is known of you, and what you agreed to.': 'તમારા વિશે શું જાણીતું છે, અને તમે શેને હા પાડી.',
  'A business that you deleted, for as long as it is kept.':
    'જે બિઝનેસ તમે કાઢી નાખ્યો, જ્યાં સુધી તે રાખેલો છે.',
  'Closes this shop for good.': 'આ દુકાન કાયમ માટે બંધ કરે છે.',
  'Ends your login and removes your data.': 'તમારું લૉગિન બંધ કરીને ડેટા કાઢી નાખે છે.',
  'Your shops': 'તમારી દુકાનો',
  'This page leaves out: {0}. With the internet, Data tools bring in all of it.':
    'આ પેજ આ નથી લાવતું: {0}. ઇન્ટરનેટ હોય તો ડેટા ટૂલ બધું લાવે છે.',
  'Open Data tools': 'ડેટા ટૂલ ખોલો',
  'All together they owe you {0}, and you owe {1}.':
    'કુલ મળીને એમની પાસે તમારા {0} બાકી છે, અને તમારે {1} આપવાના છે.',
  'Compare this with your list:': 'આને તમારી યાદી સાથે સરખાવો:',
  'Sells at {0}': 'વેચાણનો ભાવ {0}',
  'bought at {0}': 'ખરીદીનો ભાવ {0}',
  'They owe you {0}': 'એમની પાસેથી {0} લેવાના છે',
  'You owe them {0}': 'એમને {0} આપવાના છે',
  'Items with stock: {0}.': 'સ્ટોકવાળી આઇટમ: {0}.',
  'Items with stock: {0}, bought for {1}.': 'સ્ટોકવાળી આઇટમ: {0}, કુલ ખરીદ કિંમત {1}.',
  'Does not come in: {0}': 'આ નથી આવતું: {0}',
  'If anything is wrong or missing, set its column above. Nothing is saved yet.':
    'કંઈ ખોટું હોય કે ખૂટતું હોય, તો ઉપર તેની કૉલમ બદલો. હજી કંઈ સેવ થયું નથી.',
  'what anybody owes': 'કોની પાસે કેટલું બાકી છે',
  'What Data tools bring in can be undone for 7 days. What this page brings in cannot.':
    'ડેટા ટૂલથી લાવેલી યાદી 7 દિવસ સુધી પાછી લઈ શકાય છે. આ પેજથી લાવેલી નહીં.',
  'Only the sheet "{0}" is read, and not: {1}. To bring in another one, put it first in the file and choose the file again.':
    'ફક્ત "{0}" શીટ વંચાઈ છે, આ નહીં: {1}. બીજી શીટ લાવવી હોય, તો એને ફાઇલમાં સૌથી આગળ મૂકો અને ફાઇલ ફરી પસંદ કરો.',
  'These rows have only a name: {0}. If one is no customer or supplier, take it out of the file first.':
    'આ લાઇનોમાં ફક્ત નામ છે: {0}. એમાંથી કોઈ ગ્રાહક કે સપ્લાયર ન હોય, તો પહેલાં એને ફાઇલમાંથી કાઢી નાખો.',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'This Google Drive is of somebody who no longer owns the shop. Connect another.':
    'આ Google Drive એવી વ્યક્તિનું છે જે હવે દુકાનની માલિક નથી. બીજું જોડો.',
  'Google Drive did not take the last backup.': 'Google Drive એ છેલ્લો બેકઅપ લીધો નહીં.',
  'The e-mail could not be sent.': 'ઇમેઇલ મોકલી શકાયો નહીં.',
  'took a backup': 'એ બેકઅપ લીધો',
  'changed the backup settings': 'એ બેકઅપની સેટિંગ બદલી',
  'brought in a backup': 'એ બેકઅપ પાછો મૂક્યો',
  'took a copy of the shop’s data': 'એ દુકાનના ડેટાની કૉપી લીધી',
  'asked for an old business back': 'એ જૂનો બિઝનેસ પાછો માગ્યો',
  'HSN "{0}" is not 4, 6 or 8 digits': 'HSN "{0}" 4, 6 કે 8 આંકડાનો નથી',
  'HSN "{0}" needs at least 6 digits above ₹5 crore turnover (Notification 78/2020-CT) - type the 6-digit HSN':
    '₹5 કરોડથી ઉપરના ટર્નઓવર પર HSN "{0}" ઓછામાં ઓછા 6 આંકડાનો જોઈએ (Notification 78/2020-CT) - 6 આંકડાનો HSN નાખો',
  'Could not read the price "{0}"': 'ભાવ "{0}" સમજાયો નહીં',
  'Could not read the stock "{0}"': 'સ્ટોક "{0}" સમજાયો નહીં',
  'GST {0}% ended on 22 Sep 2025 - put the rate now in force on this row and bring it in again':
    'GST {0}% 22 સપ્ટેમ્બર 2025 ના રોજ પૂરો થયો - આ લાઇનમાં હાલનો દર નાખો અને ફરી લાવો',
  '"{0}" is not a GST rate in force ({1})': '"{0}" હાલનો GST દર નથી ({1})',
  'HSN {0} is not in the GST rate book, so the rate is kept as typed until your CA confirms it':
    'HSN {0} GST દરની ચોપડીમાં નથી, તેથી તમારા CA કહે ત્યાં સુધી લખેલો દર જ રહેશે',
  'HSN {0} is {1} by law': 'કાયદા પ્રમાણે HSN {0} પર {1} છે',
  'Excel has cut the number "{0}" short. Show its column there as numbers without decimals, save the file and choose it again.':
    'Excel એ નંબર "{0}" ટૂંકો કરી નાખ્યો છે. ત્યાં એ કૉલમને દશાંશ વગરના નંબરમાં બતાવો, ફાઇલ સેવ કરો અને ફરી પસંદ કરો.',
  'This file has more than {0} rows. Split it into shorter files.':
    'આ ફાઇલમાં {0} થી વધુ લાઇન છે. એને નાની ફાઇલોમાં વહેંચી દો.',
  'This file cannot be read. Choose a CSV or an Excel file.':
    'આ ફાઇલ વાંચી શકાઈ નહીં. CSV કે Excel ફાઇલ પસંદ કરો.',
  'This file has a password. Save it without one and try again.':
    'આ ફાઇલ પર પાસવર્ડ છે. પાસવર્ડ વગર સેવ કરીને ફરી પ્રયાસ કરો.',
  'Restore not found': 'આ બેકઅપ વાપસી મળી નહીં',
  'Look at this snapshot again before you restore it.': 'પાછું લાવતાં પહેલાં આ સ્નેપશૉટ ફરી જુઓ.',
  'That took too long. Look at this snapshot again.': 'બહુ વાર થઈ ગઈ. આ સ્નેપશૉટ ફરી જુઓ.',
  'Verify the e-mail address of your account first.': 'પહેલાં તમારા એકાઉન્ટનો ઈમેલ વેરિફાઈ કરો.',
  'Google Drive is not connected to this shop.': 'આ દુકાન સાથે Google Drive જોડાયેલું નથી.',
  'Backup file not found': 'બેકઅપ ફાઇલ મળી નહીં',
  'That file is damaged or is no backup.': 'એ ફાઇલ ખરાબ છે અથવા બેકઅપ નથી.',
  'Snapshot not found': 'સ્નેપશૉટ મળ્યો નહીં',
  'Export not found': 'ડેટાની ફાઇલ મળી નહીં',
  'Your account has no e-mail address. Ask customer support.':
    'તમારા એકાઉન્ટમાં ઈમેલ નથી. કસ્ટમર સપોર્ટને કહો.',
  'That is not the name of this business.': 'આ આ બિઝનેસનું નામ નથી.',
  'Archive not found': 'આર્કાઇવ મળ્યું નહીં',
  'This business was brought back already.': 'આ બિઝનેસ પહેલેથી પાછો આવી ગયો છે.',
  'Nobody has asked for this business.': 'આ બિઝનેસ કોઈએ પાછો માગ્યો નથી.',
  'You are the only owner of a business. Delete its business data first, or make another team member an owner.':
    'તમે એક બિઝનેસના એકલા માલિક છો. પહેલાં એનો ડેટા કાઢો, કે ટીમમાં બીજા કોઈને માલિક બનાવો.',
  'Two columns are "{0}". Set one of them to Skip.': 'બે કૉલમ "{0}" છે. તેમાંથી એક છોડી દો.',
  'Still need a column for: {0}': 'આના માટે કૉલમ જોઈએ: {0}',
  'Choose a file first.': 'પહેલાં ફાઇલ પસંદ કરો.',
  'This file has no such column. Choose it again.': 'આ ફાઇલમાં એવી કૉલમ નથી. ફાઇલ ફરી પસંદ કરો.',
  'This file has come in already.': 'આ ફાઇલ આવી ગઈ છે.',
  'The shop has changed since. Check the rows again.':
    'ત્યાર પછી દુકાનમાં કંઈક બદલાયું છે. લાઇનો ફરી તપાસો.',
  'That file has no rows under its headings.': 'તે ફાઇલમાં મથાળા નીચે કોઈ લાઇન નથી.',
  'Import not found': 'આ યાદી મળી નહીં',
  'Nothing of this file has come in.': 'આ ફાઇલમાંથી કંઈ આવ્યું નથી.',
  'An import can be undone for 7 days. This one is older.':
    'લાવેલી યાદી 7 દિવસ સુધી પાછી લઈ શકાય છે. આ તેનાથી જૂની છે.',
  'Could not read the amount "{0}"': 'રકમ "{0}" વાંચી શકાઈ નહીં',
  '"{0}" is not a whole number': '"{0}" પૂરો આંકડો નથી',
  'Could not read the quantity "{0}"': 'જથ્થો "{0}" વાંચી શકાયો નહીં',
  '"{0}" is neither yes nor no': '"{0}" હા પણ નથી, ના પણ નથી',
  'Could not read the expiry date "{0}"': 'એક્સપાયરી તારીખ "{0}" વાંચી શકાઈ નહીં',
  '"{0}" is none of these: {1}': '"{0}" આમાંથી નથી: {1}',
  'There is no state "{0}"': '"{0}" નામનું કોઈ રાજ્ય નથી',
  'GSTIN "{0}" is not valid': 'GSTIN "{0}" સાચો નથી',
  '"{0}" is not an e-mail address': '"{0}" ઈ-મેઇલ સરનામું નથી',
  'PAN "{0}" is not valid': 'PAN "{0}" સાચો નથી',
  'No HSN code': 'HSN કોડ નથી',
  '"{0}" does not say who owes whom': '"{0}" પરથી ખબર નથી પડતી કે કોણે આપવાના છે',
  '"{0}" is neither a customer nor a supplier': '"{0}" ગ્રાહક પણ નથી, સપ્લાયર પણ નથી',
  'This was changed on another device since you opened it. Look at it as it is now.':
    'તમે ખોલ્યા પછી આ બીજા ડિવાઇસ પર બદલાયું છે. હમણાં જેવું છે તે જોઈ લો.',
  'The Hindi or Gujarati letters of this file are of an old kind. Save it with Unicode letters (UTF-8) and choose it again.':
    'આ ફાઇલના હિન્દી કે ગુજરાતી અક્ષર જૂની જાતના છે. તેને યુનિકોડ (UTF-8) અક્ષરોમાં સેવ કરો અને ફરી પસંદ કરો.',
  'This is the total of the list': 'આ યાદીનો કુલ સરવાળો છે',
  'This name is too long. Look for a stray " in this row or above it.':
    'આ નામ બહુ લાંબું છે. જુઓ, આ લાઇનમાં કે તેની ઉપર ક્યાંક " ની નિશાની તો નથી ને.',
  'The letters of this name are lost. Save the file as "CSV UTF-8" and choose it again.':
    'આ નામના અક્ષર ખોવાઈ ગયા છે. ફાઇલને "CSV UTF-8" માં સેવ કરો અને ફરી પસંદ કરો.',
  'Already in your customers, as {0}.': 'તમારા ગ્રાહકોમાં {0} નામે પહેલેથી છે.',
  'Already in your customers, with an opening balance of {0}. This row says {1}.':
    'તમારા ગ્રાહકોમાં પહેલેથી છે, ત્યાં શરૂઆતની બાકી {0} છે. આ લાઇનમાં {1} છે.',
  'Already in your shop, at {0}. This row says {1}.':
    'તમારી દુકાનમાં પહેલેથી છે, ત્યાં ભાવ {0} છે. આ લાઇનમાં {1} છે.',
  'Already in your shop, with {0} in stock. This row says {1}.':
    'તમારી દુકાનમાં પહેલેથી છે, ત્યાં સ્ટોક {0} છે. આ લાઇનમાં {1} છે.',
}
