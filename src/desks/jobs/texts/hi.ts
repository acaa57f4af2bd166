/**
 * Holds the Hindi wording for the form that adds or changes a service, looked up by the full
 * English sentence. Whoever rewords the English has to change the key here as well, since nothing
 * in the record type ties the two together. Each numbered mark in a key comes back in its
 * translation with the same number, so the values land in the right place even where the sentence
 * is turned round: with 5 and 'x' for {3} and {0}, the schedule sentence still says 5 beside
 * 'आपने' and x beside 'सूची में'.
 */
export const hi: Readonly<Record<string, string>> = {
  'New service': 'नई सर्विस',
  'Edit service': 'सर्विस बदलें',
  'Saving a service needs a connection. What you type stays here until you are back.':
    'सर्विस सेव करने के लिए इंटरनेट चाहिए। जब तक कनेक्शन न लौटे, आपका लिखा यहीं रहेगा।',
  'Mobile screen repair': 'मोबाइल स्क्रीन रिपेयर',
  'SAC code (4 or 6 digits)': 'SAC कोड (4 या 6 अंक)',
  'A SAC code is four or six digits, usually starting 99.':
    'SAC कोड में चार या छह अंक होते हैं, अक्सर 99 से शुरू।',
  'Ask your CA for the SAC code.': 'SAC कोड अपने CA से पूछें।',
  'SAC {0} has more than one rate — which is this service?':
    'SAC {0} पर एक से ज़्यादा दरें हैं — यह कौन सी सर्विस है?',
  'Answer the GST question above to save this service.':
    'यह सर्विस सेव करने के लिए ऊपर GST के सवाल का जवाब दें।',
  'Price (₹)': 'दाम (₹)',
  'Per (optional)': 'प्रति (ज़रूरी नहीं)',
  'Code (optional)': 'कोड (ज़रूरी नहीं)',
  'Description (optional)': 'विवरण (ज़रूरी नहीं)',
  'Save changes': 'बदलाव सेव करें',
  'Add service': 'सर्विस जोड़ें',
  'The rate here is a default for new bills. The GST Rule Engine checks every line when the bill is issued.':
    'यह दर नए बिलों में अपने आप भरेगी। बिल जारी होते समय GST के नियम हर लाइन की जाँच करते हैं।',
  'GST rate': 'GST रेट',
  'Exempt from GST': 'GST-मुक्त',
  'SAC {0} is {1}% by law, so it cannot be exempt.':
    'SAC {0} पर कानून से {1}% है, इसलिए यह GST-मुक्त नहीं हो सकता।',
  'SAC {0} is not in our GST rate book yet. Pick its rate once - your CA will confirm it. Rates: {1}.':
    'SAC {0} अभी हमारी GST दर-सूची में नहीं है। इसकी दर एक बार चुनें - आपके CA उसे पक्का करेंगे। दरें: {1}।',
  'The GST schedule says {0} for SAC {1}{2}. You have {3}% selected.':
    'GST की सूची में {0} है, SAC {1}{2} के लिए। आपने {3}% चुना है।',
  'exempt (0%)': 'GST-मुक्त (0%)',
  'Mark exempt': 'GST-मुक्त करें',
  'Use {0}%': '{0}% लगाएँ',
  'change services': 'सर्विस बदलना',
  'add services': 'सर्विस जोड़ना',
}
