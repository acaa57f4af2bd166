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
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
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
}
