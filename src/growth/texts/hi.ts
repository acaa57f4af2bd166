/**
 * Pairs English interface text with its Hindi wording in two flat maps, one for the app's own text
 * and one for text that comes from the server. The English phrase is itself the key, so a lookup
 * matches only if spelling, punctuation, curly quotes and leading spaces are identical; a reworded
 * phrase yields undefined, though the type says string. Numbered placeholders keep their number,
 * not their position: "Your order {0} of {1} is accepted." puts {1} first in Hindi. A prefix
 * before a bar, as in "online order|Accepted", belongs to the key and is absent from the Hindi.
 * Singular and plural are separate entries.
 */
export const hi: Readonly<Record<string, string>> = {
  'make offer codes': 'ऑफ़र कोड बनाना',
  'test this service': 'यह सेवा टेस्ट करना',
  'disconnect this service': 'यह सेवा बंद करना',
  'Available after registration': 'रजिस्ट्रेशन के बाद मिलेगा',
  'Needs attention': 'ध्यान दें',
  'Messages to customers': 'ग्राहकों को मैसेज',
  GST: 'GST',
  Verification: 'जाँच',
  Backup: 'बैकअप',
  'not agreed': 'सहमति नहीं है',
  'no mobile number': 'मोबाइल नंबर नहीं है',
  'WhatsApp refused': 'WhatsApp ने नहीं लिया',
  'not found': 'नहीं मिला',
  '{0} skipped ({1})': '{0} छोड़े गए ({1})',
  '{0} sent': '{0} भेजे गए',
  'Callback URL:': 'कॉलबैक URL:',
  'Events: {0}': 'इवेंट: {0}',
  'Let customers pay a bill by UPI, card or net banking, from a link you send.':
    'ग्राहक आपके भेजे लिंक से UPI, कार्ड या नेट बैंकिंग से बिल चुका सकते हैं।',
  'Customers pay into YOUR Razorpay or Cashfree account. Orvanta never holds your money.':
    'ग्राहक सीधे आपके Razorpay या Cashfree अकाउंट में भुगतान करते हैं। Orvanta आपका पैसा कभी नहीं रखता।',
  'Money goes straight to your own account': 'पैसा सीधे आपके अपने अकाउंट में जाता है',
  'See their charges on their site': 'उनके चार्ज उनकी साइट पर देखें',
  'Connect with one login — coming soon': 'एक लॉगिन से जोड़ें — जल्द आ रहा है',
  'You will log in to your own Razorpay or Cashfree account and say yes. No keys to copy.':
    'आप अपने Razorpay या Cashfree अकाउंट में लॉगिन करके हाँ कहेंगे। कोई कोड कॉपी नहीं करना पड़ेगा।',
  "Only the owner or an admin can use a gateway — it decides whose bank account your customers' money reaches.":
    'गेटवे सिर्फ़ मालिक या एडमिन चालू कर सकते हैं — इसी से तय होता है कि ग्राहकों का पैसा किसके बैंक खाते में जाए।',
  'Disconnect {0}? Payment links that you sent stop working at once.':
    '{0} को हटाएँ? भेजे हुए पेमेंट लिंक तुरंत बंद हो जाएँगे।',
  'When you disconnect, links that are not paid yet stop working.':
    'हटाने पर वे लिंक बंद हो जाते हैं जिनका भुगतान अभी नहीं हुआ।',
  'When another gateway makes the links, those already sent still work.':
    'लिंक दूसरे गेटवे से बनने लगें, तब भी पहले भेजे लिंक चलते रहते हैं।',
  'Payment notices': 'भुगतान की सूचना',
  'Give them this address, so that your shop hears of each payment by itself.':
    'उन्हें यह पता दें, ताकि हर भुगतान की खबर दुकान को अपने आप मिले।',
  'Copy or share': 'कॉपी या शेयर करें',
  'How to set it up': 'इसे कैसे लगाएँ',
  'Log in to your Razorpay dashboard and open Webhooks in its settings.':
    'Razorpay डैशबोर्ड में लॉगिन करें और सेटिंग में Webhooks खोलें।',
  'Add a webhook, and paste the address above as its URL.':
    'नया वेबहुक जोड़ें और उसके URL में ऊपर का पता डालें।',
  'Tick the events named above, and save.': 'ऊपर लिखे इवेंट चुनें और सेव करें।',
  'Log in to your Cashfree dashboard and open Webhooks under Developers.':
    'Cashfree डैशबोर्ड में लॉगिन करें और Developers में Webhooks खोलें।',
  'Direct bank connection — coming soon': 'बैंक से सीधा कनेक्शन — जल्द आ रहा है',
  'Today: import your bank statement and match it in one click':
    'आज: अपना बैंक स्टेटमेंट लाएँ और एक क्लिक में मिलाएँ',
  'How to get your statement': 'स्टेटमेंट कैसे मिलेगा',
  'Log in to your bank’s net banking, open the account statement, pick the dates, and download it as Excel or CSV (not PDF). Up to 5 MB.':
    'अपने बैंक की नेट बैंकिंग में लॉगिन करें, खाते का स्टेटमेंट खोलें, तारीखें चुनें और उसे Excel या CSV में डाउनलोड करें (PDF नहीं)। 5 MB तक।',
  '{0} statements have these columns: {1}': '{0} के स्टेटमेंट में ये कॉलम होते हैं: {1}',
  'Other banks work too: Orvanta asks you which column is which.':
    'दूसरे बैंक भी चलते हैं: Orvanta पूछता है कि कौन सा कॉलम क्या है।',
  ' · smallest order {0}': ' · कम से कम ऑर्डर {0}',
  '% off, works once, 7 days': '% छूट, एक बार, 7 दिन तक',
  '1 · CHOOSE THE MESSAGE': '1 · मैसेज चुनें',
  '2 · SEND, ONE BY ONE': '2 · एक-एक करके भेजें',
  'A page to print and stand at the counter. It is made on this device; nothing is uploaded.':
    'काउंटर पर रखने के लिए एक पेज। यह इसी डिवाइस पर बनता है; कुछ अपलोड नहीं होता।',
  'Accepted. This has not made a bill or taken anything off your shelf — press "Make bill" on the order when you are ready to bill it.':
    'ऑर्डर ले लिया। इससे न बिल बना है, न स्टॉक घटा है — जब बिल बनाना हो, तब ऑर्डर पर "बिल बनाएँ" दबाएँ।',
  'Accepting tells the customer yes. It does not make a bill, does not take a bill number, and does not take anything off your shelf — "Make bill" appears once you accept.':
    'ऑर्डर लेने से ग्राहक को हाँ मिलती है। इससे न बिल बनता है, न बिल नंबर लगता है, न स्टॉक घटता है — उसके बाद "बिल बनाएँ" दिखता है।',
  'Add a one-time offer to the wish': 'बधाई के साथ एक बार का ऑफ़र दें',
  'Add a phone number to a customer, and record that they agreed to messages, and they will appear here.':
    'ग्राहक का फ़ोन नंबर डालें और लिखें कि वे मैसेज के लिए राज़ी हैं, तब वे यहाँ दिखेंगे।',
  'Add your best items to its catalogue, each with a picture and a price.':
    'उसके कैटलॉग में अपने सबसे अच्छे आइटम फ़ोटो और दाम के साथ डालें।',
  'An online order is a request, not a sale. Answering it never makes a bill and never moves stock — once you accept it, "Make bill" drafts the bill for you to check and issue.':
    'ऑनलाइन ऑर्डर सिर्फ़ माँग है, बिक्री नहीं। जवाब देने से न बिल बनता है, न स्टॉक घटता है — ऑर्डर लेने के बाद "बिल बनाएँ" से कच्चा बिल बनता है, जिसे आप देखकर जारी करते हैं।',
  Anniversary: 'सालगिरह',
  'Ask happy customers to scan it before they leave.': 'खुश ग्राहकों से जाने से पहले इसे स्कैन करने को कहें।',
  Birthday: 'जन्मदिन',
  'Birthdays & anniversaries · next 7 days': 'जन्मदिन और सालगिरह · अगले 7 दिन',
  Bold: 'बड़े अक्षर',
  'COMING SOON': 'जल्द आ रहा है',
  'Cancelled. Nothing else changed.': 'ऑर्डर रद्द हुआ। और कुछ नहीं बदला।',
  'Chat on WhatsApp': 'WhatsApp पर बात करें',
  'Chat with {0} on WhatsApp: {1}': '{0} से WhatsApp पर बात करें: {1}',
  'Choose items': 'आइटम डालें',
  'Coming soon': 'जल्द आ रहा है',
  'Connect WhatsApp in one tap': 'एक टैप में WhatsApp जोड़ें',
  'Copy the link, paste it in the box above and save it.':
    'लिंक कॉपी करें, ऊपर के बॉक्स में डालें और सेव करें।',
  'Could not disconnect': 'हटाया नहीं जा सका',
  'Could not record that message.': 'यह मैसेज लिखा नहीं जा सका।',
  'Counter standee': 'काउंटर स्टैंडी',
  'Customers can send an order request. You still accept or refuse each one.':
    'ग्राहक ऑर्डर भेज सकते हैं। हर ऑर्डर लेना या न लेना आपके हाथ में है।',
  'Customers tap a link or scan a code and chat with your shop - no number to save first.':
    'ग्राहक लिंक दबाकर या कोड स्कैन करके आपकी दुकान से बात करते हैं - नंबर सेव नहीं करना पड़ता।',
  'Did not work — {0}': 'नहीं चला — {0}',
  'Disconnect {0}?': '{0} हटाएँ?',
  'Diwali sale - 10% off till Sunday': 'दिवाली सेल - रविवार तक 10% छूट',
  'Do not offer a discount or a gift for a review - Google does not allow it.':
    'रिव्यू के बदले छूट या तोहफ़ा न दें - Google इसकी इजाज़त नहीं देता।',
  'E-mail': 'ईमेल',
  "Each customer's own name goes in before you send.": 'भेजने से पहले हर ग्राहक का अपना नाम आ जाता है।',
  'Edit store': 'स्टोर बदलें',
  Elegant: 'शालीन',
  'Facebook and Instagram shop': 'Facebook और Instagram की दुकान',
  'Fill in your business profile, a greeting, and a message for when you are away.':
    'अपने बिज़नेस की जानकारी, स्वागत का मैसेज और जब आप न हों तब का मैसेज भरें।',
  'Filled in from your business profile. Pick a design, change anything you like, then save it as a picture or PDF, or share it. It is made on this phone; nothing is uploaded.':
    'आपके बिज़नेस की जानकारी से भरा है। डिज़ाइन चुनें, जो चाहें बदलें, फिर फ़ोटो या PDF में सेव या शेयर करें। यह इसी फ़ोन पर बनता है; कुछ अपलोड नहीं होता।',
  'From your WhatsApp Business number, to customers who agreed to messages. Each gets their own name.':
    'आपके WhatsApp Business नंबर से, उन ग्राहकों को जो मैसेज के लिए राज़ी हैं। हर मैसेज में उनका अपना नाम होगा।',
  'Get more Google reviews': 'Google पर ज़्यादा रिव्यू पाएँ',
  'Google does not allow a discount or a gift in return for a review.':
    'Google रिव्यू के बदले छूट या तोहफ़े की इजाज़त नहीं देता।',
  'Google gives posting access only to approved apps. We will ask once our website and company are set up.':
    'Google सिर्फ़ मंज़ूर ऐप को पोस्ट करने देता है। हमारी वेबसाइट और कंपनी तैयार होते ही हम माँगेंगे।',
  'Google help: review links': 'Google मदद: रिव्यू लिंक',
  'Greetings need a connection: the wording and who has agreed to be messaged are kept in your books.':
    'बधाई भेजने के लिए इंटरनेट चाहिए: मैसेज और किसने हाँ कही है, यह सर्वर पर रहता है।',
  Grow: 'बढ़त',
  Guides: 'तरीके',
  'online order|Handed over': 'दे दिया',
  'Happy customers scan a code and review you on Google. Reviews help new customers trust your shop.':
    'खुश ग्राहक कोड स्कैन करके Google पर रिव्यू देते हैं। रिव्यू से नए ग्राहकों का भरोसा बढ़ता है।',
  'How to get more Google reviews': 'Google पर ज़्यादा रिव्यू कैसे पाएँ',
  'In Google Business Profile: Read reviews, then Get more reviews, then copy the link.':
    'Google Business Profile में: रिव्यू पढ़ें, फिर और रिव्यू पाएँ, फिर लिंक कॉपी करें।',
  'In {0} days': '{0} दिन बाद',
  'Install the free WhatsApp Business app on the shop’s phone, with the shop’s number.':
    'दुकान के फ़ोन पर दुकान के नंबर से मुफ़्त WhatsApp Business ऐप लगाएँ।',
  'Items in the store': 'स्टोर के आइटम',
  'Items you add under Items appear here to put in the store.':
    'आप सामान में जो आइटम जोड़ते हैं, वे स्टोर में डालने के लिए यहाँ दिखते हैं।',
  LINK: 'लिंक',
  'Last checked {0}': 'पिछली जाँच {0}',
  'Launch your own online store': 'अपना ऑनलाइन स्टोर खोलें',
  'Letters, numbers and hyphens. Customers open {0}': 'अंग्रेज़ी अक्षर, अंक और हाइफ़न। ग्राहक {0} खोलते हैं',
  'Link removed.': 'लिंक हट गया।',
  'Log in': 'लॉगिन करें',
  Logo: 'लोगो',
  'Loved your visit? Review us on Google': 'दुकान पसंद आई? Google पर रिव्यू दें',
  'Make bill': 'बिल बनाएँ',
  'Make the offer code': 'ऑफ़र कोड बनाएँ',
  'Makes a DRAFT bill for {0} at these store prices. GST is added where the price is without it. Nothing is issued or taken off your shelf until you check it and press Issue.':
    '{0} के लिए इन्हीं दामों पर कच्चा बिल बनता है। जिस दाम में GST नहीं है, उसमें जुड़ता है। जब तक आप देखकर जारी नहीं करते, न बिल निकलता है, न स्टॉक घटता है।',
  'Making the bill…': 'बिल बना रहे हैं…',
  'Mark handed over': 'सामान दे दिया',
  'Marked as handed over. If you have not billed it yet, open the order and press "Make bill".':
    'लिख लिया कि सामान दे दिया। बिल नहीं बना हो तो ऑर्डर खोलकर "बिल बनाएँ" दबाएँ।',
  'Messages from the free app are sent by hand. Sending by software needs the WhatsApp Business platform, and Meta charges for each message.':
    'मुफ़्त ऐप से मैसेज हाथ से भेजे जाते हैं। सॉफ़्टवेयर से भेजने के लिए WhatsApp Business प्लेटफ़ॉर्म चाहिए, और Meta हर मैसेज का पैसा लेता है।',
  'Messages stop going from your number. Your key is removed from Orvanta.':
    'आपके नंबर से मैसेज जाना बंद हो जाएगा। आपका कोड Orvanta से हट जाएगा।',
  'Needs Meta to approve shops for India, and we cannot promise when.':
    'Meta को भारत में दुकानों की मंज़ूरी देनी है, और कब देगा यह हम नहीं कह सकते।',
  'Needs Meta to verify our company first, which can only happen after it is registered. Until then, Messages to customers opens your own WhatsApp.':
    'पहले Meta को हमारी कंपनी की जाँच करनी है, जो रजिस्ट्रेशन के बाद ही होगी। तब तक "ग्राहकों को मैसेज" आपका अपना WhatsApp खोलता है।',
  'Needs a connection: the link is kept in your books.': 'इंटरनेट चाहिए: लिंक सर्वर पर रहता है।',
  'Needs a connection: the link is made from your business profile.':
    'इंटरनेट चाहिए: लिंक आपके बिज़नेस की जानकारी से बनता है।',
  'New request': 'नई माँग',
  Night: 'रात',
  'No customers with a phone number': 'किसी ग्राहक का फ़ोन नंबर नहीं है',
  'No items are showing online yet. Items go into the store one by one — nothing is published by itself.':
    'अभी ऑनलाइन कोई आइटम नहीं दिख रहा। आइटम एक-एक करके स्टोर में डाले जाते हैं — अपने आप कुछ नहीं जाता।',
  'No items match': 'ऐसा कोई आइटम नहीं मिला',
  'No items yet': 'अभी कोई आइटम नहीं है',
  'No new requests': 'कोई नया ऑर्डर नहीं',
  'No orders with this status yet.': 'ऐसा कोई ऑर्डर अभी नहीं है।',
  'No selling price — give an online price': 'बिक्री का दाम नहीं है — ऑनलाइन दाम डालें',
  'Nobody has a birthday or anniversary in the next 7 days. Fill in Birthday or Anniversary on a customer to see them here.':
    'अगले 7 दिन में किसी का जन्मदिन या सालगिरह नहीं है। ग्राहक में जन्मदिन या सालगिरह भरें, तो वे यहाँ दिखेंगे।',
  'Not synced yet — it can go online once it syncs': 'अभी सिंक नहीं हुआ — सिंक होते ही ऑनलाइन जा सकता है',
  'Nothing goes out unless you press send — in your WhatsApp, or once for all from your WhatsApp Business number when it is connected in Integrations. Only customers who agreed to be contacted can be picked here.':
    'जब तक आप भेजें नहीं दबाते, कुछ नहीं जाता — अपने WhatsApp से, या इंटीग्रेशन में जुड़े WhatsApp Business नंबर से सबको एक साथ। यहाँ वही ग्राहक चुने जा सकते हैं जो राज़ी हैं।',
  'Online price (blank = {0})': 'ऑनलाइन दाम (खाली = {0})',
  'Online price in rupees': 'ऑनलाइन दाम रुपये में',
  'Online price of {0}': '{0} का ऑनलाइन दाम',
  'Only the items you put in the store appear online — never your whole item list.':
    'ऑनलाइन वही आइटम दिखते हैं जो आप स्टोर में डालते हैं — आपकी पूरी लिस्ट कभी नहीं।',
  'Open Backup': 'बैकअप खोलें',
  'Open Connect payments': 'पेमेंट जोड़ें खोलें',
  'Open E-Invoice': 'ई-इनवॉइस खोलें',
  'Open your Google Business Profile on a computer or in the Google Maps app, and choose your shop.':
    'कंप्यूटर या Google Maps ऐप में अपना Google Business Profile खोलें और अपनी दुकान चुनें।',
  'Order from {0}: {1}': '{0} से ऑर्डर करें: {1}',
  'Orders come in over the internet and are kept on the server, not on this phone. Reconnect to see them and to answer them.':
    'ऑर्डर इंटरनेट से आते हैं और सर्वर पर रहते हैं, इस फ़ोन पर नहीं। देखने और जवाब देने के लिए इंटरनेट चालू करें।',
  'Pay by UPI': 'UPI से भुगतान',
  'Please review {0} on Google: {1}': 'Google पर {0} का रिव्यू दें: {1}',
  'Post your offers to Google Business Profile': 'अपने ऑफ़र Google Business Profile पर डालें',
  'Press Read reviews, then Get more reviews.': 'रिव्यू पढ़ें दबाएँ, फिर और रिव्यू पाएँ।',
  'Print the code on your bills, or put the standee where customers pay.':
    'कोड बिल पर प्रिंट करें, या स्टैंडी वहाँ रखें जहाँ ग्राहक पैसे देते हैं।',
  'Print the review code on my bills': 'मेरे बिल पर रिव्यू कोड प्रिंट करें',
  'Publishes the names and prices of the items you put in the store, at a link anyone can open.':
    'स्टोर में डाले आइटम के नाम और दाम ऐसे लिंक पर दिखते हैं जिसे कोई भी खोल सकता है।',
  'Put the WhatsApp link or code from the card above on your bills, at the counter and on your online store.':
    'ऊपर के कार्ड का WhatsApp लिंक या कोड बिल पर, काउंटर पर और ऑनलाइन स्टोर पर लगाएँ।',
  READY: 'तैयार है',
  'Refused. Nothing else changed.': 'मना कर दिया। और कुछ नहीं बदला।',
  'Remove link': 'लिंक हटाएँ',
  'Run by Kelmora': 'Kelmora चलाता है',
  'STORE NAME': 'स्टोर का नाम',
  'Save link': 'लिंक सेव करें',
  'Save {0} change': '{0} बदलाव सेव करें',
  'Save {0} changes': '{0} बदलाव सेव करें',
  'Saved {0} item.': '{0} आइटम सेव हुआ।',
  'Saved {0} items.': '{0} आइटम सेव हुए।',
  'Saved. Your store is live at {0}.': 'सेव हो गया। आपका स्टोर {0} पर चालू है।',
  'Saved. Your store is switched off — nobody can see it.':
    'सेव हो गया। आपका स्टोर बंद है — कोई उसे नहीं देख सकता।',
  'Scan with your phone camera': 'फ़ोन के कैमरे से स्कैन करें',
  'Search your items': 'अपने आइटम खोजें',
  'Selling price {0}': 'बिक्री का दाम {0}',
  'Send bills and payment reminders from Orvanta: it opens WhatsApp with the message ready.':
    'Orvanta से बिल और भुगतान के रिमाइंडर भेजें: WhatsApp मैसेज के साथ खुलता है।',
  'Send from your business number': 'अपने बिज़नेस नंबर से भेजें',
  'Send to all {0} who agreed, from your business number': 'राज़ी सभी {0} ग्राहकों को बिज़नेस नंबर से भेजें',
  'Send to {0} customers?': '{0} ग्राहकों को भेजें?',
  'Send wish on WhatsApp': 'WhatsApp पर बधाई भेजें',
  'Set up the store': 'स्टोर बनाएँ',
  'Share an offer': 'ऑफ़र शेयर करें',
  'Share picture': 'फ़ोटो शेयर करें',
  'Share the link in words': 'लिंक मैसेज में शेयर करें',
  'Share the words': 'मैसेज शेयर करें',
  'Short steps, in plain words.': 'छोटे कदम, आसान भाषा में।',
  'Store is live': 'स्टोर चालू है',
  Tagline: 'टैगलाइन',
  'Take orders online': 'ऑनलाइन ऑर्डर लें',
  'That link is too long (300 letters at most).': 'यह लिंक बहुत लंबा है (ज़्यादा से ज़्यादा 300 अक्षर)।',
  'The card is made on this phone and shared by you. Nothing is uploaded, and no customer details are in it.':
    'कार्ड इसी फ़ोन पर बनता है और आप ही शेयर करते हैं। कुछ अपलोड नहीं होता, और इसमें किसी ग्राहक की जानकारी नहीं है।',
  'The customer sees the store price. GST is added where the price is without it.':
    'ग्राहक को स्टोर का दाम दिखता है। जिस दाम में GST नहीं है, उसमें जुड़ता है।',
  'The link must start with https:// and have no spaces.':
    'लिंक https:// से शुरू हो और उसमें खाली जगह न हो।',
  'These need an approval from Meta or Google. We will say so here the day they are ready.':
    'इनके लिए Meta या Google की मंज़ूरी चाहिए। जिस दिन तैयार होंगे, हम यहीं बताएँगे।',
  'This does not look like a Google link. Check it, or save it if you are sure.':
    'यह Google का लिंक नहीं लगता। देख लें, या पक्का हो तो सेव करें।',
  'This is the store price the customer was shown. It is not a bill, and no GST has been worked out on it yet.':
    'ग्राहक को स्टोर का यही दाम दिखा था। यह बिल नहीं है, और इस पर GST अभी नहीं जोड़ा गया।',
  'This order has been answered and cannot be changed again.':
    'इस ऑर्डर का जवाब दे दिया गया है, अब यह नहीं बदल सकता।',
  'This phone cannot make a PDF yet. Share the picture instead.':
    'यह फ़ोन अभी PDF नहीं बना सकता। उसकी जगह फ़ोटो शेयर करें।',
  'This phone cannot make a picture yet. Share the PDF instead.':
    'यह फ़ोन अभी फ़ोटो नहीं बना सकता। उसकी जगह PDF शेयर करें।',
  'This shop has no online store yet. Choose a link and a name — the store starts switched off, and nothing is published until you put items in it and switch it on.':
    'इस दुकान का ऑनलाइन स्टोर अभी नहीं है। लिंक और नाम चुनें — स्टोर शुरू में बंद रहता है, और जब तक आप आइटम डालकर उसे चालू नहीं करते, कुछ नहीं दिखता।',
  'Total they were quoted': 'ग्राहक को बताया कुल',
  'Turn your item catalogue into a shareable storefront. Customers browse and place an order request — and an order request creates no invoice and moves no stock until you turn it into one.':
    'अपने आइटम की ऐसी दुकान बनाएँ जिसका लिंक शेयर हो सके। ग्राहक देखकर ऑर्डर भेजते हैं — और जब तक आप बिल नहीं बनाते, ऑर्डर से न बिल बनता है, न स्टॉक घटता है।',
  'Type or paste your Google review link.': 'अपना Google रिव्यू लिंक लिखें या डालें।',
  'Type your offer and pick a design, then share the picture and words to WhatsApp Status, Facebook, Instagram or a customer. It is made on this phone; nothing is posted for you.':
    'अपना ऑफ़र लिखें और डिज़ाइन चुनें, फिर फ़ोटो और मैसेज WhatsApp Status, Facebook, Instagram या किसी ग्राहक को शेयर करें। यह इसी फ़ोन पर बनता है; अपने आप कहीं पोस्ट नहीं होता।',
  'UPI QR': 'UPI QR',
  'Using WhatsApp for your shop': 'दुकान के लिए WhatsApp का इस्तेमाल',
  'Verify token:': 'जाँच का टोकन:',
  'Only {0} left': 'सिर्फ़ {0} बाकी',
  'WHAT THEY ASKED FOR': 'क्या मँगाया है',
  Website: 'वेबसाइट',
  'What you will need': 'आपको क्या चाहिए होगा',
  'WhatsApp Business app': 'WhatsApp Business ऐप',
  'WhatsApp QR': 'WhatsApp QR',
  'WhatsApp is not installed on this phone. Use Share instead.':
    'इस फ़ोन में WhatsApp नहीं है। उसकी जगह शेयर करें।',
  'WhatsApp, SMS, email, payments and GST services. Each one shows whether it is connected, needs a login, or is coming soon.':
    'WhatsApp, SMS, ईमेल, पेमेंट और GST की सेवाएँ। हर एक में दिखता है कि जुड़ी है, लॉगिन चाहिए, या जल्द आ रही है।',
  'WhatsApp: click to chat': 'WhatsApp: क्लिक करके बात करें',
  'When a customer places an order on your store page it appears here, waiting for your yes or no.':
    'ग्राहक आपके स्टोर पेज पर ऑर्डर देता है तो वह यहाँ आता है और आपकी हाँ या ना का इंतज़ार करता है।',
  'Wholesale · Retail': 'होलसेल · रिटेल',
  'Works — {0}': 'चल रहा है — {0}',
  'Write a price like 125 or 125.50.': 'दाम ऐसे लिखें: 125 या 125.50.',
  'Write an online price above ₹0 for {0}.': '{0} का ऑनलाइन दाम ₹0 से ज़्यादा लिखें।',
  'You can already send a bill or a reminder from the bill itself: the app opens WhatsApp or your email with the message typed, and you press send. Sending on its own comes after registration.':
    'बिल या रिमाइंडर आप अभी भी बिल से भेज सकते हैं: ऐप मैसेज लिखकर WhatsApp या ईमेल खोलता है, और आप भेजें दबाते हैं। अपने आप भेजना रजिस्ट्रेशन के बाद होगा।',
  'Your Google review link': 'आपका Google रिव्यू लिंक',
  'Your WhatsApp link': 'आपका WhatsApp लिंक',
  'Your account cannot answer online orders. Ask the owner to give you access.':
    'आपका अकाउंट ऑनलाइन ऑर्डर का जवाब नहीं दे सकता। मालिक से इजाज़त माँगें।',
  'Your account cannot see online orders. Ask the owner to give you access.':
    'आपका अकाउंट ऑनलाइन ऑर्डर नहीं देख सकता। मालिक से इजाज़त माँगें।',
  "Your account cannot see the store's settings. Ask the owner if you need them.":
    'आपका अकाउंट स्टोर की सेटिंग नहीं देख सकता। ज़रूरत हो तो मालिक से पूछें।',
  'Your note: {0}': 'आपका नोट: {0}',
  'Your offer': 'आपका ऑफ़र',
  'Your own account': 'आपका अपना अकाउंट',
  "Your role cannot see the shop's integrations. Ask the owner.":
    'आपका रोल दुकान के इंटीग्रेशन नहीं देख सकता। मालिक से पूछें।',
  'Your shop on WhatsApp': 'WhatsApp पर आपकी दुकान',
  'Your store is live and taking orders.': 'आपका स्टोर चालू है और ऑर्डर ले रहा है।',
  'Your store is switched off — customers cannot see it.': 'आपका स्टोर बंद है — ग्राहक उसे नहीं देख सकते।',
  'Your store is visible, but it is not taking orders.': 'आपका स्टोर दिख रहा है, पर ऑर्डर नहीं ले रहा।',
  'answer online orders': 'ऑनलाइन ऑर्डर का जवाब देना',
  'change the store': 'स्टोर बदलना',
  'change what prints on bills': 'बिल पर क्या छपे यह बदलना',
  'e.g. Sharma Stores': 'जैसे शर्मा स्टोर्स',
  'has not agreed to messages': 'मैसेज के लिए हाँ नहीं कही',
  integrations: 'इंटीग्रेशन',
  'none saved yet': 'अभी कोई सेव नहीं है',
  'not available': 'नहीं है',
  'opted out': 'मैसेज मना किए',
  'send greetings': 'बधाई भेजना',
  'Live already: {0}. The other changes wait here: press Save again.':
    'चालू हो गए: {0}। बाकी बदलाव यहाँ रुके हैं: फिर सेव करें दबाएँ।',
  '{0} of your items are showing online. Only the items you put in the store appear — never your whole item list.':
    'आपके {0} आइटम ऑनलाइन दिख रहे हैं। वही आइटम दिखते हैं जो आप स्टोर में डालते हैं — आपकी पूरी लिस्ट कभी नहीं।',
  '{0} of your items is showing online. Only the items you put in the store appear — never your whole item list.':
    'आपका {0} आइटम ऑनलाइन दिख रहा है। वही आइटम दिखते हैं जो आप स्टोर में डालते हैं — आपकी पूरी लिस्ट कभी नहीं।',
  '{0} · address': '{0} · पता',
  '{0} · {1} item · {2}': '{0} · {1} आइटम · {2}',
  '{0} · {1} items · {2}': '{0} · {1} आइटम · {2}',
  'online order|Accepted': 'लिए हुए',
  'online order|Everything': 'सभी',
  'card|Owner': 'मालिक',
  'Your store page for customers: its link, its items and the orders from it.':
    'ग्राहकों के लिए आपका स्टोर पेज: उसका लिंक, आइटम और उससे आए ऑर्डर।',
  'Google reviews, birthday wishes, offer pictures, your business card and standees.':
    'Google रिव्यू, जन्मदिन की बधाई, ऑफ़र की फ़ोटो, आपका बिज़नेस कार्ड और स्टैंडी।',
  'Which outside services are connected: WhatsApp, SMS, payments, GST and backup.':
    'बाहर की कौन सी सेवाएँ जुड़ी हैं: WhatsApp, SMS, पेमेंट, GST और बैकअप।',
  'Customers see its sizes. Switch it off to choose the sizes one by one.':
    'ग्राहकों को इसके साइज़ दिखते हैं। साइज़ एक-एक करके चुनने के लिए इसे बंद करें।',
  'To greet customers on their birthday, switch it on under Menu › Invoice & print, in "Fields on your bills". Then fill it in on each customer.':
    'ग्राहकों को जन्मदिन पर बधाई देने के लिए इसे मेनू › इनवॉइस और प्रिंट में "आपके बिल के फ़ील्ड" में चालू करें। फिर हर ग्राहक में भरें।',
  'The code counts under "{0}", not at the counter.': 'यह कोड "{0}" में लगता है, काउंटर पर नहीं।',
}

