/**
 * Maps English phrases to their Hindi wording for site projects, RA bills, retention, muster and
 * wage sheets; hi holds screen wording, fromServer refusals and log phrases. Property lookup is
 * exact, so an English edit needs the same edit in its key: 'This project is closed: no more RA
 * bills' sits in hi with a final period and in fromServer without one. Placeholders keep their
 * numbers but may move: '{0} released on {1}' becomes '{1} को {0} मिले', so {0} remains the
 * amount. A prefix before a bar, as in 'project|Active', is part of the key and absent from the
 * Hindi. The Record type lets a missing key compile, yielding undefined.
 */
export const hi: Readonly<Record<string, string>> = {
  'Reading projects…': 'प्रोजेक्ट पढ़ रहे हैं…',
  'No project / site': 'कोई प्रोजेक्ट / साइट नहीं',
  'Charge to project / site': 'प्रोजेक्ट / साइट के खर्च में जोड़ें',
  '+ New RA bill': '+ नया RA बिल',
  '+ New project': '+ नया प्रोजेक्ट',
  '0 = an RA bill can never go above the BOQ quantity. Up to 50%.':
    '0 = RA बिल BOQ की मात्रा से ऊपर कभी नहीं जा सकता। 50% तक।',
  'A closed project can only be reopened (it goes back to completed)':
    'बंद प्रोजेक्ट सिर्फ़ दोबारा खोला जा सकता है (वह फिर से "पूरा" हो जाता है)',
  'A closed project takes no new RA bills or advances. You can open it again later, for example to collect retention.':
    'बंद प्रोजेक्ट में नया RA बिल या एडवांस नहीं जुड़ता। बाद में इसे फिर खोल सकते हैं, जैसे रिटेंशन लेने के लिए।',
  'A later RA bill exists. Only the latest RA bill with no bill yet can be changed or cancelled.':
    'इसके बाद का RA बिल बन चुका है। सिर्फ़ सबसे नया RA बिल, जिसका बिल अभी नहीं बना, बदल या रद्द हो सकता है।',
  'A percentage is too high.': 'कोई प्रतिशत बहुत ज़्यादा है।',
  'A project cannot move to this step': 'प्रोजेक्ट को यहाँ नहीं ले जा सकते',
  'Add the bill of quantities first: the work, its unit, the contract quantity and the rate.':
    'पहले BOQ भरें: काम, उसकी यूनिट, ठेके की मात्रा और रेट।',
  'An RA bill can go up to {0}% above the contract quantity.':
    'RA बिल ठेके की मात्रा से {0}% ऊपर तक जा सकता है।',
  'An RA bill can never go above the contract quantity.':
    'RA बिल ठेके की मात्रा से ऊपर कभी नहीं जा सकता।',
  'Bank guarantee valid till': 'बैंक गारंटी कब तक',
  'Bank guarantee': 'बैंक गारंटी',
  'Before GST. Total with GST: purchases {0}, expenses {1}.':
    'GST से पहले। GST के साथ कुल: खरीद {0}, खर्च {1}।',
  'Bill of quantities total': 'BOQ की कुल रकम',
  'Billed to date': 'अब तक बिल हुआ',
  'Billed with GST': 'GST के साथ बिल किया',
  'RA bill|Billed': 'बिल बन गया',
  'Change measurement': 'माप बदलें',
  'Close project': 'प्रोजेक्ट बंद करें',
  'Close this project?': 'यह प्रोजेक्ट बंद करें?',
  'Contract quantity': 'ठेके की मात्रा',
  'Contract value now': 'ठेके की रकम अब',
  'Contract value': 'ठेके की रकम',
  'Costs charged to a project are read from the server: connect to see them.':
    'प्रोजेक्ट के खर्च सर्वर से आते हैं: देखने के लिए इंटरनेट चालू करें।',
  'Costs charged to this project': 'इस प्रोजेक्ट पर हुए खर्च',
  'Deductions by the client': 'क्लाइंट की कटौतियाँ',
  'Deposits and guarantees': 'डिपॉज़िट और गारंटी',
  'Deposits the client holds': 'क्लाइंट के पास जमा डिपॉज़िट',
  'Earnest money': 'बयाना राशि (EMD)',
  'Every running-account bill of every project, newest first.':
    'हर प्रोजेक्ट का हर RA बिल, सबसे नया पहले।',
  'Expected to finish': 'कब पूरा होने की उम्मीद है',
  'Government works': 'सरकारी काम',
  'Handover and defect liability': 'काम सौंपना और डिफेक्ट लायबिलिटी',
  'In {0}': '{0} में',
  'Issue the bill first; then the advance recovered goes against it.':
    'पहले बिल जारी करें; फिर वसूला गया एडवांस उसमें कटेगा।',
  Labour: 'मज़दूरी',
  'Latest RA bill': 'सबसे नया RA बिल',
  'List the work: what, the unit, the contract quantity and the rate.':
    'काम लिखें: क्या काम है, यूनिट, ठेके की मात्रा और रेट।',
  'Make a project for each client site: its contract value, the bill of quantities, and then an RA bill each time the work is measured.':
    'हर क्लाइंट की साइट के लिए एक प्रोजेक्ट बनाएँ: ठेके की रकम, BOQ, और फिर हर बार काम नापने पर एक RA बिल।',
  'Make the bill first; then issue it.': 'पहले बिल बनाएँ; फिर उसे जारी करें।',
  'Mark completed': 'पूरा हुआ लिखें',
  'Mark the project completed first': 'पहले प्रोजेक्ट को "पूरा हुआ" करें',
  'Material issued from stock': 'स्टॉक से दिया माल',
  'Measured above the contract quantity, up to (%)': 'ठेके की मात्रा से ऊपर माप, कितने तक (%)',
  'Measured — no bill yet': 'नापा गया — बिल अभी नहीं बना',
  'Measurement abstract': 'माप का सार',
  'Measurement book': 'माप पुस्तिका (MB)',
  'New RA bill': 'नया RA बिल',
  'No RA bills yet. Measure the work done to date with + New RA bill.':
    'अभी कोई RA बिल नहीं। अब तक हुआ काम "+ नया RA बिल" से नापें।',
  'No RA bills yet': 'अभी कोई RA बिल नहीं',
  'No advance is recovered on this RA bill. Change the measurement to recover some.':
    'इस RA बिल में कोई एडवांस नहीं काटा गया। काटने के लिए माप बदलें।',
  'No project matches "{0}".': '"{0}" से कोई प्रोजेक्ट नहीं मिला।',
  'No projects here.': 'यहाँ कोई प्रोजेक्ट नहीं।',
  'No projects yet': 'अभी कोई प्रोजेक्ट नहीं',
  'No retention yet': 'अभी कोई रिटेंशन नहीं',
  'None yet': 'अभी कोई नहीं',
  "Not set — the client's state decides": 'नहीं चुना — क्लाइंट का राज्य माना जाएगा',
  'Nothing held': 'कुछ रुका नहीं है',
  'Open a project and measure the work done to date: that is an RA bill.':
    'कोई प्रोजेक्ट खोलें और अब तक हुआ काम नापें: वही RA बिल है।',
  'Payable now on issued bills (retention held and advance recovered left out)':
    'जारी बिलों पर अभी मिलना है (रिटेंशन और काटा गया एडवांस छोड़कर)',
  'Price escalation': 'भाव बढ़ोतरी',
  'Profit and materials': 'मुनाफ़ा और माल',
  'Project details': 'प्रोजेक्ट की जानकारी',
  'Project, code, client, site or work order': 'प्रोजेक्ट, कोड, क्लाइंट, साइट या वर्क ऑर्डर',
  'Put on hold': 'होल्ड पर रखें',
  'Rate books': 'रेट बुक',
  'Received on bills': 'बिलों पर मिला',
  'Reopen project': 'प्रोजेक्ट फिर खोलें',
  'Retention & measurement': 'रिटेंशन और माप',
  'Retention by stage': 'चरण के हिसाब से रिटेंशन',
  'Retention can be at most {0}%. You typed {1}%.':
    'रिटेंशन ज़्यादा से ज़्यादा {0}% हो सकता है। आपने {1}% लिखा है।',
  'Retention falls due on': 'रिटेंशन मिलने की तारीख',
  'Retention for a new project (%)': 'नए प्रोजेक्ट का रिटेंशन (%)',
  'Retention held by the client ({0})': 'क्लाइंट के पास रुका रिटेंशन ({0})',
  'Retention held by the client': 'क्लाइंट के पास रुका रिटेंशन',
  'Retention held': 'अभी रुका है',
  'Retention is what your client holds back from each RA bill and pays later. It is not taken off the bill: the bill keeps its full value and GST.':
    'रिटेंशन वह रकम है जो क्लाइंट हर RA बिल में से रोकता है और बाद में देता है। यह बिल से घटती नहीं: बिल की पूरी रकम और GST वही रहते हैं।',
  'Retention register': 'रिटेंशन रजिस्टर',
  'Retention released': 'क्लाइंट ने छोड़ा',
  'Retention shows here once an RA bill with retention has been billed.':
    'रिटेंशन वाले RA बिल का बिल बनते ही वह यहाँ दिखता है।',
  'Retention withheld': 'बिलों में से रोका',
  'Saved. A new project starts with {0}% retention.': 'सेव हुआ। नया प्रोजेक्ट {0}% रिटेंशन से शुरू होगा।',
  'Security deposit': 'सिक्योरिटी डिपॉज़िट',
  'Site photos': 'साइट के फ़ोटो',
  'Site state': 'साइट का राज्य',
  'Site work': 'साइट का काम',
  'Sites, bill of quantities and RA bills': 'साइट, BOQ और RA बिल',
  'Take the project off hold to measure a new RA bill.':
    'नया RA बिल नापने के लिए प्रोजेक्ट को होल्ड से हटाएँ।',
  'Tender register': 'टेंडर रजिस्टर',
  'Tenders, earnest money and bank guarantees with reminders, and schedules of rates (DSR / SOR).':
    'टेंडर, बयाना राशि और बैंक गारंटी, समय पर याद दिलाने के साथ, और रेट की सूचियाँ (DSR / SOR)।',
  'The advance recovered on this bill is already against it.':
    'इस बिल में वसूला गया एडवांस पहले ही कट चुका है।',
  'The bank guarantee has run out: get it renewed or released.':
    'बैंक गारंटी की तारीख निकल गई: उसे रिन्यू कराएँ या छुड़ाएँ।',
  'The bank guarantee runs out within 30 days: get it renewed.':
    'बैंक गारंटी 30 दिन में खत्म होगी: उसे रिन्यू कराएँ।',
  'The bill is cancelled. Make the bill again first.': 'बिल रद्द है। पहले फिर से बिल बनाएँ।',
  'The bill of quantities is {0} more than the contract value. Check the rates and quantities, or the contract value.':
    'BOQ की रकम ठेके की रकम से {0} ज़्यादा है। रेट और मात्रा, या ठेके की रकम जाँचें।',
  'The client still holds {0} of retention.': 'क्लाइंट के पास अब भी {0} का रिटेंशन रुका है।',
  'The project is already at this step': 'प्रोजेक्ट पहले से यहीं है',
  'The work billed is {0} more than the contract value. A variation order or a wrong measurement?':
    'बिल हुआ काम ठेके की रकम से {0} ज़्यादा है। बदलाव आदेश है या माप में गलती?',
  'This RA bill has a bill. Cancel the bill first (or make a credit note), then it can be changed or cancelled.':
    'इस RA बिल का बिल बन चुका है। पहले वह बिल रद्द करें (या क्रेडिट नोट बनाएँ), फिर इसे बदल या रद्द कर सकते हैं।',
  'This RA bill is cancelled.': 'यह RA बिल रद्द है।',
  'This can be at most {0}%. You typed {1}%.': 'यह ज़्यादा से ज़्यादा {0}% हो सकता है। आपने {1}% लिखा है।',
  'This is only a warning: the lines are saved as you typed them. Check it is not a typing slip.':
    'यह सिर्फ़ चेतावनी है: लाइनें वैसी ही सेव होंगी जैसी आपने लिखीं। देख लें कि लिखने में गलती तो नहीं हुई।',
  'Type a percentage, like 0 or 5': 'प्रतिशत लिखें, जैसे 0 या 5',
  'Type retention as a percentage, like 5 or 7.5': 'रिटेंशन प्रतिशत में लिखें, जैसे 5 या 7.5',
  'Up to 4 stages of retention': 'रिटेंशन के 4 चरण तक',
  'Usually 5%. Up to 20% at most. Each project can have its own, and its own stages.':
    'आम तौर पर 5%। ज़्यादा से ज़्यादा 20%। हर प्रोजेक्ट का अपना हो सकता है, अपने चरणों के साथ।',
  'Variation orders': 'बदलाव आदेश',
  'Wastage, deductions and handover': 'वेस्टेज, कटौतियाँ और काम सौंपना',
  "What each project's RA bills held back, what the client has released, and when the rest falls due.":
    'हर प्रोजेक्ट के RA बिलों में से कितना रोका गया, क्लाइंट ने कितना छोड़ा, और बाकी कब मिलेगा।',
  'Where the project stands': 'प्रोजेक्ट कहाँ पहुँचा',
  'Why is the project opened again?': 'प्रोजेक्ट फिर क्यों खोल रहे हैं?',
  'Why is the project put on hold?': 'प्रोजेक्ट होल्ड पर क्यों रख रहे हैं?',
  'Work billed to date (before GST)': 'अब तक बिल हुआ काम (GST से पहले)',
  'Work left to bill': 'बिल होना बाकी काम',
  'Work order date': 'वर्क ऑर्डर की तारीख',
  'Work order no.': 'वर्क ऑर्डर नंबर',
  'Work order {0}': 'वर्क ऑर्डर {0}',
  'Yes, close the project': 'हाँ, प्रोजेक्ट बंद करें',
  'as signed': 'दस्तखत के समय',
  'change how retention is kept': 'रिटेंशन के नियम बदलना',
  'e.g. Client has not released the site': 'जैसे क्लाइंट ने साइट नहीं दी',
  'e.g. Retention is still to be collected': 'जैसे रिटेंशन अभी लेना है',
  'move a project on': 'प्रोजेक्ट आगे बढ़ाना',
  'of which TDS kept by the client': 'इसमें से क्लाइंट ने TDS काटा',
  'of which not yet due': 'इसमें से अभी समय है',
  'of which overdue': 'इसमें से तारीख निकल गई',
  'running m': 'रनिंग मीटर',
  'then {0}%': 'फिर {0}%',
  tonne: 'टन',
  '{0} (latest {1})': '{0} (सबसे नया {1})',
  '{0} RA bill(s) have no bill yet.': '{0} RA बिल का बिल अभी नहीं बना।',
  '{0} at {1} a {2}': '{0}, {1} प्रति {2}',
  '{0} is overdue': '{0} की तारीख निकल गई',
  '{0} is still due on issued bills.': 'जारी बिलों पर {0} अब भी बाकी है।',
  '{0} of the contract value is not billed yet.': 'ठेके की रकम में से {0} का बिल अभी नहीं बना।',
  '{0}% until {1}% of the contract value is measured': 'ठेके की रकम का {1}% नापे जाने तक {0}%',
  'project|Active': 'चालू',
  'No date set': 'कोई तारीख नहीं',
  'lump sum': 'एकमुश्त काम',
  nos: 'नग',
  'Falls due on': 'कब मिलेगा',
  Reminders: 'याद दिलाने की सूची',
  day: 'दिन',
  set: 'सेट',
  point: 'पॉइंट',
  'Mark active': 'काम फिर चालू करें',
  Completed: 'काम पूरा',
  '+ Add a stage': '+ चरण जोड़ें',
  'A percentage up to 20': '20 तक का प्रतिशत लिखें',
  'A variation order brought this line: its quantity, rate and unit change only by another one.':
    'यह लाइन बदलाव आदेश से आई है: इसकी मात्रा, रेट और यूनिट दूसरे बदलाव आदेश से ही बदलते हैं।',
  'Add from a rate book': 'रेट बुक से जोड़ें',
  'Bank guarantee (₹)': 'बैंक गारंटी (₹)',
  'Bank guarantee no.': 'बैंक गारंटी नंबर',
  'Bill of quantities total (as saved)': 'BOQ की कुल रकम (जो सेव है)',
  'Bill of quantities — {0}': 'BOQ — {0}',
  'Billed on (GST by its SAC)': 'किस सर्विस में बिल होगा (GST उसके SAC से)',
  'Billed so far: {0} — the rate and unit cannot change':
    'अब तक बिल हुआ: {0} — रेट और यूनिट नहीं बदल सकते',
  'Choose the client.': 'क्लाइंट चुनें।',
  'Close the rate book': 'रेट बुक बंद करें',
  'Code or words': 'कोड या शब्द',
  'Contract quantity on line {0}': 'लाइन {0} की ठेके की मात्रा',
  'Contract value (₹)': 'ठेके की रकम (₹)',
  'Deposits the client holds (optional)': 'क्लाइंट के पास जमा डिपॉज़िट (ज़रूरी नहीं)',
  'Earnest money (₹)': 'बयाना राशि (₹)',
  'Earnest money, security deposit and bank guarantee are not on any RA bill and carry no GST here. They are shown on the project so you can ask for them back.':
    'बयाना राशि, सिक्योरिटी डिपॉज़िट और बैंक गारंटी किसी RA बिल में नहीं आते और यहाँ उन पर GST नहीं लगता। वे प्रोजेक्ट में दिखते हैं, ताकि आप उन्हें वापस माँग सकें।',
  'Example: 10% until half of the contract value is measured, then the usual rate above. A new RA bill takes the rate of the stage its work started in; a bill already measured keeps its rate. Up to {0} stages.':
    'उदाहरण: ठेके की आधी रकम का काम नापे जाने तक 10%, फिर ऊपर वाला आम रेट। नया RA बिल उसी चरण का रेट लेता है जिसमें उसका काम शुरू हुआ; नापे हुए बिल का रेट वही रहता है। {0} चरण तक।',
  'Follow your contract. GST is on the whole bill either way. A bill already measured keeps the base it had.':
    'अपने ठेके के हिसाब से चुनें। GST हर हाल में पूरे बिल पर लगता है। नापा हुआ बिल अपने पुराने हिसाब पर रहता है।',
  'For example 12 months after completion (the defect-liability period).':
    'जैसे काम पूरा होने के 12 महीने बाद (डिफेक्ट लायबिलिटी का समय)।',
  'Give the amount of the bank guarantee, or clear its number and day':
    'बैंक गारंटी की रकम लिखें, या उसका नंबर और तारीख हटाएँ',
  'More than a year from today: check the year': 'आज से एक साल से ज़्यादा दूर: साल जाँचें',
  'No rate book is loaded yet. Paste your DSR or SOR book under Government works.':
    'अभी कोई रेट बुक नहीं डाली गई। अपनी DSR या SOR बुक "सरकारी काम" में पेस्ट करें।',
  'No rate matches.': 'कोई रेट नहीं मिला।',
  'Nothing is billed when you save. Add the bill of quantities next, then an RA bill each time the work is measured.':
    'सेव करने से कोई बिल नहीं बनता। इसके बाद BOQ भरें, फिर हर बार काम नापने पर एक RA बिल बनाएँ।',
  'Or: months after the expected finish': 'या: पूरा होने की तारीख के कितने महीने बाद',
  'P-0001 (automatic)': 'P-0001 (अपने आप)',
  'Project code': 'प्रोजेक्ट कोड',
  'Project name': 'प्रोजेक्ट का नाम',
  'Rate on line {0}': 'लाइन {0} का रेट',
  'Remove stage {0}': 'चरण {0} हटाएँ',
  'Retention (%)': 'रिटेंशन (%)',
  'Retention by stage (optional)': 'चरण के हिसाब से रिटेंशन (ज़रूरी नहीं)',
  'Retention is worked on': 'रिटेंशन किस पर',
  'Save bill of quantities': 'BOQ सेव करें',
  'Save project': 'प्रोजेक्ट सेव करें',
  'Security deposit (₹)': 'सिक्योरिटी डिपॉज़िट (₹)',
  'Service on line {0}': 'लाइन {0} की सर्विस',
  'Set the day': 'यह तारीख रखें',
  'Site state on line {0}': 'लाइन {0} की साइट का राज्य',
  'Stage {0}: retention (%)': 'चरण {0}: रिटेंशन (%)',
  'Stage {0}: work measured up to (% of the contract value)':
    'चरण {0}: कितना काम नापे जाने तक (ठेके की रकम का %)',
  'The book gives the unit "{0}", which this form does not have. Check the unit on the new line.':
    'रेट बुक में यूनिट "{0}" है, जो यहाँ नहीं है। नई लाइन की यूनिट जाँचें।',
  'The contract value must be more than ₹0': 'ठेके की रकम ₹0 से ज़्यादा होनी चाहिए',
  'The day is right': 'तारीख सही है',
  'The day your contract says the client pays the retention back, for example after the defect period. The retention register shows it and warns when it passes.':
    'ठेके के हिसाब से जिस दिन क्लाइंट रिटेंशन लौटाएगा, जैसे डिफेक्ट लायबिलिटी के बाद। रिटेंशन रजिस्टर यह तारीख दिखाता है और निकल जाने पर बताता है।',
  "The project's state": 'प्रोजेक्ट का राज्य',
  "The rate is per unit, before GST. The GST rate is the law's for the service's SAC code.":
    'रेट एक यूनिट का है, GST से पहले। GST रेट सर्विस के SAC कोड के हिसाब से कानून का है।',
  'The rate must be more than ₹0': 'रेट ₹0 से ज़्यादा होना चाहिए',
  'The value of the whole contract, as agreed.': 'पूरे ठेके की रकम, जैसी तय हुई।',
  'The value of the work, before GST': 'काम की रकम, GST से पहले',
  'The whole bill, GST included': 'पूरा बिल, GST के साथ',
  'This line is billed: it stays.': 'इस लाइन का बिल बन चुका है: यह रहेगी।',
  'This project is closed — it cannot be changed.': 'यह प्रोजेक्ट बंद है — इसे बदल नहीं सकते।',
  'Type each amount in rupees, like 50000': 'हर रकम रुपये में लिखें, जैसे 50000',
  'Type the expected finish first': 'पहले पूरा होने की तारीख लिखें',
  'Type the value in rupees, like 2500000': 'रकम रुपये में लिखें, जैसे 2500000',
  'Unit on line {0}': 'लाइन {0} की यूनिट',
  'What the client holds back from each RA bill. Empty = your usual.':
    'क्लाइंट हर RA बिल में से जितना रोकता है। खाली = आपका आम रिटेंशन।',
  'Where the site stands decides CGST + SGST or IGST on the RA bills. If some of the work is in another state, give those lines their own state in the bill of quantities: each state is billed on its own RA bill.':
    'साइट किस राज्य में है, उसी से RA बिल पर CGST + SGST या IGST लगता है। कुछ काम दूसरे राज्य में हो तो BOQ में उन लाइनों का राज्य अलग चुनें: हर राज्य का अलग RA बिल बनता है।',
  'Work on line {0}': 'लाइन {0} का काम',
  'Works contract (made for you)': 'वर्क्स कॉन्ट्रैक्ट (आपके लिए बना हुआ)',
  'Write the project name.': 'प्रोजेक्ट का नाम लिखें।',
  'Your usual retention': 'आपका आम रिटेंशन',
  'change projects': 'प्रोजेक्ट बदलना',
  'e.g. 2500000': 'जैसे 2500000',
  'e.g. Patel residence, civil work': 'जैसे पटेल निवास, सिविल काम',
  'Remove line {0}': 'लाइन {0} का काम हटाएँ',
  'e.g. Brick masonry 230 mm': 'जैसे ईंट की चिनाई 230 मिमी',
  'Your sites: what was agreed, what was measured, and what was billed of it.':
    'आपकी साइटें: क्या तय हुआ, कितना नापा गया और उसमें से कितने का बिल बना।',
  'Your sites, each with what it is worth and how it stands.':
    'आपकी साइटें, हर एक की रकम और स्थिति के साथ।',
  'Makes a project for a client site.': 'क्लाइंट की साइट का प्रोजेक्ट बनाता है।',
  'Keeps the project. Nothing is billed.': 'प्रोजेक्ट सेव करता है। कोई बिल नहीं बनता।',
  'Opens the work of the contract, line by line.': 'ठेके का काम लाइन-लाइन करके खोलता है।',
  'The work of the contract: what, the unit, the quantity and the rate.':
    'ठेके का काम: क्या है, यूनिट, मात्रा और रेट।',
  'Keeps the lines of work as you typed them.': 'काम की लाइनें वैसी ही सेव करता है जैसी आपने लिखीं।',
  'Measures the work done to date, for the next bill.': 'अगले बिल के लिए अब तक हुआ काम नापता है।',
  'What was billed, received and held back on this site.':
    'इस साइट पर कितने का बिल बना, कितना मिला और कितना रुका है।',
  'What clients hold back from each RA bill of a new project.':
    'नए प्रोजेक्ट के हर RA बिल में से क्लाइंट कितना रोकता है।',
  'Say the project name and the contract value.': 'प्रोजेक्ट का नाम और ठेके की रकम बताएँ।',
  'project|Open': 'खुले',
  'cu m': 'cu m',
  'Measure the work first; then the share of this bill can be worked out.':
    'पहले काम नापें; फिर इस बिल का हिस्सा निकलेगा।',
  '{0}% of this bill (after retention) is {1}.': 'इस बिल का {0}% (रिटेंशन के बाद) {1} होता है।',
  'No advance is left to recover.': 'अब कोई एडवांस वसूलना बाकी नहीं है।',
  'Or recover': 'या काटें',
  '% of this bill': '% इस बिल का',
  'Working it out…': 'हिसाब हो रहा है…',
  'Work it out': 'रकम निकालें',
  'Index now (base {0})': 'अभी का इंडेक्स (आधार {0})',
  'Rate now (₹, base {0})': 'अभी का रेट (₹, आधार {0})',
  "Type today's figures to add the price escalation to this bill. Leave them empty for no escalation. Orvanta works the amount out.":
    'इस बिल में भाव बढ़ोतरी जोड़ने के लिए आज के आँकड़े लिखें। बढ़ोतरी नहीं चाहिए तो खाली छोड़ें। रकम Orvanta निकालता है।',
  'Billed before': 'पहले बिल हुआ',
  'This bill': 'इस बिल में',
  '← The project': '← प्रोजेक्ट',
  'Cancel RA bill': 'RA बिल रद्द करें',
  'Why is the RA bill cancelled?': 'RA बिल क्यों रद्द कर रहे हैं?',
  'cancel RA bills': 'RA बिल रद्द करना',
  'measured {0}': '{0} को नापा',
  'certified {0}': '{0} को मंज़ूर',
  'The work was measured {0} days ago and no certification day is set. A bill made late can bring the GST into an earlier month: make the bill, or set the day the client certified it.':
    'काम {0} दिन पहले नापा गया और मंज़ूरी की तारीख नहीं लिखी है। देर से बने बिल का GST पिछले महीने में लग सकता है: बिल बनाएँ, या क्लाइंट की मंज़ूरी की तारीख लिखें।',
  'Still to pay on the bill': 'बिल पर अभी बाकी',
  'Retention is held back by the client and paid later; the bill itself keeps its full value and GST.':
    'रिटेंशन क्लाइंट रोककर बाद में देता है; बिल की पूरी रकम और GST वैसे ही रहते हैं।',
  'Put the advance against the bill': 'एडवांस बिल में काटें',
  'As it will be billed': 'बिल ऐसा बनेगा',
  "This makes a draft bill of this RA bill's work at the BOQ rates, with GST as the law says. You check it and issue it yourself.":
    'इससे इस RA बिल के काम का ड्राफ़्ट बिल BOQ के रेट और नियम के GST के साथ बनता है। आप उसे देखकर खुद जारी करते हैं।',
  'Needs the internet: the bill gets its number online': 'इंटरनेट चाहिए: बिल का नंबर ऑनलाइन मिलता है',
  'This RA bill, as it will be billed': 'यह RA बिल, जैसा बिल बनेगा',
  'Type the quantity to date on the lines measured.':
    'जिन लाइनों का काम नापा है, उनकी अब तक की मात्रा लिखें।',
  'The figures come from the server: this phone keeps the measurement until then.':
    'रकम सर्वर से आती है: तब तक माप इस फ़ोन में रहता है।',
  'Less liquidated damages (delay)': 'घटाएँ: देरी का हर्जाना',
  'Less labour welfare cess (kept by the client)': 'घटाएँ: लेबर सेस (क्लाइंट काटता है)',
  'Less GST-TDS (kept by the client)': 'घटाएँ: GST-TDS (क्लाइंट काटता है)',
  'Work done (before GST)': 'किया गया काम (GST से पहले)',
  'Price escalation (a line of this bill)': 'भाव बढ़ोतरी (इस बिल की एक लाइन)',
  'Prices fell: nothing is added. Raise a credit note if the client is owed it.':
    'भाव घटे: कुछ नहीं जुड़ा। क्लाइंट को देना हो तो क्रेडिट नोट बनाएँ।',
  'Less credit notes': 'घटाएँ: क्रेडिट नोट',
  'Less retention {0} (held, due later)': 'घटाएँ: रिटेंशन {0} (रुका है, बाद में मिलेगा)',
  'Less mobilisation advance recovered': 'घटाएँ: वसूला गया एडवांस',
  'Net payable on this bill': 'इस बिल पर मिलने वाली रकम',
  'Only the latest RA bill with no bill yet can be changed.':
    'सिर्फ़ सबसे नया RA बिल, जिसका बिल नहीं बना, बदल सकता है।',
  'measure RA bills': 'RA बिल नापना',
  'The certification day cannot be before the day the work was measured.':
    'मंज़ूरी की तारीख काम नापने की तारीख से पहले नहीं हो सकती।',
  'Quantity to date on line {0}': 'लाइन {0} की अब तक की मात्रा',
  'Change {0} — {1}': '{0} बदलें — {1}',
  'New RA bill — {0}': 'नया RA बिल — {0}',
  'Save RA bill': 'RA बिल सेव करें',
  'Saving keeps the measurement. Make the bill from the RA bill: it is a draft for you to check and issue.':
    'सेव करने से माप रहता है। बिल RA बिल से बनाएँ: वह ड्राफ़्ट है, जिसे आप देखकर जारी करते हैं।',
  'Left to recover: {0}': 'वसूलना बाकी: {0}',
  'The client deducts this from what he pays. The GST on the bill is not reduced.':
    'क्लाइंट इसे अपने भुगतान से काटता है। बिल का GST कम नहीं होता।',
  'This is the final bill': 'यह आखिरी बिल है',
  'After the final bill no more RA bills are measured, unless it is cancelled.':
    'आखिरी बिल के बाद और RA बिल नहीं नापे जाते, जब तक वह रद्द न हो।',
  'Nothing more is signed than what is billed already.':
    'जितना बिल हो चुका, उससे ज़्यादा पर साइन नहीं हैं।',
  '{0} line filled from the signed sheets.': 'साइन की हुई शीटों से {0} लाइन भरी।',
  '{0} lines filled from the signed sheets.': 'साइन की हुई शीटों से {0} लाइनें भरीं।',
  'Use signed quantities': 'साइन की हुई मात्रा लें',
  'Takes the quantity the client engineer has signed in the measurement book.':
    'क्लाइंट के इंजीनियर ने माप पुस्तिका में जिस मात्रा पर साइन किए, वही लेता है।',
  'Type the quantity to date as a number (up to 3 decimals)':
    'अब तक की मात्रा नंबर में लिखें (3 दशमलव तक)',
  'Measured on': 'कब नापा',
  'Client certified on': 'क्लाइंट ने कब मंज़ूर किया',
  'Quantity to date': 'अब तक की मात्रा',
  'Mobilisation advance recovered on this bill (₹)': 'इस बिल में वसूला गया एडवांस (₹)',
  'Liquidated damages for delay (₹)': 'देरी का हर्जाना (₹)',
  'Cannot be less than the {0} already billed': 'पहले ही बिल हुई {0} से कम नहीं हो सकती',
  'More than the contract quantity {0} allows': 'ठेके की मात्रा {0} से ज़्यादा है',
  'This project is on hold: take it off hold to measure a new RA bill.':
    'यह प्रोजेक्ट होल्ड पर है: नया RA बिल नापने के लिए इसे होल्ड से हटाएँ।',
  'This project is closed: no more RA bills.': 'यह प्रोजेक्ट बंद है: अब RA बिल नहीं बनेंगे।',
  'Line {0}: {1} is measured, but the client engineer signed only {2}. You can still save it.':
    'लाइन {0}: {1} नापा गया, पर क्लाइंट के इंजीनियर ने सिर्फ़ {2} पर साइन किए। फिर भी सेव कर सकते हैं।',
  'The work billed with this bill would be {0} more than the contract value. A variation order or a wrong measurement? You can still save it.':
    'इस बिल के साथ बिल हुआ काम ठेके की रकम से {0} ज़्यादा होगा। बदलाव आदेश है या माप गलत है? फिर भी सेव कर सकते हैं।',
  'Mobilisation advance': 'काम का एडवांस',
  'Recovered on RA bills': 'RA बिलों में वसूला',
  'Set aside on RA bills with no bill yet': 'बिना बिल वाले RA बिलों के लिए रखा',
  'Left to recover': 'वसूलना बाकी',
  'Recorded as a payment from the client with reference {0}.':
    'क्लाइंट के भुगतान के रूप में रेफ़रेंस {0} से दर्ज।',
  'GST inside the advances': 'एडवांस के अंदर का GST',
  'GST on an advance for a service falls due in the month the money comes in. Each advance gets a receipt voucher with the GST inside it, and the advance is set off against your RA bills.':
    'सर्विस के एडवांस पर GST उसी महीने देना होता है जिसमें पैसा आया। हर एडवांस की रसीद में GST अंदर होता है, और एडवांस आपके RA बिलों में कटता है।',
  'GST {0}': 'GST {0}',
  'Receipt voucher (PDF)': 'रसीद वाउचर (PDF)',
  'GST off {0}': 'GST घटा {0}',
  'Paid back {0} on {1} · refund voucher {2}{3}': '{1} को {0} लौटाए · रिफ़ंड वाउचर {2}{3}',
  'Refund voucher (PDF)': 'रिफ़ंड वाउचर (PDF)',
  Retention: 'रिटेंशन',
  'Withheld on RA bills ({0})': 'RA बिलों से रोका ({0})',
  'Released by the client': 'क्लाइंट ने छोड़ा',
  'Still held by the client': 'क्लाइंट के पास अभी रुका',
  'This retention is overdue: ask the client to release it.':
    'इस रिटेंशन की तारीख निकल गई: क्लाइंट से माँगें।',
  'This retention falls due today.': 'यह रिटेंशन आज मिलना है।',
  'Release retention': 'मिला रिटेंशन लिखें',
  '{0} released on {1}': '{1} को {0} मिले',
  'Release note (PDF)': 'रिटेंशन का नोट (PDF)',
  'record retention': 'रिटेंशन लिखना',
  'Up to {0}': 'ज़्यादा से ज़्यादा {0}',
  'For which RA bill': 'किस RA बिल का',
  'All bills, oldest first': 'सब बिल, सबसे पुराना पहले',
  '{0} — {1} held': '{0} — {1} रुका',
  'The client pays back retention it held. It is recorded as a payment against the RA bills and gets a numbered release note. No GST is charged again: GST was charged on the whole bill.':
    'क्लाइंट होल्ड किया हुआ रिटेंशन लौटाता है। यह RA बिलों के भुगतान में दर्ज होता है और नंबर वाली पर्ची बनती है। GST दोबारा नहीं लगता: वह पूरे बिल पर लग चुका है।',
  'Record release': 'रिटेंशन सेव करें',
  'UTR / cheque no.': 'UTR / चेक नंबर',
  'Advance amount (₹)': 'एडवांस की रकम (₹)',
  'Advance for the sites of': 'किस राज्य की साइट का एडवांस',
  'Retention released (₹)': 'मिला हुआ रिटेंशन (₹)',
  'Released on': 'कब मिला',
  'More than the retention held ({0})': 'रुके हुए रिटेंशन ({0}) से ज़्यादा है',
  'Line of the bill of quantities': 'BOQ की लाइन',
  'Find the work': 'काम ढूँढें',
  'No such work here.': 'ऐसा कोई काम यहाँ नहीं है।',
  "Set the contract's price-escalation formula once. On an RA bill, type today's indices and Orvanta adds the escalation as a line of that bill. Bills already measured keep what they had.":
    'ठेके का भाव बढ़ोतरी फ़ॉर्मूला एक बार लिखें। RA बिल में आज के इंडेक्स लिखें, Orvanta बढ़ोतरी को उस बिल की लाइन में जोड़ता है। जो बिल नापे जा चुके, वे वैसे ही रहते हैं।',
  'No formula set. RA bills have no escalation.': 'कोई फ़ॉर्मूला नहीं है। RA बिलों में बढ़ोतरी नहीं जुड़ती।',
  'Change formula': 'फ़ॉर्मूला बदलें',
  'Set formula': 'फ़ॉर्मूला लिखें',
  'Remove formula': 'फ़ॉर्मूला हटाएँ',
  'The next RA bills have no escalation. Those measured keep theirs.':
    'आगे के RA बिलों में बढ़ोतरी नहीं होगी। जो नापे जा चुके, उनकी रहेगी।',
  'change the escalation': 'भाव बढ़ोतरी बदलना',
  Formula: 'फ़ॉर्मूला',
  'Weighted indices': 'इंडेक्स के हिसाब से',
  'Material rates': 'माल के रेट से',
  'Part that does not move': 'जो हिस्सा नहीं बदलता',
  '{0} share, base index {1}': '{0} हिस्सा, आधार इंडेक्स {1}',
  'base rate {0}': 'आधार रेट {0}',
  'Weighted indices (labour, material, fuel…)': 'इंडेक्स के हिसाब से (मज़दूरी, माल, डीज़ल…)',
  'Material rates (steel, cement…)': 'माल के रेट से (सरिया, सीमेंट…)',
  'Part that does not move (%)': 'जो हिस्सा नहीं बदलता (%)',
  'Part {0}': 'हिस्सा {0}',
  'Share (%)': 'हिस्सा (%)',
  'Base index': 'आधार इंडेक्स',
  'Base rate (₹)': 'आधार रेट (₹)',
  'Remove row': 'लाइन हटाएँ',
  'Save formula': 'फ़ॉर्मूला सेव करें',
  '+ Add part': '+ हिस्सा जोड़ें',
  "Mark who worked each day (A absent, H half day, P full day, with overtime hours). Then make the week's wage sheet: paying it books the wages as a cost of this project.":
    'हर दिन कौन आया, लिखें (A नहीं आया, H आधा दिन, P पूरा दिन, साथ में ओवरटाइम के घंटे)। फिर हफ़्ते की मज़दूरी शीट बनाएँ: उसका भुगतान इस प्रोजेक्ट का खर्च बनता है।',
  'Wage sheets': 'मज़दूरी शीट',
  'No wage sheets yet.': 'अभी कोई मज़दूरी शीट नहीं है।',
  Workers: 'मज़दूर',
  'Net wages': 'कुल मज़दूरी',
  'Site workers': 'साइट के मज़दूर',
  'Measure the work in rows of nos, length, breadth and height. The client engineer signs a sheet; a signed sheet never changes.':
    'काम को नग, लंबाई, चौड़ाई और ऊँचाई की लाइनों में नापें। क्लाइंट का इंजीनियर शीट पर साइन करता है; साइन की हुई शीट नहीं बदलती।',
  '+ New sheet': '+ नई शीट',
  'Add the bill of quantities first.': 'पहले BOQ भरें।',
  'No sheets yet.': 'अभी कोई शीट नहीं है।',
  'New sheet': 'नई शीट',
  Rows: 'माप की लाइनें',
  'Signed by': 'किसने साइन किए',
  'Signed by the client engineer, per line': 'क्लाइंट के इंजीनियर के साइन, हर लाइन के',
  'A new RA bill can take its quantities from here with "Use signed quantities".':
    'नया RA बिल यहाँ से मात्रा ले सकता है: "साइन की हुई मात्रा लें"।',
  'mark the muster': 'हाज़िरी लगाना',
  Muster: 'हाज़िरी रजिस्टर',
  'make wage sheets': 'मज़दूरी शीट बनाना',
  'No site workers yet. Add them with "Site workers".':
    'अभी साइट का कोई मज़दूर नहीं है। "साइट के मज़दूर" से जोड़ें।',
  'Save this week': 'यह हफ़्ता सेव करें',
  "An advance typed here is taken back from that worker's wages. It must already be recorded as a cost of this project, or the cost is understated.":
    'यहाँ लिखा एडवांस उस मज़दूर की मज़दूरी से कटता है। वह पहले से इस प्रोजेक्ट के खर्च में दर्ज होना चाहिए, नहीं तो खर्च कम दिखेगा।',
  'Save this week first: only saved days go on the wage sheet.':
    'पहले यह हफ़्ता सेव करें: मज़दूरी शीट में सेव किए दिन ही आते हैं।',
  'Make the wage sheet': 'मज़दूरी शीट बनाएँ',
  'OT h': 'ओवरटाइम घंटे',
  'This day is on a wage sheet.': 'यह दिन मज़दूरी शीट में है।',
  'write variation orders': 'बदलाव आदेश लिखना',
  'Variation order': 'बदलाव आदेश',
  "An extra item gets its own rate. More or less of an existing line keeps that line's rate. Orvanta works out what the order is worth.":
    'अतिरिक्त काम का अपना रेट होता है। पुरानी लाइन के कम-ज़्यादा काम का रेट वही रहता है। आदेश की रकम Orvanta निकालता है।',
  '+ Add line': '+ नई लाइन',
  'Line {0}': 'लाइन {0}',
  'Extra item': 'अतिरिक्त आइटम',
  'More or less of a line': 'पुरानी लाइन कम-ज़्यादा',
  'Quantity added (minus to take away)': 'कितनी मात्रा बढ़ी (घटाने के लिए माइनस)',
  'record decisions': 'फ़ैसला लिखना',
  'Approving adds the lines to the bill of quantities and moves the contract value. A decided order cannot be changed; make another order the other way.':
    'मंज़ूर करने पर लाइनें BOQ में जुड़ती हैं और ठेके की रकम बदलती है। फ़ैसले के बाद आदेश नहीं बदलता; उल्टा एक और आदेश बनाएँ।',
  'Approved by the client': 'क्लाइंट ने मंज़ूर किया',
  'Refused by the client': 'क्लाइंट ने मना किया',
  'Profit of this project': 'इस प्रोजेक्ट का मुनाफ़ा',
  'Material received and issued': 'आया और दिया गया माल',
  'All open projects': 'सब चालू प्रोजेक्ट',
  'Work billed (before GST)': 'बिल हुआ काम (GST से पहले)',
  'Other expenses': 'दूसरे खर्च',
  'Labour wages': 'मज़दूरी का खर्च',
  'Nothing is billed yet, so there is no margin.': 'अभी कुछ बिल नहीं हुआ, इसलिए मार्जिन नहीं है।',
  '{0} material has no cost price, so its cost is left out.':
    '{0} माल का खरीद दाम नहीं है, इसलिए उसका खर्च नहीं गिना।',
  '{0} materials have no cost price, so their cost is left out.':
    '{0} मालों का खरीद दाम नहीं है, इसलिए उनका खर्च नहीं गिना।',
  '{0} RA bill has no bill yet: its work is not in the billed figure.':
    '{0} RA बिल का बिल अभी नहीं बना: उसका काम बिल की रकम में नहीं है।',
  '{0} RA bills have no bill yet: their work is not in the billed figure.':
    '{0} RA बिलों के बिल अभी नहीं बने: उनका काम बिल की रकम में नहीं है।',
  'Costs are what is charged to this project: purchases, expenses (wages included) and material issued from stock, before GST.':
    'खर्च वही है जो इस प्रोजेक्ट में जोड़ा गया: खरीद, खर्च (मज़दूरी भी) और स्टॉक से दिया माल, GST से पहले।',
  'No purchase or stock issue is charged to this project yet.':
    'इस प्रोजेक्ट में अभी कोई खरीद या स्टॉक का माल नहीं जोड़ा गया।',
  'Bought for the site': 'साइट के लिए खरीदा',
  'Issued from stock': 'स्टॉक से दिया',
  'Bought for the site and issued from stock: count it once.':
    'साइट के लिए खरीदा भी और स्टॉक से दिया भी: एक ही बार गिनें।',
  'Work billed': 'बिल हुआ काम',
  Nos: 'नग',
  Length: 'लंबाई',
  Breadth: 'चौड़ाई',
  Height: 'ऊँचाई',
  Particulars: 'कहाँ का माप',
  'measure work': 'काम नापना',
  'Cancel sheet': 'शीट रद्द करें',
  'The sheet stays on record, cancelled.': 'शीट रद्द होकर रिकॉर्ड में रहती है।',
  'cancel sheets': 'शीट रद्द करना',
  'Client engineer signs': 'क्लाइंट के इंजीनियर के साइन',
  'Save the sheet first. Once signed it cannot be changed.':
    'पहले शीट सेव करें। साइन के बाद वह नहीं बदलती।',
  'Signature of the client engineer': 'क्लाइंट के इंजीनियर के साइन',
  'take signatures': 'साइन लेना',
  'Once signed the sheet cannot be changed.': 'साइन के बाद शीट नहीं बदलती।',
  'Type the name of the engineer first.': 'पहले इंजीनियर का नाम लिखें।',
  'Fill what applies: nos, length, breadth, height. A deduction is a minus, like -2. Orvanta works the quantity out again when you save.':
    'जो लागू हो वही भरें: नग, लंबाई, चौड़ाई, ऊँचाई। घटाने के लिए माइनस, जैसे -2। सेव करने पर Orvanta मात्रा फिर निकालता है।',
  'Save sheet': 'शीट सेव करें',
  '+ Add row': '+ एक और लाइन',
  'Measured on {0}': 'माप की तारीख {0}',
  Abstract: 'सार',
  'Measured and accepted by {0}': 'नापा और माना: {0}',
  'Contract value as signed': 'ठेके की मूल रकम',
  'Approved variation orders': 'मंज़ूर बदलाव आदेश',
  '+ New variation order': '+ नया बदलाव आदेश',
  'No variation orders yet. Extra work and changed quantities go here, and into the bill of quantities once the client approves them.':
    'अभी कोई बदलाव आदेश नहीं है। अतिरिक्त काम और बदली मात्रा यहाँ आती है, और क्लाइंट के मंज़ूर करने पर BOQ में।',
  '{0}: the client decides': '{0}: क्लाइंट का फ़ैसला',
  'Client ref. {0}': 'क्लाइंट रेफ़. {0}',
  'Decided by {0}': 'फ़ैसला: {0}',
  Extra: 'अतिरिक्त',
  'Client decision': 'क्लाइंट का फ़ैसला',
  '{0} hours overtime': '{0} घंटे ओवरटाइम',
  'Pay the wages': 'मज़दूरी दें',
  'pay wages': 'मज़दूरी देना',
  'The wages are booked as ONE expense, "Labour wages", charged to this project.':
    'मज़दूरी एक ही खर्च, "मज़दूरी का खर्च", बनकर इस प्रोजेक्ट में जुड़ती है।',
  'add workers': 'मज़दूर जोड़ना',
  'A new wage applies from now. Days already marked keep the wage they were marked with. Without an overtime rate, overtime is the daily wage over 8 hours.':
    'नई मज़दूरी अब से लगती है। जिन दिनों की हाज़िरी लग चुकी, उनकी मज़दूरी वही रहती है। ओवरटाइम का रेट न हो तो दिन की मज़दूरी को 8 घंटे से भाग देते हैं।',
  'Add worker': 'मज़दूर जोड़ें',
  'change workers': 'मज़दूर की जानकारी बदलना',
  'Type the hours over, like 1.5: at most 8 a day.':
    'ओवरटाइम के घंटे लिखें, जैसे 1.5: एक दिन में ज़्यादा से ज़्यादा 8।',
  'Worker name': 'मज़दूर का नाम',
  'Skill, for example Mason': 'हुनर, जैसे राजमिस्त्री',
  'Wage for a day (₹)': 'एक दिन की मज़दूरी (₹)',
  'Overtime an hour (₹, optional)': 'ओवरटाइम का एक घंटा (₹, ज़रूरी नहीं)',
  'Pick a line of the bill of quantities.': 'BOQ की लाइन चुनें।',
  'Type how much is added, or with a minus taken away.': 'कितना बढ़ा लिखें, या माइनस के साथ कितना घटा।',
  'Say what the work is.': 'लिखें कि काम क्या है।',
  'What is it for': 'किस लिए है',
  'Client letter or approval no.': 'क्लाइंट की चिट्ठी या मंज़ूरी नंबर',
  'Ordered on': 'कब कहा',
  'Who at the client decided': 'क्लाइंट के यहाँ किसने तय किया',
  'Decided on': 'कब तय हुआ',
  'Say where this was measured.': 'लिखें कि यह माप कहाँ का है।',
  'Name of the engineer': 'इंजीनियर का नाम',
  'Post, for example Executive Engineer': 'पद, जैसे एग्ज़िक्यूटिव इंजीनियर',
  Signed: 'साइन हो गए',
  Refused: 'नामंज़ूर',
  'How much of each line of work stands by now.': 'हर लाइन का कितना काम अब तक हो चुका है।',
  'Keeps the measurement. The bill is made from it afterwards.':
    'माप सेव करता है। बिल बाद में उसी से बनता है।',
  'Makes a draft bill of what was measured. You check it and issue it.':
    'नापे हुए काम का ड्राफ़्ट बिल बनाता है। आप देखकर जारी करते हैं।',
  'Pays the issued bill with the advance that the RA bill recovers.':
    'जारी बिल में वह एडवांस काटता है जो RA बिल में वसूला गया।',
  'Records what the client pays before the work is billed.':
    'काम का बिल बनने से पहले क्लाइंट ने जो दिया, उसे लिखता है।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Project code {0} is already used': 'प्रोजेक्ट कोड {0} पहले से इस्तेमाल में है',
  'Line {0}: that is not a state code': 'लाइन {0}: यह राज्य का कोड नहीं है',
  'Line {0}: the contract quantity must be more than 0':
    'लाइन {0}: ठेके की मात्रा 0 से ज़्यादा होनी चाहिए',
  'Line {0}: the rate must be more than ₹0': 'लाइन {0}: रेट ₹0 से ज़्यादा होना चाहिए',
  'Line {0}: this BOQ line is listed twice': 'लाइन {0}: यह BOQ लाइन दो बार लिखी है',
  'Line {0}: this BOQ line is not in this project': 'लाइन {0}: यह BOQ लाइन इस प्रोजेक्ट की नहीं है',
  'Line {0} repeats line {1}: the same work, unit and rate are listed twice':
    'लाइन {0} में लाइन {1} दोहराई गई है: वही काम, यूनिट और रेट दो बार लिखे हैं',
  'Line {0}: "{1}" is already billed - its rate and service cannot change (add a new line for the new rate)':
    'लाइन {0}: "{1}" का बिल बन चुका है - इसका रेट और सर्विस नहीं बदल सकते (नए रेट के लिए नई लाइन जोड़ें)',
  'Line {0}: "{1}" is already billed - its site state cannot change (add a new line for the other state)':
    'लाइन {0}: "{1}" का बिल बन चुका है - इसकी साइट का राज्य नहीं बदल सकता (दूसरे राज्य के लिए नई लाइन जोड़ें)',
  'Line {0}: "{1}" is already billed - its unit ({2}) cannot change (add a new line for the new unit)':
    'लाइन {0}: "{1}" का बिल बन चुका है - इसकी यूनिट ({2}) नहीं बदल सकती (नई यूनिट के लिए नई लाइन जोड़ें)',
  'Line {0}: the contract quantity cannot be less than the {1} already billed':
    'लाइन {0}: ठेके की मात्रा पहले ही बिल हुई {1} से कम नहीं हो सकती',
  '"{0}" is on an RA bill and cannot be left out of the bill of quantities':
    '"{0}" एक RA बिल में है, इसे BOQ से हटाया नहीं जा सकता',
  "Line {0}: not a line of this project's bill of quantities":
    'लाइन {0}: यह इस प्रोजेक्ट के BOQ की लाइन नहीं है',
  'Line {0}: "{1}" is listed twice': 'लाइन {0}: "{1}" दो बार लिखा है',
  'Line {0} ({1}): this line is switched off in the bill of quantities':
    'लाइन {0} ({1}): यह लाइन BOQ में बंद की हुई है',
  "This measurement has lines for {0} states ({1}). Each state is billed on its own RA bill: measure one state's lines on this bill and the rest on the next":
    'इस माप में {0} राज्यों ({1}) की लाइनें हैं। हर राज्य का अलग RA बिल बनता है: इस बिल में एक राज्य की लाइनें मापें, बाकी अगले बिल में',
  'The advance recovered cannot be more than this bill after retention ({0})':
    'वसूला गया एडवांस रिटेंशन के बाद के इस बिल ({0}) से ज़्यादा नहीं हो सकता',
  'This RA bill comes to {0} before GST, more than one bill can hold ({1}). Measure part of it on this bill and the rest on the next RA bill':
    'यह RA बिल GST से पहले {0} का है, जो एक बिल की सीमा ({1}) से ज़्यादा है। कुछ काम इस बिल में मापें और बाकी अगले RA बिल में',
  'Only {0} of retention is held: the release cannot be more':
    'रिटेंशन में सिर्फ़ {0} रुका है: इससे ज़्यादा नहीं छोड़ सकते',
  'Only {0} of retention is held on that RA bill: the release cannot be more':
    'उस RA बिल पर रिटेंशन में सिर्फ़ {0} रुका है: इससे ज़्यादा नहीं छोड़ सकते',
  'Stage {0}: the work done must be between 1% and 99.99% of the contract value':
    'चरण {0}: किया गया काम ठेके की रकम का 1% से 99.99% के बीच होना चाहिए',
  'Stage {0}: retention can be up to 20%': 'चरण {0}: रिटेंशन 20% तक हो सकता है',
  'Stage {0}: each stage must end after the one before it':
    'चरण {0}: हर चरण पिछले चरण के बाद खत्म होना चाहिए',
  'The bill of quantities comes to {0} more than the contract value':
    'BOQ की रकम ठेके की रकम से {0} ज़्यादा है',
  'At most {0} photos are kept for one project': 'एक प्रोजेक्ट में ज़्यादा से ज़्यादा {0} फ़ोटो रखी जाती हैं',
  'Tender {0} of {1} is already in the register': '{1} का टेंडर {0} पहले से रजिस्टर में है',
  'Row {0}: the code is empty': 'लाइन {0}: कोड खाली है',
  'Row {0}: the code {1} is listed twice': 'लाइन {0}: कोड {1} दो बार लिखा है',
  'Row {0} ({1}): the description is empty': 'लाइन {0} ({1}): विवरण खाली है',
  'Row {0} ({1}): the unit is empty': 'लाइन {0} ({1}): यूनिट खाली है',
  'Row {0} ({1}): the rate must be more than 0': 'लाइन {0} ({1}): रेट 0 से ज़्यादा होना चाहिए',
  "Row {0}: not a line of this project's bill of quantities":
    'लाइन {0}: यह इस प्रोजेक्ट के BOQ की लाइन नहीं है',
  'Row {0}: "{1}" is switched off in the bill of quantities': 'लाइन {0}: "{1}" BOQ में बंद किया हुआ है',
  'Row {0}: say where this was measured': 'लाइन {0}: लिखें कि यह माप कहाँ का है',
  '"{0}" is no longer in the bill of quantities': '"{0}" अब BOQ में नहीं है',
  '"{0}" would be left with no quantity: use "leave out" in the bill of quantities instead':
    '"{0}" की मात्रा कुछ नहीं बचेगी: इसकी जगह BOQ में "छोड़ दें" चुनें',
  '"{0}": the new quantity {1} is less than the {2} already measured on RA bills':
    '"{0}": नई मात्रा {1} RA बिलों में पहले से मापी {2} से कम है',
  'Line {0}: "{1}" came from a variation order - its quantity, rate and unit change only by another variation order':
    'लाइन {0}: "{1}" बदलाव आदेश से आया है - इसकी मात्रा, रेट और यूनिट दूसरे बदलाव आदेश से ही बदलते हैं',
  'Line {0}: type a quantity (it cannot be 0)': 'लाइन {0}: मात्रा लिखें (0 नहीं हो सकती)',
  'Line {0}: an extra item has a quantity of more than 0':
    'लाइन {0}: अतिरिक्त आइटम की मात्रा 0 से ज़्यादा होती है',
  'Line {0}: say what the extra item is': 'लाइन {0}: लिखें कि अतिरिक्त आइटम क्या है',
  'Line {0}: pick the unit': 'लाइन {0}: यूनिट चुनें',
  'Line {0}: pick the line of the bill of quantities the change is on':
    'लाइन {0}: BOQ की वह लाइन चुनें जिसमें बदलाव है',
  'Line {0}: "{1}" is switched off': 'लाइन {0}: "{1}" बंद किया हुआ है',
  'Part {0}: give it a name': 'हिस्सा {0}: इसे नाम दें',
  'Part {0}: "{1}" is listed twice': 'हिस्सा {0}: "{1}" दो बार लिखा है',
  'Part {0}: the share must be between 0 and 100%': 'हिस्सा {0}: प्रतिशत 0 और 100% के बीच होना चाहिए',
  'Part {0}: the base index must be more than 0': 'हिस्सा {0}: आधार इंडेक्स 0 से ज़्यादा होना चाहिए',
  'Part {0}: the base rate must be more than 0': 'हिस्सा {0}: आधार रेट 0 से ज़्यादा होना चाहिए',
  'The fixed part and the shares must add up to 100% (they add up to {0}%)':
    'तय हिस्सा और बाकी हिस्से मिलकर 100% होने चाहिए (अभी {0}% हैं)',
  'Type today\'s index for "{0}"': '"{0}" का आज का इंडेक्स लिखें',
  'Type the quantity of "{0}" used on this bill': 'इस बिल में "{0}" कितना लगा, लिखें',
  'Type today\'s rate for "{0}"': '"{0}" का आज का रेट लिखें',
  '{0}: overtime is at most {1} hours a day': '{0}: ओवरटाइम एक दिन में ज़्यादा से ज़्यादा {1} घंटे है',
  '{0}: overtime needs a day worked': '{0}: ओवरटाइम के लिए उस दिन काम किया होना चाहिए',
  '{0} is already marked {1} day at another project on this day':
    '{0} की इस दिन दूसरे प्रोजेक्ट पर {1} दिन हाज़िरी लग चुकी है',
  "{0}'s {1} is already on a wage sheet and cannot be changed":
    '{0} का {1} मज़दूरी शीट में आ चुका है और बदला नहीं जा सकता',
  '{0} is switched off: switch the worker on to mark a day':
    '{0} बंद किया हुआ है: हाज़िरी लगाने के लिए पहले इसे चालू करें',
  'An advance of {0} is more than the {1} earned this week':
    '{0} का एडवांस इस हफ़्ते की कमाई {1} से ज़्यादा है',
  'Project not found': 'प्रोजेक्ट नहीं मिला',
  'Make the bill first': 'पहले बिल बनाएँ',
  'Give the days as YYYY-MM-DD': 'तारीखें YYYY-MM-DD की तरह लिखें',
  'Only a wage sheet that is not paid can be cancelled. For a paid one, void its expense first.':
    'सिर्फ़ वही मज़दूरी शीट रद्द हो सकती है जिसका भुगतान नहीं हुआ। भुगतान हो चुका हो तो पहले उसका खर्च रद्द करें।',
  'made a project': 'प्रोजेक्ट बनाया',
  'changed a project': 'प्रोजेक्ट बदला',
  'changed a bill of quantities': 'BOQ बदला',
  'changed how retention is kept': 'रिटेंशन के नियम बदले',
  'took up a project': 'प्रोजेक्ट चालू किया',
  'put a project on hold': 'प्रोजेक्ट होल्ड पर रखा',
  'marked a project completed': 'प्रोजेक्ट पूरा हुआ लिखा',
  'closed a project': 'प्रोजेक्ट बंद किया',
  'Bill of quantities not found': 'BOQ नहीं मिला',
  '"{0}" came from a variation order and cannot be left out of the bill of quantities':
    '"{0}" बदलाव आदेश से आया है, इसे BOQ से हटाया नहीं जा सकता',
  'Line {0}: say what the work is': 'लाइन {0}: लिखें कि काम क्या है',
  'Line {0}: check the quantity and the rate, together they are too much':
    'लाइन {0}: मात्रा और रेट जाँचें, मिलाकर रकम बहुत ज़्यादा है',
  'This project is closed and can no longer be changed': 'यह प्रोजेक्ट बंद है, अब इसे बदल नहीं सकते',
  'RA bill not found': 'RA बिल नहीं मिला',
  'The end is before the start': 'खत्म होने की तारीख शुरू होने से पहले की है',
  'The retention due day is before the start': 'रिटेंशन की तारीख शुरू होने से पहले की है',
  'This project has RA bills: its client can no longer change':
    'इस प्रोजेक्ट के RA बिल हैं: अब क्लाइंट नहीं बदल सकता',
  'A project code has letters, digits, "/" and "-", 20 at most':
    'प्रोजेक्ट कोड में अक्षर, अंक, "/" और "-" होते हैं, ज़्यादा से ज़्यादा 20',
  'Say why the project is put on hold or opened again':
    'लिखें कि प्रोजेक्ट होल्ड पर क्यों है या फिर क्यों खोला',
  'The client has to accept the quotation first': 'पहले क्लाइंट को कोटेशन मंज़ूर करना होगा',
  'This quotation has no work with a price': 'इस कोटेशन में दाम वाला कोई काम नहीं है',
  'added a site worker': 'साइट का मज़दूर जोड़ा',
  'changed a site worker': 'साइट के मज़दूर की जानकारी बदली',
  'marked the muster': 'हाज़िरी लगाई',
  'made a wage sheet': 'मज़दूरी शीट बनाई',
  'paid site wages': 'साइट की मज़दूरी दी',
  'cancelled a wage sheet': 'मज़दूरी शीट रद्द की',
  'recorded released retention': 'मिला हुआ रिटेंशन लिखा',
  'measured an RA bill': 'RA बिल का काम नापा',
  'changed an RA bill': 'RA बिल बदला',
  'cancelled an RA bill': 'RA बिल रद्द किया',
  'made the bill of an RA bill': 'RA बिल का बिल बनाया',
  'Say why the RA bill is cancelled': 'लिखें कि RA बिल क्यों रद्द किया',
  'measured work': 'काम नापा',
  'changed a measurement sheet': 'माप शीट बदली',
  'had a measurement sheet signed': 'माप शीट पर साइन लिए',
  'cancelled a measurement sheet': 'माप शीट रद्द की',
  'wrote a variation order': 'बदलाव आदेश लिखा',
  'changed a variation order': 'बदलाव आदेश बदला',
  'recorded the client’s decision': 'क्लाइंट का फ़ैसला लिखा',
  'changed the price escalation': 'भाव बढ़ोतरी का फ़ॉर्मूला बदला',
  'An advance that has not come in yet cannot be taken: use today or an earlier day':
    'जो एडवांस अभी आया नहीं, उसे नहीं लिख सकते: आज की या पहले की तारीख चुनें',
  'Worker not found': 'मज़दूर नहीं मिला',
  'Muster mark not found': 'यह हाज़िरी नहीं मिली',
  'A day to come cannot be marked': 'आगे के दिन की हाज़िरी नहीं लग सकती',
  'This RA bill is cancelled': 'यह RA बिल रद्द है',
  'Issue the bill first, then put the advance against it': 'पहले बिल जारी करें, फिर उसमें एडवांस काटें',
  'No unapplied mobilisation advance of this project is left': 'इस प्रोजेक्ट का कोई एडवांस अब नहीं बचा',
  'Release note not found': 'रिटेंशन का नोट नहीं मिला',
  'Retention that has not come in yet cannot be recorded: use today or an earlier day':
    'जो रिटेंशन अभी आया नहीं, उसे नहीं लिख सकते: आज की या पहले की तारीख चुनें',
  'That RA bill has no issued bill of this project': 'उस RA बिल का इस प्रोजेक्ट में जारी बिल नहीं है',
  'No retention is held on the issued RA bills of this project':
    'इस प्रोजेक्ट के जारी RA बिलों पर कोई रिटेंशन रुका नहीं है',
  'Measurement sheet not found': 'माप शीट नहीं मिली',
  'Row {0}: fill nos, length, breadth or height with numbers of up to 8 digits and 3 places':
    'लाइन {0}: नग, लंबाई, चौड़ाई या ऊँचाई में 8 अंक और 3 दशमलव तक के नंबर लिखें',
  'Row {0}: it comes to 0, check the numbers': 'लाइन {0}: जवाब 0 आता है, नंबर जाँचें',
  'Work cannot be measured on a day to come': 'आगे के दिन का काम नहीं नाप सकते',
  'This sheet is cancelled': 'यह शीट रद्द है',
  'The client engineer has signed this sheet: it never changes':
    'इस शीट पर क्लाइंट के इंजीनियर के साइन हैं: यह अब नहीं बदलती',
  'Variation order not found': 'बदलाव आदेश नहीं मिला',
  'The client has decided on this order: it cannot be changed. Make another order the other way.':
    'क्लाइंट इस आदेश पर फ़ैसला दे चुका है: इसे नहीं बदल सकते। उल्टा एक और आदेश बनाएँ।',
  'Wage sheet not found': 'मज़दूरी शीट नहीं मिली',
  'A wage sheet begins on a Monday': 'मज़दूरी शीट सोमवार से शुरू होती है',
  'No day of this week waits for a wage sheet': 'इस हफ़्ते का कोई दिन मज़दूरी शीट के लिए बाकी नहीं है',
  'This wage sheet is already paid': 'इस मज़दूरी शीट का भुगतान हो चुका है',
  'Nothing is measured on this RA bill': 'इस RA बिल में कोई माप नहीं है',
  'Nothing is measured since the last RA bill': 'पिछले RA बिल के बाद कोई नया माप नहीं है',
  'An RA bill of this project has no bill yet: make its bill or cancel it first':
    'इस प्रोजेक्ट के एक RA बिल का बिल अभी नहीं बना: पहले उसका बिल बनाएँ या उसे रद्द करें',
  'A later RA bill of this project exists: only the latest can be changed':
    'इस प्रोजेक्ट में इसके बाद का RA बिल है: सिर्फ़ सबसे नया बदल सकता है',
  'A later RA bill of this project exists: only the latest can be cancelled':
    'इस प्रोजेक्ट में इसके बाद का RA बिल है: सिर्फ़ सबसे नया रद्द हो सकता है',
  'This RA bill has a bill: cancel the bill first, then it can be changed':
    'इस RA बिल का बिल बना हुआ है: पहले बिल रद्द करें, फिर इसे बदल सकते हैं',
  'This RA bill has a bill: cancel the bill first, then it can be cancelled':
    'इस RA बिल का बिल बना हुआ है: पहले बिल रद्द करें, फिर इसे रद्द कर सकते हैं',
  'The certification day cannot be before the day the work was measured':
    'मंज़ूरी की तारीख काम नापने की तारीख से पहले नहीं हो सकती',
  'The liquidated damages cannot be more than this bill after retention ({0})':
    'देरी का हर्जाना रिटेंशन के बाद के इस बिल ({0}) से ज़्यादा नहीं हो सकता',
  'The final bill of this project is already made: cancel it to measure another RA bill':
    'इस प्रोजेक्ट का आखिरी बिल बन चुका है: दूसरा RA बिल नापने के लिए उसे रद्द करें',
  'This project is on hold: take it off hold to measure a new RA bill':
    'यह प्रोजेक्ट होल्ड पर है: नया RA बिल नापने के लिए इसे होल्ड से हटाएँ',
  'This project is closed: no more RA bills': 'यह प्रोजेक्ट बंद है: अब RA बिल नहीं बनेंगे',
  'Line {0}: {1} is more than the contract quantity {2} with the {3}% allowed above it ({4})':
    'लाइन {0}: {1}, ठेके की मात्रा {2} और उस पर {3}% की छूट ({4}) से ज़्यादा है',
  'Line {0}: {1} is more than the contract quantity {2}':
    'लाइन {0}: {1}, ठेके की मात्रा {2} से ज़्यादा है',
  'Line {0}: The quantity to date cannot be less than the {1} already billed':
    'लाइन {0}: अब तक की मात्रा पहले ही बिल हुई {1} से कम नहीं हो सकती',
  'Line {0}: Type the quantity to date as a number (up to 3 decimals)':
    'लाइन {0}: अब तक की मात्रा नंबर में लिखें (3 दशमलव तक)',
}
