export const hi: Readonly<Record<string, string>> = {
  'Scan barcode': 'बारकोड स्कैन करें',
  Scan: 'स्कैन',
  'No item with code {0}': 'कोड {0} का कोई आइटम नहीं',
  'Hold each packet up to the camera. Every new packet adds one.':
    'हर पैकेट कैमरे के सामने रखें। हर नया पैकेट एक जोड़ता है।',
  'Point the camera at the barcode.': 'कैमरा बारकोड की ओर करें।',
  '{0} scanned': '{0} स्कैन हुए',
  'Opening the camera…': 'कैमरा खुल रहा है…',
  'The camera is not allowed. Allow it for Orvanta in your phone settings, or type the code instead.':
    'कैमरे की अनुमति नहीं है। फ़ोन की सेटिंग में Orvanta के लिए अनुमति दें, या कोड लिखें।',
  'This app version cannot use the camera yet — install the latest app. You can type the code instead.':
    'ऐप का यह वर्शन अभी कैमरा इस्तेमाल नहीं कर सकता — नया ऐप इंस्टॉल करें। आप कोड लिख सकते हैं।',
  'Bluetooth is off. Turn it on and try again.': 'ब्लूटूथ बंद है। उसे चालू करके फिर कोशिश करें।',
  'Orvanta needs the Nearby devices permission to reach the printer.':
    'प्रिंटर तक पहुँचने के लिए Orvanta को आस-पास के डिवाइस की अनुमति चाहिए।',
  'This app build cannot use Bluetooth yet.': 'ऐप का यह वर्शन अभी ब्लूटूथ नहीं चला सकता।',
  'The printer did not answer. {0}': 'प्रिंटर ने जवाब नहीं दिया। {0}',
  "{0} is now this counter's printer.": 'अब {0} इस काउंटर का प्रिंटर है।',
  'Test slip sent. If nothing printed, try the other paper width.':
    'टेस्ट पर्ची भेज दी। कुछ न छपे तो कागज़ की दूसरी चौड़ाई चुनें।',
  'Paired Bluetooth printer': 'पेयर किया हुआ ब्लूटूथ प्रिंटर',
  'Bluetooth LE printer': 'ब्लूटूथ LE प्रिंटर',
  'Forget this printer?': 'यह प्रिंटर हटाएँ?',
  'Slips will go to the share sheet until you pick a printer again.':
    'जब तक आप फिर से प्रिंटर नहीं चुनते, पर्चियाँ शेयर होंगी।',
  Forget: 'हटाएँ',
  'Forget this printer': 'यह प्रिंटर हटाएँ',
  'Paper width': 'कागज़ की चौड़ाई',
  'Open cash drawer on cash sale': 'नकद बिक्री पर कैश ड्रॉअर खोलें',
  'For a drawer plugged into this printer. It opens when a slip prints for a bill paid (even partly) in cash.':
    'इस प्रिंटर से जुड़े ड्रॉअर के लिए। जिस बिल का पैसा (थोड़ा भी) नकद मिला हो, उसकी पर्ची छपते ही खुलता है।',
  'Print a test slip': 'टेस्ट पर्ची छापें',
  'Thermal printer': 'थर्मल प्रिंटर',
  'This app build cannot use Bluetooth yet. Slips go to your printer app through the share sheet; install the new app version to print directly.':
    'ऐप का यह वर्ज़न अभी ब्लूटूथ नहीं चला सकता। पर्चियाँ शेयर होकर आपके प्रिंटर ऐप में जाती हैं; सीधे प्रिंट करने के लिए ऐप का नया वर्ज़न इंस्टॉल करें।',
  'No printer picked. Slips go to your printer app through the share sheet.':
    'कोई प्रिंटर नहीं चुना। पर्चियाँ शेयर होकर आपके प्रिंटर ऐप में जाती हैं।',
  'Looking for printers…': 'प्रिंटर ढूँढ रहे हैं…',
  'Find printers': 'प्रिंटर ढूँढें',
  "Switch the printer on and keep it close. Most counter printers must first be paired in the phone's Bluetooth settings (PIN 0000 or 1234) — then they appear here.":
    'प्रिंटर चालू करके पास रखें। ज़्यादातर काउंटर प्रिंटर पहले फ़ोन की ब्लूटूथ सेटिंग में पेयर करने होते हैं (PIN 0000 या 1234) — फिर वे यहाँ दिखते हैं।',
  'Open Bluetooth settings': 'ब्लूटूथ सेटिंग खोलें',
}
