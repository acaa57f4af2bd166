/**
 * Gives the Hindi wording for the same English keys as the Gujarati table, so a text added to one
 * belongs in the other too. Sentences are translated whole and not in pieces, because the word
 * order differs: the text asking for serial numbers begins with {0} in Hindi, while in English it
 * stands in the middle. What fills {0} and {1} is decided where the text is used, so their numbers
 * must keep their meaning even when their places change; in 'Batch {0} · exp {1}' the first is the
 * batch and the second its expiry. Terms such as PIN, IMEI and OEM stay in Latin letters.
 */
export const hi: Readonly<Record<string, string>> = {
  'Held bills': 'रोके हुए बिल',
  'Some held bills on this phone could not be read. They are put aside, and the others are here.':
    'इस फ़ोन के कुछ रोके हुए बिल पढ़े नहीं जा सके। वे अलग रख दिए गए हैं, बाकी यहाँ हैं।',
  'Choose the serial numbers for {0} — one for each piece.': '{0} के सीरियल नंबर चुनें — हर नग का एक।',
  '{0}: expired medicine cannot be sold. Pick another batch.':
    '{0}: एक्सपायर हो चुकी दवा नहीं बेची जा सकती। दूसरा बैच चुनें।',
  '{0} is on two lines with different batches. A bill takes one batch for each medicine.':
    '{0} दो लाइनों में अलग-अलग बैच के साथ है। एक बिल में हर दवा का एक ही बैच आता है।',
  'A Schedule H, H1 or X medicine is sold at its price: no discount, coupon or loyalty points on it. Clear them or bill the medicine on its own.':
    'Schedule H, H1 या X की दवा अपने दाम पर ही बिकती है: उस पर छूट, कूपन या लॉयल्टी पॉइंट नहीं। इन्हें हटाएँ या दवा का बिल अलग बनाएँ।',
  'Batch {0} - EXPIRED {1}': 'बैच {0} - एक्सपायर {1}',
  'Batch {0} · exp {1}': 'बैच {0} · एक्सपायरी {1}',
  'Pack: {0}': 'पैक: {0}',
  'Batch picked when the bill is saved': 'बैच बिल सेव होते समय चुना जाएगा',
  '{0} in stock': 'स्टॉक में {0}',
  'Part no. {0}': 'पार्ट नं. {0}',
  'OEM {0}': 'OEM {0}',
  'Fits: {0}': 'इनमें लगता है: {0}',
  'Rack {0}': 'रैक {0}',
  'Model {0}': 'मॉडल {0}',
  'Serial / IMEI needed': 'सीरियल / IMEI ज़रूरी',
  'A manager’s PIN is needed for this': 'इसके लिए मैनेजर का PIN चाहिए',
  'No manager or admin has a PIN yet. The owner sets one in Orvanta › POS › Staff & PINs.':
    'अभी किसी मैनेजर या एडमिन का PIN नहीं है। मालिक इसे Orvanta › POS › स्टाफ़ और PIN में सेट करते हैं।',
  'Screen changes waiting to be sent': 'स्क्रीन के बदलाव भेजे जाने हैं',
  'Counter 1': 'काउंटर 1',
  'Offline — sales are kept on this phone': 'ऑफ़लाइन — बिक्री इस फ़ोन पर रखी जा रही है',
  Lock: 'लॉक करें',
  'Screen updated from Orvanta': 'Orvanta से स्क्रीन अपडेट हुई',
  'The counter screen for your kind of shop is being built. Use Orvanta to bill for now.':
    'आपकी तरह की दुकान की काउंटर स्क्रीन बन रही है। अभी बिल के लिए Orvanta इस्तेमाल करें।',
  'Who is at the counter?': 'काउंटर पर कौन है?',
  Online: 'ऑनलाइन',
}
