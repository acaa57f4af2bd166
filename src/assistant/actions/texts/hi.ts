export const hi: Readonly<Record<string, string>> = {
  'Reading your list…': 'आपकी लिस्ट पढ़ी जा रही है…',
  'Not in your list. Open the form to add it.': 'आपकी लिस्ट में नहीं है। जोड़ने के लिए फ़ॉर्म खोलें।',
  'Save bill': 'बिल सेव करें',
  'Save quotation': 'कोटेशन सेव करें',
  'Save purchase bill': 'खरीद का बिल सेव करें',
  'Purchase bill saved. Open it to take the goods into stock.':
    'खरीद का बिल सेव हो गया। माल स्टॉक में लेने के लिए इसे खोलें।',
  'Bill {0} is issued.': 'बिल {0} जारी हो गया।',
  'Quotation {0} is saved.': 'कोटेशन {0} सेव हो गया।',
  'Quotation saved as a draft. Open it to send it.': 'कोटेशन ड्राफ़्ट में सेव हो गया। भेजने के लिए इसे खोलें।',
  'Item cost': 'कितने में खरीदा',
  'Item price': 'आइटम का दाम',
  'Total with GST': 'GST के साथ कुल',
  'Saved as a draft. Press Issue bill to give it its number.':
    'ड्राफ़्ट में सेव हो गया। नंबर देने के लिए "बिल जारी करें" दबाएँ।',
  'Open the form': 'फ़ॉर्म खोलें',
  'Declined. Nothing was saved.': 'मना कर दिया। कुछ सेव नहीं हुआ।',
  'Changing a saved bill needs the internet. Nothing was changed.':
    'बना हुआ बिल बदलने के लिए इंटरनेट चाहिए। कुछ नहीं बदला।',
  'Open to change': 'खोलकर बदलें',
  'Nothing is saved until you press Save.': 'जब तक आप सेव नहीं दबाते, कुछ सेव नहीं होता।',
  'was {0}': 'पहले {0} था',
  'Discounts, free goods and everything else on the bill stay as they are.':
    'छूट, मुफ़्त माल और बिल की बाकी सब बातें वैसी ही रहेंगी।',
  'Its number and date stay. You will be asked why.': 'नंबर और तारीख वही रहेंगे। आपसे कारण पूछा जाएगा।',
  'Payment saved. It is not put against a bill yet: open it to apply it to bills.':
    'भुगतान सेव हो गया। अभी यह किसी बिल पर नहीं लगा है: बिलों पर लगाने के लिए इसे खोलें।',
  'Payment saved. This customer has no unpaid bill, so it is kept as an advance.':
    'भुगतान सेव हो गया। इस ग्राहक का कोई बिल बाकी नहीं है, इसलिए यह एडवांस में रखा गया।',
  'Payment saved and put against the oldest bills ({0}). {1} is kept as an advance.':
    'भुगतान सेव हो गया और सबसे पुराने बिलों ({0}) पर लग गया। {1} एडवांस में रखे गए।',
  'Payment saved and put against the oldest bills ({0}).':
    'भुगतान सेव हो गया और सबसे पुराने बिलों ({0}) पर लग गया।',
  'Paid to': 'किसको दिए',
  'Type how many came back.': 'कितना माल वापस आया, लिखें।',
  'billed {0}': 'बिल में {0}',
  'Quantity coming back': 'कितना वापस आया',
  '"{0}" is not on this bill.': '"{0}" इस बिल में नहीं है।',
  'Credit note total': 'क्रेडिट नोट का कुल',
  'Save return': 'माल वापसी सेव करें',
  'Saved as a draft. Press Issue credit note to give it its number.':
    'ड्राफ़्ट में सेव हो गया। नंबर देने के लिए "क्रेडिट नोट जारी करें" दबाएँ।',
  'Credit note {0} is issued.': 'क्रेडिट नोट {0} जारी हो गया।',
  'Goes against': 'इन बिलों पर लगेगा',
  'bill {0} of {1}, {2} unpaid': 'बिल {0}, {1}, {2} बाकी',
  'Oldest unpaid bills first.': 'सबसे पुराने बाकी बिल पहले।',
  'Open Suppliers': 'सप्लायर खोलें',
  'Open it': 'इसे खोलें',
  'Remove this item': 'यह आइटम हटाएँ',
  'How it was paid': 'पैसे कैसे दिए',
  'Type the item name': 'आइटम का नाम लिखें',
  '"{0}" has not synced to this phone yet.': '"{0}" इस फ़ोन पर अभी सिंक नहीं हुआ है।',
  'Type the supplier name': 'सप्लायर का नाम लिखें',
  'Type the customer name': 'ग्राहक का नाम लिखें',
  '{0} in your list have this name. Check the phone and GST number, or click the name to pick another.':
    'आपकी लिस्ट में {0} लोगों का यही नाम है। फ़ोन और GST नंबर देख लें, या दूसरा चुनने के लिए नाम दबाएँ।',
  '{0} has no GST rate. Set it on the item first.': '{0} का GST रेट नहीं है। पहले आइटम में GST रेट डालें।',
  'Add an item.': 'एक आइटम जोड़ें।',
  'Pick the supplier.': 'सप्लायर चुनें।',
  'Type the cost of {0}.': '{0} का खरीद का दाम लिखें।',
  'The GST rate of {0} goes by its price. Open the form for this bill.':
    '{0} का GST रेट उसके दाम से तय होता है। इस बिल के लिए फ़ॉर्म खोलें।',
  'Saving a bill from Ask needs the internet. Open the form to bill offline.':
    'गाइड से बिल सेव करने के लिए इंटरनेट चाहिए। बिना इंटरनेट बिल बनाने के लिए फ़ॉर्म खोलें।',
  'Saving a quotation from Ask needs the internet. Nothing was saved.':
    'गाइड से कोटेशन सेव करने के लिए इंटरनेट चाहिए। कुछ सेव नहीं हुआ।',
  'Saving a purchase bill from Ask needs the internet. Nothing was saved.':
    'गाइड से खरीद का बिल सेव करने के लिए इंटरनेट चाहिए। कुछ सेव नहीं हुआ।',
  'Saving a return from Ask needs the internet. Nothing was saved.':
    'गाइड से माल वापसी सेव करने के लिए इंटरनेट चाहिए। कुछ सेव नहीं हुआ।',
  'Recording a payment from Ask needs the internet. Nothing was saved.':
    'गाइड से भुगतान लिखने के लिए इंटरनेट चाहिए। कुछ सेव नहीं हुआ।',
  'Paying a supplier from Ask needs the internet. Nothing was saved.':
    'गाइड से सप्लायर को पैसे देने के लिए इंटरनेट चाहिए। कुछ सेव नहीं हुआ।',
  'Saving an expense from Ask needs the internet. Nothing was saved.':
    'गाइड से खर्च सेव करने के लिए इंटरनेट चाहिए। कुछ सेव नहीं हुआ।',
  'This bill has a change on this phone that is not sent yet. Open it to finish.':
    'इस फ़ोन पर इस बिल का एक बदलाव अभी भेजा नहीं गया है। पूरा करने के लिए बिल खोलें।',
  '{0} is now fully paid': '{0} का पूरा भुगतान हो गया',
  'applied to {0}, {1} still due': '{0} पर लगा, {1} अभी बाकी',
  'Paid so far: {0}. {1} was not paid: {2} Open Suppliers to finish.':
    'अब तक दिए: {0}। {1} का भुगतान नहीं हुआ: {2} पूरा करने के लिए सप्लायर खोलें।',
  'Recorded {0} — {1}.': '{0} लिख लिए — {1}।',
  'No unpaid purchase bill from {0}. Open Suppliers to see what is owed.':
    '{0} का खरीद का कोई बिल बाकी नहीं है। कितना देना है, देखने के लिए सप्लायर खोलें।',
  'Change something on the bill first.': 'पहले बिल में कुछ बदलें।',
  'Could not open this bill.': 'यह बिल नहीं खुला।',
  'Pricing the bill…': 'बिल का हिसाब हो रहा है…',
  'Bill {0} is changed: {1}. New total {2}.': 'बिल {0} बदल गया: {1}। नया कुल {2}।',
  'Could not price this bill.': 'इस बिल का हिसाब नहीं हो पाया।',
  '(no number)': '(नंबर नहीं)',
  'Could not read the unpaid bills.': 'बाकी बिल पढ़े नहीं जा सके।',
  'Reading the unpaid bills…': 'बाकी बिल पढ़ रहे हैं…',
  'That is {0} more than the unpaid bills from {1} come to. Lower the amount, or open Suppliers.':
    'यह {1} के बाकी बिलों से {0} ज़्यादा है। रकम कम करें, या सप्लायर खोलें।',
}
