export const hi: Readonly<Record<string, string>> = {
  'Available after registration': 'रजिस्ट्रेशन के बाद मिलेगा',
  'Not connected': 'जुड़ा नहीं है',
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
}
