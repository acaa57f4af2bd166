/**
 * Maps the same English keys as the Gujarati table to Hindi, so a text that is added or reworded
 * needs its change in both. Nothing in the types ties the two together: a key left out of one
 * still compiles. Sentences end with the danda instead of a full stop, also right after a {0}.
 * That mark stands where Hindi grammar wants it, as in the sentence about accounts, which is
 * turned round so that {0} follows a colon and need not fit into the grammar.
 */
export const hi: Readonly<Record<string, string>> = {
  'Say it. Check it. Bill it.': 'बोलें। जाँचें। बिल बनाएँ।',
  Hide: 'छिपाएँ',
  Show: 'दिखाएँ',
  Back: 'वापस',
  'Try again': 'फिर से कोशिश करें',
  Loading: 'लोड हो रहा है',
  "That didn't load": 'यह लोड नहीं हुआ',
  'Something went wrong on our side. Your data is safe.':
    'हमारी तरफ़ से कुछ गड़बड़ हुई। आपका डेटा सुरक्षित है।',
  "No internet — your bills are saved here and will sync when you're back online.":
    'इंटरनेट नहीं है — आपके बिल यहीं सेव हैं और इंटरनेट आते ही सिंक हो जाएँगे।',
  'This part of the app is switched off for your shop. The owner can turn it on in Settings.':
    'ऐप का यह हिस्सा आपकी दुकान के लिए बंद है। मालिक इसे सेटिंग में चालू कर सकते हैं।',
  'Your account may not {0}. Ask the owner for access.':
    'आपके खाते से यह नहीं हो सकता: {0}। मालिक से अनुमति माँगें।',
  'That needs a connection and the server did not answer. Nothing was changed — try again when you have signal.':
    'इसके लिए इंटरनेट चाहिए और सर्वर ने जवाब नहीं दिया। कुछ नहीं बदला गया — सिग्नल आने पर फिर कोशिश करें।',
  'No network — bills are saved on this phone': 'नेटवर्क नहीं है — बिल इस फ़ोन पर सेव हैं',
  'Sending to the server': 'सर्वर पर भेजा जा रहा है',
  Connected: 'जुड़ा हुआ है',
  'Following your phone': 'फ़ोन के अनुसार',
  'The theme will now change with your phone’s setting.': 'अब थीम आपके फ़ोन की सेटिंग के साथ बदलेगी।',
  'Dark mode': 'डार्क मोड',
  'Light mode': 'लाइट मोड',
  'Following your phone. Tap to choose light or dark.':
    'फ़ोन के अनुसार चल रहा है। लाइट या डार्क चुनने के लिए दबाएँ।',
  'Tap to switch. Press and hold to follow your phone again.':
    'बदलने के लिए दबाएँ। फिर से फ़ोन के अनुसार रखने के लिए दबाकर रखें।',
  'Your role cannot see {0}. Ask the shop owner.':
    'आपकी भूमिका में {0} देखना शामिल नहीं है। दुकान के मालिक से पूछें।',
  this: 'यह',
  'That did not work. Try again.': 'यह नहीं हो पाया। फिर से कोशिश करें।',
  'GST ready': 'GST तैयार',
}
