export const gu: Readonly<Record<string, string>> = {
  'Part paid': 'થોડું ચૂકવ્યું',
  'Part paid {0} of {1}': '{1} માંથી {0} મળ્યા',
  Unpaid: 'બાકી',
  Credited: 'ક્રેડિટ નોટ આપી',
  'Needs attention': 'ધ્યાન આપો',
  'Needs review': 'તપાસી લો',
  'Offline · waiting to sync': 'ઑફલાઇન · સિંક બાકી',
  Draft: 'ડ્રાફ્ટ',
  "Connect once to read this item's GST rate": 'આ આઇટમનો GST રેટ વાંચવા એક વાર ઇન્ટરનેટ સાથે જોડાઓ',
  'The discount on the whole bill moves {0} from {1} GST to {2} GST (the Rs 2,500 price line, CGST Act s.15(3)(a)). The rate is worked on the value after the discount.':
    'આખા બિલના ડિસ્કાઉન્ટથી {0} પર GST {1} થી {2} થાય છે (₹2,500 ની કિંમત મર્યાદા, CGST Act s.15(3)(a)). રેટ ડિસ્કાઉન્ટ પછીની કિંમત પર લાગે છે.',
  'Tax payable on reverse charge: Yes. The GST shown is payable by the recipient and is not included in the total.':
    'રિવર્સ ચાર્જ પર ટેક્સ: હા. બતાવેલો GST ખરીદનાર ભરશે, તે કુલમાં સામેલ નથી.',
  'GST payable by the e-commerce operator u/s 9(5) of the CGST Act. The GST shown is not included in the total.':
    'CGST Act ની કલમ 9(5) હેઠળ GST ઈ-કોમર્સ ઑપરેટર ભરશે. બતાવેલો GST કુલમાં સામેલ નથી.',
  'Value of land (one-third of the amount charged) is left out of the taxable value - Notification 11/2017-CT(Rate) para 2, as amended by 03/2019.':
    'જમીનની કિંમત (લીધેલી રકમનો ત્રીજો ભાગ) ટેક્સપાત્ર રકમમાં ગણી નથી - Notification 11/2017-CT(Rate) para 2, 03/2019 ના સુધારા સાથે.',
  'Used vehicle sold under the margin scheme: GST is charged only on the margin (selling price less purchase price) - Notification 8/2018-CT(Rate), Rule 32(5). No input tax credit is available on this vehicle.':
    'જૂનું વાહન માર્જિન સ્કીમમાં વેચ્યું: GST ફક્ત માર્જિન (વેચાણ કિંમતમાંથી ખરીદ કિંમત બાદ) પર લાગે છે - Notification 8/2018-CT(Rate), Rule 32(5). આ વાહન પર ઇનપુટ ટેક્સ ક્રેડિટ મળતી નથી.',
  'Used item sold under the margin scheme: GST is charged only on the margin (selling price less purchase price) - Rule 32(5) of the CGST Rules. No input tax credit is available on this item.':
    'જૂનો સામાન માર્જિન સ્કીમમાં વેચ્યો: GST ફક્ત માર્જિન (વેચાણ કિંમતમાંથી ખરીદ કિંમત બાદ) પર લાગે છે - CGST Rules નો Rule 32(5). આ સામાન પર ઇનપુટ ટેક્સ ક્રેડિટ મળતી નથી.',
  'Purchase price of the used item: type the rupees (up to 2 decimals).':
    'જૂના સામાનની ખરીદ કિંમત: રૂપિયા લખો (દશાંશ પછી 2 અંક સુધી).',
  'Purchase price of the used vehicle: type the rupees (up to 2 decimals).':
    'જૂના વાહનની ખરીદ કિંમત: રૂપિયા લખો (દશાંશ પછી 2 અંક સુધી).',
  'Purchase price of the used item must be more than zero.':
    'જૂના સામાનની ખરીદ કિંમત શૂન્યથી વધુ હોવી જોઈએ.',
  'Purchase price of the used vehicle must be more than zero.':
    'જૂના વાહનની ખરીદ કિંમત શૂન્યથી વધુ હોવી જોઈએ.',
  'Say whom the used vehicle was bought from: a private person or a registered dealer.':
    'જણાવો કે જૂનું વાહન કોની પાસેથી ખરીદ્યું: કોઈ વ્યક્તિ પાસેથી કે રજિસ્ટર્ડ ડીલર પાસેથી.',
}
