/**
 * Gives the Hindi wording of the laundry desk in two read-only tables, keyed by the English text
 * itself. A key has to match its English source character for character, capitals included:
 * 'Pickup and delivery' and 'pickup and delivery' are separate entries with different Hindi.
 * Placeholders such as {0} stand in the translation under the same numbers, though Hindi word
 * order may move them. The prefix in 'goods|Delivered' belongs to the key and does not appear in
 * the translation.
 */
export const hi: Readonly<Record<string, string>> = {
  'goods|Delivered': 'दे दिया',
  'goods|Received': 'आ गया',
  'Bags with a tag number, the rate list, ready and delivered':
    'टैग नंबर वाले बैग, रेट लिस्ट, तैयार और दिए हुए',
  'Laundry bag': 'लॉन्ड्री का बैग',
  'Take a bag in': 'बैग लें',
  'Take in': 'नया बैग',
  'In the shop': 'दुकान में',
  'Rate list': 'रेट लिस्ट',
  'Tag, number, name or phone': 'टैग, नंबर, नाम या फ़ोन',
  'No bags here.': 'यहाँ कोई बैग नहीं।',
  'Take a bag in with its tag number: the price comes from your rate list.':
    'बैग उसके टैग नंबर से लें: दाम आपकी रेट लिस्ट से आता है।',
  Tag: 'टैग',
  Express: 'एक्सप्रेस',
  'The bags must be from one customer. The bill is a draft: you issue it on the next screen.':
    'बैग एक ही ग्राहक के हों। बिल ड्राफ़्ट है: अगली स्क्रीन पर जारी करें।',
  'Make one bill for {0} bags': '{0} बैग का एक बिल बनाएँ',
  'Tell on WhatsApp': 'WhatsApp पर बताएँ',
  'Ready message': 'तैयार होने का मैसेज',
  'Laundry slip': 'लॉन्ड्री की पर्ची',
  'Tag number': 'टैग नंबर',
  'Ready by': 'कब तक तैयार',
  Pickup: 'घर से लाना',
  'Express surcharge': 'एक्सप्रेस चार्ज',
  'Pickup and delivery': 'घर से लाना और पहुँचाना',
  'move bags': 'बैग आगे बढ़ाना',
  'Cancel the bag': 'बैग रद्द करें',
  'take bags in': 'बैग लेना',
  'Add what is in the bag.': 'बैग में क्या है, वह लिखें।',
  'Your rate list is empty. Add your items and prices on the Rate list page, or type the price for each item here.':
    'आपकी रेट लिस्ट खाली है। “रेट लिस्ट” में कपड़े और दाम जोड़ें, या यहाँ हर कपड़े का दाम लिखें।',
  'The bag': 'बैग',
  'No connection: the price is worked out once you are back online.':
    'इंटरनेट नहीं है: दाम इंटरनेट आने पर निकलेगा।',
  '{0} pieces: {1}': '{0} पीस: {1}',
  express: 'एक्सप्रेस',
  'pickup and delivery': 'लाना-पहुँचाना',
  'Take the bag in': 'बैग ले लें',
  'change prices': 'दाम बदलना',
  'Your prices per piece. A bag takes the price from here when it is taken in; changing a price later never changes a bag already taken in.':
    'हर पीस के आपके दाम। बैग लेते समय दाम यहाँ से आता है; बाद में दाम बदलने से पहले लिए बैग नहीं बदलते।',
  'Save the rate list': 'रेट लिस्ट सेव करें',
  'Express surcharge (% of the bag)': 'एक्सप्रेस चार्ज (बैग का %)',
  'Pickup / delivery fee': 'लाने-पहुँचाने का चार्ज',
  'Price each': 'एक का दाम',
  'Type the price of {0}: it is not on the rate list.': '{0} का दाम लिखें: वह रेट लिस्ट में नहीं है।',
}

/**
 * Phrases that begin with 'ने' are grammatical only after the name of the person who acted, so
 * they cannot stand alone as sentences. The ready messages number their placeholders separately:
 * the one for a single piece has the 1 written out, so its {1} takes the place that {2} has in the
 * message for several pieces, and its {2} that of {3}. Copying the Hindi from one to the other
 * without renumbering would put the values in the wrong places.
 */
export const fromServer: Readonly<Record<string, string>> = {
  'Bag not found': 'बैग नहीं मिला',
  'changed the laundry’s rate list': 'ने लॉन्ड्री की रेट लिस्ट बदली',
  'took a laundry bag in': 'ने लॉन्ड्री का बैग लिया',
  'moved a laundry bag': 'ने लॉन्ड्री का बैग आगे बढ़ाया',
  'made a bill for laundry bags': 'ने लॉन्ड्री के बैग का बिल बनाया',
  'Bag {0} is delivered already.': 'बैग {0} पहले ही दे दिया है।',
  'Bag {0} is cancelled already.': 'बैग {0} पहले ही रद्द है।',
  'Your laundry is ready, and paid: bag {0}. {1}': 'आपके कपड़े तैयार हैं, और पैसे मिल चुके हैं: बैग {0}। {1}',
  'Your laundry is ready: bag {0}, 1 piece, {1}. {2}': 'आपके कपड़े तैयार हैं: बैग {0}, 1 पीस, {1}। {2}',
  'Your laundry is ready: bag {0}, {1} pieces, {2}. {3}':
    'आपके कपड़े तैयार हैं: बैग {0}, {1} पीस, {2}। {3}',
  'Taken in': 'कब लिया',
}
