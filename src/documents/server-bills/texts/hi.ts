export const hi: Readonly<Record<string, string>> = {
  'Could not issue it': 'बिल जारी नहीं हुआ',
  'Edit the item': 'आइटम बदलें',
  'Bill issued': 'बिल जारी हुआ',
  '{0} · {1}. It will show in Invoices after the next sync.':
    '{0} · {1}. अगले सिंक के बाद यह बिल में दिखेगा।',
  Numbered: 'नंबर मिल गया',
  'Issue this bill?': 'यह बिल जारी करें?',
  '{0} will owe {1}. It gets its invoice number now, ': '{0} पर {1} बाकी होंगे। बिल नंबर अभी मिलेगा, ',
  Issue: 'जारी करें',
  'Issuing…': 'जारी हो रहा है…',
  'Issue bill': 'बिल जारी करें',
  'Prices and GST were worked out by the server today. To change items or prices, edit the draft on the desktop — or leave it, and issue it when you are ready.':
    'दाम और GST आज सर्वर ने निकाले हैं। आइटम या दाम बदलने हों तो ड्राफ़्ट डेस्कटॉप पर बदलें — या इसे रहने दें और तैयार होने पर जारी करें।',
  'Opening…': 'खुल रहा है…',
  'Open in Invoices': 'बिल में खोलें',
  'Not on the phone yet': 'अभी फ़ोन पर नहीं है',
  'It will show in Invoices after the next sync.': 'अगले सिंक के बाद यह बिल में दिखेगा।',
  'Draft bill': 'ड्राफ़्ट बिल',
  'Review before you issue': 'जारी करने से पहले देख लें',
  'This draft is on the server and is not on the phone until it is issued. Reconnect to review it.':
    'यह ड्राफ़्ट सर्वर पर है और जारी होने तक फ़ोन पर नहीं आता। देखने के लिए इंटरनेट चालू करें।',
  "it cannot be edited after — a mistake is fixed with a credit note. The farmers' goods are not your stock, so nothing comes out of inventory.":
    'और बाद में इसे बदला नहीं जा सकता — गलती क्रेडिट नोट से सुधरती है। किसानों का माल आपका स्टॉक नहीं है, इसलिए स्टॉक से कुछ नहीं निकलता।',
  'stock goes out, and it cannot be edited after — a mistake is fixed with a credit note.':
    'माल स्टॉक से निकल जाएगा, और बाद में इसे बदला नहीं जा सकता — गलती क्रेडिट नोट से सुधरती है।',
  'it cannot be edited after — a mistake is fixed with a credit note.':
    'और बाद में इसे बदला नहीं जा सकता — गलती क्रेडिट नोट से सुधरती है।',
  'chosen list': 'चुनी हुई सूची',
  'Revision {0}': '{0} बार बदला',
  'This draft was changed after it was first saved. Once it is issued, only a credit or debit note can change it.':
    'यह ड्राफ़्ट पहली बार सेव होने के बाद बदला गया है। जारी होने के बाद इसे सिर्फ़ क्रेडिट या डेबिट नोट से बदला जा सकता है।',
  'Price list: {0}': 'दाम सूची: {0}',
  'This draft has no items yet.': 'इस ड्राफ़्ट में अभी कोई आइटम नहीं है।',
  '{0} item(s) carry a GST rate the law does not allow for their HSN. This bill uses the statutory rate — correct the item under Items.':
    '{0} आइटम का GST रेट उनके HSN के लिए कानून में नहीं है। इस बिल में कानून वाला रेट लगा है — आइटम में रेट ठीक करें।',
}
