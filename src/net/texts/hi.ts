/**
 * Gives the Hindi text for English sentences, with the exact English text as the key: one changed
 * letter, quote mark or full stop in a key and the sentence is no longer found. Slots such as {0}
 * stand for values and are matched by number, so the Hindi may put them in another order. "Tender
 * {0} of {1} is already in the register", for example, names {1} first in Hindi. A slot may also
 * appear twice, as {2} does in the sentence about paise. When wording changes, the slot numbers
 * have to keep their meaning on both sides.
 */
export const hi: Readonly<Record<string, string>> = {
  'Could not ask for your PIN. Try again.': 'आपका PIN नहीं पूछा जा सका। फिर से कोशिश करें।',
  'Nothing was changed.': 'कुछ नहीं बदला गया।',
  'This has not been saved on this phone yet. Open it once with a connection and it will be here next time.':
    'यह अभी इस फ़ोन पर सेव नहीं है। इंटरनेट के साथ इसे एक बार खोलें, अगली बार यह यहीं मिलेगा।',
  'No internet right now. Anything you saved is kept on this phone and will sync when the internet is back.':
    'अभी इंटरनेट नहीं है। जो सेव किया है वह इस फ़ोन पर सुरक्षित है और इंटरनेट आते ही सिंक हो जाएगा।',
  '500 changes on this phone are waiting for the internet. Connect once so that they are sent, then save this again.':
    'इस फ़ोन पर 500 बदलाव इंटरनेट का इंतज़ार कर रहे हैं। एक बार इंटरनेट से जुड़ें ताकि वे भेजे जाएँ, फिर इसे दोबारा सेव करें।',
  'This phone could not keep the change. Free some space on it, then save again.':
    'यह फ़ोन बदलाव नहीं रख सका। फ़ोन में थोड़ी जगह खाली करें, फिर दोबारा सेव करें।',
  Change: 'बदलें',
  'New enrolment': 'नई मेम्बरशिप',
  'Change an enrolment': 'मेम्बरशिप में बदलाव',
  'Renew an enrolment': 'मेम्बरशिप रिन्यू',
  'Pause an enrolment': 'मेम्बरशिप रोकी',
  'Resume an enrolment': 'मेम्बरशिप फिर शुरू',
  'Cancel an enrolment': 'मेम्बरशिप रद्द',
  'Tick off a session': 'सेशन पूरा किया',
  'Mark attendance': 'हाज़िरी लगाई',
  'Mark attendance by card': 'कार्ड से हाज़िरी',
  'Receipt at the door': 'घर पर दी रसीद',
  'Cash handed over': 'नकद सौंपा',
  'New complaint': 'नई शिकायत',
  'New rental booking': 'नई किराया बुकिंग',
  'Change a rental booking': 'किराया बुकिंग में बदलाव',
  'Rental booking status': 'किराया बुकिंग की स्थिति',
  'Rental return': 'किराये का सामान वापस',
  'Rental deposit taken': 'किराये की जमा राशि ली',
  'Rental advance taken': 'किराये का एडवांस लिया',
  'Rental deposit given back': 'किराये की जमा राशि लौटाई',
  'New lorry receipt': 'नई बिल्टी',
  'Change a lorry receipt': 'बिल्टी में बदलाव',
  'Lorry receipt moved': 'बिल्टी आगे बढ़ी',
  'New travel booking': 'नई यात्रा बुकिंग',
  'New recharge job': 'नया रिचार्ज काम',
  'Recharge wallet': 'रिचार्ज वॉलेट',
  'Recharge day cash-out': 'रिचार्ज का दिन का हिसाब',
  'New laundry bag': 'नया लॉन्ड्री बैग',
  'Laundry bag moved': 'लॉन्ड्री बैग आगे बढ़ा',
  'Laundry rate list': 'लॉन्ड्री की रेट लिस्ट',
  'Manpower attendance': 'कामगारों की हाज़िरी',
  'AMC visit closed': 'AMC विज़िट पूरी',
  'New courier parcel': 'नया कूरियर पार्सल',
  'Courier parcel moved': 'कूरियर पार्सल आगे बढ़ा',
  'Courier rate chart': 'कूरियर का रेट चार्ट',
  'New diamond parcel': 'नया हीरा पार्सल',
  'Diamond sale': 'हीरे की बिक्री',
  'Diamond job work': 'हीरे का जॉब वर्क',
  'New unit': 'नई यूनिट',
  'Unit changed': 'यूनिट में बदलाव',
  'Unit booking': 'यूनिट बुकिंग',
  'Payment schedule': 'भुगतान का शेड्यूल',
  'Empties entry': 'खाली बोतल-क्रेट की एंट्री',
  'Empties entry voided': 'खाली बोतल-क्रेट की एंट्री रद्द',
  'New storage lot': 'नया स्टोरेज लॉट',
  'Bags, loan or repayment': 'बोरे, उधार या वापसी',
  'Milk entry': 'दूध की एंट्री',
  'Milk entry voided': 'दूध की एंट्री रद्द',
  'Feed or due on credit': 'उधार पर चारा या बकाया',
  'Due voided': 'बकाया रद्द',
  'Milk prices': 'दूध के दाम',
  'New lab sample': 'नया लैब सैंपल',
  'Lab results': 'लैब रिपोर्ट',
  'Lab sample moved': 'लैब सैंपल आगे बढ़ा',
  'Lab test list': 'लैब टेस्ट की सूची',
  'Procedure list': 'इलाज की सूची',
  'New treatment plan': 'नया इलाज प्लान',
  'Visits planned': 'विज़िट तय हुई',
  'Visit recorded': 'विज़िट दर्ज',
  'Treatment plan closed': 'इलाज प्लान पूरा',
  'New project': 'नया प्रोजेक्ट',
  'Change a project': 'प्रोजेक्ट में बदलाव',
  'Project status': 'प्रोजेक्ट की स्थिति',
  'Bill of quantities': 'मात्रा सूची (BOQ)',
  'Project advance taken': 'प्रोजेक्ट का एडवांस लिया',
  'New RA bill (measurement)': 'नया RA बिल (नाप)',
  'Change an RA bill': 'RA बिल में बदलाव',
  'New measurement sheet': 'नई नाप शीट',
  'Change a measurement sheet': 'नाप शीट में बदलाव',
  'Engineer signature': 'इंजीनियर के दस्तखत',
  'Cancel a measurement sheet': 'नाप शीट रद्द',
  'New variation order': 'नया बदलाव ऑर्डर',
  'Change a variation order': 'बदलाव ऑर्डर में सुधार',
  'Variation order decided': 'बदलाव ऑर्डर पर फ़ैसला',
  'Escalation formula': 'दाम बढ़ोतरी का फ़ॉर्मूला',
  'New site worker': 'साइट पर नया कामगार',
  'Change a site worker': 'साइट कामगार में बदलाव',
  'Muster marks': 'मस्टर हाज़िरी',
  'Wastage of material': 'सामान की बर्बादी',
  'Cancel a wastage row': 'बर्बादी की एंट्री रद्द',
  'New rate book': 'नई रेट बुक',
  'Load a rate book again': 'रेट बुक फिर से लोड',
  'Rate book on or off': 'रेट बुक चालू या बंद',
  'New tender': 'नया टेंडर',
  'Change a tender': 'टेंडर में बदलाव',
  'Tender moved': 'टेंडर आगे बढ़ा',
  'Deposit or guarantee': 'जमा राशि या गारंटी',
  'Deposit or guarantee settled': 'जमा राशि या गारंटी निपटी',
  'Client deductions': 'ग्राहक की कटौतियाँ',
  'Project handover': 'प्रोजेक्ट सौंपना',
  'Site photo': 'साइट की फ़ोटो',
  'Cancel a site photo': 'साइट की फ़ोटो रद्द',
  'New wage sheet': 'नई मज़दूरी शीट',
  'Wage sheet paid': 'मज़दूरी शीट चुकाई',
  'Wage sheet cancelled': 'मज़दूरी शीट रद्द',
  'New arrival': 'नई आवक',
  'Change an arrival': 'आवक में बदलाव',
  'Cancel an arrival': 'आवक रद्द',
  'New auction sale': 'नई नीलामी बिक्री',
  'Cancel an auction sale': 'नीलामी बिक्री रद्द',
  'Patti payment': 'पट्टी का भुगतान',
  'Farmer advance': 'किसान को एडवांस',
  'Save a recipe': 'रेसिपी सेव',
  'New production entry': 'नई उत्पादन एंट्री',
  'Cancel a production entry': 'उत्पादन एंट्री रद्द',
  'Stock in / out': 'स्टॉक अंदर / बाहर',
  'New doctor': 'नया डॉक्टर',
  'Change a doctor': 'डॉक्टर में बदलाव',
  'Fridge temperature': 'फ्रिज का तापमान',
  'Short expiry tick': 'जल्दी एक्सपायरी का निशान',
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
  'Only {0} of the mobilisation advance is left to recover':
    'मोबिलाइज़ेशन एडवांस में से सिर्फ़ {0} वसूलना बाकी है',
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
  'This lot is settled in patti {0}: cancel that patti first, then its sales, then the lot':
    'इस लॉट का हिसाब पट्टी {0} में हो चुका है: पहले वह पट्टी रद्द करें, फिर उसकी बिक्री, फिर लॉट',
  'That rate per {0} is more than the most one sale can carry':
    'प्रति {0} यह रेट एक बिक्री की सीमा से ज़्यादा है',
  'This produce is counted in {0}, not by weight: type the rate per {0}':
    'यह उपज {0} में गिनी जाती है, तौल से नहीं: प्रति {0} रेट लिखें',
  '{0} per {1} does not come to a whole number of paise per {2}. Type the rate in whole rupees, or per {2}.':
    '{0} प्रति {1} से प्रति {2} पूरे पैसे नहीं बनते। रेट पूरे रुपयों में या प्रति {2} लिखें।',
  '{0} bags at {1} a bag do not come to a whole number of paise per {2} for this weight. Type the rate per {2} or per quintal instead.':
    '{1} प्रति बोरी से {0} बोरियों पर इस वज़न में प्रति {2} पूरे पैसे नहीं बनते। रेट प्रति {2} या प्रति क्विंटल लिखें।',
  'Only {0} of market fee is still owed to the APMC': 'APMC को मंडी शुल्क का सिर्फ़ {0} देना बाकी है',
  '{0} (HSN {1}) is not farm produce: pick the produce the farmer brought':
    '{0} (HSN {1}) खेत की उपज नहीं है: किसान जो उपज लाया वही चुनें',
  'Only {0} of his earlier balance is still to pay': 'उनके पुराने बकाया में से सिर्फ़ {0} देना बाकी है',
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
  'Type the quantity sold': 'बिकी हुई मात्रा लिखें',
  'At most 60 commission rules': 'कमीशन के ज़्यादा से ज़्यादा 60 नियम',
  'Give the days as YYYY-MM-DD': 'तारीखें YYYY-MM-DD की तरह लिखें',
  'Cancelled payments cannot be refunded': 'रद्द किए गए भुगतान वापस नहीं किए जा सकते',
  'Only a wage sheet that is not paid can be cancelled. For a paid one, void its expense first.':
    'सिर्फ़ वही मज़दूरी शीट रद्द हो सकती है जिसका भुगतान नहीं हुआ। भुगतान हो चुका हो तो पहले उसका खर्च रद्द करें।',
  'The network is too slow to finish that right now. It will be retried.':
    'नेटवर्क अभी बहुत धीमा है, इसलिए यह पूरा नहीं हुआ। इसे फिर से भेजा जाएगा।',
  'Session expired — please sign out and sign in again.':
    'आपका साइन इन खत्म हो गया है — साइन आउट करके फिर से साइन इन करें।',
  'This account has no email address.': 'इस अकाउंट में ईमेल नहीं है।',
  'No password is set for this account.': 'इस अकाउंट का पासवर्ड अभी नहीं बना है।',
  'Current password is incorrect.': 'अभी का पासवर्ड गलत है।',
  'You are not a member of this business.': 'आप इस बिज़नेस की टीम में नहीं हैं।',
  'This invitation has run out or was used. Ask for a new one.':
    'यह न्योता पुराना हो गया या इस्तेमाल हो चुका है। नया माँगें।',
  'This invitation is for {0}. Sign in with it.': 'यह न्योता {0} के लिए है। उसी से साइन इन करें।',
  'Verify your email under Login & security first.': 'पहले “लॉगिन और सुरक्षा” में अपने ईमेल की पुष्टि करें।',
  'Enter your current PIN, or sign in again to set a new one.':
    'अपना अभी का PIN डालें, या नया बनाने के लिए फिर साइन इन करें।',
  'Google did not confirm this account. Try again.':
    'Google ने इस अकाउंट की पुष्टि नहीं की। फिर कोशिश करें।',
  'Verify your email first.': 'पहले अपने ईमेल की पुष्टि करें।',
  'Ask for a new code and try again.': 'नया कोड मँगाएँ और फिर कोशिश करें।',
  'The code was for another email address.': 'वह कोड किसी दूसरे ईमेल के लिए था।',
  'Two-step login is on already.': 'टू-स्टेप लॉगिन पहले से चालू है।',
  'The rate book has no rate for this code.': 'इस कोड का GST रेट सूची में नहीं है।',
  '{0} {1} was {2} a gram. Check the new rate.': '{0} {1} का भाव {2} प्रति ग्राम था। नया भाव जाँचें।',
  'There is a coupon {0} already.': 'कूपन {0} पहले से है।',
  'Choose the make first.': 'पहले कंपनी चुनें।',
  'Choose the model first.': 'पहले मॉडल चुनें।',
  'That file is not a picture the shop can use.': 'यह फ़ाइल ऐसी फोटो नहीं है जो यहाँ चले।',
  'That picture is too large. Choose a smaller one.': 'यह फोटो बहुत बड़ी है। छोटी फोटो चुनें।',
  'Type a quantity with at most 3 decimals.': 'मात्रा में दशमलव के बाद ज़्यादा से ज़्यादा 3 अंक लिखें।',
  'That basket has been taken already.': 'वह बास्केट पहले ही ली जा चुकी है।',
  'Your WhatsApp business number is not connected.': 'आपका WhatsApp बिज़नेस नंबर जुड़ा नहीं है।',
  'Type the e-mail address to send it to.': 'जिस ईमेल पर भेजना है वह लिखें।',
  '{0} may not approve this.': '{0} इसे मंज़ूर नहीं कर सकते।',
  'Too many wrong PINs. Wait {0} seconds and try again.':
    'कई बार गलत PIN डाला गया। {0} सेकंड रुककर फिर कोशिश करें।',
  'Number {0} is given already: go on with a higher one.': 'नंबर {0} दिया जा चुका है: इससे बड़ा नंबर लें।',
  '{0} is not a number that GST allows on a bill.': 'GST में {0} जैसा बिल नंबर नहीं चलता।',
  'Business not found': 'बिज़नेस नहीं मिला',
  'A conversion needs two different units.': 'हिसाब के लिए दो अलग यूनिट चाहिए।',
  'This phone is not one of the shop’s devices.': 'यह फ़ोन इस दुकान के डिवाइस में नहीं है।',
  'Only the owner or an admin can sign out another device.':
    'दूसरे डिवाइस को सिर्फ़ मालिक या एडमिन साइन आउट कर सकते हैं।',
  'That bill is another customer’s.': 'वह बिल किसी दूसरे ग्राहक का है।',
  'This bill is cancelled.': 'यह बिल रद्द है।',
  'This bill is already issued as {0}.': 'यह बिल {0} नंबर से बन चुका है।',
  'The bill would come to less than was already paid on it.':
    'बिल की रकम उस पर मिल चुके भुगतान से कम हो जाएगी।',
  '"{0}" is missing an HSN code': '"{0}" का HSN कोड नहीं है',
  'Invalid quantity for "{0}"': '"{0}" की मात्रा सही नहीं है',
  'Type a price for "{0}"': '"{0}" का दाम लिखें',
  'A maker of ice cream, pan masala or tobacco cannot use the composition scheme.':
    'आइसक्रीम, पान मसाला या तंबाकू बनाने वाले कंपोज़िशन स्कीम नहीं ले सकते।',
  'Too many codes were sent here. Try again in an hour.':
    'यहाँ बहुत सारे कोड भेजे जा चुके हैं। एक घंटे बाद फिर कोशिश करें।',
  'Your shop asks you to confirm this change.': 'आपकी दुकान में यह बदलाव पक्का करना पड़ता है।',
  'That stock count is closed already.': 'वह स्टॉक गिनती पहले ही पूरी हो चुकी है।',
  'Module not found': 'वह सुविधा नहीं मिली',
  'This module is always on.': 'यह सुविधा हमेशा चालू रहती है।',
  'The series {0} belongs to a device. Choose another one.': 'सीरीज़ {0} किसी डिवाइस की है। दूसरी चुनें।',
  'The next number, {0}, is not one that GST allows on a bill. Change its format.':
    'अगला नंबर {0} GST में नहीं चलता। उसका रूप बदलें।',
  'This phone may no longer use its own bill numbers.': 'यह फ़ोन अब अपने बिल नंबर नहीं लगा सकता।',
  '{0} is not a number of this phone.': '{0} इस फ़ोन का बिल नंबर नहीं है।',
  'Another bill has the number {0} already.': 'नंबर {0} का बिल पहले से है।',
  'Bill {0} of this phone has to come first.': 'पहले इस फ़ोन का बिल {0} पहुँचना चाहिए।',
  'This bill has no number yet. Issue it first.': 'इस बिल का नंबर अभी नहीं बना। पहले बिल पक्का करें।',
  'This link no longer opens. Ask the shop for a new one.':
    'यह लिंक अब नहीं खुलता। दुकान से नया लिंक माँगें।',
  'This server does not know that layout.': 'यह सर्वर उस डिज़ाइन को नहीं जानता।',
  'That is not a colour for bills.': 'यह रंग बिल पर नहीं चलता।',
  'This payment is cancelled.': 'यह भुगतान रद्द है।',
  'This money was received already. Only someone who may refund can lower or move it: ask the shop owner.':
    'यह पैसा मिल चुका है। इसे कम करना या कहीं और दिखाना सिर्फ़ वही कर सकते हैं जिन्हें पैसे लौटाने की इजाज़त है: दुकान के मालिक से कहें।',
  'A receipt names the bills it paid — apply this payment first.':
    'रसीद पर वे बिल लिखे होते हैं जो चुकाए गए — पहले यह भुगतान किसी बिल पर लगाएँ।',
  'This bill is not issued.': 'यह बिल अभी पक्का नहीं हुआ है।',
  'Bill {0} has less than that still to pay.': 'बिल {0} पर इतना बाकी नहीं है।',
  'That is more than is left of this payment.': 'इस भुगतान में इतनी रकम नहीं बची है।',
  'Somebody else has changed this counter screen.': 'इस काउंटर स्क्रीन को किसी और ने बदल दिया है।',
  'This counter already has a phone: {0}.': 'इस काउंटर का फ़ोन पहले से है: {0}।',
  'This shop has all its {0} counters already. The owner can remove one in Orvanta.':
    'इस दुकान के सभी {0} काउंटर बन चुके हैं। मालिक Orvanta में एक हटा सकते हैं।',
  'Your session has ended. Sign in again.': 'आपका साइन इन खत्म हो गया है। फिर साइन इन करें।',
  'You are no longer a member of this business.': 'आप अब इस बिज़नेस की टीम में नहीं हैं।',
  'That shift is closed. Send it again once the counter has one.':
    'वह शिफ्ट बंद हो चुकी है। काउंटर पर नई शिफ्ट खुलने पर फिर भेजें।',
  'That is too large to send. Choose a smaller picture or file.':
    'यह भेजने के लिए बहुत बड़ा है। छोटी फोटो या फ़ाइल चुनें।',
  'Nothing answers {0} {1} here yet.': 'यह काम सर्वर अभी नहीं करता ({0} {1})।',
  'You can look at this business, but not change anything in it.':
    'आप इस बिज़नेस को देख सकते हैं, पर कुछ बदल नहीं सकते।',
  'Only the owner can do this.': 'यह सिर्फ़ मालिक कर सकते हैं।',
  'Only the owner or an admin can do this.': 'यह सिर्फ़ मालिक या एडमिन कर सकते हैं।',
  'Only {0} can do this.': 'यह सिर्फ़ {0} कर सकते हैं।',
  'That request did not arrive whole. Try again.': 'पूरी जानकारी सर्वर तक नहीं पहुँची। फिर कोशिश करें।',
  'This is being saved right now. Try again in a moment.':
    'यह अभी सेव हो रहा है। थोड़ी देर में फिर कोशिश करें।',
  'This file has more than {0} rows. Choose a shorter one.':
    'इस फ़ाइल में {0} से ज़्यादा लाइनें हैं। छोटी फ़ाइल चुनें।',
  'Record not found': 'यह रिकॉर्ड नहीं मिला',
  'Device not found': 'डिवाइस नहीं मिला',
  'Category not found': 'कैटेगरी नहीं मिली',
  'Prescription photo not found': 'पर्चे की फोटो नहीं मिली',
  'Tag not found': 'टैग नहीं मिला',
  'Store not found': 'स्टोर नहीं मिला',
  'Stock count not found': 'स्टॉक गिनती नहीं मिली',
  'Scheme not found': 'स्कीम नहीं मिली',
  'Coupon not found': 'कूपन नहीं मिला',
  'Shift not found': 'शिफ्ट नहीं मिली',
  'Service not found': 'सर्विस नहीं मिली',
  'Serial not found': 'सीरियल नंबर नहीं मिला',
  'School kit not found': 'स्कूल किट नहीं मिली',
  'Receipt not found': 'रसीद नहीं मिली',
  'Item not found': 'आइटम नहीं मिला',
  'Price list not found': 'रेट लिस्ट नहीं मिली',
  'Staff member not found': 'स्टाफ़ का यह व्यक्ति नहीं मिला',
  'Payment not found': 'भुगतान नहीं मिला',
  'Order not found': 'ऑर्डर नहीं मिला',
  'Note not found': 'नोट नहीं मिला',
  'Price not found': 'दाम नहीं मिला',
  'File not found': 'फ़ाइल नहीं मिली',
  'Godown not found': 'गोदाम नहीं मिला',
  'Eye-test visit not found': 'आँखों की जाँच नहीं मिली',
  'Vehicle not found': 'गाड़ी नहीं मिली',
  'Delivery not found': 'डिलीवरी नहीं मिली',
  'Party not found': 'पार्टी नहीं मिली',
  'Conflict not found': 'यह टकराव नहीं मिला',
  'Invoice not found': 'बिल नहीं मिला',
  '{0} not found': 'नहीं मिला: {0}',
  'Basket not found': 'बास्केट नहीं मिली',
  'Unit not found': 'यूनिट नहीं मिला',
  'Your role does not allow this. Ask the shop owner.': 'आपको इसकी इजाज़त नहीं है। दुकान के मालिक से कहें।',
  'This was saved already, before you changed it. Look at what was saved first.':
    'आपके बदलने से पहले यह सेव हो चुका था। पहले देखें कि क्या सेव हुआ।',
  'This file cannot be read. Choose a CSV or an Excel file.':
    'यह फ़ाइल नहीं पढ़ी जा सकी। CSV या Excel फ़ाइल चुनें।',
  'This file has a password. Save it without one and try again.':
    'इस फ़ाइल पर पासवर्ड है। बिना पासवर्ड के सेव करके फिर कोशिश करें।',
  'The owner cannot be restricted.': 'मालिक पर रोक नहीं लग सकती।',
  'Team member not found': 'टीम का यह सदस्य नहीं मिला',
  '{0} is sold already, on bill {1}.': '{0} पहले ही बिक चुका है, बिल {1} में।',
  '{0} is sold already.': '{0} पहले ही बिक चुका है।',
  '{0} is on this bill twice.': '{0} इस बिल में दो बार है।',
  '"{0}" needs one serial number for each piece.': '"{0}" के हर पीस का एक सीरियल नंबर चाहिए।',
  'There is not enough stock of "{0}".': '"{0}" का स्टॉक कम है।',
  'This item has no such batch.': 'इस आइटम का ऐसा कोई बैच नहीं है।',
  'Write what this line is for.': 'लिखें कि यह लाइन किस चीज़ की है।',
  '"{0}" needs its HSN or SAC code: 4, 6 or 8 digits.':
    '"{0}" का HSN या SAC कोड चाहिए: 4, 6 या 8 अंक।',
  '"{0}" needs its GST rate.': '"{0}" का GST रेट चाहिए।',
  '"{0}": there is no such GST rate.': '"{0}": ऐसा कोई GST रेट नहीं है।',
  '{0} is in {1}, and that year is closed.': '{0} साल {1} में है, और वह साल बंद हो चुका है।',
  'This person works in your shop already.': 'यह व्यक्ति आपकी दुकान में पहले से है।',
  'This invitation was used or cancelled. Invite them again.':
    'यह न्योता इस्तेमाल हो चुका है या रद्द है। उन्हें फिर बुलाएँ।',
  'Only an admin can be given this.': 'यह सिर्फ़ एडमिन को दे सकते हैं।',
  'Type a whole e-mail address.': 'पूरा ई-मेल पता लिखें।',
  'Financial year not found': 'वह साल नहीं मिला',
  'That is not a day.': 'यह तारीख सही नहीं है।',
  'Module is disabled': 'यह सुविधा बंद है',
  'A number up to {0} is needed here.': 'यहाँ {0} तक का नंबर चाहिए।',
  'Template not found': 'टेम्पलेट नहीं मिला',
  'Invitation not found': 'न्योता नहीं मिला',
  'The customer already has this bill. Say why it is cancelled all the same.':
    'यह बिल ग्राहक के पास पहुँच चुका है। फिर भी रद्द करने का कारण लिखें।',
  'Gateway not found': 'गेटवे नहीं मिला',
  'This payment gateway is not connected.': 'यह पेमेंट गेटवे जुड़ा नहीं है।',
  'Test the keys of this gateway first.': 'पहले इस गेटवे के कोड जाँचें।',
  'No payment gateway makes links for your shop yet.': 'अभी कोई पेमेंट गेटवे आपकी दुकान के लिंक नहीं बनाता।',
  'Payment link not found': 'पेमेंट लिंक नहीं मिला',
  'Nothing is left to pay on this bill.': 'इस बिल पर कुछ बाकी नहीं है।',
  'The server cannot make PDFs now. Choose CSV or Excel, or try again later.':
    'सर्वर अभी PDF नहीं बना सकता। CSV या Excel चुनें, या बाद में फिर कोशिश करें।',
  'Choose somebody with an email address.': 'ई-मेल वाले किसी व्यक्ति को चुनें।',
  'Add an email address to your account first.': 'पहले अपने अकाउंट में ई-मेल जोड़ें।',
  'More than that was already given back of this payment.':
    'इस भुगतान में से इससे ज़्यादा रकम पहले ही लौटाई जा चुकी है।',
  'Some of this payment was given back: it cannot be cancelled.':
    'इस भुगतान की कुछ रकम लौटाई जा चुकी है, इसलिए यह रद्द नहीं हो सकता।',
  'There is a category of this name already.': 'इस नाम की कैटेगरी पहले से है।',
  'This category was deleted.': 'यह कैटेगरी मिटाई जा चुकी है।',
  'A sub-category cannot have sub-categories of its own.': 'सब-कैटेगरी की अपनी सब-कैटेगरी नहीं हो सकती।',
  'Items are still in this category. Move them to another one first.':
    'इस कैटेगरी में अभी आइटम हैं। पहले उन्हें दूसरी में डालें।',
  'Box not found': 'वह खाना नहीं मिला',
  'There are 10 boxes already. Delete one to add another.':
    '10 खाने पहले से हैं। नया जोड़ने के लिए एक मिटाएँ।',
  'This box was deleted.': 'यह खाना मिटाया जा चुका है।',
  'Sizes and colours can be made of a main item only.': 'साइज़ और रंग सिर्फ़ मुख्य आइटम के बन सकते हैं।',
  'These are too many sizes and colours at a time.': 'एक बार में इतने साइज़ और रंग नहीं बन सकते।',
  'Message not found': 'मैसेज नहीं मिला',
  'This server does not know that provider.': 'यह सर्वर उस सेवा को नहीं जानता।',
  'Reminder not found': 'याद का मैसेज नहीं मिला',
  'This reminder has already gone out.': 'यह याद जा चुकी है।',
  'This bill was changed on another device since you opened it. Look at it as it is now, then change it.':
    'आपके खोलने के बाद यह बिल किसी दूसरे डिवाइस पर बदला गया। पहले देखें कि अब वह कैसा है, फिर बदलें।',
  'No business is registered with this GSTIN.': 'इस GSTIN पर कोई बिज़नेस रजिस्टर नहीं है।',
  'There is no such account.': 'ऐसा कोई खाता नहीं है।',
  'That day is still to come. Choose today or an earlier one.':
    'वह दिन अभी आया नहीं है। आज या पहले का दिन चुनें।',
  'Debits and credits must come to the same amount. Check the amounts.':
    'डेबिट और क्रेडिट की रकम बराबर होनी चाहिए। रकम देखें।',
  'Journal entry not found': 'जर्नल एंट्री नहीं मिली',
  'There is no such financial year.': 'ऐसा कोई वित्तीय साल नहीं है।',
  'This loan is closed.': 'यह लोन बंद है।',
  'That day is before the loan began.': 'वह दिन लोन शुरू होने से पहले का है।',
  'Loan not found': 'लोन नहीं मिला',
  'That is more than the loan still owes: {0}.': 'यह लोन के बाकी से ज़्यादा है: {0}।',
  'GST question not found': 'GST का सवाल नहीं मिला',
  'That is not a period of this return.': 'यह इस रिटर्न का समय नहीं है।',
  'GST return not found': 'GST रिटर्न नहीं मिला',
  'This return is filed already.': 'यह रिटर्न पहले ही भरा जा चुका है।',
  'Prepare this return first.': 'पहले यह रिटर्न तैयार करें।',
  'This period is not over yet, so its return cannot be filed.':
    'यह समय अभी खत्म नहीं हुआ, इसलिए इसका रिटर्न नहीं भर सकते।',
  'That is not a return period.': 'यह रिटर्न का समय नहीं है।',
  'Bill {0} of {1} is in your books already.': '{1} का बिल {0} आपकी बही में पहले से है।',
  'This bill was taken back.': 'यह बिल वापस ले लिया गया है।',
  '{0} is in stock already.': '{0} पहले से स्टॉक में है।',
  '{0} is not still in stock, so this bill cannot be withdrawn':
    '{0} अब स्टॉक में नहीं है, इसलिए यह बिल वापस नहीं लिया जा सकता',
  'Purchase bill not found': 'खरीद का बिल नहीं मिला',
  'Purchase order not found': 'खरीद ऑर्डर नहीं मिला',
  'A bill was written on this order, so it cannot be cancelled.':
    'इस ऑर्डर पर बिल बन चुका है, इसलिए यह रद्द नहीं हो सकता।',
  'Only {0} is owed on this bill.': 'इस बिल पर केवल {0} बाकी है।',
  'Nothing is owed on this bill any more.': 'इस बिल पर अब कुछ बाकी नहीं।',
  'The TDS cannot be more than what is paid.': 'TDS दी जा रही रकम से ज़्यादा नहीं हो सकता।',
  'How much was bought must be more than 0.': 'कितना खरीदा, यह 0 से ज़्यादा होना चाहिए।',
  'That pack size comes to no quantity.': 'इस पैक से कोई मात्रा नहीं बनती।',
  '"{0}" needs {1} serial numbers, each once.': '"{0}" के लिए {1} सीरियल नंबर चाहिए, हर एक एक बार।',
  'The goods of this bill are in stock already.': 'इस बिल का माल पहले से स्टॉक में है।',
  'No item on this bill is one of the shop’s own.': 'इस बिल का कोई आइटम दुकान के आइटम से जुड़ा नहीं है।',
  'Batch {0} has only {1} in stock': 'बैच {0} में केवल {1} स्टॉक में है',
  '"{0}" has only {1} still in stock, so this bill cannot be withdrawn':
    '"{0}" अब केवल {1} स्टॉक में है, इसलिए यह बिल वापस नहीं लिया जा सकता',
  'Portal filing not found': 'पोर्टल पर भरना नहीं मिला',
  'The portal did not take that OTP. Look at it again.': 'पोर्टल ने यह OTP नहीं माना। एक बार फिर देखें।',
  'Do the step before this one first.': 'पहले इससे पिछला कदम पूरा करें।',
  'The portal login has lapsed. Ask for a new OTP.': 'पोर्टल का लॉगिन खत्म हो गया। नया OTP मँगाएँ।',
  'GSTR-2B not found': 'GSTR-2B नहीं मिला',
  'This GSTR-2B is of another GSTIN. Download it for this shop.':
    'यह GSTR-2B किसी और GSTIN का है। इस दुकान का डाउनलोड करें।',
  'That is not a month.': 'यह कोई महीना नहीं है।',
  'GSTR-3B of this month is filed, so its credit stays as it is.':
    'इस महीने का GSTR-3B भर दिया गया है, इसलिए उसका क्रेडिट वैसा ही रहेगा।',
  'The credit of this month is paid back already.': 'इस महीने का क्रेडिट पहले ही लौटाया जा चुका है।',
  'Say why less credit is paid back than was lost.':
    'बताएँ कि जितना क्रेडिट गया उससे कम क्यों लौटाया जा रहा है।',
  'The supplier pays the GST on this bill.': 'इस बिल का GST सप्लायर भरता है।',
  'A registered supplier writes the invoice for this bill.':
    'इस बिल का इनवॉइस रजिस्टर्ड सप्लायर खुद बनाता है।',
  'Nothing was paid on this bill yet.': 'इस बिल पर अभी कुछ नहीं चुकाया गया।',
  'Document not found': 'दस्तावेज़ नहीं मिला',
  'GSTR-3B of this month is filed, so these choices are final.':
    'इस महीने का GSTR-3B भर दिया गया है, इसलिए ये फ़ैसले पक्के हैं।',
  'Supplier bill not found': 'सप्लायर का बिल नहीं मिला',
  'Stock entry not found': 'स्टॉक की एंट्री नहीं मिली',
  '{0} is not in stock.': '{0} स्टॉक में नहीं है।',
  '"{0}" has serial numbers. Correct its stock under Stock in / out, which asks for them.':
    '"{0}" के सीरियल नंबर हैं। इसका स्टॉक "स्टॉक अंदर / बाहर" में ठीक करें, जो नंबर पूछता है।',
  '{0} has only {1} of {2}.': '{0} में {2} सिर्फ़ {1} है।',
  'Only {0} of {1} is not at any location yet.': '{1} का सिर्फ़ {0} अभी किसी जगह नहीं रखा है।',
  '{0} is switched off. Switch it on first.': '{0} बंद है। पहले चालू करें।',
  'Load not found': 'माल की खेप नहीं मिली',
  'Choose another godown to send the goods to.': 'माल भेजने के लिए दूसरा गोदाम चुनें।',
  'This load has been received already.': 'यह माल पहले ही मिल चुका है।',
  'This load was cancelled already.': 'यह माल भेजना पहले ही रद्द हो चुका है।',
  'Account not found': 'खाता नहीं मिला',
  '{0} is switched off. Choose another account.': '{0} बंद है। दूसरा खाता चुनें।',
  'Cheque not found': 'चेक नहीं मिला',
  'Cheque {0} is in the register already.': 'चेक {0} रजिस्टर में पहले से है।',
  'This cheque is not waiting any more. Look at the register again.':
    'यह चेक अब बाकी नहीं है। रजिस्टर फिर देखें।',
  'Only the owner or an admin can go against this rule. Pick the usual section or base.':
    'इस नियम के खिलाफ सिर्फ मालिक या एडमिन जा सकते हैं। आम सेक्शन या रकम चुनें।',
  'Write why you go against this rule, in at least 10 letters.':
    'इस नियम के खिलाफ क्यों जा रहे हैं, कम से कम 10 अक्षर में लिखें।',
  'Transfer not found': 'ट्रांसफर नहीं मिला',
  'Money moves between two accounts: choose another one.':
    'पैसा दो खातों के बीच जाता है: दूसरा खाता चुनें।',
  'Choose the statement file first.': 'पहले स्टेटमेंट की फ़ाइल चुनें।',
  'Bank line not found': 'बैंक की लाइन नहीं मिली',
  'This is your own cash, and has only moved. In Cash & Bank press "Add account" and choose "Cash". Then make this entry.':
    'यह आपका अपना नकद है, जो सिर्फ़ एक जगह से दूसरी जगह गया है। नकद और बैंक में "खाता जोड़ें" दबाएँ और "नकद" चुनें। फिर यह एंट्री बनाएँ।',
  'Expense not found': 'खर्च नहीं मिला',
  'This bank line is matched already. Look at the list again.':
    'बैंक की यह लाइन पहले से मिली हुई है। लिस्ट फिर देखें।',
  'One of these entries is matched or changed. Look at the list again.':
    'इनमें से एक एंट्री मिल चुकी है या बदल गई है। लिस्ट फिर देखें।',
  'These entries do not add up to the bank line. Pick others.':
    'इन एंट्री का जोड़ बैंक की लाइन के बराबर नहीं। दूसरी चुनें।',
  'A credit or debit note was issued on this bill, so its customer stays as it is.':
    'इस बिल पर क्रेडिट या डेबिट नोट बन चुका है, इसलिए ग्राहक नहीं बदल सकता।',
  'A note was issued on "{0}", so it stays on the bill as it was sold.':
    '"{0}" पर नोट बन चुका है, इसलिए बिल में वह जैसा बिका था वैसा ही रहेगा।',
  'This note is issued. It cannot be cancelled any more.':
    'यह नोट जारी हो चुका है। अब यह रद्द नहीं हो सकता।',
  'This note is cancelled.': 'यह नोट रद्द है।',
  'Credit note not found': 'क्रेडिट नोट नहीं मिला',
  'Debit note not found': 'डेबिट नोट नहीं मिला',
  'That line is not on this bill.': 'वह लाइन इस बिल में नहीं है।',
  'Nothing is owed back on this credit note any more.':
    'इस क्रेडिट नोट पर अब कुछ वापस देना बाकी नहीं है।',
  'Store credit is kept for a customer with a name. Pay this one back.':
    'स्टोर क्रेडिट सिर्फ़ नाम वाले ग्राहक का रखा जाता है। इन्हें पैसे वापस दें।',
  'There is less store credit than that, or less to pay.':
    'स्टोर क्रेडिट इतना नहीं है, या बिल पर इतना बाकी नहीं है।',
  '{0} is not on this line, or came back already.': '{0} इस लाइन में नहीं है, या पहले ही वापस आ चुका है।',
  '{0}: only {1} is left to credit on this bill.': '{0}: इस बिल पर सिर्फ़ {1} का क्रेडिट बाकी है।',
  '{0}: only {1} can still come back.': '{0}: अब सिर्फ़ {1} और वापस आ सकते हैं।',
  '{0}: all of it came back already.': '{0}: सब पहले ही वापस आ चुका है।',
  'This is store credit from a credit note. It can be spent on a bill or given back, not changed.':
    'यह क्रेडिट नोट का स्टोर क्रेडिट है। इसे बिल पर लगा सकते हैं या वापस दे सकते हैं, बदल नहीं सकते।',
  'The service charge cannot be refunded on its own.': 'सर्विस चार्ज अकेले वापस नहीं हो सकता।',
  'Choose which pieces are coming back — one serial for each.':
    'कौन-से पीस वापस आ रहे हैं, चुनें: हर एक का एक सीरियल।',
  '"{0}" needs an HSN code of at least {1} digits.':
    '"{0}" के लिए कम से कम {1} अंकों का HSN कोड चाहिए।',
  'Delivery challan not found': 'डिलीवरी चालान नहीं मिला',
  'Only a draft can be changed. Cancel this challan and make a new one.':
    'सिर्फ़ ड्राफ़्ट बदला जा सकता है। यह चालान रद्द करके नया बनाएँ।',
  'This challan is cancelled.': 'यह चालान रद्द है।',
  'A bill was made from this challan. Cancel the bill first.':
    'इस चालान से बिल बन चुका है। पहले बिल रद्द करें।',
  'The goods of this challan are not out.': 'इस चालान का माल बाहर नहीं है।',
  'These goods were not sent to come back. Cancel the challan instead.':
    'यह माल वापस आने के लिए नहीं भेजा गया था। चालान रद्द करें।',
  'Quotation not found': 'कोटेशन नहीं मिला',
  'The customer has to accept it before it becomes a bill.': 'बिल बनने से पहले ग्राहक की हाँ ज़रूरी है।',
  'This became a bill. Change the bill instead.': 'इसका बिल बन चुका है। बिल में बदलाव करें।',
  'This is cancelled. Make a new one.': 'यह रद्द है। नया बनाएँ।',
  'Only a draft can be sent.': 'सिर्फ़ ड्राफ़्ट भेजा जा सकता है।',
  'Only what was sent, and has not run out, can be accepted or declined.':
    'सिर्फ़ भेजे गए और चालू कोटेशन पर ग्राहक की हाँ या ना लिखी जा सकती है।',
  'Only what the customer has not answered yet can be cancelled.':
    'सिर्फ़ वही रद्द हो सकता है जिस पर ग्राहक का जवाब बाकी है।',
  'Choose why the goods are going.': 'चुनें कि माल क्यों जा रहा है।',
  'Say why the challan is being cancelled (at least 3 letters).':
    'बताएँ कि चालान क्यों रद्द हो रहा है (कम से कम 3 अक्षर)।',
  'An e-way bill number has 12 digits.': 'ई-वे बिल नंबर में 12 अंक होते हैं।',
  'Plan not found': 'प्लान नहीं मिला',
  'Run not found': 'यह बिल अब लिस्ट में नहीं है',
  'That day is more than a month ago. Choose a later one.':
    'वह दिन एक महीने से ज़्यादा पुराना है। बाद का दिन चुनें।',
  'This plan has no items. Add them first.': 'इस प्लान में कोई आइटम नहीं है। पहले जोड़ें।',
  'This plan is cancelled.': 'यह प्लान रद्द है।',
  'A price is for one item or one service.': 'एक दाम एक आइटम या एक सर्विस का होता है।',
  '"{0}" has a price from that quantity on this list already.':
    'इस लिस्ट में "{0}" का उतनी मात्रा से दाम पहले से है।',
  'Type how many pages.': 'लिखें कितने पेज।',
  'A season needs its first day and its last day.': 'सीज़न का पहला और आखिरी दिन दोनों चाहिए।',
  'Each piece has a HUID of its own.': 'हर गहने का अपना HUID होता है।',
  'This item was deleted.': 'यह आइटम हटाया जा चुका है।',
  'It has no sale price to change.': 'इसका बिक्री का कोई दाम नहीं है, जिसे बदला जाए।',
  'That leaves nothing of its price.': 'इससे उसका दाम कुछ नहीं बचेगा।',
  'Liquor has no GST.': 'शराब पर GST नहीं लगता।',
  'HSN {0} has more than one GST rate. Answer its question on the item.':
    'HSN {0} के एक से ज़्यादा GST रेट हैं। आइटम में जाकर उसके सवाल का जवाब दें।',
  'Buyers would pay more than the MRP of {0}.': 'ग्राहक को {0} की MRP से ज़्यादा देना पड़ेगा।',
  'The price of a {0} stays {1}.': '{0} का दाम {1} ही रहेगा।',
  'GST is {0}% for HSN {1}, so the item gets that.':
    'HSN {1} पर GST {0}% है, इसलिए आइटम पर वही लगेगा।',
  'Account number not found': 'अकाउंट नंबर नहीं मिला',
  'Tax rate not found': 'यह टैक्स रेट नहीं मिला',
  'The shop has a tax rate with this name already.': 'इस नाम का टैक्स रेट पहले से है।',
  'This rate is switched off. Switch it on first.': 'यह रेट बंद है। पहले इसे चालू करें।',
  'The shop has a tax group with this name already.': 'इस नाम का टैक्स ग्रुप पहले से है।',
  'With a turnover above ₹1.5 crore a shop cannot use the composition scheme.':
    '₹1.5 करोड़ से ज़्यादा टर्नओवर पर दुकान कंपोज़िशन स्कीम नहीं ले सकती।',
  'A registered shop needs its GSTIN. Start GST on the page Your business, with the number on the certificate.':
    'रजिस्टर्ड दुकान का GSTIN चाहिए। आपका कारोबार वाले पेज पर सर्टिफ़िकेट का नंबर डालकर GST शुरू करें।',
  'The GST Council sets the rate of each HSN and SAC code, and every item takes the rate of its own code.':
    'हर HSN और SAC कोड का रेट GST काउंसिल तय करती है, और हर आइटम अपने कोड का रेट लेता है।',
  '{0} has given numbers already, so it keeps its name.':
    '{0} से नंबर दिए जा चुके हैं, इसलिए इसका नाम वही रहेगा।',
  'There is a series {0} already.': '{0} सीरीज़ पहले से है।',
  '{0} is over: its numbers stay as they were printed.': '{0} पूरा हो गया: उसके नंबर जैसे छपे वैसे ही रहेंगे।',
  'Numbers can be set for this year and the next one.': 'नंबर इस साल और अगले साल के रखे जा सकते हैं।',
  'A GST return with the numbers of this year is filed. A change can begin on 1 April.':
    'इस साल के नंबर GST रिटर्न में जा चुके हैं। बदलाव 1 अप्रैल से हो सकता है।',
  'That layout is made for another trade.': 'यह डिज़ाइन दूसरे काम के लिए है।',
  'That is not a picture. Choose a PNG or JPEG.': 'यह तस्वीर नहीं है। PNG या JPEG चुनें।',
  'That picture is too large even after shrinking it. Choose a smaller picture.':
    'छोटी करने पर भी यह तस्वीर बहुत बड़ी है। छोटी तस्वीर चुनें।',
  'Write something first.': 'पहले कुछ लिखें।',
  'Type a GST rate from 0 to 40.': '0 से 40 तक का GST रेट टाइप करें।',
  'Nobody with that number has signed up. Look them up again.':
    'इस नंबर से किसी का अकाउंट नहीं है। फिर से ढूँढें।',
  'Access not found': 'यह इजाज़त नहीं मिली',
  'They cannot read messages while they have no access.':
    'जब तक उन्हें इजाज़त नहीं है, वे मैसेज नहीं पढ़ सकते।',
  'This person is on your list already.': 'ये आपकी सूची में पहले से हैं।',
  'The access would be over already.': 'यह इजाज़त पहले ही खत्म हो चुकी होती।',
  'This access has changed meanwhile. Look at the list again.':
    'यह इजाज़त इस बीच बदल गई है। सूची फिर से देखें।',
  'Say why, so that they know.': 'कारण बताएँ, ताकि उन्हें पता चले।',
  'Suggestion not found': 'सुझाव नहीं मिला',
  'This item bears that GST already. There is nothing to correct.':
    'इस आइटम पर यही GST लगा है। सुधारने को कुछ नहीं है।',
  'This suggestion was decided already.': 'यह सुझाव पहले ही तय हो चुका है।',
  'This note corrects a GST rate, so it stays as it is.':
    'यह नोट GST रेट सुधारता है, इसलिए जैसा है वैसा ही रहेगा।',
  'This has no number yet. Send it first.': 'इसे अभी नंबर नहीं मिला। पहले भेजें।',
  'This server has no paper for such documents yet.': 'यह सर्वर ऐसे कागज़ अभी नहीं छापता।',
  'E-way bill not found': 'ई-वे बिल नहीं मिला',
  'Only an issued bill can travel.': 'जारी हुआ बिल ही माल के साथ जा सकता है।',
  'This bill has an e-way bill already.': 'इस बिल का ई-वे बिल पहले से है।',
  'Goods cannot move on a cancelled IRN.': 'रद्द IRN पर माल नहीं जा सकता।',
  'An e-way bill is for goods, not for services.': 'ई-वे बिल माल का होता है, सेवा का नहीं।',
  'Goods worth ₹50,000 or less need no e-way bill.':
    '₹50,000 या उससे कम के माल को ई-वे बिल नहीं चाहिए।',
  'This e-way bill was cancelled.': 'यह ई-वे बिल रद्द हो चुका है।',
  'This e-way bill is at the portal. Connect your login first.':
    'यह ई-वे बिल पोर्टल पर है। पहले अपना लॉगिन जोड़ें।',
  'These goods go by no vehicle.': 'यह माल गाड़ी से नहीं जाता।',
  'This e-way bill has expired.': 'इस ई-वे बिल का समय खत्म हो गया।',
  'It can be extended only in the 8 hours before and after its end.':
    'इसका समय खत्म होने से 8 घंटे पहले से 8 घंटे बाद तक ही बढ़ सकता है।',
  'An e-way bill can be cancelled only for 24 hours.': 'ई-वे बिल 24 घंटे तक ही रद्द हो सकता है।',
  'Cancel the e-way bill of this bill first.': 'पहले इस बिल का ई-वे बिल रद्द करें।',
  'IRN not found': 'IRN नहीं मिला',
  'Only an issued bill can be reported.': 'जारी हुआ बिल ही दर्ज हो सकता है।',
  'This bill was reported already.': 'यह बिल पहले ही दर्ज हो चुका है।',
  'This bill does not need an IRN.': 'इस बिल को IRN नहीं चाहिए।',
  'The portal takes a bill only for 30 days from its date.':
    'पोर्टल बिल को उसकी तारीख से 30 दिन तक ही लेता है।',
  'This IRN is at the portal. Connect your login to cancel it there.':
    'यह IRN पोर्टल पर है। वहाँ रद्द करने के लिए अपना लॉगिन जोड़ें।',
  'An IRN can be cancelled only for 24 hours.': 'IRN 24 घंटे तक ही रद्द हो सकता है।',
  'This bill is reported to the government. Cancel its IRN first.':
    'यह बिल सरकार के पास दर्ज है। पहले इसका IRN रद्द करें।',
  'Trip sheet not found': 'ट्रिप शीट नहीं मिली',
  'One of these e-way bills is no longer valid.': 'इनमें से एक ई-वे बिल अब मान्य नहीं है।',
  'This trip sheet was replaced already.': 'इस ट्रिप शीट की जगह नई बन चुकी है।',
  '{0} needs {1}. Switch that on first.': '{0} के लिए {1} चाहिए। पहले उसे चालू करें।',
  '{0} needs {1}. Switch {2} off first.': '{0} को {1} चाहिए। पहले {2} बंद करें।',
  'That password does not open the certificate. Check both and try again.':
    'इस पासवर्ड से सर्टिफ़िकेट नहीं खुलता। दोनों देखकर फिर कोशिश करें।',
  'This certificate has expired. Use the new one.':
    'इस सर्टिफ़िकेट की तारीख निकल गई है। नया इस्तेमाल करें।',
  'Licence not found': 'यह लाइसेंस नहीं मिला',
  'Scan not found': 'यह स्कैन नहीं मिला',
  'Choose the file first.': 'पहले फ़ाइल चुनें।',
  'This licence has no scan yet.': 'इस लाइसेंस का स्कैन अभी नहीं है।',
  'This link no longer opens. Open the scan again.': 'यह लिंक अब नहीं खुलता। स्कैन फिर से खोलें।',
  'Group not found': 'ग्रुप नहीं मिला',
  'Choose two different records.': 'दो अलग-अलग चुनें।',
  'One of them was deleted or merged already.': 'इनमें से एक पहले ही हटाया या मिलाया जा चुका है।',
  'These items are counted in different units.': 'इन आइटमों की यूनिट अलग-अलग है।',
  'Only one of these items is kept in batches.': 'इनमें से सिर्फ़ एक आइटम बैच में रखा जाता है।',
  'Only one of these items has serial numbers.': 'इनमें से सिर्फ़ एक आइटम के सीरियल नंबर हैं।',
  'Only one of these items comes in sizes or colours.': 'इनमें से सिर्फ़ एक आइटम साइज़ या रंग में आता है।',
  'Bills without a name cannot become those of one customer.':
    'बिना नाम के बिल किसी एक ग्राहक के नहीं बन सकते।',
  Bills: 'बिल',
  'Purchase bills': 'खरीद के बिल',
  'Payments to suppliers': 'सप्लायर को भुगतान',
  'Credit notes': 'क्रेडिट नोट',
  'Stock entries': 'स्टॉक की एंट्री',
  'Other entries': 'दूसरी एंट्री',
  'It becomes a customer and a supplier.': 'यह ग्राहक और सप्लायर दोनों बन जाएगा।',
  'Opening balances are added together: you owe {0}.': 'शुरुआती बाकी जुड़ जाएँगे: आपको {0} देने हैं।',
  'Opening balances are added together: they owe {0}.': 'शुरुआती बाकी जुड़ जाएँगे: उन्हें {0} देने हैं।',
  'Their GST numbers differ: new bills have {0}.': 'इनके GST नंबर अलग हैं: नए बिल में {0} रहेगा।',
  'Stock is added together: {0}.': 'स्टॉक जुड़ जाएगा: {0}।',
  'It sells at {0}, the price of the one you keep.': 'यह {0} में बिकेगा, जो रखे हुए आइटम का दाम है।',
  'Barcode {0} finds nothing any more: the one you keep has its own.':
    'बारकोड {0} से अब कुछ नहीं मिलेगा: रखे हुए आइटम का अपना बारकोड है।',
  'This entry was cancelled.': 'यह रद्द हो चुका है।',
  'Income not found': 'यह आमदनी नहीं मिली',
  'Allow AI processing first, under Menu, Privacy. Nothing was read.':
    'पहले मेनू में प्राइवेसी में AI की अनुमति दें। कुछ पढ़ा नहीं गया।',
  'No file arrived. Choose it again.': 'कोई फ़ाइल नहीं पहुँची। फिर से चुनें।',
  'Advance not found': 'एडवांस नहीं मिला',
  'An advance was taken from this customer. Make a new order for the other one.':
    'इस ग्राहक से एडवांस लिया गया है। दूसरे ग्राहक के लिए नया ऑर्डर बनाएँ।',
  'Sales order not found': 'सेल्स ऑर्डर नहीं मिला',
  'This order has no bill yet.': 'इस ऑर्डर का अभी बिल नहीं बना।',
  'This order is cancelled.': 'यह ऑर्डर रद्द है।',
  'Voucher not found': 'वाउचर नहीं मिला',
  'Restore not found': 'यह बैकअप वापसी नहीं मिली',
  'Look at this snapshot again before you restore it.': 'वापस लाने से पहले इस स्नैपशॉट को फिर देखें।',
  'That took too long. Look at this snapshot again.': 'बहुत देर हो गई। इस स्नैपशॉट को फिर देखें।',
  'Verify the e-mail address of your account first.': 'पहले अपने अकाउंट का ईमेल वेरिफ़ाई करें।',
  'Google Drive is not connected to this shop.': 'इस दुकान से Google Drive जुड़ा नहीं है।',
  'Backup file not found': 'बैकअप फ़ाइल नहीं मिली',
  'That file is damaged or is no backup.': 'वह फ़ाइल खराब है या बैकअप नहीं है।',
  'Snapshot not found': 'स्नैपशॉट नहीं मिला',
  'That is not your password.': 'यह आपका पासवर्ड नहीं है।',
  'Add an e-mail address to your account first.': 'पहले अपने अकाउंट में ईमेल जोड़ें।',
  'Your account has no password, so a code was sent to you. Type the code here instead.':
    'आपके अकाउंट का पासवर्ड नहीं है, इसलिए आपको एक कोड भेजा है। उसकी जगह यहाँ कोड डालें।',
  'Export not found': 'डेटा की फ़ाइल नहीं मिली',
  'Your account has no e-mail address. Ask customer support.':
    'आपके अकाउंट में ईमेल नहीं है। कस्टमर सपोर्ट से कहें।',
  'Only support can do this.': 'यह सिर्फ़ सपोर्ट कर सकता है।',
  'That is not the name of this business.': 'यह इस बिज़नेस का नाम नहीं है।',
  'Archive not found': 'आर्काइव नहीं मिला',
  'This business was brought back already.': 'यह बिज़नेस पहले ही वापस आ चुका है।',
  'Nobody has asked for this business.': 'यह बिज़नेस किसी ने वापस नहीं माँगा है।',
  'You are the only owner of a business. Delete its business data first, or make another team member an owner.':
    'आप एक बिज़नेस के अकेले मालिक हैं। पहले उसका डेटा हटाएँ, या टीम में किसी और को मालिक बनाएँ।',
  'This business was deleted.': 'यह बिज़नेस हटा दिया गया है।',
  'This bill has {0} debit note(s) raised against it.':
    'इस बिल पर माल वापसी के {0} डेबिट नोट बने हैं, इसलिए इसे वापस नहीं लिया जा सकता।',
  'Take the goods of this bill into stock first.': 'पहले इस बिल का माल स्टॉक में लें।',
  'This bill has no such line.': 'इस बिल में ऐसी कोई लाइन नहीं है।',
  'Only {0} of "{1}" can still go back.': '"{1}" में से अब केवल {0} वापस भेजा जा सकता है।',
  'Only {0} of "{1}" is still in stock.': '"{1}" अब केवल {0} स्टॉक में है।',
  'Choose the serial numbers that go back. They must still be in stock, one for each piece.':
    'जो पीस वापस जा रहे हैं उनके सीरियल नंबर चुनें: हर पीस का एक, और वह स्टॉक में हो।',
  'This bill has no interest to charge.': 'इस बिल पर लगाने लायक ब्याज नहीं है।',
  'This bill has a payment, a note or an e-invoice. Book a correction instead.':
    'इस बिल पर भुगतान, नोट या ई-इनवॉइस है। इसकी जगह सुधार का नोट बनाएँ।',
  'Two columns are "{0}". Set one of them to Skip.': 'दो कॉलम "{0}" हैं। उनमें से एक छोड़ दें।',
  'Still need a column for: {0}': 'इनके लिए कॉलम चाहिए: {0}',
  'Choose a file first.': 'पहले फ़ाइल चुनें।',
  'This file has no such column. Choose it again.': 'इस फ़ाइल में ऐसा कॉलम नहीं है। फ़ाइल फिर से चुनें।',
  'This file has come in already.': 'यह फ़ाइल आ चुकी है।',
  'The shop has changed since. Check the rows again.': 'तब से दुकान में कुछ बदला है। लाइनें फिर जाँचें।',
  'That file has no rows under its headings.': 'उस फ़ाइल में शीर्षक के नीचे कोई लाइन नहीं है।',
  'Import not found': 'यह लिस्ट नहीं मिली',
  'Nothing of this file has come in.': 'इस फ़ाइल से कुछ नहीं आया है।',
  'An import can be undone for 7 days. This one is older.':
    'लाई गई लिस्ट 7 दिन तक वापस ली जा सकती है। यह उससे पुरानी है।',
  'Could not read the amount "{0}"': 'रकम "{0}" पढ़ी नहीं जा सकी',
  '"{0}" is not a whole number': '"{0}" पूरा अंक नहीं है',
  'Could not read the quantity "{0}"': 'मात्रा "{0}" पढ़ी नहीं जा सकी',
  '"{0}" is neither yes nor no': '"{0}" न हाँ है, न नहीं',
  'Could not read the expiry date "{0}"': 'एक्सपायरी की तारीख "{0}" पढ़ी नहीं जा सकी',
  '"{0}" is none of these: {1}': '"{0}" इनमें से नहीं है: {1}',
  'There is no state "{0}"': '"{0}" नाम का कोई राज्य नहीं है',
  'GSTIN "{0}" is not valid': 'GSTIN "{0}" सही नहीं है',
  '"{0}" is not an e-mail address': '"{0}" ई-मेल पता नहीं है',
  'PAN "{0}" is not valid': 'PAN "{0}" सही नहीं है',
  'No HSN code': 'HSN कोड नहीं है',
  '"{0}" is neither a customer nor a supplier': '"{0}" न ग्राहक है, न सप्लायर',
  'GST notice not found': 'GST सूचना नहीं मिली',
  'This note has no number yet. Issue it first.': 'इस नोट का नंबर अभी नहीं बना। पहले इसे जारी करें।',
  'The bank has not paid this cheque yet. Mark it as cleared in Cash & Bank, then give money back.':
    'बैंक ने अभी इस चेक का भुगतान नहीं किया है। पहले "नकद और बैंक" में इसे क्लियर करें, फिर पैसे लौटाएँ।',
  'Return {0} from its purchase bill: its serial numbers are chosen there.':
    '{0} को उसके खरीद बिल से वापस भेजें: सीरियल नंबर वहीं चुने जाते हैं।',
  'The return of {0} is drafted already.': '{0} की माल वापसी का ड्राफ़्ट पहले से बना है।',
  'Only {0} of {1} can still go back on its purchase bills.':
    '{1} में से केवल {0} उसके खरीद बिलों पर वापस जा सकता है।',
  'No purchase bill is left on which {0} can go back.':
    '{0} को वापस भेजने के लिए कोई खरीद बिल बाकी नहीं है।',
  'The GST rate of this item was corrected after this note, so the note stays as it is.':
    'इस नोट के बाद इस आइटम का GST रेट सुधारा गया, इसलिए यह नोट जैसा है वैसा ही रहेगा।',
  'This item was sold without GST, so it has no rate to correct.':
    'यह आइटम बिना GST के बिका था, इसलिए इसमें सुधारने को कोई रेट नहीं है।',
  'Your accountant suggests another rate now. Read that first.':
    'आपके अकाउंटेंट ने अब दूसरा रेट सुझाया है। पहले उसे पढ़ें।',
  '"{0}" may not be sold below its lowest price. Ask the owner or a manager.':
    '"{0}" को सबसे कम दाम से नीचे नहीं बेच सकते। मालिक या मैनेजर से पूछें।',
  'The shop has no such report.': 'दुकान की ऐसी कोई रिपोर्ट नहीं है।',
  'Their phone numbers differ: messages go to {0}, not to {1}.':
    'इनके फ़ोन नंबर अलग हैं: मैसेज {0} पर जाएँगे, {1} पर नहीं।',
  'Question not found': 'सवाल नहीं मिला',
  'This question is closed. Ask a new one.': 'यह सवाल बंद है। नया पूछें।',
  '{0} is to pay {1}': '{0} से {1} लेने हैं',
  'Bill {0} is due on {1}.': 'बिल {0} की तारीख {1} है।',
  'You owe {0} to {1}': '{1} को {0} देने हैं',
  '{0} is running low': '{0} कम हो रहा है',
  'It is below its reorder level.': 'स्टॉक रीऑर्डर लेवल से नीचे है।',
  '{0} return is late': '{0} रिटर्न में देर हो गई',
  '{0} return is due soon': '{0} रिटर्न जल्द भरना है',
  '{0} payment is late': '{0} के भुगतान में देर हो गई',
  '{0} payment is due soon': '{0} का भुगतान जल्द करना है',
  '{0}: the last day is {1}.': '{0}: आखिरी दिन {1} है।',
  'GST rates change': 'GST रेट बदल रहे हैं',
  'From {0} on, for {1} of your items.': '{0} से, आपके {1} आइटम पर।',
  '{0} joined your shop': '{0} आपकी दुकान से जुड़े',
  'You can change what they may do under Team.': 'वे क्या कर सकते हैं, यह टीम में बदल सकते हैं।',
  'That is not in stock any more.': 'यह अब स्टॉक में नहीं है।',
  'Request not found': 'माँग नहीं मिली',
  'This request is resolved already.': 'यह माँग पहले ही पूरी हो चुकी है।',
  'Say who it is about, and what they want.': 'लिखें कि किसके बारे में है, और वे क्या चाहते हैं।',
  'Requests that wait': 'बाकी माँगें',
  'The oldest was raised on {0}.': 'सबसे पुरानी {0} को लिखी गई।',
  'Requests that have waited longer than the law allows, 90 days: {0}.':
    'जो माँगें कानून के 90 दिन से ज़्यादा से बाकी हैं: {0}।',
  'Requests that wait for an answer: {0}.': 'जिन माँगों का जवाब बाकी है: {0}।',
  'Requests answered': 'पूरी हुई माँगें',
  'People who agreed to the privacy notice': 'जिन्होंने प्राइवेसी नोटिस मान लिया',
  'Version {0} of the notice': 'नोटिस का वर्शन {0}',
  'Have not agreed to the privacy notice yet, under Menu, Privacy: {0}.':
    'मेनू, प्राइवेसी में नोटिस अभी नहीं माना: {0}।',
  'People who see every customer': 'जिन्हें सारे ग्राहक दिखते हैं',
  'People who can open the shop': 'जो दुकान खोल सकते हैं',
  'Seen in the last 90 days': 'पिछले 90 दिनों में दिखे',
  'Not seen for 90 days, but can still open the shop: {0}.':
    '90 दिनों से नहीं दिखे, पर दुकान अब भी खोल सकते हैं: {0}।',
  'Owner and admins with two-step login': 'टू-स्टेप लॉगिन वाले मालिक और एडमिन',
  'Can change everything, but have no two-step login: {0}.':
    'सब कुछ बदल सकते हैं, पर टू-स्टेप लॉगिन बंद है: {0}।',
  'Refused sign-ins': 'नहीं हुए साइन इन',
  'In the last 30 days': 'पिछले 30 दिनों में',
  'Somebody kept trying wrong passwords this week. The log below says on whose account.':
    'इस हफ़्ते कोई बार-बार गलत पासवर्ड डालता रहा। किसके अकाउंट पर, यह नीचे के लॉग में है।',
  'People who may download lists': 'जो लिस्ट डाउनलोड कर सकते हैं',
  'Changes of people and rights': 'लोगों और अधिकारों के बदलाव',
  'Copies of the data taken': 'डेटा की ली गई कॉपियाँ',
  'This order was cancelled.': 'यह ऑर्डर रद्द हो चुका है।',
  'The server cannot read photos now. The paper is not to blame: try again, or write it by hand.':
    'सर्वर अभी फ़ोटो नहीं पढ़ पा रहा। कागज़ में कोई कमी नहीं: फिर कोशिश करें, या हाथ से लिखें।',
  'This move is recorded already. If there was a second one that day, write a reference of its own.':
    'यह पैसा भेजना पहले से दर्ज है। उस दिन दूसरी बार भी भेजा था, तो उसका अलग रेफ़रेंस लिखें।',
  'This was changed on another device since you opened it. Look at it as it is now.':
    'आपके खोलने के बाद इसे दूसरे डिवाइस पर बदला गया है। अभी जैसा है, देख लें।',
  'The IRN of this bill was cancelled, and the portal takes no number twice. Cancel this bill and make a new one.':
    'इस बिल का IRN रद्द हो चुका है, और पोर्टल एक नंबर दो बार नहीं लेता। यह बिल रद्द करके नया बनाएं।',
  'Lot not found': 'लॉट नहीं मिला',
  'Photo not found': 'फ़ोटो नहीं मिली',
  'Sale not found': 'बिक्री नहीं मिली',
  'Every sale of this buyer on that day is billed already':
    'उस दिन की इस खरीदार की हर बिक्री का बिल बन चुका है',
  'A bill cannot be dated before the day of its sales':
    'बिल की तारीख बिक्री के दिन से पहले की नहीं हो सकती',
  'This buyer may not take more on credit. Write why you bill him.':
    'यह खरीदार और उधार नहीं ले सकता। फिर भी बिल क्यों बना रहे हैं, लिखें।',
  'This sale is cancelled already': 'यह बिक्री पहले ही रद्द है',
  'This sale is on bill {0}: put it right with a credit note':
    'यह बिक्री बिल {0} में है: इसे क्रेडिट नोट से ठीक करें',
  'Nothing of this lot is left to sell': 'इस लॉट में बेचने को कुछ नहीं बचा',
  'The sale day cannot be before the day the lot arrived':
    'बिक्री का दिन लॉट आने के दिन से पहले नहीं हो सकता',
  'This bill is made of auction sales. Put it right with a credit note.':
    'यह बिल नीलामी की बिक्री से बना है। इसे क्रेडिट नोट से ठीक करें।',
  'Some of these lots are no longer waiting for a patti. Go back and open it again.':
    'इनमें से कुछ लॉट अब पट्टी के लिए बाकी नहीं हैं। वापस जाकर फिर खोलें।',
  'Choose the day of the patti.': 'पट्टी की तारीख चुनें।',
  'The day of the patti is still to come.': 'पट्टी की तारीख अभी आई नहीं है।',
  'Some of it was sold after the day of the patti. Choose a later day.':
    'कुछ माल पट्टी की तारीख के बाद बिका है। बाद की तारीख चुनें।',
  'The deductions are more than what the lots sold for.': 'कटौती बिक्री की रकम से ज़्यादा है।',
  'Only {0} of advances is left to recover.': 'एडवांस के सिर्फ़ {0} वसूलना बाकी हैं।',
  'This patti leaves only {0} to take an advance from.':
    'इस पट्टी में एडवांस काटने के लिए सिर्फ़ {0} बचते हैं।',
  'Choose the day on which it was paid.': 'भुगतान की तारीख चुनें।',
  'Credit not found': 'यह क्रेडिट नहीं मिला',
  'A patti has taken this advance back, or a part of it. Cancel that patti first.':
    'यह एडवांस, या इसका कुछ हिस्सा, एक पट्टी में कट चुका है। पहले वह पट्टी रद्द करें।',
  'Nothing of his earlier balance is still to pay.': 'पहले का कुछ देना बाकी नहीं है।',
  'Patti not found': 'यह पट्टी नहीं मिली',
  'The farmer was paid on this patti. Cancel that payment in the expenses first.':
    'इस पट्टी पर किसान को भुगतान हो चुका है। पहले खर्च में वह भुगतान रद्द करें।',
  'This patti is cancelled.': 'यह पट्टी रद्द है।',
  'Only {0} is still to pay on this patti.': 'इस पट्टी पर सिर्फ़ {0} देना बाकी है।',
  'This patti is paid in full.': 'इस पट्टी का पूरा भुगतान हो गया है।',
  'Type the month as YYYY-MM, like 2026-04': 'महीना YYYY-MM में लिखें, जैसे 2026-04',
  'No patti is waiting to be paid by bank': 'बैंक से चुकाने को कोई पट्टी बाकी नहीं',
  'The first day is after the last one.': 'पहला दिन आखिरी दिन के बाद है।',
  'Only an issued credit note can be passed on to the farmers.':
    'सिर्फ़ जारी किया हुआ क्रेडिट नोट किसानों को दिया जा सकता है।',
  'This credit note gives back no produce, so no farmer bears any of it.':
    'इस क्रेडिट नोट में कोई उपज वापस नहीं है, इसलिए किसी किसान पर कुछ नहीं आता।',
  'Patti {0} has taken this credit off what a farmer got. Cancel that patti first.':
    'पट्टी {0} में यह क्रेडिट किसान की रकम से कट चुका है। पहले वह पट्टी रद्द करें।',
  'Branch not found': 'यह शाखा नहीं मिली',
  'Another branch has this code.': 'यह कोड किसी दूसरी शाखा का है।',
  'This branch has numbered lorry receipts, so it keeps its code.':
    'इस शाखा ने बिल्टियों को नंबर दिए हैं, इसलिए इसका कोड वही रहेगा।',
  'Lorry receipt not found': 'यह बिल्टी नहीं मिली',
  'The number of this lorry receipt belongs to another financial year. Cancel it and write a new one.':
    'इस बिल्टी का नंबर दूसरे वित्त वर्ष का है। इसे रद्द करके नई बिल्टी बनाएँ।',
  'This lorry receipt is not delivered yet.': 'इस बिल्टी का माल अभी पहुँचा नहीं है।',
  'Claim not found': 'यह क्लेम नहीं मिला',
  'This claim is closed already.': 'यह क्लेम पहले ही निपट चुका है।',
  'Hire bill not found': 'गाड़ी भाड़े का यह बिल नहीं मिला',
  'This lorry receipt is not on an open trip of yours.': 'यह बिल्टी आपकी किसी चालू ट्रिप पर नहीं है।',
  'This is your own lorry. A hire bill is for a hired one.':
    'यह आपकी अपनी गाड़ी है। यह बिल भाड़े की गाड़ी का होता है।',
  'That trip was run by another vehicle.': 'वह ट्रिप किसी दूसरी गाड़ी की है।',
  'This hire bill is cancelled.': 'गाड़ी भाड़े का यह बिल रद्द है।',
  'This is paid already.': 'यह पहले ही चुकाया जा चुका है।',
  'Pay the advance first.': 'पहले एडवांस चुकाएँ।',
  'Some of this hire is paid. Cancel its expense first.':
    'इस भाड़े में से कुछ चुकाया जा चुका है। पहले उसका खर्च रद्द करें।',
  'A lorry receipt was booked from this request already.': 'इस पिक-अप की बिल्टी बन चुकी है।',
  'This request is cancelled.': 'यह पिक-अप रद्द है।',
  'Choose who sends the goods and who receives them.': 'माल भेजने वाला और पाने वाला चुनें।',
  'The driver of this trip is settled already.': 'इस ट्रिप के ड्राइवर का हिसाब हो चुका है।',
  'Choose a driver for this trip first.': 'पहले इस ट्रिप का ड्राइवर चुनें।',
  'No line names the columns date, vehicle, amount and litres. Paste the statement with its headings.':
    'किसी लाइन में तारीख, गाड़ी, रकम और लीटर के कॉलम के नाम नहीं हैं। स्टेटमेंट उसकी हेडिंग के साथ पेस्ट करें।',
  'No line names the columns date, vehicle and amount. Paste the statement with its headings.':
    'किसी लाइन में तारीख, गाड़ी और रकम के कॉलम के नाम नहीं हैं। स्टेटमेंट उसकी हेडिंग के साथ पेस्ट करें।',
  'Collection not found': 'यह रकम नहीं मिली',
  'This lorry receipt is not booked "To pay".': 'यह बिल्टी "टू-पे" नहीं है।',
  'Nothing is due on this lorry receipt.': 'इस बिल्टी पर कुछ बाकी नहीं है।',
  'Trip not found': 'यह ट्रिप नहीं मिली',
  'This trip is closed. Open it again first.': 'यह ट्रिप पूरी हो चुकी है। पहले इसे फिर चालू करें।',
  'This driver holds an advance for the trip. Settle him, or cancel the advance first.':
    'इस ड्राइवर के पास ट्रिप का एडवांस है। पहले उसका हिसाब करें, या एडवांस रद्द करें।',
  'A trip ends between the day on which it began and today.':
    'ट्रिप अपने शुरू होने के दिन से आज तक ही पूरी हो सकती है।',
  'Lorry receipt {0} is cancelled.': 'बिल्टी {0} रद्द है।',
  'Lorry receipt {0} is on trip {1} already.': 'बिल्टी {0} पहले से ट्रिप {1} पर है।',
  'Entry not found': 'यह एंट्री नहीं मिली',
  'Write how many litres were filled.': 'कितने लीटर भरे, यह लिखें।',
  'Driver not found': 'यह ड्राइवर नहीं मिला',
  'This vehicle is on your list already.': 'यह गाड़ी आपकी सूची में पहले से है।',
  'Another driver has this phone number.': 'यह फ़ोन नंबर किसी दूसरे ड्राइवर का है।',
  '{0} is on a freight bill already.': '{0} पहले से एक भाड़ा बिल में है।',
  'A freight bill is for one party. Pick the lorry receipts of one party.':
    'भाड़ा बिल एक ही पार्टी का होता है। एक ही पार्टी की बिल्टियाँ चुनें।',
  'On some of these lorry receipts the party pays the GST, on others you do. Make a freight bill for each.':
    'इनमें से कुछ बिल्टियों का GST पार्टी भरती है, कुछ का आप। दोनों के अलग भाड़ा बिल बनाएँ।',
  'Pick at least one lorry receipt.': 'कम से कम एक बिल्टी चुनें।',
  'One freight bill takes at most 150 lorry receipts.':
    'एक भाड़ा बिल में ज़्यादा से ज़्यादा 150 बिल्टियाँ आती हैं।',
  'No open lorry receipt is on this truck.': 'इस ट्रक पर कोई खुली बिल्टी नहीं है।',
  'The last day of the scheme is before its first.': 'स्कीम का आखिरी दिन पहले दिन से पहले का है।',
  'Money has come in for this scheme, so it stays on record.':
    'इस स्कीम का पैसा आ चुका है, इसलिए यह रिकॉर्ड में रहेगी।',
  'Write what the old item is.': 'लिखें कि पुराना आइटम क्या है।',
  'Type the purity, like 22K or 916.': 'शुद्धता लिखें, जैसे 22K या 916।',
  'Type the weight in grams, like 10.250.': 'वज़न ग्राम में लिखें, जैसे 10.250।',
  'Type the amount in rupees, like 1500 or 1500.50.': 'रकम रुपये में लिखें, जैसे 1500 या 1500.50।',
  'Type an amount above zero in rupees, like 1500 or 1500.50.':
    'शून्य से ज़्यादा रकम रुपये में लिखें, जैसे 1500 या 1500.50।',
  'Type a percent from 0 to 100, like 7.5.': '0 से 100 तक प्रतिशत लिखें, जैसे 7.5।',
  'Type the day as year-month-day, like 2026-11-20.': 'तारीख साल-महीना-दिन में लिखें, जैसे 2026-11-20।',
  'This entry is void: its bill was cancelled or changed.':
    'यह एंट्री रद्द है: इसका बिल रद्द हुआ या बदला गया।',
  'Only gold, silver and platinum can be melted.': 'सिर्फ़ सोना, चाँदी और प्लैटिनम गलाए जा सकते हैं।',
  'The melt loss cannot be more than the weight taken in.':
    'गलाई में घटा वज़न आए वज़न से ज़्यादा नहीं हो सकता।',
  'That is more than the shop owes for it: {0}.': 'यह उससे ज़्यादा है जो दुकान को देना है: {0}।',
  'This came with a bill. Change or cancel the bill instead.':
    'यह बिल के साथ आया है। इसकी जगह बिल बदलें या रद्द करें।',
  'Type the chassis number.': 'चेसिस नंबर लिखें।',
  'Type who sold the vehicle.': 'लिखें कि गाड़ी किसने बेची।',
  'That day has not come yet: type the day it was bought.':
    'वह दिन अभी नहीं आया: खरीद की तारीख लिखें।',
  'Check the year in which the vehicle was made.': 'देखें कि गाड़ी किस साल बनी थी।',
  'A vehicle with this chassis number is in stock.': 'इस चेसिस नंबर की गाड़ी स्टॉक में है।',
  'It is sold already, on bill {0}.': 'यह बिल {0} पर बिक चुकी है।',
  'Old item not found': 'पुराना आइटम नहीं मिला',
  'Used vehicle not found': 'पुरानी गाड़ी नहीं मिली',
  'Discount not found': 'छूट नहीं मिली',
  'The booking day has not come yet.': 'बुकिंग का दिन अभी नहीं आया।',
  'The delivery is expected before the booking.': 'डिलीवरी की तारीख बुकिंग से पहले की है।',
  'There is a booking for this enquiry already.': 'इस पूछताछ की बुकिंग हो चुकी है।',
  'This booking is cancelled: its amount stays as it was.': 'यह बुकिंग रद्द है: इसकी रकम वैसी ही रहेगी।',
  'The financer has paid more than that already.': 'फाइनेंसर इससे ज़्यादा दे चुका है।',
  'Write why the booking is cancelled.': 'लिखें कि बुकिंग क्यों रद्द हुई।',
  'This booking is cancelled: no loan is paid out for it.': 'यह बुकिंग रद्द है: इसका लोन नहीं मिलता।',
  'That is more than the financer still owes. Check the loan.':
    'यह फाइनेंसर की बाकी रकम से ज़्यादा है। लोन देखें।',
  'There is no such paper.': 'ऐसा कोई कागज़ नहीं है।',
  'The day of the enquiry has not come yet.': 'पूछताछ का दिन अभी नहीं आया।',
  'Write why the enquiry was lost.': 'लिखें कि ग्राहक ने क्यों नहीं ली।',
  'Booking not found': 'बुकिंग नहीं मिली',
  'Enquiry not found': 'पूछताछ नहीं मिली',
  'There is no bill {0}.': 'बिल {0} नहीं है।',
  'A vehicle can be allotted to a booking that has none yet.':
    'गाड़ी उसी बुकिंग को दी जा सकती है जिसकी अभी गाड़ी तय नहीं।',
  '{0} is allotted to {1} already.': '{0} पहले से {1} के लिए तय है।',
  'This booking has no vehicle that could be released.': 'इस बुकिंग की कोई गाड़ी तय नहीं है।',
  'That step comes later: allot a vehicle, inspect it, then deliver.':
    'यह काम बाद में आता है: पहले गाड़ी तय करें, जाँचें, फिर डिलीवरी दें।',
  'Tick everything on the inspection list first.': 'पहले जाँच सूची में सब पर टिक करें।',
  'The vehicle is delivered. Take it back with a credit note.':
    'गाड़ी की डिलीवरी हो चुकी है। उसे क्रेडिट नोट से वापस लें।',
  'Doctor not found': 'डॉक्टर नहीं मिला',
  '{0} is on your doctor list already.': '{0} आपकी डॉक्टर सूची में पहले से हैं।',
  'Refill not found': 'रिफ़िल नहीं मिली',
  'This refill is not due any more: the medicine was bought or returned.':
    'यह रिफ़िल अब बाकी नहीं है: दवा खरीद ली गई या वापस आ गई।',
  'This return was not issued, so no credit is due for it.':
    'यह माल वापसी जारी नहीं हुई, इसलिए इस पर कोई क्रेडिट नहीं बनता।',
  'Only {0} is still to come for this return.': 'इस माल वापसी के सिर्फ़ {0} आने बाकी हैं।',
  'Payout not found': 'भुगतान नहीं मिला',
  'Rate not found': 'रेट नहीं मिला',
  'Only {0} of commission is due to {1}.': '{1} का सिर्फ़ {0} कमीशन बाकी है।',
  'A claim for this serial number is with the company already.':
    'इस सीरियल नंबर का क्लेम कंपनी के पास पहले से है।',
  'This value was taken off its bill already.': 'यह कीमत बिल में से पहले ही घट चुकी है।',
  'There is no purchase bill for this part, so no debit note can refer to one.':
    'इस पार्ट का कोई खरीद बिल नहीं है, इसलिए डेबिट नोट नहीं बन सकता।',
  'This entry has no bill, or no value that could be taken off one.':
    'इस एंट्री का बिल या कीमत नहीं है जो घटाई जा सके।',
  'The bill names an old item of its own. Take that as payment on the bill.':
    'बिल में पुराना आइटम पहले से लिखा है। उसे बिल पर भुगतान की तरह लें।',
  'This is money to a farmer: his patti and his account count on it. Cancel it here, and record it again on the mandi desk.':
    'यह किसान को दिया पैसा है: उनकी पट्टी और खाता इस पर चलते हैं। इसे यहाँ रद्द करें, और मंडी में फिर लिखें।',
  'The Workshop section is switched off.': 'वर्कशॉप हिस्सा बंद है।',
  'This medicine needs a prescription. Sell it on a new bill, with its patient and doctor.':
    'यह दवा डॉक्टर के पर्चे पर ही बिकती है। इसे मरीज़ और डॉक्टर के नाम के साथ नए बिल पर बेचें।',
  'A register needs all bills of the shop, and you see only your own. Ask the shop owner.':
    'रजिस्टर में दुकान के सभी बिल चाहिए, और आपको सिर्फ़ अपने दिखते हैं। दुकान के मालिक से पूछें।',
  'Freight was collected for this lorry receipt at its destination, so it was not paid at booking.':
    'इस बिल्टी का भाड़ा पहुँचने की जगह पर लिया गया है, इसलिए यह बुकिंग पर चुकाया हुआ नहीं हो सकता।',
  'The LR cannot be dated after the goods have left.':
    'बिल्टी की तारीख माल निकलने के बाद की नहीं हो सकती।',
  'These goods were handed over in different states. Make a freight bill for each state.':
    'यह माल अलग-अलग राज्यों में सौंपा गया था। हर राज्य का भाड़ा बिल अलग बनाएँ।',
  'This is a commission that was set against the khata. Cancel it here, and pay it again on the commission desk.':
    'यह कमीशन खाते में एडजस्ट किया गया था। इसे यहाँ रद्द करें और कमीशन डेस्क पर फिर से चुकाएँ।',
  '{0} was paid out for the old item on this bill. Take it back first, and say so in the old items register.':
    'इस बिल के पुराने आइटम के लिए {0} दिए जा चुके हैं। पहले वे वापस लें और पुराने आइटम के रजिस्टर में लिखें।',
  'Check the km reading.': 'किलोमीटर रीडिंग जाँचें।',
  'Only {0} is held.': 'सिर्फ़ {0} जमा है।',
  'This money is held for one thing, such as a deposit. Use it or give it back where it was taken.':
    'यह पैसा एक ही काम के लिए जमा है, जैसे डिपॉज़िट। इसे वहीं लगाएँ या लौटाएँ जहाँ यह लिया गया था।',
}
