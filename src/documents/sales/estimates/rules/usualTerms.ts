import type { EstimateKind } from '#/documents/sales/client'
import type { TriLabel } from '#/trade/rules/triLabel'

/** What a document says in its terms where the shop's trade has no wording of its own. */
export const USUAL_TERMS: Readonly<Record<EstimateKind, TriLabel>> = {
  QUOTATION: [
    'Prices are valid until the date above. GST as shown. Delivery as agreed.',
    'दाम ऊपर लिखी तारीख तक मान्य हैं। GST दिखाए अनुसार। डिलीवरी तय अनुसार।',
    'ભાવ ઉપર લખેલી તારીખ સુધી માન્ય છે. GST બતાવ્યા પ્રમાણે. ડિલિવરી નક્કી કર્યા પ્રમાણે.',
  ],
  ESTIMATE: [
    'This is an estimate, not a bill. The final amount may change with the actual work and parts.',
    'यह एस्टिमेट है, बिल नहीं। असली काम और पुर्ज़ों के हिसाब से रकम बदल सकती है।',
    'આ એસ્ટિમેટ છે, બિલ નથી. ખરેખરા કામ અને પાર્ટ્સ પ્રમાણે રકમ બદલાઈ શકે.',
  ],
  PROFORMA: [
    'This is not a tax invoice. Goods are released after the advance is received.',
    'यह टैक्स इनवॉइस नहीं है। एडवांस मिलने के बाद माल दिया जाएगा।',
    'આ ટેક્સ ઇન્વોઇસ નથી. એડવાન્સ મળ્યા પછી માલ અપાશે.',
  ],
}
