/**
 * Holds the Hindi wording of phrases about dues and payments, each under its exact English text,
 * en dash included.
 */
export const hi: Readonly<Record<string, string>> = {
  'Not due yet': 'अभी बाकी नहीं',
  '1–30 days': '1–30 दिन',
  '31–60 days': '31–60 दिन',
  '61–90 days': '61–90 दिन',
  'Over 90 days': '90 दिन से ज़्यादा',
  Cheque: 'चेक',
  'Amount matches what is due': 'रकम बाकी से मेल खाती है',
  'Could be a part payment': 'थोड़ा भुगतान हो सकता है',
  'Reference names this bill': 'रेफरेंस में इस बिल का नंबर है',
}
