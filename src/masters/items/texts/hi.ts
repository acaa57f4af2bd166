export const hi: Readonly<Record<string, string>> = {
  'Answer the GST question above to save — this HSN has more than one rate.':
    'सेव करने के लिए ऊपर के GST सवाल का जवाब दें — इस HSN की एक से ज़्यादा दरें हैं।',
  'Not an ornament': 'गहना नहीं',
  'An ornament is billed by its weight at the rate of the day, not at this price.':
    'गहने का बिल वज़न और उस दिन के भाव से बनता है, इस दाम से नहीं।',
  Category: 'कैटेगरी',
  None: 'कोई नहीं',
  'New category, e.g. Snacks': 'नई कैटेगरी, जैसे नमकीन',
  'Category name': 'कैटेगरी का नाम',
  '+ New category': '+ नई कैटेगरी',
  Rename: 'नाम बदलें',
  'Adding or renaming a category needs a connection.': 'कैटेगरी जोड़ने या नाम बदलने के लिए इंटरनेट चाहिए।',
  'Needs a connection — it comes from your books on the server.':
    'इंटरनेट चाहिए — यह सर्वर पर रखे आपके हिसाब से आता है।',
  'Your account cannot see profit figures. Ask the owner.':
    'आपका अकाउंट मुनाफ़ा नहीं देख सकता। मालिक से कहें।',
  "That didn't load. Pull back and try again.": 'यह लोड नहीं हुआ। वापस जाकर फिर कोशिश करें।',
  'No items or sales in this period.': 'इस समय में कोई आइटम या बिक्री नहीं।',
  'CATEGORY-WISE SALES & STOCK': 'कैटेगरी के हिसाब से बिक्री और स्टॉक',
  'Stock value': 'स्टॉक की कीमत',
  'Sales are before GST, from issued bills. Stock value is what is on hand at purchase price.':
    'बिक्री GST से पहले की है, जारी बिलों से। स्टॉक की कीमत खरीद के दाम से है।',
  'No category': 'बिना कैटेगरी',
  'EXTRA DETAILS': 'अपने खाने',
  '{0} (YYYY-MM-DD)': '{0} (YYYY-MM-DD)',
  'Type the date as YYYY-MM-DD.': 'तारीख YYYY-MM-DD की तरह लिखें।',
  'Could not make a barcode': 'बारकोड नहीं बना',
  'Make a barcode': 'बारकोड बनाएँ',
  'Other names (comma between)': 'दूसरे नाम (बीच में कॉमा)',
  CATEGORY: 'कैटेगरी',
  'Not for sale': 'बेचने के लिए नहीं',
  'This is a stock item (not on the menu)': 'यह स्टॉक का आइटम है (मेन्यू में नहीं)',
  'Kept out of the bill. Still in stock and purchases, like flour or oil.':
    'बिल में नहीं आता। स्टॉक और खरीद में रहता है, जैसे आटा या तेल।',
  'Hidden when billing. Still in your items, purchases and stock — for packing material, raw stock and the like.':
    'बिल बनाते समय नहीं दिखता। आइटम, खरीद और स्टॉक में रहता है — पैकिंग का सामान, कच्चा माल वगैरह।',
  Text: 'शब्द',
  Number: 'नंबर',
  'Group your items — Snacks, Dairy, Namkeen…': 'आइटमों को बाँटें — नाश्ता, डेयरी, नमकीन…',
  'Adding or changing categories needs a connection. Your items keep their categories offline.':
    'कैटेगरी जोड़ने या बदलने के लिए इंटरनेट चाहिए। आइटमों की कैटेगरी ऑफ़लाइन भी रहती है।',
  'New category': 'नई कैटेगरी',
  Snacks: 'नाश्ता',
  'Add category': 'कैटेगरी जोड़ें',
  'No categories yet': 'अभी कोई कैटेगरी नहीं',
  'Make one above, then pick it on each item. Bills and reports can then show one group at a time.':
    'ऊपर एक बनाएँ, फिर हर आइटम पर चुनें। तब बिल और रिपोर्ट एक-एक कैटेगरी दिखा सकेंगे।',
  'Two levels only: a category and its sub-categories. Choosing a category in a list also shows its sub-categories.':
    'सिर्फ़ दो स्तर: कैटेगरी और उसकी सब-कैटेगरी। सूची में कैटेगरी चुनने पर उसकी सब-कैटेगरी भी दिखती हैं।',
  'Sub-category name': 'सब-कैटेगरी का नाम',
  'New name': 'नया नाम',
  '+ Sub-category': '+ सब-कैटेगरी',
  'Extra details': 'अपने खाने',
  'Your own boxes on the item and party forms': 'आइटम और पार्टी के फ़ॉर्म पर आपके अपने खाने',
  'Adding or changing these boxes needs a connection. Filling them in on a form works offline.':
    'ये खाने जोड़ने या बदलने के लिए इंटरनेट चाहिए। फ़ॉर्म पर भरना ऑफ़लाइन भी चलता है।',
  '10 is the most': '10 से ज़्यादा नहीं',
  '+ Add a box': '+ खाना जोड़ें',
  'No extra boxes yet': 'अभी कोई अपना खाना नहीं',
  'Add up to 10 — like Brand or Shelf — and every item form gets them.':
    '10 तक जोड़ें — जैसे ब्रांड या शेल्फ़ — वे हर आइटम के फ़ॉर्म पर आएँगे।',
  'Add up to 10 — like Birthday or Area — and every party form gets them.':
    '10 तक जोड़ें — जैसे जन्मदिन या इलाका — वे हर पार्टी के फ़ॉर्म पर आएँगे।',
  ' · on bill': ' · बिल पर',
  'change extra details': 'अपने खाने बदलना',
  'Delete {0}?': '{0} मिटाएँ?',
  'The box leaves every form. Values already typed stay in your books but are no longer shown.':
    'यह खाना हर फ़ॉर्म से हट जाएगा। लिखी हुई बातें हिसाब में रहेंगी पर दिखेंगी नहीं।',
  'Keep it': 'रहने दें',
  'Name of the box': 'खाने का नाम',
  'Brand, size, shelf…': 'ब्रांड, साइज़, शेल्फ़…',
  'Birthday, area, salesman…': 'जन्मदिन, इलाका, सेल्समैन…',
  'What goes in it': 'इसमें क्या लिखेंगे',
  'Print on bill': 'बिल पर छापें',
  'Shown on the printed bill when it has a value.': 'भरा हो तो छपे बिल पर दिखता है।',
  'What are custom fields?': 'अपने खाने क्या हैं?',
  'Extra boxes for things Orvanta does not ask by default. Add up to 10 for items and 10 for customers or suppliers. Each one is Text, Number or Date. Tick “Print on bill” and it shows on the customer’s bill. They only hold information: they are never added up and never taxed.':
    'जो Orvanta अपने आप नहीं पूछता, उसके लिए अपने खाने। आइटम के लिए 10 और ग्राहक या सप्लायर के लिए 10 तक। हर खाना शब्द, नंबर या तारीख का होता है। “बिल पर छापें” चुनें तो ग्राहक के बिल पर दिखेगा। इनमें सिर्फ़ जानकारी रहती है: न जोड़ी जाती है, न उस पर टैक्स लगता है।',
  'Example:': 'जैसे:',
  'A medical shop adds “Rack no.” to its items, so at the counter the staff see “Rack B-3” and find the strip fast. It also adds “Doctor’s clinic” to regular customers, and that one prints on their bill.':
    'दवा की दुकान आइटमों में “रैक नं.” जोड़ती है, तो काउंटर पर “रैक B-3” दिखता है और पत्ता जल्दी मिलता है। पक्के ग्राहकों में “डॉक्टर का क्लिनिक” जोड़ती है, जो उनके बिल पर छपता है।',
  '{0} added.': '{0} जोड़ी गई।',
  '{0} is used by {1}. Move the items to another category first (Change many items).':
    '{0} में {1} हैं। पहले आइटमों को दूसरी कैटेगरी में डालें (कई आइटम बदलें)।',
  '1 item': '1 आइटम',
  'Its sub-categories go too.': 'इसकी सब-कैटेगरी भी मिट जाएँगी।',
  '{0} deleted.': '{0} मिटाई गई।',
  'change categories': 'कैटेगरी बदलना',
}
