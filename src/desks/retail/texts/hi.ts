/**
 * Holds the Hindi wording of the retail desk's sentences, looked up by the full English text. The
 * keys are the same as in the Gujarati table, so a sentence added or reworded in one belongs in
 * the other too. Each placeholder of the English has to appear in the Hindi, though the order is
 * free: the allergy sentence names {1} before {0} in both, while the line on an opened pack moves
 * {1} behind {2} and {3}. Effects such as 'raise the risk of bleeding' are clauses without a
 * closing mark, since the sentence around them, '{0} और {1}: {2}।', brings the colon before and
 * the danda after.
 */
export const hi: Readonly<Record<string, string>> = {
  "The customer agreed that a photo of their prescription is kept with this bill, for the shop's Schedule H record only. It is never shared or shown on the bill.":
    'ग्राहक ने सहमति दी कि उनके पर्चे की फोटो इस बिल के साथ रखी जाए, केवल दुकान के Schedule H रिकॉर्ड के लिए। यह कभी शेयर नहीं होती और बिल पर नहीं दिखती।',
  'Pick a photo': 'फोटो चुनें',
  'That photo is too big. Take it again a little further away.':
    'यह फोटो बहुत बड़ी है। थोड़ा दूर से फिर लें।',
  'Too many prescription photos are waiting to be sent. Connect to the internet first.':
    'पर्चे की बहुत-सी फोटो भेजी जानी बाकी हैं। पहले इंटरनेट से जुड़ें।',
  'Sign in again to keep the photo': 'फोटो रखने के लिए फिर से साइन इन करें',
  'This phone could not keep the photo. Free some space and save again.':
    'यह फोन फोटो नहीं रख पाया। कुछ जगह खाली करें और फिर सेव करें।',
  'raise the risk of bleeding': 'खून बहने का खतरा बढ़ सकता है',
  'drop the blood pressure dangerously': 'ब्लड प्रेशर खतरनाक रूप से गिर सकता है',
  'harm the blood cells': 'खून की कोशिकाओं को नुकसान हो सकता है',
  'raise lithium to a toxic level': 'लिथियम ज़हरीले स्तर तक बढ़ सकता है',
  'cause serious muscle damage': 'मांसपेशियों को गंभीर नुकसान हो सकता है',
  'raise the toxicity of the second medicine': 'दूसरी दवा का ज़हरीला असर बढ़ सकता है',
  'cause serotonin syndrome or fits': 'सेरोटोनिन सिंड्रोम या दौरे पड़ सकते हैं',
  'raise the potassium in the blood': 'खून में पोटैशियम बढ़ सकता है',
  'weaken the effect of clopidogrel': 'क्लोपिडोग्रेल का असर कम हो सकता है',
  'raise digoxin to a toxic level': 'डिगॉक्सिन ज़हरीले स्तर तक बढ़ सकता है',
  'be absorbed poorly, so give them 2 hours apart': 'दवा ठीक से नहीं लगती, इसलिए 2 घंटे के अंतर से दें',
  'give the same salt twice': 'एक ही सॉल्ट दो बार हो जाएगा',
  'give two pain-killers of the same kind': 'एक ही तरह की दो दर्द की दवाएँ हो जाएँगी',
  'Allergy noted for this patient: {1}. {0} may not suit them. Ask the pharmacist before you sell it.':
    'इस मरीज़ की एलर्जी दर्ज है: {1}। {0} उन्हें नुकसान कर सकती है। बेचने से पहले फार्मासिस्ट से पूछें।',
  '{0} and {1} may {2}. Check before you sell both.': '{0} और {1}: {2}। दोनों बेचने से पहले जाँच लें।',
  '{0} with {1} can {2}. Ask the pharmacist before you sell both.':
    '{0} के साथ {1}: {2}। दोनों बेचने से पहले फार्मासिस्ट से पूछें।',
  'Opened {0}: {1} of {2} {3} left': 'खुली {0}: {2} {3} में से {1} बाकी',
  'Bought from': 'किससे खरीदा',
  'Bought on': 'कब खरीदा',
  Distributor: 'डिस्ट्रीब्यूटर',
  'Distributor licence': 'डिस्ट्रीब्यूटर का लाइसेंस',
  'Patient / buyer': 'मरीज़ / खरीदार',
  'Doctor / licence': 'डॉक्टर / लाइसेंस',
}
