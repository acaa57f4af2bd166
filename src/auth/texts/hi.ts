/**
 * Maps English sign-in, account and shop-security wording to Hindi, keyed by the exact English
 * text, so changing a letter, a dash or the case of a key makes it a different entry ('Sign in'
 * and 'Sign In' are separate). Numbered slots keep their numbers but may move to suit Hindi word
 * order: "{0} bill(s) from {1} at {2}" becomes {2}, {1}, {0}. The braces in '{privacy policy}'
 * instead hold words that are themselves translated. Keys ending in a space, such as 'Code sent to
 * {0}. ', have values ending in one too. The type accepts any string key, so the compiler won't
 * report a missing translation.
 */
export const hi: Readonly<Record<string, string>> = {
  'Create account': 'खाता बनाएँ',
  'Sign in': 'साइन इन',
  'Create your business': 'अपना कारोबार बनाएँ',
  '100% GST Compliant': '100% GST के मुताबिक',
  '100% GST compliant with E-Invoice, E-Way Bill & HSN/SAC support':
    '100% GST के मुताबिक, E-Invoice, E-Way Bill और HSN/SAC के साथ',
  '6-digit code': '6 अंकों का कोड',
  '6-digit code from the app': 'ऐप से 6 अंकों का कोड',
  'A 6-digit code from an authenticator app, after your password.':
    'पासवर्ड के बाद ऑथेंटिकेटर ऐप से 6 अंकों का कोड।',
  'Add Orvanta to your authenticator app': 'अपने ऑथेंटिकेटर ऐप में Orvanta जोड़ें',
  'After your password, OTP or Google sign-in, also ask for a 6-digit code from an app on your phone. A stolen password alone will not open your shop.':
    'पासवर्ड, OTP या Google से साइन इन के बाद आपके फ़ोन के ऐप से 6 अंकों का कोड भी पूछा जाए। सिर्फ़ चोरी हुए पासवर्ड से आपकी दुकान नहीं खुलेगी।',
  'All Your Business': 'आपका पूरा कारोबार',
  'An alert in Notifications (and an email when email is set up): who, which bill, what changed, why.':
    'सूचनाओं में अलर्ट (और ईमेल चालू हो तो ईमेल भी): किसने, कौन सा बिल, क्या बदला, क्यों।',
  'Another device': 'कोई और डिवाइस',
  'App lock': 'ऐप लॉक',
  'At least 8 characters, with a letter and a number': 'कम से कम 8 अक्षर, जिनमें एक अक्षर और एक अंक हो',
  'Bank-Grade Security': 'बैंक जैसी सुरक्षा',
  'Bill in seconds. GST done right.': 'सेकंडों में बिल। GST एकदम सही।',
  'Billing, GST, stock, accounts and payments — one app, even offline.':
    'बिलिंग, GST, स्टॉक, हिसाब और भुगतान — एक ही ऐप में, बिना इंटरनेट भी।',
  'Billing, Inventory, Accounting, Banking, GST, Reports and much more':
    'बिलिंग, स्टॉक, हिसाब, बैंकिंग, GST, रिपोर्ट और बहुत कुछ',
  "Built for Bharat's businesses.": 'भारत के कारोबार के लिए बना।',
  'Built for Teams': 'टीम के लिए बना',
  'By continuing you agree to the {privacy policy}.': 'आगे बढ़ने पर आप {प्राइवेसी पॉलिसी} से सहमत होते हैं।',
  'Change it': 'बदलें',
  'Change password': 'पासवर्ड बदलें',
  'Change your password?': 'पासवर्ड बदलना है?',
  'Changing…': 'बदल रहा है…',
  'Check the number': 'नंबर जाँचें',
  Code: 'कोड',
  'Code from the app, or a recovery code': 'ऐप का कोड, या रिकवरी कोड',
  'Code sent to {0}. ': '{0} पर कोड भेजा गया। ',
  Continue: 'आगे बढ़ें',
  'Could not change the password': 'पासवर्ड नहीं बदल पाया',
  'Could not join': 'शामिल नहीं हो पाए',
  'Counter PC': 'काउंटर PC',
  'Create your account': 'अपना खाता बनाएँ',
  'Create your shop and your team in Orvanta first.': 'पहले Orvanta में अपनी दुकान और टीम बनाएँ।',
  'Current password': 'अभी का पासवर्ड',
  'Dedicated support in your language': 'आपकी भाषा में मदद',
  Devices: 'डिवाइस',
  Discard: 'हटा दें',
  'Discard and sign out': 'हटाकर साइन आउट करें',
  'Discard them (shop owner only)': 'इन्हें हटा दें (सिर्फ़ दुकान के मालिक)',
  'Discard unsent work?': 'न भेजा गया काम हटा दें?',
  'E-Invoicing & E-Way Bill Ready': 'E-Invoice और E-Way Bill के लिए तैयार',
  'Each one lets you in once if you lose your phone. They will not be shown again.':
    'फ़ोन खो जाए तो हर कोड से एक बार साइन इन हो सकता है। ये दोबारा नहीं दिखेंगे।',
  Email: 'ईमेल',
  'Email / Mobile': 'ईमेल / मोबाइल',
  'Email code': 'ईमेल का कोड',
  'Email or mobile number': 'ईमेल या मोबाइल नंबर',
  'Email verified': 'ईमेल की पुष्टि हो चुकी है',
  'Enter a 10-digit mobile number, or your email address.':
    '10 अंकों का मोबाइल नंबर या अपना ईमेल पता डालें।',
  'Enter your email and sign in with a one-time code instead. You can keep using OTP sign-in anytime.':
    'अपना ईमेल डालें और एक बार के कोड से साइन इन करें। OTP से साइन इन आप कभी भी कर सकते हैं।',
  'Every other phone, PC and browser signed in to your account is signed out within 15 minutes. This phone stays signed in.':
    'आपके खाते में साइन इन हर दूसरा फ़ोन, PC और ब्राउज़र 15 मिनट में साइन आउट हो जाएगा। यह फ़ोन साइन इन रहेगा।',
  'Expert Support': 'जानकारों की मदद',
  'Finish your account': 'अपना खाता पूरा करें',
  'For signing in to Orvanta': 'Orvanta में साइन इन के लिए',
  'For {0} · expires {1}': '{0} के लिए · {1} तक',
  'Forgot password?': 'पासवर्ड भूल गए?',
  'Google Authenticator, Microsoft Authenticator or any TOTP app. Open it from here, or scan this code from another phone.':
    'Google Authenticator, Microsoft Authenticator या कोई भी TOTP ऐप। उसे यहीं से खोलें, या दूसरे फ़ोन से यह कोड स्कैन करें।',
  'Google ID token missing': 'Google से पहचान नहीं मिली',
  'Hide passwords': 'पासवर्ड छिपाएँ',
  'I have saved them': 'मैंने सेव कर लिए',
  'Install one, or type the key below into it.': 'एक इंस्टॉल करें, या नीचे की कुंजी उसमें टाइप करें।',
  'Invitation link': 'न्योते का लिंक',
  'Invited to a shop?': 'दुकान का न्योता मिला है?',
  'It is signed out within 15 minutes. Anything it has not synced stays on it until someone signs in there again.':
    'यह 15 मिनट में साइन आउट हो जाएगा। जो सिंक नहीं हुआ, वह उसी पर रहेगा, जब तक कोई वहाँ फिर साइन इन न करे।',
  'Join a team': 'टीम में शामिल हों',
  'Join {0}': '{0} में शामिल हों',
  'Last seen {0} · signed in {1}': 'आख़िरी बार {0} · साइन इन {1}',
  'Lock after': 'लॉक होगा',
  'Log out': 'लॉग आउट',
  'Log out all other devices': 'बाकी सभी डिवाइस लॉग आउट करें',
  'Log out all other devices?': 'बाकी सभी डिवाइस लॉग आउट करने हैं?',
  'Log out others': 'बाकी लॉग आउट करें',
  'Log out this device?': 'यह डिवाइस लॉग आउट करना है?',
  'Login & security': 'लॉगिन और सुरक्षा',
  'Looks good': 'ठीक है',
  'Made for India': 'भारत के लिए बना',
  'Make new codes': 'नए कोड बनाएँ',
  'Multi-user access with granular roles & permissions': 'कई लोग, हर एक की अपनी भूमिका और अनुमति',
  'Needs internet to verify your email. Reconnect and try again.':
    'ईमेल की पुष्टि के लिए इंटरनेट चाहिए। जुड़कर फिर कोशिश करें।',
  'New password': 'नया पासवर्ड',
  'New recovery codes': 'नए रिकवरी कोड',
  'New to Orvanta?': 'Orvanta में नए हैं?',
  'No authenticator app found': 'कोई ऑथेंटिकेटर ऐप नहीं मिला',
  'Not saved': 'सेव नहीं हुआ',
  'Not signed out yet': 'अभी साइन आउट नहीं हुआ',
  'Not verified yet': 'अभी पुष्टि नहीं हुई',
  'Nothing has been changed. Try again.': 'कुछ नहीं बदला गया। फिर कोशिश करें।',
  'Now sign in': 'अब साइन इन करें',
  Off: 'बंद',
  On: 'चालू',
  'Once a bill is final, printed or sent, an edit asks why.':
    'बिल पक्का होने, छपने या भेजे जाने के बाद बदलने पर वजह पूछी जाएगी।',
  'Only the owner of that shop can discard its unsent bills.':
    'उस दुकान के न भेजे गए बिल सिर्फ़ उसके मालिक हटा सकते हैं।',
  'Only the owner of {0} can discard these bills. Ask {1} to sign in and send them.':
    'ये बिल सिर्फ़ {0} के मालिक हटा सकते हैं। {1} से कहें कि साइन इन करके इन्हें भेजें।',
  'Only the owner or an admin can change these.': 'इन्हें सिर्फ़ मालिक या एडमिन बदल सकते हैं।',
  'Only the shop owner can do this': 'यह सिर्फ़ दुकान के मालिक कर सकते हैं',
  'Open in authenticator app': 'ऑथेंटिकेटर ऐप में खोलें',
  'Open invitation': 'न्योता खोलें',
  'Open your authenticator app and type the 6-digit code for Orvanta. Lost your phone? Type a recovery code instead.':
    'अपना ऑथेंटिकेटर ऐप खोलें और Orvanta का 6 अंकों का कोड डालें। फ़ोन खो गया? तो रिकवरी कोड डालें।',
  'Open your invitation': 'अपना न्योता खोलें',
  'Or type this key:': 'या यह कुंजी टाइप करें:',
  'Owners and admins must use two-step login': 'मालिक और एडमिन के लिए दो-चरण लॉगिन ज़रूरी',
  'PIN needed to change or delete a finished bill': 'पक्का बिल बदलने या हटाने के लिए PIN ज़रूरी',
  Password: 'पासवर्ड',
  'Password changed': 'पासवर्ड बदल गया',
  'Password recovery': 'पासवर्ड वापस पाना',
  'Password, app-lock PIN, two-step login, devices and shop rules':
    'पासवर्ड, ऐप लॉक PIN, दो-चरण लॉगिन, डिवाइस और दुकान के नियम',
  'Paste the invitation link (or code) the shop owner sent you.':
    'दुकान के मालिक का भेजा न्योते का लिंक (या कोड) यहाँ डालें।',
  'Pellmark — by Orvanta': 'Pellmark — Orvanta की ओर से',
  'QR code for the authenticator app': 'ऑथेंटिकेटर ऐप के लिए QR कोड',
  'Reason needed to cancel': 'रद्द करने की वजह ज़रूरी',
  'Reason needed to change a finished bill': 'पक्का बिल बदलने की वजह ज़रूरी',
  'Recovery codes left: {0}': 'बचे हुए रिकवरी कोड: {0}',
  'Remember me': 'मुझे याद रखें',
  Resend: 'फिर भेजें',
  'Resend in {0}s': '{0} सेकंड में फिर भेजें',
  'SMS sign-in is not available yet — use email or Google':
    'SMS से साइन इन अभी नहीं है — ईमेल या Google से करें',
  'Save these recovery codes now': 'ये रिकवरी कोड अभी सेव करें',
  'Secure & Reliable': 'सुरक्षित और भरोसेमंद',
  'Send OTP': 'OTP भेजें',
  'Send code': 'कोड भेजें',
  'Set up two-step login': 'दो-चरण लॉगिन चालू करें',
  'Share or save them': 'शेयर या सेव करें',
  'Shop not switched yet': 'दुकान अभी नहीं बदली',
  'Shop rules': 'दुकान के नियम',
  'Show passwords': 'पासवर्ड दिखाएँ',
  'Sign In': 'साइन इन करें',
  'Sign in again.': 'फिर से साइन इन करें।',
  'Sign in as {0} to send them': 'इन्हें भेजने के लिए {0} के नाम से साइन इन करें',
  'Sign in failed': 'साइन इन नहीं हुआ',
  'Sign in or create your account with {0}. The invitation will be waiting for you.':
    '{0} से साइन इन करें या खाता बनाएँ। न्योता आपका इंतज़ार करेगा।',
  'Sign in to accept': 'स्वीकार करने के लिए साइन इन करें',
  'Sign in to continue to Orvanta': 'Orvanta में जाने के लिए साइन इन करें',
  'Sign out, then use "Forgot password" on the sign-in screen to set one for the first time.':
    'साइन आउट करें, फिर पहली बार पासवर्ड बनाने के लिए साइन इन स्क्रीन पर "पासवर्ड भूल गए?" दबाएँ।',
  'Sign-in': 'साइन इन',
  'Signed in with Google or a one-time code? Then there is no password on this account yet. Sign out and use "Forgot password" on the sign-in screen to set one.':
    'Google या एक बार के कोड से साइन इन किया? तो इस खाते का अभी कोई पासवर्ड नहीं है। साइन आउट करें और साइन इन स्क्रीन पर "पासवर्ड भूल गए?" से बनाएँ।',
  'Something went wrong': 'कुछ गड़बड़ हुई',
  'Staff and what each may do': 'स्टाफ़ और कौन क्या कर सकता है',
  'Staff enter their app-lock PIN. Checked by the server, not just the app.':
    'स्टाफ़ अपना ऐप लॉक PIN डालते हैं। सिर्फ़ ऐप नहीं, सर्वर भी जाँचता है।',
  'Team & Roles': 'टीम और भूमिकाएँ',
  'Tell me when someone changes a finished bill': 'कोई पक्का बिल बदले तो मुझे बताएँ',
  'That code did not match. Try again.': 'कोड मेल नहीं खाया। फिर कोशिश करें।',
  'That current password is wrong': 'अभी का पासवर्ड ग़लत है',
  'That did not go through.': 'यह नहीं हो पाया।',
  'That did not work': 'यह नहीं हो पाया',
  'That does not look like an invitation link': 'यह न्योते का लिंक नहीं लगता',
  'That invitation did not open': 'न्योता नहीं खुला',
  'The code was not delivered to this number. Try again, or use e-mail instead.':
    'इस नंबर पर कोड नहीं पहुँचा। फिर कोशिश करें, या ईमेल से करें।',
  'The owner enters the PIN too': 'मालिक भी PIN डालें',
  'The reason is printed on the cancelled copy.': 'वजह रद्द की गई कॉपी पर छपती है।',
  'The server has not accepted {0} bill(s) and {1} other record(s). Fix or remove them first — see the notice at the top.':
    'सर्वर ने {0} बिल और {1} दूसरे रिकॉर्ड नहीं लिए। पहले उन्हें ठीक करें या हटाएँ — ऊपर की सूचना देखें।',
  'The two do not match': 'दोनों मेल नहीं खाते',
  'These settings are kept on the server. Reconnect to see them — billing carries on as normal.':
    'ये सेटिंग सर्वर पर रहती हैं। देखने के लिए इंटरनेट से जुड़ें — बिलिंग पहले की तरह चलती रहेगी।',
  'They go up only under the account that made them. Nobody else can sign in on this phone until they are sent — or the shop owner discards them.':
    'ये उसी खाते से जाएँगे जिसने इन्हें बनाया। जब तक ये भेजे न जाएँ — या दुकान के मालिक इन्हें न हटाएँ — इस फ़ोन पर कोई और साइन इन नहीं कर सकता।',
  'This account has no password yet': 'इस खाते का अभी कोई पासवर्ड नहीं है',
  'This device': 'यह डिवाइस',
  'This email is on an account made with a phone number that has not verified it. Sign in another way (phone number or password), then verify your email under Login & security, and try Google again.':
    'यह ईमेल फ़ोन नंबर से बने एक खाते पर है, जहाँ इसकी पुष्टि नहीं हुई। किसी और तरीके (फ़ोन नंबर या पासवर्ड) से साइन इन करें, लॉगिन और सुरक्षा में ईमेल की पुष्टि करें, फिर Google से कोशिश करें।',
  'This phone has {0} bill(s) and {1} other record(s) from {2} at {3} not yet sent.':
    'इस फ़ोन पर {3} के {2} के {0} बिल और {1} दूसरे रिकॉर्ड अभी नहीं भेजे गए।',
  'This phone has {0} bill(s) from {1} at {2} not yet sent.':
    'इस फ़ोन पर {2} के {1} के {0} बिल अभी नहीं भेजे गए।',
  'Those bills and records were never sent to the server. They will be deleted from this device for good.':
    'ये बिल और रिकॉर्ड सर्वर पर कभी नहीं भेजे गए। ये इस डिवाइस से हमेशा के लिए मिट जाएँगे।',
  'Turn it on for yourself first. Others set it up at their next sign-in.':
    'पहले अपने लिए चालू करें। बाकी लोग अगले साइन इन पर चालू करेंगे।',
  'Turn off two-step login': 'दो-चरण लॉगिन बंद करें',
  'Turn on two-step login': 'दो-चरण लॉगिन चालू करें',
  'Two-step login': 'दो-चरण लॉगिन',
  'Two-step login is off': 'दो-चरण लॉगिन बंद है',
  'Two-step login is on': 'दो-चरण लॉगिन चालू है',
  'Type the new password again': 'नया पासवर्ड फिर से डालें',
  'Unnamed business': 'बिना नाम का कारोबार',
  'Unsent bills on this phone': 'इस फ़ोन पर न भेजे गए बिल',
  'Use OTP': 'OTP से',
  'Use at least 8 characters': 'कम से कम 8 अक्षर रखें',
  'Use at least one letter and one number': 'कम से कम एक अक्षर और एक अंक रखें',
  'Verify & Sign In': 'पुष्टि करके साइन इन करें',
  'Verify email': 'ईमेल की पुष्टि करें',
  'Verify your email so you can sign in with it, use Google, and accept team invitations.':
    'ईमेल की पुष्टि करें, ताकि उससे साइन इन, Google और टीम के न्योते काम करें।',
  'We could not send the code, try again or use e-mail': 'कोड नहीं भेज पाए, फिर कोशिश करें या ईमेल से करें',
  'We emailed a 6-digit code to {0}.': 'हमने {0} पर 6 अंकों का कोड ईमेल किया है।',
  'Web browser': 'वेब ब्राउज़र',
  'Welcome back': 'फिर से स्वागत है',
  'What the whole shop must do before a finished bill changes, and who may do what.':
    'पक्का बिल बदलने से पहले पूरी दुकान को क्या करना है, और कौन क्या कर सकता है।',
  'Where you are signed in. Log one out, or all but this phone.':
    'आप कहाँ-कहाँ साइन इन हैं। किसी एक को, या इस फ़ोन के सिवा सबको लॉग आउट करें।',
  'You are invited as {0}.': 'आपको {0} के तौर पर बुलाया गया है।',
  'You have been signed out everywhere, including this phone. Sign in again with your new password.':
    'आप हर जगह से साइन आउट हो गए हैं, इस फ़ोन से भी। नए पासवर्ड से फिर साइन इन करें।',
  'You have {0} bill(s) and {1} other record(s) not yet sent — connect to the internet first.':
    'आपके {0} बिल और {1} दूसरे रिकॉर्ड अभी नहीं भेजे गए — पहले इंटरनेट से जुड़ें।',
  'You must be signed in with {0} to accept.': 'स्वीकार करने के लिए {0} से साइन इन होना ज़रूरी है।',
  'You signed in with Google or a one-time code, so there is no password to change. ':
    'आपने Google या एक बार के कोड से साइन इन किया है, इसलिए बदलने को कोई पासवर्ड नहीं है। ',
  'You will be signed out on this phone and on any other device. Your shop, your items and your bills are not touched.':
    'आप इस फ़ोन और हर दूसरे डिवाइस से साइन आउट हो जाएँगे। आपकी दुकान, आइटम और बिल वैसे ही रहेंगे।',
  'You will be signed out on this phone and on every other device where you are signed in. ':
    'आप इस फ़ोन से और हर उस डिवाइस से साइन आउट हो जाएँगे जहाँ साइन इन हैं। ',
  'Your account has no business yet — sign in with Google to finish setup.':
    'आपके खाते में अभी कोई कारोबार नहीं है — सेटअप पूरा करने के लिए Google से साइन इन करें।',
  'Your business has been deleted. Your books are safe in a private archive.':
    'आपका कारोबार हटा दिया गया है। आपकी बहियाँ एक निजी आर्काइव में सुरक्षित हैं।',
  'Your data is encrypted and always protected': 'आपका डेटा एन्क्रिप्टेड और हमेशा सुरक्षित है',
  'Your data is secured with enterprise-grade encryption': 'आपका डेटा मज़बूत एन्क्रिप्शन से सुरक्षित है',
  'Your email, your password and the PIN that locks this app.':
    'आपका ईमेल, पासवर्ड और इस ऐप को लॉक करने वाला PIN।',
  'Your name': 'आपका नाम',
  'Your number is verified. Add your name, an email for bills and GST notices, and a password.':
    'आपके नंबर की पुष्टि हो गई। अपना नाम, बिल और GST सूचनाओं के लिए ईमेल, और एक पासवर्ड डालें।',
  'Your shop and your bills are not affected.': 'आपकी दुकान और बिलों पर कोई असर नहीं पड़ेगा।',
  'Your shop asks owners and admins to use two-step login. Add Orvanta to an authenticator app, then type the code it shows.':
    'आपकी दुकान में मालिक और एडमिन के लिए दो-चरण लॉगिन ज़रूरी है। Orvanta को ऑथेंटिकेटर ऐप में जोड़ें, फिर उसमें दिखा कोड डालें।',
  'Your shop requires it for owners and admins.': 'आपकी दुकान में यह मालिक और एडमिन के लिए ज़रूरी है।',
  'another account': 'किसी और खाते',
  'another shop': 'किसी और दुकान',
  'or continue with': 'या इससे आगे बढ़ें',
  '{0} bill(s) and {1} other record(s) from {2} were never sent to the server. They will be deleted from this phone for good — enter them again from another device if they are needed.':
    '{2} के {0} बिल और {1} दूसरे रिकॉर्ड सर्वर पर कभी नहीं भेजे गए। ये इस फ़ोन से हमेशा के लिए मिट जाएँगे — ज़रूरत हो तो किसी और डिवाइस से फिर डालें।',
  '…or your password': '…या आपका पासवर्ड',
  'That e-mail or phone number and password do not match.':
    'यह ईमेल या फ़ोन नंबर और पासवर्ड मेल नहीं खाते।',
  'That code is not right. Try again.': 'यह कोड सही नहीं है। फिर कोशिश करें।',
  'That PIN is not right. Try again.': 'यह PIN सही नहीं है। फिर कोशिश करें।',
  'You have no app-lock PIN yet. Set one under Login & security.':
    'आपका अभी कोई ऐप लॉक PIN नहीं है। लॉगिन और सुरक्षा में बनाएँ।',
  'This email already has an account. Sign in with it.':
    'इस ईमेल का खाता पहले से है। उसी से साइन इन करें।',
}
