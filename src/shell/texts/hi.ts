export const hi: Readonly<Record<string, string>> = {
  Home: 'होम',
  'This screen is not there yet.': 'यह स्क्रीन अभी तैयार नहीं है।',
  'It comes with a later version.': 'यह आगे के वर्शन में आएगी।',
  'The shop is locked.': 'दुकान लॉक है।',
  'Enter your PIN': 'अपना PIN डालें',
  'Too many wrong tries. Try again in {0}.': 'कई बार गलत PIN डाला गया। {0} बाद फिर कोशिश करें।',
  'Wrong PIN. Try again.': 'गलत PIN। फिर कोशिश करें।',
  'Wrong PIN. {0} {1} left before you must sign in again.':
    'गलत PIN। {0} {1} और बचे हैं, फिर दोबारा साइन इन करना होगा।',
  try: 'मौका',
  tries: 'मौके',
  'Unlock with fingerprint': 'फ़िंगरप्रिंट से खोलें',
  'Forgot PIN?': 'PIN भूल गए?',
  'Enter the PIN you set for this account.': 'इस खाते के लिए जो PIN रखा है, वह डालें।',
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
  'Could not save the PIN.': 'PIN सहेजा नहीं जा सका।',
  'Your sign-in has expired. Sign out and back in, then set the PIN.':
    'आपका साइन-इन खत्म हो गया है। साइन आउट करके फिर साइन इन करें, फिर PIN रखें।',
  'This phone is locked to another account. Sign in with the account that set the PIN.':
    'यह फ़ोन दूसरे खाते से लॉक है। जिस खाते ने PIN रखा था, उसी से साइन इन करें।',
  'useAppLock must be used within AppLockProvider':
    'useAppLock को AppLockProvider के अंदर ही इस्तेमाल करें',
  'Back to PIN': 'PIN पर वापस',
  'Sign in instead': 'इसके बजाय साइन इन करें',
  'This phone is locked to an existing account. Sign in with that account.':
    'यह फ़ोन पहले से मौजूद खाते से लॉक है। उसी खाते से साइन इन करें।',
  'The PIN was entered wrong {0} times, so this phone needs a sign-in. Sign in with the account that set it to open the shop. Your bills stay on this phone.':
    'PIN {0} बार गलत डाला गया, इसलिए इस फ़ोन पर साइन इन करना होगा। दुकान खोलने के लिए उसी खाते से साइन इन करें जिसने PIN रखा था। आपके बिल इसी फ़ोन पर रहेंगे।',
  'Forgot your PIN? Sign in with the account that set it, then choose a new one. Your bills stay on this phone.':
    'PIN भूल गए? जिस खाते ने PIN रखा था उससे साइन इन करें, फिर नया PIN चुनें। आपके बिल इसी फ़ोन पर रहेंगे।',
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
  'Lock after': 'कितनी देर बाद लॉक हो',
  'Your PIN works on all your devices signed in to this account.':
    'यह PIN उन सभी डिवाइस पर चलेगा जिन पर यह खाता साइन इन है।',
  'It also opens the app with no internet. Forgot it? Sign in again with your account and choose a new one — your bills are not touched. After 10 wrong tries this phone asks you to sign in again.':
    'इंटरनेट न हो तब भी इससे ऐप खुलता है। भूल गए? अपने खाते से फिर साइन इन करें और नया PIN चुनें — आपके बिलों पर कोई असर नहीं होगा। 10 बार गलत डालने पर यह फ़ोन दोबारा साइन इन करने को कहेगा।',
  'Your finger stands in for typing the PIN — the PIN still works, and it is still what protects the shop. Your fingerprint never leaves the phone and Orvanta never sees it.':
    'PIN डालने की जगह उँगली काम करती है — PIN फिर भी चलता है, और दुकान की सुरक्षा उसी से है। आपका फ़िंगरप्रिंट फ़ोन से बाहर नहीं जाता और Orvanta उसे कभी नहीं देखता।',
  'How long Orvanta can be in the background before it asks for the PIN again. It always asks when it first opens.':
    'Orvanta कितनी देर पीछे रह सकता है, उसके बाद फिर PIN माँगेगा। पहली बार खुलने पर वह हमेशा माँगता है।',
}
