/**
 * Gives the Hindi wording for the loan screens under the same English keys as the Gujarati map, so
 * a sentence added or reworded in one needs the same change in the other. Values move placeholders
 * to suit Hindi order: in "Undo the payment of {0} on {1}?" the day, {1}, comes before the amount,
 * {0}. Singular and plural are separate keys where the English differs, as with 1 running loan and
 * {0} running loans. In fromServer the log phrases begin with "ने", which follows the doer's name,
 * so they read properly only after a name and not alone.
 */
export const hi: Readonly<Record<string, string>> = {
  '{0} of {1} is not entered yet': '{1} की {0} की किस्त अभी नहीं लिखी',
  'Instalments already paid': 'अब तक भरी हुई किस्तें',
  'Type a number from 0 to {0}: so many have fallen due.':
    '0 से {0} तक लिखें: इतनी किस्तों की तारीख आ चुकी है।',
  'Is one of them under Expenses already? Cancel it there, or it counts twice.':
    'क्या इनमें से कोई “खर्चे” में पहले से है? उसे वहाँ रद्द करें, नहीं तो वह दो बार गिनी जाएगी।',
  'Instalments already paid: {0}, the last of them on {1}.':
    'अब तक भरी हुई किस्तें: {0}, आखिरी {1} को।',
  LENDER: 'किससे लिया',
  'e.g. SBI, Bajaj Finance': 'जैसे SBI, बजाज फ़ाइनेंस',
  KIND: 'किस तरह का',
  'AMOUNT BORROWED, ₹': 'कितना लिया, ₹',
  'Type the amount like 500000.': 'रकम ऐसे लिखें: 500000।',
  'INTEREST, % A YEAR': 'ब्याज, % सालाना',
  'A rate like 12 or 12.5 — up to two decimals.': 'रेट ऐसे लिखें: 12 या 12.5।',
  'TERM, MONTHS': 'कितने महीने',
  'Whole months, 1 to 480.': 'पूरे महीने, 1 से 480।',
  'START DATE (YYYY-MM-DD)': 'शुरू की तारीख (YYYY-MM-DD)',
  'Write the date as 2026-04-01.': 'तारीख 2026-04-01 की तरह लिखें।',
  'LAST 4 DIGITS OF LOAN A/C (OPTIONAL)': 'लोन खाते के आखिरी 4 अंक (ज़रूरी नहीं)',
  'LAST 4 DIGITS OF LOAN A/C': 'लोन खाते के आखिरी 4 अंक',
  'Exactly four digits.': 'पूरे चार अंक।',
  'The money came to me in cash': 'पैसा मुझे नकद मिला',
  'Record {0} from {1} at {2} a year for {3} months, starting {4}? The amount, rate, term and start date can NEVER be changed after this.':
    '{1} से {0}, {2} सालाना, {3} महीने के लिए, {4} से — दर्ज करें? इसके बाद रकम, रेट, महीने और शुरू की तारीख कभी नहीं बदली जा सकती।',
  'Record loan': 'लोन दर्ज करें',
  'add loans': 'लोन जोड़ना',
  "Record this month's instalment": 'इस महीने की किस्त दर्ज करें',
  'RECORD AN INSTALMENT': 'किस्त दर्ज करें',
  'Orvanta works out how much of this pays interest and how much comes off what you owe, then tells you. Recording the same payment twice by mistake is ignored.':
    'Orvanta बताता है कि इसमें से कितना ब्याज में गया और कितना लोन से घटा। वही भुगतान गलती से दो बार दर्ज हो तो दूसरा नहीं गिना जाता।',
  'Pay a lump sum off the principal': 'मूलधन में एक साथ रकम दें',
  'PAY A LUMP SUM OFF THE PRINCIPAL': 'मूलधन में एक साथ रकम दें',
  "All of a lump sum comes off what you owe — the month's interest is collected by the instalment. Recording the same payment twice by mistake is ignored.":
    'एक साथ दी पूरी रकम लोन से घटती है — महीने का ब्याज किस्त में जाता है। वही भुगतान गलती से दो बार दर्ज हो तो दूसरा नहीं गिना जाता।',
  'record loan payments': 'लोन का भुगतान दर्ज करना',
  'Amount paid, in rupees': 'कितना दिया, रुपये में',
  'Enter the amount like 16725 or 16725.50.': 'रकम ऐसे लिखें: 16725 या 16725.50।',
  'Paid on — YYYY-MM-DD': 'किस दिन दिया — YYYY-MM-DD',
  'Use the form 2026-08-05.': 'ऐसे लिखें: 2026-08-05।',
  'I paid it in cash': 'मैंने नकद दिया',
  'This payment was already recorded — nothing was paid twice.':
    'यह भुगतान पहले ही दर्ज है — कुछ दो बार नहीं गया।',
  'Recorded. {0} came off what you owe, and {1} was interest.':
    'दर्ज हुआ। {0} लोन से घटा, और {1} ब्याज था।',
  'Recorded. {0} came off what you owe.': 'दर्ज हुआ। {0} लोन से घटा।',
  'Your account cannot change loans. Ask the owner.': 'आप लोन नहीं बदल सकते। मालिक से कहें।',
  NOTES: 'नोट',
  'Fully repaid — nothing left on this one': 'पूरा चुका दिया — कुछ बाकी नहीं',
  'The last instalment date has gone by': 'आखिरी किस्त की तारीख निकल गई',
  '{0} a year': '{0} सालाना',
  'What you owe is worked out from your repayments each time you look, so it needs a connection. There is no stored figure to show you offline.':
    'कितना बाकी है, यह हर बार आपके भुगतानों से बनता है, इसलिए इंटरनेट चाहिए। ऑफ़लाइन दिखाने को कोई रकम रखी नहीं है।',
  'Add a loan': 'लोन जोड़ें',
  '{0} added. The instalment works out to {1} a month.': '{0} जोड़ा गया। किस्त {1} महीना बनती है।',
  'No loans recorded': 'कोई लोन दर्ज नहीं',
  'Add a loan off the sanction letter, and this screen will keep track of what is left and when the next instalment is due.':
    'मंज़ूरी के कागज़ से लोन जोड़ें; कितना बाकी है और अगली किस्त कब है, यहाँ दिखेगा।',
  'MONEY YOU STILL OWE': 'जो अभी देना बाकी है',
  'Principal left on 1 running loan. Interest is charged as you pay, so it is not counted here.':
    '1 चालू लोन का बाकी मूलधन। ब्याज भुगतान के समय लगता है, इसलिए यहाँ नहीं गिना।',
  'Principal left on {0} running loans. Interest is charged as you pay, so it is not counted here.':
    '{0} चालू लोन का बाकी मूलधन। ब्याज भुगतान के समय लगता है, इसलिए यहाँ नहीं गिना।',
  SETTLED: 'पूरे हुए',
  "A loan's amount, rate and term can never be changed once it is saved — every repayment already recorded was split using them — so check them against the sanction letter before you save.":
    'लोन सेव होने के बाद उसकी रकम, रेट और महीने कभी नहीं बदलते — हर भुगतान इन्हीं से बाँटा जाता है। सेव करने से पहले मंज़ूरी के कागज़ से मिला लें।',
  'Cash & Bank is switched off': 'नकद और बैंक बंद है',
  'Loans sit inside the Cash & Bank module. The owner can switch it on.':
    'लोन "नकद और बैंक" में हैं। मालिक इसे चालू कर सकते हैं।',
  'You do not have access to loans': 'आप लोन नहीं देख सकते',
  'Loans are part of Cash & Bank. Ask the owner or your admin to give you access — nothing has gone wrong.':
    'लोन "नकद और बैंक" का हिस्सा है। मालिक या एडमिन से अनुमति माँगें — कुछ गड़बड़ नहीं हुई है।',
  '{0} a year · {1} months': '{0} सालाना · {1} महीने',
  'Edit details': 'जानकारी बदलें',
  'Close loan': 'लोन बंद करें',
  'Loan closed.': 'लोन बंद हुआ।',
  'THE PLAN': 'किस्तें',
  'WHAT YOU HAVE PAID': 'जो आपने दिया',
  'Undo the payment of {0}': '{0} का भुगतान हटाएँ',
  'Undo the payment of {0} on {1}? The loan owes it again, and what was paid after it is split anew.':
    '{1} का {0} का भुगतान हटाएँ? लोन में यह फिर बाकी गिना जाएगा, और बाद के भुगतान ब्याज और लोन में फिर बँटेंगे।',
  'Payment undone.': 'भुगतान हटाया गया।',
  'The amount, the rate and the term can never be changed at all — every repayment above was split using them. A loan entered wrongly is closed and recorded again.':
    'रकम, रेट और महीने कभी नहीं बदले जा सकते — ऊपर का हर भुगतान इन्हीं से बाँटा गया। गलत लिखा लोन बंद करके फिर से दर्ज करें।',
  'Loan details': 'लोन की जानकारी',
  'Nothing left on this loan.': 'इस लोन पर कुछ बाकी नहीं।',
  'Next instalment {0}, {1} · {2}': 'अगली किस्त {0}, {1} · {2}',
  'The last instalment date has gone by and money is still owed — check with the lender.':
    'आखिरी किस्त की तारीख निकल गई और पैसा अभी बाकी है — जिससे लिया उससे पूछें।',
  'STILL TO REPAY': 'अभी चुकाना बाकी',
  'You borrowed {0} and have paid {1} of it back, plus {2} in interest.':
    'आपने {0} लिए, उसमें से {1} लौटाए, और {2} ब्याज दिया।',
  'close loans': 'लोन बंद करना',
  'Close the loan from {0}? It is fully repaid; closing moves it to Settled.':
    '{0} का लोन बंद करें? यह पूरा चुक गया है; बंद करने पर "पूरे हुए" में जाएगा।',
  'Close the loan from {0}? {1} is still showing as owed. Close it only if the lender has settled it — no more instalments can be recorded after this.':
    '{0} का लोन बंद करें? {1} अभी बाकी दिख रहा है। तभी बंद करें जब उन्होंने हिसाब पूरा मान लिया हो — इसके बाद कोई किस्त दर्ज नहीं होगी।',
  '{0} a month for {1} months, starting {2}.': '{2} से {1} महीने तक {0} महीना।',
  'At this instalment, 1 more payment would clear it, with {0} of interest still to pay.':
    'इस किस्त से 1 और भुगतान में पूरा हो जाएगा, {0} ब्याज अभी देना है।',
  'At this instalment, {0} more payments would clear it, with {1} of interest still to pay.':
    'इस किस्त से {0} और भुगतान में पूरा हो जाएगा, {1} ब्याज अभी देना है।',
  'The last instalment, due {0}, is {1} — it clears whatever is left over rather than letting a few paise go missing.':
    '{0} की आखिरी किस्त {1} है — इसमें बचे हुए पैसे भी आ जाते हैं।',
  'No repayments yet': 'अभी कोई भुगतान नहीं',
  'Record an instalment when it leaves your account and it will show here, with how much of it went to interest.':
    'किस्त कटने पर उसे दर्ज करें; यहाँ दिखेगा कि उसमें से कितना ब्याज में गया।',
  'Lump sum off the principal': 'मूलधन में एक साथ रकम',
  Instalment: 'किस्त',
  '{0} off what you owe · {1} interest': '{0} लोन से घटा · {1} ब्याज',
  '{0} off what you owe': '{0} लोन से घटा',
  left: 'अभी बाकी',
  'Fill in the lender, the amount, the interest and the term first.':
    'पहले भरें: किससे लिया, रकम, ब्याज और कितने महीने।',
  'Type the amount first.': 'पहले रकम लिखें।',
  'Loans you took or gave, with interest and instalments.':
    'लिए या दिए हुए लोन, ब्याज और किस्त के साथ।',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Is this the instalment of your loan from {0}?': 'क्या यह {0} से लिए आपके लोन की किस्त है?',
  'Does this pay back your loan from {0}?': 'क्या इससे {0} से लिया आपका लोन चुकता है?',
  'So many instalments have not fallen due yet.': 'इतनी किस्तों की तारीख अभी नहीं आई है।',
  'Give the last four digits.': 'आखिरी चार अंक लिखें।',
  'added a loan': 'ने लोन जोड़ा',
  'changed a loan': 'ने लोन बदला',
  'paid back part of a loan': 'ने लोन की किस्त भरी',
  'closed a loan': 'ने लोन बंद किया',
  'took back a repayment of a loan': 'ने लोन का भुगतान हटाया',
  'Repayment not found': 'भुगतान नहीं मिला',
  'This loan is closed.': 'यह लोन बंद है।',
  'That day is before the loan began.': 'वह दिन लोन शुरू होने से पहले का है।',
  'Loan not found': 'लोन नहीं मिला',
  'That is more than the loan still owes: {0}.': 'यह लोन के बाकी से ज़्यादा है: {0}।',
  'Show every instalment': 'हर किस्त दिखाएँ',
  'Hide the instalments': 'किस्तें छिपाएँ',
  '{0} of it interest': 'इसमें {0} ब्याज',
}
