/**
 * Gives the Gujarati wording for the bill screen's texts, looked up by the English text itself. A
 * key has to match the English in the code to the letter, with its '…', '·' and dashes, so a
 * change of wording there needs the same change here and in the Hindi table, which has the same
 * keys. Marks such as {0} and {1} stand for values put in later: they may move within the
 * sentence, as in 'Check the discount on {0}', where the item comes first in Gujarati, but must
 * keep their numbers.
 */
export const gu: Readonly<Record<string, string>> = {
  'Add item': 'આઇટમ ઉમેરો',
  'Search items…': 'આઇટમ શોધો…',
  'No items yet — add your first one.': 'હજી કોઈ આઇટમ નથી — પહેલી ઉમેરો.',
  'No price': 'ભાવ નથી',
  'Connect once to read your services.': 'તમારી સર્વિસ વાંચવા એક વાર ઇન્ટરનેટ સાથે જોડાઓ.',
  'HSN {0} · No GST rate': 'HSN {0} · GST દર નથી',
  'HSN {0} · GST {1}%': 'HSN {0} · GST {1}%',
  'SAC {0}': 'SAC {0}',
  'No SAC': 'SAC નથી',
  'GST {0}%': 'GST {0}%',
  'This customer is over the credit limit or has overdue bills.':
    'આ ગ્રાહક ઉધારની મર્યાદાથી ઉપર છે અથવા તેનાં બિલ બાકી છે.',
  'Check the discount on {0}': '{0} પરનું ડિસ્કાઉન્ટ તપાસો',
  'Check the free quantity of {0}': '{0} નો મફત જથ્થો તપાસો',
  'The discount on {0} is more than its price.': '{0} પરનું ડિસ્કાઉન્ટ તેના ભાવથી વધારે છે.',
  'Check the discount on the whole bill.': 'આખા બિલનું ડિસ્કાઉન્ટ તપાસો.',
  'The discount on the whole bill is more than the bill.': 'આખા બિલનું ડિસ્કાઉન્ટ બિલ કરતાં વધારે છે.',
  'Check the amount of {0}': '{0} ની રકમ તપાસો',
  'Paid to the RTO / insurer on your behalf, as per the receipt. Not part of the value of our supply (CGST Rule 33).':
    'તમારા વતી RTO / વીમા કંપનીને રસીદ પ્રમાણે ચૂકવેલ. અમારી સપ્લાયના મૂલ્યમાં સામેલ નથી (CGST Rule 33).',
  "Paid on the customer's behalf is for a vehicle dealer's RTO and insurance charges.":
    'ગ્રાહક વતી ચુકવણી ફક્ત વાહન ડીલરના RTO અને વીમા ખર્ચ માટે છે.',
  "Type the receipt number (the RTO receipt, or the insurer's policy and receipt number) to leave this out of the bill's value.":
    'આને બિલના મૂલ્યમાંથી બહાર રાખવા રસીદ નંબર લખો (RTO ની રસીદ, અથવા વીમા પોલિસી અને રસીદનો નંબર).',
  'Type the amount on the receipt.': 'રસીદ પરની રકમ લખો.',
  "The amount on the receipt is not the amount charged. Only what was actually paid can be left out of the bill's value.":
    'રસીદની રકમ અને લીધેલી રકમ અલગ છે. ખરેખર જેટલું ચૂકવ્યું તેટલું જ બિલના મૂલ્યમાંથી બહાર રહી શકે.',
}
