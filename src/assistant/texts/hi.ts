/**
 * Gives the Hindi wording of the assistant's texts, found by their English wording, and in
 * fromServer that of refusals and log phrases sent by the server. When an English text changes in
 * a component or in the trade tasks, its key has to change here and in the Gujarati table alike.
 * The entry " of about {0}" keeps its leading space because it is made to follow another word
 * directly, as {1} does in "Approve this {0}{1}?". The log phrases begin with "ने", which is only
 * grammatical after the name of whoever acted, so they cannot stand alone as sentences.
 */
export const hi: Readonly<Record<string, string>> = {
  'Only what you owe is saved. The form takes the goods and their GST.':
    'सिर्फ़ वह सेव होगा जो आपको देना है। माल और उसका GST फ़ॉर्म में भरें।',
  'Could not read that recording': 'यह रिकॉर्डिंग समझ नहीं आई',
  'Microphone permission is needed to speak your bill.': 'बिल बोलने के लिए माइक की अनुमति चाहिए।',
  'Listening. It stops when you stop speaking; tap to send now.':
    'सुन रहा है। बोलना बंद करने पर रुकता है; अभी भेजने के लिए दबाएँ।',
  'Tap to talk': 'बोलने के लिए दबाएँ',
  'One moment': 'एक पल',
  'Before we start': 'शुरू करने से पहले',
  Listening: 'सुन रहा है',
  'Reading that back': 'समझ रहा है',
  'Working it out': 'हिसाब लगा रहा है',
  'Check this over': 'इसे एक बार देख लें',
  Answer: 'जवाब',
  'Add by hand — bill, payment, purchase…': 'हाथ से जोड़ें — बिल, पैसा, खरीद…',
  'Speak a bill or ask a question — you review before anything saves':
    'बिल बोलें या सवाल पूछें — सेव होने से पहले आप देखते हैं',
  'Listening…': 'सुन रहा है…',
  'You asked': 'आपने पूछा',
  'Ask again': 'फिर से पूछें',
  'What we heard': 'हमने यह सुना',
  'Record again': 'फिर से बोलें',
  'What we take: {0}': 'हम क्या लेते हैं: {0}',
  'If you say no: {0}': 'अगर आप ना कहें: {0}',
  'Tap to stop': 'रोकने के लिए दबाएँ',
  'Tap and speak — "2 kilo cheeni Dovan ko" bills, "Dovan ka kitna baaki?" answers':
    'दबाकर बोलें — "2 किलो चीनी डोवन को" से बिल, "डोवन का कितना बाकी?" से जवाब',
  '"{0}" — not in your catalog yet': '"{0}" — अभी आपकी सूची में नहीं',
  'No customer mentioned — pick one on the next screen': 'ग्राहक का नाम नहीं लिया — अगली स्क्रीन पर चुनें',
  'Items ({0})': 'आइटम ({0})',
  "Didn't catch any items — you can add them on the next screen.":
    'कोई आइटम सुनाई नहीं दिया — अगली स्क्रीन पर जोड़ सकते हैं।',
  'Something went wrong — try again.': 'कुछ गड़बड़ हुई — फिर से कोशिश करें।',
  'Voice billing is not available on this account.': 'इस अकाउंट पर बोलकर बिल बनाना नहीं मिलता।',
  'You are offline. Voice billing needs a connection — write the bill by hand and it will sync when the signal is back.':
    'आप ऑफ़लाइन हैं। बोलकर बिल बनाने के लिए इंटरनेट चाहिए — बिल हाथ से लिखें, सिग्नल आने पर सिंक हो जाएगा।',
  'Recording did not save — try again.': 'रिकॉर्डिंग सेव नहीं हुई — फिर से कोशिश करें।',
  'New job': 'नया काम',
  'Promised by': 'कब का वादा है',
  'Freight payment': 'भाड़ा कौन देगा',
  Plan: 'प्लान',
  Renew: 'रिन्यू करें',
  'Delivery customer': 'डिलीवरी ग्राहक',
  'Going out': 'कब ले जाएँगे',
  'Table order': 'टेबल का ऑर्डर',
  'Project name': 'प्रोजेक्ट का नाम',
  Arrival: 'माल की आवक',
  'I could not find it on this screen — it may be further down, or turned off for your shop.':
    'इस स्क्रीन पर यह नहीं मिला — शायद नीचे है, या आपकी दुकान के लिए बंद है।',
  'Selected number {0}. Press the button under it to save.':
    'नंबर {0} चुना। सेव करने के लिए नीचे का बटन दबाएँ।',
  'I could not find that on this phone. Turn on AI help above, then ask again.':
    'यह इस फ़ोन पर नहीं मिला। ऊपर AI मदद चालू करें, फिर दोबारा पूछें।',
  'Could not reach the guide. Try again.': 'गाइड तक बात नहीं पहुँची। फिर कोशिश करें।',
  'Ask how to do anything': 'कुछ भी कैसे करना है, पूछें',
  'Ask where something is, or ask me to fill it in': 'पूछें कि कोई चीज़ कहाँ है, या मुझसे भरवाएँ',
  'Thank you — noted for the team.': 'धन्यवाद — टीम के लिए लिख लिया।',
  'What went wrong? (optional)': 'क्या गलत हुआ? (ज़रूरी नहीं)',
  'Did this help?': 'क्या इससे मदद मिली?',
  'Yes, it helped': 'हाँ, मदद मिली',
  'No, it did not help': 'नहीं, मदद नहीं मिली',
  'Type your question': 'अपना सवाल लिखें',
  'Hold to talk': 'दबाकर बोलें',
  'No screen matches those words.': 'इन शब्दों से कोई स्क्रीन नहीं मिली।',
  'These screens match your words:': 'आपके शब्दों से ये स्क्रीन मिलीं:',
  'Thinking…': 'सोच रहा हूँ…',
  '{0} bills today': 'आज {0} बिल',
  Guide: 'गाइड',
  "I don't like this invoice look": 'मुझे बिल का यह डिज़ाइन पसंद नहीं',
  'Where do I change my phone number?': 'अपना फ़ोन नंबर कहाँ बदलूँ?',
  'Try:': 'पूछकर देखें:',
  'Assistant drafts': 'असिस्टेंट के ड्राफ़्ट',
  'No internet. I will answer when internet is back. Meanwhile, these screens match your words:':
    'इंटरनेट नहीं है। इंटरनेट आते ही जवाब दूँगा। तब तक आपके शब्दों से ये स्क्रीन मिलती हैं:',
  'AI help is off': 'AI मदद बंद है',
  'The guide uses AI on our servers. Your question is sent there to be understood.':
    'गाइड हमारे सर्वर पर AI इस्तेमाल करता है। समझने के लिए आपका सवाल वहाँ भेजा जाता है।',
  'Turn on AI help': 'AI मदद चालू करें',
  'Read aloud': 'बोलकर सुनाएँ',
  'Answered on this phone — no AI used.': 'जवाब इसी फ़ोन से मिला — AI नहीं लगा।',
  'Show me again': 'मुझे फिर से दिखाएँ',
  'Also see:': 'यह भी देखें:',
  'Noted for the team.': 'टीम के लिए लिख लिया।',
  "That's not what I wanted": 'मुझे यह नहीं चाहिए था',
  '{0} customers owe you {1} in all.': '{0} ग्राहकों पर आपके कुल {1} बाकी हैं।',
  'Nobody owes you money.': 'किसी पर आपके पैसे बाकी नहीं हैं।',
  '{0} owes you {1}.': '{0} पर आपके {1} बाकी हैं।',
  'No customer by that name.': 'इस नाम का कोई ग्राहक नहीं है।',
  'Press WhatsApp on each one you want to remind. Nothing is sent until you press Send in WhatsApp.':
    'जिसे याद दिलाना हो, उसके आगे WhatsApp दबाएँ। जब तक आप WhatsApp में भेजें नहीं दबाते, कुछ नहीं जाता।',
  'Fill this in first, then come back and ask again.': 'पहले यह भरें, फिर लौटकर दोबारा पूछें।',
  'The assistant is set to answer questions only, so it drafts nothing at all. Drafts would appear here for you to read and decide on.':
    'असिस्टेंट अभी सिर्फ़ सवालों के जवाब देता है, इसलिए कोई ड्राफ़्ट नहीं बनाता। बनाता तो वे यहाँ आते, और आप पढ़कर तय करते।',
  'The assistant is allowed to draft nothing yet, so this list will stay empty. The owner chooses below which kinds it may prepare.':
    'असिस्टेंट को अभी कोई ड्राफ़्ट बनाने की छूट नहीं है, इसलिए यह लिस्ट खाली रहेगी। वह क्या बना सकता है, यह मालिक नीचे चुनते हैं।',
  'When the assistant prepares a draft, it waits here until you read it and decide. It never saves anything by itself.':
    'असिस्टेंट जो ड्राफ़्ट बनाता है, वह यहाँ रुकता है, जब तक आप पढ़कर तय न करें। वह अपने-आप कुछ भी सेव नहीं करता।',
  "The assistant's drafts are kept on the server. Reconnect to read them — and nothing can be approved or rejected until you are back online.":
    'असिस्टेंट के ड्राफ़्ट सर्वर पर रहते हैं। पढ़ने के लिए इंटरनेट चालू करें — तब तक कुछ मंज़ूर या नामंज़ूर नहीं हो सकता।',
  "Your account cannot see the assistant's drafts. Ask the owner for access.":
    'आपके अकाउंट में असिस्टेंट के ड्राफ़्ट नहीं दिखते। मालिक से छूट माँगें।',
  'Nothing waiting for you': 'आपके लिए कुछ बाकी नहीं',
  'You can read what the assistant proposed, but your account is not allowed to approve or reject it. The owner, or someone they have given that permission to, decides. Nothing happens to these drafts in the meantime.':
    'असिस्टेंट ने जो सुझाया है, वह आप पढ़ सकते हैं, पर मंज़ूर या नामंज़ूर नहीं कर सकते। यह मालिक तय करते हैं, या जिसे उन्होंने यह छूट दी है। तब तक इन ड्राफ़्ट का कुछ नहीं होता।',
  'WAITING FOR YOU': 'आपको तय करना है',
  'ALREADY DECIDED': 'तय हो चुके',
  "Orvanta's assistant can read your books and prepare a draft. It cannot save a bill, take a payment or message a customer — approving one of these records that you agreed with it, and you still make the document yourself.":
    'Orvanta का असिस्टेंट आपके खाते पढ़कर ड्राफ़्ट बना सकता है। वह न बिल सेव कर सकता है, न भुगतान ले सकता है, न ग्राहक को मैसेज भेज सकता है। मंज़ूर करने से बस यह लिखा जाता है कि आप सहमत थे — बिल या एंट्री आप खुद बनाते हैं।',
  ' of about {0}': ' (करीब {0})',
  'Approve this {0}{1}? Your name is recorded against it. Nothing is billed, paid or sent — you still make the document yourself.':
    'यह {0}{1} मंज़ूर करें? इस पर आपका नाम लिखा जाएगा। न बिल बनेगा, न भुगतान होगा, न कुछ भेजा जाएगा — वह आप खुद करते हैं।',
  'Yes, I approve': 'हाँ, मंज़ूर है',
  'This draft cannot be shown in full on the phone': 'यह ड्राफ़्ट फ़ोन पर पूरा नहीं दिख सकता',
  'Nobody named — you would pick the customer yourself': 'कोई नाम नहीं — ग्राहक आप खुद चुनेंगे',
  'That did not save.': 'यह सेव नहीं हुआ।',
  'Only the owner can change what the assistant may do.':
    'असिस्टेंट क्या कर सकता है, यह सिर्फ़ मालिक बदल सकते हैं।',
  'WHAT THE ASSISTANT MAY DO': 'असिस्टेंट क्या कर सकता है',
  'WHAT IT MAY PREPARE': 'वह क्या बना सकता है',
  'Nothing ticked — the assistant prepares nothing at all, so this queue will stay empty.':
    'कुछ भी चालू नहीं है — असिस्टेंट कुछ नहीं बनाता, इसलिए यह लिस्ट खाली रहेगी।',
  'There is no setting anywhere that lets the assistant act without one of you approving it first.':
    'ऐसी कोई सेटिंग कहीं नहीं है जिससे असिस्टेंट आपमें से किसी की मंज़ूरी के बिना कुछ कर सके।',
  'BIGGER THAN THIS, ASK THE OWNER': 'इससे बड़ा हो तो मालिक से पूछें',
  'A draft worth more than this needs the owner to say yes, even if someone else may decide. 0 turns the extra step off.':
    'इससे बड़ी रकम का ड्राफ़्ट मालिक ही मंज़ूर करते हैं, चाहे तय करने की छूट किसी और को भी हो। 0 लिखने से यह रोक हट जाती है।',
  'Waiting for you': 'आपको तय करना है',
  'You approved this': 'आपने मंज़ूर किया',
  'You rejected this': 'आपने नामंज़ूर किया',
  'Expired unreviewed': 'बिना देखे पुराना हो गया',
  'Draft purchase bill': 'ड्राफ़्ट खरीद बिल',
  'Draft payment entry': 'ड्राफ़्ट भुगतान',
  'Draft reminder': 'ड्राफ़्ट रिमाइंडर',
  'Draft customer': 'ड्राफ़्ट ग्राहक',
  'Draft item': 'ड्राफ़्ट आइटम',
  'Read what is in this draft': 'देखें इस ड्राफ़्ट में क्या है',
  'Nobody looked at this in time, so it went stale. Ask the assistant again if you still want it.':
    'इसे समय पर किसी ने नहीं देखा, इसलिए यह पुराना हो गया। अब भी चाहिए तो असिस्टेंट से फिर कहें।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'agreed with a draft of the assistant': 'ने असिस्टेंट का ड्राफ़्ट मंज़ूर किया',
  'rejected a draft of the assistant': 'ने असिस्टेंट का ड्राफ़्ट नामंज़ूर किया',
  'changed what the assistant may do': 'ने बदला कि असिस्टेंट क्या कर सकता है',
  'Speech cannot be understood here yet. Type what you want instead.':
    'यहाँ अभी बोली हुई बात समझी नहीं जाती। जो चाहिए, वह लिखें।',
  'Draft not found': 'यह ड्राफ़्ट नहीं मिला',
  'Some of this was done meanwhile. Read the drafts again.':
    'इसमें से कुछ इस बीच हो चुका है। ड्राफ़्ट फिर से पढ़ें।',
  'Somebody has decided on this draft already. Read it again.':
    'इस ड्राफ़्ट पर कोई पहले ही तय कर चुका है। इसे फिर से पढ़ें।',
  'This draft went stale before anybody decided. Ask the assistant again.':
    'किसी के तय करने से पहले यह ड्राफ़्ट पुराना हो गया। असिस्टेंट से फिर कहें।',
  'This draft is worth so much that the owner decides on it.':
    'इस ड्राफ़्ट की रकम बड़ी है, इसलिए इसे मालिक तय करते हैं।',
  'What a farmer gets without a patti is written on his page.':
    'पट्टी के बिना किसान को जो मिलता है, वह उसके पेज पर लिखा जाता है।',
}
