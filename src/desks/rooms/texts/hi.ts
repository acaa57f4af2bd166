/**
 * Two lookup tables for the rooms desk turn English text into Hindi: this one holds the words of
 * the screens, `fromServer` those that come from the server. The English sentence itself is the
 * key, so rewording it in one place only leaves the Hindi unfound. Each `{0}`, `{1}` of a key
 * comes back in its value and must keep its number. In `room|Free` the part before the bar belongs
 * to the key alone; the value is just the word. The log phrases in `fromServer` open with "ने",
 * which in Hindi has to follow the name of whoever did it.
 */
export const hi: Readonly<Record<string, string>> = {
  'This guest has already checked out': 'यह मेहमान चेक-आउट कर चुका है',
  'This booking was marked no-show': 'इस बुकिंग पर मेहमान नहीं आया था',
  'This booking is cancelled': 'यह बुकिंग रद्द है',
  'The guest is in the room: check them out instead': 'मेहमान रूम में है: उसका चेक-आउट करें',
  'This stay has a bill. Cancel the bill first': 'इस बुकिंग का बिल बना है। पहले बिल रद्द करें',
  'Say why the booking is cancelled': 'बुकिंग रद्द करने का कारण लिखें',
  'The stay is already at this step': 'यह तो पहले ही हो चुका है',
  'Check the guest in first': 'पहले मेहमान का चेक-इन करें',
  'A stay only moves forward': 'यह कदम वापस नहीं लिया जा सकता',
  'Checked in': 'चेक-इन हो गया',
  'Checked out': 'चेक-आउट हो गया',
  'No-show': 'नहीं आए',
  Occupied: 'भरे',
  'Due out today': 'आज खाली होंगे',
  'Arriving today': 'आज आएँगे',
  'Not in use': 'अभी बंद',
  'PAN card': 'पैन कार्ड',
  'Other ID': 'दूसरी आईडी',
  'The check-out day must be on or after the check-in day':
    'चेक-आउट का दिन चेक-इन के दिन से पहले नहीं हो सकता',
  'Check the guest out first - the bill counts the nights up to the real check-out.':
    'पहले मेहमान का चेक-आउट करें: बिल में रातें असली चेक-आउट तक गिनी जाती हैं।',
  'No rooms yet': 'अभी कोई रूम नहीं',
  'Add your rooms with their tariff a night. Then book guests, check them in and out, and make one bill a stay.':
    'अपने रूम और उनका एक रात का किराया डालें। फिर मेहमानों की बुकिंग, चेक-इन और चेक-आउट करें, और हर मेहमान का एक बिल बनाएँ।',
  'Add rooms': 'रूम जोड़ें',
  'Today, {0}: who is in, who leaves and who arrives.':
    'आज, {0}: कौन रुका है, कौन जाएगा और कौन आएगा।',
  'No tariff set': 'किराया नहीं लिखा',
  '{0} a night': 'एक रात के {0}',
  Room: 'रूम',
  'No rooms yet. Add the first one.': 'अभी कोई रूम नहीं। पहला रूम जोड़ें।',
  'change rooms': 'रूम बदलना',
  'Let this room out (switch off for repairs)': 'यह रूम किराये पर दें (मरम्मत हो तो बंद करें)',
  'Save room': 'रूम सेव करें',
  'Add a service for each tariff first (e.g. "Deluxe room - per night", SAC 996311).':
    'पहले हर किराये के लिए एक सर्विस जोड़ें (जैसे "डीलक्स रूम - एक रात", SAC 996311)।',
  'Could not save that setting': 'यह सेटिंग सेव नहीं हुई',
  'Room rates include GST': 'रूम के किराये में GST शामिल है',
  'The rate you type for a room already holds the GST; the bill takes it out of each night.':
    'रूम का जो किराया आप लिखते हैं उसमें GST शामिल है; बिल में हर रात का GST उसी में से निकलता है।',
  'The rate you type for a room is before GST; the bill adds the GST on top of each night.':
    'रूम का जो किराया आप लिखते हैं वह GST से पहले का है; बिल में हर रात पर GST ऊपर से लगता है।',
  'Each room and its tariff a night. A tariff is a service (SAC 996311) with its price. The GST follows the value of the room a night: up to ₹7,500 5%, above ₹7,500 18%.':
    'हर रूम और उसका एक रात का किराया। किराया एक सर्विस है (SAC 996311) जिसका अपना दाम है। GST एक रात के किराये से तय होता है: ₹7,500 तक 5%, ₹7,500 से ऊपर 18%।',
  '+ Add room': '+ रूम जोड़ें',
  'You told us you have {0} rooms. {1} still to add.':
    'आपने बताया था कि आपके {0} रूम हैं। {1} जोड़ने बाकी हैं।',
  'with GST': 'GST के साथ',
  '+ GST': '+ GST',
  Floor: 'मंज़िल',
  'The amounts are worked out by the server.': 'रकम सर्वर गिनता है।',
  'Recorded as a payment from this customer, with the booking number as its reference.':
    'यह इस ग्राहक के भुगतान में लिखा जाता है, बुकिंग नंबर के साथ।',
  'GST is due on an advance for a room when you receive it. The receipt voucher shows the GST inside; it is set against the final bill.':
    'रूम के एडवांस पर GST उसी समय देना होता है जब पैसा मिले। रसीद वाउचर में GST दिखता है; वह आखिरी बिल में कट जाता है।',
  'Check the guest in, and out, first': 'पहले मेहमान का चेक-इन और चेक-आउट करें',
  'Make the checkout bill': 'चेक-आउट का बिल बनाएँ',
  "This makes a draft bill: {0} at the room's tariff, one line a night, plus any dishes charged to the room. Add laundry, an extra bed or anything else by editing the draft, then issue it yourself.":
    'इससे ड्राफ़्ट बिल बनता है: रूम के किराये पर {0}, हर रात की एक लाइन, और रूम पर लिखा खाना। धुलाई, अलग बिस्तर या कुछ और ड्राफ़्ट में जोड़ें, फिर खुद बिल जारी करें।',
  'Stay {0}': 'रूम बुकिंग {0}',
  'Check-in': 'चेक-इन',
  'Check-out': 'चेक-आउट',
  'Nights billed': 'बिल की रातें',
  'Nights so far (booked)': 'अब तक की रातें (बुकिंग)',
  'Tariff a night': 'एक रात का किराया',
  'Checked in at': 'चेक-इन हुआ',
  'Checked out at': 'चेक-आउट हुआ',
  'The stay': 'रूम और दिन',
  'Nights billed: {0}': 'बिल में: {0}',
  'Only the last 4 are kept. Keep the full ID in your guest register.':
    'सिर्फ़ आखिरी 4 अक्षर रखे जाते हैं। पूरी आईडी अपने मेहमान रजिस्टर में रखें।',
  'Save the stay (nothing is billed)': 'बुकिंग सेव होती है (बिल नहीं बनता)',
  'Stay no. or guest': 'बुकिंग नंबर या मेहमान',
  'No stays here.': 'यहाँ कोई बुकिंग नहीं।',
  'Every booking: the guest, the room, the nights and the bill.': 'हर बुकिंग: मेहमान, रूम, रातें और बिल।',
  '+ Book a room': '+ रूम बुक करें',
  'our lodge': 'हमारा लॉज',
  'Tell the guest': 'मेहमान को बताएँ',
  'This guest has no phone number — add one on the customer to send on WhatsApp.':
    'इस मेहमान का फ़ोन नंबर नहीं है — WhatsApp पर भेजने के लिए ग्राहक में नंबर डालें।',
  'WhatsApp: booking confirmed': 'WhatsApp: बुकिंग पक्की',
  'change stays': 'बुकिंग बदलना',
  'NEXT STEP': 'अब आगे',
  'Check in': 'चेक-इन करें',
  'Check out': 'चेक-आउट करें',
  'Mark no-show': 'मेहमान नहीं आया',
  'The guest did not come. The room becomes free again. Mark this booking as no-show?':
    'मेहमान नहीं आया। रूम फिर खाली हो जाएगा। ऐसा लिखें?',
  'Why is the booking cancelled?': 'बुकिंग रद्द क्यों कर रहे हैं?',
  'This booking was for {0} and the guest has not been checked in. Check the guest in, or cancel the booking.':
    'यह बुकिंग {0} की थी और मेहमान का चेक-इन नहीं हुआ। चेक-इन करें या बुकिंग रद्द करें।',
  'Restaurant orders on this room': 'इस रूम पर लिखा खाना',
  'Menu value before GST. These dishes go on the checkout bill as their own lines.':
    'मेनू का दाम, GST से पहले। ये डिश चेक-आउट के बिल में अलग लाइनों में आती हैं।',
  '{0} night': '{0} रात',
  '{0} nights': '{0} रातें',
  'Room {0}': 'रूम {0}',
  'Namaste {0}, your room is booked at {1}: room {2}, {3} to {4} ({5}). Booking no. {6}.':
    'नमस्ते {0}, {1} में आपका रूम बुक है: रूम {2}, {3} से {4} ({5})। बुकिंग नंबर {6}।',
  'Advance received: {0}.': 'एडवांस मिला: {0}।',
  'book rooms': 'रूम बुक करना',
  'Check the booking': 'बुकिंग देख लें',
  'Save anyway': 'तो भी सेव करें',
  'The check-in day {0} has already passed. Check the date - or save it if this stay is being written up late.':
    'चेक-इन का दिन {0} बीत चुका है। तारीख देख लें, या बाद में लिख रहे हों तो सेव करें।',
  'The booking starts on {0}. Checking in today bills {1} extra for the nights before it. Check in anyway?':
    'बुकिंग {0} से है। आज चेक-इन करने पर उससे पहले की {1} बिल में और जुड़ेंगी। फिर भी चेक-इन करें?',
  'No ID proof has been taken for this guest. Take it first - or check in anyway?':
    'इस मेहमान की आईडी नहीं ली गई है। पहले आईडी लें, या फिर भी चेक-इन करें?',
  'Room {0} takes {1} guests; {2} are booked.': 'रूम {0} में {1} मेहमान रह सकते हैं; बुकिंग {2} की है।',
  'Last 4 characters of the ID': 'आईडी के आखिरी 4 अक्षर',
  'Pick the guest who pays.': 'वह मेहमान चुनें जो पैसे देगा।',
  'Pick a room': 'रूम चुनें',
  'The room the guest stays in': 'जिस रूम में मेहमान रहेगा',
  'Check the days': 'दिन देख लें',
  'Check the guests': 'मेहमानों की गिनती देख लें',
  'Write 1 to {0}.': '1 से {0} तक लिखें।',
  'Room no.': 'रूम नंबर',
  'Tariff a night (a service)': 'एक रात का किराया (एक सर्विस)',
  'Write 1 to 50.': '1 से 50 तक लिखें।',
  'Guests it takes': 'कितने मेहमान रह सकते हैं',
  'Book a room': 'रूम बुक करें',
  Stays: 'रूम की बुकिंग',
  'Rooms & tariffs': 'रूम और किराया',
  'Room board, check-in and check-out': 'रूम बोर्ड, चेक-इन और चेक-आउट',
  'Rooms and stays are kept on the server, so they can only be made and read online. Reconnect to see them.':
    'रूम और बुकिंग सर्वर पर रहते हैं, इसलिए इंटरनेट से ही दिखते और बनते हैं। फिर से जुड़कर देखें।',
  'room|Free': 'खाली',
  Arrives: 'आएँगे',
  Leaves: 'जाएँगे',
  Nights: 'रातें',
  'Nights let': 'भरी रातें',
  'Nights free': 'खाली रातें',
  'Let %': 'कितना भरा %',
  'Stay no.': 'बुकिंग नंबर',
  'Leaves on': 'जाने की तारीख',
  'Room rent': 'रूम का किराया',
  'Food and others': 'खाना और दूसरा',
  'Say which room.': 'बताएँ कौन सा रूम।',
  'Choose the ID proof and type its last 4 characters.': 'आईडी चुनें और उसके आखिरी 4 अक्षर लिखें।',
  'Say the check-out day or the nights.': 'चेक-आउट का दिन या कितनी रातें, बताएँ।',
  'Say how many guests.': 'बताएँ कितने मेहमान हैं।',
  'Open the form to book anyway.': 'फिर भी बुक करना हो तो फ़ॉर्म खोलें।',
  '{0} is booked but not checked in: {1} Open Rooms to check in.':
    '{0} बुक है पर चेक-इन नहीं हुआ: {1} चेक-इन के लिए रूम खोलें।',
  '{0}. The checkout bill is still to be made: open Rooms.':
    '{0}। चेक-आउट का बिल बनाना बाकी है: रूम खोलें।',
  'Say which room or guest.': 'बताएँ कौन सा रूम या कौन सा मेहमान।',
  'This stay cannot be checked out now. Open it to see why.':
    'इसका चेक-आउट अभी नहीं हो सकता। कारण देखने के लिए इसे खोलें।',
  'Left on {0}': '{0} को चले गए',
  'Still there': 'अभी यहीं हैं',
  'This booking ended on {0}. Is the guest still there?':
    'यह बुकिंग {0} को खत्म हो गई। क्या मेहमान अभी यहीं हैं?',
  'The booking starts on {0}. Since when is the guest here?': 'बुकिंग {0} से है। मेहमान कब से यहाँ हैं?',
  'The guest was to leave on {0}. Until when was the room used?':
    'मेहमान को {0} को जाना था। कमरा कब तक काम में रहा?',
  'The guest was to leave on {0}. Open the stay to say until when the room was used.':
    'मेहमान को {0} को जाना था। कमरा कब तक काम में रहा, यह बताने के लिए बुकिंग खोलें।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'There is no issued bill yet. Make the checkout bill and issue it first.':
    'अभी कोई जारी बिल नहीं है। पहले चेकआउट का बिल बनाकर जारी करें।',
  'Stay not found': 'वह ठहराव नहीं मिला',
  'There is a guest in room {0}. Check them out first.': 'रूम {0} में मेहमान है। पहले उसका चेक-आउट करें।',
  'A stay has {0} nights at most. Book the rest by itself.':
    'एक बुकिंग में ज़्यादा से ज़्यादा {0} रातें होती हैं। बाकी की अलग बुकिंग करें।',
  'Room {0} takes {1} guests.': 'रूम {0} में {1} मेहमान रह सकते हैं।',
  'Room {0} is not in use.': 'रूम {0} अभी बंद है।',
  'An advance was taken from this guest. Make a new booking for the other one.':
    'इस मेहमान से एडवांस लिया गया है। दूसरे के लिए नई बुकिंग करें।',
  'The guest is in: the nights count from the day on which they came.':
    'मेहमान आ चुका है: रातें उसके आने के दिन से गिनी जाती हैं।',
  'This guest is not in a room now. Take the money for the meal instead.':
    'यह मेहमान अभी किसी रूम में नहीं है। खाने के पैसे अभी ले लें।',
  'The booking starts on {0}. Check the guest in there, or change its days.':
    'बुकिंग {0} से है। मेहमान को अभी चेक-इन करना हो तो बुकिंग खोलकर करें।',
  'Room not found': 'वह रूम नहीं मिला',
  'There is a room {0} already.': 'रूम {0} पहले से है।',
  'Group booking not found': 'वह ग्रुप बुकिंग नहीं मिली',
  'Room {0} has no tariff. Give its service a price first.':
    'रूम {0} का किराया नहीं लिखा है। पहले उसकी सर्विस का दाम लिखें।',
  'There is a guest in room {0}: check out stay {1} first.':
    'रूम {0} में मेहमान है: पहले बुकिंग {1} का चेक-आउट करें।',
  'Room {0} is taken on those nights by stay {1}. Choose another room or other days.':
    'उन रातों में रूम {0} बुकिंग {1} के लिए है। दूसरा रूम या दूसरे दिन चुनें।',
  'booked a room': 'ने रूम बुक किया',
  'changed the booking of a room': 'ने रूम की बुकिंग बदली',
  'checked a guest in': 'ने मेहमान का चेक-इन किया',
  'checked a guest out': 'ने मेहमान का चेक-आउट किया',
  'noted that a guest did not come': 'ने लिखा कि मेहमान नहीं आया',
  'cancelled the booking of a room': 'ने रूम की बुकिंग रद्द की',
  'took an advance for a room': 'ने रूम का एडवांस लिया',
  'set an advance against the bill of a room': 'ने रूम का एडवांस बिल में लगाया',
  'made the bill of a room': 'ने रूम का बिल बनाया',
  'added a room': 'ने कमरा जोड़ा',
  'changed a room': 'ने कमरा बदला',
  'changed how far a stay is': 'ने ठहरने की स्थिति बदली',
  'Choose a day of the stay that is not in the future.': 'ठहरने का कोई दिन चुनें, आज के बाद का नहीं।',
}
