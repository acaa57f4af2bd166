/**
 * Holds Hindi wording keyed by the English text itself, in one table for the app's screens and a
 * second for refusals and log phrases from the server. A key has to match its English character
 * for character, down to the "…", the curly apostrophe and a trailing space, and the string index
 * type lets a mistyped key compile. Placeholders go by number, so Hindi may reorder them: with 3
 * and 10, '{0} of {1} saved…' becomes "10 में से 3 सेव हुए…". Some sentences are split over two
 * entries whose Hindi halves read properly only when joined in order. Log phrases starting with
 * "ने" need the doer's name before them.
 */
export const hi: Readonly<Record<string, string>> = {
  'list|Import': 'लिस्ट लाएँ',
  'Restored {0}. A snapshot from just before is kept. This phone picks the records up on its next sync.':
    '{0} वापस आ गए। ठीक पहले का स्नैपशॉट रखा है। यह फ़ोन अगले सिंक में इन्हें ले लेगा।',
  'Restored nothing new. A snapshot from just before is kept. This phone picks the records up on its next sync.':
    'कुछ नया वापस नहीं लाना था। ठीक पहले का स्नैपशॉट रखा है। यह फ़ोन अगले सिंक में रिकॉर्ड ले लेगा।',
  'Old bills brought back: {0} ({1} in all, {2} still owed).':
    'पुराने बिल वापस आए: {0} (कुल {1}, {2} बाकी)।',
  'Not brought back: {0}.': 'वापस नहीं आए: {0}।',
  'Everything is backed up': 'सब कुछ सर्वर पर सुरक्षित है',
  '{0} bill{1} still to go up': '{0} बिल{1} सर्वर पर जाना बाकी',
  '{0} record{1} still to go up': '{0} रिकॉर्ड{1} सर्वर पर जाना बाकी',
  '{0} bills and {1} other records still to go up': '{0} बिल और {1} दूसरे रिकॉर्ड सर्वर पर जाना बाकी',
  'Those bills are saved on this phone and will go up on their own. Until they do, they exist only here — do not factory-reset the phone.':
    'ये बिल इस फ़ोन पर सेव हैं और अपने आप सर्वर पर चले जाएँगे। तब तक ये सिर्फ़ यहीं हैं — फ़ोन को फ़ैक्टरी रीसेट न करें।',
  'They are saved on this phone and will go up on their own. Until they do, they exist only here — do not factory-reset the phone.':
    'ये सब इस फ़ोन पर सेव हैं और अपने आप सर्वर पर चले जाएँगे। तब तक ये सिर्फ़ यहीं हैं — फ़ोन को फ़ैक्टरी रीसेट न करें।',
  'The server did not take {0} of them. Open each one to see why, and save it again. Until then they exist only here — do not factory-reset the phone.':
    'सर्वर ने इनमें से {0} नहीं लिए। हर एक को खोलकर कारण देखें और फिर सेव करें। तब तक ये सिर्फ़ यहीं हैं — फ़ोन को फ़ैक्टरी रीसेट न करें।',
  'You have never taken a copy.': 'आपने कभी कॉपी नहीं ली है।',
  'Last copy: today.': 'पिछली कॉपी: आज।',
  'Last copy: {0} day{1} ago.': 'पिछली कॉपी: {0} दिन{1} पहले।',
  'they come back only inside a bill': 'ये सिर्फ़ बिल के साथ वापस आते हैं',
  'they count for nothing in your books': 'ये आपके हिसाब में गिने नहीं जाते',
  'Quotations, orders and notes': 'कोटेशन, ऑर्डर और नोट',
  'Purchases, expenses and bank': 'खरीद, खर्च और बैंक',
  'new ones go on after their numbers': 'नए के नंबर इनके आगे से चलते हैं',
  'type your bank balances and loans again; what suppliers are owed comes back with them':
    'बैंक का बैलेंस और लोन फिर से डालें; सप्लायर का बाकी उनके साथ वापस आता है',
  'members, bookings, projects and other work in hand do not come back':
    'मेंबर, बुकिंग, प्रोजेक्ट और दूसरे चालू काम वापस नहीं आते',
  'Old balances and stock of what is already here': 'जो पहले से यहाँ है, उसकी पुरानी बाकी और स्टॉक',
  'type what is missing into the party or the item': 'जो कम हो, उसे पार्टी या आइटम में डालें',
  'Settings and lists': 'सेटिंग और सूचियाँ',
  'Old bills (read-only)': 'पुराने बिल (सिर्फ़ देखने के लिए)',
  'Draft and cancelled bills': 'ड्राफ़्ट और रद्द बिल',
  'Bills that could not come back': 'जो बिल वापस नहीं आ सके',
  'Other records': 'दूसरे रिकॉर्ड',
  'Could not load the schedule': 'बैकअप का समय लोड नहीं हुआ',
  'Could not save the schedule': 'बैकअप का समय सेव नहीं हुआ',
  'Could not write that file': 'वह फ़ाइल नहीं बन सकी',
  'Backup saved': 'बैकअप सेव हो गया',
  'It is kept in this app. Send a copy somewhere that is not this phone too.':
    'यह इसी ऐप में रखा है। एक कॉपी इस फ़ोन के बाहर भी कहीं भेज दें।',
  'Scheduled backup': 'तय समय का बैकअप',
  'A copy of your customers, items and bills, taken for you on a day you choose.':
    'आपके ग्राहक, आइटम और बिल की कॉपी, आपके चुने हुए दिन पर अपने आप।',
  'Your backup is ready to keep on this phone.': 'आपका बैकअप इस फ़ोन पर रखने के लिए तैयार है।',
  'Save it now': 'अभी सेव करें',
  'Save schedule': 'समय सेव करें',
  'Only the owner or an admin can change this.': 'इसे सिर्फ़ मालिक या एडमिन बदल सकते हैं।',
  'Scheduled backup is off.': 'तय समय का बैकअप बंद है।',
  Monthly: 'महीने में एक बार',
  'to {0}': '{0} पर',
  'to this device': 'इसी फ़ोन पर',
  '{0} backup is on — {1}': '{0} का बैकअप चालू है — {1}',
  'Last backup: emailed {0}.': 'पिछला बैकअप: {0} को ईमेल किया।',
  'Last backup: {0}, kept for this phone.': 'पिछला बैकअप: {0}, इस फ़ोन के लिए रखा है।',
  'Last backup failed {0}: {1}': 'पिछला बैकअप {0} को नहीं हुआ: {1}',
  'It is emailed to {0}, with the backup file attached. The email itself holds none of your customers’ details.':
    'यह {0} पर ईमेल होता है, बैकअप फ़ाइल साथ में लगी होती है। ईमेल में ग्राहकों की कोई जानकारी नहीं होती।',
  'There is no verified email on your account, so the backup is kept on this phone instead: the app asks you to save it the next time it is open.':
    'आपके अकाउंट में कोई वेरिफ़ाई किया हुआ ईमेल नहीं है, इसलिए बैकअप इसी फ़ोन पर रहता है: अगली बार ऐप खुलने पर वह इसे सेव करने को कहेगा।',
  'Times are India time. Days go up to the 28th so every month has one.':
    'समय भारत का है। तारीख 28 तक है, ताकि हर महीने में आए।',
  'Next backup: {0}': 'अगला बैकअप: {0}',
  'Your shop, and a copy you keep': 'आपकी दुकान, और आपके पास रहने वाली कॉपी',
  'ON KELMORA SERVERS': 'Kelmora के सर्वर पर',
  'SCHEDULED BACKUP': 'तय समय का बैकअप',
  'A COPY YOU KEEP': 'आपके पास रहने वाली कॉपी',
  'SNAPSHOTS ON THE SERVER': 'सर्वर पर स्नैपशॉट',
  'GOOGLE DRIVE': 'Google Drive',
  'GETTING YOUR SHOP BACK': 'अपनी दुकान वापस पाना',
  'On a new or reset phone, install Orvanta and sign in with the same account. Your items, customers and bills come back on their own — there is no button to press and nothing to restore by hand.':
    'नए या रीसेट किए फ़ोन पर Orvanta इंस्टॉल करें और उसी अकाउंट से साइन इन करें। आपके आइटम, ग्राहक और बिल अपने आप वापस आ जाते हैं — कोई बटन नहीं दबाना, हाथ से कुछ नहीं लाना।',
  'If something looks missing, tap': 'अगर कुछ गायब लगे, तो ऊपर',
  'Back up now': 'अभी बैकअप लें',
  'above once you have signal — that both sends up anything waiting and pulls down anything this phone has not seen.':
    'दबाएँ, जब सिग्नल हो — इससे जो रुका है वह ऊपर जाता है और जो इस फ़ोन ने नहीं देखा वह आ जाता है।',
  'Moving from another billing app? Menu › Bring in my old shop.':
    'किसी और बिलिंग ऐप से आ रहे हैं? मेनू › मेरी पुरानी दुकान लाएँ।',
  'Send a copy of your items and customers to yourself — on WhatsApp, Drive or email. Keep it somewhere that is not this phone, because the phone is the thing that gets lost.':
    'अपने आइटम और ग्राहकों की एक कॉपी खुद को भेजें — WhatsApp, Drive या ईमेल पर। उसे इस फ़ोन से अलग कहीं रखें, क्योंकि खोता तो फ़ोन ही है।',
  'A backup holds names, codes, prices and GST. Stock, barcodes, boxes and purchase prices are not in it.':
    'बैकअप में नाम, कोड, दाम और GST हैं। स्टॉक, बारकोड, बॉक्स और खरीद दाम उसमें नहीं हैं।',
  'A backup holds names, phones and GSTINs. Addresses, credit limits and what anybody owes are not in it.':
    'बैकअप में नाम, फ़ोन और GSTIN हैं। पता, उधार की सीमा और किस पर कितना बाकी है, ये उसमें नहीं हैं।',
  'Send a backup file': 'बैकअप फ़ाइल भेजें',
  'This is the one to keep — it holds your items and your customers in one file, and Bring in my old shop reads it back. Your bills are not in it; those come back from your account when you sign in.':
    'यही फ़ाइल संभालकर रखें — इसमें आपके आइटम और ग्राहक एक साथ हैं, और "मेरी पुरानी दुकान लाएँ" इसे वापस पढ़ लेता है। इसमें बिल नहीं हैं; वे साइन इन करने पर आपके अकाउंट से आते हैं।',
  'Items as a sheet': 'आइटम की शीट',
  'Customers as a sheet': 'ग्राहकों की शीट',
  'Sheets open in Excel, so you can read your own shop without us in the middle. Prices are in rupees. These come back in too, one list at a time — the backup file above is simply both lists at once.':
    'शीट Excel में खुलती है, ताकि आप अपनी दुकान हमारे बिना भी देख सकें। दाम रुपये में हैं। ये भी वापस आ सकती हैं, एक बार में एक लिस्ट — ऊपर की बैकअप फ़ाइल में दोनों लिस्ट एक साथ हैं।',
  'Your account cannot see the Drive backup. The owner can.':
    'आपका अकाउंट Drive बैकअप नहीं देख सकता। मालिक देख सकते हैं।',
  'The Drive backup needs a connection to check or change.':
    'Drive बैकअप देखने या बदलने के लिए इंटरनेट चाहिए।',
  'Not connected — add your key. Orvanta has not switched on Google Drive backup on the server yet.':
    'जुड़ा नहीं है — अपना कोड डालें। Orvanta ने सर्वर पर Google Drive बैकअप अभी चालू नहीं किया है।',
  'Disconnect Google Drive?': 'Google Drive हटाएँ?',
  'Daily backups to Drive stop. The files already in your Drive stay there.':
    'Drive पर रोज़ का बैकअप रुक जाएगा। आपके Drive में जो फ़ाइलें हैं, वे वहीं रहेंगी।',
  'Back up to Drive now': 'अभी Drive पर बैकअप लें',
  'Disconnect Google Drive': 'Google Drive हटाएँ',
  'Keep a copy of your shop in your own Google Drive, backed up every day on its own.':
    'अपनी दुकान की कॉपी अपने Google Drive में रखें, हर दिन अपने आप बैकअप।',
  'Connect Google Drive': 'Google Drive जोड़ें',
  'The owner can connect it.': 'इसे मालिक जोड़ सकते हैं।',
  'Finish on the Google page, then come back here.': 'Google के पेज पर पूरा करें, फिर यहाँ वापस आएँ।',
  'Connected{0}': 'जुड़ा है{0}',
  'Last backup {0}. A new one goes to the {1} folder every day.':
    'पिछला बैकअप {0}। हर दिन एक नया {1} फ़ोल्डर में जाता है।',
  'No backup yet. One goes to the {0} folder every day.':
    'अभी कोई बैकअप नहीं। हर दिन एक {0} फ़ोल्डर में जाता है।',
  'Bringing it in…': 'ला रहे हैं…',
  'Restore…': 'वापस लाएँ…',
  'Only the owner can restore a snapshot.': 'स्नैपशॉट सिर्फ़ मालिक वापस ला सकते हैं।',
  'Your password, to confirm': 'पक्का करने के लिए आपका पासवर्ड',
  'First see what this snapshot would bring back. Nothing is changed by looking.':
    'पहले देखें कि यह स्नैपशॉट क्या वापस लाएगा। देखने से कुछ नहीं बदलता।',
  'Preview restore': 'देखें क्या वापस आएगा',
  'Nothing to restore — everything in this snapshot is already here.':
    'वापस लाने को कुछ नहीं — इस स्नैपशॉट का सब कुछ यहाँ पहले से है।',
  '{0} missing record{1} would be added back.': '{0} गायब रिकॉर्ड{1} वापस जुड़ेंगे।',
  '{0}: {1} to add, {2} already here (left alone)': '{0}: {1} जुड़ेंगे, {2} पहले से हैं (वैसे ही रहेंगे)',
  '{0} ({1}) not restored — {2}': '{0} ({1}) वापस नहीं आएँगे — {2}',
  'Bills that would come back as read-only old bills: {0}, {1} in all, of which {2} was still owed. Each keeps its own number and date, is not counted in GST returns again and cannot be edited.':
    'पुराने बिल की तरह वापस आएँगे: {0} बिल, कुल {1}, जिनमें {2} बाकी थे। हर बिल का नंबर और तारीख वही रहती है, GST रिटर्न में दोबारा नहीं गिना जाता और बदला नहीं जा सकता।',
  'This confirmation expires at {0}. A fresh snapshot is taken before anything is added.':
    'यह {0} बजे तक चलेगा। कुछ भी जोड़ने से पहले एक नया स्नैपशॉट लिया जाता है।',
  'Every week': 'हर हफ़्ते',
  'How often': 'कितनी बार',
  'On day': 'महीने की तारीख',
  At: 'समय',
  'Only the owner can take a server snapshot.': 'सर्वर का स्नैपशॉट सिर्फ़ मालिक ले सकते हैं।',
  'Your account cannot see server snapshots. The owner can.':
    'आपका अकाउंट सर्वर के स्नैपशॉट नहीं देख सकता। मालिक देख सकते हैं।',
  'Server snapshots need a connection. Reconnect to take one or see the list.':
    'सर्वर के स्नैपशॉट के लिए इंटरनेट चाहिए। लेने या लिस्ट देखने के लिए इंटरनेट चालू करें।',
  'A sealed copy of your customers, items, bills and payments, taken on the server right now and kept there. Take one before a big change — a price update, an import, closing a year.':
    'आपके ग्राहक, आइटम, बिल और भुगतान की पक्की कॉपी, जो अभी सर्वर पर बनती है और वहीं रहती है। किसी बड़े बदलाव से पहले लें — दाम बदलना, इम्पोर्ट, साल बंद करना।',
  'Take a snapshot now': 'अभी स्नैपशॉट लें',
  'No snapshots yet': 'अभी कोई स्नैपशॉट नहीं',
  'Take one above; it will be listed here with what it holds.':
    'ऊपर से एक लें; वह यहाँ दिखेगा, और उसमें क्या है यह भी।',
  'Restoring from a snapshot only adds back what is missing, never overwrites, and asks for your password. Only the owner can restore.':
    'स्नैपशॉट से सिर्फ़ वही वापस जुड़ता है जो गायब है, कुछ बदला नहीं जाता, और आपका पासवर्ड पूछा जाता है। वापस सिर्फ़ मालिक ला सकते हैं।',
  'Bills that are gone come back as read-only old bills, not counted in GST returns again. Payments come back only inside the bill they were paid on.':
    'जो बिल चले गए हैं वे पुराने बिल की तरह वापस आते हैं, सिर्फ़ देखने के लिए, और GST रिटर्न में दोबारा नहीं गिने जाते। भुगतान सिर्फ़ अपने बिल के साथ वापस आता है।',
  'Each snapshot is kept for {0} days, then removed. It holds everything in your business: parties, items, bills, payments and settings.':
    'हर स्नैपशॉट {0} दिन रहता है, फिर हटा दिया जाता है। उसमें आपके बिज़नेस का सब कुछ है: पार्टी, आइटम, बिल, भुगतान और सेटिंग।',
  '{0} · before a restore': '{0} · वापस लाने से पहले',
  '{0} · kept until {1}': '{0} · {1} तक रहेगा',
  'Restore from this…': 'इससे वापस लाएँ…',
  '{0} items · {1} customers · {2} bills are held on Kelmora servers in Mumbai and come back automatically if you sign in on a new phone. Nothing here needs doing — this is what the app does every time it has signal.':
    '{0} आइटम · {1} ग्राहक · {2} बिल मुंबई में Kelmora के सर्वर पर हैं और नए फ़ोन पर साइन इन करते ही अपने आप आ जाते हैं। यहाँ कुछ करना नहीं है — सिग्नल मिलते ही ऐप यह खुद करता है।',
  'This phone has nothing to share files with. Install WhatsApp, Drive or Gmail and try again.':
    'इस फ़ोन में फ़ाइल भेजने के लिए कोई ऐप नहीं है। WhatsApp, Drive या Gmail इंस्टॉल करके फिर कोशिश करें।',
  'Something went wrong writing the file.{0}': 'फ़ाइल बनाने में गड़बड़ी हुई।{0}',
  'Only the owner can change the Drive backup.': 'Drive बैकअप सिर्फ़ मालिक बदल सकते हैं।',
  'Backed up to your Drive.': 'आपके Drive पर बैकअप हो गया।',
  'Kelmora backup': 'Kelmora बैकअप',
  'Menu › Backup & restore › Send a backup file.': 'मेनू › बैकअप और रीस्टोर › बैकअप फ़ाइल भेजें।',
  'Vyapar → Reports → Item/Party list → Excel, then save it as CSV.':
    'Vyapar → रिपोर्ट → आइटम/पार्टी लिस्ट → Excel, फिर CSV में सेव करें।',
  'myBillBook → Items / Parties → Download → Excel, then save as CSV.':
    'myBillBook → आइटम / पार्टी → डाउनलोड → Excel, फिर CSV में सेव करें।',
  'Marg/Busy → Export → Item Master / Ledger Master → CSV or Excel.':
    'Marg/Busy → एक्सपोर्ट → आइटम मास्टर / लेजर मास्टर → CSV या Excel।',
  'Tally → Display → List of Accounts → Export → CSV (not XML).':
    'Tally → डिस्प्ले → अकाउंट की लिस्ट → एक्सपोर्ट → CSV (XML नहीं)।',

  'No HSN, and no default set': 'HSN नहीं है, और सबके लिए भी नहीं दिया',

  'No price': 'दाम नहीं',

  'Stock cannot be below zero - leave it blank or put 0':
    'स्टॉक शून्य से कम नहीं हो सकता - खाली छोड़ें या 0 डालें',
  'A service keeps no stock - leave the stock blank for this row':
    'सर्विस का स्टॉक नहीं होता - इस लाइन में स्टॉक खाली छोड़ें',
  'No GST rate, and no default set': 'GST रेट नहीं है, और सबके लिए भी नहीं दिया',

  'No item name in this row': 'इस लाइन में आइटम का नाम नहीं है',
  'Already in your shop': 'आपकी दुकान में पहले से है',
  'Same name as an earlier row': 'ऊपर की किसी लाइन जैसा ही नाम',
  '(no name)': '(नाम नहीं)',
  '"{0}" is not in your items, so this size has nothing to belong to':
    '"{0}" आपके आइटम में नहीं है, इसलिए यह साइज़ किसी से नहीं जुड़ता',
  'No customer name in this row': 'इस लाइन में ग्राहक का नाम नहीं है',
  'Already in your customers': 'आपके ग्राहकों में पहले से है',
  'Nothing to bring in': 'लाने को कुछ नहीं',
  'That backup file has no items and no customers in it.': 'उस बैकअप फ़ाइल में न आइटम हैं, न ग्राहक।',
  'This file was written by a newer version of the app (backup format {0}). Update Orvanta on this phone, then bring it in again.':
    'यह फ़ाइल ऐप के नए वर्शन से बनी है (बैकअप फ़ॉर्मैट {0})। इस फ़ोन पर Orvanta अपडेट करें, फिर इसे लाएँ।',
  'That backup is from a newer Orvanta': 'वह बैकअप नए Orvanta का है',
  'Nothing has been changed.': 'कुछ नहीं बदला है।',
  'That file has no rows under its headings. Export it again from your old app as CSV.':
    'उस फ़ाइल में हेडिंग के नीचे कोई लाइन नहीं है। अपने पुराने ऐप से फिर CSV में निकालें।',
  'Could not open that file': 'वह फ़ाइल नहीं खुली',
  'Try a different file.': 'कोई दूसरी फ़ाइल चुनें।',
  'Your items and customers, from a file': 'आपके आइटम और ग्राहक, एक फ़ाइल से',
  'Choose a CSV file of another billing app, one of your own sheets, or a backup file. It works without the internet, and nothing is saved before you say so.':
    'दूसरे बिलिंग ऐप की CSV फ़ाइल, अपनी कोई शीट या बैकअप फ़ाइल चुनें। यह बिना इंटरनेट के चलता है, और आपके कहने से पहले कुछ सेव नहीं होता।',
  'Choose another file': 'दूसरी फ़ाइल चुनें',
  'This looks like a file of {0}.': 'यह {0} की फ़ाइल लगती है।',
  'They are added to this phone and go up to your Orvanta account on the next sync. ':
    'ये इस फ़ोन पर जुड़ेंगे और अगले सिंक में आपके Orvanta अकाउंट में जाएँगे। ',
  'Anything with a name you already have was left out of this count, so nothing in your ':
    'जिसका नाम आपके पास पहले से है वह इस गिनती में नहीं है, इसलिए आपकी ',
  'shop is changed or duplicated.': 'दुकान में न कुछ बदलेगा, न दोहरा होगा।',
  'Bring in {0} {1}?': '{0} {1} लाएँ?',
  'Bring them in': 'इन्हें लाएँ',
  'Bring in {0} {1}': '{0} {1} लाएँ',
  '{0} of {1} saved…': '{1} में से {0} सेव हुए…',
  '{0} came in.': '{0} आ गए।',
  '{0} came in, {1} did not. The first reason: {2}': '{0} आ गए, {1} नहीं आए। पहला कारण: {2}',
  'Backups kept on this phone': 'इस फ़ोन पर रखे बैकअप',
  'They hold your items and customers. Your bills are not in them.':
    'इनमें आपके आइटम और ग्राहक हैं। बिल इनमें नहीं हैं।',
  'How to get the file': 'फ़ाइल कैसे निकालें',
  'Columns in your file': 'आपकी फ़ाइल के कॉलम',
  'not in file': 'फ़ाइल में नहीं',
  'Where a row says nothing': 'जहाँ लाइन में कुछ न लिखा हो',
  'Some rows have none. One typed here is used for all of them.':
    'कुछ लाइनों में यह नहीं है। यहाँ लिखा हुआ उन सब पर लगेगा।',
  'The prices in the file include GST': 'फ़ाइल के दाम में GST शामिल है',
  '{0} left out': '{0} छोड़े गए',
  'These come in without their GSTIN, which is not a valid one':
    'ये बिना GSTIN के आएँगे, क्योंकि वह सही नहीं है',
  '…and {0} more.': '…और {0}।',
  'Items with two GST rates on one code': 'एक ही कोड पर दो GST रेट वाले आइटम',
  'Choose the right one now, or leave it and answer later on the item. Until answered, the rate in your file is kept.':
    'सही रेट अभी चुनें, या बाद में आइटम पर चुनें। तब तक आपकी फ़ाइल का रेट रहेगा।',
  'Have a look at these GST rates': 'ये GST रेट देख लें',
  'Their HSN code has more than one GST rate. They come in at the rate shown here: where another one fits, change it on the item.':
    'इनके HSN कोड पर एक से ज़्यादा GST रेट हैं। ये यहाँ दिखाए रेट पर आते हैं: जहाँ दूसरा रेट सही हो, वहाँ आइटम में बदलें।',
  'Not in the GST rate book': 'GST रेट की किताब में नहीं',
  'These keep the rate in your file. Your CA is asked to confirm each one.':
    'इनका रेट आपकी फ़ाइल वाला ही रहेगा। हर एक के लिए आपके CA से पूछा जाएगा।',
  'Row (the first row under the heading is 1)': 'लाइन (हेडिंग के नीचे की पहली लाइन 1 है)',
  'Rate in your file': 'आपकी फ़ाइल का रेट',
  'Rate saved': 'सेव हुआ रेट',
  'GST rates changed to match the law': 'कानून के हिसाब से बदले गए GST रेट',
  'These items are saved at the GST rate the law gives for their code, not the rate in your file.':
    'ये आइटम आपकी फ़ाइल के रेट पर नहीं, उनके कोड के कानूनी GST रेट पर सेव होते हैं।',
  '…and {0} more. Download the list to see them all.': '…और {0}। सब देखने के लिए लिस्ट डाउनलोड करें।',
  'Download the GST rate list': 'GST रेट की लिस्ट डाउनलोड करें',
  'Could not save that list.': 'वह लिस्ट सेव नहीं हुई।',
  'Decide later (keep the rate in the file)': 'बाद में तय करें (फ़ाइल का रेट रखें)',
  'Code {0} · {1} items': 'कोड {0} · {1} आइटम',
  'HSN code': 'HSN कोड',
  'Selling price': 'बेचने का दाम',
  Size: 'साइज़',
  'Choose a file': 'फ़ाइल चुनें',
  items: 'आइटम',
  customers: 'ग्राहक',
  'GST rate (%)': 'GST रेट (%)',
  'Row {0}:': 'लाइन {0}:',
  'Item name': 'आइटम का नाम',
  Why: 'क्यों',
  '{0} is back.': '{0} वापस आ गया।',
  '{0} is in your list already. Bring back the deleted one, with its own balance?':
    '{0} आपकी लिस्ट में पहले से है। हटाया हुआ भी उसके अपने बकाया के साथ वापस लाएँ?',
  'Could not restore': 'वापस नहीं आया',
  'Customers & suppliers': 'ग्राहक और सप्लायर',
  'Nothing deleted': 'कुछ हटाया नहीं गया',
  'Anything you delete lands here first, so getting it back is one tap.':
    'जो भी आप हटाते हैं पहले यहाँ आता है, ताकि एक टैप में वापस मिल जाए।',
  'A deleted item, customer or supplier waits here for {0} days, then it is removed for good. Restore it before then and it comes back exactly as it was; restoring works offline and syncs when you are back. One that a bill still uses stays in your books, as GST law requires, but leaves this list. Bills and payments are never removed.':
    'हटाया हुआ आइटम, ग्राहक या सप्लायर यहाँ {0} दिन रहता है, फिर हमेशा के लिए हट जाता है। उससे पहले वापस लाएँ तो वह वैसा ही लौट आता है; यह बिना इंटरनेट के भी चलता है और इंटरनेट आने पर सिंक हो जाता है। जो किसी बिल में है वह GST कानून के हिसाब से आपके हिसाब में रहता है, पर इस लिस्ट से हट जाता है। बिल और भुगतान कभी नहीं हटते।',
  '{0} · deleted {1}': '{0} · {1} को हटाया',
  'Removed for good on {0}': '{0} को हमेशा के लिए हटेगा',
  '1 day left': '1 दिन बाकी',
  '{0} days left': '{0} दिन बाकी',
  'Your old business "{0}" is kept safe. Bring it back into this shop?':
    'आपका पुराना बिज़नेस "{0}" सुरक्षित रखा है। उसे इस दुकान में वापस लाएँ?',
  'See what is kept': 'देखें क्या रखा है',
  'Hide this': 'इसे छिपाएँ',
  'Names, phone numbers, addresses and GSTINs': 'नाम, फ़ोन नंबर, पते और GSTIN',
  'Your catalogue with HSN codes, prices and GST rates': 'HSN कोड, दाम और GST रेट के साथ आपके आइटम',
  'Service lines with their SAC codes': 'SAC कोड के साथ सर्विस',
  'Every sales bill with its totals and tax': 'हर बिक्री बिल, कुल और टैक्स के साथ',
  'Money received and money paid out': 'मिला और दिया हुआ पैसा',
  'Bill lines': 'बिल की लाइनें',
  'Every item on every bill, with its GST': 'हर बिल का हर आइटम, GST के साथ',
  'Purchase bills': 'खरीद के बिल',
  'What you bought, from whom, and what is still to pay': 'क्या खरीदा, किससे, और कितना देना बाकी है',
  'What you spent, by category and how it was paid': 'क्या खर्च किया, किस चीज़ पर और कैसे दिया',
  'Stock on hand': 'अभी स्टॉक में',
  'Quantity and value of every item on your shelf': 'दुकान में रखे हर आइटम की मात्रा और कीमत',
  Required: 'ज़रूरी',
  'Notice updated — please confirm again': 'सूचना बदली है — कृपया फिर से हाँ कहें',
  'Read the Terms of Service': 'सेवा की शर्तें पढ़ें',
  'Data covered': 'इसमें कौन सी जानकारी है',
  'Shared with': 'किसे दी जाती है',
  'Nobody outside Kelmora': 'Kelmora के बाहर किसी को नहीं',
  'Read and agree below': 'नीचे पढ़कर सहमति दें',
  'Switch off: {0}': 'बंद करें: {0}',
  'Keep it on': 'चालू रखें',
  'Delete my business': 'मेरा बिज़नेस हटाएँ',
  'Delete my account': 'मेरा अकाउंट हटाएँ',
  'Only the owner, or an admin the owner allowed, can delete the business.':
    'बिज़नेस सिर्फ़ मालिक, या मालिक की इजाज़त वाले एडमिन हटा सकते हैं।',
  'Needs an internet connection': 'इंटरनेट चाहिए',
  'This needs the internet. Connect, then come back — nothing has been deleted.':
    'इसके लिए इंटरनेट चाहिए। चालू करके वापस आएँ — कुछ नहीं हटा है।',
  'Only the owner, or an admin the owner allowed, can do this. The business is gone for everyone, at once. Here is exactly what happens.':
    'यह सिर्फ़ मालिक, या मालिक की इजाज़त वाले एडमिन कर सकते हैं। बिज़नेस सबके लिए तुरंत चला जाता है। ठीक क्या होता है, यह यहाँ है।',
  'This erases you, not your business. Here is exactly what happens.':
    'इससे आप हटते हैं, आपका बिज़नेस नहीं। ठीक क्या होता है, यह यहाँ है।',
  'If you only want a copy of your data, go back and tap "Get a copy of my data" first. You do not have to delete anything to get it.':
    'अगर आपको सिर्फ़ अपने डेटा की कॉपी चाहिए, तो वापस जाकर पहले "मेरे डेटा की कॉपी लें" दबाएँ। उसके लिए कुछ हटाना ज़रूरी नहीं।',
  'Step 1 — get a code': 'पहला कदम — कोड लें',
  'Send the code again': 'कोड फिर भेजें',
  'Send a code to my email': 'मेरे ईमेल पर कोड भेजें',
  'Cannot get the code?': 'कोड नहीं मिल रहा?',
  'Contact customer support. They can delete it for you after checking it is really you.':
    'कस्टमर सपोर्ट से बात करें। यह पक्का करके कि आप ही हैं, वे इसे हटा सकते हैं।',
  'Step 2 — confirm': 'दूसरा कदम — पक्का करें',
  'Code from your email': 'ईमेल में आया कोड',
  'Code sent to your mobile number': 'मोबाइल पर आया कोड',
  'Type the business name to confirm: {0}': 'पक्का करने के लिए बिज़नेस का नाम लिखें: {0}',
  'Your name, phone number and email address': 'आपका नाम, फ़ोन नंबर और ईमेल',
  'Your password, app-lock PIN and two-step login': 'आपका पासवर्ड, ऐप-लॉक PIN और टू-स्टेप लॉगिन',
  'Every signed-in device, including this one': 'साइन इन किया हर डिवाइस, यह भी',
  'Your access to every business you were part of': 'जिन बिज़नेस में आप थे, उन सबमें आपका काम',
  'Every bill, payment and record in your businesses': 'आपके बिज़नेस का हर बिल, भुगतान और रिकॉर्ड',
  'What you made stays, shown as "Deleted User"': 'जो आपने बनाया वह रहता है, "डिलीटेड यूज़र" नाम से',
  'If you are the only owner of a business, delete its business data first or make another team member an owner — then delete your account':
    'अगर किसी बिज़नेस के अकेले मालिक आप हैं, तो पहले उसका डेटा हटाएँ या टीम में किसी और को मालिक बनाएँ — फिर अपना अकाउंट हटाएँ',
  'The business disappears for you and every team member':
    'बिज़नेस आपके और टीम के हर व्यक्ति के लिए चला जाता है',
  'Every device signed in to it is cut off': 'उसमें साइन इन हर डिवाइस बाहर हो जाता है',
  "Your login and your team's logins are erased. Anyone who also works in another shop on Orvanta only loses this shop":
    'आपका और आपकी टीम का लॉगिन मिट जाता है। जो Orvanta पर किसी और दुकान में भी काम करते हैं, उनकी सिर्फ़ यह दुकान जाती है',
  'Your books are packed into a private, encrypted archive in India, one sealed file for each financial year. Nobody can open or change it':
    'आपका हिसाब भारत में एक निजी, बंद आर्काइव में रखा जाता है, हर साल की एक सील की हुई फ़ाइल। उसे कोई खोल या बदल नहीं सकता',
  "A mandi's records are kept for 8 years after the due date of each year's annual return, the longest period any rule asks for. After that the archive is erased automatically":
    'मंडी के रिकॉर्ड हर साल के सालाना रिटर्न की आखिरी तारीख के 8 साल बाद तक रहते हैं, जो किसी भी नियम का सबसे लंबा समय है। उसके बाद आर्काइव अपने आप मिट जाता है',
  "GST law needs the records kept for 72 months after the due date of each year's annual return. After that the archive is erased automatically":
    'GST कानून के हिसाब से रिकॉर्ड हर साल के सालाना रिटर्न की आखिरी तारीख के 72 महीने बाद तक रखने होते हैं। उसके बाद आर्काइव अपने आप मिट जाता है',
  'Income-tax law asks for the books for six years from the end of the assessment year, about 3 months later. Your records are kept until the later of the two dates. Only what is not tied to a bill or register (marketing contacts, unused customers, old logs, voice files) can be erased sooner.':
    'इनकम टैक्स कानून में हिसाब असेसमेंट साल खत्म होने के छह साल बाद तक चाहिए, यानी करीब 3 महीने और। आपके रिकॉर्ड दोनों में से बाद वाली तारीख तक रहते हैं। जो किसी बिल या रजिस्टर से जुड़ा नहीं (मार्केटिंग के नंबर, बिना बिल के ग्राहक, पुराने लॉग, आवाज़ की फ़ाइलें) वही पहले मिट सकता है।',
  'Your GSTIN and email are free again once your archive is sealed, not at once, for a new start':
    'आर्काइव सील होने के बाद आपका GSTIN और ईमेल नई शुरुआत के लिए फिर खाली हो जाते हैं, तुरंत नहीं',
  'Until it is erased, you can ask Kelmora support to bring the old business back into a new shop: Menu › Bring back my old business':
    'मिटने से पहले आप Kelmora सपोर्ट से पुराना बिज़नेस नई दुकान में वापस लाने को कह सकते हैं: मेनू › मेरा पुराना बिज़नेस वापस लाएँ',
  'Erased straight away': 'तुरंत मिट जाता है',
  'Not touched': 'जैसा है वैसा रहता है',
  'Gone straight away': 'तुरंत चला जाता है',
  'Kept safe in a private archive': 'निजी आर्काइव में सुरक्षित',
  'Your account is not allowed to read this, so it cannot be exported. Ask the shop ':
    'आपके अकाउंट को यह देखने की इजाज़त नहीं, इसलिए फ़ाइल नहीं बन सकती। दुकान के ',
  'owner to send it to you.': 'मालिक से कहें कि आपको भेज दें।',
  'Something went wrong.': 'कुछ गड़बड़ हुई।',
  'There is nothing here yet, so the file would be empty.':
    'यहाँ अभी कुछ नहीं है, इसलिए फ़ाइल खाली होगी।',
  'This phone has no app to send the file to. Try again after installing WhatsApp, ':
    'इस फ़ोन में फ़ाइल भेजने के लिए कोई ऐप नहीं है। फिर कोशिश करें, पहले इंस्टॉल करें: WhatsApp, ',
  'Drive or email.': 'Drive या ईमेल।',
  'Something went wrong writing the file.': 'फ़ाइल बनाने में गड़बड़ी हुई।',
  'Get a copy of my data': 'मेरे डेटा की कॉपी लें',
  'A spreadsheet you can open anywhere, or send to yourself. It is yours, and you do not have to be leaving to ask for it.':
    'एक शीट जो कहीं भी खुलती है, या खुद को भेजी जा सकती है। यह आपकी है, और इसे लेने के लिए ऐप छोड़ना ज़रूरी नहीं।',
  'Delete my account or my business': 'मेरा अकाउंट या मेरा बिज़नेस हटाएँ',
  'Both are in My Account, and both explain exactly what happens first':
    'दोनों मेरा अकाउंट में हैं, और दोनों पहले बताते हैं कि ठीक क्या होगा',
  'Your privacy and your account.': 'आपकी प्राइवेसी और आपका अकाउंट।',
  Privacy: 'प्राइवेसी',
  'Your choices, the full privacy policy, and what each choice switches off':
    'आपकी पसंद, पूरी प्राइवेसी पॉलिसी, और हर पसंद से क्या बंद होता है',
  'Erases you, not your business. The bills and records you made stay. Needs the internet.':
    'इससे आप हटते हैं, बिज़नेस नहीं। आपके बनाए बिल और रिकॉर्ड रहते हैं। इंटरनेट चाहिए।',
  'Delete my account…': 'मेरा अकाउंट हटाएँ…',
  'Only the owner, or an admin the owner allowed. The business is gone for everyone at once. Your books are kept in a private, encrypted archive until the law allows them to be erased, and you can ask support to bring them back.':
    'सिर्फ़ मालिक, या मालिक की इजाज़त वाले एडमिन। बिज़नेस सबके लिए तुरंत चला जाता है। आपका हिसाब एक निजी, बंद आर्काइव में रहता है जब तक कानून उसे मिटाने न दे, और आप सपोर्ट से उसे वापस लाने को कह सकते हैं।',
  'Delete my business…': 'मेरा बिज़नेस हटाएँ…',
  'Run a second shop under this login. You answer the same questions and agree to the same terms as when you signed up, and the app switches to the new business. Its numbering, items and customers start fresh.':
    'इसी लॉगिन से दूसरी दुकान चलाएँ। वही सवाल और वही शर्तें हैं जो शुरू में थीं, और ऐप नए बिज़नेस पर चला जाता है। उसके नंबर, आइटम और ग्राहक नए सिरे से शुरू होते हैं।',
  'Add another business…': 'दूसरा बिज़नेस जोड़ें…',
  'Join another business': 'दूसरे बिज़नेस में शामिल हों',
  'Paste the invitation link a shop owner sent you. You join with the role they chose, and the app switches to that business.':
    'दुकान के मालिक का भेजा हुआ न्योते का लिंक यहाँ डालें। आप उनके चुने हुए काम के साथ शामिल होते हैं, और ऐप उस बिज़नेस पर चला जाता है।',
  'Could not send the request': 'अर्ज़ी नहीं भेजी जा सकी',
  'Bring it back into this shop?': 'इसे इस दुकान में वापस लाएँ?',
  'Kelmora support checks your request first. Once approved, your categories, items, services, parties and old bills come back into this shop. The old bills are read-only.':
    'Kelmora सपोर्ट पहले आपकी अर्ज़ी देखता है। मंज़ूर होने पर आपकी कैटेगरी, आइटम, सर्विस, पार्टी और पुराने बिल इस दुकान में वापस आते हैं। पुराने बिल सिर्फ़ देखे जा सकते हैं।',
  'Ask support': 'सपोर्ट से कहें',
  'When a business is deleted, its books are packed into a private, encrypted archive in India and kept until the law allows them to be erased. Until then you can ask Kelmora support to bring the old business back into this shop.':
    'जब कोई बिज़नेस हटता है, उसका हिसाब भारत में एक निजी, बंद आर्काइव में रखा जाता है, जब तक कानून उसे मिटाने न दे। तब तक आप Kelmora सपोर्ट से पुराना बिज़नेस इस दुकान में वापस लाने को कह सकते हैं।',
  'Only the owner of this shop can ask for an old business back.':
    'पुराना बिज़नेस वापस लाने को सिर्फ़ इस दुकान के मालिक कह सकते हैं।',
  'This needs the internet. Connect, then come back — nothing has changed.':
    'इसके लिए इंटरनेट चाहिए। चालू करके वापस आएँ — कुछ नहीं बदला है।',
  'the archive': 'आर्काइव',
  'No deleted business of yours is waiting in the archive.':
    'आर्काइव में आपका कोई हटाया हुआ बिज़नेस नहीं है।',
  'Deleted on': 'हटाने की तारीख',
  'Years available': 'किन सालों का है',
  'Kept until': 'कब तक रहेगा',
  'Ask to bring it back into this shop': 'इसे इस दुकान में वापस लाने को कहें',
  'You agreed to version {0}.': 'आपने वर्शन {0} पर सहमति दी है।',
  'You can now agree.': 'अब आप सहमति दे सकते हैं।',
  'Your choices, and the full privacy policy. Every change is recorded with the time and the notice you saw.':
    'आपकी पसंद, और पूरी प्राइवेसी पॉलिसी। हर बदलाव समय और आपकी देखी हुई सूचना के साथ लिखा जाता है।',
  'Your choices': 'आपकी पसंद',
  'Your data': 'आपका डेटा',
  'Chat with us on WhatsApp': 'WhatsApp पर हमसे बात करें',
  'Call us': 'हमें फ़ोन करें',
  'Delete your account?': 'आपका अकाउंट हटाएँ?',
  'This cannot be undone. You will be signed out and you will not be able to sign in again with this email.':
    'यह वापस नहीं हो सकता। आप साइन आउट हो जाएँगे और इस ईमेल से फिर साइन इन नहीं कर पाएँगे।',
  'Keep my account': 'मेरा अकाउंट रहने दें',
  'Could not delete the account': 'अकाउंट नहीं हटा',
  "Delete this business's data?": 'इस बिज़नेस का डेटा हटाएँ?',
  'The business disappears for everyone, now. Your books go into a private archive, and your login is erased unless it opens another shop, too. Only support can bring the books back into a new shop.':
    'बिज़नेस अभी सबके लिए चला जाएगा। आपका हिसाब निजी आर्काइव में जाता है। आपका लॉगिन भी मिट जाता है, अगर उससे कोई और दुकान नहीं खुलती। हिसाब को नई दुकान में सिर्फ़ सपोर्ट वापस ला सकता है।',
  'Keep the business': 'बिज़नेस रहने दें',
  'Could not delete the business data': 'बिज़नेस का डेटा नहीं हटा',
  'The connection dropped before it was done. Nothing has been deleted: try again.':
    'काम होने से पहले इंटरनेट चला गया। कुछ नहीं हटा है: फिर कोशिश करें।',
  'The connection dropped, so this is not confirmed. When you are online again, this phone shows whether it was deleted.':
    'इंटरनेट चला गया, इसलिए यह पक्का नहीं है। इंटरनेट आने पर यह फ़ोन दिखाएगा कि हटा या नहीं।',
  'Code sent': 'कोड भेज दिया',
  'We sent a 6-digit code to the email address on your account. It works once, for this action only.':
    'आपके अकाउंट के ईमेल पर 6 अंकों का कोड भेजा है। वह एक ही बार, सिर्फ़ इसी काम के लिए चलता है।',
  'Could not send the code': 'कोड नहीं भेजा जा सका',
  'Your account is deleted': 'आपका अकाउंट हट गया',
  'Your name, phone number and email have been erased. The records you made stay in the business.':
    'आपका नाम, फ़ोन नंबर और ईमेल मिट गए हैं। आपके बनाए रिकॉर्ड बिज़नेस में रहते हैं।',
  'This phone holds {0} bill(s) and {1} other record(s) that could not be sent. They will be lost.':
    'इस फ़ोन पर {0} बिल और {1} दूसरे रिकॉर्ड हैं जो भेजे नहीं जा सके। वे चले जाएँगे।',

  'The GST rates are those of the law.': 'GST रेट कानून के हिसाब से सही हैं।',
  'The GST rates could not be compared. Try again, or go on without it.':
    'GST रेट नहीं मिलाए जा सके। फिर कोशिश करें, या बिना मिलाए आगे बढ़ें।',
  'Compare the GST rates with the law': 'GST रेट कानून से मिलाएँ',
  'Download this list': 'यह लिस्ट डाउनलोड करें',
  'Bills whose lines do not come to their total': 'बिल जिनकी लाइनों का जोड़ कुल से नहीं मिलता',
  'Entries in the books whose two sides differ': 'हिसाब की एंट्री जिनके दोनों पक्ष बराबर नहीं',
  'Items without a valid HSN code': 'आइटम जिनका HSN कोड सही नहीं',
  'Suppliers who charged GST, without a GSTIN to claim it with':
    'सप्लायर जिन्होंने GST लिया, पर जिनका GSTIN नहीं है',
  'Items without a GST rate': 'आइटम जिनका GST रेट नहीं है',
  'Items without a sale price': 'आइटम जिनका बिक्री का दाम नहीं है',
  'Items that share their barcode with another one': 'आइटम जिनका बारकोड किसी दूसरे का भी है',
  'Items of which more was sold than ever came in': 'आइटम जो आए से ज़्यादा बिके',
  'Party group': 'पार्टी ग्रुप',
  Service: 'सर्विस',
  'Price list': 'रेट लिस्ट',
  'Legal name': 'GST में लिखा नाम',
  'Address line 2': 'पते की दूसरी लाइन',
  'Credit limit in paise (advanced)': 'उधार की सीमा पैसे में (एडवांस्ड)',
  'Credit days': 'उधार के दिन',
  'Whose balance (Dr: they owe you, Cr: you owe them)': 'बाकी किसका (Dr: उनसे लेना है, Cr: उन्हें देना है)',
  'They owe you (₹)': 'उनसे लेना है (₹)',
  'You owe them (₹)': 'उन्हें देना है (₹)',
  'Opening balance (₹) — supplier: you owe, customer: owed to you':
    'शुरुआती बाकी (₹) — सप्लायर: आपको देना है, ग्राहक: आपको लेना है',
  'Opening balance in paise (advanced)': 'शुरुआती बाकी पैसे में (एडवांस्ड)',
  'SKU / item code': 'SKU / आइटम कोड',
  'Sale price in paise (advanced)': 'बिक्री का दाम पैसे में (एडवांस्ड)',
  'Purchase price in paise (advanced)': 'खरीद का दाम पैसे में (एडवांस्ड)',
  'GST rate in basis points (advanced)': 'GST रेट बेसिस पॉइंट में (एडवांस्ड)',
  'MRP in paise (advanced)': 'MRP पैसे में (एडवांस्ड)',
  'Other names': 'दूसरे नाम',
  'Pack size': 'पैक साइज़',
  'Track batches (yes / no)': 'बैच रखें (हाँ / नहीं)',
  'Salt / composition': 'सॉल्ट / कंपोज़िशन',
  'Drug schedule': 'दवा का शेड्यूल',
  Season: 'सीज़न',
  'For (men / women / kids)': 'किसके लिए (पुरुष / महिला / बच्चे)',
  'Other part nos.': 'दूसरे पार्ट नं.',
  'Rack / shelf': 'रैक / शेल्फ़',
  'Stock on hand (becomes the opening stock)': 'अभी का स्टॉक (शुरुआती स्टॉक बनेगा)',
  'Expiry date': 'एक्सपायरी की तारीख',
  'Low-stock level (least to keep on the shelf)': 'कम स्टॉक की सीमा (कम से कम इतना रखें)',
  'Opening stock was recorded for {0} item.': '{0} आइटम का शुरुआती स्टॉक लिख लिया गया।',
  'Opening stock was recorded for {0} items.': '{0} आइटम का शुरुआती स्टॉक लिख लिया गया।',
  '{0} will go to the recycle bin.': '{0} रीसायकल बिन में जाएँगे।',
  '{0} will stay:': '{0} रहेंगे:',
  'already on a bill': 'बिल पर आ चुका है',
  'changed since': 'तब से बदला गया है',
  'and {0} more': 'और {0}',
  'What is wrong': 'क्या गलत है',
  'bring this back': 'इसे वापस लाने',
  'Anything removed from your parties or items waits here, and can be put back.':
    'पार्टियों या आइटम से हटाई गई हर चीज़ यहाँ रहती है, और वापस लाई जा सकती है।',
  'What a bill or register uses is kept for seven years, as the law asks. The rest is removed after 30 days.':
    'जो किसी बिल या रजिस्टर में काम आता है, वह कानून के मुताबिक सात साल रखा जाता है। बाकी 30 दिन बाद हटा दिया जाता है।',
  'Data tools': 'डेटा टूल',
  'Check my data': 'मेरा डेटा जाँचें',
  'These tools work on the server copy of your books. Reconnect to use them — to bring in a CSV with no signal, use "Bring in my old shop" instead.':
    'ये टूल सर्वर पर रखे हिसाब पर काम करते हैं। इन्हें चलाने के लिए इंटरनेट चालू करें। बिना सिग्नल CSV लाने के लिए "मेरी पुरानी दुकान लाएँ" चुनें।',
  'Importing…': 'लिस्ट आ रही है…',
  '{0} of {1} rows are good{2}': '{1} में से {0} लाइनें सही हैं{2}',
  ' · {0} have a problem': ' · {0} में दिक्कत है',
  'If any row has a problem, nothing is saved until you choose. Fix the file and upload it again, or bring in the good rows now and leave the others out — you can save the list of left-out rows.':
    'किसी लाइन में दिक्कत हो, तो आपके चुनने तक कुछ सेव नहीं होता। फ़ाइल सुधारकर फिर चुनें, या सही लाइनें अभी लाएँ और बाकी छोड़ दें — छूटी लाइनों की लिस्ट सेव कर सकते हैं।',
  'These rows have a problem:': 'इन लाइनों में दिक्कत है:',
  'Import {0} rows': '{0} लाइनें लाएँ',
  'Check the rows': 'लाइनें जाँचें',
  'Import the {0} good rows and leave out the {1} with a problem':
    '{0} सही लाइनें लाएँ, दिक्कत वाली {1} छोड़ें',
  'Start over': 'शुरू से करें',
  '{0} · {1} ROWS · TAP TO CHANGE': '{0} · {1} लाइनें · बदलने के लिए दबाएँ',
  '{0} rows were left out. Here is which ones and why.':
    '{0} लाइनें छोड़ दी गईं। कौन-सी और क्यों, यहाँ देखें।',
  'WHAT ARE YOU BRINGING IN?': 'आप क्या ला रहे हैं?',
  'Choose a .csv or .xlsx': 'CSV या XLSX चुनें',
  'Up to 5,000 rows. Vyapar and Tally exports work as they are — map their price column to "{0}" and their tax column to "{1}". Nothing is saved until you press Import.':
    '5,000 लाइनों तक। Vyapar और Tally की फ़ाइलें जैसी हैं वैसी चलती हैं — उनके दाम का कॉलम "{0}" पर और टैक्स का कॉलम "{1}" पर रखें। लाने का बटन दबाने तक कुछ सेव नहीं होता।',
  'Undo this import?': 'यह लाई गई लिस्ट वापस लें?',
  'Undo import': 'लिस्ट वापस लें',
  'Nothing to undo': 'वापस लेने को कुछ नहीं',
  'Import undone': 'लिस्ट वापस ली गई',
  '{0} moved to the recycle bin.': '{0} रीसायकल बिन में गए।',
  'undo an import': 'लाई गई लिस्ट वापस लेने',
  'RECENT IMPORTS': 'हाल में लाई गई लिस्टें',
  'An import can be undone for 7 days. Anything already on a bill, or changed since, stays.':
    'लाई गई लिस्ट 7 दिन तक वापस ली जा सकती है। जो बिल पर आ चुका है या बदला गया है, वह रहता है।',
  '{0} rows · {1}': '{0} लाइनें · {1}',
  undone: 'वापस ली गई',
  'Everything checks out': 'सब ठीक है',
  'Every item has an HSN code, every GST party a GSTIN, and every bill adds up.':
    'हर आइटम का HSN कोड है, GST वाली हर पार्टी का GSTIN है, और हर बिल का जोड़ सही है।',
  'The answer got lost, so this is not confirmed yet. Press again: that is safe, nothing comes in twice.':
    'जवाब नहीं आया, इसलिए अभी पक्का नहीं है। फिर से दबाएँ: कुछ भी दो बार नहीं आएगा।',
  'bring in this list': 'यह लिस्ट लाने',
  parties: 'पार्टियाँ',
  '{0} {1} brought in. They reach this phone on the next sync.':
    '{0} {1} आ गए। अगले सिंक पर इस फ़ोन में भी दिखेंगे।',

  'This is an Excel file': 'यह Excel फ़ाइल है',
  'Open it in Excel, save it as "CSV UTF-8" and choose that file here. With the internet, Data tools read it as it is.':
    'इसे Excel में खोलें, "CSV UTF-8" में सेव करें और वह फ़ाइल यहाँ चुनें। इंटरनेट हो तो डेटा टूल इसे सीधे पढ़ लेता है।',
  'It is no list. Choose a CSV file or a backup file.': 'यह लिस्ट नहीं है। CSV फ़ाइल या बैकअप फ़ाइल चुनें।',
  'what they began with cannot come back into that year':
    'उनकी शुरुआती बाकी या स्टॉक उस साल में वापस नहीं आ सकता',
  'Parties and items of a closed year': 'बंद साल की पार्टियाँ और आइटम',
  'Price includes GST (yes / no)': 'दाम में GST शामिल (हाँ / नहीं)',
  'Your shop is still coming to this phone. Wait a moment, so that nothing comes in twice.':
    'आपकी दुकान अभी इस फ़ोन पर आ रही है। थोड़ा रुकें, ताकि कुछ भी दो बार न आए।',
  'The shop’s records': 'दुकान का हिसाब',
  'Voice recordings': 'आवाज़ की रिकॉर्डिंग',
  'Photos of documents': 'कागज़ों की फ़ोटो',
  'Questions to the guide': 'गाइड से पूछे सवाल',
  'Phone number': 'फ़ोन नंबर',
  'Your role may not download the shop’s lists. The owner can allow it in Team & roles.':
    'आपका रोल दुकान की लिस्ट डाउनलोड नहीं कर सकता। मालिक “टीम और रोल” में इजाज़त दे सकते हैं।',
  'A copy of your shop on the day that you choose.': 'आपके चुने दिन पर दुकान की कॉपी।',
  'Import, export and check your data.': 'डेटा लाएँ, निकालें और जाँचें।',
  'What was deleted, to bring back.': 'जो हटाया गया, उसे वापस लाने के लिए।',
  'What is known of you, and what you agreed to.':
    'आपके बारे में क्या जाना जाता है, और आपने किस पर हाँ कहा।',
  'A business that you deleted, for as long as it is kept.': 'जो बिज़नेस आपने हटाया, जब तक वह रखा है।',
  'Closes this shop for good.': 'यह दुकान हमेशा के लिए बंद करता है।',
  'Ends your login and removes your data.': 'आपका लॉगिन बंद करके डेटा हटाता है।',
  'Your shops': 'आपकी दुकानें',
  'This page leaves out: {0}. With the internet, Data tools bring in all of it.':
    'यह पेज इन्हें नहीं लाता: {0}। इंटरनेट हो तो डेटा टूल सब कुछ ले आता है।',
  'Open Data tools': 'डेटा टूल खोलें',
  'All together they owe you {0}, and you owe {1}.':
    'कुल मिलाकर इन पर आपके {0} बाकी हैं, और आपको {1} देना है।',
  'Compare this with your list:': 'इसे अपनी लिस्ट से मिलाएँ:',
  'Sells at {0}': 'बिक्री का दाम {0}',
  'bought at {0}': 'खरीद का दाम {0}',
  'They owe you {0}': 'इनसे {0} लेना है',
  'You owe them {0}': 'इन्हें {0} देना है',
  'Items with stock: {0}.': 'स्टॉक वाले आइटम: {0}।',
  'Items with stock: {0}, bought for {1}.': 'स्टॉक वाले आइटम: {0}, कुल खरीद कीमत {1}।',
  'Does not come in: {0}': 'यह नहीं आ रहा: {0}',
  'If anything is wrong or missing, set its column above. Nothing is saved yet.':
    'कुछ गलत हो या छूट गया हो, तो ऊपर उसका कॉलम बदलें। अभी कुछ सेव नहीं हुआ है।',
  'what anybody owes': 'किस पर कितना बाकी है',
  'What Data tools bring in can be undone for 7 days. What this page brings in cannot.':
    'डेटा टूल से लाई लिस्ट 7 दिन तक वापस ली जा सकती है। इस पेज से लाई हुई नहीं।',
  'Only the sheet "{0}" is read, and not: {1}. To bring in another one, put it first in the file and choose the file again.':
    'सिर्फ़ "{0}" शीट पढ़ी गई है, ये नहीं: {1}। दूसरी शीट लानी हो, तो उसे फ़ाइल में सबसे आगे करें और फ़ाइल फिर से चुनें।',
  'These rows have only a name: {0}. If one is no customer or supplier, take it out of the file first.':
    'इन लाइनों में सिर्फ़ नाम है: {0}। इनमें से कोई ग्राहक या सप्लायर न हो, तो पहले उसे फ़ाइल से हटाएँ।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'This Google Drive is of somebody who no longer owns the shop. Connect another.':
    'यह Google Drive ऐसे व्यक्ति का है जो अब दुकान का मालिक नहीं है। दूसरा जोड़ें।',
  'Google Drive did not take the last backup.': 'Google Drive ने पिछला बैकअप नहीं लिया।',
  'The e-mail could not be sent.': 'ईमेल नहीं भेजा जा सका।',
  'took a backup': 'ने बैकअप लिया',
  'changed the backup settings': 'ने बैकअप की सेटिंग बदली',
  'brought in a backup': 'ने बैकअप वापस डाला',
  'took a copy of the shop’s data': 'ने दुकान के डेटा की कॉपी ली',
  'asked for an old business back': 'ने पुराना बिज़नेस वापस माँगा',
  'HSN "{0}" is not 4, 6 or 8 digits': 'HSN "{0}" 4, 6 या 8 अंकों का नहीं है',
  'HSN "{0}" needs at least 6 digits above ₹5 crore turnover (Notification 78/2020-CT) - type the 6-digit HSN':
    '₹5 करोड़ से ऊपर टर्नओवर पर HSN "{0}" कम से कम 6 अंकों का चाहिए (Notification 78/2020-CT) - 6 अंकों का HSN डालें',
  'Could not read the price "{0}"': 'दाम "{0}" समझ में नहीं आया',
  'Could not read the stock "{0}"': 'स्टॉक "{0}" समझ में नहीं आया',
  'GST {0}% ended on 22 Sep 2025 - put the rate now in force on this row and bring it in again':
    'GST {0}% 22 सितंबर 2025 को खत्म हो गया - इस लाइन में अभी का रेट डालें और फिर लाएँ',
  '"{0}" is not a GST rate in force ({1})': '"{0}" अभी का GST रेट नहीं है ({1})',
  'HSN {0} is not in the GST rate book, so the rate is kept as typed until your CA confirms it':
    'HSN {0} GST रेट की किताब में नहीं है, इसलिए आपके CA के कहने तक लिखा हुआ रेट ही रहेगा',
  'HSN {0} is {1} by law': 'कानून से HSN {0} पर {1} है',
  'Excel has cut the number "{0}" short. Show its column there as numbers without decimals, save the file and choose it again.':
    'Excel ने नंबर "{0}" को छोटा कर दिया है। वहाँ उस कॉलम को बिना दशमलव के नंबर में दिखाएँ, फ़ाइल सेव करें और फिर चुनें।',
  'This file has more than {0} rows. Split it into shorter files.':
    'इस फ़ाइल में {0} से ज़्यादा लाइनें हैं। इसे छोटी फ़ाइलों में बाँट दें।',
  'This file cannot be read. Choose a CSV or an Excel file.':
    'यह फ़ाइल नहीं पढ़ी जा सकी। CSV या Excel फ़ाइल चुनें।',
  'This file has a password. Save it without one and try again.':
    'इस फ़ाइल पर पासवर्ड है। बिना पासवर्ड के सेव करके फिर कोशिश करें।',
  'Restore not found': 'यह बैकअप वापसी नहीं मिली',
  'Look at this snapshot again before you restore it.': 'वापस लाने से पहले इस स्नैपशॉट को फिर देखें।',
  'That took too long. Look at this snapshot again.': 'बहुत देर हो गई। इस स्नैपशॉट को फिर देखें।',
  'Verify the e-mail address of your account first.': 'पहले अपने अकाउंट का ईमेल वेरिफ़ाई करें।',
  'Google Drive is not connected to this shop.': 'इस दुकान से Google Drive जुड़ा नहीं है।',
  'Backup file not found': 'बैकअप फ़ाइल नहीं मिली',
  'That file is damaged or is no backup.': 'वह फ़ाइल खराब है या बैकअप नहीं है।',
  'Snapshot not found': 'स्नैपशॉट नहीं मिला',
  'Export not found': 'डेटा की फ़ाइल नहीं मिली',
  'Your account has no e-mail address. Ask customer support.':
    'आपके अकाउंट में ईमेल नहीं है। कस्टमर सपोर्ट से कहें।',
  'That is not the name of this business.': 'यह इस बिज़नेस का नाम नहीं है।',
  'Archive not found': 'आर्काइव नहीं मिला',
  'This business was brought back already.': 'यह बिज़नेस पहले ही वापस आ चुका है।',
  'Nobody has asked for this business.': 'यह बिज़नेस किसी ने वापस नहीं माँगा है।',
  'You are the only owner of a business. Delete its business data first, or make another team member an owner.':
    'आप एक बिज़नेस के अकेले मालिक हैं। पहले उसका डेटा हटाएँ, या टीम में किसी और को मालिक बनाएँ।',
  'Two columns are "{0}". Set one of them to Skip.': 'दो कॉलम "{0}" हैं। उनमें से एक छोड़ दें।',
  'Still need a column for: {0}': 'इनके लिए कॉलम चाहिए: {0}',
  'Choose a file first.': 'पहले फ़ाइल चुनें।',
  'This file has no such column. Choose it again.': 'इस फ़ाइल में ऐसा कॉलम नहीं है। फ़ाइल फिर से चुनें।',
  'This file has come in already.': 'यह फ़ाइल आ चुकी है।',
  'The shop has changed since. Check the rows again.': 'तब से दुकान में कुछ बदला है। लाइनें फिर जाँचें।',
  'That file has no rows under its headings.': 'उस फ़ाइल में शीर्षक के नीचे कोई लाइन नहीं है।',
  'Import not found': 'यह लिस्ट नहीं मिली',
  'Nothing of this file has come in.': 'इस फ़ाइल से कुछ नहीं आया है।',
  'An import can be undone for 7 days. This one is older.':
    'लाई गई लिस्ट 7 दिन तक वापस ली जा सकती है। यह उससे पुरानी है।',
  'Could not read the amount "{0}"': 'रकम "{0}" पढ़ी नहीं जा सकी',
  '"{0}" is not a whole number': '"{0}" पूरा अंक नहीं है',
  'Could not read the quantity "{0}"': 'मात्रा "{0}" पढ़ी नहीं जा सकी',
  '"{0}" is neither yes nor no': '"{0}" न हाँ है, न नहीं',
  'Could not read the expiry date "{0}"': 'एक्सपायरी की तारीख "{0}" पढ़ी नहीं जा सकी',
  '"{0}" is none of these: {1}': '"{0}" इनमें से नहीं है: {1}',
  'There is no state "{0}"': '"{0}" नाम का कोई राज्य नहीं है',
  'GSTIN "{0}" is not valid': 'GSTIN "{0}" सही नहीं है',
  '"{0}" is not an e-mail address': '"{0}" ई-मेल पता नहीं है',
  'PAN "{0}" is not valid': 'PAN "{0}" सही नहीं है',
  'No HSN code': 'HSN कोड नहीं है',
  '"{0}" does not say who owes whom': '"{0}" से पता नहीं चलता कि किसे देना है',
  '"{0}" is neither a customer nor a supplier': '"{0}" न ग्राहक है, न सप्लायर',
  'This was changed on another device since you opened it. Look at it as it is now.':
    'आपके खोलने के बाद इसे दूसरे डिवाइस पर बदला गया है। अभी जैसा है, देख लें।',
  'The Hindi or Gujarati letters of this file are of an old kind. Save it with Unicode letters (UTF-8) and choose it again.':
    'इस फ़ाइल के हिंदी या गुजराती अक्षर पुरानी किस्म के हैं। इसे यूनिकोड (UTF-8) अक्षरों में सेव करें और फिर चुनें।',
  'This is the total of the list': 'यह सूची का कुल जोड़ है',
  'This name is too long. Look for a stray " in this row or above it.':
    'यह नाम बहुत लंबा है। देखें, इस लाइन में या इसके ऊपर कहीं " का निशान तो नहीं।',
  'The letters of this name are lost. Save the file as "CSV UTF-8" and choose it again.':
    'इस नाम के अक्षर खो गए हैं। फ़ाइल को "CSV UTF-8" में सेव करें और फिर से चुनें।',
  'Already in your customers, as {0}.': 'आपके ग्राहकों में {0} नाम से पहले से है।',
  'Already in your customers, with an opening balance of {0}. This row says {1}.':
    'आपके ग्राहकों में पहले से है, वहाँ शुरुआती बाकी {0} है। इस लाइन में {1} है।',
  'Already in your shop, at {0}. This row says {1}.':
    'आपकी दुकान में पहले से है, वहाँ दाम {0} है। इस लाइन में {1} है।',
  'Already in your shop, with {0} in stock. This row says {1}.':
    'आपकी दुकान में पहले से है, वहाँ स्टॉक {0} है। इस लाइन में {1} है।',
}
