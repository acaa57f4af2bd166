export const hi: Readonly<Record<string, string>> = {
  'This bill number uses a character Rule 46(b) does not allow.':
    'इस बिल नंबर में ऐसा अक्षर है जिसकी Rule 46(b) में इजाज़त नहीं है।',
  'This phone has used up its offline bill numbers for the year. Connect to the internet to bill.':
    'इस फ़ोन के इस साल के ऑफ़लाइन बिल नंबर खत्म हो गए हैं। बिल बनाने के लिए इंटरनेट से जुड़ें।',
  'This bill is dated in an earlier year. It gets its number when you are online.':
    'यह बिल पिछले साल की तारीख का है। इसका नंबर ऑनलाइन होने पर मिलेगा।',
  'This phone has no offline bill numbers yet. Connect to the internet once and it gets its own.':
    'इस फ़ोन के पास अभी ऑफ़लाइन बिल नंबर नहीं हैं। एक बार इंटरनेट से जुड़ें, इसे अपने नंबर मिल जाएँगे।',
  'Your shop’s GST registration has not been read on this phone yet. Connect to the internet once.':
    'आपकी दुकान का GST रजिस्ट्रेशन अभी इस फ़ोन पर नहीं आया है। एक बार इंटरनेट से जुड़ें।',
  'Your shop’s GSTIN and state are not on this phone yet. Connect to the internet once.':
    'आपकी दुकान का GSTIN और राज्य अभी इस फ़ोन पर नहीं हैं। एक बार इंटरनेट से जुड़ें।',
  'This bill was priced with GST, but your shop issues a bill of supply. It gets its number when you are online.':
    'इस बिल में GST लगा है, पर आपकी दुकान बिल ऑफ़ सप्लाई बनाती है। इसका नंबर ऑनलाइन होने पर मिलेगा।',
  'Every item needs its HSN or SAC code for a tax invoice.':
    'टैक्स इनवॉइस के लिए हर आइटम का HSN या SAC कोड चाहिए।',
  'The place of supply is not known for this bill.':
    'इस बिल में माल किस राज्य जा रहा है, यह पता नहीं है।',
  'A bill of ₹50,000 or more to a customer without a GSTIN needs the customer’s address.':
    'बिना GSTIN वाले ग्राहक के ₹50,000 या ज़्यादा के बिल में ग्राहक का पता चाहिए।',
  'A newer version of this app saved the records on this device. Update the app to open them. Nothing was changed.':
    'इस डिवाइस के रिकॉर्ड ऐप के नए वर्शन में सेव हुए हैं। उन्हें खोलने के लिए ऐप अपडेट करें। कुछ भी बदला नहीं गया है।',
  'Could not make a new barcode — try again.': 'नया बारकोड नहीं बन सका — फिर से कोशिश करें।',
  'No number yet': 'अभी नंबर नहीं मिला',
  'Saving…': 'सेव हो रहा है…',
  'The app is open in another tab. Go on there, or close that tab and reload this page.':
    'ऐप दूसरे टैब में खुला है। वहीं काम जारी रखें, या वह टैब बंद करके इस पेज को फिर से लोड करें।',
}
