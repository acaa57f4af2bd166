/**
 * Gives the Hindi wording for the same English keys as the Gujarati table of the bill. An entry
 * added, reworded or removed in one belongs in the other as well, or the two languages drift
 * apart. The numbered marks are filled with values, so a translation keeps each of them: 'HSN {0}
 * · GST {1}%' needs both, and swapping the numbers would print the rate as the code. Terms such as
 * HSN, SAC, GST, RTO and the rule's name stay in Latin letters, which leaves a few entries equal
 * to their keys.
 */
export const hi: Readonly<Record<string, string>> = {
  'Add item': 'आइटम जोड़ें',
  'Search items…': 'आइटम खोजें…',
  'No items yet — add your first one.': 'अभी कोई आइटम नहीं — पहला जोड़ें।',
  'No price': 'दाम नहीं',
  'Connect once to read your services.': 'अपनी सेवाएँ पढ़ने के लिए एक बार इंटरनेट से जुड़ें।',
  'HSN {0} · No GST rate': 'HSN {0} · GST दर नहीं',
  'HSN {0} · GST {1}%': 'HSN {0} · GST {1}%',
  'SAC {0}': 'SAC {0}',
  'No SAC': 'SAC नहीं',
  'GST {0}%': 'GST {0}%',
  'This customer is over the credit limit or has overdue bills.':
    'यह ग्राहक उधार की सीमा से ऊपर है या उसके बिल बकाया हैं।',
  'Check the discount on {0}': '{0} पर दी छूट जाँचें',
  'Check the free quantity of {0}': '{0} की मुफ़्त मात्रा जाँचें',
  'The discount on {0} is more than its price.': '{0} पर छूट उसकी कीमत से ज़्यादा है।',
  'Check the discount on the whole bill.': 'पूरे बिल की छूट जाँचें।',
  'The discount on the whole bill is more than the bill.': 'पूरे बिल की छूट बिल से ज़्यादा है।',
  'Check the amount of {0}': '{0} की रकम जाँचें',
  'Paid to the RTO / insurer on your behalf, as per the receipt. Not part of the value of our supply (CGST Rule 33).':
    'आपकी ओर से RTO / बीमा कंपनी को रसीद के अनुसार दिया गया। हमारी सप्लाई के मूल्य में शामिल नहीं (CGST Rule 33)।',
  "Paid on the customer's behalf is for a vehicle dealer's RTO and insurance charges.":
    'ग्राहक की ओर से भुगतान केवल वाहन डीलर के RTO और बीमा ख़र्च के लिए है।',
  "Type the receipt number (the RTO receipt, or the insurer's policy and receipt number) to leave this out of the bill's value.":
    'इसे बिल के मूल्य से बाहर रखने के लिए रसीद नंबर लिखें (RTO की रसीद, या बीमा पॉलिसी और रसीद का नंबर)।',
  'Type the amount on the receipt.': 'रसीद पर लिखी रकम डालें।',
  "The amount on the receipt is not the amount charged. Only what was actually paid can be left out of the bill's value.":
    'रसीद की रकम और ली गई रकम अलग हैं। जितना सचमुच दिया गया, उतना ही बिल के मूल्य से बाहर रह सकता है।',
}
