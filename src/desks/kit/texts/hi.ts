/**
 * Maps English texts of the desks to Hindi, with the English text itself as the key. Rewording a
 * sentence in the code means changing its key here too, since the type takes any string and the
 * compiler does not notice a key that matches nothing. {0} is filled in later, so each translation
 * keeps it and places it where the Hindi sentence needs it: 'For {0}' begins with it. In
 * 'commission|Still due' the part before the bar tells this use of the words from others, and is
 * left out of the translation. 'make bills' is a verb phrase, not a sentence, and is translated as
 * one.
 */
export const hi: Readonly<Record<string, string>> = {
  'Filters: {0}': 'फ़िल्टर: {0}',
  File: 'फ़ाइल',
  '+ New service': '+ नई सर्विस',
  'Give the advance back': 'एडवांस वापस दें',
  '{0} of it has paid what this customer owed. Given back, they owe that again.':
    'इसमें से {0} इस ग्राहक के बाकी में लग चुके हैं। वापस देंगे तो उतने फिर बाकी हो जाएँगे।',
  'Deleted on another device': 'दूसरे डिवाइस पर हटाया गया',
  'This was deleted on another device. What you typed is still here, and can be saved as a new entry.':
    'यह दूसरे डिवाइस पर हटा दिया गया है। आपका लिखा हुआ यहीं है, और नई एंट्री के रूप में सेव हो सकता है।',
  'As it is saved now: {0}': 'अभी यह ऐसे सहेजा है: {0}',
  'These may be old': 'यह पुराना हो सकता है',
  'make bills': 'बिल बनाना',
  'A draft is made. You check it and issue it: nothing is billed until you do.':
    'ड्राफ़्ट बनेगा। आप उसे जाँचकर जारी करेंगे: तब तक कुछ भी बिल नहीं होता।',
  'Kept on this phone. It is sent when the signal returns.':
    'इस फ़ोन पर रख लिया है। सिग्नल आते ही भेजा जाएगा।',
  'You are offline: this phone keeps it until it can be sent.':
    'इंटरनेट नहीं है: भेजे जाने तक यह फ़ोन इसे रखेगा।',
  '{0} picked for one bill': 'एक बिल के लिए {0} चुने',
  'Type it again.': 'फिर से लिखें।',
  'Type a whole number, like 26.': 'पूरी संख्या लिखें, जैसे 26।',
  'Type the quantity, like 10 or 10.250.': 'मात्रा लिखें, जैसे 10 या 10.250।',
  'Type a percent from 0 to 100, like 12 or 12.5.': '0 से 100 तक प्रतिशत लिखें, जैसे 12 या 12.5।',
  'Choose a day.': 'तारीख चुनें।',
  'Fill this in.': 'इसे भरें।',
  'That is more than the commission still due': 'बाकी कमीशन इतना नहीं है',
  'commission|Still due': 'देना बाकी',
  'For {0}': '{0} की ओर से',
  'Total, GST included': 'कुल, GST के साथ',
  '{0} is there twice. Give each its own name.': '{0} दो बार है। हर एक का अपना नाम रखें।',
  'Since {0}, as planned': '{0} से, जैसा तय था',
  'Since now': 'अभी से',
  'Until {0}, as planned': '{0} तक, जैसा तय था',
  'Until now': 'अभी तक',
  '{0} is still to pay. Deliver anyway?': 'ग्राहक से {0} लेने बाकी हैं। फिर भी सामान दे दें?',
}
