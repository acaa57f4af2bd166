/**
 * Maps the assistant's English messages to Hindi, keyed by the English text, so rewording a
 * message means changing its key here and in the Gujarati table as well. Placeholders are matched
 * by number, not position: '{0} of {1} coming back' with 2 and 5 must read "5 में से 2 वापस", so
 * swapping the numbers would reverse the meaning. Some messages quote a button, such as "बिल जारी
 * करें", and that wording has to stay equal to the label the user sees. Repeating a key in this
 * literal is a TypeScript error, so edit the existing entry.
 */
export const hi: Readonly<Record<string, string>> = {
  'Put right on a later card. Nothing was saved here.':
    'बाद वाले कार्ड में सुधारा गया। यहाँ कुछ सेव नहीं हुआ।',
  'Digest: off': 'सार: बंद',
  'Digest: every day': 'सार: रोज़',
  'Digest: every week': 'सार: हर हफ़्ते',
  'On now': 'अभी चालू है',
  'Off now': 'बंद है',
  'Turn on: {0}': 'चालू करें: {0}',
  'Turn off: {0}': 'बंद कर दें: {0}',
  'Done. {0} is on.': 'हो गया। {0} चालू है।',
  'Done. {0} is off.': 'हो गया। {0} बंद है।',
  'Use: {0}': 'यही रखें: {0}',
  'Done. {0}.': 'हो गया। {0}।',
  'Could not load this. Try again.': 'यह नहीं खुला। फिर से कोशिश करें।',
  'Colour for every {0}. The numbers, GSTIN and QR codes always print in black.':
    'हर {0} का रंग। नंबर, GSTIN और QR कोड हमेशा काले छपते हैं।',
  'Use colour {0} ({1}) for every {2}': 'हर {2} के लिए रंग {0} ({1}) रखें',
  'Done. Every {0} now prints in {1}.': 'हो गया। अब हर {0} {1} रंग में छपेगा।',
  'Done. The app is now in {0}.': 'हो गया। ऐप अब {0} में है।',
  'Printing now': 'अभी छपता है',
  'Not printing': 'नहीं छपता',
  'Print {0} on bills': 'बिल पर {0} छापें',
  'Stop printing {0}': '{0} छापना बंद करें',
  'Add the link to your Google review page first, then switch this on.':
    'पहले अपने Google रिव्यू पेज का लिंक डालें, फिर इसे चालू करें।',
  'Done. {0} now prints on bills.': 'हो गया। {0} अब बिल पर छपेगा।',
  'Done. {0} no longer prints on bills.': 'हो गया। {0} अब बिल पर नहीं छपेगा।',
  'Your {0}, drawn with your own details:': 'आपकी अपनी जानकारी के साथ {0}:',
  'Use template {0} ({1}) for every {2}': 'हर {2} के लिए डिज़ाइन {0} ({1}) रखें',
  'Done. Every {0} now prints with {1}.': 'हो गया। अब हर {0} {1} डिज़ाइन में छपेगा।',
  'Show all {0} templates': 'सभी {0} डिज़ाइन दिखाएँ',
  'Use {0} mode': '{0} मोड रखें',
  'Done. The app is now in {0} mode.': 'हो गया। ऐप अब {0} मोड में है।',
  "Your account isn't allowed to change this. Please ask the owner.":
    'आपका अकाउंट इसे नहीं बदल सकता। मालिक से कहें।',
  'This needs internet to save.': 'इसे सेव करने के लिए इंटरनेट चाहिए।',
  'Show me where': 'कहाँ है, दिखाएँ',
  'Nothing changes until you press this.': 'जब तक आप इसे नहीं दबाते, कुछ नहीं बदलता।',
  'In use now': 'अभी यही चल रहा है',
  'Last 4': 'आखिरी 4',
  '{0} has not synced yet. Sync, then pick it again.': '{0} अभी सिंक नहीं हुआ। सिंक करके फिर से चुनें।',
  'Everything comes back in good order. Something damaged or missing? Open the form.':
    'सब कुछ ठीक-ठाक वापस आया। कुछ टूटा या कम है? फ़ॉर्म खोलें।',
  'Add this farmer': 'यह किसान जोड़ें',
  'Add this customer': 'यह ग्राहक जोड़ें',
  'Open the tables': 'टेबल खोलें',
  'Open the table': 'यह टेबल खोलें',
  'It is kept on this phone and sent when the internet is back.':
    'यह इस फ़ोन में रखा है और इंटरनेट आने पर चला जाएगा।',
  'Nothing went to the kitchen. Press KOT on the table to send it.':
    'रसोई में कुछ नहीं गया। भेजने के लिए टेबल पर KOT दबाएँ।',
  'Pick the consignee.': 'माल पाने वाले को चुनें।',
  'Type what goods go.': 'कौन सा माल जा रहा है, लिखें।',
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
  'The same was saved a moment ago. Save this only if it happened once more.':
    'यही अभी-अभी सेव हुआ है। दोबारा हुआ हो तभी सेव करें।',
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
  '"{0}" is not in the list of states. Pick it under Menu › Your business.':
    '"{0}" राज्यों की लिस्ट में नहीं है। उसे मेनू › आपका बिज़नेस में चुनें।',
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
  'Save bill': 'बिल सेव करें',
  'Save quotation': 'कोटेशन सेव करें',
  'Save purchase bill': 'खरीद का बिल सेव करें',
  'Purchase bill saved. Open it to take the goods into stock.':
    'खरीद का बिल सेव हो गया। माल स्टॉक में लेने के लिए इसे खोलें।',
  'Bill {0} is issued.': 'बिल {0} जारी हो गया।',
  'Paid already? Open the bill and take the payment there.': 'पैसे मिल गए? बिल खोलकर भुगतान लें।',
  'Quotation {0} is saved.': 'कोटेशन {0} सेव हो गया।',
  'Quotation saved as a draft. Open it to send it.': 'कोटेशन ड्राफ़्ट में सेव हो गया। भेजने के लिए इसे खोलें।',
  'Item cost': 'कितने में खरीदा',
  'Item price': 'आइटम का दाम',
  'Total with GST': 'GST के साथ कुल',
  'Saved as a draft. Press Issue bill to give it its number.':
    'ड्राफ़्ट में सेव हो गया। नंबर देने के लिए "बिल जारी करें" दबाएँ।',
  'Changing a saved bill needs the internet. Nothing was changed.':
    'बना हुआ बिल बदलने के लिए इंटरनेट चाहिए। कुछ नहीं बदला।',
  'was {0}': 'पहले {0} था',
  'Discounts, free goods and everything else on the bill stay as they are.':
    'छूट, मुफ़्त माल और बिल की बाकी सब बातें वैसी ही रहेंगी।',
  'Its number and date stay.': 'नंबर और तारीख वही रहेंगे।',
  'Its number and date stay. You will be asked why.': 'नंबर और तारीख वही रहेंगे। आपसे कारण पूछा जाएगा।',
  'Payment saved. It is not put against a bill yet: open it to apply it to bills.':
    'भुगतान सेव हो गया। अभी यह किसी बिल पर नहीं लगा है: बिलों पर लगाने के लिए इसे खोलें।',
  'Payment saved and taken off what they owe.': 'भुगतान सेव हो गया और उनके बाकी में से घटा दिया गया।',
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
  'This bill is paid already. Nothing was saved.': 'इस बिल के पैसे मिल चुके हैं। कुछ सेव नहीं हुआ।',
  'Press “{0}” on the card. Nothing is saved before that.':
    'कार्ड पर “{0}” दबाएं। उससे पहले कुछ सेव नहीं होता।',
  'No card here waits to be saved.': 'यहाँ कोई कार्ड सेव होने के लिए बाकी नहीं है।',
}
