/**
 * Maps the same English keys to Hindi as the Gujarati texts do, so a new or reworded text needs
 * its entry in both. The place of `{0}` is free to follow Hindi word order: 'Bill the commission
 * of {0} bookings' puts the number first. Names of kinds such as 'Air ticket' serve the list and
 * also the fare line, where they replace the English word inside a longer name. In `fromServer`,
 * the phrases for deeds, such as 'booked a journey', begin with 'ने', so they read properly only
 * after the name of whoever did it.
 */
export const hi: Readonly<Record<string, string>> = {
  'Open the commission bill': 'कमीशन का बिल खोलें',
  'Bookings, our fee and the commission from suppliers': 'बुकिंग, हमारी फ़ीस और सप्लायर का कमीशन',
  'Number, name, PNR or supplier': 'नंबर, नाम, PNR या सप्लायर',
  'No bookings to bill': 'बिल के लिए कोई बुकिंग नहीं',
  'Add a booking: the ticket fare, your service fee and the commission the supplier pays you.':
    'बुकिंग जोड़ें: टिकट का किराया, आपकी फ़ीस और सप्लायर से मिलने वाला कमीशन।',
  Pick: 'यह लें',
  Booking: 'बुकिंग',
  'Travel date': 'सफ़र की तारीख',
  '{0} passengers': '{0} यात्री',
  'Commission from the supplier': 'सप्लायर से कमीशन',
  billed: 'बिल बन गया',
  'Cancel the booking': 'बुकिंग रद्द करें',
  'Nothing to bill the customer: this booking only has commission.':
    'ग्राहक का कोई बिल नहीं: इस बुकिंग में सिर्फ़ कमीशन है।',
  How: 'कैसे',
  "Paid on the customer's behalf, no GST": 'ग्राहक की ओर से दिया, GST नहीं',
  'Taxed with our fee': 'हमारी फ़ीस के साथ GST',
  '5%, no input GST claimed': '5%, खरीद का GST वापस नहीं लेते',
  "GST on the hotel, the bus and the like can't be claimed then. Mark their bills as not claimed.":
    'तब होटल, बस वगैरह का GST वापस नहीं ले सकते। उनके बिल पर “वापस नहीं लूँगा” चुनें।',
  'Add the supplier as a customer first if it is not in your list. The bill is a draft: you issue it on the next screen.':
    'सप्लायर आपकी लिस्ट में न हो, तो पहले उसे ग्राहक के रूप में जोड़ें। बिल ड्राफ़्ट है: अगली स्क्रीन पर जारी करें।',
  'Bill the commission of {0} bookings': '{0} बुकिंग के कमीशन का बिल बनाएँ',
  "The fare is paid to the supplier on the customer's behalf (pure agent)":
    'किराया ग्राहक की ओर से सप्लायर को दिया (प्योर एजेंट)',
  "The fare is left out of the bill's value and shown on its own line with the receipt number. Tick this only if you hold the supplier's receipt and charge the customer exactly that amount (CGST Rule 33). Your CA will see it.":
    'किराया बिल की टैक्सेबल रकम में नहीं आता; रसीद नंबर के साथ अलग लाइन पर दिखता है। इसे तभी चुनें जब सप्लायर की रसीद आपके पास हो और ग्राहक से ठीक उतनी ही रकम लें (CGST Rule 33)। आपके CA इसे देखेंगे।',
  "Not ticked: the fare is taxed with your fee on the bill (the safe side). Tick it only when you are the customer's pure agent.":
    'न चुनें, तो किराए पर भी आपकी फ़ीस के साथ GST लगता है (यह सुरक्षित है)। तभी चुनें जब आप ग्राहक के प्योर एजेंट हों।',
  'Save the booking': 'बुकिंग सेव करें',
  'Air ticket': 'हवाई टिकट',
  'Bus ticket': 'बस टिकट',
  'Train ticket': 'ट्रेन टिकट',
  Hotel: 'होटल',
  'Tour package': 'टूर पैकेज',
  Visa: 'वीज़ा',
  'Choose the customer, or type a name.': 'ग्राहक चुनें या नाम लिखें।',
  'Type the fare that was paid for the customer.': 'ग्राहक की ओर से दिया किराया लिखें।',
  "Type the number on the supplier's receipt.": 'सप्लायर की रसीद का नंबर लिखें।',
  "Or a walk-in customer's name": 'या बिना खाते वाले ग्राहक का नाम',
  'Route, hotel or job': 'रूट, होटल या काम',
  'Supplier (airline, bus, hotel)': 'सप्लायर (एयरलाइन, बस, होटल)',
  'PNR or ticket number': 'PNR या टिकट नंबर',
  Passengers: 'यात्री',
  'Fare paid to the supplier': 'सप्लायर को दिया किराया',
  'Our service fee': 'हमारी सर्विस फ़ीस',
  "Supplier's ticket or receipt number": 'सप्लायर का टिकट या रसीद नंबर',
  'New booking': 'नई बुकिंग',
}

/** What the server says of bookings. */
export const fromServer: Readonly<Record<string, string>> = {
  'booked a journey': 'ने सफ़र की बुकिंग की',
  'cancelled the booking of a journey': 'ने सफ़र की बुकिंग रद्द की',
  'made the bill of a journey': 'ने सफ़र का बिल बनाया',
  'made a bill for commission': 'ने कमीशन का बिल बनाया',
  'A fare that was paid for the customer needs its amount and the supplier’s receipt number.':
    'ग्राहक की ओर से दिए किराए की रकम और सप्लायर की रसीद का नंबर चाहिए।',
  'This booking is cancelled.': 'यह बुकिंग रद्द है।',
  'There is no fare and no fee on this booking.': 'इस बुकिंग में न किराया है, न फ़ीस।',
  'There is no commission to bill on {0}.': '{0} पर बिल के लिए कोई कमीशन नहीं है।',
  'Its commission is on a bill. Cancel that bill first.':
    'इसका कमीशन एक बिल में है। पहले वह बिल रद्द करें।',
  'Service fee': 'सर्विस फ़ीस',
  Fare: 'सफ़र का किराया',
  'Total, before GST where it is due': 'कुल, GST लगे तो अलग से',
}