/** What the server says: refusals, the words of the log, and what it tells of services. */
export const fromServer: Readonly<Record<string, string>> = {
  'A link has letters, numbers and hyphens: sharma-stores.': 'लिंक में अक्षर, अंक और हाइफ़न होते हैं।',
  '{0} is only for chemists whose drug licence the shop knows. Please call the shop.':
    '{0} सिर्फ़ उन केमिस्ट के लिए है जिनका ड्रग लाइसेंस दुकान के पास लिखा है। दुकान को फ़ोन करें।',
  '{0} is sold out.': '{0} बिक चुका है।',
  '{0} is sold whole. Write how many without a point.':
    '{0} पूरा ही बिकता है। गिनती बिना दशमलव के लिखें।',
  'wrote a message to customers': 'ने ग्राहकों के लिए मैसेज लिखा',
  'greeted a customer': 'ने ग्राहक को बधाई भेजी',
  'greeted customers': 'ने ग्राहकों को बधाई भेजी',
  'made an offer code for a customer': 'ने ग्राहक के लिए ऑफ़र कोड बनाया',
  'changed the connected services': 'ने जुड़ी सेवाएँ बदलीं',
  'changed the online store': 'ने ऑनलाइन स्टोर बदला',
  'answered an online order': 'ने ऑनलाइन ऑर्डर का जवाब दिया',
  'made a bill from an online order': 'ने ऑनलाइन ऑर्डर से बिल बनाया',
  'Your shop sends no messages at this hour. Send them from {0} on.':
    'आपकी दुकान इस समय मैसेज नहीं भेजती। {0} के बाद भेजें।',
  'This message is not there.': 'यह मैसेज नहीं मिला।',
  'Add your shop’s phone number under Your business first.':
    'पहले "आपका बिज़नेस" में दुकान का फ़ोन नंबर डालें।',
  'Add your UPI ID under Menu › Invoice & print first.':
    'पहले मेनू › इनवॉइस और प्रिंट में अपनी UPI ID डालें।',
  'Save your Google review link first.': 'पहले अपना Google रिव्यू लिंक सेव करें।',
  'This service is not there.': 'यह सेवा नहीं मिली।',
  'This service is not connected.': 'यह सेवा जुड़ी नहीं है।',
  'This service cannot be tested from here.': 'यह सेवा यहाँ से जाँची नहीं जा सकती।',
  'This service is not disconnected here.': 'यह सेवा यहाँ से नहीं हटती।',
  '"{0}" is marked as not for sale.': '"{0}" पर लिखा है कि यह बेचने के लिए नहीं है।',
  '"{0}" needs a price above ₹0 to be in the store.':
    '"{0}" को स्टोर में डालने के लिए ₹0 से ज़्यादा दाम चाहिए।',
  'Something you chose is not in the store any more. Look again.':
    'आपका चुना कुछ अब स्टोर में नहीं है। फिर देखें।',
  'That is too much for one order.': 'एक ऑर्डर के लिए यह बहुत ज़्यादा है।',
  'The shop has not answered your other orders yet. Please call them.':
    'दुकान ने आपके दूसरे ऑर्डर का जवाब अभी नहीं दिया। उन्हें फ़ोन करें।',
  'The shop cannot take more orders just now. Please call them.':
    'दुकान अभी और ऑर्डर नहीं ले सकती। उन्हें फ़ोन करें।',
  'This order was answered in another way already. Look again.':
    'इस ऑर्डर का जवाब पहले ही दूसरी तरह दे दिया गया है। फिर देखें।',
  'Accept the order first. Then make its bill.': 'पहले ऑर्डर लें। फिर उसका बिल बनाएँ।',
  'Another shop has this link. Choose another one.': 'यह लिंक किसी दूसरी दुकान का है। दूसरा चुनें।',
  'Order not found': 'ऑर्डर नहीं मिला',
  'Message not found': 'मैसेज नहीं मिला',
  Festival: 'त्योहार',
  'New stock': 'नया माल',
  'Come again': 'फिर आइए',
  'Bills, reminders and greetings from your own WhatsApp number.':
    'आपके अपने WhatsApp नंबर से बिल, रिमाइंडर और बधाई।',
  'Bills and reminders by SMS from your own sender name.': 'आपके अपने नाम से SMS पर बिल और रिमाइंडर।',
  'A phone number that is not used in the WhatsApp app': 'ऐसा फ़ोन नंबर जो WhatsApp ऐप में न चलता हो',
  'Your business verified with Meta': 'Meta से जाँचा हुआ आपका बिज़नेस',
  'Your sender name registered on DLT': 'DLT पर रजिस्टर आपका नाम',
  'The wording of each SMS approved on DLT': 'DLT पर मंज़ूर हर SMS का मैसेज',
  Email: 'ईमेल',
  'Bills, reports and reminders by email.': 'ईमेल से बिल, रिपोर्ट और रिमाइंडर।',
  'Payment links that customers pay by UPI, card or net banking.':
    'पेमेंट लिंक, जिनसे ग्राहक UPI, कार्ड या नेट बैंकिंग से भुगतान करते हैं।',
  'Your own account with them': 'उनके पास आपका अपना अकाउंट',
  'The last test of its keys failed.': 'इसके कोड की पिछली जाँच नहीं चली।',
  'They did not take the keys.': 'उन्होंने कोड नहीं माने।',
  'E-invoice portal': 'ई-इनवॉइस पोर्टल',
  'E-way bill portal': 'ई-वे बिल पोर्टल',
  'The government’s number (IRN) and QR code on your bills.':
    'आपके बिल पर सरकारी नंबर (IRN) और QR कोड।',
  'E-way bills for goods on the road.': 'रास्ते के माल के लिए ई-वे बिल।',
  'Your GSTIN': 'आपका GSTIN',
  'An API user name and password from the portal': 'पोर्टल से API का यूज़र नाम और पासवर्ड',
  'The portal did not take the login.': 'पोर्टल ने लॉगिन नहीं माना।',
  'GSTIN search': 'GSTIN खोज',
  'Name and address of a party from its GSTIN.': 'GSTIN से पार्टी का नाम और पता।',
  'Nothing from you: we register for all shops': 'आपसे कुछ नहीं: सभी दुकानों के लिए हम रजिस्टर करते हैं',
  'A copy of your books in your own Google Drive, every day.':
    'हर दिन आपके हिसाब की कॉपी आपके अपने Google Drive में।',
  'it answered': 'जवाब आया',
  'look at the message on your phone': 'अपने फ़ोन पर मैसेज देखें',
  'look into your e-mail': 'अपना ईमेल देखें',
  'Your account has no e-mail address.': 'आपके खाते में ईमेल पता नहीं है।',
  'Your account has no mobile number.': 'आपके खाते में मोबाइल नंबर नहीं है।',
  '"{0}" is sold by size: put its sizes in the store.':
    '"{0}" साइज़ से बिकता है: स्टोर में इसके साइज़ डालें।',
  // The pages of the online store.
  'This store is not open.': 'यह स्टोर खुला नहीं है।',
  'Check the link, or ask the shop for it.': 'लिंक जाँचें, या दुकान से माँगें।',
  '{0} per {1}': '{0} प्रति {1}',
  'Only in the shop, with a prescription': 'सिर्फ़ दुकान पर, डॉक्टर के पर्चे के साथ',
  'Smallest order {0}': 'कम से कम {0} का ऑर्डर',
  'The smallest order is {0}.': 'कम से कम {0} का ऑर्डर करें।',
  'See your order': 'अपना ऑर्डर देखें',
  'This store takes no orders online just now. Please call the shop.':
    'यह स्टोर अभी ऑनलाइन ऑर्डर नहीं लेता। दुकान को फ़ोन करें।',
  'Nothing is in this store yet.': 'इस स्टोर में अभी कुछ नहीं है।',
  'GST is added on the bill where the price is without it. You pay nothing here: the shop answers first.':
    'जिस दाम में GST नहीं है, उसमें बिल पर जुड़ेगा। यहाँ कुछ नहीं देना है: पहले दुकान जवाब देगी।',
  'Mobile number': 'मोबाइल नंबर',
  'Address, if it is to be brought': 'पता, अगर घर पहुँचाना हो',
  'State, if it is to be brought': 'राज्य, अगर घर पहुँचाना हो',
  'Note for the shop': 'दुकान के लिए नोट',
  'Send the order': 'ऑर्डर भेजें',
  'Your order {0} of {1} is with the shop. They call you or write to you when they have looked at it.':
    '{1} का आपका ऑर्डर {0} दुकान के पास है। देखकर वे आपको फ़ोन या मैसेज करेंगे।',
  'Your order {0} of {1} is accepted.': '{1} का आपका ऑर्डर {0} ले लिया गया है।',
  'Your order {0} of {1} was handed over.': '{1} का आपका ऑर्डर {0} दे दिया गया।',
  'Your order {0} of {1} could not be accepted. Please call the shop.':
    '{1} का आपका ऑर्डर {0} नहीं लिया जा सका। दुकान को फ़ोन करें।',
  'Your order {0} of {1} was cancelled. Please call the shop if you did not expect that.':
    '{1} का आपका ऑर्डर {0} कैंसल हुआ। अगर आपने नहीं कहा था तो दुकान को फ़ोन करें।',
  'See what the shop says now': 'देखें, दुकान अब क्या कहती है',
  'Back to the store': 'स्टोर पर वापस',
  'Write how many you want of each thing.': 'लिखें कि हर चीज़ कितनी चाहिए।',
  'That is too much for one order. Please send two.': 'एक ऑर्डर के लिए यह बहुत ज़्यादा है। दो भेजें।',
  'Write how many with digits, such as 2 or 0.5.': 'कितना चाहिए, अंकों में लिखें, जैसे 2 या 0.5।',
  'Write your name.': 'अपना नाम लिखें।',
  'Write your mobile number with its 10 digits.': 'अपना 10 अंकों का मोबाइल नंबर लिखें।',
  'Choose the state of your address.': 'अपने पते का राज्य चुनें।',
  'A price has changed. Look once more.': 'एक दाम बदल गया है। एक बार फिर देखें।',
  ml: 'मिली',
  cm: 'सेमी',
  foot: 'फ़ुट',
  inch: 'इंच',
  'cubic metre': 'घन मीटर',
}
