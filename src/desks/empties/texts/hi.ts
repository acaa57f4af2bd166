/**
 * Gives the Hindi for the empties screen in `hi` and for the server's sentences about containers
 * in `fromServer`, looked up by the exact English text. Slots keep their numbers: with {0} as 3,
 * {1} as a crate and {2} as 5, the holding message says the customer has 3 × crate, not 5. The two
 * activity phrases, 'noted containers…' and 'took back an entry…', start with "ने" because they
 * follow the name of whoever did it, so they can't stand alone as sentences. A text present in
 * both tables needs the same wording in both, and a reworded English text needs its key changed
 * here as well.
 */
export const hi: Readonly<Record<string, string>> = {
  'record containers': 'कंटेनर दर्ज करना',
  'Save the entry': 'एंट्री सेव करें',
  'Customer or container': 'ग्राहक या कंटेनर',
  'Record an entry': 'कंटेनर की एंट्री',
  'No containers out': 'बाहर कोई कंटेनर नहीं',
  'Record a container given on deposit and it shows here with the customer, the count and the deposit held.':
    'डिपॉज़िट पर दिया कंटेनर लिखें: यहाँ ग्राहक, गिनती और रखा हुआ डिपॉज़िट दिखेगा।',
  'Exchange, take back or keep': 'बदलें, वापस लें या रखें',
  'container|Held': 'ग्राहक के पास',
  'Deposit held': 'जमा डिपॉज़िट',
  Deposit: 'डिपॉज़िट',
  'Why is this entry wrong?': 'यह एंट्री गलत क्यों है?',
  'Every container given, exchanged, taken back or kept is listed here.':
    'दिया, बदला, वापस लिया या रखा हर कंटेनर यहाँ दिखता है।',
  'Customers holding containers': 'कितने ग्राहकों के पास कंटेनर हैं',
  'Containers out': 'बाहर गए कंटेनर',
  'A deposit that is held is not a sale and carries no GST. If a customer keeps the container, you are told what to do about the tax.':
    'रखा हुआ डिपॉज़िट बिक्री नहीं है, उस पर GST नहीं लगता। ग्राहक कंटेनर रख ले, तो टैक्स का क्या करना है, यह बताया जाएगा।',
  'How many': 'कितने',
  'Deposit (Rs)': 'डिपॉज़िट (₹)',
  'Gas bill number': 'गैस बिल का नंबर',
  'Day, if it was taken earlier': 'तारीख, अगर पहले लिया था',
  'Container, e.g. 14.2 kg cylinder': 'कंटेनर, जैसे 14.2 किलो का सिलेंडर',
  Exchange: 'अदला-बदली',
  '{0} holds {1}. Take back {2}?': '{0} के पास {1} है। {2} वापस लें?',
  'Take back': 'वापस लें',
  'Keep deposit': 'डिपॉज़िट रखें',
  'Deposit taken (Rs)': 'लिया हुआ डिपॉज़िट (₹)',
  'Deposit refunded (Rs)': 'लौटाया हुआ डिपॉज़िट (₹)',
  'Deposit kept (Rs)': 'रख लिया डिपॉज़िट (₹)',
  'Type the deposit that was taken.': 'लिया हुआ डिपॉज़िट लिखें।',
  'Type the deposit, or 0 where none is moved.': 'डिपॉज़िट लिखें; कुछ न लिया-दिया हो तो 0।',
  'Given on deposit': 'डिपॉज़िट पर दिया',
  'Exchanged empty for full': 'खाली लेकर भरा दिया',
  'Taken back, deposit refunded': 'वापस लिया, डिपॉज़िट लौटाया',
  'Not returned, deposit kept': 'वापस नहीं आया, डिपॉज़िट रखा',
  'The price of the container (a sale)': 'कंटेनर का दाम (बिक्री)',
  'A penalty for not returning it': 'वापस न करने का जुर्माना',
  'Who holds what': 'किसके पास क्या है',
  'Containers out on a deposit: who holds what, the exchange, the refund':
    'डिपॉज़िट पर बाहर गए कंटेनर: किसके पास क्या है, अदला-बदली, वापसी',
}

/** What the server says of containers. */
export const fromServer: Readonly<Record<string, string>> = {
  'A deposit that goes back is no expense. Type who got it, or record it under Cylinders, cans and crates. If this was for something else, type what for.':
    'डिपॉज़िट लौटाना खर्च नहीं है। किसे लौटाया, यह लिखें, या उसे “सिलिंडर, कैन और क्रेट” में लिखें। अगर यह किसी और चीज़ के लिए था, तो किसलिए, यह लिखें।',
  'A deposit is no income: it goes back one day. Record it under Cylinders, cans and crates. If this was for something else, type what for.':
    'डिपॉज़िट कमाई नहीं है: वह एक दिन वापस जाता है। उसे “सिलिंडर, कैन और क्रेट” में लिखें। अगर यह किसी और चीज़ के लिए था, तो किसलिए, यह लिखें।',
  'noted containers that went out or came back': 'ने कंटेनर की एंट्री लिखी',
  'took back an entry of containers': 'ने कंटेनर की एंट्री हटाई',
  'Type the deposit that was taken.': 'लिया हुआ डिपॉज़िट लिखें।',
  'This customer holds {0} × {1}, not {2}.': 'इस ग्राहक के पास {0} × {1} हैं, {2} नहीं।',
  'Some of these containers came back already: void that entry first.':
    'इनमें से कुछ कंटेनर वापस आ चुके हैं: पहले वह एंट्री हटाएँ।',
  'The customer has used this money on a bill already.': 'ग्राहक यह पैसा किसी बिल में लगा चुका है।',
  'A penalty for a container that does not come back carries no GST. It is booked as other income.':
    'कंटेनर वापस न आने के जुर्माने पर GST नहीं लगता। यह दूसरी आमदनी में लिखा गया है।',
  "The container is sold, and GST is due on its price: make a bill for it. The deposit of {0} waits as the customer's store credit and pays that bill.":
    'कंटेनर बिक गया, और उसके दाम पर GST लगता है: उसका बिल बनाएँ। {0} का डिपॉज़िट ग्राहक के स्टोर क्रेडिट में है और उसी बिल में लगेगा।',
  'The container is sold, and GST is due on its price: make a bill for it.':
    'कंटेनर बिक गया, और उसके दाम पर GST लगता है: उसका बिल बनाएँ।',
  "The container is sold: make a bill for it. The deposit of {0} waits as the customer's store credit and pays that bill.":
    'कंटेनर बिक गया: उसका बिल बनाएँ। {0} का डिपॉज़िट ग्राहक के स्टोर क्रेडिट में है और उसी बिल में लगेगा।',
  'The container is sold: make a bill for it.': 'कंटेनर बिक गया: उसका बिल बनाएँ।',
}
