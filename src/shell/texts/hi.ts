/**
 * Hindi wording for the app, with the English sentence as key, and a second table for what the
 * server says. Rewording an English text in a screen means changing its key here too, or the two
 * no longer meet. Placeholders keep their numbers but not their order: step 2 of 5 turns '{1} में
 * से {0}' into '5 में से 2'. Dropping one would lose its value from the sentence. The test of
 * FirstRunHost finds its buttons by the words for 'Next' and 'Make my first bill', so a change to
 * either must be made there as well.
 */
export const hi: Readonly<Record<string, string>> = {
  Home: 'होम',
  'The shop is locked.': 'दुकान लॉक है।',
  'Enter your PIN': 'अपना PIN डालें',

  'Wrong PIN. Try again.': 'गलत PIN। फिर कोशिश करें।',
  'Unlock with fingerprint': 'फ़िंगरप्रिंट से खोलें',
  'Forgot PIN?': 'PIN भूल गए?',
  'Enter the PIN you set for this account.': 'इस अकाउंट के लिए जो PIN रखा है, वह डालें।',
  'Connect to the internet once to open Orvanta on this phone.':
    'इस फ़ोन पर Orvanta खोलने के लिए एक बार इंटरनेट से जुड़ें।',
  'Could not check the PIN right now. Try again.': 'अभी PIN जाँचा नहीं जा सका। फिर कोशिश करें।',
  'Too many wrong tries. Try again in {0} minute(s).':
    'कई बार गलत PIN डाला गया। {0} मिनट बाद फिर कोशिश करें।',
  'Too many wrong tries. Try again in {0} hour(s).':
    'कई बार गलत PIN डाला गया। {0} घंटे बाद फिर कोशिश करें।',
  'Too many wrong tries. Try again in 15 minutes.':
    'कई बार गलत PIN डाला गया। 15 मिनट बाद फिर कोशिश करें।',
  '{0} digits entered': '{0} अंक डाले गए',
  Delete: 'मिटाएँ',
  'Choose a PIN': 'PIN चुनें',
  'Choose a new PIN': 'नया PIN चुनें',
  'Enter it again': 'फिर से डालें',
  '4 to 6 digits. You will enter it to open the app.': '4 से 6 अंक। ऐप खोलने के लिए यही डालना होगा।',
  'To make sure it is the one you meant.': 'ताकि पक्का हो कि यही PIN रखना था।',
  'Use 4 to 6 digits.': '4 से 6 अंक डालें।',
  'That PIN is too easy to guess. Pick another one.': 'यह PIN आसानी से पकड़ा जा सकता है। दूसरा चुनें।',
  'The two PINs did not match. Start again.': 'दोनों PIN एक जैसे नहीं हैं। फिर से शुरू करें।',
  'Could not save the PIN.': 'PIN सेव नहीं हो सका।',
  'Your sign-in has expired. Sign out and back in, then set the PIN.':
    'आपका साइन-इन खत्म हो गया है। साइन आउट करके फिर साइन इन करें, फिर PIN रखें।',
  'This phone is locked to another account. Sign in with the account that set the PIN.':
    'यह फ़ोन दूसरे अकाउंट से लॉक है। जिस अकाउंट ने PIN रखा था, उसी से साइन इन करें।',
  'useAppLock must be used within AppLockProvider':
    'useAppLock को AppLockProvider के अंदर ही इस्तेमाल करें',
  'Back to PIN': 'PIN पर वापस',
  'Sign in instead': 'इसके बजाय साइन इन करें',
  'This phone is locked to an existing account. Sign in with that account.':
    'यह फ़ोन पहले से मौजूद अकाउंट से लॉक है। उसी अकाउंट से साइन इन करें।',
  'The PIN was entered wrong {0} times, so this phone needs a sign-in. Sign in with the account that set it to open the shop. Your bills stay on this phone.':
    'PIN {0} बार गलत डाला गया, इसलिए इस फ़ोन पर साइन इन करना होगा। दुकान खोलने के लिए उसी अकाउंट से साइन इन करें जिसने PIN रखा था। आपके बिल इसी फ़ोन पर रहेंगे।',
  'Forgot your PIN? Sign in with the account that set it, then choose a new one. Your bills stay on this phone.':
    'PIN भूल गए? जिस अकाउंट ने PIN रखा था उससे साइन इन करें, फिर नया PIN चुनें। आपके बिल इसी फ़ोन पर रहेंगे।',
  'App lock': 'ऐप लॉक',
  'A PIN to open Orvanta on your devices': 'आपके डिवाइस पर Orvanta खोलने का PIN',
  'App lock is on': 'ऐप लॉक चालू है',
  'PIN changed': 'PIN बदल गया',
  'Orvanta will ask for this PIN when it opens and when you come back to it.':
    'Orvanta खुलने पर और उस पर वापस आने पर यह PIN माँगेगा।',
  'Enter your current PIN': 'अपना मौजूदा PIN डालें',
  'Wrong PIN.': 'गलत PIN।',
  Cancel: 'रद्द करें',
  On: 'चालू',
  Off: 'बंद',
  'Change PIN': 'PIN बदलें',
  'Turn off app lock': 'ऐप लॉक बंद करें',
  'Turn on app lock': 'ऐप लॉक चालू करें',
  Fingerprint: 'फ़िंगरप्रिंट',
  'Lock after': 'लॉक होगा',
  'Your PIN works on all your devices signed in to this account.':
    'यह PIN उन सभी डिवाइस पर चलेगा जिन पर यह अकाउंट साइन इन है।',
  'It also opens the app with no internet. Forgot it? Sign in again with your account and choose a new one — your bills are not touched. After 10 wrong tries this phone asks you to sign in again.':
    'इंटरनेट न हो तब भी इससे ऐप खुलता है। भूल गए? अपने अकाउंट से फिर साइन इन करें और नया PIN चुनें — आपके बिलों पर कोई असर नहीं होगा। 10 बार गलत डालने पर यह फ़ोन दोबारा साइन इन करने को कहेगा।',
  'Your finger stands in for typing the PIN — the PIN still works, and it is still what protects the shop. Your fingerprint never leaves the phone and Orvanta never sees it.':
    'PIN डालने की जगह उँगली काम करती है — PIN फिर भी चलता है, और दुकान की सुरक्षा उसी से है। आपका फ़िंगरप्रिंट फ़ोन से बाहर नहीं जाता और Orvanta उसे कभी नहीं देखता।',
  'How long Orvanta can be in the background before it asks for the PIN again. It always asks when it first opens.':
    'Orvanta कितनी देर पीछे रह सकता है, उसके बाद फिर PIN माँगेगा। पहली बार खुलने पर वह हमेशा माँगता है।',
  Bills: 'बिल',
  'Add transaction': 'लेन-देन जोड़ें',
  'Speak an invoice': 'बोलकर बिल बनाएँ',
  'Dictate items, customer and GST — you check it before it saves':
    'सामान, ग्राहक और GST बोलें — सेव होने से पहले आप जाँचते हैं',
  'Scan a document': 'कागज़ स्कैन करें',
  'The reader fills the form in — you check it before it saves':
    'फ़ॉर्म अपने आप भर जाता है — सेव होने से पहले आप जाँचते हैं',
  Sales: 'बिक्री',
  'Sale Invoice': 'बिक्री का बिल',
  'The full GST bill': 'पूरा GST बिल',
  'Payment In': 'पैसा आया',
  'Money a customer paid you': 'ग्राहक ने आपको जो पैसा दिया',
  'Credit Note': 'क्रेडिट नोट',
  'Goods coming back': 'वापस आया माल',
  'Debit Note': 'डेबिट नोट',
  'Customer billed short': 'ग्राहक का बिल कम बना था',
  Quotation: 'कोटेशन',
  'An offer to a customer, priced by the server': 'ग्राहक को दाम का प्रस्ताव, हिसाब सर्वर करता है',
  Estimate: 'एस्टिमेट',
  'The price of the job, before you start it': 'काम शुरू करने से पहले उसका दाम',
  'Proforma invoice': 'प्रोफ़ॉर्मा बिल',
  'A request for an advance before dispatch': 'माल भेजने से पहले एडवांस की माँग',
  'Sales Order': 'बिक्री का ऑर्डर',
  'Ordered, bill later': 'ऑर्डर अभी, बिल बाद में',
  'Delivery Challan': 'डिलीवरी चालान',
  'Goods out without a bill': 'बिना बिल के भेजा माल',
  'Purchase Bill': 'खरीद का बिल',
  'What a supplier billed you': 'सप्लायर ने आपको जो बिल दिया',
  'Payment Out': 'पैसा गया',
  'Money you paid a supplier': 'आपने सप्लायर को जो पैसा दिया',
  'Goods you sent back to a supplier': 'सप्लायर को लौटाया माल',
  Expense: 'खर्च',
  'Rent, power, wages': 'किराया, बिजली, मज़दूरी',
  customer: 'ग्राहक',
  item: 'आइटम',
  payment: 'पेमेंट',
  '{0} {1}{2} the server would not accept': 'सर्वर ने नहीं लिए: {0} {1}{2}',
  'The server would not accept this.': 'सर्वर ने इसे नहीं लिया।',
  'Retry sync': 'फिर से भेजें',
  'Could not save that choice': 'आपकी पसंद सेव नहीं हो सकी',
  'Notice version {0}': 'सूचना का वर्शन {0}',
  'Read to the end to turn on Agree.': 'सहमति देने के लिए आखिर तक पढ़ें।',
  'Not now': 'अभी नहीं',
  Agree: 'सहमत हूँ',
  'Voice and scan are turned off. Tap to read the notice and turn them on.':
    'आवाज़ और स्कैन बंद हैं। सूचना पढ़कर चालू करने के लिए दबाएँ।',
  'The longer version is on our website:': 'पूरी पॉलिसी हमारी वेबसाइट पर है:',
  Close: 'वापस',
  Confirm: 'पक्का करें',
  'Confirm with your PIN': 'अपने PIN से पक्का करें',
  'Why are you changing this?': 'यह क्यों बदल रहे हैं?',
  'Enter your 4 to 6 digit PIN.': 'अपना 4 से 6 अंकों का PIN डालें।',
  'For example: wrong rate typed': 'जैसे: गलत दाम टाइप हुआ',
  Reason: 'वजह',
  "The reason is saved in the bill's history, and printed on a cancelled copy.":
    'वजह बिल के इतिहास में रहती है, और रद्द की गई कॉपी पर छपती है।',
  'This bill is finished. Your shop asks for your PIN and a reason before it is changed. Both are saved in its history.':
    'यह बिल पक्का हो चुका है। इसे बदलने से पहले आपकी दुकान आपका PIN और वजह माँगती है। दोनों इसके इतिहास में रहते हैं।',
  'This bill is finished. Your shop asks for your PIN before it is changed.':
    'यह बिल पक्का हो चुका है। इसे बदलने से पहले आपकी दुकान आपका PIN माँगती है।',
  'Write a reason first.': 'पहले वजह लिखें।',
  'Your app-lock PIN': 'आपका ऐप लॉक PIN',
  'Welcome to Orvanta!': 'Orvanta में आपका स्वागत है!',
  'Your shop is ready. How would you like to start?': 'आपकी दुकान तैयार है। कैसे शुरू करना चाहेंगे?',
  'Take the 1-minute tour': '1 मिनट का टूर देखें',
  'Each part of the app says hello and shows you what it does. Recommended.':
    'ऐप का हर हिस्सा अपना परिचय देता है और दिखाता है कि वह क्या करता है। यही बेहतर रहेगा।',
  'Bring my old data': 'मेरा पुराना डेटा लाएँ',
  'Items and customers from Vyapar, Tally or Excel — or an Orvanta backup.':
    'Vyapar, Tally या Excel से आइटम और ग्राहक — या Orvanta का बैकअप।',
  'Start billing now': 'अभी बिल बनाना शुरू करें',
  'You can take the tour any time from Help.': 'टूर आप कभी भी हेल्प से देख सकते हैं।',
  'Step {0} of {1}': '{1} में से {0}',
  Language: 'भाषा',
  'Skip tour': 'टूर छोड़ें',
  '← Back': '← पीछे',
  'Make my first bill': 'मेरा पहला बिल बनाएँ',
  Next: 'आगे',
  'This counter does not have that screen.': 'इस काउंटर पर वह स्क्रीन नहीं है.',
  'Wrong PIN. 1 try left before you must sign in again.':
    'गलत PIN। 1 मौका बाकी, फिर दोबारा साइन इन करना होगा।',
  'Wrong PIN. {0} tries left before you must sign in again.':
    'गलत PIN। {0} मौके बाकी, फिर दोबारा साइन इन करना होगा।',
  Immediately: 'तुरंत',
  'Locks immediately': 'तुरंत लॉक',
  'Lock after {0} min': '{0} मिनट बाद लॉक',
  '{0} min': '{0} मिनट',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Terms of service': 'सेवा की शर्तें',
  'AI for voice and scan': 'आवाज़ और स्कैन के लिए AI',
  'Updates and offers': 'नई जानकारी और ऑफ़र',
  'The rules for using the app.': 'ऐप इस्तेमाल करने के नियम।',
  'The app cannot be used.': 'ऐप इस्तेमाल नहीं हो सकेगा।',
  'To keep your shop’s records and make its bills and returns.':
    'आपकी दुकान का हिसाब रखने, बिल और रिटर्न बनाने के लिए।',
  'To fill in a bill from your words, or a form from a photo.':
    'आपके बोलने से बिल, या फ़ोटो से फ़ॉर्म भरने के लिए।',
  'Voice billing, document scan and the guide stay off.': 'बोलकर बिल, दस्तावेज़ स्कैन और गाइड बंद रहेंगे।',
  'To tell you what is new, and of offers.': 'आपको नई बातें और ऑफ़र बताने के लिए।',
  'You get no news and offers.': 'आपको नई बातें और ऑफ़र नहीं मिलेंगे।',
  'Too many wrong tries. Try again in {0}.': 'कई बार गलत PIN डाला गया। {0} बाद फिर कोशिश करें।',
}
