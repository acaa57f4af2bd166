/**
 * Pairs English interface sentences about draft bills, issuing and debit notes with their Hindi
 * wording. The English text itself is the key, so a key must match it character for character, and
 * since the type accepts any string, the compiler won't report a misspelt one. Each placeholder
 * must survive in the Hindi but may move: "It adds {0} to what the customer owes on {1}. " puts
 * {1} first. Some entries are pieces of a sentence, like the one ending "invoice number now, " and
 * the lower-case endings such as "and stock goes out."; keep their trailing spaces and linking
 * words so that the joined sentence still reads well.
 */
export const hi: Readonly<Record<string, string>> = {
  'Bill it to a customer by name, not to Walk-in.': '“बिना नाम” की जगह नाम वाले ग्राहक का बिल बनाएँ।',
  'Extra per unit ₹': 'हर यूनिट पर और ₹',
  'Qty {0}': 'मात्रा {0}',
  'Draft · not numbered yet': 'ड्राफ़्ट · नंबर अभी बाकी',
  "The GST rate on the bill did not match the government's rate for this item. Orvanta used the government's rate here. Show this one to your CA.":
    'बिल का GST रेट इस आइटम के सरकारी रेट से अलग था। Orvanta ने यहाँ सरकारी रेट लगाया है। यह नोट अपने CA को दिखाएँ।',
  'Issue debit note': 'डेबिट नोट जारी करें',
  'Debit notes are not switched on for your account yet.': 'आपके अकाउंट में डेबिट नोट अभी चालू नहीं हैं।',
  'Debit note · {0}': 'डेबिट नोट · {0}',
  'A debit note gets its number from the server when it is issued, so it can only be made online. Reconnect to charge this customer more.':
    'डेबिट नोट को नंबर सर्वर से मिलता है, इसलिए यह ऑनलाइन ही बनता है। इस ग्राहक से और लेने के लिए इंटरनेट चालू करें।',
  'DEBIT NOTES ON THIS BILL': 'इस बिल के डेबिट नोट',
  'Only an issued bill can be charged more. This one is {0}.':
    'सिर्फ़ जारी बिल पर और रकम ली जा सकती है। यह बिल {0} है।',
  'Added by debit notes': 'डेबिट नोट से जुड़ा',
  'Due on this bill now': 'इस बिल पर अभी बाकी',
  'Issued. Added to what the customer owes; it cannot be cancelled now.':
    'जारी हो गया। ग्राहक के बाकी में जुड़ गया; अब यह रद्द नहीं हो सकता।',
  'Edit debit note {0}': 'डेबिट नोट {0} बदलें',
  'NEW DEBIT NOTE': 'नया डेबिट नोट',
  'Enter the EXTRA per unit, not the new price. Leave an item blank to leave it out.':
    'हर यूनिट पर जितना और लेना है वही लिखें, नया दाम नहीं। जिस आइटम पर नहीं लेना उसे खाली छोड़ें।',
  'Reason (e.g. price revised)': 'कारण (जैसे दाम बदला)',
  "{0} extra + GST at each item's own rate. The exact figures come back on the draft.":
    '{0} और, साथ में हर आइटम के अपने रेट से GST। सही रकम ड्राफ़्ट पर दिखेगी।',
  'Creating…': 'बना रहे हैं…',
  'Could not issue it': 'जारी नहीं हुआ',
  'Edit the item': 'आइटम बदलें',
  'Bill issued': 'बिल जारी हो गया',
  '{0} · {1}. It will show in Invoices after the next sync.':
    '{0} · {1}। अगले सिंक के बाद यह बिलों में दिखेगा।',
  Numbered: 'नंबर मिल गया',
  'Issue this bill?': 'यह बिल जारी करें?',
  '{0} will owe {1}. It gets its invoice number now, ':
    '{0} पर {1} बाकी होंगे। इसे अभी बिल नंबर मिलेगा, ',
  Issue: 'जारी करें',
  'Issuing…': 'जारी कर रहे हैं…',
  'Issue bill': 'बिल जारी करें',
  'Open in Invoices': 'बिलों में खोलें',
  'Not on the phone yet': 'अभी फ़ोन पर नहीं आया',
  'It will show in Invoices after the next sync.': 'अगले सिंक के बाद यह बिलों में दिखेगा।',
  'Draft bill': 'ड्राफ़्ट बिल',
  'Review before you issue': 'जारी करने से पहले देख लें',
  'This draft is on the server and is not on the phone until it is issued. Reconnect to review it.':
    'यह ड्राफ़्ट सर्वर पर है और जारी होने तक फ़ोन पर नहीं आता। देखने के लिए इंटरनेट चालू करें।',
  'This draft has no items yet.': 'इस ड्राफ़्ट में अभी कोई आइटम नहीं है।',
  '{0} item(s) carry a GST rate the law does not allow for their HSN. This bill uses the statutory rate — correct the item under Items.':
    '{0} आइटम का GST रेट उनके HSN के लिए कानून में नहीं है। इस बिल में कानून वाला रेट लगा है — “सामान” में रेट ठीक करें।',
  "it cannot be edited after — a mistake is fixed with a credit note. The farmers' goods are not your stock, so nothing comes out of inventory.":
    'और बाद में इसे बदला नहीं जा सकता — गलती क्रेडिट नोट से सुधरती है। किसानों का माल आपका स्टॉक नहीं है, इसलिए स्टॉक से कुछ नहीं निकलता।',
  'stock goes out, and it cannot be edited after — a mistake is fixed with a credit note.':
    'माल स्टॉक से निकल जाएगा, और बाद में इसे बदला नहीं जा सकता — गलती क्रेडिट नोट से सुधरती है।',
  'and stock goes out.': 'और माल स्टॉक से निकल जाएगा।',
  'and counts in your books.': 'और यह आपके हिसाब में आ जाएगा।',
  'it cannot be edited after — a mistake is fixed with a credit note.':
    'और बाद में इसे बदला नहीं जा सकता — गलती क्रेडिट नोट से सुधरती है।',
  'chosen list': 'चुनी हुई सूची',
  'Revision {0}': '{0} बार बदला',
  'This draft was changed after it was first saved.': 'यह ड्राफ़्ट पहली बार सेव होने के बाद बदला गया है।',
  'This draft was changed after it was first saved. Once it is issued, only a credit or debit note can change it.':
    'यह ड्राफ़्ट पहली बार सेव होने के बाद बदला गया है। जारी होने के बाद इसे सिर्फ़ क्रेडिट या डेबिट नोट से बदला जा सकता है।',
  'Price list: {0}': 'रेट लिस्ट: {0}',
  'charge more': 'और रकम लेने',
  'Check the amounts': 'रकम जाँचें',
  'Say why the customer owes more — it prints on the note.':
    'ग्राहक को और क्यों देना है, लिखें: यह नोट पर छपता है।',
  'Debit note issued': 'डेबिट नोट जारी हो गया',
  'Issue this debit note?': 'यह डेबिट नोट जारी करें?',
  'It adds {0} to what the customer owes on {1}. ': '{1} पर ग्राहक का बाकी {0} बढ़ जाएगा। ',
  'It gets its number now and cannot be cancelled after.':
    'इसे अभी नंबर मिलेगा, फिर यह रद्द नहीं हो सकता।',
  'This note can no longer be changed.': 'यह नोट अब नहीं बदल सकता।',
  'The draft was not needed': 'ड्राफ़्ट की ज़रूरत नहीं थी',
  'Cancel this draft?': 'यह ड्राफ़्ट रद्द करें?',
  'Nothing was billed. What the draft was made from can be billed again.':
    'कोई बिल नहीं बना है। जिससे यह ड्राफ़्ट बना था, उसका बिल फिर बन सकता है।',
  'Cancel this draft': 'ड्राफ़्ट रद्द करें',
  'Change items or prices': 'आइटम या दाम बदलें',
  'Prices and GST were worked out by the server. Issue it when you are ready.':
    'दाम और GST सर्वर ने निकाले हैं। तैयार होने पर इसे जारी करें।',
  'The server works out GST and the new total again.': 'GST और नया कुल सर्वर फिर से निकालता है।',
  'Take {0} and issue it': '{0} लें और बिल जारी करें',
}
