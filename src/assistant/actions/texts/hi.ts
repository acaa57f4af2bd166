export const hi: Readonly<Record<string, string>> = {
  '{0}: {1} is much more than usual (about {2}).': '{0}: {1} आम तौर से बहुत ज़्यादा है (करीब {2})।',
  'Declined. Nothing was saved.': 'मना कर दिया। कुछ भी सेव नहीं हुआ।',
  'Changing a saved document needs the internet.': 'सेव किया हुआ कागज़ बदलने के लिए इंटरनेट चाहिए।',
  'Open to change': 'बदलने के लिए खोलें',
  'Cancelling needs the internet. Nothing was changed.': 'रद्द करने के लिए इंटरनेट चाहिए। कुछ नहीं बदला।',
  'Save — cancel it': 'सेव करें — रद्द कर दें',
  'document|Cancelled.': 'रद्द हो गया।',
  'A return needs the internet.': 'माल वापसी के लिए इंटरनेट चाहिए।',
  'Open the return form': 'माल वापसी का फ़ॉर्म खोलें',
  'Changing stock needs the internet. Nothing was changed.':
    'स्टॉक बदलने के लिए इंटरनेट चाहिए। कुछ नहीं बदला।',
  'This bill is not on this phone yet. Sync, then try again.':
    'यह बिल अभी इस फ़ोन पर नहीं है। सिंक करके फिर कोशिश करें।',
  'Your login cannot do this. Ask the owner for the box under Team.':
    'आपके लॉगिन से यह नहीं हो सकता। मालिक से टीम में इसकी अनुमति चालू करवाएँ।',
  'Nothing is saved until you press Save.': 'जब तक आप सेव करें नहीं दबाते, कुछ सेव नहीं होता।',
  'Open Stock tools': 'स्टॉक टूल खोलें',
  '{0} is already in your items.': '{0} आपके आइटम में पहले से है।',
  '{0} is already in your list.': '{0} आपकी लिस्ट में पहले से है।',
  'Could not sync. Check the connection and try again.': 'सिंक नहीं हुआ। इंटरनेट देखकर फिर कोशिश करें।',
  'Synced. Press Save again.': 'सिंक हो गया। फिर से सेव करें दबाएँ।',
  'The GST rate follows the HSN.': 'GST रेट HSN के हिसाब से चलता है।',
  'Did you mean {0}?': 'क्या {0} कहना था?',
  'Open the form': 'फ़ॉर्म खोलें',
  'Set an app PIN first. Ask asks for it before it saves this.':
    'पहले ऐप का PIN रखें। इसे सेव करने से पहले वह पूछा जाता है।',
  'Nothing is saved until you press Save and enter your app PIN.':
    'जब तक आप सेव करें दबाकर ऐप का PIN नहीं डालते, कुछ सेव नहीं होता।',
  'Set an app PIN': 'ऐप का PIN रखें',
  '{0} of {1} coming back': '{1} में से {0} वापस',
  'Not on this bill: {0}': 'इस बिल में नहीं है: {0}',
  'Pick what is coming back on the form.': 'क्या वापस आ रहा है, फ़ॉर्म में चुनें।',
  Direction: 'आया या गया',
  'Stock out': 'स्टॉक गया',
  'Stock now': 'अभी का स्टॉक',
  'Stock after': 'बाद में स्टॉक',
  'Shop name customers see': 'दुकान का नाम जो ग्राहक देखते हैं',
  'Used in {0} bills — it will be hidden, not erased.': '{0} बिलों में है — छिप जाएगा, मिटेगा नहीं।',
  'Deleted.': 'मिट गया।',
  'Changing the shop details needs the internet. Nothing was changed.':
    'दुकान की जानकारी बदलने के लिए इंटरनेट चाहिए। कुछ नहीं बदला।',
  'Changing numbering needs the internet. Nothing was changed.':
    'नंबर का तरीका बदलने के लिए इंटरनेट चाहिए। कुछ नहीं बदला।',
  'What can they do?': 'वे क्या कर सकते हैं?',
  'Changing the team needs the internet. Nothing was changed.':
    'टीम बदलने के लिए इंटरनेट चाहिए। कुछ नहीं बदला।',
  'You cannot give this option. Open Team to choose one.':
    'यह अनुमति आप नहीं दे सकते। टीम खोलकर दूसरी चुनें।',
  'Removed.': 'हटा दिया।',
  'Press Edit this bill on the bill to change it.': 'बदलने के लिए बिल पर “बदलें” दबाएँ।',
  'This quotation became a bill — change the bill instead.': 'यह कोटेशन बिल बन चुका है — बिल को बदलें।',
  'Press Correct on the bill to change it.': 'बदलने के लिए बिल पर “सुधारें” दबाएँ।',
  'A payment is corrected on the bill it was taken against: open that bill and press Correct.':
    'भुगतान उसी बिल पर सुधरता है जिस पर लिया गया था: वह बिल खोलकर “सुधारें” दबाएँ।',
  'This quotation became a bill — cancel the bill instead.':
    'यह कोटेशन बिल बन चुका है — बिल को रद्द करें।',
  'Only a draft credit note can be cancelled.': 'सिर्फ़ ड्राफ़्ट क्रेडिट नोट रद्द हो सकता है।',
  'Only an order that is not yet a bill can be cancelled.':
    'सिर्फ़ वही ऑर्डर रद्द हो सकता है जिसका बिल नहीं बना।',
  'GST number': 'GST नंबर',
  'Credit period (days)': 'उधार के दिन',
  'Buying price': 'खरीद दाम',
  'Say which document.': 'बताएँ कि कौन सा कागज़।',
  'The customer already has this bill. Open it to cancel it: there you say why.':
    'यह बिल ग्राहक के पास जा चुका है। रद्द करने के लिए इसे खोलें: वहाँ कारण बताना होगा।',
  'This HSN needs a GST answer that the card cannot give. Open the form to choose it.':
    'इस HSN के लिए GST का एक जवाब चाहिए जो यहाँ नहीं दिया जा सकता। उसे चुनने के लिए फ़ॉर्म खोलें।',
  'Say which one.': 'बताएँ कि कौन सा।',
  'This record is not on this phone yet. Sync, then press Save again.':
    'यह अभी इस फ़ोन पर नहीं है। सिंक करके फिर से सेव करें दबाएँ।',
  'Nothing to change.': 'बदलने को कुछ नहीं है।',
  'That does not look like a phone number.': 'यह फ़ोन नंबर जैसा नहीं लगता।',
  'A PIN code is 6 digits.': 'PIN कोड 6 अंकों का होता है।',
  'This PAN is not the one inside your GSTIN. The PAN in {0} is {1}.':
    'यह PAN आपके GSTIN वाला नहीं है। {0} में PAN {1} है।',
  '"{0}" is not in the list of states. Open Business profile to pick it.':
    '"{0}" राज्यों की लिस्ट में नहीं है। उसे चुनने के लिए “आपका कारोबार” खोलें।',
  'That HSN code is not a number. Open the form to change it.':
    'वह HSN कोड सही नंबर नहीं है। उसे बदलने के लिए फ़ॉर्म खोलें।',
  'This shop asks for a 6-digit HSN code. Open the form to add it.':
    'इस दुकान को 6 अंकों का HSN कोड चाहिए। उसे डालने के लिए फ़ॉर्म खोलें।',
  'Say the name of the item.': 'आइटम का नाम बताएँ।',
  'Say the selling price of the item. Or open the form to type it.':
    'आइटम का बेचने का दाम बताएँ। या उसे लिखने के लिए फ़ॉर्म खोलें।',
  'This item needs an HSN code to find its GST rate. Open the form to add it.':
    'GST रेट पता करने के लिए इस आइटम का HSN कोड चाहिए। उसे डालने के लिए फ़ॉर्म खोलें।',
  'These numbers have a form of their own. Open the form to change them.':
    'ये नंबर अपने ही ढंग से बनते हैं। इन्हें बदलने के लिए फ़ॉर्म खोलें।',
  'Ask saves this only after your app PIN.': 'यह आपके ऐप के PIN के बाद ही सेव होगा।',
  'Say their email.': 'उनका ईमेल बताएँ।',
  'Say which team member.': 'बताएँ कि टीम में से कौन।',
  'Say which item.': 'बताएँ कि कौन सा आइटम।',
  'This item keeps batches or serial numbers. Open Stock tools to choose them.':
    'इस आइटम में बैच या सीरियल नंबर हैं। उन्हें चुनने के लिए स्टॉक टूल खोलें।',
  'Say how much.': 'बताएँ कि कितना।',
  'Reading your list…': 'आपकी लिस्ट पढ़ी जा रही है…',
  'Not in your list. Open the form to add it.': 'आपकी लिस्ट में नहीं है। जोड़ने के लिए फ़ॉर्म खोलें।',
}
